import { APPROVER, BUYER, DIRECTOR, expect, test, told } from '../support/app'

const PAGE = 'pages/dataAnalysis/index'

for (const { who, phone, tabs, cards } of [
  {
    who: 'an administrator',
    phone: BUYER,
    tabs: ['管理员', '采购中心', '业务中心'],
    cards: ['年度用户统计', '最近一周采购额', '最近一周销售额', '年度采购额', '年度销售额'],
  },
  { who: 'a purchaser', phone: DIRECTOR, tabs: ['采购中心'], cards: ['最近一周采购额', '年度采购额'] },
  { who: 'a seller', phone: '13800003301', tabs: ['业务中心'], cards: ['最近一周销售额', '年度销售额'] },
]) {
  test(`the dashboards of ${who}`, async ({ app }) => {
    await app.login(phone)
    await app.open(PAGE)
    await expect(app.top.locator('main > .tab-strip').getByRole('tab')).toHaveText(tabs)
    const drawn = app.top.locator('section')
    await expect(drawn).toHaveCount(cards.length)
    for (const [index, name] of cards.entries()) {
      await expect(drawn.nth(index).getByRole('tab', { selected: true })).toHaveText(name)
      await expect(drawn.nth(index).locator('svg text').first()).toBeVisible()
    }
  })
}

test('somebody without rights is told whom to ask; a failure does not say so', async ({ app }) => {
  await app.login(APPROVER)
  await app.gateway.next({ call: 'myApi.userInfoData', outcome: 'refuse', message: '系统繁忙' })
  await app.open(PAGE)
  await told(app, '系统繁忙')
  await expect(app.top.getByText('您暂无权限')).toBeHidden()
  await app.top.getByRole('button', { name: '重新加载' }).click()
  await expect(app.top.getByText('您暂无权限！请联系管理员分配【权限管理员角色】')).toBeVisible()
})

test('members by role: six of them at first, all of them on demand', async ({ app, page }) => {
  const roles = ['采购', '销售', '财务', '项目', '出纳', '行政', '仓储 <b>&', '第三方业务发布角色'].map((roleName, index) => ({
    roleName,
    rolePersonNum: String(9 - index),
    percentage: 12.5,
  }))
  await page.route('**/join/person/rolenum', (route) => route.fulfill({ json: { isSuccess: true, code: 200, message: '', result: roles } }))
  await app.login(BUYER)
  await app.open(PAGE)
  await app.top.getByRole('tab', { name: '用户角色统计' }).click()
  const entries = app.top.getByRole('listitem')
  await expect(entries).toHaveCount(6)
  await expect(app.top.getByText('共计')).toHaveText('共计44')
  await app.top.getByRole('button', { name: '展开' }).click()
  await expect(entries).toHaveCount(8)
  await expect(entries.nth(6)).toHaveText(/仓储 <b>&\s*3人\s*12.5%/)
  await app.top.getByRole('button', { name: '收起' }).click()
  await expect(entries).toHaveCount(6)
})

test('a late answer for another year is not drawn', async ({ app, page }) => {
  await app.login(DIRECTOR)
  await app.gateway.next({ call: 'orderApi.yearPurchaseMoney', outcome: 'slow', delay: 4000 })
  const thisYear = new Date().getFullYear()
  const late = page.waitForResponse(
    (response) => response.url().endsWith('/substitute/select/month/order/amount') && response.request().postDataJSON().year === thisYear,
  )
  await app.open(PAGE)
  const card = app.top.locator('section').last()

  // sent to the elements themselves: the loading indicator would hold a finger back
  await card.getByLabel('选择年份').dispatchEvent('click')
  const year = page.locator('.van-picker-column__item', { hasText: String(thisYear - 5) })
  await year.dispatchEvent('click')
  await page.getByRole('button', { name: '确认' }).dispatchEvent('click')
  await expect(card.getByText('暂无数据')).toBeVisible()

  expect((await (await late).json()).result).toHaveLength(12)
  await app.settled()
  await page.clock.runFor(1000)
  await expect(card.getByText('暂无数据')).toBeVisible()
})

test('refusals keep the figures, the tabs and the chart that are shown', async ({ app, page }) => {
  await app.login(DIRECTOR)
  await app.open(PAGE)
  const amount = app.top.locator('dl').filter({ hasText: '待支付金额' }).locator('dd').last()
  await expect(amount).toHaveText(/￥[1-9]/)
  const known = await amount.textContent()
  const week = app.top.locator('section').first()
  await expect(week.getByText('单位：万元')).toBeVisible()

  await app.gateway.next({ call: 'orderApi.weekPurchaseNum', outcome: 'refuse', message: '订单量暂时无法统计' })
  await week.getByRole('tab', { name: '最近一周采购订单量' }).click()
  await told(app, '订单量暂时无法统计')
  await expect(week.getByRole('tab', { selected: true })).toHaveText('最近一周采购额')
  await expect(week.getByText('单位：万元')).toBeVisible()
  await week.getByRole('tab', { name: '最近一周采购订单量' }).click()
  await expect(week.getByText('单位：单')).toBeVisible()

  for (const call of ['statisticsApi.substituteData', 'orderApi.permissionData', 'orderApi.weekPurchaseNum']) {
    await app.gateway.next({ call, outcome: 'refuse', message: '系统繁忙' })
  }
  await app.open('pages/my/about')
  await page.goBack()
  await told(app, '系统繁忙')
  await expect(amount).toHaveText(known!)
  await expect(week.getByText('单位：单')).toBeVisible()
})

test('the dashboard that was left is the one to come back to, with newer figures', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open(PAGE)
  const open = app.top.locator('main > .tab-strip').getByRole('tab', { name: '业务中心' })
  await open.click()
  const asked = () => app.gateway.calls('statisticsApi.statisticsData')
  await expect.poll(asked).toHaveLength(1)
  await app.open('pages/my/about')
  await page.goBack()
  await expect.poll(asked).toHaveLength(2)
  await expect(open).toHaveAttribute('aria-selected', 'true')
})

test('overlapping loads leave each tab once, and those of the newest company', async ({ app, page }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'orderApi.permissionData', outcome: 'slow', delay: 3000 })
  await app.open(PAGE)
  await app.open('pages/my/about')
  await page.goBack()
  const tabs = app.top.locator('main > .tab-strip').getByRole('tab')
  await expect(tabs).toHaveText(['管理员', '采购中心', '业务中心'])
  await app.settled()
  await expect(tabs).toHaveText(['管理员', '采购中心', '业务中心'])

  // an ordinary member there
  await app.top.getByLabel('切换企业').click()
  await page.getByRole('radio', { name: '苏州澄禾' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '澜舟精工' }).click()
  await expect(app.top.getByText('您暂无权限')).toBeVisible()
  await expect(tabs).toHaveCount(0)
})
