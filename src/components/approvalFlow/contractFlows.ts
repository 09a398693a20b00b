/*
 * Builds the editor definitions of the contract flows: three forms of flow, each for three kinds
 * of contract. Loading splits the gateway's list of nodes into `levels` and, from its last node,
 * `lead`. The checks work on that split form, and saving puts the lead back at the end and numbers
 * the nodes from 1. That position is what loading goes by, so both directions have to change
 * together. `useFlow` runs `check` before `save`, which tests nothing itself.
 */
import { orderApi } from '@/api/orderApi'
import type { ApprovalNode, ApprovalSignatory, ContractApproval, SealApprovalSaveBody } from '@/records'
import { refused } from '@/request/refusal'
import { newLevel, NO_AMOUNT, NOT_AN_AMOUNT, readLevel, wrongAmount, type Flow, type FlowKind, type Level } from './flow'

// Flows for contracts, one for each kind of contract. They end with the final approver.

type Contract = 1 | 2 | 3

/**
 * `key` is the field of the save body under which the seal flows travel, while `name` only goes
 * into texts. The intersection type holds `key` to these three words and also to fields that the
 * body really has.
 */
const CONTRACTS: Record<Contract, { name: string; key: keyof SealApprovalSaveBody & ('purchase' | 'market' | 'other') }> = {
  1: { name: '采购', key: 'purchase' },
  2: { name: '销售', key: 'market' },
  3: { name: '其他', key: 'other' },
}

const NO_LAST = '请选择最终审批人'
const NOT_ABOVE = '当前金额必须大于上一级审批金额'

/**
 * Nodes A, B, C become the levels A and B with C as lead. A missing or empty list gives an empty
 * lead and no levels, so a flow that was never set can still be edited.
 */
function read(nodes: ApprovalNode[] = []): Pick<Flow, 'lead' | 'levels'> {
  const levels = nodes.map((node) => readLevel(node, node.userInfo))
  // `pop` also takes the node out of `levels`; otherwise the final approver would stand in the
  // flow twice.
  const lead = levels.pop() ?? newLevel()
  // The lead is one person. Anyone else in that node is dropped here and so is also absent from
  // the next save.
  return { lead: { ...lead, people: lead.people.slice(0, 1) }, levels }
}

/**
 * Looks at the last level alone; with no level yet, the final approver has to be chosen first.
 */
function checkLast({ lead, levels }: Flow): string | undefined {
  const last = levels[levels.length - 1]
  if (!last) return lead.people.length ? undefined : '请先选择最终审批人'
  return last.people.length ? undefined : '请先设置这一级审批人员'
}

/** Purchase contracts have an amount for each level, and each is larger than the one before. */
function checkLastWithAmount(flow: Flow): string | undefined {
  // Reversed so that the newest level comes first: with a single level `last` is filled and
  // `before` is undefined, which ends the check before any comparison.
  const [last, before] = flow.levels.slice(-2).reverse()
  // People come before the amount: the amount is only looked at once the last level has someone in
  // it.
  const problem = checkLast(flow) ?? (last && wrongAmount(last))
  if (problem || !last || !before) return problem
  return Number(last.appMoney) < Number(before.appMoney) ? NOT_ABOVE : undefined
}

/**
 * Holds a typed amount between its neighbours: with 1000 above and 5000 below, 3000 passes, while
 * 1000 and 5000 themselves are refused. `level` has to be an element of `levels`, since it is
 * found by identity.
 */
function checkAmount({ levels }: Flow, level: Level): string | undefined {
  const index = levels.indexOf(level)
  const [before, next] = [levels[index - 1], levels[index + 1]]
  const amount = Number(level.appMoney)
  // Takes 12 and 12.50 but not 12.5, 012 or an empty text. It has to come before the comparisons,
  // because a text that is no number becomes NaN and every comparison with NaN is false.
  if (!/^(0|[1-9]\d*)(\.\d\d)?$/.test(level.appMoney)) return NOT_AN_AMOUNT
  if (before && amount <= Number(before.appMoney)) return NOT_ABOVE
  // a level that has just been added has no amount yet
  return Number(next?.appMoney) && amount >= Number(next?.appMoney) ? '当前金额必须小于下一级审批金额' : undefined
}

