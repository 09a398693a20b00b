/*
 * Describes the lists of invoices as data: each tab holds the part of the filter that selects its
 * invoices and a function that turns one invoice into the fields of its card. The helpers build on
 * each other, from `money` through `terms` to `invoiced`, so a change in `money` shows on every
 * tab.
 */
import type { CardField } from '@/components/display'
import { amount, date, percent, text } from '@/components/fields'
import type { ApplyInvoiceItem, InvoiceFilterBody } from '@/records'

/** One list of invoices, before or after suppliers have written them. */
export interface Tab {
  name: string
  /**
   * The statuses are texts in a list, while `logisticsType` is a number.
   */
  state: Pick<InvoiceFilterBody, 'status' | 'logisticsType'>
  fields: (node: ApplyInvoiceItem) => CardField[]
  /** The user can apply for the invoice. */
  canApply?: true
}

const money = (node: ApplyInvoiceItem) => [
  text('订单号', node.orderCode),
  amount('原定开票含税金额', node.taxMoney),
  amount('申请开票含税金额', node.applyInvoiceMoney),
  text('项目名称', node.projectName),
  text('项目编号', node.projectCode),
  text('供应商名称', node.clientName),
  amount('合同总金额', node.taxMoney),
]
const terms = (node: ApplyInvoiceItem) => [percent('税率', node.taxRate), text('发票类型', node.invoiceTypeName)]
const invoiced = (node: ApplyInvoiceItem) => [...money(node), ...terms(node), date('开票时间', node.invoiceTime)]

/**
 * Both tabs differ by status alone: "2" has been applied for, "1" still waits for it and is the
 * one with `canApply`.
 */
export const openTabs: Tab[] = [
  {
    name: '已申请待开票',
    state: { status: ['2'] },
    fields: (node) => [
      ...money(node),
      ...terms(node),
      date('申请开票时间', node.applyInvoiceTime),
      text('申请人', node.applyUserFullName),
      text('寄送方式', node.logisticsTypeName),
    ],
  },
  {
    name: '待申请开票',
    state: { status: ['1'] },
    // Takes the type of invoice without the tax rate, which is why `terms` isn't used here.
    fields: (node) => [...money(node), text('发票类型', node.invoiceTypeName)],
    canApply: true,
  },
]

/** Written invoices, by how they were sent. */
export const invoicedTabs: Tab[] = [
  { name: '快递', state: { status: ['3'], logisticsType: 1 }, fields: invoiced },
  { name: '自送', state: { status: ['3'], logisticsType: 2 }, fields: invoiced },
]
