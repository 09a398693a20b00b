import type { InvoiceInfo, InvoiceRecordItem, InvoiceSaveBody, SendInvoiceBody } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { now } from '../world/dates'
import type { FileInfo } from '../world/files'
import {
  amountOf,
  findRecord,
  paperOf,
  sum,
  take,
  toWrite,
  unwrittenOf,
  wantedOf,
  writtenOf,
  type InvoiceApplication,
  type InvoiceRecord,
  type PlannedInvoice,
  type WrittenInvoice,
} from '../world/invoicing'
import type { Order } from '../world/orders'
import { consigneeOf } from '../world/shipmentNotes'
import { money, TODO } from '../world/todoSteps'
import { finishTodos, waitingTodo } from '../world/todos'
import { tell } from './messages'
import { goOn } from './road'
import { book, rowsFor, giveInvoiceStep } from './invoiceApplications'

// The seller writes invoices and sends them; the buyer reviews and confirms them, or finds fault with them, and hands in the paper
// that was signed. The seller can also hand them over in one go: all stand in the same book.

export interface Voucher {
  /**
   * Supplies the invoice codes and their count; may be empty, and then one invoice is counted.
   */
  lines: InvoiceRecordItem[]
  /** All that was asked for, where no amount is named. */
  amount?: number
  files: FileInfo[]
  /** By a carrier; otherwise the seller brings them. */
  parcel?: { carrier: string; carrierId: string; code: string }
  note?: string
  attachments?: FileInfo[]
}

/**
 * The seller hands over invoices for a part of the plan; what they leave open waits for others. Nobody has to ask for those of
 * an order made offline.
 */
export function handOverInvoices(world: World, order: Order, node: PlannedInvoice, voucher: Voucher): void {
  if (node.status === 3) throw refuse('该发票凭证已上传')
  if (node.status === 1 && order.kind !== 'offline') throw refuse('客户尚未申请开票')
  if (!voucher.files.length) throw refuse('请上传发票图片')
  // Applications without a node were made for the order as a whole, so any part of the plan may
  // draw on them. Those not at 20 are still to be approved or were refused, and are left out.
  const applications = world.invoicing.applications.filter(
    ({ orderId, nodeId, status }) => orderId === order.id && (nodeId === node.id || !nodeId) && status === 20,
  )
  const wanted = wantedOf(node)
  // At status 1 nobody has asked yet, so the whole part is open. Otherwise the applications limit
  // it too: with 1000 wanted, and 600 and 300 still to write, at most 900 can be handed over.
  const most = node.status === 1 ? wanted : Math.min(wanted, sum(applications.map(toWrite)))
  // Nothing can be written, and the message tells why: an invoice was sent back, all is written
  // already, or no application has been approved.
  if (!most) {
    const written = applications.flatMap(({ records }) => records.flatMap(({ invoices }) => invoices))
    const isFaulty = written.some(({ clientStatus }) => clientStatus === 3)
    throw refuse(isFaulty ? '请先重新填写被退回的发票' : applications.length ? '发票已填写，请先寄送' : '开票申请尚未通过审批')
  }
  // Only a missing amount stands for everything; 0 is kept and refused by the next check, as is
  // anything that is not a number.
  const { amount = most } = voucher
  if (!(amount > 0)) throw refuse('发票金额必须大于0')
  if (amount > most) throw refuse(`发票总金额不能大于待开票金额 ${money(most)} 元`)
  // Books the application that nobody made, at 20 so that it skips approval. It goes to the end of
  // the list, so older applications are filled first.
  if (node.status === 1) {
    const rows = rowsFor(world, order, wanted)
    applications.push(book(world, order, { personId: order.sellerPersonId, nodeId: node.id, rows, status: 20 }))
  }

  let { lines } = voucher
  let left = amount
  // Fills one application after the other. With 700 to hand over, and 600 and 300 open, the first
  // gets a record of 600, the second one of 100, and 0 is left for any others.
  for (const application of applications) {
    const rows = take(unwrittenOf(application), left)
    if (!rows.length) continue
    const record = voucherRecord(world, order, rows, { ...voucher, lines }, application.receiver)
    // Has to come before asking for the rest, which counts what the records leave open.
    application.records.push(record)
    askToWriteRest(world, order, application)
    arrive(world, order, application, record)
    left = sum([left, -amountOf(record)])
    // the invoices are listed once
    lines = []
  }
}

