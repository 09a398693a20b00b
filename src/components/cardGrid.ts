import { fieldText, widthOf, type CardField } from './display'

/** One value on a card: over how many columns it reaches. */
interface Cell {
  field: CardField
  span: number
  /** It is never cut. */
  whole: boolean
}

/** Where the values of a card stand, and how much room, in characters, those need that must be read whole. */
interface Grid {
  columns: number
  needed: number
  cells: Cell[]
}

/** Names longer than this end in an ellipsis. */
const LONG_NAME = 8
/** With more than this in three columns the letters would get too small. */
const MOST = 23
/** More than half a card. */
const HALF = 11

/** Numbers and amounts tell records apart, and short words lose their sense with their end: these are never cut. */
function roomFor(field: CardField): number {
  if (field.status) return widthOf(field.status.text ?? '') + 1.5
  const text = fieldText(field)
  const width = widthOf(text) * (field.strong ? 1.15 : 1)
  return field.money || /^[!-~]+$/.test(text) || width <= LONG_NAME ? width : 0
}

function place(fields: readonly CardField[], columns: number): Grid {
  const isWide = (field: CardField) => !!field.wide || roomFor(field) > HALF
  const needed: number[] = Array(columns).fill(0)
  let column = 0
  const cells = fields.map((field, index) => {
    const next = fields[index + 1]
    if (isWide(field)) column = 0
    // the last one of its row takes what is left there, and so does the name of the thing
    const span = isWide(field) || !next || isWide(next) || (field.strong && !field.money) ? columns - column : 1
    if (span === 1) needed[column] = Math.max(needed[column]!, roomFor(field))
    column = (column + span) % columns
    return { field, span, whole: !isWide(field) && roomFor(field) > 0 }
  })
  return { columns, cells, needed: needed.reduce((sum, room) => sum + room, 1) }
}

/** Three columns, or two where the card asks for them or its numbers need them. */
export function gridOf(fields: readonly CardField[], pairs = false): Grid {
  const three = place(fields, 3)
  return pairs || three.needed > MOST ? place(fields, 2) : three
}
