import { wayBack } from './wayBack'

const EDGE = 24
const DISTANCE = 70

/** Goes back when a finger moves from the left edge into the screen. */
export function connectEdgeSwipe(area: HTMLElement): void {
  let start: { x: number; y: number } | undefined
  area.addEventListener(
    'touchstart',
    ({ touches: [touch] }) => {
      const x = touch ? touch.clientX - area.getBoundingClientRect().left : EDGE
      start = touch && x < EDGE ? { x: touch.clientX, y: touch.clientY } : undefined
    },
    { passive: true },
  )
  area.addEventListener(
    'touchend',
    ({ changedTouches: [touch] }) => {
      if (!start || !touch) return
      const across = touch.clientX - start.x
      if (across > DISTANCE && across > 2 * Math.abs(touch.clientY - start.y)) void wayBack()
      start = undefined
    },
    { passive: true },
  )
}
