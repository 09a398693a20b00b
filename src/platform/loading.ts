import { readonly, ref, watch } from 'vue'
import type { LivePage } from './livePage'
import { currentPage } from './navigation'

/** Calls that follow each other make one wait, and the second of two quick taps sends nothing. */
const HOLD_AFTER = 400
/** The indicator comes when nothing has been answered for so long. A page that has just got something to show isn't covered. */
const SHOW_AFTER = 500

interface Wait {
  /** The page on which it has begun. */
  readonly page?: LivePage
}
/** All that is under way. */
const waits = new Set<Wait>()
/** A call that hangs holds back nobody on another page, to which a push message may have led. Whoever comes back waits on. */
const isHere = ({ page }: Wait) => !page || page === currentPage.value
const isWaiting = () => [...waits].some(isHere)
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
  const isFirst = !isWaiting()
  waits.add(wait)
  loadingText.value = text
  if (isFirst) waitAnew()
  return () => void (waits.delete(wait) && isHere(wait) && waitAnew())
}

/** Counts the time from now on, when something has begun or has been answered, or another page has come to the front. */
function waitAnew(): void {
  clearTimeout(patience)
  isSlow.value = false
  if (isWaiting()) {
    loadingHolds.value = true
    patience = setTimeout(() => (isSlow.value = true), SHOW_AFTER)
  } else setTimeout(() => (loadingHolds.value = isWaiting()), HOLD_AFTER)
}

watch(currentPage, waitAnew, { flush: 'sync' })

/** For buttons that send. The styles hold back fingers, but keys and screen readers click without one. */
export function holdKeys(click: MouseEvent): void {
  if (click.isTrusted && click.detail === 0 && isWaiting()) click.stopPropagation()
}
