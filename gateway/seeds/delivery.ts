import { shipGoods } from '../flows/delivery'
import { answerAppeal, appeal, markAbnormal } from '../flows/receipt'
import { giveStep } from '../flows/todos'
import type { World } from '../world'
import type { Order } from '../world/orders'
import { findNote, leftOf, pendingOf } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { waitingTodo, type Todo } from '../world/todos'

const SAMPLE = { kind: 1, text: '外箱有压痕，其中一件无法使用', photos: [], personId: '' }

/** Brings a shipment so far that this step waits, and gives the todo. */
export function bringDeliveryTo(world: World, code: number, order: Order): Todo {
  const sending = { delivery: { sendDataList: [] }, checksAddress: code === TODO.confirmAddress }
  const one = (id: string) => [{ id, num: 1 }]
  if (code === TODO.enterLogistics || code === TODO.confirmAddress) {
    // More than one must be left, so that shipping a piece does not use up the row.
    const goods = order.goods.find((row) => leftOf(world, order, row) > 1)
    return goods ? waitingTodo(world, shipGoods(world, order, one(goods.id), sending).id, code)! : giveStep(world, code, order)
  }
  const note = findNote(world, order.shipments[0]?.id)
  const row = note?.rows.find((row) => pendingOf(row) > 1)
  if (!note || !row) return giveStep(world, code, order)
  markAbnormal(world, order, note, one(row.goodsId), { ...SAMPLE, personId: order.buyerPersonId })
  // The fault alone suffices for answerReceiptFault. The appeal follows for the other two, and its
  // rejection only for answerReceiptFaultAgain.
  if (code !== TODO.answerReceiptFault)
    appeal(world, order, note, one(row.goodsId), { ...SAMPLE, text: '出库时外箱完好', personId: order.sellerPersonId })
  if (code === TODO.answerReceiptFaultAgain) answerAppeal(world, order, note, one(row.goodsId), false)
  return waitingTodo(world, note.id, code)!
}
