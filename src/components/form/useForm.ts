import { closeDialog, showConfirmDialog } from 'vant'
import { nextTick, onMounted, onScopeDispose, provide, watch } from 'vue'
import { useSubmit, type OnDone, type Submit } from '@/composables/useSubmit'
import { currentPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'
import { enter, named } from '@/platform/popups'
import { Refusal, refused } from '@/request/refusal'
import { lostTriesOn } from './lostTries'
import { pageFormsKey, type PageFields } from './pageForms'

export interface Typed {
  /** Whether something else stands there than when the form was ready, or was last sent. */
  changed: () => boolean
  /** What stands there now counts as kept, or as given up. */
  keep: () => void
  /** Whether nothing would be lost, or the user gives it up. Going back asks by itself. */
  mayLeave: () => Promise<boolean>
  /**
   * Runs the call that sends it. Nobody leaves, or is asked to give it up, until that has ended: the gateway may refuse it yet,
   * and then the user wants it back. After a lost answer they are told that it may have arrived, as long as the same stands there.
   */
  sending: <Answer>(call: () => Promise<Answer>) => Promise<Answer>
  /**
   * The same for what must not happen twice. The gateway may have acted although its answer was lost, so the next try asks the
   * user first. A form that stays open names the `things` that it sends, since others are no second try.
   */
  sendingOnce: <Answer>(call: () => Promise<Answer | Refusal>, things?: readonly string[]) => Promise<Answer | Refusal>
}

export interface FormSubmit<Arguments extends unknown[]> extends Submit<Arguments>, Typed {
  /** Checks the fields only, for a page that asks once more before it sends; or one field, by its `name`. */
  check: (name?: string) => Promise<boolean>
  /** Takes the messages below the fields away. */
  clear: () => void
}

let question: Promise<boolean> | undefined

/** Several forms on a page ask once. */
const giveUp = (message: string) => (question ??= ask(message).finally(() => (question = undefined)))

/** When another page opens meanwhile, as from a push message, the answer is no. */
function ask(message: string): Promise<boolean> {
  return new Promise((resolve) => {
    const answer = (isSure: boolean) => {
      stopWatching()
      closeDialog()
      leave()
      resolve(isSure)
    }
    const stopWatching = watch(currentPage, () => answer(false), { flush: 'sync' })
    const leave = enter({ close: () => answer(false) })
    showConfirmDialog({ message, confirmButtonText: '确定', closeOnPopstate: false, ...named(message) }).then(
      () => answer(true),
      () => answer(false),
    )
  })
}

/** What has been typed, to be compared: a field hands its number back as text, and "nothing" as an empty one. */
export const written = (typed: unknown): string =>
  JSON.stringify(typed, (_, value: unknown) => {
    if (value === '' || value === null) return undefined
    return typeof value === 'number' ? String(value) : value
  }) ?? ''

/** Whether nobody knows what became of a try. That is also so when the session has ended meanwhile, unless the gateway has answered just that. */
const isLost = ({ reason, code }: Refusal) => reason === 'unreachable' || (reason === 'expired' && code !== 401)

/** Has its page wait under the login when the session ends. For pages that ask in their own way before they are left. */
export function useUnsaved(form: Pick<Typed, 'changed' | 'keep'>): void {
  const { forms } = usePage().live
  forms.add(form)
  onScopeDispose(() => forms.delete(form))
}

/** Asks before the user leaves the page and loses what they have typed. What an answer of the gateway fills in is no edit. */
export function useTyped(typed: () => unknown): Typed {
  const page = usePage()
  const lost = lostTriesOn(page.live)
  let isSending = false
  let kept: string | undefined
  const changed = () => kept !== undefined && written(typed()) !== kept
  const keep = () => (kept = written(typed()))
  async function mayLeave() {
    if (isSending) return false
    if (!changed()) return true
    const mayHaveArrived = written(typed()) === lost.typed
    const isGivenUp = await giveUp(mayHaveArrived ? '上次提交没有收到答复，可能已经成功。确认离开吗' : '编辑的内容还未保存，确认放弃吗')
    if (isGivenUp) keep()
    return isGivenUp
  }
  page.onBack(mayLeave)
  const form = { changed, keep }
  useUnsaved(form)
  // fields write into it when they mount
  onMounted(() => void nextTick(keep))
  async function sending<Answer>(call: () => Promise<Answer>, things: readonly string[] = []) {
    const sent = written(typed())
    const hadNetwork = navigator.onLine
    isSending = true
    const answer = await call().finally(() => (isSending = false))
    // a later refusal says nothing about the try whose answer was lost
    if (!refused(answer)) {
      lost.typed = undefined
      things.forEach((thing) => lost.things.delete(thing))
    } else if (isLost(answer) && hadNetwork) {
      lost.typed = sent
      things.forEach((thing) => lost.things.add(thing))
    }
    return answer
  }
  async function sendingOnce<Answer>(call: () => Promise<Answer | Refusal>, things: readonly string[] = ['']) {
    if (things.some((thing) => lost.things.has(thing)) && !(await ask('上次提交没有收到答复，可能已经成功。确定再次提交吗？')))
      return new Refusal('unsent')
    return sending(call, things)
  }
  return { ...form, mayLeave, sending, sendingOnce }
}

/**
 * The button of a page with a `PageForm`: checks the fields, then sends as `useSubmit` does. A file that is still on its way
 * counts as a field that fails. `typed` is all that the user fills in or chooses; while it differs from what was given or
 * sent, going back asks first.
 */
export function useForm<Arguments extends unknown[], Answer>(
  typed: () => unknown,
  call: (...values: Arguments) => Promise<Answer | Refusal>,
  onDone: OnDone<Answer, Arguments> = () => {},
  {
    isHarmless = false,
  }: {
    /** It may happen twice, as a look-up or a change of what exists: after a lost answer nobody is asked. */
    isHarmless?: boolean
  } = {},
): FormSubmit<Arguments> {
  const forms = new Set<PageFields>()
  provide(pageFormsKey, forms)
  async function send(...values: Arguments) {
    if (!(await check())) return new Refusal('unsent')
    // the button stays busy for longer: until the user has read that it is done
    return state[isHarmless ? 'sending' : 'sendingOnce'](() => call(...values))
  }
  const { busy, submit } = useSubmit(send, (answer: Answer, ...rest) => {
    state.keep()
    return onDone(answer, ...rest)
  })
  const state = useTyped(typed)
  const check = async (name?: string) => (await Promise.all([...forms].map((form) => form.check(name)))).every(Boolean)
  return {
    ...state,
    busy,
    check,
    submit,
    clear: () => forms.forEach((form) => form.clear()),
  }
}
