import { goBack } from '@/platform/navigation'
import { topPopup } from '@/platform/popups'

/** Going back by the phone or the browser: it closes the popup on top, or else the page. */
export async function wayBack(): ReturnType<typeof goBack> {
  const popup = topPopup()
  if (!popup) return goBack()
  popup.close?.()
  return 'held'
}

/** Escape does the same. */
export function connectKeys(): void {
  const onKey = (event: KeyboardEvent) => {
    // a second Enter would say yes to a question that has just opened; its buttons take the key
    if (event.key === 'Enter' && event.target instanceof Element && event.target.matches('.van-dialog')) event.stopPropagation()
    // an input method closes its suggestions by this key
    if (event.key !== 'Escape' || event.isComposing) return
    // a dialog would answer a second time, and an Android phone go back once more
    event.stopPropagation()
    event.preventDefault()
    void wayBack()
  }
  addEventListener('keydown', onKey, true)
}
