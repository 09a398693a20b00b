/*
 * Drives the app in a browser through what follows an order: payments, acceptance of goods,
 * parcels, contracts and tenders. A test logs in as one of the sample people, opens a page by its
 * path and query, and works its controls by their visible labels. Where an answer has to go wrong,
 * the outcome is queued at the gateway before the step that makes the call, and the recorded calls
 * are read afterwards to see what was really sent. Steps within a test build on each other, so
 * their order matters.
 */
import { APPROVER, BUYER, DIRECTOR, SELLER, button, choose, expect, fileOf, loseAnswer, test, told } from '../support/app'

/** Records of the sample world. */
const QUICK_PAYMENT = '301972'
const PROJECT_PAYMENT = '304171'
const ACCEPTANCE = '304161'
const PARCEL = '301991'
/**
 * Three tests below each begin by submitting this contract with type 2, so each of them needs it
 * unsubmitted when it starts.
 */
const DRAFTED_CONTRACT = '3037'
const TENDER = '6501'

test('a payment is applied for once: without its day, and after a refusal, the form stays; then its page offers it no more', async ({
  app,
}) => {
  await app.login(BUYER)
  await app.open('pages/underWay/payDetails', { id: QUICK_PAYMENT, type: 'quick', applyInvAndPayStatus: true })
  await expect(app.top.getByText('待申请')).toBeVisible()
  await button(app, '申请支付').click()
  await app.expectPage('pages/underWay/applyPayment')
  await button(app, '确定').click()
  await expect(app.top.getByText('请选择期望付款时间')).toBeVisible()
  await choose(app, '期望付款时间')
  // The first press was stopped by the form itself, so nothing may have reached the gateway, even
  // after the day has been chosen.
  expect(await app.gateway.calls('orderApi.quickOrderApplyPayment')).toEqual([])

  // Must be queued before the press. The refusal is used up by that one call, so the second press
  // of the same button goes through with what the form still holds.
  await app.gateway.next({ call: 'orderApi.quickOrderApplyPayment', outcome: 'refuse', message: '系统繁忙，请稍后再试' })
  await button(app, '确定').click()
  await told(app, '系统繁忙，请稍后再试')
  await button(app, '确定').click()
  await expect(app.top.getByText('申请支付成功')).toBeVisible()
  const sent = await app.gateway.calls('orderApi.quickOrderApplyPayment')
  // Both attempts carry the same body, which proves that the refusal did not clear the chosen day.
  // The day comes from the picker, so its shape is checked and not its value.
  expect(sent.map(({ body }) => body)).toEqual(
    Array(2).fill({ status: 1, payExpectTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/), id: QUICK_PAYMENT }),
  )

  await button(app, '确定').click()
  await app.expectPage('pages/underWay/payDetails')
  // Waiting for the new state first gives the next check its meaning: a page that is still loading
  // has no 申请支付 button either.
  await expect(app.top.getByText('待支付')).toBeVisible()
  await expect(button(app, '申请支付')).toBeHidden()
})

test('a payment of a project needs no day; one whose order is unknown cannot be applied for', async ({ app }) => {
  await app.login(BUYER)
  // Without a `type` the page cannot tell which kind of order the payment belongs to, so the
  // button has to stay disabled.
  await app.open('pages/underWay/applyPayment', { id: '3019' })
  await expect(button(app, '确定')).toBeDisabled()
  await app.open('pages/underWay/applyPayment', { id: PROJECT_PAYMENT, type: 'other' })
  await expect(app.top.getByText('￥14,720.00')).toBeVisible()
  // Checked after the amount is visible, because a form that has not loaded would hide the field
  // as well.
  await expect(app.top.getByText('期望付款时间')).toBeHidden()
  await button(app, '确定').click()
  await expect(app.top.getByText('申请支付成功')).toBeVisible()
})

