import { refuse } from '../refuse'
import { now } from '../world/dates'
import { isQuick, type Order, type Shipment } from '../world/orders'

/** The buyer has got a parcel or a truck load. */
export function receiveShipment(order: Order, shipment: Shipment): void {
  if (shipment.received) throw refuse('该批货物已确认收货')
  Object.assign(shipment, { received: true, endTime: now() })
  for (const { goodsId, num } of shipment.goods) order.goods.find(({ id }) => id === goodsId)!.received += num
}

/** Whether everything is on its way and the buyer still has to say that it has arrived. */
export const awaitsReceipt = (order: Order) =>
  isQuick(order) && [6, 7].includes(order.status) && order.receipt !== 3 && order.goods.every(({ shipped, ordered }) => shipped === ordered)

/** The buyer says of a quick order as a whole whether all goods are there; then it ends. */
export function receiveOrder(order: Order, complete: boolean): void {
  if (!awaitsReceipt(order)) throw refuse('货物尚未全部发出，或已确认收货')
  order.receipt = complete ? 3 : 2
  if (!complete) return
  for (const shipment of order.shipments) if (!shipment.received) receiveShipment(order, shipment)
  order.status = 8
}
