import { BUYER, attach, button, choose, expect, field, fieldRow, loseAnswer, openTodo, test, title, told } from '../support/app'

const INBOX = 'pages/enterpriseAssistant/index'
const TODO = 'pages/needDefault/orderDefault/'

test('an order is placed with new terms of payment, and with its contract', async ({ app }) => {
  await openTodo(app, BUYER, '请上传已用印的合同。')
  await attach(app, '合同.pdf')
  await expect(app.top.getByText('合同.pdf')).toBeVisible()
  await app.top.getByText('合同已用印').click()
  await button(app, '下订单').click()
  await app.expectPage(`${TODO}payConfirm`)
  // whom the money goes to
  await expect(app.top.getByText('苏州澄禾机电&自动化（#2 厂）有限公司')).toBeVisible()

  // Stands for whatever shares are there at the moment: three now, two after the deletion, so
  // last() then means another field.
  const shares = field(app, '付款比例')
  await expect(shares).toHaveCount(3)
  await button(app, '删除此条').first().click()
  await expect(app.top.getByText('60%')).toBeVisible()
  await button(app, '确定').click()
  await told(app, '付款比例必须为100%!')
  // the share that no longer fits is emptied; amounts and sum follow what stands there
  await shares.first().fill('80')
  // fill leaves the focus in the field, and the sum is checked on leaving it. 80 and the other
  // share exceed 100, so the other one is emptied and the sum shows 80%, until 20 makes it 100.
  await shares.first().blur()
  await told(app, '付款比例不能超过100%')
  await expect(shares.last()).toHaveValue('')
  await expect(app.top.getByText('80%')).toBeVisible()
  await shares.last().fill('20')

  await app.gateway.next({ call: 'todoApi.saveScmSet', outcome: 'refuse', message: '付款服务繁忙' })
  await button(app, '确定').click()
  await told(app, '付款服务繁忙')
  // Registering comes before placing, so a refusal there must leave the order unplaced. The second
  // tap then does both.
  expect(await app.gateway.calls('todoApi.needConfirmOrderFour')).toHaveLength(0)
  await button(app, '确定').click()
  await title(app, '下单成功')
  // the result doesn't ask for what has just been done
  await expect(app.top.getByText('您已经上传合同成功')).toBeVisible()

  // More than one try may have saved terms, so the last request counts.
  const saved = (await app.gateway.calls('todoApi.needPayInfoEdit')).at(-1)!.body.substituteVos as {
    payInfoBatchDtos: { payMoney: number }[]
  }
  const [first, second] = saved.payInfoBatchDtos.map(({ payMoney }) => payMoney)
  // 80 to 20 is 4. Amounts are rounded to cents, so the quotient may be slightly off: of 1000.01
  // the shares are 800.01 and 200.00, which gives 4.00005. Three digits allow a difference below
  // 0.0005.
  expect(first! / second!).toBeCloseTo(4, 3)
  const [placed] = await app.gateway.calls('todoApi.needConfirmOrderFour')
  expect(placed!.body).toMatchObject({ isSign: true, contractInfo: [{ fileName: '合同.pdf' }] })
  await button(app, '返回').last().click()
  await app.expectPage(INBOX)
  await expect(app.top.locator('.todo').first()).toBeVisible()
  await expect(app.top.locator('.todo', { hasText: '请上传已用印的合同。' })).toHaveCount(0)
})

