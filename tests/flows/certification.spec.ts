/*
 * Follows people and companies through certification: registering, photos of identity cards, the
 * letter of authority, the face check and the platform's own look at it. Uploads, recognition and
 * answers are served through `app.gateway`, which can be told to be slow, silent or refusing; that
 * has to be arranged before the step that triggers the call. Many tests leave a form halfway and
 * open it again, to see what a draft has kept. `page` is used for what lies outside the top page,
 * such as dialogs and the face check.
 */
import { APPLICANT, BUYER, NOT_CERTIFIED, REFUSED, attach, expect, field, fieldRow, fileOf, test, told } from '../support/app'

/**
 * Two tests register this number, so each must start from data in which it is still free.
 */
const NEWCOMER = '13900000088'

test('a registration with a company: the letter, both forms and the face lead to the home tab', async ({ app }) => {
  const { top, page } = app
  // The name holds an ampersand, quotation marks, a percent sign and a hash, and is expected
  // unchanged in the greeting, on the form and in the final message.
  const company = '海门 & 潮声「100%」#1 有限公司'
  await test.step('a company and its founder register', async () => {
    await app.open('pages/login/register')
    await top.getByPlaceholder('请输入工商局注册公司的全名').fill(company)
    await top.getByPlaceholder('请输入手机号').fill(NEWCOMER)
    await field(app, '验证码').fill('246810')
    await top.getByRole('checkbox').click()
    await top.getByRole('button', { name: '注册', exact: true }).click()
  })

  await test.step('the founder certifies themselves', async () => {
    await app.expectPage('pages/login/registerAuthentication')
    await expect(top.getByText(`您已成功注册个人账号与${company}，请及时认证，可更好的体验平台服务。`)).toBeVisible()
    await attach(app, 'portrait.png', fieldRow(app, '人像面'))
    // Nobody types the name: it is read from the portrait side of the card. Waiting for it also
    // makes sure that the photo has arrived before the form goes on.
    await expect(field(app, '姓名')).toHaveValue('陈书衡')
    await field(app, '邮箱').fill('chen@example.com')
    await top.getByRole('checkbox').last().click()
    await top.getByText('下一步').click()
    // The personal form is complete, but as a company was registered too, the details for its
    // letter are asked for first.
    await told(app, '请补充授权书信息')
  })

  await test.step('the letter is filled in on a page of its own', async () => {
    await top.getByRole('button', { name: '补充授权书信息' }).click()
    await app.expectPage('pages/login/addAuthLetter')
    await field(app, '姓名').first().fill('陈书衡')
    await field(app, '手机号').first().fill(NEWCOMER)
    await field(app, '身份证号').first().fill('330203199308153212')
    await expect(top.getByText('超级管理员未在平台认证')).toBeVisible()
    // a browser without a viewer for it keeps the file, and closes the page
    const letter = page.context().waitForEvent('request', (request) => request.url().includes('.pdf'))
    // The popup has to be awaited from before the tap, as the event would otherwise be missed. The
    // same goes for the request for the letter.
    const opened = page.waitForEvent('popup')
    await top.getByText('下载授权书模板').click()
    await letter
    await (await opened).close()
  })

  await test.step('everything stands as it was left', async () => {
    await app.expectPage('pages/login/registerAuthentication')
    await expect(top.getByRole('definition')).toHaveText(company)
    await expect(fieldRow(app, '人像面').locator('img')).toBeVisible()
    await expect(field(app, '邮箱')).toHaveValue('chen@example.com')
    await expect(top.getByRole('checkbox').last()).toBeChecked()
  })

  await test.step('the company is certified', async () => {
    await top.getByText('下一步').click()
    // The same button now passes the personal form and shows the missing licence, so the details
    // for the letter have been accepted.
    await expect(top.getByText('请上传营业执照')).toBeVisible()
    await attach(app, 'licence.pdf', fieldRow(app, '营业执照'))
    await attach(app, 'letter.pdf', fieldRow(app, /请上传带有管理员/))
    await top.getByRole('radio', { name: '其他企业' }).click()
    await attach(app, 'emblem.png', fieldRow(app, '国徽面'))
    // The end date is read from the emblem side, just as the name was from the portrait side.
    await expect(field(app, '具体结束日期')).not.toHaveValue('')
    await top.getByRole('checkbox', { name: '平台电子签章使用协议' }).click()
    await top.getByText('下一步').click()
  })

  await test.step('a look at the face ends it', async () => {
    await page.getByRole('button', { name: '完成识别' }).click()
    await app.expectPage('pages/worktable/successCommit')
    await top.getByRole('button', { name: '完成' }).click()
    await app.expectPage('pages/transaction/index')
    await app.open('pages/my/auth', { index: 1 })
    await expect(top.getByText('企业实名认证待平台审核')).toBeVisible()
    await top.getByText('个人认证').click()
    await expect(top.getByText('个人实名认证在审查中')).toBeVisible()
  })

  await test.step('the platform looks at both, and tells when it has', async () => {
    const messages = async () => {
      const paged = { pageNum: 1, pageSize: 10 }
      // Asks for the messages as the user who is logged in, without opening their page. Paging
      // goes into both the query and the body.
      const { records } = await app.gateway.ask('homeApi.messagePageData', { query: paged, body: { isDelete: false, ...paged } })
      return records.map(({ messageContent }: { messageContent: string }) => messageContent)
    }
    expect(await messages()).toEqual([])
    // Lets the platform do its work. Before this call the list of messages is empty; afterwards it
    // holds one approval for the person and one for the company.
    await app.gateway.moment()
    // Sorted because the order of the two approvals is not at issue. 您 comes before 海 in code
    // order, hence the order expected here.
    expect((await messages()).sort()).toEqual(['您的实名认证已通过审核', `${company}的企业认证已通过审核`])
    // who comes back to the page that was open sees it
    await app.open('pages/my/about')
    await page.goBack()
    // Going back must show the new state, not the pending one seen before. The number is shown
    // with its month and day covered: 330203199308153212 becomes 3302031993****3212.
    await expect(top.getByText('3302031993****3212')).toBeVisible()
  })
})

