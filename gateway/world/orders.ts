import type { FileInfo } from './files'

export type Side = 'buyer' | 'seller'

/** 0 nobody has been asked yet, 1 waiting, 2 passed, 3 refused */
export type Review = 0 | 1 | 2 | 3

/** An order between two companies: what one of them buys, the other sells. Each endpoint shows its own view of it. */
export interface Order {
  id: string
  code: string
  /** quick: standard goods; agent: such goods, bought through a purchasing agent; the others belong to projects. */
  kind: 'quick' | 'agent' | 'subcontract' | 'tender' | 'offline'
  buyerId: string
  sellerId: string
  /** Who looks after it at the buyer's. */
  buyerPersonId: string
  /** Who looks after it at the seller's. */
  sellerPersonId: string
  /** Where it stands: one of `QUICK_STATUS` for quick and agent orders, of `PROJECT_STATUS` for the others. */
  status: number
  /** Whose review a quick order of status 4 waits for: 1 the customer's, 2 the agent's, 3 the buyer's own */
  auditStatus: 1 | 2 | 3
  /** How far each company's own review of it has come. */
  reviews: Record<Side, Review>
  refuseReason: string
  /** Each time that its buyer has sent it back, the newest first. */
  refusals?: { time: string; reason: string }[]
  /** Who has placed it, and with the todo of which code; absent until then. */
  placed?: {
    personId: string
    time: string
    code: number
  }
  /** Its contract came without the buyer's seal, which is asked for when the order begins. */
  needsSeal?: boolean
  /** The seller has said yes while the buyer still decides. */
  sellerAgreed?: boolean
  productName: string
  projectName: string
  projectCode: string
  industry: string
  /** Province. */
  region: string
  /** Yuan, tax included: the goods and the freight. */
  totalPrice: number
  freight: number
  warrantyDays: number
  /** 1 payment first, 2 goods first */
  deliverTerm: 1 | 2
  createTime: string
  signDay: string
  deliveryDay: string
  consignee: Consignee
  note: string
  goods: Goods[]
  /** One payment for all under a condition of `optionsOnePayType`; otherwise instalments. */
  paidAtOnce: boolean
  payments: PaymentNode[]
  invoices: InvoiceNode[]
  shipments: Shipment[]
  /** What the buyer says of the receipt as a whole: 0 nothing yet, 2 something is missing, 3 all is there */
  receipt: 0 | 2 | 3
  acceptances: Acceptance[]
  warranties: Warranty[]
  /** The newest last. The order itself is always as the last one in force has left it. */
  changes: OrderChange[]
  contractFiles: FileInfo[]
  technologyFiles: FileInfo[]
}

export interface Consignee {
  name: string
  phone: string
  region: string
  address: string
}

export const QUICK_STATUS = {
  notInForce: 1,
  offered: 2,
  refused: 3,
  inApproval: 4,
  notApproved: 5,
  running: 6,
  arriving: 7,
  received: 8,
  ended: 9,
  contractInApproval: 11,
} as const

/** Most numbers mean something else here than with a quick order. */
export const PROJECT_STATUS = {
  draft: 1,
  offered: 2,
  refused: 3,
  running: 4,
  accepted: 5,
  notAccepted: 6,
  ended: 7,
} as const

/** For what orders of all kinds go through. */
export const statusesOf = (order: Pick<Order, 'kind'>) => (isQuick(order) ? QUICK_STATUS : PROJECT_STATUS)

/** In the buyer's words, since the seller's pages have their own. */
const QUICK_STATUS_NAMES: Record<number, string> = {
  1: '未生效',
  2: '待对方确认',
  3: '对方已驳回',
  4: '待审核',
  5: '未通过',
  6: '进行中',
  7: '待收货',
  8: '已签收',
  9: '已结束',
  10: '待上传合同',
  11: '合同审批中',
  12: '待甲方确认比例',
  13: '待编辑',
}

const PROJECT_STATUS_NAMES: Record<number, string> = {
  1: '待编辑',
  2: '待确认',
  3: '已驳回',
  4: '进行中',
  5: '已验收',
  6: '验收拒绝',
  7: '已结束',
}

export const isQuick = ({ kind }: Pick<Order, 'kind'>) => kind === 'quick' || kind === 'agent'
export const statusName = (order: Pick<Order, 'kind' | 'status'>) =>
  (isQuick(order) ? QUICK_STATUS_NAMES : PROJECT_STATUS_NAMES)[order.status] ?? ''

/** One row of goods, with the one count of its pieces that every list of shipping, receiving and accepting reads. */
export interface Goods {
  id: string
  name: string
  model: string
  brand: string
  unit: string
  /** Yuan per piece, tax included. */
  price: number
  /** Percent. */
  taxRate: number
  ordered: number
  shipped: number
  received: number
  /** Marked abnormal on arrival and not settled yet. */
  abnormal: number
  accepted: number
}

export interface Term {
  node: number
  days: number
}

