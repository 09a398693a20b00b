import { refuse } from '../refuse'
import type { World } from '../world'
import { levelsFor } from '../world/approvals'
import { now } from '../world/dates'
import type { Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo } from '../world/todos'
import { giveStep } from './todos'

/** Approvals in which one level decides after the other: an order, the seal under a purchase contract, the seal under another document. */
export type ApprovalCode = (typeof TODO)['approveOrder' | 'approveContractSeal' | 'approveOtherSeal']

/** The levels that the buyer has set for such an amount, with whoever has passed them. */
export function courseOf(world: World, code: ApprovalCode, order: Order) {
  const flows = world.approvals[order.buyerId]
  const levels = (code === TODO.approveOrder ? flows?.order : flows?.seal[code === TODO.approveContractSeal ? 1 : 3]) ?? []
  const passes = world.passes[`${code} ${order.id}`] ?? []
  return levelsFor(levels, order.totalPrice).map(({ appMoney, isMaximum, users, userInfo }, index) => ({
    sequence: index + 1,
    appMoney,
    isMaximum,
    people: users ?? userInfo ?? [],
    pass: passes[index],
    decides: index === passes.length,
  }))
}

/** Gives the todo to everybody of the level whose turn it is; false when all have passed. */
export function askLevel(world: World, code: ApprovalCode, order: Order): boolean {
  const level = courseOf(world, code, order).find(({ decides }) => decides)
  if (level) giveStep(world, code, order, { personIds: level.people.map(({ userId }) => String(userId)) })
  return !!level
}

/** Whether it is this person's turn. */
export const decidesNow = (world: World, code: ApprovalCode, order: Order, personId: string) =>
  !!waitingTodo(world, order.id, code)?.personIds.includes(personId)

/** One of a level decides for it, and for it alone. Gives true when the approval has ended with that, and nobody has refused. */
export function decideLevel(world: World, code: ApprovalCode, order: Order, { personId, passed }: { personId: string; passed: boolean }) {
  if (!waitingTodo(world, order.id, code)) throw refuse('该审批已处理')
  if (!decidesNow(world, code, order, personId)) throw refuse('当前级别的审批人不是您')
  finishTodos(world, order.id, code)
  const key = `${code} ${order.id}`
  if (!passed) {
    // a new request starts with the first level
    delete world.passes[key]
    return false
  }
  ;(world.passes[key] ??= []).push({ personId, time: now() })
  return !askLevel(world, code, order)
}
