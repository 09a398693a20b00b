// @vitest-environment jsdom
import { describe, expect, it } from 'vitest'
import { readRow } from '@/pages/needDefault/orderDefault/components/editOrder/materials'
import { correctionBody, detailsBody } from '@/pages/needDefault/orderDefault/components/editOrder/orderBody'
import {
  atMainAddress,
  blankForm,
  blankInvoice,
  invoicingsFor,
  materialsFor,
  readFiles,
  readSubject,
  totalOf,
  type OrderForm,
  type SectionName,
} from '@/pages/needDefault/orderDefault/components/editOrder/orderForm'
import { isComplete, isRight } from '@/pages/needDefault/orderDefault/components/editOrder/sectionRules'
import { blankBatch, IN_BATCHES, readPaymentTerms } from '@/pages/needDefault/orderDefault/paymentTerms'
import type { MaterialRow } from '@/records'

const material = (name: string): MaterialRow => ({ deliverablesName: name, deliverablesNum: 2, totalPrice: 50 })
const [bearing, motor, gripper, belt] = ['轴承', '电机', '夹爪', '皮带'].map(material) as [
  MaterialRow,
  MaterialRow,
  MaterialRow,
  MaterialRow,
]
const special = (fullName: string, ...rows: MaterialRow[]) => ({
  fullName,
  mobile: '13900001111',
  addressDetail: '工地 #2',
  substituteDeliverablesDtoList: rows,
})
const file = (name: string) => ({ id: `${name}-1`, fileName: name, fileType: 'pdf', fileUrl: `https://files/${name}.pdf` })

/** A project order with everything in it. */
const project = (): OrderForm => ({
  ...blankForm(),
  order: { isPurchase: true, contractType: 2, businessDataType: 1 },
  total: 1000,
  contract: { customContractCode: '', contractCode: 'HT-1', isSign: 1 },
  object: {
    rows: [
      readSubject({ deliverablesName: '机床', deliverablesNum: 1, totalPrice: 600, nodeTime: 1, deliveryDate: '2027-01-05' }),
      readSubject({ deliverablesName: '安装', deliverablesNum: 1, totalPrice: 380, nodeTime: 2, dayNum: 30 }),
    ],
    freight: '20',
    warrantyPeriod: 365,
  },
  materials: [bearing, motor, gripper],
  payId: 'p1',
  pay: readPaymentTerms({
    paymentType: IN_BATCHES,
    payInfoBatchDtoList: [
      { payProportion: 30, payMoney: 0, payNodeTime: 1, dayNum: 5 },
      { payProportion: 70, payMoney: 0, payNodeTime: 4, dayNum: 60 },
    ],
  }),
  invoice: {
    openBank: '银行',
    creditCode: '91330203MA2QVR201X',
    openAccount: '6217',
    address: '宁波',
    rows: [
      { ...blankInvoice(), share: '60', type: '1', rate: 13, condition: 6, days: 10, batch: 2 },
      { ...blankInvoice(), share: '40', type: '2', rate: 6, condition: 1, days: 30 },
    ],
  },
  goods: { main: { fullName: '韩立群', mobile: '13800002722', addressDetail: '2 号库' }, specials: [special('陆知远', motor)] },
  agreement: '噪声不超过 75 dB',
  accept: { id: 'a1', node: 1, days: 15, clause: '按合同条款验收' },
  other: { projectCode: 'XM-1', note: '' },
  files: [file('合同')],
  contractFiles: [file('合同')],
})

const mainAddress = { fullName: '韩立群', mobile: '13800002722', addressDetail: '2 号库', isDefault: true }
const specialAddress = {
  fullName: '陆知远',
  mobile: '13900001111',
  addressDetail: '工地 #2',
  isDefault: false,
  substituteDeliverablesDtoList: [{ ...motor, isUploadFile: true }],
}
const machine = { deliverablesName: '机床', totalPrice: 600, nodeDelivery: [1, '2027-01-05'], isUploadFile: false }
const mounting = { deliverablesName: '安装', totalPrice: 380, nodeDelivery: [2, 30], isUploadFile: false }
const onlyForProjects = ['technologyDataList', 'technicalTerms', 'acceptanceDataList', 'subOrderAcceptanceInfoVo']