/**
 * Only purchase contracts, type 1, get amounts and a lockable final approver; the conditional
 * spreads add nothing for the other kinds.
 */
function seal(type: Contract): FlowKind {
  const { name, key } = CONTRACTS[type]
  return {
    title: `适用于${name}合同用印审批设置`,
    heading: '设置审核人',
    lead: { position: 'last', label: '最终审批人(审批金额为无上限)', ...(type === 1 && { lockable: true }) },
    add: '添加审批人',
    lockable: true,
    automatic: true,
    ...(type === 1 && { limits: 'amount', checkAmount }),
    async load() {
      // Neither call needs the other's answer, so they run together. The flow needs both, so a
      // refusal of either is returned in its place.
      const [answer, seals] = await Promise.all([orderApi.sealApprovalDetails({ type }), orderApi.getApproveIds()])
      if (refused(answer)) return answer
      if (refused(seals)) return seals
      return { ...read(answer.data), automatic: !!answer.isPass, seals }
    },
    people: orderApi.contractApprovalData,
    checkLast: type === 1 ? checkLastWithAmount : checkLast,
    // Tells the first problem only: final approver, then seals, then empty levels. Switching on
    // automatic passing excuses none of them.
    check({ lead, levels, seals }) {
      if (!lead.people.length) return NO_LAST
      if (!seals?.length) return '您还未设置电子签章，请先设置电子签章！'
      return levels.every(({ people }) => people.length) ? undefined : `${name}合同-审批流有空项，请填写完整再提交`
    },
    save({ lead, levels, automatic, seals = [] }) {
      const last = lead.people.map(({ fullName, id, isLock, mobilePhone, userId }) => ({ fullName, id, isLock, mobilePhone, userId }))
      // Numbered only after the lead has been appended: two levels get 1 and 2, the final approver
      // 3. An amount that was never typed goes out as 0, which `readLevel` turns back into an
      // empty field.
      const data = [
        ...levels.map(({ appMoney, people }) => ({ appMoney: appMoney || 0, isMaximum: false, userInfo: people })),
        { isMaximum: true, userInfo: last },
      ].map((level, index) => ({ ...level, sequence: index + 1 }))
      // There is no choice of seals in this form, so every loaded seal goes out as chosen. The
      // spread comes first so that `checkStatus` and `id` replace the loaded values.
      const ids = seals.map((seal) => ({ ...seal, checkStatus: 1, id: null }))
      return orderApi.sealApprovalSave({ [key]: { ids, data, isPass: automatic, approvalSetType: 3, sealAuditType: type } })
    },
    saved: '审批设置成功',
  }
}

