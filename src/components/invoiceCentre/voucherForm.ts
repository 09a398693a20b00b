import type { FileInfo } from '@/records'

export const BY_CARRIER = 1
const BROUGHT = 2

export const INVOICE_WAYS = [
  { label: '快递', value: BY_CARRIER },
  { label: '自送', value: BROUGHT },
] as const

/** The invoices that the seller hands over for an application. Both ways of sending are kept, so that switching loses nothing. */
export interface VoucherForm {
  logisticsType: (typeof INVOICE_WAYS)[number]['value']
  pictures: FileInfo[]
  // sent by a carrier
  invoices: WrittenInvoice[]
  logisticsCompanyId: string
  logisticsCompanyCode: string
  logisticsCompany: string
  logisticsNo: string
  // brought by the seller
  attachments: FileInfo[]
  remark: string
}

export interface WrittenInvoice {
  /** Tells the rows of the form apart. */
  key: number
  invoiceCode: string
  /** As the user typed it. */
  amountIncludingTax: string
}

let lastKey = 0
export const blankWrittenInvoice = (): WrittenInvoice => ({ key: ++lastKey, invoiceCode: '', amountIncludingTax: '' })

export const blankVoucher = (): VoucherForm => ({
  logisticsType: BY_CARRIER,
  pictures: [],
  invoices: [blankWrittenInvoice()],
  logisticsCompanyId: '',
  logisticsCompanyCode: '',
  logisticsCompany: '',
  logisticsNo: '',
  attachments: [],
  remark: '',
})
