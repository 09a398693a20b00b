import { showToast } from 'vant'
import { Refusal, refused } from '@/request/refusal'
import { useAnswer, type Answer, type AnswerOptions } from './useAnswer'

export interface SeenAnswer<Value> extends Answer<Value> {
  /**
   * Asks once more, before something is sent on the strength of it. If it says something else by now, that is shown, and the user
   * told. Gives a refusal then, and if there was no answer: nothing may be sent.
   */
  lookAgain: () => Promise<Refusal | undefined>
}

/** What the user reads before an act that can't be taken back. A colleague may change it while the page is open. */
export function useSeenAnswer<Value extends object>(
  call: () => Promise<Value | Refusal>,
  /** What of it the user goes by. */
  textOf: (value: Value) => string,
  options?: AnswerOptions,
): SeenAnswer<Value> {
  let newest: Value | undefined
  let isTold = false

  const answer = useAnswer(() => {
    const known = newest
    newest = undefined
    return known ? Promise.resolve(known) : call()
  }, options)

  async function lookAgain() {
    const seen = answer.value && textOf(answer.value)
    const now = await call()
    // no answer to this is no sign that something has been sent
    if (refused(now)) return now.reason === 'unreachable' ? new Refusal('unsent') : now
    // words that change by themselves, such as a count, stop nobody twice
    const compared = isTold ? amountsIn : (text: string) => text
    if (seen !== undefined && compared(textOf(now)) === compared(seen)) return undefined
    newest = now
    isTold = true
    await answer.load()
    return tellOfChange()
  }

  return Object.assign(answer, { lookAgain })
}

const amountsIn = (text: string) => text.match(/[￥¥]\s*[\d,.]+|[\d,]+\.\d+/g)?.join(' ')

export function tellOfChange(): Refusal {
  showToast('订单有变更，还未提交，请先核对')
  return new Refusal('unsent')
}
