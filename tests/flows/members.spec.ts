import type { Locator, Page } from '@playwright/test'
import { APPLICANT, BUYER, SELLER, button, choose, expect, loseAnswer, test, title, told } from '../support/app'

/**
 * Drags with the real mouse from one element to the middle of another. The target must be visible,
 * otherwise `boundingBox` gives null and the destructuring throws. The ten steps produce moves in
 * between, which code following the pointer needs in order to notice a drag.
 */
async function drag(page: Page, from: Locator, to: Locator) {
  const { x, y, width, height } = (await to.boundingBox())!
  await from.hover()
  await page.mouse.down()
  await page.mouse.move(x + width / 2, y + height / 2, { steps: 10 })
  await page.mouse.up()
}

test('the application grid: dragged, changed, refused, saved, and the worktable shows it', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  await app.top.getByRole('button', { name: '全部应用' }).click()
  await app.expectPage('pages/worktable/applicationCenter')
  const tile = (name: string) => app.top.getByText(name, { exact: true })

  // the first touch takes hold of an entry, and whoever drags is editing
  await drag(page, tile('待办事项'), tile('进行中的'))
  await app.top.getByRole('button', { name: '添加审批设置' }).click()
  // The block is full at 11 entries, so the addition is refused until 采购订单 has been removed.
  await told(app, '首页区块最多添加11个应用，超出部分请先移除后再添加')
  await app.top.getByRole('button', { name: '移除采购订单' }).click()
  await app.top.getByRole('button', { name: '添加审批设置' }).click()

  // A refused save must keep both the page and the edits, since the second tap on 保存 sends them
  // without anything being done again.
  await app.gateway.next({ call: 'orderApi.saveAppList', outcome: 'refuse', message: '系统繁忙' })
  await app.top.getByRole('button', { name: '保存' }).click()
  await told(app, '系统繁忙')
  await app.expectPage('pages/worktable/applicationCenter')
  await app.top.getByRole('button', { name: '保存' }).click()

  await app.expectPage('pages/worktable/index')
  const shortcuts = app.top.locator('section').filter({ hasText: '我的常用' })
  // The pattern shows both edits: 待办事项 now stands behind 进行中的, where it was dropped, and 审批设置
  // follows 用户管理.
  await expect(shortcuts).toContainText(/待审批\s*进行中的\s*待办事项\s*发货管理.*用户管理\s*审批设置/)
})

test('the application grid asks before edits are left behind', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/applicationCenter')
  // a long press begins the editing. The mark that comes under the finger removes nothing when that is lifted
  const { x, y, width } = (await app.top.locator('.cell', { hasText: '待审批' }).boundingBox())!
  await app.takesTouches()
  // Playwright's own touchscreen can only tap. Holding a finger down takes the browser's debugging
  // protocol, which ties this test to Chromium.
  const finger = await page.context().newCDPSession(page)
  // The finger lands 18 pixels right of the middle and 14 below the upper edge, where the remove
  // mark is about to appear.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + width / 2 + 18, y: y + 14 }] })
  await page.clock.runFor(500)
  await expect(app.top.getByRole('button', { name: '移除待审批' })).toBeVisible()
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  // This click also proves that lifting the finger removed nothing, for otherwise there would be
  // no such button left.
  await app.top.getByRole('button', { name: '移除待审批' }).click()
  const question = page.getByText('编辑的内容还未保存，是否要保存')

  // a second tap on the phone's back key does not throw the edits away
  await page.goBack()
  await expect(question).toBeVisible()
  await page.goBack()
  await expect(question).toBeHidden()
  // The entry is still marked as removed, so the second back key closed only the question and kept
  // the edits.
  await expect(app.top.getByRole('button', { name: '添加待审批' })).toBeVisible()

  await app.top.getByLabel('返回').click()
  await page.getByRole('button', { name: '不保存' }).click()
  await app.expectPage('pages/worktable/index')
  await expect(app.top.getByText('待审批')).toBeVisible()
  // Dropping the edits must not reach the gateway, and the worktable shows the entry again.
  expect(await app.gateway.calls('orderApi.saveAppList')).toEqual([])
})

test('a worktable that could not be read cannot be overwritten', async ({ app }) => {
  await app.login(BUYER)
  // both lists of the page, twice
  await app.gateway.next({ call: 'orderApi.applicationconfigData', outcome: 'refuse', times: 4 })
  await app.open('pages/worktable/applicationCenter')
  // The opening used up two of the four refusals, and this tap reads both lists again and uses up
  // the rest. Without the lists there is nothing to edit, so 保存 must not appear.
  await app.top.getByRole('button', { name: '管理' }).click()
  await expect(app.top.getByRole('button', { name: '保存' })).toBeHidden()
  // The third reading succeeds, and only now does the editing begin.
  await app.top.getByRole('button', { name: '管理' }).click()
  await expect(app.top.getByRole('button', { name: '移除待办事项' })).toBeVisible()
})

