import { todoApi } from '@/api/todoApi'
import type { ApplyPayBody } from '@/records'
import { readRecord } from '@/platform/address'
import { refused, type Refusal } from '@/request/refusal'
import type { OpenTodo } from '../todo'

/** The payment that the user applies for. */
export type PaymentNode = Pick<ApplyPayBody, 'batch' | 'orderId'>

export async function loadPaymentNode({ id }: OpenTodo): Promise<PaymentNode | Refusal> {
  const answer = await todoApi.applyPayInfo({ id })
  // A refusal goes back unchanged, so callers have to test the result before they read `batch`.
  if (refused(answer)) return answer
  // The two ids are not fields of the answer itself but sit in its `queryInfo` record. Only they
  // are copied, which keeps other fields of that record out of the result.
  const { batch, orderId } = readRecord<PaymentNode>(answer.queryInfo)
  return { batch, orderId } as PaymentNode
}
