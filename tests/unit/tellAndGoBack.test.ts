import { expect, test, vi } from 'vitest'
import { tellAndGoBack } from '@/composables/tellAndGoBack'
import { useSubmit } from '@/composables/useSubmit'
import { back, currentPage, open, relaunch } from '@/platform/navigation'

vi.useFakeTimers()
vi.stubGlobal('matchMedia', () => ({ matches: true }))

test.each([
  ['stays until it has been read', () => {}, 'pages/my/info'],
  ['left while it was being sent', back, 'pages/my/info'],
  ['covered by another page', () => open('pages/my/company'), 'pages/my/company'],
])('a page that closes itself after an act: %s', async (_, leave, expected) => {
  relaunch('pages/transaction/index')
  open('pages/my/info')
  open('pages/my/about')
  let answer = (_: null) => {}
  const { submit } = useSubmit(
    () => new Promise<null>((resolve) => (answer = resolve)),
    (_, page) => tellAndGoBack(page, '操作成功'),
  )
  const sent = submit()
  leave()
  answer(null)
  await vi.advanceTimersByTimeAsync(2500)
  expect(await sent).toBe(true)
  expect(currentPage.value?.route.path).toBe(expected)
})
