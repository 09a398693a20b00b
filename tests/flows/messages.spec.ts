/*
 * Drives the inbox, the news, the manual, the customer chat and the agreements through the
 * browser, as a logged-in user or as a guest. A test acts on what is on the screen and then, where
 * the screen can't prove it, reads the calls that the gateway has recorded. Within a test the
 * steps build on each other: the unread count or the number of chosen cards after one step is the
 * starting point of the next, so a step can't be moved or dropped alone.
 */
import { BUYER, SELLER, UNDER_REVIEW, button, choose, expect, test, told, type App } from '../support/app'

/**
 * The locator is evaluated anew at each use, so first() after a deletion means the card that has
 * moved up.
 */
const cards = (app: App) => app.top.locator('.note')

test('a message is read by opening it; chosen ones are marked and deleted at once', async ({ app, page }) => {
  await app.login(BUYER)
  await app.top.getByLabel('消息').click()
  const messages = app.top.getByRole('tab', { name: '通知' })
  // The number in the tab counts the unread messages and is followed through the whole test: 4 at
  // first, 3 after one is opened, 5 after two are marked unread, 4 after an unread one is deleted.
  await expect(messages).toHaveText('通知4')
  await expect(cards(app).first()).toContainText('请留意收货。')

  await cards(app).nth(2).click()
  await expect(app.top.getByText('请提交付款申请。')).toBeVisible()
  await page.goBack()
  await expect(messages).toHaveText('通知3')
  await expect(cards(app).nth(2).getByLabel('已读')).toBeVisible()

  await app.top.getByRole('button', { name: '批量操作' }).click()
  await expect(app.top.getByRole('tab', { name: '公告' })).toBeDisabled()
  // Places count from 0, so these are the third card, which has just been read, and the fifth.
  // Both must be read already, or the count could not rise from 3 to 5.
  for (const place of [2, 4]) await app.top.getByLabel('选择').nth(place).click()
  await expect(app.top.getByText('已选择2')).toBeVisible()
  // Evaluated at each click, so the same locator serves the question about marking and the later
  // one about deleting.
  const confirm = page.getByRole('button', { name: '确定' })
  await app.top.getByText('全部未读').click()
  await confirm.click()
  await expect(messages).toHaveText('通知5')
  expect(await app.gateway.bodies('homeApi.messageDataNotRead')).toEqual([['100103', '100105']])

  // a refusal keeps the question and the choice
  await app.top.getByRole('button', { name: '批量操作' }).click()
  await app.top.getByLabel('选择').first().click()
  // Only the next delete call is refused. The second tap on the button below needs no new choice
  // and no new dialog, which proves that both have outlived the refusal.
  await app.gateway.next({ call: 'homeApi.messageDataDelete', outcome: 'refuse', message: '请稍后再试' })
  await app.top.getByRole('button', { name: '删除' }).click()
  await confirm.click()
  await told(app, '请稍后再试')
  await confirm.click()
  await told(app, '删除成功')
  await expect(messages).toHaveText('通知4')
  await expect(cards(app).first()).toContainText('电子名片')
  await expect(app.top.getByText('已选择')).toBeHidden()
})

test('filters narrow the messages, and nothing stays chosen that has left the list', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/transaction/message', { type: 0 })
  await expect(cards(app)).toHaveCount(10)
  await app.top.getByRole('button', { name: '批量操作' }).click()
  await app.top.getByText('全选').click()
  await expect(app.top.getByText('已选择10')).toBeVisible()
  await choose(app, button(app, '全部消息'), '未读消息')
  // Ten were chosen under the old filter. A new filter starts the choice at zero, even for cards
  // that are in both lists.
  await expect(app.top.getByText('已选择0')).toBeVisible()
  await expect(cards(app)).toHaveCount(4)
  await app.top.getByText('全选').click()
  await cards(app).first().getByRole('button').click()
  await app.expectPage('pages/transaction/components/newsDetails')
  // left as soon as it has been asked for, before the answer
  await expect.poll(() => app.gateway.calls('homeApi.messageIsRead')).toHaveLength(1)
  await page.goBack()
  // Four unread cards were chosen; the opened one is now read, has left the unread list and takes
  // its mark with it, which leaves 3.
  await expect(app.top.getByText('已选择3')).toBeVisible()
  await choose(app, button(app, '全部工作台'), '财务中心')
  await expect(cards(app)).toHaveCount(1)
  await app.top.getByRole('button', { name: '完成' }).click()
  await app.top.getByText('清除未读').click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await expect(app.top.getByRole('tab', { name: '通知' })).toHaveText('通知')
  // The last query still asks for unread messages only, which is why the list is empty once they
  // have been cleared.
  expect((await app.gateway.bodies('homeApi.messagePageData')).at(-1)).toEqual({
    clientId: '6',
    companyId: '201',
    userId: '1001',
    isDelete: false,
    isRead: false,
  })
})

