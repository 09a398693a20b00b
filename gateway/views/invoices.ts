import type { ApplyInvoiceDetail, ApplyInvoiceItem, InvoiceRecordItem, InvoiceVoucher } from '@/api/records'
import type { World } from '../world'
import type { InvoiceNode, Order } from '../world/orders'
import { INVOICE_TYPES } from './fulfilment'
import { companyName, ordersOf, type Side } from './orders'

// The nodes at which orders are invoiced, as the invoice centres of both sides read them. Fields of quick orders and of the
// others stand side by side.

const STATES = { 1: '待申请', 2: '开票中', 3: '已开票' }
const SENT = { 1: '快递', 2: '自送' }

export interface Invoiced {
  order: Order
  node: InvoiceNode
}

/** All of a company that both sides are bound by, the newest order first. */
export const invoicedOf = (world: World, companyId: string | undefined, side: Side): Invoiced[] =>
  ordersOf(world, companyId, side)
    .filter(({ signDay }) => signDay)
    .flatMap((order) => order.invoices.map((node) => ({ order, node })))

const sentBy = ({ voucher }: InvoiceNode) => voucher && (voucher.note === undefined ? 1 : 2)
const sentName = (node: InvoiceNode) => (node.voucher ? SENT[sentBy(node)!] : '')
const other = (world: World, order: Order, side: Side) => companyName(world, side === 'buyer' ? order.sellerId : order.buyerId)
const applicant = (world: World, { applied }: InvoiceNode) => world.people.find(({ id }) => id === applied?.personId)

export const invoiceItem = (world: World, { order, node }: Invoiced, side: Side): ApplyInvoiceItem => ({
  id: node.id,
  nodeName: node.name,
  orderCode: order.code,
  projectName: order.projectName,
  projectCode: order.projectCode,
  clientName: other(world, order, side),
  taxMoney: node.amount,
  applyInvoiceMoney: node.applied?.amount,
  payYemoney: node.voucher ? node.amount : 0,
  taxRate: node.taxRate,
  invoiceTypeName: INVOICE_TYPES[node.invoiceType],
  applyInvoiceTime: node.applied?.time,
  applyUserFullName: applicant(world, node)?.fullName,
  logisticsTypeName: sentName(node),
  invoiceTime: node.voucher?.time,
  status: node.status,
  statusName: STATES[node.status],
})

export function invoiceApplication(world: World, { order, node }: Invoiced, side: Side): ApplyInvoiceDetail {
  const person = applicant(world, node)
  const seller = world.people.find(({ id }) => id === order.sellerPersonId)
  const company = other(world, order, side)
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
    address: order.consignee.address,
    invoiceTypeName: INVOICE_TYPES[node.invoiceType],
    invoiceTaxRate: node.taxRate,
    createTime: node.applied?.time,
    invoicePmtmoney: node.amount,
    invoiceProportion: node.share,
    applyInvoicePmtmoney: node.applied?.amount,
    applyInvoiceProportion: node.applied?.share,
    applyInvoiceUserName: person?.fullName,
    applyUserFullName: person?.fullName,
    invoiceUserMobile: person?.mobile,
    applyInvoiceUserMobile: person?.mobile,
    applyUserMobile: person?.mobile,
    applyUserName: person?.mobile,
    attachmentList: order.technologyFiles,
    ...(node.voucher && {
      invoicedUserFullName: seller?.fullName,
      invoicedCompanyName: companyName(world, order.sellerId),
      invoicedUserMobile: seller?.mobile,
      uploadInvoiceTime: node.voucher.time,
      logisticsTypeName: sentName(node),
    }),
    invoiceListId: `${node.id}0`,
    status: node.status,
    statusName: STATES[node.status],
  }
}

const NONE = { logisticsType: 0 }

const rowsOf = ({ voucher, amount, taxRate }: InvoiceNode): InvoiceRecordItem[] =>
  voucher?.rows ?? [{ invoiceCode: voucher?.invoiceNumber ?? '', amountIncludingTax: amount, taxRate }]

const parcelOf = (node: InvoiceNode) => ({
  logisticsCompany: node.voucher?.expressCompany,
  logisticsNo: node.voucher?.expressCode,
  recordDtoList: rowsOf(node),
})

/** The same invoices, as each of the four calls answers them. */
export const voucherViews = {
  soldProject(node: InvoiceNode): InvoiceVoucher {
    if (!node.voucher) return NONE
    const { files, attachments: attachmentList, note } = node.voucher
    return {
      logisticsType: sentBy(node),
      uploadFileReturnDtoList: files,
      logisticsList: [parcelOf(node)],
      invoiceRecordDto: { attachmentList },
      note,
    }
  },
  soldQuick(node: InvoiceNode): InvoiceVoucher {
    if (!node.voucher) return NONE
    const { files, attachments: attachmentList, note: invoiceRecordNode } = node.voucher
    const { recordDtoList: invoiceInfoList, ...parcel } = parcelOf(node)
    const papers = { invoiceRecordDto: { invoiceList: [{ invoiceRecordNode }] } }
    return { logisticsType: sentBy(node), invoicePhotoList: files, invoiceInfoList, ...parcel, attachmentList, ...papers }
  },
  boughtProject(node: InvoiceNode): InvoiceVoucher {
    if (!node.voucher) return NONE
    const { files, attachments: attachmentList, note: invoiceRecordNode } = node.voucher
    return {
      logisticsType: sentBy(node),
      uploadFileReturnDtoList: files,
      logisticsList: [parcelOf(node)],
      invoiceRecordDto: { attachmentList, invoiceRecordNode },
    }
  },
  boughtQuick(node: InvoiceNode): InvoiceVoucher {
    const { invoiceRecordDto: invoiceRecord, ...rest } = voucherViews.boughtProject(node)
    return node.voucher ? { ...rest, logisticsList: parcelOf(node), invoiceRecord } : NONE
  },
}
