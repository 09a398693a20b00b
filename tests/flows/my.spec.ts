/*
 * Checks the personal tab and what follows from the state of the user: the card, the invitations,
 * the company, the profile and the logout. The app keeps a copy of the user in localStorage under
 * keys that begin with "CapacitorStorage.", while the gateway holds the current state. Several
 * tests make the two differ by rewriting the stored copy or by refusing or delaying an answer, and
 * then look at which of them the app goes by. Where the copy is changed under a running app, a
 * reload makes the app start from it.
 */
import { APPLICANT, BUYER, NOT_CERTIFIED, REFUSED, expect, test, told, type App } from '../support/app'

/**
 * Returns a locator and not the text, so the card can be checked again after the app has moved to
 * another tab and back.
 */
const openMy = async (app: App) => {
  await app.open('pages/my/index')
  return app.top.locator('.user')
}

// The texts stand in the order in which the card shows them, and the last one also names the test.
for (const [phone, texts] of [
  [BUYER, ['李', '已认证', '澜舟精工有限公司', '已认证', '个人账号：李婉清']],
  // certified, but in no company
  [APPLICANT, ['陆', '已认证', '陆晚舟', '个人账号：陆晚舟']],
  [NOT_CERTIFIED, ['用', '未认证', '13800000005', '个人账号：用户0005']],
  // refused, in a certified company
  [REFUSED, ['唐', '已拒绝', '13800002727', '已认证', '个人账号：唐糖']],
] as const) {
  test(`the card of ${texts.at(-1)}`, async ({ app }) => {
    await app.login(phone)
    // The pattern is anchored at both ends and allows only white space between the texts, so a
    // badge too many fails as well. The texts go into it unescaped and therefore must not contain
    // characters that are special in a regular expression.
    await expect(await openMy(app)).toHaveText(new RegExp(`^${texts.join('\\s*')}\\s*$`))
  })
}

test('a guest is led to the login, and keeps the rest of the menu', async ({ app, page }) => {
  const card = await openMy(app)
  await expect(card).toHaveText(/^游客\s*点击登录$/)
  await app.top.getByText('邀请好友').click()
  await expect(page.getByText('您还未完成登录，请先登录账号')).toBeVisible()
  await app.top.getByText('关于我们').click()
  await app.expectPage('pages/my/about')
  await page.goBack()
  await card.click()
  await app.expectPage('pages/login/index')
})

test('invitations are for people who have begun their certification', async ({ app, page }) => {
  await app.login(NOT_CERTIFIED)
  await openMy(app)
  await app.top.getByText('邀请好友').click()
  await expect(page.getByText('您还未完成实名认证，请先完成认证')).toBeVisible()
  await app.expectPage('pages/my/index')
})

test('a refusal changes neither the card nor the stored invitation', async ({ app }) => {
  await app.login(BUYER)
  const card = await openMy(app)
  const invitation = () => app.stored('inviteObj')
  // Polled, because the invitation is stored some time after the card has been opened.
  await expect.poll(invitation).toMatchObject({ fullName: '李婉清', mobile: BUYER })

  await app.top.getByRole('tab', { name: '首页' }).click()
  await app.settled()
  // Arranged after the first visit has settled, so that the refusals meet the requests of the
  // second visit and not late ones of the first.
  for (const call of ['myApi.userInfo', 'myApi.companyDetail', 'myApi.invitationData']) {
    await app.gateway.next({ call, outcome: 'refuse', message: '系统繁忙' })
  }
  await app.top.getByRole('tab', { name: '我的' }).click()
  // The message has to come first. The card and the stored invitation already have the expected
  // values, so checking them earlier would pass before the refusals had arrived.
  await told(app, '系统繁忙')
  await expect(card).toHaveText(/澜舟精工有限公司\s*已认证/)
  expect(await invitation()).toMatchObject({ fullName: '李婉清', mobile: BUYER })
})

