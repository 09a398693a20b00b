import { registerPlugin } from '@capacitor/core'
import { showToast } from 'vant'
import { device } from './device'

/** What the native projects bring along: the SDK of the real-person verification service, under this name. */
export interface FaceDetectPlugin {
  /** What the service must know of this phone to issue a check. */
  getMetaInfo(): Promise<{ metaInfo: unknown }>
  /** Leads the person through the check. Done when it is over, however it ended. */
  verify(check: { certifyId: string }): Promise<void>
}

const plugin = registerPlugin<FaceDetectPlugin>('AP-FaceDetectModule', {
  web: () => import('./faceStandIn').then(({ faceStandIn }) => faceStandIn),
})

/** `metaInfo` for the call that asks the gateway for a check; nothing where no check can run, and the user knows. */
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

/** Runs a check that the gateway has issued. Whether the face was the right one, only the gateway tells afterwards. */
export async function verifyFace(certifyId: string): Promise<void> {
  await plugin.verify({ certifyId }).catch((error: unknown) => console.warn('the face check broke off', error))
}
