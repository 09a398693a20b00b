// @vitest-environment jsdom
import { beforeEach, describe, expect, it, vi } from 'vitest'

const ID = '00000000-0000-4000-8000-000000000000'
const WIDGET = 'https://chat.test/widget.js'
const status = () => document.querySelector('p')!.textContent

/** Opens the chat's page with this query and these settings; gives the widget's script, if it asks for one. */
async function open(query: string, id = ID, widget = WIDGET) {
  vi.stubEnv('VITE_CUSTOMER_SERVICE_ID', id)
  vi.stubEnv('VITE_CUSTOMER_SERVICE_WIDGET', widget)
  history.replaceState(null, '', `/${query}`)
  vi.resetModules()
  await import('../../hybrid/html/index')
  return document.querySelector('script')
}

beforeEach(() => {
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  document.head.innerHTML = ''
  document.body.innerHTML = '<img hidden /><p role="status"></p>'
  delete window.easemobim
})

describe('the chat with customer service', () => {
  it.each([
    ['a guest', '', '', '', ''],
    ['a user', `?${new URLSearchParams({ userName: '李&婉清', mobile: '138', companyName: '机电 #2' })}`, '李&婉清', '138', '机电 #2'],
    ['values by their place', '?userName=a&x=b&y=c', 'a', 'b', 'c'],
  ])('tells the widget about %s, and starts it once', async (_, query, name, phone, companyName) => {
    const script = await open(query)
    expect(script?.src).toBe(WIDGET)
    const bind = vi.fn()
    window.easemobim = { bind }
    script!.onload!(new Event('load'))
    expect(window.easemobim.config).toMatchObject({
      hide: true,
      autoConnect: false,
      configId: ID,
      visitor: { trueName: name, phone, companyName, userNickname: name },
    })
    expect(bind).toHaveBeenCalledOnce()
    expect(status()).toBe('')
  })

  it.each([
    ['without an id', '', WIDGET],
    ['without a widget', ID, ''],
    ['when the widget would travel in the open', ID, 'http://chat.test/widget.js'],
  ])('says that there is none %s', async (_, id, widget) => {
    expect(await open('', id, widget)).toBeNull()
    expect(status()).toBe('在线客服暂未开通')
  })

  it('does not start in the built app outside its frame, where the widget would reach the session', async () => {
    vi.stubEnv('PROD', true)
    expect(await open('')).toBeNull()
    vi.stubGlobal('origin', 'null')
    expect(await open('')).not.toBeNull()
  })

  it('gives the widget storage and cookies of its own, since a page without an origin has none', async () => {
    const refuse = () => {
      throw new DOMException('The document is sandboxed', 'SecurityError')
    }
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { configurable: true, get: refuse })
    Object.defineProperty(document, 'cookie', { configurable: true, get: refuse, set: refuse })
    await open('')

    localStorage.setItem('visitor', '7')
    expect([localStorage.getItem('visitor'), localStorage.length, sessionStorage.getItem('visitor')]).toEqual(['7', 1, null])
    document.cookie = 'a=1; path=/; secure'
    document.cookie = 'b=x=y; max-age=60'
    document.cookie = 'c=3'
    expect(document.cookie).toBe('a=1; b=x=y; c=3')
    document.cookie = 'a=; expires=Thu, 01 Jan 1970 00:00:00 GMT'
    document.cookie = 'c=; max-age=0'
    expect(document.cookie).toBe('b=x=y')
  })

  it.each(['error', 'load'] as const)('says so when the widget does not work (%s)', async (outcome) => {
    const script = await open('')
    script![`on${outcome}`]!(new Event(outcome))
    expect(status()).toBe('暂时无法连接客服，请稍后再试')
  })
})
