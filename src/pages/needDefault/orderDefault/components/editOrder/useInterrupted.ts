import { device } from '@/platform/device'
import { usePage } from '@/platform/page'
import { storage } from '@/platform/storage'
import { useLoginStore } from '@/store/login'
import type { OrderForm } from './orderForm'

/**
 * Keeps the unsaved changes of a form that is interrupted: the session ends, or the phone closes the app in the background.
 * `find` gives them back, to be called once the order has been read again. `renew` is for what has changed while the page is covered.
 */
export function useInterrupted(todo: string, form: OrderForm, given: OrderForm, changed: () => boolean) {
  // another version of the app may have other fields
  const key = [device.version, useLoginStore().userDto.id, todo].join('/')

  let isRead = false
  function renew() {
    // a draft still waits for the order
    if (!isRead) return
    if (changed()) storage.set('orderDraft', { key, before: JSON.stringify(given), form })
    else if (storage.get('orderDraft')?.key === key) storage.remove('orderDraft')
  }
  usePage().onHide(renew)

  function find() {
    isRead = true
    const draft = storage.get('orderDraft')
    return draft?.key === key ? { edited: draft.form as OrderForm, old: JSON.parse(draft.before) as OrderForm } : undefined
  }

  return { find, renew }
}
