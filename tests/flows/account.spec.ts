/*
 * Goes through what users do with their own account: switching it, changing its number, cancelling
 * it, choosing or joining a company, keeping addresses, sending feedback and saving an invitation.
 * A test logs in, opens pages by their path and works with them by label or button name. Results
 * are read from the page, from the calls recorded at the gateway and from the values that the app
 * has stored on the device. Several tests open a further page first, because going back later has
 * to end there.
 */
import { readFile } from 'node:fs/promises'
import decodeQR from 'qr/decode.js'
import { APPLICANT, BUYER, NOT_CERTIFIED, choose, expect, field, test, told, type App } from '../support/app'

/** Belongs to the buyer's company and holds no todo that only they can do. */
const MEMBER = '13800002718'
const CODE = '246810'

/**
 * Puts a value straight into the app's storage, as JSON under the prefix that Capacitor uses on
 * the web, and reloads so that the app starts with it. The page must already be on the app's
 * address, since `localStorage` belongs to an origin.
 */
async function store({ page }: App, key: string, value: unknown) {
  // The function runs in the browser and can't see the variables of the test, so key and text are
  // handed over as an argument.
  await page.evaluate(([name, text]) => localStorage.setItem(`CapacitorStorage.${name}`, text!), [key, JSON.stringify(value)])
  await page.reload()
}

/**
 * `exact` keeps longer labels that merely contain this word out of the match.
 */
const typeCode = async (app: App) => app.top.getByLabel('验证码', { exact: true }).fill(CODE)

test('another account logs in with the number that was chosen; accounts that are not current can be forgotten', async ({ app }) => {
  const { top, page } = app
  const current = { phone: BUYER, fullName: '李婉清', status: 1 }
  await app.login(BUYER)
  // The order counts for the comparison below: `others[0]` is the member, the account that is kept
  // and switched to later.
  const others = [MEMBER, APPLICANT, NOT_CERTIFIED].map((phone) => ({ phone, fullName: '', status: 0 }))
  await store(app, 'phoneList', [current, ...others])

  await app.open('pages/my/switchAccount')
  // Tapping the account that is logged in must lead nowhere.
  await top.getByText('当前登录').click()
  await app.expectPage('pages/my/switchAccount')
  // the button that takes its place leads back, and the second tap doesn't reach it
  await top.getByRole('button', { name: '管理' }).dblclick()
  // Three boxes for four accounts: the current one can't be picked for removal.
  await expect(top.getByRole('checkbox')).toHaveCount(3)
  await top.getByText('138****0004').click()
  await top.getByText('138****0005').click()
  await top.getByRole('button', { name: '删除账号' }).click()
  await expect(top.getByRole('checkbox')).toHaveCount(1)
  // The accounts ending in 0004 and 0005 are gone; the other two keep their order and their
  // `status`.
  expect(await app.stored('phoneList')).toEqual([current, others[0]])

  await top.getByRole('button', { name: '完成' }).click()
  await top.getByText('切换为此账号').click()
  await app.expectPage('pages/login/index')
  await expect(top.getByText('138****2718')).toBeVisible()
  // Switching ends the session but remembers the chosen number: `login_phone` already holds it for
  // the login page, while `userDto` has been emptied.
  expect(await app.stored('login_phone')).toBe(MEMBER)
  expect(await app.stored('userDto')).toBe('')
  // the session has really ended: a restart finds a guest
  await page.reload()
  await app.open('pages/my/index')
  await expect(top.getByText('点击登录')).toBeVisible()
})

