import { routes } from '../../src/routes'
import { expect, test } from '../support/app'

const AREAS = [
  'login',
  'transaction',
  'customer',
  'worktable',
  'enterpriseAssistant',
  'dataAnalysis',
  'my',
  'businessCenter',
  'purchaseCenter',
  'underWay',
  'needDefault',
]

for (const area of AREAS) {
  const pages = routes.filter(({ path }) => path.startsWith(`pages/${area}/`))

  test(`every ${area} page opens with its title, also when it is told nothing`, async ({ app, page }) => {
    test.setTimeout(120_000)
    const errors: string[] = []
    let path = ''
    page.on('pageerror', (error) => errors.push(`${path}: ${error.message}`))
    await app.login('13800000001')
    for (const route of pages) {
      path = route.path
      await page.evaluate((hash) => void (location.hash = hash), `/${path}`)
      const opened = page.locator(`.page[data-path="${path}"]`).last()
      await expect(opened).toBeAttached()
      if (route.title.trim()) await expect.soft(opened.locator('.van-nav-bar__title'), path).toHaveText(route.title.trim())
      // what the page asked for has arrived, and has been drawn
      await page.waitForLoadState('networkidle')
    }
    expect(errors).toEqual([])
  })
}

test('the areas are all there', () => {
  expect(AREAS.flatMap((area) => routes.filter(({ path }) => path.startsWith(`pages/${area}/`)))).toHaveLength(routes.length)
})
