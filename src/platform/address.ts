/** What a page was opened with: texts, exactly as they were given. */
export type Query = Readonly<Record<string, string>>

/** What an opener may give: a record travels as JSON text, an absent value not at all. */
export type QueryInput = Readonly<Record<string, unknown>>

export function toQuery(input: QueryInput = {}): Query {
  const query: Record<string, string> = {}
  for (const [key, value] of Object.entries(input)) {
    if (value === undefined || value === null) continue
    query[key] = typeof value === 'object' ? JSON.stringify(value) : String(value)
  }
  return query
}

/** Takes a ready-made address apart, as push messages, application tiles and the address bar hand it in. */
export function parseAddress(address: string): { path: string; query: Query } {
  const mark = address.indexOf('?')
  const path = (mark < 0 ? address : address.slice(0, mark)).replace(/^\/+/, '')
  const query: Record<string, string> = {}
  for (const pair of mark < 0 ? [] : address.slice(mark + 1).split('&')) {
    const equals = pair.indexOf('=')
    const key = equals < 0 ? pair : pair.slice(0, equals)
    if (key) query[decode(key)] = equals < 0 ? '' : decode(pair.slice(equals + 1))
  }
  return { path, query }
}

/** A text with a lone "%" was never encoded and is taken as it stands. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Reads a record that travelled as JSON text; a broken or missing one reads as empty. */
export function readRecord<T extends object>(text: string | undefined): Partial<T> {
  const value = parse(text)
  return typeof value === 'object' && value !== null ? (value as Partial<T>) : {}
}

/** Reads a list that travelled as JSON text; a broken or missing one reads as empty. */
export function readList<T>(text: string | undefined): T[] {
  const value = parse(text)
  return Array.isArray(value) ? (value as T[]) : []
}

function parse(text = ''): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