test('the seller reminds the customer to pay between two days, and takes it back', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/underWay/collectMoneyDetails', { id: PROJECT_PAYMENT, type: 'other' })
  await button(app, '提醒收款').click()
  await button(app, '确定').click()
  // One press has to point out both missing days, not just the first of them.
  await expect(app.top.getByText('请选择期望付款开始时间')).toBeVisible()
  await expect(app.top.getByText('请选择期望付款结束时间')).toBeVisible()
  // The end is chosen before the start on purpose: the two pickers must not depend on being used
  // in their order on the page.
  await choose(app, '期望付款结束时间')
  await choose(app, '期望付款开始时间')
  await button(app, '确定').click()
  await told(app, '操作成功')
  await app.expectPage('pages/underWay/collectMoneyDetails')

  await button(app, '取消提醒').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(button(app, '提醒收款')).toBeVisible()
})

test('goods are accepted with a report, and refused with a note', async ({ app }) => {
  await app.login(BUYER)
  // This page is opened first so that there is something to return to: after the acceptance the
  // app is expected to be back on it.
  await app.open('pages/underWay/orderDetailsPurchase', { id: '3041', type: 'subcontract' })
  await app.open('pages/underWay/confirmAcceptance', { id: ACCEPTANCE })
  await button(app, '确定').click()
  for (const message of ['请输入验收人名称', '请选择时间', '请上传合同附件']) await expect(app.top.getByText(message)).toBeVisible()

  await app.top.getByLabel('验收人').fill('李婉清和周予安')
  // Seven characters are typed and six remain, so the last one is cut off. The body checked at the
  // end carries the same shortened name.
  await expect(app.top.getByLabel('验收人')).toHaveValue('李婉清和周予')
  await app.top.getByText('验收时间', { exact: true }).click()
  // The picker has two steps, which fits the value sent later: a day, then a time whose seconds
  // are 00.
  await app.top.getByRole('button', { name: '下一步' }).click()
  await app.top.getByRole('button', { name: '确认' }).click()
  const files = app.top.locator('input[type=file]').first()
  // The same input turns a picture away and takes a pdf. The blank, the & and the # in the name of
  // the pdf must come through the upload unchanged.
  await files.setInputFiles(fileOf('现场.png'))
  await told(app, '文件类型错误')
  await files.setInputFiles(fileOf('验收报告 & 清单 #1.pdf'))
  await expect(app.top.getByText('验收报告 & 清单 #1.pdf')).toBeVisible()
  // A double click may send one acceptance only; the empty `more` below would otherwise hold the
  // second one.
  await button(app, '确定').dblclick()
  await told(app, '验收成功')
  await app.expectPage('pages/underWay/orderDetailsPurchase')

  // without a report, which only an acceptance needs; the first decision stands
  await app.open('pages/underWay/rejectAcceptance', { id: ACCEPTANCE })
  await app.top.getByLabel('验收人').fill('李婉清')
  await app.top.getByText('验收时间', { exact: true }).click()
  await app.top.getByRole('button', { name: '下一步' }).click()
  await app.top.getByRole('button', { name: '确认' }).click()
  await app.top.getByLabel('拒绝说明').fill('空载噪声超标')
  await button(app, '确定').click()
  // The gateway has the last word here: the form lets the refusal through without an attachment,
  // and the answer says that the request has been dealt with. The note stays written all the same.
  await told(app, '该验收申请已处理')
  await expect(app.top.getByLabel('拒绝说明')).toHaveValue('空载噪声超标')

  // Takes the first two bodies apart and gathers the others in `more`. Two presses on one page and
  // one on the other must add up to exactly two calls.
  const [accepted, refused, ...more] = await app.gateway.bodies('orderApi.conOrRejAccept')
  expect(more).toEqual([])
  expect(accepted).toEqual({
    inspectedUserFullName: '李婉清和周予',
    inspectedTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:00$/),
    attachmentList: [expect.objectContaining({ name: '验收报告 & 清单 #1.pdf', type: 'pdf', fileType: 'pdf' })],
    inspectedId: ACCEPTANCE,
  })
  // An empty array in `toMatchObject` matches an empty array only, so this also proves that no
  // file was sent along.
  expect(refused).toMatchObject({ refuseNote: '空载噪声超标', attachmentList: [] })
})

