import { showFailToast } from 'vant'
import { beginLoading, endLoading } from '@/platform/loading'

/** Phones draw nothing at all on a larger canvas. */
const MOST_PIXELS = 16_777_216
/** Panels that have just been tapped have opened by then. */
const SETTLED = 500

/** What is seen behind an element that has no ground of its own. */
function groundOf(element: HTMLElement | null): string {
  if (!element) return 'white'
  const { backgroundColor } = getComputedStyle(element)
  return backgroundColor === 'rgba(0, 0, 0, 0)' ? groundOf(element.parentElement) : backgroundColor
}

/**
 * Draws an element as it stands, in its whole height: also what lies beyond the screen. Gives nothing when that failed,
 * which the user is told unless they have left.
 */
export async function takeLongScreen(element: HTMLElement): Promise<File | undefined> {
  beginLoading('正在导出')
  try {
    const [{ default: draw }] = await Promise.all([import('html2canvas-pro'), new Promise((resolve) => setTimeout(resolve, SETTLED))])
    const { width, height } = element.getBoundingClientRect()
    const canvas = await draw(element, {
      scale: Math.min(devicePixelRatio, 2, Math.sqrt(MOST_PIXELS / (width * height))),
      useCORS: true,
      // the arrows of panels are masks, which would be drawn as plain squares
      ignoreElements: (part) => part.classList.contains('van-icon'),
      scrollX: 0,
      scrollY: 0,
      backgroundColor: groundOf(element),
      logging: false,
    })
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'))
    if (!picture) throw new Error('the canvas gave no picture')
    return new File([picture], `${Date.now()}.png`, { type: picture.type })
  } catch (error) {
    if (!element.isConnected) return undefined
    console.warn('could not draw the page', error)
    showFailToast('生成失败')
    return undefined
  } finally {
    endLoading()
  }
}