test('the mobile number changes after a code to the new phone and a look at the face; nobody goes on with the old session', async ({
  app,
}) => {
  const { top, page } = app
  const NEW = '13900001234'
  // The new number is already remembered as an account without a name, so the change has to merge
  // two entries into one and not merely rewrite the old one.
  await app.login(MEMBER, () =>
    store(app, 'phoneList', [
      { phone: MEMBER, fullName: '许景行', status: 1 },
      { phone: NEW, fullName: '', status: 0 },
    ]),
  )
  await app.open('pages/my/info')
  await top.getByText('手机号').click()
  await top.getByRole('button', { name: '修改手机号' }).click()
  const number = top.getByPlaceholder('请输入新手机号码')
  // An empty number, one that is too short and the present one are turned down on the phone
  // itself; the count of 0 calls below proves that none of them was looked up.
  for (const [typed, message] of [
    ['', '请输入手机号'],
    ['1390000', '手机号码不正确'],
    [MEMBER, '不能与旧手机号相同'],
  ] as const) {
    await number.fill(typed)
    await top.getByRole('button', { name: '下一步' }).click()
    await expect(top.getByText(message)).toBeVisible()
  }
  expect(await app.gateway.calls('loginApi.isPhoneCheck')).toHaveLength(0)
  // A well-formed number that belongs to another account passes the checks on the phone, so this
  // time the refusal comes from the lookup.
  await number.fill(BUYER)
  await top.getByRole('button', { name: '下一步' }).click()
  await told(app, '该手机号已在平台注册，不可更换!')
  await number.fill('13912341235')
  // it is only looked up, so it may be asked for again without a question
  await app.gateway.next({ call: 'loginApi.isPhoneCheck', outcome: 'silence' })
  await top.getByRole('button', { name: '下一步' }).click()
  await told(app, '连接超时')
  await top.getByRole('button', { name: '下一步' }).click()
  // one digit is wrong, which the user sees while the code is being checked
  await expect(top.getByLabel('验证码')).toBeVisible()
  // The answer is held back for a second, which leaves time to type the code and go back before it
  // arrives.
  await app.gateway.next({ call: 'loginApi.checkCode', outcome: 'slow', delay: 1000 })
  // Waiting starts before the code is typed, because the full code sends the check without a tap.
  // Begun later, it could miss the response.
  const checked = page.waitForResponse((response) => response.url().includes('check/code'))
  await typeCode(app)
  await top.getByLabel('返回').click()
  await checked
  // The late answer belongs to a step the user has left. Once it has been dealt with, the form
  // must still be there with the number as typed, and must not have moved on to the face check.
  await app.settled()
  await app.expectPage('pages/my/editPhone')
  await expect(number).toHaveValue('13912341235')
  await number.fill(NEW)
  await top.getByRole('button', { name: '下一步' }).click()

  await top.getByRole('button', { name: '获取验证码' }).click()
  await expect(top.getByText('短信已发送至139****1234')).toBeVisible()
  // Without a name, `calls` gives the calls of every kind. The filter leaves those with `type` 3
  // for the new number, and a single tap may cause only one.
  expect((await app.gateway.calls()).filter(({ body }) => body.type === 3 && body.phone === NEW)).toHaveLength(1)
  await typeCode(app)
  await app.expectPage('pages/login/faceAuth')
  await page.getByRole('button', { name: '离开' }).click()
  // the code still stands there
  await app.expectPage('pages/my/editPhone')
  // Going on works at once, without typing the code or asking for a new one.
  await top.getByRole('button', { name: '下一步' }).click()
  await page.getByRole('button', { name: '完成识别' }).click()
  await expect(top.getByText('修改成功')).toBeVisible()
  // also for users who close the app now
  expect(await app.stored('login_phone')).toBe(NEW)
  // Two entries have become one: the new number takes over the name of the old account, and its
  // own nameless entry is dropped.
  expect(await app.stored('phoneList')).toEqual([{ phone: NEW, fullName: '许景行', status: 1 }])
  // The way back must not lead into pages of the old session; it ends at the login, which already
  // shows the new number.
  await page.goBack()
  await app.expectPage('pages/login/index')
  await expect(top.getByText('139****1234')).toBeVisible()
  expect(await app.stored('userDto')).toBe('')
  await app.login(NEW)
  await app.open('pages/my/info')
  await expect(top.getByText('许景行')).toBeVisible()
})

test('a super administrator is kept from cancelling the account', async ({ app }) => {
  const { top } = app
  await app.login(BUYER)
  await app.open('pages/my/accountCancel')
  await top.getByRole('button', { name: '申请注销' }).click()
  await expect(top.getByText('请先阅读并同意协议')).toBeVisible()
  // The agreement is checked before anything is asked of the gateway, so the first tap has sent no
  // call.
  expect(await app.gateway.calls('myApi.applyCancelAccount')).toHaveLength(0)
  await top.getByRole('checkbox').click()
  await top.getByRole('button', { name: '申请注销' }).click()
  // The names are listed with a comma after each, the last one included, and the sentence goes on
  // directly behind it. The second name also carries `&`, `#` and full-width brackets.
  const companies = '澜舟精工有限公司,苏州澄禾机电&自动化（#2 厂）有限公司,'
  await expect(top.getByText(`您的注销对${companies}公司影响较大，建议您先至pc端完成变更企业超级管理员后再注销。`)).toBeVisible()
  await expect(top.getByRole('button', { name: '继续注销' })).toBeDisabled()
})

