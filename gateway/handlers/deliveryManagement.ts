/*
 * Answers the seller's delivery pages: lists orders by shipping state, shows an order with its
 * project nodes, goods and shipments, and records new shipments. Handlers that are given an order
 * start with find, which looks only among the orders that the call's company sells. Saving turns
 * the client's rows into loads through parcel or truck and hands them to shipLoads; reading goes
 * through shipmentInfo, which spreads a shipment out again under the client's field names. Project
 * nodes are worked out anew by nodesOf on each call, so their ids have to stay reproducible.
 */
import type { DeliverInfo, DeliveryOrder, NodeDetail } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { shipLoads } from '../flows/delivery'
import { deliverable } from '../views/fulfilment'
import { companyName, flag, orderHead, ordersOf, personName } from '../views/orders'
import { day, daysSince } from '../world/dates'
import { sampleFile } from '../world/files'
import { isQuick, statusName, type Order, type Shipment } from '../world/orders'
import { isToShip, leftOf } from '../world/shipmentNotes'

/** The seller's shipping desk: which orders go out, what has been sent, and what goes next. */
export default {
  orderApi: {
    businessData: (call) => call.page(ordersToShip(call, false)),
    quickData: (call) => call.page(ordersToShip(call, true)),

    basicInfoData(call) {
      const order = find(call)
      const customer = personOf(call, order.buyerPersonId)
      return {
        orderCode: order.code,
        projectTitle: order.productName,
        projectDeltime: order.deliveryDay,
        projectEtime: order.deliveryDay,
        warrantyPeriod: order.warrantyDays,
        saleUserName: personName(call.world, order.sellerPersonId),
        uploadFileReturnDtoList: order.technologyFiles,
        note: order.note,
        effectiveCondition: '双方用印后生效',
        projectName: order.projectName,
        projectCode: order.projectCode,
        projectStime: order.signDay,
        projectUserName: personName(call.world, order.sellerPersonId),
        clientName: companyName(call.world, order.buyerId),
        clientUserName: customer.fullName,
        clientPhone: customer.mobile,
        seIndustry: order.industry,
        regionName: order.region,
      }
    },
    nodeListData: (call) => nodesOf(find(call)).map(({ id, nodeName }) => ({ id, nodeName })),
    // The call brings a node id and no order, so the nodes of all the company's orders are built
    // and searched. This works only because nodesOf gives the same id to the same node each time.
    nodeDetailData: (call) => byId(ordersOf(call.world, call.company?.id, 'seller').flatMap(nodesOf), call.query.id, '节点'),
    // Goods of which nothing is left to send are dropped, so the client can't pick them for the
    // next shipment. The ids given here come back in deliverRecordSaveVoList.
    deliverablesData(call) {
      const order = find(call)
      return order.goods.filter((goods) => leftOf(call.world, order, goods) > 0).map(({ id, name }) => ({ id, deliverablesName: name }))
    },
    deliverInfoData: shipments,
    deliverInfoDetails: shipment,
    addDeliverySave(call) {
      const { world, body } = call
      const order = find(call, body.orderId)
      // The ids are looked up in this order's goods alone, so a shipment can't pick up goods of
      // another order.
      const goods = (body.deliverRecordSaveVoList as unknown[]).map((id) => byId(order.goods, id, '交付物'))
      // Number() lets both 2 and '2' mean a truck; anything else is treated as a parcel.
      const isTruck = Number(body.transportType) === 2
      // One form makes one load. nodeId is stored as text because shipmentInfo compares it
      // strictly with the text ids from nodesOf.
      const load = {
        ...(isTruck ? truck(body) : parcel(body)),
        senderName: body.deliverUserName,
        senderPhone: body.deliverUserPhone,
        sentPictures: body.uploadFileSaveVoList,
        consignee: { name: body.consigneeName, phone: body.consigneePhone, region: body.consigneeRegion, address: body.addressDetails },
        desk: {
          remark: body.commodityRemark,
          licencePictures: body.driverLicenseSaveVoList ?? [],
          nodeId: String(body.nodeId),
        },
      }
      shipLoads(world, order, [load], goods)
      return null
    },

    quickInfoData(call) {
      const order = find(call)
      return {
        ...orderHead(call.world, order, 'seller'),
        mingOrderCode: order.code,
        totalPrice: order.totalPrice,
        status: order.status,
        statusName: statusName(order),
        directionalUserName: personName(call.world, order.sellerPersonId),
        purchaseList: order.contractFiles,
        materialPriceList: [],
        priceSheetList: [],
      }
    },
    quickClientCompanyData(call) {
      const order = find(call)
      const { fullName, mobile } = personOf(call, order.buyerPersonId)
      return {
        supplierName: companyName(call.world, order.buyerId),
        userLinkName: fullName,
        userLinkPhone: mobile,
        isPlatform: flag(true),
      }
    },
    quickconsigneeyData(call) {
      const { name, phone, region, address } = find(call).consignee
      return { consigneeName: name, consigneePhone: phone, consigneeRegion: region, addressDetails: address }
    },
    quickdeliverData: shipments,
    quickDeliverInfoDetails: shipment,
    // once everything is on its way there is nothing left to complete
    allowedSend(call) {
      return flag(isToShip(call.world, find(call)))
    },
    quickAddDeliverySave(call) {
      const { world, body, me } = call
      const order = find(call, body.orderId)
      // Sender and consignee are both picked from the address book of the person who is calling,
      // so the consignee's fields have the same names as the sender's.
      const own = world.addresses.filter(({ personId }) => personId === me.id)
      const sender = byId(own, body.deliverId, '发货人')
      const consignee = byId(own, body.consigneeId, '收货人')
      // Both comparisons in this handler are strict: transportType is matched as text here,
      // sendType further down as a number. The answer also decides which list of the body is read,
      // charteredBusInfo or deliverInfoList, and holds for every row in it.
      const isTruck = body.transportType === '2'
      // eslint-disable-next-line @typescript-eslint/no-explicit-any -- as the client has sent them
      const loads = ((isTruck ? body.charteredBusInfo : body.deliverInfoList) as any[]).map((row) => ({
        ...(isTruck ? truck(row) : parcel(row)),
        senderName: sender.consigneeName,
        senderPhone: sender.consigneePhone,
        sentPictures: row.deliverGoods,
        consignee: {
          name: consignee.consigneeName,
          phone: consignee.consigneePhone,
          region: consignee.consigneeRegion,
          address: consignee.addressDetails,
        },
        desk: {
          remark: body.productName,
          licencePictures: row.vehicleLicenseList ?? [],
          parcelCount: row.parcelCount,
        },
      }))
      // what a single shipment holds is not told; with the last one everything is out
      // where the client doesn't ask whether all is sent, nobody has seen the remark that it fills in
      const follows = body.sendType === 3
      // With sendType 2 and two rows, two loads go out with all goods of the order and the remark
      // as sent. With 3 the goods are empty, the remark is blank and follows is true. Any other
      // value gives no goods, keeps the remark and leaves follows false.
      shipLoads(world, order, loads, body.sendType === 2 ? order.goods : [], follows ? '' : body.sendRemark, follows)
      return null
    },
  },
} satisfies Handlers

