import type { AcceptanceType, ConfirmAcceptResult, IdAndNum } from '@/api/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { newId, type World } from '../world'
import { isOpen, uncheckedOf, type AcceptanceFault, type FaultRow, type MaterialEntry, type Statement } from '../world/acceptance'
import { daysAgo, now } from '../world/dates'
import { sampleFile } from '../world/files'
import type { Order } from '../world/orders'
import { openOf, round, type ShipmentNote } from '../world/shipmentNotes'
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { makeUp, type Sending } from './delivery'
import { giveStep, withReason } from './todos'

// Papers: the seller hands them in (81, 82), the buyer passes or fails them (83, 84), the seller adds what is missing (85, 86),
// or answers for them when they fail again (93).
// Goods: the buyer judges them piece by piece (87); the seller appeals, sends others or settles it otherwise (88, 92, 89);
// the buyer answers the appeal (90) or agrees with how it was settled (91).

const CODES = { 1: { provide: 82, judge: 84, add: 86 }, 2: { provide: 81, judge: 83, add: 85 } } as const

/** What the client sends with every step. */
export type Said = Pick<Statement, 'personId' | 'text' | 'files'>

export function provideMaterial(world: World, order: Order, stage: AcceptanceType, said: Said): void {
  if (!said.files.length) throw refuse('请上传验收材料')
  if (!finishTodos(world, order.id, CODES[stage].provide).length) throw refuse('该验收材料已提供')
  note(world, order, { ...said, stage, by: 'seller', result: 3 })
  give(world, CODES[stage].judge, order)
}

export function judgeMaterial(world: World, order: Order, stage: AcceptanceType, passes: boolean, said: Said): void {
  if (!passes && !said.files.length) throw refuse('请上传相关文件')
  if (!finishTodos(world, order.id, CODES[stage].judge).length) throw refuse('该验收材料已处理')
  note(world, order, { ...said, stage, by: 'buyer', result: passes ? 1 : 2 })
  if (passes) return
  const refusals = world.acceptanceMaterial.filter((entry) => entry.orderId === order.id && entry.stage === stage && entry.result === 2)
  give(world, refusals.length > 1 ? 93 : CODES[stage].add, order, { said, stage })
}

/** The seller adds to what has failed, or stands by it. */
export function addMaterial(world: World, todo: Todo, said: Said): void {
  if (todo.doneTime) throw refuse('该待办已处理')
  todo.doneTime = now()
  const order = byId(world.orders, todo.businessId, '订单')
  const stage = todo.queryInfo.stage as AcceptanceType
  note(world, order, { ...said, stage, by: 'seller', result: 4 })
  give(world, CODES[stage].judge, order)
}

const note = (world: World, { id: orderId }: Order, entry: Omit<MaterialEntry, 'orderId' | 'time'>) =>
  world.acceptanceMaterial.push({ ...entry, orderId, time: now() })

/** The buyer accepts goods. */
export function acceptGoods(world: World, order: Order, chosen: IdAndNum[]): ConfirmAcceptResult {
  const rows = unchecked(world, order, chosen, '本次验收数量')
  for (const [goodsId, num] of rows) byId(order.goods, goodsId).accepted += num
  return judged(world, order, rows, [1, 2])
}

/** The buyer finds something wrong: 1 wants other goods, 2 takes them as they are, 4 wants something else. */
export function refuseGoods(world: World, order: Order, chosen: IdAndNum[], wish: number, said: Said): ConfirmAcceptResult {
  if (![1, 2, 4].includes(wish) || !said.text || !said.files.length) throw refuse('请填写异常信息')
  const rows = unchecked(world, order, chosen, '异常数量')
  if (wish === 2) for (const [goodsId, num] of rows) byId(order.goods, goodsId).accepted += num
  else give(world, 88, order, { said, fault: writeFault(world, order, rows, wish as 1 | 4, said) })
  return judged(world, order, rows, [4, 3])
}

