import { spawnSync } from 'node:child_process'
import { availableParallelism, cpus } from 'node:os'
import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test'
import { endpoints } from '../../gateway/catalogue'
import type { Forms } from '../../gateway/forms'
import type { Outcome } from '../../gateway/sandbox'

// Against the server of `npm start`: TEST_URL=http://localhost:5173 npx playwright test tests/flows/login.spec.ts
// (one test of home.spec.ts needs the build)

/** People of the sample gateway, by their phone. Administers the buyer's company, and belongs to the seller's too. */
export const BUYER = '13800000001'
/** Approves what the buyer's company orders, and pays it. */
export const APPROVER = '13800000002'
/** The second level above that. */
export const DIRECTOR = '13800002716'
/** Administers the seller's company. */
export const SELLER = '13800000003'
/** Certified, in no company. Certifies two: 204 lacks documents, 205 was refused. */
export const APPLICANT = '13800000004'
export const NOT_CERTIFIED = '13800000005'
export const UNDER_REVIEW = '13800000006'
/** The platform has refused her photos, and her face fails three times. */
export const REFUSED = '13800002727'

interface SentCall {
  call: string
  query: Record<string, string>
  body: Record<string, unknown>
}

declare global {
  interface Window {
    /** Hands a message to the test. None means that the user has done something else since. */
    note: (message?: string) => void
  }
}

/** Messages stand for two seconds, and a busy machine may look too late. So they are noted as they appear. */
function noteMessages(): void {
  const standing = new WeakMap<Element, string>()
  new MutationObserver(() => {
    for (const box of document.querySelectorAll<HTMLElement>('.van-toast, .van-notify')) {
      const message = box.style.display === 'none' ? '' : box.textContent!
      if (message && message !== standing.get(box)) window.note(message)
      standing.set(box, message)
    }
  }).observe(document, { subtree: true, childList: true, characterData: true, attributeFilter: ['style'] })
  // before fields complain, which they do when the finger leaves them
  for (const act of ['mousedown', 'keydown']) addEventListener(act, () => window.note(), true)
}

/** The app in a browser, with a world of its own at the sample gateway. */
export class App {
  /** What the page waits for: answers, and the code and styles of pages that are being opened. */
  private readonly waiting = new Set<Request>()
  /** What the app has told since the last tap or key. */
  messages: string[] = []

  constructor(readonly page: Page) {
    page.on('request', (request) => void (['fetch', 'script', 'stylesheet'].includes(request.resourceType()) && this.waiting.add(request)))
    page.on('requestfinished', (request) => void this.waiting.delete(request))
    page.on('requestfailed', (request) => void this.waiting.delete(request))
  }

  /** The page in front: what stands below it is drawn too, but can't be touched. */
  get top(): Locator {
    return this.page.locator('.page:not([inert])')
  }

  /**
   * Opens the app with the session of this person, without walking through the login pages. They have read the urgent
   * notice. `prepare` is done while there is a session, but no app yet.
   */
  async login(phone: string, prepare?: () => Promise<void>): Promise<void> {
    const response = await this.page.request.post('/qvra-user/web/mobile/to/login', {
      data: { mobile: phone, phone, code: '246810', sendSmsVo: { mobile: phone, phone, code: '246810', type: 1 } },
    })
    const { result, message } = await response.json()
    expect(result, message).toBeTruthy()
    const token = `${result.token_type} ${result.access_token}`
    await this.page.request.get('/qvra-user/mobile/announcement/close/announcement?id=8101', { headers: { Authorization: token } })
    await this.page.goto('/icon.svg')
    await this.page.evaluate(
      ({ token, stored }) => {
        localStorage.setItem('capacitor-storage_Authorization', JSON.stringify(token))
        for (const [key, value] of Object.entries(stored)) localStorage.setItem(`CapacitorStorage.${key}`, JSON.stringify(value))
      },
      { token, stored: { userDto: result.userDto, login_phone: phone } },
    )
    await prepare?.()
    await this.page.goto('/')
  }

  /** Opens any page on top of what stands; the app starts as a guest where it does not run yet. */
  async open(path: string, query: Record<string, unknown> = {}): Promise<void> {
    await this.type(path, query)
    await this.expectPage(path)
  }

