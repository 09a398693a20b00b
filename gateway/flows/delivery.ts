import type { DeliverTypeInfo, IdAndNum } from '@/api/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { personName } from '../views/orders'
import { newId, type World } from '../world'
import { now } from '../world/dates'
import type { FileInfo } from '../world/files'
import type { Order } from '../world/orders'
import {
  consigneeOf,
  findNote,
  noteCode,
  noteRow,
  openOf,
  pendingOf,
  round,
  type Fault,
  type NoteRow,
  type ShipmentNote,
} from '../world/shipmentNotes'
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { giveStep } from './todos'

// From the store to the buyer, and back and forth about what was wrong: 65 ship, 71 confirm the address, 68 say how it
// travels, 66 receive, 70 hand in the paper that was signed; 67 and 72 answer for a fault, 69 answer an appeal.

/** Prepared, and not on its way yet. */
export const preparedOf = (world: World, order: Order, goodsId: string) =>
  world.shipmentNotes
    .filter((note) => note.orderId === order.id && note.status < 3 && !note.isAgain)
    .reduce((sum, { rows }) => sum + (rows.find((row) => row.goodsId === goodsId)?.sent ?? 0), 0)

export interface Sending {
  delivery: DeliverTypeInfo
  /** The buyer looks at the address first. */
  checksAddress: boolean
}

/** The seller puts goods together for a shipment. */
export function shipGoods(world: World, order: Order, chosen: IdAndNum[], sending: Sending): ShipmentNote {
  const left = (goodsId: string) => {
    const { ordered, shipped } = byId(order.goods, goodsId, '物料')
    return round(ordered - shipped - preparedOf(world, order, goodsId))
  }
  const rows = chosenGoods(chosen, left, '本次发货数量').map(([goodsId, sent]) => noteRow(goodsId, sent))
  const note = write(world, order, rows, false)
  send(world, order, note, sending)
  if (order.goods.every(({ id }) => left(id) <= 0)) finishTodos(world, order.id, 65)
  return note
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

/** Sends it off, or leaves it in the store until the address or the way is known. */
export function send(world: World, order: Order, note: ShipmentNote, { delivery, checksAddress }: Sending): void {
  if (note.status > 2) throw refuse('该发运单已发货')
  note.delivery = delivery
  finishTodos(world, note.id, 68)
  if (!checksAddress) return goOn(world, order, note)
  note.status = 1
  give(world, 71, order, note)
}

export function confirmAddress(world: World, order: Order, note: ShipmentNote, consignee: ShipmentNote['consignee']): void {
  if (!finishTodos(world, note.id, 71).length) throw refuse('该地址已确认')
  note.consignee = consignee
  goOn(world, order, note)
}

function goOn(world: World, order: Order, note: ShipmentNote): void {
  if (!note.delivery.sendType) {
    note.status = 2
    give(world, 68, order, note)
    return
  }
  Object.assign(note, { status: 3, sentTime: now() })
  const [first] = note.delivery.sendDataList
  const isParcel = Number(note.delivery.sendType) === 1
  order.shipments.push({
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
  })
  if (!note.isAgain) for (const { goodsId, sent } of note.rows) byId(order.goods, goodsId).shipped += sent
  give(world, 66, order, note)
  give(world, 70, order, note)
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
  if (!needsNoCheck && !waitingTodo(world, order.id, 87)) giveStep(world, 87, order)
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
  give(world, 67, order, note)
}

function closeReceipt(world: World, order: Order, note: ShipmentNote): void {
  if (note.rows.some((row) => pendingOf(row) > 0)) return
  Object.assign(note, { status: 4, signTime: note.signTime || now() })
  const shipment = order.shipments.find(({ id }) => id === note.id)
  if (shipment) Object.assign(shipment, { received: true, endTime: note.signTime })
  finishTodos(world, note.id, 66)
}

/** The seller says that nothing was wrong. */
export function appeal(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], fault: Omit<Fault, 'id' | 'by' | 'time'>): void {
  for (const [goodsId, num] of chosenGoods(chosen, of(note, openOf), '申诉数量')) byRow(note, goodsId).appealed += num
  note.faults.push({ ...fault, id: newId(world), by: 'sender', time: now() })
  closeAnswer(world, note)
  give(world, 69, order, note)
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
  if (note.rows.every((row) => openOf(row) <= 0)) finishTodos(world, note.id, 67, 72)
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
  if (note.rows.every(({ appealed }) => appealed <= 0)) finishTodos(world, note.id, 69)
  if (!revokes) give(world, 72, order, note)
}

export function handInVoucher(world: World, note: ShipmentNote, photos: FileInfo[]): void {
  if (!photos.length) throw refuse('请上传签收凭证')
  if (!finishTodos(world, note.id, 70).length) throw refuse('该签收凭证已上传')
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

const SAMPLE = { kind: 1, text: '外箱有压痕，其中一件无法使用', photos: [], personId: '' }

/** Brings a shipment so far that this step waits, and gives the todo. */
export function bringTo(world: World, code: number, order: Order): Todo {
  const sending = { delivery: { sendDataList: [] }, checksAddress: code === 71 }
  const one = (id: string) => [{ id, num: 1 }]
  if (code === 68 || code === 71) {
    const goods = order.goods.find(({ id, ordered, shipped }) => ordered - shipped - preparedOf(world, order, id) > 1)
    if (goods) return waitingTodo(world, shipGoods(world, order, one(goods.id), sending).id, code)!
  }
  const note = findNote(world, order.shipments[0]?.id)
  const row = note?.rows.find((row) => pendingOf(row) > 1)
  if (!note || !row || ![67, 69, 72].includes(code)) return giveStep(world, code, order)
  markAbnormal(world, order, note, one(row.goodsId), { ...SAMPLE, personId: order.buyerPersonId })
  if (code !== 67) appeal(world, order, note, one(row.goodsId), { ...SAMPLE, text: '出库时外箱完好', personId: order.sellerPersonId })
  if (code === 72) answerAppeal(world, order, note, one(row.goodsId), false)
  return waitingTodo(world, note.id, code)!
}
