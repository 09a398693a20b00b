/*
 * Builds the fields of the filter over invoices, each tied by its key to a part of the request
 * body. The projects come from the caller, so the list is built anew on each call, and written
 * invoices get one more range of dates.
 */
import type { FilterField } from '@/components/form/filter'
import type { Id, InvoiceFilterBody } from '@/records'
import { invoiceType } from '@/utils/options'

/** The gateway wants the word, not a number. */
export const QUICK_PURCHASE = '快捷采购'
/**
 * Label and value are the same word, so changing the text on screen would also change what is
 * sent.
 */
const orderTypes = [QUICK_PURCHASE, '其他采购'].map((word) => ({ label: word, value: word }))

export const invoiceFilter = (
  projects: readonly { id: Id; projectName: string }[],
  invoiced: boolean,
): FilterField<InvoiceFilterBody>[] => [
  { kind: 'choice', key: 'orderType', label: '订单类型', options: orderTypes },
  { kind: 'text', key: 'nodeName', label: '款项名称', placeholder: '请输入' },
  { kind: 'picker', key: 'projectIdList', label: '所属项目', placeholder: '请选择', options: withAll(projects), as: 'list' },
  { kind: 'text', key: 'orderCode', label: '订单号', placeholder: '请输入' },
  { kind: 'text', key: 'clientName', label: '供应商名称', placeholder: '请输入' },
  { kind: 'picker', key: 'invoiceTypeList', label: '发票类型', placeholder: '请选择', options: invoiceType, as: 'texts' },
  { kind: 'dates', keys: ['startDate', 'endDate'], label: '申请时间' },
  ...(invoiced ? [invoicedBetween] : []),
]

/**
 * Without projects the list stays empty, so "全部" never stands alone; two projects give three
 * options.
 */
const withAll = (projects: readonly { id: Id; projectName: string }[]) =>
  projects.length ? [{ label: '全部', value: '' }, ...projects.map(({ id, projectName }) => ({ label: projectName, value: id }))] : []

/**
 * Has keys of its own, so this range and that of `startDate` and `endDate` can be set side by
 * side.
 */
const invoicedBetween: FilterField<InvoiceFilterBody> = {
  kind: 'dates',
  keys: ['invoiceTimeStart', 'invoiceTimeEnd'],
  label: '开票时间',
}