test('a parcel is followed and received, whatever its carrier is called', async ({ app }) => {
  // The blank, the &, the % and the # each have a meaning of their own in an address, so a name
  // passed on without being encoded would be cut short or garbled.
  const query = { id: PARCEL, type2: 'quick', no: 'YL70330018', campNo: 'yunling', campNa: '云岭 & 速运 100%#1' }
  await app.login(BUYER)
  await app.open('pages/underWay/logisticsDetails', { ...query, type: 'logist' })
  await expect(app.top.getByText('云岭 & 速运 100%#1')).toBeVisible()
  await expect(app.top.getByText('快件正在派送')).toBeVisible()
  // With type `logist` the page only follows the parcel. The goods and the button to receive them
  // belong to type `confirm`.
  await expect(app.top.getByText('货物信息')).toBeHidden()

  // goods that have arrived can be confirmed, whatever the carrier knows
  await app.gateway.next({ call: 'orderApi.logistQuickByCode', outcome: 'refuse', message: '查询无结果' })
  await app.open('pages/underWay/logisticsDetails', { ...query, type: 'confirm' })
  await told(app, '查询无结果')
  await app.top.getByRole('button', { name: '查看所有' }).first().click()
  await told(app, '未上传照片')
  // Without any answer the page reports a timeout. The button has to be usable again afterwards,
  // and a second press completes the receipt.
  await app.gateway.next({ call: 'orderApi.submitReceiveQuickGoods', outcome: 'silence' })
  await button(app, '确认收货').click()
  await told(app, '连接超时')
  await button(app, '确认收货').click()
  await told(app, '操作成功')
  await expect(app.top.getByText('货物信息')).toBeHidden()
  await app.open('pages/underWay/logisticsDetails', { ...query, type: 'logist' })
  // The same query showed 快件正在派送 at the start of the test, so the receipt has changed what is
  // reported about the parcel.
  await expect(app.top.getByText('快件已签收')).toBeVisible()
})

test('pictures are added to a contract once each: those that it refuses are gone, those it has not heard of can be sent again', async ({
  app,
  page,
}) => {
  await app.login(BUYER)
  // its pages are not known yet, and the pictures come behind them
  await app.gateway.next({ call: 'orderApi.approveInvoiceDetails', outcome: 'refuse' })
  await app.open('pages/underWay/viewContract', { id: '3019', status: 'underway' })
  await expect(app.top.getByRole('button', { name: '重新加载' })).toBeVisible()
  // One refusal for three files: it falls on 一.png, while the other two are uploaded and added to
  // the contract together.
  await app.gateway.next({ call: 'upload', outcome: 'refuse', message: '上传失败' })
  await app.top.locator('input[type=file]').setInputFiles([fileOf('一.png'), fileOf('二.png'), fileOf('三.png')])
  // Five pages are the three of the contract and the two pictures that went through. They were
  // numbered 4 and 5, so the pages must have been read before the numbers were given out. The
  // pattern takes one digit, enough for the eight pages reached at the end.
  await expect(app.top.getByLabel(/^第\d页$/)).toHaveCount(5)
  await told(app, '已添加到合同末尾')
  const failed = app.top.getByRole('button', { name: '失败，点击重试' })
  // Silence leaves it open whether the picture was added. It therefore stays on the page as
  // failed, and another try first asks, because it may have succeeded already.
  await app.gateway.next({ call: 'orderApi.invoiceAddFile', outcome: 'silence' })
  await failed.click()
  await told(app, '连接超时')
  await expect(failed).toContainText('一.png')
  await failed.click()
  await page.getByRole('dialog').filter({ hasText: '可能已经成功' }).getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByLabel(/^第\d页$/)).toHaveCount(6)

  // Counted beforehand so that one more reading of the contract can be recognised after the
  // refusal. It is polled for, since that reading may come later than the message.
  const read = (await app.gateway.calls('orderApi.approveInvoiceDetails')).length
  await app.gateway.next({ call: 'orderApi.invoiceAddFile', outcome: 'refuse', message: '合同已归档' })
  await app.top.locator('input[type=file]').setInputFiles(fileOf('四.png'))
  await told(app, '合同已归档')
  await expect.poll(async () => (await app.gateway.calls('orderApi.approveInvoiceDetails')).length).toBe(read + 1)
  await expect(app.top.getByText('四.png')).toBeHidden()
  await app.top.locator('input[type=file]').setInputFiles(fileOf('五.png'))
  // 五.png gets number 7, which 四.png had before it was refused: a refused picture must not leave a
  // gap.
  await expect(app.top.getByLabel(/^第\d页$/)).toHaveCount(7)
  await loseAnswer(page, '**/contract/business/add')
  // The message awaited next has been told before in this test, so the list is emptied to keep the
  // old one from being taken for it.
  app.messages = []
  await app.top.locator('input[type=file]').setInputFiles(fileOf('六.png'))
  await told(app, '已添加到合同末尾')
  await expect(app.top.getByLabel(/^第\d页$/)).toHaveCount(8)

  const sent = (await app.gateway.calls('orderApi.invoiceAddFile')).map(({ body }) => body.fileInfo as { name: string; sequence: number }[])
  // One row for each call, a file written as its name and its number. 一.png is sent twice with the
  // same 6, because its first call had no answer; 四.png and 五.png share 7, because the first of
  // them was refused.
  expect(sent.map((files) => files.map(({ name, sequence }) => name + sequence))).toEqual([
    ['二.png4', '三.png5'],
    ['一.png6'],
    ['一.png6'],
    ['四.png7'],
    ['五.png7'],
    ['六.png8'],
  ])
})

