import type { FieldRow, Status } from '@/components/display'
import { loadAside } from '@/platform/loading'
import type { FileInfo, Id, OrderChangeVersion, ProjectOrderDetails, ReplaceDetails } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import type { Decision } from './decisions'
import type { PanelKind } from './panels'

/** An order of any kind: quick ones have other fields than those of projects. Empty until it has arrived. */
export type OrderDetails = Partial<ReplaceDetails & ProjectOrderDetails>

/** The order while it is being read, for calls that depend on it. */
export type AskedOrder = Promise<OrderDetails | Refusal>

type Asked = { id: string }

/** One kind of orders as the pages of one company show them: how they are read, their state, rows and panels. */
export interface OrderPageKind {
  load: (asked: Asked) => AskedOrder
  /** What the order was after each of its changes; quick orders don't change. */
  changes?: (asked: Asked) => Promise<readonly OrderChangeVersion[] | Refusal>
  status: (order: OrderDetails) => Status
  rows: (order: OrderDetails, version?: OrderChangeVersion) => FieldRow[]
  panels: readonly PanelKind[]
  decision?: Decision
}

/** Asks for something that depends on the order, while the user reads that. If the order is refused, so is this. */
export const ofOrder =
  <Told>(tell: (order: OrderDetails, id: Id) => Told | Promise<Told>) =>
  async (id: Id, asked: AskedOrder): Promise<Told | Refusal> => {
    const order = await asked
    return refused(order) ? order : loadAside(() => tell(order, id))
  }

/** Their addresses may be others each time. */
const fileNames = (order: OrderDetails) =>
  Object.values(order).flatMap((value) => (Array.isArray(value) ? value.map((file?: FileInfo) => file?.fileName) : []))

/**
 * What a company agrees to when it passes the order. Its state is left out, since a decision whose answer was lost has changed that,
 * too. How far the review has come counts: a pass confirms the order to the customer once that is over.
 */
export const termsOf = (order: OrderDetails): string =>
  JSON.stringify([
    order.saasStatus,
    order.productName,
    order.projectTitle,
    order.totalPrice,
    order.pactMoney,
    order.delivery,
    order.projectDeltime,
    order.projectEtime,
    order.warrantyPeriod,
    order.effectiveCondition,
    order.note,
    order.consigneeInfo?.consigneeUseraddress,
    order.consigneeUserAddress,
    ...fileNames(order),
  ])

export const versionNames = (count: number) => Array.from({ length: count }, (_, index) => (index ? `变更${index}` : '变更前'))
