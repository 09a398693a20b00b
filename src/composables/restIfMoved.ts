import type { LivePage } from '@/platform/livePage'
import { restTaps } from '@/platform/loading'
import { currentPage } from '@/platform/navigation'

const idOf = (row: unknown) => (row as { id?: unknown } | null | undefined)?.id

/** The rows of an answer, if it is a list or a page of one. */
const rowsOf = (answer: unknown): readonly unknown[] => {
  const rows = Array.isArray(answer) ? answer : (answer as { records?: unknown } | null | undefined)?.records
  return Array.isArray(rows) ? rows : []
}

/**
 * Holds taps back for a moment when rows that are read anew stand in other places than those that the user sees: a finger that is
 * on its way would hit the button of another row. New values and further rows hold nobody back.
 */
export function restIfMoved(page: LivePage | undefined, before: unknown, after: unknown): void {
  const rows = rowsOf(after)
  const isMoved = rowsOf(before).some((row, place) => place < rows.length && idOf(row) !== idOf(rows[place]))
  if (isMoved && page === currentPage.value) restTaps()
}
