/*
 * Puts together what an approver sees of an order: how it is loaded, its rows, its panels and the
 * decision to take. The panels come mostly from the buyer's and seller's own pages and pass
 * through `toRead`, which wraps their `load` and strips the result down to what can be read.
 * Panels written here pass through it too, so all but the supplier and consignee panels of a quick
 * order get the same treatment.
 */
import { orderApi } from '@/api/orderApi'
import { amount, date, text } from '@/components/fields'
import { projectPanels, quickPanels, shipments } from '@/components/order/boughtOrders'
import { boughtQuick, boughtTender, soldSubcontract, type Decision } from '@/components/order/decisions'
import { acceptance, change, deliverable, parcel, pieces, truck, warranty } from '@/components/order/goodsRecords'
import type { OrderPageKind } from '@/components/order/order'
import { boughtQuickRows, projectRows, REVIEW } from '@/components/order/orderRows'
import { drawn, ifRead, list, type PanelKind, type Records } from '@/components/order/panels'
import type { OrderRecord } from '@/components/order/record'
import { soldProjectPanels } from '@/components/order/soldOrders'
import { refused } from '@/request/refusal'

/** One kind of orders as the approver's page shows it. */
interface OrderToApprove extends Pick<OrderPageKind, 'load' | 'rows' | 'panels'> {
  /**
   * What the approver can decide, taken over from the kinds of orders in `decisions`.
   */
  decision: Decision
  /** The page shows how far the approval has come. */
  showsFlow?: boolean
}

/**
 * A panel to read only: as it is after the last change, without states and buttons. `arrange` makes further changes, and
 * decides where the total stands.
 */
export const toRead = (
  { title, showsCount, tabs, versioned, load }: PanelKind,
  arrange?: (records: Records, total?: OrderRecord) => Records,
): PanelKind => ({
  title,
  showsCount,
  tabs,
  // `versioned` is used up here and not handed on, so the new panel shows a single version as a
  // plain list.
  async load(id, order) {
    const content = await load(id, order)
    // A refusal goes back untouched, since it has no lists to read.
    if (refused(content)) return content
    const { lists, total } = content
    // only the cards of shipments can be opened from here
    const read = ({ title, fields, twoColumns, open }: OrderRecord) => ({ title, fields, twoColumns, open: tabs && open })
    // A versioned panel keeps its last list: of three versions only the third remains, and no
    // versions give no lists. `arrange` runs before `read`, so it still sees the complete records.
    // Once it is given, the separate total is dropped even if `arrange` ignores it, because
    // placing the total is then its task.
    return {
      lists: (versioned ? lists.slice(-1) : lists).map((list) =>
        ifRead(list, (records) => (arrange?.(records, total) ?? records).map(read)),
      ),
      total: arrange ? undefined : total,
    }
  },
})

/**
 * Repeats the total after every invoice: invoices a and b with total t become a, t, b, t. Without
 * a total the invoices stay as they were.
 */
const totalBelowEach = (invoices: Records, total?: OrderRecord) => invoices.flatMap((invoice) => (total ? [invoice, total] : invoice))
/**
 * Changes no record, but must be passed: its mere presence makes `toRead` leave the total out.
 */
const withoutTotal = (invoices: Records) => invoices

const quick: OrderToApprove = {
  load: orderApi.quickPurchaseDetails,
  // Drops the row with the key `REVIEW`. This kind sets `showsFlow`, so the page shows the course
  // of the approval.
  rows: (order) => boughtQuickRows(order).filter(({ key }) => key !== REVIEW),
  decision: boughtQuick,
  showsFlow: true,
  panels: [
    quickPanels.supplier,
    quickPanels.consignee,
    toRead(quickPanels.payments),
    toRead(quickPanels.invoices, totalBelowEach),
    toRead(shipments('quick')),
    toRead(quickPanels.goods),
  ],
}

