import { ref } from 'vue'

/** Whether the loading indicator is up. One indicator covers all calls. */
export const loadingShown = ref(false)
/** What it says. */
export const loadingText = ref('')

const HIDE_AFTER = 400
let pending = 0

export function beginLoading(text = '数据加载中'): void {
  pending++
  loadingText.value = text
  loadingShown.value = true
}

/** Hides the indicator a moment later, so that calls that follow each other do not make it flicker. */
export function endLoading(): void {
  pending--
  setTimeout(() => {
    if (pending === 0) loadingShown.value = false
  }, HIDE_AFTER)
}
