import { answerAppeal, appeal, markAbnormal, shipGoods } from '../flows/delivery'
import { giveStep } from '../flows/todos'
import type { World } from '../world'
import type { Order } from '../world/orders'
import { findNote, leftOf, pendingOf } from '../world/shipmentNotes'
import { waitingTodo, type Todo } from '../world/todos'

const SAMPLE = { kind: 1, text: '外箱有压痕，其中一件无法使用', photos: [], personId: '' }

/** Brings a shipment so far that this step waits, and gives the todo. */
export function bringDeliveryTo(world: World, code: number, order: Order): Todo {
  const sending = { delivery: { sendDataList: [] }, checksAddress: code === 71 }
  const one = (id: string) => [{ id, num: 1 }]
  if (code === 68 || code === 71) {
    const goods = order.goods.find((row) => leftOf(world, order, row) > 1)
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
