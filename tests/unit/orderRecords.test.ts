import { beforeEach, describe, expect, test, vi } from 'vitest'
import { connectApi } from '@/api/define'
import { fieldText } from '@/components/display'
import { boughtQuick, boughtTender, soldQuick, soldSubcontract } from '@/components/order/decisions'
import { acceptance, boughtAcceptance, parcel, truck } from '@/components/order/goodsRecords'
import { boughtInvoice, collection, payment, soldInvoice } from '@/components/order/moneyRecords'
import { termsOf } from '@/components/order/order'
import type { OrderRecord } from '@/components/order/record'
import { open } from '@/platform/navigation'
import type { InvoicePlanNode, LogisticsRecord, PayPlanNode } from '@/records'
import type { Call } from '@/request/http'

vi.mock(import('@/platform/navigation'), async (original) => ({ ...(await original()), open: vi.fn<typeof open>() }))

const node = (fields: Partial<PayPlanNode>) => ({ id: '7', statusName: '状态', ...fields }) as PayPlanNode
const invoice = (fields: Partial<InvoicePlanNode>) => ({ id: '7', ...fields }) as InvoicePlanNode
const shipment = (status: number) =>
  ({
    id: '7',
    status,
    statusName: '状态',
    logisticsCode: 'YL1',
    logisticsCompanyCode: 'yl',
    logisticsCompanyName: '云岭 & 速运',
  }) as LogisticsRecord
const buttons = ({ buttons = [] }: OrderRecord) => buttons.map(({ text, disabled }) => (disabled ? `(${text})` : text)).join(' ')

/** The states and buttons of the records, as "mark: buttons"; a button that can't be pressed stands in brackets. */
test.each([
  ['payment to apply for', payment('quick', node({ status: 1 }), true), 'pending: 申请支付'],
  ['payment of an order that is not approved', payment('quick', node({ status: 1 }), false), 'pending: '],
  ['payment applied for', payment('other', node({ status: 2 }), true), 'pending: '],
  ['payment made', payment('other', node({ status: 3 }), true), 'done: '],
  ['payment in an unknown state', payment('quick', node({ status: 9 }), true), 'undefined: '],
  ['collection', collection('other', node({ status: 1, isRemind: false })), 'pending: 提醒收款'],
  ['collection that the customer has been reminded of', collection('other', node({ status: 1, isRemind: true })), 'pending: 取消提醒'],
  ['collection of a quick order', collection('quick', node({ status: 1, isRemind: false })), 'pending: '],
  ['invoice to ask for', boughtInvoice('other', invoice({ status: 1 }), true), 'pending: 申请开票'],
  ['invoice nobody has asked for yet', soldInvoice('other', invoice({ status: 1, orderType: 2 })), 'pending: '],
  ['invoice asked for', soldInvoice('other', invoice({ status: 2, orderType: 3 })), 'pending: 上传发票凭证'],
  ['invoice of an offline order', soldInvoice('other', invoice({ status: 1, orderType: 1 })), 'pending: 上传发票凭证'],
  ['the same, being written', soldInvoice('other', invoice({ status: 2, orderType: 1 })), 'pending: '],
  ['invoice of a quick order', soldInvoice('quick', invoice({ status: 2 })), 'pending: 上传发票凭证'],
  ['parcel for somebody without the right', parcel('quick', shipment(1), false), 'pending: 查看物流 (确认收货)'],
  ['parcel received', parcel('quick', shipment(2), true), 'done: 查看物流'],
  ['parcel of a project, on its way', parcel('other', shipment(2), true), 'pending: 查看物流 确认收货'],
  ['parcel of a project, gone astray', parcel('other', shipment(3), true), 'refused: 查看物流 确认收货'],
  ['truck of a project, received', truck('other', { ...shipment(4), vehicleNo: '浙B' }, true), 'done: '],
  ['acceptance for the buyer', boughtAcceptance({ ...shipment(1) } as never), 'pending: 拒绝验收 确认验收'],
  ['acceptance for the seller', acceptance({ ...shipment(3) } as never), 'refused: '],
])('%s', (_, record, expected) => {
  expect(`${record.status?.kind}: ${buttons(record)}`).toBe(expected)
})

