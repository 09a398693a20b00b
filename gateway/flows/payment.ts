import type { PayAgreeBody, PayInfoEditBody } from '@/api/records'
import { labelOf, optionsOnePayType, optionsPayType } from '@/utils/options'
import { refuse } from '../refuse'
import { newId, type World } from '../world'
import { day } from '../world/dates'
import { accountsOf } from '../world/delegations'
import type { Order } from '../world/orders'
import { finishTodos } from '../world/todos'
import { PLACING } from './todosOfOrders'

/** Puts other terms of payment in the place of those that an order has. */
export function changePayments(world: World, order: Order, terms: PayInfoEditBody['substituteVos']): void {
  if (terms.id !== order.id) throw refuse('没有找到付款信息')
  const once = terms.payInfoDisposableDto
  const atOnce = Number(terms.paymentType) === 1
  const rows = atOnce
    ? [{ payProportion: 100, payMoney: order.totalPrice, payNodeTime: once?.payType ?? '', dayNum: once?.dayNum || 0 }]
    : (terms.payInfoBatchDtos ?? [])
  if (rows.reduce((sum, { payProportion }) => sum + Number(payProportion), 0) !== 100) throw refuse('付款比例合计必须为100%')
  order.paidAtOnce = atOnce
  order.payments = rows.map(({ payProportion, payMoney, payNodeTime, dayNum }, index) => ({
    id: newId(world),
    name: atOnce ? '全款' : `第${index + 1}笔货款`,
    share: Number(payProportion),
    amount: Number(payMoney),
    status: 1,
    paymentType: 1,
    dueDay: day(Number(dayNum)),
    condition: labelOf(atOnce ? optionsOnePayType : optionsPayType, payNodeTime),
    term: { node: Number(payNodeTime), days: Number(dayNum) },
    paidAmount: 0,
    paidDay: '',
  }))
}

/** The buyer lets the platform pay an order: when it is placed, or later with a todo. */
export function delegate(world: World, order: Order, { supplyChainStatus, source, sourceCompanyId = '', bookAccount }: PayAgreeBody): void {
  if (bookAccount && !accountsOf(order.buyerId).some((account) => account.bookAccount === bookAccount)) throw refuse('付款账号不存在')
  if (source === 2 && !sourceCompanyId) throw refuse('请选择资金来源公司')
  const isPlacing = world.todos.some(
    ({ businessId, code, doneTime }) => businessId === order.id && !doneTime && PLACING.some((one) => one === code),
  )
  if (!finishTodos(world, order.id, 64, 99).length && !isPlacing) throw refuse('该付款协议已处理')
  world.delegations[order.id] = {
    agreed: supplyChainStatus,
    sourceType: source === 2 ? 2 : 1,
    sourceCompanyId: String(sourceCompanyId),
    bookAccount: bookAccount ?? accountsOf(order.buyerId)[0]!.bookAccount,
  }
}

export function refuseDelegation(world: World, order: Order): void {
  if (!finishTodos(world, order.id, 64, 99).length) throw refuse('该付款协议已处理')
  delete world.delegations[order.id]
}

/** What a customer still owes a company, and can therefore be asked to pay with. */
export const owed = (world: World, customerId: string, companyId: string): number =>
  world.orders
    .filter(({ buyerId, sellerId }) => buyerId === customerId && sellerId === companyId)
    .flatMap(({ payments }) => payments.filter(({ status }) => status !== 3))
    .reduce((sum, { amount }) => sum + Math.round(amount * 100), 0) / 100