/** What is due under the same term keeps its day: nobody puts it off by saving something else. */
export const isSameTerm = (one: Term, other: Term) => one.node === other.node && one.days === other.days

/** A part of the price that falls due at some moment. */
export interface PaymentNode {
  id: string
  name: string
  /** Percent of the order. */
  share: number
  amount: number
  /** 1 not applied for, 2 applied for, 3 paid */
  status: 1 | 2 | 3
  /** 1 transfer, 2 bank acceptance */
  paymentType: 1 | 2
  dueDay: string
  condition: string
  /** The condition as orders hold it: its number in the client's `optionsPayType`, and the days from then on. */
  term: Term
  paidAmount: number
  paidDay: string
  /** On which day the buyer means to pay, as applied for. */
  expectedDay?: string
  /** How much the buyer has applied for and the seller has not confirmed yet. */
  appliedAmount?: number
  /** The seller's reminder to pay, with the days between which the money is expected. */
  reminder?: { from: string; to: string }
}

/** A part of the price for which an invoice is agreed. What has become of it, the book of invoices knows. */
export interface InvoiceNode {
  id: string
  name: string
  share: number
  amount: number
  taxRate: number
  /** 1 special, 2 ordinary VAT invoice */
  invoiceType: 1 | 2
  day: string
  condition: string
  /** Its number is one of `optionsInvoiceType`. */
  term: Term
  /** The payment that it follows, for the condition 6. */
  batch?: number
}

export interface Shipment {
  id: string
  /** By a carrier or by a chartered truck. */
  by: 'carrier' | 'truck'
  /** Number of the waybill or of the truck. */
  code: string
  carrier: string
  carrierCode: string
  truckModel: string
  truckStructure: string
  goods: { goodsId: string; num: number }[]
  /** The buyer has said what became of all goods in it. */
  received: boolean
  startTime: string
  /** When its goods were received; empty where all of them were refused. */
  endTime: string
  senderName: string
  senderPhone: string
  sentPictures: FileInfo[]
  receivedPictures: FileInfo[]
  notePictures: FileInfo[]
  /** Where it goes, if not where the order says. */
  consignee?: Consignee
  /** What the seller's shipping desk has written down besides. */
  desk?: {
    remark: string
    licencePictures: FileInfo[]
    /** The part of the project that it belongs to. */
    nodeId?: string
    parcelCount?: string
  }
}

export interface Acceptance {
  id: string
  /** 1 waiting, 2 accepted, 3 refused */
  status: 1 | 2 | 3
  applyPersonId: string
  applyTime: string
  /** Who has decided, and the name of whoever they say has looked at the goods. */
  inspectorId: string
  inspectorName?: string
  inspectedTime: string
  refuseNote: string
  files: FileInfo[]
}

export interface Warranty {
  id: string
  code: string
  fault: string
  cost: number
  personId: string
  method: string
  note: string
  time: string
  /** 1 under way, 2 settled */
  status: 1 | 2
}

export interface OrderChange {
  id: string
  reason: string
  description: string
  totalPrice: number
  deliveryDay: string
  endDay: string
  personId: string
  createTime: string
  /** 1 and 2 waiting, 3 and 4 refused, 5 in force */
  status: 1 | 2 | 3 | 4 | 5
  /** What stood before it. */
  before: Pick<Order, 'goods' | 'payments' | 'invoices'>
}

/** The order binds both companies: it has begun, and nobody has sent it back. */
export const isBinding = ({ signDay }: Order) => !!signDay

/** The order runs, and the buyer has not accepted all of it. */
export const isUnderWay = (order: Pick<Order, 'kind' | 'status'>) =>
  order.status === statusesOf(order).running || order.status === (isQuick(order) ? QUICK_STATUS.arriving : PROJECT_STATUS.notAccepted)

/** The buyer has accepted the order, or it has ended. */
export const isFulfilled = (order: Pick<Order, 'kind' | 'status'>) =>
  order.status === statusesOf(order).ended || order.status === (isQuick(order) ? QUICK_STATUS.received : PROJECT_STATUS.accepted)

/** What has still to be paid. */
export const unpaidOf = ({ amount, paidAmount }: PaymentNode) => Math.round((amount - paidAmount) * 100) / 100

/** How much is paid next: what was applied for, or else all that is open. */
export const nextPaymentOf = (node: PaymentNode) => node.appliedAmount ?? unpaidOf(node)

/** Who has placed it; orders of the past have nobody written down. */
export const initiatorOf = ({ placed, buyerPersonId }: Order) => placed?.personId ?? buyerPersonId

/** The buyer has got everything, and nothing of it is to be made up for. */
export const isReceived = ({ goods }: Order) => goods.every(({ ordered, received }) => received >= ordered)

/** Whether everything is on its way and the buyer still has to say that it has arrived. */
export const awaitsReceipt = (order: Order) =>
  isUnderWay(order) && order.receipt !== 3 && order.goods.every(({ shipped, ordered }) => shipped === ordered)
