import { written } from '@/components/form/useForm'
import type { Contact, Counterparty, Title } from './counterparty'
import { termRows } from './terms'

// What a colleague has changed of a record while the user changes it, too.

const contactWords = ({ name, phone, userLinkEmail, userAddressLink }: Contact) => written([name, phone, userLinkEmail, userAddressLink])
const titleWords = ({ supplierName, supplierRate, supplierAddress, supplierBankName, supplierBankCode, supplierLinkPhone }: Title) =>
  written([supplierName, supplierRate, supplierAddress, supplierBankName, supplierBankCode, supplierLinkPhone])

/** What users read of a record. The gateway gives new entries their ids. */
export const wordsOf = (party: Counterparty): string =>
  written([
    [party.name, party.rate, party.bankName, ...termRows(party).map(({ value }) => value)],
    party.titles.map(titleWords),
    party.contacts.map(contactWords),
  ])

/** The newer list, with the contacts that the user has added to the former one, and without those that they have removed. */
export function joinContacts(newer: readonly Contact[], own: readonly Contact[], former: readonly Contact[]): Contact[] {
  const isIn = (list: readonly Contact[]) => {
    const known = new Set(list.map(contactWords))
    return (contact: Contact) => known.has(contactWords(contact))
  }
  const [isNewer, isOwn, wasThere] = [isIn(newer), isIn(own), isIn(former)]
  return [
    ...newer.filter((contact) => isOwn(contact) || !wasThere(contact)),
    ...own.filter((contact) => !wasThere(contact) && !isNewer(contact)),
  ]
}
