import type { CardField, Status, StatusKind } from '@/components/display'
import { valueFilter } from '@/utils/filters'

/** A record of an order as its card shows it. */
export interface OrderRecord {
  title?: string
  status?: Status
  fields: readonly CardField[]
  /** Two fields a row. */
  twoColumns?: boolean
  /** What a tap on the card opens. */
  open?: () => unknown
  /** A tap on the title opens nothing. */
  titleOpensNothing?: boolean
  buttons?: readonly RecordButton[]
}

export interface RecordButton {
  text: string
  /** Rejects something, and is drawn in red. */
  refuses?: boolean
  disabled?: boolean
  /** Opens the page for it … */
  open?: () => unknown
  /** … or sends at once, after this question. */
  question?: string
  send?: () => Promise<unknown>
}

/** Pages and endpoints differ between quick orders and those of projects. */
export type Family = 'quick' | 'other'
/** Reads the word from a page's query. Some reminders open pages without it. */
export const familyOf = (word: string | undefined): Family | undefined => (word === 'quick' || word === 'other' ? word : undefined)

/** Statuses that count from 1. */
export const PAID: StatusKind[] = ['pending', 'pending', 'done']

/** The mark of a status that counts from 1; others have none. */
export function mark(kinds: readonly StatusKind[], status: number | undefined, word: string | undefined): Status | undefined {
  const kind = kinds[Number(status) - 1]
  return kind && { kind, text: word }
}

export const title = (value: string | undefined) => String(valueFilter(value))