const sold: OrderToApprove = {
  load: orderApi.otherBusinessDetails,
  // `flatMap` puts the confirmation state right below the `REVIEW` row. If `projectRows` gives no
  // such row, the state isn't shown either.
  rows: (order) =>
    projectRows(order, undefined, '合同金额').flatMap((row) => (row.key === REVIEW ? [row, text('确认状态', order.orderStatusName)] : row)),
  decision: soldSubcontract,
  panels: [
    toRead(soldProjectPanels.collections),
    toRead(soldProjectPanels.invoices, withoutTotal),
    toRead({ title: '交付物', load: async (id) => list(await orderApi.subcontractDeliverablesInfo({ id }), deliverable) }),
    toRead({ title: '验收', load: async (id) => list(await orderApi.subcontractAcceptInfo({ id }), acceptance) }),
    toRead({
      title: '质保',
      // Only `fields` is replaced, so it must stand after the spread; the title still comes from
      // `warranty`.
      load: async (id) =>
        list(await orderApi.subcontractWarrantyInfo({ id }), (row) => ({
          ...warranty(row),
          fields: [
            amount('花费金额', row.payMoney),
            text('负责人', row.directorName),
            date('处理时间', row.faultTime),
            text('质保期', row.faultDay),
            text('备注', row.warrantyNote),
          ],
        })),
    }),
  ],
}

const subcontract: OrderToApprove = {
  load: orderApi.subcontractPurchaseDetails,
  // The last argument adds the project that the order belongs to, which the sold kind does not
  // pass.
  rows: (order) => projectRows(order, undefined, '总价', [text('所属项目', order.belongProjectName)]),
  decision: boughtTender,
  panels: [
    toRead(projectPanels.payments),
    toRead(projectPanels.invoices, totalBelowEach),
    toRead({
      title: '货物流转记录',
      tabs: ['物流', '包车'],
      // Both lists are requested at once. Their order must match `tabs`, parcels first and trucks
      // second, and both are always returned, so that a tab can't show the other's cards. The tabs
      // also make `toRead` keep `open` on these cards.
      async load(id) {
        const [parcels, trucks] = await Promise.all([orderApi.logisticsInfo({ id }), orderApi.carInfo({ id })])
        return {
          lists: [
            drawn(parcels, (row) => ({
              ...parcel('other', row, false),
              fields: [
                pieces(row),
                { label: '到货图片', photos: row.receiveGoodsList ?? [] },
                { label: '发货图片', photos: row.sendGoodsFileList ?? [] },
                { label: '送货单图片', photos: row.deliverNoteList ?? [] },
                text('物流公司', row.logisticsCompanyName),
                date('收货时间', row.deliverEndTime),
              ],
            })),
            drawn(trucks, (row) => ({
              ...truck('other', row, false),
              fields: [
                pieces(row),
                text('车厢结构', row.vehicleStructure),
                { label: '发货图片', photos: row.sendGoodsFileList ?? [] },
                { label: '到货图片', photos: row.receiveGoodsList ?? [] },
                text('货车类型(吨位)', row.vehicleModel),
                { label: '送货单图片', photos: row.deliverNoteList ?? [] },
                date('收货时间', row.deliverEndTime),
              ],
            })),
          ],
        }
      },
    }),
    toRead(projectPanels.acceptances, (records) =>
      // nobody has accepted these goods yet: what is told only afterwards stays blank
      records.map((record) => ({
        ...record,
        fields: record.fields.map((field) => (field.value === '/' ? { label: field.label } : field)),
      })),
    ),
    toRead({
      title: '变更记录',
      // Replaces the title of `change` by a number counted from 1: the record at index 0 is called
      // 序号1.
      load: async (id) =>
        list(await orderApi.subcontractChangeInfo({ id }), (row, index) => ({ ...change(row, index), title: `序号${index + 1}` })),
    }),
  ],
}

/**
 * The keys name the kind of order, and each value holds everything that differs between the kinds,
 * so the page needs no branches of its own for them.
 */
export const ordersToApprove = { quick, sold, subcontract }
