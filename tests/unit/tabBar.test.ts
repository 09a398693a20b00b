// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, nextTick, shallowRef, type App } from 'vue'
import { connectApi } from '@/api/define'
// the bar loads it on demand, which takes a busy machine longer than a test waits
import '@/components/ModalDialog.vue'
import TabBar from '@/components/TabBar.vue'
import { currentPage, open, relaunch } from '@/platform/navigation'
import { livePageKey, pageFootKey } from '@/platform/page'
import { storage } from '@/platform/storage'
import { Refusal } from '@/request/refusal'
import { loginOrOutSaveData } from '@/store/login'

const foot = document.createElement('div')
const page = document.createElement('div')
let bar: App

beforeEach(() => {
  // drawing that the controls put off would come after the document has gone
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  document.body.append(page, foot)
  relaunch('pages/transaction/index')
  bar = createApp(TabBar).provide(livePageKey, currentPage.value!).provide(pageFootKey, shallowRef(foot))
  bar.mount(page)
})
afterEach(() => bar.unmount())

const tap = async (text: string) => {
  const [target] = [...document.querySelectorAll<HTMLElement>('[role=tab], button')].filter(
    (element) => element.textContent?.trim() === text,
  )
  target!.click()
  await nextTick()
}
/** `now` is what the gateway knows of the user; without it they can't be read. */
const logIn = (authStatus?: number, now?: number) => {
  loginOrOutSaveData({}, authStatus ? 'Bearer 1' : '', { id: '1', authStatus })
  connectApi(async () => (now ? { id: '1', authStatus: now } : new Refusal('unreachable')))
}
const dialog = () => document.querySelector('[role=dialog]')?.textContent ?? ''

const login = ['您还未登录，请先登录', '去登录', 'pages/login/index'] as const
const certificate = ['您还未完成实名认证，请先完成认证', '去个人认证', 'pages/login/personalCertification'] as const
const review = ['个人认证信息审核中，请耐心等待审核结果', '我知道了', 'pages/transaction/index'] as const

it.each([
  [undefined, '工作台', login],
  [0, '企业助手', login],
  [undefined, '我的', login],
  [1, '工作台', certificate],
  [4, '数据分析', certificate],
  [2, '数据分析', review],
])('with certification %j the tab "%s" stays closed and tells why', async (authStatus, tab, [text, button, path]) => {
  logIn(authStatus)
  await tap(tab)
  await vi.waitFor(() => expect(dialog()).toContain(text))
  expect(currentPage.value?.route.path).toBe('pages/transaction/index')
  await tap(button)
  expect(currentPage.value?.route.path).toBe(path)
})

it.each([
  [undefined, '首页', 'pages/transaction/index'],
  [1, '我的', 'pages/my/index'],
  [2, '企业助手', 'pages/enterpriseAssistant/index'],
  [3, '工作台', 'pages/worktable/index'],
  [3, '数据分析', 'pages/dataAnalysis/index'],
])('with certification %j the tab "%s" opens', async (authStatus, tab, path) => {
  logIn(authStatus)
  await tap(tab)
  expect(dialog()).toBe('')
  expect(currentPage.value?.route.path).toBe(path)
})

it('opens to users whose review has ended since they were last read, now and after the next start', async () => {
  logIn(2, 3)
  await tap('工作台')
  await vi.waitFor(() => expect(currentPage.value?.route.path).toBe('pages/worktable/index'))
  expect(storage.get('userDto')).toMatchObject({ authStatus: 3 })
})

it('leads nobody away who has gone on before the gateway has told of the certificate', async () => {
  logIn(2)
  let tell = (_: unknown) => {}
  connectApi(() => new Promise((resolve) => (tell = resolve)))
  await tap('工作台')
  open('pages/my/feedbackSuggestion')
  tell({ id: '1', authStatus: 3 })
  await vi.advanceTimersByTimeAsync(0)
  expect(currentPage.value?.route.path).toBe('pages/my/feedbackSuggestion')
})

it('starts the assistant afresh, also when it is open', async () => {
  logIn(3)
  relaunch('pages/enterpriseAssistant/index')
  open('pages/customer/customer')
  await tap('企业助手')
  expect(currentPage.value?.route.path).toBe('pages/enterpriseAssistant/index')
  const first = currentPage.value
  await tap('企业助手')
  expect(currentPage.value).not.toBe(first)
})