describe('the correction of a refused order', () => {
  const body = correctionBody(project(), 'o1', 't1')

  it('lists payments and invoices from the last to the first', () => {
    expect(body.saveOrderPayInfoVo).toEqual({
      isPaymentType: 2,
      payInfoBatchDtoList: [
        { payProportion: '70', payMoney: 700, payNodeTime: 4, dayNum: '60' },
        { payProportion: '30', payMoney: 300, payNodeTime: 1, dayNum: '5' },
      ],
    })
    expect(body.subSaveInvoiceInfoVo).toEqual({
      openBank: '银行',
      creditCode: '91330203MA2QVR201X',
      openAccount: '6217',
      address: '宁波',
      clientInvoiceSaveList: [
        { invoiceType: '2', invoiceTaxRate: 6, invoicePmtmoney: 400, invoiceProportion: '40', invoiceNode: 1, invoiceTime: 30, batch: '' },
        { invoiceType: '1', invoiceTaxRate: 13, invoicePmtmoney: 600, invoiceProportion: '60', invoiceNode: 6, invoiceTime: 10, batch: 2 },
      ],
    })
  })

  it('gives each material one address, and says when the subject matters are due', () => {
    expect(body.addressInfoSaveVoList).toEqual([
      {
        ...mainAddress,
        substituteDeliverablesDtoList: [
          { ...machine, nodeTime: 1, deliveryDate: '2027-01-05' },
          { ...mounting, nodeTime: 2, dayNum: 30 },
          { ...bearing, isUploadFile: true },
          { ...gripper, isUploadFile: true },
        ],
      },
      specialAddress,
    ])
  })

  it('carries the contract, or the business papers of an order without one', () => {
    expect(body).toMatchObject({
      orderId: 'o1',
      agentId39: 't1',
      isRefuse: true,
      customContractCode: 'HT-1',
      contractFileInfo: file('合同'),
    })
    expect(body).not.toHaveProperty('businessDataList')
    const papers = correctionBody({ ...project(), order: { isPurchase: false, contractType: 1 } }, 'o1', 't1')
    expect(papers).toMatchObject({ businessDataList: [file('合同')] })
    for (const field of ['contractFileInfo', ...onlyForProjects]) expect(papers).not.toHaveProperty(field)
  })
})

it('the details of a new order hold the same, in the order of the rows', () => {
  const form = project()
  const before = JSON.stringify(form)
  const body = detailsBody(form, 'o1')
  expect(body).toMatchObject({
    id: 'o1',
    type: 1,
    contractCode: 'HT-1',
    isSign: 1,
    contractFileInfos: [file('合同')],
    substituteDeliverVo: { fullName: '韩立群' },
    bank: '银行',
    bankCode: '6217',
    unitAddress: '宁波',
    technicalTerms: '噪声不超过 75 dB',
    subOrderAcceptanceInfoVo: { id: 'a1', nodeName: 1, dayNum: 15, acceptanceClause: '按合同条款验收' },
    projectCode: 'XM-1',
  })
  expect(body.substituteVos).toEqual({
    id: 'p1',
    paymentType: 2,
    payInfoBatchDtos: [expect.objectContaining({ payProportion: '30' }), expect.objectContaining({ payProportion: '70' })],
  })
  expect(body.substituteInvoiceProportionSaveVos.map(({ invoiceConditionType, batch }) => [invoiceConditionType, batch])).toEqual([
    [6, 2],
    [1, ''],
  ])
  const uploaded = [bearing, motor, gripper].map((row) => ({ ...row, isUploadFile: true }))
  expect(body.substituteDeliverablesVos).toEqual([machine, mounting, ...uploaded])
  expect(body.addressInfoSaveVoList).toEqual([
    { ...mainAddress, substituteDeliverablesDtoList: [machine, mounting, uploaded[0], uploaded[2]] },
    specialAddress,
  ])
  // a refused order is sent again as it stands
  expect(JSON.stringify(form)).toBe(before)

  // business papers go along, unless the buyer has handed in the contract among them
  const papersOf = (contractType: number, businessDataType: number) =>
    detailsBody({ ...form, order: { contractType, businessDataType } }, 'o1').businessDataList
  expect(papersOf(1, 1)).toEqual([file('合同')])
  expect([papersOf(1, 2), papersOf(2, 1)]).toEqual([undefined, undefined])
})

it.each<[string, SectionName, (form: OrderForm) => unknown, boolean]>([
  ['all is there', 'invoice', () => {}, true],
  ['a payment that the invoice follows', 'invoice', ({ invoice }) => (invoice.rows[0]!.batch = ''), false],
  ['a share', 'invoice', ({ invoice }) => (invoice.rows[0]!.share = '50'), false],
  ['a wrong tax number is told at its field', 'invoice', ({ invoice }) => (invoice.creditCode = '1'), true],
  ['a price of zero', 'object', ({ object }) => (object.rows[0]!.price = '0'), false],
  ['neither address nor materials', 'goods', ({ goods }) => goods.specials.push({ ...special('王'), addressDetail: '' }), false],
  ['materials without an address', 'goods', ({ goods }) => goods.specials.push({ ...special('王', belt), addressDetail: '' }), true],
  ['acceptance of a project', 'accept', ({ accept }) => (accept.clause = ' '), false],
  ['acceptance of standard parts', 'accept', (form) => Object.assign(form, { order: {}, accept: blankForm().accept }), true],
])('%s: whether "%s" is complete', (_, section, change, complete) => {
  const form = project()
  change(form)
  expect(isComplete[section]!(form)).toBe(complete)
})