const unchecked = (world: World, order: Order, chosen: IdAndNum[], what: string) =>
  chosenGoods(chosen, (goodsId) => uncheckedOf(world, order, byId(order.goods, goodsId, '物料')), what)

/** What is left decides between the two results. */
function judged(world: World, order: Order, rows: [string, number][], [complete, partial]: [number, number]): ConfirmAcceptResult {
  const left = round(order.goods.reduce((sum, goods) => sum + uncheckedOf(world, order, goods), 0))
  if (left <= 0) finishTodos(world, order.id, 87)
  return {
    resultType: left > 0 ? partial : complete,
    num: round(rows.reduce((sum, [, num]) => sum + num, 0)),
    unit: byId(order.goods, rows[0]![0]).unit,
    otherNum: left,
  }
}

function writeFault(world: World, order: Order, rows: [string, number][], wish: 1 | 4, said: Said): AcceptanceFault {
  const fault: AcceptanceFault = {
    id: newId(world),
    orderId: order.id,
    wish,
    rows: rows.map(([goodsId, abnormal]) => ({
      goodsId,
      abnormal,
      received: byId(order.goods, goodsId).received,
      appealed: 0,
      resent: 0,
    })),
    talk: [],
    time: now(),
  }
  world.acceptanceFaults.push(fault)
  talk(fault, 'buyer', wish === 1 ? 1 : 2, said)
  return fault
}

const talk = (fault: AcceptanceFault, by: Statement['by'], way: number, said: Said, noteId?: string) =>
  fault.talk.push({ ...said, by, way, noteId, time: now() })

/** The seller says that nothing is wrong. */
export function appealFault(world: World, order: Order, fault: AcceptanceFault, chosen: IdAndNum[], said: Said): void {
  if (!said.files.length) throw refuse('请上传说明文件')
  for (const [goodsId, num] of chosenGoods(chosen, of(fault, openOf), '申诉数量')) byRow(fault, goodsId).appealed += num
  talk(fault, 'seller', fault.wish === 1 ? 4 : 6, said)
  if (!isOpen(fault)) finishTodos(world, fault.id, 88, 92)
  give(world, 90, order, { said, fault })
}

/** The buyer takes its mark back, or stands by it. */
export function answerFaultAppeal(
  world: World,
  order: Order,
  fault: AcceptanceFault,
  chosen: IdAndNum[],
  revokes: boolean,
  said: Said,
): void {
  if (!said.text) throw refuse('请填写理由')
  const appealed = of(fault, (row) => row.appealed)
  for (const [goodsId, num] of chosenGoods(chosen, appealed, '处理数量')) {
    const row = byRow(fault, goodsId)
    row.appealed -= num
    if (!revokes) continue
    row.abnormal -= num
    byId(order.goods, goodsId).accepted += num
  }
  talk(fault, 'buyer', revokes ? 7 : fault.wish === 1 ? 1 : 2, said)
  if (fault.rows.every((row) => row.appealed <= 0)) finishTodos(world, fault.id, 90)
  if (!revokes) give(world, 92, order, { said, fault })
}

/** The seller sends other goods, which the buyer receives and judges like any. */
export function replaceGoods(
  world: World,
  order: Order,
  fault: AcceptanceFault,
  chosen: IdAndNum[],
  personId: string,
  sending: Sending,
): ShipmentNote {
  const rows = chosenGoods(chosen, of(fault, openOf), '补发数量')
  for (const [goodsId, num] of rows) {
    byRow(fault, goodsId).resent += num
    byId(order.goods, goodsId).received -= num
  }
  const shipment = makeUp(world, order, rows, sending)
  talk(fault, 'seller', 3, { personId, text: '', files: [] }, shipment.id)
  if (!isOpen(fault)) finishTodos(world, fault.id, 88, 92)
  return shipment
}

/** The seller has settled it in another way, and shows that. */
export function settleFault(world: World, order: Order, fault: AcceptanceFault, said: Said): void {
  if (!finishTodos(world, fault.id, 88, 92, 89).length) throw refuse('该待办已处理')
  talk(fault, 'seller', 5, said)
  give(world, 91, order, { said, fault })
}

