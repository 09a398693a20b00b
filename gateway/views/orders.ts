import type { World } from '../world'
import { isQuick, PROJECT_STATUS, QUICK_STATUS, statusesOf, statusName, type Order, type Review, type Side } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { isToPlace, waitingTodo } from '../world/todos'

export type { Side }

const DELIVER_TERM = { 1: '先款后货', 2: '先货后款' }
const REVIEW = { 0: '', 1: '待审核', 2: '审核通过', 3: '审核拒绝' }
const ORDER_TYPE = { quick: 1, agent: 2, offline: 1, subcontract: 2, tender: 3 }

/** Yes and no as most pages compare them. */
export const flag = (value: boolean) => (value ? 1 : 0)

export const personName = (world: World, id: string) => world.people.find((person) => person.id === id)?.fullName ?? ''
export const companyName = (world: World, id: string) => world.companies.find((company) => company.id === id)?.name ?? ''

/** On which side of an order this company stands. */
export const sideOf = (company: { id: string } | undefined, { buyerId }: Order): Side => (buyerId === company?.id ? 'buyer' : 'seller')

/** The orders that a company has placed, or those that it has to fill. Of those made offline only the seller keeps a record. */
export const ordersOf = (world: World, companyId: string | undefined, side: Side) =>
  world.orders.filter((order) =>
    side === 'buyer' ? order.buyerId === companyId && order.kind !== 'offline' : order.sellerId === companyId,
  )

/** All in which a company has a part, on either side. */
export const ownOrders = (world: World, company: { id: string } | undefined) =>
  world.orders.filter(({ buyerId, sellerId }) => company?.id === buyerId || company?.id === sellerId)

export const contractHead = (order: Order) => ({
  contractName: `${order.productName}${isQuick(order) ? '采购' : '项目'}合同`,
  contractCode: `HT-${order.code}`,
  createTime: order.createTime,
})

/** What lists and details of every kind read, for the company on this side. */
export function orderHead(world: World, order: Order, side: Side) {
  return {
    id: order.id,
    orderType: ORDER_TYPE[order.kind],
    projectName: order.projectName,
    projectCode: order.projectCode,
    createName: personName(world, order.buyerPersonId),
    createTime: order.createTime,
    warrantyPeriod: order.warrantyDays,
    note: order.note,
    isPlatform: flag(true),
    ...(isQuick(order) ? quickHead(world, order, side) : projectHead(world, order, side)),
  }
}

const otherCompany = (world: World, { buyerId, sellerId }: Order, side: Side) => companyName(world, side === 'buyer' ? sellerId : buyerId)

/** Where an order stands for this side: the lists tell of a quick one which company has to act. */
export function stateFor(world: World, order: Order, side: Side): Pick<Order, 'kind' | 'status' | 'auditStatus'> {
  const { id, kind, status, auditStatus } = order
  if (isQuick(order)) {
    if (side === 'seller' && status === QUICK_STATUS.offered && order.sellerAgreed)
      return { kind, status: QUICK_STATUS.inApproval, auditStatus: 1 }
    if (side === 'buyer' && status === QUICK_STATUS.offered && isToPlace(world, id))
      return { kind, status: QUICK_STATUS.notInForce, auditStatus }
    // the buyer has sent it back itself, and the seller corrects it
    if (side === 'buyer' && status === QUICK_STATUS.refused && waitingTodo(world, id, TODO.correctOrder))
      return { kind, status: QUICK_STATUS.offered, auditStatus }
  }
  return { kind, status, auditStatus }
}

/** The review of a project's order, in the words of this side. Until it runs its page offers a decision at 2, and only then. */
function reviewFor(world: World, { id, status, reviews, sellerAgreed }: Order, side: Side): [status: Review, name: string] {
  const review = reviews[side]
  const isOffered = status === PROJECT_STATUS.offered
  if (isOffered && side === 'seller' && sellerAgreed) return [1, '待客户下单']
  if (isOffered && side === 'buyer' && review !== 1) return isToPlace(world, id) ? [2, '待下单'] : [1, '待对方确认']
  return [review, REVIEW[review]]
}

/** What the buyer's approver has written for its own people does not reach the seller. */
const reasonFor = (order: Order, side: Side) => (side === 'buyer' || order.status === statusesOf(order).refused ? order.refuseReason : '')

function quickHead(world: World, order: Order, side: Side) {
  const state = stateFor(world, order, side)
  const other = otherCompany(world, order, side)
  return {
    mingOrderCode: order.code,
    isProxyMing: flag(order.kind === 'agent'),
    status: state.status,
    statusName: statusName(state),
    auditStatus: state.auditStatus,
    platformStatusName: REVIEW[2],
    // the client counts this one from 2
    companyStatus: order.reviews[side] + 1,
    companyStatusName: REVIEW[order.reviews[side]],
    refuseReason: reasonFor(order, side),
    productName: order.productName,
    totalPrice: order.totalPrice,
    delivery: order.deliveryDay,
    deliveryDay: order.deliveryDay,
    isDeliverType: order.deliverTerm,
    isSignContractText: DELIVER_TERM[order.deliverTerm],
    // pages of both sides read the other company under either name
    directionalCompanyName: other,
    clientName: other,
    companyName: other,
    purchaseUserName: personName(world, order.buyerPersonId),
  }
}

function projectHead(world: World, order: Order, side: Side) {
  const [saasStatus, saasStatusName] = reviewFor(world, order, side)
  return {
    saasStatus,
    saasStatusName,
    orderCode: order.code,
    orderStatus: order.status,
    orderStatusName: statusName(order),
    orderStatusRemark: reasonFor(order, side),
    clientName: otherCompany(world, order, side),
    projectTitle: order.productName,
    belongProjectName: order.projectName,
    seIndustry: order.industry,
    regionName: order.region,
    pactMoney: order.totalPrice,
    saleUserName: personName(world, order.sellerPersonId),
    purchaseUserFullName: personName(world, order.buyerPersonId),
    createFullName: personName(world, order.buyerPersonId),
    projectStime: order.signDay,
    projectDeltime: order.deliveryDay,
    projectEtime: order.deliveryDay,
  }
}
