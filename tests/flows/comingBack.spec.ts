import { APPROVER, BUYER, expect, test, type App } from '../support/app'

/** The user has looked at another app, and comes back to this one. */
const comeBack = (app: App) => app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

test('who comes back to an order before it has been read can decide on it only then', async ({ app, page }) => {
  await app.login(APPROVER)
  await app.settled()
  await app.gateway.next({ call: '*', outcome: 'slow', delay: 1500, times: 999 })
  await app.type('pages/worktable/approveDetailsQuick', { id: 3006 })
  await app.expectPage('pages/worktable/approveDetailsQuick')
  await page.locator('.phone.holding').waitFor()
  // the first answer, which is given up, comes long before the second
  await page.waitForTimeout(1000)
  await comeBack(app)
  await page.locator('.phone:not(.still)').waitFor()
  // at this moment, not a little later
  expect(await app.top.getByText(/￥\d/).first().isVisible()).toBe(true)
})

test('who turns back to a list that they have seen doesn’t wait for the one that they leave', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  await app.settled()
  await app.gateway.next({ call: '*', outcome: 'slow', delay: 20_000, times: 999 })
  const held = page.locator('.phone.holding')
  await app.top.getByRole('tab', { name: '业务中心' }).click()
  await expect(held).toBeAttached()
  await app.top.getByRole('tab', { name: '采购中心' }).click()
  await expect(held).not.toBeAttached({ timeout: 1000 })
  await expect(app.top.getByText(/^KC\d{8}108$/)).toBeVisible()
})

test('a swipe in an arc changes the list, and leaves it at its place', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  await app.settled()
  await app.takesTouches()
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x: 300, y: 400 })
  for (const x of [290, 250, 200, 150, 100]) await touch('touchMove', { x, y: 400 + Math.min(300 - x, 36) })
  await touch('touchEnd')
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText(/业务中心/)
  await expect(app.top.locator('.pull-down')).toHaveAttribute('style', /--pulled: 0px/)
})
