import type { World } from '../world'
import { isQuick, statusName, type Order, type Side } from '../world/orders'

export type { Side }

const DELIVER_TERM = { 1: '先款后货', 2: '先货后款' }
const REVIEW = { 1: '待审核', 2: '审核通过', 3: '审核拒绝' }
const COMPANY_REVIEW = { 2: '待审核', 3: '审核通过', 4: '审核拒绝' }
const ORDER_TYPE = { quick: 1, agent: 2, offline: 1, subcontract: 2, tender: 3 }

/** Yes and no as most pages compare them. */
export const flag = (value: boolean) => (value ? 1 : 0)

export const personName = (world: World, id: string) => world.people.find((person) => person.id === id)?.fullName ?? ''
export const companyName = (world: World, id: string) => world.companies.find((company) => company.id === id)?.name ?? ''

/** The orders that a company has placed, or those that it has to fill. */
export const ordersOf = (world: World, companyId: string | undefined, side: Side) =>
  world.orders.filter((order) => (side === 'buyer' ? order.buyerId : order.sellerId) === companyId)

export const contractHead = (order: Order) => ({
  contractName: `${order.productName}${isQuick(order) ? '采购' : '项目'}合同`,
  contractCode: `HT-${order.code}`,
  createTime: order.createTime,
})

/** What lists and details of every kind read, for the company on this side. */
export function orderHead(world: World, order: Order, side: Side) {
  const counterpartyId = side === 'buyer' ? order.sellerId : order.buyerId
  return {
    id: order.id,
    orderType: ORDER_TYPE[order.kind],
    projectName: order.projectName,
    projectCode: order.projectCode,
    saasStatus: order.saasStatus,
    saasStatusName: REVIEW[order.saasStatus],
    createName: personName(world, order.buyerPersonId),
    createTime: order.createTime,
    warrantyPeriod: order.warrantyDays,
    note: order.note,
    isPlatform: flag(true),
    ...(isQuick(order) ? quickHead(world, order, counterpartyId) : projectHead(world, order, counterpartyId)),
  }
}

/** A quick order as this side sees it: for a seller who has agreed it waits for the customer's review. */
export const stateFor = (order: Order, side: Side) =>
  side === 'seller' && order.status === 2 && order.sellerAgreed ? { ...order, status: 4, auditStatus: 1 as const } : order

function quickHead(world: World, order: Order, counterpartyId: string) {
  const state = stateFor(order, counterpartyId === order.buyerId ? 'seller' : 'buyer')
  return {
    mingOrderCode: order.code,
    isProxyMing: flag(order.kind === 'agent'),
    status: state.status,
    statusName: statusName(state),
    auditStatus: state.auditStatus,
    platformStatusName: REVIEW[order.saasStatus],
    companyStatus: order.companyStatus,
    companyStatusName: COMPANY_REVIEW[order.companyStatus],
    refuseReason: order.refuseReason,
    productName: order.productName,
    totalPrice: order.totalPrice,
    delivery: order.deliveryDay,
    deliveryDay: order.deliveryDay,
    isDeliverType: order.deliverTerm,
    isSignContractText: DELIVER_TERM[order.deliverTerm],
    // pages of both sides read the other company under either name
    directionalCompanyName: companyName(world, counterpartyId),
    clientName: companyName(world, counterpartyId),
    companyName: companyName(world, counterpartyId),
    purchaseUserName: personName(world, order.buyerPersonId),
  }
}

function projectHead(world: World, order: Order, counterpartyId: string) {
  return {
    orderCode: order.code,
    orderStatus: order.status,
    orderStatusName: statusName(order),
    orderStatusRemark: order.refuseReason,
    clientName: companyName(world, counterpartyId),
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
