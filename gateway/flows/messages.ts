import type { World } from '../world'
import { addMessage } from '../world/messages'
import type { Order } from '../world/orders'
import type { Step } from '../world/todoSteps'
import { dueAt } from './todos'

/** The workbench from which a message comes. */
const WORKBENCHES: Record<Step['to'], string> = { buyer: '1', seller: '2', payer: '6' }

/** Lets those who take the steps of an order at this side know. */
export function tell(world: World, order: Order, side: Step['to'], messageContent: string): void {
  const companyId = side === 'seller' ? order.sellerId : order.buyerId
  for (const personId of dueAt(world, order, side)) {
    addMessage(world, { personId, companyId, clientId: WORKBENCHES[side], messageContent })
  }
}
