/*
 * Works out the figures of the worktable and the analysis pages afresh on each call, and stores
 * none. A handler first takes the company's orders as buyer or as seller, then reduces them with
 * the small helpers below, which add up payments, invoices or counterparties. The helpers for
 * payments and invoices skip orders that are not binding, while the counts and sums by period use
 * the orders as countedOrders returns them. Two groups of handlers give similar figures under
 * different field names, so a change in a helper shows in both.
 */
import type { Call, Handlers } from '../call'
import {
  amountRows,
  countedOrders,
  isToReconcile,
  lastWeek,
  monthsOf,
  numberRows,
  placedIn,
  thisMonth,
  total,
  worth,
} from '../views/figures'
import type { Counterparty } from '../world/counterparties'
import { day } from '../world/dates'
import { ROLES, type Membership, type RoleType } from '../world/memberships'
import { invoicesOf, wantedOf } from '../world/invoicing'
import { isBinding, isUnderWay, nextPaymentOf, unpaidOf, type Order, type PaymentNode } from '../world/orders'
import { isToShip } from '../world/shipmentNotes'

const bought = ({ world, company }: Call) => countedOrders(world, company?.id, 'buyer')
const sold = ({ world, company }: Call) => countedOrders(world, company?.id, 'seller')

/**
 * Flattens the orders into their payments, so whatever is counted on the result counts payments,
 * not orders: an order with two payments in the asked statuses gives two entries.
 */
const payments = (orders: readonly Order[], ...statuses: PaymentNode['status'][]) =>
  orders.filter(isBinding).flatMap((order) => order.payments.filter(({ status }) => statuses.includes(status)))
/**
 * Takes in statuses 1 and 2 and adds what is still open of each payment.
 */
const unpaid = (orders: readonly Order[]) => total(payments(orders, 1, 2), unpaidOf)
/**
 * Narrower than unpaid: only payments at status 2 count, each with its next payment instead of all
 * that is open.
 */
const appliedFor = (orders: readonly Order[]) => total(payments(orders, 2), nextPaymentOf)
const toReconcile = (orders: readonly Order[]) => total(payments(orders, 3).filter(isToReconcile), ({ amount }) => amount)

const invoices = ({ world }: Call, orders: readonly Order[]) => orders.filter(isBinding).flatMap((order) => invoicesOf(world, order))
/**
 * An invoice node of 1000 with 400 already invoiced adds 600, whether or not the rest has been
 * applied for.
 */
const notInvoiced = (call: Call, orders: readonly Order[]) =>
  total(invoices(call, orders), ({ amount, invoicedAmount }) => amount - invoicedAmount)
/**
 * Counts the wanted amount of nodes at status 2. These nodes are also part of notInvoiced, so the
 * two figures overlap and must not be added up.
 */
const beingInvoiced = (call: Call, orders: readonly Order[]) => {
  const applied = invoices(call, orders).filter(({ status }) => status === 2)
  return total(applied, wantedOf)
}
/**
 * A company's book holds customers and suppliers together; the side separates them.
 */
const bookOf = ({ world, company }: Call, side: Counterparty['side']) =>
  world.counterparties.filter((one) => one.ownerId === company?.id && one.side === side)

/**
 * One short line is enough: with 10 ordered and 8 received the order waits, even if its other
 * lines are complete. An order without goods lines does not wait.
 */
const waitsForGoods = (order: Order) => isUnderWay(order) && order.goods.some(({ received, ordered }) => received < ordered)

