/*
 * Follows the invoice to-dos of the assistant between seller and buyer: application, approval,
 * writing, sending, checking and receipt, with the ways back after a refusal or a fault. A to-do
 * is opened by its text as the person it belongs to, and its buttons lead through the forms. The
 * later tests change the gateway's data or hold back an answer while a page is open, to see that
 * it notices what is new and does not act on what is old.
 */
import { endpoints } from '../../gateway/catalogue'
import {
  APPROVER,
  BUYER,
  SELLER,
  attach,
  button,
  choose,
  expect,
  field,
  fileOf,
  openTodo,
  test,
  title,
  told,
  type App,
} from '../support/app'

const INVOICES = 'pages/needDefault/invoiceDefault'

const openApproval = (app: App) => app.openTodo('开票申请已提交', { approval: true })

// The steps share one invoice and each needs the to-do that the step before it has produced, so
// none of them can run alone or in another order.
test('an invoice goes from its application to the receipt', async ({ app }) => {
  test.setTimeout(90_000)
  await test.step('the seller applies for it', async () => {
    await openTodo(app, SELLER, '订单已达到开票条件，请申请开票。')
    await button(app, '申请开票').click()
    const [first, second] = [app.top.locator('.choice').first(), app.top.locator('.choice').nth(1)]
    await button(app, '提交').click()
    await told(app, '请先选择你要开票的物料')
    const amount = first.getByLabel('本次申请开票金额')
    await amount.fill('2931.01')
    // The amount is checked when the field loses the focus. 2931.01 is one hundredth above the
    // 2931 still open, and is both reported and cleared.
    await amount.blur()
    await told(app, '申请开票金额不能大于未开票金额,未开票金额为2931')
    await expect(amount).toHaveValue('')
    await amount.fill('0')
    await amount.blur()
    await told(app, '开票金额是数字，且最多保留两位小数，请重新输入！')
    await expect(amount).toHaveValue('')
    await amount.fill('1000.1')
    await second.getByLabel('本次申请开票金额').fill('0.2')
    await button(app, '全选').click()
    // 1000.1 and 0.2 have no exact binary form, so adding them as plain numbers may leave a tail.
    // The total has to read 1,000.30.
    await expect(app.top.getByText('￥1,000.30')).toBeVisible()
    await button(app, '提交').click()
    await told(app, '申请开票的税率不能为空')
    await choose(app, '税率')
    // Takes the second item out again, so the application below must hold a single entry.
    await second.getByRole('checkbox').click()
    await app.gateway.next({ call: 'invoiceTodoApi.todoApplyInvoice', outcome: 'refuse', message: '开票额度不足' })
    await button(app, '提交').click()
    await told(app, '开票额度不足')
    await expect(amount).toHaveValue('1000.1')
    await button(app, '提交').click()
    await title(app, '提交成功')
    // Skips the first call, which was refused, and takes the one that went through.
    const [, sent] = await app.gateway.calls('invoiceTodoApi.todoApplyInvoice')
    expect(sent!.body).toMatchObject({ idAndApplyAmountVoList: [{ applyAmount: '1000.1', taxRate: 13 }] })
    await app.top.getByRole('link', { name: '查看审批流' }).click()
    await expect(app.top.locator('.step')).toHaveText(['发起申请沈知远', '沈知远待审批'])
  })

  await test.step('it is approved', async () => {
    await openApproval(app)
    await app.top.getByText('开票信息').click()
    await expect(app.top.getByText('审批中')).toBeVisible()
    await app.top.getByRole('button', { name: '返回' }).click()
    await button(app, '通过').click()
    // The three seconds leave time to go back twice, out of the question and off the page, before
    // the answer arrives.
    await app.gateway.next({ call: 'invoiceTodoApi.applyInvoicePass', outcome: 'slow', delay: 3000 })
    await app.top.getByRole('dialog').getByRole('button', { name: '确认' }).click()
    // whoever leaves the question and its page meanwhile hears of it all the same
    await app.page.goBack()
    await expect(app.top.getByRole('dialog')).toBeHidden()
    await app.page.goBack()
    await app.expectPage('pages/enterpriseAssistant/index')
    await told(app, '审批通过成功')
    // Asked again after the message: the late answer may inform the person, but must not take them
    // to another page.
    await app.expectPage('pages/enterpriseAssistant/index')
  })

  await test.step('the seller writes it', async () => {
    await openTodo(app, SELLER, '开票申请已通过，请填写发票信息。')
    await button(app, '填写发票信息').click()
    await button(app, '纸质发票').click()
    await app.top.getByLabel('开票金额', { exact: true }).fill('1000.10')
    await app.top.getByLabel('发票张数').fill('4')
    await button(app, '连续号码快速填写').click()
    await app.top.getByLabel('起始号码').fill('24330998')
    await app.top.getByLabel('终止号码').fill('24331001')
    await button(app, '生成').click()
    // From 24330998 to 24331001, both ends included, there are four numbers, as many as the sheets
    // entered above.
    await expect(app.top.getByText('共4张')).toBeVisible()
    // another end is not filled in before it has been seen
    await app.top.getByLabel('终止号码').fill('24331002')
    // The end was changed after the numbers had been made, so this press shows the new list of
    // five and fills in nothing yet.
    await button(app, '确认填入').click()
    await expect(app.top.getByText('共5张')).toBeVisible()
    // Removing one of the five brings the list back to the four sheets. The next press fills them
    // in, joined by commas and with a gap where 24331000 was.
    await button(app, '删除24331000').click()
    await button(app, '确认填入').click()
    await app.expectPage(`${INVOICES}/needDefault74toWrite`)
    await expect(app.top.getByLabel('发票号码')).toHaveValue('24330998,24330999,24331001,24331002')
    await button(app, '提交').click()
    await expect(app.top.getByText('请您及时填写发票寄送地址')).toBeVisible()
  })

  await test.step('the seller sends it by post', async () => {
    await app.openTodo('发票已开具，请填写寄送方式。')
    await button(app, '填写发票寄送方式').click()
    // a field whose neighbours came and went keeps its first choice, too
    await choose(app, '发货形式', '自送')
    await choose(app, '发货形式', '物流')
    await choose(app, '物流公司')
    await expect(app.top.getByLabel('物流公司')).not.toHaveValue('')
    await app.top.getByLabel('物流单号').fill('YL&1#')
    await choose(app, button(app, '快速选择'))
    // The quick choice fills in the receiver, so the form can be submitted without typing a name.
    await expect(field(app, '收票人')).toHaveValue('韩立群')
    await button(app, '提交').click()
    await title(app, '发票已寄送成功')
  })

  await test.step('the buyer receives, reviews and confirms it', async () => {
    await openTodo(app, BUYER, '收到供应商开具的发票，请核对。')
    const question = app.top.getByRole('dialog', { name: '确认仅签收发票吗?' })
    await button(app, '仅签收发票').click()
    await question.getByRole('button', { name: '确认' }).click()
    await expect(app.top.getByText('您已完成发票签收')).toBeVisible()
    // one person reviews it, and another one confirms it
    for (const [person, text, next] of [
      [BUYER, '收到供应商开具的发票，请核对。', '审核发票'],
      [APPROVER, '供应商开具的发票已送达，请核对。', '确认发票'],
    ] as const) {
      await openTodo(app, person, text)
      await button(app, next).click()
      // The number typed by the seller reaches both people unchanged, including the & and the # in
      // it.
      await expect(app.top.getByText('YL&1#')).toBeVisible()
      await button(app, '确认').click()
      await button(app, '提交').click()
      await title(app, '确认发票成功')
    }
  })

  await test.step('the buyer hands in the receipt', async () => {
    await openTodo(app, BUYER, '请上传发票签收凭证。')
    await button(app, '确认').click()
    await expect(app.top.getByText('请上传收票凭证')).toBeVisible()
    await attach(app, '签收单 & #1.png')
    await button(app, '确认').click()
    await title(app, '上传凭证成功')
  })
})

