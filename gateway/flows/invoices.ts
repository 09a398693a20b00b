import type { ApplyAmount, ApprovalNode, InvoiceInfo, InvoiceRecordItem, InvoiceSaveBody, SendInvoiceBody } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { companyName } from '../views/orders'
import type { World } from '../world'
import { newId } from '../world/ids'
import { levelsFor } from '../world/approvals'
import { day, now } from '../world/dates'
import type { FileInfo } from '../world/files'
import {
  amountOf,
  findRecord,
  openOf,
  paperOf,
  sum,
  take,
  toInvoice,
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
import { finishTodos, waitingTodo, type Todo } from '../world/todos'
import { tell } from './messages'
import { goOn } from './road'
import { giveStep } from './todos'

// The seller applies for an invoice, its own people approve that or turn it down, and it is written and sent; the buyer reviews
// and confirms it, or finds fault with it, and hands in the paper that was signed.
// The buyer can ask for a part of the plan, too, and the seller hand it over in one go: both stand in the same book.

/** The levels that have to approve what a company invoices; none where it passes by itself. */
export function levelsOf(world: World, application: InvoiceApplication): readonly ApprovalNode[] {
  const { sellerId } = byId(world.orders, application.orderId, '订单')
  const levels = world.approvals[sellerId]?.invoice ?? []
  return levelsFor(
    levels.filter(({ isAutoAudit, userInfoDtoList }) => !isAutoAudit && userInfoDtoList?.length),
    amountOf(application),
  )
}

export function applyForInvoice(world: World, order: Order, personId: string, chosen: ApplyAmount[]): InvoiceApplication {
  const application = book(world, order, { personId, rows: read(world, order, chosen) })
  askLevel(world, order, application)
  return application
}

type Applied = Pick<InvoiceApplication, 'personId' | 'rows'> & Partial<InvoiceApplication>

export function book(world: World, order: Order, applied: Applied): InvoiceApplication {
  const id = newId(world)
  const application: InvoiceApplication = {
    id,
    code: `KP${day().replaceAll('-', '')}${id.slice(-4)}`,
    orderId: order.id,
    time: now(),
    status: 10,
    passes: [],
    records: [],
    ...applied,
  }
  world.invoicing.applications.push(application)
  closeApplying(world, order)
  return application
}

/** Nobody is asked to apply for goods any more when others have, or the buyer. */
function closeApplying(world: World, order: Order): void {
  if (toInvoice(world, order) <= 0) finishTodos(world, order.id, TODO.applyForInvoice)
  const isOpen = ({ goodsId }: { goodsId: string }) => openOf(world, order, byId(order.goods, goodsId)) > 0
  for (const { id, orderId, rows } of world.invoicing.applications) {
    if (orderId === order.id && !rows.some(isOpen)) finishTodos(world, id, TODO.reapplyForRefusedInvoice, TODO.reapplyForFaultyInvoice)
  }
}

/** So much of an order, from its first goods on. */
export const rowsFor = (world: World, order: Order, amount: number): InvoiceApplication['rows'] =>
  take(
    order.goods.map((goods) => ({ goodsId: goods.id, amount: openOf(world, order, goods) })),
    amount,
  ).map((row) => ({ ...row, taxRate: byId(order.goods, row.goodsId).taxRate }))

/** The buyer asks for the invoice of a part of the plan. What the customer wants needs no approval. */
export function askForInvoice(world: World, order: Order, node: PlannedInvoice, by: Pick<Applied, 'personId' | 'receiver'>): void {
  if (node.status !== 1) throw refuse('该款项已申请开票')
  const application = book(world, order, {
    ...by,
    nodeId: node.id,
    rows: rowsFor(world, order, wantedOf(node)),
    status: 20,
  })
  give(world, TODO.writeInvoice, { order, application })
  goOn(world, order)
  tell(world, order, 'seller', `${companyName(world, order.buyerId)}申请订单 ${order.code} 的${node.name}，请及时开票`)
}

export interface Voucher {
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
  const applications = world.invoicing.applications.filter(
    ({ orderId, nodeId, status }) => orderId === order.id && (nodeId === node.id || !nodeId) && status === 20,
  )
  const wanted = wantedOf(node)
  const most = node.status === 1 ? wanted : Math.min(wanted, sum(applications.map(toWrite)))
  if (!most) throw refuse(applications.length ? '发票已填写，请先寄送' : '开票申请尚未通过审批')
  const { amount = most } = voucher
  if (!(amount > 0)) throw refuse('发票金额必须大于0')
  if (amount > most) throw refuse(`发票总金额不能大于待开票金额 ${money(most)} 元`)
  if (node.status === 1) {
    const rows = rowsFor(world, order, wanted)
    applications.push(book(world, order, { personId: order.sellerPersonId, nodeId: node.id, rows, status: 20 }))
  }

  let { lines } = voucher
  let left = amount
  for (const application of applications) {
    const rows = take(unwrittenOf(application), left)
    if (!rows.length) continue
    const record = voucherRecord(world, order, rows, { ...voucher, lines }, application.receiver)
    application.records.push(record)
    askToWriteRest(world, order, application)
    arrive(world, order, application, record)
    left = sum([left, -amountOf(record)])
    // the invoices are listed once
    lines = []
  }
}

const toWrite = (application: InvoiceApplication) => amountOf({ rows: unwrittenOf(application) })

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
  return { id: newId(world), time: now(), rows, invoices: [paper], lines, note, attachments, sentTime: '', isSigned: false }
}

