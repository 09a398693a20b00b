import { expect, test } from 'vitest'
import { standing } from '@/components/bidding/states'
import { knowsCustomer, knowsPublisher, mayJoin } from '@/pages/worktable/components/publication/rights'

const TENDER = 1
const BUSINESS = 2

test.each`
  what                                 | publishType | isShowContracts | isShowPublisher | isOwn    | publisher | customer
  ${'a tender'}                        | ${TENDER}   | ${false}        | ${true}         | ${false} | ${false}  | ${false}
  ${'a tender that one has bid for'}   | ${TENDER}   | ${true}         | ${false}        | ${false} | ${true}   | ${false}
  ${'an own tender'}                   | ${TENDER}   | ${false}        | ${false}        | ${true}  | ${true}   | ${false}
  ${'a business'}                      | ${BUSINESS} | ${false}        | ${false}        | ${false} | ${false}  | ${false}
  ${'a business that was applied for'} | ${BUSINESS} | ${false}        | ${true}         | ${false} | ${true}   | ${false}
  ${'a business one is in touch with'} | ${BUSINESS} | ${true}         | ${true}         | ${false} | ${true}   | ${true}
  ${'an own business'}                 | ${BUSINESS} | ${false}        | ${false}        | ${true}  | ${true}   | ${true}
`('who reads $what learns of the publisher: $publisher, of the customer: $customer', ({ isOwn, publisher, customer, ...flags }) => {
  const project = { companyId: '1', ...flags }
  expect([knowsPublisher(project, isOwn), knowsCustomer(project, isOwn)]).toEqual([publisher, customer])
})

test('companies take part once, and never in their own work', () => {
  const tender = { publishType: TENDER, companyId: '1', isShowContracts: false, isShowPublisher: true }
  const business = { publishType: BUSINESS, companyId: '1', isShowContracts: true, isShowPublisher: false }
  const other = { isVirtual: false, companyId: '2' }
  for (const project of [tender, business]) {
    expect(mayJoin(project, other)).toBe(true)
    expect(mayJoin(project, { isVirtual: true, companyId: '2' })).toBe(false)
    expect(mayJoin(project, { isVirtual: false, companyId: '1' })).toBe(false)
  }
  expect(mayJoin({ ...tender, isShowContracts: true }, other)).toBe(false)
  expect(mayJoin({ ...business, isShowPublisher: true }, other)).toBe(false)
})

test.each([
  ['a tender of state 3', true, 3, '进行中', { kind: 'done', text: '已投标' }],
  ['a business of state 3', false, 3, '已申请', { kind: 'pending', text: '已申请' }],
  ['a business that is over', false, 6, '已过期', { kind: 'ended', text: '已过期' }],
  ['work that is simply open', true, 1, '', undefined],
])('the board marks %s', (_, isTender, status, statusName, mark) => {
  expect(standing(isTender, { status, statusName })).toEqual(mark)
})
