import { todoApi } from '@/api/todoApi'
import { open } from '@/platform/navigation'
import { refused } from '@/request/refusal'
import ApprovalSteps from '../components/ApprovalSteps.vue'
import { storedFiles, materials, order, orderLinks } from '../links'
import { openResult } from '../result'
import { todo, type OpenTodo, type TodoButton, type TodoRow } from '../todo'
import { orderApproval, sealApproval, type ApprovalKind } from './approvals'
import type { Approval } from './approvalCourses'
import AutoPayTodo from './components/AutoPayTodo.vue'
import ContractTodo from './components/ContractTodo.vue'
import PaymentTodo from './components/PaymentTodo.vue'
import { loadPaymentNode } from './paymentNode'
import { beginningOf, orderState, orderToDecide, placeOrder, type OrderTodo } from './placeOrder'

const done = ({ code, page }: OpenTodo, successTitle: string, orderInfo: object = {}) =>
  openResult(page.live, { code, delta: 2, status: 1, orderInfo, successTitle })

/** `more` holds ids that the refusal of this code needs besides the order's. */
const refuse = (todo: OrderTodo, more = {}): TodoButton => ({
  text: '驳回',
  look: 'refuse',
  act() {
    const { businessId: id, code, data } = todo
    return open('pages/needDefault/orderDefault/reject', { id, code, ...more, orderInfo: data ?? {}, beginning: beginningOf(todo) })
  },
})
const place = (todo: OrderTodo): TodoButton => ({ text: '下订单', act: () => placeOrder(todo) })
const change = ({ id: needId, businessId: id, code, data }: OrderTodo): TodoButton => ({
  text: '去修改',
  look: 'second',
  act: () => open('pages/needDefault/orderDefault/orderEdit', { id, needId, code, orderInfo: data ?? {} }),
})
/** Seals can only be used on a computer. */
const seal: TodoButton = { text: '去用印' }

type OrderButtons = (todo: OrderTodo) => TodoButton[]
const withOrder = (code: number, buttons: OrderButtons, orderType: 1 | 2 = 1) =>
  todo({ code, links: orderLinks(orderType), load: orderState, buttons })
const toDecide = (code: number, buttons: OrderButtons) => todo({ code, links: orderLinks(1), load: orderToDecide, buttons })

/** The supplier has handed in its papers: the buyer places the order, or sends it back. */
const toPlace = (code: 31 | 32 | 33 | 40) => toDecide(code, (todo) => [refuse(todo), place(todo)])

/**
 * There are no buttons here, as acting is left to `ContractTodo`. The load still records the
 * beginning that `placeOrder` compares with.
 */
const toPlaceWithContract = (code: 34 | 36): TodoRow => ({ code, links: order(1), load: orderToDecide, body: ContractTodo })

/**
 * The button has a text but no `act`: this step cannot be done here. Nothing is loaded either.
 */
const atComputer = (code: 37 | 42 | 46, text: string): TodoRow => ({ code, links: orderLinks(1), buttons: () => [{ text }] })

/** The user decides for one level of an approval. */
const toApprove = <Course extends Approval>(code: 57 | 58 | 63, { load, pass }: ApprovalKind<Course>) => {
  // Hides the outer `refuse` within this factory. An approval is refused with the contract's id
  // and the order record from its own loaded data, and no beginning is handed over.
  function refuse(todo: OpenTodo<Course>) {
    // The `!` relies on the data having been loaded before the button can be pressed; without it
    // this line would throw.
    const { contractId, orderInfo } = todo.data!
    return todo.page.leadTo('pages/needDefault/orderDefault/reject', { id: todo.businessId, code, needId: todo.id, contractId, orderInfo })
  }

  // `pass` runs only if the second look gives null or undefined; otherwise what the look gave is
  // the outcome. When `pass` succeeds, its answer is the record for the result page: for code 57,
  // a `lastPerson` of 0 selects the text saying that the approval goes on to others.
  async function approve(todo: OpenTodo<Course>) {
    const orderInfo = (await todo.lookAgain()) ?? (await pass(todo, todo.data!))
    return refused(orderInfo) ? orderInfo : done(todo, '审批通过', orderInfo)
  }

  return todo<Course>({
    code,
    links: orderLinks(1),
    load,
    body: ApprovalSteps,
    buttons: (todo) => [
      { text: '拒绝', look: 'refuse', act: () => refuse(todo) },
      { text: '通过', act: () => approve(todo) },
    ],
  })
}

