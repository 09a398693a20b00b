import { expect, test } from 'vitest'
import type { FlowStep } from '@/components/display'
import { orderSteps, otherSteps, ownSteps, REVIEWED, SEALED } from '@/components/order/approvalSteps'
import type { ContractRecord, OrderFlowNode } from '@/records'

/** Levels by their status, each with the results of its people: "2:21" has been passed by the first of two. */
const nodes = (text: string): OrderFlowNode[] =>
  text.split(' ').map((level, index) => {
    const [status, people = status!] = level.split(':')
    return {
      sequence: index + 1,
      appStatus: Number(status),
      users: [...people].map((one) => ({ fullName: '', mobile: '', appStatus: Number(one) })),
    }
  })

/** The first letter of each state; levels in brackets, with the marks of their people. */
const draw = (steps: readonly FlowStep[]): string =>
  steps
    .map(({ state = 'done', steps: levels, people }) => {
      const marks = people?.map(({ result }) => (result ? { done: '✓', underway: '…', ended: '×' }[result.kind as 'done'] : '-')).join('')
      return state[0] + (levels ? `(${draw(levels)})` : (marks ?? ''))
    })
    .join(' ')

test.each([
  ['nothing known yet', {}, 'w'],
  ['text reviewed only, all passed', { contractType: REVIEWED, review: nodes('2 2') }, 'd(d✓ d✓)'],
  ['text reviewed only, one level waits', { contractType: REVIEWED, review: nodes('2:21 1:11') }, 'c(d✓- c……)'],
  ['first review waits: the seal has not begun', { contractType: SEALED, review: nodes('1 1'), seal: nodes('1 1') }, 'd c(c… w-) w(w- w-)'],
  ['second of three seals waits', { contractType: SEALED, review: nodes('2'), seal: nodes('2 1 1') }, 'd d(d✓) c(d✓ c… w-)'],
  ['an expired level stops the flow', { contractType: SEALED, review: nodes('2 3 1'), seal: nodes('1') }, 'd c(d✓ c× w-) w(w-)'],
  ['all done', { contractType: SEALED, review: [], seal: nodes('2') }, 'd d() d(d✓)'],
  ['somebody handed it in', { contractType: SEALED, submitters: nodes('2:2'), review: [], seal: [] }, 'd✓ d() d()'],
  ['the review could not be read', { contractType: SEALED, seal: nodes('1') }, 'd w w(w-)'],
])('an order: %s', (_, approval, expected) => {
  expect(draw(orderSteps(approval))).toBe(expected)
})

/** Levels by what their people have done: 0 passed, 1 waits. */
const levels = (text: string) =>
  text
    .split(' ')
    .map((level, index) => ({ userInfo: [...level].map((one) => ({ fullName: '', sequence: index + 1, passType: Number(one) })) }))

test.each([
  ['one of two has passed the first level', levels('01 11'), levels('1'), 'd c(d✓- c……) w(w-)'],
  ['sealing', levels('0'), levels('0 1'), 'd d(d✓) c(d✓ c…)'],
  ['nobody has been asked', undefined, undefined, 'd w w'],
  ['the text has passed, and nobody has asked for the seal', levels('0'), undefined, 'd d(d✓) w'],
  ['nobody had to review the text', [], levels('1'), 'd d() c(c…)'],
  ['nothing to approve', [], [], 'd d() d()'],
  ['a level without people', [{}], levels('1'), 'd d(d) c(c…)'],
])('the own side of a contract: %s', (_, contractApprove, sealApprove, expected) => {
  expect(draw(ownSteps({ contractApprove, sealApprove } as ContractRecord))).toBe(expected)
})

test.each([
  ['nothing to approve', undefined, 'd d d'],
  ['nobody has handed in the contract', [undefined, undefined, undefined, undefined], 'w w w'],
  ['its text waits', [0, 1, 1, 1], 'c w w'],
  ['its seal waits', [0, 0, 1, 1], 'd c w'],
  ['all done', [0, 0, 0, 0], 'd d d'],
])('the other side of a contract: %s', (_, passed, expected) => {
  const approvalInfo = passed?.map((passType, index) => ({ signatoryType: index ? 2 : 1, passType }))
  expect(draw(otherSteps({ approvalInfo } as ContractRecord))).toBe(expected)
})
