import { BUYER, SELLER, attach, button, expect, loseAnswer, openTodo, test, title, told } from '../support/app'

/**
 * The name mixes Chinese, spaces, `#`, `&` and `%`, which have a meaning of their own in addresses
 * and must be escaped on the way through upload and display.
 */
const REPORT = '验收 #1 & 50%.pdf'

test('material is handed in, turned down, added to and passed', async ({ app }) => {
  await openTodo(app, SELLER, '请上传预验收材料。')
  // The angle brackets and the ampersand have to come out as typed: the buyer's record is compared
  // with this very text further down.
  await app.top.getByLabel('说明文字').fill('共 3 份 <b>&')
  await button(app, '确认').click()
  await expect(app.top.getByText('预验收相关材料不能为空，请先上传预验收相关材料')).toBeVisible()
  await attach(app, REPORT)
  // Ordered before the tap, so the first complete submission is the refused one. The text must
  // still be in the field afterwards, because the second tap sends it without filling anything in
  // again.
  await app.gateway.next({ call: 'acceptanceTodoApi.upInformation', outcome: 'refuse', message: '请稍后再试' })
  await button(app, '确认').click()
  await told(app, '请稍后再试')
  await expect(app.top.getByLabel('说明文字')).toHaveValue('共 3 份 <b>&')
  await button(app, '确认').click()
  await title(app, '上传成功')
  // The refused submission is recorded too: index 0 is that one and index 1 the accepted one.
  // `toMatchObject` leaves room for further fields, such as those for the attachment.
  expect((await app.gateway.bodies('acceptanceTodoApi.upInformation'))[1]).toMatchObject({
    acceptanceType: 2,
    acceptanceMessage: '共 3 份 <b>&',
  })

  await openTodo(app, BUYER, '供应商已提交预验收材料，请确认。')
  await button(app, '确认').click()
  await told(app, '请先选择是否通过预验收')
  // Turning down asks for a file as well as a choice, so the same button is tapped three times:
  // without a choice, without a file, and with everything filled in.
  await app.top.getByText('不通过预验收').click()
  await button(app, '确认').click()
  await expect(app.top.getByText('不通过预验收时上传文件不能为空，请先上传相关文件')).toBeVisible()
  await attach(app, REPORT)
  await app.top.getByLabel('说明文字').fill('缺少试运行记录')
  await button(app, '确认').click()
  await title(app, '驳回成功')

  await openTodo(app, SELLER, '客户驳回了预验收，请补充材料。')
  await expect(app.top.getByText('原因：缺少试运行记录')).toBeVisible()
  await attach(app, REPORT)
  await button(app, '确认').click()
  await title(app, '补充材料成功')

  await openTodo(app, BUYER, '供应商已提交预验收材料，请确认。')
  await app.top.getByText('验收记录', { exact: true }).click()
  await expect(app.top.getByText('共 3 份 <b>&')).toBeVisible()
  await button(app, '返回').click()
  await app.top.getByText('确认预验收', { exact: true }).click()
  await button(app, '确认').click()
  const question = app.top.getByRole('dialog').filter({ hasText: '确认通过本次验收吗' })
  await question.getByRole('button', { name: '取消' }).click()
  await expect(question).toBeHidden()
  // The one body is the rejection from the buyer's first turn. A count of 2 would mean that
  // cancelling the question had sent the approval.
  expect(await app.gateway.bodies('acceptanceTodoApi.purchaseAccept')).toHaveLength(1)
  await button(app, '确认').click()
  await question.getByRole('button', { name: '确认' }).click()
  await title(app, '预验收成功')

  // the handled todo still shows what was judged
  const opened = (await app.gateway.calls('todoApi.needCountAdd')).map(({ query }) => query.id)
  await app.open('pages/needDefault/needDefaultDetails', { item: { id: opened[opened.length - 1], code: 83 } })
  await app.top.getByText('验收材料', { exact: true }).click()
  await app.expectPage('pages/needDefault/moreFilesView')
})

