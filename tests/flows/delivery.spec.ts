import { BUYER, SELLER, attach, button, choose, expect, fileOf, loseAnswer, openTodo, test, title, told } from '../support/app'

const DELIVERY = 'pages/needDefault/receiptAndShipmentDefault'

test('goods are shipped, received in part, and the rest is found faulty', async ({ app }) => {
  await test.step('the seller chooses the goods', async () => {
    await openTodo(app, SELLER, '客户已下单，请安排发货。')
    await button(app, '去发货').click()
    await button(app, '确定').click()
    await told(app, '请先选择需要发货的物料！')
    const rows = app.top.locator('.material')
    const search = app.top.getByPlaceholder('请输入需要搜索的物料编码/名称')
    await search.fill('轴承')
    await search.blur()
    await expect(rows).toHaveCount(1)
    await search.fill('')
    await search.blur()
    await expect(rows).toHaveCount(2)
    // what a search leaves has not been chosen by anybody
    await expect(app.top.getByText('已选择0')).toBeVisible()
    const number = rows.first().getByLabel('本次发货数量')
    await number.fill('9999')
    await number.blur()
    await told(app, '本次发货数量不能大于订单数量-已发货数量-已备货数量，请重新填写')
    await expect(number).toHaveValue('')
    await number.fill('3')
    // the tap that ends a search, which asks the gateway, still finds its target
    await search.focus()
    await rows.first().getByRole('checkbox').click()
  })

  await test.step('they are shipped by a hired car', async () => {
    await choose(app, '发货形式', '包车')
    await button(app, '确定').click()
    await expect(app.top.getByText('请输入手机号')).toBeVisible()
    await app.top.getByLabel('车牌号').fill('浙B·A0&#1')
    await app.top.getByLabel('驾驶员手机号').fill('+86 138 0000 9530')
    await app.gateway.next({ call: 'deliverTodoApi.sendGoods', outcome: 'refuse', message: '仓库正在盘点' })
    await button(app, '确定').click()
    await told(app, '仓库正在盘点')
    await expect(app.top.getByLabel('车牌号')).toHaveValue('浙B·A0&#1')
    await button(app, '确定').click()
    await title(app, '发货完成')
    const [, sent] = await app.gateway.calls('deliverTodoApi.sendGoods')
    expect(sent!.body).toMatchObject({ isCheck: false, idAndNumVoList: [{ num: '3' }] })
    expect(sent!.body.deliverTypeInfoVo).toMatchObject({ sendType: 2, sendDataList: [{ driverMobile: '13800009530' }] })
  })

  await test.step('the buyer receives one of three', async () => {
    await openTodo(app, BUYER, '货物已送达，请核对数量后确认收货。')
    await app.top.getByText('发运单', { exact: true }).click()
    await expect(app.top.getByText('浙B·A0&#1')).toBeVisible()
    await app.top.getByRole('button', { name: '返回' }).click()
    await button(app, '确认收货').click()
    // the only row is chosen by itself
    await expect(app.top.getByText('已选择1')).toBeVisible()
    await app.top.getByLabel('本次确认收货数量').fill('1')
    await button(app, '确认收货').click()
    await title(app, '确认收货成功')
    await button(app, '返回').last().click()
  })

  await test.step('the others are faulty', async () => {
    await app.openTodo('货物已送达，请核对数量后确认收货。')
    await button(app, '确认收货').click()
    await expect(app.top.getByLabel('本次确认收货数量')).toHaveValue('2')
    await app.top.getByLabel('异常数量').fill('2')
    await button(app, '标记异常').click()
    await button(app, '提交').click()
    for (const message of ['请上传图片', '异常类型不能为空', '异常描述不能为空']) await expect(app.top.getByText(message)).toBeVisible()
    await attach(app, '现场.png')
    await app.top.getByText('物料破损/损坏').click()
    await app.top.getByLabel('异常描述').fill('外箱 <b>破损</b> & 受潮')
    await button(app, '提交').click()
    await title(app, '反馈异常成功')
    await button(app, '返回').last().click()
    await app.expectPage('pages/enterpriseAssistant/index')
  })

  await test.step('the seller reads why', async () => {
    await openTodo(app, SELLER, '客户反馈收货数量异常，请处理。')
    await app.top.getByText('异常记录', { exact: true }).click()
    await expect(app.top.getByText('外箱 <b>破损</b> & 受潮')).toBeVisible()
  })
})

