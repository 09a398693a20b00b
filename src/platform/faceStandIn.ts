import type { FaceDetectPlugin } from './face'
import { BASE_URL } from './gateway'
import { openOverlay } from './overlay'

/** In a browser the user chooses how the check ends, and the sample gateway is told. It decides on the face itself. */
export const faceStandIn: FaceDetectPlugin = {
  getMetaInfo: async () => ({ metaInfo: { deviceType: 'web', userAgent: navigator.userAgent } }),

  async verify({ certifyId }) {
    const { default: FaceStandInView } = await import('@/components/FaceStandInView.vue')
    if (!(await openOverlay<boolean>(FaceStandInView, { certifyId }))) return
    await fetch(`${BASE_URL}/qvra-sample/face`, { method: 'POST', body: JSON.stringify({ certifyId }) })
  },
}
