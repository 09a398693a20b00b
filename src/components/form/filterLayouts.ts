/*
 * Describes the filter panels of several lists as data: which fields they have, under which keys
 * their values are sent, and what can be picked. Lists that depend on the page are built by
 * functions, the others are constants. `filterOf` later turns such a list and the entered values
 * into the request, where `as` decides whether a picked value goes alone or in a list. The filter
 * types bind the keys, so a key that a type lacks doesn't compile.
 */
import type { CentreOrderFilter, TransactionFilter } from '@/records'
import { biddingResultyColumns, regionColumns, signalStatusColumns, type Option } from '@/utils/options'
import type { FilterField } from './filter'

/** Fields of the filter panels, a list for each page that shares them. */

export interface MemberFilter {
  fullName?: string
  /**
   * One `dates` field fills this key and the next, so the two belong together.
   */
  createStartDate?: string
  createEndDate?: string
  /**
   * Sent as a bare value, unlike the two join states below.
   */
  authStatus?: number
  /**
   * Picked as one value but sent as a list of texts: 2 becomes ['2'].
   */
  joinStatus?: string[]
  joinStatusSelect?: string[]
  /**
   * A list even though the picker gives one value: 7 becomes [7], and no choice becomes an empty
   * list, which is left out.
   */
  roleIdList?: (number | string)[]
}

/**
 * `participationFields` uses the same keys for tenders and business opportunities; only the labels
 * differ.
 */
export interface ParticipationFilter {
  companyName?: string
  industry?: (number | string)[]
  region?: string[]
  status?: number[]
  /**
   * The one picker here without `as`. "全部" becomes an empty text and drops out, but so would a
   * bare 0, whereas a 0 inside a list such as `status` is kept.
   */
  publishCompanyStatus?: number
  createCreateTime?: string
  endCreateTime?: string
  /**
   * The first day of the range for the deadline, in spite of the "End" in its name; the last day
   * is in `endEndClientTime`.
   */
  createEndClientTime?: string
  endEndClientTime?: string
}

/**
 * All texts, since its fields are only text inputs and days. Each range of days takes two keys.
 */
export interface DeliveryFilter {
  projectName?: string
  projectCode?: string
  orderCode?: string
  clientName?: string
  projectStimeStart?: string
  projectStimeEnd?: string
  createTimeStart?: string
  createTimeEnd?: string
}

/** "全部" narrows nothing, whatever value it has in the list. */
export const withAll = (options: readonly (Option | string)[]): Option[] =>
  options
    .map((option) => (typeof option === 'string' ? { label: option, value: option } : option))
    .map((option) => (option.label === '全部' ? { ...option, value: '' } : option))

/**
 * The position of a label is its value, so the order is part of the contract with the gateway:
 * '已投标' is sent as 1 and '已过期', the sixth, as 6. A label put in between would shift all that
 * follow.
 */
const counted = (...labels: string[]) => labels.map((label, index) => ({ label, value: index + 1 }))

/** Published tenders and business opportunities. */
export const tradeFields = (industries: readonly Option[]): FilterField<TransactionFilter>[] => [
  { kind: 'search', key: 'searchInfo', placeholder: '请输入关键字搜索' },
  { kind: 'picker', key: 'regionList', label: '地区', placeholder: '请选择地区', options: withAll(regionColumns), as: 'list' },
  { kind: 'picker', key: 'industryList', label: '行业', placeholder: '请选择行业', options: withAll(industries), as: 'list' },
  { kind: 'chips', key: 'statusList', label: '项目状态', options: counted('已投标', '已中标', '已申请', '已对接', '已结束', '已过期') },
  { kind: 'dates', keys: ['createStartDate', 'createEndDate'], label: '加入时间' },
]

/** People of a company. Members have a status of their own kind, and only they have roles. */
export const memberFields = (
  statusKey: 'authStatus' | 'joinStatus' | 'joinStatusSelect',
  states: readonly Option[],
  roles: readonly Option[],
): FilterField<MemberFilter>[] => [
  { kind: 'text', key: 'fullName', label: '姓名', placeholder: '请输入姓名' },
  {
    kind: 'picker',
    key: statusKey,
    label: '加入状态',
    placeholder: '请选择加入状态',
    options: states,
    as: statusKey === 'authStatus' ? undefined : 'texts',
  },
  ...(statusKey === 'authStatus' && roles.length
    ? [{ kind: 'picker', key: 'roleIdList', label: '账号角色', placeholder: '请选择账号角色', options: roles, as: 'list' } as const]
    : []),
  { kind: 'dates', keys: ['createStartDate', 'createEndDate'], label: '加入时间' },
]

