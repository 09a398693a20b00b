// @vitest-environment jsdom
import { showToast } from 'vant'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { currentPage, open, relaunch } from '@/platform/navigation'
import { send, whenSessionEnds } from '@/request/http'
import { loadAside, loadingHolds } from '@/platform/loading'
import { refused } from '@/request/refusal'
import { leadToLogin } from '@/shell/leadToLogin'
import { loginOrOutSaveData, useLoginStore } from '@/store/login'

vi.mock('vant', () => ({ showToast: vi.fn() }))

const answer = (envelope: unknown) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(JSON.stringify(envelope))),
  )
whenSessionEnds(leadToLogin)
const ask = (auth = true) => send({ method: 'GET', path: '/qvra-user/x', options: { custom: { auth } } })

describe('one call to the gateway', () => {
  beforeEach(() => {
    vi.useFakeTimers()
    vi.mocked(showToast).mockClear()
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    loginOrOutSaveData({ phone: '13800000001' }, 'Bearer new', { id: '1', authStatus: 3 })
    relaunch('pages/transaction/index')
  })
  afterEach(() => vi.runOnlyPendingTimersAsync())

  it.each([
    ['a record with a code of its own', { isSuccess: true, result: { code: 401 } }, { code: 401 }],
    ['null', { isSuccess: true, result: null }, null],
    ['zero', { isSuccess: true, result: 0 }, 0],
    ['nothing', { isSuccess: true }, undefined],
  ])('gives a result of %s as a success', async (_, envelope, result) => {
    answer(envelope)
    const given = await ask()
    expect(given).toEqual(result)
    expect(refused(given)).toBe(false)
  })

  it('tells the user why it was refused, but for the texts that pages explain themselves', async () => {
    answer({ isSuccess: false, code: 500, message: '库存不足' })
    expect(await ask()).toMatchObject({ reason: 'refused', code: 500, message: '库存不足' })
    expect(showToast).toHaveBeenCalledExactlyOnceWith('库存不足')
    answer({ isSuccess: false, code: 500, message: null })
    await ask()
    expect(showToast).toHaveBeenLastCalledWith('请求失败，请稍后重试')
    answer({ isSuccess: false, code: 500, message: '未查询到相应用户信息' })
    expect(refused(await ask())).toBe(true)
    expect(showToast).toHaveBeenCalledTimes(2)
  })

  it.each([
    ['no connection', () => Promise.reject(new TypeError('failed'))],
    ['the error page of a proxy', async () => new Response('<h1>502</h1>', { status: 502 })],
  ])('ends in a refusal after %s', async (_, outcome) => {
    vi.stubGlobal('fetch', vi.fn(outcome))
    expect(await ask()).toMatchObject({ reason: 'unreachable' })
    expect(showToast).toHaveBeenCalledExactlyOnceWith('连接超时')
  })

  it('ends the session once when several calls have expired, and opens the login page', async () => {
    answer({ isSuccess: false, code: 401, message: '登录已过期' })
    const answers = await Promise.all([ask(), ask()])
    expect(answers.map((one) => refused(one) && one.reason)).toEqual(['expired', 'expired'])
    expect(useLoginStore().Authorization).toBe('')
    expect(useLoginStore().userDto).toEqual({})
    // what the page asks for afterwards is refused too, and must not take the place of the reason
    await ask()
    answer({ isSuccess: false, code: 500, message: '参数错误' })
    await ask()
    expect(showToast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message: '登录已过期' }))
    await vi.advanceTimersByTimeAsync(2000)
    expect(currentPage.value?.route.path).toBe('pages/login/index')
  })

  it.each([
    ['an expired call', 'a new session', 'Bearer newer', { isSuccess: false, code: 401, message: '登录已过期' }],
    ['an expired call', 'a guest who has logged out', '', { isSuccess: false, code: 401, message: '登录已过期' }],
    ['the figures', 'another company', 'Bearer other', { isSuccess: true, result: { total: 7 } }],
  ])('keeps %s of the old session from %s', async (_, _to, token, late) => {
    let arrive = (_: Response) => {}
    vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (arrive = resolve)))
    const answered = ask()
    loginOrOutSaveData({}, token, token ? { id: '1' } : '')
    arrive(new Response(JSON.stringify(late)))
    expect(await answered).toMatchObject({ reason: 'expired' })
    expect(showToast).not.toHaveBeenCalled()
    await vi.advanceTimersByTimeAsync(2000)
    expect(useLoginStore().Authorization).toBe(token)
    expect(currentPage.value?.route.path).toBe('pages/transaction/index')
  })

  it.each([
    ['the same user, now in another company, hears of it', '1', 1],
    ['another user does not', '2', 0],
  ])('an act of the old session is refused: %s', async (_, id, messages) => {
    let arrive = (_: Response) => {}
    vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (arrive = resolve)))
    const answered = ask()
    loginOrOutSaveData({}, 'Bearer other', { id })
    arrive(new Response(JSON.stringify({ isSuccess: false, code: 500, message: '订单已撤回' })))
    expect(await answered).toMatchObject({ reason: 'expired' })
    expect(showToast).toHaveBeenCalledTimes(messages)
  })

  it('leads a guest to the login page, but from those pages that are open to guests', async () => {
    loginOrOutSaveData({}, '', '')
    answer({ isSuccess: false, code: 401, message: '请先登录' })
    await ask()
    await vi.advanceTimersByTimeAsync(2000)
    expect(currentPage.value?.route.path).toBe('pages/transaction/index')
    open('pages/purchaseCenter/invoiceInfo')
    await ask()
    expect(showToast).toHaveBeenCalledTimes(2)
    await vi.advanceTimersByTimeAsync(2000)
    expect(currentPage.value?.route.path).toBe('pages/login/index')
  })

  it('sends the token only where it is asked for', async () => {
    answer({ isSuccess: true })
    await ask(true)
    await ask(false)
    const headers = vi.mocked(fetch).mock.calls.map(([, init]) => init?.headers)
    expect(headers).toEqual([{ Authorization: 'Bearer new' }, {}])
  })

  it('shows one loading indicator until all calls are back, and none for what nobody waits for', async () => {
    answer({ isSuccess: true })
    const captions = loadAside(ask)
    expect(loadingHolds.value).toBe(false)
    const first = ask()
    expect(loadingHolds.value).toBe(true)
    await Promise.all([first, captions])
    vi.advanceTimersByTime(300)
    const second = ask()
    vi.advanceTimersByTime(200)
    expect(loadingHolds.value).toBe(true)
    await second
    vi.advanceTimersByTime(400)
    expect(loadingHolds.value).toBe(false)
  })
})
