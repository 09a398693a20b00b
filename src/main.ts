import { SplashScreen } from '@capacitor/splash-screen'
import { createApp } from 'vue'
import '@/styles/vant.css'
import '@/styles/icons.css'
import '@/styles/tokens.css'
import '@/styles/app.css'
import { connectApi } from '@/api/define'
import App from '@/App.vue'
import { currentPage, relaunch } from '@/platform/navigation'
import { loadStorage } from '@/platform/storage'
import { send } from '@/request/http'
import { connectHistory } from '@/shell/history'
import { prepareScreen } from '@/shell/screens'
import { pinia } from '@/store'

async function start() {
  connectApi(send)
  // pages read the session and their flags without waiting
  await loadStorage()
  relaunch('pages/transaction/index')
  // the launch screen stays until there is a page to see
  await prepareScreen(currentPage.value!.route)
  createApp(App).use(pinia).mount('#app')
  document.getElementById('launch')?.remove()
  void SplashScreen.hide()
  connectHistory()
  const { launch } = await import('@/shell/launch')
  launch()
}

// a mouse works like a finger while developing
if (import.meta.env.DEV) void import('@vant/touch-emulator')
void start()
