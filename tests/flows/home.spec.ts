/*
 * Checks the start of the app and its home tab: guide, guest and member views, urgent notice,
 * captions, film and gestures. Waiting times are passed by running the page's clock forward, so
 * that a quiet minute can be tested at once. Failures are queued at the gateway before the page is
 * loaded or reloaded, and counting the recorded calls shows what the page asks for and when it
 * stops asking.
 */
import { BUYER, expect, test, told } from '../support/app'

test.describe('the first start', () => {
  test.use({ firstStart: true })

  test('shows the guide until it has been closed once', async ({ app, page }) => {
    await app.gateway.next({ call: 'homeApi.guideData', outcome: 'refuse', message: '暂无引导' })
    await page.goto('/')
    await expect(page.getByText('暂无引导')).toBeVisible()
    await expect(app.top.getByText('登录/注册')).toBeVisible()

    // The refused guide was not shown, so it must not count as closed: after the reload it has to
    // appear.
    await page.reload()
    await expect(app.top.getByText('跳过')).toBeVisible()
    await expect(app.top.getByText('登录/注册')).toBeHidden()
    await expect(app.top.getByText('进入软件')).toBeHidden()
    // One swipe may not reach the last picture, so swiping is repeated until the button shows. The
    // short timeout ends a vain try quickly and goes on to the next swipe.
    await expect(async () => {
      await app.swipe({ x: 300, y: 400 }, { x: 60, y: 400 })
      await expect(app.top.getByText('进入软件')).toBeVisible({ timeout: 700 })
    }).toPass()
    await app.top.getByText('进入软件').click()
    await expect(app.top.getByText('登录/注册')).toBeVisible()

    await page.reload()
    await expect(app.top.getByText('登录/注册')).toBeVisible()
    // One call was refused and one filled the guide. The third start asked for nothing, because
    // the guide had been closed.
    expect(await app.gateway.calls('homeApi.guideData')).toHaveLength(2)
  })
})

test('a guest sees the platform and the way in, a member the news; after the logout the guest is back', async ({ app, page }) => {
  await app.open('pages/my/index')
  await app.top.getByRole('tab', { name: '首页' }).click()
  for (const text of ['Quvera平台介绍', '采购订单', '即将上线', '审批慢'])
    await expect(app.top.getByText(text, { exact: true })).toBeVisible()
  await app.top.getByRole('tab', { name: '合同签章' }).click()
  await expect(app.top.getByText('为你介绍: 合同由订单生成')).toBeVisible()
  await app.top.getByText('登录/注册').click()
  await app.expectPage('pages/login/index')

  await app.login(BUYER)
  await expect(app.top.getByText('澜舟精工有限公司')).toBeVisible()
  await expect(app.top.locator('.article')).toHaveCount(3)
  await app.top.getByText('仓储周转的三个改进办法').click()
  await app.expectPage('pages/transaction/informationDetails')
  await page.goBack()

  await app.top.getByRole('tab', { name: '我的' }).click()
  await app.top.getByText('个人账号').click()
  await app.top.getByText('退出登录').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByText('点击登录')).toBeVisible()
  await app.top.getByRole('tab', { name: '首页' }).click()
  await expect(app.top.getByText('登录/注册')).toBeVisible()
  // a call without its session would lead to the login page two seconds later
  await app.settled()
  // Runs past the two seconds after the page has settled. A call still under way could otherwise
  // start that wait later and escape the check.
  await page.clock.runFor(2500)
  await app.expectPage('pages/transaction/index')
})

test('a browser that stores nothing starts as a guest', async ({ app, page }) => {
  // Runs before the scripts of the page. The getter itself throws, so merely touching
  // `localStorage` fails, not just writing to it.
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get: () => {
        throw new DOMException('Access is denied', 'SecurityError')
      },
    }),
  )
  await page.goto('/')
  await page.getByText('跳过').click()
  await expect(app.top.getByText('登录/注册')).toBeVisible()
})

test('an urgent notice can be closed after five seconds, and stays until the gateway knows', async ({ app, page }) => {
  await app.login(BUYER)
  await expect(app.top.getByText('行业资讯')).toBeVisible()
  // the notice is unread again
  await page.request.post('/qvra-sample/reset')
  await app.gateway.next({ call: 'homeApi.knowNotice', outcome: 'refuse', message: '请稍后再试' })
  await page.reload()
  // The label counts down and may show any of the five seconds by now, so the pattern takes each
  // of them.
  await expect(app.top.getByRole('button', { name: /^关闭\([1-5]\)$/, disabled: true })).toBeVisible()
  await page.clock.runFor(5000)
  // `exact` matches the label without its countdown, which is there once the five seconds are
  // over.
  const close = app.top.getByRole('button', { name: '关闭', exact: true })
  await close.click()
  await told(app, '请稍后再试')
  await expect(app.top.getByText('紧急公告')).toBeVisible()
  await page.clock.runFor(3000)
  await close.click()
  await page.clock.runFor(1000)
  await expect(app.top.getByText('紧急公告')).toBeHidden()
})

