import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { beginLoading, loadAside, loadingHolds, loadingShown, loadInPlace } from '@/platform/loading'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

it('the indicator comes when nothing has been answered for half a second, and goes with each answer; taps wait for the last', () => {
  const [first, second] = [beginLoading(), beginLoading()]
  vi.advanceTimersByTime(499)
  expect(loadingShown.value).toBe(false)
  vi.advanceTimersByTime(1)
  expect(loadingShown.value).toBe(true)
  first()
  expect(loadingShown.value).toBe(false)
  vi.advanceTimersByTime(500)
  expect(loadingShown.value).toBe(true)
  second()
  expect([loadingShown.value, loadingHolds.value]).toEqual([false, true])
  vi.advanceTimersByTime(400)
  expect(loadingHolds.value).toBe(false)
})

it('it says nothing where a page that was pulled down does, and further rows hold back nobody', async () => {
  let done = () => {}
  const pull = loadInPlace(() => new Promise<void>((resolve) => (done = resolve)))
  const end = beginLoading()
  vi.advanceTimersByTime(1000)
  expect([loadingShown.value, loadingHolds.value]).toEqual([false, true])
  end()
  done()
  await pull
  vi.advanceTimersByTime(400)
  loadAside(() => {
    // counts on a page that reads itself anew as a whole
    loadAside(beginLoading)
    beginLoading()
  })
  expect(loadingHolds.value).toBe(false)
})
