import { ref } from 'vue'

/** Whether the loading indicator is up. One indicator covers all calls. */
export const loadingShown = ref(false)
/** What it says. */
export const loadingText = ref('')
/** How the last of all calls has ended, while the indicator stays for a moment longer. */
export const loadingEnd = ref<'answered' | 'refused'>()

const HIDE_AFTER = 400
let pending = 0

export function beginLoading(text = '数据加载中'): void {
  pending++
  loadingText.value = text
  loadingEnd.value = undefined
  loadingShown.value = true
}

/** Hides the indicator a moment later, so that calls that follow each other do not make it flicker. */
export function endLoading(end: 'answered' | 'refused' = 'answered'): void {
  pending--
  if (pending === 0) loadingEnd.value = end
  setTimeout(() => {
    if (pending === 0) loadingShown.value = false
  }, HIDE_AFTER)
}
