/*
 * Turns a submitted order form into the stored order and its record in world.orderTerms. Rows of a
 * material list or, where there are none, rows entered by hand become materials and then goods,
 * scaled when they do not add up to the price without freight. The new price, goods and shares are
 * compared with what the order holds, and only then are payments, invoices, goods and terms
 * written. That sequence matters: the comparisons and the reuse of known ids, amounts and shipped
 * counts read the order's old values.
 */
import type { MaterialRow, PayInfoEditBody } from '@/records'
import { deliveryType, labelOf, optionsInvoiceType } from '@/utils/options'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { day } from '../world/dates'
import type { FileInfo } from '../world/files'
import { split, sum } from '../world/invoicing'
import { isSameTerm, type Goods, type InvoiceNode, type Order } from '../world/orders'
import {
  isAgreed,
  keepAgreed,
  termsOf,
  type Attached,
  type Material,
  type OrderFile,
  type OrderTerms,
  type Subject,
} from '../world/orderTerms'
import { changePayments } from './payment'

/** An order as its form hands it in, under whichever names. */
export interface GivenOrder {
  totalPrice: number | string
  freight: number | string
  /**
   * Counted in days: it ends up in warrantyDays, as 0 when blank or not a number.
   */
  warrantyPeriod: number | string
  contractCode: string
  /**
   * Left out, it keeps the stored value; contractFiles, businessFiles, technicalTerms and
   * acceptance behave the same way.
   */
  isSign?: boolean
  contractFiles?: FileInfo[]
  businessFiles?: OrderFile[]
  account: OrderTerms['account']
  payment: PayInfoEditBody['substituteVos']
  invoices: GivenInvoice[]
  addresses: GivenAddress[]
  /**
   * A section left undefined is stored as an empty list here, so its earlier files are not kept.
   */
  attached: Record<Attached, OrderFile[] | undefined>
  technicalTerms?: string
  acceptance?: { nodeName: number; dayNum: number; acceptanceClause: string }
  projectCode: string
  note: string
}

export interface GivenInvoice {
  invoiceType: number
  invoiceTaxRate: number
  invoiceProportion: number
  condition: number
  days: number
  batch?: number
}

interface GivenAddress {
  fullName: string
  mobile: string
  addressDetail: string
  isDefault: boolean
  /**
   * Mixes two kinds of rows: those with isUploadFile set belong to the material list, the others
   * were entered by hand and are read from the main address alone.
   */
  substituteDeliverablesDtoList: (MaterialRow & { nodeDelivery?: [term: string, due: string] })[]
}