/** The order that the call names, if the company has to fill it. */
const find = ({ world, company, query }: Call, id: unknown = query.orderId ?? query.id) =>
  byId(ordersOf(world, company?.id, 'seller'), id, '订单')
const personOf = ({ world }: Call, id: string) => byId(world.people, id, '用户')

/** What goes out now, or what has gone out already. */
function ordersToShip({ world, company, body }: Call, quick: boolean): DeliveryOrder[] {
  // Status 1 asks for orders with at least one shipment; any other value, or none, asks for those
  // still to ship. The two conditions don't exclude each other, so an order that has a shipment
  // can also be listed as still to ship.
  const isAsked = (order: Order) => (body.deliverStatus === 1 ? order.shipments.length > 0 : isToShip(world, order))
  // An empty filter lets everything through; otherwise a part of the value is enough, whatever its
  // case.
  const has = (value: string, part: unknown) => !part || value.toLowerCase().includes(String(part).toLowerCase())
  // Times are compared as text, which needs year, month and day in that order. Cutting to ten
  // characters makes the last day count in full: a time late on the closing day still passes. An
  // empty time would sort before any end day, so the upper bound checks for it explicitly.
  const between = (time: string, from: unknown, to: unknown) =>
    (!from || time.slice(0, 10) >= String(from)) && (!to || (!!time && time.slice(0, 10) <= String(to)))
  return ordersOf(world, company?.id, 'seller')
    .filter((order) => isQuick(order) === quick && isAsked(order))
    .filter(
      (order) =>
        has(order.projectName, body.projectName) &&
        has(order.projectCode, body.projectCode) &&
        has(order.code, body.orderCode) &&
        has(companyName(world, order.buyerId), body.clientName) &&
        between(order.signDay, body.projectStimeStart, body.projectStimeEnd) &&
        between(order.createTime, body.createTimeStart, body.createTimeEnd),
    )
    .map((order) => {
      const { id, code: orderCode, createTime, productName, totalPrice } = order
      const client = companyName(world, order.buyerId)
      // The two kinds of row carry the same buyer and price under different names: suppliverName
      // and totalPrice here, clientName and pactMoney below.
      if (quick) return { id, orderCode, createTime, suppliverName: client, totalPrice, productName, canEdit: isToShip(world, order) }
      const { projectName, projectCode, signDay: projectStime } = order
      return { id, orderCode, createTime, clientName: client, projectName, projectCode, projectStime, pactMoney: totalPrice }
    })
}

