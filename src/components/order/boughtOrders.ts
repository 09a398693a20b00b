/*
 * Describes the pages of purchase orders: how an order is loaded, its status and rows, the
 * decision on it and its panels. Panels that depend on the order get it through ofOrder or wait
 * for `asked` beside their own call; the others need only the id. Subcontracts and tenders share
 * one base object and differ in their loader, rows and decision. The state of the order decides
 * whether payments and invoices can be applied for, while a separate question settles who may
 * confirm receipts.
 */
import { orderApi } from '@/api/orderApi'
import { text } from '@/components/fields'
import { refused, type Refusal } from '@/request/refusal'
import { boughtQuick, boughtTender } from './decisions'
import { boughtAcceptance, change, goods, parcel, truck, warranty } from './goodsRecords'
import { boughtInvoice, payment } from './moneyRecords'
import { ofOrder, type OrderDetails, type OrderPageKind } from './order'
import { boughtQuickRows, boughtQuickStatus, projectRows, projectStatus } from './orderRows'
import { consignee, drawn, invoices, list, payments, supplier, type PanelKind } from './panels'
import ReceiptState from './ReceiptState.vue'
import type { Family } from './record'

/**
 * Each pair is taken apart by position, parcels first and trucks second; `as const` keeps the
 * record type of each place. The functions are called later without orderApi in front of them, so
 * they must not rely on `this`.
 */
const shipmentLoaders = {
  quick: [orderApi.logisticsInfoFast, orderApi.carInfoFast],
  other: [orderApi.logisticsInfo, orderApi.carInfo],
} as const

/** Parcels and trucks on their way. `mayReceive` asks whether this user may confirm their receipt. */
export const shipments = (family: Family, mayReceive?: typeof orderApi.getIsAuth): PanelKind => ({
  title: '货物流转记录',
  tabs: ['物流', '包车'],
  async load(id) {
    const [loadParcels, loadTrucks] = shipmentLoaders[family]
    // All three calls run side by side. Without mayReceive the answer is simply true, so project
    // orders let the user confirm. The fallback stands in for a question that isn't asked, not for
    // an empty answer: a null that comes back counts as no.
    const [parcels, trucks, canReceive] = await Promise.all([loadParcels({ id }), loadTrucks({ id }), mayReceive?.({ id }) ?? true])
    const lacksRight = refused(canReceive)
    // A refusal is an object and would itself count as true, so it has to be ruled out first. The
    // lists are still drawn after one, with the receipt buttons disabled, and lacksRight passes
    // the reason on to the panel.
    const may = !lacksRight && canReceive
    return { lists: [drawn(parcels, (row) => parcel(family, row, may)), drawn(trucks, (row) => truck(family, row, may))], lacksRight }
  },
})

// Quick orders

/** Plans with a supplier on the platform have another type than the others. */
const planType = (order: OrderDetails) => (order.isPlatform ? 1 : 3)
/** Payments and invoices can be applied for once the company has approved the order. */
const isApproved = (order: OrderDetails) => order.companyStatus === 3

/**
 * The sequence of the keys matters, as Object.values hands the panels to the page in it.
 * `satisfies` checks each panel but keeps the names, so single ones can still be picked by key.
 */
export const quickPanels = {
  supplier: {
    title: '定向公司信息',
    load: ofOrder((order) =>
      supplier(order.directionalCompanyName, order.isPlatform, order.directionalUserName, order.directionalUserMobileName),
    ),
  },
  consignee: {
    title: '收货信息',
    load: ofOrder(({ consigneeInfo: to }) =>
      consignee(to?.consigneeUserName, to?.consigneeUserPhone, to?.consigneeUserRegion, to?.consigneeUseraddress),
    ),
  },
  payments: {
    title: '付款',
    showsCount: true,
    load: ofOrder(async (order, id) =>
      list(await orderApi.payInfoFastPur({ id, type: planType(order) }), (node) => payment('quick', node, isApproved(order))),
    ),
  },
  invoices: {
    title: '发票',
    load: ofOrder(async (order, id) =>
      invoices(await orderApi.invoiceInfo({ id, type: planType(order) }), (node) => boughtInvoice('quick', node, isApproved(order))),
    ),
  },
  shipments: { ...shipments('quick', orderApi.getIsAuth), foot: ReceiptState },
  goods: { title: '货物信息', load: async (id) => list(await orderApi.goodsInfo({ id }), goods) },
} satisfies Record<string, PanelKind>

const quick: OrderPageKind = {
  load: orderApi.quickBusinessDetails,
  status: boughtQuickStatus,
  rows: boughtQuickRows,
  decision: boughtQuick,
  panels: Object.values(quickPanels),
}

// Orders of projects

const isRunning = (order: OrderDetails | Refusal) => !refused(order) && Number(order.orderStatus) > 3 && order.saasStatus === 2

export const projectPanels = {
  payments: {
    title: '付款',
    showsCount: true,
    versioned: true,
    async load(id, asked) {
      // The order is needed only for the button. If it was refused, isRunning gives false and the
      // plan is still listed, without a way to apply.
      const [plan, order] = await Promise.all([orderApi.payInfoNotFastPur({ id }), asked])
      return payments(plan, (node) => payment('other', node, isRunning(order)))
    },
  },
  invoices: {
    title: '发票',
    versioned: true,
    async load(id, asked) {
      const [plan, order] = await Promise.all([orderApi.subcontractInvoiceInfo({ id }), asked])
      // An invoice of status 1 can be applied for when orderStatus is 4 and saasStatus is 2. With
      // an orderStatus of 3, or none at all, the comparison fails and the button is left out.
      return invoices(plan, (node) => boughtInvoice('other', node, isRunning(order)))
    },
  },
  shipments: shipments('other'),
  acceptances: { title: '验收', load: async (id) => list(await orderApi.subcontractAcceptInfo({ id }), boughtAcceptance) },
  warranties: { title: '质保', load: async (id) => list(await orderApi.subcontractWarrantyInfoPur({ id }), warranty) },
  changes: { title: '变更记录', load: async (id) => list(await orderApi.changeRecord({ id }), change) },
} satisfies Record<string, PanelKind>

/**
 * Holds no decision, so a subcontract offers none to the buyer; the tender adds its own.
 */
const project = { changes: orderApi.changeOrderInfoPur, status: projectStatus, panels: Object.values(projectPanels) }

/** What the company buys, by the word that opens its page. */
export const boughtOrders: Readonly<Record<string, OrderPageKind>> = {
  quick,
  subcontract: {
    ...project,
    load: orderApi.subcontractPurchaseDetails,
    rows: (order, version) => projectRows(order, version, '总价', [text('所属项目', order.belongProjectName)]),
  },
  tender: {
    ...project,
    load: orderApi.tenderPurchaseDetails,
    rows: (order, version) => projectRows(order, version, '总价'),
    decision: boughtTender,
  },
}