test('an invoice with a fault comes back and is written again', async ({ app }) => {
  await openTodo(app, APPROVER, '供应商开具的发票已送达，请核对。')
  await button(app, '确认发票').click()
  await button(app, '反馈异常').click()
  await button(app, '提交').click()
  // The file is asked for first. The three missing entries are pointed out by the next press, once
  // there is a file.
  await expect(app.top.getByText('请先上传文件')).toBeVisible()
  await attach(app, '发票.png')
  await button(app, '提交').click()
  for (const message of ['请选择发票类型', '请选择异常类型', '请输入异常描述']) await expect(app.top.getByText(message)).toBeVisible()
  await app.top.getByText('电子', { exact: true }).click()
  // Electronic and paper invoices are both marked as faulty, which is why the seller later gets
  // two blocks to fill in.
  await app.top.getByText('纸质', { exact: true }).click()
  await app.top.getByText('金额错误').click()
  await app.top.getByLabel('异常描述').fill('金额 <b>少</b> & 税率不符')
  await button(app, '提交').click()
  await title(app, '已发送反馈')
  const [sent] = await app.gateway.calls('invoiceTodoApi.invoiceSignConfirm')
  // The type '4' belongs to 金额错误, the fault chosen above.
  expect(sent!.body).toMatchObject({ isPass: false, roleType: 1, abnormalType: '4' })

  await openTodo(app, SELLER, '客户反馈发票异常，请重新填写。')
  // The description must reach the seller as it was typed, with its tags as text and not as
  // markup.
  await expect(app.top.getByText('金额 <b>少</b> & 税率不符')).toBeVisible()
  await button(app, '填写发票信息').click()
  await app.expectPage(`${INVOICES}/needDefault74toWrite95Or98`)
  await expect(app.top.getByLabel('开票金额', { exact: true })).toHaveCount(2)
  // what has not been touched is left without a question
  await button(app, '返回').click()
  await app.expectPage(`${INVOICES}/needDefault74`)
  await button(app, '填写发票信息').click()
  await app.top.getByLabel('发票张数').last().fill('2')
  await button(app, '返回').click()
  // A changed number is enough to bring up the question. Declining it keeps the person on the
  // form, where the test goes on.
  await app.page.getByRole('dialog').filter({ hasText: '编辑的内容还未保存' }).getByRole('button', { name: '取消' }).click()
  // Takes away the file that was there from the first time, so that the missing attachment can be
  // pointed out on submitting.
  await button(app, '删除增值税专用发票.pdf').click()
  await button(app, '全选').click()
  await button(app, '提交').click()
  await expect(app.top.getByText('电子发票附件不能为空，请先上传发票附件')).toBeVisible()
  // a block that is closed before its file has arrived keeps it
  await app.gateway.next({ call: 'upload', outcome: 'slow', delay: 1000 })
  await app.top.locator('input[type=file]').last().setInputFiles(fileOf('新发票.png'))
  await expect(app.top.getByText('新发票.png')).toBeVisible()
  const block = button(app, '电子发票')
  await block.click()
  // The block is closed while the upload still has most of its second to go. Opened again, it must
  // show the file, with its button enabled once the upload is through.
  await expect(block).toHaveAttribute('aria-expanded', 'false')
  await block.click()
  await expect(button(app, '新发票.png')).toBeEnabled()
  await choose(app, '发货形式', '自送')
  await app.top.getByLabel('驾驶员手机号').fill('138')
  await app.top.getByLabel('驾驶员手机号').blur()
  // it is pointed out, and holds nobody up
  await expect(app.top.getByText('请输入正确的手机号')).toBeVisible()
  await button(app, '提交').click()
  await expect(app.top.getByText('发票已开并寄送成功')).toBeVisible()
  const [written] = await app.gateway.calls('invoiceTodoApi.invoiceTodoNewSave')
  // The fault was reported for the same records that are now written again, so the ids have to
  // agree in number and order.
  expect(sent!.body.recordIdList).toEqual((written!.body.invoiceInfoDtoList as { id: string }[]).map(({ id }) => id))
})

