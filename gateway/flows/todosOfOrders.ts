import { refuse } from '../refuse'
import type { World } from '../world'
import { isQuick, type Order } from '../world/orders'
import { finishTodos } from '../world/todos'
import { askLevel } from './orderTodosApprovals'
import { giveStep } from './todos'

/** Steps at which the buyer decides whether an order is placed. */
export const PLACING = [31, 32, 33, 34, 36, 40, 60] as const

/** Orders below this amount need nobody's approval. */
const FREE_BELOW = 10_000

/** Whether the buyer's own approval comes before the order reaches the supplier. */
export function needsApproval(world: World, { buyerId, totalPrice }: Order): boolean {
  const levels = world.approvals[buyerId]?.order ?? []
  return totalPrice >= FREE_BELOW && levels.some(({ isPass }) => !isPass)
}

export function placeOrder(world: World, order: Order): void {
  if (!finishTodos(world, order.id, ...PLACING).length) throw refuse('该订单已处理')
  if (!needsApproval(world, order)) {
    order.status = isQuick(order) ? 6 : 4
    return
  }
  // orders of projects have no status for this
  if (isQuick(order)) Object.assign(order, { status: 4, auditStatus: 3, companyStatus: 2 })
  askLevel(world, 57, order)
}

export function refuseOrder(world: World, order: Order, reason: string): void {
  if (!reason?.trim()) throw refuse('请输入理由')
  if (!finishTodos(world, order.id, ...PLACING, 61).length) throw refuse('该订单已处理')
  Object.assign(order, { status: 3, refuseReason: reason })
  giveStep(world, 39, order, { content: `订单 ${order.code} 被驳回：${reason}` })
}
