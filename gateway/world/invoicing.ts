import type { InvoiceInfo, InvoiceRecordItem } from '@/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from './index'
import { sampleFile, type FileInfo } from './files'
import type { Goods, InvoiceNode, Order } from './orders'
import type { ShipmentNote } from './shipmentNotes'

/** What is to be invoiced of an order, and the invoices that were written for it. Every page takes its figures from here. */
export interface InvoiceApplication {
  id: string
  code: string
  orderId: string
  personId: string
  time: string
  rows: { goodsId: string; amount: number; taxRate: number }[]
  /** The part of the plan that its buyer has asked for; the seller's own applications follow the goods. */
  nodeId?: string
  /** Where the buyer wants it sent, if not where the goods go. */
  receiver?: ShipmentNote['consignee']
  /** 10 in approval, 20 passed, 30 refused */
  status: 10 | 20 | 30
  /** Who has decided at each level so far: all have passed it, but for the last one of a refused application. */
  decisions: { personId: string; time: string }[]
  records: InvoiceRecord[]
}

/** Invoices that were written together: on paper, electronic, or one of each. */
export interface InvoiceRecord {
  id: string
  time: string
  rows: { goodsId: string; amount: number }[]
  invoices: WrittenInvoice[]
  /** The invoices one by one, where they were written down so. */
  lines?: InvoiceRecordItem[]
  /** The seller's remark, and what came with them. */
  note?: string
  attachments?: FileInfo[]
  /** Empty until it has left the seller. */
  sentTime: string
  isSigned: boolean
  /** Both people of the buyer have found it right. */
  isConfirmed?: boolean
  /** What they have found wrong instead. */
  faults?: string[]
}

export interface WrittenInvoice extends InvoiceInfo {
  id: string
  /** What its receiver says of it: 1 nothing yet, 2 it is right, 3 something is wrong */
  clientStatus: 1 | 2 | 3
}

/** Somebody to whom a company has its invoices sent. */
export interface InvoiceReceiver {
  companyId: string
  fullName: string
  mobile: string
  address: string
}

export const newBook = () => ({ applications: [] as InvoiceApplication[], receivers: [] as InvoiceReceiver[] })

/** Sums of yuan, without the noise of binary fractions. */
export const sum = (amounts: readonly unknown[]) =>
  Math.round(amounts.reduce<number>((total, one) => total + Number(one || 0) * 100, 0)) / 100

/** Splits a sum by percentages; the last part takes what rounding leaves over. */
export function split(total: number, shares: readonly number[]): number[] {
  const parts = shares.map((share) => Math.round((Math.round(total * 100) * share) / 100) / 100)
  return parts.map((part, index) => (index < parts.length - 1 ? part : sum([total, ...parts.slice(0, -1).map((one) => -one)])))
}

/** What a row of goods costs: the first one all that the others leave, so that an order lacks no cent. */
export const costOf = ({ goods: [first, ...others], totalPrice, freight }: Order, { id, price, ordered }: Goods) =>
  id === first?.id ? sum([totalPrice, -freight, ...others.map((row) => -sum([row.price * row.ordered]))]) : sum([price * ordered])

/** What is invoiced for a row of goods: the first one bears the freight. */
export const priceOf = (order: Order, goods: Goods) => sum([costOf(order, goods), goods.id === order.goods[0]?.id ? order.freight : 0])

export const amountOf = ({ rows }: { rows: readonly { amount: number }[] }) => sum(rows.map(({ amount }) => amount))

/** The applications that nobody has turned down. */
const applicationsOf = (world: World, { id }: Order) =>
  world.invoicing.applications.filter(({ orderId, status }) => orderId === id && status !== 30)

/** How much of a row of goods is being invoiced, or has been. */
export const appliedFor = (world: World, order: Order, goodsId: string) =>
  sum(applicationsOf(world, order).flatMap(({ rows }) => rows.filter((row) => row.goodsId === goodsId).map(({ amount }) => amount)))

export const openOf = (world: World, order: Order, goods: Goods) => sum([priceOf(order, goods), -appliedFor(world, order, goods.id)])

/** What nobody has applied for yet. */
export const toInvoice = (world: World, order: Order) => sum(order.goods.map((goods) => openOf(world, order, goods)))

