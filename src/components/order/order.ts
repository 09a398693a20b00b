import type { OrderChangeVersion, ProjectOrderDetails, ReplaceDetails } from '@/api/records'
import type { FieldRow, Status } from '@/components/display'
import type { Refusal } from '@/request/refusal'
import type { Decision } from './decisions'
import type { PanelKind } from './panels'

/** An order of any kind: quick ones have other fields than those of projects. Empty until it has arrived. */
export type OrderDetails = Partial<ReplaceDetails & ProjectOrderDetails>

type Asked = { id: string }

/** One kind of orders, as one of the two companies sees it. */
export interface OrderKind {
  load: (asked: Asked) => Promise<OrderDetails | Refusal>
  /** What the order was after each of its changes; quick orders don't change. */
  changes?: (asked: Asked) => Promise<readonly OrderChangeVersion[] | Refusal>
  status: (order: OrderDetails) => Status
  rows: (order: OrderDetails, version?: OrderChangeVersion) => FieldRow[]
  panels: readonly PanelKind[]
  decision?: Decision
}
