/*
 * Shows and changes single records of an order (payments, acceptances and shipments), reports how
 * the order was approved, and lets a company choose the winner of its tender. A record is named by
 * its own id, so find searches the company's orders and returns the record together with its
 * order, ready to be passed to a flow. The flows make the changes; the handlers gather their
 * arguments and mostly return null. Approval answers combine the order's status with what was
 * asked of the approvers.
 */
import type { PayPlanNode, ShipmentDetails } from '@/records'
import type { Call, Handlers, Written } from '../call'
import { byId } from '../find'
import { decideAcceptance } from '../flows/acceptance'
import { chooseWinner } from '../flows/bidding'
import { receiveShipment } from '../flows/receipt'
import { courseOf, isAsked, type ApprovalCode } from '../flows/levels'
import { applyForPayment, remindToPay } from '../flows/payment'
import { refuse } from '../refuse'
import { acceptanceRow, paymentNode, trackingOf } from '../views/fulfilment'
import { companyName, ownOrders, sideOf } from '../views/orders'
import { initiatorOf, isBinding, isQuick, QUICK_STATUS, unpaidOf, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { waitingTodo } from '../world/todos'

/** One payment, acceptance, parcel or truck of an order with what is done about it; how an order was approved; a tender with its bids. */
export default {
  orderApi: {
    payDetailsById: payment,
    payDetailsOtherById: payment,
    // Only the quick form passes on the day on which payment is expected; the business form hands
    // over an empty object.
    quickOrderApplyPayment(call) {
      const [order, node] = find(call, 'payments', '款项')
      applyForPayment(call.world, order, node, { expectedDay: call.body.payExpectTime })
      return null
    },
    businessOrderApplyPayment(call) {
      applyForPayment(call.world, ...find(call, 'payments', '款项'), {})
      return null
    },
    remindMoney(call) {
      const { receivedStartTime, receivedEndTime } = call.body
      remindToPay(call.world, ...find(call, 'payments', '款项'), receivedStartTime, receivedEndTime)
      return null
    },

    acceptDetails(call) {
      const [order, acceptance] = find(call, 'acceptances', '验收申请')
      return acceptanceRow(call.world, order, acceptance)
    },
    // The acceptance is named by inspectedId, so the id is passed to find explicitly instead of
    // using its default.
    conOrRejAccept(call) {
      const { inspectedId, inspectedTime, inspectedUserFullName: inspectorName, attachmentList: files, refuseNote } = call.body
      const [order, acceptance] = find(call, 'acceptances', '验收申请', inspectedId)
      decideAcceptance(call.world, order, acceptance, { personId: call.me.id, inspectorName, inspectedTime, files, refuseNote })
      return null
    },

    logistQuickById: shipment,
    logistOtherById: shipment,
    logistQuickByCode: tracking,
    logistOtherByCode: tracking,
    submitReceiveQuickGoods: receive,
    submitReceiveGoods: receive,

    // An order that has passed approval is answered like one that still waits, so the type doesn't
    // fall back to 0 once the approvers are done.
    contractType(call) {
      const order = findOrder(call)
      // 0: nobody has anything to approve, 2: the order and the seal of its contract, 3: the order
      if (!isApproved(order) && !waitingTodo(call.world, order.id, TODO.approveOrder)) return { contractType: 0 }
      return { contractType: isAsked(call.world, TODO.approveContractSeal, order) ? 2 : 3 }
    },
    submitPerson(call) {
      const { fullName, mobile } = byId(call.world.people, initiatorOf(findOrder(call)), '用户')
      return [{ users: [{ fullName, mobile }] }]
    },
    approvalFlow: (call) => approval(call, TODO.approveOrder),
    sealFlow: (call) => approval(call, TODO.approveContractSeal),

    myBidDetails(call) {
      const tender = findTender(call)
      const publisher = byId(call.world.people, tender.personId, '用户')
      // Reading the details counts as a view and changes the tender. The count goes up before the
      // answer is built, so browseNum includes this visit.
      tender.views++
      // A winner outranks the deadline: a tender with a winning bid has status 5 even after its
      // end time. Without one it is 6 when the time has passed and 0 until then.
      return {
        id: tender.id,
        status: tender.bids.some(({ hasWon }) => hasWon) ? 5 : Date.parse(tender.endTime) < Date.now() ? 6 : 0,
        publishType: 1,
        projectTitle: tender.title,
        region: tender.region,
        industryName: tender.industry,
        baseSummary: tender.summary,
        browseNum: tender.views,
        relatedPictureList: tender.pictures,
        publishContacts: publisher.fullName,
        publishPhone: publisher.mobile,
        publishCompanyName: companyName(call.world, tender.companyId),
        budget: tender.budget,
        endTime: tender.endTime,
        technologicalInfo: tender.processes.map((technologicalProcess) => ({ technologicalProcess })),
        attachmentList: tender.files,
      }
    },
    myBidTenderDetails: (call) =>
      call.page(
        findTender(call).bids.map((bid) => ({
          id: bid.id,
          companyName: companyName(call.world, bid.companyId),
          createTime: bid.time,
          publishCompanyStatus: bid.hasWon ? 2 : 1,
          tenderFileList: bid.files,
          publishMoney: bid.price,
          publishDate: bid.deliveryDay,
          tenderUserName: bid.contactName,
          tenderUserPhone: bid.contactPhone,
        })),
      ),
    submitTenderCompany(call) {
      const { publishId, publishListId, projectName } = call.body
      const tender = findTender(call, publishId)
      // The bid is looked up among this tender's bids, so a bid on another tender can't win it.
      chooseWinner(call.world, tender, byId(tender.bids, publishListId, '投标'), projectName)
      return null
    },
  },
} satisfies Handlers

const findOrder = (call: Call) => byId(ownOrders(call.world, call.company), call.query.orderId, '订单')

/** The tender with this id. The worktable names none, and gets the company's first. */
function findTender({ world, company, query }: Call, id: unknown = query.id) {
  // Only the company's own tenders count. Having none is refused before the id is looked at, which
  // also ensures that there is a first one to fall back on.
  const own = world.tenders.filter(({ companyId }) => companyId === company?.id)
  if (!own[0]) throw refuse('贵司尚未发布招标')
  return id ? byId(own, id, '招标') : own[0]
}

/**
 * These are keys of Order that hold lists. find derives the record's type from the key, so a
 * caller that asks for 'payments' gets a payment without a cast.
 */
type Part = 'payments' | 'acceptances' | 'shipments'

/** The record that the call names, with its order. */
function find<Kind extends Part>(
  call: Call,
  part: Kind,
  what: string,
  id: unknown = call.query.id ?? call.body.id,
): [Order, Order[Kind][number]] {
  const orders = ownOrders(call.world, call.company)
  const record = byId(
    orders.flatMap((order): Order[Kind][number][] => order[part]),
    id,
    what,
  )
  // The order is recognised by holding the very same object, so byId has to return the element
  // itself and not a copy. The record came out of these orders, hence the assertion that one is
  // found.
  return [orders.find((order) => (order[part] as unknown[]).includes(record))!, record]
}

function payment(call: Call): Written<PayPlanNode> {
  const [order, node] = find(call, 'payments', '款项')
  // paymenttime is taken out because this answer spells it paymentTime; the rest of the row is
  // passed on. The fields set after the spread win over those of the same name in the row.
  const { paymenttime, ...row } = paymentNode(order, node, sideOf(call.company, order))
  return {
    ...row,
    payTime: node.dueDay,
    paymentTime: paymenttime,
    payExpectTime: node.expectedDay ?? '',
    unPayedTotalMoney: unpaidOf(node),
    unPayedTotalProportion: node.share - Number(row.payYeproportion),
    clientName: companyName(call.world, order.buyerId),
    clientAcc: companyName(call.world, order.buyerId),
  }
}

function shipment(call: Call): ShipmentDetails {
  const [order, found] = find(call, 'shipments', '发货记录')
  const { name, region, address } = found.consignee ?? order.consignee
  const seller = byId(call.world.companies, order.sellerId, '公司')
  // A shipment's goods hold only ids and numbers, so the names come from the order.
  const goods = found.goods.map(({ goodsId }) => order.goods.find(({ id }) => id === goodsId)!.name)
  const isTruck = found.by === 'truck'
  // Without a saved count, parcelCount is the number of goods lines, while deliverablesNum adds up
  // the pieces: lines of 3 and 5 give 2 and 8. code fills both logisticsCode and vehicleNo,
  // whatever the transport. A truck without saved licence pictures shows its sending pictures
  // instead.
  return {
    commodityRemark: found.desk?.remark ?? goods.join('、'),
    deliverUserName: found.senderName,
    deliverUserAddress: seller.address,
    // either kind reads the consignee and the number of pieces in its own place
    consigneeUserName: name,
    consigneeUserRegion: region,
    consigneeUserAddress: address,
    consigneeName: name,
    consigneeRegion: region,
    addressDetails: address,
    parcelCount: found.desk?.parcelCount ?? found.goods.length,
    deliverablesNum: found.goods.reduce((sum, { num }) => sum + num, 0),
    deliverStartTime: found.startTime,
    deliverEndTime: found.endTime,
    transportType: isTruck ? 2 : 1,
    logisticsCode: found.code,
    logisticsCompanyName: found.carrier,
    vehicleNo: found.code,
    vehicleModel: found.truckModel,
    vehicleStructure: found.truckStructure,
    vehicleLicenseList: found.desk?.licencePictures ?? (isTruck ? found.sentPictures : []),
    receiveGoodsList: found.receivedPictures,
    sendGoodsFileList: found.sentPictures,
  }
}

/**
 * The logistics code and the carrier's code both have to match. An unknown parcel gets an empty
 * message and no data instead of a refusal.
 */
function tracking(call: Call) {
  const parcel = call.world.orders
    .flatMap(({ shipments }) => shipments)
    .find(({ code, carrierCode }) => code === call.query.logisticsCode && carrierCode === call.query.companyCode)
  return parcel ? { message: 'ok', data: trackingOf(parcel) } : { message: '', data: [] }
}

/**
 * The shipment's id may come as id or as deliverId, both from the query.
 */
function receive(call: Call) {
  receiveShipment(call.world, ...find(call, 'shipments', '发货记录', call.query.id ?? call.query.deliverId))
  return null
}

/** The buyer's levels have passed the order: it runs, or waits for the seal of its contract alone. */
const isApproved = (order: Order) => isBinding(order) || (isQuick(order) && order.status === QUICK_STATUS.contractInApproval)

/** The levels of an approval of the buyer's, if anybody was asked. */
function approval(call: Call, code: ApprovalCode) {
  const order = findOrder(call)
  const isKnown = isAsked(call.world, code, order)
  // of orders that were placed long ago nobody is written down: they have been through all levels
  const isOver = !isKnown && isApproved(order) && !order.placed
  // Nobody was asked and the order isn't an old one that has passed, so there are no levels to
  // show.
  if (!isKnown && !isOver) return []
  return courseOf(call.world, code, order).map(({ sequence, people, pass }) => {
    // A recorded pass decides first. In a level with A and B that B passed, the level and B get 2
    // and A gets 1. For an old order without a record, A as the first person stands in. Otherwise
    // passedBy is undefined, and the level and everyone in it stay at 1.
    const passedBy = pass?.personId ?? (isOver ? people[0]?.userId : undefined)
    return {
      sequence,
      appStatus: passedBy ? 2 : 1,
      users: people.map(({ userId, fullName, mobile = '' }) => ({ fullName, mobile, appStatus: userId === passedBy ? 2 : 1 })),
    }
  })
}