/** The supplier agrees to the contract. */
async function confirmContract(todo: OrderTodo) {
  const answer =
    (await todo.lookAgain()) ?? (await todoApi.confirmContract56({ orderId: todo.businessId, operationType: 0, agentId56: todo.id }))
  // The record was loaded before the confirmation. Its `isPlaceOrder` and `isSign` choose among
  // the texts for code 56; if nothing was loaded, `done` falls back to an empty record.
  return refused(answer) ? answer : done(todo, '确认成功', todo.data)
}

async function confirmReceipt(todo: OpenTodo) {
  const customer = await todoApi.confirmReceive({ id: todo.businessId, isPass: true })
  return refused(customer) ? customer : done(todo, '收款成功', customer)
}

/** The buyer only reads an agreement that came with the order. Otherwise it first chooses whose money pays. */
async function openAgreement({ id: needId, businessId: id, code, data, page, lookAgain }: OrderTodo) {
  const chain = (await lookAgain()) ?? (await todoApi.getSupplyChain({ id }))
  if (refused(chain)) return chain
  // Both screens get the same query, so they can be exchanged by the name alone.
  const screen = chain.isHasSupplyChain ? 'orderContractView' : 'orderContractEdit'
  return page.leadTo(`pages/needDefault/orderDefault/${screen}`, { id, needId, code, orderInfo: data ?? {} })
}

async function declineAgreement({ businessId: orderId, code, data, page }: OrderTodo) {
  const answer = await todoApi.payReject({ orderId })
  return refused(answer) ? answer : openResult(page.live, { code, delta: 2, status: 2, orderInfo: data ?? {}, successTitle: '已驳回' })
}

export default {
  needDefault31: toPlace(31),
  needDefault32: toPlace(32),
  needDefault33: toPlace(33),
  needDefault40: toPlace(40),
  needDefault34: toPlaceWithContract(34),
  needDefault36: toPlaceWithContract(36),
  needDefault37: atComputer(37, '申请用印'),
  needDefault42: atComputer(42, '申请用印'),
  needDefault39: withOrder(39, (todo) => [{ ...change(todo), look: undefined }], 2),
  needDefault60: toDecide(60, (todo) => [refuse(todo, { needId: todo.id }), change(todo), place(todo)]),
  needDefault61: toDecide(61, (todo) => [refuse(todo, { needId: todo.id }), change(todo), seal]),
  needDefault62: withOrder(62, (todo) => [change(todo), seal]),
  needDefault45: { code: 45, links: materials, load: loadPaymentNode, body: PaymentTodo },
  needDefault46: atComputer(46, '付款制单'),
  needDefault47: {
    code: 47,
    links: orderLinks(1),
    // The only answer offered is yes: `confirmReceipt` sends `isPass: true`, and there is no
    // button to deny the payment.
    buttons: (todo) => [{ text: '确认收款', question: { title: '确认该订单的收款金额无误吗' }, act: () => confirmReceipt(todo) }],
  },
  needDefault56: withOrder(56, (todo) => [refuse(todo, { needId: todo.id }), { text: '确认', act: () => confirmContract(todo) }]),
  needDefault57: toApprove(57, orderApproval),
  needDefault58: toApprove(58, sealApproval),
  needDefault63: toApprove(63, sealApproval),
  needDefault64: { code: 64, links: orderLinks(1), load: orderState, body: AutoPayTodo },
  needDefault99: todo({
    code: 99,
    links: { ...order(1), contractClickHtml: storedFiles((id) => todoApi.getPayAgreement({ id })) },
    load: orderState,
    buttons: (todo) => [
      { text: '不同意', look: 'refuse', question: { title: '提示', info: '确认拒绝协议签核吗?' }, act: () => declineAgreement(todo) },
      { text: '同意', act: () => openAgreement(todo) },
    ],
  }),
} satisfies Record<string, TodoRow>
