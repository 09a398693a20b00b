/*
 * Lists, totals and shows the invoices of a company's purchases, and applies for them. All of it
 * starts from the pairs of order and invoice node that invoicedOf returns for the caller's company
 * as buyer. Lists and totals share one filter, so a total covers every match and not just the page
 * shown. Details and applications pick a single pair by the node's id and refuse an id that is not
 * among them.
 */
import type { InvoiceFilterBody } from '@/records'
import type { Call, Handlers } from '../call'
import { askForInvoice } from '../flows/invoiceApplications'
import { refuse } from '../refuse'
import { total } from '../views/figures'
import { invoiceApplication, invoicedOf, invoiceItem, voucherViews, type Invoiced } from '../views/invoices'
import { companyName } from '../views/orders'
import type { InvoiceApplication } from '../world/invoicing'
import { isQuick } from '../world/orders'

/** The invoices that a buyer applies for and gets. */
export default {
  orderApi: {
    queckInvoiceList: (call) => list(call, true),
    otherInvoiceList: (call) => list(call, false),
    queckInvoiceTotal: (call) => worth(call, true),
    otherInvoiceTotal: (call) => worth(call, false),
    // Quick orders send the node's id as id, the others as invoiceProportionId; both are looked up
    // in the same way.
    invoiceDetailQuerk: (call) => invoiceApplication(call.world, find(call, call.query.id), 'buyer'),
    invoiceDetailOther: (call) => invoiceApplication(call.world, find(call, call.query.invoiceProportionId), 'buyer'),
    logisticsInfoQueck: (call) => voucherViews.boughtQuick(find(call, call.query.id).node),
    logisticsInfoOther: (call) => voucherViews.boughtProject(find(call, call.query.invoiceProportionId).node),
    applyInvoiceQuerkSub: (call) => apply(call),
    applyInvoiceOtherSub(call) {
      const { consigneeName, consigneePhone, addressDetails } = call.body
      // All three parts are required before anything is applied for. The quick variant passes no
      // receiver at all.
      if (!consigneeName || !consigneePhone || !addressDetails) throw refuse('请选择寄送地址')
      // the client sends an address of the own book without its region
      const known = call.world.addresses.find((one) => one.personId === call.me.id && one.addressDetails === addressDetails)
      // A match in the caller's own book puts the region in front: 'A/B' and '5' become 'AB5'.
      // Without a match the details go out as they came.
      const address = (known?.consigneeRegion.replaceAll('/', '') ?? '') + addressDetails
      return apply(call, { name: consigneeName, phone: consigneePhone, address })
    },
  },
} satisfies Handlers

function found(call: Call, quick: boolean): Invoiced[] {
  const { projectIdList = [], invoiceTypeList = [], status = [], logisticsType, ...asked } = call.body as InvoiceFilterBody
  // An empty part is contained in any text, so a filter left out lets all pairs pass; isOneOf does
  // the same for an empty list.
  const has = (text = '', part = '') => text.includes(part)
  const isOneOf = (value: unknown, values: readonly unknown[]) => !values.length || values.map(String).includes(String(value))
  // Both days are inclusive. A missing time fails a lower bound by itself, since '' sorts before
  // any day, but it would slip under an upper bound, hence the extra test for time.
  const isWithin = (time = '', from = '', to = '') => (!from || time.slice(0, 10) >= from) && (!to || (!!time && time.slice(0, 10) <= to))
  // The sending time is taken from the last record, and only at status 3. Other nodes get '' and
  // so drop out as soon as an invoice period is asked for.
  return invoicedOf(call.world, call.company?.id, 'buyer').filter(
    ({ order, node }) =>
      isQuick(order) === quick &&
      isOneOf(node.status, status) &&
      isOneOf(order.projectCode, projectIdList) &&
      isOneOf(node.invoiceType, invoiceTypeList) &&
      has(order.code, asked.orderCode) &&
      has(node.name, asked.nodeName) &&
      has(companyName(call.world, order.sellerId), asked.clientName) &&
      isWithin(node.applied?.time, asked.startDate, asked.endDate) &&
      isWithin(node.status === 3 ? node.records.at(-1)?.sentTime : '', asked.invoiceTimeStart, asked.invoiceTimeEnd) &&
      (!logisticsType || voucherViews.boughtProject(node).logisticsType === logisticsType),
  )
}

function list(call: Call, quick: boolean) {
  const { records, ...rest } = call.page(found(call, quick))
  return { ...rest, records: records.map((one) => invoiceItem(call.world, one, 'buyer')) }
}

const worth = (call: Call, quick: boolean) => total(found(call, quick), ({ node }) => node.amount)

function find(call: Call, id: unknown): Invoiced {
  // Ids are compared as text, so a number in the request finds its node too.
  const one = invoicedOf(call.world, call.company?.id, 'buyer').find(({ node }) => node.id === String(id))
  if (!one) throw refuse('没有找到该开票信息')
  return one
}

function apply(call: Call, receiver?: InvoiceApplication['receiver']): null {
  const { order, node } = find(call, call.body.invoiceProportionId)
  askForInvoice(call.world, order, node, { personId: call.me.id, receiver })
  return null
}