it.each<[string, SectionName, (form: OrderForm) => unknown, boolean]>([
  ['all as it should be', 'invoice', () => {}, true],
  ['a day, and a number of days', 'object', () => {}, true],
  ['a price in words', 'object', ({ object }) => (object.rows[1]!.price = '30万'), false],
  ['a number of days with a comma', 'object', ({ object }) => (object.rows[1]!.due = '12,5'), false],
  ['freight that is taken off', 'object', ({ object }) => (object.freight = '-20.5'), true],
  ['freight in words', 'object', ({ object }) => (object.freight = '免费'), false],
  ['days of a payment that is not agreed', 'pay', ({ pay }) => (pay.once.days = '很久'), true],
  ['days of a payment', 'pay', ({ pay }) => (pay.batches[1]!.days = '301'), false],
  ['a payment without a share', 'pay', ({ pay }) => pay.batches.unshift(blankBatch()), false],
  ['an invoice without a share', 'invoice', ({ invoice }) => invoice.rows.unshift(blankInvoice()), false],
  ['a tax number', 'invoice', ({ invoice }) => (invoice.creditCode = '1'), false],
  ['a mobile number with a digit too many', 'goods', ({ goods }) => (goods.main.mobile += '1'), false],
])('%s: whether the rules of "%s" let it pass', (_, section, change, right) => {
  const form = project()
  change(form)
  expect(isRight(section, form)).toBe(right)
})

it('the total has no rounding noise, ignores what is no number, and falls back on the materials', () => {
  const rows = (...prices: string[]) => prices.map((price) => ({ ...readSubject({ deliverablesName: '', deliverablesNum: 1 }), price }))
  const total = (freight: string, ...prices: string[]) =>
    totalOf({ object: { rows: rows(...prices), freight, warrantyPeriod: '' }, materials: [bearing, motor] })
  expect(total('', '0.1', '0.2')).toBe(0.3)
  expect(total('10', '100.5', '200.25')).toBe(310.75)
  expect(total('免费', '100', '')).toBe(100)
  expect(total('10')).toBe(110)
})

describe('materials with an address of their own', () => {
  const specials = [special('甲', bearing, motor), special('乙', gripper)]

  it('a new address takes what is left, an old one also what went to any of them', () => {
    const all = [bearing, motor, gripper, belt]
    expect(materialsFor(all, specials, true)).toEqual([belt])
    expect(materialsFor(all, specials, false)).toEqual([gripper, motor, bearing, belt])
  })

  it('a material stays at its special address when its price has changed', () => {
    const ordered = [bearing, motor].map((row, index) => ({ ...row, id: String(index) }))
    const [first, second] = ordered as [MaterialRow, MaterialRow]
    expect(atMainAddress([first, { ...second, totalPrice: 60 }], [special('陆知远', second)])).toEqual([first])
  })

  it('of two equal rows one stays at the main address', () => {
    expect(atMainAddress([belt, belt, motor], [special('甲', belt)])).toEqual([belt, motor])
  })
})

it('a file keeps its identity in every section, also one of the contract', () => {
  const { files, attached } = readFiles(
    { contractType: 2 },
    { contractFileInfo: [file('合同')], payDataList: [{ ...file('合同'), id: 'of the section' }] },
  )
  expect(files).toEqual([file('合同')])
  expect(attached.pay).toEqual([file('合同')])
})

it('a spreadsheet row has eighteen columns; a missing cell leaves its field out', () => {
  const cells = Array.from({ length: 20 }, (_, place) => ({ value: `c${place}` }))
  expect(Object.keys(readRow(cells))).toHaveLength(18)
  expect(readRow(cells)).toMatchObject({ item: 'c0', deliverablesNum: 'c7', note: 'c17' })
  expect(readRow([{ value: '1' }, null, { value: '轴承' }])).toEqual({ item: '1', deliverablesName: '轴承' })
})

it('invoices are written at moments that go with the terms of payment', () => {
  const moments = (terms: Parameters<typeof readPaymentTerms>[0]) => invoicingsFor(readPaymentTerms(terms)).map(({ value }) => value)
  const batch = (payNodeTime: number | string) => ({ payProportion: 50, payMoney: 0, payNodeTime, dayNum: 5 })
  expect(moments({ paymentType: 1, payInfoDisposableDto: { payType: 1 } })).toEqual(['', 1, 2])
  expect(moments({ paymentType: 2, payInfoBatchDtoList: [batch(1), batch(2)] })).toEqual(['', 1, 2, 3, 4])
  expect(moments({ paymentType: 2, payInfoBatchDtoList: [batch('')] })).toHaveLength(7)
})
