import { orderApi } from '@/api/orderApi'
import { purchaseLists, saleLists, type OrderListKind } from '@/components/centre/kinds'
import type { CardField, Field } from '@/components/display'
import { amount, text } from '@/components/fields'
import type { OrderListRecord, PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'

export type Stage = 'underway' | 'history'

/** The fields on an order's card. */
interface Look {
  code: (order: OrderListRecord) => string | undefined
  fields: (order: OrderListRecord) => CardField[]
  budget: (order: OrderListRecord) => Field
}

/** One kind of orders among those under way and finished. */
export interface ListedOrders {
  /** The kind's value in the filter. */
  code: number
  tag: string
  load: (page: PageParams, filter: object) => Promise<PageResult<OrderListRecord> | Refusal>
  /** The filters for orders under way, and for finished ones. */
  filters: Record<Stage, object>
  open: OrderListKind['open']
  look: Look
}

const quickLook: Look = {
  code: ({ mingOrderCode }) => mingOrderCode,
  fields: (order) => [text('货物描述', order.productName), text('供应商名称', order.directionalCompanyName)],
  budget: ({ totalPrice }) => amount('项目预算', totalPrice),
}
const projectLook: Look = {
  code: ({ orderCode }) => orderCode,
  fields: (order) => [text('项目名称', order.projectName), text('项目编号', order.projectCode), text('供应商名称', order.clientName)],
  budget: ({ pactMoney }) => amount('项目预算', pactMoney),
}

/** The states of an order under way, and of a finished one. Each endpoint has its own key for them. */
type States = Record<Stage, string[]>
/** Goods on the road don't end an order. */
const QUICK: States = { underway: ['6', '7'], history: ['8', '9'] }
/** Nor does a refused acceptance end an order: its seller adds to the papers. */
const PROJECT: States = { underway: ['4', '6'], history: ['5', '7'] }

const filtersBy = (key: string, { underway, history }: States, rest = {}): Record<Stage, object> => ({
  underway: { ...rest, [key]: underway },
  history: { ...rest, [key]: history },
})

const sold = (code: number, tag: string, orderType: number, { open }: OrderListKind): ListedOrders => ({
  code,
  tag,
  load: orderApi.approveProfessionalOrderData,
  filters: filtersBy('orderStatusList', PROJECT, { orderType }),
  open,
  look: projectLook,
})

/** The orders that the company has bought, and those that it has sold. */
export const listedOrders: readonly [readonly ListedOrders[], readonly ListedOrders[]] = [
  [
    {
      code: 0,
      tag: '采购/快采订单',
      load: orderApi.approveQuickList,
      filters: filtersBy('status', QUICK),
      open: purchaseLists.quick.open,
      look: quickLook,
    },
    {
      code: 1,
      tag: '采购/分包订单',
      load: orderApi.approveSubpackageOrderData,
      filters: filtersBy('statusList', PROJECT),
      open: purchaseLists.subcontract.open,
      look: projectLook,
    },
    {
      code: 3,
      tag: '采购/招标订单',
      load: orderApi.bidOrderData,
      filters: filtersBy('statusList', PROJECT),
      open: purchaseLists.tender.open,
      look: projectLook,
    },
  ],
  [
    {
      code: 4,
      tag: '业务/快采订单',
      load: orderApi.binQuickOrderData,
      filters: filtersBy('statusList', QUICK),
      open: saleLists.quick.open,
      look: quickLook,
    },
    sold(5, '业务/分包订单', 2, saleLists.subcontract),
    sold(6, '业务/招标订单', 3, saleLists.tender),
    sold(7, '业务/线下订单', 1, saleLists.offline),
  ],
]
