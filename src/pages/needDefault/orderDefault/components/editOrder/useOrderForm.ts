import { nextTick, reactive, ref } from 'vue'
import { useTyped, written } from '@/components/form/useForm'
import { useAnswer } from '@/composables/useAnswer'
import { changeStop } from '@/composables/useSeenAnswer'
import type { Id } from '@/records'
import { Refusal, refused } from '@/request/refusal'
import { blankForm } from './orderForm'
import { orderReader } from './orderReader'
import { useInterrupted } from './useInterrupted'
import { useSections } from './useSections'
import { useSpecialAddresses } from './useSpecialAddresses'

/** The form that changes an order, and the state of its sections. */
export function useOrderForm(id: Id, todoId: Id) {
  const form = reactive(blankForm())
  const { given, readMissing, takeChanges, takeUp } = orderReader(id, form)
  const { isDone, attach, markThoseWithFiles } = useSections(form, given)
  const { changed, keep, sending } = useTyped(() => written(form) !== written(given) && form)
  const { openSpecial, replaceMaterials } = useSpecialAddresses(form)
  const draft = useInterrupted(`${id}/${todoId}`, form, given, changed)

  const isFilled = ref(false)
  async function load(): Promise<true | Refusal> {
    const isWhole = await readMissing()
    if (isWhole) resume()
    isFilled.value ||= !!form.order.id
    await mark()
    return isWhole || new Refusal('refused')
  }

  function resume() {
    const left = draft.find()
    if (!left) return
    takeUp(left.edited, left.old)
    replaceMaterials(form.materials)
  }

  async function mark() {
    // the watchers of the fields run first: they reset the marks of their sections
    await nextTick()
    markThoseWithFiles()
  }

  /** The form as it was last sent, until a colleague has changed the order. The answer to it may have been lost. */
  let sent: typeof form | undefined
  const stopIf = changeStop()

  async function lookAgain(): Promise<Refusal | undefined> {
    const isChanged = await takeChanges(sent)
    if (refused(isChanged)) return isChanged
    const change = stopIf(isChanged)
    if (isChanged) {
      replaceMaterials(form.materials)
      await mark()
    }
    sent = change ? undefined : JSON.parse(JSON.stringify(form))
    return change
  }

  return {
    form,
    /** The order as the gateway has it. */
    given,
    /** Whether the fields have got what the order holds. They come together with it, and not without the order's own record. */
    isFilled,
    isDone,
    openSpecial,
    replaceMaterials,
    attach,
    /** Must succeed before the form is sent, because an incomplete form would erase the missing parts. */
    reading: useAnswer(load),
    /** Before the form is sent: gives a refusal if a colleague has changed the order, which the form then shows, or if it can't be read. */
    lookAgain,
    /** Called after sending: the form has no unsaved changes any more. */
    keep() {
      keep()
      draft.renew()
    },
    sending,
  }
}
