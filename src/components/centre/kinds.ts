/*
 * Describes the kinds of orders that a company sells and buys as records of one shape, so that a
 * list can show any of them without knowing which it has. Orders come from `load`; each then goes
 * through `status` for its word and colour and through `fields` for its card, and `open` passes
 * its id to a details page. State numbers become words through tables, several of them read by
 * position, so the order of their entries matters.
 */
import { WITH_TOKEN } from '@/api/define'
import { orderApi } from '@/api/orderApi'
import type { Field, Status, StatusKind } from '@/components/display'
import { date, text, total } from '@/components/fields'
import { open } from '@/platform/navigation'
import type { Amount, CentreOrderFilter, CentreOrderItem, PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'

/** One kind of orders in the lists of a centre: the call that lists them, and what their cards show. */
export interface OrderListKind {
  name: string
  /**
   * The filter reaches the gateway only for the kinds in `saleLists`; those in `purchaseLists`
   * take the page alone and ignore it.
   */
  load: (page: PageParams, filter?: CentreOrderFilter) => Promise<PageResult<CentreOrderItem> | Refusal>
  status: (order: CentreOrderItem) => Status
  /** `none` is shown for a missing amount. */
  fields: (order: CentreOrderItem, none: string | number) => Field[]
  /** What the full list shows for a missing amount; the short ones show "/". */
  noAmount?: string | number
  open: (order: CentreOrderItem) => void
}

const RED = '#FF6565'

/** The gateway gives 0 for an order that has no price yet. */
export const price = (label: string, value: Amount | undefined, none: string | number = '/'): Field =>
  Number(value) || none === 0 ? total(label, value) : { label, value: none }

// Quick orders

const soldStates: Record<string, [word: string, kind: StatusKind]> = {
  2: ['待确认', 'pending'],
  3: ['已驳回', 'refused'],
  // the second number tells whose review the order waits for
  '4/1': ['待客户公司审核', 'pending'],
  '4/2': ['待代采公司审核', 'pending'],
  '4/3': ['甲方订单审核中', 'pending'],
  5: ['未通过', 'refused'],
  6: ['进行中', 'underway'],
  7: ['待对方收货', 'pending'],
  8: ['对方已签收', 'done'],
  9: ['已结束', 'ended'],
  11: ['合同签署中', 'pending'],
}

/** The state of a quick order in the seller's words. Some states have none. */
export function soldQuickState({ status, auditStatus }: Pick<CentreOrderItem, 'status' | 'auditStatus'>): Status {
  // Only state 4 is split by `auditStatus`: 4 with 2 looks up "4/2" and reads 待代采公司审核, while 6
  // looks up "6" whatever its `auditStatus` is. A number without an entry, such as 1 or 10, ends
  // as "/".
  const state = soldStates[status === 4 ? `4/${auditStatus}` : String(status)]
  return state ? mark(...state) : { text: '/' }
}

/**
 * Read at `status - 1`, so the place of a word is its meaning: 1 is 未生效, 8 is 已签收, 13 is 待编辑. A
 * word put in between would shift all that follow.
 */
const BOUGHT_STATES = [
  ...['未生效', '待对方确认', '对方已驳回', '待审核', '未通过', '进行中', '待收货'],
  ...['已签收', '已结束', '待上传合同', '合同审批中', '待甲方确认比例', '待编辑'],
]
/**
 * Keyed by the status itself, not by its place as the words above are. A number that isn't listed
 * counts as pending.
 */
const boughtKinds: Record<number, StatusKind> = { 1: 'refused', 3: 'refused', 5: 'refused', 6: 'underway', 8: 'done' }
/**
 * Read at `isDeliverType` itself, from 0: 1 is 先款后货. A missing value becomes -1, which finds no
 * word.
 */
const DELIVER_TERMS = ['无选项', '先款后货', '先货后款']

// Orders of projects

const PROJECT_STATES = ['待编辑', '待确认', '已驳回', '进行中', '已验收', '验收拒绝', '已结束']
const REVIEWS = ['待审核', '审核通过', '审核拒绝']

/**
 * States 5 and 4 are decided before `red` is asked, so `red` can't recolour them. The same number
 * may differ between lists: 2 is red where `red` is [1, 2], and pending where it is [1]. A missing
 * state counts as 0, which has no word and gives an empty text.
 */
function projectStatus({ orderStatus = 0 }: CentreOrderItem, red: readonly number[]): Status {
  const kind = orderStatus === 5 ? 'done' : orderStatus === 4 ? 'underway' : red.includes(orderStatus) ? 'refused' : 'pending'
  return mark(PROJECT_STATES[orderStatus - 1], kind)
}

const mark = (word: string | undefined, kind: StatusKind): Status => ({
  text: word ?? '',
  kind,
  color: kind === 'refused' ? RED : undefined,
})

const soldProject = (name: string, orderType: number, type: string): OrderListKind => ({
  name,
  // `orderType` is spread after the filter, so a filter can't switch this list to another kind of
  // order.
  load: (page, filter) => orderApi.professionalOrderData({ ...filter, orderType }, WITH_TOKEN, page),
  status: (order) => projectStatus(order, [1, 2]),
  fields: (order, none) => [
    text('客户名称', order.clientName),
    text('所属行业', order.seIndustry),
    text('项目名称', order.projectName),
    text('标题', order.projectTitle),
    text('地区', order.regionName),
    price('合同金额', order.pactMoney, none),
    text('审核状态', REVIEWS[(order.saasStatus ?? 0) - 1]),
    text('负责人', order.saleUserName),
  ],
  noAmount: '',
  open: ({ id }) => open('pages/underWay/orderDetailsBusiness', { id, type }),
})

/** What the company sells. */
export const saleLists = {
  quick: {
    name: '快采订单',
    load: (page, filter) => orderApi.quickOrderData({ ...page, ...filter }),
    status: soldQuickState,
    // Takes no `none`, so a missing total shows "/" in the full list, too.
    fields: (order) => [
      text('货物简述', order.productName),
      price('总价', order.totalPrice),
      text('交货期', order.deliveryDay),
      text('交货条件', order.isSignContractText),
      text('客户公司', order.directionalCompanyName || order.companyName),
      text('企业内部审核状态', order.companyStatusName),
      text('平台审查状态', order.platformStatusName),
      text('创建人', order.createName),
      date('创建时间', order.createTime),
    ],
    open: ({ id }) => open('pages/underWay/orderDetailsBusiness', { id, type: 'quick' }),
  },
  subcontract: soldProject('分包订单', 2, 'subcontract'),
  offline: soldProject('线下业务订单', 1, 'offline'),
  tender: soldProject('招标订单', 3, 'tender'),
} satisfies Record<string, OrderListKind>
/** In the order of their tabs. */
export const saleOrderKinds: readonly OrderListKind[] = Object.values(saleLists)

/** What the company buys. */
export const purchaseLists = {
  quick: {
    name: '快采订单',
    load: (page) => orderApi.fastAcqOrderData(page),
    // A missing status becomes 0 and reads place -1: the text is then empty and the kind pending.
    status: ({ status = 0 }) => mark(BOUGHT_STATES[status - 1], boughtKinds[status] ?? 'pending'),
    // With `none` as 0, which is this list's `noAmount`, `price` hands even a missing total to
    // `total` and shows no substitute.
    fields: (order, none) => [
      text('货物简述', order.productName),
      price('总价', order.totalPrice, none),
      text('交货期', order.delivery),
      text('交货条件', DELIVER_TERMS[order.isDeliverType ?? -1]),
      text('定向公司', order.directionalCompanyName),
      text('企业内部审核状态', order.companyStatusName),
      text('平台审查状态', order.platformStatusName),
      text('创建人', order.createName),
      date('创建时间', order.createTime),
    ],
    noAmount: 0,
    // Orders of type 2 have a details page of their own, which gets the id alone. The other page
    // serves several kinds and needs `type` to tell them apart.
    open: ({ id, orderType }) =>
      orderType === 2
        ? open('pages/underWay/orderDetailsReplace', { id })
        : open('pages/underWay/orderDetailsPurchase', { id, type: 'quick' }),
  },
  subcontract: {
    name: '分包订单',
    load: (page) => orderApi.subpackageOrderData(page),
    status: (order) => projectStatus(order, [1]),
    fields: (order) => [
      text('供应商名称', order.clientName),
      text('所属行业', order.seIndustry),
      text('标题', order.projectTitle),
      price('金额', order.pactMoney),
      text('审核状态', order.saasStatusName),
      text('负责人', order.purchaseUserFullName),
      date('创建时间', order.createTime),
    ],
    open: ({ id }) => open('pages/underWay/orderDetailsPurchase', { id, type: 'subcontract' }),
  },
  tender: {
    name: '招标订单',
    load: (page) => orderApi.bidsOrderData(page),
    status: (order) => projectStatus(order, [1]),
    fields: (order) => [
      text('客户名称', order.clientName),
      text('所属行业', order.seIndustry),
      text('项目名称', order.projectTitle),
      text('标题', order.projectTitle),
      text('地区', order.regionName),
      price('合同金额', order.pactMoney),
      text('审核状态', order.saasStatusName),
      text('负责人', order.createFullName),
    ],
    open: ({ id }) => open('pages/underWay/orderDetailsPurchase', { id, type: 'tender' }),
  },
} satisfies Record<string, OrderListKind>
/**
 * `Object.values` keeps the order in which the keys are written, here quick, subcontract, tender.
 * Moving an entry moves it in this list.
 */
export const purchaseOrderKinds: readonly OrderListKind[] = Object.values(purchaseLists)