test('a request to join is decided, and the worktable below knows it', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/index')
  await app.top.getByRole('tab', { name: '控制台' }).click()
  await app.top.getByRole('tab', { name: '申请加入' }).click()
  await app.top.getByRole('button', { name: '查看全部' }).click()
  await app.expectPage('pages/worktable/userManagement')

  const request = app.top.getByRole('article').filter({ hasText: '罗一舟' })
  await request.getByRole('button', { name: '同意' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(request).toContainText('审核通过')
  await expect(app.top.getByRole('tab', { name: '申请加入' })).toContainText('1')
  await app.top.getByRole('tab', { name: '用户列表' }).click()
  // The list holds 14 members at the start, and the accepted one makes 15.
  await expect(app.top.getByRole('tab', { name: '用户列表(15)' })).toBeVisible()

  await app.top.getByLabel('返回').click()
  // The worktable was opened before the decision and lay beneath this page, so it has to bring its
  // number up to date when it is uncovered.
  await expect(app.top.getByRole('tab', { name: '申请加入' })).toContainText('1')
})

test('the list of members: a refused page is asked for again, a filter starts from the first page', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/userManagement')
  const people = app.top.getByRole('link')
  await expect(people).toHaveCount(10)

  // Queued after the first ten have arrived, so that the refusal meets the second page, which
  // scrolling to the end asks for.
  await app.gateway.next({ call: 'orderApi.userManagementData', outcome: 'refuse', message: '系统繁忙' })
  await people.last().scrollIntoViewIfNeeded()
  await told(app, '系统繁忙')
  await app.top.getByRole('button', { name: '加载更多' }).click()
  await expect(people).toHaveCount(14)
  // Index 10 is the first entry of the second page. Its name shows that the repeated request
  // fetched the refused page and did not skip it.
  await expect(people.nth(10)).toContainText('江临川')

  await app.top.getByLabel('筛选').click()
  await choose(app, page.getByPlaceholder('请选择账号角色'), '采购部')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(people).toHaveCount(4)
  const { query, body } = (await app.gateway.calls('orderApi.userManagementData')).at(-1)!
  // Two pages had been loaded, yet the filter must ask for page 1, or its first matches would be
  // missing.
  expect([query.pageNum, body]).toEqual(['1', { roleIdList: ['601'] }])
  // the filter goes with the tab, and so does its number
  await expect(app.top.getByRole('tab', { name: '用户列表(4)' })).toBeVisible()
  await app.top.getByRole('tab', { name: '申请加入' }).click()
  // The exact name no longer carries a number in brackets, which shows that the filter's count is
  // gone.
  await app.top.getByRole('tab', { name: '用户列表', exact: true }).click()
  await expect(people).toHaveCount(10)
  await app.top.getByLabel('筛选', { exact: true }).click()
  await expect(page.getByPlaceholder('请选择账号角色')).toHaveValue('')
})

test('a late answer does not show up in the list that was opened since', async ({ app }) => {
  await app.login(BUYER)
  // Keeps the list of users loading for 1.5 seconds, long enough to change the tab before it
  // arrives.
  await app.gateway.next({ call: 'orderApi.userManagementData', outcome: 'slow', delay: 1500 })
  await app.open('pages/worktable/userManagement')
  // Set up before the tab is changed, so that the late response is caught even if it comes early.
  const late = app.page.waitForResponse(/select\/user\/page/)
  // the loading mask takes taps, but not those of a script or of a finger that was quicker
  await app.top.getByRole('tab', { name: '邀请加入' }).dispatchEvent('click')
  await expect(app.top.getByRole('heading', { name: '陈旧年' })).toBeVisible()
  await late
  // Three invitations and nothing else: users from the late answer must not be added to them.
  await expect(app.top.getByRole('article')).toHaveCount(3)
  // The whole text is compared, so a number taken over from the late answer would fail here.
  await expect(app.top.getByRole('tab', { name: '用户列表' })).toHaveText('用户列表')
})

