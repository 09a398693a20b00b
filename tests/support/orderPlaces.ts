import type { Asked } from '../../gateway/visitor'
import type { World } from '../../gateway/world'
import { amountOf, sum } from '../../gateway/world/invoicing'
import { isBinding, isQuick, type Order, type Side } from '../../gateway/world/orders'
import { escape, TODO } from '../../gateway/world/todoSteps'

/** What a place tells of an order: which figure, where it stands, and its value. */
type Told = readonly [figure: string, place: string, value: unknown]

/** Asks for somebody of this side, and gives the result. */
type Ask = (call: string, query?: Record<string, string | number>, body?: object) => Promise<Asked['result']>

const ALL = { pageNum: 1, pageSize: 500 }

/** Where each side reads of an order: its page, its list, the payments, the invoices, the goods, and the centre of invoices. */
const CALLS = {
  quick: {
    buyer: ['quickBusinessDetails', 'fastAcqOrderData', 'payInfoFastPur', 'invoiceInfo', 'goodsInfo', 'queckInvoiceList'],
    seller: ['quickBusinessDetails', 'quickOrderData', 'payInfoFastBin', 'invoiceInfoBin', 'orderGoodsById', 'invoiceQuickList'],
  },
  subcontract: {
    buyer: [
      'subcontractPurchaseDetails',
      'approveSubpackageOrderData',
      'payInfoNotFastPur',
      'subcontractInvoiceInfo',
      'subcontractDeliverablesInfo',
      'otherInvoiceList',
    ],
    seller: [
      'otherBusinessDetails',
      'professionalOrderData',
      'payInfoNotFastBin',
      'subcontractInvoiceInfoBin',
      'subcontractDeliverablesInfoBin',
      'invoiceOrderList',
    ],
  },
} as const

/** The pages of a project show each version of a plan. */
const newest = <Row>(before: Row[], after: Row[][] = []): Row[] => after.at(-1) ?? before

const goodsOf = (rows: { deliverablesName: string; deliverablesNum: number }[]) =>
  rows
    .map(({ deliverablesName, deliverablesNum }) => `${deliverablesName} ${deliverablesNum}`)
    .sort()
    .join('，')

/** What the pages of one side tell. */
async function toldByPages(order: Order, side: Side, ask: Ask): Promise<Told[]> {
  const { id } = order
  const quick = isQuick(order)
  const [details, list, payInfo, invoiceInfo, goodsInfo, centre] = CALLS[quick ? 'quick' : 'subcontract'][side]
  const orderType = { offline: 1, subcontract: 2, tender: 3, quick: undefined, agent: undefined }[order.kind]
  const page = await ask(`orderApi.${details}`, { id })
  const { records } = await ask(`orderApi.${side === 'buyer' && order.kind === 'tender' ? 'bidOrderData' : list}`, ALL, { orderType })
  const row = records.find((one: { id: string }) => one.id === id)
  const heads = [page, row].flatMap((one, index): Told[] => {
    const place = index ? 'list' : 'page'
    return [
      ['price', place, quick ? one.totalPrice : one.pactMoney],
      ['name', place, quick ? one.productName : one.projectTitle],
      ['delivery', place, quick ? one.deliveryDay : one.projectDeltime],
      // each side has its own words for it until the order runs
      [isBinding(order) ? 'state' : `state for the ${side}`, place, quick ? one.statusName : one.orderStatusName],
    ]
  })

  const plan = await ask(`orderApi.${payInfo}`, { id })
  const payments: { payPmtmoney: number; payYemoney: number }[] = quick ? plan : newest(plan.payProportionList, plan.changeAfterList)
  const { invoiceList, changeAfterList, yesTotalMoney, noTotalMoney } = await ask(`orderApi.${invoiceInfo}`, { id })
  const invoices: { invoicePmtmoney: number }[] = newest(invoiceList, changeAfterList)
  const goods = await ask(`orderApi.${goodsInfo}`, { id })
  const materials = await ask('todoApi.getAllMaterial', { id })
  const written = isBinding(order)
    ? (await ask(`orderApi.${centre}`, ALL, { status: [1, 2, 3], orderCode: order.code })).records
    : undefined
  return [
    ...heads,
    ['price', 'payments', sum(payments.map(({ payPmtmoney }) => payPmtmoney))],
    ['price', 'invoices', sum(invoices.map(({ invoicePmtmoney }) => invoicePmtmoney))],
    ['price', 'invoiced and not', sum([yesTotalMoney, noTotalMoney])],
    ['price', '物料详情', sum([order.freight, ...materials.map(({ totalPrice }: { totalPrice: number }) => totalPrice)])],
    ['paid', 'payments', sum(payments.map(({ payYemoney }) => payYemoney))],
    ['invoiced', 'invoices', yesTotalMoney],
    ...(written ? [['invoiced', 'centre', sum(written.map(({ payYemoney }: { payYemoney: number }) => payYemoney))] as const] : []),
    ['goods', 'page', goodsOf(Array.isArray(goods) ? goods : newest(goods.changeBeforeList, goods.changeAfterList))],
    ['goods', '物料详情', goodsOf(materials)],
  ]
}

