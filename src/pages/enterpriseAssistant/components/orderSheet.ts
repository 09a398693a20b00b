/*
 * Builds the sections of an order's sheet with sample values in place of real ones. Each section
 * has a title and either plain rows or a record with fields, which come mostly from the helpers in
 * `sample`. Only the basic section is a function, because a draft has other rows than an order
 * that was handed in; the others are shared constants.
 */
import type { CardField, FieldRow, Status } from '@/components/display'
import { sampleAmount, sampleText, sampleTexts } from './sample'

/** One card of an order's sheet: rows, or a record of its plan. */
export interface SheetSection {
  title: string
  rows?: readonly FieldRow[]
  /**
   * Nothing in the type enforces the choice between `rows` and `record`: both are optional, so a
   * section with both or with neither compiles.
   */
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
    ...sampleTexts('订单编号', '所属项目', '项目名称', '项目编号', '标题'),
    { ...sampleText('客户名称'), slot: 'customer' },
    ...sampleTexts('客户联系人', '所属行业', '地区'),
    sampleAmount('合同金额'),
    sampleAmount('采购预算'),
    ...sampleTexts('项目签署时间', '最终交付时间', '发货时间', '质保期'),
    ...(isDraft ? [sampleText('生效条件')] : []),
    { label: '备注', value: 'x'.repeat(60) },
    sampleText(isDraft ? '审核状态' : '订单状态'),
  ],
})

/**
 * The title that the records of the invoice, goods, collection and payment sections share.
 */
const NODE = '先付款后发货'

/**
 * Amounts and texts alternate because the array gives the order of the fields, and an amount has a
 * sample with the currency sign.
 */
export const invoiceSection: SheetSection = {
  title: '发票',
  record: {
    title: NODE,
    status: { kind: 'pending', text: '待开票' },
    fields: [
      sampleAmount('原定开票含税金额'),
      ...sampleTexts('原定开票比例', '税率', '发票类型'),
      sampleAmount('申请开票含税金额'),
      ...sampleTexts('申请开票比例', '申请开票时间'),
    ],
  },
}

/**
 * Marked with a dot where the other records have a status.
 */
export const goodsSection: SheetSection = {
  title: '交付物',
  record: { title: NODE, dot: true, fields: sampleTexts('型号', '品牌', '数量', '创建时间') },
}

/**
 * The last two fields are written out because they have no sample value: one has a fixed text, and
 * the other carries a status instead of a value.
 */
export const collectionSection: SheetSection = {
  title: '收款',
  record: {
    title: NODE,
    status: { kind: 'pending', text: '待收款' },
    fields: [
      sampleAmount('原定含税金额'),
      sampleText('原定收款比例'),
      sampleAmount('实际收款含税金额'),
      sampleText('实际收款比例'),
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
    fields: [sampleText('付款方式'), sampleAmount('原定含税金额'), ...sampleTexts('实际支付比例', '原定付款时间/条件')],
  },
}
