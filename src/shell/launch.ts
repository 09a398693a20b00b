import { App } from '@capacitor/app'
import { Keyboard } from '@capacitor/keyboard'
import { watch } from 'vue'
import { device } from '@/platform/device'
import { clearOpenedFiles } from '@/platform/files'
import { holdsTyped, run, type LivePage } from '@/platform/livePage'
import { currentPage, livePages, replace } from '@/platform/navigation'
import { connectPush } from '@/platform/push'
import { lockOrientation } from '@/platform/orientation'
import { storage } from '@/platform/storage'
import { checkUpdate } from '@/platform/update'
import { useLoginStore } from '@/store/login'
import { wayBack } from './wayBack'

/** What the app does once after each start, when the first page is there. */
export function launch(): void {
  if (device.platform) storage.set('platform', device.platform)
  if (device.platform === 'ios') {
    // the phone would turn the whole app; only films may turn the screen
    void lockOrientation('portrait-primary')
    prepareKeyboard()
  }
  // now, and when a session ends, unless a form that waits for its user shows them
  watch(
    () => useLoginStore().isLoggedIn,
    () => livePages.some(holdsTyped) || clearOpenedFiles(),
    { immediate: true },
  )
  void checkUpdate(false)
  restoreLoginPhone()
  watch(currentPage, keepGuestsOut)
  connectPush().catch((error: unknown) => console.warn('no push messages', error))
  // somebody else may have dealt with the todos of an hour ago
  void App.addListener('pause', () => void run(currentPage.value, 'hide'))
  void App.addListener('resume', () => void run(currentPage.value, 'show'))
  // with a listener, Android leaves its back key to the app
  if (device.platform === 'android') void App.addListener('backButton', onBackKey)
}

async function onBackKey() {
  if ((await wayBack()) === 'bottom') await App.minimizeApp()
}

/** An iPhone's keyboard covers the lower half of the page, and leaves it to the app to show the field that was tapped. */
function prepareKeyboard() {
  const showField = () => {
    const field = document.activeElement
    if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' })
  }
  // the event "resize" comes before the page has its new height
  new ResizeObserver(showField).observe(document.getElementById('app')!)
  // number pads have no key that closes them
  Keyboard.setAccessoryBarVisible({ isVisible: true }).catch((error: unknown) => console.warn('no bar above the keyboard', error))
}

/**
 * Guests are sent to the login before they fill in a form that the gateway would refuse. Going back leads to where they were,
 * also to what they had typed when their session ended.
 */
function keepGuestsOut(page: LivePage | undefined) {
  if (page && !page.route.guests && !useLoginStore().isLoggedIn && !holdsTyped(page)) replace(page, 'pages/login/index')
}

/** Restores the last number for the login pages. The session itself is in the store already. */
function restoreLoginPhone(): void {
  const phone = storage.get('login_phone')
  if (phone !== undefined) useLoginStore().userData = { phone, code: '' }
}
