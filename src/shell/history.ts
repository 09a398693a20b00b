import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { canGoBack, openAddress } from '@/platform/navigation'
import { wayBack } from './wayBack'

const SPARE = 'spare'

/**
 * The browser's back button works on our own stack of pages. While there is a page to go back to, a spare entry lies on
 * top of the browser's history; going back uses it up, and it is laid again for the next time.
 * No address and no query of a page ever stands in the history.
 */
export function connectHistory(): void {
  const clean = () => location.pathname + location.search
  const laySpare = () => history.pushState(SPARE, '', clean())
  /** We went back ourselves, because the last page was closed in another way; the browser reports it later. */
  let taking = false

  watch(canGoBack, (needed) => {
    if (taking) return
    if (needed && history.state !== SPARE) laySpare()
    if (!needed && history.state === SPARE) {
      taking = true
      history.back()
    }
  })

  addEventListener('popstate', () => {
    if (location.hash) return
    const ours = taking
    taking = false
    if (canGoBack.value && history.state !== SPARE) laySpare()
    if (!ours) void wayBack()
  })

  if (Capacitor.isNativePlatform()) return
  // while developing, the address of any page can be typed behind "#"
  const openTyped = () => {
    const address = location.hash.slice(1)
    if (!address) return
    history.replaceState(canGoBack.value ? SPARE : null, '', clean())
    openAddress(address)
  }
  addEventListener('hashchange', openTyped)
  openTyped()
}