test('an application that was turned down is made again', async ({ app }) => {
  await app.login(SELLER)
  await openApproval(app)
  await button(app, '拒绝').click()
  await button(app, '提交').click()
  await expect(app.top.getByText('请输入异常描述')).toBeVisible()
  await app.top.getByPlaceholder('异常描述').fill('税率有误')
  // The answer is held back for a second, so that the step back falls into the time when nobody
  // knows yet whether the reason has arrived.
  await app.gateway.next({ call: 'invoiceTodoApi.applyInvoicePass', outcome: 'slow', delay: 1000 })
  await button(app, '提交').click()
  // what has been typed is not left before it is known to have arrived
  await app.page.goBack()
  await expect(app.top.getByText('您已经驳回了开票申请')).toBeVisible()

  await openTodo(app, SELLER, '开票申请未通过，请修改后重新申请。')
  await button(app, '申请开票').click()
  await button(app, '提交').click()
  await told(app, '请先选择你要开票的物料')
  await button(app, '全选').click()
  const amount = app.top.getByLabel('本次申请开票金额').first()
  // Kept to restore the amount later, after one that is far too high has been tried.
  const whole = await amount.inputValue()
  await amount.fill('999999999')
  await button(app, '提交').click()
  await told(app, '申请开票数量不能大于未开票数量')
  // once is enough
  await app.settled()
  // Pressing the button also takes the focus from the field, so the check on leaving it and the
  // one on submitting could both speak. One message is expected.
  expect(app.messages).toHaveLength(1)
  await amount.fill(whole)
  await button(app, '提交').click()
  await title(app, '提交成功')
})

