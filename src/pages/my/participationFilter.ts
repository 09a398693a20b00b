/*
 * Builds one filter form for two lists, the user's bids and the applications for business
 * opportunities. The keys and options are the same for both, and `business` changes only wording.
 * The industries are passed in, while the other options are fixed lists.
 */
import { withAll, type FilterField } from '@/components/form/filter'
import { biddingResultyColumns, regionColumns, signalStatusColumns, type Option } from '@/utils/options'

export interface ParticipationFilter {
  companyName?: string
  /**
   * An array, like `region` and `status`, because their pickers are declared with `as: 'list'`.
   */
  industry?: (number | string)[]
  region?: string[]
  status?: number[]
  /**
   * A single value: its picker has no `as: 'list'`.
   */
  publishCompanyStatus?: number
  createCreateTime?: string
  endCreateTime?: string
  createEndClientTime?: string
  endEndClientTime?: string
}

/** Tenders that the user bid for, and business opportunities applied for. */
export const participationFields = (business: boolean, industries: readonly Option[]): FilterField<ParticipationFilter>[] => {
  // Used for the label and inside the placeholder, so that both name the same company.
  const company = business ? '对方公司名称' : '发布人所在公司'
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
