/*
 * Drives the worktable in a browser as a logged-in buyer and checks what the pages show against
 * what reaches the gateway. Each test logs in, opens a page and acts on `app.top`, the page in
 * front. `app.gateway.next` sets the outcome of a coming call, so it has to stand before the step
 * that sends that call, while `app.gateway.calls` tells afterwards what was sent. Dialogs, drawers
 * and pickers are looked up on `page` instead.
 */
import { BUYER, expect, test, told } from '../support/app'
import { showToCamera } from '../support/camera'

/**
 * The company that a login as BUYER starts in; the drawer test finds its radio checked. SELLERS is
 * the one switched to, and its `&`, `#` and full-width brackets have to appear on the page as they
 * stand here.
 */
const BUYERS = '澜舟精工有限公司'
const SELLERS = '苏州澄禾机电&自动化（#2 厂）有限公司'

test('web login: the scanned code is confirmed once, and is worth nothing afterwards', async ({ app, page }) => {
  const scan = () => app.top.getByLabel('扫一扫').click()
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  // no picture is taken in place of the camera's: a stranger may have sent it, to be logged in
  await scan()
  await expect(page.locator('.overlay').locator('button, input')).toHaveCount(1)
  // Going back closes the scanner before any code has been shown to the camera. From the next line
  // on, each scan meets the same code, `console-1`.
  await page.goBack()
  await showToCamera(page, 'uuid=console-1')

  await scan()
  await page.getByRole('button', { name: '取消登录' }).click()
  // Cancelling must not reach the gateway, though the call's name covers it. The code stays
  // unused, which the scans below depend on.
  expect(await app.gateway.calls('homeApi.confirmOrCancelLogin')).toEqual([])

  // the gateway doesn't always say why not
  await app.gateway.next({ call: 'homeApi.getInfoByUuid', outcome: 'emptyRecord' })
  await scan()
  await told(app, '无法识别的二维码')
  // This time the code is recognised and the confirmation fails. Such a failure must not use up
  // the code, since the next scan confirms the same one.
  await app.gateway.next({ call: 'homeApi.confirmOrCancelLogin', outcome: 'emptyRecord' })
  await scan()
  await page.getByRole('button', { name: '立即登录' }).click()
  await told(app, '登录失败')

  await scan()
  await page.getByRole('button', { name: '立即登录' }).click()
  await told(app, '确认成功')
  await expect(page.getByText('欢迎登录')).toBeHidden()

  // The code has been confirmed by now, so this scan has to end in the message, without the page
  // that offers to log in.
  await scan()
  await told(app, '二维码已失效，请刷新后重试')
  await expect(page.getByText('欢迎登录')).toBeHidden()
})

test('a company switch reaches every tab that is open', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  // Shows that the buyer may enter here. The refusal of the same step after the switch is then due
  // to the other company.
  await app.top.getByText('进行中的').click()
  await app.expectPage('pages/worktable/underway')
  await page.goBack()
  // The console and the personal page are opened before the switch so that they already hold the
  // old company's data. Pages first opened afterwards would read the new company's anyway and
  // prove nothing.
  await app.top.getByRole('tab', { name: '控制台' }).click()
  await expect(app.top.getByText('本月采购额')).toBeVisible()
  // Two tabs answer to this name. The last one leads to `pages/my/index`; the first is a workspace
  // within the worktable, which a later test uses.
  await app.top.getByRole('tab', { name: '我的' }).last().click()
  await app.expectPage('pages/my/index')
  await app.top.getByRole('tab', { name: '首页' }).click()

  await app.top.getByLabel('切换企业').click()
  await page.getByRole('radio', { name: SELLERS }).click()
  // Choosing the radio only marks the company. The switch goes out when the drawer closes, here by
  // the button that still bears the old name.
  await page.getByRole('dialog').getByRole('button', { name: BUYERS }).click()
  await expect(app.top.getByLabel('切换企业')).toContainText(SELLERS)

  // an ordinary member there: no console, and nothing of the other company's is left
  await app.top.getByRole('tab', { name: '工作台' }).click()
  await app.top.getByText('进行中的').click()
  await told(app, '您暂无权限！请联系管理员分配权限角色')
  await app.expectPage('pages/worktable/index')
  await expect(app.top.getByText('本月采购额')).toBeHidden()
  await expect(app.top.getByRole('tab', { name: '控制台' })).toBeHidden()
  await expect(app.top).not.toContainText(BUYERS)
  await app.top.getByRole('tab', { name: '我的' }).last().click()
  // Waiting for the new name comes first: the absence of the old one would also hold on a page
  // that has not drawn its text yet.
  await expect(app.top).toContainText(SELLERS)
  await expect(app.top).not.toContainText(BUYERS)
})

