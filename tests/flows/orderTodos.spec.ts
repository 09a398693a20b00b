import { APPROVER, BUYER, DIRECTOR, SELLER, attach, button, expect, openTodo, test, title, told } from '../support/app'

const INBOX = 'pages/enterpriseAssistant/index'
const RESULT = 'pages/needDefault/OperationSuccess'

test('an order is approved level by level; each approver reads whether it may be placed now', async ({ app }) => {
  // Set before the page opens, since the flow is asked for while it loads. One refusal is used up
  // by that call, so 重新加载 below gets the flow.
  await app.gateway.next({ call: 'todoApi.orderFlow', outcome: 'refuse' })
  await openTodo(app, APPROVER, '采购订单已提交，请您审批。', { approval: true })
  await expect(app.top.getByText('订单编号')).toBeVisible()
  // A count of 0 is met at once by a page that is still empty. The visible 订单编号 above makes sure
  // that the order has been drawn before this is checked.
  await expect(app.top.getByText('审批流结束')).toHaveCount(0)
  // the flow, which did not come when the page opened, tells who follows
  await expect(button(app, '通过')).toBeDisabled()
  await button(app, '重新加载').click()
  await button(app, '通过').click()
  await title(app, '审批通过')
  // This approver isn't the last one, so the text says that the order has to wait; the director
  // below reads that it can be placed directly. The supplier's name holds & and #, which would cut
  // it short in an address that didn't encode them.
  await expect(app.top.getByText('审批结束后方可下订单给供应商苏州澄禾机电&自动化（#2 厂）有限公司')).toBeVisible()

  // Goes on from the approval just given: the first step has to be passed already for the second
  // person to be the current one.
  await openTodo(app, DIRECTOR, '采购订单已提交，请您审批。', { approval: true })
  await expect(app.top.locator('.step', { hasText: '周予安' })).toContainText('已通过')
  await expect(app.top.locator('.step.current')).toContainText('顾明川')
  await button(app, '通过').click()
  await expect(app.top.getByText('可以直接下订单给供应商')).toBeVisible()
})

test('a seal is passed on to the next level, also when that had to be asked twice', async ({ app }) => {
  // The refusal is told before 通过 is tapped, so the question fails while the page opens. The
  // result below can name the next level only if the answer has been fetched again.
  await app.gateway.next({ call: 'todoApi.isLast', outcome: 'refuse', message: '请稍后再试' })
  await openTodo(app, BUYER, '采购合同已申请用印，请您审批。', { approval: true })
  await told(app, '请稍后再试')
  await button(app, '通过').click()
  await expect(app.top.getByText('采购合同用印按照审批流审批结束后方可用印')).toBeVisible()
  // Read after the result is shown, when the request has been made. Only the first request is
  // looked at, so this doesn't prove that there was just one.
  expect((await app.gateway.calls('todoApi.sealConfirm'))[0]!.body.type).toBe(4)
})

test('a seal is refused with a reason', async ({ app }) => {
  await openTodo(app, BUYER, '文件已申请用印，请您审批。', { approval: true })
  await button(app, '拒绝').click()
  await app.top.getByPlaceholder('请输入').fill('盖章页缺失')
  await button(app, '提交').click()
  await expect(app.top.getByText('您已经驳回了其他文件用印申请')).toBeVisible()
  // More than one element can answer to 返回, and a click on several matches throws. The last in
  // document order is taken.
  await button(app, '返回').last().click()
  await app.expectPage(INBOX)
})

