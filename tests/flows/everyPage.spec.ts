import type { Page } from '@playwright/test'
import type { Forms } from '../../gateway/forms'
import { routes } from '../../src/routes'
import { expect, test, type App } from '../support/app'
import { otherKinds, pageData, type PageData } from '../support/pageData'

/** The pages of one test; those of the todos are shared out among several. */
const areaOf = ({ path }: PageData) =>
  path
    .split('/')
    .slice(1, path.startsWith('pages/needDefault/') ? -1 : 2)
    .join('/')
const everything = [...pageData, ...otherKinds]
const AREAS = [...new Set(everything.map(areaOf))]

/** Nobody should ever read these: values that are none, and dates as computers write them to each other. */
const NONSENSE = /\[object Object\]|undefined|null|NaN|Infinity|Invalid Date|正在加载|\b1[5-9]\d{11}\b|\dT\d\d:\d\d:\d\d/

/** Todo pages draw their details when they have slid in. */
const SLIDE = 450

/** Notes down what goes wrong, with the page that is open then and the form of the answers. */
class Faults {
  readonly found: string[] = []
  form = ''
  path = ''

  constructor(page: Page) {
    page.on('pageerror', ({ message }) => this.add(message))
    // the built app writes down what fails while a page is drawn, and throws nothing
    page.on('console', (message) => (message.type() === 'error' || message.text().startsWith('[Vue')) && this.add(message.text()))
  }

  add(text: string, path = this.path): void {
    const fault = `${path} (${this.form}): ${text.split('\n')[0]}`
    if (path && !this.found.includes(fault)) this.found.push(fault)
  }
}

/** This person has logged in, in a world where nothing has happened yet. */
async function begin(app: App, faults: Faults, phone: string, form: string): Promise<void> {
  Object.assign(faults, { form, path: '' })
  await app.gateway.reset()
  await app.login(phone)
  await app.settled()
}

/** Starts the app anew, opens these pages on top of each other, and gives every text that stands on each of them. */
async function visit(app: App, faults: Faults, pages: readonly PageData[]): Promise<string[][]> {
  faults.path = 'start'
  await app.page.reload()
  await app.settled()
  for (const { path, query, tap } of pages) {
    faults.path = path
    const chosen = tap ? app.top.getByText(tap).first() : undefined
    if (await chosen?.isVisible()) await chosen!.click()
    else await app.open(path, query)
    await app.settled()
  }
  await app.page.waitForTimeout(SLIDE)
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
    const texts = drawn[place]?.texts ?? []
    // some pages are open twice, with other records
    delete drawn[place]
    if (place < 0) faults.add('has closed by itself', path)
    const nonsense = texts.find((text) => NONSENSE.test(text))
    if (nonsense) faults.add(`shows "${nonsense}"`, path)
    return texts
  })
}

/** Usual answers first. */
const FORMS: Forms[] = [{}, { swapped: true, dates: 'ms' }, { swapped: true, dates: 'iso' }]
const NOTHING = ['nothing', 'noResult', 'emptyRecord', 'refuse'] as const

for (const area of AREAS) {
  const pages = everything.filter((page) => areaOf(page) === area)
  const people = [...new Set(pages.map(({ phone }) => phone))].map((phone) => ({
    phone,
    own: pages.filter((page) => page.phone === phone),
  }))

  test(`pages of ${area} show the same in whatever types the answers come`, async ({ app, page }) => {
    test.setTimeout(180_000)
    const faults = new Faults(page)
    for (const { phone, own } of people) {
      const shown: string[][][] = []
      for (const forms of FORMS) {
        await begin(app, faults, phone, JSON.stringify(forms))
        await app.gateway.forms(forms)
        shown.push(await visit(app, faults, own))
        for (const [index, { path }] of own.entries()) {
          const [usual, now] = [shown[0]![index]!, shown.at(-1)![index]!]
          const place = usual.findIndex((text, place) => text !== now[place])
          if (place >= 0) faults.add(`shows "${now[place]}" in place of "${usual[place]}"`, path)
        }
      }
    }
    expect(faults.found).toEqual([])
  })

  test(`pages of ${area} stand when the gateway says nothing, or no`, async ({ app, page }) => {
    test.setTimeout(180_000)
    const faults = new Faults(page)
    for (const { phone, own } of people) {
      for (const outcome of NOTHING) {
        await begin(app, faults, phone, outcome)
        await app.gateway.next({ call: '*', outcome, times: 10_000 })
        await visit(app, faults, own)
      }
    }
    expect(faults.found).toEqual([])
  })

  test(`pages of ${area} open with their titles, also when they are told nothing`, async ({ app, page }) => {
    const faults = new Faults(page)
    await begin(app, faults, '13800000001', 'told nothing')
    const told = pages.filter((page) => pageData.includes(page)).map(({ path, phone }) => ({ path, phone, query: {} }))
    await visit(app, faults, told)
    for (const { path } of told) {
      const title = routes.find((route) => route.path === path)!.title.trim()
      if (title) await expect.soft(page.locator(`[data-path="${path}"] .van-nav-bar__title`), path).toHaveText(title)
    }
    expect(faults.found).toEqual([])
  })
}
