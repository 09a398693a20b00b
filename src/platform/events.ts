import { onScopeDispose } from 'vue'
import type { Amount, ConsigneeAddress, SpecialAddress } from '@/records'

/** Messages between open pages, each with its value. */
export interface PageEvents {
  /** The user has chosen an address for the form of a shipment, as this party's. */
  addressChosen: { form: string; party: string; address: ConsigneeAddress }
  /** The address book has been read, which the user can change while forms are open. */
  addressBook: readonly ConsigneeAddress[]
  /** The user has filled in a special address of an order: the one with this index, or a new one. */
  specialAddress: { form: string; index: string; address: SpecialAddress }
  /** A customer or a supplier has been added or changed. */
  counterpartySaved: void
  /** Published work has been opened. `browseNum` is its new number of views. */
  projectViewed: { id: string; browseNum?: Amount }
  /** Numbers to add to the invoices in a form: 1 paper, 2 electronic. */
  invoiceNumbers: { kind: 1 | 2; numbers: string }
}

type Listener = (value: never) => void
const listeners = new Map<keyof PageEvents, Set<Listener>>()

export function emit<K extends keyof PageEvents>(event: K, ...[value]: PageEvents[K] extends void ? [] : [PageEvents[K]]): void {
  for (const listener of [...(listeners.get(event) ?? [])]) listener(value as never)
}

/** Listens until the calling component is unmounted. */
export function onEvent<K extends keyof PageEvents>(event: K, act: (value: PageEvents[K]) => void): void {
  const acts = listeners.get(event) ?? new Set<Listener>()
  listeners.set(event, acts.add(act as Listener))
  onScopeDispose(() => acts.delete(act as Listener))
}
