import { describe, expect, it } from 'vitest'
import { readOrderFlow, readSealFlow } from '@/pages/needDefault/orderDefault/approvalCourses'
import { invoiceBlock, isMaterial, paymentBlocks, subjectBlock } from '@/pages/needDefault/orderDefault/orderSections'
import type { OrderFlow, SealFlow } from '@/records'

describe('the approval of an order', () => {
  const order = (...levels: Partial<OrderFlow['orderApprovalUserDtos'][number]>[]) =>
    readOrderFlow({
      placeUserName: '李婉清',
      placeOrderTime: '2026-12-21 17:42:00',
      roleName: '采购部',
      directionalCompanyName: 'A&B',
      mingOrderCode: 'KC20261221117',
      orderApprovalUserDtos: levels.map((level) => ({ isPass: 0, subAuditUserDtos: [], ...level })),
    })

  it('waits for the level after the last one that has passed', () => {
    const { steps, orderInfo } = order({ isPass: 1 }, { isPass: 1 }, { isPass: 2, isMaximum: false, appMoney: 0 }, { isPass: 0 })
    expect(steps.map(({ title, state }) => `${title} ${state}`)).toEqual([
      '发起申请 done',
      '审批 done',
      '审批 done',
      '审批中 current',
      '待审批 waiting',
      '审批流结束 waiting',
    ])
    expect(steps[3]!.note).toBe('最大审批金额:0.00')
    expect(orderInfo).toMatchObject({ orderCodeLastsix: '221117', supplierInfo: 'A&B', lastPerson: false })
  })

  it.each([
    ['the last level decides, without a limit', [{ isPass: 1 }, { isPass: 2, isMaximum: true }], true],
    ['the last level has a limit', [{ isPass: 2, isMaximum: false, appMoney: 5 }], false],
    [
      'another level follows',
      [
        { isPass: 2, isMaximum: true },
        { isPass: 0, isMaximum: true },
      ],
      false,
    ],
    ['there are no levels', [], undefined],
  ])('ends or not when %s', (_, levels, lastPerson) => expect(order(...levels).orderInfo).toHaveProperty('lastPerson', lastPerson))

  it('tells who has passed, and what has passed by itself', () => {
    const subAuditUserDtos = [
      { approvalUserName: 'a', approvalTime: '09:16', isApproval: true },
      { approvalUserName: 'b', approvalTime: '09:16', isApproval: false },
      { approvalUserName: 'c', approvalTime: '', isApproval: true },
    ]
    expect(order({ isPass: 1, subAuditUserDtos }).steps[1]!.people!.map(({ note, result }) => [note, result!.text])).toEqual([
      ['09:16', '已通过'],
      [undefined, '自动通过'],
      [undefined, '未审批'],
    ])
  })
})

describe('the approval of a seal', () => {
  const seal = (contractType: number, ...passTypes: number[]) =>
    readSealFlow({
      id: '8',
      contractType,
      initiator: { fullName: '李婉清' },
      sealApprove: passTypes.map((passType, index) => ({ passType, sequence: index + 1, appMoney: null, isMaximum: true, userInfo: [] })),
    } as SealFlow)

  it.each([
    [[2, 3, 0], 2],
    [[3, 0], ''],
    [[], ''],
  ])('%j is at level %s', (passTypes, sequence) => expect(seal(1, ...passTypes).sequence).toBe(sequence))

  it('has limits for purchase contracts only', () => {
    expect([1, 2].map((type) => seal(type, 3).steps[1]!.note)).toEqual(['最大审批金额:无上限', undefined])
    expect(seal(2).orderInfo).toMatchObject({ contractTypeName: '销售合同用印', contractType: 2 })
  })
})

describe('the terms of an order', () => {
  const values = ({ fields }: { fields: { value?: unknown }[] }) => fields.map(({ value }) => value)
  const order = { state: 'read', value: { sumMoney: 500 } } as const

  it.each([
    [{ nodeTime: 1, deliveryDate: '2026-12-28 00:00:00' }, '2026-12-28'],
    [{ nodeTime: 3, dayNum: 30 }, '预验收后30天'],
    [{ nodeTime: 4 }, '收到货款后'],
    [{}, '/'],
    [{ nodeTime: 9, dayNum: 30 }, ''],
  ])('delivery of %j', (row, expected) =>
    expect(values(subjectBlock({ deliverablesName: '', deliverablesNum: 1, ...row }))[1]).toBe(expected),
  )

  it('payment at once is the whole total', () => {
    const payInfoDisposableDto = { payType: 2, dayNum: 30 }
    const blocks = (order: Parameters<typeof paymentBlocks>[1]) =>
      paymentBlocks({ paymentType: 1, payInfoDisposableDto }, order).map(values)
    expect(blocks(order)).toEqual([['签收发票后', '100%', 500]])
    expect(blocks({ state: 'refused', value: undefined })).toEqual([['签收发票后', '100%', '/']])
    expect(paymentBlocks({ paymentType: 1 }, order)).toEqual([])
  })

  it('payments in batches are numbered, and need days for their condition', () => {
    const terms = [
      { payNodeTime: 3, dayNum: 30, payProportion: 60, payMoney: 300 },
      { payNodeTime: 3, dayNum: '', payProportion: 0, payMoney: 200 },
    ]
    expect(paymentBlocks({ paymentType: 2, payInfoBatchDtoList: terms }, order).map(values)).toEqual([
      [1, '货到后 30天', '60%', 300],
      [2, '/', '/', 200],
    ])
  })

  it.each([
    [{ invoiceConditionType: 3, dayNum: 30 }, '货物签收后30天'],
    [{ invoiceConditionType: 6, dayNum: 5, batch: 2 }, '收到第2笔款项后5天'],
    [{ invoiceConditionType: 3, dayNum: '' }, '/'],
    [{ invoiceConditionType: 7, dayNum: 5 }, '/'],
  ])('invoice on %j', (term, expected) =>
    expect(values(invoiceBlock({ invoiceType: 1, invoiceTaxRate: 13, invoiceProportion: 100, invoicePmtmoney: 1, ...term }))[2]).toBe(
      expected,
    ),
  )

  it('rows without a mark are materials', () =>
    expect([false, true, undefined].map((isUploadFile) => isMaterial({ isUploadFile } as never))).toEqual([false, true, true]))
})
