import type { PayAgreeBody, PayInfoEditBody } from '@/records'
import { labelOf, optionsOnePayType, optionsPayType } from '@/utils/options'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { day } from '../world/dates'
import { accountsOf } from '../world/delegations'
import { split, sum } from '../world/invoicing'
import { isBinding, isSameTerm, nextPaymentOf, unpaidOf, type Order, type PaymentNode } from '../world/orders'
import { isAgreed, keepAgreed } from '../world/orderTerms'
import { money, TODO } from '../world/todoSteps'
import { finishTodos, isToPlace } from '../world/todos'
import { later } from './later'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// The buyer applies for a payment, makes out its slip and pays at a computer, and the seller looks for the money.

/** Puts other terms of payment in the place of those that an order has, at this price. */
export function changePayments(world: World, order: Order, terms: PayInfoEditBody['substituteVos'], price = order.totalPrice): void {
  if (terms.id !== order.id) throw refuse('没有找到付款信息')
  const once = terms.payInfoDisposableDto
  const atOnce = Number(terms.paymentType) === 1
  const rows = atOnce
    ? [{ payProportion: 100, payNodeTime: once?.payType ?? '', dayNum: once?.dayNum || 0 }]
    : (terms.payInfoBatchDtos ?? [])
  const shares = rows.map(({ payProportion }) => Number(payProportion))
  if (sum(shares) !== 100) throw refuse('付款比例合计必须为100%')
  const agreed = order.payments.map(({ share }) => share)
  keepAgreed(world, order, '付款比例', agreed, shares)
  const areKept = isAgreed(world, order)
  const amounts = areKept ? order.payments.map(({ amount }) => amount) : split(price, shares)
  order.paidAtOnce = atOnce
  order.payments = rows.map(({ payNodeTime, dayNum }, index) => {
    // what has been applied for and paid stays so
    const known = order.payments[index]
    const term = { node: Number(payNodeTime), days: Number(dayNum) }
    if (known && areKept && isSameTerm(known.term, term)) return known
    const amount = amounts[index]!
    return {
      ...(known ?? { id: newId(world), paymentType: 1, paidAmount: 0, paidDay: '' }),
      status: known && known.paidAmount >= amount ? 3 : known?.status === 2 ? 2 : 1,
      name: atOnce ? '全款' : `第${index + 1}笔货款`,
      share: shares[index]!,
      amount,
      dueDay: day(term.days),
      condition: labelOf(atOnce ? optionsOnePayType : optionsPayType, payNodeTime),
      term,
    }
  })
}

interface PaymentWish {
  /** All that is still owed, where no amount is named. */
  amount?: number
  expectedDay?: string
}

/** The buyer's purchaser asks the own finance staff to pay. */
export function applyForPayment(world: World, order: Order, node: PaymentNode, { amount, expectedDay = '' }: PaymentWish): void {
  if (!isBinding(order)) throw refuse('该订单尚未生效，不能申请付款')
  if (node.status !== 1) throw refuse('该笔款项已申请支付')
  const wanted = amount ?? unpaidOf(node)
  if (!(wanted > 0)) throw refuse('申请付款金额必须大于0')
  if (wanted > unpaidOf(node)) throw refuse(`申请付款金额不能大于该笔款项的未付金额 ${money(unpaidOf(node))} 元`)
  finishTodos(world, node.id, TODO.applyForPayment)
  Object.assign(node, { status: 2, expectedDay, appliedAmount: wanted })
  const slip = giveStep(world, TODO.makeOutPayment, order, { payment: node })
  tell(world, order, 'payer', `订单 ${order.code} 的${node.name}已申请支付 ￥${money(wanted)}，请处理`)
  payAtComputer(world, slip.businessId)
}

/** The slip is made out and paid where no phone is needed. */
export function payAtComputer(world: World, nodeId: string): void {
  later(world, () => {
    if (!finishTodos(world, nodeId, TODO.makeOutPayment).length) return
    const order = world.orders.find(({ payments }) => payments.some(({ id }) => id === nodeId))!
    const node = order.payments.find(({ id }) => id === nodeId)!
    const paid = `${node.name} ￥${money(nextPaymentOf(node))}`
    giveStep(world, TODO.confirmPayment, order, { payment: node })
    tell(world, order, 'seller', `客户已支付订单 ${order.code} 的${paid}，请核对到账金额`)
    tell(world, order, 'buyer', `订单 ${order.code} 的${paid} 已付款`)
  })
}

/** The seller has got the money. */
export function confirmPayment(world: World, order: Order, node: PaymentNode): void {
  if (!finishTodos(world, node.id, TODO.confirmPayment).length) throw refuse('该款项已确认')
  const received = nextPaymentOf(node)
  const paidAmount = sum([node.paidAmount, received])
  Object.assign(node, { status: paidAmount < node.amount ? 1 : 3, paidAmount, paidDay: day() })
  delete node.appliedAmount
  delete node.reminder
  tell(world, order, 'buyer', `${companyName(world, order.sellerId)}已确认收到订单 ${order.code} 的${node.name} ￥${money(received)}`)
  goOn(world, order)
}

/** The seller asks the buyer for the money. */
export function remindToPay(world: World, order: Order, node: PaymentNode, from: string, to: string): void {
  if (!isBinding(order)) throw refuse('该订单尚未生效，不能提醒客户付款')
  if (node.status !== 1) throw refuse('该笔款项已申请支付，无需提醒')
  if (!from || !to || to < from) throw refuse('请选择正确的到款时间')
  node.reminder = { from, to }
  const seller = companyName(world, order.sellerId)
  tell(world, order, 'buyer', `${seller}提醒您支付订单 ${order.code} 的${node.name}，期望到款时间 ${from} 至 ${to}`)
}

export function cancelReminder(node: PaymentNode): void {
  if (!node.reminder) throw refuse('该提醒已取消')
  delete node.reminder
}

/** The buyer lets the platform pay an order: when it is placed, or later with a todo. */
export function delegate(world: World, order: Order, { supplyChainStatus, source, sourceCompanyId = '', bookAccount }: PayAgreeBody): void {
  if (bookAccount && !accountsOf(order.buyerId).some((account) => account.bookAccount === bookAccount)) throw refuse('付款账号不存在')
  // what came with the order is only signed: the client then names a source whatever the agreement says
  const isGiven = supplyChainStatus && world.delegations[order.id]?.agreed
  if (!isGiven && source === 2 && !sourceCompanyId) throw refuse('请选择资金来源公司')
  if (!finishTodos(world, order.id, TODO.authoriseAutoPay, TODO.signPaymentAgreement).length && !isToPlace(world, order.id))
    throw refuse('该待办已处理')
  if (isGiven) return
  world.delegations[order.id] = {
    agreed: supplyChainStatus,
    sourceType: source === 2 ? 2 : 1,
    sourceCompanyId: String(sourceCompanyId),
    bookAccount: bookAccount ?? accountsOf(order.buyerId)[0]!.bookAccount,
  }
}

export function refuseDelegation(world: World, order: Order): void {
  if (!finishTodos(world, order.id, TODO.authoriseAutoPay, TODO.signPaymentAgreement).length) throw refuse('该待办已处理')
  delete world.delegations[order.id]
}

/** What a customer still owes a company, and can therefore be asked to pay with. */
export const owed = (world: World, customerId: string, companyId: string): number =>
  world.orders
    .filter((order) => order.buyerId === customerId && order.sellerId === companyId && isBinding(order))
    .flatMap(({ payments }) => payments.filter(({ status }) => status !== 3))
    .reduce((sum, node) => sum + Math.round(unpaidOf(node) * 100), 0) / 100
