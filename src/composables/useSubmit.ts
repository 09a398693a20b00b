import { closeToast } from 'vant'
import { computed, ref, type Ref } from 'vue'
import type { LivePage } from '@/platform/livePage'
import { currentPage, showChanges, slid } from '@/platform/navigation'
import { usePage } from '@/platform/page'
import { Refusal, refused } from '@/request/refusal'

export interface Submit<Arguments extends unknown[]> {
  /** For the button: `:loading="busy"`. */
  busy: Readonly<Ref<boolean>>
  /** Sends once; further taps do nothing until the outcome has been dealt with. Gives a refusal unless it has happened. */
  submit: (...values: Arguments) => Promise<Refusal | undefined>
}

/**
 * What follows an act, also for users who have left its page meanwhile. It is told which page that was: `leadOn`, `replace`,
 * `openResult`, `goBackTo` and `tellAndGoBack` take it, and open or close nothing where the user is by then.
 */
export type OnDone<Answer, Arguments extends unknown[]> = (answer: Answer, page: LivePage, ...values: Arguments) => unknown

/**
 * One act that a button starts. `onDone` runs only when the gateway has accepted it; after a refusal (which the user
 * has been told) everything stays as it was typed, and the button works again.
 */
export function useSubmit<Arguments extends unknown[], Answer>(
  call: (...values: Arguments) => Promise<Answer | Refusal>,
  onDone: OnDone<Answer, Arguments> = () => {},
): Submit<Arguments> {
  const isLocked = ref(false)
  const { live: page } = usePage()

  async function submit(...values: Arguments): Promise<Refusal | undefined> {
    if (isLocked.value) return new Refusal('unsent')
    isLocked.value = true
    // why the last try was refused says nothing about this one
    closeToast()
    try {
      const answer = await call(...values)
      if (refused(answer)) return answer
      showChanges(page)
      await onDone(answer as Answer, page, ...values)
      return undefined
    } finally {
      // a button that can still be seen below the next page must not look as if nothing had been sent
      if (currentPage.value !== page) await slid()
      isLocked.value = false
    }
  }

  // a wheel would turn beside the words that say that it is done
  return { busy: computed(() => isLocked.value && !page.isDone.value), submit }
}
