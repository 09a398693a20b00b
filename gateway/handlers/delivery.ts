/*
 * Takes goods from the seller to the buyer and settles what arrived wrong. Sending makes or
 * completes a shipment note; on arrival its rows are confirmed or marked abnormal, and a mark can
 * be appealed against, answered, or made up for by shipping again. The handlers check the form and
 * find the note with its order, then leave the quantities to the flows. Their answers join the
 * rows of a note to the goods of its order.
 */
import type { DeliverRow, SendGoodsBody } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { confirmAddress, keepAddress, marksOf, send, shipGoods } from '../flows/delivery'
import { answerAppeal, appeal, handInVoucher, markAbnormal, receive, shipAgain } from '../flows/receipt'
import { refuse } from '../refuse'
import { companyName, contractHead, personName } from '../views/orders'
import type { World } from '../world'
import type { Goods, Order } from '../world/orders'
import { consigneeOf, findNote, openOf, pendingOf, preparedOf, stateOf, type NoteRow, type ShipmentNote } from '../world/shipmentNotes'

/** Shipping, receiving, and what is said when something was wrong. */
export default {
  deliverTodoApi: {
    getLogCompany: () => CARRIERS,
    getSendInfo65({ world, query }) {
      const { order, note } = subjectOf(world, query.todoId)
      const { name, phone, address } = note?.consignee ?? consigneeOf(order)
      return {
        asnId: note?.id ?? '',
        deliverId: order.id,
        orderCode: order.code,
        contractCode: contractHead(order).contractCode,
        companyName: companyName(world, order.buyerId),
        consigneeUserName: name,
        consigneeUserPhone: phone,
        consigneeUserAddress: address,
        idAndNumList: note?.rows.map(({ goodsId, sent }) => ({ id: goodsId, num: sent })),
        deliverTypeInfo: note?.delivery,
      }
    },
    // The search ignores case and outer spaces and looks at code and name together, so 'wl-4'
    // finds the goods with code WL-41. An empty search matches everything, because any text
    // includes the empty one.
    getMaterialTable({ world, query }) {
      const order = byId(world.orders, query.deliverId, '订单')
      const wanted = query.condition?.trim().toLowerCase() ?? ''
      return order.goods
        .map((goods) => ({ ...material(order, goods), sendNum: goods.shipped, hasBackNum: preparedOf(world, order, goods.id) }))
        .filter(({ deliverablesCode, deliverablesName }) => `${deliverablesCode} ${deliverablesName}`.toLowerCase().includes(wanted))
    },
    getMaterial({ world, query }) {
      const order = byId(world.orders, query.orderId, '订单')
      return order.goods.map((goods) => ({ ...material(order, goods), sendNum: goods.shipped }))
    },
    sendGoods({ world, body }) {
      const note = ship(world, body)
      // The status is read after shipping, so it tells what became of the note.
      return { asnId: note.id, asnCode: note.code, resultCode: note.status }
    },

    // An incomplete address is refused before anything is written. The address goes to the note in
    // any case, and is kept for later only when the user asks for that.
    confirmAdress({ world, body }) {
      const { order, note } = noteOf(world, body.asnId)
      const { consigneeUserName: name, consigneeUserPhone: phone, consigneeUserAddress: address } = body
      if (!name || !phone || !address) throw refuse('收货地址不完整')
      confirmAddress(world, order, note, { name, phone, address })
      if (body.isSaveToClient) keepAddress(world, order, { name, phone, address })
      return { companyName: companyName(world, order.sellerId) }
    },
    reseriveTable({ world, query }) {
      const { order, note } = noteOf(world, query.asnId)
      // These totals run over the goods of the whole order and so take in its other shipments,
      // while the rows listed are those of this note with something still pending.
      const sum = (count: (goods: Goods) => number) => order.goods.reduce((total, goods) => total + count(goods), 0)
      return {
        substituteDeliverablesDtoList: rowsOf(
          order,
          note,
          (row) => pendingOf(row) > 0,
          (row) => ({ sendNum: pendingOf(row) }),
        ),
        sendNum: sum(({ shipped }) => shipped),
        receiveNum: sum(({ received }) => received),
        errNum: sum(({ abnormal }) => abnormal),
      }
    },
    // Operation 1, as number or text, confirms the goods. Any other value reports them as abnormal
    // and needs a kind, a description and at least one photo.
    confirmGoods({ world, me, body }) {
      const { order, note } = noteOf(world, body.asnId)
      if (Number(body.operateType) === 1) receive(world, order, note, body.idAndNumVoList, body.isCheck)
      else {
        if (!body.errType || !body.errNode || !body.uploadFileSaveVo?.length) throw refuse('请填写异常信息')
        // Reports and appeals take this same shape, with the user as the one who speaks;
        // getErrInfo later lists both together.
        const fault = { kind: Number(body.errType), text: body.errNode, photos: body.uploadFileSaveVo, personId: me.id }
        markAbnormal(world, order, note, body.idAndNumVoList, fault)
      }
      return null
    },

    abnormalMat({ world, query }) {
      const { order, note } = noteOf(world, byId(world.todos, query.todoId, '待办').businessId)
      // Zero is sent as null for the last two: a row with 10 sent, 3 abnormal and nothing appealed
      // or resent gives 10, 3, null, null.
      const quantities = ({ sent, abnormal, appealed, resent }: NoteRow) => ({
        sendNum: sent,
        errNum: abnormal,
        appealNum: appealed || null,
        replenishedNum: resent || null,
      })
      // Only rows that still have something open are listed, so a row drops out once it is
      // settled.
      return {
        deliverId: order.id,
        abnormalMaterialIdList: marksOf(note),
        substituteDeliverablesDtoList: rowsOf(order, note, (row) => openOf(row) > 0, quantities),
      }
    },
    // The counterpart of the abnormal report in confirmGoods: the same three things are required,
    // and an empty list of photos counts as none.
    abnormalDone({ world, me, body }) {
      const { order, note } = noteOf(world, body.asnId)
      if (!body.appealType || !body.appealNode || !body.uploadFileSaveVo?.length) throw refuse('请填写申诉信息')
      const fault = { kind: Number(body.appealType), text: body.appealNode, photos: body.uploadFileSaveVo, personId: me.id }
      appeal(world, order, note, body.idAndNumVoList, fault)
      return { asnId: note.id, asnCode: note.code }
    },
    // Lists only the rows with an appealed quantity, which are the ones the answer is about.
    appealDoneTable({ world, query }) {
      const { order, note } = noteOf(world, byId(world.todos, query.todoId, '待办').businessId)
      const quantities = ({ sent, appealed }: NoteRow) => ({ sendNum: sent, appealNum: appealed })
      return {
        asnOrderId: note.id,
        abnormalMaterialIdList: marksOf(note),
        substituteDeliverablesDtoList: rowsOf(order, note, ({ appealed }) => appealed > 0, quantities),
      }
    },
    // Both answers take the same way. The flag tells whether the abnormal mark is revoked, and the
    // reason arrives under a different name for each.
    appealMove: (call) => answer(call, true, call.body.undoExceptionNode),
    appealRefuse: (call) => answer(call, false, call.body.rejectAppealNote),

    upServeInfo({ world, body }) {
      handInVoucher(world, noteOf(world, body.asnId).note, body.uploadFileSaveVo ?? [])
      return null
    },
    getAsnRecord({ world, query }) {
      const { order, note } = noteOf(world, query.id)
      const buyer = companyName(world, order.buyerId)
      const seller = byId(world.companies, order.sellerId, '公司')
      // Unlike in reseriveTable, these sums cover the rows of this one note.
      const sum = (count: (row: NoteRow) => number) => note.rows.reduce((total, row) => total + count(row), 0)
      // The receiving side shows the consignee written on the note, not the buyer's own contact.
      // The sending side is looked up now, so it follows later changes to the seller's person or
      // address.
      return {
        orderCode: order.code,
        contractCode: contractHead(order).contractCode,
        asnCode: note.code,
        status: stateOf(note),
        sendType: note.delivery.sendType,
        sendAllNum: sum(({ sent }) => sent),
        putAllNum: sum(({ received }) => received),
        sendTime: note.sentTime,
        signTime: note.signTime,
        purchaseDeliverCompanyInfo: {
          companyName: buyer,
          fullName: note.consignee.name,
          mobile: note.consignee.phone,
          address: note.consignee.address,
        },
        saleDeliverCompanyInfo: {
          companyName: seller.name,
          fullName: personName(world, order.sellerPersonId),
          mobile: byId(world.people, order.sellerPersonId, '用户').mobile,
          address: seller.address,
        },
        deliverTypeInfoJsonDtoList: note.delivery.sendDataList,
        substituteDeliverablesDtoList: rowsOf(
          order,
          note,
          () => true,
          ({ sent }) => ({ sendNum: sent, deliverNote: order.note }),
        ),
      }
    },
    getErrInfo({ world, query }) {
      const { order, note } = noteOf(world, query.id)
      // The side that spoke decides both processType and the key for the name: a receiver gives 1
      // and consigneeUserName, anyone else 2 and sendUserName. The phone has one key for both, and
      // is empty when the person cannot be found.
      return {
        substituteDeliverablesDtos: rowsOf(
          order,
          note,
          () => true,
          ({ sent, received }) => ({ sendNum: sent, putNum: received }),
        ),
        abnormalMaterialRecordDtos: note.faults.map(({ by, kind, text, photos, personId, time }) => ({
          processType: by === 'receiver' ? 1 : 2,
          [by === 'receiver' ? 'consigneeUserName' : 'sendUserName']: personName(world, personId),
          consigneeUserPhone: world.people.find(({ id }) => id === personId)?.mobile ?? '',
          abnormalType: kind,
          createTime: time,
          abnormalDescription: text,
          fileReturnDtoList: photos,
        })),
      }
    },
  },
  orderApi: { logisticsCompany: () => CARRIERS },
} satisfies Handlers

