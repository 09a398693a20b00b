/*
 * Moves payment and invoice nodes, acceptances, shipments and tenders on by changing the objects
 * it is given in place. Where a step depends on a status, it checks that first, so a refusal
 * leaves everything as it was. An invoice node goes from 1 to 2 to 3, and an acceptance from 1 to
 * either 2 or 3. Messages follow the change and mostly go to the other side of the order, while an
 * application for payment goes to the buyer's own finance members.
 */
import { refuse } from '../refuse'
import { companyName, type Side } from '../views/orders'
import type { World } from '../world'
import { day, now } from '../world/dates'
import type { FileInfo } from '../world/files'
import { addMessage } from '../world/messages'
import type { Acceptance, InvoiceNode, Order, PaymentNode, Shipment } from '../world/orders'
import type { Bid, Tender } from '../world/tenders'
import { finishTodos } from '../world/todos'
import { receiveShipment } from './receipt'

/** Lets whoever looks after an order on this side know. */
function tell(world: World, order: Order, side: Side, messageContent: string): void {
  const [personId, companyId] = side === 'buyer' ? [order.buyerPersonId, order.buyerId] : [order.sellerPersonId, order.sellerId]
  addMessage(world, { personId, companyId, clientId: side === 'buyer' ? '1' : '2', messageContent })
}

const FINANCE = 5

/** The buyer's purchaser asks the own finance staff to pay. */
export function applyForPayment(world: World, order: Order, node: PaymentNode, expectedDay = ''): void {
  if (node.status !== 1) throw refuse('该笔款项已申请支付')
  Object.assign(node, { status: 2, expectedDay })
  finishTodos(world, node.id, 45)
  const messageContent = `订单 ${order.code} 的${node.name}已申请支付，请处理`
  // The node has already moved on here, so a buyer without finance members gets no message but the
  // application stands.
  for (const { personId, companyId, roles } of world.memberships) {
    if (companyId === order.buyerId && roles.includes(FINANCE)) addMessage(world, { personId, companyId, clientId: '6', messageContent })
  }
}

/** The seller asks the buyer for the money. */
export function remindToPay(world: World, order: Order, node: PaymentNode, from: string, to: string): void {
  if (node.status !== 1) throw refuse('该笔款项已申请支付，无需提醒')
  // Compares the two days as text, which works as long as both are written year first with leading
  // zeros. The same day twice is allowed.
  if (!from || !to || to < from) throw refuse('请选择正确的到款时间')
  // The status stays 1, so a second reminder replaces the first.
  node.reminder = { from, to }
  const seller = companyName(world, order.sellerId)
  tell(world, order, 'buyer', `${seller}提醒您支付订单 ${order.code} 的${node.name}，期望到款时间 ${from} 至 ${to}`)
}

export function cancelReminder(node: PaymentNode): void {
  if (!node.reminder) throw refuse('该提醒已取消')
  delete node.reminder
}

type Applicant = Pick<NonNullable<InvoiceNode['applied']>, 'personId' | 'receiver'>

/** The buyer asks the seller for the invoice of a node. */
export function applyForInvoice(world: World, order: Order, node: InvoiceNode, by: Applicant): void {
  if (node.status !== 1) throw refuse('该款项已申请开票')
  // Copies amount and share as they are now, so the application keeps them if the node changes
  // later.
  Object.assign(node, { status: 2, applied: { amount: node.amount, share: node.share, time: now(), ...by } })
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}申请订单 ${order.code} 的${node.name}，请及时开票`)
}

/** The seller hands over the invoices of a node, for which the buyer has applied unless the order was made offline. */
export function handOverInvoices(world: World, order: Order, node: InvoiceNode, voucher: NonNullable<InvoiceNode['voucher']>): void {
  if (node.status === 3) throw refuse('该发票凭证已上传')
  // An offline order may jump from 1 straight to 3; others must pass through 2.
  if (node.status === 1 && order.kind !== 'offline') throw refuse('客户尚未申请开票')
  if (!voucher.files.length) throw refuse('请上传发票图片')
  Object.assign(node, { status: 3, voucher })
  tell(world, order, 'buyer', `订单 ${order.code} 的${node.name}已开具发票，请注意查收`)
}

interface Verdict {
  inspectorId: string
  inspectedTime: string
  files: FileInfo[]
  /** Why it is refused; without it the goods are accepted. */
  refuseNote?: string
}

/**
 * Only a missing note accepts the goods: an empty one still refuses. Refusal sets the acceptance
 * to 3 and the order to 6, acceptance sets them to 2 and 5.
 */
export function decideAcceptance(world: World, order: Order, acceptance: Acceptance, verdict: Verdict): void {
  if (acceptance.status !== 1) throw refuse('该验收申请已处理')
  const refused = verdict.refuseNote !== undefined
  Object.assign(acceptance, { ...verdict, status: refused ? 3 : 2, refuseNote: verdict.refuseNote ?? '' })
  order.status = refused ? 6 : 5
  if (!refused) for (const goods of order.goods) goods.accepted = goods.received
  tell(world, order, 'seller', `订单 ${order.code} 的验收${refused ? `被拒绝：${verdict.refuseNote}` : '已通过'}`)
}

export function confirmReceipt(world: World, order: Order, shipment: Shipment): void {
  receiveShipment(order, shipment)
  finishTodos(world, shipment.id, 66)
  tell(world, order, 'seller', `订单 ${order.code} 的货物 ${shipment.code} 已确认收货`)
}

/** What the carrier tells of a parcel, the newest first. */
export function trackingOf({ startTime, endTime, received, carrier }: Shipment) {
  // Whole days since shipping. For a parcel shipped 3 days ago, `at(1, …)` asks for day 1 - 3 =
  // -2, the day after shipping.
  const shippedDaysAgo = Math.round((Date.parse(day()) - Date.parse(startTime.slice(0, 10))) / 86_400_000)
  const at = (days: number, time: string) => `${day(days - shippedDaysAgo)} ${time}`
  // Steps whose time has not come yet are filtered out, so the list grows as the days pass.
  const steps = [
    { time: startTime, context: `${carrier}已收取快件` },
    { time: at(0, '21:36:00'), context: '快件已到达【苏州转运中心】，发往【宁波转运中心】' },
    { time: at(1, '05:12:00'), context: '快件已到达【宁波转运中心】' },
    { time: at(1, '08:40:00'), context: '快件正在派送，派件员：周师傅，电话：13800009521' },
  ].filter(({ time }) => time <= now())
  // The steps stand oldest first until here, so the signature has to be appended before reversing.
  return (received ? [...steps, { time: endTime, context: '快件已签收，签收人：仓库' }] : steps).reverse()
}

export function chooseWinner(world: World, tender: Tender, bid: Bid, projectName: string): void {
  if (tender.bids.some(({ hasWon }) => hasWon)) throw refuse('该招标已确定中标公司')
  if (!projectName?.trim()) throw refuse('请输入项目名称')
  bid.hasWon = true
  tender.projectName = projectName
  // The bid wins even if nobody has this mobile number; then no message is sent.
  const winner = world.people.find(({ mobile }) => mobile === bid.contactPhone)
  if (winner)
    addMessage(world, { personId: winner.id, companyId: bid.companyId, clientId: '2', messageContent: `贵司已中标：${tender.title}` })
}
