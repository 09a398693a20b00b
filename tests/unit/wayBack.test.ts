import { Capacitor } from '@capacitor/core'
import { Dialog, Popup } from 'vant'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref, type App, type Component } from 'vue'
import { currentPage, open, relaunch } from '@/platform/navigation'
import { openOverlay } from '@/platform/overlay'
import { checkAndrondPermission } from '@/platform/permission'
import { wayBack } from '@/shell/wayBack'

let app: App | undefined
const shown = ref(true)
const onCancel = vi.fn()

/** Puts an open popup into a page. */
async function show(popup: Component, props: object) {
  shown.value = true
  const page = document.body.appendChild(document.createElement('div'))
  page.className = 'page'
  app = createApp(() => h(popup, { show: shown.value, 'onUpdate:show': (open: boolean) => (shown.value = open), onCancel, ...props }))
  app.mount(page)
  await nextTick()
}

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

it.each<[string, Component, object, boolean]>([
  ['closes a popup', Popup, {}, false],
  ['closes one that a tap beside it does not close', Popup, { closeable: true, closeOnClickOverlay: false }, false],
  ['answers a question with no', Dialog, { showCancelButton: true }, false],
  ['leaves a notice that wants an answer', Dialog, {}, true],
])('%s before the page', async (_, popup, props, stays) => {
  await show(popup, props)
  expect(await wayBack()).toBe('held')
  expect(shown.value).toBe(stays)
  expect(onCancel).toHaveBeenCalledTimes(popup === Dialog && !stays ? 1 : 0)
  onCancel.mockClear()
  expect(currentPage.value?.route.path).toBe('pages/my/info')
  if (stays) return
  await nextTick()
  expect(await wayBack()).toBe('closed')
  expect(await wayBack()).toBe('bottom')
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
  await show(Popup, {})
  const left = openOverlay(step)
  await wayBack()
  expect(await left).toBeUndefined()
  expect(shown.value).toBe(true)

  const abandoned = openOverlay(step)
  relaunch('pages/login/index')
  expect(await abandoned).toBeUndefined()
  expect(document.querySelector('.overlay')).toBeNull()
})