/** What the worktable and the data analysis show: all of it is counted from the orders and members that there are. */
export default {
  orderApi: {
    controlData(call) {
      const [purchases, sales] = [bought(call), sold(call)]
      // The client reads a list here, though it holds a single object; the analysis handlers of
      // similar name return the bare object.
      return [
        {
          monthSubstituteOrderNum: placedIn(purchases, thisMonth()).length,
          monthSubstitutePayment: worth(placedIn(purchases, thisMonth())),
          monthSaleOrderNum: placedIn(sales, thisMonth()).length,
          monthSalesVolume: worth(placedIn(sales, thisMonth())),
          yesterDaySubstituteOrderPurchase: worth(placedIn(purchases, day(-1))),
          yesterDaySubstitutePayment: worth(placedIn(sales, day(-1))),
        },
      ]
    },
    statisticsData(call) {
      const sales = sold(call)
      return [
        {
          payment: unpaid(sales),
          orderNum: sales.filter((order) => isToShip(call.world, order)).length,
          invoicePayment: notInvoiced(call, sales),
          funPayment: toReconcile(sales),
          monthOrderNum: placedIn(sales, thisMonth()).length,
          monthSignOrderPayemnt: worth(placedIn(sales, thisMonth())),
          yesterDayOrderNum: placedIn(sales, day(-1)).length,
          yesterDaySignOrderPayemnt: worth(placedIn(sales, day(-1))),
        },
      ]
    },
    substituteData(call) {
      const purchases = bought(call)
      // An arrival counts as delayed only if goods are still missing and the delivery day lies
      // before today, so an order due today is not late yet.
      return [
        {
          applyPayOrderNum: payments(purchases, 1).length,
          paymentAmount: appliedFor(purchases),
          delayedArrivalOrderNum: purchases.filter((order) => waitsForGoods(order) && order.deliveryDay < day()).length,
          billReceiptAmount: notInvoiced(call, purchases),
          monthSubstituteOrderNum: placedIn(purchases, thisMonth()).length,
          monthSubstitutePayment: worth(placedIn(purchases, thisMonth())),
          yesterDaySubstituteOrderNum: placedIn(purchases, day(-1)).length,
          yesterDaySubstitutePayment: worth(placedIn(purchases, day(-1))),
        },
      ]
    },
    weekOrderNum: (call) => numberRows(sold(call), lastWeek()),
    weekOrderMoney: (call) => amountRows(sold(call), lastWeek()),
    weekPurchaseNum: (call) => numberRows(bought(call), lastWeek()),
    weekPurchaseMoney: (call) => amountRows(bought(call), lastWeek()),
    // Months are derived from the same purchases that fill the rows, so both calls must use the
    // same side.
    yearPurchaseNum: (call) => numberRows(bought(call), monthsOf(bought(call), call.body.year)),
    yearPurchaseMoney: (call) => amountRows(bought(call), monthsOf(bought(call), call.body.year)),
  },

  statisticsApi: {
    statisticsData(call) {
      const sales = sold(call)
      return {
        amountToBeCollected: unpaid(sales),
        amountToBeInvoiced: notInvoiced(call, sales),
        hasApplyInvoiceAmount: beingInvoiced(call, sales),
        monthSignedAmount: worth(placedIn(sales, thisMonth())),
        yesterdaySignedAmount: worth(placedIn(sales, day(-1))),
        numberItemsToBeShipped: sales.filter((order) => isToShip(call.world, order)).length,
        monthSaleOrderNumber: placedIn(sales, thisMonth()).length,
        yesterdaySaleOrderNumber: placedIn(sales, day(-1)).length,
        maintainedCustomerCount: bookOf(call, 'customer').length,
      }
    },
    substituteData(call) {
      const purchases = bought(call)
      // The amount to be paid covers statuses 1 and 2, so payments already requested are inside it
      // and not on top. Orders to be received count without regard to the delivery day, unlike the
      // delayed arrivals of the worktable.
      return {
        requestedPaymentAmount: appliedFor(purchases),
        amountToBePaid: unpaid(purchases),
        requestedInvoiceAmount: beingInvoiced(call, purchases),
        amountToBeInvoiced: notInvoiced(call, purchases),
        monthPurchaseOrderAmount: worth(placedIn(purchases, thisMonth())),
        yesterdayPurchaseOrderAmount: worth(placedIn(purchases, day(-1))),
        monthPurchaseOrderCount: placedIn(purchases, thisMonth()).length,
        yesterdayPurchaseOrderCount: placedIn(purchases, day(-1)).length,
        orderToBeReceivedCount: purchases.filter(waitsForGoods).length,
        maintainedSupplierCount: bookOf(call, 'supplier').length,
      }
    },
    // The rows are built with full months and shortened only at the end: '2024-03' becomes '03'.
    yearPracticesMoney: (call) => monthOnly(amountRows(sold(call), monthsOf(sold(call), call.body.year))),
    yearPracticesOrderNum: (call) => monthOnly(numberRows(sold(call), monthsOf(sold(call), call.body.year))),

    yearUserNumData({ world, company, body }) {
      const members = world.memberships.filter(({ companyId }) => companyId === company?.id)
      // Gives '01' to '12'. The padding matters, as the month is matched as the start of a stored
      // time: '2024-3' would never match '2024-03-15'.
      const months = Array.from({ length: 12 }, (_, index) => String(index + 1).padStart(2, '0'))
      // All twelve months come back, with zeros where nothing happened. Somebody who came and left
      // in the same month counts in both numbers.
      return months.map((monthStr) => ({
        monthStr,
        personNum: members.filter(({ createTime }) => createTime.startsWith(`${body.year}-${monthStr}`)).length,
        leavePersonNum: members.filter(({ leftTime }) => leftTime?.startsWith(`${body.year}-${monthStr}`)).length,
      }))
    },
    userRoleNumData({ world, company, body }) {
      const year = String(body.year)
      // Collects one entry for each role held, so a member with two roles appears twice.
      // Membership is judged at the end of the year: somebody who came in 2021 and left in 2023
      // counts for 2021 and 2022 but not for 2023.
      const roles = world.memberships
        .filter((member) => member.companyId === company?.id && belongedIn(year, member))
        .flatMap(({ roles }) => roles)
      // Shares are of roles held, not of people: three members with four roles between them, two
      // of these alike, give that role 50. Each share is rounded by itself, so three equal ones
      // give 33 each and 99 together. Without members the set is empty and nothing is divided by
      // zero.
      return [...new Set(roles)]
        .map((role) => ({ role, count: roles.filter((other) => other === role).length }))
        .sort((one, other) => other.count - one.count)
        .map(({ role, count }) => ({
          roleName: ROLES[role as RoleType],
          rolePersonNum: count,
          percentage: Math.round((count / roles.length) * 100),
        }))
    },
  },
} satisfies Handlers

/** Whether somebody was a member when this year ended, or is one now. */
const belongedIn = (year: string, { createTime, leftTime }: Membership) =>
  createTime.slice(0, 4) <= year && (!leftTime || leftTime.slice(0, 4) > year)

/** The yearly sales name their months without the year. */
const monthOnly = <Row extends { dateStr: string }>(rows: Row[]) => rows.map((row) => ({ ...row, dateStr: row.dateStr.slice(5) }))
