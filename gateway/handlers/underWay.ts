/*
 * Shows orders to the buyer or the seller and takes the decisions made on them. The handlers that
 * show or decide an order get it through find, which searches the calling company's own orders,
 * and then shape it with the row and node functions of the views. Many endpoints differ only in
 * name or in the side they look from, so they share one function. The four approval endpoints turn
 * their differing body fields into one verdict and meet in decide, which picks the flow by the
 * caller's part in the order.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { receiveOrder } from '../flows/receipt'
import { decidesNow } from '../flows/levels'
import { answerOrder, approveOrder, placeOrder, refuseOrder, type Verdict } from '../flows/orders'
import { cancelReminder } from '../flows/payment'
import {
  acceptanceRow,
  changeRow,
  deliverable,
  goodsRow,
  inForce,
  invoiceNode,
  invoiceTotals,
  paymentNode,
  shipmentsOf,
  versionsOf,
  warrantyRow,
} from '../views/fulfilment'
import { companyName, flag, orderHead, ownOrders, sideOf, type Side } from '../views/orders'
import { day, daysSince } from '../world/dates'
import { sampleFile } from '../world/files'
import { invoicesOf } from '../world/invoicing'
import { awaitsReceipt, statusName, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { PLACING, waitingTodo } from '../world/todos'

/** Who buys for those who order through an agent. */
const AGENT = { companyId: '203', name: '高远岚', phone: '0574-86110203' }

/** Receipt counts as confirmed so many days after the last shipment. */
const CONFIRMED_AFTER = 60

