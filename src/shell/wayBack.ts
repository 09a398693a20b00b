import { goBack } from '@/platform/navigation'

/** What a popup offers to leave it by; else a tap beside it. */
const EXITS = '[data-close], .van-popup__close-icon, .van-image-preview__close-icon, .van-dialog__cancel, .van-action-sheet__cancel'

/** The way back that a phone or a browser offers: first out of what lies over the page, then to the page before. */
export async function wayBack(): ReturnType<typeof goBack> {
  const layer = topLayer()
  if (!layer) return goBack()
  const exit = layer.popup?.querySelector<HTMLElement>(EXITS) ?? layer.ground
  // one that offers no exit wants an answer, and stays
  exit?.click()
  return 'held'
}

/** The popup that lies over everything else, and the dimmed ground behind it. */
function topLayer(): { popup?: Element; ground?: HTMLElement } | undefined {
  const step = document.querySelector('.phone > div > .overlay')
  const grounds = [...document.querySelectorAll<HTMLElement>('.van-overlay')].filter(isOpen)
  // those of the page lie under those of the whole app; later ones over earlier ones
  const ground = grounds.sort((one, other) => height(one) - height(other)).at(-1)
  if (step && (!ground || ground.closest('.page'))) return { popup: step }
  return ground && { ground, popup: ground.nextElementSibling ?? undefined }
}

const height = (ground: HTMLElement) => Number(ground.style.zIndex) + (ground.closest('.page') ? 0 : 1e6)

function isOpen(ground: HTMLElement): boolean {
  return ground.style.display !== 'none' && !/leave-active/.test(ground.className) && !ground.closest('[inert]')
}
