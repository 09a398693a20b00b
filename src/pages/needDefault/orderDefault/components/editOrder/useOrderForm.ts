import { nextTick, reactive } from 'vue'
import { useTyped, written } from '@/components/form/useForm'
import { useAnswer } from '@/composables/useAnswer'
import type { Id } from '@/records'
import { Refusal } from '@/request/refusal'
import { blankForm } from './orderForm'
import { orderReader } from './orderReader'
import { useInterrupted } from './useInterrupted'
import { useSections } from './useSections'

/** An order to be changed, and what is still missing in it. */
export function useOrderForm(id: Id, todoId: Id) {
  const form = reactive(blankForm())
  const { given, readMissing } = orderReader(id, form)
  const { isDone, attach, markThoseWithFiles } = useSections(form)
  const { changed, keep } = useTyped(() => written(form) !== written(given) && form)
  const resume = useInterrupted(`${id}/${todoId}`, form, given, changed)

  async function load(): Promise<true | Refusal> {
    const isWhole = await readMissing()
    if (isWhole) resume()
    // the fields have been filled, and with them their sections judged
    await nextTick()
    markThoseWithFiles()
    return isWhole || new Refusal('refused')
  }

  return {
    form,
    isDone,
    attach,
    /** The reading of the whole order: what is missing would be missing in what is sent. */
    reading: useAnswer(load),
    /** What has been typed need not be kept any more: it was sent. */
    keep,
  }
}
