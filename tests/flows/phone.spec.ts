/*
 * Checks how the app behaves as a phone app: camera, keyboard, old web views, swipes, push
 * messages, slow calls, and pages kept below others. What the device would supply is imitated in
 * the browser, by scripts that run before the page's own, by events or by the size of the
 * viewport. Slow or failing calls come from app.gateway.next or from a route, set before the step
 * that makes the call. Several tests wait for app.settled() first, so that calls of an earlier
 * step aren't mistaken for those under test.
 */
import type { Locator } from '@playwright/test'
import { BUYER, button, expect, test, told } from '../support/app'
import { showToCamera } from '../support/camera'

test('the camera reads a QR code, and nothing else logs in to the web console', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  await app.top.getByLabel('扫一扫').click()
  const scanner = page.getByRole('dialog', { name: '扫一扫' })
  await expect(scanner.getByRole('alert')).toHaveText('没有可用的相机')

  // a picture may be a stranger's
  await expect(scanner.locator('input')).toHaveCount(0)
  await scanner.getByRole('button', { name: '关闭' }).click()

  // What follows uuid= has to arrive whole, as a&b 7#. Read as an ordinary query, it would end at
  // the &.
  await showToCamera(page, 'uuid=a&b 7#')
  await app.top.getByLabel('扫一扫').click()
  await expect(scanner).toBeHidden()
  // Polled, because the request may follow shortly after the scanner closes. The whole list is
  // compared, so a second request would fail too.
  await expect.poll(() => app.gateway.bodies('homeApi.getInfoByUuid')).toEqual([{ uuid: 'a&b 7#' }])
})

test('an iPhone’s keyboard does not cover the field that was tapped', async ({ app, page }) => {
  // Runs before the app's scripts, so that Capacitor already reports iOS when they ask for the
  // platform.
  await page.addInitScript(() => Object.assign(window, { CapacitorCustomPlatform: { name: 'ios', plugins: {} } }))
  await page.goto('/')
  await app.top.getByText('登录/注册').click()
  const field = app.top.getByPlaceholder('请输入手机号码')
  await field.click()
  const { y } = (await field.boundingBox())!
  // Imitates the keyboard by cutting the viewport at the field's upper edge. With y at 412.6 the
  // height becomes 412 and the field lies wholly below it, so it is in view again only if the app
  // moves it.
  await page.setViewportSize({ width: 390, height: Math.floor(y) })
  await expect(field).toBeInViewport({ ratio: 1 })
})

test('an old web view says what to update, and does not keep the launch picture', async ({ page }) => {
  // Collects the calls to the native side. The function is exposed before the page loads, and the
  // script below hands it to the page as Capacitor.nativePromise.
  const hidden: unknown[][] = []
  await page.exposeFunction('native', (...call: unknown[]) => hidden.push(call))
  await page.addInitScript(() => {
    // Takes away a method that older web views don't have.
    Reflect.deleteProperty(Element.prototype, 'replaceChildren')
    Object.assign(window, { Capacitor: { nativePromise: Reflect.get(window, 'native') } })
  })
  // it can't read them
  await page.route('**/assets/*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: 'a b' }))
  await page.goto('/')
  // The app's scripts consist of a syntax error and never run, so both the advice and the hiding
  // of the launch picture have to come from the page itself.
  await expect(page.getByText('Android System WebView')).toBeVisible()
  await expect.poll(() => hidden).toEqual([['SplashScreen', 'hide']])
})

test('the loading indicator does not flash at a quick answer, nor cover why a slow call was refused', async ({ app, page }) => {
  await app.login(BUYER)
  await app.settled()
  const box = page.getByRole('status').getByText('数据加载中')
  /** How clearly it has been seen at most, until it has gone. */
  const seen = () =>
    page.evaluate(async () => {
      // Looks at every frame for 700 ms and keeps the highest opacity. A single look could miss a
      // flash, and an indicator that is present but fully transparent counts as 0.
      let most = 0
      for (const end = performance.now() + 700; performance.now() < end; await new Promise(requestAnimationFrame)) {
        const shown = document.querySelector('[role=status] > div')
        if (shown?.checkVisibility()) most = Math.max(most, Number(getComputedStyle(shown).opacity))
      }
      return most
    })
  // on a busy machine an answer may be slow, but not each time
  await expect(async () => {
    await expect(box).toHaveCount(0)
    // Not awaited here: the watch has to be running when the page opens, and its result is
    // collected afterwards.
    const quick = seen()
    await app.open('pages/my/address')
    expect(await quick).toBe(0)
  }).toPass({ timeout: 30_000 })

  // Delays each gateway call by a second, long enough for the indicator to appear, and then
  // refuses it.
  await page.route('**/qvra-*/**', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000))
    await route.fulfill({ json: { isSuccess: false, code: 500, message: '地址暂不可用' } })
  })
  await app.open('pages/my/editAddress', { id: '7401' })
  await expect(box).toBeVisible()
  // The look that follows is made once and at once. An expect that retries would also pass after
  // the indicator had gone by itself.
  await told(app, '地址暂不可用')
  // it would stay for 400 ms
  expect(await box.isVisible()).toBe(false)
})

