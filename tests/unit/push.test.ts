// @vitest-environment jsdom
import { beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { currentPage, relaunch } from '@/platform/navigation'
import { connectPush, needsNotification } from '@/platform/push'
import { storage } from '@/platform/storage'

beforeAll(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  vi.spyOn(console, 'info').mockImplementation(() => {})
  return connectPush()
})
beforeEach(() => void relaunch('pages/transaction/index'))

const push = (type: 'click' | undefined, data: object) => dispatchEvent(new CustomEvent('push', { detail: { type, data } }))
const here = () => currentPage.value?.route.path

it('keeps its client id for the next start', async () => {
  const id = storage.get('pushClientId')
  expect(id).toMatch(/\w{8}/)
  await connectPush()
  expect(storage.get('pushClientId')).toBe(id)
})

it.each([
  ['a record', { code: 25 }, 'pages/purchaseCenter/invoiceInfo'],
  ['JSON text', '{"code":"9","path":"/apply?id=77"}', 'pages/underWay/applyPayment'],
  ['no payload', undefined, 'pages/transaction/index'],
  ['a code without a page', { code: 3 }, 'pages/transaction/index'],
  ['no id', { code: 14, path: null }, 'pages/transaction/index'],
  ['broken text', '{"code":', 'pages/transaction/index'],
])('a tap on a message with %s', (_, payload, path) => {
  push('click', { title: '新的付款申请', payload })
  expect(here()).toBe(path)
})

it('a message that arrives while the app runs opens nothing until it is tapped', async () => {
  push(undefined, { title: '发票', content: '已开票', payload: { code: 25 } })
  expect(here()).toBe('pages/transaction/index')
  const notice = await vi.waitUntil(() => document.querySelector<HTMLElement>('.van-notify'))
  expect(notice.textContent).toMatch(/发票\s已开票/)
  notice.click()
  expect(here()).toBe('pages/purchaseCenter/invoiceInfo')
})

it.each([
  ['ios', { payload: { code: 1 } }, true],
  ['ios', {}, false],
  ['ios', { payload: { code: 1 }, aps: { alert: '…' } }, false],
  ['android', {}, true],
])('on %s the message %j is put among the notifications: %s', (platform, message, shown) => {
  expect(needsNotification(message, platform)).toBe(shown)
})