/** The same flow set by itself: every level has an amount, and the user chooses the seals here. */
function sealChoice(type: Contract): FlowKind {
  const { name, key } = CONTRACTS[type]
  // For sales and other contracts a missing amount passes the checks below and is saved as 0.
  const hasLimits = type === 1
  return {
    title: `适用于${name}合同用印审批设置`,
    heading: '设置审批人',
    lead: { position: 'last', label: '最终审批人(审批金额为无上限)' },
    limits: 'amount',
    add: '添加审批人',
    lockable: true,
    choosesSeals: true,
    async load() {
      const answer = await orderApi.sealApprovalDetails({ type })
      // Here the seals come with the flow itself, not from a second call as in `seal`; `check` and
      // `save` go by their `checkStatus`.
      return refused(answer) ? answer : { ...read(answer.data), automatic: false, seals: answer.ids }
    },
    people: orderApi.contractApprovalData,
    checkLast: hasLimits ? checkLastWithAmount : checkLast,
    check({ lead, levels, seals }) {
      if (!lead.people.length) return NO_LAST
      if (levels.some(({ people }) => !people.length)) return '审批人员不能为空'
      if (hasLimits && levels.some(({ appMoney }) => !appMoney)) return NO_AMOUNT
      // Without any seals `some` is never reached or finds nothing, so the user is asked to choose
      // one in that case too.
      return seals?.some(({ checkStatus }) => checkStatus) ? undefined : `${name}合同请至少选择一个用印`
    },
    save({ lead, levels, seals = [] }) {
      const reduced = ({ fullName, mobilePhone, userId, isLock }: ApprovalSignatory) => ({ fullName, mobilePhone, userId, isLock })
      const data = [
        ...levels.map(({ appMoney, people }) => ({ appMoney: appMoney || 0, isMaximum: false, userInfo: people.map(reduced) })),
        { appMoney: 0, isMaximum: true, userInfo: lead.people },
      ].map((level, index) => ({ ...level, sequence: index + 1 }))
      // Filters and trims in one step: a seal that isn't chosen gives an empty array, which
      // `flatMap` drops, and a chosen one keeps two fields.
      const ids = seals.flatMap(({ sealId, checkStatus }) => (checkStatus ? { sealId, checkStatus } : []))
      return orderApi.sealApprovalSave({ [key]: { data, ids } })
    },
    saved: '保存成功',
  }
}

function content(type: Contract): FlowKind {
  return {
    title: `${CONTRACTS[type].name}合同审批设置`,
    counterpart: '对方确认合同内容和企业内部审批合同内容同步进行',
    heading: '审批流程',
    first: '审核人',
    lead: { position: 'last', label: '最终审批人' },
    removal: '确认删除此财务审批人员吗',
    add: '添加审批人',
    lockable: true,
    async load() {
      const answer = await orderApi.contractApprovalDetails({ type })
      if (refused(answer)) return answer
      // Without data both lists are undefined, and `read` then gives an empty flow instead of
      // failing.
      const { auditorUsers, copyUsers }: Partial<ContractApproval> = answer.data ?? {}
      // The switch follows from whether there is a list at all: an empty one still turns it on, a
      // missing one leaves it off.
      return { ...read(auditorUsers), automatic: false, copies: { shown: !!copyUsers, people: copyUsers ?? [] } }
    },
    people: orderApi.contractApprovalData,
    copyPeople: orderApi.contractSendData,
    checkLast,
    check: ({ lead }) => (lead.people.length ? undefined : NO_LAST),
    save({ lead, levels, copies }) {
      const reduced = ({ companyId, fullName, mobilePhone, userId, isLock }: ApprovalSignatory) => ({
        companyId,
        fullName,
        mobilePhone,
        userId,
        isLock,
      })
      // Nothing but the position marks the final approver here: `isMaximum` is false and the
      // amount 0 on every node. With two levels the lead gets `sequence` 3, and `read` finds it
      // again as the last node.
      const auditorUsers = [...levels.map(({ people }) => people.map(reduced)), lead.people].map((userInfo, index) => ({
        appMoney: 0,
        isMaximum: false,
        sequence: index + 1,
        userInfo,
      }))
      const data = { auditorUsers, confirmOrder: null, copyUsers: copies?.people ?? [] }
      // The type travels as text here, while the seal flows send it as a number.
      return orderApi.contractApprovalSave({ contractApprovalType: String(type), data })
    },
    saved: '保存成功',
  }
}

/**
 * These names become part of `FlowName`, and `sealFlows` lists three of them as text. `flowKinds`
 * spreads this object last, so a name also used in `supervisedFlows` would replace that flow.
 */
export const contractFlows = {
  purchaseSeal: seal(1),
  salesSeal: seal(2),
  otherSeal: seal(3),
  purchaseSealChoice: sealChoice(1),
  salesSealChoice: sealChoice(2),
  otherSealChoice: sealChoice(3),
  purchaseContract: content(1),
  salesContract: content(2),
  otherContract: content(3),
}