test('the switch of a member shows what the gateway holds', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/userManagement')
  await app.top.getByRole('link').filter({ hasText: '顾明川' }).click()
  const enabled = app.top.getByRole('switch')
  await expect(enabled).toBeChecked()

  await app.gateway.next({ call: 'orderApi.editUserStatus', outcome: 'refuse', message: '暂时无法停用' })
  await enabled.click()
  await told(app, '暂时无法停用')
  // A refused change must put the switch back to what it was before the tap.
  await expect(enabled).toBeChecked()
  // Here the page gets no answer although the gateway has made the change. The switch must end up
  // off, so it cannot simply fall back to its earlier position as after a refusal.
  await loseAnswer(page, '**/change/user/status?*')
  await enabled.click()
  await expect(app.top.getByText('未启用')).toBeVisible()
  await expect(enabled).not.toBeChecked()

  await app.top.getByLabel('返回').click()
  await app.top.getByRole('link').filter({ hasText: '李婉清' }).first().click()
  await expect(app.top.getByText('超级管理员')).toBeVisible()
  // The super administrator cannot be disabled, so the switch does not react at all.
  await expect(app.top.getByRole('switch')).toBeDisabled()
})

test('people are invited: a refusal keeps the list, and whoever was asked stands among the invitations', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/userManagement', { tabsCurrent_user: 2 })
  await app.top.getByRole('button', { name: '邀请', exact: true }).click()
  await app.expectPage('pages/worktable/inviteUser')
  const send = app.top.getByRole('button', { name: '确认邀请' })
  const dialog = page.getByRole('dialog')
  // Does not wait for the dialog to close, because a wrong number keeps it open. The caller can
  // then correct the number while the name still stands there.
  const add = async (phone: string, name: string) => {
    await app.top.getByRole('button', { name: '添加' }).click()
    await dialog.getByPlaceholder('请输入手机号').fill(phone)
    await dialog.getByPlaceholder('请输入姓名').fill(name)
    await dialog.getByRole('button', { name: '确定' }).click()
  }
  await expect(send).toBeDisabled()

  // One digit short, so the dialog must complain and stay.
  await add('1391234567', '白术 & 子')
  await expect(dialog.getByText('手机号码不正确')).toBeVisible()
  await dialog.getByPlaceholder('请输入手机号').fill('13912345678')
  await dialog.getByRole('button', { name: '确定' }).click()
  await add('13800002716', '顾明川')

  // going back asks before the collected people are lost
  await app.top.getByLabel('返回').click()
  await dialog.filter({ hasText: '编辑的内容还未保存' }).getByRole('button', { name: '取消' }).click()

  // he is a member already
  await send.click()
  // The refusal names the number concerned and leaves the list as it is, so only that person has
  // to be taken out before sending again.
  await told(app, '13800002716 已是企业成员')
  await app.top.getByRole('button', { name: '编辑' }).click()
  await app.top.getByRole('checkbox', { name: '顾明川' }).click()
  await app.top.getByRole('button', { name: '删除' }).click()
  await send.click()

  await expect(app.top.getByText('你的邀请已发出')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).last().click()
  await app.expectPage('pages/worktable/userManagement')
  await expect(app.top.getByRole('article').first()).toContainText('白术 & 子')
})

test('a newcomer asks to join, is accepted, and a moment later has a role and what waits for it', async ({ app, page }) => {
  await app.login(APPLICANT)
  // Sends the request to join straight to the gateway, since the form is not what is tested here.
  // It has to come while the applicant is logged in.
  await app.gateway.ask('myApi.joinCompany', { body: { companyId: '201', companyName: '', joinReason: '新同事' } })
  await app.login(BUYER)
  await app.openTodo('陆晚舟')
  await button(app, '同意').click()
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await title(app, '同意成功')
  await app.gateway.moment()

  await app.login(APPLICANT)
  await expect(app.top.getByLabel('切换企业')).toContainText('澜舟精工有限公司')
  await app.openTodo('供应商已提供报价单')
  // An enabled button shows that the new member has a role that may order, beyond merely belonging
  // to the company.
  await expect(button(app, '下订单')).toBeEnabled()
})

test('what a setting needs from a computer is there a moment after its todo was read, and the todo ends', async ({ app }) => {
  await app.login(SELLER)
  await app.openTodo('设置财务审批')
  await button(app, '现在去设置').click()
  await expect(app.top.getByText('需配置出纳主管角色')).toBeVisible()
  await app.openTodo('设置用印审批')
  await expect(button(app, '请至PC端操作')).toBeDisabled()
  await app.gateway.moment()

  await app.openTodo('设置财务审批')
  await button(app, '现在去设置').click()
  await expect(app.top.getByText('出纳主管')).toBeVisible()
  await button(app, '保存设置').click()
  await title(app, '设置成功')
  await app.openTodo('设置用印审批')
  await app.top.getByText('自动审批').click()
  await button(app, '保存设置').click()
  await title(app, '设置成功')

  await app.open('pages/enterpriseAssistant/index')
  await expect(app.top.locator('.todo').first()).toBeVisible()
  await app.settled()
  await expect(app.top.locator('.todo', { hasText: /设置(财务|用印)审批/ })).toHaveCount(0)
})