test('the approval of invoices passes by itself from now on', async ({ app }) => {
  const text = '贵司尚未设置销售开票的审批流，请设置。'
  await app.login(BUYER)
  await app.gateway.next({ call: 'invoiceTodoApi.salesSupervisor', outcome: 'refuse' })
  await app.openTodo(text)
  // nobody knows yet whether it can be set here
  await expect(button(app, '重新加载')).toBeVisible()
  // Hidden as long as the call for the supervisor has failed: offering the setting would claim
  // something that has not been read.
  await expect(button(app, '现在去设置')).toBeHidden()
  await button(app, '重新加载').click()
  // who leads the sales is named at a computer
  await expect(button(app, '请先到PC端设置销售主管')).toBeDisabled()
  await app.gateway.moment()
  await app.openTodo(text)
  await expect(button(app, '现在去设置')).toBeVisible()
  await app.top.getByText('自动审批').click()
  await button(app, '保存设置').click()
  await title(app, '设置成功')
  const [sent] = await app.gateway.calls('invoiceTodoApi.invoiceApprovalSave')
  // The whole body is compared: one single level, marked as automatic. Only the people in it are
  // left open.
  expect(sent!.body).toEqual([{ isAutoAudit: true, sequence: 1, isMaximum: true, userInfoDtoList: expect.any(Array) }])
})

test('a question is settled when a colleague has signed for the invoice', async ({ app, page }) => {
  await openTodo(app, BUYER, '收到供应商开具的发票，请核对。')
  await button(app, '仅签收发票').click()
  const question = app.top.getByRole('dialog', { name: '确认仅签收发票吗?' })
  await expect(question).toBeVisible()
  // The page's own call holds the query that names this invoice. It is used again below to sign
  // for the same one without the page.
  const [asked] = await app.gateway.calls('invoiceTodoApi.electronSignStatus')
  await app.gateway.ask('invoiceTodoApi.invoiceSignInvoice', { query: asked!.query })
  // Stands in for coming back to the app. The page reads the to-do again on this event and finds
  // that the question has been settled elsewhere.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByText('该待办已有新进展，请核对')).toBeVisible()
  await expect(question).toBeHidden()
  await expect(button(app, '审核发票')).toBeVisible()
})

