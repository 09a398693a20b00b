/*
 * Builds the lists, the application pages and the voucher answers of invoicing. Planned invoices
 * are paired with their orders, and each pair becomes a row or a detail page for one side, which
 * decides whose company is named. The voucher answers need the planned invoice alone. All of these
 * draw on one helper that gathers the records of a finished node into a single voucher, and gives
 * nothing before that. Only the shape of the data changes here; nothing is stored.
 */
import type { ApplyInvoiceDetail, ApplyInvoiceItem, InvoiceRecordItem, InvoiceVoucher } from '@/records'
import type { World } from '../world'
import type { FileInfo } from '../world/files'
import { filesOf, invoicesOf, paperOf, shareOf, wantedOf, type PlannedInvoice } from '../world/invoicing'
import { isBinding, type Order } from '../world/orders'
import { INVOICE_TYPES } from './fulfilment'
import { companyName, ordersOf, type Side } from './orders'

// The nodes at which orders are invoiced, as the invoice centres of both sides read them. Fields of quick orders and of the
// others stand side by side.

const STATES = { 1: '待申请', 2: '开票中', 3: '已开票' }

/**
 * The two travel together because codes, project and companies are read from the order, amounts
 * and states from the node.
 */
export interface Invoiced {
  order: Order
  node: PlannedInvoice
}

/** All of a company that both sides are bound by, the newest order first. */
export const invoicedOf = (world: World, companyId: string | undefined, side: Side): Invoiced[] =>
  ordersOf(world, companyId, side)
    .filter(isBinding)
    .flatMap((order) => invoicesOf(world, order).map((node) => ({ order, node })))

interface Voucher {
  /** 1 by a carrier, 2 brought by the seller, or electronic */
  sentBy: 1 | 2
  /**
   * Tells apart what sentBy joins under 2: brought by the seller, or electronic.
   */
  sentName: string
  rows: InvoiceRecordItem[]
  files: FileInfo[]
  attachments?: FileInfo[]
  note?: string
  time: string
  /**
   * Present only if a paper went by carrier; its presence decides sentBy.
   */
  parcel?: { logisticsCompanyName?: string; logisticsCode?: string }
}

/** The invoices of a part of the plan, once all of them have been written and sent. */
function voucherOf({ status, records, taxRate }: PlannedInvoice): Voucher | undefined {
  // The last record gives the voucher its note and time, so records must be kept in the order of
  // sending. A node of status 3 without records has no voucher either.
  const last = records.at(-1)
  if (status !== 3 || !last) return undefined
  const papers = records.map(paperOf)
  // The first paper sent by carrier decides for the whole voucher: if one of three records went
  // that way, all count as sent so, with the first delivery entry of that paper. Number() lets the
  // type be a string or a number.
  const parcel = papers.find((paper) => Number(paper?.sendType) === 1)?.deliverTypeInfoJsonDtoList?.[0]
  // Rows come from a record's own lines if it has them. Otherwise they are made from its invoices,
  // with amounts turned into numbers and the tax rate of the plan.
  return {
    sentBy: parcel ? 1 : 2,
    sentName: parcel ? '快递' : papers.some(Boolean) ? '自送' : '电子发票',
    rows: records.flatMap(
      ({ lines, invoices }) =>
        lines ??
        invoices.map(({ invoiceCodeList, amountIncludingTax }) => ({
          invoiceCode: invoiceCodeList,
          amountIncludingTax: Number(amountIncludingTax),
          taxRate,
        })),
    ),
    files: records.flatMap(filesOf),
    attachments: records.flatMap(({ attachments = [] }) => attachments),
    note: last.note ?? '',
    time: last.sentTime,
    parcel,
  }
}

const other = (world: World, order: Order, side: Side) => companyName(world, side === 'buyer' ? order.sellerId : order.buyerId)
/**
 * Nobody is found until an application names a person, so callers have to expect undefined.
 */
const applicant = (world: World, { applied }: PlannedInvoice) => world.people.find(({ id }) => id === applied?.personId)

export function invoiceItem(world: World, { order, node }: Invoiced, side: Side): ApplyInvoiceItem {
  // While a node is in progress this is undefined, and the row shows neither a way of sending nor
  // a time, even if some records exist already.
  const voucher = voucherOf(node)
  return {
    id: node.id,
    nodeName: node.name,
    orderCode: order.code,
    projectName: order.projectName,
    projectCode: order.projectCode,
    clientName: other(world, order, side),
    taxMoney: node.amount,
    applyInvoiceMoney: node.applied?.amount,
    payYemoney: node.invoicedAmount,
    taxRate: node.taxRate,
    invoiceTypeName: INVOICE_TYPES[node.invoiceType],
    applyInvoiceTime: node.applied?.time,
    applyUserFullName: applicant(world, node)?.fullName,
    logisticsTypeName: voucher?.sentName ?? '',
    invoiceTime: voucher?.time,
    status: node.status,
    statusName: STATES[node.status],
  }
}

/**
 * Several names carry one value, for pages that read different ones; applyUserName holds the
 * mobile number, not a name.
 */
