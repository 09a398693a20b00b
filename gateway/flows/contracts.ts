import type { ApprovalNode } from '@/records'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { levelsFor, noApprovals } from '../world/approvals'
import { contractOf, stageOf, type Contract, type Stage } from '../world/contracts'
import { now } from '../world/dates'
import { addMessage } from '../world/messages'
import { isBinding, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { finishTodos, isToSeal, SEALING } from '../world/todos'
import { endApproval } from './levels'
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

/** The buyer's levels: those that approve the text of a contract, and those that seal it. */
export function contractLevels(world: World, { buyerId, totalPrice }: Order): Record<'review' | 'seal', readonly ApprovalNode[]> {
  const { contract, seal } = world.approvals[buyerId] ?? noApprovals()
  return { review: contract[1].auditorUsers, seal: levelsFor(seal[1], totalPrice) }
}

const has = (level: ApprovalNode | undefined, personId: string) => level?.userInfo?.some(({ userId }) => String(userId) === personId)

interface Member {
  personId: string
  companyId?: string
}

/** What this person can do with a contract now. While a todo asks for its seal, that todo decides. */
export function stepsOf(world: World, order: Order, contract: Contract, { personId, companyId }: Member): number[] {
  if (companyId !== order.buyerId || isToSeal(world, order.id)) return []
  const { review, seal } = contractLevels(world, order)
  const isInitiator = order.buyerPersonId === personId
  switch (stageOf(world, order)) {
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

const STAGES: Readonly<Record<number, Stage>> = {
  [SEND]: 'review',
  [REFUSE]: 'refused',
  [PASS_TO_SEAL]: 'seal',
  [REVOKE]: 'revoked',
}

export function submitStep(world: World, order: Order, contract: Contract, member: Member, type: number, reason = ''): void {
  const stage = stageOf(world, order)
  const isRevocation = type === REVOKE && ['review', 'seal'].includes(stage) && order.buyerPersonId === member.personId
  if (!isRevocation && !stepsOf(world, order, contract, member).includes(type)) throw refuse('您当前不能进行该操作')
  if (type === REVOKE && !reason.trim()) throw refuse('请输入撤销原因')
  if (type === SEAL) return sealContract(world, order)
  if (type === REVOKE) {
    endApproval(world, TODO.approveContractSeal, order)
    finishTodos(world, order.id, ...SEALING)
  }
  if ([PASS_ON, PASS_TO_SEAL].includes(type)) contract.passes.push({ personId: member.personId, time: now() })
  if (type === SEND) contract.passes = []
  const { review } = contractLevels(world, order)
  const passesAtOnce = type === SEND && !review.length
  Object.assign(contract, { stage: passesAtOnce ? 'seal' : (STAGES[type] ?? stage), reason })
  const next = contract.stage === 'review' ? review[contract.passes.length] : undefined
  for (const { userId } of next?.userInfo ?? []) {
    const messageContent = `订单 ${order.code} 的合同已提交，请您到审批中心审批`
    addMessage(world, { personId: String(userId), companyId: order.buyerId, clientId: '1', messageContent })
  }
  const news = { [REFUSE]: '已被驳回', [PASS_TO_SEAL]: '已通过审批，请用印', [REVOKE]: `已撤销：${reason}` }[type]
  if (news) tell(world, order, 'buyer', `订单 ${order.code} 的合同${news}`)
}

/** The buyer has sealed the contract, on its page or at a computer. */
export function sealContract(world: World, order: Order): void {
  const contract = contractOf(world, order)
  Object.assign(contract, { stage: 'signed', reason: '' })
  // the lists go by the files of the order
  if (!order.contractFiles.length) order.contractFiles = [...contract.pages]
  const terms = world.orderTerms[order.id]
  if (terms) terms.isSign = true
  tell(world, order, 'buyer', `订单 ${order.code} 的合同已完成签章`)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已签署订单 ${order.code} 的合同`)
  if (!isBinding(order)) begin(world, order)
}