test('the drawer: closing it without another choice sends nothing, a refused switch changes nothing and can be repeated', async ({
  app,
  page,
}) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  const header = app.top.getByLabel('切换企业')
  // Clicks beside the drawer. The position counts from the overlay's top left corner; without it
  // Playwright would click the centre.
  const closeDrawer = () => page.locator('.van-overlay:visible').click({ position: { x: 380, y: 400 } })

  await header.click()
  await expect(page.getByRole('radio', { name: BUYERS })).toBeChecked()
  // Going back has to close the drawer and leave the worktable open, as the page check below
  // shows.
  await page.goBack()
  await expect(page.getByRole('radio')).toHaveCount(0)
  await app.expectPage('pages/worktable/index')
  expect(await app.gateway.calls('orderApi.companyChange')).toEqual([])

  await app.gateway.next({ call: 'orderApi.companyChange', outcome: 'refuse', message: '该企业正在维护' })
  await header.click()
  await page.getByRole('radio', { name: SELLERS }).click()
  await closeDrawer()
  await told(app, '该企业正在维护')
  await expect(header).toContainText(BUYERS)
  // Members of the other company have no console, so this tab shows that the permissions too are
  // still the old company's.
  await expect(app.top.getByRole('tab', { name: '控制台' })).toBeVisible()

  await app.gateway.next({ call: 'orderApi.companyChange', outcome: 'slow', delay: 1500 })
  await header.click()
  // No radio is clicked this time: the refused choice is still marked, and closing the drawer
  // sends it again.
  await closeDrawer()
  // Falls within the 1500 ms that the answer takes. The drawer has to stay in spite of it and
  // close by itself once the switch is through.
  await page.goBack()
  // nobody gets at the page while it still belongs to the old company
  await expect(page.getByRole('radio', { name: SELLERS })).toBeVisible()
  await expect(page.getByRole('radio')).toHaveCount(0)
  await expect(header).toContainText(SELLERS)
})

test('people who ask to join are decided on the worktable; a refused rejection keeps its reason', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  await app.top.getByRole('tab', { name: '控制台' }).click()
  const joining = app.top.getByRole('tab', { name: '申请加入' })
  await expect(joining).toContainText('2')
  await joining.click()

  // Found by the applicant's name and looked up anew at each use, so it still means the same card
  // after the decision has changed its text.
  const first = app.top.getByRole('article').filter({ hasText: '罗一舟' })
  await first.getByRole('button', { name: '同意' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await told(app, '操作成功')
  await expect(first).toContainText('审核通过')
  await expect(first.getByRole('button', { name: '驳回' })).toBeDisabled()
  // One of the two applications is decided, so the number on the tab falls from 2 to 1 without the
  // page being opened again.
  await expect(joining).toContainText('1')

  const second = app.top.getByRole('article').filter({ hasText: '孟晚晴' })
  await second.getByRole('button', { name: '驳回' }).click()
  await app.gateway.next({ call: 'orderApi.applyJoin', outcome: 'refuse', message: '请稍后再试' })
  const dialog = page.getByRole('dialog').filter({ hasText: '驳回原因' })
  await dialog.getByPlaceholder('请输入驳回原因').fill('工号不符 & 无法核实')
  await dialog.getByRole('button', { name: '确定' }).click()
  await told(app, '请稍后再试')
  await expect(dialog.getByPlaceholder('请输入驳回原因')).toHaveValue('工号不符 & 无法核实')
  // Confirms again without typing, so the reason sent is the one that the dialog kept.
  await dialog.getByRole('button', { name: '确定' }).click()
  await expect(second).toContainText('审核拒绝')
  // Takes the last call, the repeated one. Other fields may be in the body, but the reason has to
  // arrive with its `&` and spaces intact.
  expect((await app.gateway.calls('orderApi.applyJoin')).at(-1)?.body).toMatchObject({
    isConfirm: false,
    refuseReason: '工号不符 & 无法核实',
  })
})

test('who comes back to the worktable can open an application at once', async ({ app }) => {
  await app.login(BUYER)
  const tab = (name: string) => app.top.locator('.tab-bar').getByText(name)
  await tab('工作台').click()
  await expect(app.top.getByRole('tab', { name: '控制台' })).toBeVisible()
  await tab('首页').click()
  await app.settled()
  // Set after the first visit has settled, so that the slow answers meet the second one. They take
  // 8 seconds and the click below gives up after 5, so the button has to come from what the first
  // visit left.
  for (const call of ['orderApi.applicationconfigData', 'myApi.userInfoData', 'orderApi.permissionData']) {
    await app.gateway.next({ call, outcome: 'slow', delay: 8000 })
  }
  await tab('工作台').click()
  await app.top.getByRole('button', { name: '用户管理' }).click({ timeout: 5000 })
  await app.expectPage('pages/worktable/userManagement')
})

test('whoever turns back to a workspace finds its figures, and opens an order at once', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  const orders = app.top.getByText(/^KC\d+$/)
  await app.top.getByRole('tab', { name: '采购中心' }).click()
  await expect(orders).toHaveCount(3)
  await app.top.getByRole('tab', { name: '我的' }).first().click()
  // The list has to be gone first; otherwise the click below could hit orders that were never
  // taken off the page.
  await expect(orders).toHaveCount(0)
  // Holds up whatever is called next, up to 20 calls, for a minute. An order that can be clicked
  // within 5 seconds therefore comes from the earlier visit.
  await app.gateway.next({ call: '*', outcome: 'slow', delay: 60_000, times: 20 })
  await app.top.getByRole('tab', { name: '采购中心' }).click()
  await orders.first().click({ timeout: 5000 })
  await app.expectPage('pages/underWay/orderDetailsPurchase')
})

