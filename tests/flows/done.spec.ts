/*
 * Works through reminders as a buyer and as a seller: receipts, seal approvals, payments, invoices
 * and invoice titles. Most tests start from a tab of the list with `openTab`, others open a page
 * by its address. The app keeps the reminders in a stored queue, `doneList`, along which "下一条"
 * leads from one page to the next. Results are checked on the page, in the calls that the gateway
 * has recorded, and in whether the reminder has left the list.
 */
import { BUYER, SELLER, attach, button, choose, expect, field, test, told, type App } from '../support/app'

const LIST = 'pages/worktable/done/doneAll'

/**
 * Waits until the app has settled, so that callers can go on to the reminders of the tab. It can
 * be called again within a test to go on as another user.
 */
async function openTab(app: App, phone: string, tab: string) {
  await app.login(phone)
  await app.open(LIST, { type: 'companyAllDone' })
  await app.top.getByRole('tab', { name: tab }).click()
  await app.settled()
}

test('a receipt is confirmed from its reminder, reached by "下一条", and is gone from the list', async ({ app, page }) => {
  await openTab(app, BUYER, '采购中心')
  const rows = app.top.locator('.reminder')
  // `allTextContents()` doesn't wait, so the tenth row has to be there before the titles are read.
  await expect(rows.nth(9)).toBeVisible()
  const titles = await rows.locator('h3').allTextContents()
  // The row before the receipt is opened, so the receipt must not be the first. With `place` 3,
  // row 2 is tapped and "下一条" has to lead to row 3, recognised by its order code.
  const place = titles.indexOf('确认收货')
  const text = (await rows.nth(place).locator('p').textContent())!
  const code = /订单 (\w+)/.exec(text)![1]!

  await rows.nth(place - 1).click()
  await expect(button(app, '下一条')).toBeVisible()
  await button(app, '下一条').click()
  await app.expectPage('pages/worktable/done/doneConfirmReceipt')
  await expect(app.top.getByText(code)).toBeVisible()

  // A refusal must leave the page open, so that the same question can be asked and confirmed
  // again. Only the second, accepted try leads back to the list.
  await app.gateway.next({ call: 'orderApi.allReceive', outcome: 'refuse', message: '还有货物在途' })
  const question = page.getByRole('dialog').filter({ hasText: '确认已完成全部收货吗？' })
  await button(app, '已完成全部收货').click()
  await question.getByRole('button', { name: '确定' }).click()
  await told(app, '还有货物在途')
  await app.expectPage('pages/worktable/done/doneConfirmReceipt')
  await button(app, '已完成全部收货').click()
  await question.getByRole('button', { name: '确定' }).click()
  await app.expectPage(LIST)
  await expect(rows.filter({ hasText: text })).toHaveCount(0)
})

test('what could not be read is offered once, and then the first tab with reminders opens', async ({ app, page }) => {
  await app.login(BUYER)
  // Lets the real answer through, but keeps only the messages of the business center in each
  // group. The tabs before it then have nothing to show, so the app has to pass over them. The
  // route has to be set before the list is opened.
  await page.route('**/groupby/company*', async (route) => {
    const response = await route.fetch()
    const answer: { result?: { messagePageDtoList: { clientIdValue: string }[] }[] } = await response.json()
    // nothing personal waits
    for (const group of answer.result ?? [])
      group.messagePageDtoList = group.messagePageDtoList.filter(({ clientIdValue }) => clientIdValue === 'qvra-business-center')
    await route.fulfill({ response, json: answer })
  })
  // Each of the four calls fails once. A single tap on "重新加载" has to fetch all of them again, and
  // the click would fail if several such buttons stood on the page.
  for (const call of ['orderApi.permissionData', 'myApi.consoleInfo', 'orderApi.allDoneList', 'orderApi.overdueCompanyPage'])
    await app.gateway.next({ call, outcome: 'refuse' })
  await app.open(LIST, { type: 'companyAllDone' })
  await button(app, '重新加载').click()
  await expect(app.top.getByRole('tab', { name: '业务中心', selected: true })).toBeVisible()
  await expect(app.top.locator('.reminder').first()).toBeVisible()
})

