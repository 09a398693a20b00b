import type { ApplyAmount, InvoiceInfo, InvoiceSaveBody, SendInvoiceBody } from '@/api/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import { newId, type World } from '../world'
import { day, now } from '../world/dates'
import { sampleFile } from '../world/files'
import { findRecord, openOf, sum, writtenOf, type InvoiceApplication, type InvoiceRecord, type WrittenInvoice } from '../world/invoicing'
import type { Order } from '../world/orders'
import { finishTodos, type Todo } from '../world/todos'
import { giveStep, withReason } from './todos'

// The seller applies for an invoice (73), its own people approve that (78; turned down: 96), it is written (74) and sent (75);
// the buyer reviews it (76) and confirms it (77), or finds fault with it (95), and hands in the paper that was signed (79).

/** The levels that have to approve what a company invoices; none where it passes by itself. */
export const levelsOf = (world: World, { sellerId }: Order) =>
  (world.approvals[sellerId]?.invoice ?? []).filter(({ isAutoAudit, userInfoDtoList }) => !isAutoAudit && userInfoDtoList?.length)

export function applyForInvoice(world: World, order: Order, personId: string, chosen: ApplyAmount[]): InvoiceApplication {
  const id = newId(world)
  const application: InvoiceApplication = {
    id,
    code: `KP${day().replaceAll('-', '')}${id.slice(-4)}`,
    orderId: order.id,
    personId,
    time: now(),
    rows: read(world, order, chosen),
    status: 10,
    passes: [],
    records: [],
  }
  world.invoicing.applications.push(application)
  if (order.goods.every((goods) => openOf(world, order, goods) <= 0)) finishTodos(world, order.id, 73)
  askLevel(world, order, application)
  return application
}

/** The same again, after somebody has turned it down. */
export function applyAgain(world: World, order: Order, application: InvoiceApplication, chosen: ApplyAmount[]): void {
  if (!finishTodos(world, application.id, 96, 97).length) throw refuse('该申请已重新提交')
  Object.assign(application, { rows: read(world, order, chosen), status: 10, passes: [], time: now() })
  askLevel(world, order, application)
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
  const level = levelsOf(world, order)[application.passes.length]
  if (!level) {
    application.status = 20
    give(world, 74, { order, application })
  }
  for (const { userId } of level?.userInfoDtoList ?? []) give(world, 78, { order, application }, { personId: String(userId) })
}

/** Without a reason it passes. */
export function decideApplication(world: World, application: InvoiceApplication, personId: string, reason?: string): void {
  if (!finishTodos(world, application.id, 78).length) throw refuse('该待办已处理')
  const order = byId(world.orders, application.orderId, '订单')
  if (reason === undefined) {
    application.passes.push({ personId, time: now() })
    return askLevel(world, order, application)
  }
  application.status = 30
  give(world, 96, { order, application, reason })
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
  if (old && !finishTodos(world, old.id, 95, 98).length) throw refuse('该发票已重新填写')
  const record: InvoiceRecord = {
    id: old?.id ?? newId(world),
    time: now(),
    rows: rows.map(({ id, invoiceAmount }) => ({ goodsId: String(id), amount: Number(invoiceAmount) })),
    invoices: invoices.map((invoice): WrittenInvoice => ({ ...invoice, id: String(invoice.id || newId(world)), clientStatus: 1 })),
    sentTime: '',
    isSigned: false,
  }
  application.records = [...application.records.filter((one) => one !== old), record]
  if (application.rows.every(({ goodsId, amount }) => writtenOf(application, goodsId) >= amount)) finishTodos(world, application.id, 74)

  const order = byId(world.orders, application.orderId, '订单')
  const paper = paperOf(record)
  if (paper) keepReceiver(world, order, paper)
  if (paper && !(paper.sendType && paper.collectAddress)) give(world, 75, { order, application, record })
  else arrive(world, order, application, record)
  return record
}

export const paperOf = ({ invoices }: InvoiceRecord) => invoices.find(({ invoiceApplication }) => Number(invoiceApplication) === 1)

export function sendInvoice(world: World, body: SendInvoiceBody): InvoiceRecord {
  const { application, record, order } = findRecord(world, body.recordId)
  if (!finishTodos(world, record.id, 75).length) throw refuse('该发票已寄送')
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
  give(world, 76, { order, application, record })
}

export function signFor(record: InvoiceRecord): void {
  if (record.isSigned) throw refuse('该发票已签收')
  record.isSigned = true
}

