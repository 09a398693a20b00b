import type { DeliverTypeInfo } from '@/records'
import type { World } from './index'
import type { FileInfo } from './files'
import { isQuick, PROJECT_STATUS, statusesOf, type Consignee, type Goods, type Order, type Shipment } from './orders'

/** The paper that goes with a shipment: what it holds, how it travels, and what the receiver says of it. */
export interface ShipmentNote {
  id: string
  code: string
  orderId: string
  /** 1 waits for the address, 2 ready in the store, 3 on its way, 4 signed for; what comes then, its rows tell */
  status: 1 | 2 | 3 | 4
  delivery: DeliverTypeInfo
  rows: NoteRow[]
  consignee: { name: string; phone: string; address: string }
  /** Makes up for goods that had gone out before. */
  isAgain: boolean
  faults: Fault[]
  vouchers: FileInfo[]
  sentTime: string
  signTime: string
}

/** How many pieces of one row of goods are where. */
export interface NoteRow {
  goodsId: string
  sent: number
  received: number
  /** Marked as abnormal, and the mark stands. */
  abnormal: number
  /** Of these: appealed without an answer yet, and sent again. */
  appealed: number
  resent: number
}

/** A mark of the receiver, or an appeal of the sender. */
export interface Fault {
  id: string
  by: 'receiver' | 'sender'
  kind: number
  text: string
  photos: FileInfo[]
  personId: string
  time: string
}

export const noteRow = (goodsId: string, sent: number): NoteRow => ({ goodsId, sent, received: 0, abnormal: 0, appealed: 0, resent: 0 })

/** Nobody has said anything of these yet. */
export const pendingOf = ({ sent, received, abnormal }: NoteRow) => round(sent - received - abnormal)
/** The sender still has to answer for these. */
export const openOf = ({ abnormal, appealed, resent }: Pick<NoteRow, 'abnormal' | 'appealed' | 'resent'>) =>
  round(abnormal - appealed - resent)

/** As the client knows it: 4 signed for, 5 received, 6 something is wrong. */
export function stateOf(note: ShipmentNote): number {
  if (note.rows.some((row) => openOf(row) > 0)) return 6
  return note.status === 4 ? 5 : note.vouchers.length ? 4 : note.status
}

/** Quantities may have decimals. */
export const round = (quantity: number) => Math.round(quantity * 1e6) / 1e6

export const noteCode = (id: string, sent: string) => `FY${sent.slice(0, 10).replaceAll('-', '')}${id.slice(-4)}`

/** On a note the region stands in the address. */
export const noted = ({ name, phone, region, address }: Consignee) => ({ name, phone, address: region.replaceAll('/', '') + address })
export const consigneeOf = ({ consignee }: Order) => noted(consignee)

/** Prepared, and not on its way yet. */
export const preparedOf = (world: World, order: Order, goodsId: string) =>
  world.shipmentNotes
    .filter((note) => note.orderId === order.id && note.status < 3 && !note.isAgain)
    .reduce((sum, { rows }) => sum + (rows.find((row) => row.goodsId === goodsId)?.sent ?? 0), 0)

/** So much can still go out. */
export const leftOf = (world: World, order: Order, { id, ordered, shipped }: Goods) =>
  round(ordered - shipped - preparedOf(world, order, id))

/** Projects go on shipping when they are accepted, or refused, before all goods are out. */
const isShipping = (order: Order) =>
  order.status === statusesOf(order).running ||
  (!isQuick(order) && (order.status === PROJECT_STATUS.accepted || order.status === PROJECT_STATUS.notAccepted))

/** Whether the seller has something of it to ship. */
export const isToShip = (world: World, order: Order) => isShipping(order) && order.goods.some((goods) => leftOf(world, order, goods) > 0)

/** The note with this id. One that went out otherwise is written when somebody asks for it. */
export function findNote(world: World, id: unknown): ShipmentNote | undefined {
  const order = world.orders.find(({ shipments }) => shipments.some((shipment) => shipment.id === String(id)))
  const shipment = order?.shipments.find((shipment) => shipment.id === String(id))
  let note = world.shipmentNotes.find((one) => one.id === String(id))
  if (!note && order && shipment) world.shipmentNotes.push((note = noteFor(order, shipment)))
  return note
}

export const noteFor = (order: Order, shipment: Shipment): ShipmentNote => ({
  id: shipment.id,
  code: noteCode(shipment.id, shipment.startTime),
  orderId: order.id,
  status: shipment.received ? 4 : 3,
  delivery: {
    sendType: shipment.by === 'carrier' ? 1 : 2,
    sendDataList: [
      {
        logisticsCompany: shipment.carrierCode,
        logisticsCompanyName: shipment.carrier,
        logisticsCode: shipment.by === 'carrier' ? shipment.code : '',
        vehicleNo: shipment.by === 'truck' ? shipment.code : '',
        driverMobile: shipment.by === 'truck' ? '13800009530' : '',
        annexList: shipment.sentPictures,
      },
    ],
  },
  rows: shipment.goods.map(({ goodsId, num }) => ({ ...noteRow(goodsId, num), received: shipment.received ? num : 0 })),
  consignee: noted(shipment.consignee ?? order.consignee),
  isAgain: false,
  faults: [],
  vouchers: [],
  sentTime: shipment.startTime,
  signTime: shipment.endTime,
})
