import type {
  Flag,
  Amount,
  Id,
  MaterialRow,
  OrderAcceptance,
  OrderDeliver,
  OrderFile,
  OrderFiles,
  OrderInvoiceTerm,
  OrderOtherInfo,
  OrderTarget,
  SpecialAddress,
  SpecialDelivery,
} from '@/records'
import { labelOf, optionsInvoiceType, optionsOnePayType, payAndInvoice } from '@/utils/options'
import { AT_ONCE, readPaymentTerms, type PaymentTerms } from '../../paymentTerms'
import { blankShare, readShare, type ShareRow } from '../../shares'

// The fields of the form that changes an order, as the gateway gave them or the user typed them.

export interface OrderForm {
  /** Read only. It decides which sections the form has. */
  order: Partial<OrderOtherInfo>
  total: Amount
  contract: ContractNumber
  object: SubjectTerms
  materials: MaterialRow[]
  payId: Id
  pay: PaymentTerms
  invoice: InvoiceTerms
  goods: DeliveryTerms
  agreement: string
  accept: AcceptanceTerms
  other: { projectCode: string; note: string }
  /** All business files of the order, from which sections choose theirs. */
  files: AttachedFile[]
  contractFiles: AttachedFile[]
  attached: Record<WithFiles, AttachedFile[]>
}

export interface AttachedFile extends OrderFile {
  /** Set for a file that was uploaded in this form. */
  uploadUid?: string
}

export interface ContractNumber {
  /** The number that the user gives the contract. */
  customContractCode: string
  contractCode: string
  isSign: Flag | null
}

export interface SubjectTerms {
  rows: Subject[]
  freight: Amount
  warrantyPeriod: Amount
}

/** An ordered item that is entered by hand, not in the list of materials. */
export interface Subject {
  name: string
  price: Amount
  /** One of `deliveryType`. */
  term: number | string
  /** A day for the term "具体日期", else a number of days. */
  due: Amount
}

export interface InvoiceTerms {
  openBank: string
  creditCode: string
  openAccount: string
  address: string
  rows: Invoice[]
}

export interface Invoice extends ShareRow {
  type: number | string
  rate: Amount
  /** One of `optionsInvoiceType`. */
  condition: number | string
  days: Amount
  /** The payment that the invoice follows, for `AFTER_PAYMENT`. */
  batch: Amount
}

export type Address = Omit<SpecialAddress, 'substituteDeliverablesDtoList'>

export interface DeliveryTerms {
  main: Address
  specials: SpecialAddress[]
}

export interface AcceptanceTerms {
  id: Id
  /** One of `optionsAcceptType`. */
  node: number | string
  days: Amount
  clause: string
}

/** In the order in which the form shows them. */
export const SECTIONS = {
  customer: '客户信息',
  data: '商务资料',
  object: '标的物信息',
  pay: '约定付款信息',
  invoice: '约定开票信息',
  goods: '交货信息',
  agreement: '技术协议',
  accept: '验收信息',
  other: '其他',
  reject: '驳回',
} as const
export type SectionName = keyof typeof SECTIONS

/** Sections whose terms can be given by a file instead of fields. */
export type WithFiles = 'pay' | 'invoice' | 'goods' | 'agreement' | 'accept'

export const ON_DAY = 1
export const AFTER_PAYMENT = 6

const text = (value: unknown) => String(value ?? '')

export const blankSubject = (): Subject => ({ name: '', price: '', term: '', due: '' })
export const blankInvoice = (): Invoice => ({ ...blankShare(), type: '', rate: '', condition: '', days: '', batch: '' })

export const blankForm = (): OrderForm => ({
  order: {},
  total: 0,
  contract: { customContractCode: '', contractCode: '', isSign: false },
  object: { rows: [blankSubject()], freight: '', warrantyPeriod: '' },
  materials: [],
  payId: '',
  pay: readPaymentTerms({}),
  invoice: { openBank: '', creditCode: '', openAccount: '', address: '', rows: [blankInvoice()] },
  goods: { main: { fullName: '', mobile: '', addressDetail: '' }, specials: [] },
  agreement: '',
  accept: { id: '', node: '', days: '', clause: '' },
  other: { projectCode: '', note: '' },
  files: [],
  contractFiles: [],
  attached: { pay: [], invoice: [], goods: [], agreement: [], accept: [] },
})

export const isProject = ({ order }: Pick<OrderForm, 'order'>) => order.isPurchase

// Reading

export const readSubject = ({ deliverablesName, totalPrice, nodeTime, deliveryDate, dayNum }: OrderTarget): Subject => ({
  name: text(deliverablesName),
  price: totalPrice ?? '',
  term: nodeTime ?? '',
  due: (nodeTime === ON_DAY ? deliveryDate : dayNum) ?? '',
})