test('an order is placed with its contract, which a refusal keeps', async ({ app }) => {
  await openTodo(app, BUYER, '请上传双方已确认的合同，并下订单。')
  // A locator is looked up anew at each use, so this one serves for all three taps, also after the
  // page has been drawn again.
  const place = button(app, '下订单')
  await place.click()
  await expect(app.top.getByText('合同附件不能为空，请先上传合同附件')).toBeVisible()
  await attach(app, '草稿.pdf')
  await expect(app.top.getByText('草稿.pdf')).toBeVisible()
  // The second file takes the place of the first instead of joining it. Its name has blanks, & and
  // #, which have to reach the request unchanged.
  await attach(app, '合同 & 附件 #2.pdf')
  await expect(app.top.getByText('合同 & 附件 #2.pdf')).toBeVisible()
  await expect(app.top.getByText('草稿.pdf')).toHaveCount(0)
  await app.top.getByText('合同已用印').click()

  // Set only now, because the tap without a contract was stopped by the form. After the refusal
  // the attachment must still be there, or the next tap would end at the same message as the
  // first.
  await app.gateway.next({ call: 'todoApi.needConfirmOrderThree', outcome: 'refuse', message: '订单正在处理' })
  await place.click()
  await told(app, '订单正在处理')
  await expect(app.top.getByText('合同 & 附件 #2.pdf')).toBeVisible()
  await place.click()
  await title(app, '下单成功')
  // sooner than it would go by itself
  await expect(app.page.getByText('订单正在处理')).toBeHidden({ timeout: 1000 })
  // The first entry is the refused try, the second the one that went through.
  const [, sent] = await app.gateway.calls('todoApi.needConfirmOrderThree')
  // toMatchObject ignores further properties of an object, but an array must have the same length.
  // So this also fails if 草稿.pdf is sent along.
  expect(sent!.body).toMatchObject({ isSign: true, contractInfo: [{ fileName: '合同 & 附件 #2.pdf', fileType: 'pdf' }] })
})

test('words that change by themselves stop nobody for good', async ({ app, page }) => {
  let seconds = 0
  await page.route('**/back/log/deatail?*', async (route) => {
    const answer = await (await route.fetch()).json()
    answer.result.detailContent += `<p>${++seconds} 秒前更新</p>`
    await route.fulfill({ json: answer })
  })
  await openTodo(app, BUYER, '请上传双方已确认的合同，并下订单。')
  await expect(app.top.getByText('1 秒前更新')).toBeVisible()
  await attach(app, '合同.pdf')
  // Opening shows 1, and the three taps are each stopped with 2, 3 and 4 on the page. The fourth
  // tap has to place the order although the text goes on changing; without such a limit the user
  // could never get through. Waiting for each number keeps the next tap from coming before the new
  // text stands.
  for (const shown of [2, 3, 4]) {
    await button(app, '下订单').click()
    await expect(app.top.getByText(`${shown} 秒前更新`)).toBeVisible()
  }
  await button(app, '下订单').click()
  await title(app, '下单成功')
})

test('a payment is applied for', async ({ app }) => {
  await openTodo(app, BUYER, '请提交付款申请。')
  const send = button(app, '申请付款')
  await send.click()
  for (const message of ['申请付款金额不能为空', '付款日期不能为空', '付款事由不能为空', '特殊情况说明不能为空']) {
    await expect(app.top.getByText(message)).toBeVisible()
  }
  const money = app.top.getByLabel('申请付款金额')
  // Three decimals break the rule of two. The message comes without another tap on 申请付款, once the
  // next field has been filled.
  await money.fill('385920.005')
  await app.top.getByLabel('事由').fill('第二批货物已验收')
  await expect(app.top.getByText('金额为数字且最多只能含有两位小数')).toBeVisible()
  // One cent more than the 50,979.15 still unpaid: the form accepts it, and the refusal comes
  // after sending.
  await money.fill('50979.16')
  await app.top.getByLabel('特殊情况说明').fill('无')
  // Without exact the text would also match the message 付款日期不能为空, and the click would find two
  // elements. The picker is then confirmed with the date it opens on.
  await app.top.getByText('付款日期', { exact: true }).click()
  await app.page.getByRole('button', { name: '确认' }).last().click()
  await send.click()
  await told(app, '不能大于该笔款项的未付金额 50,979.15 元')
  await money.fill('50979.15')
  await send.click()
  await title(app, '申请成功')
  await expect(app.top.getByText('您已经提交了苏州澄禾机电&自动化（#2 厂）有限公司付款申请')).toBeVisible()
  // The first entry is the try with 50979.16. Had the empty form been sent too, that try would
  // stand here instead and the amount below wouldn't match.
  const [, sent] = await app.gateway.calls('todoApi.applyPay45')
  expect(sent!.body).toMatchObject({ applyMoney: '50979.15', batch: expect.any(Number), orderId: expect.any(String), fileList: [] })
})

test('a receipt of money is confirmed after a question, which a refusal leaves open', async ({ app }) => {
  await openTodo(app, SELLER, '客户已付款，请核对到账金额。')
  await button(app, '确认收款').click()
  const question = app.top.getByRole('dialog').filter({ hasText: '确认该订单的收款金额无误吗' })
  await app.gateway.next({ call: 'todoApi.confirmReceive', outcome: 'refuse', message: '银行尚未到账' })
  await question.getByRole('button', { name: '确认' }).click()
  await told(app, '银行尚未到账')
  // Works only while the dialog is still open: the button is looked up inside the question, and
  // nothing has opened it again since the refusal.
  await question.getByRole('button', { name: '确认' }).click()
  await expect(app.top.getByText('平台也会同步消息通知您的客户澜舟精工有限公司')).toBeVisible()
})

