import { orderApi } from '@/api/orderApi'
import { amount, date, text } from '@/components/fields'
import { projectPanels, quickPanels, shipments } from '@/components/order/boughtOrders'
import { boughtQuick, boughtTender, soldSubcontract, type Decision } from '@/components/order/decisions'
import { acceptance, change, deliverable, parcel, pieces, truck, warranty } from '@/components/order/goodsRecords'
import type { OrderKind } from '@/components/order/order'
import { boughtQuickRows, projectRows } from '@/components/order/orderRows'
import { ifRead, list, type PanelKind } from '@/components/order/panels'
import type { OrderRecord } from '@/components/order/record'
import { soldProjectPanels } from '@/components/order/soldOrders'
import { refused } from '@/request/refusal'

/** One kind of orders as its approvers read it. */
interface OrderToApprove extends Pick<OrderKind, 'load' | 'rows' | 'panels'> {
  decision: Decision
  /** Its approval has levels to look at. */
  flow?: boolean
}

type Records = readonly OrderRecord[]

/** A panel to read only: as the last change has left it, without states and buttons. `arrange` says what else differs. */
export const toRead = ({ title, tabs, versioned, load }: PanelKind, arrange = (records: Records) => records): PanelKind => ({
  title,
  tabs,
  async load(id, order) {
    const lists = await load(id, order)
    if (refused(lists)) return lists
    const current = versioned ? lists.slice(-1) : lists
    // only the cards of shipments, which have tabs, lead on from here
    const read = ({ title, fields, pairs, open }: OrderRecord) => ({ title, fields, pairs, open: tabs && open })
    return current.map((list) => ifRead(list, (records) => arrange(records).map(read)))
  },
})

// The invoices end with their total. Here it stands below each of them, or nowhere.
const withTotals = (records: Records) => records.slice(0, -1).flatMap((invoice) => [invoice, records.at(-1)!])
const withoutTotal = (records: Records) => records.slice(0, -1)

const quick: OrderToApprove = {
  load: orderApi.quickPurchaseDetails,
  rows: (order) => boughtQuickRows(order).filter(({ label }) => label !== '审核状态'),
  decision: boughtQuick,
  flow: true,
  panels: [
    quickPanels.supplier,
    quickPanels.consignee,
    toRead(quickPanels.payments),
    toRead(quickPanels.invoices, withTotals),
    toRead(shipments('quick')),
    toRead(quickPanels.goods),
  ],
}

const sold: OrderToApprove = {
  load: orderApi.otherBusinessDetails,
  rows: (order) =>
    projectRows(order, undefined, '合同金额').flatMap((row) =>
      row.label === '审核状态' ? [row, text('确认状态', order.orderStatusName)] : row,
    ),
  decision: soldSubcontract,
  panels: [
    toRead(soldProjectPanels.collections),
    toRead(soldProjectPanels.invoices, withoutTotal),
    toRead({ title: '交付物', load: async (id) => list(await orderApi.subcontractDeliverablesInfo({ id }), deliverable) }),
    toRead({ title: '验收', load: async (id) => list(await orderApi.subcontractAcceptInfo({ id }), acceptance) }),
    toRead({
      title: '质保',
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
  rows: (order) => projectRows(order, undefined, '总价', [text('所属项目', order.belongProjectName)]),
  decision: boughtTender,
  panels: [
    toRead(projectPanels.payments),
    toRead(projectPanels.invoices, withTotals),
    toRead({
      title: '货物流转记录',
      tabs: ['物流', '包车'],
      async load(id) {
        const [parcels, trucks] = await Promise.all([orderApi.logisticsInfo({ id }), orderApi.carInfo({ id })])
        return [
          ...list(parcels, (row) => ({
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
          ...list(trucks, (row) => ({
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
        ]
      },
    }),
    toRead(projectPanels.acceptances, (records) =>
      // what has not been done yet stays blank
      records.map((record) => ({
        ...record,
        fields: record.fields.map((field) => (field.value === '/' ? { label: field.label } : field)),
      })),
    ),
    toRead({
      title: '变更记录',
      load: async (id) =>
        list(await orderApi.subcontractChangeInfo({ id }), (row, index) => ({ ...change(row, index), title: `序号${index + 1}` })),
    }),
  ],
}

export const ordersToApprove = { quick, sold, subcontract }
