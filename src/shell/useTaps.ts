import { ref, watch } from 'vue'
import { loadingHolds } from '@/platform/loading'
import { currentPage, standOf } from '@/platform/navigation'
import { DOUBLE_TAP } from '@/platform/taps'

/** What leads away from a page: the arrow in the title bar, and the other tabs. */
const WAYS_OUT = '.bar > * .back, .tab-bar > :not(.van-tabbar-item--active)'

/** Keeps taps from hitting the wrong thing when the page changes under the finger. */
export function useTaps() {
  /** True while a tap takes the focus from a field. A question that this opens must not keep the tap from its target. */
  const tapping = ref(false)
  const press = () => (tapping.value = !loadingHolds.value)
  // the click follows at once
  const release = () => setTimeout(() => (tapping.value = false))

  /** True for a moment after a page has opened: the second of two quick taps was meant for the page before, and could send a form here. */
  const settling = ref(false)
  let settled: ReturnType<typeof setTimeout> | undefined
  watch(
    // another tab page has the same depth
    () => currentPage.value && standOf(currentPage.value).depth,
    () => {
      clearTimeout(settled)
      settling.value = true
      settled = setTimeout(() => (settling.value = false), DOUBLE_TAP)
    },
  )

  /** While a call hangs the user can still leave the page: the ways out work through the layer that holds back taps. */
  function leaveThrough({ clientX, clientY }: MouseEvent) {
    const [, below] = document.elementsFromPoint(clientX, clientY)
    below?.closest<HTMLElement>(WAYS_OUT)?.click()
  }

  return { tapping, settling, press, release, leaveThrough }
}
