import type { FileInfo } from '@/records'
import { letterScale } from '@/platform/letters'
import { readAmount } from '@/utils/common'
import { moneyFilter } from '@/utils/filters'

/** A value with its label, as rows, cards and tiles show it. */
export interface Field {
  /** A name by which pages leave the field out, or add to it. */
  key?: string
  label: string
  value?: string | number | null
  /** The value is an amount: "￥1,286,400.00". */
  money?: boolean
  /** The main amount of a record. */
  strong?: boolean
}

/** A field on the card of a record. */
export interface CardField extends Field {
  /** Takes a whole row, and as many lines as the value needs. */
  wide?: boolean
  /** A long text takes several lines in its column; numbers and short words stay in one. */
  wraps?: boolean
  /** Photos instead of a value. A tap shows them. */
  photos?: readonly FileInfo[]
  /** A status instead of a value. */
  status?: Status
}

/** A field as a row of its own. */
export interface FieldRow extends Field {
  /** Shown only after a tap on "展开". */
  folded?: boolean
  /** Stands in front of the label. */
  tag?: string
  /** Has a star, like the fields of the form around it. */
  required?: boolean
  /** Names of files instead of a value. */
  files?: readonly FileInfo[]
  /** The slot that draws the value, for links and buttons. */
  slot?: string
}

export function fieldText({ value, money }: Field): string {
  // "/" and other words that replace an amount stay as they are
  if (money && readAmount(value || 0) !== undefined) return `￥${moneyFilter(value)}`
  // the groups of an account number never part
  return String(value ?? '').replace(/(\d{3}) (?=\d)/g, '$1\u00a0')
}

/** The room that a text needs, in widths of a Chinese character as the styles have it, also in the widest fonts of phones. */
export const widthOf = (text: string) =>
  letterScale *
  [...text].reduce(
    (sum, sign) => sum + (/\d/.test(sign) ? 0.6 : sign === '￥' ? 0.9 : /[A-Z]/.test(sign) ? 0.65 : sign < '\u2000' ? 0.35 : 1),
    0,
  )

export type StatusKind = 'pending' | 'done' | 'refused' | 'underway' | 'ended'

/** A state as a word with a coloured mark. Without a kind it has no mark; without both it is not known yet. */
export interface Status {
  kind?: StatusKind
  /** The kind that colours the word, where it differs from that of the mark. */
  tone?: StatusKind
  text?: string
  /** The colour of the mark, where it is not that of the kind. */
  color?: string
}

/** One step of an approval or of another flow. */
export interface FlowStep {
  title: string
  /** Shown beside the title, for instance the largest amount that the step may pass. */
  note?: string
  people?: readonly FlowPerson[]
  /** The levels within it. */
  steps?: readonly FlowStep[]
  state?: 'done' | 'current' | 'waiting'
  /** The colour of the mark, where it is not that of the state. */
  color?: string
}

/** A person at a step, with their decision. */
export interface FlowPerson {
  name?: string
  /** Shown beside the name: when they decided, or their telephone number. */
  note?: string
  result?: Status
}
