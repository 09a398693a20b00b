import { showToast } from 'vant'
import { asUnsent, Refusal, refused } from '@/request/refusal'
import { useAnswer, type Answer, type AnswerOptions } from './useAnswer'

export interface SeenAnswer<Value> extends Answer<Value> {
  /**
   * Asks once more, before something is sent on the strength of it. If it says something else by now, that is shown, and the user
   * told. Gives a refusal then, and if there was no answer: nothing may be sent. `own` is what the user has sent: it tells them nothing new.
   */
  lookAgain: (own?: string) => Promise<Refusal | undefined>
}

/** What the user reads before an act that can't be taken back. A colleague may change it while the page is open. */
export function useSeenAnswer<Value extends object>(
  call: () => Promise<Value | Refusal> | undefined,
  /** What of it the user goes by. */
  textOf: (value: Value) => string,
  { name, ...options }: AnswerOptions & { /** What it is called. */ name?: string } = {},
): SeenAnswer<Value> {
  let newest: Value | undefined
  const stopIf = changeStop(name)

  const answer = useAnswer(() => {
    const known = newest
    newest = undefined
    return known ? Promise.resolve(known) : call()
  }, options)

  async function lookAgain(own?: string) {
    const seen = answer.value && textOf(answer.value)
    const now = await call()
    if (refused(now)) return asUnsent(now)
    // there was nothing to ask
    if (!now) return undefined
    const text = textOf(now)
    if (text === seen) return stopIf(false)
    newest = now
    await answer.load()
    return stopIf(text !== own)
  }

  return Object.assign(answer, { lookAgain })
}

/** So many times in a row a change stops the same act. */
const STOPS = 3

/** Stops an act each time that something has changed. Words that change by themselves at every reading shut nobody out for good. */
export function changeStop(name?: string) {
  let stopped = 0
  return (isChanged: boolean): Refusal | undefined => {
    stopped = isChanged && stopped < STOPS ? stopped + 1 : 0
    return stopped ? tellOfChange(name) : undefined
  }
}

export function tellOfChange(name = '订单'): Refusal {
  showToast(`${name}有变更，还未提交，请先核对`)
  return new Refusal('unsent')
}
