import { computed, ref, watch } from 'vue'
import { loadingHolds } from '@/platform/loading'
import { currentPage, standOf } from '@/platform/navigation'
import { DOUBLE_TAP } from '@/platform/taps'

/** Keeps taps from hitting the wrong thing when the page changes under the finger. */
export function useTaps() {
  /** True while a tap takes the focus from a field. What the gateway is asked by this must not keep the tap from its target. */
  const tapping = ref(false)
  const press = () => (tapping.value = !loadingHolds.value)
  // the click follows at once
  const release = () => setTimeout(() => (tapping.value = false))
  /** Whether taps are held back. */
  const holding = computed(() => loadingHolds.value && !tapping.value)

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

  return { settling, holding, press, release }
}
