import { BUYER, SELLER, button, choose, expect, test, told } from '../support/app'

const INBOX = 'pages/enterpriseAssistant/index'
const RESULT = 'pages/needDefault/OperationSuccess'

test.describe('an order', () => {
  test('is placed, and its todo is gone', async ({ app }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    // A locator holds no element but searches anew at each use. That is why this one can be
    // clicked now and counted as gone at the end.
    const row = app.top.locator('.todo', { hasText: '供应商已上传合同，请核对后下订单。' })
    // Read before the order is placed, because the badge is compared with it later.
    const waiting = Number(await app.top.getByRole('button', { name: '待办事项' }).locator('.van-badge').textContent())
    await row.click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault31')
    await expect(app.top.getByText('订单编号')).toBeVisible()
    await app.top.getByRole('button', { name: '下订单' }).click()

    await app.expectPage(RESULT)
    await expect(app.top.getByRole('heading', { name: '下单成功' })).toBeVisible()
    await app.top.getByRole('link', { name: '跟踪订单列表' }).click()
    await expect(app.top.getByText('该版块维护中，请至电脑端操作')).toBeVisible()
    await app.top.getByRole('button', { name: '知道了' }).click()
    await app.settled()
    // the inbox has read itself by now, so its rows don't move when it comes
    await app.gateway.next({ call: 'todoApi.getNeedDefault', outcome: 'slow', delay: 8000 })
    // the todo below has been handled: the only way back leads past it
    await app.top.getByRole('button', { name: '返回' }).click()

    await app.expectPage(INBOX)
    // with that the first payment is due
    await expect(app.top.locator('.todo').first()).toContainText('请提交付款申请')
    await expect(app.top.getByRole('button', { name: '待办事项' }).locator('.van-badge')).toHaveText(String(waiting))
    await expect(row).toHaveCount(0)
  })

  test('is sent back with a reason, which a refusal does not lose; the seller hears of it', async ({ app }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    const row = app.top.locator('.todo', { hasText: '供应商已重新上传合同' })
    await row.click()
    await app.top.getByRole('button', { name: '驳回' }).click()
    await app.expectPage('pages/needDefault/orderDefault/reject')
    const submit = app.top.getByRole('button', { name: '提交' })
    await submit.click()
    await expect(app.top.getByText('请输入理由')).toBeVisible()
    // The message alone would not show that the empty reason was held back; the gateway must not
    // have heard of it either.
    expect(await app.gateway.calls('todoApi.needRejectOrder')).toHaveLength(0)

    const reason = app.top.getByPlaceholder('请输入')
    // The signs >, &, % and # mean something in addresses or markup. The seller has to read the
    // very same text at the end, so none of them may be lost or escaped twice on the way.
    await reason.fill('单价 > 报价 & 交期 100% 晚了 #2')
    await app.gateway.next({ call: 'todoApi.needRejectOrder', outcome: 'refuse', message: '订单正在处理' })
    await submit.click()
    await told(app, '订单正在处理')
    await expect(reason).toHaveValue('单价 > 报价 & 交期 100% 晚了 #2')
    // The queued refusal was good for one call, so the same tap now goes through, with the reason
    // not typed again.
    await submit.click()

    await app.expectPage(RESULT)
    await expect(app.top.getByText('您已驳回苏州澄禾机电&自动化（#2 厂）有限公司订单')).toBeVisible()
    await app.top.getByRole('button', { name: '返回' }).last().click()
    await app.expectPage(INBOX)
    // An inbox that is still loading has no rows at all, and the count of zero below would pass
    // too early. The first row has to stand before it.
    await expect(app.top.locator('.todo').first()).toBeVisible()
    await expect(row).toHaveCount(0)

    await app.login(SELLER)
    await app.open(INBOX)
    await expect(app.top.getByText('单价 > 报价 & 交期 100% 晚了 #2')).toBeVisible()
  })

  test('that is placed late disturbs nobody who is busy with the next todo', async ({ app }) => {
    await app.login(BUYER)
    await app.openTodo('供应商已上传合同，请核对后下订单。')
    await app.gateway.next({ call: 'todoApi.needConfirmOrderTwo', outcome: 'slow', delay: 3000 })
    await app.top.getByRole('button', { name: '下订单' }).click()
    // it may come between two of the next taps
    const placed = told(app, '下单成功')
    await app.page.goBack()
    await app.top.locator('.todo', { hasText: '供应商已重新上传合同' }).getByRole('button').click()
    await app.top.getByRole('button', { name: '驳回' }).click()
    await app.top.getByPlaceholder('请输入').fill('交期太晚')
    // The wait was begun right after the tap and is only collected here. Awaited there, it would
    // have held up the steps between, and the answer would have met nobody at work. From here on
    // the message has been seen, so page and text are checked after the disturbance.
    await placed
    await app.expectPage('pages/needDefault/orderDefault/reject')
    await expect(app.top.getByPlaceholder('请输入')).toHaveValue('交期太晚')
  })

  // Each of these outcomes must leave the order unplaced, but they end differently: an expired
  // session leads to the login, while the other two leave the button ready for another try.
  for (const outcome of ['expire', 'silence', 'refuse'] as const) {
    test(`is not called placed when the gateway answers with: ${outcome}`, async ({ app }) => {
      await app.login(BUYER)
      await app.openTodo('供应商已上传合同，请核对后下订单。')
      const place = app.top.getByRole('button', { name: '下订单' })
      await app.gateway.next({ call: 'todoApi.needConfirmOrderTwo', outcome, message: '没有下单' })
      await place.click()
      // With silence no message of the gateway arrives, so the app has to tell of the timeout in
      // its own words.
      await told(app, outcome === 'silence' ? '连接超时' : '没有下单')
      // Searched in the whole page and not just in its top one, so a result page lying beneath
      // another would be found as well.
      await expect(app.page.locator(`[data-path="${RESULT}"]`)).toHaveCount(0)
      if (outcome !== 'expire') await expect(place).toBeEnabled()
      else await app.expectPage('pages/login/index')
    })
  }
})

