import type { ApprovalNode } from '@/records'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { noApprovals } from '../world/approvals'
import type { Contract } from '../world/contracts'
import { now } from '../world/dates'
import { addMessage } from '../world/messages'
import type { Order, Side } from '../world/orders'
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

/** The levels of the company on this side: those that approve the text of a contract, and those that seal it. */
export function contractLevels(world: World, { buyerId, sellerId }: Order, side: Side): { review: ApprovalNode[]; seal: ApprovalNode[] } {
  const { contract, seal } = world.approvals[side === 'buyer' ? buyerId : sellerId] ?? noApprovals()
  const kind = side === 'buyer' ? 1 : 2
  return { review: contract[kind].auditorUsers, seal: seal[kind] }
}

const has = (level: ApprovalNode | undefined, personId: string) => level?.userInfo?.some(({ userId }) => String(userId) === personId)

interface Member {
  personId: string
  companyId?: string
}

/** What this person can do with a contract now. */
export function stepsOf(world: World, order: Order, contract: Contract, { personId, companyId }: Member): number[] {
  if (companyId !== order.buyerId) return []
  const { review, seal } = contractLevels(world, order, 'buyer')
  const isInitiator = order.buyerPersonId === personId
  switch (contract.stage) {
    case 'draft':
    case 'refused':
    case 'revoked':
      return isInitiator ? [SAVE, SEND] : []
    case 'review': {
      const level = contract.passes.length
      if (!has(review[level], personId)) return []
      return [REFUSE, level < review.length - 1 ? PASS_ON : PASS_TO_SEAL]
    }
    case 'seal':
      return isInitiator || seal.some((level) => has(level, personId)) ? [REFUSE, SEAL] : []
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
  if ([PASS_ON, PASS_TO_SEAL].includes(type)) contract.passes.push({ personId: member.personId, time: now() })
  if (type === SEND) contract.passes = []
  const { review } = contractLevels(world, order, 'buyer')
  const passesAtOnce = type === SEND && !review.length
  Object.assign(contract, { stage: passesAtOnce ? 'seal' : (STAGES[type] ?? contract.stage), reason })
  const next = contract.stage === 'review' ? review[contract.passes.length] : undefined
  for (const { userId } of next?.userInfo ?? []) {
    const messageContent = `订单 ${order.code} 的合同已提交，请您审批`
    addMessage(world, { personId: String(userId), companyId: order.buyerId, clientId: '1', messageContent })
  }
  const news = { [REFUSE]: '已被驳回', [PASS_TO_SEAL]: '已通过审批，请用印', [SEAL]: '已完成签章', [REVOKE]: `已撤销：${reason}` }[type]
  if (news) tell(world, order, 'buyer', `订单 ${order.code} 的合同${news}`)
  if (type !== SEAL) return
  // the lists go by the files of the order
  if (!order.contractFiles.length) order.contractFiles = [...contract.pages]
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已签署订单 ${order.code} 的合同`)
  if (!order.signDay) begin(world, order)
}
