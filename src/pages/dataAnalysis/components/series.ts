/*
 * Prepares the charts of the dashboards. The functions for purchases and sales each give a pair of
 * views, the amount before the number of orders, and hand each view a function that asks for its
 * figures. The two functions for members work on rows that have already been loaded and only bring
 * them into the shape of a chart. Callers pass the looks in, so that one pair can serve dashboards
 * with different styles.
 */
import { orderApi } from '@/api/orderApi'
import { statisticsApi } from '@/api/statisticsApi'
import { amountView, countView, type Ring } from '@/components/centre/chartViews'
import { BLUE, dayLabel, GREEN, type Columns, type Look } from '@/components/centre/columns'
import type { Id, MonthMembersRow, RoleMembersRow } from '@/records'

/** The differences between the dashboards' charts. */
type Style = Pick<Look, 'color' | 'rounded' | 'first'>

/** "2026-05" is 05月. */
const monthOfYear = (date: string) => `${date.slice(5, 7)}月`
/** The sales name their months without the year: "05" is 05月. */
const bareMonth = (month: string) => `${month}月`

/**
 * The looks are spread last, after the name and the label. The company is fixed here, while the
 * calls run only when a view invokes its function.
 */
export const purchasesOfWeek = (companyId: Id, amounts: Style, counts: Style) => [
  amountView('最近一周采购额', { name: '采购额', label: dayLabel, ...amounts }, () => orderApi.weekPurchaseMoney({ companyId })),
  countView('最近一周采购订单量', { name: '采购订单量', label: dayLabel, ...counts }, () => orderApi.weekPurchaseNum({ companyId })),
]

/**
 * The view supplies the year with each call, so another year needs no new pair. The labels cut the
 * month out of a full date, as in "2026-05".
 */
export const purchasesOfYear = (companyId: Id, amounts: Style, counts: Style) => [
  amountView('年度采购额', { name: '采购额', label: monthOfYear, ...amounts }, (year) => orderApi.yearPurchaseMoney({ year, companyId })),
  countView('年度采购订单量', { name: '订单量', label: monthOfYear, ...counts }, (year) => orderApi.yearPurchaseNum({ year, companyId })),
]

/**
 * Unlike the purchases, these calls take no company.
 */
export const salesOfWeek = (amounts: Style, counts: Style) => [
  amountView('最近一周销售额', { name: '销售额', label: dayLabel, ...amounts }, () => orderApi.weekOrderMoney()),
  countView('最近一周销售订单量', { name: '销售订单量', label: dayLabel, ...counts }, () => orderApi.weekOrderNum()),
]

/**
 * `of` says whose sales are meant, by company or by consumer, and goes into both requests as it
 * is. The months come without a year here, hence `bareMonth`.
 */
export const salesOfYear = (of: { companyId: Id } | { consumerId: Id }, amounts: Style, counts: Style) => [
  amountView('年度销售额', { name: '销售额', label: bareMonth, ...amounts }, (year) => statisticsApi.yearPracticesMoney({ ...of, year })),
  countView('年度销售订单量', { name: '订单量', label: bareMonth, ...counts }, (year) =>
    statisticsApi.yearPracticesOrderNum({ ...of, year }),
  ),
]

/**
 * A month of one digit is padded, so 5 and "05" both become 05月. Numbers that are missing or can't
 * be read count as 0, which keeps both series as long as the labels.
 */
export const membersOfYear = (rows: readonly Partial<MonthMembersRow>[]): Columns => ({
  unit: '单位：个',
  labels: rows.map(({ monthStr = '' }) => `${String(monthStr).padStart(2, '0').slice(0, 2)}月`),
  series: [
    { name: '已加入', color: BLUE, data: rows.map(({ personNum }) => Number(personNum) || 0) },
    { name: '已离职', color: GREEN, data: rows.map(({ leavePersonNum }) => Number(leavePersonNum) || 0) },
  ],
  whole: true,
})

/**
 * The percentage is passed on as it came and isn't worked out from the values.
 */
export const membersByRole = (rows: readonly RoleMembersRow[]): Ring => ({
  unit: '人',
  parts: rows.map(({ roleName, rolePersonNum, percentage }) => ({ name: roleName, value: Number(rolePersonNum) || 0, percentage })),
})
