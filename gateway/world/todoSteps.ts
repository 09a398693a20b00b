import { day } from './dates'
import type { FileInfo } from './files'
import { costOf } from './invoicing'
import type { Goods, Order, PaymentNode } from './orders'
import type { ShipmentNote } from './shipmentNotes'

/** What each todo asks of whoever gets it, and the code by which the client knows it. */
export const TODO = {
  certifyPerson: 5,
  certifyPersonToo: 55,
  certifyCompany: 6,
  answerJoinRequest: 94,
  setOrderFlow: 1,
  setFinanceFlow: 3,
  setSealFlow: 4,
  setInvoiceFlow: 80,
  sealServiceContract: 100,

  checkContractAndPlace: 31,
  checkNewContractAndPlace: 32,
  checkQuotationAndPlace: 33,
  checkNewQuotationAndPlace: 40,
  uploadContractAndPlace: 34,
  uploadSealedContract: 36,
  correctOrder: 39,
  checkCorrectionAndPlace: 60,
  approveOrder: 57,

  confirmContract: 56,
  applyForSeal: 37,
  applyForSecondSeal: 42,
  approveContractSeal: 58,
  approveOtherSeal: 63,
  checkOrderAndSeal: 61,
  sealConfirmedContract: 62,

  applyForPayment: 45,
  makeOutPayment: 46,
  confirmPayment: 47,
  authoriseAutoPay: 64,
  signPaymentAgreement: 99,

  ship: 65,
  confirmAddress: 71,
  enterLogistics: 68,
  receive: 66,
  uploadDeliveryReceipt: 70,
  answerReceiptFault: 67,
  answerReceiptAppeal: 69,
  answerReceiptFaultAgain: 72,

  handInPreAcceptancePapers: 81,
  judgePreAcceptancePapers: 83,
  addPreAcceptancePapers: 85,
  handInAcceptancePapers: 82,
  judgeAcceptancePapers: 84,
  addAcceptancePapers: 86,
  answerForAcceptancePapers: 93,

  acceptGoods: 87,
  answerAcceptanceFault: 88,
  answerAcceptanceAppeal: 90,
  answerAcceptanceFaultAgain: 92,
  confirmSettlement: 91,
  proveSettlement: 89,

  applyForInvoice: 73,
  approveInvoiceApplication: 78,
  reapplyForRefusedInvoice: 96,
  reapplyForFaultyInvoice: 97,
  writeInvoice: 74,
  rewriteFaultyInvoice: 95,
  rewriteReturnedInvoice: 98,
  sendInvoice: 75,
  reviewInvoice: 76,
  confirmInvoice: 77,
  uploadInvoiceReceipt: 79,
} as const

/** What a todo about an order says, and who gets it: those who buy, who sell, or who pay for the buyer. */
export interface Step {
  to: 'buyer' | 'seller' | 'payer'
  title: string
  text: string
  /** What it says once the day of its payment has passed. */
  lateText?: string
  links: readonly Link[]
  /** What the step is about, where it is not the order itself. */
  about?: 'shipment' | 'payment' | 'invoice'
}

/** So much of each of these goods, with a word for what it is: 发货, or 待验收. */
export interface SomeGoods {
  word: string
  goods: readonly (readonly [goods: Goods, count: number])[]
}

interface Context {
  order: Order
  todoId: string
  /** The payment that the step is about. */
  payment?: string
  /** Of the payment or the invoice that the step is about: users decide on this, not on the price of the order. */
  amount?: number
  /** The shipment note that the step is about. Links of other steps lead to the first one. */
  note?: ShipmentNote
  /** The goods that the step is about, where they are not all that were ordered. */
  some?: SomeGoods
  /** The application for an invoice that the step is about, and what was written for it. */
  applyId?: unknown
  recordId?: unknown
  /** What the other side has handed in. */
  files?: readonly FileInfo[]
}

const quote = (text = '') => `'${text.replace(/[\\']/g, '\\$&')}'`