test('a contract gets its first comment, and another one after that whose answer was lost', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/underWay/viewContract', { id: '3019', status: 'underway' })
  // An answer without a result must be shown as a contract with no comments, not as an error.
  await app.gateway.next({ call: 'orderApi.commentInvoiceDetails', outcome: 'noResult' })
  await button(app, '评论').click()
  const sheet = app.top.locator('.sheet')
  await expect(sheet.getByText('评论(0)')).toBeVisible()
  await sheet.getByPlaceholder('请输入').fill('请尽快用印')
  await button(app, '确认发送').click()
  // Looks for a paragraph, so the text that may still stand in the input does not count as a
  // comment in the list.
  await expect(sheet.locator('p', { hasText: '请尽快用印' })).toBeVisible()

  await loseAnswer(page, '**/business/comment')
  await sheet.getByPlaceholder('请输入').fill('急用')
  await button(app, '确认发送').click()
  await expect(sheet.locator('p', { hasText: '急用' })).toBeVisible()
  // The text of the comment whose answer was lost is still in the field. Sending it again leads to
  // a question, and declining that must not send anything.
  await button(app, '确认发送').click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).last().click()
  await sheet.getByPlaceholder('请输入').fill('谢谢')
  await button(app, '确认发送').click()
  await expect(sheet.locator('p', { hasText: '谢谢' })).toBeVisible()
  // Three calls for 请尽快用印, 急用 and 谢谢. A fourth would mean that the declined question sent 急用 once
  // more.
  expect(await app.gateway.calls('orderApi.invoiceComment')).toHaveLength(3)
})

