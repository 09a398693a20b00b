// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { checkUpdate } from '@/platform/update'
import { launch } from '@/shell/launch'
import { loginOrOutSaveData, useLoginStore } from '@/store/login'

vi.mock('@/platform/update', () => ({ checkUpdate: vi.fn(async () => {}) }))
vi.mock('@/platform/push', () => ({ connectPush: vi.fn(async () => {}) }))

beforeEach(() => {
  loginOrOutSaveData({ phone: '', code: '' }, '', '')
  for (const key of ['userDto', 'Authorization', 'login_phone', 'platform'] as const) storage.remove(key)
})

it.each([
  ['after a login', { userDto: { id: '1' }, Authorization: 'Bearer a', login_phone: '13800000001' }, '13800000001'],
  ['after a logout', { userDto: '' as const, Authorization: '', login_phone: '13800000001' }, '13800000001'],
  ['without a number', { userDto: { id: '1' }, Authorization: 'Bearer a' }, ''],
  ['on a new phone', {}, ''],
])('%s the login pages know the last number', (_, stored, phone) => {
  for (const [key, value] of Object.entries(stored)) storage.set(key as 'login_phone', value as string)
  launch()
  expect(useLoginStore().userData.phone).toBe(phone)
  expect(storage.has('platform')).toBe(false)
  expect(checkUpdate).toHaveBeenLastCalledWith(false)
})