/** The parts of a project, with the day after signing on which each begins and ends. */
const NODES = [
  ['备货', '合同签订后', '货物备齐', 0, 14],
  ['发货', '货物备齐', '客户签收', 14, 30],
  ['安装调试', '客户签收', '验收合格', 30, 45],
] as const

/**
 * Builds the nodes from the signing day, the first shipment and the NODES table.
 */
function nodesOf(order: Order): (NodeDetail & { id: string })[] {
  // The signing day as an offset from today. An order signed 3 days ago gives -3, so its second
  // node is planned to begin at -3 + 14, which is 11 days from now.
  const signed = -daysSince(order.signDay)
  return NODES.map(([nodeName, preambleCondition, followCondition, from, to], index) => {
    // The first node begins with the signing and the second with the first shipment in the list.
    // The third has no actual start, and neither has the second before anything is sent; both then
    // stay empty.
    const begun = index === 0 ? order.signDay : index === 1 ? (order.shipments[0]?.startTime.slice(0, 10) ?? '') : ''
    // The id is the order's id, a 3 and the node's position: order 12 gives 1231, 1232 and 1233.
    // planDifference counts days from planned to actual start, so a first shipment 17 days after
    // signing gives 17 - 14 = 3, and an early one a negative number. Without an actual start it
    // stays empty.
    return {
      id: `${order.id}3${index + 1}`,
      nodeName,
      preambleCondition,
      followCondition,
      planStime: day(signed + from),
      actualStime: begun,
      planDifference: begun && `${Math.round((Date.parse(begun) - Date.parse(day(signed + from))) / 86_400_000)}天`,
      planEtime: day(signed + to),
      actualEtime: '',
      actualDifference: '',
      period: `${to - from}天`,
      attachmentList: index === 0 ? [sampleFile('drawing.pdf')] : [],
    }
  })
}

/**
 * Lists an order's shipments with the last added first. reverse() works in place, but on the new
 * array that map has made, so the order's own list keeps its sequence.
 */
