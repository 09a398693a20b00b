import type { FlowPerson, FlowStep } from '@/components/display'
import type { ApprovalStepUser, InvoiceApproval } from '@/records'
import { limitOf } from '../orderDefault/approvalCourses'

/** The approval of an application for an invoice. */
export interface ApplicationFlow {
  steps: FlowStep[]
  /** The person who has applied. */
  userName: string
}

type Level = InvoiceApproval['approvelList'][number]

const PASSED = 2
const TITLES: Readonly<Record<number, string>> = { 1: '未审批', 2: '已审批' }
const RESULTS: Readonly<Record<number, FlowPerson['result']>> = {
  1: { text: '未审批' },
  2: { kind: 'done', text: '通过' },
  3: { text: '审批拒绝' },
}

export function readApplicationFlow({ initiator, approvelList: levels = [] }: Partial<InvoiceApproval>): ApplicationFlow {
  /** Index of the level that decides now. The application itself is the step before the first level. */
  const open = levels.findIndex(({ passType }) => passType !== PASSED)
  const current = (open < 0 ? levels.length : open) + 1
  const steps: FlowStep[] = [
    { title: '发起申请', people: [{ name: initiator?.fullName, note: initiator?.createTime }] },
    ...levels.map((level) => ({ title: TITLES[level.passType] ?? '', note: limitOf(level), people: [personOf(level)] })),
    { title: '审批流结束' },
  ]
  return {
    steps: steps.map((step, index) => ({ ...step, state: index < current ? 'done' : index > current ? 'waiting' : 'current' })),
    userName: initiator?.fullName ?? '',
  }
}

/** One person of a level decides for all of it. */
function personOf({ passType, userInfo }: Level): FlowPerson {
  const [first]: Partial<ApprovalStepUser>[] = userInfo ?? []
  return { name: first?.fullName, note: first?.createTime, result: RESULTS[passType] }
}