test('a certificate granted meanwhile is known from the visit of the tab on, also after a restart', async ({ app, page }) => {
  await app.login(BUYER)
  await page.evaluate(() => {
    const key = 'CapacitorStorage.userDto'
    localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key)!), authStatus: 1 }))
  })
  await page.reload()
  await expect(await openMy(app)).toHaveText(/^李\s*已认证/)
  // The second start has only the storage to begin with, so the worktable opens only if the visit
  // to the tab has corrected the stored copy.
  await page.reload()
  await app.top.getByRole('tab', { name: '工作台' }).click()
  await app.expectPage('pages/worktable/index')
})

test('whoever has been taken into a company goes on in it from the next tab on, but not under an open form', async ({ app, page }) => {
  // Puts the stored copy back to a user without a company. It runs once during the login and once
  // more under the running app.
  const asLoner = () =>
    page.evaluate(() => {
      const key = 'CapacitorStorage.userDto'
      localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key)!), companyId: '', companyName: '个人' }))
    })
  await app.login(BUYER, asLoner)
  await expect(app.top.locator('.company')).toHaveText('澜舟精工有限公司')

  await asLoner()
  await app.gateway.next({ call: 'myApi.userInfo', outcome: 'slow', delay: 1500 })
  // Waiting starts before the reload, or the answer could arrive unnoticed. The delay of 1.5
  // seconds leaves time to open the form while the answer is still on its way.
  const read = page.waitForResponse((response) => response.url().includes('userInfo'))
  await page.reload()
  await app.open('pages/my/feedbackSuggestion')
  await read
  await app.settled()
  // The answer has arrived and names the company, yet the stored user stays as it was while the
  // form is open. Going back is what lets the change through.
  expect(await app.stored('userDto')).toMatchObject({ companyName: '个人' })
  await page.goBack()
  await expect(app.top.locator('.company')).toHaveText('澜舟精工有限公司')
})

test('a late answer does not bring back a session that has ended', async ({ app }) => {
  await app.login(BUYER)
  await expect(app.top.getByText('行业资讯')).toBeVisible()
  const unread = app.top.locator('.van-badge--dot')
  await expect(unread).toBeVisible()
  await app.gateway.next({ call: 'myApi.companyDetail', outcome: 'expire', message: '登录已过期' })
  // One call ends the session at once while the other is still on its way, so user data arrives
  // when nobody is logged in any more.
  await app.gateway.next({ call: 'myApi.userInfo', outcome: 'slow', delay: 1500 })
  await openMy(app)
  await told(app, '登录已过期')
  await app.expectPage('pages/login/index')
  await expect(await openMy(app)).toHaveText(/^游客\s*点击登录$/)
  await expect(unread).toBeHidden()
})

test('the profile leads on by the state of the certification; a logout keeps the remembered accounts', async ({ app, page }) => {
  await app.login(REFUSED)
  await page.evaluate(() => localStorage.setItem('CapacitorStorage.phoneList', '[{"phone":"13800002727","fullName":"唐糖","status":1}]'))
  await page.reload()
  await (await openMy(app)).click()
  await app.expectPage('pages/my/info')
  await expect(app.top.getByText('企业认证')).toBeVisible()
  await app.top.getByText('我的认证').click()
  await app.expectPage('pages/login/personalCertification')
  // the number is changed on another phone
  await page.route('**/get/current/userInfo', async (route) => {
    // The real answer is fetched and only the number in it is replaced, so the rest of the profile
    // stays as the gateway has it.
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replace('13800002727', '13900002727') })
  })
  await page.goBack()
  await expect(app.top.getByText('13900002727')).toBeVisible()

  await app.top.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '取消' }).click()
  await app.expectPage('pages/my/info')
  await app.top.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await app.expectPage('pages/my/index')
  await expect(app.top.getByText('点击登录')).toBeVisible()
  const stored = await page.evaluate(() => ({ ...localStorage }))
  // Values are stored as JSON, hence the quotes within the strings; the user is emptied and not
  // removed.
  expect(stored).toMatchObject({ 'CapacitorStorage.login_phone': '"13900002727"', 'CapacitorStorage.userDto': '""' })
  // The remembered account has followed the new number. A second entry beside the old one would
  // fail here.
  expect(JSON.parse(stored['CapacitorStorage.phoneList'])).toEqual([{ phone: '13900002727', fullName: '唐糖', status: 1 }])
})