// the second time the answer, which disables the button, comes before the click
for (const delay of [0, 100]) {
  test(`a search that ends with a tap of ${delay} ms on the button takes nothing out of the shipment`, async ({ app }) => {
    await openTodo(app, SELLER, '客户已下单，请安排发货。')
    await button(app, '去发货').click()
    await button(app, '全选').click()
    const search = app.top.getByPlaceholder('请输入需要搜索的物料编码/名称')
    await search.fill('轴承')
    await search.blur()
    await expect(app.top.locator('.material')).toHaveCount(1)
    await search.fill('')
    await app.gateway.next({ call: 'deliverTodoApi.getMaterialTable', outcome: 'refuse', message: '仓库正在盘点' })
    await button(app, '确定').click({ delay })
    await told(app, '仓库正在盘点')
    expect(await app.gateway.calls('deliverTodoApi.sendGoods')).toHaveLength(0)
    await button(app, '重新加载').click()
    await button(app, '确定').click()
    await title(app, '备货完成')
    const [sent] = await app.gateway.calls('deliverTodoApi.sendGoods')
    expect(sent!.body.idAndNumVoList).toHaveLength(2)
  })
}

test('goods that were chosen before a search are shipped, too, but not as long as it hides them', async ({ app }) => {
  await openTodo(app, SELLER, '客户已下单，请安排发货。')
  await button(app, '去发货').click()
  const rows = app.top.locator('.material')
  await rows.first().getByRole('checkbox').click()
  const hidden = (await rows.first().locator('b').textContent())!
  const search = app.top.getByPlaceholder('请输入需要搜索的物料编码/名称')
  await search.fill((await rows.last().locator('b').textContent())!)
  for (let tap = 0; tap < 2; tap++) {
    await button(app, '确定').click()
    await told(app, '请核对后再提交')
    await expect(rows).toHaveCount(1)
    await expect(rows.getByText(hidden)).toHaveCount(0)
    // the same words are told anew only once they have gone
    await expect(app.page.getByText('请核对后再提交')).toBeHidden()
  }
  await button(app, '全选').click()
  await expect(app.top.getByText('已选择2')).toBeVisible()
  expect(await app.gateway.calls('deliverTodoApi.sendGoods')).toHaveLength(0)
  await search.fill('')
  await button(app, '确定').click()
  await title(app, '备货完成')
  const [sent] = await app.gateway.calls('deliverTodoApi.sendGoods')
  expect(sent!.body.idAndNumVoList).toHaveLength(2)
})

test('whoever comes again after a lost answer is asked before the goods go out twice', async ({ app, page }) => {
  const ship = async () => {
    await app.openTodo('客户已下单，请安排发货。')
    await button(app, '去发货').click()
    await app.top.locator('.material').first().getByLabel('本次发货数量').fill('1')
    await app.top.locator('.material').first().getByRole('checkbox').click()
    await button(app, '确定').click()
  }
  const ask = page.getByRole('dialog').filter({ hasText: '上次提交没有收到答复，可能已经成功' })
  await app.login(SELLER)
  await loseAnswer(page, '**/complete/stock')
  await ship()
  await told(app, '连接超时')
  await app.top.getByLabel('返回').click()
  await ask.getByRole('button', { name: '确定' }).click()
  await ship()
  await ask.getByRole('button', { name: '取消' }).click()
  expect(await app.gateway.calls('deliverTodoApi.sendGoods')).toHaveLength(1)
})

test('when a colleague has shipped meanwhile, the form shows what is left', async ({ app }) => {
  await openTodo(app, SELLER, '客户已下单，请安排发货。')
  await button(app, '去发货').click()
  const rows = app.top.locator('.material')
  await rows.nth(1).getByLabel('本次发货数量').fill('2')
  await choose(app, '发货形式', '自送')
  await app.top.getByLabel('驾驶员手机号').fill('13800002799')
  await button(app, '全选').click()

  const all = Number(await rows.first().getByLabel('本次发货数量').inputValue())
  const { query } = (await app.gateway.calls('deliverTodoApi.getMaterialTable'))[0]!
  const [goods] = await app.gateway.ask('deliverTodoApi.getMaterialTable', { query })
  const body = { deliverId: query.deliverId!, idAndNumVoList: [{ id: goods!.id, num: all - 1 }], deliverTypeInfoVo: { sendDataList: [] } }
  await app.gateway.ask('deliverTodoApi.sendGoods', { body })

  await button(app, '确定').click()
  await told(app, '物料有变更，还未提交，请先核对')
  await expect(rows.first().getByLabel('本次发货数量')).toHaveValue('1')
  await expect(rows.nth(1).getByLabel('本次发货数量')).toHaveValue('2')
  await button(app, '确定').click()
  await title(app, '发货完成')
})

test('goods that have been received although the answer was lost are not received twice', async ({ app, page }) => {
  await openTodo(app, BUYER, '货物已送达，请核对数量后确认收货。')
  await button(app, '确认收货').click()
  const first = app.top.locator('.material').first()
  await first.getByLabel('本次确认收货数量').fill('1')
  await first.getByRole('checkbox').click()
  await loseAnswer(page, '**/confirm/receipt')
  await button(app, '确认收货').click()
  await told(app, '连接超时')
  // as for those who look at another app meanwhile
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await app.settled()
  await button(app, '确认收货').click()
  await page.getByRole('dialog').filter({ hasText: '确定再次提交吗' }).getByRole('button', { name: '确定' }).click()
  await told(app, '物料有变更，还未提交，请先核对')
  expect(await app.gateway.calls('deliverTodoApi.confirmGoods')).toHaveLength(1)
})

