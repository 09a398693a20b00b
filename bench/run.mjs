// How quick and how light the production build is, beside a plain page of the same content. See README.md.
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { findBrowser, run, servePreview } from '../scripts/prepare.mjs'
import { plainPage } from './plainPage.mjs'

/**
 * The answer of the list request is stretched to this many cards, and the wait for the list counts
 * on the last of them.
 */
const CARDS = 200
const LIST = 'pages/transaction/information'
const DETAILS = 'pages/transaction/informationDetails'

// The build comes first because the preview serves its result. A failed build ends the run with
// code 1 before anything is measured.
if (!run('npx', ['vite', 'build', '--logLevel', 'warn'])) process.exit(1)
const { url: HOME } = await servePreview()
const browser = await chromium.launch({ executablePath: findBrowser() })
await measure()
await browser.close()
// A missed goal is only printed, so the exit code is still 0 then. An error thrown in measure
// rejects the await above and never gets here.
process.exit()

async function measure() {
  const home = await newPage()
  // The init script runs before the app's own scripts, so the observer sees the tab bar arrive. It
  // marks that moment once and stops; transferred later compares the files with the mark.
  await home.page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector('.van-tabbar')) return
      performance.mark('usable')
      observer.disconnect()
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await home.page.goto(HOME)
  await home.page.locator('.van-tabbar').waitFor()
  report('script, style and fonts of the home tab, gzip', await transferred(home.page), 'KB', 80)

  const app = await newPage()
  await logIn(app.page)
  await openList(app.page)
  // This tap stands alone because it also loads the code of the details. The taps in compare find
  // that code already there.
  const opened = await app.page.evaluate(tap, [`${top(LIST)} .article`, DETAILS])
  await app.page.waitForLoadState('networkidle')
  const details = await app.page.locator(top(DETAILS)).evaluate((element) => element.outerHTML)
  // Going back takes the inert mark off the list. Without it top(LIST) would match nothing when
  // the plain page is drawn from it.
  await app.page.evaluate(tap, [`${top(DETAILS)} .back`, LIST])

  const floor = await newPage()
  const body = await plainPage(app.page, top(LIST), details)
  // Answering under the address of the preview keeps root-relative addresses in the copied styles
  // and markup working.
  await floor.page.route('**/plain', (route) => route.fulfill({ contentType: 'text/html', body }))
  await floor.page.goto(`${HOME}/plain`)
  const [ours, plain] = await compare(app.page, floor.page)
  report('first tap on a page, its code included', opened, 'ms')
  report('tap until the next page is painted', ours.open, 'ms', 1.5, plain.open)
  report(`back to a list of ${CARDS} cards, where it was left`, ours.close, 'ms', 1.25, plain.close)

  // The details have been opened 22 times by now, so what is loaded or cached once lies in this
  // baseline and not in the growth. A growth of 409600 bytes over 100 rounds gives 4 KB, which
  // just reaches the goal.
  const before = await app.memory()
  for (let count = 0; count < 100; count++) await openAndClose(app.page)
  const after = await app.memory()
  report('memory kept per page opened and closed', (after.bytes - before.bytes) / 1024 / 100, 'KB', 4)
  report('elements kept after 100 pages', after.nodes - before.nodes, '', 0)

  for (let count = 0; count < 30; count++) {
    await app.page.evaluate((path) => void (location.hash = `/${path}?id=1`), DETAILS)
    await app.page.waitForFunction((wanted) => document.querySelectorAll('.page').length === wanted, count + 3)
    await app.page.waitForLoadState('networkidle')
  }
  // These pages stay open, so the growth since the last measurement is shared among the 30 of
  // them.
  report('memory of each of 30 open pages', ((await app.memory()).bytes - after.bytes) / 1024 / 30, 'KB', 34)
}

/**
 * Matches a page only while it stands in front, since a covered page is inert. The plain page
 * marks its list the same way, so one selector serves both.
 */
function top(path) {
  return `.page[data-path="${path}"]:not([inert])`
}

/** A phone of the middle class: a quarter of this machine's speed. */
async function newPage() {
  // Each page has a context of its own, so cache, storage and routes of one measurement don't
  // reach another.
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    reducedMotion: 'reduce',
  })
  await context.addInitScript(() => localStorage.setItem('CapacitorStorage.isInstallCheck', 'true'))
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // The metrics that memory reads are collected only after this.
  await devtools.send('Performance.enable')
  async function memory() {
    // The pause lets running work end. Garbage is then collected three times, because one turn can
    // release what only the next can free.
    await page.waitForTimeout(1000)
    for (let turn = 0; turn < 3; turn++) await devtools.send('HeapProfiler.collectGarbage')
    const { metrics } = await devtools.send('Performance.getMetrics')
    const value = (wanted) => metrics.find(({ name }) => name === wanted).value
    return { bytes: value('JSHeapUsedSize'), nodes: value('Nodes') }
  }
  return { page, memory }
}

/** What had arrived when the home tab could be used. */
async function transferred(page) {
  // Only files that had arrived in full by the mark count. With the mark at 900 ms, a script that
  // ends at 850 counts and one that ends at 950 doesn't.
  const addresses = await page.evaluate(() => {
    const [usable] = performance.getEntriesByName('usable')
    const files = performance.getEntriesByType('resource').filter(({ name }) => /\.(js|css|woff2?)$/.test(name))
    return files.filter(({ responseEnd }) => responseEnd <= usable.startTime).map(({ name }) => name)
  })
  // The files are fetched again and packed here one by one, so the sum doesn't depend on how the
  // preview compresses.
  const files = await Promise.all(addresses.map(async (address) => Buffer.from(await (await fetch(address)).arrayBuffer())))
  return files.reduce((sum, file) => sum + gzipSync(file).length, 0) / 1024
}

