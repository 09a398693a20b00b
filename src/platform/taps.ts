/** The second of two taps comes within this time, in ms. */
export const DOUBLE_TAP = 400

let last = -Infinity

/**
 * For the button that takes an entry out of a list: the second of two quick taps would take out the next one, which has
 * moved under the finger.
 */
export function isSecondTap(): boolean {
  const now = performance.now()
  if (now - last < DOUBLE_TAP) return true
  last = now
  return false
}

/** Whether the user moves by keys just now, and not by a finger or a mouse. */
export let movesByKeys = false
addEventListener('keydown', () => (movesByKeys = true), true)
addEventListener('mousedown', () => (movesByKeys = false), true)
