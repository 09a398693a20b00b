import { byId } from '../find'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { uncheckedOf, type FaultRow } from '../world/acceptance'
import { newId } from '../world/ids'
import { nextPaymentOf, type Order, type PaymentNode } from '../world/orders'
import { ADMINISTRATOR, holdersOf, type Membership, type RoleType } from '../world/memberships'
import { findNote, openOf, round, type NoteRow } from '../world/shipmentNotes'
import { APPROVALS, composeDetail, escape, money, type SomeGoods, type Step, STEPS, subject, textOf, TODO } from '../world/todoSteps'
import { addTodo, type Todo } from '../world/todos'

/** Who takes the steps at each side, by their role. */
const TAKERS: Record<Step['to'], number> = { buyer: 1, seller: 2, payer: 5 }

/** Everybody who may take the steps of an order at this side. Where a company has nobody for them, its administrators do. */
export function dueAt(world: World, { buyerId, sellerId }: Order, side: Step['to']): string[] {
  const companyId = side === 'seller' ? sellerId : buyerId
  const holders = holdersOf(world, companyId, TAKERS[side])
  return holders.length ? holders : holdersOf(world, companyId, ADMINISTRATOR)
}

/** Whoever gets a role may take the steps that wait for it. Approvals stay with those who are named for them. */
export function shareSteps(world: World, { personId, companyId }: Membership, role: RoleType): void {
  for (const todo of world.todos) {
    const step = STEPS[todo.code]
    if (todo.companyId !== companyId || todo.doneTime || !step || TAKERS[step.to] !== role || APPROVALS.includes(todo.code)) continue
    todo.personIds = [...todo.personIds, personId]
  }
}

interface Given extends Partial<Todo> {
  /** What the todo is about, where it is a payment. */
  payment?: PaymentNode
  /** How much it is about, where it is an invoice. */
  amountOf?: () => number
  /** Why it has come back, or what was done about it. */
  reason?: string
}

/** Gives those who are due at the buyer's or the seller's the next step of an order, worded as the platform does. */
export function giveStep(world: World, code: number, order: Order, { payment, reason, amountOf, ...given }: Given = {}): Todo {
  const step = STEPS[code]!
  const [companyId, partnerId] = step.to === 'seller' ? [order.sellerId, order.buyerId] : [order.buyerId, order.sellerId]
  const partner = companyName(world, partnerId)
  const id = newId(world)
  const businessId = given.businessId ?? payment?.id ?? subject(order, code)
  const note = step.about === 'shipment' ? findNote(world, businessId) : undefined
  const compose = () => {
    const node = order.payments.find((one) => one.id === businessId)
    // who looks back finds what was paid
    const amount = node ? nextPaymentOf(node) || node.paidAmount : amountOf?.()
    const faulty = world.acceptanceFaults.find((fault) => fault.id === businessId)
    const some = someGoodsOf(world, code, order, (note ?? faulty)?.rows)
    const detail = composeDetail({ ...step, text: textOf(step, node) }, partner, {
      order,
      todoId: id,
      payment: node?.name,
      amount,
      note,
      some,
      ...given.queryInfo,
    })
    // lists show only the beginning
    const content = [
      `${textOf(step, node)}订单 ${order.code}`,
      some && `${some.word} ${totalOf(some)}`,
      note && `发运单 ${note.code}`,
      node && `${node.name} ￥${money(amount!)}`,
      reason,
      partner,
    ]
    return {
      content: content.filter(Boolean).join('，'),
      detailContent: reason ? withReason(detail, reason, code === TODO.confirmSettlement ? '说明' : '原因') : detail,
    }
  }
  return addTodo(world, {
    id,
    code,
    type: APPROVALS.includes(code) ? 2 : 1,
    personIds: dueAt(world, order, step.to),
    companyId,
    appId: step.to === 'seller' ? 'qvra-business-center' : 'qvra-purchase-center',
    businessId,
    title: step.title,
    ...compose(),
    compose,
    queryInfo: { orderId: order.id, directionalCompanyName: partner },
    ...given,
  })
}

/** What a step counts of a shipment, or of goods that were not accepted. */
type Count = readonly [word: string, countOf: (row: FaultRow & Partial<NoteRow>) => number]
const SENT: Count = ['发货', ({ sent = 0 }) => sent]
const OPEN: Count = ['待处理', openOf]
const APPEALED: Count = ['申诉', ({ appealed }) => appealed]

/** Steps about faulty goods. Any other step about a shipment counts what was sent. */
const COUNTS: Readonly<Record<number, Count>> = {
  [TODO.answerReceiptFault]: OPEN,
  [TODO.answerReceiptAppeal]: APPEALED,
  [TODO.answerReceiptFaultAgain]: OPEN,
  [TODO.answerAcceptanceFault]: OPEN,
  [TODO.answerAcceptanceAppeal]: APPEALED,
  [TODO.answerAcceptanceFaultAgain]: OPEN,
  [TODO.confirmSettlement]: ['待确认', openOf],
  [TODO.proveSettlement]: OPEN,
}

/** The goods that a step is about, where they are not all that were ordered. */
function someGoodsOf(world: World, code: number, order: Order, rows?: readonly FaultRow[]): SomeGoods | undefined {
  const some = (word: string, goods: SomeGoods['goods']) => ({ word, goods: goods.filter(([, count]) => count > 0) })
  if (code === TODO.acceptGoods) {
    const unchecked = order.goods.map((goods) => [goods, uncheckedOf(world, order, goods)] as const)
    return some('待验收', unchecked)
  }
  const [word, countOf] = COUNTS[code] ?? SENT
  const counted = rows?.map((row) => [byId(order.goods, row.goodsId), countOf(row)] as const)
  return counted && some(word, counted)
}

function totalOf({ goods }: SomeGoods): string {
  const units = new Set(goods.map(([{ unit }]) => unit))
  // metres and boxes can only be counted together as pieces
  return `${round(goods.reduce((sum, [, count]) => sum + count, 0))} ${units.size > 1 ? '件' : [...units][0]}`
}

const withReason = (detail: string, reason: string, label: string) => detail.replace('</p>', () => `</p><p>${label}：${escape(reason)}</p>`)