test('terms are confirmed for the amount that the buyer has seen', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  await button(app, '下订单').click()
  // The terms have to stand there before the price changes, so that the tap compares the new price
  // with one already shown.
  await expect(field(app, '付款条件')).toHaveValue('预付全款')
  // a colleague changes the price
  await page.route('**/select/order/other/info?*', async (route) => {
    const answer = await (await route.fetch()).json()
    answer.result.totalPrice = 30600
    await route.fulfill({ json: answer })
  })
  await button(app, '确定').click()
  await expect(page.getByText('订单有变更，还未提交，请先核对')).toBeVisible()
  await expect(app.top.getByText('￥30,600.00')).toBeVisible()

  // and then the terms
  const { id } = (await app.gateway.calls('todoApi.needPayInfo'))[0]!.query
  const share = (payProportion: string) => ({ payProportion, payNodeTime: 1, dayNum: '30', payMoney: 0 })
  // Saves other terms as the colleague, then taps 确定. The page must show the colleague's last
  // share instead of sending its own terms. The new share becomes what the user has seen, so each
  // call needs values that differ from those before it.
  const isTold = async (first: string, last: string) => {
    const terms = { id, paymentType: 2, payInfoDisposableDto: null, payInfoBatchDtos: [share(first), share(last)] }
    await app.gateway.ask('todoApi.needPayInfoEdit', { body: { id, substituteVos: terms } })
    await button(app, '确定').click()
    await expect(field(app, '付款比例').last()).toHaveValue(last)
  }
  await isTold('10', '90')

  // no order has been sent that might have arrived, but the user's own terms are saved
  await field(app, '付款比例').first().fill('30')
  // Together with the 30 above this makes 100, so the form itself lets the taps below through.
  await field(app, '付款比例').last().fill('70')
  // How many saves are recorded after each failure. When needPayInfo stays silent there is only
  // the colleague's, as nothing is saved before the terms have been read again. When saveScmSet
  // stays silent the user's own save has been added, which makes 2.
  for (const [step, count] of [
    ['needPayInfo', 1],
    ['saveScmSet', 2],
  ] as const) {
    await app.gateway.next({ call: `todoApi.${step}`, outcome: 'silence' })
    await button(app, '确定').click()
    await told(app, '连接超时')
    expect(await app.gateway.calls('todoApi.needPayInfoEdit')).toHaveLength(count)
    // the other answers are still on their way, and the message would be that of the next try
    await app.settled()
    await expect(page.getByText('连接超时')).toBeHidden()
  }
  await isTold('20', '80')
  // 30 and 70 are also what the user saved before. They still count as a change, because 20 and 80
  // have been shown since.
  await isTold('30', '70')
  await button(app, '确定').click()
  await title(app, '下单成功')
})

test('the second try sends the terms that stand there', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  await button(app, '下订单').click()
  await expect(field(app, '付款条件')).toHaveValue('预付全款')
  const pay = (kind: string) => app.top.getByRole('radio', { name: kind }).click()
  /** Sends terms that are saved, while the order isn't placed. */
  const isRefused = async () => {
    await app.gateway.next({ call: 'todoApi.saveScmSet', outcome: 'refuse', message: '付款服务繁忙' })
    await button(app, '确定').click()
    await told(app, '付款服务繁忙')
    // it would be that of the next try
    await expect(page.getByText('付款服务繁忙')).toBeHidden()
  }
  // The terms of the latest save, which is the try just made.
  const sent = async () => (await app.gateway.calls('todoApi.needPayInfoEdit')).at(-1)!.body.substituteVos

  await pay('分批付款')
  await field(app, '付款比例').fill('100')
  await choose(app, '付款时间', '验收后')
  await app.top.locator('.beside input').fill('30')
  await isRefused()
  await pay('一次性付款')
  // The first try saved terms in shares. The second must carry the kind chosen now, not repeat
  // what was already saved.
  await isRefused()
  expect(await sent()).toMatchObject({ paymentType: 1, payInfoDisposableDto: { payType: 6 } })

  await pay('分批付款')
  await loseAnswer(page, '**/order/update/pay/info')
  await button(app, '确定').click()
  await told(app, '连接超时')
  // The try that timed out was sent with 30 days. The next one has to send the 60 typed since.
  await app.top.locator('.beside input').fill('60')
  await button(app, '确定').click()
  await title(app, '下单成功')
  expect(await sent()).toMatchObject({ paymentType: 2, payInfoBatchDtos: [{ payProportion: '100', dayNum: '60' }] })
})

