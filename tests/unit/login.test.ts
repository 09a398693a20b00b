// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { myApi } from '@/api/myApi'
import { renewUser } from '@/composables/renewUser'
import { storage, type Account } from '@/platform/storage'
import type { UserDto } from '@/records'
import { keepSession, rememberedAccounts, updatePhoneList } from '@/store/session'

const account = (phone: string, status: 0 | 1 = 0): Account => ({ phone, fullName: `name of ${phone}`, status })
const anna = account('13800000001')
const ben = account('13800000002')

/** What is remembered before the login of Ben, and the numbers with their status afterwards. */
const cases: [what: string, stored: unknown, after: [string, number][]][] = [
  ['the first login on this phone', undefined, [[ben.phone, 1]]],
  [
    'somebody new',
    [{ ...anna, status: 1 }],
    [
      [ben.phone, 1],
      [anna.phone, 0],
    ],
  ],
  [
    'a remembered account comes first',
    [{ ...anna, status: 1 }, account('13800000003'), ben],
    [
      [ben.phone, 1],
      [anna.phone, 0],
      ['13800000003', 0],
    ],
  ],
  [
    'the same person again',
    [{ ...ben, status: 1 }, anna],
    [
      [ben.phone, 1],
      [anna.phone, 0],
    ],
  ],
  [
    'a number that stood there twice',
    [ben, anna, ben],
    [
      [ben.phone, 1],
      [anna.phone, 0],
    ],
  ],
  ['a list that cannot be read', '{"phone', [[ben.phone, 1]]],
  [
    'broken entries',
    [null, {}, anna],
    [
      [ben.phone, 1],
      [anna.phone, 0],
    ],
  ],
]

test.each(cases)('the remembered accounts after a login: %s', (_, stored, after) => {
  const accounts = updatePhoneList(stored, ben.phone, '周予安')
  expect(accounts.map(({ phone, status }) => [phone, status])).toEqual(after)
  expect(accounts[0]!.fullName).toBe('周予安')
})

test.each<[string, UserDto, UserDto, string]>([
  ['the same account with another number', { id: '1', mobile: anna.phone }, { id: '1', mobile: ben.phone }, ben.phone],
  ['the account of somebody else', { id: '1', mobile: anna.phone }, { id: '2', mobile: ben.phone }, anna.phone],
  ['no number', { id: '1', mobile: anna.phone }, { id: '1' }, anna.phone],
  ['a number that was not known', { id: '1' }, { id: '1', mobile: ben.phone }, anna.phone],
])('the number for the next login, when the user is read anew: %s', async (_, userDto, renewed, offered) => {
  keepSession({ token_type: 'Bearer', access_token: 'a', userDto }, anna.phone)
  vi.spyOn(myApi, 'userInfo').mockResolvedValue(renewed)
  await renewUser()
  expect([storage.get('login_phone'), rememberedAccounts()[0]!.phone]).toEqual([offered, offered])
})
