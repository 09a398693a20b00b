/*
 * Describes the two kinds of orders that can be shipped, with one shape for both. A page takes an
 * entry, loads its list, draws cards with `fields`, and hands `orderType` on to the shipping
 * pages, where `isSaleOrder` tells the kinds apart by it.
 */
import { WITH_TOKEN } from '@/api/define'
import { orderApi } from '@/api/orderApi'
import { price } from '@/components/centre/kinds'
import type { CardField } from '@/components/display'
import { date, text } from '@/components/fields'
import type { DeliveryOrder, PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'
import type { DeliveryFilter } from './shippedFilter'

export interface ShippedKind {
  name: string
  /** The kind of the order in the queries of the shipping pages. */
  orderType: 'saleOrder' | 'substituteOrder'
  load: (page: PageParams, filter: ShippedFilter) => Promise<PageResult<DeliveryOrder> | Refusal>
  fields: (order: DeliveryOrder) => CardField[]
}

/** 1: orders of which something has been sent. */
export type ShippedFilter = DeliveryFilter & { deliverStatus?: 1 }

/**
 * The sales kind's `orderType` must stay equal to the string that `isSaleOrder` compares with, or
 * its shipments would be read from the quick endpoints.
 */
export const shippedKinds: readonly ShippedKind[] = [
  {
    name: '业务订单',
    orderType: 'saleOrder',
    // The arguments change places: the page comes first here, but last in the endpoint's call.
    load: (page, filter) => orderApi.businessData(filter, WITH_TOKEN, page),
    fields: (order) => [
      text('项目名称', order.projectName),
      text('项目编号', order.projectCode),
      text('客户名称', order.clientName),
      date('项目签约时间', order.projectStime),
      price('合同金额', order.pactMoney),
      date('创建时间', order.createTime),
    ],
  },
  {
    name: '快采订单',
    orderType: 'substituteOrder',
    load: (page, filter) => orderApi.quickData(filter, WITH_TOKEN, page),
    // Quick orders keep the client and the sum under other keys than sales orders do.
    fields: (order) => [
      text('客户名称', order.suppliverName),
      price('合同金额', order.totalPrice),
      date('创建时间', order.createTime),
      { ...text('货物描述', order.productName), wide: true },
    ],
  },
]
