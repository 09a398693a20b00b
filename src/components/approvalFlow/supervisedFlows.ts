/*
 * Defines the approval flows whose first node is the lead, with further levels after it. `read`
 * turns a gateway list into that form and `nodes` turns it back for most of the saves. The flows
 * share a base whose fields each may override, and some borrow `load`, `people` or `check` from
 * another, so a change to one can reach several. Because they borrow while the module loads, a
 * flow has to stand below those that it takes from.
 */
import { invoiceTodoApi } from '@/api/invoiceTodoApi'
import { orderApi } from '@/api/orderApi'
import { todoApi } from '@/api/todoApi'
import type { ApprovalNode } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import { NO_AMOUNT, readLevel, wrongAmount, type Flow, type FlowKind, type Level } from './flow'

// Flows that begin with a supervisor. Each level passes amounts up to its own; what is larger goes on to the next level.

type Members = 'users' | 'userInfoDtoList'

const NO_LIMIT_ABOVE = '顺签上一级为无上限时，不能添加下一级审批人'
const NO_PEOPLE = '请先设置这一级审批人员'
const INCOMPLETE = '审批流有空项，请填写完整再提交'
const LAST_LIMITED = '最后一级审批人的金额必须设置为无上限'

/** Of several problems the user is told the last. */
const lastOf = (problems: readonly (string | undefined)[]) => problems.filter((problem) => problem).pop()

/**
 * `members` picks two fields at once: where the people of a node are, and which flag means
 * automatic passing, `isPass` with `users` or `isAutoAudit` with `userInfoDtoList`. That flag is
 * read from the first node only.
 */
async function read(call: Promise<ApprovalNode[] | Refusal>, members: Members): Promise<Flow | Refusal> {
  const answer = await call
  if (refused(answer)) return answer
  // An empty list gives an empty lead, no levels and automatic passing off.
  const [first = {}, ...others] = answer
  // The first node is also kept whole as `record`, so that `nodes` can send back fields that the
  // editor doesn't hold.
  return {
    lead: { ...readLevel(first, first[members]), record: first },
    levels: others.map((node) => readLevel(node, node[members])),
    automatic: !!(members === 'users' ? first.isPass : first.isAutoAudit),
  }
}

function checkLast({ lead, levels }: Flow): string | undefined {
  const last = levels[levels.length - 1]
  if (!last) {
    if (!lead.people.length || lead.isMaximum) return NO_LIMIT_ABOVE
    return lead.people[0]?.fullName ? undefined : NO_PEOPLE
  }
  // Covers all levels, not just the last. A level with neither amount nor limit yields both
  // problems; the one about the limit comes second, so `lastOf` tells that one. People are only
  // looked at when no such problem is left.
  const problems = levels.flatMap((level) => [wrongAmount(level), level.isMaximum ? NO_LIMIT_ABOVE : undefined])
  return lastOf(problems) ?? (last.people.length ? undefined : NO_PEOPLE)
}

/** Every level has people, and every amount is larger than the one before; the last level needs none. */
function checkLevels({ lead, levels }: Flow): string | undefined {
  const all = [lead, ...levels]
  // The last level is left out, so a lead on its own needs no amount. At index 0 there is nothing
  // to compare with, and from then on equal amounts fail too: with 5000, 3000 and a last level,
  // 3000 is refused.
  const wrong = all.slice(0, -1).map(({ appMoney }, index) => {
    if (!appMoney) return NO_AMOUNT
    return index && Number(appMoney) <= Number(all[index - 1]!.appMoney) ? '顺签的金额不能比上一级的金额小' : undefined
  })
  // A wrong amount is told before missing people, wherever in the flow each of them is.
  return lastOf(wrong) ?? (all.some(({ people }) => !people.length) ? INCOMPLETE : undefined)
}

/**
 * Stops at the first problem, where `checkLevels` tells the last. It doesn't compare amounts with
 * each other; `checkOrderAmount` does that as they are typed.
 */
function checkOrderFlow({ lead, levels }: Flow): string | undefined {
  const all = [lead, ...levels]
  for (const level of all) {
    if (!level.people.length) return INCOMPLETE
    if (!level.isMaximum && !level.appMoney) return NO_AMOUNT
    // This looks at the end of the flow in every round. Once the lead has people and an amount, a
    // limited last level is therefore reported ahead of gaps in the levels between.
    if (!all[all.length - 1]!.isMaximum) return LAST_LIMITED
    if (level.isMaximum && level !== all[all.length - 1]) return '不是最后一级审批人的金额不能设置为无上限'
  }
  return undefined
}

function checkOrderAmount({ lead, levels }: Flow, level: Level): string | undefined {
  // The first level has none before it in `levels` and is measured against the lead: with 1000
  // there, 1000 is refused and 1001 passes. A text that is no number fails the comparison and gets
  // the same message.
  const before = levels[levels.indexOf(level) - 1] ?? lead
  return Number(level.appMoney) > Number(before.appMoney) ? undefined : '顺签的金额不能比上一级的金额小或者相等'
}

