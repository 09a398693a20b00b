import { counted, withAll, type FilterField } from '@/components/form/filter'
import type { TransactionFilter } from '@/records'
import { regionColumns, type Option } from '@/utils/options'

/** Published tenders and business opportunities. */
export const tradeFields = (industries: readonly Option[]): FilterField<TransactionFilter>[] => [
  { kind: 'search', key: 'searchInfo', placeholder: '请输入关键字搜索' },
  { kind: 'picker', key: 'regionList', label: '地区', placeholder: '请选择地区', options: withAll(regionColumns), as: 'list' },
  { kind: 'picker', key: 'industryList', label: '行业', placeholder: '请选择行业', options: withAll(industries), as: 'list' },
  { kind: 'chips', key: 'statusList', label: '项目状态', options: counted('已投标', '已中标', '已申请', '已对接', '已结束', '已过期') },
  { kind: 'dates', keys: ['createStartDate', 'createEndDate'], label: '加入时间' },
]
