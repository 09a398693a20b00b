/*
 * Turns an order and what has happened to it into the rows that the client reads: payments,
 * invoices, shipments, goods, acceptances, warranties and changes. Status numbers pick their words
 * from the tables at the top, so a new status needs an entry there too. Most functions take one
 * part of the order and return a fresh object, looking up people and companies by id in the world
 * where a name is wanted. Neither the order nor the world is changed. Tracking depends on the
 * clock as well, so the same parcel can answer differently later.
 */
import type {
  AcceptanceRecord,
  CarRecord,
  DeliverablesRecord,
  GoodsRecord,
  InvoicePlanNode,
  LogisticsRecord,
  OrderChangeRecord,
  PayPlanNode,
  WarrantyRecord,
} from '@/records'
import type { Written } from '../call'
import type { World } from '../world'
import { daysSince, day, now } from '../world/dates'
import { invoicesOf, sum, type PlannedInvoice } from '../world/invoicing'
import {
  isQuick,
  type Acceptance,
  type Goods,
  type Order,
  type OrderChange,
  type PaymentNode,
  type Shipment,
  type Warranty,
} from '../world/orders'
import { companyName, flag, personName, type Side } from './orders'

// The records of an order's execution as the client reads them. Fields of quick orders and of the others stand side by side:
// pages take those of their kind.

const PAID = { buyer: { 1: '待申请', 2: '待支付', 3: '已支付' }, seller: { 1: '待收款', 2: '待收款', 3: '已收款' } }
const PAYMENT_TYPES = { 1: '电子汇款', 2: '银行承兑' }
const INVOICED = { 1: '待申请', 2: '开票中', 3: '已开票' }
export const INVOICE_TYPES = { 1: '增值税专用发票', 2: '增值税普通发票' }
const ACCEPTED = { 1: '待验收', 2: '已验收', 3: '已拒绝' }
const CHANGED = { 1: '待审核', 2: '待确认', 3: '审核拒绝', 4: '已拒绝', 5: '已生效' }
const WARRANTED = { 1: '处理中', 2: '已处理' }
const PROJECT_KINDS = { offline: 1, subcontract: 2, tender: 3 }

/** A part of the order as first agreed, and as each change in force has left it. */
export function versionsOf<Part extends keyof OrderChange['before']>(order: Order, part: Part): OrderChange['before'][Part][] {
  // Each change keeps the part as it was before that change, so the list runs from oldest to
  // newest only while changes are held in that order. A price of 100 changed to 120 and then to 90
  // gives 100 and 120 from the changes and 90 from the order. With no change in force the present
  // part stands alone.
  return [...inForce(order).map(({ before }) => before[part]), order[part]]
}

/**
 * Changes that wait or were refused have left the order as it was, so they must not count as
 * versions.
 */
export const inForce = (order: Order) => order.changes.filter(({ status }) => status === 5)

/** A row of the payment plan. */
export function paymentNode(order: Order, node: PaymentNode, side: Side): Written<PayPlanNode> {
  // The paid part is expressed in the node's share of the order: 15000 paid of 30000 at a share of
  // 30 gives 15. An amount of zero gives 0 instead of a division by zero.
  const paidShare = node.amount ? Math.round((node.paidAmount / node.amount) * node.share) : 0
  return {
    id: node.id,
    payName: node.name,
    nodeName: node.name,
    status: node.status,
    statusName: PAID[side][node.status],
    paymentType: node.paymentType,
    paymentAgreementName: PAYMENT_TYPES[node.paymentType],
    payPmtmoney: node.amount,
    payProportion: node.share,
    payYemoney: node.paidAmount,
    payYeproportion: paidShare,
    realProportion: paidShare,
    // the buyer of a quick order reads here when the payment is due, everybody else when it was made
    payTime: side === 'buyer' && isQuick(order) ? node.dueDay : node.paidDay,
    payCondition: node.condition,
    sourcePayTimeOrCondition: `${node.dueDay} ${node.condition}`,
    paymenttime: node.paidDay,
    isRemind: flag(!!node.reminder),
    receivedStartTime: node.reminder?.from ?? '',
    receivedEndTime: node.reminder?.to ?? '',
  }
}

