import { Capacitor } from '@capacitor/core'
import { Directory } from '@capacitor/filesystem'
import { showToast } from 'vant'
import { createApp } from 'vue'
import { fetchFile, follow, openFile } from './files'
import { BASE_URL } from './gateway'

/** A newer version of the app, for the update dialog. */
export interface UpdateRecord {
  versionCode: number
  versionName: string
  /** What is new. */
  versionInfo: string
  /** "forcibly": the app can't be used without the update. */
  updateType: 'forcibly' | 'solicit'
  downloadUrl: string
}

interface Answer {
  isSuccess?: boolean
  message?: string
  /** Numbers may come as texts. */
  result?: { versionCode: number | string; version: string; note?: string; isUpdate?: number | string; filePath?: string } | null
}

const installed = { versionCode: __APP__.versionCode, versionName: __APP__.version }

/** Looks for a newer version and offers it. `manual`: the user has asked, and is also told if there is none. */
export function checkUpdate(manual: boolean): Promise<void> {
  return getServerNo(installed, manual, offer)
}

/**
 * Asks the gateway for the newest version and hands it to `offer`. It bypasses the ordinary calls, because it needs no
 * session and the user doesn't wait for it.
 */
export async function getServerNo(
  installed: { versionCode: number; versionName: string },
  manual: boolean,
  offer: (update: UpdateRecord) => void,
): Promise<void> {
  let answer: Answer | null
  try {
    const response = await fetch(BASE_URL + '/qvra-project-server/app/appVersion/iterative', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        versionCode: installed.versionCode,
        version: installed.versionName,
        appType: Capacitor.getPlatform() === 'android' ? 1101 : 1102,
      }),
    })
    answer = await response.json()
  } catch {
    // without an answer the app goes on; only users who have asked are told
    if (manual) showToast('检查更新失败，请稍后再试')
    return
  }
  const newer = answer?.result
  if (!answer?.isSuccess) {
    if (answer?.message) showToast(answer.message)
  } else if (newer?.filePath && isSafe(newer.filePath)) {
    offer({
      versionCode: Number(newer.versionCode),
      versionName: newer.version,
      versionInfo: newer.note ?? '',
      updateType: Number(newer.isUpdate) === 1 ? 'forcibly' : 'solicit',
      downloadUrl: newer.filePath,
    })
  } else if (manual) showToast('暂无新版本')
}

/** An unencrypted download could be replaced on its way. Only a gateway on the same machine is exempt. */
function isSafe(address: string): boolean {
  try {
    const { protocol, hostname } = new URL(address)
    return protocol === 'https:' || (protocol === 'http:' && ['localhost', '127.0.0.1'].includes(hostname))
  } catch {
    return false
  }
}

let offered = false

async function offer(update: UpdateRecord): Promise<void> {
  if (offered) return
  offered = true
  const { default: UpdateDialog } = await import('@/shell/UpdateDialog.vue')
  const host = document.body.appendChild(document.createElement('div'))
  const dialog = createApp(UpdateDialog, {
    update,
    onClosed: () => {
      dialog.unmount()
      host.remove()
      offered = false
    },
  })
  dialog.mount(host)
}

/** Starts the installation. Gives false if the new version could not be downloaded; the user is told. */
export async function install({ downloadUrl, versionName }: UpdateRecord, onProgress: (percent: number) => void): Promise<boolean> {
  if (Capacitor.getPlatform() !== 'android') {
    follow(downloadUrl)
    return true
  }
  try {
    await openFile(await fetchFile(downloadUrl, Directory.Cache, `Quvera ${versionName}.apk`, onProgress))
    return true
  } catch (error) {
    console.warn('could not fetch the new version', error)
    showToast('新版本下载失败，请检查网络后重试')
    return false
  }
}
