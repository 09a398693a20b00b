import { ref, watch } from 'vue'
import { loadingShown } from '@/platform/loading'
import { currentPage, standOf } from '@/platform/navigation'

const DOUBLE_TAP = 400

/** Taps that something comes between: which of them reach what lies under the finger. */
export function useTaps() {
  /** A tap that takes the focus from a field may ask something before it reaches its own target: it still does. */
  const tapping = ref(false)
  const press = () => (tapping.value = !loadingShown.value)
  // the click follows at once
  const release = () => setTimeout(() => (tapping.value = false))

  /** The second of two quick taps was meant for the page before: here it could send a form that nobody has seen. */
  const settling = ref(false)
  let settled: ReturnType<typeof setTimeout> | undefined
  watch(
    // a tab in the place of another is no new page
    () => currentPage.value && standOf(currentPage.value).depth,
    () => {
      clearTimeout(settled)
      settling.value = true
      settled = setTimeout(() => (settling.value = false), DOUBLE_TAP)
    },
  )

  return { tapping, settling, press, release }
}
