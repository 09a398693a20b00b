import type { Page } from '@playwright/test'
import type { Forms } from '../../gateway/forms'
import { day } from '../../gateway/world/dates'
import { routes } from '../../src/routes'
import { BUYER, expect, test, type App } from '../support/app'
import { barriersOf } from '../support/barriers'
import { inGroups, otherKinds, pageData, type PageGroup } from '../support/pageData'

// nobody looks at so many pages: fewer pixels are quicker. On the smallest phones numbers are the first to break
test.use({ deviceScaleFactor: 1, viewport: { width: 320, height: 700 } })

/** Nobody should ever read these: values that are none, and dates as computers write them to each other. */
const NONSENSE = /\[object Object\]|undefined|null|NaN|Infinity|Invalid Date|正在加载|\b1[5-9]\d{11}\b|\dT\d\d:\d\d:\d\d/

/** What has happened when the world begins bears the time of the test. */
const BEGINNING = new RegExp(`${day()} \\d\\d:\\d\\d:\\d\\d`)

/** Scripts in hostile texts of the sample world, which the browser keeps from running, and an icon that it asks for by itself. */
const HARMLESS = /inline event handler|favicon\.ico$/

/** Numbers on the page in front that begin on one line and end on another. */
function brokenNumbers(): string[] {
  const broken: string[] = []
  const range = document.createRange()
  const walker = document.createTreeWalker(document.querySelector('.page:not([inert])')!, NodeFilter.SHOW_TEXT)
  while (walker.nextNode()) {
    for (const { 0: number, index } of walker.currentNode.textContent!.matchAll(/￥?\d[\d,.]{3,}/g)) {
      range.setStart(walker.currentNode, index)
      range.setEnd(walker.currentNode, index + number.length)
      if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1) broken.push(number)
    }
  }
  return broken
}

/** Notes down what goes wrong, with the page that is open then and the form of the answers. */
class Faults {
  readonly found: string[] = []
  form = ''
  path = ''

  constructor(page: Page) {
    page.on('pageerror', ({ message }) => this.add(message))
    // the built app writes down what fails while a page is drawn, and throws nothing
    page.on('console', (message) => {
      const text = message.text()
      if ((message.type() === 'error' || text.startsWith('[Vue')) && !HARMLESS.test(text + message.location().url)) this.add(text)
    })
  }

  add(text: string, path = this.path): void {
    const fault = `${path} (${this.form}): ${text.split('\n')[0]}`
    if (path && !this.found.includes(fault)) this.found.push(fault)
  }
}

/** Some pages draw their details a moment after they have slid in. Charts are drawn only while nothing covers them. */
async function drawRest(app: App): Promise<void> {
  await app.page.clock.runFor(1000)
  await app.settled()
}

/**
 * Starts the app in a new world, after `order` has said there how calls are answered, and opens these pages on top of each
 * other, taking a `look` at each. Gives every text that stands on each of them.
 */
async function visit(
  app: App,
  faults: Faults,
  { phone, pages }: Pick<PageGroup, 'phone' | 'pages'>,
  order = async () => {},
  look = async () => {},
): Promise<string[][]> {
  faults.path = ''
  await app.gateway.reset()
  await app.login(phone, () => {
    faults.path = 'start'
    return order()
  })
  for (const { path, query, tap } of pages) {
    faults.path = path
    const chosen = tap ? app.top.getByText(tap).first() : undefined
    if (await chosen?.isVisible()) await chosen!.click()
    else await app.type(path, query)
    await app.settled()
    if (path === 'pages/dataAnalysis/index') await drawRest(app)
    for (const number of await app.page.evaluate(brokenNumbers)) faults.add(`breaks ${number}`)
    await look()
  }
  await drawRest(app)
  const drawn = await app.page.locator('.page').evaluateAll((sections) =>
    sections.map((section) => {
      const texts = [...section.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value)
      const walker = document.createTreeWalker(section, NodeFilter.SHOW_TEXT)
      while (walker.nextNode()) texts.push(walker.currentNode.textContent!.trim())
      return { path: section.getAttribute('data-path'), texts: texts.filter(Boolean) }
    }),
  )
  return pages.map(({ path }) => {
    const place = drawn.findIndex((page) => page?.path === path)
    const texts = drawn[place]?.texts.map((text) => text.replace(BEGINNING, '')) ?? []
    // some pages are open twice, with other records
    delete drawn[place]
    const nonsense = texts.find((text) => NONSENSE.test(text))
    if (nonsense) faults.add(`shows "${nonsense}"`, path)
    return texts
  })
}