export const readInvoice = (term: OrderInvoiceTerm): Invoice => ({
  share: readShare(term.invoiceProportion),
  type: term.invoiceType ?? '',
  rate: term.invoiceTaxRate ?? '',
  condition: term.invoiceConditionType ?? '',
  days: term.dayNum ?? '',
  batch: term.batch ?? '',
})

export const readAddress = ({ consigneeUserName, consigneeUserPhone, consigneeUserAddress }: Partial<OrderDeliver>): Address => ({
  fullName: text(consigneeUserName),
  mobile: text(consigneeUserPhone),
  addressDetail: text(consigneeUserAddress),
})

export const readSpecial = ({ deliverInfoDto: special }: SpecialDelivery): SpecialAddress => ({
  ...readAddress({ ...special, consigneeUserName: special.consigneeName }),
  substituteDeliverablesDtoList: special.substituteDeliverables ?? [],
})

export const readAcceptance = ({ id, acceptanceNodeTime, dayNum, acceptanceClause }: Partial<OrderAcceptance>): AcceptanceTerms => ({
  id: id ?? '',
  node: acceptanceNodeTime ?? '',
  days: dayNum ?? '',
  clause: text(acceptanceClause),
})

/** All files, and those that each section has. The gateway gives a file another id in each section. */
export function readFiles(order: OrderForm['order'], lists: OrderFiles): Pick<OrderForm, 'files' | 'contractFiles' | 'attached'> {
  // the gateway may give back what marked a file as new when it was sent
  const known = (files: AttachedFile[] = []) => files.map((file) => ({ ...file, uploadUid: undefined }))
  const business = known(lists.businessDataList)
  const contract = known(lists.contractFileInfo)
  const onOffer = (file: OrderFile) => [...business, ...contract].find(({ fileUrl }) => fileUrl === file.fileUrl)
  const attached = (files?: OrderFile[]) => known(files).map((file) => ({ ...file, id: onOffer(file)?.id ?? file.id }))
  return {
    files: order.contractType === 1 ? business : contract,
    contractFiles: contract,
    attached: {
      pay: attached(lists.payDataList),
      invoice: attached(lists.invoiceDataList),
      goods: attached(lists.deliveryDataList),
      agreement: attached(lists.technologyDataList),
      accept: attached(lists.acceptanceDataList),
    },
  }
}

// Rules

/** Such an order has one contract, which a new file replaces. Other orders collect papers. */
export const hasOneContract = ({ contractType, businessDataType }: OrderForm['order']) =>
  contractType === 2 || (contractType === 1 && businessDataType === 2)

/** The price of the goods and the freight. The list of materials counts if no items were entered by hand. */
export function totalOf({ object: { rows, freight }, materials }: Pick<OrderForm, 'object' | 'materials'>): number {
  const prices = rows.length ? rows.map(({ price }) => price) : materials.map(({ totalPrice }) => totalPrice)
  return [freight, ...prices].reduce<number>((sum, price) => sum + Math.round((Number(price) || 0) * 100), 0) / 100
}

/** The moments of invoicing that the terms of payment allow. */
export const invoicingsFor = ({ kind, once, batches }: PaymentTerms) =>
  (kind === AT_ONCE
    ? payAndInvoice('payOne', labelOf(optionsOnePayType, once.condition))
    : payAndInvoice(
        'payBatch',
        batches.map(({ node }) => ({ payNodeTime: [node] })),
      )) || optionsInvoiceType

// Materials

/** A row that has just been uploaded has no id. One of the order may have got another price meanwhile. */
const keyOf = (row: MaterialRow) => row.id ?? JSON.stringify(row)

/** The indexes at which a list holds these rows. Of equal rows, as many are found as are asked for. */
export function indexesOf(rows: readonly MaterialRow[], list: readonly MaterialRow[]): number[] {
  const left = rows.map(keyOf)
  return list.flatMap((row, index) => {
    const found = left.indexOf(keyOf(row))
    if (found >= 0) left.splice(found, 1)
    return found >= 0 ? [index] : []
  })
}

const atSpecials = (specials: readonly SpecialAddress[]) => specials.flatMap((special) => special.substituteDeliverablesDtoList)

/** The materials that go to the main address. */
export function atMainAddress(materials: readonly MaterialRow[], specials: readonly SpecialAddress[]): MaterialRow[] {
  const elsewhere = new Set(indexesOf(atSpecials(specials), materials))
  return materials.filter((_, index) => !elsewhere.has(index))
}

/**
 * The materials on offer for a special address: for a new one those at the main address, for an existing one also those
 * of all special ones.
 */
export const materialsFor = (materials: readonly MaterialRow[], specials: readonly SpecialAddress[], isNew: boolean): MaterialRow[] =>
  isNew ? atMainAddress(materials, specials) : [...atSpecials(specials).reverse(), ...atMainAddress(materials, specials)]
