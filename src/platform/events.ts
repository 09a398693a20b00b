import { onScopeDispose } from 'vue'
import type { Amount, ShipmentParties, SpecialAddress } from '@/records'

/** What one page tells the others that are open, and the value that travels with it. */
export interface PageEvents {
  /** The form of a shipment has got its shipper or its consignee from the address book: the fields that change in it. */
  addressChosen: { form: string; fields: Partial<ShipmentParties> }
  /** An order form has got an address for some of its materials: at this place, or behind the others. */
  specialAddress: { form: string; index: string; address: SpecialAddress }
  /** Published work has been opened: so many have looked at it by now. */
  projectViewed: { id: string; browseNum?: Amount }
  /** Numbers to add to the invoices that are being written: 1 those on paper, 2 the electronic ones. */
  invoiceNumbers: { kind: 1 | 2; numbers: string }
}

type Listener = (value: never) => void
const listeners = new Map<keyof PageEvents, Set<Listener>>()

export function emit<K extends keyof PageEvents>(event: K, ...[value]: PageEvents[K] extends void ? [] : [PageEvents[K]]): void {
  for (const listener of [...(listeners.get(event) ?? [])]) listener(value as never)
}

/** Listens until the calling component is gone. */
export function onEvent<K extends keyof PageEvents>(event: K, act: (value: PageEvents[K]) => void): void {
  const acts = listeners.get(event) ?? new Set<Listener>()
  listeners.set(event, acts.add(act as Listener))
  onScopeDispose(() => acts.delete(act as Listener))
}
