import { companyName } from '../views/orders'
import { newId, type World } from '../world'
import { BUYER, SELLER } from '../world/companies'
import type { Order } from '../world/orders'
import { APPROVALS, composeDetail, escape, STEPS, subject } from '../world/todoSteps'
import { addTodo, type Todo } from '../world/todos'

/** Who looks after the orders of a company, and who approves them. */
const PEOPLE: Record<string, { trader: string; approver: string }> = {
  [BUYER]: { trader: '1001', approver: '1002' },
  [SELLER]: { trader: '1003', approver: '1003' },
}

/** Gives somebody at the buyer's or the seller's the next step of an order, worded as the platform does. */
export function giveStep(world: World, code: number, order: Order, given: Partial<Todo> = {}): Todo {
  const step = STEPS[code]!
  const [companyId, partnerId] = step.to === 'buyer' ? [order.buyerId, order.sellerId] : [order.sellerId, order.buyerId]
  const partner = companyName(world, partnerId)
  const isApproval = APPROVALS.includes(code)
  const id = newId(world)
  return addTodo(world, {
    id,
    code,
    type: isApproval ? 2 : 1,
    personId: PEOPLE[companyId]![isApproval ? 'approver' : 'trader'],
    companyId,
    appId: step.to === 'buyer' ? 'qvra-purchase-center' : 'qvra-business-center',
    businessId: subject(order, step.about),
    title: step.title,
    content: `${step.text}订单 ${order.code}，${partner}`,
    detailContent: composeDetail(step, partner, {
      order,
      todoId: id,
      noteId: step.about === 'shipment' ? given.businessId : undefined,
      ...given.queryInfo,
    }),
    queryInfo: { orderId: order.id, directionalCompanyName: partner },
    ...given,
  })
}

/** The detail says why the thing has come back, or what was done about it. */
export function withReason(todo: Todo, reason: string, label = '原因'): Todo {
  todo.detailContent = todo.detailContent.replace('</p>', () => `</p><p>${label}：${escape(reason)}</p>`)
  return todo
}