/** Orders under way and finished: what their pages show of the plans, the goods and the records, and what is decided there. */
export default {
  orderApi: {
    // Buyer and seller can share this answer, since quickDetails works out the caller's side
    // itself.
    quickBusinessDetails: (call) => quickDetails(call),
    quickPurchaseDetails: (call) => quickDetails(call),
    otherBusinessDetails: projectDetails,
    subcontractPurchaseDetails: projectDetails,
    tenderPurchaseDetails: projectDetails,
    getReplaceDetails(call) {
      // This page reads its file lists under names of its own, so they are added to those from
      // quickDetails, and only the contract files have content.
      const files = { priceSheetFileList: [], contractFileList: find(call).contractFiles, materialPriceFileList: [] }
      return { ...quickDetails(call), ...files }
    },
    getActualDetails(call) {
      const { totalPrice, contractFiles } = find(call)
      // The total includes 13% tax. A total of 1000 gives 884.96 before tax, and the tax is taken
      // as the difference, 115.04, so that both parts add up to the total to the cent. The second
      // rounding removes the residue of the floating-point subtraction.
      const untaxAmount = Math.round((totalPrice / 1.13) * 100) / 100
      return {
        proxyProcureCompanyName: companyName(call.world, AGENT.companyId),
        proxyCompanyPeriod: '60天',
        proxyTotalPrice: totalPrice,
        untaxAmount,
        taxAmount: Math.round((totalPrice - untaxAmount) * 100) / 100,
        projectStatusStatementFileList: [],
        projectSalesContractFileList: contractFiles,
        supplierInformationFileList: [sampleFile('licence.jpg')],
        securityInformationFileList: [sampleFile('agreement.pdf')],
        proxyProcureUser: AGENT.name,
        proxyProcureUserPhone: AGENT.phone,
      }
    },
    // The two endpoints look at opposite sides of the same order: this one names the seller, the
    // next one the buyer.
    directionalCompanyPur: (call) => partner(call, 'seller'),
    directionalCompany: (call) => partner(call, 'buyer'),
    companyInfoBin(call) {
      const order = find(call)
      // In an agent order the agent stands in the buyer's place, so neither the order's own buyer
      // nor its contact is named here.
      if (order.kind === 'agent') {
        return { companyName: companyName(call.world, AGENT.companyId), userName: AGENT.name, userPhone: AGENT.phone }
      }
      // Here supplierName holds the buyer's name: partner uses the same field names for either
      // side, and the next line renames them.
      const { supplierName, userLinkName, userLinkPhone } = partner(call, 'buyer')
      return { companyName: supplierName, userName: userLinkName, userPhone: userLinkPhone }
    },
    consigneeInfo(call) {
      const { name, phone, region, address } = find(call).consignee
      return { consigneeName: name, consigneePhone: phone, consigneeRegion: region, addressDetails: address }
    },

    payInfoFastPur(call) {
      const order = find(call)
      const nodes = order.payments.map((node) => paymentNode(order, node, 'buyer'))
      // The type is compared as text because it comes from the query. With type 3 an agent order
      // shows its payments as if nothing had been requested or paid yet; the stored nodes do not
      // change, as asPlanned works on copies.
      return order.kind === 'agent' && call.query.type === '3' ? nodes.map(asPlanned) : nodes
    },
    // This page has no room for changes, so it gets the first version of the plan without the
    // later ones.
    payInfoFastBin: (call) => payPlan(call, 'seller').payProportionList,
    payInfoNotFastPur: (call) => payPlan(call, 'buyer'),
    payInfoNotFastBin: (call) => payPlan(call, 'seller'),
    remindMoneyCancel({ world, query }) {
      // The query names the payment and not its order, so the payments are first laid into one
      // list. flatMap keeps the same objects, which lets cancelReminder work on the stored node
      // and not on a copy.
      const node = byId(
        world.orders.flatMap(({ payments }) => payments),
        query.id,
        '款项',
      )
      cancelReminder(node)
      return null
    },
    invoiceInfo: invoicePlan,
    invoiceInfoBin: invoicePlan,
    subcontractInvoiceInfo: invoicePlan,
    subcontractInvoiceInfoBin: invoicePlan,

    goodsInfo: (call) => find(call).goods.map(goodsRow),
    orderGoodsById: (call) => find(call).goods.map(goodsRow),
    // Shipments by carrier and by truck are parts of one list on the order; the second argument
    // chooses which of them the page gets.
    logisticsInfo: (call) => shipmentsOf(find(call), 'carrier'),
    logisticsInfoFast: (call) => shipmentsOf(find(call), 'carrier'),
    carInfo: (call) => shipmentsOf(find(call), 'truck'),
    carInfoFast: (call) => shipmentsOf(find(call), 'truck'),
    subcontractDeliverablesInfo(call) {
      const { goods, createTime } = find(call)
      return goods.map((row) => deliverable(row, createTime))
    },
    subcontractDeliverablesInfoBin(call) {
      const order = find(call)
      // The first version is what was agreed before any change. With three versions,
      // changeBeforeList holds the rows of the first and changeAfterList holds two lists, one for
      // each later version.
      const [first = [], ...later] = versionsOf(order, 'goods').map((goods) => goods.map((row) => deliverable(row, order.createTime)))
      return { changeBeforeList: first, changeAfterList: later }
    },
    subcontractAcceptInfo: acceptances,
    subcontractAcceptInfoBin: acceptances,
    subcontractWarrantyInfo: warranties,
    subcontractWarrantyInfoPur: warranties,
    changeRecord: (call) => find(call).changes.map((change) => changeRow(call.world, change)),
    changeOrderInfoRecord: (call) => find(call).changes.map((change) => changeRow(call.world, change)),
    changeOrderInfoPur: changeVersions,
    changeOrderInfoBin: changeVersions,

    getAppjurisdiction: (call) => flag(decidesNow(call.world, TODO.approveOrder, find(call), call.me.id)),
    // whoever purchases or administers may confirm receipts
    getIsAuth: ({ world, me, company }) =>
      flag(
        world.memberships.some((member) => member.personId === me.id && member.companyId === company?.id && member.roles.some(isReceiver)),
      ),
    // The id comes in the body here and is passed on explicitly; find falls back to the query only
    // if that id is undefined.
    approvePass(call) {
      decide(call, find(call, call.body.orderId), { passed: call.body.isPass, reason: call.body.refuseReason })
      return null
    },
    purTenderApprovePass(call) {
      const { id, operationType, orderStatusRemark } = call.body
      // Only the number 1 passes; any other operationType, the text '1' included, counts as a
      // refusal with the remark as its reason.
      decide(call, find(call, id), { passed: operationType === 1, reason: orderStatusRemark })
      return null
    },
    approvePassBin(call) {
      decide(call, find(call, call.body.id), { passed: call.body.isPass, reason: call.body.refusedReason })
      return null
    },
    binSubcontractApprovePass(call) {
      decide(call, find(call, call.body.id), { passed: call.body.isConfirm, reason: call.body.rejected })
      return null
    },

    receiveButtonShow(call) {
      const order = find(call)
      const waits = awaitsReceipt(order)
      // Status 3 needs the shipped amount of every row to equal the ordered one. With 4 of 10
      // shipped the status is 2 once there is a shipment, and 0 without one. The end time counts
      // from the last shipment in the list, so new ones must be added at its end: if that one left
      // 10 days ago, 50 days remain.
      return {
        // what a parcel holds is not always told
        deliveryStatus: order.goods.every(({ shipped, ordered }) => shipped === ordered) ? 3 : order.shipments.length ? 2 : 0,
        receivingStatus: order.receipt,
        totalReceiveIcon: waits,
        timingEndTime: waits ? `${day(CONFIRMED_AFTER - daysSince(order.shipments.at(-1)?.startTime))} 00:00:00` : undefined,
      }
    },
    // Differs from allReceive in the last argument alone, which tells receiveOrder whether the
    // whole order is received.
    portionReceive(call) {
      receiveOrder(call.world, find(call), false)
      return null
    },
    allReceive(call) {
      receiveOrder(call.world, find(call), true)
      return null
    },
  },
} satisfies Handlers

/** The order that the call names, if the company has a part in it. */
const find = ({ world, company, query }: Call, id: unknown = query.id ?? query.orderId): Order =>
  byId(ownOrders(world, company), id, '订单')

