import { kinds } from '@/components/form/tidy'
import { blankDelivery, METHODS, readDelivery, type DeliveryKind } from '@/pages/needDefault/components/goods/deliveryRows'
import type { DeliverTypeInfo, FileInfo, Id, InvoiceInfo, InvoiceRow, InvoiceSaveBody, SendInvoiceBody } from '@/records'
import { readAmount } from '@/utils/common'
import { isBlank, left } from '@/utils/quantities'
import { sumOf } from './useAmounts'

/** A paper invoice goes by a logistics company, or the seller brings it. */
export const PAPER: DeliveryKind = {
  methods: METHODS.filter(({ value }) => value !== 2),
  withPlate: 3,
  withPhotos: [1, 2, 3],
  oneCarrier: false,
}

/** The fields for the invoices of one kind. */
export interface InvoiceForm {
  /** Set for an invoice that the gateway has already. */
  known: Pick<InvoiceInfo, 'id' | 'isMaster'>
  amountIncludingTax: string
  invoiceCount: string
  /** Invoice numbers, joined by ",". */
  invoiceCodeList: string
}

export interface Receiver {
  collectUserName: string
  collectUserMobile: string
  collectAddress: string
  /** The receiver is saved for later invoices. */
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
  // the gateway gives a single number as a number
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

/** The receiver of an invoice that is corrected has been saved before. */
export const readPaper = (invoice: InvoiceInfo, isCorrection = false): PaperForm => ({
  ...readForm(invoice),
  delivery: readWay(invoice),
  receiver: readReceiver(invoice, !isCorrection && !!invoice.isSaveReceiver),
})
export const readElectronic = (invoice: InvoiceInfo): ElectronicForm => ({ ...readForm(invoice), files: invoice.fileList ?? [] })

/** Between the numbers that they type, people put what their keyboard has. */
const SEPARATORS = /[\s,，、;；]+/
/** Each number once. */
const numbersIn = (text: string) => [...new Set(text.split(SEPARATORS).map(kinds.code.typed).filter(Boolean))].join()

/** Adds a run of numbers to those in the form. */
export const withNumbers = <Form extends InvoiceForm>(form: Form, numbers: string): Form => ({
  ...form,
  invoiceCodeList: numbersIn(`${form.invoiceCodeList},${numbers}`),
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
  invoiceCodeList: numbersIn(invoiceCodeList),
})

/** The amount of an application's row that has not been invoiced yet. */
export const notWritten = ({ applyAmount, invoicedAmount }: InvoiceRow) => left(applyAmount, invoicedAmount)

/** The chosen rows and the forms. A kind whose block is closed is missing. */
export interface Writing {
  chosen: readonly { row: InvoiceRow; amount: number | string; fault?: string }[]
  paper?: PaperForm
  electronic?: ElectronicForm
}

/** The fault that concerns more than one field; the fields check the others. */
export function faultOf({ chosen, paper, electronic }: Writing): string {
  if (!chosen.length) return '请先选择需要开票的物料信息'
  if (!paper && !electronic) return '纸质发票或电子发票至少需要填写一条'
  const wrong = chosen.find(({ amount, fault }) => fault || isBlank(amount))
  if (wrong) return wrong.fault ?? '选择的物料开票金额不能为空'
  const written = [paper, electronic].flatMap((invoice) => (invoice ? [invoice.amountIncludingTax || 0] : []))
  // "50.5.0" is no amount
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
