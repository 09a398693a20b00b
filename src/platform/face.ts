import { registerPlugin } from '@capacitor/core'
import { showToast } from 'vant'
import { device } from './device'

/** The SDK of the real-person verification service, which the native projects bring along under this name. */
export interface FaceDetectPlugin {
  /** The data of this phone that the service needs for a check. */
  getMetaInfo(): Promise<{ metaInfo: unknown }>
  /** Leads the user through the check. Resolves at its end, whatever the result. */
  verify(check: { certifyId: string }): Promise<void>
}

const plugin = registerPlugin<FaceDetectPlugin>('AP-FaceDetectModule', {
  web: () => import('./faceStandIn').then(({ faceStandIn }) => faceStandIn),
})

/** `metaInfo` for the call that asks the gateway for a check. Undefined where no check is possible; the user is told. */
export async function faceMetaInfo(): Promise<unknown> {
  try {
    const { metaInfo } = await plugin.getMetaInfo()
    // the gateway takes a record from Android, and its text from iOS
    return device.platform === 'ios' ? JSON.stringify(metaInfo) : metaInfo
  } catch (error) {
    console.warn('no face check on this device', error)
    showToast('当前设备无法进行人脸识别')
    return undefined
  }
}

/** Runs a check that the gateway has issued. The gateway knows the result afterwards. */
export async function verifyFace(certifyId: string): Promise<void> {
  await plugin.verify({ certifyId }).catch((error: unknown) => console.warn('the face check broke off', error))
}
