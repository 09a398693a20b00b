import type { InvoiceInfo } from '@/api/records'
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from './index'
import type { Goods, Order } from './orders'

/** What a seller wants to invoice of an order, and the invoices that were written for it. */
export interface InvoiceApplication {
  id: string
  code: string
  orderId: string
  personId: string
  time: string
  rows: { goodsId: string; amount: number; taxRate: number }[]
  /** 10 in approval, 20 passed, 30 refused */
  status: 10 | 20 | 30
  /** Who has passed the levels of the approval so far. */
  passes: { personId: string; time: string }[]
  records: InvoiceRecord[]
}

/** Invoices that were written together: on paper, electronic, or one of each. */
export interface InvoiceRecord {
  id: string
  time: string
  rows: { goodsId: string; amount: number }[]
  invoices: WrittenInvoice[]
  /** Empty until it has left the seller. */
  sentTime: string
  isSigned: boolean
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

export const seedInvoicing = () => ({ applications: [] as InvoiceApplication[], receivers: [] as InvoiceReceiver[] })

/** Sums of yuan, without the noise of binary fractions. */
export const sum = (amounts: readonly unknown[]) =>
  Math.round(amounts.reduce<number>((total, one) => total + Number(one || 0) * 100, 0)) / 100

export const priceOf = ({ price, ordered }: Goods) => sum([price * ordered])

/** How much of a row of goods is being invoiced, or has been. */
export const appliedFor = (world: World, order: Order, goodsId: string) =>
  sum(
    world.invoicing.applications
      .filter(({ orderId, status }) => orderId === order.id && status !== 30)
      .flatMap(({ rows }) => rows.filter((row) => row.goodsId === goodsId).map(({ amount }) => amount)),
  )

export const openOf = (world: World, order: Order, goods: Goods) => sum([priceOf(goods), -appliedFor(world, order, goods.id)])

/** How much of it stands on invoices. */
export const writtenOf = ({ records }: InvoiceApplication, goodsId: string, except?: InvoiceRecord) =>
  sum(
    records.flatMap((record) =>
      record === except ? [] : record.rows.filter((row) => row.goodsId === goodsId).map(({ amount }) => amount),
    ),
  )

export const findApplication = (world: World, id: unknown) => byId(world.invoicing.applications, id, '开票申请')

export function findRecord(world: World, id: unknown): { application: InvoiceApplication; record: InvoiceRecord; order: Order } {
  for (const application of world.invoicing.applications) {
    const record = application.records.find((record) => record.id === String(id))
    if (record) return { application, record, order: byId(world.orders, application.orderId, '订单') }
  }
  throw refuse('没有找到该开票记录')
}
