import type { FieldRow, Status } from '@/components/display'
import type { Id, OrderChangeVersion, ProjectOrderDetails, ReplaceDetails } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import type { Decision } from './decisions'
import type { PanelKind } from './panels'

/** An order of any kind: quick ones have other fields than those of projects. Empty until it has arrived. */
export type OrderDetails = Partial<ReplaceDetails & ProjectOrderDetails>

/** The order on its way, for what depends on it. */
export type AskedOrder = Promise<OrderDetails | Refusal>

type Asked = { id: string }

/** One kind of orders, as one of the two companies sees it. */
export interface OrderKind {
  load: (asked: Asked) => AskedOrder
  /** What the order was after each of its changes; quick orders don't change. */
  changes?: (asked: Asked) => Promise<readonly OrderChangeVersion[] | Refusal>
  status: (order: OrderDetails) => Status
  rows: (order: OrderDetails, version?: OrderChangeVersion) => FieldRow[]
  panels: readonly PanelKind[]
  decision?: Decision
}

/** What only the order itself can tell, and what is refused together with it. */
export const ofOrder =
  <Told>(tell: (order: OrderDetails, id: Id) => Told | Promise<Told>) =>
  async (id: Id, asked: AskedOrder): Promise<Told | Refusal> => {
    const order = await asked
    return refused(order) ? order : tell(order, id)
  }

export const versionNames = (count: number) => Array.from({ length: count }, (_, index) => (index ? `变更${index}` : '变更前'))
