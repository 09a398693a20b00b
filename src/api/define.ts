import type { PageParams, PageResult } from '@/records'
import type { Call, RequestOptions } from '@/request/http'
import { refused, type Refusal } from '@/request/refusal'
import { encodeValue, setParams } from '@/utils/common'
import { asList, asNumber, asPage, asRecord, asText, asYes, readValue } from './answers'

// The tables of this folder hold one row for each endpoint of the gateway: the shape of the call, its address, and what
// it answers. Pages get exactly that, whatever the gateway says in place of "nothing".
//
//   ?id&type            each key takes the argument of its name
//   ?orderId={id}       the key takes the argument `id`
//   ?id={}              the call takes the value itself in place of a record
//   ?pageNum=1          always this text
//   ?invoiceId={id?}    the argument may be missing, also as the text "null" or "undefined" that old records hold

/** What the gateway needs to know of an endpoint to route its calls. */
export interface Endpoint {
  method: 'GET' | 'POST'
  path: string
  queryKeys: readonly string[]
  /** The query is made from the body, whatever that holds. */
  anyQuery: boolean
  /** The session token goes with the call. */
  auth: boolean
}

export interface Api<Args extends unknown[], Answer> {
  (...given: Args): Promise<Answer | Refusal>
  readonly endpoint: Endpoint
  // What it answers: the same function again. Without one of them the answer is passed on as it came.
  /** Any of its fields may be missing. */
  record: <Typed>() => Api<Args, Partial<Typed>>
  list: <Row>() => Api<Args, Row[]>
  /** One page of a long list. */
  page: <Row>() => Api<Args, PageResult<Row>>
  text: () => Api<Args, string>
  number: () => Api<Args, number | undefined>
  yes: () => Api<Args, boolean>
  /** These ids of the body go out as numbers; within the app all ids are texts. */
  numbers: (...names: string[]) => Api<Args, Answer>
}

/** For endpoints that are called before there is a session. */
export const PUBLIC: RequestOptions = {}
export const WITH_TOKEN: RequestOptions = { custom: { auth: true } }

type Value = string | number | boolean | null | undefined

/** No field may be forgotten, but the record that it is taken from may lack it. */
type Given<Sent> = Sent extends readonly unknown[]
  ? Sent
  : [keyof Sent] extends [never]
    ? Sent
    : { [Key in keyof Sent]: Sent[Key] | null | undefined }

/** Query of an address, as the record that the call takes. */
type Arguments<Address> = Address extends `${string}?${infer Query}`
  ? Query extends `${string}={}`
    ? Value
    : { [Name in Names<Query> as Name extends `${string}?` ? never : Name]: Value } & {
        [Name in Names<Query> as Name extends `${infer Optional}?` ? Optional : never]?: Value
      }
  : never
type Names<Query> = Query extends `${infer Pair}&${infer Rest}` ? Name<Pair> | Names<Rest> : Name<Query>
type Name<Pair> = Pair extends `${string}={${infer Field}}` ? Field : Pair extends `${string}=${string}` ? never : Pair & string

export const get = <const Address extends string>(address: Address, defaults = WITH_TOKEN) =>
  define('GET', address, (given: Arguments<Address>, options?: RequestOptions) => ({ query: given, options }), defaults)

export const getPlain = (address: string) => define('GET', address, (options?: RequestOptions) => ({ options }))

/** Callers may hand over a record, but nothing of it is sent. */
export const getUnread = (address: string) => define('GET', address, (_?: unknown, options?: RequestOptions) => ({ options }))

/** Keys in the address of a POST are taken from the body, which is sent whole nevertheless. */
export const post = <Sent extends object | void = object | void>(address: string, defaults = WITH_TOKEN) =>
  define('POST', address, (body: Given<Sent>, options?: RequestOptions) => ({ query: body, body, options }), defaults)

export const postEmpty = (address: string) => define('POST', address, (options?: RequestOptions) => ({ body: {}, options }))

export const postUnread = (address: string) => define('POST', address, (_?: unknown, options?: RequestOptions) => ({ body: {}, options }))