/** The seller answers for its side; at the buyer's a level approves, or the purchaser places the order or sends it back. */
function decide({ world, me, company }: Call, order: Order, verdict: Verdict): void {
  const mayPlace = PLACING.some((code) => waitingTodo(world, order.id, code)?.personIds.includes(me.id))
  if (order.sellerId === company?.id) answerOrder(world, order, verdict)
  else if (!mayPlace) approveOrder(world, order, me.id, verdict)
  else if (verdict.passed) placeOrder(world, order, me.id)
  else refuseOrder(world, order, verdict.reason ?? '')
}

const isReceiver = (role: number) => role === 1 || role === 6

/** The company on this side, with whoever looks after the order there. */
function partner(call: Call, side: Side) {
  const order = find(call)
  // Company and person are picked as a pair, so that the contact belongs to the company shown.
  const [companyId, personId] = side === 'buyer' ? [order.buyerId, order.buyerPersonId] : [order.sellerId, order.sellerPersonId]
  // If nobody matches, name and phone become empty strings and the company is still shown.
  const person = call.world.people.find(({ id }) => id === personId)
  return {
    supplierName: companyName(call.world, companyId),
    isPlatform: flag(true),
    userLinkName: person?.fullName ?? '',
    userLinkPhone: person?.mobile ?? '',
  }
}

function quickDetails(call: Call) {
  const order = find(call)
  const { name, phone, region, address } = order.consignee
  // The address is left out because the answer spells its name in two ways: consigneeUserAddress
  // at the top, consigneeUseraddress inside consigneeInfo.
  const consignee = { consigneeUserName: name, consigneeUserPhone: phone, consigneeUserRegion: region }
  const supplier = partner(call, 'seller')
  // The head is spread first, so a field below wins over one of the same name in it.
  return {
    ...orderHead(call.world, order, sideOf(call.company, order)),
    mingOrderCode: order.code,
    totalPrice: order.totalPrice,
    purchaseList: order.contractFiles,
    materialPriceList: [],
    priceSheetList: [],
    directionalUserName: supplier.userLinkName,
    directionalUserMobileName: supplier.userLinkPhone,
    // either side reads the address in its own place
    ...consignee,
    consigneeUserAddress: address,
    consigneeInfo: { ...consignee, consigneeUseraddress: address },
  }
}

/**
 * The handlers above refer to this function by name while the module loads. That works because a
 * function declaration is hoisted; as a const it would throw there. The same holds for
 * invoicePlan, acceptances, warranties and changeVersions.
 */
function projectDetails(call: Call) {
  const order = find(call)
  return {
    ...orderHead(call.world, order, sideOf(call.company, order)),
    orderCode: order.code,
    pactMoney: order.totalPrice,
    orderStatus: order.status,
    orderStatusName: statusName(order),
    technologyFileList: order.technologyFiles,
    contractFileList: order.contractFiles,
    effectiveCondition: '双方用印后生效',
  }
}

function payPlan(call: Call, side: Side) {
  const order = find(call)
  // Each version of the plan is shown from the given side. The first becomes the plan itself and
  // the others the list of changes, so an order that never changed has an empty changeAfterList.
  const versions = versionsOf(order, 'payments').map((nodes) => nodes.map((node) => paymentNode(order, node, side)))
  return { payProportionList: versions[0] ?? [], changeAfterList: versions.slice(1) }
}

/** What was asked of the agent, before anything was paid. */
const asPlanned = (node: ReturnType<typeof paymentNode>) => ({
  ...node,
  status: 1,
  statusName: '待申请',
  payYemoney: 0,
  payYeproportion: 0,
  paymenttime: '',
})

function invoicePlan(call: Call) {
  const order = find(call)
  // invoicesOf works on an order, so each version is put into a copy of the order in place of its
  // own invoices. The stored order keeps its list.
  const [invoiceList = [], ...changeAfterList] = versionsOf(order, 'invoices').map((invoices) =>
    invoicesOf(call.world, { ...order, invoices }).map((node) => invoiceNode(order, node)),
  )
  // The totals are worked out once, from the order itself and not for each version. Both amounts
  // go out twice because the client reads them under two pairs of names.
  const [done, open] = invoiceTotals(call.world, order)
  return { invoiceList, changeAfterList, yesTotalMoney: done, noTotalMoney: open, invoicedMoney: done, unInvoicedMoney: open }
}

function acceptances(call: Call) {
  const order = find(call)
  return order.acceptances.map((acceptance) => acceptanceRow(call.world, order, acceptance))
}

function warranties(call: Call) {
  const order = find(call)
  return order.warranties.map((warranty) => warrantyRow(call.world, order, warranty))
}

function changeVersions(call: Call) {
  const order = find(call)
  // The days differ from entry to entry, while the files are those of the order and repeat in
  // each.
  return inForce(order).map(({ deliveryDay, endDay }) => ({
    projectDeltime: deliveryDay,
    projectEtime: endDay,
    technologyFileList: order.technologyFiles,
    contractFileList: order.contractFiles,
  }))
}