test('nobody has to wait for a call that hangs: the arrow leads back, other tabs open, and the page in front works', async ({
  app,
  page,
}) => {
  /** What holds back taps lies over it. */
  const tap = async (way: Locator) => {
    await expect(page.getByText('数据加载中')).toBeVisible()
    // a page that has just opened takes no taps
    await expect(page.locator('.phone')).not.toHaveClass(/settling/)
    // Clicks the middle by coordinates, because a locator's click waits until nothing covers the
    // element. The mouse hits whatever lies on top, as a finger does.
    const { x, y, width, height } = (await way.boundingBox())!
    await page.mouse.click(x + width / 2, y + height / 2)
  }
  await app.login(BUYER)
  await app.open('pages/my/address')
  await app.settled()
  // A minute is far longer than the 10 seconds allowed for the taps below, so none of them can
  // pass by waiting for the answer.
  await app.gateway.next({ call: 'myApi.addressDetail', outcome: 'slow', delay: 60_000 })
  await app.open('pages/my/editAddress', { id: '7401' })
  await tap(app.top.getByRole('button', { name: '返回' }))
  await app.expectPage('pages/my/address')
  await app.top.getByRole('button', { name: '新增地址' }).click({ timeout: 10_000 })
  // The form for a new address has no 删除, so this isn't the page whose call still hangs.
  await expect(app.top.getByText('删除')).toHaveCount(0)

  await app.gateway.next({ call: 'todoApi.getNeedDefault', outcome: 'slow', delay: 60_000 })
  await app.open('pages/enterpriseAssistant/index')
  await tap(app.top.getByRole('tab', { name: '首页' }))
  await app.expectPage('pages/transaction/index')
  await app.top.getByLabel('消息').click({ timeout: 10_000 })
  await app.expectPage('pages/transaction/message')
})

test('whoever goes back opens the next row at once, and scrolls also while a call is under way', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/orderList')
  const orders = app.top.getByRole('link')
  await orders.first().click()
  await app.settled()
  for (const call of ['orderApi.fastAcqOrderData', 'todoApi.needCountAdd']) {
    await app.gateway.next({ call, outcome: 'slow', delay: 60_000 })
  }
  await page.goBack()
  await app.expectPage('pages/purchaseCenter/orderList')
  await orders.nth(1).click({ timeout: 5000 })

  await app.open('pages/enterpriseAssistant/index')
  await app.top.locator('.todo').nth(1).getByRole('button').click()
  await expect(page.getByText('数据加载中')).toBeVisible()
  // The wheel turns what lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(195, 600)
  await page.mouse.wheel(0, 300)
  // mouse.wheel doesn't wait for the scrolling to happen, so the position is polled.
  await expect.poll(() => app.top.locator('.scroller').evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0)
})