test('certification can wait: the drafts are kept, with a photo that was still on its way, and the session begins', async ({ app }) => {
  const { top } = app
  await app.open('pages/login/register')
  await top.getByPlaceholder('请输入手机号').fill(NEWCOMER)
  await field(app, '验证码').fill('246810')
  await top.getByRole('checkbox').click()
  await top.getByRole('button', { name: '注册', exact: true }).click()
  await app.expectPage('pages/login/registerAuthentication')
  await expect(top.getByText('企业认证')).toBeHidden()
  const kind = top.getByRole('checkbox', { name: '个人认证' })
  // The kind is ticked from the start, as no company was registered. This tap takes the tick away
  // to provoke the message, and the later one sets it again.
  await kind.click()
  await top.getByText('下一步').click()
  await told(app, '请选择对应类型进行认证')
  await kind.click()

  await app.gateway.next({ call: 'upload', outcome: 'slow', delay: 1000 })
  // Sets the file directly and goes on at once. The upload takes a second, so leaving the form
  // happens while it is still running, and the draft has to wait for its address.
  await fieldRow(app, '人像面').locator('input[type=file]').first().setInputFiles(fileOf('portrait.png'))
  await top.getByText('暂不认证').click()
  await app.expectPage('pages/transaction/index')
  // where the photo lies on this phone concerns nobody else
  const [draft] = await app.gateway.calls('loginApi.notAuthPerson')
  const name = expect.stringMatching(/^[^.]+$/)
  // `toEqual` allows these three keys and no others, so a path on the device would fail the test.
  // The name is expected without a dot because the ending goes into `fileType`.
  expect(draft!.body.backIdentityPicture).toEqual({ fileName: name, fileType: 'png', fileUrl: expect.any(String) })
  await app.open('pages/login/personalCertification')
  await expect(fieldRow(app, '人像面').locator('img')).toBeVisible()
})

test('a face that fails three times is looked at by the platform', async ({ app }) => {
  const { top, page } = app
  await app.login(REFUSED)
  await app.open('pages/login/personalCertification')
  await field(app, '邮箱').fill('tang@example.com')
  await top.getByRole('checkbox').click()
  await top.getByText('下一步').click()
  // Three failures lead to another try; the fourth attempt, after the loop, hands the case to the
  // platform.
  for (let failure = 1; failure <= 3; failure++) {
    await page.getByRole('button', { name: '完成识别' }).click()
    await expect(top.getByText('认证失败，请3秒后重试')).toBeVisible()
    // Moves the page's clock past the three seconds of the countdown, without which the next
    // attempt could not start. The half second more leaves some room.
    await page.clock.fastForward(3500)
  }
  await page.getByRole('button', { name: '完成识别' }).click()
  await expect(page.getByText('请耐心等待平台客服人员审核，1个工作日内完成。')).toBeVisible()
  const checks = (await app.gateway.calls('loginApi.resultPersonFace')).map(({ body }) => body.certifyId)
  // Four different ids for four attempts: a failed check is not asked about again, a new one is
  // started.
  expect(new Set(checks).size).toBe(4)
  // the tab bar must know it after a restart too
  const user = await app.stored('userDto')
  expect(user.authStatus).toBe(2)
  await page.getByText('进入首页').click()
  await app.expectPage('pages/transaction/index')
})

