import { expect, test } from 'vitest'
import { standing } from '@/components/bidding/states'
import { knowsCustomer, knowsPublisher, mayJoin } from '@/pages/worktable/components/publication/rights'

const TENDER = 1
const BUSINESS = 2

test.each`
  what                                 | publishType | isShowContracts | isShowPublisher | isOwn    | publisher | customer
  ${'a tender'}                        | ${TENDER}   | ${0}            | ${1}            | ${false} | ${false}  | ${false}
  ${'a tender that one has bid for'}   | ${TENDER}   | ${1}            | ${0}            | ${false} | ${true}   | ${false}
  ${'an own tender'}                   | ${TENDER}   | ${0}            | ${0}            | ${true}  | ${true}   | ${false}
  ${'a business'}                      | ${BUSINESS} | ${false}        | ${false}        | ${false} | ${false}  | ${false}
  ${'a business that was applied for'} | ${BUSINESS} | ${0}            | ${true}         | ${false} | ${true}   | ${false}
  ${'a business one is in touch with'} | ${BUSINESS} | ${1}            | ${1}            | ${false} | ${true}   | ${true}
  ${'an own business'}                 | ${BUSINESS} | ${0}            | ${0}            | ${true}  | ${true}   | ${true}
`('who reads $what learns of the publisher: $publisher, of the customer: $customer', ({ isOwn, publisher, customer, ...flags }) => {
  const project = { companyId: '1', ...flags }
  expect([knowsPublisher(project, isOwn), knowsCustomer(project, isOwn)]).toEqual([publisher, customer])
})

test('companies take part once, and never in their own work', () => {
  const tender = { publishType: TENDER, companyId: '1', isShowContracts: 0, isShowPublisher: 1 }
  const business = { publishType: BUSINESS, companyId: '1', isShowContracts: 1, isShowPublisher: false }
  const other = { isVirtual: 0, companyId: '2' }
  for (const project of [tender, business]) {
    expect(mayJoin(project, other)).toBe(true)
    expect(mayJoin(project, { isVirtual: 1, companyId: '2' })).toBe(false)
    expect(mayJoin(project, { isVirtual: 0, companyId: '1' })).toBe(false)
  }
  expect(mayJoin({ ...tender, isShowContracts: true }, other)).toBe(false)
  expect(mayJoin({ ...business, isShowPublisher: 1 }, other)).toBe(false)
})

test.each([
  ['a tender of state 3', true, 3, '进行中', { kind: 'done', text: '已投标' }],
  ['a business of state 3', false, 3, '已申请', { kind: 'pending', text: '已申请' }],
  ['a business that is over', false, 6, '已过期', { kind: 'ended', text: '已过期' }],
  ['work that is simply open', true, 1, '', undefined],
])('the board marks %s', (_, isTender, status, statusName, mark) => {
  expect(standing(isTender, { status, statusName })).toEqual(mark)
})
