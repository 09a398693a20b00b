import { computed, inject, nextTick, onScopeDispose, shallowReactive, toRaw, toValue, watch, type MaybeRefOrGetter } from 'vue'
import type { LivePage } from './livePage'
import { currentPage } from './navigation'
import { livePageKey, pageFootKey } from './page'
import { movesByKeys } from './taps'

/** Something that has opened in front of a page, or without a page in front of all of them. */
interface Popup {
  readonly page?: LivePage
  /** What the way back does. A popup without it needs an answer, and stays. */
  readonly close?: () => unknown
}

/** All that is open, the latest last. */
const open = shallowReactive<Popup[]>([])

/** Whether something stands in front of a popup, or of the page itself. Keys and screen readers then stay out of it. */
export function isCovered(below: Popup): boolean {
  const place = open.indexOf(below)
  // popups of the app lie over those of the pages
  return open.some((popup, index) => (popup.page === below.page ? index > place : !popup.page))
}

const isInFront = ({ page }: Popup) => !page || page === currentPage.value

/** The popup that lies on top of what the user sees. */
export const topPopup = (): Popup | undefined => open.find((popup) => isInFront(popup) && !isCovered(popup))

/** The last place on a page itself from which a popup was opened. */
let onPage: HTMLElement | undefined

/**
 * Leads users of keys and screen readers into a popup that opens, and keeps them there. The function that this gives
 * leads them back when the popup has closed.
 */
export function enter(popup: Popup, find?: () => HTMLElement | null): () => void {
  // users who have opened another page meanwhile may be typing there
  const leadsIn = isInFront(popup)
  const opener = leadsIn && document.activeElement instanceof HTMLElement ? document.activeElement : undefined
  if (opener && !isInPopup(opener)) onPage = opener
  // the phone's keyboard would cover the popup
  opener?.blur()
  open.push(popup)
  void nextTick(() => {
    const element = find?.()
    if (!element) return
    describe(element)
    if (leadsIn && !element.contains(document.activeElement)) element.focus({ preventScroll: true })
  })
  return () => {
    // read aside: a popup may go while its parent is drawn, which is not to be drawn anew for every other one
    const place = toRaw(open).indexOf(popup)
    if (place < 0) return
    open.splice(place, 1)
    void nextTick(() => leadBack([opener, onPage]))
  }
}

/** Vant makes buttons without a name of the cross of a popup, and of the ground around it, for which keys have Escape. */
function describe(popup: HTMLElement) {
  popup.querySelector('.van-popup__close-icon, .van-image-preview__close-icon')?.setAttribute('aria-label', '关闭')
  for (const attribute of ['role', 'tabindex']) popup.previousElementSibling?.removeAttribute(attribute)
}

const isInPopup = (element: Element) => element.closest('[role=dialog]') !== null

/** Leads to the first of these places that is still there. */
function leadBack(places: readonly (HTMLElement | undefined)[]) {
  const { activeElement } = document
  // an act that closed the popup may have led to a field
  if (activeElement && activeElement !== document.body && !isInPopup(activeElement)) return
  for (const place of places) {
    // after a tap the phone's keyboard would come up again
    if (!movesByKeys && place?.matches('input, textarea')) continue
    place?.focus({ preventScroll: true })
    if (place && place === document.activeElement) return
  }
}

/** How screen readers call a popup. */
export const named = (name?: string) => ({
  'aria-label': name,
  // Vant's dialogs put a text here, where the id of an element belongs
  'aria-labelledby': undefined,
})

/** Screen readers say a short message at once, and keys pass it by. Vant makes a dialog of it. */
export const asMessage = () => ({ role: 'alert', tabindex: undefined })

let made = 0

/**
 * What Vant's popups and dialogs on a page are bound to: `<VanPopup v-bind="popup" :show="shown">`. They then stand beside the page's
 * scroll area, whatever they are written in, and keep keys and screen readers away from all that they cover. `close` is what the
 * back key, Escape and a swipe from the edge do; without it the popup needs an answer, and stays.
 */
export function usePopup(isShown: () => boolean | undefined, name: MaybeRefOrGetter<string | undefined>, close?: () => unknown) {
  const me: Popup = { page: inject(livePageKey, undefined), close }
  const foot = inject(pageFootKey, undefined)
  const id = `popup-${++made}`
  const element = () => document.getElementById(id)

  let leave = () => {}
  watch(
    () => !!isShown(),
    (shown) => {
      if (shown) return void (leave = enter(me, element))
      leave()
      // while a sheet moves out it would still be found by the name of its field
      element()?.removeAttribute('aria-label')
    },
    { immediate: true },
  )
  onScopeDispose(() => leave())

  const covered = computed(() => !!isShown() && isCovered(me))
  return computed(() => ({
    id,
    teleport: foot?.value?.parentElement ?? undefined,
    inert: covered.value || undefined,
    // one whose code comes with the first tap slides in like all others
    transitionAppear: true,
    // the browser's back button comes by `close`
    closeOnPopstate: false,
    ...named(isShown() ? toValue(name) : undefined),
  }))
}
