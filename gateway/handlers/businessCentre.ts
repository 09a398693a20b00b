/*
 * Works on the payment nodes of orders in which the caller's company is the seller. `receivables`
 * pairs nodes with their orders and `found` narrows the pairs to bills or reminders; lists and
 * totals both build on `found`, so they follow the same filters. Details, reminding and cancelling
 * look a node up by id among the same pairs. Invoices take a parallel path from `invoicedOf`
 * through `findInvoiced` to `handOverInvoices`. Quick orders share this code with the others and
 * are told apart by a flag.
 */
import type { BillDetail, InvoiceRecordItem, InvoiceUploadVo, MoneyMentItem } from '@/records'
import type { Call, Handlers, Written } from '../call'
import { refuse } from '../refuse'
import { handOverInvoices } from '../flows/invoices'
import { cancelReminder, remindToPay } from '../flows/payment'
import { isReconciled, total } from '../views/figures'
import { invoiceApplication, invoicedOf, invoiceItem, voucherViews } from '../views/invoices'
import { companyName, flag, ordersOf } from '../views/orders'
import type { World } from '../world'
import { bankOf } from '../world/companies'
import { isBinding, isQuick, unpaidOf, type Order, type PaymentNode } from '../world/orders'
import { consigneeOf } from '../world/shipmentNotes'

/** The seller's back office: money that customers owe or have sent, and the invoices written to them. */
export default {
  orderApi: {
    otherBillList: (call) => list(call, 'bills', false),
    querkBillList: (call) => list(call, 'bills', true),
    reminderList: (call) => list(call, 'reminders', false),
    reminderQuickList: (call) => list(call, 'reminders', true),
    otherBillTotal: (call) => worth(call, 'bills', false),
    queckBillTotal: (call) => worth(call, 'bills', true),
    remindBillTotal: (call) => worth(call, 'reminders', false),
    remindBillQuickTotal: (call) => worth(call, 'reminders', true),
    otherBillDetails: bill,
    queckBillDetails: bill,
    reminderDetails: reminder,
    reminderQuickDetails: reminder,
    reminderSubmit: remind,
    reminderQuickSubmit: remind,
    reminderCancel: cancel,
    reminderQuickCancel: cancel,

    invoiceOrderList: (call) => invoices(call, false),
    invoiceQuickList: (call) => invoices(call, true),
    invoiceOrderDetails: (call) => invoiceApplication(call.world, findInvoiced(call), 'seller'),
    invoiceOrderDetailsQuick: (call) => invoiceApplication(call.world, findInvoiced(call), 'seller'),
    getReceiptInfo(call) {
      const { order, node } = findInvoiced(call)
      // The receiver named in the application comes first; without one the order's consignee is
      // used.
      const { name, phone, address } = node.applied?.receiver ?? consigneeOf(order)
      return { consigneeName: name, consigneePhone: phone, addressDetails: address }
    },
    getUploadInvoiceDetails: (call) => voucherViews.soldProject(findInvoiced(call).node),
    getUploadInvoiceQuickDetails: (call) => voucherViews.soldQuick(findInvoiced(call).node),
    invoiceUploadSub: (call) => {
      // The two upload forms name the same things differently; each handler sorts its names into
      // the order that `upload` expects.
      const { uploadFileSaveVos, invoiceRecordSaveVoList, accessoryList, note } = call.body as InvoiceUploadVo
      // the reminder's page has another name for it
      return upload(call, call.body.invoiceProportionId ?? call.body.id, uploadFileSaveVos, invoiceRecordSaveVoList, accessoryList, note)
    },
    invoiceUploadQuickSub: (call) => {
      const { invoicePhotoList, invoiceInfoList, attachmentList, invoiceRecordNode } = call.body as InvoiceUploadVo
      return upload(call, call.body.id, invoicePhotoList, invoiceInfoList, attachmentList, invoiceRecordNode)
    },
  },
} satisfies Handlers

// Receivables

interface Receivable {
  order: Order
  node: PaymentNode
}

/**
 * An order with three payment nodes gives three entries. Orders that are not binding give none, so
 * nothing can be listed or reminded for them.
 */
const receivables = ({ world, company }: Call): Receivable[] =>
  ordersOf(world, company?.id, 'seller')
    .filter(isBinding)
    .flatMap((order) => order.payments.map((node) => ({ order, node })))