test('goods are accepted in part, the others appealed and sent again', async ({ app }) => {
  // A locator looks the element up anew at each use, so this one serves for both of the buyer's
  // visits, although the page has been opened again in between.
  const first = app.top.locator('.material').first()

  await test.step('the buyer accepts one', async () => {
    await openTodo(app, BUYER, '货物已签收，请按数量验收。')
    await button(app, '去处理').click()
    await button(app, '确认验收').click()
    await told(app, '请先勾选需要确认验收的物料！')
    await first.getByRole('checkbox').click()
    await first.getByLabel('本次验收数量').fill('1')
    await button(app, '确认验收').click()
    await title(app, '确认验收成功')
    await app.top.getByText('继续处理').click()
    await app.expectPage('pages/enterpriseAssistant/index')
  })

  await test.step('the other one is faulty', async () => {
    await app.openTodo('货物已签收，请按数量验收。')
    await button(app, '去处理').click()
    // The amount takes effect when the field loses the focus. Entering 1 faulty piece then empties
    // the accepted amount, so a piece isn't counted on both sides.
    await first.getByLabel('本次验收异常数量').fill('1')
    await first.getByLabel('本次验收异常数量').blur()
    await expect(first.getByLabel('本次验收数量')).toHaveValue('')
    await first.getByRole('checkbox').click()
    await button(app, '标记异常').click()
    await button(app, '确认').click()
    // One tap has to bring up both messages. The missing attachment is reported only after these
    // two fields have been filled in.
    for (const message of ['异常类型不能为空', '异常描述不能为空']) await expect(app.top.getByText(message)).toBeVisible()
    await app.top.getByText('补足异常数量').click()
    await app.top.getByLabel('异常描述').fill('外壳开裂')
    await button(app, '确认').click()
    await expect(app.top.getByText('附件不能为空，请先上传附件')).toBeVisible()
    await attach(app, '开裂.png')
    await button(app, '确认').click()
    await title(app, '标记异常成功')
    // the todo tells what is left now
    await app.top.getByText('继续处理').click()
    await expect(app.top.getByRole('row', { name: '工业交换机' })).toContainText('2台')
  })

  await test.step('the seller appeals', async () => {
    await openTodo(app, SELLER, '客户反馈验收数量异常，请处理。')
    await button(app, '申诉').click()
    // The field starts with the 1 piece that the buyer marked as faulty in the step before;
    // nothing has been typed here.
    await expect(app.top.getByLabel('申诉数量')).toHaveValue('1')
    await button(app, '提交').click()
    await expect(app.top.getByText('说明文件不能为空，请先上传文件！')).toBeVisible()
    await attach(app, REPORT)
    await button(app, '提交').click()
    await title(app, '申诉完成')
    // No explanation was typed, so the field must be absent from the body and not sent as an empty
    // text.
    expect((await app.gateway.bodies('acceptanceTodoApi.acceptanceAbnormal'))[0]).not.toHaveProperty('longText')
  })

  await test.step('the buyer turns the appeal down', async () => {
    await openTodo(app, BUYER, '供应商对验收异常提出申诉，请处理。')
    await button(app, '驳回').click()
    // The appeal is for 1, so 1.01 is just above the limit. The check runs on leaving the field,
    // hence the `blur`; the valid 1 goes in further down.
    await app.top.getByLabel('驳回数量').fill('1.01')
    await app.top.getByLabel('驳回数量').blur()
    await told(app, '驳回数量不能大于申诉数量，请重新填写！')
    await button(app, '提交').click()
    await expect(app.top.getByText('驳回理由不能为空')).toBeVisible()
    await app.top.getByLabel('驳回理由').fill('照片为证')
    await app.top.getByLabel('驳回数量').fill('1')
    await button(app, '提交').click()
    await title(app, '驳回成功')
  })

  await test.step('the seller sends it again', async () => {
    await openTodo(app, SELLER, '客户驳回了您的验收申诉，请处理。')
    await button(app, '同意处理方式').click()
    // The amount to send again comes from the appeal for 1 piece that was turned down, and is
    // submitted as it stands.
    await expect(app.top.getByLabel('补发数量')).toHaveValue('1')
    await button(app, '提交').click()
    // without a way to travel they are only put ready
    await title(app, '补发备料完成')
  })
})

test('nobody passes papers that others have taken the place of', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提交预验收材料，请确认。')
  await app.top.getByText('确认预验收', { exact: true }).click()
  // Set up after the page has read its papers, so the page holds the old ones while the next query
  // brings new ones. The real answer is fetched and only its `result` exchanged.
  await page.route('**/query/acceptance?*', async (route) => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, result: [{ fileType: 'pdf', fileName: REPORT, fileUrl: '/new.pdf' }] } })
  })
  const question = app.top.getByRole('dialog').filter({ hasText: '确认通过本次验收吗' })
  await button(app, '确认').click()
  await question.getByRole('button', { name: '确认' }).click()
  await told(app, '验收材料有变更，还未提交，请先核对')
  expect(await app.gateway.calls('acceptanceTodoApi.purchaseAccept')).toHaveLength(0)
  // The route still answers with the same new file. The page has taken that over by now, so the
  // second attempt finds no difference and goes through.
  await button(app, '确认').click()
  await question.getByRole('button', { name: '确认' }).click()
  await title(app, '预验收成功')
})

test('the second of two quick taps is no answer to the question about a lost one', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提交预验收材料，请确认。')
  await app.top.getByText('确认预验收', { exact: true }).click()
  const question = app.top.getByRole('dialog').filter({ hasText: '确认通过本次验收吗' })
  const agree = question.getByRole('button', { name: '确认' })
  await loseAnswer(page, '**/send/acceptance/information')
  await button(app, '确认').click()
  await agree.click()
  await told(app, '连接超时')
  await expect(question).toBeHidden()
  await button(app, '确认').click()
  // A trial click waits until the button is visible, steady and able to receive clicks, but
  // doesn't press it. Measured earlier, the box could belong to a dialog that is still moving.
  await agree.click({ trial: true })
  const { x, y, width, height } = (await agree.boundingBox())!
  // Raw mouse clicks hit whatever lies at that point, as a finger does; `agree.click()` would look
  // for its own button again and never touch the second question. The first tap agrees, the second
  // lands 150 ms later on the question that has taken its place.
  for (let tap = 0; tap < 2; tap++) {
    // both questions have their button there
    await page.mouse.click(x + width / 2, y + height - 4)
    await page.waitForTimeout(150)
  }
  const again = page.getByRole('dialog').filter({ hasText: '确定再次提交吗' })
  // That the question can still be cancelled shows that the second tap hasn't answered it. The
  // single call below is the one whose answer was lost.
  await again.getByRole('button', { name: '取消' }).click()
  expect(await app.gateway.calls('acceptanceTodoApi.purchaseAccept')).toHaveLength(1)
})