test('nobody receives, or calls faulty, more than they have seen', async ({ app, page }) => {
  await openTodo(app, BUYER, '货物已送达，请核对数量后确认收货。')
  await button(app, '确认收货').click()
  const first = app.top.locator('.material').first()
  await first.getByRole('checkbox').click()
  const number = first.getByLabel('本次确认收货数量')
  const seen = await number.inputValue()
  await page.route('**/query/confirm/receipt?*', async (route) => {
    const answer = await (await route.fetch()).json()
    for (const row of answer.result.substituteDeliverablesDtoList) row.sendNum = Number(row.sendNum) + 50
    await route.fulfill({ json: answer })
  })
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(first.getByText(`最多 ${Number(seen) + 50}`).first()).toBeVisible()
  await expect(number).toHaveValue(seen)

  await first.getByLabel('异常数量').fill('1')
  await button(app, '标记异常').click()
  await attach(app, '现场.png')
  await app.top.getByText('物料破损/损坏').click()
  await app.top.getByLabel('异常描述').fill('外箱破损')
  await page.unrouteAll()
  for (let tap = 0; tap < 4; tap++) {
    await button(app, '提交').click()
    await told(app, '物料有变更，还未提交，请返回核对')
    await expect(page.getByText('请返回核对')).toBeHidden()
  }
  expect(await app.gateway.calls('deliverTodoApi.confirmGoods')).toHaveLength(0)
})

test('once some goods have gone, all that is left can be shipped together', async ({ app }) => {
  await openTodo(app, SELLER, '客户已下单，请安排发货。')
  await button(app, '去发货').click()
  await app.top.locator('.material').first().getByRole('checkbox').click()
  await button(app, '确定').click()
  await title(app, '备货完成')
  await button(app, '返回').last().click()
  await app.openTodo('客户已下单，请安排发货。')
  await button(app, '去发货').click()
  await button(app, '全选').click()
  await button(app, '确定').click()
  await title(app, '备货完成')
  const [, sent] = await app.gateway.calls('deliverTodoApi.sendGoods')
  expect(sent!.body.idAndNumVoList).toMatchObject([{ num: 0 }, { num: 310 }])
})

test('a fault is appealed, the appeal is turned down, and the goods are sent again', async ({ app }) => {
  await openTodo(app, SELLER, '客户反馈收货数量异常，请处理。')
  await button(app, '申诉').click()
  // all that is open stands in the field
  await expect(app.top.getByLabel('申诉数量')).toHaveValue('1')
  await attach(app, '现场.png')
  await app.top.getByText('物料未破损/损坏').click()
  await app.top.getByLabel('申诉原因').fill('出库时完好')
  await button(app, '提交').click()
  await title(app, '已申诉')

  await openTodo(app, BUYER, '供应商对收货异常提出申诉，请处理。')
  await button(app, '驳回').click()
  await attach(app, '现场.png')
  await app.top.getByLabel('驳回理由').fill('照片为证')
  await button(app, '提交').click()
  await title(app, '驳回成功')

  await openTodo(app, SELLER, '客户驳回了您的申诉，请处理。')
  await button(app, '同意补发').click()
  await expect(app.top.getByLabel('补发数量')).toHaveValue('1')
  await button(app, '提交').click()
  // without a way to travel they are only put ready
  await title(app, '补发备料完成')
})

test('a prepared shipment waits for its address, then for its way', async ({ app }) => {
  await openTodo(app, BUYER, '货物即将发出，请确认收货地址。')
  // the second tap must not save what nobody has seen
  await button(app, '修改地址').dblclick({ delay: 50 })
  const phone = app.top.getByLabel('手机号')
  await phone.fill('12800000001')
  await button(app, '保存').click()
  await expect(app.top.getByText('请输入正确的手机号')).toBeVisible()
  await phone.fill('13800002799')
  await app.top.getByLabel('详细地址').fill('金谷中路 88 号 #2 库 & 门卫，50% 处')
  await button(app, '保存').click()
  await title(app, '修改成功')
  await expect(app.top.getByText('供应商苏州澄禾机电&自动化（#2 厂）有限公司将按您最新的地址发货')).toBeVisible()

  await openTodo(app, SELLER, '货物已备齐，请填写物流信息。')
  await app.top.getByText('发运单', { exact: true }).click()
  await expect(app.top.getByText('金谷中路 88 号 #2 库 & 门卫，50% 处')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).click()
  await button(app, '完成').click()
  await expect(app.top.getByText('请选择发货形式')).toBeVisible()
  await choose(app, '发货形式', '物流')
  await choose(app, '物流公司', '中通快递')
  await button(app, '增加一条').click()
  // the new row comes first and goes with the same carrier
  const waybills = app.top.getByLabel('物流单号')
  await waybills.nth(0).fill('ZT002')
  await button(app, '完成').click()
  await expect(app.top.getByText('请输入物流单号')).toHaveCount(1)
  await waybills.nth(1).fill('ZT001')
  await button(app, '完成').click()
  await title(app, '填写完成')
  const [sent] = await app.gateway.calls('deliverTodoApi.sendGoods')
  const parcel = { logisticsCompany: '4712', logisticsCompanyName: '中通快递', vehicleNo: '', driverMobile: '', annexList: [] }
  expect(sent!.body.deliverTypeInfoVo).toEqual({
    sendType: 1,
    sendDataList: [
      { ...parcel, logisticsCode: 'ZT002' },
      { ...parcel, logisticsCode: 'ZT001' },
    ],
  })
})

