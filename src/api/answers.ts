import type { PageResult } from '@/records'
import { readTime } from '@/utils/dates'

// The gateway's services differ in how they write the same thing: a number as a text, an id as a number, a time as text
// or in milliseconds, "nothing" as null, as an empty record or not at all. Here it becomes what the types in `records`
// say, so that no page has to ask.

// A field's name tells what it holds. tests/unit/answerTypes.test.ts lists the fields whose type says something else.
const BOOLEANS: ReadonlySet<string> = new Set([
  ...['accountProperty', 'canEdit', 'isApproval', 'isApprove', 'isAuthFace', 'isAutoAudit', 'isCard', 'isHasDingTalkApprove'],
  ...['isHasSupplyChain', 'isInitiate', 'isLock', 'isLongTime', 'isMaximum', 'isPlaceOrder', 'isPlatform', 'isProxyMing'],
  ...['isPurchase', 'isRead', 'isRemind', 'isSaveReceiver', 'isShowContracts', 'isShowPublisher', 'isUploadFile'],
  ...['isUploadIdentity', 'isVirtual', 'totalReceiveIcon'],
])
/** They keep the form in which they came, see the type `Flag`. */
const FLAGS = /^is(?:Default|Master|Pass|Sign)$/
const STATES =
  /(?:(?:status|type)(?:s|list)?|nature|sequence|result|role|application|nodetime|(?:result|sub|status)code|(?:face|fail)num)$/i
const COUNTS = /^(?:sort|wait|todoCount|reviewCount)$/
const TIMES = /time|date|day|^delivery$/i
const TEXTS = /(?:^id|^phone|^mobile|Ids?|(?:Id|Code)(?:List)?|No|Phone|Mobile|Card|Account|logisticsCompany)$/
/** What people write, be it only digits. */
const WRITTEN = /(?:[Nn]ame|[Tt]itle|[Cc]ontent|[Nn]ote|[Rr]emark|[Rr]eason|[Mm]odel)$/

/** In milliseconds: 1973. */
const LONG_AGO = 1e11

const WORDS: Readonly<Record<string, boolean>> = { true: true, false: false }
const isWholeNumber = (text: string) => /^(?:0|-?[1-9]\d{0,8})$/.test(text)

/** A value of an answer as the type of its field has it. What is null is left out, in lists too. */
export function readValue(value: unknown, name = ''): unknown {
  if (value === null) return undefined
  if (Array.isArray(value)) return value.map((entry) => readValue(entry, name)).filter((entry) => entry !== undefined)
  if (typeof value === 'object') return Object.fromEntries(readFields(value))
  if (BOOLEANS.has(name)) return asYes(value)
  if (typeof value !== 'string' && typeof value !== 'number') return value
  if ([FLAGS, STATES, COUNTS].some((names) => names.test(name)))
    return isWholeNumber(String(value)) ? Number(value) : (WORDS[value] ?? value)
  // a number of days is no time
  if (TIMES.test(name)) return typeof value === 'string' || value > LONG_AGO ? readTime(value) : value
  if (TEXTS.test(name) || WRITTEN.test(name)) return String(value)
  return value
}

function* readFields(record: object): Generator<[string, unknown]> {
  for (const [name, value] of Object.entries(record)) {
    const read = readValue(value, name)
    if (read !== undefined) yield [name, read]
  }
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

export const asRecord = (result: unknown): object => (isRecord(result) ? result : {})

/** One record may come without the list around it. */
export const asList = (result: unknown): unknown[] =>
  Array.isArray(result) ? result : isRecord(result) && Object.keys(result).length > 0 ? [result] : []

export function asPage(result: unknown): PageResult<unknown> {
  const { records, total, pages } = asRecord(result) as Partial<Record<keyof PageResult<unknown>, unknown>>
  const rows = asList(Array.isArray(result) ? result : records)
  return { records: rows, total: asNumber(total) ?? rows.length, pages: asNumber(pages) }
}

export const asText = (result: unknown): string => (typeof result === 'string' || typeof result === 'number' ? String(result) : '')

/** A yes may stand for 1, and a no for 0. */
export function asNumber(result: unknown): number | undefined {
  const number = typeof result === 'boolean' ? Number(result) : parseFloat(asText(result))
  return Number.isFinite(number) ? number : undefined
}

/** Yes is written as true or as 1. */
export const asYes = (result: unknown): boolean => result === true || result === 'true' || Number(asText(result)) === 1