/** Once they have been agreed, price, goods and shares stay. */
export function saveOrder(world: World, order: Order, given: GivenOrder): void {
  // The default address has to come first; the rest become the special addresses, each with its
  // own materials.
  const [main, ...specials] = given.addresses
  if (!main?.isDefault || !main.fullName || !main.mobile || !main.addressDetail) throw refuse('请填写收货地址')
  // An empty list adds up to 0 and is refused too, which is why invoices[0] can be read further
  // down.
  if (given.invoices.reduce((sum, { invoiceProportion }) => sum + Number(invoiceProportion), 0) !== 100)
    throw refuse('开票比例合计必须为100%')
  const terms = termsOf(world, order)

  const totalPrice = Number(given.totalPrice)
  const freight = Number(given.freight) || 0
  const rows = given.addresses.map(({ substituteDeliverablesDtoList: list }) => list.filter(({ isUploadFile }) => isUploadFile))
  // Ids are given before duplicates are merged, because both the merging and the materialIds of
  // the special addresses go by them.
  const numbered = rows.map((list) => list.map((row) => ({ ...row, id: row.id ?? newId(world), isUploadFile: 1 as const })))
  // one material may have been given to two addresses
  const uploaded = [...new Map(numbered.flat().map((row) => [row.id, row])).values()]
  // A row already known by its id is taken as it was first stored, so a second price correction
  // scales from the same figures and rounding does not pile up.
  const listed = uploaded.map((row) => terms.listed?.find(({ id }) => id === row.id) ?? row)
  // Goods have to add up to the total less freight: 1050 with 50 freight leaves 1000.
  const price = sum([totalPrice, -freight])
  const fits = sum(uploaded.map((row) => Number(row.totalPrice))) === price
  const materials = fits ? uploaded : atPrice(listed, price)
  const byHand = main.substituteDeliverablesDtoList.filter(({ isUploadFile }) => !isUploadFile)
  const taxRate = given.invoices[0]!.invoiceTaxRate
  // without a list of materials, what was entered by hand is shipped and invoiced
  const unlisted = byHand.map((row, index) => toMaterial({ ...row, taxRate }, order.goods[index]?.id ?? newId(world)))
  // Rows of the material list win; those entered by hand count only when that list is empty.
  const goods = (materials.length ? materials : atPrice(unlisted, price)).map((row) => toGoods(row, order.goods))
  const shares = given.invoices.map(({ invoiceProportion }) => Number(invoiceProportion))
  const agreed = order.invoices.map(({ share }) => share)
  // These three checks must run before anything is assigned, since they compare the order's
  // present values with the new ones.
  keepAgreed(world, order, '价格', [order.totalPrice, order.freight], [totalPrice, freight])
  // Sorted, so that merely moving rows around does not count as a change.
  keepAgreed(world, order, '物料', order.goods.map(wordsOf).sort(), goods.map(wordsOf).sort())
  keepAgreed(world, order, '开票比例', agreed, shares)
  const areKept = isAgreed(world, order)
  // The new price is passed explicitly because order.totalPrice still holds the old one, which
  // would otherwise be the default.
  changePayments(world, order, given.payment, totalPrice)

  const amounts = areKept ? order.invoices.map(({ amount }) => amount) : split(totalPrice, shares)
  order.invoices = given.invoices.map((invoice, index) => {
    // Invoices are matched by position. The id survives in any case, but name, day and condition
    // survive only when the amounts are kept and the term is unchanged.
    const known = order.invoices[index]
    const node = toInvoice(invoice, known?.id ?? newId(world), index, amounts[index]!)
    if (!known || !areKept || !isSameTerm(known.term, node.term)) return node
    return { ...node, name: known.name, day: known.day, condition: known.condition }
  })
  // invoices and parcels go by the rows as they stand
  if (!areKept) order.goods = goods
  const subjects = byHand.map(toSubject)
  // The first row entered by hand names the product and sets the delivery day; where it gives
  // neither, the order keeps what it had.
  const [subject] = subjects
  Object.assign(order, {
    totalPrice,
    productName: subject?.name || order.productName,
    deliveryDay: (subject && termOf(subject)) || order.deliveryDay,
    freight,
    warrantyDays: Number(given.warrantyPeriod) || 0,
    projectCode: given.projectCode,
    note: given.note,
    consignee: { name: main.fullName, phone: main.mobile, region: '', address: main.addressDetail },
    contractFiles: given.contractFiles ?? order.contractFiles,
  })
  const { acceptance } = given
  // Replaces the whole record, so the spread of the earlier terms is what carries over fields the
  // form does not supply.
  world.orderTerms[order.id] = {
    ...terms,
    customContractCode: given.contractCode,
    isSign: given.isSign ?? terms.isSign,
    businessFiles: (given.businessFiles ?? terms.businessFiles).map((file) => ({ ...file, id: file.id ?? newId(world) })),
    account: given.account,
    subjects,
    materials,
    listed,
    specials: specials.map(({ fullName, mobile, addressDetail }, index) => ({
      fullName,
      mobile,
      addressDetail,
      materialIds: numbered[index + 1]!.map(({ id }) => id),
    })),
    technicalTerms: given.technicalTerms ?? terms.technicalTerms,
    acceptance: acceptance ? { node: acceptance.nodeName, days: acceptance.dayNum, clause: acceptance.acceptanceClause } : terms.acceptance,
    attached: Object.fromEntries(
      Object.entries(given.attached).map(([section, files]) => [section, files ?? []]),
    ) as OrderTerms['attached'],
  }
}

