import { open } from '@/platform/navigation'
import { resultTexts, type ResultText } from './resultTexts'

/** What the result page is told about an act. */
export interface Result {
  /** Of the todo: it chooses the text, together with the status and the record. */
  code: number | string
  successTitle: string
  status?: number
  /** How many pages lie between here and the list, the result page included; three when not given. */
  delta?: 1 | 2 | 3 | 4
  /** Title of the window, in place of "操作成功". */
  title?: string
  /** Record of an order todo. */
  orderInfo?: object
  /** Record of any other todo. */
  asnInfo?: object
}

/** Ends an act: the user reads what has happened and what comes next, and goes back to the list from there. */
export const openResult = (result: Result) => open('pages/needDefault/OperationSuccess', { ...result })

export type Fields = Readonly<Record<string, unknown>>

/** A stretch of a text; a link has a target. */
export interface Piece {
  text: string
  target?: LinkTarget
}

/** "computer" for what cannot be done on a phone. */
export type LinkTarget = 'computer' | 'settings' | 'progress' | 'certification' | 'continue'

/** The text for an act, in pieces; none where there is nothing more to say. */
export function resultText(code: unknown, status: unknown, records: { orderInfo: Fields; asnInfo: Fields }): Piece[] {
  const entry = resultTexts.find(({ codes }) => codes.includes(Number(code)))
  if (!entry) return []
  const record = records[entry.record]
  const found = entry.texts.find((text) => fits(text, status, record))
  return found ? fill(found.text, record) : []
}

const fits = ({ status, holds = {} }: ResultText, given: unknown, record: Fields) =>
  (status === undefined || equals(given, status)) && Object.entries(holds).every(([field, wanted]) => equals(record[field], wanted))

/** Some records say 1, others "1" or true. */
function equals(value: unknown, wanted: number | readonly number[]): boolean {
  if (value === undefined || value === null || value === '') return false
  return [wanted].flat().includes(Number(value))
}

const fill = (text: string, record: Fields): Piece[] =>
  [...text.matchAll(/\{(\w+)\}|\[([^\]|]+)\|?(\w*)\]|[^{[]+/g)].map(([plain, field, link, target]) => {
    if (field) return { text: String(record[field] ?? '') }
    return link ? { text: link, target: (target || 'computer') as LinkTarget } : { text: plain }
  })