/** Whether something of each parcel has been taken. */
async function toldOfParcels(order: Order, ask: Ask): Promise<Told[]> {
  const { id } = order
  const [byCarrier, byTruck] = isQuick(order) ? ['logisticsInfoFast', 'carInfoFast'] : ['logisticsInfo', 'carInfo']
  const parcels = [...(await ask(`orderApi.${byCarrier}`, { id })), ...(await ask(`orderApi.${byTruck}`, { id }))]
  const told: Told[] = []
  for (const parcel of parcels.filter(({ statusName }) => statusName !== '待收货')) {
    const { sendAllNum, putAllNum } = await ask('deliverTodoApi.getAsnRecord', { id: parcel.id })
    const figure = `received of ${parcel.id}`
    told.push([figure, 'page', parcel.statusName === '已收货'], [figure, 'its time', !!parcel.deliverEndTime])
    // what a parcel holds is not always told
    if (sendAllNum) told.push([figure, '发运单', putAllNum > 0])
  }
  return told
}

const fact = (html: string, name: string) => new RegExp(`<td>${name}</td><td>￥?([^<]*)</td>`).exec(html)?.[1]
const amountIn = (text = '') => Number(text.replaceAll(',', ''))

type Offered = Record<string, number | null>
const openOf = ({ errNum, appealNum, appealsNum, replenishedNum }: Offered) =>
  errNum! - (appealNum ?? 0) - (appealsNum ?? 0) - (replenishedNum ?? 0)

/** Todos about some of the goods: the call of the form behind each, and how many of a row can be chosen there. */
const FORMS: Readonly<Record<number, readonly [call: string, countOf: (row: Offered) => number]>> = {
  [TODO.answerReceiptFault]: ['deliverTodoApi.abnormalMat', openOf],
  [TODO.answerReceiptFaultAgain]: ['deliverTodoApi.abnormalMat', openOf],
  [TODO.answerReceiptAppeal]: ['deliverTodoApi.appealDoneTable', ({ appealNum }) => appealNum!],
  [TODO.acceptGoods]: [
    'acceptanceTodoApi.searchMaterialInfo',
    ({ receiveNum, checkNum, checkAbnormalNum }) => receiveNum! - checkNum! - checkAbnormalNum!,
  ],
  [TODO.answerAcceptanceFault]: ['acceptanceTodoApi.searchAbnormalInfo', openOf],
  [TODO.answerAcceptanceFaultAgain]: ['acceptanceTodoApi.searchAbnormalInfo', openOf],
  [TODO.answerAcceptanceAppeal]: ['acceptanceTodoApi.searchMat90', ({ appealsNum }) => appealsNum!],
}