/** Money that has come is to be reconciled; for what is still open the customer can be reminded. */
const groups = {
  bills: {
    // Status 3 is money that has arrived, the same test that `row` uses for `isPaid`.
    holds: (node: PaymentNode) => node.status === 3,
    isDone: isReconciled,
    // The two forms send the status under different names. Only 2 asks for reconciled money; a
    // missing value becomes NaN and so asks for what is not yet reconciled.
    asksDone: (body: Call['body'], quick: boolean) => Number(quick ? body.reconciliationStatus : body.status) === 2,
  },
  reminders: {
    // Status 1 is money still open.
    holds: (node: PaymentNode) => node.status === 1,
    isDone: (node: PaymentNode) => !!node.reminder,
    // Takes the second parameter only so that `found` can call both groups alike.
    asksDone: (body: Call['body'], _quick: boolean) => Boolean(body.isRemind),
  },
}
type Group = keyof typeof groups

function found(call: Call, group: Group, quick: boolean): Receivable[] {
  // `isDone` must equal `asksDone`, so one request shows either the finished or the unfinished
  // entries, not a mixture.
  const { holds, isDone, asksDone } = groups[group]
  const { payName, nodeName, projectName, projectCode, companyName: customer, mingOrderCode, payTimeStart, payTimeEnd } = call.body
  // A missing or empty search text matches everything.
  const has = (text: string, part: unknown) => !part || text.includes(String(part))
  return receivables(call).filter(
    ({ order, node }) =>
      isQuick(order) === quick &&
      holds(node) &&
      isDone(node) === asksDone(call.body, quick) &&
      has(node.name, payName || nodeName) &&
      has(order.projectName, projectName) &&
      has(order.projectCode, projectCode) &&
      has(order.code, mingOrderCode) &&
      has(companyName(call.world, order.buyerId), customer) &&
      // what is still open has no day of payment
      (group === 'reminders' || ((!payTimeStart || node.paidDay >= payTimeStart) && (!payTimeEnd || node.paidDay <= payTimeEnd))),
  )
}

function list(call: Call, group: Group, quick: boolean) {
  const { records, ...rest } = call.page(found(call, group, quick))
  // Only the bills of orders that are not quick show the node's own amount as `pactMoney`.
  return { ...rest, records: records.map((one) => row(call.world, one, group === 'bills' && !quick)) }
}

const worth = (call: Call, group: Group, quick: boolean) =>
  total(found(call, group, quick), ({ node }) => (group === 'reminders' ? unpaidOf(node) : node.amount))

/** The lists call the same things by different names. In the first one `pactMoney` is the amount of the node. */
function row(world: World, { order, node }: Receivable, ofNode = false): Written<MoneyMentItem> {
  const customer = companyName(world, order.buyerId)
  // The person may not be found, in which case the seller's name and number stay undefined.
  const seller = world.people.find(({ id }) => id === order.sellerPersonId)
  // Three cases follow from this. Open money has `status` 1 and `receiptStatus` 1; money that came
  // but is not reconciled has 1 and 2; reconciled money has 2 and 2. For a node of 300 in an order
  // of 1000, `pactMoney` is 300 with `ofNode` and 1000 without, while `payPmtmoney` is 300 either
  // way.
  const isPaid = node.status === 3
  return {
    id: node.id,
    nodeName: node.name,
    payName: node.name,
    orderCode: order.code,
    mingOrderCode: order.code,
    projectName: order.projectName,
    projectCode: order.projectCode,
    projectMoney: order.totalPrice,
    pactMoney: ofNode ? node.amount : order.totalPrice,
    payPmtmoney: node.amount,
    payYemoney: node.paidAmount,
    payCompanyName: customer,
    payCapitalAccount: customer,
    companyName: customer,
    companyAccount: customer,
    clientName: customer,
    clientAcc: customer,
    saleUserName: seller?.fullName,
    userPhone: seller?.mobile,
    purchaseUserName: seller?.fullName,
    purchaseUserPhone: seller?.mobile,
    payPaymentTime: node.paidDay,
    payTime: node.paidDay,
    status: isPaid && isReconciled(node) ? 2 : 1,
    statusName: isPaid ? (isReconciled(node) ? '已对账' : '待对账') : '待收款',
    receiptStatus: isPaid ? 2 : 1,
    receiptStatusName: isPaid ? '已到账' : '未到账',
    receivedStartTime: node.reminder?.from,
    receivedEndTime: node.reminder?.to,
    createTime: order.createTime,
    isRemind: flag(!!node.reminder),
  }
}