test('"下一条" ends with the list, and says so for what is done on a computer', async ({ app }) => {
  await openTab(app, BUYER, '个人')
  await app.top.getByText('完善开票信息').click()
  await told(app, '请至电脑端进行操作')
  await app.expectPage(LIST)

  await app.top.getByRole('tab', { name: '控制台' }).click()
  // Nothing follows the last reminder, so "下一条" can only give its message and stay on the page.
  await app.top.locator('.reminder').last().click()
  await app.expectPage('pages/worktable/done/doneSealApproval')
  await button(app, '下一条').click()
  await told(app, '没有下一条了')
  await app.expectPage('pages/worktable/done/doneSealApproval')
})

test('the flow for purchase contracts is saved with the seals that it is for', async ({ app, page }) => {
  await openTab(app, BUYER, '控制台')
  // Title and kind of contract are both needed, as sales contracts have a reminder of their own.
  // That one must still be in the list when this one is gone.
  const reminder = app.top.locator('.reminder', { hasText: '用印审批设置' }).filter({ hasText: '采购合同' })
  await reminder.click()
  await expect(app.top.getByText('适用于采购合同用印审批设置')).toBeVisible()
  await expect(app.top.getByText('李婉清')).toBeVisible()
  await button(app, '保存').click()
  await told(app, '采购合同请至少选择一个用印')
  await app.top.getByRole('checkbox', { name: '用印2' }).click()
  await button(app, '保存').click()
  await told(app, '保存成功')
  // Takes the first recorded call. Had the try without a seal been sent, it would stand here and
  // its `ids` would not match.
  const [sent] = await app.gateway.calls('orderApi.sealApprovalSave')
  // The body is compared as a whole, so a part for sales contracts or a seal that was not ticked
  // would fail the test. Only the steps may carry more properties than those named.
  expect(sent!.body).toEqual({
    purchase: {
      data: [
        expect.objectContaining({ sequence: 1, isMaximum: false, appMoney: '20000' }),
        expect.objectContaining({ sequence: 2, isMaximum: true, appMoney: 0 }),
      ],
      ids: [{ sealId: '8402', checkStatus: true }],
    },
  })
  await expect(app.top.getByRole('checkbox', { name: '用印2' })).toBeChecked()
  await page.goBack()
  await app.expectPage(LIST)
  await expect(app.top.locator('.reminder', { hasText: '销售合同' }).first()).toBeVisible()
  await expect(reminder).toHaveCount(0)
})

test('whoever is chosen to decide first on quick purchases is saved', async ({ app, page }) => {
  await openTab(app, BUYER, '控制台')
  await app.top.getByText('快采审批设置').click()
  await app.top.getByRole('region', { name: '第1级' }).getByText('周予安').click()
  // Whoever stands in the first level is ticked already, so this tap takes the person out, and the
  // next one puts another in.
  await app.top.getByRole('checkbox', { name: '周予安' }).click()
  await app.top.getByRole('checkbox', { name: '林疏桐' }).click()
  await button(app, '确定').click()
  await button(app, '保存').click()
  await told(app, '保存成功')
  await page.goBack()
  // The page is left and opened anew, so the name comes from what was saved and not from what the
  // form still held.
  await app.open('pages/worktable/done/doneQuickApproval', { companyId: 201 })
  await expect(app.top.getByRole('region', { name: '第1级' }).getByText('林疏桐')).toBeVisible()
})