  /** The same for a page that may give way to another one at once. */
  async type(path: string, query: Record<string, unknown> = {}): Promise<void> {
    const pairs = Object.entries(query).map(
      ([key, value]) => `${key}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`,
    )
    if (this.page.url() === 'about:blank') await this.page.goto('/')
    await this.page.evaluate(
      async (hash) => {
        location.hash = hash
        // the app takes the address away once it has read it
        while (location.hash) await new Promise((resolve) => setTimeout(resolve, 4))
      },
      `/${path}?${pairs.join('&')}`,
    )
  }

  /**
   * The app holds back taps for a moment after each answer and each new page. That moment passes at once, but no time passes
   * while it waits for an answer, or it would give up.
   */
  async skipHold(): Promise<void> {
    if (!this.waiting.size) await this.page.clock.runFor(410)
  }

  /** Clicks wait for the end of the hold by themselves; fingers don't. */
  async takesTouches(): Promise<void> {
    await expect(this.page.locator('.phone')).not.toHaveClass(/still/)
  }

  /** Everything that has been asked for is there, and has been drawn. Far quicker than the half second of "networkidle". */
  async settled(): Promise<void> {
    let started: boolean
    do {
      if (this.waiting.size) await expect.poll(() => this.waiting.size, { intervals: [5, 10, 20] }).toBe(0)
      // an app that is still starting has asked for nothing yet
      started = await this.page.evaluate(async () => {
        await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))
        return !!document.querySelector('.page:not([inert])')
      })
    } while (this.waiting.size || !started)
  }

  /** Opens a waiting todo, or approval, of whoever is logged in: the newest that reads like this, or the one after so many. */
  async openTodo(text: string, { approval = false, which = 0 } = {}): Promise<void> {
    await this.open('pages/enterpriseAssistant/index', approval ? { isActive: 'needApproval' } : {})
    // the tab may still show what waited when it was last looked at
    await this.settled()
    const todo = this.top.locator('.todo', { hasText: text }).nth(which)
    const more = this.top.getByText('加载更多')
    await expect(async () => {
      if (!(await todo.isVisible()) && (await more.isVisible())) await more.click()
      await expect(todo).toBeVisible({ timeout: 500 })
    }).toPass({ timeout: 20_000 })
    // a row that has just come into sight takes a moment to be drawn; its button can be hit only then
    await todo.getByRole('button').click()
    // it opens once it has been counted; until then the inbox stands in front
    await expect(this.top).not.toHaveAttribute('data-path', 'pages/enterpriseAssistant/index')
  }

  /** Moves a finger over the screen. */
  async swipe(from: { x: number; y: number }, to: { x: number; y: number }): Promise<void> {
    await this.takesTouches()
    const finger = await this.page.context().newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints })
    await touch('touchStart', from)
    for (const way of [0.25, 0.5, 0.75, 1]) {
      await touch('touchMove', { x: from.x + way * (to.x - from.x), y: from.y + way * (to.y - from.y) })
    }
    await touch('touchEnd')
    await finger.detach()
  }

  /** What the app has stored on the phone under this key. */
  stored(key: string) {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(`CapacitorStorage.${name}`) ?? 'null'), key)
  }

  async expectPage(path: string): Promise<void> {
    await expect(this.top).toHaveAttribute('data-path', path)
  }

  readonly gateway = {
    next: async (outcome: Outcome) => {
      const response = await this.page.request.post('/qvra-sample/next', { data: outcome })
      expect(response.ok(), await response.text()).toBe(true)
    },
    /** How all answers are written from now on; `{}` is as usual. */
    forms: async (forms: Forms) => {
      await this.page.request.post('/qvra-sample/forms', { data: forms })
    },
    /** What is done away from the phone, at a computer or at the platform, has been done now. */
    moment: async () => {
      await this.page.request.post('/qvra-sample/moment')
    },
    /** What the gateway answers to whoever is logged in. */
    ask: async (call: string, { query = {}, body }: { query?: Record<string, string | number>; body?: unknown } = {}) => {
      const { method, path } = endpoints.find((endpoint) => endpoint.call === call)!
      const token = await this.page.evaluate(() => JSON.parse(localStorage.getItem('capacitor-storage_Authorization')!))
      const response = await this.page.request.fetch(path, { method, params: query, data: body, headers: { Authorization: token } })
      const { isSuccess, message, result } = await response.json()
      expect(isSuccess, message).toBe(true)
      return result
    },
    /** The world as it was at first, with no outcomes and no forms ordered. Sessions go on. */
    reset: async () => {
      await this.page.request.post('/qvra-sample/reset')
    },
    /** The calls made so far, or those of one endpoint function. */
    calls: async (call?: string): Promise<SentCall[]> => {
      const response = await this.page.request.get('/qvra-sample/calls', { params: call ? { call } : {} })
      return response.json()
    },
    /** What the client has sent to this endpoint function, call by call. */
    bodies: async (call: string) => (await this.gateway.calls(call)).map(({ body }) => body),
  }
}

