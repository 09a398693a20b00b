import { todoApi } from '@/api/todoApi'
import { loadAside } from '@/platform/loading'
import { refused, type Refusal } from '@/request/refusal'
import type { OpenTodo } from '../todo'
import { readOrderFlow, readSealFlow, type Approval, type SealCourse } from './approvalCourses'

/** How an approval of one kind is read and passed. */
export interface ApprovalKind<Course extends Approval> {
  load: (todo: OpenTodo) => Promise<Course | Refusal>
  /** Gives the record for the result page. */
  pass: (todo: OpenTodo, course: Course) => Promise<object | Refusal>
}

/** The approval of an order before it is placed with the supplier. */
export const orderApproval: ApprovalKind<Approval> = {
  async load({ businessId }) {
    const flow = await todoApi.orderFlow({ businessId })
    return refused(flow) ? flow : readOrderFlow(flow)
  },
  async pass({ id, businessId }, { orderInfo }) {
    const answer = await todoApi.orderAprPass({ businessId, type: 1, reason: '', id })
    return refused(answer) ? answer : orderInfo
  },
}

/** `last` tells whether the flow ends with the current level. It is asked for while the user reads. */
type SealApproval = SealCourse & { last: Promise<boolean | Refusal> }

/** The approval of the company's seal under a contract. */
export const sealApproval: ApprovalKind<SealApproval> = {
  async load({ businessId }) {
    const flow = await todoApi.sealFlow({ id: businessId })
    if (refused(flow)) return flow
    const course = readSealFlow(flow)
    return { ...course, last: loadAside(() => isLast(course)) }
  },
  async pass({ id }, course) {
    const early = await course.last
    const lastPerson = refused(early) ? await isLast(course) : early
    if (refused(lastPerson)) return lastPerson
    const answer = await todoApi.sealConfirm({ contractId: course.contractId, type: lastPerson ? 6 : 4, agentId: id })
    return refused(answer) ? answer : { ...course.orderInfo, lastPerson }
  },
}

const isLast = ({ contractId, sequence }: SealCourse) => todoApi.isLast({ contractId, sequence })
