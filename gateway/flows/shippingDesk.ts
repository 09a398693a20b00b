import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import { newId, type World } from '../world'
import { now } from '../world/dates'
import { addMessage } from '../world/messages'
import { isQuick, type Goods, type Order, type Shipment } from '../world/orders'
import { finishTodos } from '../world/todos'
import { preparedOf } from './delivery'
import { giveStep } from './todos'

// What the seller ships from the business centre, without a todo that asks for it.

/** Whether the seller can still write down shipments. */
export const isShipping = (order: Order) => order.status === (isQuick(order) ? 6 : 4)

/** So much can still go out. */
export const leftOf = (world: World, order: Order, { id, ordered, shipped }: Goods) => ordered - shipped - preparedOf(world, order, id)

type Load = Pick<Shipment, 'by' | 'code' | 'carrier' | 'carrierCode' | 'truckModel' | 'truckStructure' | 'senderName' | 'sentPictures'> &
  Required<Pick<Shipment, 'desk'>>

/** Parcels or trucks on their way. All that is left of these goods is on the last of them. */
export function shipLoads(world: World, order: Order, loads: readonly Load[], goods: readonly Goods[]): void {
  if (!isShipping(order)) throw refuse('该订单当前不能发货')
  if (loads.some(({ sentPictures }) => !sentPictures.length)) throw refuse('请上传发货图片')
  const rows = goods.map((row) => ({ row, num: leftOf(world, order, row) })).filter(({ num }) => num > 0)
  loads.forEach((load, place) => {
    const shipment: Shipment = {
      ...load,
      id: newId(world),
      goods: place === loads.length - 1 ? rows.map(({ row, num }) => ({ goodsId: row.id, num })) : [],
      received: false,
      startTime: now(),
      endTime: '',
      receivedPictures: [],
      notePictures: [],
    }
    order.shipments.push(shipment)
    if (shipment.goods.length) giveStep(world, 66, order, { businessId: shipment.id })
  })
  for (const { row, num } of rows) row.shipped += num
  if (order.goods.every((row) => leftOf(world, order, row) <= 0)) finishTodos(world, order.id, 65)
  const messageContent = `${companyName(world, order.sellerId)}已为订单 ${order.code} 发货，请注意查收`
  addMessage(world, { personId: order.buyerPersonId, companyId: order.buyerId, clientId: '1', messageContent })
}
