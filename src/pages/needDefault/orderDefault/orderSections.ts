/*
 * Turns the records of an order into labelled fields and titled blocks for display, without asking
 * the gateway or keeping state. Each builder works from the record it is given, and codes become
 * words through `labelOf` and the option lists. Single payments also need the order's own record,
 * since their amount is taken from its total. The test for materials treats a row without the flag
 * as a material, and the reader of the edit form splits its rows by the same test.
 */
import type {
  MaterialRow,
  OrderDeliver,
  OrderInvoiceTerm,
  OrderOtherInfo,
  OrderParty,
  OrderPayInfo,
  OrderTarget,
  PayBatch,
} from '@/records'
import type { Field } from '@/components/display'
import { amount, onceKnown, percent, text } from '@/components/fields'
import type { Answer } from '@/composables/useAnswer'
import { isEmpty } from '@/utils/common'
import { deliveryType, invoiceType, labelOf, optionsInvoiceType, optionsOnePayType, optionsPayType } from '@/utils/options'

// The sections of an order, as pages show them to read.

export interface Block {
  title?: string
  fields: (Field & { wide?: boolean })[]
}

/** The other company of the order: the buyer sees the supplier, the supplier the customer. */
export function partyRows({ supplierName, supplierRate, userLinkName, userLinkPhone }: Partial<OrderParty>, isBuyer: boolean): Field[] {
  const party = isBuyer ? '供应商' : '客户'
  return [
    text(`${party}名称`, supplierName),
    text('税号', supplierRate),
    text(`${party}负责人`, userLinkName),
    text('负责人手机号', userLinkPhone),
  ]
}

export const deliverRows = ({ consigneeUserName, consigneeUserPhone, consigneeUserAddress }: Partial<OrderDeliver>): Field[] => [
  text('收件人', consigneeUserName),
  text('联系电话', consigneeUserPhone),
  text('详细地址', consigneeUserAddress),
]

/** Whether a row is from the list of materials. Others are items that were entered by hand. */
export const isMaterial = ({ isUploadFile }: MaterialRow) => isUploadFile !== false

export const subjectBlock = (row: OrderTarget): Block => ({
  title: row.deliverablesName,
  fields: [amount('含税价', row.totalPrice), { label: '交货时间节点', value: deliveryTerm(row) }],
})

/** "2026-12-28", or "合同签订后30天" */
function deliveryTerm({ nodeTime, deliveryDate, dayNum }: OrderTarget): string {
  // A slash needs both to be empty. A node without days goes on and gives its label alone.
  if (isEmpty(nodeTime) && isEmpty(dayNum)) return '/'
  // Node 1 is a fixed day, so `dayNum` is ignored. The first ten characters drop a time:
  // "2026-12-28 00:00:00" gives "2026-12-28".
  if (nodeTime === 1) return deliveryDate?.slice(0, 10) || '/'
  const node = labelOf(deliveryType, nodeTime)
  return node && !isEmpty(dayNum) ? `${node}${dayNum}天` : node
}

/** A block for each payment. A single payment is always the whole total. */
export function paymentBlocks(
  { paymentType, payInfoDisposableDto, payInfoBatchDtoList }: Partial<OrderPayInfo>,
  order: Pick<Answer<Partial<OrderOtherInfo>>, 'state' | 'value'>,
): Block[] {
  // A missing type also counts as instalments, and without a list there are no blocks.
  if (paymentType !== 1) return (payInfoBatchDtoList ?? []).map(instalment)
  if (isEmpty(payInfoDisposableDto)) return []
  const condition = labelOf(optionsOnePayType, payInfoDisposableDto?.payType)
  return [
    { fields: [text('付款条件', condition), text('付款比例', '100%'), ...onceKnown(order, [amount('付款金额', order.value?.sumMoney)])] },
  ]
}

/**
 * `index` comes from `map` and starts at 0, so the first payment shows as 1. Without days the
 * condition is left out, even if its node is known.
 */
const instalment = ({ payNodeTime, dayNum, payProportion, payMoney }: PayBatch, index: number): Block => {
  const node = labelOf(optionsPayType, payNodeTime)
  return {
    fields: [
      text('付款笔数', index + 1),
      text('付款条件', node && !isEmpty(dayNum) && `${node} ${dayNum}天`),
      percent('付款比例', payProportion),
      amount('付款金额', payMoney),
    ],
  }
}

export function invoiceBlock(term: OrderInvoiceTerm): Block {
  const condition = invoiceCondition(term)
  return {
    title: labelOf(invoiceType, term.invoiceType) || '/',
    fields: [
      percent('税率', term.invoiceTaxRate),
      percent('开票比例', term.invoiceProportion),
      { ...text('开票条件', condition), wide: condition.length > 10 },
      amount('开票金额', term.invoicePmtmoney),
    ],
  }
}

/**
 * Gives an empty string, not undefined, when a part is missing, because `invoiceBlock` reads its
 * length. Type 6 names the payment it follows: batch 2 and 30 days give "收到第2笔款项后30天", 11
 * characters and therefore wide; with 5 days it has 10 and is not.
 */
function invoiceCondition({ invoiceConditionType, dayNum, batch }: OrderInvoiceTerm): string {
  const node = invoiceConditionType === 6 ? `收到第${batch ?? ''}笔款项后` : labelOf(optionsInvoiceType, invoiceConditionType)
  return node && !isEmpty(dayNum) ? `${node}${dayNum}天` : ''
}
