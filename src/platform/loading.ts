import { readonly, ref, watch } from 'vue'
import type { LivePage } from './livePage'
import { currentPage } from './navigation'

/** Calls that follow each other make one wait, and the second of two quick taps sends nothing. */
const HOLD_AFTER = 400
/** The indicator comes when nothing has been answered for so long. A page that has just got something to show isn't covered. */
const SHOW_AFTER = 500

/** What is under way, each with the page on which it has begun. */
const waits = new Set<{ page?: LivePage }>()
const isSlow = ref(false)
let patience: ReturnType<typeof setTimeout> | undefined

/** Whether taps are held back: while anything is under way, and for a moment longer. */
export const loadingHolds = ref(false)
/** Whether the loading indicator is up. One covers all calls. */
export const loadingShown = readonly(isSlow)
/** What it says. */
export const loadingText = ref('')

/** Whether what begins now is nothing to wait for. */
let aside = false

/** Asks without holding back anybody: for more rows of a list through which the user scrolls on, or for what changes by itself. */
export function loadAside<Value>(ask: () => Value): Value {
  const before = aside
  aside = true
  try {
    return ask()
  } finally {
    // it may be a part of something else that is asked aside
    aside = before
  }
}

/** Holds back taps and shows the indicator until the function that this gives is called. */
export function beginLoading(text = '数据加载中'): () => void {
  if (aside) return () => {}
  const wait = { page: currentPage.value }
  waits.add(wait)
  if (waits.size === 1) waitAnew()
  loadingText.value = text
  loadingHolds.value = true
  return () => end(wait)
}

function end(wait: { page?: LivePage }): void {
  if (!waits.delete(wait)) return
  waitAnew()
  if (waits.size) return
  setTimeout(() => {
    if (!waits.size) loadingHolds.value = false
  }, HOLD_AFTER)
}

function waitAnew(): void {
  clearTimeout(patience)
  isSlow.value = false
  if (waits.size) patience = setTimeout(() => (isSlow.value = true), SHOW_AFTER)
}

// a call that hangs must not hold back users who look at another page, to which a push message may have led them
watch(
  currentPage,
  (page) => {
    for (const wait of waits) if (wait.page && wait.page !== page) end(wait)
  },
  { flush: 'sync' },
)
