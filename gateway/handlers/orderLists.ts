/*
 * Answers the requests for lists of orders by picking a side and some kinds of order, and leaves
 * the rest to one shared path. That path takes the company's orders on that side, drops those of
 * other kinds or outside the filters in the request body, cuts out the page and builds heads for
 * its records. Filtering has to come before paging, or a page would hold gaps. The callers name
 * the same filter differently, so one matcher reads all the spellings.
 */
import type { Call, Handlers } from '../call'
import { companyName, orderHead, ordersOf, stateFor, type Side } from '../views/orders'
import type { World } from '../world'
import type { Order } from '../world/orders'

type Kind = Order['kind']

const QUICK: Kind[] = ['quick', 'agent']
/**
 * Keyed by the orderType of the request: 2 gives 'subcontract', and a missing or unknown type
 * falls back to 'offline' where the table is read.
 */
const SOLD_PROJECTS: Record<string, Kind> = { 1: 'offline', 2: 'subcontract', 3: 'tender' }

/** The lists of orders: every page reads the same ones, each with filters of its own. */
export default {
  orderApi: {
    approveQuickList: (call) => list(call, 'buyer', QUICK),
    fastAcqOrderData: (call) => list(call, 'buyer', QUICK),
    approveSubpackageOrderData: (call) => list(call, 'buyer', ['subcontract']),
    bidOrderData: (call) => list(call, 'buyer', ['tender']),
    bidsOrderData: (call) => list(call, 'buyer', ['tender']),
    binQuickOrderData: (call) => list(call, 'seller', QUICK),
    quickOrderData: (call) => list(call, 'seller', QUICK),
    professionalOrderData: (call) => list(call, 'seller', [SOLD_PROJECTS[call.body.orderType] ?? 'offline']),
  },
} satisfies Handlers

function list(call: Call, side: Side, kinds: Kind[]) {
  const { world, company, body, page } = call
  const found = ordersOf(world, company?.id, side).filter((order) => kinds.includes(order.kind) && fits(world, order, side, body))
  const { records, ...rest } = page(found)
  return { ...rest, records: records.map((order) => orderHead(world, order, side)) }
}

type Filter = Record<string, unknown>

function fits(world: World, order: Order, side: Side, filter: Filter): boolean {
  // Days are compared as text, and both bounds are inclusive: an order created at any hour of the
  // last day asked for still counts.
  const day = order.createTime.slice(0, 10)
  const [from, to] = [
    filter.createTimeStart || filter.createStartTime || filter.startTime,
    filter.createTimeEnd || filter.createEndTime || filter.endTime,
  ]
  return (
    isOneOf(stateFor(world, order, side).status, filter.status ?? filter.statusList ?? filter.orderStatusList) &&
    isOneOf(order.reviews[side], filter.saasStatus ?? filter.confStatusList) &&
    isOneOf(order.region, filter.regionName) &&
    contains(order.code, filter.mingOrderCode || filter.orderCode) &&
    contains(order.projectName, filter.projectName) &&
    contains(order.productName, filter.productName) &&
    contains(companyName(world, side === 'buyer' ? order.sellerId : order.buyerId), filter.clientName || filter.companyName) &&
    (!from || day >= String(from)) &&
    (!to || day <= String(to))
  )
}

/** Lists arrive as texts or numbers, alone or in a list; an empty one asks for all, and so does the region "全部". */
function isOneOf(value: unknown, asked: unknown): boolean {
  // Tests for undefined, null and '' instead of falsiness, so that a status of 0 remains a real
  // filter.
  const values = [asked].flat().filter((one) => one !== undefined && one !== null && one !== '' && one !== '全部')
  return values.length === 0 || values.some((one) => String(one) === String(value))
}

/**
 * The match respects case, and a part made only of blanks trims to '' and lets every text through.
 */
const contains = (text: string, part: unknown) => !part || text.includes(String(part).trim())
