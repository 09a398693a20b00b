import { onScopeDispose } from 'vue'
import { written } from '@/components/form/useForm'
import { useLoginStore } from '@/store/login'
import type { OrderForm } from './orderForm'

/** Forms that were open when a session ended, by user and todo, each with the order as it was then. */
const drafts = new Map<string, { before: string; form: OrderForm }>()

/** Keeps a form whose page closes with unsaved changes. Gives the function that restores it, to call once the order has been read again. */
export function useInterrupted(todo: string, form: OrderForm, given: OrderForm, changed: () => boolean): () => void {
  const key = `${useLoginStore().userDto?.id}/${todo}`
  onScopeDispose(() => {
    if (changed()) drafts.set(key, { before: written(given), form })
  })

  return () => {
    const draft = drafts.get(key)
    drafts.delete(key)
    // if the order has changed since, the user starts from the new one
    if (draft?.before === written(given)) Object.assign(form, draft.form)
  }
}
