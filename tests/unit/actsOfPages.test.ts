// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Field } from 'vant'
import { createApp, defineComponent, h, nextTick, ref, type App, type VNode } from 'vue'
import PageForm from '@/components/form/PageForm.vue'
import { useForm } from '@/components/form/useForm'
import { tellAndGoBack } from '@/composables/tellAndGoBack'
import { useSubmit } from '@/composables/useSubmit'
import { warn } from '@/composables/warn'
import { back, currentPage, goBack, open, relaunch } from '@/platform/navigation'
import { livePageKey, usePage, type Page } from '@/platform/page'
import { Refusal } from '@/request/refusal'

// What an act does to the pages when its answer comes late, and the user may have left

const here = () => currentPage.value?.route.path
const readAgain = vi.fn()
let answer = (_: null | Refusal) => {}
const send = () => new Promise<null | Refusal>((resolve) => (answer = resolve))

let app: App | undefined
/** Runs the setup of a component on the open page. */
function onPage<Result>(setup: () => Result, draw: () => VNode | null = () => null): Result {
  let result!: Result
  app = createApp(defineComponent({ setup: () => ((result = setup()), draw) })).provide(livePageKey, currentPage.value!)
  app.mount(document.createElement('div'))
  return result
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  relaunch('pages/transaction/index')
  open('pages/my/info')
  currentPage.value!.hooks.show.add(readAgain)
  open('pages/my/about')
})
afterEach(() => {
  app?.unmount()
  readAgain.mockClear()
})

it.each([
  ['stays until the message has been read', () => {}, 'pages/my/info', 2],
  ['has been closed: the page below, which had read itself too early, does so again', back, 'pages/my/info', 2],
  ['is covered by another one, which stays', () => open('pages/my/company'), 'pages/my/company', 1],
])('the page of an act %s', async (_, leave, path, readings) => {
  const { submit } = onPage(() => useSubmit(send, (_, page) => tellAndGoBack(page, '操作成功')))
  void submit()
  leave()
  answer(null)
  await vi.advanceTimersByTimeAsync(2500)
  expect(here()).toBe(path)
  expect(readAgain).toHaveBeenCalledTimes(readings)
})

it('what an act leads to opens only for somebody who waits for it', async () => {
  const act = async (page: Page) => {
    await send()
    page.leadTo('pages/my/company', { id: 7 })
  }
  void act(onPage(usePage))
  answer(null)
  await vi.advanceTimersByTimeAsync(0)
  expect(here()).toBe('pages/my/company')
  back()
  void act(onPage(usePage))
  back()
  answer(null)
  await vi.advanceTimersByTimeAsync(0)
  expect(here()).toBe('pages/my/info')
})

it('a form holds the way back while it is being sent, also one in which nothing was typed, but not while its success is read', async () => {
  const { submit } = onPage(() =>
    useForm(
      () => '',
      send,
      (_, page) => tellAndGoBack(page, '申请成功'),
    ),
  )
  await nextTick()
  void submit()
  await vi.advanceTimersByTimeAsync(0)
  expect(await goBack()).toBe('held')
  answer(new Refusal('refused'))
  await vi.advanceTimersByTimeAsync(0)
  void submit()
  await vi.advanceTimersByTimeAsync(0)
  answer(null)
  await vi.advanceTimersByTimeAsync(0)
  expect(await goBack()).toBe('closed')
  await vi.advanceTimersByTimeAsync(2500)
  expect(here()).toBe('pages/my/info')
})

it("a form sends nothing while a field of its page fails, and doesn't ask for fields that have gone", async () => {
  // the test's browser draws nothing, and cannot scroll
  Element.prototype.scrollIntoView = () => {}
  const isShown = ref(true)
  const call = vi.fn(async () => null)
  const { submit } = onPage(
    () => useForm(() => '', call),
    () => h('section', isShown.value ? h(PageForm, () => h(Field, { modelValue: '', rules: [{ required: true }] })) : undefined),
  )
  expect(await submit()).toMatchObject({ reason: 'unsent' })
  expect(call).not.toHaveBeenCalled()
  isShown.value = false
  await nextTick()
  await submit()
  expect(call).toHaveBeenCalledOnce()
})

it('a form asks before it is sent again after a lost answer, until it has been accepted', async () => {
  const network = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const call = vi.fn<() => Promise<Refusal | null>>()
  const { submit } = onPage(() => useForm(() => '', call))
  const isAsked = async (outcome: Refusal | null) => {
    call.mockResolvedValue(outcome)
    const sent = submit()
    await vi.advanceTimersByTimeAsync(500)
    // a closed dialog stays in the document, unseen
    const dialog = [...document.querySelectorAll<HTMLElement>('[role=dialog]')].find(({ style }) => style.display !== 'none')
    const button = dialog?.querySelector<HTMLElement>('.van-dialog__confirm')
    button?.click()
    await vi.advanceTimersByTimeAsync(500)
    await sent
    return !!button
  }
  const lost = new Refusal('unreachable')
  expect(await isAsked(lost)).toBe(false)
  network.mockReturnValue(true)
  expect(await isAsked(lost)).toBe(false)
  expect(await isAsked(new Refusal('refused'))).toBe(true)
  expect(await isAsked(null)).toBe(true)
  expect(await isAsked(null)).toBe(false)
  expect(call).toHaveBeenCalledTimes(5)
  // the gateway has turned it away, or the session has ended before it answered
  expect(await isAsked(new Refusal('expired', 401))).toBe(false)
  expect(await isAsked(new Refusal('expired'))).toBe(false)
  expect(await isAsked(null)).toBe(true)
})

it('the next tap on a button ends the bar that says what was missing', async () => {
  const bar = () => [...document.querySelectorAll<HTMLElement>('.van-notify')].some(({ style }) => style.display !== 'none')
  const tap = async (tag: string) => {
    const element = document.body.appendChild(document.createElement(tag))
    element.click()
    element.remove()
    await vi.advanceTimersByTimeAsync(500)
  }
  warn('请先选择需要发货的物料！')
  await tap('p')
  expect(bar()).toBe(true)
  await tap('button')
  expect(bar()).toBe(false)
})
