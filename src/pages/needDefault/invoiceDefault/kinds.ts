import type { Id, InvoiceAuditRecord, InvoiceSignConfirmBody } from '@/records'

/** A record holds an invoice on paper (1), an electronic one (2), or both. */
export interface InvoiceKind {
  label: 1 | 2
  text: string
  /** Can't be chosen: there is no such invoice, or its receiver is done with it. */
  check: boolean
}

const BOTH = 3

/** The kinds that the receiver may choose, and those that are chosen at first. */
export function kindsOf({ invoiceApplication, paperClientStatus, electronClientStatus }: Partial<InvoiceAuditRecord>) {
  const held = Number(invoiceApplication)
  const isClosed = (label: 1 | 2, status?: number) =>
    held === BOTH ? [2, 3, 4].includes(status ?? 0) : (held === 1 || held === 2) && held !== label
  const kinds: InvoiceKind[] = [
    { label: 1, text: '纸质', check: isClosed(1, paperClientStatus) },
    { label: 2, text: '电子', check: isClosed(2, electronClientStatus) },
  ]
  return { kinds, chosen: kinds.filter(({ label }) => label === held).map(({ label }) => label) }
}

/** Todo 76 is for the person who reviews an invoice, 77 for the one who confirms it. */
export const roleOf = (code: 76 | 77): InvoiceSignConfirmBody['roleType'] => (code === 76 ? 2 : 1)

/** The invoices of these kinds, the paper one first. */
export const idsOf = (chosen: readonly number[], { recordPaperId, recordElectronId }: Partial<InvoiceAuditRecord>): Id[] =>
  [chosen.includes(1) && recordPaperId, chosen.includes(2) && recordElectronId].filter((id): id is Id => !!id)
