import type { AcceptanceType, ConfirmAcceptResult, IdAndNum } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { isOpen, uncheckedOf, type AcceptanceFault, type FaultRow, type MaterialEntry, type Statement } from '../world/acceptance'
import { now } from '../world/dates'
import { PROJECT_STATUS, type Acceptance, type Order } from '../world/orders'
import { openOf, round, type ShipmentNote } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { finishTodos, refuseIfFinished, type Todo } from '../world/todos'
import { chosenGoods } from './chosenGoods'
import { makeUp, type Sending } from './delivery'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// Papers: the seller hands them in, the buyer passes or fails them, and the seller adds what is missing, or answers for them
// when they fail again.
// Goods: the buyer judges them piece by piece; the seller appeals, sends others or settles it otherwise; the buyer answers the
// appeal, or agrees with how it was settled.

/** The todos about the papers of each stage. */
export const PAPERS: Readonly<Record<AcceptanceType, Record<'handIn' | 'judge' | 'add', number>>> = {
  1: { handIn: TODO.handInAcceptancePapers, judge: TODO.judgeAcceptancePapers, add: TODO.addAcceptancePapers },
  2: { handIn: TODO.handInPreAcceptancePapers, judge: TODO.judgePreAcceptancePapers, add: TODO.addPreAcceptancePapers },
}

/** What the client sends with every step. */
export type Said = Pick<Statement, 'personId' | 'text' | 'files'>

export function provideMaterial(world: World, order: Order, stage: AcceptanceType, said: Said): void {
  if (!said.files.length) throw refuse('请上传验收材料')
  if (!finishTodos(world, order.id, PAPERS[stage].handIn).length) throw refuse('该验收材料已提供')
  handIn(world, order, stage, said, 3)
}

function handIn(world: World, order: Order, stage: AcceptanceType, said: Said, result: 3 | 4): void {
  note(world, order, { ...said, stage, by: 'seller', result })
  if (stage === FINAL && !waitingAcceptance(order)) {
    order.acceptances.push({
      id: newId(world),
      status: 1,
      applyPersonId: said.personId,
      applyTime: now(),
      inspectorId: '',
      inspectedTime: '',
      refuseNote: '',
      files: said.files,
    })
    // the papers are judged anew after a refusal
    if (order.status === PROJECT_STATUS.notAccepted) order.status = PROJECT_STATUS.running
  }
  give(world, PAPERS[stage].judge, order)
}

const FINAL = 1
const waitingAcceptance = ({ acceptances }: Order) => acceptances.find(({ status }) => status === 1)

/** The buyer judges by the todo. */
export function judgeMaterial(world: World, order: Order, stage: AcceptanceType, passes: boolean, said: Said): void {
  if (!passes && !said.files.length) throw refuse('请上传相关文件')
  if (!finishTodos(world, order.id, PAPERS[stage].judge).length) throw refuse('该验收材料已处理')
  conclude(world, order, stage, passes, said)
}

interface Verdict {
  personId: string
  inspectorName: string
  inspectedTime: string
  files: Said['files']
  /** Why it is refused; without it the goods are accepted. */
  refuseNote?: string
}

/** The buyer judges on the order's own page, where the goods are accepted with their papers. */
export function decideAcceptance(
  world: World,
  order: Order,
  acceptance: Acceptance,
  { inspectorName, inspectedTime, refuseNote, ...said }: Verdict,
): void {
  if (acceptance.status !== 1) throw refuse('该验收申请已处理')
  acceptance.inspectorName = inspectorName
  const passes = refuseNote === undefined
  if (passes) {
    finishTodos(world, order.id, TODO.acceptGoods)
    for (const goods of order.goods) goods.accepted += uncheckedOf(world, order, goods)
  }
  conclude(world, order, FINAL, passes, { ...said, text: refuseNote ?? '' }, inspectedTime)
}

function conclude(world: World, order: Order, stage: AcceptanceType, passes: boolean, said: Said, inspectedTime = now()): void {
  note(world, order, { ...said, stage, by: 'buyer', result: passes ? 1 : 2 })
  finishTodos(world, order.id, ...Object.values(PAPERS[stage]))
  if (stage === FINAL) {
    // an accepted order needs no papers any more, also none of the stage before
    if (passes) finishTodos(world, order.id, ...Object.values(PAPERS[2]), TODO.answerForAcceptancePapers)
    const { personId: inspectorId, text: refuseNote } = said
    Object.assign(waitingAcceptance(order) ?? {}, {
      status: passes ? 2 : 3,
      inspectorId,
      inspectedTime,
      refuseNote: passes ? '' : refuseNote,
    })
    order.status = passes ? PROJECT_STATUS.accepted : PROJECT_STATUS.notAccepted
  }
  const word = stage === FINAL ? '验收' : '预验收'
  tell(world, order, 'seller', `订单 ${order.code} 的${word}${passes ? '已通过' : `被拒绝：${said.text || '请补充材料'}`}`)
  if (passes) return goOn(world, order)
  const refusals = world.acceptanceMaterial.filter((entry) => entry.orderId === order.id && entry.stage === stage && entry.result === 2)
  give(world, refusals.length > 1 ? TODO.answerForAcceptancePapers : PAPERS[stage].add, order, { said, stage })
}

