/*
 * Drives the ways into the app (SMS code, face, registration, the end of a certification) and the
 * ways a session is lost and regained. A test first queues an unusual gateway answer with
 * `app.gateway.next`, then acts on the page that makes the call, so that order matters. Results
 * are read in three places: the page on top, the calls the gateway recorded, and what the app has
 * stored. Several tests leave a page half finished, let the login interrupt it, and check that its
 * text is there again afterwards.
 */
import { APPROVER, BUYER, NOT_CERTIFIED, SELLER, expect, test, told, type App } from '../support/app'

/**
 * A number without an account: face login turns it away as not registered, while registration
 * accepts it.
 */
const NEWCOMER = '13900000077'
/**
 * The one code that passes here, for login and registration alike. Others, such as 111111 or
 * 000000, are answered with 验证码错误.
 */
const CODE = '246810'

test('logging in by SMS code: a wrong code keeps the page, the right one opens the app, and the number is remembered', async ({ app }) => {
  const { top } = app
  await app.open('pages/login/index')
  // Seven digits and an unticked box: a single tap has to show both complaints, so neither check
  // may stop the other.
  await top.getByPlaceholder('请输入手机号码').fill('1380000')
  await top.getByText('验证码登录').click()
  await expect(top.getByText('手机号码不正确')).toBeVisible()
  await expect(top.getByText('请先阅读并同意协议')).toBeVisible()
  // as an address book writes it
  await top.getByPlaceholder('请输入手机号码').fill('+86 138-0000 0001')
  await top.getByRole('checkbox').click()
  // The complaint goes as soon as the box is ticked, without a further tap on the login button.
  await expect(top.getByText('请先阅读并同意协议')).toBeHidden()
  await top.getByText('验证码登录').click()

  await app.expectPage('pages/login/code')
  await top.getByRole('button', { name: '获取验证码' }).click()
  await expect(top.getByText('验证码已发送，可能会有延迟，请耐心等待')).toBeVisible()
  // The country code, hyphen and spaces typed above must be gone by now, because the gateway is
  // given the plain number.
  expect(await app.gateway.bodies('loginApi.getLoginCode')).toEqual([{ phone: BUYER, type: 1 }])
  // `exact` matters because a label is otherwise matched by part of its text, and 获取验证码 contains
  // 验证码.
  const cells = top.getByLabel('验证码', { exact: true })
  await cells.pressSequentially('11111')
  // Five digits send nothing. The sixth sends the login by itself, so this count has to be taken
  // before it is typed.
  expect(await app.gateway.calls('loginApi.loginByMobile')).toHaveLength(0)
  await cells.pressSequentially('1')
  await told(app, '验证码错误')
  await expect(cells).toHaveValue('111111')
  // nobody has to take the wrong one out first
  await cells.pressSequentially(CODE)

  await app.expectPage('pages/transaction/index')
  // A login that succeeds writes the number here, and the login page opened next offers it in
  // masked form.
  expect(await app.stored('phoneList')).toEqual([{ phone: BUYER, fullName: '李婉清', status: 1 }])
  await app.open('pages/login/index')
  await expect(top.getByText('138****0001')).toBeVisible()
  await top.getByText('换号').click()
  await expect(top.getByPlaceholder('请输入手机号码')).toHaveValue('')
})

test('whoever goes back to give another number is not logged in with the first one', async ({ app }) => {
  const { top } = app
  await app.open('pages/login/index')
  await top.getByPlaceholder('请输入手机号码').fill(BUYER)
  await top.getByRole('checkbox').click()
  await top.getByText('验证码登录').click()
  // Holds the answer back for a second, so that the page can be left while the login is under way.
  // It is queued before the typing because the last digit already sends the request.
  await app.gateway.next({ call: 'loginApi.loginByMobile', outcome: 'slow', delay: 1000 })
  // Starts listening before the code is typed and is awaited only after going back, so the
  // response cannot slip past between the two.
  const answered = app.page.waitForResponse(/mobile\/to\/login/)
  await top.getByLabel('验证码', { exact: true }).pressSequentially(CODE)
  await app.page.goBack()
  await answered
  // The answer alone is not enough: the app needs time to react to it, or the checks below would
  // pass before a wrong login could show.
  await app.settled()
  await app.expectPage('pages/login/index')
  expect(await app.stored('userDto')).toBeFalsy()
})

