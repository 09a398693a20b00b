import {
  addMaterial,
  answerFaultAppeal,
  appealFault,
  judgeMaterial,
  judgeSettlement,
  PAPERS,
  provideMaterial,
  refuseGoods,
  settleFault,
} from '../flows/acceptance'
import { receive } from '../flows/receipt'
import { giveStep } from '../flows/todos'
import type { World } from '../world'
import { sampleFile } from '../world/files'
import { PROJECT_STATUS, type Order } from '../world/orders'
import { findNote } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { waitingTodo, type Todo } from '../world/todos'

const byBuyer = (order: Order, text: string) => ({ personId: order.buyerPersonId, text, files: [sampleFile('drawing.pdf')] })
const bySeller = (order: Order, text: string) => ({ personId: order.sellerPersonId, text, files: [sampleFile('acceptance.pdf')] })

/** Brings an order so far that this step about its papers waits, and gives the todo. */
export function bringPapersTo(world: World, code: number, order: Order): Todo {
  const papers = bySeller(order, '材料按技术协议整理，请查收。')
  // A code that is not among those of stage 2 is taken for stage 1.
  const stage = Object.values(PAPERS[2]).includes(code) ? 2 : 1
  const { handIn, judge, add } = PAPERS[stage]
  const refuse = () => judgeMaterial(world, order, stage, false, byBuyer(order, '缺少空载试运行记录'))

  // Receiving the goods comes before their papers in stage 1; stage 2 needs no receipt.
  if (stage === 1) receiveAll(world, order)
  const first = waitingTodo(world, order.id, handIn) ?? giveStep(world, handIn, order)
  if (code === handIn) return first
  provideMaterial(world, order, stage, papers)
  // Judging needs papers that nobody has judged yet. The other steps left here begin with a
  // refusal.
  if (code !== judge) refuse()
  if (code === TODO.answerForAcceptancePapers) {
    // This step comes after a second refusal: papers handed in, refused, added to, and refused
    // again.
    addMaterial(world, waitingTodo(world, order.id, add)!, papers)
    refuse()
  }
  return waitingTodo(world, order.id, code)!
}

/** The buyer has refused the papers that an order has come with. */
export function refusePapers(world: World, order: Order): void {
  giveStep(world, TODO.judgeAcceptancePapers, order)
  judgeMaterial(world, order, 1, false, byBuyer(order, '空载噪声超出技术协议约定'))
}

/** The goods are there and in order: their papers alone are open. */
function receiveAll(world: World, order: Order): void {
  for (const { id } of order.shipments) {
    const note = findNote(world, id)!
    // Taking the sent number of each row as the received one leaves nothing short.
    const sent = note.rows.map(({ goodsId, sent }) => ({ id: goodsId, num: sent }))
    receive(world, order, note, sent, true)
  }
}

/** Brings an order so far that this step about its goods waits, and gives the todo. */
export function bringJudgementTo(world: World, code: number, order: Order): Todo {
  if (order.status === PROJECT_STATUS.ended) order.status = PROJECT_STATUS.accepted
  if (code === TODO.acceptGoods) {
    // Leaves something to accept: 5 accepted become 2, and 1 becomes 0.
    for (const goods of order.goods) goods.accepted = Math.floor(goods.accepted / 2)
    return giveStep(world, code, order)
  }
  const goods = order.goods[0]!
  const one = [{ id: goods.id, num: 1 }]
  // Frees one piece to be refused: 10 accepted become 9. The order needs at least one row of
  // goods.
  goods.accepted -= 1
  const wish = code === TODO.answerAcceptanceFault ? 1 : 4
  refuseGoods(world, order, one, wish, { ...byBuyer(order, '表面有划痕，无法安装'), files: [sampleFile('truck1.jpg')] })
  // The fault just made is the last in the list, so nothing may add another before this line.
  const fault = world.acceptanceFaults.at(-1)!
  // Appeal and settlement are separate branches; within each, the later step first repeats what
  // leads to the earlier one.
  if (code === TODO.answerAcceptanceAppeal || code === TODO.answerAcceptanceFaultAgain) {
    appealFault(world, order, fault, one, bySeller(order, '出厂检验合格，附检验报告'))
  }
  if (code === TODO.answerAcceptanceFaultAgain) {
    answerFaultAppeal(world, order, fault, one, false, byBuyer(order, '现场照片与报告不符'))
  }
  if (code === TODO.confirmSettlement || code === TODO.proveSettlement) {
    settleFault(world, order, fault, bySeller(order, '已到现场修复，附处理凭证'))
  }
  if (code === TODO.proveSettlement) judgeSettlement(world, order, fault, false, byBuyer(order, '修复后仍有划痕'))
  return waitingTodo(world, fault.id, code)!
}
