import { Clipboard } from '@capacitor/clipboard'
import { ScreenOrientation } from '@capacitor/screen-orientation'
import { Share } from '@capacitor/share'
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

interface Shared {
  title?: string
  text?: string
  url?: string
}

/** Opens the system's share sheet. Without one, the content goes to the clipboard. */
export async function share(content: Shared): Promise<void> {
  const { value: possible } = await Share.canShare()
  if (!possible) return copyText([content.text, content.url].filter(Boolean).join('\n'))
  // closing the sheet counts as a failure
  await Share.share(content).catch(() => undefined)
}

/** Turns the screen for a video; a system or browser that can't leaves it as it is. */
export async function lockOrientation(orientation: 'landscape-primary' | 'portrait-primary'): Promise<void> {
  await ScreenOrientation.lock({ orientation }).catch(() => undefined)
}
