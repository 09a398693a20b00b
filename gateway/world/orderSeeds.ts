/*
 * Builds the orders that the two companies start with, each company buying in some and selling in
 * others. The tables at the top hold, per kind and status, the ages in days of the orders to make,
 * and each age becomes one order. Its running index picks people, project, goods and payment plan,
 * so the same tables give the same mix again, with days counted from today. Kind and status yield
 * a progress from 0 to 2, which decides what has been signed, shipped, paid and accepted. Goods
 * come first, because the total, the payments, the invoices and the shipments are worked out from
 * them.
 */
import { BUYER, SELLER } from './companies'
import { day, daysAgo } from './dates'
import { sampleFile } from './files'
import { HOSTILE } from './hostile'
import { split } from './invoicing'
import {
  isFulfilled,
  isQuick,
  isUnderWay,
  PROJECT_STATUS,
  QUICK_STATUS,
  type Consignee,
  type Goods,
  type InvoiceNode,
  type Order,
  type PaymentNode,
  type Shipment,
} from './orders'

/** How many days ago the orders of each kind and status were placed. */
const PLACED: Record<Order['kind'], Record<number, number[]>> = {
  quick: {
    2: [0, 3],
    3: [9],
    4: [1, 2, 5],
    5: [16],
    6: [1, 4, 6, 8, 11, 12, 20, 27, 35, 48, 60, 75],
    7: [14, 18],
    8: [40, 95, 130, 170],
    9: [120, 200, 260, 310, 350],
    11: [6],
  },
  agent: { 2: [2], 4: [7], 6: [15, 33], 9: [150] },
  subcontract: { 1: [4], 2: [1, 10], 3: [22], 4: [13, 30, 55], 5: [100, 180], 6: [45], 7: [240, 330] },
  tender: { 2: [5], 4: [25, 70], 5: [140], 7: [290] },
  offline: { 2: [3], 4: [17, 50, 80], 5: [160], 7: [270] },
}

/** The buyer sells as well, and the seller buys: less, but enough for both sides of every page. */
const PLACED_BACK: typeof PLACED = {
  quick: { 2: [1], 6: [0, 9, 38], 9: [66, 220] },
  agent: {},
  subcontract: { 2: [2], 4: [19] },
  tender: { 4: [28] },
  offline: { 2: [4], 4: [26] },
}

/** Placed already: the buyer's approvers decide about it. */
const IN_APPROVAL: typeof PLACED = { quick: {}, agent: {}, subcontract: { 2: [12] }, tender: {}, offline: {} }

/** Who buys and sells for each company. */
const TRADERS: Record<string, string[]> = { [BUYER]: ['1001', '1007', '1008'], [SELLER]: ['1003', '1019', '1021'] }

/** Where goods arrive and leave. */
const STORES: Record<string, Consignee> = {
  [BUYER]: { name: '韩立群', phone: '13800002722', region: '浙江省/宁波市/鄞州区', address: '潘火街道金谷中路 88 号 2 号库' },
  [SELLER]: { name: '何以笙', phone: '13800003304', region: '江苏省/苏州市/虎丘区', address: '科技城锦峰路 199 号 #2 厂' },
}

const CODE = { quick: 'KC', agent: 'DC', subcontract: 'FB', tender: 'ZB', offline: 'XX' }

const PROJECTS = [
  ['二期装配线改造', 'XM-2026-0412', '装备制造', '浙江省'],
  ['智能立体仓库扩建', 'XM-2026-0387', '仓储物流', '江苏省'],
  ['注塑车间 "零停机" 升级（100% 国产化）', 'XM-2026-0365', '塑料加工', '浙江省'],
  ['总装车间照明与配电改造', 'XM-2026-0298', '电气工程', '上海市'],
  ['新能源电池托盘试制线', 'XM-2026-0251', '汽车零部件', '安徽省'],
] as const

/**
 * A tuple read by position in `goodsRow`, so the order of its parts matters. The price also steers
 * the quantity: above 1000 yuan an order takes only a few pieces.
 */
