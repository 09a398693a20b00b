import { showToast } from 'vant'
import type { LivePage } from '@/platform/livePage'
import { leadOn } from '@/platform/navigation'
import { resultTexts, type ResultText } from './resultTexts'

/** What an act tells the result page. */
export interface Result {
  /** Of the todo: it chooses the text, together with the status and the record. */
  code: number | string
  successTitle: string
  status?: number
  /** How many pages to close to reach the list, the result page included; three by default. */
  delta?: 1 | 2 | 3 | 4
  /** The title of the window, where it is not "操作成功". */
  title?: string
  /** Record of an order todo. */
  orderInfo?: object
  /** Record of any other todo. */
  asnInfo?: object
}

/**
 * Ends an act: opens the page that says what has happened and what comes next, and leads back to the list. Users who have left
 * the page of the act, and may be busy with the next todo, are told by a message.
 */
export function openResult(page: LivePage, result: Result): void {
  if (!leadOn(page, 'pages/needDefault/OperationSuccess', { ...result })) showToast(result.successTitle || '操作成功')
}

export type Fields = Readonly<Record<string, unknown>>

/** A piece of text; a link has a target. */
export interface Piece {
  text: string
  target?: LinkTarget
}

/** "computer" for steps that are only possible on a computer. */
export type LinkTarget = 'computer' | 'settings' | 'progress' | 'certification' | 'continue'

/** The text for an act, in pieces. Empty where there is nothing more to say. */
export function resultText(code: unknown, status: unknown, records: { orderInfo: Fields; asnInfo: Fields }): Piece[] {
  const entry = resultTexts.find(({ codes }) => codes.includes(Number(code)))
  if (!entry) return []
  const record = records[entry.record]
  const found = entry.texts.find((text) => fits(text, status, record))
  return found ? fill(found.text, record) : []
}

const fits = ({ status, holds = {} }: ResultText, given: unknown, record: Fields) =>
  (status === undefined || equals(given, status)) && Object.entries(holds).every(([field, wanted]) => equals(record[field], wanted))

/** Some records hold 1, others "1" or true. */
function equals(value: unknown, wanted: number | readonly number[]): boolean {
  if (value === undefined || value === null || value === '') return false
  return [wanted].flat().includes(Number(value))
}

const fill = (text: string, record: Fields): Piece[] =>
  [...text.matchAll(/\{(\w+)\}|\[([^\]|]+)\|?(\w*)\]|[^{[]+/g)].map(([plain, field, link, target]) => {
    if (field) return { text: String(record[field] ?? '') }
    return link ? { text: link, target: (target || 'computer') as LinkTarget } : { text: plain }
  })
