import { shallowRef, type ShallowRef } from 'vue'
import { listOf, type Refusal } from '@/request/refusal'

export interface Choices<Row> {
  rows: ShallowRef<readonly Row[]>
  /** For the moment in which the field opens: asks again if nothing has come so far. */
  load: () => Promise<void>
}

/** What a field has on offer, asked for at once. */
export function useChoices<Row>(call: () => Promise<Row[] | null | Refusal>): Choices<Row> {
  const rows: Choices<Row>['rows'] = shallowRef([])
  async function load() {
    if (rows.value.length) return
    rows.value = listOf(await call())
  }
  void load()
  return { rows, load }
}
