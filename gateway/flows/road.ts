import type { World } from '../world'
import { uncheckedOf } from '../world/acceptance'
import { toInvoice, invoicesOf } from '../world/invoicing'
import { isFulfilled, isQuick, isReceived, PROJECT_STATUS, QUICK_STATUS, statusesOf, type Order, type PaymentNode } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { waitingTodo } from '../world/todos'
import { tell } from './messages'
import { giveStep } from './todos'

/** What an order has come to, as far as something follows from it. */
interface Reached {
  signed: boolean
  received: boolean
  accepted: boolean
  invoiced: boolean
}

/** When payments fall due, by the numbers of their conditions: for one at once, and for instalments. Any other waits for the invoices. */
const DUE: Record<'once' | 'instalment', Readonly<Record<number, keyof Reached>>> = {
  once: { 3: 'received', 4: 'accepted', 6: 'signed' },
  instalment: { 1: 'signed', 3: 'received', 4: 'accepted', 5: 'received' },
}

/** Gives the steps that follow from how far an order has come, each once. Asked after every act that brings it forward. */
export function goOn(world: World, order: Order): void {
  const received = isReceived(order)
  if (received) order.receipt = 3
  if (received && isQuick(order) && !isFulfilled(order)) order.status = QUICK_STATUS.received
  const reached: Reached = {
    signed: !!order.signDay,
    received,
    accepted: received && isAccepted(world, order),
    invoiced: invoicesOf(world, order).every(({ status, isConfirmed }) => status === 3 && isConfirmed),
  }
  if (received && !isQuick(order) && order.status === PROJECT_STATUS.running) once(world, TODO.handInAcceptancePapers, order)
  if (reached.accepted && toInvoice(world, order) > 0 && !isAnyWaiting(world, order, APPLYING)) giveStep(world, TODO.applyForInvoice, order)
  for (const payment of order.payments) {
    if (payment.status === 1 && reached[dueOf(order, payment)] && !waitingTodo(world, payment.id, TODO.applyForPayment)) {
      giveStep(world, TODO.applyForPayment, order, { payment })
    }
  }
  const isOver = reached.accepted && reached.invoiced && order.payments.every(({ status }) => status === 3)
  const { ended } = statusesOf(order)
  if (!isOver || order.status === ended) return
  order.status = ended
  for (const side of ['buyer', 'seller'] as const) tell(world, order, side, `订单 ${order.code} 已结束：货、票、款均已完成`)
}

const dueOf = ({ paidAtOnce }: Order, { term }: PaymentNode) => DUE[paidAtOnce ? 'once' : 'instalment'][term.node] ?? 'invoiced'

/** Steps at which something of the goods is still open. */
const JUDGING: readonly number[] = [
  TODO.acceptGoods,
  TODO.answerAcceptanceFault,
  TODO.answerAcceptanceAppeal,
  TODO.answerAcceptanceFaultAgain,
  TODO.confirmSettlement,
  TODO.proveSettlement,
]

/** Steps after which something may still be left to invoice. */
const APPLYING: readonly number[] = [TODO.applyForInvoice, TODO.reapplyForRefusedInvoice, TODO.reapplyForFaultyInvoice]

const isAnyWaiting = (world: World, order: Order, codes: readonly number[]) =>
  world.todos.some(({ code, queryInfo, doneTime }) => !doneTime && queryInfo.orderId === order.id && codes.includes(code))

/** All that has come has been judged, and of a project its papers, too. */
const isAccepted = (world: World, order: Order) =>
  (isQuick(order) || isFulfilled(order)) &&
  order.goods.every((goods) => uncheckedOf(world, order, goods) <= 0) &&
  !isAnyWaiting(world, order, JUDGING)

function once(world: World, code: number, order: Order): void {
  if (!world.todos.some((todo) => todo.code === code && todo.businessId === order.id)) giveStep(world, code, order)
}
