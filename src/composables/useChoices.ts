import { shallowRef, type ShallowRef } from 'vue'
import { refused, type Refusal } from '@/request/refusal'

export interface Choices<Row> {
  rows: ShallowRef<readonly Row[]>
  /** For the moment in which the field opens: asks again if nothing has come so far. */
  load: () => Promise<void>
}

/** What a field has on offer, asked for at once. */
export function useChoices<Row>(call: () => Promise<Row[] | Refusal>): Choices<Row> {
  const rows: Choices<Row>['rows'] = shallowRef([])
  async function load() {
    if (rows.value.length) return
    const answer = await call()
    if (!refused(answer)) rows.value = answer
  }
  void load()
  return { rows, load }
}
