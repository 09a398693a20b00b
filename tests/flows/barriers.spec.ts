/*
 * Opens the pages of a group one after another, signed in with that group's phone, and expects the
 * search for barriers to find none.
 */
import { expect, test } from '../support/app'
import { barriersOf } from '../support/barriers'
import { inGroups, pageData } from '../support/pageData'

for (const { name, phone, pages } of inGroups(pageData)) {
  test(`nothing shuts anybody out: ${name}`, async ({ app, page }) => {
    await app.login(phone)
    await app.settled()
    for (const { path, query, tap } of pages) {
      // A visible text to tap is preferred; without one, the page is opened by its path.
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
