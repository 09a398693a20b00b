import { showToast } from 'vant'
import { todoApi } from '@/api/todoApi'
import type { LivePage } from '@/platform/livePage'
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

/** Whether the order was placed already when the user opened its todo. That reads the state anew each time it comes to the front. */
const placedAtFirst = new WeakMap<LivePage, boolean>()

/** The state of the order, which decides the text of the result page. */
export async function orderState({ businessId: id, page: { live } }: OpenTodo) {
  const state = await todoApi.needOrderStatus({ id })
  if (!refused(state) && !placedAtFirst.has(live)) placedAtFirst.set(live, !!state.isPlaceOrder)
  return state
}

/** Places the order, or opens the terms of payment first if the platform pays on the company's behalf. */
export async function placeOrder({ id: needId, businessId: id, code, data, page, lookAgain }: OrderTodo, contract?: UploadedContract) {
  const change = await lookAgain()
  if (change) return change
  // the state is from before the order was placed
  const orderInfo = { ...data, isPlaceOrder: true, ...(contract && { checkedContract: contract.isSign }) }
  const chain = await todoApi.getSupplyChain({ id })
  if (refused(chain)) return asUnsent(chain)
  if (chain.isHasSupplyChain) {
    const query = { id, needId, code, orderInfo, wasPlaced: placedAtFirst.get(page.live), ...contract }
    const isLed = page.leadTo('pages/needDefault/orderDefault/payConfirm', query)
    // users who have gone on believe that they have placed it
    return isLed || void showToast('订单还未提交，请先确认付款信息')
  }
  const answer = await sendOrder(code, id, needId, contract)
  return refused(answer) ? answer : openResult(page.live, { code, delta: 2, status: 1, orderInfo, successTitle: '下单成功' })
}
