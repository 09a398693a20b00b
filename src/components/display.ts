import type { FileInfo } from '@/records'
import { readAmount } from '@/utils/common'
import { moneyFilter } from '@/utils/filters'

/** A value with its label, as rows, cards and tiles show it. */
export interface Field {
  /** Names it to a page that leaves it out, or adds to it. */
  key?: string
  label: string
  value?: string | number | null
  /** The value is an amount: "￥1,286,400.00". */
  money?: boolean
  /** The one amount that decides. */
  strong?: boolean
}

/** A field on the card of a record. */
export interface CardField extends Field {
  /** Takes a whole row, and as many lines as the value needs. */
  wide?: boolean
  /** A long text takes several lines in its column; numbers and short words stay in one. */
  wraps?: boolean
  /** Stand in place of a value; a tap shows them. */
  photos?: readonly FileInfo[]
  /** Stands in place of a value. */
  status?: Status
}

/** A field as a row of its own. */
export interface FieldRow extends Field {
  /** Shown only after a tap on "展开". */
  folded?: boolean
  /** Stands in front of the label. */
  tag?: string
  /** Bears a star, like the fields of the form around it. */
  required?: boolean
  /** The names of files in place of a value. */
  files?: readonly FileInfo[]
  /** The slot that draws the value, for links and buttons. */
  slot?: string
}

export function fieldText({ value, money }: Field): string {
  // "/" and other words in place of an amount stay words
  return money && readAmount(value || 0) !== undefined ? `￥${moneyFilter(value)}` : String(value ?? '')
}

/** Room that a text needs, in widths of a Chinese character; never less than it takes in the fonts of phones. */
export const widthOf = (text: string) =>
  [...text].reduce(
    (sum, sign) => sum + (/\d/.test(sign) ? 0.6 : sign === '￥' ? 0.9 : /[A-Z]/.test(sign) ? 0.65 : sign < '\u2000' ? 0.35 : 1),
    0,
  )

export type StatusKind = 'pending' | 'done' | 'refused' | 'underway' | 'ended'

/** A state as a word with its mark. Without a kind it is only a word; without both it is not known yet. */
export interface Status {
  kind?: StatusKind
  /** Whose colour the word has, where that is not the colour of its mark. */
  tone?: StatusKind
  text?: string
  /** Colour of the mark, where a page names another one than its kind has. */
  color?: string
}

/** One step of an approval or of another flow. */
export interface FlowStep {
  title: string
  /** Beside the title, for instance up to which amount the step may decide. */
  note?: string
  people?: readonly FlowPerson[]
  /** The levels within it. */
  steps?: readonly FlowStep[]
  state?: 'done' | 'current' | 'waiting'
  /** Colour of the mark, where a page names another one than its state has. */
  color?: string
}

/** Somebody at a step, with what they have decided. */
export interface FlowPerson {
  name?: string
  time?: string
  result?: Status
}
