import type { CardField, FieldRow, Status } from '@/components/display'
import { amount, text, texts } from './sample'

/** One card of an order's sheet: rows, or a record of its plan. */
export interface SheetSection {
  title: string
  rows?: readonly FieldRow[]
  record?: { title: string; dot?: boolean; status?: Status; fields: readonly CardField[] }
  /** Below the rows. */
  button?: string
}

/** A row about something that the order still lacks; `toAdd` with the arrow of what can be added. */
export const missing = (label: string, value: string): FieldRow => ({ label, value, slot: 'missing' })
export const toAdd = (label: string, value: string): FieldRow => ({ label, value, slot: 'toAdd' })

/** `isDraft`: the order has not been handed in yet. */
export const basicSection = (isDraft: boolean): SheetSection => ({
  title: '基本信息',
  rows: [
    ...texts('订单编号', '所属项目', '项目名称', '项目编号', '标题'),
    { ...text('客户名称'), slot: 'customer' },
    ...texts('客户联系人', '所属行业', '地区'),
    amount('合同金额'),
    amount('采购预算'),
    ...texts('项目签署时间', '最终交付时间', '发货时间', '质保期'),
    ...(isDraft ? [text('生效条件')] : []),
    { label: '备注', value: 'x'.repeat(60) },
    text(isDraft ? '审核状态' : '订单状态'),
  ],
})

const NODE = '先付款后发货'

export const invoiceSection: SheetSection = {
  title: '发票',
  record: {
    title: NODE,
    status: { kind: 'pending', text: '待开票' },
    fields: [
      amount('原定开票含税金额'),
      ...texts('原定开票比例', '税率', '发票类型'),
      amount('申请开票含税金额'),
      ...texts('申请开票比例', '申请开票时间'),
    ],
  },
}

export const goodsSection: SheetSection = {
  title: '交付物',
  record: { title: NODE, dot: true, fields: texts('型号', '品牌', '数量', '创建时间') },
}

export const collectionSection: SheetSection = {
  title: '收款',
  record: {
    title: NODE,
    status: { kind: 'pending', text: '待收款' },
    fields: [
      amount('原定含税金额'),
      text('原定收款比例'),
      amount('实际收款含税金额'),
      text('实际收款比例'),
      { label: '收款时间', value: '暂未上传' },
      { label: '提示收款', status: { kind: 'pending', text: '待发起' } },
    ],
  },
}

export const paymentSection: SheetSection = {
  title: '付款',
  record: {
    title: NODE,
    status: { kind: 'pending', text: '待收款' },
    fields: [text('付款方式'), amount('原定含税金额'), ...texts('实际支付比例', '原定付款时间/条件')],
  },
}
