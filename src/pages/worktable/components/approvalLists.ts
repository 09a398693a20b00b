/*
 * Describes the lists of the approval centre as data. An entry of `orderLists` joins an endpoint
 * with the translation of the shared filter into that endpoint's keys, the fields of a card and
 * the page that a card leads to. `orderFilter` takes the entry at the filter's `status` and merges
 * its keys into the shared ones, while contracts need just a loader and a state. Both arrays are
 * addressed by index, so moving an entry changes what a stored filter means.
 */
import { orderApi } from '@/api/orderApi'
import type { OrderListRecord, PageParams, PageResult } from '@/records'
import { text, total } from '@/components/fields'
import type { CardField } from '@/components/display'
import type { Refusal } from '@/request/refusal'
import type { StackPath } from '@/routes'

/** The filter of the approval centre. The gateway gets all of it, and each list's own keys besides. */
export interface ApprovalFilter {
  /**
   * The quick purchase list gets this under its own name through `orderFilter`; the other lists
   * repeat it as `orderCode`.
   */
  mingOrderCode: string
  projectName: string
  createTimeStart: string
  createTimeEnd: string
  /** Index in `orderLists`. */
  status: number
  /** Index in `contractLists`. */
  invoiceStatus: number
}

/**
 * One object for all importers: a change made in place would show everywhere, so edit a copy.
 * Empty strings are not removed later, they go into the request as they are.
 */
export const NO_FILTER: ApprovalFilter = {
  mingOrderCode: '',
  projectName: '',
  createTimeStart: '',
  createTimeEnd: '',
  status: 0,
  invoiceStatus: 0,
}

/** One kind of orders with an approval. */
interface OrderList {
  /** The name of the kind, in the filter and on its cards. */
  label: string
  tag: string
  tone: 'pending' | 'done'
  load: (pageParams: PageParams, filter: object) => Promise<PageResult<OrderListRecord> | Refusal>
  /** The filter under the list's own keys. `tab`: 0 waiting, 1 passed, 2 refused. */
  filter: (filter: ApprovalFilter, tab: number) => object
  fields: (order: OrderListRecord) => CardField[]
  page: (order: OrderListRecord) => StackPath
}

/**
 * A flag that is missing reads as 否, just like false.
 */
const yesOrNo = (flag: boolean | undefined) => (flag ? '是' : '否')

const projectFields = (order: OrderListRecord) => [
  total('合同金额', order.pactMoney),
  text('客户名称', order.clientName),
  text('所属行业', order.seIndustry),
  text('项目名称', order.projectName),
  { ...text('标题', order.projectTitle), wide: true },
  text('地区', order.regionName),
]
const subcontractFields = (order: OrderListRecord) => [
  ...projectFields(order),
  text('确认状态', order.orderStatusName),
  text('负责人', order.purchaseUserFullName),
]

/**
 * What the two sold lists share. It is spread first in their entries, so a key written there would
 * win.
 */
const sold = {
  load: orderApi.approveProfessionalOrderData,
  page: (): StackPath => 'pages/worktable/approveDetailsSale',
}
/**
 * Tabs count from 0 and `saasStatus` from 1, as a string in a list: tab 2 gives ['3'].
 */
const soldFilter = (orderType: number, filter: ApprovalFilter, tab: number) => ({
  orderType,
  orderCode: filter.mingOrderCode,
  saasStatus: [String(tab + 1)],
  startTime: filter.createTimeStart,
  endTime: filter.createTimeEnd,
})

export const orderLists: readonly OrderList[] = [
  {
    label: '采购-快采订单',
    tag: '快捷采购',
    tone: 'pending',
    load: orderApi.approveQuickList,
    // These states don't follow the order of the tabs: tab 1 (passed) gives 6 and tab 2 (refused)
    // gives 5. `tab + 1` as in the other lists would not work here.
    filter: ({ createTimeStart, createTimeEnd }, tab) => ({
      status: [4, 6, 5][tab],
      createStartTime: createTimeStart,
      createEndTime: createTimeEnd,
    }),
    fields: (order) => [
      total('总价', order.totalPrice),
      text('项目名称', order.projectName),
      text('项目编号', order.projectCode),
      { ...text('货物描述', order.productName), wide: true },
      text('交货期', order.delivery),
      text('交货条件', order.isSignContractText),
      text('定向公司', order.directionalCompanyName),
      text('是否在平台', yesOrNo(order.isPlatform)),
      text('己方负责人', order.purchaseUserName),
      text('是否需要代采', yesOrNo(order.isProxyMing)),
    ],
    // The one list whose page depends on the order itself.
    page: ({ isProxyMing }) => (isProxyMing ? 'pages/worktable/approveDetailsReplace' : 'pages/worktable/approveDetailsQuick'),
  },
  {
    label: '采购-分包订单',
    tag: '分包订单',
    tone: 'pending',
    load: orderApi.approveSubpackageOrderData,
    filter: ({ mingOrderCode }, tab) => ({ orderCode: mingOrderCode, confStatusList: [String(tab + 1)] }),
    fields: subcontractFields,
    page: () => 'pages/worktable/approveDetailsPurchaseOther',
  },
  {
    ...sold,
    label: '业务-线下业务',
    tag: '线下业务订单',
    tone: 'done',
    filter: (filter, tab) => soldFilter(1, filter, tab),
    fields: (order) => [...projectFields(order), text('负责人', order.saleUserName)],
  },
  {
    ...sold,
    label: '业务-分包订单',
    tag: '分包订单',
    tone: 'pending',
    filter: (filter, tab) => soldFilter(2, filter, tab),
    fields: subcontractFields,
  },
]

/** The whole filter, with the keys that the list itself reads. */
export function orderFilter(filter: ApprovalFilter, tab: number): object {
  // `status` is taken out because it is an index here, and would reach the gateway as a state.
  // `invoiceStatus` stays in.
  const { status, ...others } = filter
  // The list's keys come last and win: status 0 with tab 1 sends `status: 6`. An index outside 0
  // to 3 finds no entry and throws.
  return { ...others, ...orderLists[status]!.filter(filter, tab) }
}

/** Contracts are filtered by their state only. */
export const contractFilter = (tab: number) => ({ type: [1, 3, 4][tab] })

/**
 * Position is the meaning of `invoiceStatus`: 0 for purchases, 1 for sales.
 */
export const contractLists = [
  { label: '采购', load: orderApi.approvePurchaseInvoiceList },
  { label: '业务', load: orderApi.approveInvoiceList },
]
