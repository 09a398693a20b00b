import { Capacitor } from '@capacitor/core'
import { Directory } from '@capacitor/filesystem'
import { showToast } from 'vant'
import { createApp } from 'vue'
import { getServerNo, type UpdateRecord } from '@/utils/componentConfig'
import { fetchFile, follow, openFile } from './files'

const installed = { versionCode: __APP__.versionCode, versionName: __APP__.version }

/** Looks for a newer version and offers it. `manual`: the user has asked, and hears also that there is none. */
export function checkUpdate(manual: boolean): Promise<void> {
  return getServerNo(installed, manual, offer)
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

/** Starts the installation. Gives false when the new version could not be fetched; the user has been told. */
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
