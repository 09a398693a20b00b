import { counted, type FilterField } from '@/components/form/filter'
import type { CentreOrderFilter } from '@/records'
import { regionColumns } from '@/utils/options'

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