test('each workspace keeps its own view, and the chosen kind of orders in sight', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  const workspace = (name: string) => app.top.getByRole('tab', { name }).first().click()
  const last = app.top.getByRole('tab', { name: '招标订单' })
  await workspace('业务中心')
  await last.click()
  await workspace('采购中心')
  // Each workspace is recognised by a figure of its own, so the way back does not start before the
  // other one is really shown.
  await expect(app.top.getByText('年度采购额')).toBeVisible()
  await workspace('业务中心')
  await expect(app.top.getByText('待收款金额')).toBeVisible()
  await expect(last).toHaveAttribute('aria-selected', 'true')
  // Being selected is not enough: at least nine tenths of the tab must be visible, so a row that
  // starts again from its beginning would fail.
  await expect(last).toBeInViewport({ ratio: 0.9 })
})

test('the purchase centre: orders by kind, charts in the unit of their amounts, another year', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  await app.top.getByRole('tab', { name: '采购中心' }).click()

  await app.top.getByRole('tab', { name: '分包订单' }).click()
  await expect(app.top.getByRole('link').filter({ hasText: '供应商名称' })).toHaveCount(3)

  const card = app.top.locator('section').filter({ hasText: '年度采购额' })
  // the first order of a new year may be a small one
  await expect(card.getByText(/单位：万?元/)).toBeVisible()
  // Months count from 0, so January gives 0 + 1 and `1月`. Without `exact`, that would also match
  // `11月`.
  await expect(card.getByText(`${new Date().getMonth() + 1}月`, { exact: true })).toBeVisible()
  await card.getByRole('tab', { name: '年度采购订单量' }).click()
  await expect(card.getByText('单位：单')).toBeVisible()

  // The button has to hold the bare number, as `Number` makes NaN of anything like `2025年`. Five
  // years earlier, there are no orders to draw.
  const year = Number(await card.getByLabel('选择年份').textContent())
  await card.getByLabel('选择年份').click()
  await page.locator('.van-picker-column__item', { hasText: String(year - 5) }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(card.getByText('暂无数据')).toBeVisible()

  await app.top.getByRole('button', { name: '更多' }).click()
  await app.expectPage('pages/purchaseCenter/orderList')
  // whoever comes back sees newer figures of the same year
  await page.goBack()
  const years = async () => (await app.gateway.calls('orderApi.yearPurchaseNum')).map(({ body }) => body.year)
  // One call for the first view, one for the year picked and one on coming back: with 2025 on the
  // button, 2025, 2020, 2020. The other chart tab must add none. It polls because the last call
  // goes out after the return.
  await expect.poll(years).toEqual([year, year - 5, year - 5])
})

test('figures that could not be read are no zeros; they are read again, and those that the answer lacks are zeros', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  // The two outcomes are used up in order: the refusal meets the opening of the workspace, the
  // empty record meets the reload.
  await app.gateway.next({ call: 'orderApi.statisticsData', outcome: 'refuse', message: '系统繁忙' })
  await app.gateway.next({ call: 'orderApi.statisticsData', outcome: 'emptyRecord' })
  await app.top.getByRole('tab', { name: '业务中心' }).click()
  const figures = app.top.locator('dl').filter({ hasText: /待收款金额|待发货订单数量/ })
  const again = app.top.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await expect(figures.locator('dd')).toHaveText(['/', '/'])
  // Measured while the figures are missing and compared after the reload, so that the page does
  // not jump when they arrive.
  const { height } = (await figures.first().boundingBox())!
  await again.click()
  await expect(figures.locator('dd')).toHaveText(['￥0.00', '0'])
  await expect(again).toBeHidden()
  expect((await figures.first().boundingBox())!.height).toBe(height)
})

test('a company that has nothing yet: lists that are answered with nothing count as empty', async ({ app, page }) => {
  // Login comes before the route below, so it still gets its usual answers.
  await app.login(BUYER)
  const errors: string[] = []
  page.on('pageerror', ({ message }) => errors.push(message))
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  await page.route('**/qvra-*/**', async (route) => {
    if (route.request().resourceType() === 'image') return route.continue()
    const answer = await (await route.fetch()).json()
    // Lists, whether bare or in pages under `records`, become null. Other answers, such as single
    // records, pass unchanged.
    if (Array.isArray(answer.result) || answer.result?.records) answer.result = null
    await route.fulfill({ json: answer })
  })
  await app.open('pages/worktable/index')
  await app.top.getByRole('tab', { name: '控制台' }).click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.open('pages/worktable/applicationCenter')
  await expect(app.top.getByText('可选择应用')).toBeVisible()
  await app.settled()
  // Read last, since the handlers above add to the list for as long as the pages work.
  expect(errors).toEqual([])
})
