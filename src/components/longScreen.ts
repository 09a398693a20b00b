import { showFailToast } from 'vant'
import { ref } from 'vue'
import { beginLoading } from '@/platform/loading'

/** Phones leave a larger canvas blank. */
const MOST_PIXELS = 16_777_216
/** After this time in ms, panels that the user has just tapped are open. */
const SETTLED = 500
/** After this time in ms, a style sheet will not come any more. */
const LOST = 10_000

/** While a page is being drawn in its whole height, rows beyond the screen have to be there too. */
export const isTakingLongScreen = ref(false)

/** The colour behind an element, which may come from one of its parents. */
function groundOf(element: HTMLElement | null): string {
  if (!element) return 'white'
  const { backgroundColor } = getComputedStyle(element)
  return backgroundColor === 'rgba(0, 0, 0, 0)' ? groundOf(element.parentElement) : backgroundColor
}

/** What is drawn is a copy of the page, which reads the style sheets anew. Drawn before they are there, it would have no look. */
async function whenStyled(copy: Document): Promise<void> {
  const links = [...copy.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')].filter(({ sheet }) => !sheet)
  const read = Promise.all(links.map((link) => new Promise((resolve) => link.addEventListener('load', resolve))))
  const lost = new Promise((_resolve, reject) => setTimeout(reject, LOST, new Error('a style sheet is missing')))
  await Promise.race([read, lost])
}

/**
 * Draws an element in its whole height, also what lies beyond the screen. If that fails it gives undefined, and tells
 * users who are still on the page.
 */
export async function takeLongScreen(element: HTMLElement): Promise<File | undefined> {
  const endLoading = beginLoading('正在导出')
  isTakingLongScreen.value = true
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
      onclone: whenStyled,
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
    isTakingLongScreen.value = false
    endLoading()
  }
}
