// @vitest-environment jsdom
import { showToast } from 'vant'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { parseAddress } from '@/platform/address'
import { messagePush } from '@/platform/push/codes'
import { storage } from '@/platform/storage'
import { checkFileType, dateDay, digitUppercase, getFileName, isEmpty, keepTwoDecimal, setParams } from '@/utils/common'
import { getWeekDate } from '@/utils/dates'
import { doneTypeCode, getNumberOfDays } from '@/utils/enumeration'
import { idCardFilter, moneyFilter, phoneNumFilter, valueFilter } from '@/utils/filters'
import { generInvoice } from '@/utils/invoiceNumbers'
import { payAndInvoice, type ChosenTerms } from '@/utils/options'
import { isIdCard } from '@/utils/rules'

vi.mock('vant', () => ({ showToast: vi.fn() }))

describe('what counts as not filled in', () => {
  it.each([
    undefined,
    null,
    '',
    ' \n\u3000\u00a0',
    NaN,
    0,
    -0,
    false,
    '0.00',
    ' 0x0 ',
    '0e5',
    [],
    [0],
    ['0'],
    [''],
    [null],
    {},
    { a: undefined },
  ])('%j does', (value) => expect(isEmpty(value)).toBe(true))
  it.each([true, 1, 'abc', '0,0', ' a ', [0, 0], [1], { a: null }, { a: 0 }])('%j does not', (value) => expect(isEmpty(value)).toBe(false))
})

describe('stored files', () => {
  it.each([
    ['oss.example.com/2026/licence.pdf', 'licence', 'pdf', 'https://oss.example.com/2026/licence.pdf'],
    ['https://oss.example.com/a.b.pdf', 'a', 'b', 'https://oss.example.com/a.b.pdf'],
    ['a/x', 'x', undefined, 'https://a/x'],
    [null, '', undefined, ''],
  ])('%s is described by its name', (path, fileName, fileType, fileUrl) => {
    expect(getFileName(path)).toEqual({ fileName, fileType, fileUrl })
  })

  it('finds the first file of a type that is not allowed', () => {
    const [photo, licence, program, untyped] = ['x/a.PNG', 'x/a.b.pdf', 'x/a.exe', 'x/a'].map(getFileName)
    expect(checkFileType([photo!, licence!], 'jpg,jpeg,png,pdf')).toEqual({ value: true, index: 0 })
    expect(checkFileType([photo!, program!, untyped!], ['png'])).toEqual({ value: false, index: 1 })
    expect(checkFileType([photo!, untyped!], 'png')).toEqual({ value: false, index: 1 })
  })
})

describe('money', () => {
  it.each([
    [0, '零元整'],
    [null, '零元整'],
    ['', '零元整'],
    [0.25, '贰角伍分'],
    [8.2, '捌元贰角'],
    [19.99, '壹拾玖元玖角玖分'],
    ['1.005', '壹元整'],
    [205, '贰佰零伍元整'],
    [-10, '欠壹拾元整'],
    [500050, '伍拾万零伍拾元整'],
    [100000000, '壹亿元整'],
    [100005000, '壹亿零伍仟元整'],
    [999999999999.99, '玖仟玖佰玖拾玖亿玖仟玖佰玖拾玖万玖仟玖佰玖拾玖元玖角玖分'],
  ])('%s in capitals is %s', (amount, text) => expect(digitUppercase(amount)).toBe(text))

  it.each([
    [1.005, 1.01],
    ['12.345元', 12.35],
    [-1.005, -1],
    ['1e-9', 0],
    ['abc', ''],
    [null, ''],
  ])('%s rounded to cents is %s', (value, rounded) => expect(keepTwoDecimal(value)).toBe(rounded))

  it.each([
    [12345.678, '12,345.67'],
    ['1234567.5', '1,234,567.50'],
    [-999, '-999.00'],
    [-123456, '-123,456.00'],
    ['0', '0.00'],
    [null, '0.00'],
  ])('%s is shown as %s', (value, text) => expect(moneyFilter(value)).toBe(text))
})