test('a code that is corrected while the wrong one is being checked is sent as well', async ({ app }) => {
  await app.open('pages/login/index')
  await app.top.getByPlaceholder('请输入手机号码').fill(BUYER)
  await app.top.getByRole('checkbox').click()
  await app.top.getByText('验证码登录').click()
  // Half a second in which the first check is still open while the last digit is changed.
  await app.gateway.next({ call: 'loginApi.loginByMobile', outcome: 'slow', delay: 500 })
  const cells = app.top.getByLabel('验证码', { exact: true })
  await cells.pressSequentially('246811')
  // 246811 loses its last digit and becomes 24681, and the 0 makes it 246810, which is `CODE`. The
  // cells are thus complete a second time while the first request is pending.
  await cells.press('Backspace')
  await cells.press('0')
  await app.expectPage('pages/transaction/index')
  // Two requests in this order, no more and no fewer. The other fields of `sendSmsVo` are left out
  // of the comparison.
  expect((await app.gateway.calls('loginApi.loginByMobile')).map(({ body }) => body.sendSmsVo)).toMatchObject([
    { code: '246811' },
    { code: CODE },
  ])
})

test('a code that got no answer is sent again by a tap', async ({ app }) => {
  await app.open('pages/login/index')
  await app.top.getByPlaceholder('请输入手机号码').fill(BUYER)
  // Only the first login call stays unanswered. The tap on 登录 below makes the second one, which is
  // answered normally.
  await app.gateway.next({ call: 'loginApi.loginByMobile', outcome: 'silence' })
  await logInByCode(app)
  await app.top.getByRole('button', { name: '登录', exact: true }).click()
  await app.expectPage('pages/transaction/index')
})

test('a code that was refused can be asked for again after a minute, like every other', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/login/code')
  await app.gateway.next({ call: 'loginApi.getLoginCode', outcome: 'refuse', message: '发送过于频繁' })
  await app.top.getByRole('button', { name: '获取验证码' }).click()
  await told(app, '发送过于频繁')
  // The refusal must start the countdown too, not free the button at once. The pattern takes 50 to
  // 59 seconds, so a slow run still passes.
  await expect(app.top.getByRole('button', { name: /^5\d秒后重新获取$/ })).toBeDisabled()
})

test('who has only a user record left, as on a new phone, is a guest; what is not for guests leads to the login', async ({ app, page }) => {
  await app.login(BUYER)
  await expect(app.top.getByText('行业资讯')).toBeVisible()
  // Takes away the token alone and leaves the user record in place. The reload makes the app read
  // its storage afresh, so it has to judge by the token.
  await page.evaluate(() => localStorage.removeItem('capacitor-storage_Authorization'))
  await page.reload()
  await expect(app.top.getByRole('button', { name: '登录/注册' })).toBeVisible()
  // nor is a form filled in for nothing, though it asks the gateway only at its end
  for (const path of ['pages/purchaseCenter/invoiceInfo', 'pages/my/feedbackSuggestion', 'pages/login/personalCertification'] as const) {
    await app.type(path)
    // Nothing is typed or tapped on these pages, so the way to the login must be taken on opening
    // them.
    await app.expectPage('pages/login/index')
  }
})

/** From the login page, with the number that stands there. */
async function logInByCode({ top }: App) {
  // The box must still be unticked when this helper is called, since a click on a ticked one would
  // take the consent back.
  await top.getByRole('checkbox').click()
  await top.getByText('验证码登录').click()
  // Filling in the whole code sends the login, so no button follows. The helper does not wait for
  // the answer; callers wait for the page they expect.
  await top.getByLabel('验证码', { exact: true }).fill(CODE)
}

test('a guest who founds a company is shown the way to the login, and finds the name again afterwards', async ({ app, page }) => {
  const { top } = app
  // A locator is looked up anew at each use, so this one still works after the page was left and
  // opened again.
  const name = top.getByPlaceholder('请输入工商局注册公司的全名')
  await app.open('pages/worktable/createCompany')
  await name.fill('海门潮声有限公司')
  await top.getByRole('button', { name: '创建', exact: true }).click()
  await expect(page.getByText('您还未登录，请先登录')).toBeVisible()
  // The question comes before the request: a guest's company must not reach the gateway.
  expect(await app.gateway.calls('loginApi.createCompany')).toHaveLength(0)
  await page.getByRole('button', { name: '去登录' }).click()
  await app.expectPage('pages/login/index')
  await page.goBack()
  await app.expectPage('pages/worktable/createCompany')
  await expect(name).toHaveValue('海门潮声有限公司')
  await top.getByRole('button', { name: '创建', exact: true }).click()
  await page.getByRole('button', { name: '去登录' }).click()
  await top.getByPlaceholder('请输入手机号码').fill(BUYER)
  await logInByCode(app)
  // The login leads back to the page that asked for it, not to the transaction page where a plain
  // login ends.
  await app.expectPage('pages/worktable/createCompany')
  await expect(name).toHaveValue('海门潮声有限公司')
})

