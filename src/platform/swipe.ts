/** So far a finger has to move, in px. */
const DISTANCE = 60

/** Where a finger is on the screen. */
export type Finger = Pick<Touch, 'clientX' | 'clientY'>

/** To be kept until the finger has moved on: a browser may use its own object again. */
export const fingerAt = ({ clientX, clientY }: Touch): Finger => ({ clientX, clientY })

/** Whether a finger moves across the screen, and not up or down. */
export const movesAcross = (from: Finger, to: Finger) => Math.abs(to.clientX - from.clientX) > 2 * Math.abs(to.clientY - from.clientY)

/** Where a finger has swiped: 1 to the right, -1 to the left, 0 if it has not moved far enough, or up or down as well. */
export function swiped(from: Finger, to: Finger): 1 | 0 | -1 {
  const across = to.clientX - from.clientX
  if (Math.abs(across) < DISTANCE || !movesAcross(from, to)) return 0
  return across > 0 ? 1 : -1
}
