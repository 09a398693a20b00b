import { expect, test } from 'vitest'
import type { Account } from '@/platform/storage'
import { updatePhoneList } from '@/store/session'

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
