import type { Amount, OrderInvoiceTerm, OrderPayInfo, PayInfoEditBody } from '@/records'
import { isEmpty } from '@/utils/common'
import { optionsOnePayType, optionsPayType, payAndInvoice } from '@/utils/options'
import { blankShare, readShare, shareOf, sumOfShares, type ShareRow } from './shares'

/** When an order is paid, as a form holds it. Both kinds are kept, so that switching between them loses nothing. */
export interface PaymentTerms {
  kind: typeof AT_ONCE | typeof IN_BATCHES
  once: {
    /** One of `optionsOnePayType`. */
    condition: number | string
    days: string
  }
  batches: Batch[]
}

export interface Batch extends ShareRow {
  /** One of `optionsPayType`. */
  node: number | string
  days: string
}

export const AT_ONCE = 1
export const IN_BATCHES = 2

/** Conditions of a single payment: by the month, after both invoice and acceptance, and in advance. */
export const MONTHLY = 1
const AFTER_BOTH = 5
export const IN_ADVANCE = 6

export const blankBatch = (): Batch => ({ ...blankShare(), node: '', days: '' })

const text = (value: unknown) => String(value ?? '')

/** Reads the gateway's terms into the form. Terms that were never agreed get one blank row. */
export function readPaymentTerms({ paymentType, payInfoDisposableDto: once, payInfoBatchDtoList }: Partial<OrderPayInfo>): PaymentTerms {
  const batches = (payInfoBatchDtoList ?? []).map(({ payProportion, payNodeTime, dayNum }) => ({
    share: readShare(payProportion),
    node: payNodeTime ?? '',
    days: text(dayNum),
  }))
  return {
    kind: paymentType === IN_BATCHES ? IN_BATCHES : AT_ONCE,
    once: { condition: once?.payType ?? '', days: text(once?.dayNum) },
    batches: batches.length ? batches : [blankBatch()],
  }
}

/** The terms as the gateway takes them. */
export const writePaymentTerms = ({ kind, once, batches }: PaymentTerms, total: Amount): Omit<PayInfoEditBody['substituteVos'], 'id'> => ({
  paymentType: kind,
  payInfoBatchDtos:
    kind === AT_ONCE
      ? null
      : batches.map(({ share, node, days }) => ({
          payProportion: share,
          payNodeTime: node,
          dayNum: days,
          payMoney: shareOf(total, share),
        })),
  payInfoDisposableDto: { payType: once.condition, dayNum: once.days },
})

type Invoices = readonly Pick<OrderInvoiceTerm, 'invoiceConditionType'>[]
const invoiced = (invoices: Invoices) => invoices.map(({ invoiceConditionType }) => ({ nodeInvoice: [invoiceConditionType] }))

/** The conditions and the moments of payment that the moments of invoicing allow. */
export const conditionsFor = (invoices: Invoices) =>
  (payAndInvoice('invoiceOne', invoiced(invoices)) || optionsOnePayType).filter(({ value }) => value !== AFTER_BOTH)
export const nodesFor = (invoices: Invoices) => payAndInvoice('invoiceBatch', invoiced(invoices)) || optionsPayType

/** Whether all fields are filled in. */
export function areTermsComplete({ kind, once, batches }: PaymentTerms): boolean {
  if (kind === AT_ONCE) return !isEmpty(once.condition) && (Number(once.condition) === IN_ADVANCE || !isEmpty(once.days))
  return sumOfShares(batches) === 100 && batches.every(({ share, node, days }) => ![share, node, days].some(isEmpty))
}
