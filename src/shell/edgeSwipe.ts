import { fingerAt, movesAcross, swiped, type Finger } from '@/platform/swipe'
import { wayBack } from './wayBack'

const EDGE = 24

/** Goes back when a finger moves from the left edge into the screen. */
export function connectEdgeSwipe(area: HTMLElement): void {
  let start: Finger | undefined
  area.addEventListener(
    'touchstart',
    ({ touches: [touch] }) => {
      const x = touch ? touch.clientX - area.getBoundingClientRect().left : EDGE
      start = touch && x < EDGE ? fingerAt(touch) : undefined
    },
    { passive: true },
  )
  area.addEventListener(
    'touchmove',
    (event) => {
      // the lists and pictures under the finger stay where they are
      if (start && movesAcross(start, event.touches[0]!)) event.stopPropagation()
    },
    { passive: true, capture: true },
  )
  area.addEventListener(
    'touchend',
    ({ changedTouches: [touch] }) => {
      if (start && touch && swiped(start, touch) > 0) void wayBack()
      start = undefined
    },
    { passive: true },
  )
}
