import { Clipboard } from '@capacitor/clipboard'
import { showToast } from 'vant'

/** Puts a text on the clipboard and says so. */
export async function copyText(text: string, done = '复制成功'): Promise<void> {
  const copied = await Clipboard.write({ string: text }).then(
    () => true,
    () => copySelected(text),
  )
  showToast(copied ? done : '复制失败，请长按文字复制')
}

/** The older way, for a browser that keeps the clipboard to pages served over https. */
function copySelected(text: string): boolean {
  const field = document.createElement('textarea')
  field.value = text
  // off the screen, and too large a font for iOS to zoom in on
  field.style.cssText = 'position: fixed; top: -100px; font-size: 16px'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}