test('somebody is let into the company', async ({ app }) => {
  await app.login(BUYER)
  await app.openTodo('罗一舟')
  await app.top.getByRole('button', { name: '同意' }).click()
  // Queued before the question is confirmed. The dialog has to outlast the refusal, since the
  // second tap below goes to the same button in it.
  await app.gateway.next({ call: 'acceptanceTodoApi.confirmCompany', outcome: 'refuse', message: '请稍后再试' })
  const question = app.top.getByRole('dialog').filter({ hasText: '确认同意该成员加入公司吗?' })
  await question.getByRole('button', { name: '确认' }).click()
  await told(app, '请稍后再试')
  await question.getByRole('button', { name: '确认' }).click()
  await expect(app.top.getByText('同意成员罗一舟138****4401加入成功')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).last().click()
  await app.expectPage(INBOX)
  // Rows must have arrived before the absence of one means anything.
  await expect(app.top.locator('.todo').first()).toBeVisible()
  await expect(app.top.locator('.todo', { hasText: '罗一舟' })).toHaveCount(0)
})

test('what the gateway composes runs nothing, and its links open what they name', async ({ app }) => {
  await app.login(BUYER)
  await app.openTodo('供应商已更新报价单')
  await expect(app.top.getByText('备注：')).toBeVisible()
  // Without exact, 点我 would also match 再点我, and Playwright refuses to click when a locator finds
  // several elements.
  for (const text of ['点我', '再点我', '详情']) await app.top.getByText(text, { exact: true }).click()
  // Asked after the taps, because a handler hidden in the text would leave its mark only when it
  // is tapped.
  expect(await app.page.evaluate(() => (window as { hostile?: unknown }).hostile)).toBeUndefined()
  const colourOf = (text: string) => app.top.getByText(text, { exact: true }).evaluate((element) => getComputedStyle(element).color)
  const grey = await colourOf('订单编号')
  // The label 订单编号 gives the colour of plain text. The first two texts must have just that colour
  // and so don't pose as links; the third must differ from it, which marks it as one that opens
  // something.
  expect(await Promise.all(['再点我', '物料', '合同文件'].map(colourOf))).toEqual([grey, grey, expect.not.stringContaining(grey)])
  await app.top.getByText('合同文件').click()
  await told(app, '暂未查询到文件')
  await app.top.getByText('物料清单').click()
  await app.expectPage('pages/needDefault/materialInfo')
  await expect(app.top.getByText('工业交换机').first()).toBeVisible()
})