/** The buyer's two people look at it one after the other: first the one who reviews it, then the one who confirms it. */
export function judgeInvoices(world: World, ids: string[], role: 1 | 2, reason?: string): void {
  const found = world.invoicing.applications
    .flatMap(({ records }) => records)
    .find(({ invoices }) => ids.length && ids.every((id) => invoices.some((one) => one.id === id)))
  if (!found) throw refuse('请选择发票类型')
  const { application, record, order } = findRecord(world, found.id)
  const judged = record.invoices.filter(({ id }) => ids.includes(id))
  if (judged.some(({ clientStatus }) => clientStatus !== 1)) throw refuse('该发票已处理')
  for (const invoice of judged) invoice.clientStatus = reason === undefined ? 2 : 3
  record.isSigned = true
  if (record.invoices.some(({ clientStatus }) => clientStatus === 1)) return

  finishTodos(world, record.id, role === 2 ? 76 : 77)
  if (record.invoices.some(({ clientStatus }) => clientStatus === 3)) give(world, 95, { order, application, record, reason })
  else if (role === 2) {
    for (const invoice of record.invoices) invoice.clientStatus = 1
    give(world, 77, { order, application, record })
  } else {
    followPlan(world, order)
    if (paperOf(record)) give(world, 79, { order, application, record })
  }
}

/** The parts of the invoicing plan that are covered by now count as invoiced. */
function followPlan(world: World, order: Order): void {
  const records = world.invoicing.applications.filter(({ orderId }) => orderId === order.id).flatMap(({ records }) => records)
  let left = sum(records.flatMap(({ rows }) => rows.map(({ amount }) => amount)))
  for (const node of order.invoices) {
    left = sum([left, -node.amount])
    if (left < 0) return
    if (node.status === 3) continue
    node.status = 3
    node.voucher = {
      invoiceNumber: records.flatMap(({ invoices }) => invoices.map(({ invoiceCodeList }) => invoiceCodeList)).join(),
      files: [sampleFile('invoice.pdf')],
      time: now(),
      expressCompany: '',
      expressCode: '',
    }
  }
}

export function handInReceipt(world: World, record: InvoiceRecord): void {
  if (!finishTodos(world, record.id, 79).length) throw refuse('该收票凭证已上传')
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
  const todo = giveStep(world, code, order, { businessId: record?.id ?? application.id, queryInfo, ...given })
  return reason ? withReason(todo, reason) : todo
}

/** Brings an order so far that this step waits, and gives the todo. */
export function bringInvoiceTo(world: World, code: number, order: Order): Todo {
  const first = code === 73
  const application: InvoiceApplication = {
    id: newId(world),
    code: `KP${day(-6).replaceAll('-', '')}${order.id}`,
    orderId: order.id,
    personId: order.sellerPersonId,
    time: `${day(-6)} 10:20:00`,
    // of what is open yet: several steps may have to share an order
    rows: order.goods
      .slice(0, first ? 1 : undefined)
      .map((goods) => ({ goodsId: goods.id, amount: sum([openOf(world, order, goods) / 2]), taxRate: goods.taxRate })),
    status: code === 78 ? 10 : code === 96 || code === 97 ? 30 : 20,
    passes: [],
    records: [],
  }
  world.invoicing.applications.push(application)
  if (first) return giveStep(world, code, order)
  if ([74, 78, 96, 97].includes(code)) return give(world, code, { order, application })

  const record = sampleRecord(world, order, application, code)
  application.records.push(record)
  return give(world, code, { order, application, record })
}

const CARRIER = { logisticsCompany: '4713', logisticsCompanyName: '云岭速运', logisticsCode: 'YL90210047', vehicleNo: '', driverMobile: '' }

/** The one to review is on paper, the others have an electronic invoice besides. */
function sampleRecord(world: World, order: Order, { rows }: InvoiceApplication, code: number): InvoiceRecord {
  const total = sum(rows.map(({ amount }) => amount))
  const half = code === 76 || code === 75 ? total : sum([total / 2])
  const { name, phone, region, address } = order.consignee
  const paper: InvoiceInfo = {
    invoiceApplication: 1,
    isMaster: 1,
    amountIncludingTax: half,
    invoiceCount: 2,
    invoiceCodeList: '24330601,24330602',
    ...(code !== 75 && {
      sendType: 1,
      deliverTypeInfoJsonDtoList: [{ ...CARRIER, annexList: [] }],
      collectUserName: name,
      collectUserMobile: phone,
      collectAddress: region.replaceAll('/', '') + address,
    }),
  }
  const electronic: InvoiceInfo = {
    invoiceApplication: 2,
    isMaster: 0,
    amountIncludingTax: sum([total, -half]),
    invoiceCount: 1,
    invoiceCodeList: '24330603',
    fileList: [sampleFile('invoice.pdf')],
  }
  const at = `${day(-3)} 15:05:00`
  return {
    id: newId(world),
    time: at,
    rows: rows.map(({ goodsId, amount }) => ({ goodsId, amount })),
    invoices: (half === total ? [paper] : [paper, electronic]).map((invoice) => ({
      ...invoice,
      id: newId(world),
      clientStatus: code === 79 ? 2 : 1,
    })),
    sentTime: code === 75 ? '' : at,
    isSigned: code === 79 || code === 95 || code === 98,
  }
}
