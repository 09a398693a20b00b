import type { DeliverTypeInfo, IdAndNum } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { day, now } from '../world/dates'
import type { FileInfo } from '../world/files'
import { isQuick, isUnderWay, QUICK_STATUS, type Goods, type Order, type Shipment } from '../world/orders'
import { consigneeOf, isToShip, leftOf, noteCode, noteFor, noteRow, type NoteRow, type ShipmentNote } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { tell } from './messages'
import { giveStep } from './todos'

// From the store to the buyer: the seller ships, the buyer confirms the address, and the seller says how the goods travel.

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
  'by' | 'code' | 'carrier' | 'carrierCode' | 'truckModel' | 'truckStructure' | 'senderName' | 'senderPhone' | 'sentPictures'
> &
  Required<Pick<Shipment, 'consignee' | 'desk'>>

/**
 * The seller's shipping desk sends goods, asked by no todo. All that is left of them goes with the last of the loads. `follows`: one
 * more parcel of a quick order, whose goods are all out.
 */
export function shipLoads(world: World, order: Order, loads: readonly Load[], goods: readonly Goods[], remark = '', follows = false): void {
  if (!isToShip(world, order) && !(follows && isQuick(order) && isUnderWay(order))) throw refuse('该订单当前没有可发的货物')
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
  announce(world, order, remark)
  closeShipping(world, order)
}

function closeShipping(world: World, order: Order): void {
  if (!isToShip(world, order)) finishTodos(world, order.id, TODO.ship)
}

function write(world: World, order: Order, rows: NoteRow[], isAgain: boolean): ShipmentNote {
  const id = newId(world)
  const note: ShipmentNote = {
    id,
    code: noteCode(id, day()),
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
  giveNoteStep(world, TODO.confirmAddress, order, note)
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
    giveNoteStep(world, TODO.enterLogistics, order, note)
    return
  }
  Object.assign(note, { status: 3, sentTime: now() })
  const [first] = note.delivery.sendDataList
  const method = Number(note.delivery.sendType)
  const sender = byId(world.people, order.sellerPersonId)
  depart(world, order, note, {
    id: note.id,
    by: method === 1 ? 'carrier' : 'truck',
    // what the seller brings himself has no number
    code: { 1: first?.logisticsCode, 2: first?.vehicleNo, 3: '自送' }[method] ?? '',
    carrier: first?.logisticsCompanyName ?? '',
    carrierCode: String(first?.logisticsCompany ?? ''),
    truckModel: '',
    truckStructure: '',
    goods: note.rows.map(({ goodsId, sent }) => ({ goodsId, num: sent })),
    received: false,
    startTime: note.sentTime,
    endTime: '',
    senderName: sender.fullName,
    senderPhone: sender.mobile,
    sentPictures: note.delivery.sendDataList.flatMap(({ annexList }) => annexList as FileInfo[]),
    receivedPictures: [],
    notePictures: [],
    // the buyer may have changed it; on a note the region stands in the address
    consignee: { ...note.consignee, region: '' },
  })
  announce(world, order)
}

const announce = (world: World, order: Order, remark = '') =>
  tell(world, order, 'buyer', `${companyName(world, order.sellerId)}已为订单 ${order.code} 发货${remark ? `：${remark}` : '，请注意查收'}`)

function depart(world: World, order: Order, note: ShipmentNote, shipment: Shipment): void {
  order.shipments.push(shipment)
  // what a single load of several holds is not always told
  if (!note.rows.length) return
  if (!note.isAgain) for (const { goodsId, sent } of note.rows) byId(order.goods, goodsId).shipped += sent
  if (isQuick(order) && order.status === QUICK_STATUS.running && order.goods.every(({ shipped, ordered }) => shipped >= ordered))
    order.status = QUICK_STATUS.arriving
  giveNoteStep(world, TODO.receive, order, note)
  giveNoteStep(world, TODO.uploadDeliveryReceipt, order, note)
}

/** A shipment for goods that were no good. */
export function makeUp(world: World, order: Order, chosen: [goodsId: string, num: number][], sending: Sending): ShipmentNote {
  const rows = chosen.map(([goodsId, sent]) => noteRow(goodsId, sent))
  const note = write(world, order, rows, true)
  send(world, order, note, sending)
  return note
}

/** Somebody has to do something about a note, once. */
export function giveNoteStep(world: World, code: number, order: Order, note: ShipmentNote): Todo {
  const todo = waitingTodo(world, note.id, code) ?? giveStep(world, code, order, { businessId: note.id })
  todo.queryInfo.abnormalMaterialIdList = marksOf(note)
  return todo
}

export const marksOf = ({ faults }: ShipmentNote) => faults.filter(({ by }) => by === 'receiver').map(({ id }) => id)
