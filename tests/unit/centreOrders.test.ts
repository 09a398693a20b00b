import { expect, test, vi } from 'vitest'
import { purchaseLists, saleLists, type OrderListKind } from '@/components/centre/kinds'
import { fieldText } from '@/components/display'
import { open } from '@/platform/navigation'
import type { CentreOrderItem } from '@/records'

vi.mock('@/platform/navigation', () => ({ open: vi.fn() }))

const { quick: soldQuick, offline: soldOffline } = saleLists
const { quick: boughtQuick, subcontract: boughtSubcontract } = purchaseLists
const order = (fields: Partial<CentreOrderItem>): CentreOrderItem => ({ id: '7', ...fields })

test.each([
  [soldQuick, { status: 4, auditStatus: 3 }, '甲方订单审核中', 'pending'],
  [soldQuick, { status: 4, auditStatus: 9 }, '/', undefined],
  [soldQuick, { status: 12 }, '/', undefined],
  [soldOffline, { orderStatus: 2 }, '待确认', 'refused'],
  [soldOffline, { orderStatus: 3 }, '已驳回', 'pending'],
  [boughtQuick, { status: 9 }, '已结束', 'pending'],
  [boughtQuick, { status: 0 }, '', 'pending'],
  [boughtSubcontract, { orderStatus: 2 }, '待确认', 'pending'],
])('%#: an order tells its state by a word and a mark', (kind, fields, text, mark) => {
  const status = kind!.status(order(fields))
  expect([status.text, status.kind]).toEqual([text, mark])
})

test('a missing amount reads differently in the short and in the full lists', () => {
  const amountOf = (kind: OrderListKind | undefined, label: string, none: string | number) =>
    fieldText(kind!.fields(order({}), none).find((field) => field.label === label)!)
  expect(amountOf(soldOffline, '合同金额', '/')).toBe('/')
  expect(amountOf(soldOffline, '合同金额', soldOffline!.noAmount!)).toBe('')
  expect(amountOf(boughtQuick, '总价', boughtQuick!.noAmount!)).toBe('￥0.00')
})

test('a tap opens the details of the kind; orders through an agent have a page of their own', () => {
  soldOffline!.open(order({}))
  boughtQuick!.open(order({ orderType: 2 }))
  boughtQuick!.open(order({ orderType: 1 }))
  expect(vi.mocked(open).mock.calls).toEqual([
    ['pages/underWay/orderDetailsBusiness', { id: '7', type: 'offline' }],
    ['pages/underWay/orderDetailsReplace', { id: '7' }],
    ['pages/underWay/orderDetailsPurchase', { id: '7', type: 'quick' }],
  ])
})