test('announcements lose their dot when they have been read', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/transaction/message', { type: 1 })
  await expect(app.top.getByText('批量操作')).toBeHidden()
  const dot = app.top.getByRole('tab', { name: '公告' }).locator('.van-badge--dot')
  // The dot has to be seen first; otherwise its absence at the end would also hold for a dot that
  // was never drawn.
  await expect(dot).toBeVisible()
  await expect(cards(app).first()).toContainText('紧急')
  await cards(app).nth(1).click()
  await expect(app.top.getByText(/^发布时间:20/)).toBeVisible()
  await expect(app.top.getByText('请提前安排当晚需要签署的合同。')).toBeVisible()
  await page.goBack()
  await expect(dot).toBeHidden()
})

test('news go on below the first page, and what people have written there runs no script', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/transaction/information')
  const articles = app.top.locator('.article')
  await expect(articles).toHaveCount(10)
  // Bringing the last article into view is what loads the next ten.
  await articles.last().scrollIntoViewIfNeeded()
  await expect(articles).toHaveCount(20)
  await app.top.getByText('读者来信', { exact: true }).click()
  await expect(app.top.getByText('你好详情 "&#')).toBeVisible()
  // Checked after the text of the letter is on the screen. Before that, undefined would say
  // nothing, as the content could not have run yet.
  expect(await page.evaluate('window.hostile')).toBeUndefined()
})

test('a guest who cannot log in finds the manual, and customer service behind it', async ({ app }) => {
  await app.open('pages/login/index')
  await app.top.getByText('登录遇到问题?').click()
  await expect(app.top.getByText('返回工作台')).toBeHidden()
  await app.top.getByText('企业认证 & 成员管理').click()
  await expect(app.top.getByText('企业认证 & 成员管理相关问题')).toBeVisible()
  await app.top.getByText('按浏览量').click()
  await app.top.getByText('按更新时间').click()
  // One order holds at a time, and choosing one empties the other. The list opens by update time
  // ascending, and a tap on that order turns it to descending. The comparison covers the whole
  // list, so a fourth request would fail it.
  await expect
    .poll(() => app.gateway.bodies('homeApi.helpCenterData'))
    .toEqual(
      [
        ['', 'asc'],
        ['desc', ''],
        ['', 'desc'],
      ].map(([numOrderby, updateTimeOrderby]) => ({ classificationId: '8513', numOrderby, updateTimeOrderby })),
    )
  await app.top.getByText('如何邀请同事加入企业？').click()
  await expect(app.top.getByText('填写同事的姓名与手机号即可')).toBeVisible()
  await app.top.getByText('点此联系客服').click()
  // The exact address has no query, since there is nobody to name for a guest. For a logged-in
  // user it carries name, number and company.
  await expect(app.top.locator('iframe')).toHaveAttribute('src', '/hybrid/html/index.html')
})

test('the way from the manual to the worktable is for certified people', async ({ app, page }) => {
  await app.login(UNDER_REVIEW)
  await app.open('pages/transaction/helpCenter')
  await app.top.getByText('返回工作台').click()
  await expect(page.getByText('您还未完成实名认证，请先完成认证')).toBeVisible()
  await page.getByRole('button', { name: '去个人认证' }).click()
  await app.expectPage('pages/login/personalCertification')

  // certified since the app has read who it is
  await app.login(BUYER, () =>
    page.evaluate((key) => {
      localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key)!), authStatus: 2 }))
    }, 'CapacitorStorage.userDto'),
  )
  await app.open('pages/transaction/helpCenter')
  await app.top.getByText('返回工作台').click()
  await app.expectPage('pages/worktable/index')
})

test('the chat is told who asks, whatever the company is called', async ({ app }) => {
  await app.login(SELLER)
  await app.top.getByRole('button', { name: '联系客服' }).press('Enter')
  await app.expectPage('pages/customer/customer')
  const address = await app.top.locator('iframe').getAttribute('src')
  // The base only makes a relative address parsable. An unescaped & would split the company name
  // and a # would cut off the rest; comparing the pairs as a list also catches a parameter that is
  // doubled or out of order.
  expect([...new URL(address!, 'http://app').searchParams]).toEqual([
    ['userName', '沈知远'],
    ['mobile', SELLER],
    ['companyName', '苏州澄禾机电&自动化（#2 厂）有限公司'],
  ])
  await expect(app.top.frameLocator('iframe').getByRole('status')).toBeAttached()
})

test('an agreement opens by its code, also without a session', async ({ app }) => {
  await app.open('pages/transaction/agreement', { code: 'qvra-code-12' })
  await expect(app.top.locator('.van-nav-bar__title')).toHaveText('用户注销协议')
  await expect(app.top.getByText('注销后，账号下的个人信息将被删除')).toBeVisible()
})
