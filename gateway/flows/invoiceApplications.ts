import type { ApplyAmount, ApprovalNode } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { levelsFor } from '../world/approvals'
import { day, now } from '../world/dates'
import {
  amountOf,
  openOf,
  take,
  toInvoice,
  toWrite,
  wantedOf,
  type InvoiceApplication,
  type InvoiceRecord,
  type PlannedInvoice,
} from '../world/invoicing'
import type { Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// The seller applies for an invoice, and its own people approve that or turn it down. The buyer can ask for a part of the plan, too.

/** The levels that have to approve what a company invoices; none where it passes by itself. */
export function levelsOf(world: World, application: InvoiceApplication): readonly ApprovalNode[] {
  const { sellerId } = byId(world.orders, application.orderId, '订单')
  const levels = world.approvals[sellerId]?.invoice ?? []
  return levelsFor(
    levels.filter(({ isAutoAudit, userInfoDtoList }) => !isAutoAudit && userInfoDtoList?.length),
    amountOf(application),
  )
}

export function applyForInvoice(world: World, order: Order, personId: string, chosen: ApplyAmount[]): InvoiceApplication {
  const application = book(world, order, { personId, rows: read(world, order, chosen) })
  askLevel(world, order, application)
  return application
}

type Applied = Pick<InvoiceApplication, 'personId' | 'rows'> & Partial<InvoiceApplication>

export function book(world: World, order: Order, applied: Applied): InvoiceApplication {
  const id = newId(world)
  const application: InvoiceApplication = {
    id,
    code: `KP${day().replaceAll('-', '')}${id.slice(-4)}`,
    orderId: order.id,
    time: now(),
    status: 10,
    decisions: [],
    records: [],
    ...applied,
  }
  world.invoicing.applications.push(application)
  closeApplying(world, order)
  return application
}

/** Nobody is asked to apply for goods any more when others have, or the buyer. */
function closeApplying(world: World, order: Order): void {
  if (toInvoice(world, order) <= 0) finishTodos(world, order.id, TODO.applyForInvoice)
  const isOpen = ({ goodsId }: { goodsId: string }) => openOf(world, order, byId(order.goods, goodsId)) > 0
  for (const { id, orderId, rows } of world.invoicing.applications) {
    if (orderId === order.id && !rows.some(isOpen)) finishTodos(world, id, TODO.reapplyForRefusedInvoice, TODO.reapplyForFaultyInvoice)
  }
}

/** So much of an order, from its first goods on. */
export const rowsFor = (world: World, order: Order, amount: number): InvoiceApplication['rows'] =>
  take(
    order.goods.map((goods) => ({ goodsId: goods.id, amount: openOf(world, order, goods) })),
    amount,
  ).map((row) => ({ ...row, taxRate: byId(order.goods, row.goodsId).taxRate }))

/** The buyer asks for the invoice of a part of the plan. What the customer wants needs no approval. */
export function askForInvoice(world: World, order: Order, node: PlannedInvoice, by: Pick<Applied, 'personId' | 'receiver'>): void {
  if (node.status !== 1) throw refuse('该款项已申请开票')
  const application = book(world, order, {
    ...by,
    nodeId: node.id,
    rows: rowsFor(world, order, wantedOf(node)),
    status: 20,
  })
  giveInvoiceStep(world, TODO.writeInvoice, { order, application })
  goOn(world, order)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}申请订单 ${order.code} 的${node.name}，请及时开票`)
}

/** The seller applies once more, after somebody has turned the application or its invoice down. */
export function applyAgain(world: World, application: InvoiceApplication, personId: string, chosen: ApplyAmount[]): void {
  const order = byId(world.orders, application.orderId, '订单')
  const rows = read(world, order, chosen)
  if (!finishTodos(world, application.id, TODO.reapplyForRefusedInvoice, TODO.reapplyForFaultyInvoice).length)
    throw refuse('该申请已重新提交')
  Object.assign(application, { personId, rows, status: 10, decisions: [], time: now() })
  closeApplying(world, order)
  askLevel(world, order, application)
  goOn(world, order)
}

function read(world: World, order: Order, chosen: ApplyAmount[] | undefined): InvoiceApplication['rows'] {
  if (!chosen?.length) throw refuse('请选择要开票的物料')
  return chosen.map(({ id, applyAmount, taxRate }) => {
    const goods = byId(order.goods, id, '物料')
    const amount = Number(applyAmount)
    if (!(amount > 0) || !Number(taxRate)) throw refuse('请填写开票金额与税率')
    if (amount > openOf(world, order, goods)) throw refuse('申请开票金额大于未开票金额，请刷新后重试')
    return { goodsId: goods.id, amount, taxRate: Number(taxRate) }
  })
}

function askLevel(world: World, order: Order, application: InvoiceApplication): void {
  const level = levelsOf(world, application)[application.decisions.length]
  if (level) {
    const personIds = (level.userInfoDtoList ?? []).map(({ userId }) => String(userId))
    giveInvoiceStep(world, TODO.approveInvoiceApplication, { order, application }, { personIds })
    return
  }
  application.status = 20
  giveInvoiceStep(world, TODO.writeInvoice, { order, application })
}

/** Without a reason it passes. */
export function decideApplication(world: World, application: InvoiceApplication, personId: string, reason?: string): void {
  const waiting = waitingTodo(world, application.id, TODO.approveInvoiceApplication)
  if (!waiting) throw refuse('该待办已处理')
  if (!waiting.personIds.includes(personId)) throw refuse('当前级别的审批人不是您')
  finishTodos(world, application.id, TODO.approveInvoiceApplication)
  const order = byId(world.orders, application.orderId, '订单')
  application.decisions.push({ personId, time: now() })
  if (reason === undefined) return askLevel(world, order, application)
  application.status = 30
  giveInvoiceStep(world, TODO.reapplyForRefusedInvoice, { order, application, reason })
}

interface Subject {
  order: Order
  application: InvoiceApplication
  record?: InvoiceRecord
  /** Why it has come back. */
  reason?: string
}

/** The next step, about the application, or about the invoices written for it. */
export function giveInvoiceStep(
  world: World,
  code: number,
  { order, application, record, reason }: Subject,
  given: Partial<Todo> = {},
): Todo {
  const queryInfo = { orderId: order.id, applyId: application.id, recordId: record?.id }
  return giveStep(world, code, order, {
    businessId: record?.id ?? application.id,
    queryInfo,
    reason,
    amountOf: () => (record ? amountOf(record) : toWrite(application)),
    ...given,
  })
}