/** The links that details carry, with the call that the client answers. */
const LINKS = {
  order: ['订单详情', ({ order }: Context) => `orderClickHtml('${order.id}')`],
  contract: ['合同文件', ({ order }: Context) => `contractClickHtml('${order.id}')`],
  // some details use the older name
  file: ['合同文件', ({ order }: Context) => `fileClickHtml("${order.id}")`],
  material: ['物料清单', ({ order }: Context) => `materialClickHtml(${order.id})`],
  shipped: ['发货详情', ({ order }: Context) => `orderMaterialClickHtml('${order.id}')`],
  shipment: ['发运单', ({ order, note }: Context) => `asnClickHtml('${note?.id ?? order.shipments[0]?.id ?? order.id}')`],
  abnormal: ['异常记录', ({ order, note }: Context) => `errClickHtml('${note?.id ?? order.shipments[0]?.id ?? order.id}')`],
  invoiced: ['开票物料', ({ order }: Context) => `invoiceOrderClickHtml('${order.id}')`],
  invoice: ['开票信息', ({ applyId, recordId }: Context) => `invoiceDetailClickHtml('${applyId}', '${recordId ?? ''}')`],
  invoiceFile: ['发票附件', ({ recordId }: Context) => `invoiceFileClickHtml('${recordId}')`],
  levels: ['反馈记录', ({ todoId }: Context) => `feedbackLevelClickHtml('${todoId}')`],
  records: ['验收记录', ({ order }: Context) => `feedbackProClickHtml('${order.id}')`],
  accepted: ['验收材料', ({ order }: Context) => `acceptFileClickHtml('${order.id}')`],
  acceptFile: [
    '验收材料',
    ({ files: [file] = [] }: Context) => `acceptFileClickHtml(${[file?.fileType, file?.fileName, file?.fileUrl].map(quote).join()})`,
  ],
} as const

type Link = keyof typeof LINKS

const ORDER: Link[] = ['order', 'contract', 'material']
const RECEIPT: Link[] = ['order', 'shipment', 'abnormal']
const INVOICE: Link[] = ['order', 'shipped', 'invoiced', 'invoice']
const ACCEPTANCE: Link[] = ['order', 'shipment', 'records', 'levels']

const step = (to: Step['to'], title: string, text: string, links: readonly Link[] = ORDER, about?: Step['about']): Step => ({
  to,
  title,
  text,
  links,
  about,
})