/** Their tabs differ in what they show, whatever there is to see. */
const DIFFERING = ['pages/worktable/index', 'pages/dataAnalysis/index']

/**
 * Taps every tab of the page in front, those that are open last, so that the user comes back to them. Tabs that a tap brings
 * are tapped before the next one. Those at the foot lead to other pages, and are left out.
 */
async function tapTabs(app: App, faults: Faults, known: readonly string[] = []): Promise<void> {
  const tabs = app.top.locator('.tab-strip [role=tab]:enabled')
  // numbers in their names change meanwhile
  const names = async (chosen = tabs) => (await chosen.allTextContents()).map((text) => text.replace(/[\d()+]/g, ''))
  const open = await names(tabs.and(app.page.locator('[aria-selected=true]')))
  const found = (await names()).filter((name) => !known.includes(name))
  for (const name of [...found.filter((name) => !open.includes(name)), ...found.filter((name) => open.includes(name))]) {
    const tab = tabs.nth((await names()).indexOf(name))
    const changes = (await tab.getAttribute('aria-selected')) === 'false'
    const before = await app.top.textContent()
    await tab.click()
    await app.settled()
    // charts are drawn a moment later
    await app.page.clock.runFor(600)
    await app.settled()
    if (changes && !known.length && DIFFERING.includes(faults.path) && before === (await app.top.textContent()))
      faults.add(`shows nothing else under ${name}`)
    await tapTabs(app, faults, [...known, ...found])
  }
}

const FORMS: Record<string, Forms> = {
  'other types, dates in milliseconds': { swapped: true, dates: 'ms' },
  'other types, ISO dates': { swapped: true, dates: 'iso' },
}
const NOTHING = ['nothing', 'noResult', 'emptyRecord', 'refuse'] as const

/** Pages with a title of their own when they are not told that there is something to add. */
const TITLES: Record<string, string> = {
  'pages/worktable/deliveryManagement': '已发货记录',
  'pages/worktable/deliveryManagementDetails': '查看物流信息',
}

for (const group of inGroups([...pageData, ...otherKinds])) {
  test(`pages show all of their tabs, shut nobody out, and look the same in whatever types the answers come: ${group.name}`, async ({
    app,
    page,
  }) => {
    const faults = new Faults(page)
    faults.form = 'usual'
    // back at the first tab, they show what they had shown before
    const usual = await visit(app, faults, group, undefined, () => tapTabs(app, faults))
    for (const [index, { path }] of group.pages.entries()) if (!usual[index]!.length) faults.add('shows nothing', path)
    expect.soft(await barriersOf(page)).toEqual([])

    for (const [form, forms] of Object.entries(FORMS)) {
      faults.form = form
      const shown = await visit(app, faults, group, () => app.gateway.forms(forms))
      for (const [index, { path }] of group.pages.entries()) {
        const [before, now] = [usual[index]!, shown[index]!]
        const place = before.findIndex((text, place) => text !== now[place])
        if (place >= 0) faults.add(`shows "${now[place]}" in place of "${before[place]}"`, path)
      }
    }
    expect(faults.found).toEqual([])
  })

  test(`pages stand when the gateway says nothing, or no: ${group.name}`, async ({ app, page }) => {
    const faults = new Faults(page)
    for (const outcome of NOTHING) {
      faults.form = outcome
      await visit(app, faults, group, () => app.gateway.next({ call: '*', outcome, times: 10_000 }))
    }
    expect(faults.found).toEqual([])
  })
}

for (const { name, pages } of inGroups(pageData.map(({ path }) => ({ path, phone: BUYER, query: {} })))) {
  test(`pages open with their titles, also when they are told nothing: ${name}`, async ({ app, page }) => {
    const faults = new Faults(page)
    faults.form = 'told nothing'
    await visit(app, faults, { phone: BUYER, pages })
    for (const { path } of pages) {
      const title = TITLES[path] ?? routes.find((route) => route.path === path)!.title.trim()
      if (title) await expect.soft(page.locator(`[data-path="${path}"] .van-nav-bar__title`), path).toHaveText(title)
    }
    expect(faults.found).toEqual([])
  })
}
