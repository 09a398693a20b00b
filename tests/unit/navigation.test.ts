import { beforeEach, describe, expect, it, vi } from 'vitest'
import { goBackTo } from '@/composables/goBackTo'
import { parseAddress, readList, readRecord, toQuery } from '@/platform/address'
import type { LivePage } from '@/platform/livePage'
import { back, close, currentPage, goBack, leadOn, livePages, open, openAddress, relaunch, replace, switchTab } from '@/platform/navigation'

const openPaths = () => livePages.map((page) => page.route.path)
const here = () => currentPage.value?.route.path

describe('the stack of pages', () => {
  beforeEach(() => {
    vi.stubGlobal('matchMedia', () => ({ matches: true }))
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    relaunch('pages/transaction/index')
  })

  it('opens the same path twice, and goes back by a count but never past the bottom', () => {
    open('pages/my/company', { id: 1 })
    open('pages/my/company', { id: 2 })
    expect(currentPage.value?.query).toEqual({ id: '2' })
    back()
    expect(currentPage.value?.query).toEqual({ id: '1' })
    open('pages/my/info')
    back(9)
    expect(openPaths()).toEqual(['pages/transaction/index'])
  })

  it('keeps tab pages alive across tabs, and makes them anew after a relaunch', () => {
    const home = currentPage.value
    open('pages/my/info')
    switchTab('pages/worktable/index')
    switchTab('pages/transaction/index')
    expect(currentPage.value).toBe(home)
    expect(openPaths()).toEqual(['pages/transaction/index', 'pages/worktable/index'])
    relaunch('pages/enterpriseAssistant/index', { isActive: 1 })
    expect(openPaths()).toEqual(['pages/enterpriseAssistant/index'])
    switchTab('pages/transaction/index')
    expect(currentPage.value).not.toBe(home)
  })

  it('changes nothing for an unknown path', () => {
    open('pages/my/info')
    expect(openAddress('/pages/needDefault/orderDefault/needDefault38?item=1')).toBe(false)
    expect(here()).toBe('pages/my/info')
  })

  it('switches to a tab page that an address names, with its query by a fresh start', () => {
    open('pages/my/info')
    expect(openAddress('/pages/my/index')).toBe(true)
    expect(openPaths()).toEqual(['pages/transaction/index', 'pages/my/index'])
    openAddress('/pages/enterpriseAssistant/index?isActive=2')
    expect(openPaths()).toEqual(['pages/enterpriseAssistant/index'])
    expect(currentPage.value?.query).toEqual({ isActive: '2' })
  })

  it('leads on from the page of an act only: users who have left it stay where they are', () => {
    open('pages/my/switchAccount')
    const left = currentPage.value!
    expect(replace(left, 'pages/my/manageAccount')).toBe(true)
    expect(openPaths()).toEqual(['pages/transaction/index', 'pages/my/manageAccount'])
    expect(replace(left, 'pages/my/about')).toBe(false)
    expect(leadOn(left, 'pages/my/about')).toBe(false)
    expect(openPaths()).toEqual(['pages/transaction/index', 'pages/my/manageAccount'])
    expect(leadOn(currentPage.value!, 'pages/my/about')).toBe(true)
  })

  it('closes the page of an act below another one that covers it, with those up to the list to which it leads', () => {
    const act = (end: (page: LivePage) => unknown) => {
      relaunch('pages/transaction/index')
      open('pages/businessCenter/customerInformation')
      open('pages/my/info')
      open('pages/my/address')
      const page = currentPage.value!
      open('pages/my/about')
      end(page)
      return openPaths().slice(1)
    }
    const list = 'pages/businessCenter/customerInformation'
    expect(act((page) => replace(page, 'pages/my/company'))).toEqual([list, 'pages/my/info', 'pages/my/about'])
    expect(act((page) => goBackTo(page, 'pages/my/company'))).toEqual([list, 'pages/my/info', 'pages/my/about'])
    expect(act((page) => goBackTo(page, list))).toEqual([list, 'pages/my/about'])
  })

  it('closes a page that is done with, also below the one in front', () => {
    open('pages/my/address')
    const done = currentPage.value!
    open('pages/my/about')
    close(done)
    expect(openPaths()).toEqual(['pages/transaction/index', 'pages/my/about'])
    close(done)
    close(currentPage.value!)
    expect(openPaths()).toEqual(['pages/transaction/index'])
  })

  it('lets a page hold the way back, also at the bottom', async () => {
    currentPage.value?.hooks.back.add(() => false)
    expect(await goBack()).toBe('held')
    open('pages/worktable/applicationCenter')
    let leave = false
    currentPage.value?.hooks.back.add(async () => leave)
    expect(await goBack()).toBe('held')
    expect(here()).toBe('pages/worktable/applicationCenter')
    leave = true
    expect(await Promise.all([goBack(), goBack()])).toEqual(['closed', 'closed'])
    expect(here()).toBe('pages/transaction/index')
    switchTab('pages/worktable/index')
    expect(await goBack()).toBe('bottom')
  })

  it('tells pages when they are covered and shown again', () => {
    const moments: string[] = []
    currentPage.value?.hooks.hide.add(() => moments.push('hide'))
    currentPage.value?.hooks.show.add(() => moments.push('show'))
    open('pages/my/info')
    open('pages/my/company')
    back(2)
    expect(moments).toEqual(['hide', 'show'])
  })
})

describe('what travels to a page', () => {
  const odd = '50% & #1 = "a+b"?\n<b>公司</b>\\'

  it.each([
    ['texts, numbers and truth values', { a: odd, b: 7, c: false, d: '' }, { a: odd, b: '7', c: 'false', d: '' }],
    ['records as JSON text', { item: { title: odd } }, { item: JSON.stringify({ title: odd }) }],
    ['nothing for an absent value', { a: undefined, b: null }, {}],
  ])('%s', (_, given, received) => expect(toQuery(given)).toEqual(received))

  it.each([
    ['/pages/my/info', { path: 'pages/my/info', query: {} }],
    ['pages/a?x=1&y=%E5%85%AC%E5%8F%B8%26&z', { path: 'pages/a', query: { x: '1', y: '公司&', z: '' } }],
    ['/pages/a?title=涨 50%&b=c=d+e', { path: 'pages/a', query: { title: '涨 50%', b: 'c=d+e' } }],
  ])('the address %s', (address, parsed) => expect(parseAddress(address)).toEqual(parsed))

  it('a broken record or list reads as empty', () => {
    for (const text of [undefined, '', '{', 'null', '7', '"text"']) expect([readRecord(text), readList(text)]).toEqual([{}, []])
    expect(readList('{"id":7}')).toEqual([])
    expect(readList('[7]')).toEqual([7])
  })
})