/** The todos about an order, by their code. */
export const STEPS: Readonly<Record<number, Step>> = {
  31: step('buyer', '采购订单待下单', '供应商已上传合同，请核对后下订单。'),
  32: step('buyer', '采购订单待下单', '供应商已重新上传合同，请核对后下订单。', ['order', 'file', 'material']),
  33: step('buyer', '报价待确认', '供应商已提供报价单与相关资料，请核对后下订单。'),
  40: step('buyer', '报价待确认', '供应商已更新报价单，请核对后下订单。'),
  34: step('buyer', '上传合同并下单', '请上传双方已确认的合同，并下订单。', ['order']),
  36: step('buyer', '上传合同并下单', '请上传已用印的合同。', ['order']),
  37: step('buyer', '申请合同用印', '合同尚未用印，请申请用印。'),
  42: step('buyer', '申请合同用印', '对方已用印，请完成贵司用印。'),
  39: step('seller', '订单被驳回', '客户已驳回订单，请按理由修改后重新提交。'),
  45: {
    ...step('buyer', '申请付款', '货款即将到期，请提交付款申请。', ['material'], 'payment'),
    lateText: '货款已逾期，请提交付款申请。',
  },
  46: step('payer', '付款制单', '付款申请已通过，请制单。', ORDER, 'payment'),
  47: step('seller', '确认收款', '客户已付款，请核对到账金额。', ORDER, 'payment'),
  56: step('seller', '合同待确认', '客户已上传合同，请确认。'),
  57: step('buyer', '采购订单待审批', '采购订单已提交，请您审批。'),
  58: step('buyer', '采购合同用印审批', '采购合同已申请用印，请您审批。'),
  63: step('buyer', '其他文件用印审批', '文件已申请用印，请您审批。'),
  60: step('buyer', '订单待确认', '供应商已修改订单，请确认后下订单。'),
  61: step('buyer', '订单待用印', '订单信息已录入，请核对后用印。'),
  62: step('buyer', '订单待用印', '合同已确认，请用印。'),
  64: step('buyer', '授权自动支付', '您可以授权平台按约定的条件自动付款。'),
  99: step('buyer', '付款协议待签核', '请签核委托付款协议。', ['order', 'contract']),

  65: step('seller', '去发货', '客户已下单，请安排发货。', ['order', 'shipped']),
  66: step('buyer', '确认收货', '货物已送达，请核对数量后确认收货。', RECEIPT, 'shipment'),
  67: step('seller', '收货异常', '客户反馈收货数量异常，请处理。', RECEIPT, 'shipment'),
  68: step('seller', '填写物流信息', '货物已备齐，请填写物流信息。', RECEIPT, 'shipment'),
  69: step('buyer', '收到申诉', '供应商对收货异常提出申诉，请处理。', RECEIPT, 'shipment'),
  70: step('seller', '上传签收凭证', '请上传客户的签收单。', RECEIPT, 'shipment'),
  71: step('buyer', '确认收货地址', '货物即将发出，请确认收货地址。', RECEIPT, 'shipment'),
  72: step('seller', '申诉被驳回', '客户驳回了您的申诉，请处理。', RECEIPT, 'shipment'),

  73: step('seller', '申请开票', '订单已达到开票条件，请申请开票。', INVOICE.slice(0, 3)),
  96: step('seller', '重新申请开票', '开票申请未通过，请修改后重新申请。', INVOICE),
  97: step('seller', '重新申请开票', '客户反馈发票有误，请重新申请开票。', INVOICE),
  74: step('seller', '填写发票信息', '开票申请已通过，请填写发票信息。', [...INVOICE, 'contract'], 'invoice'),
  95: step('seller', '重新填写发票信息', '客户反馈发票异常，请重新填写。', [...INVOICE, 'contract'], 'invoice'),
  98: step('seller', '重新填写发票信息', '发票已退回，请重新填写。', [...INVOICE, 'contract'], 'invoice'),
  75: step('seller', '寄送发票', '发票已开具，请填写寄送方式。', [...INVOICE, 'invoiceFile'], 'invoice'),
  76: step('buyer', '签收并审核发票', '收到供应商开具的发票，请核对。', [...INVOICE.slice(1), 'invoiceFile'], 'invoice'),
  77: step('payer', '签收并确认发票', '供应商开具的发票已送达，请核对。', [...INVOICE, 'invoiceFile'], 'invoice'),
  78: step('seller', '开票申请待审批', '开票申请已提交，请您审批。', [...INVOICE.slice(1), 'contract'], 'invoice'),
  79: step('buyer', '上传收票凭证', '请上传发票签收凭证。', [...INVOICE, 'invoiceFile'], 'invoice'),

  81: step('seller', '提供预验收材料', '请上传预验收材料。', ['order', 'contract']),
  82: step('seller', '提供验收材料', '请上传验收材料。', ['order', 'contract']),
  83: step('buyer', '预验收待确认', '供应商已提交预验收材料，请确认。', ['order', 'contract', 'accepted', 'records']),
  84: step('buyer', '验收待确认', '供应商已提交验收材料，请确认。', ['order', 'contract', 'accepted', 'records']),
  85: step('seller', '补充预验收材料', '客户驳回了预验收，请补充材料。', ['order', 'contract', 'records']),
  86: step('seller', '补充验收材料', '客户驳回了验收，请补充材料。', ['order', 'contract', 'records']),
  87: step('buyer', '货物待验收', '货物已签收，请按数量验收。', ['order', 'shipment']),
  88: step('seller', '验收异常', '客户反馈验收数量异常，请处理。', ACCEPTANCE),
  92: step('seller', '申诉被驳回', '客户驳回了您的验收申诉，请处理。', ACCEPTANCE),
  89: step('seller', '上传处理凭证', '请上传异常物料的处理凭证。', ACCEPTANCE),
  90: step('buyer', '收到验收申诉', '供应商对验收异常提出申诉，请处理。', ACCEPTANCE),
  91: step('buyer', '处理方式待确认', '供应商已处理验收异常，请确认。', [...ACCEPTANCE, 'acceptFile']),
  93: step('seller', '验收材料有反馈', '客户对验收材料提出了问题，请处理。', ['order', 'shipment', 'records', 'acceptFile']),
}