test.describe('the inbox', () => {
  test('grows page by page, and asks for a refused page again', async ({ app, page }) => {
    await app.login(BUYER)
    // The order of the cards is refused as well, and the ten rows below must come in spite of it.
    await app.gateway.next({ call: 'homeApi.getSequence', outcome: 'refuse' })
    await app.open(INBOX)
    const rows = app.top.locator('.todo')
    await expect(rows).toHaveCount(10)
    // Queued only once the first ten rows stand, so that it hits the second page and not the
    // first.
    await app.gateway.next({ call: 'todoApi.getNeedDefault', outcome: 'refuse' })
    const pages = async () => (await app.gateway.calls('todoApi.getNeedDefault')).map(({ query }) => query.pageNum)
    await rows.last().scrollIntoViewIfNeeded()
    await app.top.getByText('加载更多').scrollIntoViewIfNeeded()
    await expect.poll(pages).toEqual(['1', '2'])
    // a click on covered text is tried again by scrolling to it, which asks for more by itself
    await expect(page.getByRole('status')).toBeHidden()
    await app.top.getByText('加载更多').click()
    await expect(rows).toHaveCount(20)
    // Page 1, page 2 refused, page 2 once more: the refused page is neither skipped nor is the
    // list begun again, and 10 + 10 rows make the 20 above.
    expect(await pages()).toEqual(['1', '2', '2'])
  })

  test('opens a todo as soon as it is there, and waits for nothing beside it', async ({ app }) => {
    await app.login(BUYER)
    // Calls that the login has set off must be over, or they could use up the slow answers meant
    // for the inbox.
    await app.settled()
    for (const call of ['homeApi.getSequence', 'todoApi.getNeedAndApproveNum', 'homeApi.noMessageNum']) {
      await app.gateway.next({ call, outcome: 'slow', delay: 8000 })
    }
    await app.open('pages/enterpriseAssistant/index')
    // The limit of 5 s lies below the delay of 8 s, so the tap succeeds only if the row doesn't
    // wait for the three slow calls.
    await app.top.locator('.todo').first().getByRole('button').click({ timeout: 5000 })
    await expect(app.top.getByText('订单总价')).toBeVisible()
  })

  test('shows which todo was tapped, and on its page what it is, before the gateway has answered', async ({ app }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    await app.settled()
    // Half a second keeps the row in its tapped state long enough to be seen. The 8 s for the
    // details then leave the heading to be shown without them.
    await app.gateway.next({ call: 'todoApi.needCountAdd', outcome: 'slow', delay: 500 })
    await app.gateway.next({ call: 'todoApi.needDetails', outcome: 'slow', delay: 8000 })
    const row = app.top.locator('.todo', { hasText: '供应商已重新上传合同' }).getByRole('button')
    await row.click()
    await expect(row).toHaveClass(/tapped/)
    await expect(app.top.getByRole('heading', { name: '采购订单待下单' })).toBeVisible()
    await expect(app.top.getByText(/打开\d+次/)).toBeHidden()
  })

  test('leaves a tapped todo closed when the user turns to the other card meanwhile', async ({ app, page }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    await app.settled()
    await app.gateway.next({ call: 'todoApi.needCountAdd', outcome: 'slow', delay: 3000 })
    // Listens before the tap, since a response that came earlier than the listener would be
    // missed.
    const counted = page.waitForResponse(/count/i)
    await app.top.locator('.todo').first().getByRole('button').click()
    await app.top.getByRole('button', { name: '待审批' }).first().click()
    // The count is held back for 3 s but the hold must end within 2 s, so it is the turn to the
    // other card that ends it and not the answer.
    await expect(page.locator('.phone.holding')).not.toBeAttached({ timeout: 2000 })
    await counted
    await app.settled()
    await app.expectPage(INBOX)
    await app.top.locator('.todo').first().getByRole('button').click()
    await expect(app.top.getByLabel('返回')).toBeVisible()
  })

  test('shows handled todos to read only, without counting them as opened', async ({ app }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    await choose(app, button(app, '待处理'), '已处理')
    await expect(app.top.getByRole('button', { name: '已处理', exact: true })).toBeVisible()
    await app.top.locator('.todo').first().click()
    await app.expectPage('pages/needDefault/needDefaultDetails')
    await expect(app.top.getByText('订单编号')).toBeVisible()
    // The order number has to be visible first, for a page still empty has no buttons either.
    await expect(app.top.locator('.van-button')).toHaveCount(0)
    expect(await app.gateway.calls('todoApi.needCountAdd')).toHaveLength(0)
  })

  test('remembers which card stands on the left', async ({ app }) => {
    await app.login(BUYER)
    await app.open(INBOX)
    // what stands above the cards has arrived, and the page takes touches
    await app.settled()
    await expect(app.page.getByRole('status')).toBeHidden()
    const todos = app.top.getByRole('button', { name: '待办事项' })
    const approvals = app.top.getByRole('button', { name: '待审批' }).first()
    const left = async (card: typeof todos) => (await card.boundingBox())!.x
    // Both places are measured before the drag, because they are swapped afterwards and serve as
    // the expected values.
    const [from, to] = [(await todos.boundingBox())!, (await approvals.boundingBox())!]
    // Playwright's own touchscreen can only tap, so the drag is sent through the protocol of
    // Chromium. There a touchEnd must carry no points.
    const screen = await app.page.context().newCDPSession(app.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      screen.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: from.y + 30 }] })
    await touch('touchStart', from.x + 30)
    // The moves wait until the card is marked as dragged, so that they move the card.
    await expect(todos).toHaveClass(/dragged/)
    // The finger keeps its 30 px from the card's edge. With cards at 16 and 196 it goes to 100,
    // 154 and 226, and 226 - 30 is the place of the other card.
    for (const way of [0.3, 0.6, 1]) await touch('touchMove', from.x + 30 + way * (to.x - from.x))
    // a lifted finger also leaves the card, which is no second move
    await touch('touchEnd')
    await expect.poll(() => left(todos)).toBe(to.x)
    await expect.poll(() => left(approvals)).toBe(from.x)
    // it is saved once the card has come to rest
    await expect.poll(() => app.gateway.calls('homeApi.setSequence')).not.toHaveLength(0)
    // The poll above ends at the first save. Only after everything has settled can a second one be
    // ruled out.
    await app.settled()
    expect(await app.gateway.calls('homeApi.setSequence')).toHaveLength(1)

    // it also stands there when their order can't be read
    await app.gateway.next({ call: 'homeApi.getSequence', outcome: 'refuse' })
    await app.open('pages/my/info')
    await app.page.goBack()
    await app.settled()
    expect(await left(approvals)).toBe(from.x)

    // A reload drops what the page held in memory, so the order must come from somewhere that
    // outlasts it. The card on the left is then also the chosen one.
    await app.page.reload()
    await app.open(INBOX)
    await expect(approvals).toHaveAttribute('aria-pressed', 'true')
    await expect.poll(() => left(approvals)).toBe(from.x)
  })
})

test('a seal flow that could not be read is read again before it is saved', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'orderApi.sealApprovalDetails', outcome: 'refuse', times: 3 })
  await app.gateway.next({ call: 'todoApi.needDetails', outcome: 'emptyRecord' })
  await app.open('pages/needDefault/authDefault/needDefault4', { item: { id: '0', code: 4 } })
  await app.top.getByText('自动审批').click()
  const save = app.top.getByRole('button', { name: '保存设置' })
  // Saving stays shut while the flow is unknown; otherwise an empty flow could overwrite the
  // approvers already set.
  await expect(save).toBeDisabled()
  await app.top.getByRole('button', { name: '重新加载' }).click()
  await save.click()
  // The click returns before the call is noted, hence the poll.
  await expect.poll(async () => (await app.gateway.calls('orderApi.sealApprovalSave')).length).toBe(1)
  // toMatchObject compares the length of arrays, so the body must hold two levels with one user
  // each, no more and no fewer.
  const [sent] = await app.gateway.calls('orderApi.sealApprovalSave')
  // both levels of the purchase contracts still have their approver
  expect(sent!.body).toMatchObject({ purchase: { data: [{ userInfo: [{}] }, { userInfo: [{}] }] } })
})