test('missing values read as such', () => {
  const texts = (record: OrderRecord) => Object.fromEntries(record.fields.map((field) => [field.label, fieldText(field)]))
  expect(
    texts(payment('quick', node({ status: 1, payProportion: 0, payTime: '2026-12-28 09:00:00', paymentType: 3 }), true)),
  ).toMatchObject({
    付款方式: '/',
    原定含税金额: '￥0.00',
    原定支付比例: '/',
    原定付款时间: '2026-12-28',
    支付时间: '/',
  })
  const share = (record: OrderRecord) => texts(record)['申请开票比例']
  expect([
    share(soldInvoice('other', invoice({}))),
    share(soldInvoice('quick', invoice({}))),
    share(boughtInvoice('other', invoice({}), true)),
  ]).toEqual(['%', '/', '/'])
  const expected = (fields: Partial<PayPlanNode>) => texts(collection('other', node(fields)))['期望到款时间']
  expect(expected({ receivedStartTime: '2026-12-28' })).toBe('/')
  expect(expected({ receivedStartTime: '2026-12-28', receivedEndTime: '2027-01-05' })).toBe('2026-12-28-2027-01-05')
})

test('approvers agree to the files of an order, whatever address these have today', () => {
  const withContract = (fileName: string, fileUrl: string) => termsOf({ totalPrice: 100, purchaseList: [{ fileName, fileUrl }] })
  expect(withContract('合同', '/1?signed=b')).toBe(withContract('合同', '/1?signed=a'))
  expect(withContract('合同-改', '/2')).not.toBe(withContract('合同', '/1'))
})

test('the same number of an invoice page means another kind on each side', () => {
  const press = (record: OrderRecord) => record.buttons![0]!.open!()
  for (const family of ['quick', 'other'] as const) {
    boughtInvoice(family, invoice({ status: 1 }), true).open!()
    press(boughtInvoice(family, invoice({ status: 1 }), true))
    soldInvoice(family, invoice({ status: 2 })).open!()
    press(soldInvoice(family, invoice({ status: 2 })))
  }
  expect(vi.mocked(open).mock.calls.map(([path, query]) => `${path.split('/').slice(1).join('/')} ${query!.type}`)).toEqual([
    'purchaseCenter/invoiceDetails 0',
    'purchaseCenter/applyInvoice 1',
    'businessCenter/invoiceDetails 1',
    'businessCenter/uploadInvoice 1',
    'purchaseCenter/invoiceDetails 1',
    'purchaseCenter/applyInvoice 2',
    'businessCenter/invoiceDetails 0',
    'businessCenter/uploadInvoice 0',
  ])
})

describe('decisions', () => {
  const sent: Call[] = []
  beforeEach(() => {
    sent.length = 0
    connectApi(async (call) => void sent.push(call))
  })

  test.each([
    ['quick purchase', boughtQuick, { orderId: '7', isPass: true }, { orderId: '7', isPass: false, refuseReason: '' }],
    ['purchase by tender', boughtTender, { id: '7', operationType: 1 }, { id: '7', operationType: 2, orderStatusRemark: '' }],
    ['quick sale', soldQuick, { id: '7', isPass: true }, { id: '7', isPass: false, refusedReason: '' }],
    ['subcontract sold', soldSubcontract, { id: '7', isConfirm: true }, { id: '7', isConfirm: false, rejected: '' }],
  ])('%s: each endpoint gets its own words', async (_, decision, passed, rejected) => {
    await decision.pass('7')
    await decision.reject('7', '')
    expect(sent.map(({ body }) => body)).toEqual([passed, rejected])
  })
})
