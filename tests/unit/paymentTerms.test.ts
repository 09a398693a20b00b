import { describe, expect, it } from 'vitest'
import {
  areTermsComplete,
  conditionsFor,
  nodesFor,
  readPaymentTerms,
  writePaymentTerms,
  type PaymentTerms,
} from '@/pages/needDefault/orderDefault/paymentTerms'
import { findExcess, shareOf, sumOfShares } from '@/pages/needDefault/orderDefault/shares'

const rows = (...shares: string[]) => shares.map((share) => ({ share }))

describe('the shares of a price', () => {
  it.each([
    [1234.56, '30', 370.37],
    [1234.56, '70', 864.19],
    // binary fractions would round this down
    [1.15, '50', 0.58],
    ['99903.00', '33', 32967.99],
    [100, '', 0],
    [100, '05', 0],
    [undefined, '50', 0],
  ])('%s: %s %% come to %s', (total, share, amount) => expect(shareOf(total!, share)).toBe(amount))

  it.each([
    [['60', '40'], 100],
    [['', '60'], 60],
    [['60', '0'], 0],
    [['60', '5.5'], 0],
    [['101'], 0],
    [['05', '95'], 0],
  ])('%j are together %s %%', (shares, sum) => expect(sumOfShares(rows(...shares))).toBe(sum))

  it('the row that goes beyond the whole need not be the one that was changed', () => {
    expect(findExcess(rows('80', '40', '10'))?.share).toBe('40')
    expect(findExcess(rows('60', '', '40'))).toBeUndefined()
  })
})

describe('the terms of payment', () => {
  const batch = (payProportion: number | string, payNodeTime: number | string, dayNum: number | string) => ({
    payProportion,
    payNodeTime,
    dayNum,
    payMoney: 0,
  })

  it('come back as they were read, with amounts that follow the shares', () => {
    const terms = readPaymentTerms({
      paymentType: 2,
      payInfoDisposableDto: null,
      payInfoBatchDtoList: [batch(60, 1, 5), batch('40.00', 4, 30)],
    })
    expect(sumOfShares(terms.batches)).toBe(100)
    const [first, second] = terms.batches
    expect(
      writePaymentTerms(
        {
          ...terms,
          batches: [
            { ...first!, share: '80' },
            { ...second!, share: '20' },
          ],
        },
        1000,
      ),
    ).toEqual({
      paymentType: 2,
      payInfoBatchDtos: [
        { payProportion: '80', payNodeTime: 1, dayNum: '5', payMoney: 800 },
        { payProportion: '20', payNodeTime: 4, dayNum: '30', payMoney: 200 },
      ],
      payInfoDisposableDto: { payType: '', dayNum: '' },
    })
    const once = readPaymentTerms({ paymentType: 1, payInfoDisposableDto: { payType: 1, dayNum: 60 } })
    expect(writePaymentTerms(once, 1000)).toEqual({
      paymentType: 1,
      payInfoBatchDtos: null,
      payInfoDisposableDto: { payType: 1, dayNum: '60' },
    })
  })

  it('that have not been agreed yet begin with one empty instalment', () => {
    expect(readPaymentTerms({})).toMatchObject({ kind: 1, batches: [{ share: '', node: '', days: '' }] })
  })

  const complete = (change: Partial<PaymentTerms>) => areTermsComplete({ ...readPaymentTerms({}), ...change })
  it.each([
    ['in advance', { once: { condition: '6', days: '' } }, true],
    ['without a condition', { once: { condition: '', days: '30' } }, false],
    ['without days', { once: { condition: 2, days: '' } }, false],
    ['of no days', { once: { condition: 2, days: '0' } }, false],
    ['with days', { once: { condition: 2, days: '45' } }, true],
    ['in full batches', readPaymentTerms({ paymentType: 2, payInfoBatchDtoList: [batch(60, 1, 5), batch(40, 4, 30)] }), true],
    ['in batches below 100 %', readPaymentTerms({ paymentType: 2, payInfoBatchDtoList: [batch(60, 1, 5), batch(30, 4, 30)] }), false],
    [
      'in batches, one without its moment',
      readPaymentTerms({ paymentType: 2, payInfoBatchDtoList: [batch(60, 1, 5), batch(40, '', 30)] }),
      false,
    ],
  ] as const)('%s are complete or not', (_, terms, expected) => expect(complete(terms)).toBe(expected))

  it('offer only what goes with every invoice', () => {
    const values = (options: { value: unknown }[]) => options.map(({ value }) => value)
    const invoices = (...moments: (number | '')[]) =>
      moments.map((invoiceConditionType) => ({ invoiceConditionType }) as { invoiceConditionType: number })
    expect(values(conditionsFor([]))).toEqual(['', 1, 2, 3, 4, 6])
    expect(values(conditionsFor(invoices(3, '', 6)))).toEqual(['', 2, 3, 4, 6])
    expect(values(nodesFor(invoices('')))).toEqual(['', 1, 2, 3, 4, 5, 6])
    expect(values(nodesFor(invoices(1, 5)))).toEqual(['', 1, 5])
  })
})
