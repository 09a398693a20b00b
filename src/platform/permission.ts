import { Capacitor } from '@capacitor/core'
import { Filesystem } from '@capacitor/filesystem'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { closeNotify, showDialog, showNotify } from 'vant'
import { storage } from './storage'

const NOTICE = 'Quvera需要使用您的相机/相册/其他存储空间，用于人脸识别/扫码登录/上传文件等功能。'

/** What may be asked for: whether it is known to be granted, and the question itself. */
const permissions = {
  camera: {
    granted: async () => storage.get('checkAndrondPermission') === 'true',
    ask: async () => {
      const granted = await askForCamera()
      if (granted) storage.set('checkAndrondPermission', 'true')
      return granted
    },
  },
  // newer Androids know no such permission any more, and the plugin tells it as granted there
  storage: {
    granted: async () => (await Filesystem.checkPermissions()).publicStorage === 'granted',
    ask: async () => (await Filesystem.requestPermissions()).publicStorage === 'granted',
  },
}

/**
 * Asks an Android phone for what a function needs, with the reason on the screen meanwhile. Gives false when the user
 * does not want it, and has been told that this is why nothing goes on. Other systems ask by themselves.
 */
export async function checkAndrondPermission(need: keyof typeof permissions): Promise<boolean> {
  if (Capacitor.getPlatform() !== 'android') return true
  const { granted, ask } = permissions[need]
  const known = await granted()
  if (!known) showNotify({ message: NOTICE, background: '#444', color: '#ffffff', duration: 0 })
  const allowed = await ask().catch(() => false)
  if (!known) closeNotify()
  if (!allowed) void showDialog({ title: '提示', message: '未开启对应权限', confirmButtonText: '知道了' })
  return allowed
}

/** Whether the app may use the camera. The system asks the user who has not decided yet. */
export async function askForCamera(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch (error) {
    // a camera that is missing or in use is no refusal: the page that needs it says so
    return (error as DOMException).name !== 'NotAllowedError'
  }
}

/** The page of the system on which the user can still grant what they have refused. A browser has none. */
export async function openAppSettings(): Promise<void> {
  if (!Capacitor.isNativePlatform()) return
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}
