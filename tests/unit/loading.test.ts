import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { beginLoading, loadAside, loadingHolds, loadingShown, restTaps } from '@/platform/loading'
import { addPages, back, open, relaunch } from '@/platform/navigation'
import type { Route } from '@/platform/route'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
})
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

it('taps rest for the whole moment after rows have moved, also when another wait has just ended', () => {
  beginLoading()()
  vi.advanceTimersByTime(350)
  restTaps()
  vi.advanceTimersByTime(399)
  expect(loadingHolds.value).toBe(true)
  vi.advanceTimersByTime(1)
  expect(loadingHolds.value).toBe(false)
})

it('nobody waits for what is asked aside, as for further rows', () => {
  loadAside(() => {
    // counts on a page that reads itself anew as a whole
    loadAside(beginLoading)
    beginLoading()
  })
  expect(loadingHolds.value).toBe(false)
})

it('a call that hangs holds back nobody on the page that a push message has opened, but whoever comes back waits for it', () => {
  addPages([{ path: 'pages/my/info', title: '' } as Route])
  relaunch('pages/my/info')
  const end = beginLoading()
  open('pages/my/info')
  vi.advanceTimersByTime(400)
  expect(loadingHolds.value).toBe(false)
  back()
  expect(loadingHolds.value).toBe(true)
  end()
  vi.advanceTimersByTime(400)
  expect(loadingHolds.value).toBe(false)
})