test('a comment that is refused stays written; others are seen at once, even if the answer was lost', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/underWay/viewContract', { id: '3019', status: 'history' })
  await button(app, '评论').click()
  const sheet = app.top.locator('.sheet')
  await expect(sheet.getByText('首批 28 日发出')).toBeHidden()
  await sheet.getByPlaceholder('请输入').fill('收到 & 照办 <b>#1</b>')
  // Choosing whom to answer after the text has been written must keep the text and put the cursor
  // back into the field.
  await sheet.getByRole('button', { name: '回复', exact: true }).nth(1).click()
  await expect(sheet.getByPlaceholder('请输入')).toBeFocused()
  await app.gateway.next({ call: 'orderApi.invoiceComment', outcome: 'refuse' })
  await button(app, '确认发送').click()
  // A refusal is a definite answer, so the second press sends at once. No question comes up,
  // unlike after an answer that was lost.
  await button(app, '确认发送').click()
  // The tags have to appear as typed. If they were taken as markup, the paragraph would read #1
  // without them and would not match.
  await expect(sheet.locator('p', { hasText: '收到 & 照办 <b>#1</b>' })).toBeVisible()
  await expect(sheet.getByPlaceholder('请输入')).toHaveValue('')
  const sent = await app.gateway.calls('orderApi.invoiceComment')
  expect(sent).toHaveLength(2)
  // The second attempt must still be a reply: it names the comment and the person chosen before
  // the refusal.
  expect(sent[1]!.body).toMatchObject({ contractId: '3019', commentType: 2, contractCommentId: '301931', replyUserId: '1003' })

  // On a low screen a new comment can lie outside the visible part, so the check below asks for
  // the viewport and not just for visibility.
  await page.setViewportSize({ width: 390, height: 600 })
  await loseAnswer(page, '**/business/comment')
  await sheet.getByPlaceholder('请输入').fill('已寄出')
  await button(app, '确认发送').click()
  await expect(sheet.locator('p', { hasText: '已寄出' })).toBeInViewport()
  // The comment is already in the list, yet its text stays in the field, because its own answer
  // never came. After a clear success the field was emptied.
  await expect(sheet.getByPlaceholder('请输入')).toHaveValue('已寄出')
})

test('a contract goes from level to level, until whoever handed it in revokes it with a reason', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/viewContract', { id: DRAFTED_CONTRACT })
  await button(app, '保存并发送').click()
  await expect(button(app, '保存并发送')).toBeHidden()
  await app.login(SELLER)
  await app.open('pages/worktable/viewContract', { id: DRAFTED_CONTRACT })
  await expect(button(app, '评论')).toBeVisible()
  // The comment button and a settled page come first, so the missing 驳回 is not just a button that
  // has not been drawn yet.
  await app.settled()
  await expect(button(app, '驳回')).toHaveCount(0)
  // each company reads of its own people
  await button(app, '查看流程').last().click()
  await expect(page.getByRole('dialog')).toContainText('沈知远')
  await expect(page.getByRole('dialog')).not.toContainText('周予安')
  // The pairs stand in the order of the levels. Each step has to be done before the next person
  // can be offered theirs, and the button must vanish once it is done.
  for (const [approver, step] of [
    [APPROVER, '确认并通过'],
    [DIRECTOR, '确认并申请用印'],
  ] as const) {
    await app.login(approver)
    await app.open('pages/worktable/viewContract', { id: DRAFTED_CONTRACT })
    await button(app, step).click()
    await expect(button(app, step)).toBeHidden()
  }
  await app.login(BUYER)
  await app.open('pages/worktable/viewContract', { id: DRAFTED_CONTRACT, isInitiate: true })
  await expect(button(app, '开始签章')).toBeVisible()
  await button(app, '撤销合同审批').click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: '确定' }).click()
  // After two presses with nothing written, the missing reason is pointed out and the dialog stays
  // open.
  await dialog.getByRole('button', { name: '确定' }).click()
  const missing = dialog.getByText('请输入撤销原因')
  await expect(missing).toBeVisible()
  // as a Chinese keyboard does, in one go
  await dialog.getByPlaceholder('请输入撤销原因').fill('价格有误')
  await expect(missing).toBeHidden()
  await dialog.getByRole('button', { name: '确定' }).click()
  await expect(button(app, '开始签章')).toBeHidden()
  await expect(button(app, '撤销合同审批')).toBeHidden()
  await expect(button(app, '重新发起')).toBeVisible()
  const sent = await app.gateway.calls('orderApi.invoiceSubmit')
  // The last row shows that the revocation carries its reason, while the steps before it send an
  // empty one. The presses without a reason do not appear, so they sent nothing.
  expect(sent.map(({ body }) => [body.type, body.refuseDesc])).toEqual([
    [2, ''],
    [4, ''],
    [5, ''],
    [7, '价格有误'],
  ])
})