test('a session that has expired ends on the login page, with the last number at hand', async ({ app }) => {
  // Queued before the login because the pages that open after it make this call on their own.
  await app.gateway.next({ call: 'homeApi.noMessageNum', outcome: 'expire', message: '登录已过期' })
  await app.login(BUYER)
  await told(app, '登录已过期')
  await app.expectPage('pages/login/index')
  // The end of the session clears the user record but not the remembered number, so the same
  // person need not type it again.
  await expect(app.top.getByText('138****0001')).toBeVisible()
  expect(await app.stored('userDto')).toBe('')
})

// The same form is left by an expired session twice: its own user is led back to it, another user
// lands on the transaction page.
for (const [who, phone, where] of [
  ['its user', BUYER, 'pages/my/feedbackSuggestion'],
  ['nobody else', APPROVER, 'pages/transaction/index'],
] as const) {
  test(`what was typed when the session ended waits for ${who}`, async ({ app }) => {
    const { top } = app
    await app.login(BUYER)
    // a login begins with the other company
    await top.getByLabel('切换企业').click()
    await top.getByText('苏州澄禾机电').click()
    await top.locator('.drawer .head').click()
    // The switch has to be through before the form is opened, as the form belongs to the company
    // that is current then.
    await expect(top.getByLabel('切换企业')).toContainText('苏州澄禾机电')
    await app.open('pages/my/feedbackSuggestion')
    await top.getByPlaceholder('请输入标题').fill('发票')
    await top.getByPlaceholder('请输入内容').fill('写了很久的内容')
    await app.gateway.next({ call: 'myApi.addFeedback', outcome: 'expire', message: '登录已过期' })
    await top.getByRole('button', { name: '提交' }).click()
    await app.expectPage('pages/login/index')
    // The login page shows the remembered number, so another one can be typed only after 换号.
    await top.getByText('换号').click()
    await top.getByPlaceholder('请输入手机号码').fill(phone)
    await logInByCode(app)
    await app.expectPage(where)
    // Searches the whole page instead of `top`, so a form left lying beneath the current page
    // would be counted as well.
    await expect(app.page.getByPlaceholder('请输入内容')).toHaveCount(phone === BUYER ? 1 : 0)
    if (phone !== BUYER) return
    // The first change was made by hand above. The second comes from the login, which must restore
    // company 202 before the form is sent again.
    expect((await app.gateway.calls('orderApi.companyChange')).map(({ query }) => query.companyId)).toEqual(['202', '202'])
    await top.getByRole('button', { name: '提交' }).click()
    await told(app, '反馈成功')
    // The first entry is the attempt that met the expired session, the second the one after the
    // login, with the text unchanged.
    expect((await app.gateway.calls('myApi.addFeedback')).map(({ body }) => body.questionDescribe)).toEqual([
      '写了很久的内容',
      '写了很久的内容',
    ])
  })
}

