import type { Page } from '@playwright/test'
import encodeQR from 'qr'

/** Holds a QR code with this text before the camera of the phone, from now on. */
export async function showToCamera(page: Page, text: string): Promise<void> {
  const picture = Buffer.from(encodeQR(text, 'gif', { scale: 8 })).toString('base64')
  await page.evaluate(async (address) => {
    const code = new Image()
    code.src = address
    await code.decode()
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = 640
    const place = (640 - code.width) / 2
    const draw = () => {
      const context = canvas.getContext('2d')!
      context.fillStyle = '#fff'
      context.fillRect(0, 0, 640, 640)
      context.drawImage(code, place, place)
    }
    // a stream has a picture only when something is drawn
    setInterval(draw, 50)
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream()
  }, `data:image/gif;base64,${picture}`)
}