/** Tests that this process has run. */
let run = 0

export const test = base.extend<{ app: App; firstStart: boolean }, { ownProcessor: void }>({
  /** Browsers that share all processors lose a quarter of their time by moving about. The browser stays where this process is. */
  ownProcessor: [
    async ({}, use, { config, parallelIndex }) => {
      const processors = availableParallelism()
      const isFree = processors === cpus().length
      // a system without this program does without
      if (isFree && config.workers > processors / 2) spawnSync('taskset', ['-acp', `${parallelIndex % processors}`, `${process.pid}`])
      await use()
    },
    { scope: 'worker', auto: true },
  ],
  /** Whether the app has never been used on this phone: `test.use({ firstStart: true })`. */
  firstStart: [false, { option: true }],
  app: async ({ page, context, baseURL, firstStart }, use) => {
    // documents of earlier tests, which the browser would keep for long, slow down each task of the new one
    if (++run % 5 === 0) await page.requestGC()
    if (!firstStart) await context.addInitScript(() => window === top && localStorage.setItem('CapacitorStorage.isInstallCheck', 'true'))
    await context.addCookies([{ name: 'sampleWorld', value: crypto.randomUUID(), url: baseURL }])
    const app = new App(page)
    await page.exposeFunction('note', (message?: string) => (app.messages = message ? [...app.messages, message] : []))
    await page.addInitScript(noteMessages)
    await page.clock.install()
    await page.addLocatorHandler(page.locator('.phone.still'), () => app.skipHold(), { noWaitAfter: true })
    await use(app)
  },
})

/** The button of this name on the page in front. */
export const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: true })

/** The page in front, or the todo on it, is called this. */
export const title = (app: App, name: string) => expect(app.top.getByRole('heading', { name, exact: true })).toBeVisible()

/** A message or the bar below the title has said this since the last tap or key, also if it has gone since. */
export const told = (app: App, text: string | RegExp) =>
  expect.poll(() => app.messages.join('\n'), { intervals: [10, 20, 50] }).toMatch(text)

/** The next call to this address reaches the gateway, but the app never hears of it. */
export const loseAnswer = (page: Page, address: string) =>
  page.route(address, async (route) => void (await route.fetch(), await route.abort()), { times: 1 })

/** The field with this label on the page in front, to type into or to look at. The sheet that it opens bears the same name. */
export const field = (app: App, label: string) => app.top.getByLabel(label, { exact: true }).and(app.page.locator('input, textarea'))

/** The row of a form that says this: files and photos stand in it. */
export const fieldRow = (app: App, text: string | RegExp) => app.top.locator('.van-field', { hasText: text })

/** Takes this option of the picker that a field opens, or the one on which the picker stands. */
export async function choose(app: App, label: string | Locator, option?: string): Promise<void> {
  await (typeof label === 'string' ? field(app, label).first() : label).click()
  const picker = app.top.locator('.van-picker:visible')
  if (option) await picker.getByText(option, { exact: true }).click()
  await picker.getByRole('button', { name: '确认', exact: true }).click()
  await expect(picker).toHaveCount(0)
}

const PIXEL = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')

/** A photo where the name ends in ".png", otherwise a document. */
export const fileOf = (name: string) =>
  name.endsWith('.png')
    ? { name, mimeType: 'image/png', buffer: PIXEL }
    : { name, mimeType: 'application/pdf', buffer: Buffer.from(`%PDF-1.4 ${name}`) }

/** Adds files to this row of a form, by default the first one in sight that takes any, and waits until they have arrived. */
export async function attach(app: App, names: string | readonly string[], row?: Locator): Promise<void> {
  const rows = app.top.locator('.van-field', { has: app.page.locator('input[type=file]') })
  const place = row ?? rows.filter({ visible: true }).first()
  await place.locator('input[type=file]').first().setInputFiles([names].flat().map(fileOf))
  await expect(place.locator('.van-loading')).toHaveCount(0)
}

/** Logs this person in, and opens one of their todos, see `App.openTodo`. */
export async function openTodo(app: App, person: string, text: string, which?: Parameters<App['openTodo']>[1]): Promise<void> {
  await app.login(person)
  await app.openTodo(text, which)
}

export { expect }