test('whoever goes back taps at once, also where something has failed that the page can do without', async ({ app, page }) => {
  await app.login(BUYER)
  // The page can do without this call. Its failure must not make the page count as unread, or it
  // would be held back again on return.
  await app.gateway.next({ call: 'orderApi.roleList', outcome: 'refuse' })
  await app.open('pages/worktable/userManagement')
  await app.settled()
  await app.open('pages/my/address')
  await app.gateway.next({ call: 'orderApi.userManagementData', outcome: 'slow', delay: 60_000 })
  await page.goBack()
  await app.expectPage('pages/worktable/userManagement')
  await app.top.getByLabel('筛选').click({ timeout: 5000 })
  await expect(page.getByRole('button', { name: '搜索' })).toBeVisible()
})

test('a swipe from the edge leads back and leaves the lists alone, any other one changes the list', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/my/address')
  await app.open('pages/purchaseCenter/orderList')
  await app.settled()
  // 200 px to the left with a drift of 10 px, starting away from the edge, moves on to the next
  // list. The second swipe starts 8 px from the left edge and goes back instead.
  await app.swipe({ x: 320, y: 400 }, { x: 120, y: 410 })
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('分包订单')
  await app.settled()
  await app.swipe({ x: 8, y: 400 }, { x: 200, y: 410 })
  await app.expectPage('pages/my/address')
})

test('the question before something typed is given up can be answered while the page loads, and does not come while it is sent', async ({
  app,
  page,
}) => {
  await app.login(BUYER)
  await app.open('pages/my/address')
  const question = page.getByRole('dialog').filter({ hasText: '编辑的内容还未保存，确认放弃吗' })
  await app.open('pages/businessCenter/addCustomer')
  await app.top.getByLabel('税号', { exact: true }).fill('91330200MA2HAHTM9X')
  await app.gateway.next({ call: 'orderApi.customerDetailsByRate', outcome: 'slow', delay: 60_000 })
  await app.top.getByLabel('查询税号').click()
  await expect(page.getByText('数据加载中')).toBeVisible()
  // Goes back while the call still hangs. The question has to lie above whatever holds back taps
  // during loading, or its button couldn't be reached.
  await page.goBack()
  await question.getByRole('button', { name: '确定' }).click({ timeout: 10_000 })
  await app.expectPage('pages/my/address')

  await app.open('pages/my/feedbackSuggestion')
  await app.top.getByPlaceholder('请输入标题').fill('发票')
  await app.top.getByPlaceholder('请输入内容').fill('没有收到')
  // Two seconds leave time to go back while the text is being sent.
  await app.gateway.next({ call: 'myApi.addFeedback', outcome: 'slow', delay: 2000 })
  await button(app, '提交').click()
  await page.goBack()
  await told(app, '反馈成功')
  // Checked after 反馈成功, when sending is over, so it also covers a question that would have come
  // late.
  await expect(question).toBeHidden()
  await app.expectPage('pages/my/address')
})

test('pictures beside each other fit the screen, also when that was turned while another page lay over them', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/my/address')
  // Turned while the address page lies on top, so the pictures can't be measured in view.
  await page.setViewportSize({ width: 420, height: 390 })
  await page.goBack()
  const picture = app.top.locator('.van-swipe-item').first()
  // The width of 420 is already set, so this pass checks what the page made of the turn it missed;
  // 360 then changes it in view. 24 px go to the margins: 396 and 336 are expected.
  for (const width of [420, 360]) {
    await page.setViewportSize({ width, height: 800 })
    await expect.poll(async () => (await picture.boundingBox())!.width).toBe(width - 24)
  }
})

test('the reason why a page could not be read does not cover the button that reads it again', async ({ app, page }) => {
  await app.login(BUYER)
  for (const path of ['pages/purchaseCenter/orderList', 'pages/underWay/viewContract']) {
    await app.settled()
    await app.gateway.next({ call: '*', outcome: 'refuse', message: '系统繁忙', times: 5 })
    await app.open(path, { id: '3019' })
    // in one step: the message soon goes
    const reason = await page.waitForFunction(() => document.querySelector('.van-toast')?.getBoundingClientRect().bottom)
    const again = await app.top.getByRole('button', { name: '重新加载' }).boundingBox()
    // y grows downwards, so the lower edge of the message has to lie above the upper edge of the
    // button.
    expect(await reason.jsonValue()).toBeLessThan(again!.y)
    // Fewer than five calls may have been made, and refusals left over would hit the next page.
    await app.gateway.reset()
    // the same words are told anew only once they have gone
    await expect(page.locator('.van-toast')).toBeHidden()
  }
})