/**
 * Until somebody applies, the fields of the application are empty strings. Quick orders leave
 * orderType undefined, as the table of project kinds is not meant for them.
 */
export function invoiceNode(order: Order, node: PlannedInvoice): InvoicePlanNode {
  return {
    id: node.id,
    invoiceName: node.name,
    nodeName: node.name,
    status: node.status,
    statusName: INVOICED[node.status],
    invoicePmtmoney: node.amount,
    invoiceProportion: node.share,
    invoiceTaxRate: node.taxRate,
    invoiceTypeName: INVOICE_TYPES[node.invoiceType],
    invoiceTime: node.day,
    invoiceCondition: node.condition,
    applyInvoicePmtmoney: node.applied?.amount ?? '',
    applyInvoiceProportion: node.applied?.share ?? '',
    applyCreateTime: node.applied?.time ?? '',
    createTime: node.applied?.time ?? '',
    orderType: isQuick(order) ? undefined : PROJECT_KINDS[order.kind as keyof typeof PROJECT_KINDS],
  }
}

/** Invoiced and still to be invoiced, tax included. */
export function invoiceTotals(world: World, order: Order): [done: number, open: number] {
  // Adds up all nodes of the plan, finished or not. With a total of 1000 and 400 invoiced the
  // answer is [400, 600].
  const done = sum(invoicesOf(world, order).map(({ invoicedAmount }) => invoicedAmount))
  return [done, sum([order.totalPrice, -done])]
}

/** The parcels or the trucks of an order. */
export function shipmentsOf(order: Order, by: Shipment['by']): (LogisticsRecord & CarRecord)[] {
  return order.shipments.filter((shipment) => shipment.by === by).map((shipment) => shipmentRow(order, shipment))
}

function shipmentRow(order: Order, shipment: Shipment): LogisticsRecord & CarRecord {
  // Every shipped id has to be among the order's goods: the assertion hides a miss from the
  // compiler, and reading the name would then throw.
  const rows = shipment.goods.map(({ goodsId, num }) => ({ num, goods: order.goods.find(({ id }) => id === goodsId)! }))
  // A shipment without goods takes the branch for a single one and leaves its four fields
  // undefined.
  const [first, ...others] = rows
  // one field holds the names of several goods, which have no model or number in common
  const goods: Pick<LogisticsRecord, 'deliverablesName' | 'deliverablesModel' | 'deliverablesBrand' | 'deliverablesNum'> = others.length
    ? { deliverablesName: rows.map(({ goods, num }) => `${goods.name} ${num}${goods.unit}`).join('、') }
    : {
        deliverablesName: first?.goods.name,
        deliverablesModel: first?.goods.model,
        deliverablesBrand: first?.goods.brand,
        deliverablesNum: first?.num,
      }
  // One row serves parcels and trucks, so the same code goes out as parcel number and as vehicle
  // number. A shipment received without an end time is worded as an irregular receipt. Its own
  // consignee goes before that of the order, and a remark from the desk before the joined names of
  // the goods.
  return {
    id: shipment.id,
    status: shipment.received ? (isQuick(order) ? 2 : 4) : 1,
    // the client would offer to receive it again by another status
    statusName: shipment.received ? (shipment.endTime ? '已收货' : '收货异常') : '待收货',
    logisticsCode: shipment.code,
    logisticsCompanyCode: shipment.carrierCode,
    logisticsCompanyName: shipment.carrier,
    vehicleNo: shipment.code,
    vehicleModel: shipment.truckModel,
    vehicleStructure: shipment.truckStructure,
    commodityRemark: shipment.desk?.remark ?? rows.map(({ goods }) => goods.name).join('、'),
    deliverUserName: shipment.senderName,
    consigneeUserName: (shipment.consignee ?? order.consignee).name,
    deliverStartTime: shipment.startTime,
    deliverEndTime: shipment.endTime,
    ...goods,
    sendGoodsFileList: shipment.sentPictures,
    receiveGoodsList: shipment.receivedPictures,
    deliverNoteList: shipment.notePictures,
  }
}

