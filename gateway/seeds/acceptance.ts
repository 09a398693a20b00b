import {
  addMaterial,
  answerFaultAppeal,
  appealFault,
  judgeMaterial,
  judgeSettlement,
  provideMaterial,
  refuseGoods,
  settleFault,
} from '../flows/acceptance'
import { giveStep } from '../flows/todos'
import type { World } from '../world'
import { sampleFile } from '../world/files'
import type { Order } from '../world/orders'
import { waitingTodo, type Todo } from '../world/todos'

/** Brings an order so far that this step waits, and gives the todo. */
export function bringAcceptanceTo(world: World, code: number, order: Order): Todo {
  const seller = { personId: order.sellerPersonId, text: '材料按技术协议整理，请查收。', files: [sampleFile('acceptance.pdf')] }
  const buyer = { personId: order.buyerPersonId, text: '缺少空载试运行记录', files: [sampleFile('drawing.pdf')] }
  const waiting = (id: string) => waitingTodo(world, id, code)!

  if (code < 87 || code === 93) {
    const stage = [81, 83, 85].includes(code) ? 2 : 1
    const first = giveStep(world, stage === 2 ? 81 : 82, order)
    if (first.code === code) return first
    const refuse = () => judgeMaterial(world, order, stage, false, buyer)
    provideMaterial(world, order, stage, seller)
    if (code > 84) refuse()
    if (code === 93) {
      addMaterial(world, waitingTodo(world, order.id, 86)!, seller)
      refuse()
    }
    return waiting(order.id)
  }

  if (code === 87) {
    for (const goods of order.goods) goods.accepted = Math.floor(goods.accepted / 2)
    return giveStep(world, code, order)
  }
  const goods = order.goods[0]!
  const one = [{ id: goods.id, num: 1 }]
  goods.accepted -= 1
  refuseGoods(world, order, one, code === 88 ? 1 : 4, { ...buyer, text: '表面有划痕，无法安装', files: [sampleFile('truck1.jpg')] })
  const fault = world.acceptanceFaults.at(-1)!
  if (code === 90 || code === 92) appealFault(world, order, fault, one, { ...seller, text: '出厂检验合格，附检验报告' })
  if (code === 92) answerFaultAppeal(world, order, fault, one, false, { ...buyer, text: '现场照片与报告不符' })
  if (code === 91 || code === 89) settleFault(world, order, fault, { ...seller, text: '已到现场修复，附处理凭证' })
  if (code === 89) judgeSettlement(world, order, fault, false, { ...buyer, text: '修复后仍有划痕' })
  return waiting(fault.id)
}
