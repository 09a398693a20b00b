import { expect, test } from 'vitest'
import { contractFilter, NO_FILTER, orderFilter } from '@/pages/worktable/components/approvalLists'

const filter = { ...NO_FILTER, mingOrderCode: 'KC1', projectName: '托盘', createTimeStart: '2026-12-01', createTimeEnd: '2026-12-23' }

test.each([
  [0, 0, { status: 4, createStartTime: '2026-12-01', createEndTime: '2026-12-23' }],
  [0, 1, { status: 6, createStartTime: '2026-12-01', createEndTime: '2026-12-23' }],
  [0, 2, { status: 5, createStartTime: '2026-12-01', createEndTime: '2026-12-23' }],
  [1, 0, { orderCode: 'KC1', confStatusList: ['1'] }],
  [2, 1, { orderCode: 'KC1', orderType: 1, saasStatus: ['2'], startTime: '2026-12-01', endTime: '2026-12-23' }],
  [3, 2, { orderCode: 'KC1', orderType: 2, saasStatus: ['3'], startTime: '2026-12-01', endTime: '2026-12-23' }],
])('orders of kind %i under tab %i are asked for in the words of their list', (status, tab, own) => {
  expect(orderFilter({ ...filter, status }, tab)).toEqual({ ...filter, status: undefined, ...own })
})

test('contracts are numbered in their own way', () => {
  expect([0, 1, 2].map(contractFilter)).toEqual([{ type: 1 }, { type: 3 }, { type: 4 }])
})