test('captions go on where this phone stopped, rest while nobody sees them, and end after a refusal', async ({ app, page }) => {
  await app.login(BUYER)
  const asked = async () => (await app.gateway.calls('homeApi.captionsRoll')).map(({ query }) => query.lastId)
  const caption = app.top.locator('.caption').last()
  await expect(caption).toHaveText(/宁波远岚贸易/)
  await page.clock.runFor(6000)
  await expect(caption).toHaveText(/确认收货/)
  await page.reload()
  await expect(caption).toHaveText(/确认收货/)
  // A caption lasts three seconds, so after six the third one shows. The reload asks for what
  // follows 8402, the last one completed, and therefore brings the third back.
  expect(await asked()).toEqual(['', '8402'])

  // the last three have had their time
  await page.clock.runFor(9000)
  await expect(caption).toHaveText(/宁波远岚贸易/)
  expect(await asked()).toEqual(['', '8402', '8405'])

  await app.open('pages/my/about')
  await page.clock.runFor(60_000)
  // A minute on another page adds no call to the three, so the captions stood still meanwhile.
  expect(await asked()).toHaveLength(3)
  await page.goBack()

  await app.gateway.next({ call: 'homeApi.captionsRoll', outcome: 'refuse' })
  // Fifteen seconds are five captions of three seconds, the whole round. The next call then takes
  // the refusal, and another minute must not bring a fifth.
  await page.clock.runFor(15_000)
  await expect.poll(asked).toHaveLength(4)
  await page.clock.runFor(60_000)
  await expect(caption).toBeVisible()
  expect(await asked()).toHaveLength(4)
})

test('the film turns the screen while it fills it, and ends with its window', async ({ app, page }) => {
  await page.addInitScript(() => {
    const turned: string[] = []
    Object.assign(window, { turned })
    // Replaces the real lock with a recorder. The list hangs on `window`, where the test can read
    // it later.
    ScreenOrientation.prototype.lock = async (to: string) => void turned.push(to)
  })
  await app.login(BUYER)
  await app.top.getByLabel('播放视频').click()
  const film = app.top.locator('video')
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0)
  await film.evaluate((video) => video.requestFullscreen())
  await expect.poll(() => page.evaluate('turned')).toEqual(['landscape-primary'])
  await page.evaluate(() => document.exitFullscreen())
  await app.top.getByLabel('关闭').click()
  await expect(film).toBeHidden()
  // The portrait position is asked for twice: on leaving the full screen and again on closing the
  // window.
  await expect.poll(() => page.evaluate('turned')).toEqual(['landscape-primary', 'portrait-primary', 'portrait-primary'])
})

test('after a start without signal the home tab says so, and one tap fills it', async ({ app }) => {
  // Seven calls of any name stay unanswered. The number has to fit the start: fewer could let a
  // part of the page load, and more could spoil the reload by the single tap.
  await app.login(BUYER, () => app.gateway.next({ call: '*', outcome: 'silence', times: 7 }))
  await expect(app.top.getByText('内容未能加载')).toBeVisible()
  await expect(app.top.locator('.article')).toHaveCount(0)
  await app.top.getByRole('button', { name: '重新加载' }).click()
  await expect(app.top.locator('.article')).toHaveCount(3)
  await expect(app.top.locator('.banner img')).not.toHaveCount(0)
  await expect(app.top.getByText('内容未能加载')).toBeHidden()
})

test('a tap beside the "+" menu only closes it', async ({ app }) => {
  await app.login(BUYER)
  const article = app.top.getByText('年末集装箱运价小幅回落')
  await app.top.getByRole('button', { name: '快捷新增' }).click()
  // nothing of the page can be hit now, and no test would try
  await article.click({ force: true })
  await expect(app.page.getByRole('dialog', { name: '快捷新增' })).toBeHidden()
  // Still the same page, so the tap on the article went to the menu alone. The second tap opens
  // the article and shows that the place was right.
  await app.expectPage('pages/transaction/index')
  await article.click()
  await app.expectPage('pages/transaction/informationDetails')
})

test('the home page, which reads nothing anew, can’t be pulled down as other tabs can', async ({ app, page }) => {
  await app.login(BUYER)
  const finger = await page.context().newCDPSession(page)
  // The end of a touch takes no points, which an empty `ys` gives. The events go through the
  // protocol of Chromium because a drag by the mouse is no touch.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) })
  // The tab that can be pulled comes first: it proves that the gesture works, without which the
  // check of the home tab would mean nothing.
  for (const [tab, isPulled] of [
    ['工作台', true],
    ['首页', false],
  ] as const) {
    await app.top.getByRole('tab', { name: tab }).click()
    await app.settled()
    await app.takesTouches()
    await touch('touchStart', 300)
    for (const y of [320, 400, 500]) await touch('touchMove', y)
    // Has to be asked while the finger is still down, since letting go ends the pull.
    await expect(app.top.getByText('释放即可刷新')).toBeVisible({ visible: isPulled })
    await touch('touchEnd')
  }
})