function findReceivable(call: Call): Receivable {
  // The id may come in the query or the body, and the query wins. It is compared as a string
  // because node ids are strings.
  const id = String(call.query.id ?? call.body.id)
  const one = receivables(call).find(({ node }) => node.id === id)
  if (!one) throw refuse('没有找到该款项')
  return one
}

function bill(call: Call): Written<BillDetail> {
  const { order, node } = findReceivable(call)
  const common = row(call.world, { order, node })
  // The buyer's bank account. `row` puts the customer's name into `companyAccount` and
  // `payCapitalAccount`, so these fields have to be set after `common` is spread, or the name
  // would be shown as the account number.
  const account = bankOf({ id: order.buyerId })
  return {
    ...common,
    totalPrice: order.totalPrice,
    checkForTime: node.paidDay,
    mobile: common.userPhone,
    companyAccount: account.bankNo,
    payCapitalAccount: account.bankNo,
    bank: account.bankName,
    ...shares(node),
  }
}

function reminder(call: Call) {
  const { order, node } = findReceivable(call)
  return { ...row(call.world, { order, node }), orderCode: order.code, ...shares(node) }
}

/**
 * Tells how much of the node's share in the order has been paid, rounded to a whole number. With a
 * share of 30, an amount of 600 and 200 paid, the result is 200 / 600 × 30 = 10.
 */
const shares = (node: PaymentNode) => ({
  payProportion: node.share,
  payYeproportion: Math.round((node.paidAmount / node.amount) * node.share),
})

function remind(call: Call): null {
  const { order, node } = findReceivable(call)
  remindToPay(call.world, order, node, call.body.receivedStartTime, call.body.receivedEndTime)
  return null
}

function cancel(call: Call): null {
  cancelReminder(findReceivable(call).node)
  return null
}

// Invoices

function invoices(call: Call, quick: boolean) {
  // Unlike the text fields, which match everything when left out, a missing status matches no node
  // and the list is empty.
  const { orderCode = '', clientName = '', projectName = '', status = [] } = call.body
  const nodes = invoicedOf(call.world, call.company?.id, 'seller').filter(
    ({ order, node }) =>
      isQuick(order) === quick &&
      status.map(Number).includes(node.status) &&
      order.code.includes(orderCode) &&
      order.projectName.includes(projectName) &&
      companyName(call.world, order.buyerId).includes(clientName),
  )
  const { records, ...rest } = call.page(nodes)
  return { ...rest, records: records.map((one) => invoiceItem(call.world, one, 'seller')) }
}

/**
 * The default also applies when a caller passes undefined, so an upload without an id in its body
 * falls back to the query.
 */
function findInvoiced(call: Call, id: unknown = call.query.invoiceProportionId ?? call.query.id) {
  const one = invoicedOf(call.world, call.company?.id, 'seller').find(({ node }) => node.id === String(id))
  if (!one) throw refuse('没有找到该开票申请')
  return one
}

function upload(
  call: Call,
  id: unknown,
  files: InvoiceUploadVo['invoicePhotoList'] = [],
  records: InvoiceRecordItem[] = [],
  attachments: InvoiceUploadVo['attachmentList'] = [],
  note = '',
): null {
  // Comes before anything is handed over, so an unknown application is refused with nothing
  // changed.
  const { order, node } = findInvoiced(call, id)
  const { logisticsType, logisticsCompany, logisticsCompanyCode, logisticsNo } = call.body as InvoiceUploadVo
  // Type 1, as a number or as text, means that the invoices travel by parcel. It decides below
  // which details are handed over.
  const isExpress = Number(logisticsType) === 1
  // The form may send figures as text; they are converted first so that '100' and '50' add up to
  // 150.
  const rows = records.map((one) => ({ ...one, amountIncludingTax: Number(one.amountIncludingTax), taxRate: Number(one.taxRate) }))
  // By parcel, the sum of the rows and the carrier's details go along, and note and attachments
  // are left out. Otherwise it is the reverse: amount and parcel are undefined, and note and
  // attachments are passed on. A file without a type gets an empty one, since the result needs a
  // string.
  handOverInvoices(call.world, order, node, {
    lines: rows,
    amount: isExpress ? total(rows, (one) => one.amountIncludingTax) : undefined,
    files: files.map(({ fileType = '', ...file }) => ({ ...file, fileType })),
    parcel: isExpress
      ? { carrier: logisticsCompany ?? '', carrierId: String(logisticsCompanyCode ?? ''), code: logisticsNo ?? '' }
      : undefined,
    ...(!isExpress && { note, attachments: attachments.map(({ fileType = '', ...file }) => ({ ...file, fileType })) }),
  })
  return null
}