type Article = [name: string, model: string, brand: string, unit: string, price: number]

const ARTICLES: Article[] = [
  ['伺服电机', 'QS-750W', '澄禾', '台', 3280],
  ['行星减速机', 'PX90-10', '禾木', '台', 1465.5],
  ['精密轴承', '6205-2RS', '锐转', '套', 38.6],
  ['工业交换机', 'IE-16G', '远岚', '台', 4290],
  ['电缆桥架', '200×100 热镀锌', '宁桥', '米', 64.8],
  ['直线导轨', 'HG25 L=1200', '锐转', '根', 618],
  ['气动夹爪', 'GF-32', '澄禾', '只', 845.35],
  ['可编程控制器', 'QC-1214', '澄禾', '台', 2175],
  ['不锈钢法兰 <DN50>', 'PN16 & RF', '宁桥', '片', 52.05],
  ['视觉传感器', 'VS-500M', '澄禾', '套', 12860],
]

/**
 * Each part holds its name, percent of the price, condition in words, number of that condition and
 * days from then on. The percents of a plan add up to 100, and a plan with a single part makes the
 * order one that is paid at once.
 */
const PAYMENT_PLANS = [
  [
    ['预付款', 40, '合同签订后', 1, 5],
    ['第二笔货款', 30, '到货验收合格', 4, 30],
    ['尾款', 30, '签收发票后', 2, 60],
  ],
  [['全款', 100, '预付全款', 6, 0]],
  [
    ['首付款', 50, '合同签订后', 1, 5],
    ['尾款', 50, '验收后', 4, 30],
  ],
] as const

/**
 * The age tables have rules of their own. Quick orders of status 7 and project orders of status 6
 * need an age of 14 days or more, because younger ones have only half their goods shipped: the
 * first would not await receipt, and the second would have received more than was sent.
 */
export function seedOrders(): Order[] {
  const orders: Order[] = []
  const place = (placed: typeof PLACED, buyerId: string, sellerId: string) => {
    for (const [kind, byStatus] of Object.entries(placed) as [Order['kind'], Record<number, number[]>][]) {
      for (const [status, ages] of Object.entries(byStatus)) {
        // The length is read before the push, so the index starts at 0 and has no gaps. An age
        // inserted in a table moves the index of every later order, and with it their ids, people,
        // goods and amounts. Status keys arrive as strings in ascending numeric order, hence
        // `Number`.
        for (const age of ages) orders.push(order(orders.length, kind, Number(status), age, buyerId, sellerId))
      }
    }
  }
  // The sequence of these calls fixes the ids: the first makes 3001 to 3059, the second 3060 to
  // 3070 and the third 3071.
  place(PLACED, BUYER, SELLER)
  place(PLACED_BACK, SELLER, BUYER)
  place(IN_APPROVAL, BUYER, SELLER)

  // whoever lists orders meets this one among the first
  orders.find(({ kind, status }) => kind === 'quick' && status === QUICK_STATUS.offered)!.note = HOSTILE
  addChanges(orders.find(({ kind, status }) => kind === 'subcontract' && status === PROJECT_STATUS.running)!)
  // Newest first, compared as text, which relies on times written from the year down at fixed
  // width. Ids therefore do not follow the order of the list.
  return orders.sort((one, other) => other.createTime.localeCompare(one.createTime))
}

