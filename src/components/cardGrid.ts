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

/** Names up to this length are whole where there is room; longer ones end in an ellipsis. */
const NAME = 8
/** Words of a fixed list are never longer, and always whole. */
const WORD = 7
/** With more than this in three columns the letters would get too small. */
const MOST = 23
/** More than half a card; a tax number is not. */
const HALF = 11.5

/** Numbers and amounts tell records apart, and short words lose their sense with their end: these are never cut. */
function roomFor(field: CardField, whole: number): number {
  if (field.status) return widthOf(field.status.text ?? '') + 1.5
  const text = fieldText(field)
  const width = widthOf(text) * (field.strong ? 1.15 : 1)
  return field.money || /^[!-~]+$/.test(text) || width <= whole ? width : 0
}

function place(fields: readonly CardField[], columns: number, whole = NAME): Grid {
  const room = (field: CardField) => roomFor(field, whole)
  const isWide = (field: CardField) => !!field.wide || room(field) > HALF
  const needed: number[] = Array(columns).fill(0)
  let column = 0
  const cells = fields.map((field, index) => {
    const next = fields[index + 1]
    if (isWide(field)) column = 0
    // the last one of its row takes what is left there, and so does the name of the thing
    const span = isWide(field) || !next || isWide(next) || (field.strong && !field.money) ? columns - column : 1
    if (span === 1) needed[column] = Math.max(needed[column]!, room(field))
    column = (column + span) % columns
    return { field, span, whole: !isWide(field) && room(field) > 0 }
  })
  return { columns, cells, needed: needed.reduce((sum, room) => sum + room, 1) }
}

/**
 * Three columns, or two where the card asks for them or its numbers need them. A name alone doesn't take a column away:
 * cards of one list look alike.
 */
export function gridOf(fields: readonly CardField[], pairs = false): Grid {
  const three = pairs ? [] : [place(fields, 3), place(fields, 3, WORD)]
  return three.find(({ needed }) => needed <= MOST) ?? place(fields, 2)
}