/**
 * The consignee of the order steps in only when the application names no receiver.
 */
export function voucherRecord(
  world: World,
  order: Order,
  rows: InvoiceRecord['rows'],
  { lines, files, parcel, note, attachments }: Voucher,
  { name, phone, address } = consigneeOf(order),
): InvoiceRecord {
  const paper: WrittenInvoice = {
    id: newId(world),
    clientStatus: 1,
    invoiceApplication: 1,
    isMaster: 1,
    amountIncludingTax: sum(rows.map(({ amount }) => amount)),
    invoiceCount: lines.length || 1,
    invoiceCodeList: lines.map(({ invoiceCode }) => invoiceCode).join(),
    fileList: files,
    sendType: parcel ? 1 : 3,
    deliverTypeInfoJsonDtoList: parcel
      ? [
          {
            logisticsCompany: parcel.carrierId,
            logisticsCompanyName: parcel.carrier,
            logisticsCode: parcel.code,
            vehicleNo: '',
            driverMobile: '',
            annexList: [],
          },
        ]
      : [],
    collectUserName: name,
    collectUserMobile: phone,
    collectAddress: address,
  }
  // The sending time stays empty until `arrive` sets it.
  return { id: newId(world), time: now(), rows, invoices: [paper], lines, note, attachments, sentTime: '', isSigned: false }
}

/** The seller has written invoices, for the first time or once more. */
export function writeInvoices(world: World, application: InvoiceApplication, body: InvoiceSaveBody): InvoiceRecord {
  const { idAndInvoiceAmountVoList: rows, invoiceInfoDtoList: invoices } = body
  // Finds the record being corrected. Without an `invoiceId` nothing matches, and a new record is
  // written.
  const old = application.records.find(({ id }) => id === String(body.invoiceId))
  if (sum(rows.map(({ invoiceAmount }) => invoiceAmount)) !== sum(invoices.map(({ amountIncludingTax }) => amountIncludingTax)))
    throw refuse('发票金额与本次开票金额不匹配')
  for (const { id, invoiceAmount } of rows) {
    const { amount, goodsId } = application.rows.find((row) => row.goodsId === String(id))!
    // The record being corrected must not count against its own replacement. With 1000 applied
    // for, 300 in another record and 400 in the old one, the new one may reach 700.
    if (Number(invoiceAmount) > sum([amount, -writtenOf(application, goodsId, old)])) throw refuse('开票金额大于申请金额，请刷新后重试')
  }
  if (old && !finishTodos(world, old.id, TODO.rewriteFaultyInvoice, TODO.rewriteReturnedInvoice).length) throw refuse('该发票已重新填写')
  const record: InvoiceRecord = {
    id: old?.id ?? newId(world),
    time: now(),
    rows: rows.map(({ id, invoiceAmount }) => ({ goodsId: String(id), amount: Number(invoiceAmount) })),
    invoices: invoices.map((invoice): WrittenInvoice => ({ ...invoice, id: String(invoice.id || newId(world)), clientStatus: 1 })),
    sentTime: '',
    isSigned: false,
  }
  application.records = [...application.records.filter((one) => one !== old), record]
  const order = byId(world.orders, application.orderId, '订单')
  askToWriteRest(world, order, application)
  const paper = paperOf(record)
  if (paper) keepReceiver(world, order, paper)
  // Paper without a way of sending or an address waits for `sendInvoice`; anything else counts as
  // sent at once.
  if (paper && !(paper.sendType && paper.collectAddress)) giveInvoiceStep(world, TODO.sendInvoice, { order, application, record })
  else arrive(world, order, application, record)
  return record
}

/** Until all that was applied for is written. A corrected invoice may be smaller than the one before it. */
function askToWriteRest(world: World, order: Order, application: InvoiceApplication): void {
  if (toWrite(application) <= 0) finishTodos(world, application.id, TODO.writeInvoice)
  else if (!waitingTodo(world, application.id, TODO.writeInvoice)) giveInvoiceStep(world, TODO.writeInvoice, { order, application })
}

