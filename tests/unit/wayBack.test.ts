// @vitest-environment jsdom
import { Capacitor } from '@capacitor/core'
import { Popup } from 'vant'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref, type App, type Component } from 'vue'
import { currentPage, open, relaunch } from '@/platform/navigation'
import { openOverlay } from '@/platform/overlay'
import { livePageKey } from '@/platform/page'
import { checkAndrondPermission } from '@/platform/permission'
import { usePopup } from '@/platform/popups'
import { wayBack } from '@/shell/wayBack'

let app: App | undefined
const shown = ref(true)

/** Opens a popup on the page in front. */
async function show(close?: () => void) {
  shown.value = true
  const TestPopup = defineComponent(() => {
    const popup = usePopup(() => shown.value, '测试', close)
    return () => h(Popup, { ...popup.value, show: shown.value, overlay: false })
  })
  app = createApp(TestPopup).provide(livePageKey, currentPage.value!)
  app.mount(document.body.appendChild(document.createElement('div')))
  await nextTick()
}
const close = () => (shown.value = false)

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  relaunch('pages/transaction/index')
  open('pages/my/info')
})
afterEach(() => {
  app?.unmount()
  app = undefined
  document.body.replaceChildren()
})

it('closes a popup before the page, also one without a ground', async () => {
  await show(close)
  expect(await wayBack()).toBe('held')
  expect(shown.value).toBe(false)
  await nextTick()
  expect(await wayBack()).toBe('closed')
  expect(await wayBack()).toBe('bottom')
})

it('leaves a popup that wants an answer, and the page below it', async () => {
  await show()
  expect(await wayBack()).toBe('held')
  expect(shown.value).toBe(true)
  expect(currentPage.value?.route.path).toBe('pages/my/info')
})

it('closes a page that has been opened over a popup, and then the popup', async () => {
  await show(close)
  open('pages/my/address')
  expect(await wayBack()).toBe('closed')
  expect(shown.value).toBe(true)
  expect(await wayBack()).toBe('held')
  expect(shown.value).toBe(false)
  expect(currentPage.value?.route.path).toBe('pages/my/info')
})

it('closes the notice about a refused permission', async () => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } })
  expect(await checkAndrondPermission('camera')).toBe(false)
  await nextTick()
  expect(document.body.textContent).toContain('未开启对应权限')
  expect(await wayBack()).toBe('held')
  await nextTick()
  expect(await wayBack()).toBe('closed')
})

it('leaves a full-screen step before the popup that opened it, and ends it with the page', async () => {
  const step: Component = {
    emits: ['end'],
    render() {
      return h('section', { class: 'overlay' }, h('button', { 'data-close': '', onClick: () => this.$emit('end') }))
    },
  }
  document.body.innerHTML = '<main class="phone"></main>'
  await show(close)
  const left = openOverlay(step)
  await wayBack()
  expect(await left).toBeUndefined()
  expect(shown.value).toBe(true)

  const abandoned = openOverlay(step)
  relaunch('pages/login/index')
  expect(await abandoned).toBeUndefined()
  expect(document.querySelector('.overlay')).toBeNull()
})
