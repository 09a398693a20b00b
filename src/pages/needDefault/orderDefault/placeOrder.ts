import { showToast } from 'vant'
import { todoApi } from '@/api/todoApi'
import type { LivePage } from '@/platform/livePage'
import { loadAside } from '@/platform/loading'
import type { ConfirmContractBody, FileInfo, Id, OrderInfo } from '@/records'
import { asUnsent, Refusal, refused } from '@/request/refusal'
import { openResult } from '../result'
import type { OpenTodo } from '../todo'

/** The contract that the buyer hands in with the order. */
export interface UploadedContract {
  fileList: FileInfo[]
  /** The contract is sealed already. */
  isSign: boolean
}

/** A todo about an order. The order's state is only read for the result page. */
export type OrderTodo = OpenTodo<Partial<OrderInfo>>

type Send = (orderId: Id, todoId: Id, contract?: UploadedContract) => Promise<unknown>

const withContract =
  (send: (body: ConfirmContractBody) => Promise<unknown>): Send =>
  (orderId, createContractId, contract) =>
    send({ orderId, contractInfo: contract?.fileList ?? [], isSign: !!contract?.isSign, createContractId })

/** The request that places an order, by the code of its todo. */
const requests: Readonly<Record<number, Send>> = {
  31: (id) => todoApi.needConfirmOrderTwo({ id }),
  32: (id, agentId32) => todoApi.needConfirmOrder({ id, agentId32 }),
  // the gateway reads todo 33 under the key of todo 32
  33: (id, agentId32) => todoApi.needConfirmOrder({ id, agentId32 }),
  40: (id, agentId40) => todoApi.needConfirmOrder({ id, agentId40 }),
  34: withContract(todoApi.needConfirmOrderThree),
  36: withContract(todoApi.needConfirmOrderFour),
  60: (orderId, agentId60) => todoApi.needConfirmOrderFive({ orderId, agentId60 }),
}

export async function sendOrder(code: number, ...order: Parameters<Send>): Promise<unknown | Refusal> {
  const send = requests[code]
  if (send) return send(...order)
  showToast('该待办不能下订单')
  return new Refusal('refused')
}

/**
 * How the order stood when the user opened its todo. Its state is read anew each time the todo comes to the front, and a finished
 * todo keeps its words, so neither tells what has become of the order since. What could not be read at first is missing.
 */
export interface Beginning {
  wasPlaced?: boolean
  /** How often the order had been sent back. */
  timesSentBack?: number
}
const beginnings = new WeakMap<LivePage, Beginning>()
export const beginningOf = ({ page }: OpenTodo): Beginning => beginnings.get(page.live) ?? {}

async function countReturns(id: Id) {
  const answer = await todoApi.needRejectInfo({ id, pageSize: 1, pageNum: 1 })
  return refused(answer) ? answer : answer.total
}

/** The state of the order, which decides the text of the result page. */
export const orderState = ({ businessId: id }: OpenTodo) => todoApi.needOrderStatus({ id })

/** The same for a todo whose user decides about the order. */
export async function orderToDecide(todo: OpenTodo) {
  const { live } = todo.page
  const beginning = beginnings.get(live) ?? {}
  if (!beginnings.has(live)) {
    beginnings.set(live, beginning)
    void loadAside(() => countReturns(todo.businessId)).then((count) => refused(count) || (beginning.timesSentBack = count))
  }
  const state = await orderState(todo)
  if (!refused(state)) beginning.wasPlaced ??= !!state.isPlaceOrder
  return state
}

/** Gives a refusal if the order has been sent back since its todo was opened: it may have been corrected, and has another price. */
export async function stopIfSentBack(id: Id, { timesSentBack }: Beginning): Promise<Refusal | undefined> {
  if (timesSentBack === undefined) return undefined
  const count = await countReturns(id)
  if (refused(count)) return asUnsent(count)
  return count > timesSentBack ? tellOfProgress() : undefined
}

export function tellOfProgress(): Refusal {
  showToast('该待办已有新进展，请核对')
  return new Refusal('unsent')
}

/** Places the order, or opens the terms of payment first if the platform pays on the company's behalf. */
export async function placeOrder(todo: OrderTodo, contract?: UploadedContract) {
  const { id: needId, businessId: id, code, data, page } = todo
  const beginning = beginningOf(todo)
  const change = (await todo.lookAgain()) ?? (await stopIfSentBack(id, beginning))
  if (change) return change
  // the state is from before the order was placed
  const orderInfo = { ...data, isPlaceOrder: true, ...(contract && { checkedContract: contract.isSign }) }
  const chain = await todoApi.getSupplyChain({ id })
  if (refused(chain)) return asUnsent(chain)
  if (chain.isHasSupplyChain) {
    const query = { id, needId, code, orderInfo, beginning, ...contract }
    const isLed = page.leadTo('pages/needDefault/orderDefault/payConfirm', query)
    // users who have gone on believe that they have placed it
    return isLed || void showToast('订单还未提交，请先确认付款信息')
  }
  const answer = await sendOrder(code, id, needId, contract)
  return refused(answer) ? answer : openResult(page.live, { code, delta: 2, status: 1, orderInfo, successTitle: '下单成功' })
}
