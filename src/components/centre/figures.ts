import type { StackPath } from '@/routes'

/** One number of an answer, with its name. */
interface Figure<Values> {
  label: string
  field: keyof Values
  /** "￥1,200.00". */
  money?: boolean
  /** Puts a dot in front of the label, or a short bar. */
  color?: string
  bar?: boolean
}

/** What stands together on one tile. */
export interface Tile<Values> {
  figures: Figure<Values>[]
  /** As high as the two tiles beside it. */
  tall?: boolean
  /** The page that a tap opens. */
  path?: StackPath
  /** A button, as long as the first figure is not 0. */
  action?: { text: string; path: StackPath; query?: Record<string, string> }
}