for (const { phone, path, query, call, reopens } of [
  { phone: BUYER, path: 'pages/worktable/userManagement', query: { tabsCurrent_user: 1 }, call: 'orderApi.applyJoin' },
  {
    phone: SELLER,
    path: 'pages/underWay/orderDetailsBusiness',
    query: { id: '3001', type: 'quick' },
    call: 'orderApi.approvePassBin',
    // closes when its text is sent, so that one can look at the order
    reopens: true,
  },
]) {
  test(`what is typed in a dialog outlasts the back key and the session: ${path}`, async ({ app, page }) => {
    const { top } = app
    await app.login(phone)
    await app.open(path, query)
    // Entries already decided may show a disabled 驳回, so the first one that can be pressed is
    // taken. It is a function because one dialog has to be opened twice.
    const openDialog = () => top.getByRole('button', { name: '驳回', disabled: false }).first().click()
    // The two dialogs word their placeholder differently, and the pattern fits both.
    const reason = top.getByPlaceholder(/^请输入(驳回|拒绝)原因$/)
    const answer = (name: string) => top.getByRole('dialog').getByRole('button', { name }).click()
    await openDialog()
    await reason.fill('资料不全')
    await page.goBack()
    // Going back with text in the dialog raises a second dialog. It is found by its name, and 取消
    // keeps the text.
    await page.getByRole('dialog', { name: '编辑的内容还未保存，确认放弃吗' }).getByRole('button', { name: '取消' }).click()

    await app.gateway.next({ call, outcome: 'expire', message: '登录已过期' })
    await answer('确定')
    await app.expectPage('pages/login/index')
    // No number is filled in, because the remembered one already stands on the login page.
    await logInByCode(app)
    await app.expectPage(path)
    if (reopens) await openDialog()
    await expect(reason).toHaveValue('资料不全')
    await answer('确定')
    await expect(reason).toBeHidden()
    // `first` met the expired session and `second` follows the login. They must be equal, and
    // `more` must be empty, so nothing was sent a third time.
    const [first, second, ...more] = await app.gateway.bodies(call)
    expect([second, more]).toEqual([first, []])
    // The two calls need not name the field for the reason alike, so only the values are searched.
    expect(Object.values(second!)).toContain('资料不全')
  })
}

test.describe('face login', () => {
  test.beforeEach(async ({ app }) => {
    await app.open('pages/login/index')
    // With the consent given beforehand, the tests below get past that check and reach the face
    // login itself.
    await app.top.getByRole('checkbox').click()
  })

  for (const [phone, reason] of [
    [NEWCOMER, '当前手机号未进行注册'],
    [NOT_CERTIFIED, '当前手机号未进行认证或认证失败'],
  ] as const) {
    test(`is refused: ${reason}`, async ({ app }) => {
      await app.top.getByPlaceholder('请输入手机号码').fill(phone)
      await app.top.getByText('扫脸登录').click()
      await told(app, reason)
      await app.expectPage('pages/login/index')
    })
  }

  test('fails, may be tried again after 5 seconds, and then opens the app', async ({ app }) => {
    const { top, page } = app
    // Good for one attempt only, so the second recognition gets the normal answer.
    await app.gateway.next({ call: 'loginApi.loginFace', outcome: 'refuse', message: '人脸比对失败，请重试' })
    await top.getByPlaceholder('请输入手机号码').fill(BUYER)
    await top.getByText('扫脸登录').click()
    await page.getByRole('button', { name: '完成识别' }).click()
    await expect(top.getByText('人脸识别失败')).toBeVisible()
    await expect(top.getByRole('button', { name: /重新识别\(\ds\)/ })).toBeDisabled()
    // The exact name does not fit while a countdown such as (3s) is attached, so this click waits
    // until the button is free again.
    await top.getByRole('button', { name: '重新识别', exact: true }).click()
    await page.getByRole('button', { name: '完成识别' }).click()
    await app.expectPage('pages/transaction/index')
    const sent = await app.gateway.calls('loginApi.loginFace')
    // Each attempt needs an id of its own; reusing the first would leave a set of size 1.
    expect(new Set(sent.map(({ body }) => body.certifyId)).size).toBe(2)
  })

  test('left before its end leads back to the login page', async ({ app }) => {
    await app.top.getByPlaceholder('请输入手机号码').fill(BUYER)
    await app.top.getByText('扫脸登录').click()
    await app.expectPage('pages/login/toFace')
    await app.page.getByRole('button', { name: '离开' }).click()
    await app.expectPage('pages/login/index')
    await expect(app.top.getByPlaceholder('请输入手机号码')).toHaveValue(BUYER)
  })
})

test('somebody who is not certified yet is invited to it after a face login, and is logged in all the same', async ({ app }) => {
  // the page takes the number of the running session
  await app.login(NOT_CERTIFIED)
  await app.expectPage('pages/transaction/index')
  await app.open('pages/login/toFace')
  await app.page.getByRole('button', { name: '完成识别' }).click()
  await expect(app.top.getByText('建议您完成个人认证')).toBeVisible()
  // Turning the invitation down by going back must not cost the login.
  await app.page.goBack()
  await app.expectPage('pages/transaction/index')
})

