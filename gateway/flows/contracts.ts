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
import { endApproval, passesOf, passLevel } from './levels'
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

/** The buyer's levels: those that approve the text of a contract, and those that seal it; none where that passes by itself. */
export function contractLevels(world: World, { buyerId, totalPrice }: Order): Record<'review' | 'seal', readonly ApprovalNode[]> {
  const { contract, seal } = world.approvals[buyerId] ?? noApprovals()
  const deciding = seal[1].filter(({ isPass }) => !isPass)
  return { review: contract[1].auditorUsers, seal: levelsFor(deciding, totalPrice) }
}

const sealPasses = (world: World, order: Order) => passesOf(world, TODO.approveContractSeal, order)

/** Those whose turn it is with a contract. Where no level has to decide, that is whoever has drafted it. */
function turnOf(world: World, order: Order, contract: Contract): string[] {
  const { review, seal } = contractLevels(world, order)
  const stage = stageOf(world, order)
  const level = stage === 'review' ? review[contract.passes.length] : stage === 'seal' ? seal[sealPasses(world, order).length] : undefined
  return level?.userInfo?.map(({ userId }) => String(userId)) ?? [order.buyerPersonId]
}

interface Member {
  personId: string
  companyId?: string
}

/** What this person can do with a contract now. While a todo asks for its seal, that todo decides. */
export function stepsOf(world: World, order: Order, contract: Contract, { personId, companyId }: Member): number[] {
  if (companyId !== order.buyerId || isToSeal(world, order.id) || !turnOf(world, order, contract).includes(personId)) return []
  switch (stageOf(world, order)) {
    case 'draft':
    case 'refused':
    case 'revoked':
      return [SAVE, SEND]
    case 'review':
      return [REFUSE, contract.passes.length < contractLevels(world, order).review.length - 1 ? PASS_ON : PASS_TO_SEAL]
    case 'seal':
      return [REFUSE, SEAL]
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
  const { review, seal } = contractLevels(world, order)
  if (type === SEAL) {
    if (seal.length) passLevel(world, TODO.approveContractSeal, order, member.personId)
    if (sealPasses(world, order).length >= seal.length) return sealContract(world, order)
  }
  if ([SEND, REFUSE, REVOKE].includes(type)) endSealing(world, order)
  if ([PASS_ON, PASS_TO_SEAL].includes(type)) contract.passes.push({ personId: member.personId, time: now() })
  const passesAtOnce = type === SEND && !review.length
  Object.assign(contract, { stage: passesAtOnce ? 'seal' : (STAGES[type] ?? stage), reason })
  const news = { [REFUSE]: '已被驳回', [PASS_TO_SEAL]: '已通过审批', [REVOKE]: `已撤销：${reason}` }[type]
  if (news) tell(world, order, 'buyer', `订单 ${order.code} 的合同${news}`)
  const request = { review: '已提交，请您到审批中心审批', seal: '待用印，请您到审批中心签章' }[contract.stage as string]
  if (!request) return
  for (const personId of turnOf(world, order, contract)) {
    addMessage(world, { personId, companyId: order.buyerId, clientId: '1', messageContent: `订单 ${order.code} 的合同${request}` })
  }
}

/** Nobody is asked for the seal of this contract any more, and whoever has agreed to it has to do so again. */
export function endSealing(world: World, order: Order): void {
  endApproval(world, TODO.approveContractSeal, order)
  finishTodos(world, order.id, ...SEALING)
  Object.assign(contractOf(world, order), { stage: undefined, passes: [] })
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