test('once a part has been accepted, all that is left can be accepted together', async ({ app }) => {
  await openTodo(app, BUYER, '货物已签收，请按数量验收。')
  await button(app, '去处理').click()
  await app.top.locator('.material').first().getByRole('checkbox').click()
  await button(app, '确认验收').click()
  await title(app, '确认验收成功')
  await app.top.getByText('继续处理').click()
  await app.openTodo('货物已签收，请按数量验收。')
  await button(app, '去处理').click()
  await button(app, '全选').click()
  await button(app, '确认验收').click()
  await title(app, '确认验收成功')
  // With nothing left to accept, the success page must not offer to go on, as it did after the
  // first part.
  await expect(app.top.getByText('继续处理')).toHaveCount(0)
  // One call for each confirmation: the first for a single material, the second for all the
  // selected ones together.
  expect(await app.gateway.bodies('acceptanceTodoApi.confirmAccept')).toHaveLength(2)
})

test('a fault is settled in another way, which the buyer turns down once', async ({ app }) => {
  await app.login(SELLER)
  await app.gateway.next({ call: 'acceptanceTodoApi.searchFeedbackInfo', outcome: 'emptyRecord' })
  await app.openTodo('客户驳回了您的验收申诉，请处理。')
  const call = 'acceptanceTodoApi.acceptanceAbnormal'
  // a wish that takes nothing more of the seller
  await button(app, '同意处理方式').click()
  // Nothing on the page tells that the call has gone out, so the recorded bodies are polled until
  // they match. Both texts are sent as empty strings here.
  await expect
    .poll(() => app.gateway.bodies('acceptanceTodoApi.acceptanceAbnormal'))
    .toEqual([{ id: expect.anything(), operateType: '', longText: '' }])
  // Staying on a page can only be checked once all is quiet; sooner, the check would pass before a
  // late navigation had begun.
  await app.settled()
  await app.expectPage('pages/needDefault/acceptDefault/needDefault88And92')

  await app.openTodo('客户驳回了您的验收申诉，请处理。')
  await app.gateway.next({ call, outcome: 'silence' })
  await button(app, '同意处理方式').click()
  await told(app, '连接超时')
  await app.expectPage('pages/needDefault/acceptDefault/needDefault88And92')
  // whoever has agreed before is refused, and goes on all the same
  await app.gateway.next({ call, outcome: 'refuse', message: '已同意该处理方式' })
  await button(app, '同意处理方式').click()
  await app.expectPage('pages/needDefault/acceptDefault/needDefault88And92toOther')
  await button(app, '提交').click()
  await title(app, '处理完成')
  // Submitting without a voucher is allowed here and sends an empty list, not a missing field.
  const [voucher] = await app.gateway.bodies('acceptanceTodoApi.upVoucher')
  expect(voucher).toEqual({ todoId: expect.anything(), fileList: [] })

  await openTodo(app, BUYER, '供应商已处理验收异常，请确认。')
  await button(app, '驳回').click()
  await app.top.getByLabel('驳回理由').fill('仍有异响')
  await button(app, '提交').click()
  await expect(app.top.getByText('驳回时文件不能为空，请先上传文件！')).toBeVisible()
  await attach(app, REPORT)
  await button(app, '提交').click()
  await title(app, '驳回成功')

  await openTodo(app, SELLER, '请上传异常物料的处理凭证。')
  await expect(app.top.getByText('原因：仍有异响')).toBeVisible()
  await attach(app, REPORT)
  await button(app, '确认').click()
  await title(app, '上传成功')

  await openTodo(app, BUYER, '供应商已处理验收异常，请确认。')
  await button(app, '确认').click()
  // The page and the dialog both have a button with this name, so the search is confined to the
  // dialog.
  await app.top.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await title(app, '确认成功')
})

test('material that was turned down again is added to without a word', async ({ app }) => {
  await openTodo(app, SELLER, '客户对验收材料提出了问题，请处理。')
  await expect(app.top.getByText('对于客户澜舟精工有限公司反馈的异常没有疑问，尽快补充资料。')).toBeVisible()
  await button(app, '补充验收材料').click()
  await expect(app.top.getByLabel('文字说明')).toHaveValue('')
  await button(app, '提交').click()
  await title(app, '确认成功')
  // Nothing was typed or attached: the body carries the empty file list, but no field for the
  // text.
  expect(await app.gateway.bodies('acceptanceTodoApi.aupplyAcceptInfo')).toEqual([{ id: expect.anything(), operateType: 1, fileList: [] }])
})
