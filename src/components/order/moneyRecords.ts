/*
 * Turns the nodes of payment and invoice plans into records, for the buyer and for the seller. The
 * family chooses the fields, the key of the title and the type handed to the pages that open.
 * Small helpers hold the rows that several builders have in common. The buyer's buttons need a
 * right to apply from the caller, while the seller's follow from the node and the family alone.
 */
import { orderApi } from '@/api/orderApi'
import { amount, date, inFull, percent, text } from '@/components/fields'
import { open } from '@/platform/navigation'
import type { InvoicePlanNode, PayPlanNode } from '@/records'
import { invoiceStatus } from '@/utils/enumeration'
import { mark, PAID, title, type Family, type OrderRecord, type RecordButton } from './record'

/**
 * Types count from 1 and the list from 0: 1 gives 电子汇款 and 2 gives 银行承兑. A missing type becomes
 * NaN, which finds no entry, so the result is undefined.
 */
const paymentType = (type: number | undefined) => ['电子汇款', '银行承兑'][Number(type) - 1]
const reminded = ({ isRemind }: PayPlanNode) => !!isRemind

/** One of a quick order as it was agreed, and how much of it has been paid. */
export const agreedPayment = (node: PayPlanNode) => [
  text('付款方式', paymentType(node.paymentType)),
  amount('原定含税金额', node.payPmtmoney),
  percent('原定支付比例', node.payProportion),
  amount('实际支付金额', node.payYemoney),
  percent('实际支付比例', node.payYeproportion),
  date('原定付款时间', node.payTime),
]

/** The buyer pays. */
export function payment(family: Family, node: PayPlanNode, canApply: boolean): OrderRecord {
  const { id, status } = node
  // The families use the same keys differently. In a quick order payTime is the agreed date and
  // paymenttime the actual one; in the others payTime is the actual date. The share that was paid
  // is in payYeproportion for quick orders and in realProportion for the others.
  return {
    title: title(family === 'quick' ? node.payName : node.nodeName),
    status: mark(PAID, status, node.statusName),
    fields:
      family === 'quick'
        ? [...agreedPayment(node), inFull(text('原定付款条件', node.payCondition)), date('支付时间', node.paymenttime)]
        : [
            amount('原定含税金额', node.payPmtmoney),
            percent('原定支付比例', node.payProportion),
            amount('实际支付金额', node.payYemoney),
            percent('实际支付比例', node.realProportion),
            date('支付时间', node.payTime),
            text('付款提醒', reminded(node) ? '已提醒' : '未提醒'),
            date('期望付款时间', node.receivedStartTime),
          ],
    // The right to apply goes along to the details page, which opens with any status. The button
    // needs both that right and status 1.
    open: () => open('pages/underWay/payDetails', { id, type: family, applyInvAndPayStatus: canApply }),
    buttons: status === 1 && canApply ? [{ text: '申请支付', open: () => open('pages/underWay/applyPayment', { id, type: family }) }] : [],
  }
}

/** The seller collects. */
export function collection(family: Family, node: PayPlanNode): OrderRecord {
  const { id, status } = node
  const planned = [amount('原定含税金额', node.payPmtmoney), percent('原定收款比例', node.payProportion)]
  // Borrows date only for its formatted value, so the label stays empty. The period is shown
  // outside quick orders alone, and only if it has an end.
  const window = [node.receivedStartTime, node.receivedEndTime].map((day) => date('', day).value).join('-')
  return {
    title: title(family === 'quick' ? node.payName : node.nodeName),
    status: mark(PAID, status, node.statusName),
    fields:
      family === 'quick'
        ? [
            text('对方付款方式', paymentType(node.paymentType)),
            ...planned,
            amount('实际收款金额', node.payYemoney),
            percent('实际收款比例', node.payYeproportion),
            { label: '原定收款时间/条件', value: node.sourcePayTimeOrCondition, wide: true },
            date('收款时间', node.payTime),
          ]
        : [
            ...planned,
            amount('实际收款金额', node.payYemoney),
            percent('实际收款比例', node.realProportion),
            date('收款时间', node.payTime),
            text('付款提醒', reminded(node) ? '已提醒' : '未提醒'),
            { ...text('期望到款时间', node.receivedEndTime && window), wide: true },
          ],
    // A quick order never gets a reminder button here, whatever its status.
    open: () => open('pages/underWay/collectMoneyDetails', { id, type: family }),
    buttons: family === 'other' && status === 1 ? [reminder(node)] : [],
  }
}