function order(index: number, kind: Order['kind'], status: number, age: number, buyerId: string, sellerId: string): Order {
  const id = String(3001 + index)
  const [projectName, projectCode, industry, region] = PROJECTS[index % PROJECTS.length]!
  const quick = kind === 'quick' || kind === 'agent'
  // how far it has come: 0 waiting or refused, 1 under way, 2 finished
  const progress = isFulfilled({ kind, status }) ? 2 : isUnderWay({ kind, status }) ? 1 : 0
  // goods that have come may still lack their papers
  const hasArrived = progress === 2 || (!quick && status === PROJECT_STATUS.notAccepted)
  // at first half of the goods are on the road, after two weeks all of them
  const shipped = [0, age < 14 ? 0.5 : 1, 1][progress]!
  const goods = Array.from({ length: 1 + (index % 4) }, (_, row) => goodsRow(id, index, row, shipped, hasArrived))
  const freight = quick ? 0 : 600
  // Summed in whole cents, so that fractions of a yuan leave no rounding dust. Order 3041 has 4
  // servo motors at 3280 and 600 of freight, which makes 13720.
  const totalPrice = goods.reduce((sum, { price, ordered }) => sum + cents(price) * ordered, freight * 100) / 100
  // With progress 0 the order has no sign day, shipments or contract, and `isBinding` reads the
  // empty sign day as not yet begun. Status 3 is a refusal for every kind, but 5 only for quick
  // and agent orders, since a project order of 5 has been accepted.
  const made: Order = {
    id,
    code: `${CODE[kind]}${day(-age).replaceAll('-', '')}${String(101 + index)}`,
    kind,
    buyerId,
    sellerId,
    buyerPersonId: TRADERS[buyerId]![index % 3]!,
    sellerPersonId: TRADERS[sellerId]![index % 2]!,
    status,
    auditStatus: ((index % 3) + 1) as Order['auditStatus'],
    reviews: progress ? { buyer: 2, seller: 2 } : reviews(quick, status, index),
    refuseReason: status === 3 || (quick && status === 5) ? '单价与报价单不一致，请核对后重新提交' : '',
    productName: goods.length > 1 ? `${goods[0]!.name}及${goods[1]!.name}` : goods[0]!.name,
    projectName,
    projectCode,
    industry,
    region,
    totalPrice,
    freight,
    warrantyDays: 365,
    deliverTerm: index % 2 ? 1 : 2,
    createTime: daysAgo(age, `${String(9 + (index % 9)).padStart(2, '0')}:${String((index * 7) % 60).padStart(2, '0')}:00`),
    signDay: progress ? past(-age + 1) : '',
    deliveryDay: day(-age + 30),
    consignee: STORES[buyerId]!,
    note: index % 3 ? '' : '请随货附上合格证与装箱单。',
    goods,
    paidAtOnce: PAYMENT_PLANS[index % PAYMENT_PLANS.length]!.length === 1,
    payments: payments(id, index, totalPrice, age, progress),
    invoices: invoices(id, index, totalPrice, age),
    shipments: progress
      ? shipments(id, index, goods, age, STORES[sellerId]!, hasArrived || (quick && status === QUICK_STATUS.running))
      : [],
    receipt: hasArrived ? 3 : 0,
    acceptances: [],
    warranties: [],
    changes: [],
    contractFiles: progress ? [sampleFile('contract.pdf')] : [],
    technologyFiles: quick ? [] : [sampleFile('drawing.pdf')],
  }
  if (!isQuick(made) && progress) addAcceptance(made, age)
  // the seller has asked for what is open for long
  const unpaid = made.payments.find(({ status }) => status === 1)
  // Order 3043 gets a reminder: it is 55 days old, its first payment is made and its second not
  // applied for. Where the second has been applied for and no third is open, nothing is found and
  // no reminder is set.
  if (!isQuick(made) && progress === 1 && age > 20 && unpaid) unpaid.reminder = { from: day(3), to: day(10) }
  return made
}

/** Before it runs. The seller has still to review every other order of a project. */
function reviews(quick: boolean, status: number, index: number): Order['reviews'] {
  if (status === 1) return { buyer: 0, seller: 0 }
  if (status === 2) return { buyer: 0, seller: !quick && index % 2 ? 1 : 2 }
  // Reached only with progress 0, so a status of 5 here belongs to a quick or agent order.
  return { buyer: [3, 5].includes(status) ? 3 : 1, seller: 2 }
}

/** A day that has come already: what has happened cannot lie ahead. */
const past = (fromToday: number) => day(Math.min(0, fromToday))
/**
 * Rounding matters because a product such as 1.1 * 100 is slightly more than 110 in floating
 * point.
 */
const cents = (yuan: number) => Math.round(yuan * 100)