test('a cancelled account is gone, and a failure leaves the user logged in', async ({ app }) => {
  const { top, page } = app
  await app.login(MEMBER)
  await app.open('pages/my/accountCancel')
  await top.getByRole('checkbox').click()
  await top.getByRole('button', { name: '申请注销' }).click()
  await expect(top.getByText('您是澜舟精工有限公司的项目部')).toBeVisible()
  await top.getByRole('button', { name: '继续注销' }).click()

  await app.expectPage('pages/my/cancelCode')
  // Submitting without a code must stop with a message before the last question appears.
  await top.getByRole('button', { name: '提交' }).click()
  await told(app, '请输入验证码')
  await typeCode(app)
  // the way back is a no to the last question
  await top.getByRole('button', { name: '提交' }).click()
  await expect(top.getByRole('button', { name: '暂不注销' })).toBeVisible()
  await page.goBack()
  await expect(top.getByRole('button', { name: '暂不注销' })).toBeHidden()
  await app.expectPage('pages/my/cancelCode')
  // Runs the whole confirmation from the code page. The code isn't typed again, so it has to
  // survive each failed attempt for the next one to work.
  const cancel = async () => {
    await top.getByRole('button', { name: '提交' }).click()
    await top.getByRole('button', { name: '继续注销' }).click()
  }
  // Three attempts follow: no answer, a refusal and a success. The first failure shows only a
  // message; the second opens a notice that has to be closed before the button can be reached
  // again.
  await app.gateway.next({ call: 'myApi.applyCancelSubmit', outcome: 'silence' })
  await cancel()
  await told(app, '连接超时')
  await app.gateway.next({ call: 'myApi.applyCancelSubmit', outcome: 'refuse', message: '系统繁忙' })
  await cancel()
  await expect(top.getByText('您的注销出现异常，无法正常进行注销')).toBeVisible()
  await top.getByRole('button', { name: '关闭' }).click()
  await cancel()
  await app.expectPage('pages/my/index')
  await expect(top.getByText('点击登录')).toBeVisible()

  // the number is free again, for somebody who knows nothing of the old account
  await app.login(MEMBER)
  await app.open('pages/my/info')
  // The old name is gone. The new account is called after the last four digits of its number:
  // 13800002718 gives 2718.
  await expect(top.getByText('用户2718')).toBeVisible()
})

test('another company becomes the default one; a refusal changes nothing', async ({ app }) => {
  const { top, page } = app
  await app.login(BUYER)
  await app.open('pages/my/company')
  // Finds a row by part of the company's name. It is looked up at each use, so the same call shows
  // the state before and after the change.
  const row = (name: string) => top.locator('.van-cell').filter({ hasText: name })
  await expect(row('澜舟精工')).toContainText('默认公司')
  await row('苏州澄禾').click()
  await app.gateway.next({ call: 'myApi.setDefaultCompany', outcome: 'refuse', message: '系统繁忙' })
  await top.getByRole('button', { name: '设为默认企业' }).click()
  // After the refusal the button must still offer the change, as the next tap uses it again.
  await told(app, '系统繁忙')
  await top.getByRole('button', { name: '设为默认企业' }).click()
  await expect(top.getByRole('button', { name: '已设为默认企业' })).toBeDisabled()
  await page.goBack()
  await expect(row('苏州澄禾')).toContainText('默认公司')
  // Both rows are checked, since the mark has to move: adding it to the new company without taking
  // it from the old would leave two defaults.
  await expect(row('澜舟精工')).not.toContainText('默认公司')
})