/**
 * Cancelling is sent straight from the list and carries a question to confirm, while a new
 * reminder has a page of its own. The fixed type 'other' fits because collection asks for this
 * button in that family only.
 */
const reminder = (node: PayPlanNode): RecordButton =>
  reminded(node)
    ? { text: '取消提醒', question: '确定要取消提醒吗？', send: () => orderApi.remindMoneyCancel({ id: node.id }) }
    : { text: '提醒收款', open: () => open('pages/underWay/remindMoney', { id: node.id, type: 'other' }) }

// Invoices

const invoiceMark = ({ status }: InvoicePlanNode) => mark(PAID, status, invoiceStatus[status])
const invoiceTitle = (family: Family, node: InvoicePlanNode) => title(family === 'quick' ? node.invoiceName : node.nodeName)
const invoicePlanned = (node: InvoicePlanNode) => [
  amount('原定开票含税金额', node.invoicePmtmoney),
  percent('原定开票比例', node.invoiceProportion),
]
const invoiceTax = (node: InvoicePlanNode) => [percent('税率', node.invoiceTaxRate), text('发票类型', node.invoiceTypeName)]
/**
 * A caller that passes undefined as share gets the percent row as well, since a default also
 * replaces an explicit undefined. soldInvoice relies on this for quick orders.
 */
const invoiceApplied = (family: Family, node: InvoicePlanNode, share = percent('申请开票比例', node.applyInvoiceProportion)) => [
  amount('申请开票含税金额', node.applyInvoicePmtmoney),
  share,
  date('申请开票时间', family === 'quick' ? node.applyCreateTime : node.createTime),
]

/** The buyer asks for it. */
export function boughtInvoice(family: Family, node: InvoicePlanNode, canApply: boolean): OrderRecord {
  const { id, status } = node
  const quick = family === 'quick'
  return {
    title: invoiceTitle(family, node),
    status: invoiceMark(node),
    fields: [
      ...invoicePlanned(node),
      ...(quick ? [date('原定开票时间', node.invoiceTime), inFull(text('原定开票条件', node.invoiceCondition))] : []),
      ...invoiceTax(node),
      ...invoiceApplied(family, node),
    ],
    // The pages number the families differently: the details take 0 for quick and 1 for the
    // others, the application takes 1 and 2. The two values can't be shared.
    open: () => open('pages/purchaseCenter/invoiceDetails', { id, type: quick ? 0 : 1 }),
    buttons:
      status === 1 && canApply
        ? [{ text: '申请开票', open: () => open('pages/purchaseCenter/applyInvoice', { id, type: quick ? 1 : 2 }) }]
        : [],
  }
}

const OFFLINE = 1

/** The seller writes it. */
export function soldInvoice(family: Family, node: InvoicePlanNode): OrderRecord {
  const { id, status } = node
  // The seller's pages count the other way round than the buyer's details: quick is 1 here and the
  // others are 0.
  const type = family === 'quick' ? 1 : 0
  // Undefined leaves the row to the default in invoiceApplied. For the others the sign is attached
  // here, so 30 is shown as 30%.
  const share = family === 'quick' ? undefined : { label: '申请开票比例', value: `${node.applyInvoiceProportion ?? ''}%` }
  // the seller writes the invoice of an offline order without an application
  const due = family === 'other' && node.orderType === OFFLINE ? 1 : 2
  return {
    title: invoiceTitle(family, node),
    status: invoiceMark(node),
    fields: [
      ...invoicePlanned(node),
      ...invoiceTax(node),
      ...(family === 'quick' ? [date('原定开票时间', node.invoiceTime)] : []),
      ...invoiceApplied(family, node, share),
    ],
    // With status 1 the voucher can be uploaded only for an order outside the quick family whose
    // orderType is 1. In all other cases the button appears at status 2.
    open: () => open('pages/businessCenter/invoiceDetails', { id, type }),
    buttons: status === due ? [{ text: '上传发票凭证', open: () => open('pages/businessCenter/uploadInvoice', { id, type }) }] : [],
  }
}
