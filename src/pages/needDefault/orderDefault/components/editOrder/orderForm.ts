import type {
  Amount,
  Flag,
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
import { isEmpty } from '@/utils/common'
import { labelOf, optionsInvoiceType, optionsOnePayType, payAndInvoice } from '@/utils/options'
import { areTermsComplete, AT_ONCE, readTerms, type PaymentTerms } from '../../paymentTerms'
import { blankShare, sumOfShares, type ShareRow } from '../../shares'

// An order as the form that changes it holds it. Fields hold what was typed, or what the gateway gave.

export interface OrderForm {
  /** What the form does not change, and what decides which sections it has. */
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
  /** Files that sections can refer to. */
  files: AttachedFile[]
  contractFiles: AttachedFile[]
  attached: Record<WithFiles, AttachedFile[]>
}

export interface AttachedFile extends OrderFile {
  /** Of a file that has been uploaded here. */
  uploadUid?: string
}

export interface ContractNumber {
  /** The user's own number. */
  customContractCode: string
  contractCode: string
  isSign: Flag | null
}

export interface SubjectTerms {
  rows: Subject[]
  freight: Amount
  warrantyPeriod: Amount
}

/** What the order is about, as somebody enters it by hand. */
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
  /** The payment that it follows, for `AFTER_PAYMENT`. */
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

/** The sections in their order. */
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
export type Section = keyof typeof SECTIONS

/** Sections whose terms may stand in a file. */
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
  pay: readTerms({}),
  invoice: { openBank: '', creditCode: '', openAccount: '', address: '', rows: [blankInvoice()] },
  goods: { main: { fullName: '', mobile: '', addressDetail: '' }, specials: [] },
  agreement: '',
  accept: { id: '', node: '', days: '', clause: '' },
  other: { projectCode: '', note: '' },
  files: [],
  contractFiles: [],
  attached: { pay: [], invoice: [], goods: [], agreement: [], accept: [] },
})

export const isProject = ({ order }: Pick<OrderForm, 'order'>) => Number(order.isPurchase) === 1

// Reading

export const readSubject = ({ deliverablesName, totalPrice, nodeTime, deliveryDate, dayNum }: OrderTarget): Subject => ({
  ...blankSubject(),
  name: text(deliverablesName),
  price: totalPrice ?? '',
  term: nodeTime ?? '',
  due: (Number(nodeTime) === ON_DAY ? deliveryDate : dayNum) ?? '',
})

export const readInvoice = (term: OrderInvoiceTerm): Invoice => ({
  ...blankInvoice(),
  share: text(term.invoiceProportion),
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

/** The files on offer, and those that each section has. A section's own record of a file has another id. */
export function readFiles(order: OrderForm['order'], lists: OrderFiles): Pick<OrderForm, 'files' | 'contractFiles' | 'attached'> {
  const business = lists.businessDataList ?? []
  const contract = lists.contractFileInfo ?? []
  const onOffer = (file: OrderFile) => [...business, ...contract].find(({ fileUrl }) => fileUrl === file.fileUrl)
  const attached = (files: OrderFile[] | undefined) => (files ?? []).map((file) => ({ ...file, id: onOffer(file)?.id ?? file.id }))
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

/** The order is written down in one contract, and a newer one takes its place. Otherwise papers are added. */
export const hasOneContract = ({ contractType, businessDataType }: OrderForm['order']) =>
  contractType === 2 || (contractType === 1 && businessDataType === 2)

/** What the contract comes to: the goods and the freight. Materials count where nothing has been entered by hand. */
export function totalOf({ object: { rows, freight }, materials }: Pick<OrderForm, 'object' | 'materials'>): number {
  const prices = rows.length ? rows.map(({ price }) => price) : materials.map(({ totalPrice }) => totalPrice)
  return [freight, ...prices].reduce<number>((sum, price) => sum + Math.round((Number(price) || 0) * 100), 0) / 100
}

/** The moments of invoicing on offer: those that go with the terms of payment. */
export const invoicingsFor = ({ kind, once, batches }: PaymentTerms) =>
  (kind === AT_ONCE
    ? payAndInvoice('payOne', labelOf(optionsOnePayType, once.condition))
    : payAndInvoice(
        'payBatch',
        batches.map(({ node }) => ({ payNodeTime: [node] })),
      )) || optionsInvoiceType

const filled = (...values: unknown[]) => !values.some(isEmpty)

/** Whether a section lacks nothing. Those that are not listed here never do. */
export const isComplete: Partial<Record<Section, (form: OrderForm) => boolean>> = {
  object: ({ object }) => object.rows.every(({ name, price }) => filled(name, price)),
  pay: ({ pay }) => areTermsComplete(pay),
  invoice: ({ invoice: { openBank, creditCode, openAccount, address, rows } }) =>
    filled(openBank, creditCode, openAccount, address) &&
    sumOfShares(rows) === 100 &&
    rows.every(
      ({ type, rate, share, condition, days, batch }) =>
        filled(type, rate, share, condition, days) && (Number(condition) !== AFTER_PAYMENT || filled(batch)),
    ),
  goods: ({ goods: { main, specials } }) =>
    filled(main.fullName, main.mobile, main.addressDetail) &&
    specials.every(
      ({ fullName, mobile, addressDetail, substituteDeliverablesDtoList: materials }) =>
        filled(fullName, mobile) && (filled(addressDetail) || materials.length > 0),
    ),
  agreement: ({ agreement }) => filled(agreement),
  accept: (form) => !isProject(form) || filled(form.accept.node, form.accept.days, form.accept.clause),
}

// Materials

/** At which places of a list these rows stand. Equal rows are told apart by their number only. */
export function placesOf(rows: readonly MaterialRow[], list: readonly MaterialRow[]): number[] {
  const left = rows.map((row) => JSON.stringify(row))
  return list.flatMap((row, place) => {
    const found = left.indexOf(JSON.stringify(row))
    if (found >= 0) left.splice(found, 1)
    return found >= 0 ? [place] : []
  })
}

const atSpecials = (specials: readonly SpecialAddress[]) => specials.flatMap((special) => special.substituteDeliverablesDtoList)

/** The materials that go to the main address. */
export function atMainAddress(materials: readonly MaterialRow[], specials: readonly SpecialAddress[]): MaterialRow[] {
  const elsewhere = new Set(placesOf(atSpecials(specials), materials))
  return materials.filter((_, place) => !elsewhere.has(place))
}

/** What a special address may take: a new one what is left, an old one also what has gone to any of them. */
export const materialsFor = (materials: readonly MaterialRow[], specials: readonly SpecialAddress[], isNew: boolean): MaterialRow[] =>
  isNew ? atMainAddress(materials, specials) : [...atSpecials(specials).reverse(), ...atMainAddress(materials, specials)]
