import { SplashScreen } from '@capacitor/splash-screen'
import { setToastDefaultOptions } from 'vant'
import { createApp } from 'vue'
import '@/styles/vant.css'
import '@/styles/tokens.css'
import '@/styles/app.css'
import { connectApi } from '@/api/define'
import App from '@/App.vue'
import { entryPage } from '@/entryPage'
import { addPages, relaunch } from '@/platform/navigation'
import { asMessage } from '@/platform/popups'
import { loadStorage } from '@/platform/storage'
import { send, whenSessionEnds } from '@/request/http'
import { connectHistory } from '@/shell/history'
import { leadToLogin } from '@/shell/leadToLogin'
import { prepareScreen } from '@/shell/screens'
import { connectKeys } from '@/shell/wayBack'

// in the middle they would lie on the buttons of the question that was refused
setToastDefaultOptions({ position: 'top', ...asMessage() })

async function start() {
  connectApi(send)
  whenSessionEnds(leadToLogin)
  // pages read the session and their flags without waiting; a browser that stores nothing for us starts as a guest
  await loadStorage().catch((error: unknown) => console.warn('could not read what is stored', error))
  addPages([entryPage])
  relaunch(entryPage.path)
  // the launch screen stays until there is a page to see
  await prepareScreen(entryPage)
  createApp(App).mount('#app')
  document.getElementById('launch')?.remove()
  void SplashScreen.hide()
  // work that the first page doesn't need must not delay it
  await painted()
  const { launch } = await import('@/shell/launch')
  launch()
  // from here on other pages can open, and use what the launch has restored
  const { prepareScreens } = await import('@/shell/allPages')
  connectHistory()
  connectKeys()
  void prepareScreens()
}

/** Resolves when the next frame has been drawn. A page in the background is never drawn, so it doesn't wait there. */
function painted(): Promise<void> {
  return new Promise((resolve) => {
    if (document.hidden) resolve()
    else requestAnimationFrame(() => setTimeout(resolve))
  })
}

// in development a mouse works like a finger
if (import.meta.env.DEV) void import('@vant/touch-emulator')
void start()
