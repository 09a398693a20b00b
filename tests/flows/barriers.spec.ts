import { expect, test } from '../support/app'
import { barriersOf } from '../support/barriers'
import { pageData } from '../support/pageData'

/** So many pages are opened on top of each other and then looked at. */
const TOGETHER = 25

for (const phone of new Set(pageData.map((page) => page.phone))) {
  const own = pageData.filter((page) => page.phone === phone)
  for (let first = 0; first < own.length; first += TOGETHER) {
    const pages = own.slice(first, first + TOGETHER)

    test(`nothing shuts anybody out: ${phone}, from ${pages[0]!.path}`, async ({ app, page }) => {
      await app.login(phone)
      await app.settled()
      for (const { path, query, tap } of pages) {
        const chosen = tap ? app.top.getByText(tap).first() : undefined
        if (await chosen?.isVisible()) await chosen!.click()
        else await app.open(path, query)
        await app.settled()
      }
      // todo pages draw their details when they have slid in
      await page.clock.runFor(1000)
      await app.settled()
      expect(await barriersOf(page)).toEqual([])
    })
  }
}
