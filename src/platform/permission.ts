import { Capacitor } from '@capacitor/core'
import { Filesystem } from '@capacitor/filesystem'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { closeDialog, closeNotify, showDialog, showNotify } from 'vant'
import { asMessage, enter, named } from './popups'
import { storage } from './storage'

const NOTICE = 'Quvera需要使用您的相机/相册/其他存储空间，用于人脸识别/扫码登录/上传文件等功能。'

/** How each permission is checked, and how it is asked for. */
const permissions = {
  camera: {
    granted: async () => storage.get('checkAndrondPermission') === 'true',
    ask: async () => {
      const granted = await askForCamera()
      if (granted) storage.set('checkAndrondPermission', 'true')
      return granted
    },
  },
  // newer Androids no longer have this permission, and the plugin says that it is granted
  storage: {
    granted: async () => (await Filesystem.checkPermissions()).publicStorage === 'granted',
    ask: async () => (await Filesystem.requestPermissions()).publicStorage === 'granted',
  },
}

/**
 * Asks an Android phone for a permission, and shows the reason meanwhile. Gives false if the user refuses, after telling
 * them why nothing happens. Other systems ask by themselves.
 */
export async function checkAndrondPermission(need: keyof typeof permissions): Promise<boolean> {
  if (Capacitor.getPlatform() !== 'android') return true
  const { granted, ask } = permissions[need]
  const known = await granted()
  if (!known) showNotify({ ...asMessage(), message: NOTICE, background: '#444', color: '#ffffff', duration: 0 })
  const allowed = await ask().catch(() => false)
  if (!known) closeNotify()
  if (!allowed) void tellRefused()
  return allowed
}

async function tellRefused() {
  const close = () => {
    closeDialog()
    // the promise of a dialog that is closed in this way never settles
    leave()
  }
  const leave = enter({ close })
  const message = '未开启对应权限'
  await showDialog({
    title: '提示',
    message,
    confirmButtonText: '知道了',
    closeOnPopstate: false,
    ...named(message),
  })
  leave()
}

/** Whether the app may use the camera. Users who have not decided yet are asked by the system. */
export async function askForCamera(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch (error) {
    // a camera that is missing or in use is no refusal; the page that needs it says so
    return (error as DOMException).name !== 'NotAllowedError'
  }
}

/** Opens the system's page on which users can still grant what they have refused. Browsers have none. */
export async function openAppSettings(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}