test('a face check without an answer can be started again', async ({ app }) => {
  const { top, page } = app
  await app.login(NOT_CERTIFIED)
  // Applies to one call, so the first check hangs until the page offers to start again and the
  // second is answered.
  await app.gateway.next({ call: 'loginApi.resultPersonFace', outcome: 'silence' })
  await app.open('pages/login/faceAuth', { consumerId: '5005' })
  await page.getByRole('button', { name: '完成识别' }).click()
  await top.getByRole('button', { name: '重新识别' }).click()
  await page.getByRole('button', { name: '完成识别' }).click()
  await expect(top.getByText('认证成功')).toBeVisible()
})

test('a photo that is refused because the session has ended arrives after the login', async ({ app }) => {
  const { top } = app
  await app.login(NOT_CERTIFIED)
  await app.open('pages/login/personalCertification')
  await field(app, '邮箱').fill('chen@example.com')
  await app.gateway.next({ call: 'upload', outcome: 'expire', message: '登录已过期' })
  await attach(app, 'portrait.png', fieldRow(app, '人像面'))
  await app.expectPage('pages/login/index')
  await top.getByRole('checkbox').click()
  await top.getByText('验证码登录').click()
  // No button is tapped after this: the complete code logs in by itself. The user then lands on
  // the form they were thrown out of, not on the home tab.
  await top.getByLabel('验证码', { exact: true }).fill('246810')
  await app.expectPage('pages/login/personalCertification')
  await expect(field(app, '邮箱')).toHaveValue('chen@example.com')
  // The photo is still held by the form, though its upload was refused. Sending it again needs no
  // new choice of file, and the name is read from it as usual.
  await top.getByText('点击重试').click()
  await expect(field(app, '姓名')).toHaveValue('陈书衡')
})

test('a face check that ends late closes nothing that has been opened since', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/faceAuth', { type: 'legal', companyId: '201' })
  await app.gateway.next({ call: 'orderApi.describeFaceLegalVerify', outcome: 'slow', delay: 2000 })
  await app.page.getByRole('button', { name: '完成识别' }).click()
  // Happens while the answer, two seconds late, is under way. When it comes, the page for
  // suggestions is open, and closing the top page then would throw away what was typed there.
  await app.page.goBack()
  await app.open('pages/my/feedbackSuggestion')
  await app.top.getByRole('textbox').first().fill('加载太慢')
  // The message proves that the late answer has arrived; without waiting for it the next check
  // would pass too early.
  await told(app, '认证成功')
  await expect(app.top.getByRole('textbox').first()).toHaveValue('加载太慢')
})

test('a face check that is left leads back to the form', async ({ app }) => {
  await app.login(REFUSED)
  await app.open('pages/login/personalCertification')
  // Opened on top of the form, so that leaving the check has a page to return to.
  await app.open('pages/login/faceAuth', { consumerId: '5018' })
  await app.page.getByRole('button', { name: '离开' }).click()
  await app.expectPage('pages/login/personalCertification')
})

