import type { FlowStep, Status } from '@/components/display'
import type { ContractMember, ContractRecord, OrderFlowNode } from '@/records'

/** One level of an approval; any one of its people decides. */
interface Level {
  isOpen: boolean
  people: { name?: string; phone?: string; result?: Status }[]
}

const WAITS: Status = { kind: 'underway', text: '审批中' }
const PASSED: Status = { kind: 'done', text: '已通过' }
const EXPIRED: Status = { kind: 'ended', text: '已过期' }
/** Of the person who has handed in what is approved. */
const HANDED_IN: Status = { kind: 'done' }

/** An approval with its levels. It begins when its turn has come. Until somebody has been asked there is no list of levels. */
function approval(title: string, levels: Level[] | undefined, isTurn = true): FlowStep {
  if (!levels) return { title, state: 'waiting' }
  const open = levels.findIndex(({ isOpen }) => isOpen)
  const state = !isTurn ? 'waiting' : open < 0 ? 'done' : 'current'
  const current = { waiting: -1, current: open, done: levels.length }[state]
  return {
    title,
    state,
    note: state === 'current' ? WAITS.text : undefined,
    steps: levels.map(({ people }, index) => ({
      title: `${people.length}位成员,任意一位通过即可`,
      state: index < current ? 'done' : index === current ? 'current' : 'waiting',
      people: people.map(({ name, phone, result }) => ({
        name,
        note: phone,
        // only people of the current level are shown as waiting
        result: result === WAITS && index !== current ? undefined : result,
      })),
    })),
  }
}

// Orders

/** With a contract that is sealed online, or with a review of its text only. */
export const SEALED = 2
export const REVIEWED = 3

export interface OrderApproval {
  contractType?: number
  submitters?: OrderFlowNode[]
  review?: OrderFlowNode[]
  seal?: OrderFlowNode[]
}

const results: Record<number, Status> = { 1: WAITS, 2: PASSED, 3: EXPIRED }

const orderLevels = (nodes: OrderFlowNode[] | undefined) =>
  nodes?.map(({ appStatus, users }) => ({
    isOpen: [1, 3].includes(appStatus ?? 0),
    people: (users ?? []).map((user) => ({ name: user.fullName, phone: user.mobile, result: results[user.appStatus ?? 0] })),
  }))

/** How an order was approved. */
export function orderSteps({ contractType, submitters = [], review, seal }: OrderApproval): FlowStep[] {
  const reviewed = approval('合同内容审核人', orderLevels(review))
  if (contractType !== SEALED) return [reviewed]
  const people = submitters
    .flatMap(({ users }) => users ?? [])
    .map(({ fullName, mobile }) => ({ name: fullName, note: mobile, result: HANDED_IN }))
  return [{ title: '提交人', people }, reviewed, approval('用印审批人', orderLevels(seal), reviewed.state === 'done')]
}

// Contracts

const hasPassed = ({ passType }: ContractMember) => passType === 0
const waits = ({ passType }: ContractMember) => passType === 1

const contractLevels = (levels: ContractRecord['contractApprove']) =>
  levels?.map(({ userInfo = [] }) => ({
    isOpen: userInfo.some(waits) && !userInfo.some(hasPassed),
    people: userInfo.map((member) => ({
      name: member.fullName,
      phone: member.mobilePhone,
      result: hasPassed(member) ? PASSED : WAITS,
    })),
  }))

/** How far the user's own company has come with a contract. */
export function ownSteps({ initiator, contractApprove, sealApprove }: Partial<ContractRecord>): FlowStep[] {
  const reviewed = approval('审核人', contractLevels(contractApprove))
  return [
    { title: '提交人', people: initiator && [{ name: initiator.fullName, note: initiator.mobilePhone, result: HANDED_IN }] },
    reviewed,
    approval('用印审批', contractLevels(sealApprove), reviewed.state === 'done'),
  ]
}

const OTHER_SIDE = 2

/**
 * How far the other company has come. Its steps follow one of the own side in the gateway's list; where none of them
 * waits, all are done. None has begun until the contract has been read, or as long as no step says anything of itself.
 */
export function otherSteps(contract: Partial<ContractRecord> | undefined): FlowStep[] {
  const steps = contract?.approvalInfo ?? []
  const hasBegun = contract && (!steps.length || steps.some(({ passType }) => passType !== undefined))
  const open = steps.findIndex(({ signatoryType, passType }) => signatoryType === OTHER_SIDE && passType === 1)
  const done = !hasBegun ? -1 : open < 0 ? 3 : Math.max(0, open - 1)
  return ['合同', '用印', '通过'].map((title, index) => ({
    title,
    state: index < done ? 'done' : index === done ? 'current' : 'waiting',
  }))
}
