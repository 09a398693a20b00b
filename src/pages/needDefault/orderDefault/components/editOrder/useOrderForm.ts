import { nextTick, reactive, ref } from 'vue'
import { useTyped, written } from '@/components/form/useForm'
import { useAnswer } from '@/composables/useAnswer'
import type { Id } from '@/records'
import { Refusal } from '@/request/refusal'
import { blankForm } from './orderForm'
import { orderReader } from './orderReader'
import { useInterrupted } from './useInterrupted'
import { useSections } from './useSections'

/** The form that changes an order, and the state of its sections. */
export function useOrderForm(id: Id, todoId: Id) {
  const form = reactive(blankForm())
  const { given, readMissing } = orderReader(id, form)
  const { isDone, attach, markThoseWithFiles } = useSections(form, given)
  const { changed, keep, sending } = useTyped(() => written(form) !== written(given) && form)
  const resume = useInterrupted(`${id}/${todoId}`, form, given, changed)

  const isFilled = ref(false)
  async function load(): Promise<true | Refusal> {
    const isWhole = await readMissing()
    if (isWhole) resume()
    isFilled.value = true
    // the watchers of the fields run first: they reset the marks of their sections
    await nextTick()
    markThoseWithFiles()
    return isWhole || new Refusal('refused')
  }

  return {
    form,
    /** Whether the fields have got what the order holds. They come together with it. */
    isFilled,
    isDone,
    attach,
    /** Must succeed before the form is sent, because an incomplete form would erase the missing parts. */
    reading: useAnswer(load),
    /** Called after sending: the form has no unsaved changes any more. */
    keep,
    sending,
  }
}
