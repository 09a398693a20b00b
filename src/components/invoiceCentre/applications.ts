import type { FieldRow, Status } from '@/components/display'
import { amount, percent, total } from '@/components/fields'
import type { Amount, ApplyInvoiceDetail, InvoiceVoucher } from '@/records'
import type { Refusal } from '@/request/refusal'

const INVOICED = 3

/** The state of a plan's invoice, in lists and on its page. */
export const invoiceMark = ({ status, statusName }: { status?: number; statusName?: string }): Status => ({
  kind: isInvoiced(status) ? 'done' : 'pending',
  text: statusName,
})

export const isInvoiced = (status: number | undefined) => status === INVOICED

/** One kind of applications: the call that reads them, and the rows that show them. */
export interface ApplicationKind {
  read: (given: { id: string }) => Promise<Partial<ApplyInvoiceDetail> | Refusal>
  readVoucher: (given: { id: string }) => Promise<Partial<InvoiceVoucher> | Refusal>
  rows: (application: Partial<ApplyInvoiceDetail>) => FieldRow[]
}

/** A row that shows after a tap on "展开". */
export const folded = (row: FieldRow): FieldRow => ({ ...row, folded: true })

/** The main amount, or "/" as long as there is none. */
export const totalIfAny = (label: string, value?: Amount): FieldRow => (Number(value) ? total(label, value) : { label, value: '/' })

/** The planned amount, and the part that has been applied for. */
export const amountRows = (application: Partial<ApplyInvoiceDetail>): FieldRow[] => [
  amount('原定开票\n含税金额', application.invoicePmtmoney),
  percent('原定开票比例', application.invoiceProportion),
  totalIfAny('申请开票\n含税金额', application.applyInvoicePmtmoney),
  percent('申请开票比例', application.applyInvoiceProportion),
]