/** Where only the price of the order was corrected the goods follow it. What rounding leaves over, the first row costs more. */
function atPrice(materials: Material[], price: number): Material[] {
  const listed = sum(materials.map(({ totalPrice }) => totalPrice))
  // A total of zero cannot be scaled, as the factor would divide by it.
  if (!listed || listed === sum([price])) return materials
  // Rounds down to the cent so that the other rows do not take more than their part. Two rows of 3
  // at 10.00, brought from 60 to 50, get a unit price of 8.33 and 24.99 each; the first row then
  // becomes 25.01.
  const follow = (amount: unknown) => Math.floor((Number(amount) || 0) * (price / listed) * 100) / 100
  const [first, ...others] = materials.map((row) => {
    const [unitPrice, untaxedUnitPrice] = [follow(row.unitPrice), follow(row.untaxedUnitPrice)]
    const worth = (each: number) => sum([each * Number(row.deliverablesNum)])
    return { ...row, unitPrice, untaxedUnitPrice, totalPrice: worth(unitPrice), untaxedPrice: worth(untaxedUnitPrice) }
  })
  // Takes what the other rows leave, so the total matches the price exactly even though the first
  // row may differ from unit price times quantity.
  const totalPrice = sum([price, ...others.map((row) => -row.totalPrice)])
  const untaxedPrice = sum([totalPrice / (1 + Number(first!.taxRate || 0) / 100)])
  return [{ ...first!, totalPrice, untaxedPrice }, ...others]
}

/**
 * What counts as a change to agreed goods: brand, unit and tax rate are not compared.
 */
const wordsOf = ({ id, name, model, price, ordered }: Goods) => [id, name, model, price, ordered].join(' ')

/** "2026-12-28", or "合同签订后30天" */
const termOf = ({ term, due }: Subject) => (Number(term) === ON_DAY ? String(due) : due && `${labelOf(deliveryType, Number(term))}${due}天`)
/**
 * With this term, due is itself the date; with others it is a number of days put after the term's
 * label.
 */
const ON_DAY = 1

/**
 * Without nodeDelivery both parts are blank, termOf yields a blank too, and saveOrder falls back
 * to the earlier delivery day.
 */
const toSubject = ({ deliverablesName, totalPrice = '', nodeDelivery: [term, due] = ['', ''] }: Row): Subject => ({
  name: deliverablesName,
  price: totalPrice,
  term,
  due,
})
type Row = GivenAddress['substituteDeliverablesDtoList'][number]

/**
 * The quantity is fixed at 1, so the row's total price can serve as its unit price.
 */
const toMaterial = (row: Row, id: string): Material => ({
  ...row,
  id,
  deliverablesNum: 1,
  deliverablesUnit: '项',
  unitPrice: row.totalPrice,
  isUploadFile: 1,
})

/** What has been shipped of it stays counted. */
const toGoods = (row: Material, before: readonly Goods[]): Goods => ({
  ...(before.find(({ id }) => id === row.id) ?? { shipped: 0, received: 0, abnormal: 0, accepted: 0 }),
  id: row.id,
  name: row.deliverablesName,
  model: row.deliverablesModel ?? '',
  brand: row.deliverablesBrand ?? '',
  unit: row.deliverablesUnit ?? '',
  price: Number(row.unitPrice) || 0,
  taxRate: Number(row.taxRate) || 0,
  ordered: Number(row.deliverablesNum) || 0,
})

/**
 * Builds the node afresh, with its day worked out from the given days; saveOrder puts the known
 * day back where the term still holds. A batch of 0 or none becomes undefined.
 */
const toInvoice = (given: GivenInvoice, id: string, index: number, amount: number): InvoiceNode => ({
  id,
  name: `第${index + 1}次开票`,
  share: Number(given.invoiceProportion),
  amount,
  taxRate: Number(given.invoiceTaxRate),
  invoiceType: Number(given.invoiceType) === 1 ? 1 : 2,
  day: day(Number(given.days)),
  condition: labelOf(optionsInvoiceType, given.condition),
  term: { node: Number(given.condition), days: Number(given.days) },
  batch: Number(given.batch) || undefined,
})