test('nobody passes a page of a contract that they have not seen', async ({ app }) => {
  await app.login(BUYER)
  // Hands the contract in directly at the gateway, without the page. This call is recorded too,
  // and is the single one counted further down.
  await app.gateway.ask('orderApi.invoiceSubmit', { body: { contractId: DRAFTED_CONTRACT, type: 2 } })
  await app.login(APPROVER)
  await app.open('pages/worktable/viewContract', { id: DRAFTED_CONTRACT })
  const pages = app.top.getByRole('button', { name: /^第\d+页$/ })
  await expect(pages.first()).toBeVisible()
  // `count` does not wait, which is why the first page has to be visible before. A count of zero
  // would give the added page a wrong number.
  const seen = await pages.count()
  const fileInfo = [{ fileName: '补充条款.png', fileUrl: 'added.png', fileType: 'png', sequence: seen + 1 }]
  // Adds a page behind the back of the approver, whose open page still shows the old number of
  // them.
  await app.gateway.ask('orderApi.invoiceAddFile', { body: { contractId: DRAFTED_CONTRACT, fileInfo } })
  await button(app, '确认并通过').click()
  await told(app, '合同有变更，还未提交，请先核对')
  await expect(pages).toHaveCount(seen + 1)
  // The one call is the handing in from above, so the first press of the approver was held back.
  // Now that the new page has been shown, the next press goes through.
  expect(await app.gateway.calls('orderApi.invoiceSubmit')).toHaveLength(1)
  await button(app, '确认并通过').click()
  await expect(button(app, '确认并通过')).toBeHidden()
})

test('a sealed contract stands among the passed ones and those under way, and its order has the file', async ({ app }) => {
  // The steps are taken at the gateway in the order of their levels, each by the person whose turn
  // it is. Type 6 comes last and from two people.
  for (const [person, type] of [
    [BUYER, 2],
    [APPROVER, 4],
    [DIRECTOR, 5],
    [BUYER, 6],
    [DIRECTOR, 6],
  ] as const) {
    await app.login(person)
    await app.gateway.ask('orderApi.invoiceSubmit', { body: { contractId: DRAFTED_CONTRACT, type } })
  }
  for (const person of [BUYER, SELLER]) {
    await app.login(person)
    const side = person === BUYER ? ['approvePurchaseInvoiceList', 'purchaseInvoiceList'] : ['approveInvoiceList', 'businessInvoiceList']
    // The index ties each type to its list: 3 to the first name in `side`, and the array of '0' to
    // '2' to the second.
    for (const [index, type] of [3, ['0', '1', '2']].entries()) {
      const query = { pageNum: 1, pageSize: 50 }
      const { records } = await app.gateway.ask(`orderApi.${side[index]}`, { query, body: { type } })
      // The records of the lists name the contract by `id` or by `contractId`, so whichever is
      // there is taken.
      expect(records.map((one: { id?: string; contractId?: string }) => one.id ?? one.contractId)).toContain(DRAFTED_CONTRACT)
    }
    const { contractFileList, orderStatusName } = await app.gateway.ask('orderApi.subcontractPurchaseDetails', {
      query: { id: DRAFTED_CONTRACT },
    })
    expect([contractFileList.length, orderStatusName]).toEqual([3, '进行中'])
  }
})

