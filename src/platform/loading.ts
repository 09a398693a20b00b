import { readonly, ref, watch } from 'vue'
import type { LivePage } from './livePage'
import { currentPage } from './navigation'

/** Calls that follow each other make one wait, and the second of two quick taps sends nothing. */
const HOLD_AFTER = 400
/** The indicator comes when nothing has been answered for so long. A page that has just got something to show isn't covered. */
const SHOW_AFTER = 500

/** Something that a page asks for, by one call or several. */
export interface Question {
  /** Whether taps wait for it. */
  readonly holds: boolean
  /** False once it has been given up, or while something else has its place on the page. */
  readonly isSeen: () => boolean
}

interface Wait {
  /** The page on which it has begun. */
  readonly page?: LivePage
  readonly question?: Question
}
/** All that is under way. */
const waits = new Set<Wait>()
/** A call that hangs holds back nobody on another page, to which a push message may have led. Whoever comes back waits on. */
const isHere = ({ page, question }: Wait) => (!page || page === currentPage.value) && (!question || question.isSeen())
const isWaiting = () => [...waits].some(isHere)
const isSlow = ref(false)
let patience: ReturnType<typeof setTimeout> | undefined
let rest: ReturnType<typeof setTimeout> | undefined

/** Whether taps are held back: while anything is under way, and for a moment longer. */
export const loadingHolds = ref(false)
/** Whether the loading indicator is up. One covers all calls. */
export const loadingShown = readonly(isSlow)
/** What it says. */
export const loadingText = ref('')

/** Why something is asked now: for users who wait for it, again for those who have seen it, or aside. */
type Purpose = 'users' | 'anew' | 'aside'
let purpose: Purpose = 'users'
/** The question of which the calls that begin now are a part. */
let asking: Question | undefined

function askFor<Value>(why: Purpose, question: Question | undefined, ask: () => Value): Value {
  const before = [purpose, asking] as const
  purpose = why
  asking = question
  try {
    return ask()
  } finally {
    // it may be a part of something else
    ;[purpose, asking] = before
  }
}

/**
 * Asks without holding back anybody: for more rows of a list through which the user scrolls on, or for what changes by itself.
 * Like `loadAnew` it covers what is asked at once. What follows after an `await` has to say it again.
 */
export const loadAside = <Value>(ask: () => Value): Value => askFor('aside', undefined, ask)

/** Asks again for what stands on the page. Taps wait only for what is not there yet. */
export const loadAnew = <Value>(ask: () => Value): Value => askFor(purpose === 'aside' ? purpose : 'anew', undefined, ask)

/** Whether taps wait for what is asked now. `isDue`: also if it is only asked anew. */
export const willHold = (isDue: boolean) => purpose === 'users' || (purpose === 'anew' && isDue)

export const askQuestion = <Value>(question: Question, ask: () => Value): Value => askFor(purpose, question, ask)

/** Lets users go on at once when a question for which they have waited is out of sight, and has them wait when it is back. */
export function reviewQuestion(question: Question): void {
  if (![...waits].some((wait) => wait.question === question)) return
  waitAnew()
  loadingHolds.value = isWaiting()
}

/** Holds back taps and shows the indicator until the function that this gives is called. */
export function beginLoading(text = '数据加载中'): () => void {
  if (asking ? !asking.holds : purpose !== 'users') return () => {}
  const wait = { page: currentPage.value, question: asking }
  const isFirst = !isWaiting()
  waits.add(wait)
  loadingText.value = text
  if (isFirst) waitAnew()
  return () => void (waits.delete(wait) && isHere(wait) && waitAnew())
}

/** Holds taps back for a moment, where something has changed its place under the finger. */
export function restTaps(): void {
  loadingHolds.value = true
  if (!isWaiting()) waitAnew()
}

/** Counts the time from now on, when something has begun or has been answered, or another page has come to the front. */
function waitAnew(): void {
  clearTimeout(patience)
  // a moment that began earlier would end this one too soon
  clearTimeout(rest)
  isSlow.value = false
  if (isWaiting()) {
    loadingHolds.value = true
    patience = setTimeout(() => (isSlow.value = true), SHOW_AFTER)
  } else rest = setTimeout(() => (loadingHolds.value = isWaiting()), HOLD_AFTER)
}

watch(currentPage, waitAnew, { flush: 'sync' })

/** For buttons that send. The styles hold back fingers, but keys and screen readers click without one. */
export function holdKeys(click: MouseEvent): void {
  if (click.isTrusted && click.detail === 0 && isWaiting()) click.stopPropagation()
}
