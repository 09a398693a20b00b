import { gateway } from './app'
import { endpoints } from './catalogue'

export interface Asked {
  isSuccess: boolean
  code: number
  message: string
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- tests look into answers of every kind
  result: any
}

interface Sent {
  query?: Record<string, string | number | boolean>
  body?: unknown
}

/** Asks the gateway without a server, each visitor in the world of this name: for unit tests. */
export function visitor(sampleWorld: string = crypto.randomUUID()) {
  let token: string | undefined

  async function send(method: string, path: string, body?: unknown): Promise<Response> {
    const headers: Record<string, string> = { Cookie: `sampleWorld=${sampleWorld}` }
    if (token !== undefined) headers.Authorization = token
    return gateway.request(path, { method, headers, body: method === 'POST' ? JSON.stringify(body ?? {}) : undefined })
  }

  /** `ask('orderApi.companyChange', { query: { companyId: '202' } })` gives the envelope. */
  async function ask(call: string, { query = {}, body }: Sent = {}): Promise<Asked> {
    const endpoint = endpoints.find((one) => one.call === call)
    if (!endpoint) throw new Error(`there is no function ${call}`)
    const pairs = new URLSearchParams(Object.entries(query).map(([key, value]) => [key, String(value)]))
    const response = await send(endpoint.method, endpoint.path + (pairs.size ? `?${pairs}` : ''), body)
    return response.json()
  }

  return {
    sampleWorld,
    send,
    ask,
    /** Logs in, into this company if one is named. */
    async login(phone: string, companyId?: string): Promise<void> {
      token = undefined
      const take = ({ result }: Asked) => (token = `${result.token_type} ${result.access_token}`)
      take(await ask('loginApi.loginByMobile', { body: { sendSmsVo: { phone, type: 1, code: '246810' } } }))
      if (companyId) take(await ask('orderApi.companyChange', { query: { companyId } }))
    },
  }
}
