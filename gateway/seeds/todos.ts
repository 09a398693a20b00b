import type { ApprovalNode } from '@/records'
import { askLevel, type ApprovalCode } from '../flows/levels'
import { giveStep } from '../flows/todos'
import { refuse } from '../refuse'
import type { World } from '../world'
import type { ApprovalFlows } from '../world/approvals'
import { BUYER, SELLER } from '../world/companies'
import { daysAgo } from '../world/dates'
import { sampleFile } from '../world/files'
import { HOSTILE } from '../world/hostile'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import { isQuick, type Order } from '../world/orders'
import { addTodo, isToPlace, waitingTodo, type Todo } from '../world/todos'
import { bringAcceptanceTo } from './acceptance'
import { bringDeliveryTo } from './delivery'
import { isBeingInvoiced } from './invoices'
import { bringInvoiceTo } from './invoiceSteps'

type Orders = (order: Order) => boolean

const quick =
  (...statuses: number[]): Orders =>
  ({ kind, status }) =>
    kind === 'quick' && statuses.includes(status)

const isOnItsWay: Orders = (order) => isQuick(order) && order.shipments.some(({ received }) => !received)
const hasMoreToShip: Orders = (order) =>
  isQuick(order) && order.status === 6 && order.goods.some(({ ordered, shipped }) => ordered > shipped + 3)

/** Each step waits for an order of its own, at the stage at which it comes up. */
const STEPS: readonly (readonly [codes: readonly number[], orders: Orders])[] = [
  [[31, 32, 33, 40, 34, 36, 60], ({ status }) => status === 2],
  [[39], quick(3)],
  [[57], quick(4)],
  [[56, 58, 63, 37, 42, 61, 62, 64, 99, 45, 46, 47], quick(6, 11)],
  [[66, 67, 69, 70, 72], isOnItsWay],
  [[71, 68, 65], hasMoreToShip],
  [[73, 96, 97, 74, 95, 98, 75, 76, 77, 78, 79], isBeingInvoiced],
  [[81, 82, 83, 84, 85, 86, 93], (order) => !isQuick(order) && order.status === 4],
  [[87, 88, 92, 89, 90, 91], (order) => !isQuick(order) && [5, 7].includes(order.status)],
  [[99], quick(6)],
]

type Bring = (world: World, code: number, order: Order) => Todo

/** Steps that stand on what people have done before: these bring an order so far. Any other can be given at once. */
const BRING: readonly (readonly [codes: readonly number[], bring: Bring])[] = [
  [[65, 66, 67, 68, 69, 70, 71, 72], bringDeliveryTo],
  [[73, 74, 75, 76, 77, 78, 79, 95, 96, 97, 98], bringInvoiceTo],
  [[81, 82, 83, 84, 85, 86, 87, 88, 89, 90, 91, 92, 93], bringAcceptanceTo],
  [[46, 47], bringPaymentTo],
  [[57, 58, 63], bringApprovalTo],
]

function bringPaymentTo(world: World, code: number, order: Order): Todo {
  const payment = order.payments.find(({ status }) => status === 2) ?? order.payments.find(({ status }) => status === 1)!
  Object.assign(payment, { status: 2, appliedAmount: payment.amount })
  return giveStep(world, code, order, { payment })
}

function bringApprovalTo(world: World, code: number, order: Order): Todo {
  askLevel(world, code as ApprovalCode, order)
  return waitingTodo(world, order.id, code)!
}

const contractPages = () => [sampleFile('contract1.jpg'), sampleFile('contract2.jpg'), sampleFile('contract3.jpg')]

/** What was done while an order ran its course. */
const HANDLED = [31, 57, 66, 77, 45, 65, 39]

