/*
 * Pairs the filter's type with the form fields that edit it. Each range of dates fills two keys,
 * first the start and then the end.
 */
import type { FilterField } from '@/components/form/filter'

/**
 * Every key is optional, so an empty object is a valid filter that narrows nothing by itself.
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

export const deliveryFields: FilterField<DeliveryFilter>[] = [
  { kind: 'text', key: 'projectName', label: '项目名称', placeholder: '请输入项目名称' },
  { kind: 'text', key: 'projectCode', label: '项目编号', placeholder: '请输入项目编号' },
  { kind: 'text', key: 'orderCode', label: '订单编号', placeholder: '请输入订单编号' },
  { kind: 'text', key: 'clientName', label: '客户名称', placeholder: '请输入客户名称' },
  { kind: 'dates', keys: ['projectStimeStart', 'projectStimeEnd'], label: '签约时间' },
  { kind: 'dates', keys: ['createTimeStart', 'createTimeEnd'], label: '创建时间' },
]