function goodsRow(orderId: string, index: number, row: number, shippedShare: number, isReceived: boolean): Goods {
  // A step of 3 through ten articles keeps the rows of one order distinct, as it has four at most:
  // index 8 takes articles 8, 1, 4 and 7.
  const [name, model, brand, unit, price] = ARTICLES[(index + row * 3) % ARTICLES.length]!
  // Dear goods come in 2 to 20 pieces, the others in tens from 40 to 630. Index 2, row 0 is a
  // bearing at 38.6, ordered 40 + 26 * 10 = 300 times.
  const ordered = price > 1000 ? 2 + ((index + row) % 19) : 40 + ((index * 13 + row) % 60) * 10
  const received = isReceived ? ordered : 0
  // Half of an odd number is rounded up, so 5 ordered pieces give 3 shipped, never more than were
  // ordered.
  return {
    id: `${orderId}${row + 1}`,
    name,
    model,
    brand,
    unit,
    price,
    taxRate: 13,
    ordered,
    shipped: Math.ceil(ordered * shippedShare),
    received,
    abnormal: 0,
    accepted: received,
  }
}

function payments(orderId: string, index: number, total: number, age: number, progress: number): PaymentNode[] {
  const plan = PAYMENT_PLANS[index % PAYMENT_PLANS.length]!
  const amounts = split(
    total,
    plan.map(([, share]) => share),
  )
  return plan.map(([name, share, condition, moment, days], node) => {
    // A finished order is paid in full. One under way has paid only its first instalment, and a
    // plan with a single payment stays open until the order is finished.
    const paid = progress === 2 || (progress === 1 && node === 0 && plan.length > 1)
    // The first payment is due 5 days after the order was placed, the next ones 30 days apart.
    // This day may lie ahead, but the paid day may not: the third payment of order 3022, placed 40
    // days ago, falls due in 25 days and counts as paid today.
    const dueDay = day(-age + 5 + node * 30)
    return {
      id: `${orderId}7${node + 1}`,
      name,
      share,
      amount: amounts[node]!,
      status: paid ? 3 : progress === 1 && node === 1 && index % 2 ? 2 : 1,
      paymentType: index % 4 ? 1 : 2,
      dueDay,
      condition,
      term: { node: moment, days },
      paidAmount: paid ? amounts[node]! : 0,
      paidDay: paid ? past(-age + 5 + node * 30) : '',
    }
  })
}

function invoices(orderId: string, index: number, total: number, age: number): InvoiceNode[] {
  const shares = index % 2 ? [100] : [60, 40]
  const amounts = split(total, shares)
  // The names have numerals for two invoices only; a third share would need another one.
  return shares.map((share, node) => ({
    id: `${orderId}8${node + 1}`,
    name: shares.length > 1 ? `第${'一二'[node]}次开票` : '一次性开票',
    share,
    amount: amounts[node]!,
    taxRate: 13,
    invoiceType: index % 5 ? 1 : 2,
    day: day(-age + 20 + node * 20),
    condition: node ? '验收后' : '货物签收后',
    term: { node: node ? 1 : 3, days: 30 },
  }))
}