/** What the waiting todos of one side tell. */
async function toldByTodos(world: World, order: Order, companyId: string, ask: Ask): Promise<Told[]> {
  const told: Told[] = []
  const waiting = world.todos.filter((todo) => !todo.doneTime && todo.queryInfo.orderId === order.id && todo.companyId === companyId)
  for (const { id, code, businessId, queryInfo } of waiting) {
    const { detailContent: html } = await ask('todoApi.needDetails', { id })
    const place = `todo ${code}`
    const amount = amountIn(fact(html, '本次金额'))
    told.push(['price', place, amountIn(fact(html, '订单总价'))], ['delivery', place, fact(html, '交货期')])
    const rows = [...html.split('<tbody>')[1]!.matchAll(/<tr><td>([^<]*)<\/td><td>([\d.]+)[^<]*<\/td>(?:<td>([\d,.]+)<\/td>)?<\/tr>/g)]
    if (html.includes('<th>金额(元)</th>')) {
      told.push(['price', `${place}, its goods`, sum([order.freight, ...rows.map(([, , , cost]) => amountIn(cost))])])
    }
    const form = FORMS[code]
    if (form) {
      const [call, countOf] = form
      const answer = await ask(call, { todoId: id })
      const offered: Offered[] = answer.substituteDeliverablesDtoList ?? answer
      const figure = `goods of todo ${id}`
      told.push([figure, place, rows.map(([, name, count]) => `${name} ${count}`).join('，')])
      told.push([
        figure,
        'its form',
        offered.map((row) => `${escape(`${row.deliverablesName} ${row.deliverablesModel}`)} ${countOf(row)}`).join('，'),
      ])
    }
    if (code === TODO.applyForPayment) {
      const { unPayedTotalMoney } = await ask(`orderApi.payDetails${isQuick(order) ? '' : 'Other'}ById`, { id: businessId })
      told.push([`to pay of ${businessId}`, place, amount], [`to pay of ${businessId}`, 'page', unPayedTotalMoney])
    }
    if (code === TODO.writeInvoice) {
      const { notInvoicedAmount } = await ask('invoiceTodoApi.makeOutRecordDetail', { applyId: String(queryInfo.applyId) })
      told.push([`to write of ${businessId}`, place, amount], [`to write of ${businessId}`, 'its form', notInvoicedAmount])
    }
  }
  return told
}

/** What the book of invoices holds: those that have been sent, and not sent back. */
const sentInvoices = ({ invoicing }: World, { id }: Order) =>
  invoicing.applications
    .filter(({ orderId }) => orderId === id)
    .flatMap(({ records }) => records)
    .filter(({ sentTime, invoices }) => sentTime && invoices.every(({ clientStatus }) => clientStatus !== 3))

/** All that places tell of an order in two ways. */
export async function contradictionsOf(world: World, order: Order, askAt: (side: Side) => Promise<Ask>): Promise<string[]> {
  const told: Told[] = [['invoiced', 'book', sum(sentInvoices(world, order).map(amountOf))]]
  // of an order made offline the buyer has no page
  for (const side of order.kind === 'offline' ? (['seller'] as const) : (['buyer', 'seller'] as const)) {
    const ask = await askAt(side)
    const ofSide = [
      ...(await toldByPages(order, side, ask)),
      ...(await toldOfParcels(order, ask)),
      ...(await toldByTodos(world, order, order[`${side}Id`], ask)),
    ]
    told.push(...ofSide.map(([figure, place, value]) => [figure, `${side}: ${place}`, value] as const))
  }
  return [...new Set(told.map(([figure]) => figure))].flatMap((figure) => {
    const places = told.filter((one) => one[0] === figure)
    if (places.every(([, , value]) => value === places[0]![2])) return []
    return [`${figure} is told in two ways: ${places.map(([, place, value]) => `${place} ${String(value)}`).join('; ')}`]
  })
}
