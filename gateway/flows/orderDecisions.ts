import { refuse } from '../refuse'
import type { World } from '../world'
import { day } from '../world/dates'
import { isQuick, type Order } from '../world/orders'
import { finishTodos } from '../world/todos'
import { PLACING } from './todosOfOrders'

export interface Verdict {
  passed: boolean
  reason?: string
}

/** One of the two companies agrees to an order that waits for it, or sends it back. An order of a project is reviewed before that. */
export function confirmOrder(world: World, order: Order, { passed, reason = '' }: Verdict): void {
  if (order.status !== 2) throw refuse('该订单已处理')
  const isReview = !isQuick(order) && order.saasStatus !== 2
  if (isReview) order.saasStatus = passed ? 2 : 3
  // the customer of an offline order is not there to confirm it
  if (isReview && passed && order.kind !== 'offline') return
  finishTodos(world, order.id, ...PLACING)
  if (passed) begin(order)
  else Object.assign(order, { status: 3, refuseReason: reason })
}

/** The buyer's own approval of a quick order, once its purchaser has placed it. */
export function approveOrder(world: World, order: Order, { passed, reason = '' }: Verdict): void {
  if (!isQuick(order) || order.status !== 4) throw refuse('该订单已处理')
  finishTodos(world, order.id, 57)
  order.companyStatus = passed ? 3 : 4
  if (passed) begin(order)
  else Object.assign(order, { status: 5, refuseReason: reason })
}

/** Both companies are agreed. */
export const begin = (order: Order) => Object.assign(order, { status: isQuick(order) ? 6 : 4, signDay: day() })
