import type { DeliverTypeInfo, IdAndNum } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { companyName, personName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { now } from '../world/dates'
import type { FileInfo } from '../world/files'
import { awaitsReceipt, isQuick, isReceived, QUICK_STATUS, type Goods, type Order, type Shipment } from '../world/orders'
import {
  consigneeOf,
  findNote,
  isToShip,
  leftOf,
  noteCode,
  noteFor,
  noteRow,
  openOf,
  pendingOf,
  type Fault,
  type NoteRow,
  type ShipmentNote,
} from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// From the store to the buyer: the seller ships, the buyer confirms the address, the seller says how the goods travel, and the
// buyer receives them. What was wrong goes back and forth: the seller answers for it or appeals, and the buyer answers the appeal.

export interface Sending {
  delivery: DeliverTypeInfo
  /** The buyer looks at the address first. */
  checksAddress: boolean
}

/** The seller puts goods together for a shipment. */
export function shipGoods(world: World, order: Order, chosen: IdAndNum[], sending: Sending): ShipmentNote {
  const left = (goodsId: string) => leftOf(world, order, byId(order.goods, goodsId, '物料'))
  // whoever chooses all goods also chooses those that have gone already
  const wanted = chosen.filter(({ num }) => num !== 0)
  const rows = chosenGoods(wanted, left, '本次发货数量').map(([goodsId, sent]) => noteRow(goodsId, sent))
  const note = write(world, order, rows, false)
  send(world, order, note, sending)
  closeShipping(world, order)
  return note
}

/** What the shipping desk writes down of a parcel or a truck. */
export type Load = Pick<
  Shipment,
  'by' | 'code' | 'carrier' | 'carrierCode' | 'truckModel' | 'truckStructure' | 'senderName' | 'sentPictures'
> &
  Required<Pick<Shipment, 'consignee' | 'desk'>>

/** The seller's shipping desk sends goods, asked by no todo. All that is left of them goes with the last of the loads. */
export function shipLoads(world: World, order: Order, loads: readonly Load[], goods: readonly Goods[]): void {
  if (!isToShip(world, order)) throw refuse('该订单当前没有可发的货物')
  if (!loads.length) throw refuse('请填写发货信息')
  if (loads.some(({ sentPictures }) => !sentPictures.length)) throw refuse('请上传发货图片')
  const rows = goods.map((row) => ({ goodsId: row.id, num: leftOf(world, order, row) })).filter(({ num }) => num > 0)
  for (const [place, load] of loads.entries()) {
    const shipment: Shipment = {
      ...load,
      id: newId(world),
      goods: place === loads.length - 1 ? rows : [],
      received: false,
      startTime: now(),
      endTime: '',
      receivedPictures: [],
      notePictures: [],
    }
    const note = noteFor(order, shipment)
    world.shipmentNotes.push(note)
    depart(world, order, note, shipment)
  }
  announce(world, order)
  closeShipping(world, order)
}

function closeShipping(world: World, order: Order): void {
  if (!isToShip(world, order)) finishTodos(world, order.id, TODO.ship)
}

function write(world: World, order: Order, rows: NoteRow[], isAgain: boolean): ShipmentNote {
  const id = newId(world)
  const note: ShipmentNote = {
    id,
    code: noteCode(id),
    orderId: order.id,
    status: 2,
    delivery: { sendDataList: [] },
    rows,
    consignee: consigneeOf(order),
    isAgain,
    faults: [],
    vouchers: [],
    sentTime: '',
    signTime: '',
  }
  world.shipmentNotes.push(note)
  return note
}

/** Sends the goods of a note off, or leaves them in the store until the address or the way is known. */
export function send(world: World, order: Order, note: ShipmentNote, { delivery, checksAddress }: Sending): void {
  if (note.status > 2) throw refuse('该发运单已发货')
  note.delivery = delivery
  finishTodos(world, note.id, TODO.enterLogistics)
  if (!checksAddress) return takeOn(world, order, note)
  note.status = 1
  give(world, TODO.confirmAddress, order, note)
}

export function confirmAddress(world: World, order: Order, note: ShipmentNote, consignee: ShipmentNote['consignee']): void {
  if (!finishTodos(world, note.id, TODO.confirmAddress).length) throw refuse('该地址已确认')
  note.consignee = consignee
  takeOn(world, order, note)
}

/** The seller finds the address in its book of customers next time. */
export function keepAddress(world: World, { buyerId, sellerId }: Order, { name, phone, address }: ShipmentNote['consignee']): void {
  const customer = world.counterparties.find((one) => one.ownerId === sellerId && one.side === 'customer' && one.linkedId === buyerId)
  if (!customer) return
  customer.contactAddress = address
  if (!customer.contacts.some((contact) => contact.phone === phone && contact.address === address)) {
    customer.contacts.push({ id: newId(world), name, phone, email: '', address })
  }
}

/** The address is right: the goods leave, or stay in the store until their way is known. */
function takeOn(world: World, order: Order, note: ShipmentNote): void {
  if (!note.delivery.sendType) {
    note.status = 2
    give(world, TODO.enterLogistics, order, note)
    return
  }
  Object.assign(note, { status: 3, sentTime: now() })
  const [first] = note.delivery.sendDataList
  const isParcel = Number(note.delivery.sendType) === 1
  depart(world, order, note, {
    id: note.id,
    by: isParcel ? 'carrier' : 'truck',
    code: (isParcel ? first?.logisticsCode : first?.vehicleNo) ?? '',
    carrier: first?.logisticsCompanyName ?? '',
    carrierCode: String(first?.logisticsCompany ?? ''),
    truckModel: '',
    truckStructure: '',
    goods: note.rows.map(({ goodsId, sent }) => ({ goodsId, num: sent })),
    received: false,
    startTime: note.sentTime,
    endTime: '',
    senderName: personName(world, order.sellerPersonId),
    sentPictures: note.delivery.sendDataList.flatMap(({ annexList }) => annexList as FileInfo[]),
    receivedPictures: [],
    notePictures: [],
    // the buyer may have changed it; on a note the region stands in the address
    consignee: { ...note.consignee, region: '' },
  })
  announce(world, order)
}

const announce = (world: World, order: Order) =>
  tell(world, order, 'buyer', `${companyName(world, order.sellerId)}已为订单 ${order.code} 发货，请注意查收`)

function depart(world: World, order: Order, note: ShipmentNote, shipment: Shipment): void {
  order.shipments.push(shipment)
  // what a single load of several holds is not always told
  if (!note.rows.length) return
  if (!note.isAgain) for (const { goodsId, sent } of note.rows) byId(order.goods, goodsId).shipped += sent
  if (isQuick(order) && order.status === QUICK_STATUS.running && order.goods.every(({ shipped, ordered }) => shipped >= ordered))
    order.status = QUICK_STATUS.arriving
  give(world, TODO.receive, order, note)
  give(world, TODO.uploadDeliveryReceipt, order, note)
}

/** The buyer has got so much. Without a check of their own the goods count as accepted. */
export function receive(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], needsNoCheck: boolean): void {
  for (const [goodsId, num] of chosenGoods(chosen, of(note, pendingOf), '本次收货数量')) {
    byRow(note, goodsId).received += num
    const goods = byId(order.goods, goodsId)
    goods.received += num
    if (needsNoCheck) goods.accepted += num
  }
  closeReceipt(world, order, note)
  if (!needsNoCheck) askToAccept(world, order)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已确认收货：订单 ${order.code}，发运单 ${note.code}`)
  goOn(world, order)
}

function askToAccept(world: World, order: Order): void {
  if (!waitingTodo(world, order.id, TODO.acceptGoods)) giveStep(world, TODO.acceptGoods, order)
}

/** All of a parcel or a truck load has come. Only goods of a project are checked besides. */
export function receiveShipment(world: World, order: Order, shipment: Shipment): void {
  if (shipment.received) throw refuse('该批货物已确认收货')
  receiveRest(world, order, findNote(world, shipment.id)!)
}

function receiveRest(world: World, order: Order, note: ShipmentNote): void {
  const rest = note.rows.filter((row) => pendingOf(row) > 0).map((row) => ({ id: row.goodsId, num: pendingOf(row) }))
  if (rest.length) receive(world, order, note, rest, isQuick(order))
  else closeReceipt(world, order, note)
}

/** The buyer says of an order as a whole whether all goods are there. If they are, nothing is wrong with them any more. */
export function receiveOrder(world: World, order: Order, complete: boolean): void {
  if (!awaitsReceipt(order)) throw refuse('货物尚未全部发出，或已确认收货')
  if (!complete) {
    order.receipt = 2
    return tell(world, order, 'seller', `${companyName(world, order.buyerId)}反馈订单 ${order.code} 的货物尚未收全`)
  }
  for (const shipment of order.shipments) {
    const note = findNote(world, shipment.id)!
    for (const row of note.rows) {
      byId(order.goods, row.goodsId).abnormal -= row.abnormal - row.resent
      Object.assign(row, { abnormal: row.resent, appealed: 0 })
    }
    finishTodos(world, note.id, TODO.answerReceiptFault, TODO.answerReceiptAppeal, TODO.answerReceiptFaultAgain)
    receiveRest(world, order, note)
  }
}

export function markAbnormal(
  world: World,
  order: Order,
  note: ShipmentNote,
  chosen: IdAndNum[],
  fault: Omit<Fault, 'id' | 'by' | 'time'>,
): void {
  for (const [goodsId, num] of chosenGoods(chosen, of(note, pendingOf), '异常数量')) {
    byRow(note, goodsId).abnormal += num
    byId(order.goods, goodsId).abnormal += num
  }
  note.faults.push({ ...fault, id: newId(world), by: 'receiver', time: now() })
  closeReceipt(world, order, note)
  give(world, TODO.answerReceiptFault, order, note)
}

function closeReceipt(world: World, order: Order, note: ShipmentNote): void {
  if (!isReceived(order)) order.receipt = 2
  if (note.rows.some((row) => pendingOf(row) > 0)) return
  Object.assign(note, { status: 4, signTime: note.signTime || now() })
  const shipment = order.shipments.find(({ id }) => id === note.id)
  if (shipment) Object.assign(shipment, { received: true, endTime: note.signTime })
  finishTodos(world, note.id, TODO.receive)
}

/** The seller says that nothing was wrong. */
export function appeal(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], fault: Omit<Fault, 'id' | 'by' | 'time'>): void {
  for (const [goodsId, num] of chosenGoods(chosen, of(note, openOf), '申诉数量')) byRow(note, goodsId).appealed += num
  note.faults.push({ ...fault, id: newId(world), by: 'sender', time: now() })
  closeAnswer(world, note)
  give(world, TODO.answerReceiptAppeal, order, note)
}

/** The seller makes up for what was wrong. */
export function shipAgain(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], sending: Sending): ShipmentNote {
  const rows = chosenGoods(chosen, of(note, openOf), '补发数量')
  for (const [goodsId, num] of rows) {
    byRow(note, goodsId).resent += num
    byId(order.goods, goodsId).abnormal -= num
  }
  closeAnswer(world, note)
  return makeUp(world, order, rows, sending)
}

/** A shipment for goods that were no good. */
export function makeUp(world: World, order: Order, chosen: [goodsId: string, num: number][], sending: Sending): ShipmentNote {
  const rows = chosen.map(([goodsId, sent]) => noteRow(goodsId, sent))
  const note = write(world, order, rows, true)
  send(world, order, note, sending)
  return note
}

function closeAnswer(world: World, note: ShipmentNote): void {
  if (note.rows.every((row) => openOf(row) <= 0)) finishTodos(world, note.id, TODO.answerReceiptFault, TODO.answerReceiptFaultAgain)
}

/** The buyer takes its mark back, or stands by it. */
export function answerAppeal(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], revokes: boolean): void {
  for (const [goodsId, num] of chosenGoods(
    chosen,
    of(note, ({ appealed }) => appealed),
    '处理数量',
  )) {
    const row = byRow(note, goodsId)
    row.appealed -= num
    if (!revokes) continue
    row.abnormal -= num
    row.received += num
    const goods = byId(order.goods, goodsId)
    goods.abnormal -= num
    goods.received += num
  }
  if (note.rows.every(({ appealed }) => appealed <= 0)) finishTodos(world, note.id, TODO.answerReceiptAppeal)
  if (!revokes) return void give(world, TODO.answerReceiptFaultAgain, order, note)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}已撤销订单 ${order.code} 的收货异常`)
  // what the buyer takes after all is judged like any other goods
  askToAccept(world, order)
  goOn(world, order)
}

export function handInVoucher(world: World, note: ShipmentNote, photos: FileInfo[]): void {
  if (!photos.length) throw refuse('请上传签收凭证')
  if (!finishTodos(world, note.id, TODO.uploadDeliveryReceipt).length) throw refuse('该签收凭证已上传')
  note.vouchers = photos
}

/** Somebody has to do something about a note, once. */
function give(world: World, code: number, order: Order, note: ShipmentNote): Todo {
  const todo = waitingTodo(world, note.id, code) ?? giveStep(world, code, order, { businessId: note.id })
  todo.queryInfo.abnormalMaterialIdList = marksOf(note)
  return todo
}

export const marksOf = ({ faults }: ShipmentNote) => faults.filter(({ by }) => by === 'receiver').map(({ id }) => id)

const byRow = (note: ShipmentNote, goodsId: string) => note.rows.find((row) => row.goodsId === goodsId)!
const of = (note: ShipmentNote, count: (row: NoteRow) => number) => (goodsId: string) => {
  const row = byRow(note, goodsId)
  return row ? count(row) : 0
}