function shipments(orderId: string, index: number, goods: Goods[], age: number, sender: Consignee, byTruckToo: boolean): Shipment[] {
  const received = goods.every(({ ordered, received }) => received === ordered)
  const sent = goods.filter(({ shipped }) => shipped > 0)
  // a truck takes the last row where there are several
  const onTruck = byTruckToo && sent.length > 1 ? sent.slice(-1) : []
  // Compares the row objects themselves. Each sent row thus travels in exactly one shipment, and
  // an order with a single row keeps it in the parcel, so the parcel is never empty.
  const inParcel = sent.filter((row) => !onTruck.includes(row))
  // Both shipments spread this object and so hold the very same picture arrays: pushing to one
  // would change the other. The times are held at today at the latest for orders younger than the
  // days subtracted.
  const common = {
    received,
    startTime: daysAgo(Math.max(0, age - 6), '10:00:00'),
    endTime: received ? daysAgo(Math.max(0, age - 9), '16:30:00') : '',
    senderName: sender.name,
    senderPhone: sender.phone,
    sentPictures: [sampleFile('truck1.jpg')],
    receivedPictures: received ? [sampleFile('receipt.jpg')] : [],
    notePictures: received ? [sampleFile('receipt.jpg')] : [],
  }
  const rows = (list: Goods[]) => list.map(({ id, shipped }) => ({ goodsId: id, num: shipped }))
  const carrier = { carrier: '云岭速运', carrierCode: 'yunling', truckModel: '', truckStructure: '' }
  const truck = { carrier: '', carrierCode: '', truckModel: '轻卡', truckStructure: '厢式货车' }
  return [
    { id: `${orderId}91`, by: 'carrier', code: `YL${70_330_000 + index}`, ...carrier, ...common, goods: rows(inParcel) },
    ...(onTruck.length
      ? [
          {
            id: `${orderId}92`,
            by: 'truck' as const,
            code: `浙B·${String(21_000 + index * 37)}`,
            ...truck,
            ...common,
            goods: rows(onTruck),
          },
        ]
      : []),
  ]
}

function addAcceptance(order: Order, age: number): void {
  // An order still under way has an acceptance that waits, without inspector or time; a finished
  // one was accepted by its buyer's person.
  const status = isUnderWay(order) ? 1 : 2
  order.acceptances.push({
    id: `${order.id}61`,
    status,
    applyPersonId: order.sellerPersonId,
    applyTime: daysAgo(Math.max(0, age - 12)),
    inspectorId: status === 1 ? '' : order.buyerPersonId,
    inspectedTime: status === 1 ? '' : daysAgo(Math.max(0, age - 14)),
    refuseNote: '',
    files: [sampleFile('acceptance.pdf')],
  })
  if (order.status !== PROJECT_STATUS.ended) return
  order.warranties.push({
    id: `${order.id}51`,
    code: `ZB-${order.id}`,
    fault: '减速机异响',
    cost: 860,
    personId: order.sellerPersonId,
    method: '更换轴承并重新加注润滑脂',
    note: '',
    time: daysAgo(Math.max(0, age - 90)),
    status: 2,
  })
}

/** Two changes in force: spare parts for 1000 yuan, then later dates. */
function addChanges(order: Order): void {
  const PRICE = 1000
  const raised = (amount: number) => (cents(amount) + cents(PRICE)) / 100
  // The total is read at the time of the call. The first change adds the 1000 yuan itself, as the
  // order is not raised yet, while the second takes the raised total as it stands. The snapshot is
  // a deep copy, because the rows and nodes of the order are altered in place afterwards.
  const change = (count: number, reason: string, description: string) =>
    order.changes.push({
      id: `${order.id}4${count}`,
      reason,
      description,
      totalPrice: count === 1 ? raised(order.totalPrice) : order.totalPrice,
      deliveryDay: day(10 * count),
      endDay: day(10 * count + 15),
      personId: order.sellerPersonId,
      createTime: daysAgo(10 - count * 3),
      status: 5,
      before: structuredClone({ goods: order.goods, payments: order.payments, invoices: order.invoices }),
    })
  change(1, '客户增加备件', '增加易损件一套，总价相应调整。')
  const id = `${order.id}${order.goods.length + 1}`
  // The id follows the last row, 30412 for order 3041 with its one row. The generated row only
  // supplies the remaining fields, with nothing shipped or received.
  order.goods.push({ ...goodsRow(order.id, 0, 0, 0, false), id, name: '易损件', model: 'YS-01', unit: '套', price: PRICE, ordered: 1 })
  order.totalPrice = raised(order.totalPrice)
  // The last payment and the last invoice carry the whole increase, so both lists still add up to
  // the new total, 14720 instead of 13720 for order 3041.
  for (const node of [order.payments.at(-1)!, order.invoices.at(-1)!]) node.amount = raised(node.amount)
  change(2, '现场条件未就绪', '交付时间顺延，其余条款不变。')
}