async function logIn(page) {
  const phone = '13800000001'
  const body = { mobile: phone, phone, code: '246810', sendSmsVo: { mobile: phone, phone, code: '246810', type: 1 } }
  const answer = await page.request.post(`${HOME}/qvra-user/web/mobile/to/login`, { data: body })
  const { token_type: type, access_token: token, userDto } = (await answer.json()).result
  // The session is written before the scripts of the next load run, so logIn has to come before
  // the page is opened.
  await page.addInitScript(
    ([session, user]) => {
      localStorage.setItem('capacitor-storage_Authorization', JSON.stringify(session))
      localStorage.setItem('CapacitorStorage.userDto', JSON.stringify(user))
    },
    [`${type} ${token}`, userDto],
  )
}

/** The news with as many cards as wanted, scrolled to the middle. Each opens the same article. */
async function openList(page) {
  let article
  await page.route('**/query/article/page?*', async (route) => {
    const answer = await (await route.fetch()).json()
    const { records } = answer.result
    article = records[0].id
    // The real records are repeated under new ids. With 10 records, the card at index 10 is a copy
    // of the first one with the id 11.
    answer.result.records = Array.from({ length: CARDS }, (_, index) => ({ ...records[index % records.length], id: String(index + 1) }))
    Object.assign(answer.result, { total: CARDS, pages: 1 })
    await route.fulfill({ json: answer })
  })
  // The made-up ids are unknown to the server, so a request for any card's details gets the id of
  // the first real record instead.
  await page.route('**/query/article/detail?*', (route) =>
    route.continue({
      url: route
        .request()
        .url()
        .replace(/id=\d+/, `id=${article}`),
    }),
  )
  await page.goto(`${HOME}/#/${LIST}`)
  // The list has its full height only when the last card is there; half of a smaller height would
  // not be the middle.
  await page
    .locator(`${top(LIST)} .article`)
    .nth(CARDS - 1)
    .waitFor()
  await page.locator(`${top(LIST)} .scroller`).evaluate((area) => (area.scrollTop = area.scrollHeight / 2))
  await page.waitForLoadState('networkidle')
}

/** Taps and gives the time until the page of this path stands in front and has been painted. */
function tap([target, path]) {
  // This function is sent to the browser as text, so it can use its arguments and the page's
  // globals but nothing else of this module, not even top.
  return new Promise((resolve) => {
    const begun = performance.now()
    const painted = new MessageChannel()
    painted.port1.onmessage = () => resolve(performance.now() - begun)
    const look = () => {
      const there = document.querySelector(`.page[data-path="${path}"]:not([inert]) .scroller > *`)
      // a message posted in a frame arrives when that has been painted
      if (there) painted.port2.postMessage('')
      else requestAnimationFrame(look)
    }
    // The click runs its handlers at once, so their work is within the measured time.
    document.querySelector(target).click()
    requestAnimationFrame(look)
  })
}

/** Opens the details and goes back, and gives how long both took. */
async function openAndClose(page) {
  const open = await page.evaluate(tap, [`${top(LIST)} .article`, DETAILS])
  // Requests of the opened page end first, or their work would count towards the way back.
  await page.waitForLoadState('networkidle')
  return { open, close: await page.evaluate(tap, [`${top(DETAILS)} .back`, LIST]) }
}

/** The middle times of several pages. They take turns, so that whatever else the machine does slows them alike. */
async function compare(...pages) {
  /** The card that stands first on the screen, and where. */
  const place = (page) =>
    page.locator(`.page[data-path="${LIST}"] .scroller`).evaluate((area) => {
      // With tops of -300, -100 and 100 the result is card 2 at 100.
      const tops = [...area.querySelectorAll('.article')].map((card) => card.getBoundingClientRect().top)
      const first = tops.findIndex((top) => top >= 0)
      return `card ${first} at ${Math.round(tops[first])}`
    })
  const left = await Promise.all(pages.map(place))
  const times = pages.map(() => [])
  for (let round = 0; round < 21; round++) {
    for (const [index, page] of pages.entries()) {
      // A page in the background gets few or no animation frames, and tap waits for them.
      await page.bringToFront()
      times[index].push(await openAndClose(page))
    }
  }
  // A list that came back at another place would make the times worthless, so the run fails. Both
  // sides are compared as joined texts.
  if (String(await Promise.all(pages.map(place))) !== String(left)) throw new Error('a list has lost its place')
  // The numbers need their own comparison, as sort would order them as text. Index 10 is the
  // middle of 21 rounds; opening and closing are ranked separately.
  const middle = (list, part) => list.map((time) => time[part]).sort((one, other) => one - other)[10]
  return times.map((list) => ({ open: middle(list, 'open'), close: middle(list, 'close') }))
}

/** One line of the result; with a floor the goal is a ratio to it. */
function report(what, value, unit, goal, floor) {
  const written = (number) => `${Math.round(number * 10) / 10}`
  // With a floor of 40 ms, a value of 50 ms is judged as 1.25. Without a goal nothing is judged.
  const reached = floor === undefined ? value : value / floor
  const beside = floor === undefined ? '' : `, plain page ${written(floor)} ${unit}, ratio ${reached.toFixed(2)}`
  const judged = goal === undefined ? '' : ` (at most ${goal}: ${reached <= goal ? 'reached' : 'MISSED'})`
  console.log(`${what.padEnd(52)} ${written(value)} ${unit}${beside}${judged}`)
}
