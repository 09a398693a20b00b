/*
 * Turns the record of an invoice application into rows and states for display. The tables
 * translate numeric codes, and statesOf picks the states that apply and keys them by label.
 * applicationRows reads only the labels from statesOf, so its rows and the states agree as long as
 * both are given the same record. invoiceRows adds what was invoiced and who applied.
 */
import type { FieldRow, Status } from '@/components/display'
import type { Amount, MakeOutRecord } from '@/records'

/**
 * A code outside the table gives undefined, although the type promises a Status. statesOf relies
 * on that to leave such a state out.
 */
type States = Readonly<Record<number, Status>>

const APPROVAL: States = {
  10: { kind: 'pending', text: '审批中' },
  20: { kind: 'done', text: '已通过' },
  30: { kind: 'refused', text: '未通过' },
}
const WRITING: States = {
  5: { kind: 'refused', text: '未开票' },
  10: { kind: 'done', text: '已开票' },
  20: { kind: 'refused', text: '已作废' },
  30: { kind: 'refused', text: '开票失败' },
  40: { kind: 'pending', text: '部分开票' },
}
const SENDING: States = {
  10: { kind: 'done', text: '已签收' },
  20: { kind: 'underway', text: '运输中' },
  30: { kind: 'refused', text: '待寄送' },
  50: { kind: 'refused', text: '已退回' },
  60: { kind: 'done', text: '无需寄送' },
}
const RECEIVING: States = {
  1: { kind: 'pending', text: '待确认' },
  2: { kind: 'done', text: '已确认' },
  3: { kind: 'refused', text: '有异常' },
  4: { kind: 'refused', text: '已拒收' },
}

const PASSED = 20
const WRITTEN = 10

/** The states of an application by their labels. An application that has not passed has no other state. */
export function statesOf({
  approveStatus = 0,
  finStatus = 0,
  deliverStatus = 0,
  clientStatus = 0,
}: Partial<MakeOutRecord>): Record<string, Status> {
  // The three later states hang on this flag: while it is false, their codes are ignored even if
  // the record carries them.
  const later = approveStatus === PASSED
  const states = [
    ['审批状态', APPROVAL[approveStatus]],
    ['开票状态', later && WRITING[finStatus]],
    ['寄送状态', later && SENDING[deliverStatus]],
    ['客户状态', later && RECEIVING[clientStatus]],
  ] as const
  // Drops both false, from an application that has not passed, and undefined, from an unlisted
  // code. With approveStatus 20, finStatus 10, no deliverStatus and clientStatus 1, the labels
  // 审批状态, 开票状态 and 客户状态 remain, in that order.
  return Object.fromEntries(states.filter((entry): entry is [(typeof entry)[0], Status] => !!entry[1]))
}

/**
 * The state rows hold a slot and no value, one for each label that statesOf yields. A record with
 * approveStatus 10 therefore gets a single state row.
 */
export const applicationRows = (record: Partial<MakeOutRecord>): FieldRow[] => [
  { label: '订单编号', value: record.mingOrderCode },
  { label: '合同编号', value: record.contractCode },
  { label: '开票编号', value: record.invoiceNo },
  { label: '开票总金额(元)', value: record.totalPrice },
  { label: '已开票金额(元)', value: record.invoicedAmount },
  { label: '未开票金额(元)', value: record.notInvoicedAmount },
  { label: '公司名称', value: record.companyName },
  { label: '税号', value: record.creditCode },
  { label: '开户银行', value: record.bank },
  { label: '银行账号', value: record.bankCode },
  { label: '联系人', value: record.directionalUserName },
  { label: '手机号', value: record.directionalUserMobileName },
  ...Object.keys(statesOf(record)).map((label) => ({ label, slot: 'state' })),
  { label: '单位地址', value: record.unitAddress },
]

const TYPES: Readonly<Record<number, string>> = { 1: '增值税专用发票', 2: '增值税普通发票' }
const KINDS: Readonly<Record<number, string>> = { 1: '纸质', 2: '电子', 3: '纸质和电子' }

export function invoiceRows(record: Partial<MakeOutRecord>): FieldRow[] {
  // The defaults of 0 match no entry in TYPES or KINDS, so a missing code finds no name.
  const { finStatus, invoiceType = 0, incoiceApplication = 0, applyName, applyTime } = record
  const type = TYPES[invoiceType]
  const kind = KINDS[incoiceApplication]
  const written: FieldRow[] = [
    ...(invoiceType ? [{ label: '发票类型', value: type && kind ? `${type}（${kind}）` : '' }] : []),
    ...byKind('发票张数', record.paperInvoiceCount, record.eleInvoiceCount, '张'),
    ...byKind('发票金额', record.paperInvoiceAmount, record.eleInvoiceAmount, '元'),
  ]
  // Type, counts and amounts appear only at finStatus 10; in every other state the applicant and
  // the time stand alone.
  return [...(finStatus === WRITTEN ? written : []), { label: '申请人', value: applyName }, { label: '申请时间', value: applyTime }]
}

/** The amounts on paper and electronic invoices. */
function byKind(label: string, paper: Amount | undefined, electronic: Amount | undefined, unit: string): FieldRow[] {
  // Missing, empty and numeric zero amounts drop out. Paper 2 and electronic 3 with unit 张 give
  // the two lines "纸质 2张" and "电子 3张"; if both drop out, there is no row at all.
  const parts = [paper && `纸质 ${paper}${unit}`, electronic && `电子 ${electronic}${unit}`].filter(Boolean)
  return parts.length ? [{ label, value: parts.join('\n') }] : []
}