/**
 * Standing below the handlers is fine, as they read it only when called. Using it directly in the
 * object above, without a function, would throw while the module loads.
 */
const CARRIERS = [
  { id: '4710', name: '圆通速递', code: 'yuantong' },
  { id: '4711', name: '韵达快递', code: 'yunda' },
  { id: '4712', name: '中通快递', code: 'zhongtong' },
  { id: '4713', name: '云岭速运', code: 'yunling' },
]

/** A prepared note, goods that make up for others, or new ones. */
function ship(world: World, body: SendGoodsBody): ShipmentNote {
  // Shared by the three ways of sending below.
  const sending = { delivery: body.deliverTypeInfoVo, checksAddress: body.isCheck }
  if (body.asnId) {
    // The rows were fixed when the note was prepared, so quantities in the request are not passed
    // on here.
    const { order, note } = noteOf(world, body.asnId)
    send(world, order, note, sending)
    return note
  }
  const order = byId(world.orders, body.deliverId, '订单')
  if (!body.isAbnormal) return shipGoods(world, order, body.idAndNumVoList, sending)
  // The first item alone tells which report this is about, so items of one request should belong
  // to the same note. An empty list gives 'undefined', which matches no report and is refused.
  const mark = String(body.idAndNumVoList[0]?.abnormalMaterialId)
  // The request names the report and not the note, so the note is found through the faults it
  // holds.
  const note = world.shipmentNotes.find(({ faults }) => faults.some(({ id }) => id === mark))
  if (!note) throw refuse('没有找到该异常记录')
  return shipAgain(world, order, note, body.idAndNumVoList, sending)
}