/** So much of these rows, from the first one on. */
export function take(rows: readonly { goodsId: string; amount: number }[], most: number): { goodsId: string; amount: number }[] {
  let left = most
  return rows.flatMap(({ goodsId, amount }) => {
    const taken = Math.min(amount, left)
    left = sum([left, -taken])
    return taken > 0 ? [{ goodsId, amount: taken }] : []
  })
}

/** A part of the invoicing plan with what the book holds of it. */
export interface PlannedInvoice extends InvoiceNode {
  /** 1 not applied for, 2 applied for, 3 written and sent */
  status: 1 | 2 | 3
  applied?: { amount: number; share: number; time: string; personId: string; receiver?: InvoiceApplication['receiver'] }
  invoicedAmount: number
  records: InvoiceRecord[]
  isConfirmed: boolean
}

/** For how much of a part of the plan the next application is, or the next invoices once that has been made. */
export const wantedOf = ({ status, amount, applied, invoicedAmount }: PlannedInvoice) =>
  sum([(status === 2 && applied?.amount) || amount, -invoicedAmount])

/** How many percent of the order such an amount of a part of its plan is. */
export const shareOf = ({ share, amount: planned }: InvoiceNode, amount: number) => Math.round((share * amount) / planned)

/** The plan of an order. Applications for goods count for its parts in their order, beside those for a single part. */
export function invoicesOf(world: World, order: Order): PlannedInvoice[] {
  const booked = applicationsOf(world, order).map((application) => ({
    application,
    left: amountOf(application),
    sent: sum(application.records.filter(({ sentTime }) => sentTime).map((record) => amountOf(record))),
  }))
  return order.invoices.map((node) => {
    let room = node.amount
    const parts = [
      ...booked.filter(({ application }) => application.nodeId === node.id),
      ...booked.filter(({ application }) => !application.nodeId),
    ].flatMap((one) => {
      const amount = Math.min(room, one.left)
      if (amount <= 0) return []
      const sent = Math.min(amount, one.sent)
      room = sum([room, -amount])
      one.left = sum([one.left, -amount])
      one.sent = sum([one.sent, -sent])
      return [{ application: one.application, amount, sent }]
    })
    const [first] = parts
    const amount = sum(parts.map((part) => part.amount))
    const invoicedAmount = sum(parts.map(({ sent }) => sent))
    const records = parts.flatMap(({ application }) => application.records.filter(({ sentTime }) => sentTime))
    return {
      ...node,
      // the rest of a part that was asked for in pieces can be asked for once those have come
      status: invoicedAmount >= node.amount ? 3 : amount > invoicedAmount ? 2 : 1,
      applied: first && {
        amount,
        share: shareOf(node, amount),
        time: first.application.time,
        personId: first.application.personId,
        receiver: first.application.receiver,
      },
      invoicedAmount,
      records,
      isConfirmed: records.every((record) => record.isConfirmed),
    }
  })
}

export const paperOf = ({ invoices }: InvoiceRecord) => invoices.find(({ invoiceApplication }) => Number(invoiceApplication) === 1)

export function filesOf({ invoices }: InvoiceRecord): FileInfo[] {
  const files = invoices.flatMap(({ fileList }) => (fileList ?? []) as FileInfo[])
  return files.length ? files : [sampleFile('invoice.pdf')]
}

/** How much of it stands on invoices. */
export const writtenOf = ({ records }: InvoiceApplication, goodsId: string, except?: InvoiceRecord) =>
  sum(
    records.flatMap((record) =>
      record === except ? [] : record.rows.filter((row) => row.goodsId === goodsId).map(({ amount }) => amount),
    ),
  )

/** What has passed and is not written yet. */
export const unwrittenOf = (application: InvoiceApplication) =>
  application.rows.map(({ goodsId, amount }) => ({ goodsId, amount: sum([amount, -writtenOf(application, goodsId)]) }))

export const toWrite = (application: InvoiceApplication) => amountOf({ rows: unwrittenOf(application) })

export const findApplication = (world: World, id: unknown) => byId(world.invoicing.applications, id, '开票申请')

export function findRecord(world: World, id: unknown): { application: InvoiceApplication; record: InvoiceRecord; order: Order } {
  for (const application of world.invoicing.applications) {
    const record = application.records.find((record) => record.id === String(id))
    if (record) return { application, record, order: byId(world.orders, application.orderId, '订单') }
  }
  throw refuse('没有找到该开票记录')
}