it('masks numbers, and leaves texts of another form as they are', () => {
  expect(phoneNumFilter('13800000001')).toBe('138****0001')
  expect(phoneNumFilter('138000a0001')).toBe('138000a0001')
  expect(phoneNumFilter(null)).toBe('')
  expect(idCardFilter('110101199003074514')).toBe('1101011990****4514')
  expect(idCardFilter('11010119900307')).toBe('11010119900307')
})

it('shows a missing value as "/"', () => {
  expect([null, undefined, '', 0, false, [], '无操作'].map(valueFilter)).toEqual(Array(7).fill('/'))
  expect(['0', ' ', 5].map(valueFilter)).toEqual(['0', ' ', 5])
})

it('makes a query of the fields that hold something', () => {
  expect(setParams({ a: 1, b: '', c: '甲&乙 #', d: 0, e: undefined })).toBe(`?a=1&c=${encodeURIComponent('甲&乙 #')}`)
  expect(setParams({})).toBe('')
  expect(setParams({ cut: '好\ud83d' })).toBe(`?cut=${encodeURIComponent('好\ufffd')}`)
})

describe('consecutive invoice numbers', () => {
  beforeEach(() => void vi.mocked(showToast).mockClear())

  it.each([
    ['20000001', '20000005', 5],
    ['20000000', '20000050', 51],
    ['20000998', '20001003', 6],
    ['24335998', '24336003', 6],
    ['24339998', '24340003', 6],
    ['20000001', '20000999', 999],
  ])('%s to %s', (start, end, count) => {
    const numbers = generInvoice(start, end) || []
    expect(numbers.map(({ name }) => name)).toEqual(Array.from({ length: count }, (_, index) => String(Number(start) + index)))
    expect(showToast).not.toHaveBeenCalled()
  })

  it('counts numbers that are too long to reckon with, and keeps what stands in front', () => {
    const names = (start: string, end: string) => (generInvoice(start, end) || []).map(({ name }) => name)
    expect(names('26312000000999999999', '26312000001000000000')).toEqual(['26312000000999999999', '26312000001000000000'])
    expect(names('A-0099', 'A-0100')).toEqual(['A-0099', 'A-0100'])
  })

  it.each([
    ['20000005', '20000001', '起始号码不能大于终止号码'],
    ['20000005', '20000005', '起始号码不能大于终止号码'],
    ['20001005', '20001001', '起始号码不能大于终止号码'],
    ['20000000', '20000999', '生成号码总数不能超过999个'],
    ['10000001', '10002005', '生成号码总数不能超过999个'],
    ['10000001', '90000005', '生成号码总数不能超过999个'],
    ['2000000A', '20000005', '发票号码的后四位须为数字'],
  ])('%s to %s is refused: %s', (start, end, message) => {
    expect(generInvoice(start, end)).toBe(false)
    expect(showToast).toHaveBeenCalledExactlyOnceWith(message)
  })
})

describe('payment and invoicing terms of one order', () => {
  const pays = (...moments: unknown[]) => moments.map((moment) => ({ payNodeTime: [moment, 30] }))
  const invoices = (...moments: unknown[]) => moments.map((moment) => ({ nodeInvoice: [moment] }))
  it.each<[ChosenTerms, number[] | false]>([
    [
      ['payOne', '月结付款'],
      [1, 2],
    ],
    [
      ['payOne', '预付全款'],
      [1, 2, 3, 4, 5],
    ],
    [['payOne', '请选择'], false],
    [
      ['payBatch', pays(1, 5)],
      [1, 2, 3, 4, 5],
    ],
    [
      ['payBatch', pays(2, '', 5)],
      [1, 2, 3, 4],
    ],
    [['payBatch', [...pays('', null, 0), {}]], false],
    [['invoiceOne', invoices(6)], false],
    [
      ['invoiceOne', invoices(3, 6)],
      [2, 3, 4, 5, 6],
    ],
    [['invoiceBatch', invoices(6)], [5]],
    [
      ['invoiceBatch', invoices(5)],
      [1, 5],
    ],
  ])('%j leaves %j', (chosen, moments) => {
    const options = payAndInvoice(...chosen)
    expect(options && options.map(({ value }) => value)).toEqual(moments && ['', ...moments])
  })
})