test('one applies to the company that was chosen, never to one whose name has been changed since', async ({ app }) => {
  const { top } = app
  await app.login(APPLICANT)
  // Opened first so that the company page lies under the form; the arrow at the end has to come
  // out there.
  await app.open('pages/my/company')
  await app.open('pages/my/applyToJoinTheCompany')
  const name = top.getByPlaceholder('请输入')
  const apply = () => top.getByRole('button', { name: '申请加入' }).click()

  await name.fill('没有这家公司')
  // Leaving the field is enough to look the name up. Pressing Enter and tapping the search button
  // are tried further down and must do the same.
  await name.blur()
  await expect(top.getByText('该企业不存在')).toBeVisible()
  await apply()
  await told(app, '该企业不存在')

  await name.fill('澜舟')
  await name.press('Enter')
  await top.getByRole('button', { name: '确认' }).click()
  // Confirming the match replaces the typed part of the name with the full one.
  await expect(name).toHaveValue('澜舟精工有限公司')
  await expect(top.getByText('该企业已在平台注册且已认证')).toBeVisible()
  await apply()
  await expect(top.getByText('请选择加入理由')).toBeVisible()

  // Typing over the name withdraws the company chosen before, along with the note about it.
  // Cancelling the new choice empties the field, so applying finds no company and can't fall back
  // on the earlier one.
  await name.fill('宁波')
  await expect(top.getByText('该企业已在平台注册且已认证')).toBeHidden()
  await name.blur()
  await top.getByRole('button', { name: '取消' }).click()
  await expect(name).toHaveValue('')
  await apply()
  await told(app, '请选择企业')

  await name.fill('宁波')
  await top.getByRole('button', { name: '搜索企业' }).click()
  await top.getByRole('button', { name: '确认' }).click()
  await top.getByText('加入理由', { exact: true }).click()
  await top.getByRole('button', { name: '确认' }).click()
  await apply()
  await expect(top.getByText('可至消息中心查看企业管理员审核结果')).toBeVisible()
  const sent = await app.gateway.calls('myApi.joinCompany')
  // Applying was tried four times, but only the last attempt was complete. The list of all calls
  // therefore holds one body, with the id of the company that was confirmed last.
  expect(sent.map(({ body }) => body)).toEqual([{ companyId: '203', companyName: '宁波远岚贸易有限公司', joinReason: '我是该企业员工' }])
  // the arrow skips the form, which has been sent
  await top.getByRole('button', { name: '返回' }).first().click()
  await app.expectPage('pages/my/company')
})

test('addresses are added, changed and removed; a refusal keeps what was typed', async ({ app }) => {
  const { top } = app
  await app.login(BUYER)
  await app.open('pages/my/address')
  const cards = top.locator('article')
  await expect(cards).toHaveCount(3)
  await top.getByRole('button', { name: '新增地址' }).click()
  // An address that hasn't been saved yet offers nothing to remove.
  await expect(top.getByRole('button', { name: '删除' })).toBeHidden()
  await top.getByRole('button', { name: '保存' }).click()
  // A single tap on save has to mark all four empty fields, not just the first.
  for (const message of ['请输入收货人', '请输入手机号', '请选择地区', '请输入详细地址']) await expect(top.getByText(message)).toBeVisible()

  await field(app, '姓名').fill('林 & 疏桐')
  await field(app, '手机号').fill('13800002717')
  await choose(app, '地区')
  await expect(field(app, '地区')).toHaveValue('北京市/北京市/东城区')
  await field(app, '详细地址').fill('东直门内大街 1 号\n"#2" 楼')
  await top.getByRole('switch').click()
  // Refused once, then saved by a second tap with nothing filled in again, which works only if the
  // form has kept its content.
  await app.gateway.next({ call: 'myApi.addAddress', outcome: 'refuse', message: '系统繁忙' })
  await top.getByRole('button', { name: '保存' }).click()
  await told(app, '系统繁忙')
  await top.getByRole('button', { name: '保存' }).click()
  await told(app, '添加成功')
  await app.expectPage('pages/my/address')
  // The address was typed with a line break. `toContainText` treats any run of white space as one
  // space, so the text matches on one line.
  await expect(cards.last()).toContainText('东直门内大街 1 号 "#2" 楼')
  // there is one default address
  await expect(cards.filter({ hasText: '默认' })).toHaveCount(1)
  // The switch was turned on for the new address, so the mark has moved here from the one that had
  // it.
  await expect(cards.last()).toContainText('默认')

  await cards.last().getByRole('button', { name: '编辑地址' }).click()
  await expect(field(app, '姓名')).toHaveValue('林 & 疏桐')
  await field(app, '手机号').fill('13800002718')
  await app.gateway.next({ call: 'myApi.updateAddress', outcome: 'silence' })
  await top.getByRole('button', { name: '保存' }).click()
  await told(app, '连接超时')
  // a change may be sent twice without a question
  await top.getByRole('button', { name: '保存' }).click()
  await app.expectPage('pages/my/address')
  // The asterisks are escaped because they are meant literally, and `\s*` allows for any gap
  // between number and mark. The changed address has to remain the default one.
  await expect(cards.last()).toContainText(/138\*\*\*\*2718\s*默认/)

  await cards.last().getByRole('button', { name: '编辑地址' }).click()
  await top.getByRole('button', { name: '删除' }).click()
  await top.getByRole('button', { name: '确定' }).click()
  await app.expectPage('pages/my/address')
  // Three at the start, one added and the same one removed again.
  await expect(cards).toHaveCount(3)
})

