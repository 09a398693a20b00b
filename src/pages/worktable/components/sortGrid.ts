/** A point of the grid in px. Cells are counted from left to right, row by row. */
export interface Point {
  x: number
  y: number
}

export const COLUMNS = 4
export const ROW_HEIGHT = 80

/** The upper left corner of the cell with this index. */
export const cornerOf = (index: number, width: number): Point => ({
  x: (index % COLUMNS) * width,
  y: Math.floor(index / COLUMNS) * ROW_HEIGHT,
})

/** The index of the cell that a dragged one covers most, or of the nearest one beside the grid. */
export function indexAt({ x, y }: Point, width: number, count: number): number {
  const column = Math.min(Math.max(Math.round(x / width), 0), COLUMNS - 1)
  const row = Math.max(Math.round(y / ROW_HEIGHT), 0)
  return Math.min(row * COLUMNS + column, count - 1)
}

/** Moves an entry to another index. */
export function moveEntry<Entry>(list: readonly Entry[], from: number, to: number): Entry[] {
  const others = list.filter((_, index) => index !== from)
  return [...others.slice(0, to), list[from]!, ...others.slice(to)]
}