test('the terms of an order stay when a colleague has placed it meanwhile', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  await button(app, '下订单').click()
  await expect(field(app, '付款条件')).toHaveValue('预付全款')
  // The page's own request tells which order it is about, so the colleague acts on the same one.
  const { id } = (await app.gateway.calls('todoApi.needPayInfo'))[0]!.query
  await app.gateway.ask('todoApi.needConfirmOrder', { body: { id } })
  // Twice, because a check that stopped only the first tap would let the second save terms for an
  // order already placed.
  for (let tap = 0; tap < 2; tap++) {
    await button(app, '确定').click()
    await told(app, '该待办已有新进展，请核对')
    // The same words are expected in the next round, where a message left over from this one would
    // be taken for the new one.
    await expect(page.getByText('该待办已有新进展，请核对')).toBeHidden()
    // also for those who have gone back to look
    await app.top.getByLabel('返回').click()
    await button(app, '下订单').click()
    await expect(field(app, '付款条件')).toHaveValue('预付全款')
  }
  expect(await app.gateway.calls('todoApi.needPayInfoEdit')).toHaveLength(0)
})

test('an old todo neither places nor refuses an order that has been sent back since', async ({ app, page }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  // The button is enabled once the page has read the state of the order, so the request looked up
  // next exists.
  await expect(button(app, '下订单')).toBeEnabled()
  const [state] = await app.gateway.calls('todoApi.needOrderStatus')
  await app.gateway.ask('todoApi.needRejectOrder', { body: { orderId: state!.query.id, rejectionReason: '价格有误' } })
  const isStopped = async (act: string) => {
    await button(app, act).click()
    await told(app, '该待办已有新进展，请核对')
    await expect(page.getByText('该待办已有新进展，请核对')).toBeHidden()
  }
  await isStopped('下订单')
  await button(app, '驳回').click()
  await app.top.getByLabel('驳回理由').fill('价格有误')
  await isStopped('提交')
  // The single refusal is the colleague's, sent above through ask. The page's own was stopped
  // before it was sent.
  expect(await app.gateway.calls('todoApi.needRejectOrder')).toHaveLength(1)
  // 下订单 was stopped before this call too, not only before the order was placed.
  expect(await app.gateway.calls('todoApi.getSupplyChain')).toHaveLength(0)
})

test('no order is placed without a condition of payment', async ({ app }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  // none has been agreed so far
  await app.gateway.next({ call: 'todoApi.needPayInfo', outcome: 'nothing', times: 9 })
  await button(app, '下订单').click()
  // The length is typed before the condition is chosen and must survive that choice: 31 May 2020,
  // expected below, is 30 days after 1 May.
  await field(app, '时长').fill('30')
  await expect(app.top.getByText('签收发票，')).toHaveCount(0)
  await button(app, '确定').click()
  await expect(app.top.getByText('请选择付款条件')).toBeVisible()
  await choose(app, '付款条件', '签收发票后')
  await expect(app.top.getByText('2020年5月31日前付款')).toBeVisible()
  expect(await app.gateway.calls('todoApi.needPayInfoEdit')).toHaveLength(0)
})

test('terms that could not be read are read again before anything is sent', async ({ app }) => {
  await openTodo(app, BUYER, '供应商已提供报价单')
  await app.gateway.next({ call: 'todoApi.getPayAgreement', outcome: 'refuse', message: '协议暂不可用' })
  await button(app, '下订单').click()
  await told(app, '协议暂不可用')
  // One part that couldn't be read locks the button, although other parts may have arrived. 重新加载
  // is the way on.
  await expect(button(app, '确定')).toBeDisabled()
  await button(app, '重新加载').click()
  await expect(field(app, '付款条件')).toHaveValue('预付全款')
  await button(app, '确定').click()
  await title(app, '下单成功')
  const [registered] = await app.gateway.calls('todoApi.saveScmSet')
  expect(registered!.body).toMatchObject({ supplyChainStatus: true, authorizationAgreement: { fileName: '委托付款授权协议' } })
})

