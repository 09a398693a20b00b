import type { FieldRow, Status } from '@/components/display'
import { amount, percent, total } from '@/components/fields'
import type { Amount, ApplyInvoiceDetail, InvoiceVoucher } from '@/records'
import type { Refusal } from '@/request/refusal'

const INVOICED = 3

/** The state of a node that is to be invoiced, in lists and on its page. */
export const invoiceMark = ({ status, statusName }: { status?: number; statusName?: string }): Status => ({
  kind: isInvoiced(status) ? 'done' : 'pending',
  text: statusName,
})

export const isInvoiced = (status: number | undefined) => status === INVOICED

/** One kind of applications: where they come from, and which of their facts are shown. */
export interface ApplicationKind {
  read: (given: { id: string }) => Promise<Partial<ApplyInvoiceDetail> | Refusal>
  readVoucher: (given: { id: string }) => Promise<Partial<InvoiceVoucher> | Refusal>
  rows: (application: Partial<ApplyInvoiceDetail>) => FieldRow[]
}

/** Stands behind "展开" when the card is folded. */
export const folded = (row: FieldRow): FieldRow => ({ ...row, folded: true })

/** The amount that counts here; it reads "/" as long as there is none. */
export const totalIfAny = (label: string, value?: Amount): FieldRow => (Number(value) ? total(label, value) : { label, value: '/' })

/** What was planned, and what has been applied for. */
export const amountRows = (application: Partial<ApplyInvoiceDetail>): FieldRow[] => [
  amount('原定开票\n含税金额', application.invoicePmtmoney),
  percent('原定开票比例', application.invoiceProportion),
  totalIfAny('申请开票\n含税金额', application.applyInvoicePmtmoney),
  percent('申请开票比例', application.applyInvoiceProportion),
]
