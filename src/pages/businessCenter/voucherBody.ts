import type { ApplyInvoiceDetail, FileInfo, InvoiceUploadVo } from '@/api/records'

/** The seller's form for the invoices of an application. */
export interface VoucherForm {
  /** 1 by a carrier, 2 brought by the seller */
  logisticsType: 1 | 2
  pictures: FileInfo[]
  // by a carrier
  invoices: WrittenInvoice[]
  logisticsCompanyId: string
  logisticsCompanyCode: string
  logisticsCompany: string
  logisticsNo: string
  // brought
  attachments: FileInfo[]
  remark: string
}

export interface WrittenInvoice {
  /** Tells the rows of the form apart. */
  key: number
  invoiceCode: string
  amountIncludingTax: string
}

/** The whole form goes along, also what was filled in for the other way of sending. */
export function voucherBody(form: VoucherForm, id: string, quick: boolean, application: Partial<ApplyInvoiceDetail>): InvoiceUploadVo {
  const { pictures, invoices, attachments, remark, ...sending } = form
  const rows = invoices.map(({ invoiceCode, amountIncludingTax }) => ({
    invoiceCode,
    amountIncludingTax,
    taxRate: application.invoiceTaxRate,
  }))
  return {
    ...sending,
    invoiceRecordNode: remark,
    uploadFileSaveVos: pictures,
    invoiceRecordSaveVoList: rows,
    accessoryList: attachments,
    ...byPlace(invoices),
    // quick orders have the lists under names of their own
    ...(quick
      ? { id, invoicePhotoList: pictures, invoiceInfoList: rows, attachmentList: attachments }
      : { invoiceProportionId: id, invoiceListId: application.invoiceListId, note: remark }),
  }
}

/** The gateway has what was typed into each invoice a second time, under the place of the invoice. */
const byPlace = (invoices: readonly WrittenInvoice[]) =>
  Object.fromEntries(
    invoices.flatMap((invoice, place) =>
      (['invoiceCode', 'amountIncludingTax'] as const)
        .filter((field) => invoice[field] !== '')
        .map((field) => [`invoiceRecordSaveVoList${place}${field}`, invoice[field]]),
    ),
  )