/** Two of the flows are saved in this form: the first level with all its fields, people of the others only by name and number. */
function nodes({ lead, levels }: Flow, members: Members): ApprovalNode[] {
  const { appMoney, isMaximum, people, record } = lead
  // The order of the spread matters: the record may replace `sequence`, but the edited amount,
  // limit and people replace what was loaded. Without a record the node starts with 1, and the
  // levels count on from 2.
  return [
    { sequence: 1, ...record, appMoney, isMaximum, [members]: people },
    ...levels.map(({ appMoney, isMaximum, people }, index) => ({
      appMoney,
      isMaximum,
      sequence: index + 2,
      [members]: people.map(({ fullName, mobile, userId }) => ({ fullName, mobile, userId })),
    })),
  ]
}

/**
 * `as const` keeps `limits` the literal that `FlowKind` asks for; as a plain string it would not
 * fit the flows that spread this.
 */
const supervised = { heading: '设置审批人', limits: 'choice', add: '添加或签人', checkLast, check: checkLevels, saved: '保存成功' } as const

const order: FlowKind = {
  ...supervised,
  title: '定向产品审批设置',
  lead: { position: 'first', label: '采购部主管', appoint: todoApi.saveApproveAdmin },
  limitsInOrder: true,
  automatic: true,
  load: (companyId) => read(orderApi.doneQuickDetatils({ companyId }), 'users'),
  people: orderApi.approverData,
  checkAmount: checkOrderAmount,
  check: checkOrderFlow,
  save({ lead, levels, automatic }, { needId, businessId = '' }) {
    // Built without `nodes`: people travel with all their fields, and the one switch is written to
    // every node as `isPass`.
    const list = [lead, ...levels].map(({ appMoney, isMaximum, people }, index) => ({
      isPass: automatic,
      sequence: index + 1,
      appMoney,
      isMaximum,
      users: people,
    }))
    return needId ? todoApi.confirmContract({ businessId, id: needId, subAuditVoList: list }) : orderApi.quickApprovalSave(list)
  },
}

const finance: FlowKind = {
  ...supervised,
  title: '财务审批设置',
  lead: { position: 'first', missing: '需配置出纳主管角色', elsewhere: '要修改出纳部主管的话，要去pc端的用户列表中修改' },
  load: () => read(todoApi.approvalProcess(), 'users'),
  people: todoApi.companyPeople,
  // Tests the last node, or the lead if it stands alone, before anything else, because
  // `checkLevels` never looks at the amount or limit at the end. `quickOrder` uses this check too.
  check: (flow) => ([flow.lead, ...flow.levels].pop()!.isMaximum ? checkLevels(flow) : LAST_LIMITED),
  save: (flow, { needId = '', businessId = '' }) =>
    todoApi.confirmappPro({ businessId, id: needId, financialAuditVos: nodes(flow, 'users') }),
}

const invoice: FlowKind = {
  ...supervised,
  title: '开票审批设置',
  lead: { position: 'first', appoint: invoiceTodoApi.addSaleSupervisor },
  automatic: true,
  load: () => read(invoiceTodoApi.invoiceApprovalDetail(), 'userInfoDtoList'),
  people: invoiceTodoApi.approvalGetAllPeople,
  // At index 0 the spread of the number 0 adds nothing, so the first node keeps the `isPass` of
  // its record, if it has one, and the others get true. The switch goes to every node as
  // `isAutoAudit`, and an amount of 0 goes out empty.
  save: (flow) =>
    invoiceTodoApi.invoiceApprovalSave(
      nodes(flow, 'userInfoDtoList').map((node, index) => ({
        ...node,
        ...(index && { isPass: true }),
        isAutoAudit: flow.automatic,
        appMoney: Number(node.appMoney) ? node.appMoney : '',
      })),
    ),
}

/** Starts the flow of the invoices with the levels of the orders. No page offers it yet. */
const invoiceLikeOrder: FlowKind = {
  ...invoice,
  automatic: undefined,
  load: order.load,
  // The lead's record comes from the order flow that was loaded, so its other fields go along into
  // the invoice save.
  save: (flow) =>
    invoiceTodoApi.invoiceApprovalSave(
      nodes(flow, 'users').map((node, index) => ({
        ...node,
        ...(index && { isPass: false }),
        appMoney: Number(node.appMoney) ? node.appMoney : '',
      })),
    ),
  saved: undefined,
}

/** The flow of the orders as a reminder asks for it: the first approver is saved together with the rest. */
const quickOrder: FlowKind = {
  ...supervised,
  title: '快采审批设置',
  lead: { position: 'first' },
  limitsInOrder: true,
  load: order.load,
  people: order.people,
  check: finance.check,
  save: (flow) => orderApi.quickApprovalSave(nodes(flow, 'users')),
}

export const supervisedFlows = { order, quickOrder, finance, invoice, invoiceLikeOrder }
