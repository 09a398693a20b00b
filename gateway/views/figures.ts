import type { World } from '../world'
import { day } from '../world/dates'
import { isQuick, QUICK_STATUS, statusesOf, type Order, type PaymentNode } from '../world/orders'
import { ordersOf, type Side } from './orders'

const isRefused = (order: Order) =>
  order.status === statusesOf(order).refused || (isQuick(order) && order.status === QUICK_STATUS.notApproved)

/** The orders of a company that count in its figures: all that nobody has refused. */
export const countedOrders = (world: World, companyId: string | undefined, side: Side) =>
  ordersOf(world, companyId, side).filter((order) => !isRefused(order))

/** So many days after it has come, money counts as reconciled. */
const RECONCILED_AFTER = 30
export const isReconciled = ({ paidDay }: PaymentNode) => paidDay < day(-RECONCILED_AFTER)
/** Money has come, and nobody has compared it with the bills. */
export const isToReconcile = (node: PaymentNode) => node.status === 3 && !isReconciled(node)

export const total = <Row>(rows: readonly Row[], amount: (row: Row) => number) =>
  Math.round(rows.reduce((sum, row) => sum + amount(row), 0) * 100) / 100
export const worth = (orders: readonly Order[]) => total(orders, ({ totalPrice }) => totalPrice)

/** Orders of a day ("2026-12-23"), a month ("2026-12") or a year. */
export const placedIn = (orders: readonly Order[], period: string) => orders.filter(({ createTime }) => createTime.startsWith(period))
export const thisMonth = () => day().slice(0, 7)

/** The last seven days, today among them. */
export const lastWeek = () => Array.from({ length: 7 }, (_, index) => day(index - 6))

/** The months of a year; none for a year without orders. */
export const monthsOf = (orders: readonly Order[], year: unknown) =>
  placedIn(orders, String(year)).length ? Array.from({ length: 12 }, (_, index) => `${year}-${String(index + 1).padStart(2, '0')}`) : []

export const amountRows = (orders: readonly Order[], periods: readonly string[]) =>
  periods.map((dateStr) => ({ dateStr, amount: worth(placedIn(orders, dateStr)) }))
export const numberRows = (orders: readonly Order[], periods: readonly string[]) =>
  periods.map((dateStr) => ({ dateStr, orderNumber: placedIn(orders, dateStr).length }))
