/** By how much this phone draws letters larger than the styles say: Android does so, as its user has set. */
export const letterScale = measure()
// for what has to grow along with its letters
if (typeof document !== 'undefined') document.documentElement.style.setProperty('--letter', String(letterScale))

function measure(): number {
  if (typeof document === 'undefined') return 1
  const letter = document.createElement('span')
  letter.style.cssText = 'position: absolute; font-size: 100px'
  letter.textContent = '中'
  document.body.append(letter)
  const { width } = letter.getBoundingClientRect()
  letter.remove()
  return Math.max(1, width / 100)
}
