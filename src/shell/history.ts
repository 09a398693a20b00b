import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { canGoBack, openAddress } from '@/platform/navigation'
import { wayBack } from './wayBack'

/**
 * The browser's back button works on our own stack of pages and popups. For that a spare entry lies on top of the
 * browser's history; going back uses it up, and it is laid again for the next time.
 * No address and no query of a page ever stands in the history.
 */
export function connectHistory(): void {
  const clean = () => location.pathname + location.search
  /** What our entry on top is known by: an entry below it may be a spare one too. */
  let spare: unknown
  const newSpare = () => (spare = Math.random())
  const onSpare = () => history.state === spare
  const laySpare = () => void (onSpare() || history.pushState(newSpare(), '', clean()))

  watch(canGoBack, laySpare)
  // a tap may have opened a page while the app was starting
  if (canGoBack.value && !location.hash) laySpare()
  // any tap may open something that can be closed again
  addEventListener('click', laySpare, true)

  addEventListener('popstate', async () => {
    // it may also tell, and late, of an address that was typed
    if (location.hash || onSpare()) return
    laySpare()
    // nothing of ours is left to close: on to where the browser was before
    if ((await wayBack()) === 'bottom') history.go(-2)
  })

  if (Capacitor.isNativePlatform()) return
  // while developing, the address of any page can be typed behind "#"
  const openTyped = () => {
    const address = location.hash.slice(1)
    if (!address) return
    history.replaceState(canGoBack.value ? newSpare() : null, '', clean())
    openAddress(address)
  }
  addEventListener('hashchange', openTyped)
  openTyped()
}