export function sendInvoice(world: World, body: SendInvoiceBody): InvoiceRecord {
  const { application, record, order } = findRecord(world, body.recordId)
  if (!finishTodos(world, record.id, TODO.sendInvoice).length) throw refuse('该发票已寄送')
  const { sendType, collectUserId, collectUserName, collectUserMobile, collectAddress, isSaveReceiver, sendDataList } = body
  const paper = paperOf(record)!
  Object.assign(paper, { sendType, collectUserId, collectUserName, collectUserMobile, collectAddress, isSaveReceiver })
  paper.deliverTypeInfoJsonDtoList = sendDataList
  keepReceiver(world, order, paper)
  arrive(world, order, application, record)
  return record
}

function keepReceiver(world: World, { buyerId: companyId }: Order, paper: InvoiceInfo): void {
  const { isSaveReceiver, collectUserName: fullName = '', collectUserMobile: mobile = '', collectAddress: address = '' } = paper
  if (isSaveReceiver && address) world.invoicing.receivers.push({ companyId, fullName, mobile, address })
}

function arrive(world: World, order: Order, application: InvoiceApplication, record: InvoiceRecord): void {
  record.sentTime = now()
  giveInvoiceStep(world, TODO.reviewInvoice, { order, application, record })
  tell(world, order, 'buyer', `订单 ${order.code} 已开具发票，请注意查收`)
}

export function signFor(record: InvoiceRecord): void {
  if (record.isSigned) throw refuse('该发票已签收')
  record.isSigned = true
}

/** Two people of the buyer look at it one after the other: its purchaser reviews it, then those who pay confirm it. */
export function judgeInvoices(world: World, ids: string[], role: 1 | 2, reason?: string): void {
  // All ids must belong to one record. The length is tested because `every` is true for an empty
  // list, which would pick the first record.
  const found = world.invoicing.applications
    .flatMap(({ records }) => records)
    .find(({ invoices }) => ids.length && ids.every((id) => invoices.some((one) => one.id === id)))
  if (!found) throw refuse('请选择发票类型')
  const { application, record, order } = findRecord(world, found.id)
  const judged = record.invoices.filter(({ id }) => ids.includes(id))
  // Role 2 looks first and role 1 second, against the order of the numbers.
  const code = role === 2 ? TODO.reviewInvoice : TODO.confirmInvoice
  if (!waitingTodo(world, record.id, code) || judged.some(({ clientStatus }) => clientStatus !== 1)) throw refuse('该发票已处理')
  // Any reason, even an empty one, marks the invoices as faulty.
  for (const invoice of judged) invoice.clientStatus = reason === undefined ? 2 : 3
  if (reason !== undefined) record.faults = [...(record.faults ?? []), reason]
  // Whoever judges an invoice must have received it, so `signFor` refuses afterwards.
  record.isSigned = true
  if (record.invoices.some(({ clientStatus }) => clientStatus === 1)) return

  finishTodos(world, record.id, code)
  // One faulty invoice sends the whole record back, with the reasons collected so far.
  if (record.invoices.some(({ clientStatus }) => clientStatus === 3)) {
    const reasons = record.faults?.join('；')
    // it counts again once the new one has been sent
    record.sentTime = ''
    giveInvoiceStep(world, TODO.rewriteFaultyInvoice, { order, application, record, reason: reasons })
    return tell(world, order, 'seller', `客户反馈订单 ${order.code} 的发票异常：${reasons}`)
  }
  if (role === 2) {
    // Back to 1 for the second look; left at 2, they would be refused above as already judged.
    for (const invoice of record.invoices) invoice.clientStatus = 1
    giveInvoiceStep(world, TODO.confirmInvoice, { order, application, record })
    return
  }
  record.isConfirmed = true
  tell(world, order, 'seller', `客户已确认订单 ${order.code} 的发票`)
  // Only paper needs a signed receipt; without it the confirmation is the last step for this
  // record.
  if (paperOf(record)) giveInvoiceStep(world, TODO.uploadInvoiceReceipt, { order, application, record })
  goOn(world, order)
}

export function handInReceipt(world: World, record: InvoiceRecord): void {
  if (!finishTodos(world, record.id, TODO.uploadInvoiceReceipt).length) throw refuse('该收票凭证已上传')
}
