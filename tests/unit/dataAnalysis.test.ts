import { expect, test } from 'vitest'
import { axisFor } from '@/components/centre/columns'
import { membersByRole, membersOfYear } from '@/pages/dataAnalysis/components/series'

test('members by month: joined beside left, one axis for both', () => {
  const columns = membersOfYear([{ monthStr: '03-2026', personNum: '2', leavePersonNum: 4 }, { monthStr: '11' }])
  expect(columns.labels).toEqual(['03月', '11月'])
  expect(columns.series.map(({ name, data }) => [name, data])).toEqual([
    ['已加入', [2, 0]],
    ['已离职', [4, 0]],
  ])
  expect(axisFor(columns)).toEqual({ max: 4, interval: 1 })
})

test('members by role: counts that come as texts are added up, shares are shown as they came', () => {
  const { parts } = membersByRole([{ roleName: '采购', rolePersonNum: '4', percentage: '66.67' }])
  expect(parts).toEqual([{ name: '采购', value: 4, percentage: '66.67' }])
})
