import type { ApprovalNode } from '@/records'
import type { World } from '../world'
import { approvalsOf, type ApprovalFlows } from '../world/approvals'
import { now } from '../world/dates'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import { TODO } from '../world/todoSteps'
import { addTodo, waitingTodo } from '../world/todos'

/**
 * The seal flows come in several kinds. The first empty one is picked, so one unset kind is enough
 * to ask; seal[1] stands in when none is empty.
 */
const SETTINGS = [
  [TODO.setOrderFlow, '设置定向产品订单审批', '定向产品订单', ({ order }) => order],
  [TODO.setFinanceFlow, '设置财务审批', '转账与提现', ({ finance }) => finance],
  [TODO.setSealFlow, '设置用印审批', '合同用印', ({ seal }) => Object.values(seal).find((levels) => !levels.length) ?? seal[1]],
  [TODO.setInvoiceFlow, '设置开票审批', '销售开票', ({ invoice }) => invoice],
] satisfies [number, string, string, (flows: ApprovalFlows) => ApprovalNode[]][]

/** Asks the administrators of a certified company for the approvals that it has not set yet. */
export function askForSettings(world: World, companyId: string, createTime = now()): void {
  const flows = approvalsOf(world, companyId)
  // the platform finds the licence by an order of the company
  const bought = world.orders.find(({ buyerId }) => buyerId === companyId)
  for (const [code, title, what, levelsOf] of SETTINGS) {
    if (levelsOf(flows).length || waitingTodo(world, companyId, code)) continue
    const content = `贵司尚未设置${what}的审批流，请设置。`
    addTodo(world, {
      code,
      title,
      content,
      personIds: holdersOf(world, companyId, ADMINISTRATOR),
      companyId,
      businessId: companyId,
      createTime,
      detailContent: `<p>${content}</p>${bought ? `<p><a href="#" onclick="contractClickHtml('${bought.id}')">查看证件</a></p>` : ''}`,
    })
  }
}
