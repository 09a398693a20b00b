import type { Amount, Flag, Id } from './basics'

/** A todo or an approval. */
export interface DefaultInfo {
  id: Id
  /** Which step waits: 31 place an order, 66 confirm a receipt … */
  code: number | string
  /** What the step is about: by its code an order, an invoice application, a company … */
  businessId: Id
  title: string
  content: string
  createTime: string
  openCount: Amount
  /** HTML, with links that the todo pages answer. */
  detailContent?: string
  /** What some steps need besides, as JSON text. */
  queryInfo?: string
}

export interface TodoFilter {
  /** 1 todos, 2 approvals */
  type: 1 | 2
  userId: Id
  /** Key of a workbench, or empty for all. */
  appId: string
  /** 1 waiting, 2 handled */
  todoStatus: number
}

/** State of an order, from which the result pages choose their words. */
export interface OrderInfo {
  /** The supplier. */
  directionalCompanyName: string
  /** The customer. */
  companyName: string
  /** 2: its details are still to be entered; 3: entered. */
  status: number
  /** The buyer's own approval comes first. */
  isApprove: boolean
  /** The contract bears its seal. */
  isSign: Flag
  /** The order has been placed. */
  isPlaceOrder: boolean
}

/** An item of the done list. */
export interface DoneItem {
  id: Id
  code: number | string
  /** "采购", "销售" … for contracts, "substituteOrder" or "saleOrder" for orders */
  type?: string
  title: string
  label?: string
  createTime: string
  messageContent: string
  /** Key of the workbench. */
  clientIdValue: string
  targetCompanyId: Id
}

export interface OverdueGroup {
  companyName: string
  companyId: Id
  messagePageDtoList?: DoneItem[]
}