test('a payment is applied for once; a refusal keeps the day', async ({ app, page }) => {
  await openTab(app, BUYER, '采购中心')
  await app.top.getByText('申请支付').first().click()
  await expect(app.top.getByText('订单号')).toBeVisible()
  await button(app, '申请支付').click()
  await expect(app.top.getByText('请选择期望付款时间')).toBeVisible()
  await app.top.getByPlaceholder('请选择').click()
  await page.getByRole('button', { name: '确认' }).click()
  // The picker proposes a day that depends on the current date, so the day is read from the field
  // and only its form is checked. The same value must still be there after the refusal.
  const day = await app.top.getByPlaceholder('请选择').inputValue()
  expect(day).toMatch(/^\d{4}-\d\d-\d\d$/)
  await app.gateway.next({ call: 'orderApi.quickOrderApplyPayment', outcome: 'refuse', message: '账期未到' })
  await button(app, '申请支付').click()
  await told(app, '账期未到')
  await expect(app.top.getByPlaceholder('请选择')).toHaveValue(day)
  await button(app, '申请支付').click()
  await told(app, '申请支付成功')
  await expect(button(app, '已申请支付')).toBeDisabled()
  await app.top.getByText('跳转到原订单处理').click()
  await app.expectPage('pages/underWay/payDetails')
})

test('"下一条" knows the place of a reminder that was opened by its address', async ({ app }) => {
  await openTab(app, BUYER, '采购中心')
  await app.top.getByText('申请支付').first().click()
  await app.expectPage('pages/worktable/done/doneApplyPayment')
  const queue = await app.stored('doneList')
  // Looks for code 11 from index 2 on, so that the reminder before it is not the first of the
  // queue. If it is found at 4, the one at 3 is opened by its address, and "下一条" must lead to the
  // receipt at 4. `Number` is there because the code may also come as a string.
  const place = queue.findIndex(({ code }: { code: number }, index: number) => index > 1 && Number(code) === 11)
  const { id, title } = queue[place - 1]
  await app.open('pages/worktable/done/doneEditInvoiceInfo', { id, title })
  await button(app, '下一条').click()
  await app.expectPage('pages/worktable/done/doneConfirmReceipt')
})

test('a payment that has been applied for at its order is not applied for once more', async ({ app, page }) => {
  await openTab(app, BUYER, '采购中心')
  await app.top.getByText('申请支付').first().click()
  await expect(button(app, '申请支付')).toBeEnabled()
  // The reminder page stays open beneath while the payment is applied for at the order. On the way
  // back it has to take up the new state, or the same payment could be applied for twice.
  await app.top.getByText('跳转到原订单处理').click()
  await app.expectPage('pages/underWay/applyPayment')
  await app.top.getByPlaceholder('请选择').click()
  await page.getByRole('button', { name: '确认' }).click()
  await button(app, '确定').click()
  await expect(app.top.getByText('申请支付成功')).toBeVisible()
  await button(app, '确定').click()
  await app.expectPage('pages/worktable/done/doneApplyPayment')
  await expect(button(app, '已申请支付')).toBeDisabled()
})

test('who comes to a reminder that a colleague has dealt with meanwhile reads so, and has nothing to send', async ({ app }) => {
  await openTab(app, BUYER, '采购中心')
  await app.top.getByText('申请支付').first().click()
  await expect(button(app, '申请支付')).toBeEnabled()
  const queue = await app.stored('doneList')
  // Makes sure that the next reminder is a quick order's payment before its id is used as an order
  // id below.
  expect(queue[1]).toMatchObject({ code: 9, type: 'substituteOrder' })
  // Asking the gateway directly plays the colleague, so the app hears nothing of it. An order can
  // be paid in several portions, and each has to be applied for before nothing is left to send.
  for (const { id } of await app.gateway.ask('orderApi.proportionInfoQuick', { query: { orderId: queue[1].id, type: 1 } })) {
    await app.gateway.ask('orderApi.quickOrderApplyPayment', { body: { id, payExpectTime: '2030-01-03' } })
  }
  await button(app, '下一条').click()
  await expect(button(app, '已申请支付')).toBeDisabled()

  await openTab(app, SELLER, '业务中心')
  // The id has to be that of the first reminder with this title, because that one is opened next.
  // The list was read before the voucher is handed in, so the reminder still stands there.
  const voucher = {
    id: '300881',
    logisticsType: 2,
    invoicePhotoList: [{ fileName: '1.png', fileType: 'png', fileUrl: '/qvra-files/1.png' }],
  }
  await app.gateway.ask('orderApi.invoiceUploadQuickSub', { body: voucher })
  await app.top.locator('.reminder', { hasText: '上传发票凭证' }).first().click()
  await app.expectPage('pages/worktable/done/doneInvoiceVoucher')
  await expect(button(app, '已开票')).toBeDisabled()
  await expect(app.top.getByText('物流单号')).toBeHidden()
})

