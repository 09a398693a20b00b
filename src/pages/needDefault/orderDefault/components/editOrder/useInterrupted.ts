import { written } from '@/components/form/useForm'
import { device } from '@/platform/device'
import { usePage } from '@/platform/page'
import { storage } from '@/platform/storage'
import { useLoginStore } from '@/store/login'
import type { OrderForm } from './orderForm'

/**
 * Keeps the unsaved changes of a form that is interrupted: the session ends, or the phone closes the app in the background.
 * Gives the function that restores them, to call once the order has been read again.
 */
export function useInterrupted(todo: string, form: OrderForm, given: OrderForm, changed: () => boolean): () => void {
  // another version of the app may have other fields
  const key = [device.version, useLoginStore().userDto.id, todo].join('/')

  let isRead = false
  usePage().onHide(() => {
    // a draft still waits for the order
    if (!isRead) return
    if (changed()) storage.set('orderDraft', { key, before: written(given), form })
    else if (storage.get('orderDraft')?.key === key) storage.remove('orderDraft')
  })

  return () => {
    isRead = true
    const draft = storage.get('orderDraft')
    // if the order has changed since, the user starts from the new one
    if (draft?.key === key && draft.before === written(given)) Object.assign(form, draft.form)
  }
}
