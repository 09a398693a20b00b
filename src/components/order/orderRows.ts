/*
 * Turns an order's details into the status and the field rows that its page shows, for bought and
 * sold quick orders and for projects. A status comes from looking up the order's numeric state in
 * a table of kinds, with the word passed along beside it. Rows are put together from small shared
 * builders, so a change in one of these reaches each kind of order that spreads it. Nothing here
 * keeps state; the rows follow from the arguments alone.
 */
import type { OrderChangeVersion } from '@/records'
import type { FieldRow, Status, StatusKind } from '@/components/display'
import { files, text, total, unit } from '@/components/fields'
import { soldQuickState } from '@/components/centre/kinds'
import type { OrderDetails } from './order'

// What stands at the head of an order's page: its state, and its own fields row by row.

const RED = '#FF6565'

/** The colour of a state; all others are waiting. */
const quickKinds: Record<number, StatusKind> = { 1: 'refused', 3: 'refused', 5: 'refused', 6: 'underway', 8: 'done' }
/**
 * Projects count their states differently: 5 is refused for a quick order but done here, so each
 * table must stay with its own status field.
 */
const projectKinds: Record<number, StatusKind> = { 1: 'refused', 2: 'refused', 4: 'underway', 5: 'done' }

/**
 * With `quickKinds`, 3 gives a refused status in red, while 2 has no entry and becomes pending
 * without a colour.
 */
function state(kinds: typeof quickKinds, status: number | undefined, word = ''): Status {
  // Details are empty until the order has arrived; without this line the fallback below would show
  // them as pending.
  if (status === undefined) return { text: '/' }
  const kind = kinds[status] ?? 'pending'
  return { kind, text: word, color: kind === 'refused' ? RED : undefined }
}

export const boughtQuickStatus = (order: OrderDetails) => state(quickKinds, order.status, order.statusName)

/** The seller reads the words of the sales lists. Where those lack a state, the gateway's word is shown. */
export function soldQuickStatus(order: OrderDetails): Status {
  const listed = soldQuickState(order)
  // Only the word can come from the sales lists; kind and colour still follow `quickKinds`.
  return state(quickKinds, order.status, listed.kind ? listed.text : order.statusName)
}

export const projectStatus = (order: OrderDetails) => state(projectKinds, order.orderStatus, order.orderStatusName)

/** Keys of rows that some pages leave out or show differently. */
export const REVIEW = 'review'
export const REFUSAL = 'refusal'

/**
 * Copies each row, so the objects passed in stay unfolded.
 */
const folded = (...rows: FieldRow[]): FieldRow[] => rows.map((row) => ({ ...row, folded: true }))
/**
 * Gives a list rather than a row, so that spreading it adds nothing when there is no reason.
 */
export const refusal = (reason: string | undefined): FieldRow[] => (reason ? [{ ...text('驳回原因', reason), key: REFUSAL }] : [])

const quickHead = (order: OrderDetails) => [text('订单编号', order.mingOrderCode), text('货物描述', order.productName)]
const project = (order: OrderDetails) => [text('项目名称', order.projectName), text('项目编号', order.projectCode)]
const warranty = (order: OrderDetails) => unit('质保期', order.warrantyPeriod, '天')
const quickPapers = (order: OrderDetails) => [
  ...refusal(order.refuseReason),
  files('合同附件', order.purchaseList),
  files('物料价格单', order.materialPriceList),
  files('报价单', order.priceSheetList),
  text('备注', order.note),
]

export const boughtQuickRows = (order: OrderDetails) => [
  ...quickHead(order),
  ...folded(total('总价', order.totalPrice)),
  ...project(order),
  ...folded(
    text('交货期', order.delivery),
    text('创建人', order.createName),
    text('创建时间', order.createTime),
    warranty(order),
    { ...text('审核状态', order.companyStatusName), key: REVIEW },
    ...quickPapers(order),
  ),
]

export const soldQuickRows = (order: OrderDetails) => [
  ...quickHead(order),
  ...project(order),
  ...folded(text('交货期', order.delivery), warranty(order), total('总价', order.totalPrice), ...quickPapers(order)),
]

/** `version` holds the dates and files after a change of the order. */
export function projectRows(order: OrderDetails, version: OrderChangeVersion | undefined, price: string, belongsTo: FieldRow[] = []) {
  const current = version ?? order
  // Tags rows only when a version is shown. They are folded afterwards, so such a row carries both
  // marks.
  const versioned = (...rows: FieldRow[]) => (version ? rows.map((row) => ({ ...row, tag: '新' })) : rows)
  return [
    text('订单编号', order.orderCode),
    ...belongsTo,
    ...folded(text('所属行业', order.seIndustry)),
    ...project(order),
    ...folded(
      text('标题', order.projectTitle),
      text('客户名称', order.clientName),
      warranty(order),
      text('地区', order.regionName),
      total(price, order.pactMoney),
      ...versioned(text('发货时间', current.projectDeltime), text('最终交付时间', current.projectEtime)),
      text('项目签署时间', order.projectStime),
      { ...text('审核状态', order.saasStatusName), key: REVIEW },
      ...refusal(order.orderStatusRemark),
      ...versioned(files('技术协议', current.technologyFileList), files('合同附件', current.contractFileList)),
      text('生效条件', order.effectiveCondition),
      text('备注', order.note),
    ),
  ]
}