test('a question stays while its own answer is on the way', async ({ app, page }) => {
  await openTodo(app, BUYER, '收到供应商开具的发票，请核对。')
  await button(app, '仅签收发票').click()
  const question = app.top.getByRole('dialog', { name: '确认仅签收发票吗?' })
  const [asked] = await app.gateway.calls('invoiceTodoApi.electronSignStatus')
  // The address comes from the catalogue of the gateway, so the route below follows if it changes
  // there.
  const { path } = endpoints.find(({ call }) => call === 'invoiceTodoApi.invoiceSignInvoice')!
  let arrive = () => {}
  // Hands the resolver out, so that the test decides when the answer arrives. The function given
  // to a promise runs at once, so `arrive` is set before the route can need it.
  const isLate = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(`**${path}?*`, async (route) => {
    // The request is carried out first and only its answer is kept back: the gateway has the
    // signature while the page still waits.
    const response = await route.fetch()
    await isLate
    await route.fulfill({ response })
  })
  await question.getByRole('button', { name: '确认' }).click()
  // Goes on once the gateway's state is no longer 1, so that the reading triggered next really
  // finds the invoice signed for.
  await expect.poll(() => app.gateway.ask('invoiceTodoApi.electronSignStatus', { query: asked!.query })).not.toBe(1)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  // The new button only has to be in the page, since the open question may cover it. It proves
  // that the page has read the new state and left the question alone.
  await expect(button(app, '审核发票')).toBeAttached()
  await expect(question).toBeVisible()
  arrive()
  await expect(app.top.getByText('您已完成发票签收')).toBeVisible()
})

test('nobody confirms an invoice, or finds fault with it, that has been written anew since they read it', async ({ app, page }) => {
  await openTodo(app, BUYER, '收到供应商开具的发票，请核对。')
  await button(app, '签收并确认发票').click()
  // The label and its amount share a parent, so the step up to it makes the number part of the
  // text that is checked.
  const total = app.top.getByText('发票总金额(元)').locator('..')
  await expect(total).toContainText(/\d/)
  const { path } = endpoints.find(({ call }) => call === 'invoiceTodoApi.invoiceAuditDetail')!
  // Read by the route at each request, so raising it makes the next answer differ from what the
  // page shows.
  let invoiceMoney = 0
  await page.route(`**${path}?*`, async (route) => {
    const { result, ...rest } = await (await route.fetch()).json()
    // Passes the real answer on with just the amount replaced, so the page sees the same invoice
    // with another total.
    await route.fulfill({ json: { ...rest, result: { ...result, invoiceMoney } } })
  })
  for (const act of ['反馈异常', '提交']) {
    // The first round serves 777 and the second 1554, so each act meets an amount that has not
    // been seen before.
    invoiceMoney += 777
    if (act === '提交') await button(app, '确认').click()
    await button(app, act).click()
    await told(app, '发票有变更，还未提交，请先核对')
    await expect(total).toContainText(String(invoiceMoney))
    // Both rounds expect the same words, so the first message has to be gone before the second
    // round begins.
    await expect(page.getByText('发票有变更')).toBeHidden()
  }
  expect(await app.gateway.calls('invoiceTodoApi.invoiceSignConfirm')).toHaveLength(0)
  // The amount has stayed at 1554, which the page now shows, so the same press goes through this
  // time.
  await button(app, '提交').click()
  await title(app, '确认发票成功')
})

test('receivers of one name are told apart by their addresses', async ({ app }) => {
  await app.login(BUYER)
  const [own] = await app.gateway.ask('myApi.consigneeList')
  // Copies the buyer's own address under the same name with another street. The `id` is set to
  // undefined and so drops out of the JSON, which makes it a new entry.
  await app.gateway.ask('myApi.addAddress', { body: { ...own!, id: undefined, addressDetails: '启新路 88 号' } })
  await openTodo(app, SELLER, '发票已开具，请填写寄送方式。')
  await button(app, '填写发票寄送方式').click()
  await button(app, '快速选择').click()
  const receivers = app.top.locator('.van-picker-column__item')
  // The array demands exactly two entries in this order, each with its address. 韩立群 occurs once
  // and is therefore listed by name alone.
  await expect(receivers.filter({ hasText: own!.consigneeName })).toHaveText([new RegExp(own!.addressDetails), /启新路 88 号/])
  await expect(receivers.filter({ hasText: '韩立群' })).toHaveText('韩立群')
})
