import { onScopeDispose } from 'vue'
import { written } from '@/components/form/useForm'
import { useLoginStore } from '@/store/login'
import type { OrderForm } from './orderForm'

/** What somebody had typed when their session ended, by person and todo, with the order as it was before. */
const drafts = new Map<string, { before: string; form: OrderForm }>()

/**
 * Keeps a form whose page is closed while something in it is `changed`. Gives the function that brings it back, for when
 * the order has been read again.
 */
export function useInterrupted(todo: string, form: OrderForm, given: OrderForm, changed: () => boolean): () => void {
  const key = `${useLoginStore().userDto?.id}/${todo}`
  onScopeDispose(() => {
    if (changed()) drafts.set(key, { before: written(given), form })
  })

  return () => {
    const draft = drafts.get(key)
    drafts.delete(key)
    // an order that has changed since is to be looked at anew
    if (draft?.before === written(given)) Object.assign(form, draft.form)
  }
}
