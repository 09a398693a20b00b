/*
 * Describes the lists of receivables as data: each entry of `receivableKinds` couples the calls
 * for its rows and its total with the body that selects open or done work, and with the title and
 * fields of a card. The lists share one record type but carry the same facts under different keys,
 * so each entry maps its own keys to the labels. The filter form is shared as well: `fieldsFor`
 * picks the fields that suit an entry, and `filterFor` turns what was searched into the keys which
 * that entry's calls take.
 */
import { orderApi } from '@/api/orderApi'
import type { CardField } from '@/components/display'
import { amount, date, text } from '@/components/fields'
import { filterOf, type FilterField, type FilterValues } from '@/components/form/filter'
import type { MoneyMentItem, PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'

/**
 * A refusal arrives as a resolved value and not as an exception, so a caller has to tell it apart
 * before reading the result.
 */
type Answer<Result> = Promise<Result | Refusal>

/** One list of receivables, in the order of the tabs. */
export interface ReceivableKind {
  /** The tab's text behind "待" or "已". */
  name: string
  /** The word for it in the state of a card. */
  act: '对账' | '提醒'
  load: (page: PageParams, body: object) => Answer<PageResult<MoneyMentItem>>
  /**
   * The number can be undefined even when the call was not refused.
   */
  total: (body: object) => Answer<number | undefined>
  /** The filter for what has been done, or not yet. */
  state: (isDone: boolean) => object
  title: (row: MoneyMentItem) => unknown
  /** Under which key the filter has the name of the payment. */
  nameKey: 'payName' | 'nodeName'
  /**
   * `isDone` only matters to the two 对账 entries, which leave out the row with the state once the
   * work is done; the reminder entries ignore it.
   */
  fields: (row: MoneyMentItem, isDone: boolean) => CardField[]
}

/**
 * Both reminder lists show these rows. The order code and the seller are passed in because the
 * lists keep them under different keys: `orderCode` and `saleUserName` in one, `mingOrderCode` and
 * `purchaseUserName` in the other.
 */
const reminderFields = (row: MoneyMentItem, orderCode: unknown, seller: unknown): CardField[] => [
  text('订单号', orderCode),
  amount('原定含税金额', row.payPmtmoney),
  amount('实际收款含税金额', row.payYemoney),
  text('项目名称', row.projectName),
  text('项目编号', row.projectCode),
  amount('合同金额', row.pactMoney),
  text('客户名称', row.clientName),
  text('客户账户名', row.clientAcc),
  text('销售负责人', seller),
  date('创建时间', row.createTime),
]

/**
 * Shows the period as days only: "2026-05-01 08:00:00" and "2026-05-09 18:00:00" become
 * "2026-05-01 - 2026-05-09". Without a start the field gets no period and isn't wide, even if
 * there is an end. With a start alone the text stops after the dash.
 */
function expected({ receivedStartTime, receivedEndTime }: MoneyMentItem): CardField {
  const days = [receivedStartTime, receivedEndTime].map((time) => time?.slice(0, 10) ?? '')
  return { ...text('期望到款时间', receivedStartTime && days.join(' - ')), wide: !!receivedStartTime }
}

export const receivableKinds: readonly ReceivableKind[] = [
  {
    name: '对账(其他采购)',
    act: '对账',
    load: orderApi.otherBillList,
    total: orderApi.otherBillTotal,
    // Open work has code 1 and finished work code 2; the other 对账 list has the same codes under
    // `reconciliationStatus`.
    state: (isDone) => ({ status: isDone ? 2 : 1 }),
    title: (row) => row.nodeName,
    nameKey: 'payName',
    fields: (row, isDone) => [
      text('订单号', row.orderCode),
      amount('原定含税金额', row.pactMoney),
      text('项目名称', row.projectName),
      text('项目编号', row.projectCode),
      text('客户公司名称', row.payCompanyName),
      text('客户公司账户名', row.payCapitalAccount),
      amount('合同金额', row.projectMoney),
      date('打款时间', row.payPaymentTime),
      text('销售负责人', row.saleUserName),
      text('销售负责人电话', row.userPhone),
      ...(isDone ? [] : [text('对账状态', row.statusName)]),
      expected(row),
    ],
  },
  {
    name: '对账(快捷采购)',
    act: '对账',
    load: orderApi.querkBillList,
    total: orderApi.queckBillTotal,
    state: (isDone) => ({ reconciliationStatus: isDone ? 2 : 1 }),
    title: (row) => row.payName,
    nameKey: 'nodeName',
    fields: (row, isDone) => [
      text('订单号', row.mingOrderCode),
      amount('原定含税金额', row.payPmtmoney),
      text('项目名称', row.projectName),
      text('项目编号', row.projectCode),
      text('客户公司名称', row.companyName),
      text('客户公司账户名', row.companyAccount),
      amount('合同金额', row.pactMoney),
      date('打款时间', row.payTime),
      text('销售负责人', row.purchaseUserName),
      text('销售负责人电话', row.purchaseUserPhone),
      ...(isDone ? [] : [text('到账状态', row.receiptStatusName)]),
    ],
  },
  {
    name: '提醒收款(其他采购)',
    act: '提醒',
    load: orderApi.reminderList,
    total: orderApi.remindBillTotal,
    // The reminder lists take the flag itself, under the name of the parameter, and no code.
    state: (isRemind) => ({ isRemind }),
    title: (row) => row.nodeName,
    nameKey: 'payName',
    fields: (row) => reminderFields(row, row.orderCode, row.saleUserName),
  },
  {
    name: '提醒收款(快捷采购)',
    act: '提醒',
    load: orderApi.reminderQuickList,
    total: orderApi.remindBillQuickTotal,
    state: (isRemind) => ({ isRemind }),
    title: (row) => row.nodeName,
    nameKey: 'nodeName',
    fields: (row) => reminderFields(row, row.mingOrderCode, row.purchaseUserName),
  },
]

/**
 * What the form collects. Apart from `name`, which `filterFor` renames, the keys stay the same for
 * all the lists.
 */
interface ReceivableFilter {
  /** The name of the payment, for which each list has its own key. */
  name?: string
  projectName?: string
  projectCode?: string
  companyName?: string
  payTimeStart?: string
  payTimeEnd?: string
  mingOrderCode?: string
}

/**
 * A constant of its own because `fieldsFor` recognises it by identity. An equal object written
 * straight into `receivableFilter` would no longer be left out for the reminder lists.
 */
const paidBetween: FilterField<ReceivableFilter> = { kind: 'dates', keys: ['payTimeStart', 'payTimeEnd'], label: '打款时间' }

const receivableFilter: FilterField<ReceivableFilter>[] = [
  { kind: 'text', key: 'name', label: '款项名称', placeholder: '请输入' },
  { kind: 'text', key: 'projectName', label: '项目名称', placeholder: '请输入' },
  { kind: 'text', key: 'projectCode', label: '项目编号', placeholder: '请输入' },
  { kind: 'text', key: 'companyName', label: '客户名称', placeholder: '请输入' },
  paidBetween,
  { kind: 'text', key: 'mingOrderCode', label: '订单号', placeholder: '请输入' },
]

/** Payments that are still open have no date to filter by. */
export const fieldsFor = ({ act }: ReceivableKind) => receivableFilter.filter((field) => act === '对账' || field !== paidBetween)

/** What was searched for, as this list takes it. */
export function filterFor(kind: ReceivableKind, searched: FilterValues): object {
  // Takes `name` out and puts it back under the key of this list: the name "A" becomes `payName:
  // 'A'` for the first entry and `nodeName: 'A'` for the second. If there is no name, the key is
  // still set, with undefined as its value.
  const { name, ...others } = filterOf(fieldsFor(kind) as FilterField[], searched, true)
  return { ...others, [kind.nameKey]: name }
}