test('a customer is reminded of what is owed', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/moneyManagement')
  await app.top.getByRole('tab', { name: '待提醒收款(其他采购)' }).click()
  await app.top.locator('.record').first().getByRole('button', { name: '提醒收款' }).click()
  await app.expectPage('pages/businessCenter/moneyRemindWaitDetails')
  await expect(app.top.getByText('￥').first()).toBeVisible()
  // The id comes from the request that the details page has just made, so the reminder opened by
  // its address is about the same money.
  const [asked] = await app.gateway.calls('orderApi.reminderDetails')

  await app.open('pages/worktable/done/doneApplyPayment', { type: 'reminderCollection', id: asked!.query.id })
  await expect(app.top.getByText('￥').first()).toBeVisible()
  for (const place of [0, 1]) {
    await app.top.getByPlaceholder('请选择').nth(place).click()
    await page.getByRole('button', { name: '确认' }).click()
  }
  await button(app, '确定').click()
  await told(app, '提醒成功')
  await expect(button(app, '已提醒')).toBeDisabled()
  await app.top.getByText('跳转到原订单处理').click()
  await app.expectPage('pages/businessCenter/moneyRemindWaitDetails')
  await expect(app.top.getByText('￥').first()).toBeVisible()
})

test('invoices are handed over from their reminder, whatever they come to; it stays open, and is gone from the list', async ({
  app,
  page,
}) => {
  await openTab(app, SELLER, '业务中心')
  const reminder = app.top.locator('.reminder', { hasText: '上传发票凭证' }).filter({ hasText: 'KC' })
  // Kept to recognise this one reminder at the end, since others with the same title may stay in
  // the list.
  const text = (await reminder.first().locator('p').textContent())!
  await reminder.first().click()
  await attach(app, 'invoice.png')
  await expect(app.top.locator('.van-uploader__preview')).toHaveCount(1)
  await field(app, '发票号').fill('24330001')
  await field(app, '含税金额(元)').fill('12.5')
  await field(app, '物流单号').fill('YL1')
  await choose(app, '物流公司')
  // An answer without content still counts as success here, as the message after the tap shows.
  await app.gateway.next({ call: 'orderApi.invoiceUploadQuickSub', outcome: 'nothing' })
  // the second of two quick taps comes when the first has just been answered
  const { x, y, width, height } = (await button(app, '确定').boundingBox())!
  // With the clock stopped, no timer of the page runs between the two taps, so the second one
  // meets the page just as the first answer has left it.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000)
  await button(app, '确定').click()
  await told(app, '上传成功')
  // A click on the locator would wait for the button to be enabled. The mouse hits whatever is at
  // that point: for a button at x 20 with a width of 100, that is x 70.
  await page.mouse.click(x + width / 2, y + height / 2)
  await page.clock.resume()
  await app.settled()
  const [sent, ...again] = await app.gateway.calls('orderApi.invoiceUploadQuickSub')
  expect(again).toEqual([])
  // The amount goes out as the text that was typed, the tax rate as a number that the form
  // supplies by itself.
  expect(sent!.body.invoiceInfoList).toEqual([{ invoiceCode: '24330001', amountIncludingTax: '12.5', taxRate: 13 }])

  // the same invoices don't count twice
  await expect(button(app, '确定')).toBeDisabled()
  await attach(app, 'second.png')
  await expect(button(app, '确定')).toBeEnabled()
  // Without the new picture the form equals what was sent, so the button is disabled again. It
  // follows the content of the form, not whether something was touched.
  await app.top.locator('.van-uploader__preview-delete').last().click()
  await expect(button(app, '确定')).toBeDisabled()

  await app.top.getByRole('radio', { name: '自送' }).click()
  await button(app, '确定').click()
  await expect(app.top.getByText('请输入备注')).toBeVisible()
  await app.top.getByPlaceholder('请输入').fill('交前台')
  await button(app, '确定').click()
  // The click returns before the request is recorded, so the calls are asked for until there are
  // two.
  await expect.poll(() => app.gateway.calls('orderApi.invoiceUploadQuickSub')).toHaveLength(2)
  // nobody leaves a form that is being sent
  await app.settled()
  await expect(button(app, '已开票')).toBeDisabled()
  await app.expectPage('pages/worktable/done/doneInvoiceVoucher')
  await page.goBack()
  await app.expectPage(LIST)
  await expect(reminder.filter({ hasText: text })).toHaveCount(0)
})