test('photos that have not arrived, or cannot be read, keep the form from being sent', async ({ app }) => {
  const { top, page } = app
  await app.login(NOT_CERTIFIED)
  await app.open('pages/login/personalCertification')
  // The field must answer to the keyboard as well: Enter opens the choice of where the photo comes
  // from, and cancelling it leaves the form untouched.
  await top.getByRole('button', { name: /上传照片.*国徽面/ }).press('Enter')
  await top.getByRole('button', { name: '取消' }).click()
  await attach(app, 'portrait.png', fieldRow(app, '人像面'))
  await expect(field(app, '姓名')).toHaveValue('陈书衡')

  await app.gateway.next({ call: 'upload', outcome: 'silence' })
  await attach(app, 'emblem.png', fieldRow(app, '国徽面'))
  await expect(top.getByText('点击重试')).toBeVisible()
  await field(app, '邮箱').fill('chen@example.com')
  await top.getByText('长期').click()
  await top.getByRole('checkbox').click()
  await top.getByText('下一步').click()
  await expect(top.getByText('有文件未上传成功，请重试或删除')).toBeVisible()

  // This time the upload succeeds but the recognition is refused. The photo is then taken out of
  // the form, so the message changes from a failed file to a missing photo.
  await app.gateway.next({ call: 'loginApi.IdCardInfo', outcome: 'refuse', message: '无法识别身份证，请重新拍摄' })
  await top.getByText('点击重试').click()
  await told(app, '无法识别身份证，请重新拍摄')
  await expect(fieldRow(app, '国徽面').locator('img')).toBeHidden()
  await top.getByText('下一步').click()
  await expect(top.getByText('请上传身份证照片')).toBeVisible()
  expect(await app.gateway.calls('loginApi.postUserInfoToken')).toHaveLength(0)

  await attach(app, 'better.png', fieldRow(app, '国徽面'))
  await expect(fieldRow(app, '国徽面').locator('img')).toBeVisible()
  // One reading for the portrait, one for the refused emblem and one for the better one. The form
  // goes on only after the third, and after the busy notice has gone.
  await expect.poll(() => app.gateway.calls('loginApi.IdCardInfo')).toHaveLength(3)
  await expect(page.getByRole('status')).toBeHidden()
  await top.getByText('下一步').click()
  await app.expectPage('pages/login/faceAuth')
  const [sent] = await app.gateway.calls('loginApi.postUserInfoToken')
  expect(sent?.body).toMatchObject({ isLongTime: 1, fullName: '陈书衡', expertsEmail: 'chen@example.com' })
})

test('nothing typed is lost: not to a slow answer, nor to a refusal, nor by leaving in the middle', async ({ app }) => {
  const { top, page } = app
  const name = field(app, '姓名')
  await app.login(REFUSED)
  await app.gateway.next({ call: 'loginApi.authUserInfo', outcome: 'slow', delay: 1000 })
  await app.open('pages/login/personalCertification')
  // Typed while the saved data is still on its way. The number that appears on the next line shows
  // that the answer has been filled in, and only then does the name prove that it was spared.
  await name.fill('唐果')
  await expect(field(app, '身份证号')).not.toHaveValue('')
  await expect(name).toHaveValue('唐果')

  await app.gateway.next({ call: 'loginApi.notAuthPersonToken', outcome: 'refuse', message: '系统繁忙' })
  await top.getByText('暂不认证').click()
  await told(app, '系统繁忙')
  await expect(name).toHaveValue('唐果')

  await top.getByLabel('返回').click()
  // Cancelling the question keeps the form open with its contents, and the test goes on with it.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await fieldRow(app, '人像面').locator('.van-uploader__preview-delete').click()
  await top.getByText('暂不认证').click()
  await app.expectPage('pages/transaction/index')
  await app.open('pages/login/personalCertification')
  await expect(name).toHaveValue('唐果')
  // the photo that was taken out is gone only when there is another
  await expect(fieldRow(app, '人像面').locator('img')).toBeVisible()
})

test('a licence that was taken out by mistake is still there after going back', async ({ app }) => {
  const { top, page } = app
  await app.login(APPLICANT)
  const open = () => app.open('pages/worktable/createCompanyDetail', { id: '205', showStatus: '1' })
  await open()
  const licence = top.getByText('营业执照.jpg')
  await expect(licence).toBeVisible()
  await fieldRow(app, '营业执照').getByRole('button', { name: /^删除/ }).click()
  await expect(licence).toBeHidden()
  await top.getByLabel('返回').click()
  // Agrees to leave without saving, so the removal of the licence is dropped and the stored file
  // shows again.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await app.expectPage('pages/transaction/index')
  await open()
  await expect(licence).toBeVisible()
})