/**
 * A reason and at least one picture are needed to grant an appeal just as to refuse it. The reason
 * is only checked for presence here; the flow receives the rows and the decision.
 */
function answer({ world, body }: Call, revokes: boolean, reason: string) {
  if (!reason || !body.uploadFileSaveVo?.length) throw refuse('请填写理由并上传图片')
  const { order, note } = noteOf(world, body.asnId)
  answerAppeal(world, order, note, body.idAndNumVoList, revokes)
  return null
}

/**
 * Refuses an unknown note itself, so callers can use the result without checking it.
 */
function noteOf(world: World, id: unknown): { order: Order; note: ShipmentNote } {
  const note = findNote(world, id)
  if (!note) throw refuse('没有找到该发运单')
  return { note, order: byId(world.orders, note.orderId, '订单') }
}

/** A todo is about an order that waits to be shipped, or about a note. */
function subjectOf(world: World, todoId: unknown): { order: Order; note?: ShipmentNote } {
  const { businessId } = byId(world.todos, todoId, '待办')
  // Orders are tried first. An id that belongs to none is taken for a note, and noteOf refuses it
  // if there is no such note either.
  const order = world.orders.find(({ id }) => id === businessId)
  return order ? { order } : noteOf(world, businessId)
}

/** A row of goods as the client lists it. */
export const material = (order: Order, { id, name, brand, model, unit, ordered }: Goods): DeliverRow => ({
  id,
  projectCode: order.projectCode,
  deliverablesCode: `WL-${id}`,
  deliverablesUnifyName: name,
  deliverablesName: name,
  deliverablesBrand: brand,
  deliverablesModel: model,
  deliverablesUnit: unit,
  deliverablesNum: ordered,
  deliveryDate: order.deliveryDay,
  note: order.note,
})

/** The materials of a note for which this is true, with the quantities that a call tells. */
const rowsOf = (order: Order, note: ShipmentNote, fits: (row: NoteRow) => boolean, quantities: (row: NoteRow) => Partial<DeliverRow>) =>
  note.rows.filter(fits).map((row) => ({ ...material(order, byId(order.goods, row.goodsId, '物料')), ...quantities(row) }))
