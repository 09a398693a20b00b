import { todoApi } from '@/api/todoApi'
import type { Id, OrderInfo } from '@/api/records'
import { open } from '@/platform/navigation'
import { refused, type Refusal } from '@/request/refusal'
import { openResult } from '../result'
import type { OpenTodo } from '../todo'

/** The request that places an order, by the code of its todo. */
const requests: Readonly<Record<number, (orderId: Id, todoId: Id) => Promise<unknown>>> = {
  31: (id) => todoApi.needConfirmOrderTwo({ id }),
  32: (id, agentId32) => todoApi.needConfirmOrder({ id, agentId32 }),
  // the gateway knows no key of its own for this one
  33: (id, agentId32) => todoApi.needConfirmOrder({ id, agentId32 }),
  40: (id, agentId40) => todoApi.needConfirmOrder({ id, agentId40 }),
}

export const sendOrder = (code: number, orderId: Id, todoId: Id): Promise<unknown | Refusal> => requests[code]!(orderId, todoId)

/** Places the order at once, or asks for the terms first when the platform pays on the company's behalf. */
export async function placeOrder({ id: needId, businessId: id, code, data: orderInfo = {} as OrderInfo }: OpenTodo<OrderInfo>) {
  const chain = await todoApi.getSupplyChain({ id })
  if (refused(chain)) return chain
  if (Number(chain?.isHasSupplyChain) === 1) return open('pages/needDefault/orderDefault/payConfirm', { id, needId, code, orderInfo })
  const answer = await sendOrder(code, id, needId)
  return refused(answer) ? answer : openResult({ code, delta: 2, status: 1, orderInfo, successTitle: '下单成功' })
}
