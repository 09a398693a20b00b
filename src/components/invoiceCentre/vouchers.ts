import type { FileInfo, InvoiceRecordItem, InvoiceVoucher } from '@/records'

/** The invoices that were written for an application, and how they travelled. */
export interface Voucher {
  /** By a carrier; otherwise the seller brought them. */
  isExpress: boolean
  pictures: FileInfo[]
  // by a carrier
  invoices: InvoiceRecordItem[]
  carrier?: string
  waybill?: string
  // brought
  attachments: FileInfo[]
  note?: string
}

/** Reads the answers of all four calls, which keep the same things in different places. */
export function readVoucher(answer: InvoiceVoucher): Voucher | undefined {
  if (!answer.logisticsType) return undefined
  const [parcel] = [answer.logisticsList ?? []].flat()
  const papers = answer.invoiceRecord ?? answer.invoiceRecordDto
  return {
    isExpress: answer.logisticsType === 1,
    pictures: answer.uploadFileReturnDtoList ?? answer.invoicePhotoList ?? [],
    invoices: parcel?.recordDtoList ?? answer.invoiceInfoList ?? [],
    carrier: parcel?.logisticsCompany ?? answer.logisticsCompany,
    waybill: parcel?.logisticsNo ?? answer.logisticsNo,
    attachments: papers?.attachmentList ?? answer.attachmentList ?? [],
    note: answer.note ?? papers?.invoiceRecordNode ?? papers?.invoiceList?.[0]?.invoiceRecordNode,
  }
}

/** What invoices come to together, counted in cents. */
export const sumOf = (invoices: readonly Pick<InvoiceRecordItem, 'amountIncludingTax'>[]) =>
  invoices.reduce((cents, { amountIncludingTax }) => cents + Math.round(Number(amountIncludingTax || 0) * 100), 0) / 100
