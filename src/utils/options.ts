/** One entry of a picker. */
export interface Option<Value = number | string | boolean> {
  label: string
  value: Value
}

/** The text of a stored value; empty for none and for one that the list lacks. */
export function labelOf(options: readonly Option[], value: unknown): string {
  if (value === undefined || value === null || value === '') return ''
  return options.find((option) => String(option.value) === String(value))?.label ?? ''
}

type Choice = Option<number | string>

/** Options whose values count from 1, behind one that stands for all or for none. */
const numbered = (first: Choice, ...labels: string[]): Choice[] => [first, ...labels.map((label, index) => ({ label, value: index + 1 }))]

const CHOOSE = { label: '请选择', value: '' }

/** When a one-time payment is due. */
export const optionsOnePayType = numbered(CHOOSE, '月结付款', '签收发票后', '签收货物后', '验收后', '发票已签收且验收后', '预付全款')

/** When one instalment is due. */
export const optionsPayType = numbered(CHOOSE, '合同签订后', '票到后', '货到后', '验收后', '预验收后', '过质保期后')

/** When an invoice is issued. The two "*" stand for the instalment and the days, which have fields of their own. */
export const optionsInvoiceType = numbered(
  CHOOSE,
  '验收后',
  '乙方接收对账单后',
  '货物签收后',
  '合同签订后',
  '收到甲方款项后',
  '收到第*笔款项后*天内',
)

export const deliveryType = numbered(CHOOSE, '具体日期', '合同签订后', '预验收后', '收到货款后')

export const optionsAcceptType = numbered(CHOOSE, '甲方收货后', '乙方提供验收材料后', '合同签订后')

/** The gateway has these values as texts. */
export const invoiceType: Option<string>[] = [
  { label: '全部', value: '' },
  { label: '增值税专用发票', value: '1' },
  { label: '增值税普通发票', value: '2' },
]

/** Whether a customer or supplier is registered on the platform. */
export const accountTypeList: Option[] = [
  { label: '全部', value: '' },
  { label: '平台企业用户', value: true },
  { label: '非平台企业用户', value: false },
]

export const messageTypeList = numbered({ label: '全部消息', value: '' }, '已读消息', '未读消息')

/** How far a published tender is. */
export const signalStatusColumns = numbered({ label: '全部', value: 0 }, '待审核', '审核拒绝', '进行中', '已完结', '已过期')

/** What became of one's own bid. */
export const biddingResultyColumns = numbered({ label: '全部', value: 0 }, '已投标', '已中标')

/** Pages store the text itself. */
export const regionColumns: string[] = [
  ...['全部', '北京市', '天津市', '河北省', '山西省', '内蒙古自治区', '辽宁省', '吉林省', '黑龙江省', '上海市', '江苏省'],
  ...['浙江省', '安徽省', '福建省', '江西省', '山东省', '河南省', '湖北省', '湖南省', '广东省', '广西壮族自治区', '海南省'],
  ...['重庆市', '四川省', '贵州省', '云南省', '西藏自治区', '陕西省', '甘肃省', '青海省', '宁夏回族自治区', '新疆维吾尔自治区'],
]

/** What a member of a company may be. */
export const roleTypeEnum: Readonly<Record<number, string>> = {
  1: '采购部',
  2: '销售部',
  3: '项目部',
  4: '出纳部',
  5: '财务部',
  6: '管理员',
  7: '普通用户',
  8: '企业用户',
  9: '第三方业务发布角色',
  10: 'Tarvex财务部',
  11: 'Tarvex商贸部',
  12: 'Tarvex行政部',
}

/**
 * Which payment terms and invoicing terms may stand in one order. A row for each payment moment 1 to 6,
 * in it a column for each invoicing moment 1 to 6.
 */
const onePayment = [
  '✓✓····', // 月结付款
  '✓✓✓✓··', // 签收发票后
  '✓✓✓✓··', // 签收货物后
  '✓✓✓✓··', // 验收后
  '✓✓✓✓··', // 发票已签收且验收后
  '✓✓✓✓✓·', // 预付全款
]
const instalment = [
  '✓✓✓✓✓·', // 合同签订后
  '✓✓✓✓··', // 票到后
  '✓✓✓✓··', // 货到后
  '✓✓✓✓··', // 验收后
  '✓✓✓✓✓✓', // 预验收后
  '✓✓✓✓··', // 过质保期后
]
const fits = (table: string[], payment: number, invoicing: number) => table[payment - 1]?.[invoicing - 1] === '✓'

interface Instalment {
  /** First the moment of payment, then the days. */
  payNodeTime?: readonly unknown[] | null
}
interface InvoiceTerm {
  /** First the moment of invoicing. */
  nodeInvoice?: readonly unknown[] | null
}

/** What has been chosen on one side of an order's terms. */
export type ChosenTerms =
  | [mode: 'payOne', label: string]
  | [mode: 'payBatch', instalments: readonly Instalment[]]
  | [mode: 'invoiceOne' | 'invoiceBatch', invoices: readonly InvoiceTerm[]]

/**
 * What the other side of the terms may still offer: moments of invoicing after a choice of payment, and the other way
 * round. False when nothing has been chosen that limits it.
 */
export function payAndInvoice(...[mode, chosen]: ChosenTerms): Choice[] | false {
  switch (mode) {
    case 'payOne': {
      const payment = optionsOnePayType.find(({ label }) => label === chosen)?.value
      return allowed(optionsInvoiceType, [payment], (invoicing, choice) => fits(onePayment, choice, invoicing))
    }
    case 'payBatch': {
      const payments = chosen.map((row) => row.payNodeTime?.[0])
      return allowed(optionsInvoiceType, payments, (invoicing, choice) => fits(instalment, choice, invoicing))
    }
    case 'invoiceOne': {
      // an invoice that follows an instalment says nothing about a one-time payment
      const invoicings = chosen.map((row) => row.nodeInvoice?.[0]).filter((moment) => Number(moment) !== 6)
      return allowed(optionsOnePayType, invoicings, (payment, choice) => fits(onePayment, payment, choice))
    }
    case 'invoiceBatch': {
      const invoicings = chosen.map((row) => row.nodeInvoice?.[0])
      return allowed(optionsPayType, invoicings, (payment, choice) => fits(instalment, payment, choice))
    }
  }
}

/** The options that fit every choice, and the one that asks to choose. */
function allowed(options: Choice[], choices: unknown[], fit: (offered: number, choice: number) => boolean): Choice[] | false {
  const made = choices.map(Number).filter(Boolean)
  if (!made.length) return false
  return options.filter(({ value }) => value === '' || made.every((choice) => fit(Number(value), choice)))
}
