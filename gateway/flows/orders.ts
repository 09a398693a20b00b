import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { day, now } from '../world/dates'
import { addMessage } from '../world/messages'
import { initiatorOf, isQuick, PROJECT_STATUS, QUICK_STATUS, statusesOf, type Order } from '../world/orders'
import { termsOf } from '../world/orderTerms'
import { isToShip } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { finishTodos, isToPlace, PLACING, waitingTodo } from '../world/todos'
import { askForApproval, decideLevel, endApproval } from './levels'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// An order until it runs: its buyer places it or sends it back, the buyer's own levels approve it, and the seller
// may say yes or no as long as it waits.

/** Orders below this amount need nobody's approval. */
const FREE_BELOW = 10_000

export interface Verdict {
  passed: boolean
  reason?: string
}

/** Whether the buyer's own approval comes before the order reaches the supplier. */
export function needsApproval(world: World, { buyerId, totalPrice }: Order): boolean {
  const levels = world.approvals[buyerId]?.order ?? []
  return totalPrice >= FREE_BELOW && levels.some(({ isPass }) => !isPass)
}

export function placeOrder(world: World, order: Order, personId: string): void {
  const [todo] = finishTodos(world, order.id, ...PLACING)
  if (!todo) throw refuse('该订单已处理')
  order.placed = { personId, time: now(), code: todo.code }
  order.refuseReason = ''
  if (needsApproval(world, order)) submit(world, order)
  else begin(world, order)
}

function submit(world: World, order: Order): void {
  // orders of projects have no status for this
  if (isQuick(order)) Object.assign(order, { status: QUICK_STATUS.inApproval, auditStatus: 3 })
  else order.status = PROJECT_STATUS.offered
  order.reviews.buyer = 1
  askForApproval(world, TODO.approveOrder, order)
}

/** One level of the buyer's approval decides. Whoever has placed the order hears of it, and may place a refused one again. */
export function approveOrder(world: World, order: Order, personId: string, { passed, reason = '' }: Verdict): void {
  if (!waitingTodo(world, order.id, TODO.approveOrder)) throw refuse('该订单已处理')
  if (!passed && !reason.trim()) throw refuse('请输入理由')
  const hasEnded = decideLevel(world, TODO.approveOrder, order, { personId, passed })
  const news = passed ? (hasEnded ? '已通过审批，并已下单给供应商' : '已通过一级审批，等待下一级审批') : `未通过审批：${reason}`
  addMessage(world, { personId: initiatorOf(order), companyId: order.buyerId, clientId: '1', messageContent: `订单 ${order.code} ${news}` })
  if (hasEnded) return begin(world, order)
  if (passed) return
  Object.assign(order, { status: isQuick(order) ? QUICK_STATUS.notApproved : PROJECT_STATUS.offered, refuseReason: reason })
  order.reviews.buyer = 3
  giveStep(world, order.placed?.code ?? TODO.checkContractAndPlace, order, { reason: `未通过审批：${reason}` })
}

/** The buyer sends the order back to the supplier, who may correct it. */
export function refuseOrder(world: World, order: Order, reason: string): void {
  if (!reason?.trim()) throw refuse('请输入理由')
  const [todo] = finishTodos(world, order.id, ...PLACING, TODO.checkOrderAndSeal)
  if (!todo) throw refuse('该订单已处理')
  order.needsSeal ||= todo.code === TODO.checkOrderAndSeal
  Object.assign(order, { status: statusesOf(order).refused, refuseReason: reason, signDay: '', reviews: { buyer: 3, seller: 0 } })
  order.refusals = [{ time: now(), reason }, ...(order.refusals ?? [])]
  giveStep(world, TODO.correctOrder, order, { reason })
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}驳回了订单 ${order.code}：${reason}`)
}

/** The supplier has corrected what the buyer had refused. */
export function offerAgain(world: World, order: Order): void {
  finishTodos(world, order.id, TODO.correctOrder)
  Object.assign(order, { status: statusesOf(order).offered, refuseReason: '', sellerAgreed: true, reviews: { buyer: 0, seller: 2 } })
  giveStep(world, TODO.checkCorrectionAndPlace, order)
}

/** The seller says yes or no for its own side. The order begins with that only when the buyer has nothing left to decide. */
export function answerOrder(world: World, order: Order, { passed, reason = '' }: Verdict): void {
  const buyerDecides = isToPlace(world, order.id) || !!waitingTodo(world, order.id, TODO.approveOrder)
  if (order.status !== statusesOf(order).offered || order.sellerAgreed) throw refuse('该订单已处理')
  const isReview = !isQuick(order) && order.reviews.seller !== 2
  order.reviews.seller = passed ? 2 : 3
  // an order of a project is reviewed first; the customer of an offline order is not there to confirm it
  if (isReview && passed && order.kind !== 'offline') return
  // of an order made offline the buyer has nothing in its lists
  const tellBuyer = (news: string) => {
    if (order.kind !== 'offline') tell(world, order, 'buyer', `${companyName(world, order.sellerId)}${news}`)
  }
  if (!passed) {
    finishTodos(world, order.id, ...PLACING)
    endApproval(world, TODO.approveOrder, order)
    Object.assign(order, { status: statusesOf(order).refused, refuseReason: reason })
    order.reviews.buyer = 0
    return tellBuyer(`驳回了订单 ${order.code}：${reason}`)
  }
  tellBuyer(`已确认订单 ${order.code}${buyerDecides ? '，等待贵司下单' : ''}`)
  if (buyerDecides) order.sellerAgreed = true
  else begin(world, order)
}

/** Both companies are agreed: the seller can ship. */
export function begin(world: World, order: Order): void {
  // the order form may have brought a sealed contract since
  const needsSeal = order.needsSeal && !termsOf(world, order).isSign
  Object.assign(order, { status: statusesOf(order).running, reviews: { buyer: 2, seller: 2 }, signDay: day(), refuseReason: '' })
  // it may have been sent back when all its goods were out
  if (isToShip(world, order)) giveStep(world, TODO.ship, order)
  // any earlier, the seal would start an order that is still being approved
  if (needsSeal) giveStep(world, TODO.applyForSeal, order)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已下单：订单 ${order.code}，请安排发货`)
  goOn(world, order)
}