test.describe('registration', () => {
  test.beforeEach(({ app }) => app.open('pages/login/register'))

  test('hands a company name on unchanged, and works again after each refusal', async ({ app }) => {
    const { top } = app
    // Quotes, &, #, %, + and ? have a meaning in JSON or in an address, so a step that escapes
    // badly would cut or change the name.
    const company = '宁波 "R&D" #1 100%+? 有限公司'
    const register = top.getByRole('button', { name: '注册', exact: true })
    await top.getByText('获取验证码').click()
    await expect(top.getByText('手机号不能为空')).toBeVisible()
    await top.getByPlaceholder('请输入手机号').fill(NEWCOMER)
    await top.getByPlaceholder('请输入工商局注册公司的全名').fill(company)
    await app.gateway.next({ call: 'loginApi.sendCode', outcome: 'refuse', message: '发送过于频繁' })
    await top.getByText('获取验证码').click()
    await told(app, '发送过于频繁')
    // Unlike on the login's code page, a refusal starts no countdown here, and the same button
    // works at once. Only the accepted request starts it, with some seconds of tolerance for a
    // slow run.
    await top.getByText('获取验证码').click()
    await expect(top.getByText(/^(60|59|58)s$/)).toBeVisible()
    // Other placeholders begin with 请输入 too, so only the exact text finds the field for the code.
    await top.getByPlaceholder('请输入', { exact: true }).fill('000000')
    await register.click()
    await expect(top.getByText('请先阅读并同意协议')).toBeVisible()
    await top.getByRole('checkbox').click()
    await register.click()
    await told(app, '验证码错误')
    await top.getByPlaceholder('请输入', { exact: true }).fill(CODE)
    // A double click must send one request. With the refused 000000 before it that makes the two
    // counted below; the attempt without consent sent none.
    await register.dblclick()

    await app.expectPage('pages/login/registerAuthentication')
    const sent = await app.gateway.calls('loginApi.registerAuth')
    expect(sent).toHaveLength(2)
    expect(sent[1]!.body).toEqual({
      companyName: company,
      sendSmsVo: { phone: NEWCOMER, type: 2, code: CODE },
      invitationCode: '',
      appId: 'qvra-mall',
    })
    expect(app.page.url()).not.toContain('query')
    // the form could not be sent again
    await app.page.goBack()
    await app.expectPage('pages/transaction/index')
  })

  test('of a number that has an account leads to the login', async ({ app }) => {
    await app.top.getByPlaceholder('请输入手机号').fill(BUYER)
    await app.top.getByText('获取验证码').click()
    await expect(app.top.getByText('该手机号已经注册，是否立即登录?')).toBeVisible()
    // The account is noticed before any code is sent, so nobody gets a message for a registration
    // that cannot happen.
    expect(await app.gateway.calls('loginApi.sendCode')).toHaveLength(0)
    await app.top.getByRole('button', { name: '立即登录' }).click()
    await app.expectPage('pages/login/index')
    await expect(app.top.getByPlaceholder('请输入手机号码')).toHaveValue(BUYER)
  })
})

test('the end of a registration opens the session; without one it leads to the login', async ({ app }) => {
  // What the page needs to open a session. The token encodes the same user and company ids as
  // `userDto`, and the full name holds characters that must survive being handed from page to
  // page.
  const info = {
    token_type: 'Bearer',
    access_token: btoa(JSON.stringify(['1001', '201'])),
    mobile: BUYER,
    userDto: { id: '1001', userName: '李婉清', fullName: '李 & 100% #1', companyId: '201' },
  }
  await app.open('pages/worktable/successCommit', { type: 'register', info })
  await app.top.getByRole('button', { name: '完成' }).click()
  await app.expectPage('pages/transaction/index')
  expect(await app.stored('phoneList')).toEqual([{ phone: BUYER, fullName: '李 & 100% #1', status: 1 }])

  // The same page without `info` has nothing to open a session with, so the same button leads to
  // the login.
  await app.open('pages/worktable/successCommit', { type: 'register' })
  await app.top.getByRole('button', { name: '完成' }).click()
  await app.expectPage('pages/login/index')
})

test('a certification that succeeded goes on by itself after three seconds, but not while another page stands on it', async ({
  app,
  page,
}) => {
  await app.login(BUYER)
  await app.open('pages/worktable/successAuth', { type: 'principal', campanyId: '201' })
  await expect(app.top.getByText('S后自动跳转至企业认证')).toBeVisible()
  await app.open('pages/login/register')
  // Moves the page's clock past the three seconds without real waiting. The page on top must stay,
  // and the certification goes on once it is uncovered.
  await page.clock.runFor(3500)
  await app.expectPage('pages/login/register')
  await page.goBack()
  await app.expectPage('pages/my/auth')
})
