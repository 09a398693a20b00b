import { computed, ref, watch } from 'vue'
import { loadingHolds } from '@/platform/loading'
import { currentPage } from '@/platform/navigation'
import { DOUBLE_TAP } from '@/platform/taps'

/** Keeps taps from hitting the wrong thing when the page changes under the finger. */
export function useTaps() {
  /** True while a tap takes the focus from a field. What the gateway is asked by this must not keep the tap from its target. */
  const tapping = ref(false)
  /** A mouse button is down until its click; a finger has been lifted before its tap is told. */
  let isDown = false
  // the click follows at once, if there is one
  const end = () => setTimeout(() => (tapping.value = false))
  function lift() {
    isDown = false
    end()
  }
  addEventListener('pointerdown', () => (isDown = true), true)
  // not "mouseup", which a button doesn't tell that its own tap has disabled
  addEventListener('pointerup', lift, true)
  addEventListener('pointercancel', lift, true)
  function press() {
    tapping.value = !loadingHolds.value
    if (!isDown) end()
  }
  /** Whether taps are held back. */
  const holding = computed(() => loadingHolds.value && !tapping.value)

  /** True for a moment after a page has opened: the second of two quick taps was meant for the page before, and could send a form here. */
  const settling = ref(false)
  let settled: ReturnType<typeof setTimeout> | undefined
  watch(
    // users may go quickly from one tab page to the next
    () => currentPage.value?.route.tab === undefined && currentPage.value,
    () => {
      clearTimeout(settled)
      settling.value = true
      settled = setTimeout(() => (settling.value = false), DOUBLE_TAP)
    },
  )

  return { settling, holding, press }
}
