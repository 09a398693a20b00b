import { blankDelivery, METHODS, readDelivery, type DeliveryKind } from '@/pages/needDefault/components/goods/deliveryRows'
import type { DeliverTypeInfo, FileInfo, Id, InvoiceInfo, InvoiceRow, InvoiceSaveBody, SendInvoiceBody } from '@/records'
import { readAmount } from '@/utils/common'
import { isBlank, left } from '@/utils/quantities'
import { sumOf } from './useAmounts'

/** An invoice on paper goes by a logistics company, or the seller brings it. */
export const PAPER: DeliveryKind = {
  methods: METHODS.filter(({ value }) => value !== 2),
  withPlate: 3,
  withPhotos: [1, 2, 3],
  oneCarrier: false,
}

/** What is typed of the invoices of one kind. */
export interface InvoiceForm {
  /** Known for an invoice that the gateway has already. */
  known: Pick<InvoiceInfo, 'id' | 'isMaster'>
  amountIncludingTax: string
  invoiceCount: string
  /** Numbers, joined by ",". */
  invoiceCodeList: string
}

export interface Receiver {
  collectUserName: string
  collectUserMobile: string
  collectAddress: string
  /** Is kept for later invoices. */
  isSaveReceiver: boolean
}

export interface PaperForm extends InvoiceForm {
  delivery: DeliverTypeInfo
  receiver: Receiver
}

export interface ElectronicForm extends InvoiceForm {
  files: FileInfo[]
}

const blankForm = (): InvoiceForm => ({ known: {}, amountIncludingTax: '', invoiceCount: '', invoiceCodeList: '' })
export const blankReceiver = (): Receiver => ({ collectUserName: '', collectUserMobile: '', collectAddress: '', isSaveReceiver: false })
export const blankPaper = (): PaperForm => ({ ...blankForm(), delivery: blankDelivery(), receiver: blankReceiver() })
export const blankElectronic = (): ElectronicForm => ({ ...blankForm(), files: [] })

const readForm = ({ id, isMaster, amountIncludingTax, invoiceCount, invoiceCodeList }: InvoiceInfo): InvoiceForm => ({
  known: { id, isMaster },
  amountIncludingTax: String(amountIncludingTax ?? ''),
  invoiceCount: String(invoiceCount ?? ''),
  // a single number may come as one
  invoiceCodeList: String(invoiceCodeList ?? ''),
})

export const readReceiver = (
  { collectUserName, collectUserMobile, collectAddress }: Partial<InvoiceInfo>,
  isSaveReceiver = false,
): Receiver => ({
  collectUserName: collectUserName ?? '',
  collectUserMobile: collectUserMobile ?? '',
  collectAddress: collectAddress ?? '',
  isSaveReceiver,
})

export const readWay = ({ sendType, deliverTypeInfoJsonDtoList: sendDataList }: Partial<InvoiceInfo>) =>
  readDelivery({ sendType, sendDataList })

/** What comes back to be written `again` has its receiver kept already. */
export const readPaper = (invoice: InvoiceInfo, again = false): PaperForm => ({
  ...readForm(invoice),
  delivery: readWay(invoice),
  receiver: readReceiver(invoice, !again && !!invoice.isSaveReceiver),
})
export const readElectronic = (invoice: InvoiceInfo): ElectronicForm => ({ ...readForm(invoice), files: invoice.fileList ?? [] })

/** Adds a run of numbers to those that stand there. */
export const withNumbers = <Form extends InvoiceForm>(form: Form, numbers: string): Form => ({
  ...form,
  invoiceCodeList: [form.invoiceCodeList, numbers].filter(Boolean).join(),
})

/** The receiver as the gateway takes it. */
export const receiverBody = ({
  isSaveReceiver,
  ...receiver
}: Receiver): Omit<Receiver, 'isSaveReceiver'> & Pick<SendInvoiceBody, 'isSaveReceiver'> => ({
  ...receiver,
  isSaveReceiver: isSaveReceiver || '',
})

const common = ({ known, amountIncludingTax, invoiceCount, invoiceCodeList }: InvoiceForm) => ({
  ...known,
  amountIncludingTax,
  invoiceCount,
  invoiceCodeList,
})

/** What can still be invoiced of a row that was applied for. */
export const notWritten = ({ applyAmount, invoicedAmount }: InvoiceRow) => left(applyAmount, invoicedAmount)

/** What has been chosen and typed; a kind that is closed is missing. */
export interface Writing {
  chosen: readonly { row: InvoiceRow; amount: number | string }[]
  paper?: PaperForm
  electronic?: ElectronicForm
}

/** Why it can't be saved, as far as it concerns more than one field. */
export function faultOf({ chosen, paper, electronic }: Writing): string {
  if (!chosen.length) return '请先选择需要开票的物料信息'
  if (!paper && !electronic) return '纸质发票或电子发票至少需要填写一条'
  if (chosen.some(({ amount }) => isBlank(amount))) return '选择的物料开票金额不能为空'
  const written = [paper, electronic].flatMap((invoice) => (invoice ? [invoice.amountIncludingTax || 0] : []))
  // "50.5.0" is no amount, and fits nothing
  const isWrong = written.some((amount) => readAmount(amount) === undefined)
  return !isWrong && sumOf(written) === sumOf(chosen.map(({ amount }) => amount)) ? '' : '发票金额与本次开票金额不匹配'
}

export function saveBody({ chosen, paper, electronic }: Writing, ids: { applyId: Id; invoiceId: Id }): InvoiceSaveBody {
  return {
    ...ids,
    type: 0,
    idAndInvoiceAmountVoList: chosen.map(({ row: { id, applyAmount, deliverablesName: materialName, taxRate }, amount }) => ({
      id,
      invoiceAmount: amount,
      applyAmount,
      materialName,
      taxRate,
    })),
    invoiceInfoDtoList: [
      ...(paper
        ? [
            {
              ...common(paper),
              sendType: paper.delivery.sendType,
              deliverTypeInfoJsonDtoList: paper.delivery.sendDataList,
              ...receiverBody(paper.receiver),
              invoiceApplication: 1 as const,
            },
          ]
        : []),
      ...(electronic ? [{ ...common(electronic), fileList: electronic.files, invoiceApplication: 2 as const }] : []),
    ],
  }
}
