/*
 * Converts the approval flows of orders and of seals into one shape that the pages can draw and
 * pass on. Each reader translates its own status codes into the shared states of a Level, and
 * toSteps then adds the start and the end and finds the current step. The two flows number their
 * states differently, so a code must be translated in its own reader. The readers also collect the
 * record that later pages receive.
 */
import type { FlowPerson, FlowStep } from '@/components/display'
import type { Amount, Id, OrderFlow, SealFlow } from '@/records'
import { moneyFilter } from '@/utils/filters'

/** How far an approval has come, of an order or of a seal. */
export interface Approval {
  steps: FlowStep[]
  /** The record for the reject page and the result page. */
  orderInfo: object
  /** Only for seals. */
  contractId?: Id
}

export interface SealCourse extends Approval {
  contractId: Id
  /** Number of the level that decides now; empty before the first decision. */
  sequence: number | ''
}

export function readOrderFlow(flow: Partial<OrderFlow>): Approval {
  const levels = flow.orderApprovalUserDtos ?? []
  // Undefined for a flow without levels, which leaves lastPerson undefined too.
  const last = levels[levels.length - 1]
  const { placeUserName, placeOrderTime, roleName, directionalCompanyName: supplierInfo } = flow
  // For orders isPass 1 means passed and 2 deciding, while seals use 2 and 3 for the same.
  // Anything else is waiting.
  return {
    steps: toSteps(
      { name: placeUserName, note: placeOrderTime },
      levels.map(({ isPass, subAuditUserDtos, ...limit }) => ({
        state: isPass === 1 ? 'passed' : isPass === 2 ? 'deciding' : 'waiting',
        limit: limitOf(limit),
        people: (subAuditUserDtos ?? []).map(({ approvalUserName, approvalTime, isApproval }) =>
          person(approvalUserName, approvalTime, isApproval ? 'passed' : 'automatic'),
        ),
      })),
    ),
    orderInfo: {
      placeUserName,
      placeOrderTime,
      roleName,
      supplierInfo,
      orderCodeLastsix: (flow.mingOrderCode ?? '').slice(-6),
      // this approval is the last of the flow
      lastPerson: last && last.isPass === 2 && !!last.isMaximum,
    },
  }
}

const CONTRACT_TYPES: Readonly<Record<number, string>> = { 1: '采购合同用印', 2: '销售合同用印', 3: '其他文件用印' }

export function readSealFlow(flow: Partial<SealFlow>): SealCourse {
  const levels = flow.sealApprove ?? []
  const { fullName, createTime, roleName } = flow.initiator ?? {}
  // Index of the last passed level, or -1 if none has passed. With passType 2, 3, 1 it is 0, and
  // the sequence is taken from the level at index 1. With no passed level, or with none after the
  // last passed one, the sequence is an empty text.
  const passed = levels.map(({ passType }) => passType === 2).lastIndexOf(true)
  // An unknown type gives undefined, and then neither the name nor the type goes into orderInfo.
  const contractTypeName = CONTRACT_TYPES[flow.contractType ?? 0]
  return {
    steps: toSteps(
      { name: fullName, note: createTime },
      levels.map(({ passType, userInfo, ...limit }) => ({
        state: passType === 2 ? 'passed' : passType === 3 ? 'deciding' : 'waiting',
        // only purchase contracts have amounts
        limit: flow.contractType === 1 ? limitOf(limit) : undefined,
        people: (userInfo ?? []).map(({ fullName, auditDate, userAuditStatus }) =>
          person(fullName, auditDate, userAuditStatus === 1 ? 'passed' : userAuditStatus === 2 ? 'automatic' : undefined),
        ),
      })),
    ),
    contractId: flow.id ?? '',
    sequence: (passed >= 0 && levels[passed + 1]?.sequence) || '',
    orderInfo: {
      placeUserName: fullName,
      placeOrderTime: createTime,
      roleName,
      ...(contractTypeName && { contractTypeName, contractType: flow.contractType }),
    },
  }
}

interface Level {
  state: 'passed' | 'deciding' | 'waiting'
  limit?: string
  people: FlowPerson[]
}

const TITLES = { passed: '审批', deciding: '审批中', waiting: '待审批' }

/** The step after the last level that has passed is the current one. */
function toSteps(initiator: FlowPerson, levels: Level[]): FlowStep[] {
  // One is added for the initiator's step in front and one to move past the passed level. For
  // passed, deciding, waiting the result is 0 + 2, the deciding level. If none has passed, -1 + 2
  // points at the first level; if all have, it points at the closing step.
  const current = levels.map(({ state }) => state).lastIndexOf('passed') + 2
  const steps: FlowStep[] = [
    { title: '发起申请', people: [initiator] },
    ...levels.map(({ state, limit, people }) => ({ title: TITLES[state], note: limit, people })),
    { title: '审批流结束' },
  ]
  // This overrides nothing in the titles: a level's title follows its own state, the step's state
  // only its position.
  return steps.map((step, index) => ({ ...step, state: index < current ? 'done' : index > current ? 'waiting' : 'current' }))
}

/** The largest amount that a level may pass. */
export function limitOf({ appMoney, isMaximum }: { appMoney?: Amount | null; isMaximum?: boolean }): string | undefined {
  // Zero is a real limit and must not count as missing, so a plain falsy test would be wrong here.
  const none = appMoney === undefined || appMoney === null || appMoney === ''
  if (none) return isMaximum ? '最大审批金额:无上限' : undefined
  // An amount together with isMaximum gives no text; the note for no limit needs the amount to be
  // absent.
  return isMaximum ? undefined : `最大审批金额:${moneyFilter(appMoney)}`
}

function person(name: string | undefined, time: string | undefined, decided: 'passed' | 'automatic' | undefined): FlowPerson {
  // Without a time the person counts as undecided, even if the caller says 'automatic'. Order
  // flows depend on this, because there everyone without isApproval arrives as 'automatic'.
  if (!time || !decided) return { name, result: { text: '未审批' } }
  return decided === 'passed'
    ? { name, note: time, result: { kind: 'done', text: '已通过' } }
    : { name, result: { kind: 'done', text: '自动通过' } }
}