test('a shipment that is read late leaves what has been typed by then', async ({ app }) => {
  await app.login(SELLER)
  await app.gateway.next({ call: 'deliverTodoApi.getSendInfo65', outcome: 'refuse' })
  await app.openTodo('货物已备齐，请填写物流信息。')
  await choose(app, '发货形式', '自送')
  await app.top.getByLabel('驾驶员手机号').fill('13800002799')
  await button(app, '重新加载').click()
  await expect(button(app, '重新加载')).toHaveCount(0)
  await expect(app.top.getByLabel('驾驶员手机号')).toHaveValue('13800002799')
})

test('a photo that is on its way arrives although the todo is read again, as when the camera closes', async ({ app }) => {
  await openTodo(app, SELLER, '货物已备齐，请填写物流信息。')
  await choose(app, '发货形式', '自送')
  const reading = 'deliverTodoApi.getSendInfo65'
  const read = (await app.gateway.calls(reading)).length
  await app.gateway.next({ call: 'upload', outcome: 'slow', delay: 2000 })
  await app.top.locator('input[type=file]').first().setInputFiles(fileOf('现场.png'))
  await app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect.poll(async () => (await app.gateway.calls(reading)).length).toBe(read + 1)
  await expect(app.top.locator('.van-loading')).toHaveCount(0)
  await expect(app.top.locator('.van-uploader__preview img')).toBeVisible()
})

test('an address is read and seen before it is confirmed; a refusal leaves the question open', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'deliverTodoApi.getSendInfo65', outcome: 'refuse' })
  await app.openTodo('货物即将发出，请确认收货地址。')
  await expect(button(app, '地址正确')).toBeDisabled()
  await button(app, '重新加载').click()
  await button(app, '地址正确').click()
  const question = app.top.getByRole('dialog').filter({ hasText: '确认收货地址信息无误吗?' })
  await app.gateway.next({ call: 'deliverTodoApi.confirmAdress', outcome: 'refuse', message: '请稍后再试' })
  await question.getByRole('button', { name: '确认' }).click()
  await told(app, '请稍后再试')
  await question.getByRole('button', { name: '确认' }).click()
  await title(app, '确认成功')
})

test('the signed paper is handed in as a photo', async ({ app }) => {
  await openTodo(app, SELLER, '请上传客户的签收单。')
  await button(app, '确认').click()
  await expect(app.top.getByText('请上传图片')).toBeVisible()
  // why a picture has vanished stands there until the next try
  const wrongType = app.top.getByText('文件类型错误')
  await attach(app, '现场.gif')
  await expect(wrongType).toBeVisible()
  await button(app, '确认').click()
  await expect(app.top.getByText('请上传图片')).toBeVisible()
  await expect(wrongType).toBeHidden()
  await attach(app, '现场.gif')
  await attach(app, '现场.png')
  await expect(wrongType).toBeVisible()
  await button(app, '确认').click()
  await title(app, '上传成功')
  const [sent] = await app.gateway.calls('deliverTodoApi.upServeInfo')
  const photo = {
    fileName: expect.stringMatching(/\.\w+$/),
    fileType: expect.any(String),
    fileUrl: expect.any(String),
    url: expect.any(String),
  }
  expect(sent!.body.uploadFileSaveVo).toEqual([photo])
  await button(app, '返回').last().click()
  await app.expectPage('pages/enterpriseAssistant/index')
})

test('what has gone out of an order can be read', async ({ app }) => {
  await openTodo(app, SELLER, '客户已下单，请安排发货。')
  await app.top.getByText('发货详情', { exact: true }).click()
  await app.expectPage(`${DELIVERY}/receiptMaterial`)
  await expect(app.top.getByText('已发货数量').first()).toBeVisible()
})
