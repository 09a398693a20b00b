import { computed, inject, nextTick, onScopeDispose, shallowReactive, watch } from 'vue'
import { loadAnew, loadAside } from '@/platform/loading'
import { livePageKey } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'
import { restIfMoved } from './restIfMoved'
import { useQuestion } from './useQuestion'

/** How far the answer to a question has come. refused: nothing could be read so far, which is not to say that there is nothing. */
export type AnswerState = 'waiting' | 'read' | 'refused'

export interface Answer<Value> {
  /** The last answer that came. */
  readonly value: Value | undefined
  readonly state: AnswerState
  /** False when there was nothing to ask. */
  readonly asked: boolean
  /** Asks, or asks anew, as after an act. What has been read stays when that is refused; the refusal is given back. */
  load: () => Promise<Refusal | undefined>
  /** For users who turn back to what they have seen: asks anew, and holds nobody back where something stands there. */
  renew: () => Promise<void>
  /** For a tap that needs it: waits for the answer on its way, or asks again after a refusal. Gives whether it has been read. */
  ready: () => Promise<boolean>
}

/**
 * Whether all of these questions have been answered, if only by a refusal. What stands below their answers is drawn then,
 * so that they don't push it away, and stays.
 */
export const onceAnswered = (...answers: readonly Pick<Answer<unknown>, 'state'>[]) =>
  computed<boolean>((before = false) => before || answers.every(({ state }) => state !== 'waiting'))

export interface AnswerOptions {
  /** The page says when to ask, for instance by `page.onShow(order.load)`. */
  later?: boolean
  /** The page can do without it: a refusal is passed over, and it is only read again together with the rest. */
  quiet?: boolean
  /** Taps don't wait for it. */
  aside?: boolean
  /** False while something else stands in its place, such as another tab: nobody waits for it then. */
  isShown?: () => boolean
  /** Which of several things is asked for, such as the chosen tab. Who turns to another one doesn't wait for the one that they have left. */
  tab?: () => unknown
  /** What the question is about. When that changes, the answer is forgotten, and asked for anew unless that happens `later`. */
  about?: () => unknown
}

/**
 * What the gateway answers to one question, asked at once. A call that gives nothing has nothing to ask. After a refusal the
 * page's frame offers to read it again.
 */
export function useAnswer<Value>(
  call: () => Promise<Value | Refusal> | undefined,
  { later = false, quiet = false, aside = false, isShown, tab, about }: AnswerOptions = {},
): Answer<Value> {
  const question = useQuestion({ isShown, tab })
  const page = inject(livePageKey, undefined)
  let reading: Promise<Refusal | undefined> | undefined
  const answer = shallowReactive({
    value: undefined as Value | undefined,
    state: 'waiting' as AnswerState,
    asked: true,
    load() {
      reading = read()
      return untilNewest()
    },
    renew: async () => void (await loadAnew(answer.load)),
    async ready() {
      if (answer.state !== 'read') await (answer.state === 'waiting' && reading ? untilNewest() : answer.load())
      return answer.state === 'read'
    },
  })

  /** Whoever waits for an answer wants to see it, which they don't while a newer question is on its way. */
  async function untilNewest(): Promise<Refusal | undefined> {
    const last = reading
    const refusal = await last
    return !reading || reading === last ? refusal : untilNewest()
  }

  async function read() {
    const isDue = answer.state === 'waiting' || (answer.state === 'refused' && !quiet)
    if (answer.state === 'refused') answer.state = 'waiting'
    const ask = () => question.ask(isDue, call)
    const { answering, counts, isSeen } = aside ? loadAside(ask) : ask()
    answer.asked = answering !== undefined
    const given = await answering
    const refusal = refused(given) ? given : undefined
    if (!counts()) return refusal
    if (!refused(given)) {
      const untouched = [...(page?.forms ?? [])].filter((form) => !form.changed())
      if (isSeen()) restIfMoved(page, answer.value, given)
      answer.value = given
      answer.state = 'read'
      // what it fills in is nothing that the user has typed
      void nextTick(() => untouched.forEach((form) => form.keep()))
    } else if (answer.state === 'waiting') answer.state = 'refused'
    return refusal
  }

  if (about) {
    watch(
      () => JSON.stringify(about()),
      () => {
        question.drop()
        reading = undefined
        answer.value = undefined
        answer.state = 'waiting'
        if (!later) void answer.load()
      },
      { flush: 'sync' },
    )
  }
  const unread = { load: answer.ready, quiet, aside }
  watch(
    () => answer.state === 'refused' && question.inPlace.value,
    (isMissed) => (isMissed ? page?.unread.add(unread) : page?.unread.delete(unread)),
  )
  onScopeDispose(() => page?.unread.delete(unread))
  if (!later) void answer.load()
  return answer
}
