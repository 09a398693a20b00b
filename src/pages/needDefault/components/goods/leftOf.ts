import type { Id } from '@/records'

/** How much is left of each of these rows, to be compared with later. */
export const leftOf = <Row extends { id: Id }>(ids: readonly Id[], rows: readonly Row[], most: (row: Row) => unknown): string =>
  JSON.stringify(
    ids.map((id) => {
      const row = rows.find((row) => row.id === id)
      return row && most(row)
    }),
  )
