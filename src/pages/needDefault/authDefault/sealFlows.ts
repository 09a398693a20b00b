import type { ApprovalNode, ApprovalSeal, ApprovalSignatory, Id } from '@/records'

/** The levels that decide on one kind of contract. */
type Flow = ApprovalNode[]

/** What "自动审批" saves for all three kinds of contracts: the flows as they stand, in the form that the gateway takes. */
export function sealFlowsBody(agentId: Id, seals: readonly ApprovalSeal[], [purchase, sales, other]: readonly [Flow, Flow, Flow]) {
  const ids = seals.map((seal) => ({ ...seal, checkStatus: 1 as const, id: null }))
  const part = (sealAuditType: number, data: Flow) => ({ ids, data, isPass: true, approvalSetType: 3 as const, sealAuditType })
  return {
    agentId,
    purchase: part(1, withCaps(purchase)),
    market: part(2, withoutCaps(sales)),
    other: part(3, withoutCaps(other)),
  }
}

/** A company without a flow is given one level without people. */
const filled = (flow: Flow): Flow => (flow.length ? flow : [{ sequence: 1, appMoney: 0, isMaximum: true, userInfo: [] }])

const locked = (users: ApprovalSignatory[] | undefined, all = false) =>
  (users ?? []).map((user) => ({ ...user, isLock: all || user.isLock === true }))

const withCaps = (flow: Flow): Flow =>
  filled(flow).map((level, index) => ({
    ...level,
    sequence: index + 1,
    isMaximum: level.isMaximum ?? !(Number(level.appMoney) > 0),
    userInfo: locked(level.userInfo),
  }))

/** Only purchase contracts have amounts. Elsewhere the last level decides, and its members are locked. */
const withoutCaps = (flow: Flow): Flow =>
  filled(flow).map((level, index, { length }) => ({
    ...level,
    sequence: index + 1,
    isMaximum: false,
    appMoney: 0,
    userInfo: locked(level.userInfo, index === length - 1),
  }))
