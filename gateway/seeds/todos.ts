import { askForApproval, type ApprovalCode } from '../flows/levels'
import { askToCertify } from '../flows/certification'
import { approveOrder, offerAgain, placeOrder, refuseOrder } from '../flows/orders'
import { askForSettings } from '../flows/settings'
import { giveStep } from '../flows/todos'
import { refuse } from '../refuse'
import type { World } from '../world'
import { BUYER, SELLER } from '../world/companies'
import { daysAgo, happenedAt } from '../world/dates'
import { sampleFile } from '../world/files'
import { HOSTILE } from '../world/hostile'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import { isFulfilled, isQuick, PROJECT_STATUS, QUICK_STATUS, statusesOf, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { addTodo, isToPlace, PLACING, waitingTodo, type Todo } from '../world/todos'
import { bringJudgementTo, bringPapersTo, refusePapers } from './acceptance'
import { bringDeliveryTo } from './delivery'
import { isBeingInvoiced } from './invoices'
import { bringInvoiceTo } from './invoiceSteps'

type Orders = (order: Order) => boolean

/**
 * The kind is checked along with the status, since quick orders and projects number their statuses
 * in separate tables.
 */
const quick =
  (...statuses: number[]): Orders =>
  ({ kind, status }) =>
    kind === 'quick' && statuses.includes(status)

const isOnItsWay: Orders = (order) => isQuick(order) && order.shipments.some(({ received }) => !received)
/**
 * The margin leaves room for steps that share an order, as bringing one about may ship a piece and
 * needs more than one left. With 10 ordered, 6 shipped fits and 7 does not.
 */
const hasMoreToShip: Orders = (order) =>
  isQuick(order) && order.status === QUICK_STATUS.running && order.goods.some(({ ordered, shipped }) => ordered > shipped + 3)

// Steps that are about the same: invoices, the papers of a project, and goods that have come.
const INVOICING = [
  TODO.applyForInvoice,
  TODO.reapplyForRefusedInvoice,
  TODO.reapplyForFaultyInvoice,
  TODO.writeInvoice,
  TODO.rewriteFaultyInvoice,
  TODO.rewriteReturnedInvoice,
  TODO.sendInvoice,
  TODO.reviewInvoice,
  TODO.confirmInvoice,
  TODO.approveInvoiceApplication,
  TODO.uploadInvoiceReceipt,
]
const PAPERS = [
  TODO.handInPreAcceptancePapers,
  TODO.handInAcceptancePapers,
  TODO.judgePreAcceptancePapers,
  TODO.judgeAcceptancePapers,
  TODO.addPreAcceptancePapers,
  TODO.addAcceptancePapers,
  TODO.answerForAcceptancePapers,
]
const JUDGING = [
  TODO.acceptGoods,
  TODO.answerAcceptanceFault,
  TODO.answerAcceptanceFaultAgain,
  TODO.proveSettlement,
  TODO.answerAcceptanceAppeal,
  TODO.confirmSettlement,
]

/** Each todo waits for an order of its own, at the stage at which it comes up. */
const FITTING_ORDERS: readonly (readonly [codes: readonly number[], orders: Orders])[] = [
  [PLACING, (order) => order.status === statusesOf(order).offered],
  [[TODO.correctOrder], quick(QUICK_STATUS.refused)],
  [[TODO.approveOrder], quick(QUICK_STATUS.inApproval)],
  [[TODO.approveContractSeal], quick(QUICK_STATUS.contractInApproval)],
  [
    [
      TODO.confirmContract,
      TODO.approveOtherSeal,
      TODO.applyForSeal,
      TODO.applyForSecondSeal,
      TODO.checkOrderAndSeal,
      TODO.sealConfirmedContract,
      TODO.authoriseAutoPay,
      TODO.signPaymentAgreement,
      TODO.applyForPayment,
      TODO.makeOutPayment,
      TODO.confirmPayment,
    ],
    quick(QUICK_STATUS.running),
  ],
  [[TODO.receive, TODO.answerReceiptFault, TODO.answerReceiptAppeal, TODO.uploadDeliveryReceipt, TODO.answerReceiptFaultAgain], isOnItsWay],
  [[TODO.confirmAddress, TODO.enterLogistics, TODO.ship], hasMoreToShip],
  [INVOICING, isBeingInvoiced],
  [PAPERS, (order) => !isQuick(order) && order.status === PROJECT_STATUS.running],
  [JUDGING, (order) => !isQuick(order) && isFulfilled(order)],
  [[TODO.signPaymentAgreement], quick(QUICK_STATUS.running)],
]

type Bring = (world: World, code: number, order: Order) => Todo

/** Steps that stand on what people have done before: these bring an order so far. Any other can be given at once. */
const BRING: readonly (readonly [codes: readonly number[], bring: Bring])[] = [
  [
    [TODO.answerReceiptFault, TODO.enterLogistics, TODO.answerReceiptAppeal, TODO.confirmAddress, TODO.answerReceiptFaultAgain],
    bringDeliveryTo,
  ],
  [INVOICING, bringInvoiceTo],
  [PAPERS, bringPapersTo],
  [JUDGING, bringJudgementTo],
  [[TODO.makeOutPayment, TODO.confirmPayment], bringPaymentTo],
  [[TODO.approveOrder, TODO.approveContractSeal, TODO.approveOtherSeal], bringApprovalTo],
  [[TODO.correctOrder, TODO.checkCorrectionAndPlace], bringRefusalTo],
]

function bringPaymentTo(world: World, code: number, order: Order): Todo {
  // A payment already in status 2 is preferred; failing that, the first in status 1 is moved
  // there. The order must have one of the two.
  const payment = order.payments.find(({ status }) => status === 2) ?? order.payments.find(({ status }) => status === 1)!
  // The whole amount counts as applied for, so nothing of this payment is left for a further
  // application.
  Object.assign(payment, { status: 2, appliedAmount: payment.amount })
  return giveStep(world, code, order, { payment })
}

function bringApprovalTo(world: World, code: number, order: Order): Todo {
  askForApproval(world, code as ApprovalCode, order)
  return waitingTodo(world, order.id, code)!
}

/**
 * A function, so that each order gets a list of its own.
 */
const contractPages = () => [sampleFile('contract1.jpg'), sampleFile('contract2.jpg'), sampleFile('contract3.jpg')]

/** The supplier has uploaded the contract. */
function offer(world: World, order: Order): void {
  order.contractFiles = [sampleFile('contract.pdf')]
  giveStep(world, TODO.checkContractAndPlace, order)
}

/** The buyer has sent the order back, and the supplier corrects it, or has done so. */
function bringRefusalTo(world: World, code: number, order: Order): Todo {
  offer(world, order)
  // correctOrder waits from here on; checkCorrectionAndPlace needs the corrected offer as well.
  refuseOrder(world, order, '单价与报价单不一致，请核对后重新提交')
  if (code === TODO.checkCorrectionAndPlace) offerAgain(world, order)
  return waitingTodo(world, order.id, code)!
}

/** Todos of orders that have come with a contract. */
const WITH_CONTRACT: readonly number[] = [TODO.checkContractAndPlace, TODO.approveContractSeal]

/** What was done while an order ran its course. */
const HANDLED = [TODO.checkContractAndPlace, TODO.approveOrder, TODO.receive, TODO.applyForPayment, TODO.ship, TODO.correctOrder]

export function seedTodos(world: World): void {
  const bought = world.orders.filter(({ buyerId }) => buyerId === BUYER)
  const used = new Set<Order>()
  /** The newest order that no other step has taken; there may be more steps than orders. */
  const take = (fits: Orders) => {
    const fitting = bought.filter(fits)
    // With every fitting order taken, the number of used orders picks one to share: 5 used and 3
    // fitting give index 2. At least one order must fit each step, because a remainder by 0 is no
    // index.
    const order = fitting.find((one) => !used.has(one)) ?? fitting[used.size % fitting.length]!
    used.add(order)
    return order
  }

  // All orders are chosen before any step is brought about. Bringing a step changes statuses, and
  // a later choice would then see other orders than the fresh world has.
  const steps = FITTING_ORDERS.flatMap(([codes, orders]) => codes.map((code) => [code, take(orders)] as const))
  for (const [index, [code, order]] of steps.entries()) {
    if (WITH_CONTRACT.includes(code)) order.contractFiles = [sampleFile('contract.pdf')]
    if (code === TODO.checkNewContractAndPlace) order.contractFiles = contractPages()
    const time = latest(daysAgo(Math.floor(index / 3), '09:16:40'), order)
    const bring = BRING.find(([codes]) => codes.includes(code))?.[1] ?? giveStep
    const todo = happenedAt(time, () => bring(world, code, order))
    if (todo.code !== code || todo.doneTime) throw refuse(`订单 ${order.id} 没有进行到待办 ${code}`)
    if (code === TODO.checkNewQuotationAndPlace) {
      const compose = todo.compose!
      todo.compose = () => ({ ...compose(), detailContent: compose().detailContent + HOSTILE_DETAIL })
    }
  }
  for (const todo of world.todos) if (todo.doneTime) todo.openCount = 1
  // what nobody has to place any more has been placed
  const isInApproval: Orders = (order) =>
    isQuick(order)
      ? order.status === QUICK_STATUS.inApproval
      : order.buyerId === BUYER && order.status === PROJECT_STATUS.offered && !isToPlace(world, order.id)
  for (const order of world.orders.filter(isInApproval)) {
    order.reviews.buyer = 1
    order.contractFiles = contractPages()
    order.placed = { personId: order.buyerPersonId, time: order.createTime, code: TODO.checkContractAndPlace }
    // An approval that a step has already opened is used again; only orders without one ask for
    // it.
    const todo = waitingTodo(world, order.id, TODO.approveOrder) ?? bringApprovalTo(world, TODO.approveOrder, order)
    todo.createTime = order.createTime
  }
  // Covers the orders of all buyers, not just those in bought, and acts at the last known time of
  // each order.
  for (const order of world.orders) happenedAt(latest(order.createTime, order), () => giveRest(world, order))
  for (const [index, order] of bought.filter(quick(QUICK_STATUS.received, QUICK_STATUS.ended)).entries()) {
    for (const code of HANDLED) {
      const time = daysAgo(30 + index * 9)
      giveStep(world, code, order, { createTime: time, doneTime: time, openCount: 2 })
    }
  }
  seedCompanyTodos(world)
  // The times are texts of fixed width with the year first, so comparing them as text puts the
  // newest on top.
  world.todos.sort((one, other) => other.createTime.localeCompare(one.createTime))
}

/** Lets somebody go on with an order that has stopped at a refusal or at a payment. */
function giveRest(world: World, order: Order): void {
  // True if at least one of the codes waits on this id, which may be that of an order or of a
  // payment.
  const waits = (id: string, ...codes: number[]) => codes.some((code) => waitingTodo(world, id, code))
  // The checks from here on read the status anew, so each sees what the one before has done to the
  // order. Those with waits leave alone what a step has already opened, which would otherwise be
  // refused twice.
  if (isQuick(order) && order.status === QUICK_STATUS.notApproved) bringOrderBack(world, order)
  if (order.status === statusesOf(order).refused && !waits(order.id, TODO.correctOrder)) bringRefusalTo(world, TODO.correctOrder, order)
  if (!isQuick(order) && order.status === PROJECT_STATUS.notAccepted && !waits(order.id, ...ADD_PAPERS)) refusePapers(world, order)
  for (const payment of order.payments) {
    if (payment.status === 2 && !waits(payment.id, TODO.makeOutPayment, TODO.confirmPayment))
      giveStep(world, TODO.makeOutPayment, order, { payment })
  }
}

const ADD_PAPERS = [TODO.addAcceptancePapers, TODO.answerForAcceptancePapers]

/** The buyer's own approver has refused the order. */
function bringOrderBack(world: World, order: Order): void {
  offer(world, order)
  // Placing the order opens the approval that the next line looks for, and the refusal needs one
  // of its approvers.
  placeOrder(world, order, order.buyerPersonId)
  const [approver] = waitingTodo(world, order.id, TODO.approveOrder)!.personIds
  approveOrder(world, order, approver!, { passed: false, reason: '超出本季度采购预算' })
}

/** This time, or that of the last thing that is known of the order. */
function latest(time: string, { createTime, signDay, shipments, acceptances }: Order): string {
  // Start and end of every shipment count, and the time of every application for acceptance.
  const known = [...shipments.flatMap(({ startTime, endTime }) => [startTime, endTime]), ...acceptances.map(({ applyTime }) => applyTime)]
  // signDay is a bare day and gets midnight to be comparable with the full times. An empty text
  // sorts before any time and so cannot win.
  return [time, createTime, signDay && `${signDay} 00:00:00`, ...known].reduce((one, other) => (one > other ? one : other))
}

/** Everything that a detail must not be able to do. */
const HOSTILE_DETAIL =
  `<p>备注：${HOSTILE}</p><p onclick="window.hostile=4">点我</p><p onclick="orderClickHtml(window.hostile=5)">再点我</p>` +
  '<iframe src="javascript:parent.hostile=6"></iframe><style>.page{display:none}</style>'

function seedCompanyTodos(world: World): void {
  const createTime = daysAgo(4, '10:20:00')
  for (const companyId of [BUYER, SELLER]) askForSettings(world, companyId, createTime)
  // A company with authStatus 3 needs no such request; any other value leads to one.
  for (const company of world.companies.filter(({ authStatus }) => authStatus !== 3)) askToCertify(world, company, createTime)
  for (const { id, companyId } of world.serviceContracts.filter(({ needsSeal, sealId }) => needsSeal && !sealId)) {
    addTodo(world, {
      code: TODO.sealServiceContract,
      title: '服务合同待签核',
      content: '平台服务合同已生成，请签核。',
      personIds: holdersOf(world, companyId, ADMINISTRATOR),
      companyId,
      businessId: id,
      createTime,
      detailContent: `<p>平台服务合同已生成，请使用贵司电子签章签核。</p><p><a onclick="contractClickHtml('${id}')">平台服务合同</a></p>`,
    })
  }
  const content = '您尚未完成个人实名认证，请认证。'
  for (const code of [TODO.certifyPerson, TODO.certifyPersonToo]) {
    addTodo(world, {
      code,
      title: '完成实名认证',
      content,
      personIds: ['1005'],
      companyId: '',
      businessId: '1005',
      appId: 'qvra-user-server',
      createTime,
      detailContent: `<p>${content}</p><p><a href="#" onclick="contractClickHtml('5005')">查看证件</a></p>`,
    })
  }
}
