import { showToast } from 'vant'
import { BASE_URL } from '@/platform/gateway'
import { beginLoading } from '@/platform/loading'
import { currentPage } from '@/platform/navigation'
import { loginOrOutSaveData, useLoginStore } from '@/store/login'
import { Refusal } from './refusal'

const TIMEOUT = 60_000

export const NO_SUCH_PERSON = '未查询到相应用户信息'

/** The user has left a face check before its end. */
export const CHECK_NOT_FINISHED = [
  '人脸比对失败该certifyId用户未完成认证或认证进行中',
  '人脸比对失败:人脸比对失败该certifyId用户未完成认证或认证进行中',
]

/** The login and face pages show these refusals themselves. */
const SILENT_MESSAGES = [NO_SUCH_PERSON, ...CHECK_NOT_FINISHED]

export interface Envelope {
  isSuccess: boolean
  result?: unknown
  code?: number
  message?: string
}

export interface RequestOptions {
  /** `auth` sends the session token with the call. */
  custom?: { auth?: boolean }
}

export interface Call {
  method: 'GET' | 'POST'
  /** From the gateway's root, with its query. */
  path: string
  body?: unknown
  options?: RequestOptions
}

/** Sends one call and gives its result, or a Refusal. Never rejects. */
export async function send({ method, path, body, options }: Call): Promise<unknown> {
  const login = useLoginStore()
  const { id } = login.userDto
  const token = options?.custom?.auth ? login.Authorization : undefined
  const endLoading = beginLoading()
  const envelope = await exchange(method, path, body, token).catch((error: unknown) => {
    console.warn(`${method} ${path.split('?')[0]} got no answer`, error)
  })
  endLoading()
  if (token !== undefined && token !== login.Authorization) {
    // users who have changed to another company still want to know that it was refused
    if (id && id === login.userDto.id && envelope && !envelope.isSuccess && envelope.code !== 401) sayWhy(envelope.message)
    // an answer to an older session, or to another company, must not reach the present one
    return new Refusal('expired', envelope?.code)
  }
  if (!envelope) {
    say('连接超时')
    return new Refusal('unreachable', undefined, '连接超时')
  }
  if (envelope.isSuccess) return envelope.result
  const refusal = refusalOf(envelope, token)
  if (refusal.reason === 'refused') sayWhy(refusal.message)
  return refusal
}

/** Why the gateway said no. If that is because the session has ended, the user is led to the login. */
export function refusalOf({ code, message = '' }: Envelope, token: string | undefined): Refusal {
  if (code !== 401 || token === undefined || !needsLogin(token)) return new Refusal('refused', code, message)
  void expireSession(message)
  return new Refusal('expired', code, message)
}

async function exchange(method: string, path: string, body: unknown, token: string | undefined): Promise<Envelope> {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), TIMEOUT)
  try {
    const headers: Record<string, string> = {}
    if (token !== undefined) headers.Authorization = token
    if (method === 'POST') headers['Content-Type'] = 'application/json'
    const response = await fetch(BASE_URL + path, {
      method,
      headers,
      body: method === 'POST' ? JSON.stringify(body ?? {}) : undefined,
      // some GETs change something at the gateway, which an answer from a cache would skip
      cache: 'no-store',
      signal: controller.signal,
    })
    return readEnvelope(await response.text())
  } finally {
    clearTimeout(timer)
  }
}

/** Throws for everything that is not an answer of the gateway, such as a proxy's error page. */
export function readEnvelope(text: string): Envelope {
  const envelope: unknown = JSON.parse(text)
  if (typeof envelope !== 'object' || envelope === null || !('isSuccess' in envelope || 'code' in envelope)) {
    throw new Error('the answer is not an envelope')
  }
  const { code } = envelope as Envelope
  // some services write the number as a text
  return { ...(envelope as Envelope), code: code && Number(code) }
}

/** Runs when a session has ended: says why, and opens the login. */
let leave = async (_message: string): Promise<void> => {}
let leaving = false

export function whenSessionEnds(act: typeof leave): void {
  leave = act
}

/** Shows why a call was refused, unless the session has ended: then that is shown already. */
function say(message: string): void {
  if (!leaving) showToast(message)
}

/** Shows the gateway's own words, unless the page has others for them. */
const sayWhy = (message = '') => SILENT_MESSAGES.includes(message) || say(message || '请求失败，请稍后重试')

/** Guests on a page that is open to them are told why, and stay there. */
const needsLogin = (token: string) => !!token || !currentPage.value?.route.guests

/** Ends a session that is of no more use. It ends once, even if several calls are refused for it. */
export async function expireSession(message: string): Promise<void> {
  const login = useLoginStore()
  if (login.isLoggedIn) {
    login.expired = login.userDto
    loginOrOutSaveData({ phone: '', code: '' }, '', '')
  }
  if (leaving) return
  leaving = true
  await leave(message)
  leaving = false
}
