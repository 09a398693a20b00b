import { createApp } from 'vue'
import '@/styles/vant.css'
import '@/styles/icons.css'
import '@/styles/tokens.css'
import '@/styles/app.css'
import { connectApi } from '@/api/define'
import App from '@/App.vue'
import { relaunch } from '@/platform/navigation'
import { loadStorage } from '@/platform/storage'
import { send } from '@/request/http'
import { connectHistory } from '@/shell/history'
import { pinia } from '@/store'

async function start() {
  connectApi(send)
  // pages read the session and their flags without waiting
  await loadStorage()
  relaunch('pages/transaction/index')
  createApp(App).use(pinia).mount('#app')
  document.getElementById('launch')?.remove()
  connectHistory()
}

// a mouse works like a finger while developing
if (import.meta.env.DEV) void import('@vant/touch-emulator')
void start()
