import { writeFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { APPROVER, BUYER, test } from '../support/app'

// The picture of the README: three phones, the middle one larger, at twice the pixels.
test.use({ deviceScaleFactor: 2, viewport: { width: 360, height: 736 } })

/** The sample world has names that are hard to show. In the picture the supplier has a plain one. */
const namePlainly = (page: Page) =>
  page.route('**/qvra-*/**', async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/机电(&amp;|&)自动化（#2 厂）/g, '机电')
    await route.fulfill({ response, body })
  })

test('what the app looks like', async ({ app, page }) => {
  const take = async () => {
    await app.settled()
    // charts grow, and what has been loaded fades in
    await page.waitForTimeout(1000)
    return (await page.screenshot()).toString('base64')
  }
  await namePlainly(page)

  await app.login(BUYER)
  await app.open('pages/enterpriseAssistant/index')
  const inbox = await take()
  await app.open('pages/dataAnalysis/index')
  await app.top.getByRole('tab', { name: '采购中心' }).click()
  await app.settled()
  await app.top.locator('.scroller').evaluate((area) => area.scrollTo(0, area.scrollHeight))
  const figures = await take()
  await app.login(APPROVER)
  await app.openTodo('采购订单已提交', { approval: true })
  const approval = await take()

  const size = { width: 1000, height: 760 }
  await page.setViewportSize(size)
  await page.setContent(`
    <style>
      body { display: flex; gap: 24px; align-items: center; justify-content: center; height: 100vh; margin: 0; background: #cfdcf3 }
      img { width: 268px; border: 5px solid #1f2430; border-radius: 26px }
      img:nth-child(2) { width: 340px; border-radius: 30px }
    </style>
    ${[inbox, approval, figures].map((picture) => `<img src="data:image/png;base64,${picture}">`).join('')}`)
  // a third of the size of a PNG
  const browser = await page.context().newCDPSession(page)
  const { data } = await browser.send('Page.captureScreenshot', { format: 'webp', quality: 90, clip: { x: 0, y: 0, ...size, scale: 2 } })
  writeFileSync('docs/screens.webp', data, 'base64')
})