export function judgeSettlement(world: World, order: Order, fault: AcceptanceFault, agrees: boolean, said: Said): void {
  if (!agrees && !said.files.length) throw refuse('请上传相关文件')
  if (!finishTodos(world, fault.id, 91).length) throw refuse('该待办已处理')
  if (agrees) return
  talk(fault, 'buyer', 2, said)
  give(world, 89, order, { said, fault })
}

function byRow({ rows }: AcceptanceFault, goodsId: string): FaultRow {
  const found = rows.find((row) => row.goodsId === goodsId)
  if (!found) throw refuse('没有找到该物料')
  return found
}

const of = (fault: AcceptanceFault, count: (row: FaultRow) => number) => (goodsId: string) => count(byRow(fault, goodsId))

interface Subject {
  fault?: AcceptanceFault
  stage?: AcceptanceType
  /** What has led to this step. */
  said?: Said
}

/** Somebody has to take the next step, once. */
function give(world: World, code: number, order: Order, { fault, stage, said }: Subject = {}): Todo {
  const businessId = fault?.id ?? order.id
  const waiting = waitingTodo(world, businessId, code)
  if (waiting) return waiting
  const todo = giveStep(world, code, order, { businessId, queryInfo: { orderId: order.id, stage, files: said?.files } })
  return said?.text ? withReason(todo, said.text, code === 91 ? '说明' : '原因') : todo
}

/** How often the material has gone to and fro before one of these steps. */
const EXCHANGES: Readonly<Record<number, number>> = { 81: 0, 82: 0, 83: 1, 84: 1, 85: 2, 86: 2, 93: 4 }

/** Brings an order so far that this step waits, and gives the todo. */
export function bringAcceptanceTo(world: World, code: number, order: Order): Todo {
  const seller = { personId: order.sellerPersonId, text: '材料按技术协议整理，请查收。', files: [sampleFile('acceptance.pdf')] }
  const buyer = { personId: order.buyerPersonId, text: '缺少空载试运行记录', files: [sampleFile('drawing.pdf')] }

  const exchanges = EXCHANGES[code]
  if (exchanges !== undefined) {
    const stage = [81, 83, 85].includes(code) ? 2 : 1
    for (let count = 0; count < exchanges; count++) {
      if (count % 2) note(world, order, { ...buyer, stage, by: 'buyer', result: 2 })
      else note(world, order, { ...seller, stage, by: 'seller', result: count ? 4 : 3 })
    }
    date(world.acceptanceMaterial.filter(({ orderId }) => orderId === order.id))
    return give(world, code, order, exchanges > 1 ? { said: buyer, stage } : {})
  }

  if (code === 87) {
    for (const goods of order.goods) goods.accepted = Math.floor(goods.accepted / 2)
    return give(world, code, order)
  }
  const goods = order.goods[0]!
  goods.accepted -= 1
  const found = { personId: order.buyerPersonId, text: '表面有划痕，无法安装', files: [sampleFile('truck1.jpg')] }
  const fault = writeFault(world, order, [[goods.id, 1]], code === 88 ? 1 : 4, found)
  const appeal = { ...seller, text: '出厂检验合格，附检验报告' }
  const settlement = { ...seller, text: '已到现场修复，附处理凭证' }
  fault.time = daysAgo(30)
  if (code === 90) {
    appealFault(world, order, fault, [{ id: goods.id, num: 1 }], appeal)
    date(fault.talk)
    return waitingTodo(world, fault.id, code)!
  }
  if (code === 92) talk(fault, 'seller', 6, appeal)
  if (code === 91 || code === 89) talk(fault, 'seller', 5, settlement)
  date(fault.talk)
  return give(world, code, order, { fault, said: code === 91 ? settlement : found })
}

/** What led to a step was said in the weeks before it. */
const date = (statements: Statement[]) => statements.forEach((statement, index) => (statement.time = daysAgo(30 - index * 3)))
