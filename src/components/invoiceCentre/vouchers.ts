import type { FileInfo, InvoiceRecordItem, InvoiceVoucher } from '@/records'

/** The invoices that were written for an application, and how they were sent. */
export interface Voucher {
  /** A carrier sent them; otherwise the seller brought them. */
  isExpress: boolean
  pictures: FileInfo[]
  // sent by a carrier
  invoices: InvoiceRecordItem[]
  carrier?: string
  waybill?: string
  // brought by the seller
  attachments: FileInfo[]
  note?: string
}

/** Reads the answers of all four calls, which have different keys for the same things. */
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

/** The sum of invoices, added up in cents. */
export const invoiceSum = (invoices: readonly Pick<InvoiceRecordItem, 'amountIncludingTax'>[]) =>
  invoices.reduce((cents, { amountIncludingTax }) => cents + Math.round(Number(amountIncludingTax || 0) * 100), 0) / 100