describe('where a push message leads', () => {
  beforeEach(() => storage.set('userDto', { companyId: '77' }))
  const path = 'pages/x?id=123'
  it.each([
    [{ code: 1 }, '/pages/worktable/approvalSetting?tabsCurrent=2'],
    [{ code: 6 }, '/pages/worktable/createCompany?companyId=77'],
    [{ code: 9, path }, '/pages/underWay/applyPayment?id=123&type=quick'],
    [{ code: 9, path: '123' }, '/pages/underWay/applyPayment?id=123&type=quick'],
    [JSON.stringify({ code: '14', path }), '/pages/businessCenter/uploadInvoice?id=123&type=1'],
    [{ code: 10, path, redirectUrl: '/fastPuchDet?to=busOrderDetFast' }, '/pages/underWay/orderDetailsBusiness?id=123&type=quick'],
    [{ code: 10, path, redirectUrl: '/fastPuchDet' }, '/pages/underWay/orderDetailsPurchase?id=123&type=quick'],
    [{ code: 10, path }, ''],
    [{ code: 9 }, ''],
    [{ code: 3, path }, ''],
    ['not JSON', ''],
    ['null', ''],
    [undefined, ''],
  ])('%j: %s', (payload, address) => expect(messagePush(payload)).toBe(address))
})

it('leads from a reminder to its page, whatever its title holds', () => {
  const item = { code: 11, id: 5, type: 2, title: '100%合格 a+b=c & #1?' }
  const address = doneTypeCode(item, 7)
  expect(address).toContain('合格 ')
  expect(parseAddress(address)).toEqual({
    path: 'pages/worktable/done/doneConfirmReceipt',
    query: { id: '5', type: '2', title: item.title },
  })
  expect(doneTypeCode({ code: 2 }, null)).toBe('/pages/worktable/done/doneContractApproval?companyId=&approvalType=')
  expect(doneTypeCode({ code: 3 }, 7)).toBe('')
})

describe('dates', () => {
  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2026, 2, 1, 15) })
    return () => vi.useRealTimers()
  })

  it('gives the week that ends on a Sunday, today marked, and leaves the given date alone', () => {
    const sunday = new Date()
    const week = getWeekDate({ baselineDate: sunday })
    expect(week.map(({ dateStr }) => dateStr)).toEqual([23, 24, 25, 26, 27, 28].map((day) => `2026-02-${day}`).concat('2026-03-01'))
    expect(week.filter(({ isToday }) => isToday)).toMatchObject([{ week: '日', month: 3, day: 1 }])
    expect(getWeekDate({ range: 1 })[0]).toMatchObject({ dateStr: '2026-03-02', week: '一' })
    expect(sunday).toEqual(new Date())
  })

  it.each([
    ['2026-03-01', 0],
    ['2026-03-02 00:00:00', 1],
    ['2026-02-27', -2],
    ['', 0],
  ])('%s is %s days away', (date, days) => expect(getNumberOfDays(date)).toBe(days))

  it.each([
    ['2020-05-01', 30, '2020年5月31日'],
    ['2020-02-28', '2', '2020年3月1日'],
    ['2020-05-01', '', '2020年5月1日'],
  ])('%s and %s days is %s', (date, days, later) => expect(dateDay(date, days)).toBe(later))
})

it.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['110105194912310021', false],
  ['110105194902310026', false],
  ['11010519491231002', false],
])('resident ID number %s: %s', (number, right) => expect(isIdCard(number)).toBe(right))
