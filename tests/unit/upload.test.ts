// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { upload } from '@/request/upload'

/** Stands in for the browser's request: the test says how much has been sent, and when the answer comes. */
class SlowRequest {
  static last: SlowRequest
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {}
  responseText = ''
  onload?: () => void
  onabort?: () => void
  onloadend?: () => void
  open() {}
  setRequestHeader() {}
  send = () => void (SlowRequest.last = this)
  abort = () => (this.onabort?.(), this.onloadend?.())

  answer(result: string) {
    this.responseText = JSON.stringify({ isSuccess: true, code: 200, message: '', result })
    this.onload?.()
    this.onloadend?.()
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', SlowRequest)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const file = new File(['x'], 'a.pdf')

test('an upload may take minutes, as long as it moves', async () => {
  const percents: number[] = []
  const path = upload(file, (percent) => percents.push(percent))
  for (const loaded of [1, 2, 3, 4]) {
    vi.advanceTimersByTime(50_000)
    SlowRequest.last.upload.onprogress!({ loaded, total: 4 })
  }
  vi.advanceTimersByTime(50_000)
  SlowRequest.last.answer('host/a.pdf')
  expect(await path).toBe('host/a.pdf')
  expect(percents).toEqual([25, 50, 75, 100])
  expect(vi.getTimerCount()).toBe(0)
})

test('an upload that stands still for a minute has failed', async () => {
  const path = upload(file)
  vi.advanceTimersByTime(30_000)
  SlowRequest.last.upload.onprogress!({ loaded: 1, total: 4 })
  vi.advanceTimersByTime(60_000)
  expect(await path).toMatchObject({ reason: 'unreachable', message: '连接超时' })
})