/** The seller applies once more, after somebody has turned the application or its invoice down. */
export function applyAgain(world: World, order: Order, application: InvoiceApplication, chosen: ApplyAmount[]): void {
  const rows = read(world, order, chosen)
  if (!finishTodos(world, application.id, TODO.reapplyForRefusedInvoice, TODO.reapplyForFaultyInvoice).length)
    throw refuse('该申请已重新提交')
  Object.assign(application, { rows, status: 10, passes: [], time: now() })
  closeApplying(world, order)
  askLevel(world, order, application)
  goOn(world, order)
}

function read(world: World, order: Order, chosen: ApplyAmount[] | undefined): InvoiceApplication['rows'] {
  if (!chosen?.length) throw refuse('请选择要开票的物料')
  return chosen.map(({ id, applyAmount, taxRate }) => {
    const goods = byId(order.goods, id, '物料')
    const amount = Number(applyAmount)
    if (!(amount > 0) || !Number(taxRate)) throw refuse('请填写开票金额与税率')
    if (amount > openOf(world, order, goods)) throw refuse('申请开票金额大于未开票金额，请刷新后重试')
    return { goodsId: goods.id, amount, taxRate: Number(taxRate) }
  })
}

function askLevel(world: World, order: Order, application: InvoiceApplication): void {
  const level = levelsOf(world, application)[application.passes.length]
  if (level) {
    const personIds = (level.userInfoDtoList ?? []).map(({ userId }) => String(userId))
    give(world, TODO.approveInvoiceApplication, { order, application }, { personIds })
    return
  }
  application.status = 20
  give(world, TODO.writeInvoice, { order, application })
}

/** Without a reason it passes. */
export function decideApplication(world: World, application: InvoiceApplication, personId: string, reason?: string): void {
  const waiting = waitingTodo(world, application.id, TODO.approveInvoiceApplication)
  if (!waiting) throw refuse('该待办已处理')
  if (!waiting.personIds.includes(personId)) throw refuse('当前级别的审批人不是您')
  finishTodos(world, application.id, TODO.approveInvoiceApplication)
  const order = byId(world.orders, application.orderId, '订单')
  if (reason === undefined) {
    application.passes.push({ personId, time: now() })
    return askLevel(world, order, application)
  }
  application.status = 30
  give(world, TODO.reapplyForRefusedInvoice, { order, application, reason })
}

