import { APPROVER, BUYER, test } from '../support/app'

test.use({ deviceScaleFactor: 2 })

test('what the app looks like', async ({ app, page }) => {
  const pictures: string[] = []
  const take = async () => {
    await app.settled()
    // charts grow, and what has been loaded fades in
    await page.waitForTimeout(1000)
    pictures.push((await page.screenshot()).toString('base64'))
  }

  await app.login(BUYER)
  await app.open('pages/enterpriseAssistant/index')
  await take()
  await app.open('pages/underWay/orderDetailsPurchase', { id: '3019', type: 'quick' })
  await take()
  await app.login(APPROVER)
  await app.openTodo('订单', { approval: true })
  await take()
  await app.login(BUYER)
  await app.open('pages/dataAnalysis/index')
  await take()

  await page.setViewportSize({ width: 1740, height: 904 })
  await page.setContent(`
    <style>
      body { display: flex; gap: 40px; margin: 0; padding: 30px; background: #e6e9ee }
      img { width: 390px; border-radius: 16px }
    </style>
    ${pictures.map((picture) => `<img src="data:image/png;base64,${picture}">`).join('')}`)
  await page.screenshot({ path: 'docs/screens.png', scale: 'css' })
})
