/*
 * Describes how the orders that a company sells are read and drawn, by kind. Each panel asks its
 * own endpoint or takes the order's fields, then hands the answer to a drawing helper, and a
 * refusal passes through undrawn. Panels that depend on the order go through `ofOrder` and wait
 * for it; the others need the id alone. The project kinds share one set of panels.
 */
import { orderApi } from '@/api/orderApi'
import { soldQuick, soldSubcontract } from './decisions'
import { acceptance, change, deliverable, goods, warranty } from './goodsRecords'
import { collection, soldInvoice } from './moneyRecords'
import { ofOrder, type OrderDetails, type OrderPageKind } from './order'
import { projectRows, projectStatus, soldQuickRows, soldQuickStatus } from './orderRows'
import { consignee, customer, ifRead, invoices, list, payments, versions, type PanelKind } from './panels'

const isThroughAgent = (order: OrderDetails) => order.orderType === 2

const quick: OrderPageKind = {
  load: orderApi.quickBusinessDetails,
  status: soldQuickStatus,
  rows: soldQuickRows,
  decision: soldQuick,
  panels: [
    {
      // The title is empty, and the panel hidden, for other order types and also until the order
      // has arrived. The load makes the same test, so the company is asked for only when it will
      // be shown.
      title: (order) => (isThroughAgent(order) ? '原洽谈公司信息' : ''),
      load: ofOrder(async (order, id) =>
        isThroughAgent(order)
          ? ifRead(await orderApi.directionalCompany({ id }), (company) =>
              customer(company.supplierName, company.userLinkName, company.userLinkPhone),
            )
          : { lists: [] },
      ),
    },
    {
      title: (order) => (isThroughAgent(order) ? '签订合同公司信息' : '客户公司信息'),
      // Goes by the id alone, so a refused order doesn't keep this panel from being read.
      load: async (id) =>
        ifRead(await orderApi.companyInfoBin({ id }), (company) => customer(company.companyName, company.userName, company.userPhone)),
    },
    {
      title: '收货信息',
      load: ofOrder((order) =>
        consignee(order.consigneeUserName, order.consigneeUserPhone, order.consigneeUserRegion, order.consigneeUserAddress),
      ),
    },
    {
      title: '收款',
      showsCount: true,
      load: async (id) => list(await orderApi.payInfoFastBin({ id }), (node) => collection('quick', node)),
    },
    {
      title: '发票',
      load: async (id) => invoices(await orderApi.invoiceInfoBin({ id }), (node) => soldInvoice('quick', node)),
    },
    { title: '货物信息', load: async (id) => list(await orderApi.orderGoodsById({ id }), goods) },
  ],
}

/**
 * `satisfies` checks each entry but keeps the keys in the type, so a single panel can be picked by
 * name.
 */
export const soldProjectPanels = {
  collections: {
    title: '收款',
    showsCount: true,
    versioned: true,
    // Two changes give three lists, the first agreement and one after each change. The count in
    // the heading covers the last list only: with 3, 3 and 4 records it is 4.
    load: async (id) => payments(await orderApi.payInfoNotFastBin({ id }), (node) => collection('other', node)),
  },
  invoices: {
    title: '发票',
    versioned: true,
    load: async (id) => invoices(await orderApi.subcontractInvoiceInfoBin({ id }), (node) => soldInvoice('other', node)),
  },
  deliverables: {
    title: '交付物',
    versioned: true,
    // Calls `versions` directly, since this answer names its first list differently from those of
    // payments and invoices.
    load: async (id) =>
      ifRead(await orderApi.subcontractDeliverablesInfoBin({ id }), (plan) =>
        versions(plan.changeBeforeList, plan.changeAfterList, deliverable),
      ),
  },
  acceptances: { title: '验收', load: async (id) => list(await orderApi.subcontractAcceptInfoBin({ id }), acceptance) },
  warranties: { title: '质保', load: async (id) => list(await orderApi.subcontractWarrantyInfo({ id }), warranty) },
  changes: { title: '变更记录', load: async (id) => list(await orderApi.changeOrderInfoRecord({ id }), change) },
} satisfies Record<string, PanelKind>

const project: OrderPageKind = {
  load: orderApi.otherBusinessDetails,
  changes: orderApi.changeOrderInfoBin,
  status: projectStatus,
  rows: (order, version) => projectRows(order, version, '合同金额'),
  panels: Object.values(soldProjectPanels),
}

/** What the company sells, by the word that opens its page. */
export const soldOrders: Readonly<Record<string, OrderPageKind>> = {
  quick,
  subcontract: { ...project, decision: soldSubcontract },
  tender: project,
  offline: project,
}