function shipments(call: Call): DeliverInfo[] {
  const order = find(call)
  return order.shipments
    .map((one) => {
      const info = shipmentInfo(order, one)
      // the first of the goods stands on the shipment itself
      const [first, ...others] = info.deliverablesDtoList
      // The order of the spreads matters: the shortened list has to come last to replace the full
      // one. Of three goods, one stands on the row and two remain in the list. Without goods,
      // first is undefined and adds nothing.
      return { ...info, ...first, deliverablesDtoList: others }
    })
    .reverse()
}

/**
 * Only the shipment's id is known, so it is searched for in all orders that the company sells, and
 * its order is then found by object identity. Unlike in the list, deliverablesDtoList keeps all
 * goods here.
 */
function shipment(call: Call): DeliverInfo {
  const orders = ordersOf(call.world, call.company?.id, 'seller')
  const found = byId(
    orders.flatMap((order) => order.shipments),
    call.query.id,
    '发货记录',
  )
  return shipmentInfo(
    orders.find((order) => order.shipments.includes(found))!,
    found,
  )
}

function shipmentInfo(order: Order, { desk, ...one }: Shipment) {
  const isTruck = one.by === 'truck'
  // The number is what this shipment carries, not what was ordered.
  const goods = one.goods.map(({ goodsId, num }) => ({ ...deliverable(byId(order.goods, goodsId)), deliverablesNum: num }))
  // A remark that was saved empty stays empty; the names of the goods step in only where none was
  // saved. The licence pictures below follow the same rule, with a sample for trucks alone.
  const remark = desk?.remark ?? goods.map(({ deliverablesName }) => deliverablesName).join('、')
  const consignee = (one.consignee ?? order.consignee).name
  const licence = desk?.licencePictures ?? (isTruck ? [sampleFile('truck2.jpg')] : [])
  const nodes = nodesOf(order)
  // A shipment without a node, or with an id that matches none, is shown under the second node,
  // the one for shipping.
  const node = nodes.find(({ id }) => id === desk?.nodeId) ?? nodes[1]!
  return {
    id: one.id,
    transportType: isTruck ? 2 : 1,
    transportTypeName: isTruck ? '包车' : '物流',
    logisticsCompanyName: one.carrier,
    logisticsCode: isTruck ? '' : one.code,
    vehicleModel: one.truckModel,
    vehicleStructure: one.truckStructure,
    vehicleNo: isTruck ? one.code : '',
    deliverStartTime: one.startTime,
    deliverUserName: one.senderName,
    deliverUserPhone: one.senderPhone,
    ...(isQuick(order)
      ? { consigneeUserName: consignee, productName: remark, deliverGoods: one.sentPictures, vehicleLicenseList: licence }
      : {
          nodeId: node.id,
          nodeName: node.nodeName,
          consigneeName: consignee,
          commodityRemark: remark,
          uploadFileReturnDtoList: one.sentPictures,
          driverLicenseFileList: licence,
        }),
    deliverablesDtoList: goods.map(({ deliverablesName, deliverablesModel, deliverablesBrand, deliverablesNum }) => ({
      deliverablesName,
      deliverablesModel,
      deliverablesBrand,
      deliverablesNum,
    })),
  }
}

type Sent = Record<string, string>
/**
 * parcel and truck return the same keys, so callers can spread either into a load, and fields of
 * the other kind are blank. carrierCode is made text because it is later compared strictly when a
 * parcel is tracked.
 */
const parcel = ({ logisticsCode: code = '', logisticsCompanyName: carrier = '', logisticsCompany }: Sent) => ({
  by: 'carrier' as const,
  code,
  carrier,
  carrierCode: String(logisticsCompany),
  truckModel: '',
  truckStructure: '',
})
/**
 * The vehicle number goes into code, where a parcel has its logistics code. by tells the two apart
 * when shipmentInfo reads them back.
 */
const truck = ({ vehicleNo: code = '', vehicleModel: truckModel = '', vehicleStructure: truckStructure = '' }: Sent) => ({
  by: 'truck' as const,
  code,
  carrier: '',
  carrierCode: '',
  truckModel,
  truckStructure,
})
