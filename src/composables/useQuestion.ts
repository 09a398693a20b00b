import { onScopeDispose, watch } from 'vue'
import { askQuestion, reviewQuestion, willHold, type Question } from '@/platform/loading'
import { useInPlace } from '@/platform/page'

interface Options {
  /** False while something else has its place on the page. Nobody waits for the answer meanwhile. */
  isShown?: () => boolean
  /** Which of several things is asked for. Who turns to another one doesn't wait for the one that they have left. */
  tab?: () => unknown
}

export interface Asked<Given> {
  answering: Given
  /** Whether this answer counts: nothing newer has been asked since. To be asked in the step that uses the answer, without an `await` in between. */
  counts: () => boolean
  /** Whether the answer will stand before the user, if they look at the page. */
  isSeen: () => boolean
}

/**
 * Asks one thing again and again, of which the last answer counts. Taps wait for it when users have not seen it yet, and when it
 * replaces a question for which they have waited. What is replaced, left or out of sight holds nobody back.
 */
export function useQuestion({ isShown = () => true, tab = () => '' }: Options = {}) {
  const inPlace = useInPlace()
  let last: Question | undefined
  /** The tabs for which taps have waited without getting an answer. */
  const awaited = new Set<string>()

  const review = () => last && reviewQuestion(last)
  watch(() => inPlace.value && isShown(), review, { flush: 'sync' })

  /** Gives up the last question. */
  function drop() {
    const dropped = last
    last = undefined
    if (dropped) reviewQuestion(dropped)
  }
  onScopeDispose(drop)

  /** `isDue` tells whether users have not seen it yet. */
  function ask<Given>(isDue: boolean, call: () => Given): Asked<Given> {
    drop()
    const asked = JSON.stringify(tab())
    const question: Question = {
      holds: willHold(isDue || awaited.has(asked)),
      isSeen: () => question === last && inPlace.value && isShown(),
    }
    if (question.holds) awaited.add(asked)
    last = question
    return {
      answering: askQuestion(question, call),
      isSeen: question.isSeen,
      counts() {
        if (question !== last) return false
        awaited.delete(asked)
        return true
      },
    }
  }
  return { ask, drop, inPlace }
}