/** Sends its body a second time as the query, without the empty fields. */
export const postWithParams = <Sent extends object = object>(address: string) =>
  define('POST', `${address}?*`, (body: Given<Sent>, options?: RequestOptions) => ({ query: body, body, options }))

// Lists. Their page travels in the query, their filter in the body.

/** A list whose address doesn't name its page would begin again and again. */
type PagedAddress = `${string}?${string}pageNum${string}`

export const pageFirst = <Filter extends object = object>(address: PagedAddress) =>
  define('POST', address, (page: PageParams, body: Given<Filter>, options?: RequestOptions) => ({ query: page, body, options }))

export const filterFirst = <Filter extends object = object>(address: PagedAddress) =>
  define('POST', address, (body: Given<Filter>, page: PageParams, options?: RequestOptions) => ({ query: page, body, options }))

export const optionsMiddle = <Filter extends object = object>(address: PagedAddress) =>
  define('POST', address, (body: Given<Filter>, options: RequestOptions, page: PageParams) => ({ query: page, body, options }))

export const pageOnly = (address: PagedAddress) =>
  define('POST', address, (page: PageParams, options?: RequestOptions) => ({ query: page, body: {}, options }))

let send: ((call: Call) => Promise<unknown>) | undefined

/** Gives the tables their way to the gateway. They have none of their own, so that the sample gateway can read them too. */
export function connectApi(sender: typeof send): void {
  send = sender
}

interface Request {
  /** Where the values of the query come from. */
  query?: unknown
  body?: unknown
  options?: RequestOptions
}

function define<Args extends unknown[]>(
  method: Endpoint['method'],
  address: string,
  arrange: (...given: Args) => Request,
  defaults = WITH_TOKEN,
): Api<Args, unknown> {
  const [, path = '', template = ''] = /^([^?]*)\??(.*)$/.exec(address) ?? []
  const anyQuery = template === '*'
  const pairs = template && !anyQuery ? template.split('&').map(readPair) : []

  let read = (result: unknown): unknown => result
  let numbers: string[] = []
  function call(...given: Args): Promise<unknown> {
    if (!send) throw new Error(`${path} was called before connectApi(send)`)
    const { query, body, options = defaults } = arrange(...given)
    const written = anyQuery ? setParams(query as object) : writeQuery(pairs.map(({ key, value }) => `${key}=${encodeValue(value(query))}`))
    return send({ method, path: path + written, body: numbers.length ? withNumbers(body as object, numbers) : body, options }).then(
      (answer) => (refused(answer) ? answer : read(readValue(answer))),
    )
  }
  const answering = (reader: typeof read) => () => {
    read = reader
    return api
  }

  const api = Object.assign(call, {
    endpoint: { method, path, queryKeys: pairs.map(({ key }) => key), anyQuery, auth: defaults === WITH_TOKEN },
    record: answering(asRecord),
    list: answering(asList),
    page: answering(asPage),
    text: answering(asText),
    number: answering(asNumber),
    yes: answering(asYes),
    numbers(...names: string[]) {
      numbers = names
      return api
    },
  }) as Api<Args, unknown>
  return api
}

const withNumbers = (body: object, names: readonly string[]) =>
  Object.fromEntries(Object.entries(body).map(([name, value]) => [name, names.includes(name) ? idAsNumber(value) : value]))

/** An id that is no number, or too long for one, stays as it is. */
const idAsNumber = (id: unknown) => (String(Number(id)) === id ? Number(id) : id)

function readPair(pair: string): { key: string; value: (given: unknown) => unknown } {
  const [key = '', source = `{${pair}}`] = pair.split('=')
  const [, field, optional] = /^\{(.*?)(\??)\}$/.exec(source) ?? []
  if (field === undefined) return { key, value: () => source }
  if (field === '') return { key, value: (given) => given }
  const read = (given: unknown) => (given as Record<string, unknown>)[field]
  return { key, value: optional ? (given) => (['null', 'undefined'].includes(String(read(given))) ? '' : read(given)) : read }
}

const writeQuery = (pairs: string[]) => (pairs.length ? `?${pairs.join('&')}` : '')
