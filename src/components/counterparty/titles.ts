import { written } from '@/components/form/useForm'
import type { Counterparty, Title } from './counterparty'

/** What an invoice title repeats of its company. */
const repeated = { name: 'supplierName', rate: 'supplierRate', address: 'supplierAddress' } as const
type Repeated = keyof typeof repeated
const terms = Object.keys(repeated) as Repeated[]

/** The record with another name, tax number or address, also on the invoice title if that had the one of the `former` record. */
export function rewrite(party: Counterparty, term: Repeated, value = '', former = party): Counterparty {
  const key = repeated[term]
  const titles = party.titles.map((title, index) =>
    written(former.titles[index]?.[key]) === written(former[term]) ? { ...title, [key]: value } : title,
  )
  return { ...party, [term]: value, titles }
}

/** The titles of the newer record, with what the user has changed of the former one. If they have added or removed one, theirs stay. */
export function joinTitles(newer: Counterparty, own: Counterparty, former: Counterparty): Title[] {
  const idsOf = ({ titles }: Counterparty) => written(titles.map(({ id }) => id))
  if (idsOf(own) !== idsOf(former)) return own.titles
  const changed = terms.filter((term) => written(own[term]) !== written(former[term]))
  return changed.reduce((record, term) => rewrite(record, term, own[term]), newer).titles
}