/** Tenders that the user bid for, and business opportunities applied for. */
export const participationFields = (business: boolean, industries: readonly Option[]): FilterField<ParticipationFilter>[] => {
  // Serves as the label and inside the placeholder: for tenders the field asks "请输入发布人所在公司".
  const company = business ? '对方公司名称' : '发布人所在公司'
  // The lists of industries and regions pass through `withAll`, so picking "全部" gives an empty
  // text, then an empty list, and the key is left out of the request.
  return [
    { kind: 'text', key: 'companyName', label: company, placeholder: `请输入${company}` },
    { kind: 'picker', key: 'industry', label: '所属行业', placeholder: '请选择行业', options: withAll(industries), as: 'list' },
    { kind: 'picker', key: 'region', label: '地区', placeholder: '请选择地区', options: withAll(regionColumns), as: 'list' },
    {
      kind: 'picker',
      key: 'status',
      label: business ? '业务状态' : '标讯状态',
      placeholder: '请选择标讯状态',
      options: withAll(signalStatusColumns),
      as: 'list',
    },
    {
      kind: 'picker',
      key: 'publishCompanyStatus',
      label: business ? '对接结果' : '投标结果',
      placeholder: '请选择投标结果',
      options: withAll(biddingResultyColumns),
    },
    { kind: 'dates', keys: ['createCreateTime', 'endCreateTime'], label: business ? '申请对接时间' : '投标时间' },
    { kind: 'dates', keys: ['createEndClientTime', 'endEndClientTime'], label: '截止时间' },
  ]
}

/**
 * Six fields but eight keys, as each `dates` field has two. Texts are trimmed before they are
 * sent, so one of blanks alone narrows nothing.
 */
export const deliveryFields: FilterField<DeliveryFilter>[] = [
  { kind: 'text', key: 'projectName', label: '项目名称', placeholder: '请输入项目名称' },
  { kind: 'text', key: 'projectCode', label: '项目编号', placeholder: '请输入项目编号' },
  { kind: 'text', key: 'orderCode', label: '订单编号', placeholder: '请输入订单编号' },
  { kind: 'text', key: 'clientName', label: '客户名称', placeholder: '请输入客户名称' },
  { kind: 'dates', keys: ['projectStimeStart', 'projectStimeEnd'], label: '签约时间' },
  { kind: 'dates', keys: ['createTimeStart', 'createTimeEnd'], label: '创建时间' },
]

/** Quick orders of the business centre. */
export const quickOrderFields: FilterField<CentreOrderFilter>[] = [
  { kind: 'text', key: 'orderCode', label: '订单编号', placeholder: '请输入订单编号' },
  { kind: 'text', key: 'companyName', label: '定向公司', placeholder: '请输入定向公司名称' },
  { kind: 'text', key: 'productName', label: '货物描述', placeholder: '请输入货物描述' },
  {
    kind: 'picker',
    key: 'statusList',
    label: '订单状态',
    placeholder: '请选择订单状态',
    options: [
      { label: '待确认', value: 2 },
      { label: '已驳回', value: 3 },
      { label: '待审核', value: 4 },
      { label: '未通过', value: 5 },
      { label: '进行中', value: 6 },
      { label: '待对方收货', value: 7 },
      { label: '对方已签收', value: 8 },
      { label: '结束', value: 9 },
      { label: '合同签署中', value: 11 },
    ],
    as: 'list',
  },
  { kind: 'dates', keys: ['createTimeStart', 'createTimeEnd'], label: '创建时间' },
]

/** The other orders of the business centre. */
export const projectOrderFields: FilterField<CentreOrderFilter>[] = [
  { kind: 'text', key: 'orderCode', label: '订单编号', placeholder: '请输入订单编号' },
  { kind: 'text', key: 'clientName', label: '客户名称', placeholder: '请输入客户名称' },
  { kind: 'text', key: 'projectName', label: '项目名称', placeholder: '请输入项目名称' },
  // the gateway knows "全部" here
  { kind: 'picker', key: 'regionName', label: '地区', placeholder: '请选择地区', options: regionColumns, as: 'list' },
  {
    kind: 'picker',
    key: 'saasStatus',
    label: '审核状态',
    placeholder: '请选择审核状态',
    options: counted('待审核', '审核通过', '审核拒绝'),
    as: 'list',
  },
]