test('an address that could not be read is read again, and what was typed meanwhile stays', async ({ app }) => {
  await app.login(BUYER)
  // The refusal has to be waiting before the page opens, since the page reads the address at once.
  await app.gateway.next({ call: 'myApi.addressDetail', outcome: 'refuse' })
  await app.open('pages/my/editAddress', { id: '7401' })
  const again = app.top.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await app.top.getByLabel('姓名').fill('仓库值班室')
  await again.click()
  // The second reading fills the number, which was still empty, but must not overwrite the name
  // typed in the meantime.
  await expect(app.top.getByLabel('手机号')).toHaveValue(BUYER)
  await expect(app.top.getByLabel('姓名')).toHaveValue('仓库值班室')
})

test('an address is filled in by keys alone', async ({ app, page }) => {
  const { top } = app
  await app.login(BUYER)
  await app.open('pages/my/address')
  await top.getByRole('button', { name: '编辑地址' }).first().press('Enter')
  await expect(field(app, '地区')).toHaveValue('浙江省/宁波市/鄞州区')
  // Tab moves from the number to the region field, and Enter opens the choice there, without a
  // pointer.
  await top.getByLabel('手机号').press('Tab')
  await page.keyboard.press('Enter')
  await top.getByRole('button', { name: '镇海区' }).press('Enter')
  await top.getByRole('button', { name: '确认' }).press('Enter')
  await expect(field(app, '地区')).toHaveValue('浙江省/宁波市/镇海区')
  // When the choice closes, the focus has to return to its field; otherwise somebody using keys
  // would lose their place in the form.
  await expect(field(app, '地区')).toBeFocused()
  await top.getByRole('switch').press('Space')
  await expect(top.getByRole('switch')).not.toBeChecked()
})

test('an address keeps its postal code only as long as its region', async ({ app }) => {
  const { top } = app
  await app.login(BUYER)
  await app.open('pages/my/address')
  const card = top.locator('article').first()
  await expect(card).toContainText('鄞州区 315100')
  // The order matters: the first pass picks the same region again and leaves it unchanged, so the
  // second still starts from 鄞州区. The code 315100 has to survive the first pass. After the second,
  // `(?! \d)` demands that no space and digit follow the new region.
  for (const [area, shown] of [
    ['鄞州区', /鄞州区 315100/],
    ['镇海区', /镇海区(?! \d)/],
  ] as const) {
    await card.getByRole('button', { name: '编辑地址' }).click()
    await expect(field(app, '地区')).toHaveValue(/鄞州区/)
    await top.getByLabel('地区').click()
    await top.getByRole('button', { name: area }).click()
    await top.getByRole('button', { name: '确认' }).click()
    await top.getByRole('button', { name: '保存' }).click()
    await app.expectPage('pages/my/address')
    await expect(card).toContainText(shown)
  }
})

test('the address book chooses for a shipment only when it was asked to', async ({ app }) => {
  const { top } = app
  await app.login(BUYER)
  // Gives the address book a page to lie on, which the last step comes back to.
  await app.open('pages/my/info')
  await app.open('pages/my/address')
  // Opened without a `type`, the book is only for looking after addresses, so tapping one must not
  // close it.
  await top.getByText('新碶街道明州路 301 号').click()
  await app.expectPage('pages/my/address')
  await app.open('pages/my/address', { type: 'delivery' })
  // Editing from a book that was opened for choosing leads to the form and back, without counting
  // as a choice.
  await top.getByRole('button', { name: '编辑地址' }).first().click()
  await app.expectPage('pages/my/editAddress')
  await app.page.goBack()
  await top.getByText('新碶街道明州路 301 号').click()
  await expect(top.getByText('新碶街道明州路 301 号')).toBeVisible()
  // The plain book lay under the one opened for choosing. Choosing closed the upper one, so a
  // single step back reaches the user's details; had it stayed open, this step would only reach
  // the plain book.
  await app.page.goBack()
  await app.expectPage('pages/my/info')
})

