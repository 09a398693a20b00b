/*
 * Checks how popups treat the keyboard and the pages around them. Each row of `kinds` becomes a
 * test that opens its popup by keys, tabs about in it, closes it with Escape and looks for the
 * focus on a control that led there, reading the focus in the browser through `focusIn`. The other
 * tests open pages over a popup, press keys too early or twice, and look at the short messages.
 * Answers of the gateway are delayed or withheld by `gateway.next`, which has to be queued before
 * the step that makes the call.
 */
import type { ElementHandle, Page } from '@playwright/test'
import { button, BUYER, expect, field, NOT_CERTIFIED, test } from '../support/app'

/** Each kind of popup: what it is called, who opens it, on which page, and by which controls. */
const kinds: [name: string, phone: string, path: string, query: Record<string, unknown>, ...controls: string[]][] = [
  ['确定退出登录吗？', BUYER, 'pages/my/info', {}, '退出登录'],
  ['编辑的内容还未保存，确认放弃吗', BUYER, 'pages/my/editAddress', { id: '7401' }, '设为默认', '返回'],
  ['地区', BUYER, 'pages/my/editAddress', { id: '7401' }, '地区'],
  ['请选择账号角色', BUYER, 'pages/worktable/userManagement', {}, '筛选', '请选择账号角色'],
  ['驳回原因', BUYER, 'pages/worktable/userManagement', { tabsCurrent_user: 1 }, '驳回'],
  ['确定该公司中标吗?', BUYER, 'pages/worktable/invitationDetails', { id: '6501', detailsType: 3 }, '详情', '确定中标'],
  ['图片', BUYER, 'pages/worktable/invitationDetails', { id: '6501', detailsType: 3 }, '相关图片1'],
  ['评论(3)', BUYER, 'pages/worktable/viewContract', { id: '3031' }, '评论'],
  ['我的企业', BUYER, 'pages/worktable/index', {}, '切换企业'],
  ['快捷新增', BUYER, 'pages/worktable/index', {}, '快捷新增'],
  ['扫一扫', BUYER, 'pages/worktable/index', {}, '扫一扫'],
  ['注销提醒', BUYER, 'pages/my/accountCancel', {}, '同意', '申请注销'],
  ['隐私政策', NOT_CERTIFIED, 'pages/login/index', {}, '《隐私政策》'],
  ['上传照片', NOT_CERTIFIED, 'pages/login/personalCertification', {}, '上传照片'],
]

/** In which popup the focus is: "" on the page itself, and null when it has left the app for the browser. */
const focusIn = (page: Page) =>
  page.evaluate(() => {
    const focused = document.activeElement!
    // The body has the focus when no element does, hence null. A dialog without an `aria-label`
    // would read as "", just like the page.
    return focused === document.body ? null : (focused.closest('[role=dialog]')?.getAttribute('aria-label') ?? '')
  })

for (const [name, phone, path, query, ...controls] of kinds) {
  test(`keys stay in the popup "${name}", and find back`, async ({ app, page }) => {
    await app.login(phone)
    await app.open(path, query)
    await app.settled()
    await page.keyboard.press('Tab')
    const popups = page.getByRole('dialog')
    const openers: ElementHandle[] = []
    for (const control of controls) {
      // With two controls, the second is looked for in the popup that the first has opened, if
      // there is one: 筛选 is pressed on the page, then 请选择账号角色 in the popup above it.
      const on = (await popups.count()) ? popups.last() : app.top
      const button = on.getByRole('button', { name: control })
      // `count()` doesn't wait, so the page has to be settled before each round. Names match in
      // part, hence `first()`.
      const opener = ((await button.count()) ? button : on.getByLabel(control).or(on.getByPlaceholder(control))).first()
      // The element itself is kept, because a locator would be resolved again after the popup has
      // closed and could find nothing or another element.
      openers.push((await opener.elementHandle())!)
      await opener.press('Enter')
      await app.settled()
    }
    const popup = page.getByRole('dialog', { name })
    await expect(popup).toBeVisible()
    await expect.poll(() => focusIn(page)).toContain(name)
    for (let tab = 0; tab < 15; tab++) {
      await page.keyboard.press('Tab')
      // Null passes, as Tab may go on to the browser's own controls; focus on the page below gives
      // "" and fails.
      expect((await focusIn(page)) ?? name).toContain(name)
    }
    await page.keyboard.press('Escape')
    await expect(popup).toBeHidden()
    // One opener is enough: the second of two may have vanished together with the popup it was in.
    await expect
      .poll(() => Promise.all(openers.map((opener) => opener.evaluate((element) => element === document.activeElement))))
      .toContain(true)
    await app.expectPage(path)
  })
}

