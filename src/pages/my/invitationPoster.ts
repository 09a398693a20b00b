import encodeQR from 'qr'
import type { Invitation } from '@/records'
import { initialOf } from '@/utils/filters'

/** The QR code of a text, in the middle of a white square. */
export function drawCode(text: string): HTMLCanvasElement {
  const dots = encodeQR(text, 'raw', { border: 2 })
  const dot = 12
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = dots.length * dot
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#ffffff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.fillStyle = '#000000'
  for (const [y, row] of dots.entries()) for (const [x, dark] of row.entries()) if (dark) pen.fillRect(x * dot, y * dot, dot, dot)
  return canvas
}

const HEIGHT = 430
/** The poster is drawn larger than shown, so that it is sharp on better screens, too. */
const SCALE = 3

/** The invitation as a picture for the photo album. `width` is in px of the screen. */
export function drawPoster({ fullName, mobile, invitationCode }: Partial<Invitation>, code: HTMLCanvasElement, width: number): string {
  const canvas = document.createElement('canvas')
  canvas.width = width * SCALE
  canvas.height = HEIGHT * SCALE
  const pen = canvas.getContext('2d')!
  const font = getComputedStyle(document.body).fontFamily
  const middle = width / 2
  const write = (text: string, size: number, colour: string, x: number, y: number) => {
    pen.font = `${size}px ${font}`
    pen.fillStyle = colour
    pen.textAlign = x === middle ? 'center' : 'left'
    // a long name is squeezed into the width
    pen.fillText(text, x, y, width - (x === middle ? 0 : x) - 12)
  }

  pen.scale(SCALE, SCALE)
  pen.textBaseline = 'middle'
  pen.fillStyle = '#f7f7f7'
  pen.fillRect(0, 0, width, HEIGHT)
  pen.fillStyle = '#E2F1FF'
  pen.arc(37, 37, 25, 0, 2 * Math.PI)
  pen.fill()
  write(initialOf(fullName), 16, '#2780FC', 30, 37)
  write(`姓名：${fullName || '/'}`, 14, '#2E3033', 70, 28)
  write(`手机号：${mobile || '/'}`, 14, '#2E3033', 70, 50)
  write('扫码注册，即可加入Quvera平台', 14, '#919499', middle, 91)
  pen.drawImage(code, (width - 197) / 2, 124, 197, 197)
  write('我的邀请码', 12, '#919499', middle, 366)
  write(invitationCode ?? '', 20, '#2E3033', middle, 385)
  return canvas.toDataURL('image/png')
}
