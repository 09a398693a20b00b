import { shallowRef, watch } from 'vue'
import { refused, type Refusal } from '@/request/refusal'
import { useLatest } from '@/utils/useLatest'

/** The figures of a company, asked for at the start and in each new round. Empty until they come, undefined when they could not be learned. */
export function useFigures<Values extends object>(ask: () => Promise<Values | Refusal>, round: () => number) {
  const figures = shallowRef<Partial<Values> | undefined>({})
  const question = useLatest()
  let known = false

  async function load() {
    const isLatest = question()
    const answer = await ask()
    if (!isLatest()) return
    // figures that are known stay when newer ones are refused
    if (refused(answer)) figures.value = known ? figures.value : undefined
    else {
      figures.value = answer ?? {}
      known = true
    }
  }

  watch(round, load, { immediate: true })
  return figures
}
