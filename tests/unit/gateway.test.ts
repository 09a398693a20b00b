import { readFileSync } from 'node:fs'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { foundCompany, reviewCompany } from '../../gateway/flows/certification'
import { catchUp } from '../../gateway/flows/later'
import { decideJoinRequest } from '../../gateway/flows/members'
import { inForms } from '../../gateway/forms'
import { doubles } from '../../gateway/handlers'
import { visitor } from '../../gateway/visitor'
import { sandbox } from '../../gateway/sandbox'
import { createWorld } from '../../gateway/seeds'
import type { World } from '../../gateway/world'
import { renumber } from '../../gateway/world/approvals'

let one: ReturnType<typeof visitor>
beforeEach(() => {
  one = visitor()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

it('has one handler for each function', () => {
  expect(doubles).toEqual([])
})

describe('what the client may ask', () => {
  it.each([
    ['an unknown path', 'GET', '/qvra-user/mobile/nothing', '/qvra-user/mobile/nothing'],
    ['the wrong method', 'POST', '/qvra-user/mobile/user/get/current/userInfo', 'POST'],
    ['a query key of no row', 'GET', '/qvra-user/web/mobile/select/consumer/status?mobile=1&phone=1', 'phone'],
    ['no token where one belongs', 'GET', '/qvra-user/mobile/user/get/current/userInfo', 'myApi.userInfo'],
  ])('refuses %s, and names it', async (_, method, path, named) => {
    const answer = await (await one.send(method, path)).json()
    expect(answer).toMatchObject({ isSuccess: false, message: expect.stringContaining(named) })
  })

  it('reads odd characters in a query as they were typed', async () => {
    await one.ask('myApi.authStatusByPhone', { query: { mobile: '1&2=3 #?+%' } })
    const calls = await (await one.send('GET', '/qvra-sample/calls?call=myApi.authStatusByPhone')).json()
    expect(calls).toEqual([{ call: 'myApi.authStatusByPhone', query: { mobile: '1&2=3 #?+%' }, body: {} }])
  })
})

describe('sessions', () => {
  const login = (phone: string, code: string) => one.ask('loginApi.loginByMobile', { body: { sendSmsVo: { phone, type: 1, code } } })

  it('opens one with the right code only, and makes an account for a new number', async () => {
    expect(await login('13911112222', '123456')).toMatchObject({ isSuccess: false, message: '验证码错误' })
    expect(await login('139', '246810')).toMatchObject({ isSuccess: false })
    const { result } = await login('13911112222', '246810')
    expect(result).toMatchObject({
      token_type: 'Bearer',
      userDto: { mobile: '13911112222', authStatus: 1, companyName: '个人', isVirtual: 1 },
    })
    expect((await login('13911112222', '246810')).result.userDto.id).toBe(result.userDto.id)
  })

  it('open a new account for a number whose old one has ended, or has another number now', async () => {
    const login = async () => {
      await one.login('13911112222')
      return (await one.ask('myApi.userInfo')).result.id
    }
    const ended = await login()
    await one.ask('myApi.applyCancelSubmit', { body: { code: '246810' } })
    const moved = await login()
    sandbox(one.sampleWorld).world.people.find(({ id }) => id === moved)!.mobile = '13911113333'
    const ids = [ended, moved, await login()]
    expect(new Set(ids).size).toBe(3)
  })

  it('count in the list of companies what the inbox of each one shows', async () => {
    await one.login('13800000001')
    const companies = (await one.ask('myApi.userInfoData')).result.belongCompanyList
    for (const { id, backCount, approvalCount } of companies) {
      await one.login('13800000001', id)
      expect((await one.ask('todoApi.getNeedAndApproveNum')).result).toEqual({ todoCount: backCount, reviewCount: approvalCount })
    }
  })

  it('are bound to the company that the person has switched to', async () => {
    await one.login('13800000001')
    expect((await one.ask('myApi.userInfoData')).result.roleTypes).toContain(6)
    await one.login('13800000001', '202')
    expect((await one.ask('myApi.userInfo')).result.companyId).toBe('202')
    expect((await one.ask('myApi.userInfoData')).result.roleTypes).not.toContain(6)
    expect(await one.ask('orderApi.companyChange', { query: { companyId: '203' } })).toMatchObject({ isSuccess: false })
  })
})

describe('calls that end as a test wants', () => {
  const next = (outcome: object) => one.send('POST', '/qvra-sample/next', { call: 'myApi.userInfo', ...outcome })
  beforeEach(() => one.login('13800000001'))

  it('are refused, expire or get no answer, as often as asked, and then go on', async () => {
    await next({ outcome: 'refuse', message: '库存不足', times: 2 })
    await next({ outcome: 'expire' })
    await next({ outcome: 'silence' })
    expect(await one.ask('myApi.userInfo')).toMatchObject({ isSuccess: false, message: '库存不足' })
    expect(await one.ask('myApi.userInfo')).toMatchObject({ isSuccess: false, message: '库存不足' })
    expect(await one.ask('myApi.userInfo')).toMatchObject({ isSuccess: false, code: 401 })
    await expect(one.ask('myApi.userInfo')).rejects.toThrow()
    expect(await one.ask('myApi.userInfo')).toMatchObject({ isSuccess: true })
  })

  it.each([
    ['nothing', { result: null }],
    ['noResult', {}],
    ['emptyRecord', { result: {} }],
    ['emptyText', { result: '' }],
  ])('succeed with %s', async (outcome, held) => {
    await next({ outcome })
    expect(await one.ask('myApi.userInfo')).toEqual({ isSuccess: true, code: 200, message: '', ...held })
  })

  it('do so in their own world only', async () => {
    await next({ outcome: 'refuse' })
    const other = visitor()
    await other.login('13800000001')
    expect(await other.ask('myApi.userInfo')).toMatchObject({ isSuccess: true })
  })

  it('must name a function that exists', async () => {
    expect((await next({ call: 'myApi.userinfo', outcome: 'refuse' })).status).toBe(400)
  })
})

describe('answers in other forms', () => {
  it.each([
    [{ swapped: true }, [3, '12.5', '007', '3004号'], '2026-12-23 10:00:00', { isRead: true, isTop: 0 }],
    [{ dates: 'ms' }, ['3', 12.5, '007', '3004号'], Date.UTC(2026, 11, 23, 2), { isRead: 1, isTop: false }],
    [{ dates: 'iso' }, ['3', 12.5, '007', '3004号'], '2026-12-23T10:00:00.000+0800', { isRead: 1, isTop: false }],
  ] as const)('%o', (forms, values, time, flags) => {
    const answer = { values: ['3', 12.5, '007', '3004号'], time: '2026-12-23 10:00:00', isRead: 1, isTop: false }
    expect(inForms(answer, forms)).toEqual({ values, time, ...flags })
  })

  it('hold no more rows than a page may have, until they are as usual again', async () => {
    await one.login('13800000001')
    const rows = async () =>
      (await one.ask('orderApi.approveQuickList', { query: { pageNum: 1, pageSize: 50 }, body: {} })).result.records.length
    const usual = await rows()
    await one.send('POST', '/qvra-sample/forms', { mostRows: 2 })
    expect([usual > 2, await rows()]).toEqual([true, 2])
    await one.send('POST', '/qvra-sample/forms', {})
    expect(await rows()).toBe(usual)
  })
})

it('keeps an uploaded file under an address with one dot, on the host that was asked', async () => {
  const { gateway } = await import('../../gateway/app')
  const form = new FormData()
  form.append('file', new File(['%PDF'], '合同 v1.2 #3.PDF'))
  const { code, result } = await (await gateway.request('http://phone.test:81/qvra-user/oss/upload', { method: 'POST', body: form })).json()
  expect(code).toBe(200)
  expect(result).toMatch(/^http:\/\/phone\.test:81\/qvra-files\/[^./]+\.pdf$/)
  const file = await gateway.request(result)
  expect(file.headers.get('Content-Type')).toBe('application/pdf')
  expect(await file.text()).toBe('%PDF')
})

describe('the world', () => {
  const world = createWorld()
  const sum = (numbers: number[]) => Math.round(numbers.reduce((total, number) => total + number * 100, 0)) / 100

  it('holds orders whose goods, payments and invoices add up', () => {
    for (const order of world.orders) {
      const goods = order.goods.map(({ price, ordered }) => price * ordered)
      expect([
        sum([...goods, order.freight]),
        sum(order.payments.map(({ amount }) => amount)),
        sum(order.invoices.map(({ amount }) => amount)),
      ]).toEqual(Array(3).fill(order.totalPrice))
    }
  })

  it('has no record twice', () => {
    const ids = [world.people, world.companies, world.memberships, world.orders, world.todos, world.messages].flat().map(({ id }) => id)
    expect(new Set(ids).size).toBe(ids.length)
  })

  it('shows an order to the buyer with the seller’s name, and the other way round', async () => {
    await one.login('13800000001')
    const bought = await one.ask('orderApi.approveQuickList', {
      query: { pageNum: 2, pageSize: 10 },
      body: { status: ['6'], PurStatus: 0 },
    })
    expect(bought.result.records.length).toBeGreaterThan(0)
    const { mingOrderCode, directionalCompanyName } = bought.result.records[0]
    expect(directionalCompanyName).toContain('&')
    await one.login('13800000003')
    const sold = await one.ask('orderApi.quickOrderData', { query: { pageNum: 1, pageSize: 10 }, body: { orderCode: mingOrderCode } })
    expect(sold.result).toMatchObject({ total: 1, records: [{ mingOrderCode, companyName: '澜舟精工有限公司' }] })
  })
})

it('reads the rows of a spreadsheet, empty cells in their places, and refuses other files', async () => {
  const { gateway } = await import('../../gateway/app')
  const parse = async (content: Uint8Array<ArrayBuffer>) => {
    const form = new FormData()
    form.append('file', new File([content], 'materials.xlsx'))
    return (await gateway.request('/qvra-work-server/mobile/todo/order/parse/deliver/excel', { method: 'POST', body: form })).json()
  }
  const { result } = await parse(new Uint8Array(readFileSync('tests/support/materials.xlsx')))
  const values = result.map((row: { value: string }[]) => row.map(({ value }) => value))
  expect(values).toHaveLength(3)
  expect(values[0].slice(0, 8)).toEqual(['1', '传动件', '行星减速机 <PX90> & 法兰', 'WL-0001', 'PX90-10', '禾木', '台', '12'])
  expect(values[0].slice(13)).toEqual(['365', '', 'XM-2026-0412', '二期装配线改造'])
  expect(await parse(new Uint8Array([0xd0, 0xcf, 0x11, 0xe0]))).toMatchObject({
    isSuccess: false,
    message: expect.stringContaining('xlsx'),
  })
})

it('decides a join request once, for the list and the todo', () => {
  const world = createWorld()
  const request = world.joinRequests.find(({ joinStatus }) => joinStatus === 1)!
  const waiting = () => world.todos.filter(({ businessId, doneTime }) => businessId === request.id && !doneTime).length
  expect(waiting()).toBeGreaterThan(0)
  decideJoinRequest(world, request, true, world.people[0]!)
  expect(waiting()).toBe(0)
  expect(world.memberships.some(({ personId, companyId }) => personId === request.personId && companyId === request.companyId)).toBe(true)
  expect(() => decideJoinRequest(world, request, false, world.people[0]!)).toThrow('已处理')
})

it('asks a newly certified company for its approvals, also one that nobody belonged to', () => {
  const world = createWorld()
  const applicant = world.people.find(({ mobile }) => mobile === '13800000004')!
  const waiting = (companyId: string) =>
    world.todos
      .filter((todo) => todo.businessId === companyId && !todo.doneTime && todo.personIds.includes(applicant.id))
      .map(({ code }) => code)
  for (const company of [foundCompany(world, '海门潮声有限公司', applicant), world.companies.find(({ id }) => id === '205')!]) {
    expect(waiting(company.id)).toEqual([6])
    reviewCompany(world, company)
    catchUp(world, Infinity)
    expect(waiting(company.id).sort()).toEqual([1, 3, 4, 80])
    expect(company.creditCode).toMatch(/^\w{18}$/)
  }
})

it('gives somebody who has another number now that number in all flows, in their own world only', () => {
  const words = ({ approvals }: World) => JSON.stringify(approvals)
  const world = createWorld()
  renumber(world.approvals, { id: '1002', mobile: '13900001234' })
  expect(words(world)).toContain('13900001234')
  expect(words(world)).not.toContain('13800000002')
  expect(words(createWorld())).toContain('13800000002')
})
