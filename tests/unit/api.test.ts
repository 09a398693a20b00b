import { readFileSync } from 'node:fs'
import { beforeEach, describe, expect, it } from 'vitest'
import { apis } from '@/api'
import { connectApi, type Endpoint } from '@/api/define'
import type { Call } from '@/request/http'

// Every endpoint as the gateway's makers list it, in other words than the tables: that is what makes the comparison worth something.
const endpoints = readFileSync('tests/support/endpoints.tsv', 'utf8')
  .trimEnd()
  .split('\n')
  .slice(1)
  .map((line) => {
    const [module, name, method, path, query, body, token, shape] = line.split('\t') as [string, string, string, string, ...string[]]
    return { module, name, method, path, query: query ?? '', body, token, shape: shape ?? '' }
  })

/** A record with something in every field that could be asked for, marked by the field's name. */
const marked = new Proxy({}, { get: (_, field) => `${String(field)}: 甲&b=c#d/e+f?%` })
const page = { pageNum: 2, pageSize: 30, other: 'not sent' }
const body = { id: '甲&乙', agentId32: '', pageSize: 30, pageNum: 2, rows: [{ sum: 0 }], flag: false }
const options = { custom: { auth: true } }

const ARGUMENTS: Record<string, unknown[]> = {
  'Query GET': [marked],
  'Plain GET': [],
  'Plain GET with an unread argument': [marked],
  'Body POST': [body],
  'Empty POST': [],
  'Paged POST, page first': [page, body],
  'Paged POST, filter first': [body, page],
  'Paged POST with options in the middle': [body, options, page],
  'Paged POST without filter': [page],
  'POST with a query from the body': [body],
  'POST with page keys read from the body': [body],
}

function expectedQuery(query: string, paged: boolean): string {
  if (query === '*=setParams(body)')
    return `?id=${encodeURIComponent(body.id)}&pageSize=30&pageNum=2&rows=${encodeURIComponent('[object Object]')}`
  const pairs = query.split(',').map((pair) => {
    const [key, source = ''] = pair.split('=') as [string, string]
    const fixed = /^'(.*)'$/.exec(source)?.[1]
    const field = source.replace(/^clean\((.*)\)$/, '$1')
    const value = fixed ?? (paged ? page[source as 'pageNum'] : source === '$argument' ? 'the argument' : Reflect.get(marked, field))
    return `${key}=${encodeURIComponent(value)}`
  })
  return query && `?${pairs.join('&')}`
}

let sent: Call[]
beforeEach(() => {
  sent = []
  connectApi(async (call) => sent.push(call))
})

type AnyApi = ((...given: unknown[]) => Promise<unknown>) & { endpoint: Endpoint }
const find = (module: string, name: string) => (apis as unknown as Record<string, Record<string, AnyApi>>)[module]![name]!

describe('the tables of endpoints', () => {
  it.each(endpoints)('$module.$name', async ({ module, name, method, path, query, body: sends, token, shape }) => {
    await find(module, name)(...(query.includes('$argument') ? ['the argument'] : ARGUMENTS[shape]!))
    expect(sent).toEqual([
      {
        method,
        path: path + expectedQuery(query, shape.includes('page') || shape.includes('Paged')),
        body: { none: undefined, empty: {}, caller: body }[sends!],
        options: token === 'yes' ? { custom: { auth: true } } : {},
      },
    ])
  })

  it('tell the sample gateway the keys and the token of each call', () => {
    expect(apis.orderApi.myBidTenderDetails.endpoint).toEqual({
      method: 'GET',
      path: '/qvra-project-server/mobile/Bidding/select/tender/info',
      queryKeys: ['id', 'pageNum', 'pageSize'],
      anyQuery: false,
      auth: true,
    })
    expect(apis.todoApi.needConfirmOrder.endpoint).toMatchObject({ queryKeys: [], anyQuery: true })
    expect(apis.myApi.authStatusByPhone.endpoint.auth).toBe(false)
  })
})

describe('a call', () => {
  const { homeApi, invoiceTodoApi, todoApi } = apis

  it('writes a key also when its argument is empty', async () => {
    await todoApi.needDetails({ id: undefined, type: null })
    await invoiceTodoApi.invoiceInit({ applyId: 0, recordId: '' })
    expect(sent.map(({ path }) => path.split('?')[1])).toEqual(['id=&type=', 'applyId=0&recordId='])
  })

  it.each([
    ['null', ''],
    ['undefined', ''],
    [undefined, ''],
    ['0', '0'],
  ])('takes an invoice id of %o for %o', async (invoiceId, written) => {
    await invoiceTodoApi.makeOutRecordDetail({ applyId: 'null', invoiceId })
    expect(sent[0]!.path).toMatch(new RegExp(`\\?applyId=null&invoiceId=${written}$`))
  })

  it.each([
    ['90149', 90149],
    ['0090', '0090'],
    ['9007199254740993', '9007199254740993'],
    ['', ''],
    [undefined, undefined],
  ])('sends the id %o as %o where the gateway wants numbers', async (id, written) => {
    await apis.acceptanceTodoApi.confirmDealtWay({ id, isPass: true })
    expect(sent[0]!.body).toEqual({ id: written, isPass: true })
  })

  it('sends no token when the caller passes empty options', async () => {
    await homeApi.projectData({ publishType: 1 }, {}, { pageNum: 1, pageSize: 10 })
    expect(sent[0]!.options).toEqual({})
  })

  it('does not compile with a wrong, a missing or a misplaced argument', () => {
    const wrong = () => {
      // @ts-expect-error -- no such key
      void todoApi.needDetails({ id: 1, type: 1, code: 2 })
      // @ts-expect-error -- type is missing
      void todoApi.needDetails({ id: 1 })
      // @ts-expect-error -- the query key is not the argument's name
      void todoApi.needSupplierInfo({ orderId: 1 })
      // @ts-expect-error -- the filter comes first
      void todoApi.getNeedDefault({ pageNum: 1, pageSize: 10 }, { type: 1 })
      // @ts-expect-error -- the reason is called refuseReason here
      void apis.orderApi.approvePass({ orderId: '1', isPass: false, refusedReason: '' })
      // @ts-expect-error -- the id itself, not a record
      void apis.myApi.getFeedbackDetails({ id: 1 })
    }
    expect(wrong).toBeTypeOf('function')
  })

  it('fails loudly where nothing has been connected', () => {
    connectApi(undefined)
    expect(() => todoApi.companyPeople()).toThrow('connectApi')
  })
})
