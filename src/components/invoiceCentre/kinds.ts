import { showSuccessToast, type FieldRule } from 'vant'
import { tellAndGoBack } from '@/composables/tellAndGoBack'
import type { LivePage } from '@/platform/livePage'
import type { ApplyInvoiceDetail, Id, InvoiceRecordItem, InvoiceUploadVo } from '@/records'
import { keepTwoDecimal } from '@/utils/common'
import { matches, required } from '@/utils/rules'
import { BY_CARRIER, type VoucherForm } from './voucherForm'
import { sumOf } from './vouchers'

/** What the invoices are for. */
export interface Invoiced {
  id: Id
  isQuick: boolean
  application: Partial<ApplyInvoiceDetail>
}

/** A road on which the seller hands over invoices: what it asks for, and how that is sent. */
export interface VoucherKind {
  pictureTip: string
  attachments: { tip: string; formats: string }
  amount: { label: string; rules: FieldRule[]; isRounded?: true }
  carrierMissing: string
  remarkRules?: FieldRule[]
  /** Says what is wrong with the whole, though each field is right. */
  fault?: (form: VoucherForm, invoiced: Invoiced) => string | undefined
  body: (form: VoucherForm, invoiced: Invoiced) => Partial<InvoiceUploadVo>
  onDone: (page: LivePage) => unknown
}

const WRONG_AMOUNT = '请输入正确的含税金额'

/** From the invoice centre: the invoices of an application come to what was planned. */
export const centreVoucher: VoucherKind = {
  pictureTip: '*支持JPG,PNG,GIF,JPEG格式文件,最多上传10个',
  attachments: { tip: '*支持PDF,JPG,PNG,GIF,JPEG格式文件,最多上传10个', formats: 'jpg,jpeg,png,gif,pdf' },
  amount: { label: '含税金额', rules: [required(WRONG_AMOUNT), matches(/^-?\d+(\.\d+)?$/, WRONG_AMOUNT)], isRounded: true },
  carrierMissing: '请选择公司',
  fault: ({ logisticsType, invoices }, { application }) =>
    logisticsType === BY_CARRIER && sumOf(invoices) !== Number(application.invoicePmtmoney)
      ? '填写的发票总金额必须与申请开票金额一致!'
      : undefined,
  body: wholeForm,
  onDone: (page) => tellAndGoBack(page, '上传成功'),
}

/** From a reminder, which stays open once the invoices have been handed over. */
export const reminderVoucher: VoucherKind = {
  pictureTip: '*支持JPG格式文件,最多上传10个',
  attachments: { tip: '*支持PDF,JPG格式文件,最多上传10个', formats: 'jpg,jpeg,png,pdf' },
  amount: { label: '含税金额(元)', rules: [required('请输入含税金额')] },
  carrierMissing: '请选择物流公司',
  remarkRules: [required('请输入备注')],
  body: chosenWay,
  onDone: () => showSuccessToast({ message: '上传成功', duration: 2000 }),
}

/** Everything goes along, also what was filled in for the other way of sending. */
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
    ...byPlace(rows),
    // quick orders have the lists under names of their own
    ...(isQuick
      ? { id, invoicePhotoList: pictures, invoiceInfoList: rows, attachmentList: attachments }
      : { invoiceProportionId: id, invoiceListId: application.invoiceListId, note: remark }),
  }
}

/** The gateway has what was typed into each invoice a second time, under the place of the invoice. */
const byPlace = (invoices: readonly InvoiceRecordItem[]) =>
  Object.fromEntries(
    invoices.flatMap((invoice, place) =>
      (['invoiceCode', 'amountIncludingTax'] as const)
        .filter((field) => invoice[field] !== '')
        .map((field) => [`invoiceRecordSaveVoList${place}${field}`, invoice[field]]),
    ),
  )

/** Only what belongs to the chosen way of sending goes along. */
function chosenWay(form: VoucherForm, { id, isQuick, application }: Invoiced): Partial<InvoiceUploadVo> {
  const { logisticsType, pictures, invoices, attachments, remark: note, ...carrier } = form
  const common = { id, logisticsType, ...(isQuick ? { invoicePhotoList: pictures } : { uploadFileSaveVos: pictures }) }
  if (logisticsType !== BY_CARRIER) {
    return { ...common, note, ...(isQuick ? { attachmentList: attachments } : { accessoryList: attachments }) }
  }
  const rows = invoices.map(({ key: _key, ...invoice }) => ({ ...invoice, taxRate: application.invoiceTaxRate }))
  return { ...common, ...carrier, ...(isQuick ? { invoiceInfoList: rows } : { invoiceRecordSaveVoList: rows }) }
}
