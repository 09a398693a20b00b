import { goBack } from '@/platform/navigation'

/** How a popup is closed. Others are closed by a tap beside them. */
const EXITS = '[data-close], .van-popup__close-icon, .van-image-preview__close-icon, .van-dialog__cancel, .told .van-dialog__confirm'

/** Going back by the phone or the browser: it closes the popup on top, or else the page. */
export async function wayBack(): ReturnType<typeof goBack> {
  const layer = topLayer()
  if (!layer) return goBack()
  const exit = layer.popup?.querySelector<HTMLElement>(EXITS) ?? layer.ground
  // a popup without an exit needs an answer, and stays
  exit?.click()
  return 'held'
}

/** Escape does the same. */
export function connectKeys(): void {
  const onKey = (event: KeyboardEvent) => {
    // a second Enter would say yes to a question that has just opened; its buttons take the key
    if (event.key === 'Enter' && event.target instanceof Element && event.target.matches('.van-dialog')) event.stopPropagation()
    // an input method closes its suggestions by this key
    if (event.key !== 'Escape' || event.isComposing) return
    // a dialog would answer a second time, and an Android phone go back once more
    event.stopPropagation()
    event.preventDefault()
    void wayBack()
  }
  addEventListener('keydown', onKey, true)
}

/** The popup on top, and the dimmed ground behind it. */
function topLayer(): { popup?: Element; ground?: HTMLElement } | undefined {
  const step = document.querySelector('.phone > div > .overlay')
  const grounds = [...document.querySelectorAll<HTMLElement>('.van-overlay')].filter(isOpen)
  // popups of the app lie over those of the page, and later ones over earlier ones
  const ground = grounds.sort((one, other) => height(one) - height(other)).pop()
  if (step && (!ground || ground.closest('.page'))) return { popup: step }
  return ground && { ground, popup: ground.nextElementSibling ?? undefined }
}

const height = (ground: HTMLElement) => Number(ground.style.zIndex) + (ground.closest('.page') ? 0 : 1e6)

function isOpen(ground: HTMLElement): boolean {
  return ground.style.display !== 'none' && !/leave-active/.test(ground.className) && !ground.closest('[inert]')
}