test('what was saved of a company outlives a reading that was refused', async ({ app }) => {
  const { top, page } = app
  await app.login(APPLICANT)
  // Orders the given number of refusals in a row for reading the company's data. How many are
  // needed depends on how often the page reads before the point being tested.
  const refuseToTell = (times: number) =>
    app.gateway.next({ call: 'loginApi.getAuthCompanyInfoToken', outcome: 'refuse', message: '系统繁忙', times })
  // Waits until the page has come to rest, so that the refused reading at the opening is over
  // before anything is tapped.
  const open = async () => {
    await app.open('pages/worktable/createCompanyDetail', { id: '205', showStatus: '1' })
    await app.settled()
  }
  const wait = () => top.getByText('暂不认证').click()

  // read again at the tap
  await refuseToTell(1)
  await open()
  await wait()
  await app.expectPage('pages/transaction/index')
  const [draft] = await app.gateway.calls('loginApi.notAuthCompanyToken')
  // The form itself stayed empty, since its reading was refused. The name and the licence in the
  // draft come from the second reading, made at the tap.
  expect(draft!.body).toMatchObject({ name: '舟山晚潮仓储有限公司', creditFile: { fileName: '营业执照' } })

  // refused once more: nothing is saved in its place, and nothing typed is given up unasked
  await refuseToTell(3)
  await open()
  await wait()
  // With nothing typed the user may leave without a question, and no draft is sent.
  await app.expectPage('pages/transaction/index')
  await refuseToTell(3)
  await open()
  await top.getByRole('radio', { name: '其他企业' }).click()
  await wait()
  // The one difference from the round before is the tapped radio button: now there is something to
  // lose, so the page asks, and cancelling stays on it.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await app.expectPage('pages/worktable/createCompanyDetail')
  // Still the one draft from the first round: an empty form must not overwrite what is stored.
  expect(await app.gateway.calls('loginApi.notAuthCompanyToken')).toHaveLength(1)
})

test('a company that lacks documents only hands in those', async ({ app }) => {
  const { top } = app
  await app.login(APPLICANT)
  await app.open('pages/my/auth', { index: 1 })
  await top.getByText('补充辅助资料').click()
  await app.expectPage('pages/worktable/createCompanyDetail')
  await expect(top.getByText('营业执照.jpg')).toBeVisible()
  // Taps a fixed point inside the buttons of the licence. At this stage the document can be looked
  // at but not replaced, and the tap is answered with a message.
  await fieldRow(app, '营业执照')
    .locator('.buttons')
    .click({ position: { x: 30, y: 20 } })
  await told(app, '补充辅助资料阶段，不可以修改营业执照和授权书等文件')
  await top.getByText('下一步').click()
  await expect(top.getByText('请上传辅助资料')).toBeVisible()
  await expect(top.getByText('请先阅读并同意协议')).toBeVisible()
  await top.getByRole('checkbox').click()
  await attach(app, 'tax.pdf', fieldRow(app, '辅助资料'))
  await expect(top.getByText('tax.pdf')).toBeVisible()
  await top.getByText('下一步').click()

  await app.expectPage('pages/worktable/successCommit')
  const sent = [...(await app.gateway.calls('loginApi.uploadAuxiliaryFile')), ...(await app.gateway.calls('loginApi.okAuthCompanyToken'))]
  // The file goes out twice, in the upload of the extra documents and again in the final
  // submission. `[1, 2].map` builds the two expected lists, each with exactly one file.
  expect(sent.map(({ body }) => body.otherFiles)).toEqual([1, 2].map(() => [expect.objectContaining({ fileName: 'tax.pdf' })]))
  await app.open('pages/my/auth', { index: 1 })
  await expect(top.getByText('企业实名认证待平台审核')).toBeVisible()
})

test('the certification centre shows each company, and the agreements that it has signed', async ({ app }) => {
  const { top, page } = app
  await app.login(APPLICANT)
  await app.open('pages/my/auth', { index: 1, campanyId: '205' })
  await expect(top.getByText('营业执照照片不清晰，请重新上传')).toBeVisible()
  await top.getByText('继续认证').click()
  // the letter is on record: the first tap shows the form
  await top.getByText('下一步').click()
  await expect(top.getByRole('definition')).toHaveText('舟山晚潮仓储有限公司')

  await app.login(BUYER)
  await app.open('pages/my/auth')
  await expect(top.getByText('3302031988****')).toBeVisible()
  await top.getByText('企业认证').click()
  await top.getByText('企业签署协议').click()
  await expect(top.getByText('平台电子签章使用协议')).toBeVisible()
  // Listens on the whole context, as the document may be requested by another tab, and starts
  // before the tap so that a quick request is not missed.
  const file = page.context().waitForEvent('request', (request) => request.url().includes('.pdf'))
  await top.getByText('查看协议').first().click()
  await file
})
