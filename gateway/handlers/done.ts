/*
 * Collects the reminders that wait for a person and answers the order details read along with
 * them. The reminder lists are built anew on each call and then filtered or grouped by company.
 * Shipments and payments find their order through find, while invoices does its own search because
 * it accepts two kinds of id.
 */
import type { ProportionRecord } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { membershipOf } from '../flows/session'
import { invoiceNode, shipmentsOf } from '../views/fulfilment'
import { companyName, ownOrders } from '../views/orders'
import { daysAgo } from '../world/dates'
import { invoicesOf } from '../world/invoicing'
import type { Order } from '../world/orders'
import { certificationsOf, remindersOf } from '../views/reminders'
import { ADMINISTRATOR } from '../world/memberships'

/** Reminders that are older are late. */
const LATE_AFTER = 14
/**
 * The overdueType that asks for late reminders alone; with any other value late ones are still
 * included.
 */
const LATE = 2

/** Reminders of what waits for somebody, and what the pages that they open read of an order. */
export default {
  myApi: {
    // Someone without a membership gets the same empty list as a member without the role.
    consoleInfo: ({ world, me, company }) =>
      membershipOf(world, me, company)?.roles.includes(ADMINISTRATOR) ? ['qvra-company-server'] : [],
  },

  orderApi: {
    overdueCompanyPage(call) {
      const { companyId, overdueType, clientIdValue } = call.body
      return call.page(
        reminders(call, overdueType).filter(
          (one) => one.targetCompanyId === String(companyId) && (!clientIdValue || one.clientIdValue === clientIdValue),
        ),
      )
    },
    // Groups the reminders by company, in the order in which each company first appears. Reminders
    // for companies 7, 9 and 7 give two groups, the first with two entries. Where no company name
    // is found, the group is headed as personal.
    allDoneList(call) {
      const all = reminders(call, call.body.overdueType)
      return [...new Set(all.map(({ targetCompanyId }) => String(targetCompanyId)))].map((companyId) => ({
        companyId,
        companyName: companyName(call.world, companyId) || '个人',
        messagePageDtoList: all.filter(({ targetCompanyId }) => targetCompanyId === companyId),
      }))
    },

    logisticsData: (call) => shipmentsOf(find(call), 'carrier'),
    charteredBusData: (call) => shipmentsOf(find(call), 'truck'),
    proportionInfoQuick: openPayments,
    proportionInfo: openPayments,
    invoiceInfoQuick: invoices,
    invoiceInfoBusiness: invoices,
  },
} satisfies Handlers

/**
 * Certifications are taken for the current company, but the other reminders for every membership
 * of the person with status 1, so the list can span several companies.
 */
const reminders = ({ world, me, company }: Call, overdueType: unknown) =>
  [
    ...certificationsOf(me, company?.id),
    ...world.memberships
      .filter(({ personId, status }) => personId === me.id && status === 1)
      .flatMap((member) => remindersOf(world, member)),
  ].filter(({ createTime }) => Number(overdueType) !== LATE || createTime < daysAgo(LATE_AFTER))

const find = (call: Call): Order => byId(ownOrders(call.world, call.company), call.query.orderId ?? call.query.id, '订单')

/** What the buyer has not applied for yet. */
function openPayments(call: Call): ProportionRecord[] {
  const order = find(call)
  return order.payments
    .filter(({ status }) => status === 1)
    .map((node) => ({
      id: node.id,
      payCode: order.code,
      projectName: order.projectName,
      directionalCompanyName: companyName(call.world, order.sellerId),
      payName: node.name,
      payPmtmoney: node.amount,
      payProportion: node.share,
      originalPayTime: node.dueDay,
      timeText: node.condition,
    }))
}

/** A reminder names the one node that it is about where others name the order. */
function invoices(call: Call) {
  // This can be the id of an order or of one of its invoices.
  const id = call.query.orderId
  const order = ownOrders(call.world, call.company).find((one) => one.id === id || one.invoices.some((node) => node.id === id))
  // An order's id gives all its invoices, an invoice's id just that one. If nothing matches, the
  // list is empty and the call is not refused; the callback below then never runs, which is why it
  // may rely on order being there.
  const nodes = order ? invoicesOf(call.world, order).filter((node) => order.id === id || node.id === id) : []
  return { invoiceList: nodes.map((node) => invoiceNode(order!, node)) }
}
