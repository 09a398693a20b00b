/*
 * Builds the field rows and panels for both sides of one order, each side with its own type of
 * plan. The panels of what was asked load by id alone and give no right to apply. Those of the
 * purchase go through ofOrder, since the plan type and the right to apply both depend on the
 * order. Payment and invoice records start from the shared builders in moneyRecords, and single
 * properties are then replaced or left out.
 */
import { orderApi } from '@/api/orderApi'
import type { FieldRow } from '@/components/display'
import { amount, files, text, total, unit } from '@/components/fields'
import { open } from '@/platform/navigation'
import type { ActualDetails, InvoicePlanNode, PayPlanNode } from '@/records'
import { agreedPayment, boughtInvoice, payment } from './moneyRecords'
import { ofOrder, type OrderDetails } from './order'
import { refusal } from './orderRows'
import { consignee, ifRead, invoices, list, supplier, versions, type PanelKind } from './panels'
import { mark, PAID, type OrderRecord } from './record'

// A quick order that an agent fills: first what was asked of the agent, then what the agent buys.

export const askedRows = (order: OrderDetails): FieldRow[] => [
  text('快捷采购', order.mingOrderCode),
  text('货物描述', order.productName),
  text('项目名称', order.projectName),
  text('项目编号', order.projectCode),
  text('交货期', order.delivery),
  text('创建人', order.createName),
  text('创建时间', order.createTime),
  ...refusal(order.refuseReason),
  files('报价单', order.priceSheetFileList),
  files('采购合同', order.contractFileList),
  files('物料价格单', order.materialPriceFileList),
  unit('质保期', order.warrantyPeriod, '天'),
  total('总价', order.totalPrice),
  text('备注', order.note),
]

export const boughtRows = (bought: Partial<ActualDetails>): FieldRow[] => [
  text('代采公司名', bought.proxyProcureCompanyName),
  text('账期', bought.proxyCompanyPeriod),
  amount('总价(含税)', bought.proxyTotalPrice),
  amount('未税金额', bought.untaxAmount),
  amount('税费', bought.taxAmount),
  files('项目状况说明', bought.projectStatusStatementFileList),
  files('项目销售合同', bought.projectSalesContractFileList),
  files('供应商资料\n与报价信息', bought.supplierInformationFileList),
  files('担保资料', bought.securityInformationFileList),
  text('代采负责人', bought.proxyProcureUser),
  text('负责人联系电话', bought.proxyProcureUserPhone),
]

/** The gateway keeps two sets of plans. That of the agent is there only where the supplier is on the platform. */
const ASKED = 3
/**
 * With isPlatform set the type is 2. Otherwise it is 3, so the purchase then requests the same
 * type of plan as the panels of what was asked.
 */
const boughtPlan = (order: OrderDetails) => (order.isPlatform ? 2 : ASKED)
/**
 * Tests only that a status is there, not which one: 0 counts as arrived, too.
 */
const hasArrived = (order: OrderDetails) => order.status !== undefined

const agentPayment = (node: PayPlanNode, canApply: boolean): OrderRecord => ({
  ...payment('quick', node, canApply),
  // Has to stand after the spread, to replace the link that payment sets. The details page is then
  // called without applyInvAndPayStatus, so canApply decides only on the button.
  open: () => open('pages/underWay/payDetails', { id: node.id, type: 'quick' }),
})

/**
 * Takes the status text from the node's own statusName, where boughtInvoice looks it up in
 * invoiceStatus by number. The spread has to come first, or its status would win.
 */
const agentInvoice = (node: InvoicePlanNode, canApply: boolean): OrderRecord => ({
  ...boughtInvoice('quick', node, canApply),
  status: mark(PAID, node.status, node.statusName),
  titleOpensNothing: true,
})

export const askedPanels: PanelKind[] = [
  {
    title: '定向公司信息',
    load: async (id) =>
      ifRead(await orderApi.directionalCompanyPur({ id }), (company) =>
        supplier(company.supplierName, company.isPlatform, company.userLinkName, company.userLinkPhone),
      ),
  },
  {
    title: '收货信息',
    load: async (id) =>
      ifRead(await orderApi.consigneeInfo({ id }), (to) =>
        consignee(to.consigneeName, to.consigneePhone, to.consigneeRegion, to.addressDetails),
      ),
  },
  {
    title: '付款',
    showsCount: true,
    load: async (id) =>
      list(await orderApi.payInfoFastPur({ id, type: ASKED }), (node) => {
        // Only title and status are taken over. The link and the buttons of payment are dropped,
        // so the false has no effect on what is shown.
        const { title, status } = payment('quick', node, false)
        return { title, status, fields: agreedPayment(node) }
      }),
  },
  {
    title: '发票',
    // The false keeps the button for applying away, even from an invoice of status 1.
    load: async (id) =>
      ifRead(await orderApi.invoiceInfo({ id, type: ASKED }), ({ invoiceList }) =>
        versions(invoiceList, [], (node) => agentInvoice(node, false)),
      ),
  },
]

export const boughtPlans: PanelKind[] = [
  {
    title: '付款',
    showsCount: true,
    load: ofOrder(async (order, id) =>
      list(await orderApi.payInfoFastPur({ id, type: boughtPlan(order) }), (node) => agentPayment(node, hasArrived(order))),
    ),
  },
  {
    title: '发票',
    load: ofOrder(async (order, id) =>
      invoices(await orderApi.invoiceInfo({ id, type: boughtPlan(order) }), (node) => agentInvoice(node, hasArrived(order))),
    ),
  },
]
