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
  const passes = passesOf(world, code, order)
  return levelsFor(levels, order.totalPrice).map(({ appMoney, isMaximum, users, userInfo }, index) => ({
    sequence: index + 1,
    appMoney,
    isMaximum,
    people: users ?? userInfo ?? [],
    pass: passes[index],
    decides: index === passes.length,
  }))
}

/** Who has passed the levels so far. */
export const passesOf = (world: World, code: ApprovalCode, order: Order) => world.passes[`${code} ${order.id}`] ?? []

/** Whether its levels have something to tell: nobody approves a cheap order, nor one that was refused until it comes again. */
export const isAsked = (world: World, code: ApprovalCode, order: Order) =>
  !!waitingTodo(world, order.id, code) || passesOf(world, code, order).length > 0

/** Begins with the first level, whatever was approved before; false where nobody has to approve. */
export function askForApproval(world: World, code: ApprovalCode, order: Order): boolean {
  endApproval(world, code, order)
  return askLevel(world, code, order)
}

/** Gives the todo to everybody of the level whose turn it is; false when all have passed. */
function askLevel(world: World, code: ApprovalCode, order: Order): boolean {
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
  if (!passed) {
    endApproval(world, code, order)
    return false
  }
  finishTodos(world, order.id, code)
  passLevel(world, code, order, personId)
  return !askLevel(world, code, order)
}

/** Writes down who has passed the level whose turn it was. */
export function passLevel(world: World, code: ApprovalCode, order: Order, personId: string): void {
  world.passes[`${code} ${order.id}`] = [...passesOf(world, code, order), { personId, time: now() }]
}

/** Ends an approval that was refused or is not needed any more. */
export function endApproval(world: World, code: ApprovalCode, order: Order): void {
  finishTodos(world, order.id, code)
  delete world.passes[`${code} ${order.id}`]
}