test('feedback is kept through a refusal, and found again with its answers', async ({ app }) => {
  const { top, page } = app
  await app.login(BUYER)
  await app.open('pages/my/index')
  await app.open('pages/my/feedbackSuggestion')
  await top.getByPlaceholder('请输入标题').fill('导出 <b>订单</b>')
  await top.getByPlaceholder('请输入内容').fill('第一行\n第二行 & 更多')
  await app.gateway.next({ call: 'myApi.addFeedback', outcome: 'silence' })
  await top.getByRole('button', { name: '提交' }).click()
  await told(app, '连接超时')
  // Unlike a changed address, feedback sent twice could exist twice, so after a lost answer the
  // app asks before it sends again.
  const question = page.getByRole('dialog').filter({ hasText: '可能已经成功' })
  await top.getByRole('button', { name: '提交' }).click()
  await question.getByRole('button', { name: '取消' }).click()
  await expect(question).toBeHidden()
  // Cancelling has sent nothing: the one call is the first, which got no answer.
  expect(await app.gateway.calls('myApi.addFeedback')).toHaveLength(1)
  await top.getByRole('button', { name: '提交' }).click()
  await question.getByRole('button', { name: '确定' }).click()
  await told(app, '反馈成功')
  await app.expectPage('pages/my/index')

  await app.open('pages/my/historyFeedback')
  const cards = top.locator('article')
  await expect(cards.first()).toContainText('导出 <b>订单</b>')
  await expect(cards.first()).toContainText('回复(0)')
  // Bringing the last card into view takes the list to its bottom, so that rows still to come can
  // load before the count is compared.
  await cards.last().scrollIntoViewIfNeeded()
  await expect(cards).toHaveCount(14)
  await cards.filter({ hasText: '提个小建议' }).first().click()
  await expect(cards.last()).toContainText('平台客服')
  // texts of people are never run
  expect(await page.evaluate(() => 'hostile' in window)).toBe(false)
})

test('the saved invitation is the user’s own, with a code that leads to the app', async ({ app, baseURL }) => {
  const { top, page } = app
  await app.login(BUYER)
  // Stores an invitation of somebody else before the page opens. The page has to show the name of
  // the user who is logged in, not what lies there.
  await store(app, 'inviteObj', { fullName: '周予安', mobile: '13800000002', invitationCode: 'OTHER' })
  await app.open('pages/my/inviteFriends')
  await expect(top.getByText('姓名：李婉清')).toBeVisible()
  await expect(top.getByText('OTHER')).toBeHidden()

  // The wait begins before the tap, as a download that starts at once would otherwise be missed.
  const download = page.waitForEvent('download')
  await top.getByRole('button', { name: '保存图片' }).click()
  await told(app, '图片已保存至相册')
  const file = await readFile(await (await download).path())
  // The browser decodes the picture, as the test itself has no canvas. The file travels there as a
  // data address, because the page can't read the path on disk.
  const picture = await page.evaluate(
    async (address) => {
      const image = await createImageBitmap(await (await fetch(address)).blob())
      // Half the width and half the height leave a quarter of the pixels to hand back.
      const canvas = new OffscreenCanvas(image.width / 2, image.height / 2)
      const pen = canvas.getContext('2d')!
      pen.drawImage(image, 0, 0, canvas.width, canvas.height)
      // The pixels are spread into a plain array to cross from the page to the test, where they
      // become a `Uint8ClampedArray` again for the decoder.
      return { width: canvas.width, height: canvas.height, data: [...pen.getImageData(0, 0, canvas.width, canvas.height).data] }
    },
    `data:image/png;base64,${file.toString('base64')}`,
  )
  expect(decodeQR({ ...picture, data: Uint8ClampedArray.from(picture.data) })).toBe(`${baseURL}/appDownload`)
})