/** What the carrier tells of a parcel, the newest first. */
export function trackingOf({ startTime, endTime, carrier }: Shipment) {
  // Days are counted from the shipping day: for a parcel sent 3 days ago, at(1, ...) falls on
  // day(1 - 3), two days before today.
  const shippedDaysAgo = daysSince(startTime)
  const at = (days: number, time: string) => `${day(days - shippedDaysAgo)} ${time}`
  // Steps still to come are filtered out by comparing strings, which works only while all times
  // share one format that sorts by date.
  const steps = [
    { time: startTime, context: `${carrier}已收取快件` },
    { time: at(0, '21:36:00'), context: '快件已到达【苏州转运中心】，发往【宁波转运中心】' },
    { time: at(1, '05:12:00'), context: '快件已到达【宁波转运中心】' },
    { time: at(1, '08:40:00'), context: '快件正在派送，派件员：周师傅，电话：13800009521' },
  ].filter(({ time }) => time <= now())
  // The receipt is appended after the filter as the last step, so that reversing puts it first.
  return (endTime ? [...steps, { time: endTime, context: '快件已签收，签收人：仓库' }] : steps).reverse()
}

export function goodsRow(goods: Goods): GoodsRecord {
  // Full receipt is tested first, since such goods have been shipped too. Of 10 ordered, 10
  // received gives 3; 6 shipped and 4 received gives 2; nothing shipped gives 1.
  const status = goods.received === goods.ordered ? 3 : goods.shipped ? 2 : 1
  return { ...deliverable(goods), status, statusName: ['待发货', '待收货', '已收货'][status - 1] }
}

/**
 * The number is the one ordered, however much has been shipped.
 */
export const deliverable = ({ id, name, model, brand, unit, ordered }: Goods, createTime = ''): DeliverablesRecord & GoodsRecord => ({
  id,
  deliverablesName: name,
  deliverablesModel: model,
  deliverablesBrand: brand,
  deliverablesNum: ordered,
  deliverablesUnit: unit,
  createTime,
})

/**
 * The applying company is taken to be the seller. An inspector's name written on the acceptance
 * goes before the person found by id, and an unknown applicant leaves name and mobile empty.
 */
export function acceptanceRow(world: World, order: Order, acceptance: Acceptance): AcceptanceRecord {
  const applicant = world.people.find(({ id }) => id === acceptance.applyPersonId)
  return {
    id: acceptance.id,
    status: acceptance.status,
    statusName: ACCEPTED[acceptance.status],
    applyCompanyName: companyName(world, order.sellerId),
    applyUserFullName: applicant?.fullName ?? '',
    applyUserMobile: applicant?.mobile ?? '',
    applyDateTime: acceptance.applyTime,
    inspectedUserFullName: acceptance.inspectorName ?? personName(world, acceptance.inspectorId),
    inspectedTime: acceptance.inspectedTime,
  }
}

/**
 * faultDay carries the warranty period of the order, not a day of this fault; that is faultTime.
 */
export const warrantyRow = (world: World, order: Order, warranty: Warranty): WarrantyRecord => ({
  id: warranty.id,
  status: warranty.status,
  statusName: WARRANTED[warranty.status],
  warrantyCode: warranty.code,
  faultRemark: warranty.fault,
  payMoney: warranty.cost,
  directorName: personName(world, warranty.personId),
  methodRemark: warranty.method,
  warrantyNote: warranty.note,
  faultTime: warranty.time,
  faultDay: order.warrantyDays,
})

/**
 * Price and days come from the change itself, so the row does not shift when the order is changed
 * again.
 */
export const changeRow = (world: World, change: OrderChange): OrderChangeRecord => ({
  id: change.id,
  status: change.status,
  statusName: CHANGED[change.status],
  changeReason: change.reason,
  changeDescription: change.description,
  pactMoney: change.totalPrice,
  projectDeltime: change.deliveryDay,
  projectEtime: change.endDay,
  createUserFullName: personName(world, change.personId),
})
