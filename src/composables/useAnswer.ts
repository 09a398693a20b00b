import { computed, inject, nextTick, onScopeDispose, shallowReactive, watch } from 'vue'
import { loadAside } from '@/platform/loading'
import { livePageKey, useInPlace } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'
import { useLatest } from './useLatest'

/** How far the answer to a question has come. refused: nothing could be read so far, which is not to say that there is nothing. */
export type AnswerState = 'waiting' | 'read' | 'refused'

export interface Answer<Value> {
  /** The last answer that came. */
  readonly value: Value | undefined
  readonly state: AnswerState
  /** False when there was nothing to ask. */
  readonly asked: boolean
  /** Asks, or asks anew. What has been read stays when that is refused. */
  load: () => Promise<void>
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
  /** What the question is about. When that changes, the answer is forgotten, and asked for anew unless that happens `later`. */
  about?: () => unknown
}

/**
 * What the gateway answers to one question, asked at once. A call that gives nothing has nothing to ask. After a refusal the
 * page's frame offers to read it again.
 */
export function useAnswer<Value>(
  call: () => Promise<Value | Refusal> | undefined,
  { later = false, quiet = false, aside = false, about }: AnswerOptions = {},
): Answer<Value> {
  const ask = useLatest()
  const page = inject(livePageKey, undefined)
  let reading: Promise<void> | undefined
  const answer = shallowReactive({
    value: undefined as Value | undefined,
    state: 'waiting' as AnswerState,
    asked: true,
    load: () => (reading = read()),
    renew: () => (answer.state === 'read' ? loadAside(answer.load) : answer.load()),
    async ready() {
      if (answer.state !== 'read') await ((answer.state === 'waiting' && reading) || answer.load())
      return answer.state === 'read'
    },
  })

  async function read() {
    const isLatest = ask()
    if (answer.state === 'refused') answer.state = 'waiting'
    const answering = aside ? loadAside(call) : call()
    answer.asked = answering !== undefined
    const given = await answering
    if (!isLatest()) return
    if (!refused(given)) {
      const untouched = [...(page?.forms ?? [])].filter((form) => !form.changed())
      answer.value = given
      answer.state = 'read'
      // what it fills in is nothing that the user has typed
      void nextTick(() => untouched.forEach((form) => form.keep()))
    } else if (answer.state === 'waiting') answer.state = 'refused'
  }

  if (about) {
    watch(
      () => JSON.stringify(about()),
      () => {
        ask()
        reading = undefined
        answer.value = undefined
        answer.state = 'waiting'
        if (!later) void answer.load()
      },
      { flush: 'sync' },
    )
  }
  const unread = { load: answer.ready, quiet, aside }
  const inPlace = useInPlace()
  watch(
    () => answer.state === 'refused' && inPlace.value,
    (isMissed) => (isMissed ? page?.unread.add(unread) : page?.unread.delete(unread)),
  )
  onScopeDispose(() => page?.unread.delete(unread))
  if (!later) void answer.load()
  return answer
}