test('automatic payment asks for its tick, and can be declined without it', async ({ app }) => {
  await openTodo(app, BUYER, '您可以授权平台按约定的条件自动付款。')
  await button(app, '同意').click()
  await told(app, '请先勾选申请自动支付')
  expect(await app.gateway.calls('todoApi.payAgree')).toHaveLength(0)
  await button(app, '不同意').click()
  await title(app, '已驳回')
  await app.expectPage(RESULT)
})

test('an order shows its other side, and what could be read when a section is refused', async ({ app }) => {
  // Waits for the first read of the payment terms, whose refusal is expected on the page with the
  // order's details. The rest of that page has to be shown nevertheless.
  await app.gateway.next({ call: 'todoApi.needPayInfo', outcome: 'refuse', message: '付款信息暂不可用' })
  await openTodo(app, SELLER, '客户已驳回订单，请按理由修改后重新提交。')
  await app.top.getByText('订单详情').click()
  await app.expectPage('pages/needDefault/orderDefault/orderDetails')
  await told(app, '付款信息暂不可用')
  await expect(app.top.getByText('客户名称')).toBeVisible()
  await expect(app.top.getByText('澜舟精工有限公司')).toBeVisible()
  await button(app, '展开').click()
  await expect(app.top.getByText('物料名称').first()).toBeVisible()
  await button(app, '完整物料清单').click()
  await app.expectPage('pages/needDefault/components/billMaterialAll')
  await expect(app.top.getByText('未税价').first()).toBeVisible()
})

test('an order and an approval open, and tell why they stay empty, when the gateway knows nothing of them', async ({ app, page }) => {
  const errors: string[] = []
  // Has to listen before the pages open, as errors thrown earlier would be lost. The list is
  // checked once at the end, for all three pages.
  page.on('pageerror', ({ message }) => errors.push(message))
  await app.login(BUYER)
  // Set after the login, which still gets its usual answers. The high number covers whatever the
  // three pages ask for.
  await app.gateway.next({ call: '*', outcome: 'nothing', times: 500 })
  const item = { id: '1', businessId: '2' }
  for (const code of ['57', '58']) {
    await app.open(`pages/needDefault/orderDefault/needDefault${code}`, { item })
    // An empty answer counts as a flow that has ended, unlike the refused one in the first test,
    // where this text must not appear.
    await expect(app.top.getByText('审批流结束')).toBeVisible()
  }
  await app.open('pages/needDefault/orderDefault/orderEdit', { id: '2', needId: '1', code: 60 })
  await told(app, '未查询到订单信息')
  expect(errors).toEqual([])
})

test('nobody approves, confirms or signs for an order that a colleague has changed unseen', async ({ app, page }) => {
  const acts = [
    [APPROVER, '采购订单已提交，请您审批。', '通过', true],
    [SELLER, '客户已上传合同，请确认。', '确认', false],
    [BUYER, '请签核委托付款协议。', '同意', false],
  ] as const
  for (const [person, text, act, approval] of acts) {
    await openTodo(app, person, text, { approval })
    // The old price has to be on the page before the answer is changed, or there would be nothing
    // seen that the new one could differ from.
    await expect(app.top.getByText('订单总价')).toBeVisible()
    const todo = (await app.top.getAttribute('data-path'))!
    await page.route('**/back/log/deatail?*', async (route) => {
      const answer = await (await route.fetch()).json()
      // Without the g flag only the first amount is replaced: ￥1,234.50 becomes ￥30,600.00, and a
      // later amount in the same text stays.
      answer.result.detailContent = answer.result.detailContent.replace(/￥[\d,.]+/, '￥30,600.00')
      await route.fulfill({ json: answer })
    })
    await button(app, act).click()
    await told(app, '订单有变更，还未提交，请先核对')
    await expect(app.top.getByText('￥30,600.00')).toBeVisible()
    await app.expectPage(todo)
    // The new price has now been shown and the answer stays the same, so this tap goes through and
    // leaves the page.
    await button(app, act).click()
    await expect(app.top).not.toHaveAttribute('data-path', todo)
    await page.unrouteAll()
  }
})