/** The seller has written invoices, for the first time or once more. */
export function writeInvoices(world: World, application: InvoiceApplication, body: InvoiceSaveBody): InvoiceRecord {
  const { idAndInvoiceAmountVoList: rows, invoiceInfoDtoList: invoices } = body
  const old = application.records.find(({ id }) => id === String(body.invoiceId))
  if (sum(rows.map(({ invoiceAmount }) => invoiceAmount)) !== sum(invoices.map(({ amountIncludingTax }) => amountIncludingTax)))
    throw refuse('发票金额与本次开票金额不匹配')
  for (const { id, invoiceAmount } of rows) {
    const { amount, goodsId } = application.rows.find((row) => row.goodsId === String(id))!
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
  if (paper && !(paper.sendType && paper.collectAddress)) give(world, TODO.sendInvoice, { order, application, record })
  else arrive(world, order, application, record)
  return record
}

/** Until all that was applied for is written. A corrected invoice may be smaller than the one before it. */
function askToWriteRest(world: World, order: Order, application: InvoiceApplication): void {
  if (toWrite(application) <= 0) finishTodos(world, application.id, TODO.writeInvoice)
  else if (!waitingTodo(world, application.id, TODO.writeInvoice)) give(world, TODO.writeInvoice, { order, application })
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
  give(world, TODO.reviewInvoice, { order, application, record })
  tell(world, order, 'buyer', `订单 ${order.code} 已开具发票，请注意查收`)
}

export function signFor(record: InvoiceRecord): void {
  if (record.isSigned) throw refuse('该发票已签收')
  record.isSigned = true
}

/** Two people of the buyer look at it one after the other: its purchaser reviews it, then those who pay confirm it. */
export function judgeInvoices(world: World, ids: string[], role: 1 | 2, reason?: string): void {
  const found = world.invoicing.applications
    .flatMap(({ records }) => records)
    .find(({ invoices }) => ids.length && ids.every((id) => invoices.some((one) => one.id === id)))
  if (!found) throw refuse('请选择发票类型')
  const { application, record, order } = findRecord(world, found.id)
  const judged = record.invoices.filter(({ id }) => ids.includes(id))
  const code = role === 2 ? TODO.reviewInvoice : TODO.confirmInvoice
  if (!waitingTodo(world, record.id, code) || judged.some(({ clientStatus }) => clientStatus !== 1)) throw refuse('该发票已处理')
  for (const invoice of judged) invoice.clientStatus = reason === undefined ? 2 : 3
  if (reason !== undefined) record.faults = [...(record.faults ?? []), reason]
  record.isSigned = true
  if (record.invoices.some(({ clientStatus }) => clientStatus === 1)) return

  finishTodos(world, record.id, code)
  if (record.invoices.some(({ clientStatus }) => clientStatus === 3)) {
    const reasons = record.faults?.join('；')
    give(world, TODO.rewriteFaultyInvoice, { order, application, record, reason: reasons })
    return tell(world, order, 'seller', `客户反馈订单 ${order.code} 的发票异常：${reasons}`)
  }
  if (role === 2) {
    for (const invoice of record.invoices) invoice.clientStatus = 1
    give(world, TODO.confirmInvoice, { order, application, record })
    return
  }
  record.isConfirmed = true
  tell(world, order, 'seller', `客户已确认订单 ${order.code} 的发票`)
  if (paperOf(record)) give(world, TODO.uploadInvoiceReceipt, { order, application, record })
  goOn(world, order)
}

export function handInReceipt(world: World, record: InvoiceRecord): void {
  if (!finishTodos(world, record.id, TODO.uploadInvoiceReceipt).length) throw refuse('该收票凭证已上传')
}

interface Subject {
  order: Order
  application: InvoiceApplication
  record?: InvoiceRecord
  /** Why it has come back. */
  reason?: string
}

/** The next step, about the application, or about the invoices written for it. */
function give(world: World, code: number, { order, application, record, reason }: Subject, given: Partial<Todo> = {}): Todo {
  const queryInfo = { orderId: order.id, applyId: application.id, recordId: record?.id }
  return giveStep(world, code, order, {
    businessId: record?.id ?? application.id,
    queryInfo,
    reason,
    amount: record ? amountOf(record) : toWrite(application),
    ...given,
  })
}