test('an agreement that came with the order is read and signed', async ({ app }) => {
  await openTodo(app, BUYER, '请签核委托付款协议。')
  await button(app, '同意').click()
  await app.expectPage(`${TODO}orderContractView`)
  await expect(app.top.getByText('甬潮银行')).toHaveCount(1)
  // Just one bank is listed until 展开 is tapped. The check before this one waits for the list, so
  // the count of 0 isn't met by an empty page.
  await expect(app.top.getByText('锦溪银行')).toHaveCount(0)
  await button(app, '展开').click()
  await expect(app.top.getByText('锦溪银行')).toBeVisible()
  await button(app, '确定').click()
  await expect(app.top.getByText('您已签核成功，平台会按您的委托执行付款')).toBeVisible()
  expect((await app.gateway.calls('todoApi.payAgree'))[0]!.body).toMatchObject({
    supplyChainStatus: true,
    source: 2,
    bookAccount: '3302010001',
  })
})

test('without an agreement none is shown, and none is sent', async ({ app }) => {
  await openTodo(app, BUYER, '请签核委托付款协议。')
  await app.gateway.next({ call: 'todoApi.getPayAgreement', outcome: 'noResult' })
  await button(app, '同意').click()
  await expect(app.top.getByText('甬潮银行')).toBeVisible()
  await expect(app.top.getByText('授权协议')).toBeVisible()
  await expect(app.top.getByText('打开文件')).toHaveCount(0)
  await button(app, '确定').click()
  await title(app, '签核成功')
  // The property has to be absent altogether; one that is there with null would fail.
  expect((await app.gateway.calls('todoApi.payAgree'))[0]!.body).not.toHaveProperty('authorizationAgreement')
})

test('whose money pays has to be chosen, not only typed', async ({ app }) => {
  await openTodo(app, BUYER, '请签核委托付款协议。', { which: 1 })
  await button(app, '同意').click()
  await app.expectPage(`${TODO}orderContractEdit`)
  await expect(app.top.getByText('甬潮银行')).toBeVisible()
  const sign = button(app, '确定')
  await sign.click()
  await told(app, '请先选择资金来源方式')
  await app.top.getByRole('radio', { name: '指定资金来源', exact: true }).click()

  const name = field(app, '资金来源方')
  // Looked up in the whole page, as the sheet need not lie inside the top page.
  const sheet = app.page.locator('.van-popup', { hasText: '资金来源方' })
  await name.fill('苏州')
  await sign.click()
  await told(app, '请先选择公司')
  // The tap on 确定 has opened the sheet. Cancelling empties the field, so a name that was only
  // typed can't look like a chosen company.
  await sheet.getByText('取消').click()
  await expect(name).toHaveValue('')
  await name.fill('苏州')
  await button(app, '搜索公司').click()
  // Confirms the row on which the sheet opens. The field then shows the full name instead of the
  // typed part.
  await sheet.getByText('确认').click()
  await expect(name).toHaveValue('苏州澄禾机电&自动化（#2 厂）有限公司')
  // The amount stands beside the field's row, so the search starts at the row's parent. The
  // pattern wants a first digit from 1 to 9, which ￥0.00 doesn't meet.
  await expect(
    fieldRow(app, '资金来源方')
      .locator('xpath=..')
      .getByText(/￥[1-9]/),
  ).toBeVisible()

  await sign.click()
  await title(app, '签核成功')
  const [signed] = await app.gateway.calls('todoApi.payAgree')
  expect(signed!.body).toMatchObject({
    supplyChainStatus: false,
    source: 2,
    sourceCompanyId: '202',
    authorizationAgreement: { fileType: 'pdf' },
  })
})
