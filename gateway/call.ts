import type { apis } from '@/api'
import type { Refusal } from '@/request/refusal'
import type { VisitorCall } from './catalogue'
import { expired } from './refuse'
import type { World } from './world'
import type { Company } from './world/companies'
import type { Person } from './world/people'

/** One call as its handler sees it. */
export interface Call {
  world: World
  query: Record<string, string>
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever the client has sent; the handler checks what it needs
  body: any
  /** Who is logged in. */
  me: Person
  /** The company for which they act; absent for somebody who belongs to none. */
  company?: Company
  /** The asked page of these rows, wherever its number travels. */
  page: <T>(rows: readonly T[]) => PageResult<T>
}

export interface PageResult<T> {
  records: T[]
  total: number
  pages: number
}

type Apis = typeof apis
type Answer<Endpoint> = Endpoint extends (...args: never) => Promise<infer Given> ? OnTheWire<Exclude<Given, Refusal>> : never
// The client makes one form of the several in which the same thing may come.
type OnTheWire<Given> = [Given] extends [readonly (infer Row)[]] ? Written<Given> | Written<Row> : Written<Given> | null
/** Some services write true and false, others 1 and 0. */
export type Written<Value> = Value extends boolean
  ? boolean | number
  : Value extends object
    ? { [Key in keyof Value]: Written<Value[Key]> }
    : Value
type CallOf<Name> = Name extends VisitorCall ? Omit<Call, 'me'> & { me?: Person } : Call

/** What an area answers: endpoint functions by module, under the names that the client calls them by. */
export type Handlers = {
  [Module in keyof Apis]?: {
    [Name in keyof Apis[Module]]?: (call: CallOf<Name>) => Answer<Apis[Module][Name]> | Promise<Answer<Apis[Module][Name]>>
  }
}

export type Handler = (call: Call) => unknown

interface Request {
  world: World
  query: Record<string, string>
  body: unknown
  session?: { me: Person; company?: Company }
  /** Whether the handler reckons with calls without a session. */
  forVisitors: boolean
}

export function makeCall({ world, query, body, session, forVisitors }: Request): Call {
  return {
    world,
    query,
    body: body ?? {},
    get me() {
      if (!session && !forVisitors) throw expired('请先登录')
      return session?.me as Person
    },
    company: session?.company,
    page: (rows) => {
      const asked = { ...(body as object), ...query } as { pageNum?: unknown; pageSize?: unknown }
      const size = Math.max(1, Number(asked.pageSize) || 10)
      const start = (Math.max(1, Number(asked.pageNum) || 1) - 1) * size
      return { records: rows.slice(start, start + size), total: rows.length, pages: Math.ceil(rows.length / size) }
    },
  }
}
