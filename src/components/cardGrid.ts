import { fieldText, widthOf, type CardField } from './display'

/** A value on a card, and the number of columns that it takes. */
interface Cell {
  field: CardField
  span: number
  /** It is never cut. */
  whole: boolean
}

/** How the values of a card are laid out. `needed` is the room, in characters, that their columns take. */
interface Grid {
  columns: number
  needed: number
  cells: Cell[]
}

/** Names up to this length are never cut if there is room. */
const NAME = 8
/** The longest word of a fixed list. Such words are never cut. */
const WORD = 7
/** The least that a text of several lines has for each of them. Shorter ones keep it free, so that the cards of one list look alike. */
const LINE = widthOf('五个字一行')
/** More characters than this in three columns would need too small letters. */
const MOST = 22
/** What the larger letters of a main amount may add, so that its length alone doesn't make one card differ from the next. */
const STRONG = 1
/** Fields that need more than half a card get a row of their own. A tax number needs less. */
const HALF = 11.5

/** The room of values that are never cut: numbers and amounts, which tell records apart, and short words. Others need none. */
function roomFor(field: CardField, whole: number): number {
  if (field.status) return widthOf(field.status.text ?? '') + 1.5
  if (field.photos?.length) return widthOf('查看图片') + 1.3
  const text = fieldText(field)
  const width = widthOf(text) * (field.strong ? 1.15 : 1)
  return field.money || /^[!-~]+$/.test(text) || width <= whole ? width : 0
}

function layOut(fields: readonly CardField[], columns: number, whole = NAME): Grid {
  const room = (field: CardField) => roomFor(field, whole)
  const isWide = (field: CardField) => !!field.wide || room(field) > HALF
  const needed: number[] = Array(columns).fill(0)
  let column = 0
  const cells = fields.map((field, index) => {
    const next = fields[index + 1]
    if (isWide(field)) column = 0
    // the last value of a row takes what is left of it, and so does the main one
    const span = isWide(field) || !next || isWide(next) || (field.strong && !field.money) ? columns - column : 1
    if (span === 1) needed[column] = Math.max(needed[column]!, room(field), field.wraps ? LINE : 0)
    column = (column + span) % columns
    return { field, span, whole: !isWide(field) && room(field) > 0 }
  })
  return { columns, cells, needed: needed.reduce((sum, room) => sum + room, 1) }
}

/**
 * Three columns, or two if the card asks for them or its numbers need them. Long names alone don't change that, so that
 * the cards of one list look alike.
 */
export function gridOf(fields: readonly CardField[], twoColumns = false): Grid {
  const three = twoColumns ? [] : [layOut(fields, 3), layOut(fields, 3, WORD)]
  const most = fields.some(({ strong }) => strong) ? MOST + STRONG : MOST
  return three.find(({ needed }) => needed <= most) ?? layOut(fields, 2)
}