/** What a step asks for today. */
export const textOf = ({ text, lateText = text }: Step, payment?: PaymentNode) =>
  payment && payment.status !== 3 && payment.dueDay < day() ? lateText : text

/** Steps that stand among the approvals. */
export const APPROVALS: readonly number[] = [
  TODO.approveOrder,
  TODO.approveContractSeal,
  TODO.approveOtherSeal,
  TODO.approveInvoiceApplication,
]

/** The state of a payment with which each step has to do: 1 to be applied for, 2 applied for. */
const PAYMENT_STATES: Readonly<Record<number, number>> = {
  [TODO.applyForPayment]: 1,
  [TODO.makeOutPayment]: 2,
  [TODO.confirmPayment]: 2,
}

/** The id of what a step is about. */
export function subject(order: Order, code: number): string {
  const { about } = STEPS[code]!
  const payments = order.payments.filter(({ status }) => status === PAYMENT_STATES[code])
  const records = { shipment: order.shipments, payment: payments.length ? payments : order.payments, invoice: order.invoices }
  return (about && records[about][0]?.id) || order.id
}

const amounts = new Intl.NumberFormat('zh-CN', { minimumFractionDigits: 2, maximumFractionDigits: 2 })
export const money = (amount: number) => amounts.format(amount)
export const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
const row = (cells: readonly string[], tag = 'td') => `<tr>${cells.map((cell) => `<${tag}>${escape(cell)}</${tag}>`).join('')}</tr>`

/** A detail as the platform composes it: a sentence, the facts, the goods and the links. */
export function composeDetail({ text, links }: Step, partner: string, context: Context): string {
  const { order, payment, amount, note, some } = context
  const facts = [
    ['订单编号', order.code],
    ['对方公司', partner],
    ...(note ? [['发运单号', note.code]] : []),
    ...(payment ? [['本次款项', payment]] : []),
    ...(amount ? [['本次金额', `￥${money(amount)}`]] : []),
    ['订单总价', `￥${money(order.totalPrice)}`],
    ['交货期', order.deliveryDay],
  ]
  const piecesOf = (goods: Goods, count: number) => [`${goods.name} ${goods.model}`, `${count}${goods.unit}`]
  const heads = some ? ['物料', `${some.word}数量`] : ['物料', '数量', '金额(元)']
  const rows = some
    ? some.goods.map(([goods, count]) => piecesOf(goods, count))
    : order.goods.map((goods) => [...piecesOf(goods, goods.ordered), money(costOf(order, goods))])
  return (
    `<p style="color:#333">${text}</p><table border="1">${facts.map((fact) => row(fact)).join('')}</table>` +
    `<table border="1"><thead>${row(heads, 'th')}</thead><tbody>${rows.map((cells) => row(cells)).join('')}</tbody></table>` +
    `<p>${links.map((link) => `<span onclick="${escape(LINKS[link][1](context)).replaceAll('"', '&quot;')}">${LINKS[link][0]}</span>`).join('')}</p>`
  )
}