test('a popup that opens on the page below leaves the keyboard where the user types', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/my/accountCancel')
  await app.top.getByLabel('同意').first().click()
  // Three seconds leave time to open the next page and type there before the question appears.
  await app.gateway.next({ call: 'myApi.applyCancelAccount', outcome: 'slow', delay: 3000 })
  await app.top.getByRole('button', { name: '申请注销' }).click()
  // as a push message does
  await app.open('pages/my/feedbackSuggestion')
  const field = app.top.getByPlaceholder('请输入标题')
  await field.fill('发票')
  // The page with the question is covered, so only its presence is awaited. Without this wait the
  // focus would be checked before anything could take it.
  await page.getByText('注销提醒').waitFor({ state: 'attached' })
  await expect(field).toBeFocused()
})

test('no popup shuts a page for good, wherever the user goes meanwhile', async ({ app, page }) => {
  await app.login(BUYER)
  // Locators are resolved at each use, so this speaks of the page that is on top at that moment.
  const shut = app.top.locator('> [inert]')
  const picture = page.getByRole('dialog', { name: '图片' })
  const question = page.getByRole('dialog', { name: '确定退出登录吗？' })
  await app.open('pages/worktable/invitationDetails', { id: '6501', detailsType: 3 })
  await app.top.getByRole('button', { name: '相关图片1' }).click()
  await expect(picture).toBeVisible()
  // Shows that the locator finds something while a popup is open; otherwise the zeros below would
  // prove nothing.
  await expect(shut).not.toHaveCount(0)

  // as a push message does
  await app.open('pages/my/info')
  await expect(picture).toBeHidden()
  await expect(shut).toHaveCount(0)
  await app.top.getByRole('button', { name: '退出登录' }).click()
  await expect(question).toBeVisible()
  await app.open('pages/my/address')
  await expect(shut).toHaveCount(0)
  // The top page has no popup, so Escape leaves that page and must not answer the question waiting
  // below.
  await page.keyboard.press('Escape')
  await app.expectPage('pages/my/info')
  await expect(question).toBeVisible()
  await expect(shut).not.toHaveCount(0)

  await app.open('pages/my/index')
  await expect(shut).toHaveCount(0)
  await app.open('pages/my/info')
  await expect(shut).toHaveCount(0)
})

test('a second Enter doesn’t answer the question that the first one has opened', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/my/info')
  // keys are held back, too, while the page is being read
  await app.settled()
  await app.top.getByRole('button', { name: '退出登录' }).press('Enter')
  const question = page.getByRole('dialog', { name: '确定退出登录吗？' })
  // The focus is on the dialog itself and not on a button, so the next Enter has nothing to press;
  // Tab then reaches 取消.
  await expect(question).toBeFocused()
  await page.keyboard.press('Enter')
  await page.keyboard.press('Tab')
  await expect(question.getByRole('button', { name: '取消' })).toBeFocused()
  await app.expectPage('pages/my/info')
})

test('a key saves no form that has not been read', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'myApi.addressDetail', outcome: 'slow', delay: 2000 })
  await app.open('pages/my/editAddress', { id: '7401' })
  const save = app.top.getByRole('button', { name: '保存' })
  await save.press('Enter')
  await expect(field(app, '姓名')).not.toHaveValue('')
  await app.settled()
  // The form has been read by now, so a save that was merely put off would show here. The same key
  // then saves exactly once.
  expect(await app.gateway.calls('myApi.updateAddress')).toEqual([])
  await save.press('Enter')
  await expect.poll(async () => (await app.gateway.calls('myApi.updateAddress')).length).toBe(1)
})

test('screen readers hear the short messages, and keys pass them by', async ({ app, page }) => {
  // An alert with a `tabindex` of its own doesn't match, which is how passing it by with keys is
  // checked.
  const message = (text: string) => page.getByRole('alert').and(page.locator(':not([tabindex])')).filter({ hasText: text })
  await app.login(BUYER)
  await app.open('pages/my/info')
  await app.gateway.next({ call: '*', outcome: 'silence', times: 9 })
  await app.open('pages/my/address')
  await expect(message('连接超时')).toBeVisible()
  await app.gateway.reset()

  await app.openTodo('预验收')
  await button(app, '确认').click()
  await expect(message('请先选择是否通过预验收')).toBeVisible()
})
