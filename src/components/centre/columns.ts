import type { OrderAmountRow, OrderNumberRow } from '@/records'

/** What a column chart draws. */
export interface Columns {
  /** Stands above the axis: "单位：万元". */
  unit: string
  labels: string[]
  series: { name: string; color: string; data: number[] }[]
  /** Counts have no ticks between whole numbers. */
  whole?: boolean
}

export const BLUE = '#5470C6'
export const GREEN = '#91CC75'

/** Amounts in the unit that suits the largest of them. `rounded` gives two decimals where they had to be divided. */
export function chartAmountScale(amounts: readonly number[], rounded = false): { unit: string; values: number[] } {
  const largest = Math.max(...amounts)
  if (largest <= 10_000) return { unit: '单位：元', values: [...amounts] }
  const [unit, yuan] = largest <= 100_000_000 ? ['单位：万元', 10_000] : ['单位：亿元', 100_000_000]
  return { unit, values: amounts.map((amount) => (rounded ? Math.round(amount / (yuan / 100)) / 100 : amount / yuan)) }
}

/** The upper end and the step of the axis: five divisions, and one for each unit of a small count. */
export function axisFor({ series, whole }: Columns): { max: number; interval: number } {
  const largest = Math.max(0, ...series.flatMap(({ data }) => data))
  if (whole && largest < 10) return { max: Math.max(1, largest), interval: 1 }
  const least = (largest || 1) / 5
  const power = 10 ** Math.floor(Math.log10(least))
  const steps = whole ? [1, 2, 3, 4, 5, 10] : [1, 1.5, 2, 2.5, 3, 4, 5, 10]
  const step = steps.find((step) => step * power >= least) ?? 10
  // 1.5 * 0.1 must not read 0.15000000000000002
  const exact = (value: number) => Number(value.toPrecision(12))
  return { max: exact(step * power * 5), interval: exact(step * power) }
}

export interface Look {
  /** Name of the series, for the bubble that a tap opens. */
  name: string
  color: string
  label: (date: string) => string
  /** Two decimals where the amounts had to be divided. */
  rounded?: boolean
  /** Only so many counts are drawn, and set the axis. */
  first?: number
}

export function amountColumns(rows: readonly Partial<OrderAmountRow>[], { name, color, label, rounded }: Look): Columns {
  const { unit, values } = chartAmountScale(
    rows.map(({ amount }) => Number(amount) || 0),
    rounded,
  )
  return { unit, labels: rows.map(({ dateStr }) => label(dateStr ?? '')), series: [{ name, color, data: values }] }
}

export function countColumns(rows: readonly Partial<OrderNumberRow>[], { name, color, label, first }: Look): Columns {
  const drawn = rows.slice(0, first)
  return {
    unit: '单位：单',
    labels: drawn.map(({ dateStr }) => label(dateStr ?? '')),
    series: [{ name, color, data: drawn.map(({ orderNumber }) => Number(orderNumber) || 0) }],
    whole: true,
  }
}

/** "2026-05-09" is 5-09. */
export const dayLabel = (date: string) => date.slice(5).replace(/^0/, '')
/** "2026-05" is 5月. */
export const monthLabel = (date: string) => `${date.slice(5, 7).replace(/^0/, '')}月`