export function invoiceApplication(world: World, { order, node }: Invoiced, side: Side): ApplyInvoiceDetail {
  const person = applicant(world, node)
  const voucher = voucherOf(node)
  const seller = world.people.find(({ id }) => id === order.sellerPersonId)
  const company = other(world, order, side)
  // buyers apply for this amount, and the invoices of the seller have to come to it: what has been invoiced is no part of it
  const isNext = node.status === 1 || (side === 'seller' && node.status === 2)
  // At status 1 both sides see what is still wanted. At 2 the seller does, while the buyer sees
  // the planned amount, and at 3 both see the planned amount. The share below is worked out from
  // the same figure, so the two agree.
  const planned = isNext ? wantedOf(node) : node.amount
  // The address given with the application goes before the order's. Without a voucher the spread
  // adds nothing, so the fields on the uploaded invoices are absent. The list id is the node's id
  // with a zero behind it: "n7" becomes "n70".
  return {
    id: node.id,
    orderCode: order.code,
    projectName: order.projectName,
    belongProjectName: order.projectName,
    belongProjectCode: order.projectCode,
    projectCode: order.projectCode,
    nodeName: node.name,
    invoiceName: node.name,
    directionalCompanyName: company,
    companyName: company,
    clientName: company,
    region: order.consignee.region,
    regionName: order.region,
    address: node.applied?.receiver?.address ?? order.consignee.address,
    invoiceTypeName: INVOICE_TYPES[node.invoiceType],
    invoiceTaxRate: node.taxRate,
    createTime: node.applied?.time,
    invoicePmtmoney: planned,
    invoiceProportion: shareOf(node, planned),
    applyInvoicePmtmoney: node.applied?.amount,
    applyInvoiceProportion: node.applied?.share,
    applyInvoiceUserName: person?.fullName,
    applyUserFullName: person?.fullName,
    invoiceUserMobile: person?.mobile,
    applyInvoiceUserMobile: person?.mobile,
    applyUserMobile: person?.mobile,
    applyUserName: person?.mobile,
    attachmentList: order.technologyFiles,
    ...(voucher && {
      invoicedUserFullName: seller?.fullName,
      invoicedCompanyName: companyName(world, order.sellerId),
      invoicedUserMobile: seller?.mobile,
      uploadInvoiceTime: voucher.time,
      logisticsTypeName: voucher.sentName,
    }),
    invoiceListId: `${node.id}0`,
    status: node.status,
    statusName: STATES[node.status],
  }
}

/**
 * One object is shared by all the views, so callers must not write to it. Its 0 differs from both
 * values of sentBy.
 */
const NONE = { logisticsType: 0 }

const parcelOf = ({ parcel, rows }: Voucher) => ({
  logisticsCompany: parcel?.logisticsCompanyName,
  logisticsNo: parcel?.logisticsCode,
  recordDtoList: rows,
})

/** The same invoices, as each of the four calls answers them. */
export const voucherViews = {
  // The note stands at the top level here, while the other views put it inside the invoice record.
  soldProject(node: PlannedInvoice): InvoiceVoucher {
    const voucher = voucherOf(node)
    if (!voucher) return NONE
    const { files, attachments: attachmentList, note, sentBy } = voucher
    return {
      logisticsType: sentBy,
      uploadFileReturnDtoList: files,
      logisticsList: [parcelOf(voucher)],
      invoiceRecordDto: { attachmentList },
      note,
    }
  },
  soldQuick(node: PlannedInvoice): InvoiceVoucher {
    const voucher = voucherOf(node)
    if (!voucher) return NONE
    const { files, attachments: attachmentList, note: invoiceRecordNode, sentBy } = voucher
    // The rows are taken out under their own name, so that spreading the rest puts only carrier
    // and number at the top level.
    const { recordDtoList: invoiceInfoList, ...parcel } = parcelOf(voucher)
    const papers = { invoiceRecordDto: { invoiceList: [{ invoiceRecordNode }] } }
    return { logisticsType: sentBy, invoicePhotoList: files, invoiceInfoList, ...parcel, attachmentList, ...papers }
  },
  // Differs from the seller's view in the place of the note, which goes into the record beside the
  // attachments.
  boughtProject(node: PlannedInvoice): InvoiceVoucher {
    const voucher = voucherOf(node)
    if (!voucher) return NONE
    const { files, attachments: attachmentList, note: invoiceRecordNode, sentBy } = voucher
    return {
      logisticsType: sentBy,
      uploadFileReturnDtoList: files,
      logisticsList: [parcelOf(voucher)],
      invoiceRecordDto: { attachmentList, invoiceRecordNode },
    }
  },
  boughtQuick(node: PlannedInvoice): InvoiceVoucher {
    const voucher = voucherOf(node)
    if (!voucher) return NONE
    // Starts from the project's answer and renames its record. logisticsList has to follow the
    // spread, because rest still holds the array that this single object replaces.
    const { invoiceRecordDto: invoiceRecord, ...rest } = voucherViews.boughtProject(node)
    return { ...rest, logisticsList: parcelOf(voucher), invoiceRecord }
  },
}
