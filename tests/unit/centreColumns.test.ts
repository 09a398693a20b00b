import { expect, test } from 'vitest'
import { amountColumns, axisFor, chartAmountScale, countColumns, dayLabel, monthLabel } from '@/components/centre/columns'

test.each([
  [10_000, '单位：元', 10_000],
  [10_000.01, '单位：万元', 1.000001],
  [100_000_000, '单位：万元', 10_000],
  [250_000_000, '单位：亿元', 2.5],
])('the largest amount %d chooses the unit', (amount, unit, value) => {
  expect(chartAmountScale([amount])).toEqual({ unit, values: [value] })
})

test('divided amounts are rounded to the nearest hundredth, halves upwards, also where binary fractions fall short', () => {
  expect(chartAmountScale([11_250, 10_050, 12_344], true).values).toEqual([1.13, 1.01, 1.23])
})

test.each([
  [[0, 0], { max: 1, interval: 1 }],
  [[1, 3], { max: 3, interval: 1 }],
  [[12], { max: 15, interval: 3 }],
])('an axis for the counts %j', (counts, axis) => {
  const rows = counts.map((orderNumber) => ({ dateStr: '2026-12-01', orderNumber }))
  expect(axisFor(countColumns(rows, { name: '订单量', color: '', label: dayLabel }))).toEqual(axis)
})

test('of the counts only the first ones may be drawn, and set the axis', () => {
  const rows = [1, 2, 90].map((orderNumber) => ({ dateStr: '2026-12-01', orderNumber }))
  const columns = countColumns(rows, { name: '订单量', color: '', label: dayLabel, first: 2 })
  expect(columns.labels).toEqual(['12-01', '12-01'])
  expect(axisFor(columns)).toEqual({ max: 2, interval: 1 })
})

test.each([0.7, 86.4, 9_999, 0])('the axis of amounts has five divisions and room for %d', (amount) => {
  const { max, interval } = axisFor(amountColumns([{ dateStr: '2026-12-01', amount }], { name: '', color: '', label: dayLabel }))
  expect(max).toBeGreaterThanOrEqual(amount)
  expect(max / interval).toBeCloseTo(5)
})

test('rows without a date or an amount are drawn as nothing', () => {
  const { labels, series } = amountColumns([{}, { dateStr: '2026-05-09', amount: 3 }], { name: '', color: '', label: dayLabel })
  expect(labels).toEqual(['', '5-09'])
  expect(series[0]?.data).toEqual([0, 3])
  expect([monthLabel('2026-01'), monthLabel('2026-12-01')]).toEqual(['1月', '12月'])
})
