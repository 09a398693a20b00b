import type { IdAndNum } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { now } from '../world/dates'
import type { FileInfo } from '../world/files'
import { awaitsReceipt, isQuick, isReceived, type Order, type Shipment } from '../world/orders'
import { findNote, openOf, pendingOf, type Fault, type NoteRow, type ShipmentNote } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'
import { makeUp, giveNoteStep, type Sending } from './delivery'

// The buyer receives goods. What was wrong goes back and forth: the seller answers for it or appeals, and the buyer answers the
// appeal.

/** The buyer has got so much. Without a check of their own the goods count as accepted. */
export function receive(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], needsNoCheck: boolean): void {
  // The limit is what is still pending on this note, not on the order as a whole.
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
  // A shipment and its note have the same id.
  receiveRest(world, order, findNote(world, shipment.id)!)
}

function receiveRest(world: World, order: Order, note: ShipmentNote): void {
  const rest = note.rows.filter((row) => pendingOf(row) > 0).map((row) => ({ id: row.goodsId, num: pendingOf(row) }))
  // With nothing pending there are no amounts to book, but the note still has to be closed.
  if (rest.length) receive(world, order, note, rest, isQuick(order))
  else closeReceipt(world, order, note)
}

/** The buyer says of an order as a whole whether all goods are there. If they are, nothing is wrong with them any more. */
export function receiveOrder(world: World, order: Order, complete: boolean): void {
  if (!awaitsReceipt(order)) throw refuse('货物尚未全部发出，或已确认收货')
  // A negative answer changes no note or counter; it only marks the order and tells the seller.
  if (!complete) {
    order.receipt = 2
    return tell(world, order, 'seller', `${companyName(world, order.buyerId)}反馈订单 ${order.code} 的货物尚未收全`)
  }
  for (const shipment of order.shipments) {
    const note = findNote(world, shipment.id)!
    for (const row of note.rows) {
      // Must come before the row is reset, as it reads the old mark. shipAgain has already taken
      // the resent amount off the order, so with 5 abnormal and 2 resent only 3 are subtracted
      // here, and the row keeps 2.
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
  // Faulty goods are no longer pending, so marking the last of them can close the note without
  // anything being received.
  closeReceipt(world, order, note)
  // it holds all that is open now
  finishTodos(world, note.id, TODO.answerReceiptFaultAgain)
  giveNoteStep(world, TODO.answerReceiptFault, order, note)
}

/**
 * Safe to call after a partial receipt: the order's receipt is set, but the note stays open while
 * any row has goods pending. It can also run again on a closed note, which keeps its first
 * signTime.
 */
function closeReceipt(world: World, order: Order, note: ShipmentNote): void {
  if (!isReceived(order)) order.receipt = 2
  if (note.rows.some((row) => pendingOf(row) > 0)) return
  Object.assign(note, { status: 4, signTime: note.signTime || now() })
  const shipment = order.shipments.find(({ id }) => id === note.id)
  // A parcel whose goods were all marked abnormal is closed but gets no endTime. If the buyer
  // later takes some of them, the next call fills it in with the time of signing.
  const isTaken = !note.rows.length || note.rows.some(({ received }) => received > 0)
  if (shipment) Object.assign(shipment, { received: true, endTime: isTaken ? note.signTime : '' })
  finishTodos(world, note.id, TODO.receive)
}

/** The seller says that nothing was wrong. */
export function appeal(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], fault: Omit<Fault, 'id' | 'by' | 'time'>): void {
  for (const [goodsId, num] of chosenGoods(chosen, of(note, openOf), '申诉数量')) byRow(note, goodsId).appealed += num
  note.faults.push({ ...fault, id: newId(world), by: 'sender', time: now() })
  // Appealed goods count as answered, so this must follow the counting above.
  closeAnswer(world, note)
  giveNoteStep(world, TODO.answerReceiptAppeal, order, note)
}

/** The seller makes up for what was wrong. */
export function shipAgain(world: World, order: Order, note: ShipmentNote, chosen: IdAndNum[], sending: Sending): ShipmentNote {
  const rows = chosenGoods(chosen, of(note, openOf), '补发数量')
  for (const [goodsId, num] of rows) {
    // The row keeps its abnormal count and records the replacement beside it, while the order's
    // count falls at once: of 5 abnormal with 2 sent again, the row shows 5 and 2, the order 3.
    byRow(note, goodsId).resent += num
    byId(order.goods, goodsId).abnormal -= num
  }
  closeAnswer(world, note)
  return makeUp(world, order, rows, sending)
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
    // Standing by the mark only ends the appeal: the goods stay abnormal on the row and on the
    // order.
    if (!revokes) continue
    row.abnormal -= num
    row.received += num
    const goods = byId(order.goods, goodsId)
    goods.abnormal -= num
    goods.received += num
  }
  if (note.rows.every(({ appealed }) => appealed <= 0)) finishTodos(world, note.id, TODO.answerReceiptAppeal)
  if (!revokes) {
    // The first request for an answer gives way to the renewed one, so the seller does not have
    // both waiting.
    finishTodos(world, note.id, TODO.answerReceiptFault)
    giveNoteStep(world, TODO.answerReceiptFaultAgain, order, note)
    return
  }
  // Needed although the note may be closed already: goods now received can give the shipment its
  // endTime.
  closeReceipt(world, order, note)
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

const byRow = (note: ShipmentNote, goodsId: string) => note.rows.find((row) => row.goodsId === goodsId)!
/**
 * Gives chosenGoods a limit per goods id. Goods that are not on the note count as 0, since byRow
 * finds no row for them despite its type.
 */
const of = (note: ShipmentNote, count: (row: NoteRow) => number) => (goodsId: string) => {
  const row = byRow(note, goodsId)
  return row ? count(row) : 0
}
