/*
 * Answers the client's requests from a sample world chosen by cookie, and wraps each result or
 * refusal in one envelope. A request is matched to an endpoint, recorded, and given the outcome a
 * test may have ordered; only then is the session read and the handler called. File addresses are
 * stored under one fixed host and turned into those of the serving host on the way out.
 */
import { Hono, type Context } from 'hono'
import { getCookie } from 'hono/cookie'
import { cors } from 'hono/cors'
import { makeCall } from './call'
import { findEndpoint, isForVisitors, namesOf } from './catalogue'
import { control } from './control'
import { serveFile } from './files'
import { inForms, withinLimit } from './forms'
import { catchUp } from './flows/later'
import { readSession } from './flows/session'
import { findHandler } from './handlers'
import { offCatalogue } from './offCatalogue'
import { expired, Refused, refuse, WrongCall } from './refuse'
import { EMPTY_RESULTS, record, sandbox, takeOutcome, type Sandbox } from './sandbox'
import { FILE_HOST } from './world/files'

/**
 * The sample gateway. It needs no server: `gateway.request('/qvra-user/…', { method, headers, body })`.
 * Every browser or test that sends its own cookie "sampleWorld" has a world for itself.
 */
export const gateway = new Hono()

gateway.use(cors())
gateway.get('/qvra-files/:name', serveFile)
gateway.route('/qvra-sample', control)
// The routes above must be registered first, because this one takes every path.
gateway.all('*', async (context) => {
  const files = `${new URL(context.req.url).origin}/qvra-files/`
  const place = sandbox(getCookie(context, 'sampleWorld'))
  try {
    const result = inForms(await answer(context, place, (text) => text.replaceAll(files, FILE_HOST)), place.forms)
    const envelope = JSON.stringify({ isSuccess: true, code: 200, message: '', result })
    // Replacing in the finished text reaches addresses at any depth of the result.
    return context.body(envelope.replaceAll(FILE_HOST, files), 200, { 'Content-Type': 'application/json' })
  } catch (error) {
    if (error === SILENCE) return context.text('', 502)
    // Errors that aren't refusals are wrapped, so the client still gets an envelope, and are
    // logged as failures. Refusals go out with HTTP status 200; their own code stands only in the
    // envelope.
    const refused = error instanceof Refused ? error : refuse(`样例网关出错：${error}`)
    if (refused !== error) console.error(`${context.req.method} ${context.req.path} failed at the sample gateway`, error)
    else if (refused instanceof WrongCall) console.warn(`sample gateway: ${refused.message}`)
    return context.json({ isSuccess: false, code: refused.code, message: refused.message, result: null })
  }
})

/** Thrown in place of an answer: the client takes it for a lost connection. */
const SILENCE = Symbol('silence')

/** The result of one call. `toStored` turns the file addresses of this host into those of the world. */
async function answer(context: Context, place: Sandbox, toStored: (text: string) => string): Promise<unknown> {
  const { method, path } = context.req
  const query = context.req.query()
  const token = context.req.header('Authorization')

  const plain = offCatalogue[`${method} ${path}`]
  // findEndpoint throws when nothing fits, so one of the two is there from here on.
  const endpoint = plain ? undefined : findEndpoint(method, path, Object.keys(query), !!token)
  const { call } = plain ?? endpoint!
  const isForm = context.req.header('Content-Type')?.startsWith('multipart/')
  // A form isn't JSON and would fail in parse, so it is recorded with an empty body.
  const text = method === 'POST' && !isForm ? await context.req.text() : ''
  record(place, { call, query, body: parse(text) })

  // Names that share an endpoint share its ordered outcomes. All but "slow" end the call before
  // the world is touched; "slow" waits, 2000 ms by default, and goes on as usual.
  const ordered = takeOutcome(place, namesOf(call))
  if (ordered?.outcome === 'refuse') throw refuse(ordered.message ?? '样例网关按测试要求拒绝了这次请求')
  if (ordered?.outcome === 'expire') throw expired(ordered.message)
  if (ordered?.outcome === 'silence') throw SILENCE
  if (ordered?.outcome === 'slow') await new Promise((resolve) => setTimeout(resolve, ordered.delay ?? 2000))
  if (ordered && ordered.outcome in EMPTY_RESULTS) return EMPTY_RESULTS[ordered.outcome as keyof typeof EMPTY_RESULTS]

  if (!endpoint) return plain!.answer(context)
  const { world, forms } = place
  catchUp(world)
  const session = token ? readSession(world, token) : undefined
  // A token without a session is refused even on calls for visitors. A missing token passes here,
  // and makeCall refuses it once a handler asks for `me`.
  if (token && !session) throw expired()
  const forVisitors = isForVisitors(endpoint)
  const stored = Object.fromEntries(Object.entries(query).map(([key, value]) => [key, toStored(value)]))
  const body = withinLimit(parse(toStored(text)), forms)
  return findHandler(call)(makeCall({ world, query: withinLimit(stored, forms), body, session, forVisitors }))
}

function parse(text: string): unknown {
  try {
    // No text counts as an empty object, so handlers can read fields without a check.
    return text ? JSON.parse(text) : {}
  } catch {
    throw new WrongCall('请求内容不是 JSON')
  }
}