test('a tapped push message opens its page on top', async ({ app, page }) => {
  await app.login(BUYER)
  // the app listens a moment after its first page stands
  await page.waitForFunction(() => 'CapacitorStorage.pushClientId' in localStorage)
  // Stands for a message that arrives while the app is open: it is shown first and opens its page
  // when tapped. The event with type click below opens the page at once.
  await page.evaluate(() =>
    dispatchEvent(new CustomEvent('push', { detail: { data: { title: '新的付款申请', payload: { code: 9, path: '?id=77' } } } })),
  )
  await page.getByText('新的付款申请').click()
  await app.expectPage('pages/underWay/applyPayment')
  await page.goBack()
  await app.expectPage('pages/transaction/index')

  // a question of the page below is taken back, and asked again there
  await app.open('pages/my/feedbackSuggestion')
  await app.top.getByPlaceholder('请输入标题').fill('发票')
  const question = page.getByText('编辑的内容还未保存，确认放弃吗')
  await page.goBack()
  await expect(question).toBeVisible()
  await page.evaluate(() => dispatchEvent(new CustomEvent('push', { detail: { type: 'click', data: { payload: { code: 25 } } } })))
  await app.expectPage('pages/purchaseCenter/invoiceInfo')
  // The question belongs to the page underneath and mustn't lie over the one just opened. What was
  // typed is kept, so going back from there asks again.
  await expect(question).toBeHidden()
  await page.goBack()
  await app.expectPage('pages/my/feedbackSuggestion')
  await page.goBack()
  await expect(question).toBeVisible()
})

test('whoever comes back to the app sees what has changed meanwhile', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/my/address')
  const card = app.top.getByText('张三丰')
  await app.settled()
  // The name must not be there beforehand, or the last check would prove nothing. The list has
  // settled, so the count isn't taken from an empty page.
  await expect(card).toHaveCount(0)
  const [address] = await app.gateway.ask('myApi.consigneeList')
  // Changes the address behind the page's back, in the name only; the other properties are sent as
  // they were read.
  await app.gateway.ask('myApi.updateAddress', { body: { ...address, consigneeName: '张三丰' } })
  // The event alone stands for coming back, as the tab has been visible all along.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(card).toBeVisible()
})

test('the agreement page shows the text that its address names, without its scripts', async ({ page }) => {
  await page.route('**/query/agreement/code?*', async (route) => {
    const answer = await (await route.fetch()).json()
    // Either script would set the title to steal. The paragraph comes last, so once it is visible
    // the image and the script before it have been dealt with, and the title checked below is
    // final.
    answer.result.content += '<img src="x" onerror="document.title = \'steal\'"><script>document.title = "steal"</script><p>最后一条</p>'
    await route.fulfill({ json: answer })
  })
  await page.goto('/hybrid/html/agreement.html?code=qvra-code-02')
  await expect(page.getByText('最后一条')).toBeVisible()
  await expect(page.getByRole('heading')).toHaveText('用户服务协议')
  await expect(page).toHaveTitle('用户服务协议')
})

test('the chat runs in a page that reaches nothing of the app', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/customer/customer')
  const chat = await (await page.locator('iframe').elementHandle())!.contentFrame()
  await expect(page.frameLocator('iframe').getByRole('status')).toHaveText('在线客服暂未开通')
  // only the built app gives the page no origin
  test.skip(!(await page.locator('iframe').getAttribute('sandbox')), 'the development server serves it as it serves everything')
  // Evaluated inside the chat's frame. A refusal becomes its message, while a successful access
  // returns something that the patterns below don't match.
  const reach = (what: 'parent.document' | 'localStorage') => chat!.evaluate(what).catch((error: Error) => error.message)
  expect(await reach('parent.document')).toMatch(/SecurityError|cross-origin/)
  expect(await reach('localStorage')).toMatch(/SecurityError|sandboxed/)
})