test('five late reminders of a company stand in front, the others behind "查看全部"', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/done/doneOverdue', { overdueType: 'overdue_all' })
  await expect(app.top.locator('.reminder')).toHaveCount(5)
  await button(app, '查看全部').first().click()
  // nothing is late under 个人
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('控制台')
  await app.top.getByRole('tab', { name: '采购中心' }).click()
  // Index 5 is the sixth reminder, one more than the company shows in front.
  await expect(app.top.locator('.reminder').nth(5)).toBeVisible()
  await app.top.locator('.reminder').first().click()
  await app.expectPage('pages/worktable/done/doneOverdue')
})

test('an invoice title is looked up by its name; an unknown name empties what was found before', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/done/doneEditInvoiceInfo')
  await button(app, '新增').click()
  const name = app.top.getByRole('textbox', { name: '公司抬头' })
  const taxNumber = app.top.locator('.row', { hasText: '税号' }).getByRole('definition')
  await name.fill('澜舟精工有限公司')
  await button(app, '查询').click()
  await expect(taxNumber).not.toHaveText('')
  // The tax number found for the first name must not stay beside the second, or it would be saved
  // with a company that it doesn't belong to. Saving works without one.
  await name.fill('无名 & 公司')
  await button(app, '查询').click()
  await told(app, '不存在此公司抬头')
  await expect(taxNumber).toHaveText('')
  await app.top.getByRole('textbox', { name: '联系电话' }).fill('13800000001')
  await button(app, '保存').click()
  await told(app, '添加成功')
  await app.expectPage('pages/worktable/done/doneEditInvoiceInfo')
  await expect(app.top.getByText('无名 & 公司')).toBeVisible()
})

test('the open tab stays open when one that could not be read appears before it', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'myApi.consoleInfo', outcome: 'refuse', message: '系统繁忙' })
  await app.open(LIST, { type: 'companyAllDone' })
  const tab = (name: string) => app.top.getByRole('tab', { name })
  await tab('业务中心').click()
  await expect(tab('控制台')).toHaveCount(0)
  await button(app, '重新加载').click()
  await expect(tab('控制台')).toBeVisible()
  // The tab that appears moves this one a place further, so a selection remembered by its index
  // would now point to a neighbour.
  await expect(tab('业务中心')).toHaveAttribute('aria-selected', 'true')
  const titles = app.top.locator('.reminder h3')
  await expect(titles.first()).toBeVisible()
  // Receipts belong to "采购中心". Their absence shows that the reminders under the tab are its own
  // too, not only that the right name is marked.
  expect(await titles.allTextContents()).not.toContain('确认收货')
})