export function seedTodos(world: World): void {
  const bought = world.orders.filter(({ buyerId }) => buyerId === BUYER)
  const used = new Set<Order>()
  /** The newest order that no other step has taken; there may be more steps than orders. */
  const take = (fits: Orders) => {
    const fitting = bought.filter(fits)
    const order = fitting.find((one) => !used.has(one)) ?? fitting[used.size % fitting.length]!
    used.add(order)
    return order
  }

  const steps = STEPS.flatMap(([codes, orders]) => codes.map((code) => [code, take(orders)] as const))
  for (const [index, [code, order]] of steps.entries()) {
    if (code === 31) order.contractFiles = [sampleFile('contract.pdf')]
    if (code === 32) order.contractFiles = contractPages()
    const time = daysAgo(Math.floor(index / 3), '09:16:40')
    const createTime = time > order.createTime ? time : order.createTime
    const bring = BRING.find(([codes]) => codes.includes(code))?.[1] ?? giveStep
    const before = new Set(world.todos)
    const todo = bring(world, code, order)
    if (todo.code !== code || todo.doneTime) throw refuse(`订单 ${order.id} 没有进行到待办 ${code}`)
    // what led to it came before it
    for (const other of world.todos.filter((one) => !before.has(one))) {
      Object.assign(other, { createTime, ...(other.doneTime && { doneTime: createTime, openCount: 1 }) })
    }
    if (code === 40) todo.detailContent += HOSTILE_DETAIL
  }
  // what nobody has to place any more has been placed
  const isInApproval: Orders = (order) =>
    isQuick(order) ? order.status === 4 : order.buyerId === BUYER && order.status === 2 && !isToPlace(world, order.id)
  for (const order of world.orders.filter(isInApproval)) {
    order.reviews.buyer = 1
    order.contractFiles = contractPages()
    order.placed = { personId: order.buyerPersonId, time: order.createTime, code: 31 }
    const todo = waitingTodo(world, order.id, 57) ?? bringApprovalTo(world, 57, order)
    todo.createTime = order.createTime
  }
  for (const [index, order] of bought.filter(quick(8, 9)).entries()) {
    for (const code of HANDLED) {
      const time = daysAgo(30 + index * 9)
      giveStep(world, code, order, { createTime: time, doneTime: time, openCount: 2 })
    }
  }
  seedCompanyTodos(world)
  world.todos.sort((one, other) => other.createTime.localeCompare(one.createTime))
}

/** Everything that a detail must not be able to do. */
const HOSTILE_DETAIL =
  `<p>备注：${HOSTILE}</p><p onclick="window.hostile=4">点我</p><p onclick="orderClickHtml(window.hostile=5)">再点我</p>` +
  '<iframe src="javascript:parent.hostile=6"></iframe><style>.page{display:none}</style>'

/** What a company is asked to set, as long as it has not. */
const SETTINGS = [
  [1, '设置定向产品订单审批', '定向产品订单', ({ order }) => order],
  [3, '设置财务审批', '转账与提现', ({ finance }) => finance],
  [4, '设置用印审批', '合同用印', ({ seal }) => Object.values(seal).find((levels) => !levels.length) ?? seal[1]],
  [80, '设置开票审批', '销售开票', ({ invoice }) => invoice],
] satisfies [number, string, string, (flows: ApprovalFlows) => ApprovalNode[]][]

function seedCompanyTodos(world: World): void {
  const [order] = world.orders
  const give = (code: number, title: string, content: string, link: string, todo: Partial<Todo> = {}) =>
    addTodo(world, {
      code,
      title,
      content,
      personIds: holdersOf(world, todo.companyId ?? BUYER, ADMINISTRATOR),
      companyId: BUYER,
      businessId: BUYER,
      createTime: daysAgo(4, '10:20:00'),
      detailContent: `<p>${content}</p><p><a href="#" onclick="${link}">查看证件</a></p>`,
      ...todo,
    })
  for (const companyId of [BUYER, SELLER]) {
    for (const [code, title, what, levelsOf] of SETTINGS) {
      if (levelsOf(world.approvals[companyId]!).length) continue
      give(code, title, `贵司尚未设置${what}的审批流，请设置。`, `contractClickHtml('${order!.id}')`, { companyId, businessId: companyId })
    }
  }
  for (const { id, companyId } of world.serviceContracts.filter(({ needsSeal, sealId }) => needsSeal && !sealId)) {
    const contract = `<p>平台服务合同已生成，请使用贵司电子签章签核。</p><p><a onclick="contractClickHtml('${id}')">平台服务合同</a></p>`
    give(100, '服务合同待签核', '平台服务合同已生成，请签核。', '', {
      companyId,
      businessId: id,
      detailContent: contract,
    })
  }
  for (const code of [5, 55]) {
    const idCard = `contractClickHtml('5005')`
    give(code, '完成实名认证', '您尚未完成个人实名认证，请认证。', idCard, {
      personIds: ['1005'],
      companyId: '',
      businessId: '1005',
      appId: 'qvra-user-server',
    })
  }
  give(6, '完成企业认证', '嘉兴禾木传动科技有限公司尚未完成企业认证，请补充资料。', `contractClickHtml('204')`, {
    personIds: ['1004'],
    companyId: '',
    businessId: '204',
    appId: 'qvra-user-server',
  })
}
