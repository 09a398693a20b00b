import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { canGoBack, openAddress } from '@/platform/navigation'
import { wayBack } from './wayBack'

/**
 * Makes the browser's back button work on the app's own stack of pages and popups. A spare entry lies on top of the
 * browser's history; going back uses it up, and it is added again. The history never holds the address or the query of a
 * page.
 */
export function connectHistory(): void {
  const clean = () => location.pathname + location.search
  /** The mark of the entry on top, since an older entry can be a spare one, too. */
  let spare: unknown
  const newSpare = () => (spare = Math.random())
  const onSpare = () => history.state === spare
  const laySpare = () => void (onSpare() || history.pushState(newSpare(), '', clean()))

  watch(canGoBack, laySpare)
  // the user may have opened a page while the app was starting
  if (canGoBack.value && !location.hash) laySpare()
  // any tap may open a page or a popup
  addEventListener('click', laySpare, true)

  addEventListener('popstate', async () => {
    // this event also comes, late, for an address that was typed
    if (location.hash || onSpare()) return
    laySpare()
    // nothing of the app is left to close, so the browser goes back
    if ((await wayBack()) === 'bottom') history.go(-2)
  })

  if (Capacitor.isNativePlatform()) return
  // in development the address of any page can be typed behind "#"
  const openTyped = () => {
    const address = location.hash.slice(1)
    if (!address) return
    history.replaceState(canGoBack.value ? newSpare() : null, '', clean())
    openAddress(address)
  }
  addEventListener('hashchange', openTyped)
  openTyped()
}
