import { showSuccessToast, type FieldRule } from 'vant'
import { tellAndGoBack } from '@/composables/tellAndGoBack'
import type { LivePage } from '@/platform/livePage'
import type { ApplyInvoiceDetail, Id, InvoiceRecordItem, InvoiceUploadVo } from '@/records'
import { keepTwoDecimal } from '@/utils/common'
import { matches, money, required } from '@/utils/rules'
import { BY_CARRIER, type VoucherForm } from './voucherForm'
import { invoiceSum } from './vouchers'

/** The application, or the part of an order, that the invoices are for. */
export interface Invoiced {
  id: Id
  isQuick: boolean
  application: Partial<ApplyInvoiceDetail>
}

/** A way for the seller to hand over invoices: its fields, and how they are sent. */
export interface VoucherKind {
  pictureTip: string
  attachments: { tip: string; formats: string }
  amount: { label: string; rules: FieldRule[]; isRounded?: true }
  carrierMissing: string
  remarkRules?: FieldRule[]
  /** What is wrong with the form as a whole, though each field is right. */
  fault?: (form: VoucherForm, invoiced: Invoiced) => string | undefined
  body: (form: VoucherForm, invoiced: Invoiced) => Partial<InvoiceUploadVo>
  onDone: (page: LivePage) => unknown
}

const WRONG_AMOUNT = '请输入正确的含税金额'

/** From the invoice centre. The invoices have to add up to the planned amount. */
export const centreVoucher: VoucherKind = {
  pictureTip: '*支持JPG,PNG,GIF,JPEG格式文件,最多上传10个',
  attachments: { tip: '*支持PDF,JPG,PNG,GIF,JPEG格式文件,最多上传10个', formats: 'jpg,jpeg,png,gif,pdf' },
  amount: { label: '含税金额', rules: [required(WRONG_AMOUNT), matches(/^-?\d+(\.\d+)?$/, WRONG_AMOUNT)], isRounded: true },
  carrierMissing: '请选择公司',
  fault: ({ logisticsType, invoices }, { application }) =>
    logisticsType === BY_CARRIER && invoiceSum(invoices) !== Number(application.invoicePmtmoney)
      ? '填写的发票总金额必须与申请开票金额一致!'
      : undefined,
  body: wholeForm,
  onDone: (page) => tellAndGoBack(page, '上传成功'),
}

/** From a reminder, which stays open after the invoices have been handed over. */
export const reminderVoucher: VoucherKind = {
  pictureTip: '*支持JPG格式文件,最多上传10个',
  attachments: { tip: '*支持PDF,JPG格式文件,最多上传10个', formats: 'jpg,jpeg,png,pdf' },
  amount: { label: '含税金额(元)', rules: [required('请输入含税金额'), money()] },
  carrierMissing: '请选择物流公司',
  remarkRules: [required('请输入备注')],
  body: chosenWay,
  onDone: () => showSuccessToast({ message: '上传成功', duration: 2000 }),
}

/** Sends all fields, also those of the way of sending that is not chosen. */
function wholeForm(form: VoucherForm, { id, isQuick, application }: Invoiced): Partial<InvoiceUploadVo> {
  const { pictures, invoices, attachments, remark, ...sending } = form
  const rows = invoices.map(({ invoiceCode, amountIncludingTax }) => ({
    invoiceCode,
    amountIncludingTax: keepTwoDecimal(amountIncludingTax),
    taxRate: application.invoiceTaxRate,
  }))
  return {
    ...sending,
    invoiceRecordNode: remark,
    uploadFileSaveVos: pictures,
    invoiceRecordSaveVoList: rows,
    accessoryList: attachments,
    ...byIndex(rows),
    // quick orders have other keys for the lists
    ...(isQuick
      ? { id, invoicePhotoList: pictures, invoiceInfoList: rows, attachmentList: attachments }
      : { invoiceProportionId: id, invoiceListId: application.invoiceListId, note: remark }),
  }
}

/** The gateway wants the fields of each invoice a second time, under keys with its index. */
const byIndex = (invoices: readonly InvoiceRecordItem[]) =>
  Object.fromEntries(
    invoices.flatMap((invoice, index) =>
      (['invoiceCode', 'amountIncludingTax'] as const)
        .filter((field) => invoice[field] !== '')
        .map((field) => [`invoiceRecordSaveVoList${index}${field}`, invoice[field]]),
    ),
  )

/** Sends the fields of the chosen way of sending only. */
function chosenWay(form: VoucherForm, { id, isQuick, application }: Invoiced): Partial<InvoiceUploadVo> {
  const { logisticsType, pictures, invoices, attachments, remark: note, ...carrier } = form
  const common = { id, logisticsType, ...(isQuick ? { invoicePhotoList: pictures } : { uploadFileSaveVos: pictures }) }
  if (logisticsType !== BY_CARRIER) {
    return { ...common, note, ...(isQuick ? { attachmentList: attachments } : { accessoryList: attachments }) }
  }
  const rows = invoices.map(({ key: _key, ...invoice }) => ({ ...invoice, taxRate: application.invoiceTaxRate }))
  return { ...common, ...carrier, ...(isQuick ? { invoiceInfoList: rows } : { invoiceRecordSaveVoList: rows }) }
}
