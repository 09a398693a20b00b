import { openOverlay } from './overlay'
import { checkAndrondPermission } from './permission'

/** Reads a QR code by camera. Undefined if the user closes the scanner. */
export async function scanCode(): Promise<string | undefined> {
  if (!(await checkAndrondPermission('camera'))) return undefined
  const { default: ScannerView } = await import('@/components/ScannerView.vue')
  return openOverlay<string>(ScannerView)
}