/** The seller adds to what has failed, or stands by it. */
export function addMaterial(world: World, todo: Todo, said: Said): void {
  refuseIfFinished(world, todo.id, '待办')
  todo.doneTime = now()
  const order = byId(world.orders, todo.businessId, '订单')
  handIn(world, order, todo.queryInfo.stage as AcceptanceType, said, 4)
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
  else give(world, TODO.answerAcceptanceFault, order, { said, fault: writeFault(world, order, rows, wish as 1 | 4, said) })
  return judged(world, order, rows, [4, 3])
}

const unchecked = (world: World, order: Order, chosen: IdAndNum[], what: string) =>
  chosenGoods(chosen, (goodsId) => uncheckedOf(world, order, byId(order.goods, goodsId, '物料')), what)

/** What is left decides between the two results. */
function judged(world: World, order: Order, rows: [string, number][], [complete, partial]: [number, number]): ConfirmAcceptResult {
  const open = order.goods.filter((goods) => uncheckedOf(world, order, goods) > 0)
  const left = round(open.reduce((sum, goods) => sum + uncheckedOf(world, order, goods), 0))
  const units = new Set([...rows.map(([goodsId]) => byId(order.goods, goodsId)), ...open].map(({ unit }) => unit))
  if (left <= 0) finishTodos(world, order.id, TODO.acceptGoods)
  goOn(world, order)
  return {
    resultType: left > 0 ? partial : complete,
    num: round(rows.reduce((sum, [, num]) => sum + num, 0)),
    // metres and boxes can only be counted together as pieces
    unit: units.size > 1 ? '件' : [...units][0]!,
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
  if (!isOpen(fault)) finishTodos(world, fault.id, TODO.answerAcceptanceFault, TODO.answerAcceptanceFaultAgain)
  give(world, TODO.answerAcceptanceAppeal, order, { said, fault })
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
  if (fault.rows.every((row) => row.appealed <= 0)) finishTodos(world, fault.id, TODO.answerAcceptanceAppeal)
  if (revokes) {
    tell(world, order, 'seller', `订单 ${order.code} 的验收异常已撤销`)
    goOn(world, order)
  } else {
    // it holds all that is open now
    finishTodos(world, fault.id, TODO.answerAcceptanceFault)
    give(world, TODO.answerAcceptanceFaultAgain, order, { said, fault })
  }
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
  if (!isOpen(fault)) finishTodos(world, fault.id, TODO.answerAcceptanceFault, TODO.answerAcceptanceFaultAgain)
  return shipment
}

/** The seller has settled it in another way, and shows that. */
export function settleFault(world: World, order: Order, fault: AcceptanceFault, said: Said): void {
  if (!finishTodos(world, fault.id, TODO.answerAcceptanceFault, TODO.answerAcceptanceFaultAgain, TODO.proveSettlement).length)
    throw refuse('该待办已处理')
  const settled = splitOff(world, fault)
  talk(settled, 'seller', 5, said)
  give(world, TODO.confirmSettlement, order, { said, fault: settled })
}

/** What is still open of a fault. While the rest waits for the answer to an appeal, it becomes a fault of its own. */
function splitOff(world: World, fault: AcceptanceFault): AcceptanceFault {
  if (fault.rows.every(({ appealed }) => appealed <= 0)) return fault
  const open = fault.rows.map((row) => ({ ...row, abnormal: openOf(row), appealed: 0, resent: 0 }))
  const rest = fault.rows.map((row) => ({ ...row, abnormal: round(row.abnormal - openOf(row)) }))
  const settled = { ...fault, id: newId(world), rows: open.filter(isMarked), talk: [...fault.talk] }
  fault.rows = rest.filter(isMarked)
  world.acceptanceFaults.push(settled)
  return settled
}

const isMarked = ({ abnormal }: FaultRow) => abnormal > 0

export function judgeSettlement(world: World, order: Order, fault: AcceptanceFault, agrees: boolean, said: Said): void {
  if (!agrees && !said.files.length) throw refuse('请上传相关文件')
  finishTodos(world, fault.id, TODO.confirmSettlement)
  if (agrees) {
    tell(world, order, 'seller', `订单 ${order.code} 验收异常的处理方式已确认`)
    return goOn(world, order)
  }
  talk(fault, 'buyer', 2, said)
  give(world, TODO.proveSettlement, order, { said, fault })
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
  // papers of both stages can have failed
  const waiting = world.todos.find(
    (todo) => !todo.doneTime && todo.businessId === businessId && todo.code === code && todo.queryInfo.stage === stage,
  )
  if (waiting) return waiting
  return giveStep(world, code, order, {
    businessId,
    queryInfo: { orderId: order.id, stage, files: said?.files },
    reason: said?.text,
  })
}
