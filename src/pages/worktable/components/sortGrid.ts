/** Places of a grid in px: they are counted from the left to the right, row by row. */
export interface Point {
  x: number
  y: number
}

export const COLUMNS = 4
export const ROW_HEIGHT = 80

/** The upper left corner of the cell at this place. */
export const cornerOf = (place: number, width: number): Point => ({
  x: (place % COLUMNS) * width,
  y: Math.floor(place / COLUMNS) * ROW_HEIGHT,
})

/** The place that a cell covers most while it is dragged; beside the grid the nearest one. */
export function placeAt({ x, y }: Point, width: number, count: number): number {
  const column = Math.min(Math.max(Math.round(x / width), 0), COLUMNS - 1)
  const row = Math.max(Math.round(y / ROW_HEIGHT), 0)
  return Math.min(row * COLUMNS + column, count - 1)
}

/** Takes one entry to the place of another; those between them move up. */
export function moveEntry<Entry>(list: readonly Entry[], from: number, to: number): Entry[] {
  const others = list.filter((_, place) => place !== from)
  return [...others.slice(0, to), list[from]!, ...others.slice(to)]
}