test('one of the bids wins a tender, once the project has a name', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/underWay/myBidDetails', { id: TENDER })
  await button(app, '详情').nth(2).click()
  const dialog = page.getByRole('dialog')
  await expect(dialog.getByText('嘉兴禾木传动科技有限公司')).toBeVisible()
  await dialog.getByRole('button', { name: '确定中标' }).click()
  // `exact` is needed because 确定 is also the beginning of 确定中标, which the same dialog has offered.
  await dialog.getByRole('button', { name: '确定', exact: true }).click()
  await expect(dialog.getByText('请输入项目名称')).toBeVisible()
  await dialog.getByLabel('项目名称').fill('二期 & 三期 #1')
  await app.gateway.next({ call: 'orderApi.submitTenderCompany', outcome: 'refuse' })
  await dialog.getByRole('button', { name: '确定', exact: true }).click()
  // The refused choice keeps the dialog open with the name in it, so a further press is enough.
  await expect(dialog.getByLabel('项目名称')).toHaveValue('二期 & 三期 #1')
  await dialog.getByRole('button', { name: '确定', exact: true }).click()
  await expect(app.top.getByText('中标信息')).toBeVisible()
  await expect(app.top.getByText('投标公司')).toBeHidden()
  await expect(app.top.getByText('￥1,195,000.00').first()).toBeVisible()
})

test('a tender says that it has no steps only once it has been read', async ({ app }) => {
  const call = 'orderApi.myBidDetails'
  await app.login(BUYER)
  await app.gateway.next({ call, outcome: 'refuse' })
  await app.open('pages/underWay/myBidDetails', { id: TENDER })
  const again = button(app, '重新加载')
  await expect(again).toBeVisible()
  // Asked after the button to reload has appeared, when the failure is known. An unread tender
  // must not look like an empty one.
  await expect(app.top.getByText('暂无数据')).toBeHidden()
  await app.gateway.next({ call, outcome: 'emptyRecord' })
  await again.click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

for (const [path, query, call] of [
  ['pages/underWay/myBidDetails', { id: TENDER }, 'orderApi.myBidDetails'],
  ['pages/worktable/invitationDetails', { id: TENDER, detailsType: 3 }, 'homeApi.projectDetails'],
] as const) {
  // One test for each row. The path in the title keeps the two names apart, as a test runner needs
  // it.
  test(`${path}: nobody chooses the winner of a tender that could not be read`, async ({ app, page }) => {
    await app.login(BUYER)
    await app.gateway.next({ call, outcome: 'refuse' })
    await app.open(path, query)
    // The bids can be opened although the call for the tender itself was refused, so the button
    // inside the dialog has to be the barrier.
    await button(app, '详情').first().click()
    const choice = page.getByRole('dialog').getByRole('button', { name: '确定中标' })
    await expect(choice).toBeDisabled()
    await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
    await button(app, '重新加载').click()
    await button(app, '详情').first().click()
    // `choice` is a locator and is looked up afresh at each use, so it finds the button of the
    // newly opened dialog.
    await expect(choice).toBeEnabled()
  })
}

test('nobody pays, accepts or receives what could not be read', async ({ app }) => {
  await app.login(BUYER)
  // Used twice below: this page depends on two calls, and each of them is refused in turn.
  const receipt = ['pages/worktable/done/doneConfirmReceipt', { id: '3019', type: 'substituteOrder' }] as const
  const cases = [
    ['pages/underWay/applyPayment', { id: QUICK_PAYMENT, type: 'quick' }, 'payDetailsById', '确定'],
    ['pages/underWay/confirmAcceptance', { id: ACCEPTANCE }, 'acceptDetails', '确定'],
    ['pages/underWay/logisticsDetails', { id: PARCEL, type: 'confirm', type2: 'quick' }, 'logistQuickById', '确认收货'],
    [...receipt, 'quickPurchaseDetails', '已完成全部收货'],
    [...receipt, 'logisticsData', '未完成全部收货'],
  ] as const
  for (const [path, query, call, text] of cases) {
    await app.gateway.next({ call: `orderApi.${call}`, outcome: 'refuse' })
    await app.open(path, query)
    // The second argument puts the name of the call into the failure message, since all rows run
    // in a single test.
    await expect(button(app, text), call).toBeDisabled()
    await button(app, '重新加载').click()
    await expect(button(app, text), call).toBeEnabled()
  }
})
