import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { now } from '../world/dates'
import type { Contract } from '../world/contracts'
import type { Order } from '../world/orders'
import { tell } from './messages'
import { begin } from './orders'

// The buyer drafts a contract; its own levels approve it one after the other, and then it is sealed.

const SAVE = 1
const SEND = 2
const REFUSE = 3
const PASS_ON = 4
const PASS_TO_SEAL = 5
const SEAL = 6
const REVOKE = 7

/** The levels of the company that has handed a contract in: those that approve it, and those that seal it. */
export function contractLevels(world: World, { buyerId }: Order) {
  const flows = world.approvals[buyerId]
  const people = (levels: readonly { users?: { userId?: unknown }[]; userInfo?: { userId?: unknown }[] }[] = []) =>
    levels.map(({ users, userInfo }) => (users ?? userInfo ?? []).map(({ userId }) => String(userId)))
  return { review: people(flows?.order), seal: people(flows?.seal[1]) }
}

interface Member {
  personId: string
  companyId?: string
}

/** What this person can do with a contract now. */
export function stepsOf(world: World, order: Order, contract: Contract, { personId, companyId }: Member): number[] {
  if (companyId !== order.buyerId) return []
  const { review, seal } = contractLevels(world, order)
  const isInitiator = order.buyerPersonId === personId
  switch (contract.stage) {
    case 'draft':
      return isInitiator ? [SAVE, SEND] : []
    case 'review': {
      const level = contract.passes.length
      if (!review[level]?.includes(personId)) return []
      return [REFUSE, level < review.length - 1 ? PASS_ON : PASS_TO_SEAL]
    }
    case 'seal':
      return isInitiator || seal.flat().includes(personId) ? [REFUSE, SEAL] : []
    default:
      return []
  }
}

const STAGES: Readonly<Record<number, Contract['stage']>> = {
  [SEND]: 'review',
  [REFUSE]: 'refused',
  [PASS_TO_SEAL]: 'seal',
  [SEAL]: 'signed',
  [REVOKE]: 'revoked',
}

export function submitStep(world: World, order: Order, contract: Contract, member: Member, type: number, reason = ''): void {
  const isRevocation = type === REVOKE && ['review', 'seal'].includes(contract.stage) && order.buyerPersonId === member.personId
  if (!isRevocation && !stepsOf(world, order, contract, member).includes(type)) throw refuse('您当前不能进行该操作')
  if (type === REVOKE && !reason.trim()) throw refuse('请输入撤销原因')
  if (contract.stage === 'review' && [PASS_ON, PASS_TO_SEAL].includes(type))
    contract.passes.push({ personId: member.personId, time: now() })
  Object.assign(contract, { stage: STAGES[type] ?? contract.stage, reason })
  const news = { [REFUSE]: '已被驳回', [PASS_TO_SEAL]: '已通过审批，请用印', [SEAL]: '已完成签章', [REVOKE]: `已撤销：${reason}` }[type]
  if (news) tell(world, order, 'buyer', `订单 ${order.code} 的合同${news}`)
  if (type !== SEAL) return
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已签署订单 ${order.code} 的合同`)
  if (!order.signDay) begin(world, order)
}
