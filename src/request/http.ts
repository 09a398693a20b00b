import { showToast } from 'vant'
import { currentPage, relaunch } from '@/platform/navigation'
import { loginOrOutSaveData, useLoginStore } from '@/store/login'
import { beginLoading, endLoading } from './loading'
import { Refusal } from './refusal'

/** Address of the gateway. Empty in a browser: the server that served the app passes the calls on. */
export const BASE_URL = import.meta.env.VITE_GATEWAY ?? ''

const TIMEOUT = 60_000

/** Polled while the home tab is open, and must not raise the loading indicator. */
const CAPTIONS_PATH = '/qvra-user/mobile/main/index/L1/query/captionsRoll'

export const NO_SUCH_PERSON = '未查询到相应用户信息'

/** Somebody has left a face check before its end. */
export const CHECK_NOT_FINISHED = [
  '人脸比对失败该certifyId用户未完成认证或认证进行中',
  '人脸比对失败:人脸比对失败该certifyId用户未完成认证或认证进行中',
]

/** Refusals that the login and face pages explain themselves. */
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
  const token = options?.custom?.auth ? useLoginStore().Authorization : undefined
  const quiet = path.startsWith(CAPTIONS_PATH)
  if (!quiet) beginLoading()
  const envelope = await exchange(method, path, body, token).catch((error: unknown) => {
    console.warn(`${method} ${path.split('?')[0]} got no answer`, error)
  })
  if (!quiet) endLoading(envelope?.isSuccess ? 'answered' : 'refused')
  if (!envelope) {
    say('连接超时')
    return new Refusal('unreachable', undefined, '连接超时')
  }
  if (envelope.isSuccess) return envelope.result
  const message = envelope.message ?? ''
  if (envelope.code === 401 && token !== undefined && needsLogin(token)) {
    // a late answer for an older token says nothing about the session that has followed, nor to somebody who has logged out
    if (token === useLoginStore().Authorization) leadToLogin(message)
    return new Refusal('expired', 401, message)
  }
  if (!SILENT_MESSAGES.includes(message)) say(message)
  return new Refusal('refused', envelope.code, message)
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
      // some GETs change state at the gateway: an answer from a cache would skip the act
      cache: 'no-store',
      signal: controller.signal,
    })
    return readEnvelope(await response.text())
  } finally {
    clearTimeout(timer)
  }
}

/** Throws for anything that is not an answer of the gateway, such as a proxy's error page. */
export function readEnvelope(text: string): Envelope {
  const envelope: unknown = JSON.parse(text)
  if (typeof envelope !== 'object' || envelope === null || !('isSuccess' in envelope || 'code' in envelope)) {
    throw new Error('the answer is not an envelope')
  }
  return envelope as Envelope
}

/** The way to the login page takes a moment, in which it can be read why. */
const LEAVE_AFTER = 2000
let leaving = false

/** Says why a call was refused, unless all of them are by now: then the reason stands there already. */
function say(message: string): void {
  if (message && !leaving) showToast(message)
}

/** Guests are told what they may not do on the pages that are open to them, and stay there. */
const needsLogin = (token: string) => !!token || !currentPage.value?.route.guests

/** Ends the session and opens the login page, once, however many calls come back without one. */
function leadToLogin(message: string): void {
  if (useLoginStore().isLoggedIn) loginOrOutSaveData({ phone: '', code: '' }, '', '')
  if (leaving) return
  showToast({ message, duration: LEAVE_AFTER, forbidClick: true })
  leaving = true
  setTimeout(() => {
    leaving = false
    if (!useLoginStore().isLoggedIn) relaunch('pages/login/index')
  }, LEAVE_AFTER)
}
