import { shallowRef, type ShallowRef } from 'vue'
import { refused, type Refusal } from '@/request/refusal'

/** What a call lists: unknown until it has answered, nothing after a refusal and where there is no call. */
export function useRows<Row>(call: Promise<Row[] | Refusal> | false): ShallowRef<readonly Row[] | undefined> {
  const rows = shallowRef<readonly Row[] | undefined>(call ? undefined : [])
  if (call) void call.then((answer) => (rows.value = refused(answer) ? [] : answer))
  return rows
}
