import { writeFile } from 'node:fs/promises'
import type { FileInfo } from '@/records'
import { BUYER, SELLER, button, expect, loseAnswer, test, told, type App } from '../support/app'

const FORM = 'pages/needDefault/orderDefault/orderEdit'

/**
 * The sections are found by their id, since labels such as 修改 or 删除 are not unique across the
 * form.
 */
const section = (app: App, name: string) => app.top.locator(`#${name}`)

/**
 * A sent body holds the items here for reading; resell below writes them through the address list
 * instead.
 */
const itemsOf = (body: Record<string, unknown>) => body.substituteDeliverablesVos as { deliverablesName: string; totalPrice: unknown }[]

/** Opens the order form from a todo in the inbox. */
async function openForm(app: App, text: string) {
  await app.openTodo(text)
  await button(app, '去修改').click()
  await app.expectPage(FORM)
  // Waits until the customer has been loaded, so that a test doesn't type into a form that is
  // still filling. This makes the helper unusable where that call is refused.
  await expect(section(app, 'customer')).toContainText('澜舟精工有限公司')
}

test('a refused order is corrected as a whole; neither another page nor a refusal costs anything that was typed', async ({ app }) => {
  await app.login(SELLER)
  await openForm(app, '订单被驳回')
  await expect(section(app, 'reject')).toContainText('单价与报价单不一致')
  // The & and the % would come back damaged if the text were put into an address unescaped or
  // decoded twice. The buyer reads it again at the end.
  await section(app, 'other').getByLabel('备注').fill('请走 2 号门 & 带装卸工 100%')
  const object = section(app, 'object')
  // Three decimals are refused and not rounded. With 1,000.25, where the comma is accepted, and a
  // freight of 20.5, the total is 1,020.75; the invoice share of 612.45 is 60 % of it.
  await object.getByLabel('含税价').fill('1000.005')
  await object.getByLabel('运费').fill('20.5')
  await expect(object.getByText('金额为数字且最多只能含有两位小数')).toBeVisible()
  await object.getByLabel('含税价').fill('1,000.25')
  // Moving the focus leaves the price field, and the amounts are read after that.
  await object.getByLabel('质保期').focus()
  await expect(object).toContainText('￥1,020.75')
  await expect(section(app, 'invoice')).toContainText('￥612.45')

  await section(app, 'invoice').getByLabel('开户账号').fill('6222 0202 0000')
  // Spaces between groups of digits are dropped from the account number.
  await expect(section(app, 'invoice').getByLabel('开户账号')).toHaveValue('622202020000')

  // the first special address is changed on a page of its own, and another one joins it
  const goods = section(app, 'goods')
  await goods.getByRole('button', { name: '修改' }).click()
  await expect(app.top.getByLabel('收件人')).toHaveValue('陆知远')
  await app.top.getByLabel('联系电话').fill('1390000')
  await button(app, '确定').click()
  await expect(app.top.getByText('手机号码不正确')).toBeVisible()
  await app.top.getByLabel('联系电话').fill('13900005566')
  await button(app, '确定').click()
  await expect(goods).toContainText('13900005566')
  // Still one: the edited address has replaced the old one instead of joining it.
  await expect(goods.getByRole('button', { name: '修改' })).toHaveCount(1)
  await button(app, '增加特殊物料交货地址').click()
  // Confirmed while nothing is filled in, and the first thing asked for is a material.
  await button(app, '确定').click()
  await told(app, '请选择物料!')
  await app.top.getByRole('checkbox').first().click()
  await app.top.getByLabel('收件人').fill('秦书')
  await app.top.getByLabel('联系电话').fill('13900007788')
  await app.top.getByLabel('详细地址').fill('临港 #3')
  await button(app, '确定').click()
  await expect(goods.getByRole('button', { name: '修改' })).toHaveCount(2)
  await expect(object).toContainText('￥1,020.75')

  await app.gateway.next({ call: 'todoApi.editOrder', outcome: 'refuse', message: '订单正在处理' })
  await button(app, '确认').click()
  await told(app, '订单正在处理')
  await expect(section(app, 'other').getByLabel('备注')).toHaveValue('请走 2 号门 & 带装卸工 100%')
  await button(app, '确认').click()
  await expect(app.top.getByRole('heading', { name: '修改成功' })).toBeVisible()
  const [first, second] = await app.gateway.calls('todoApi.editOrder')
  // The refused body and the repeated one are equal, so the refusal has altered nothing in the
  // form.
  expect(second).toEqual(first)
  // the goods follow the price, and can be invoiced to the last cent
  const priced = await app.gateway.ask('invoiceTodoApi.invoiceMaterialQuery', { query: { orderId: String(first!.body.orderId) } })
  expect(priced.reduce((sum: number, { totalPrice }: { totalPrice: number }) => sum + totalPrice, 0)).toBeCloseTo(1020.75, 5)
  await button(app, '返回').last().click()
  await app.expectPage('pages/enterpriseAssistant/index')

  // the buyer meets it again, as it was corrected
  await app.login(BUYER)
  await openForm(app, '供应商已修改订单，请确认后下订单。订单 KC')
  await expect(section(app, 'other').getByLabel('备注')).toHaveValue('请走 2 号门 & 带装卸工 100%')
  await expect(section(app, 'goods')).toContainText('临港 #3')
  await expect(section(app, 'object')).toContainText('￥1,020.75')
})

test('an order is completed with a spreadsheet; what is missing is shown, and nothing is left behind by mistake', async ({ app }) => {
  await app.login(BUYER)
  await openForm(app, '供应商已修改订单')
  const object = section(app, 'object')
  await object.getByRole('button', { name: '展开' }).click()
  await object.locator('input[type=file]').setInputFiles('tests/support/materials.xlsx')
  // The name contains angle brackets and an &, and has to appear as text exactly as it stands in
  // the spreadsheet.
  await expect(object).toContainText('行星减速机 <PX90> & 法兰')
  await expect(object.getByRole('button', { name: '删除', exact: true })).toHaveCount(3)
  // what the old list had sent elsewhere is gone with it
  await told(app, '特殊交货地址包含的物料已减少，请核对')
  // the second tap meets the next one
  await object.getByRole('button', { name: '删除', exact: true }).first().dblclick({ delay: 50 })
  await object
    .locator('input[type=file]')
    .setInputFiles({ name: 'old.xls', mimeType: 'application/vnd.ms-excel', buffer: Buffer.from('old') })
  await told(app, '无法读取该表格')
  await app.gateway.next({ call: 'spreadsheet', outcome: 'nothing' })
  await object.locator('input[type=file]').setInputFiles('tests/support/materials.xlsx')
  await told(app, '上传失败')
  // Three rows came from the spreadsheet and the double tap has cost only one. Neither the
  // unreadable file nor the failed upload has touched the remaining two.
  await expect(object.getByRole('button', { name: '删除', exact: true })).toHaveCount(2)

  const agreement = section(app, 'agreement')
  await agreement.getByLabel('技术条款').fill('')
  await expect(agreement).toContainText('未完成')
  await button(app, '确认').click()
  await told(app, '技术协议输入未完成！')
  // The refused confirmation also brings the section into view, so the user doesn't have to search
  // for what is missing.
  await expect(agreement.getByRole('button', { name: /^技术协议/ })).toBeInViewport()
  await expect(agreement).toContainText('请输入技术条款')
  await agreement.getByLabel('技术条款').fill('按图纸')

  await button(app, '返回').last().click()
  // Leaving with unsaved edits asks first; cancelling keeps the form open with everything in it,
  // and the test goes on from there.
  await expect(app.page.getByText('编辑的内容还未保存，确认放弃吗')).toBeVisible()
  await app.page.getByRole('button', { name: '取消' }).click()
  const data = section(app, 'data')
  await data.locator('input[type=file]').setInputFiles({ name: '合同扫描件.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') })
  // as the contract, and among the papers that sections refer to
  await expect(data.getByText('合同扫描件.pdf')).toHaveCount(2)
  await data.getByText('合同是否用印').click()
  await data.getByRole('button', { name: '填入' }).click()
  await button(app, '确认').click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')
  // Takes the first call recorded. Had the attempt with the empty terms been sent, it would stand
  // here and fail the comparison.
  const [sent] = await app.gateway.calls('todoApi.submitOrder')
  expect(sent!.body).toMatchObject({ isSign: 1, contractCode: expect.stringContaining('HT-'), technicalTerms: '按图纸' })

  await button(app, '去修改').click()
  await section(app, 'object').getByRole('button', { name: '展开' }).click()
  // Read from the order as it was saved: the two rows that were left, not the three of the
  // spreadsheet.
  await expect(section(app, 'object').getByRole('button', { name: '删除', exact: true })).toHaveCount(2)
})

test('the terms of payment and of invoicing limit each other, and shares stay below 100 %', async ({ app }) => {
  await app.login(BUYER)
  await openForm(app, '供应商已修改订单')
  const pay = section(app, 'pay')
  const invoice = section(app, 'invoice')
  // Covers whichever picker is open. Comparing it with an array checks number and order too, so a
  // condition that should not be offered fails the test.
  const offered = app.top.locator('.van-picker .van-picker-column__item')
  await pay.getByRole('radio', { name: '一次性付款' }).click()
  await pay.getByText('付款条件').click()
  // one invoice is written when the goods have been signed for
  await expect(offered).toHaveText(['请选择', '签收发票后', '签收货物后', '验收后', '预付全款'])
  await offered.getByText('签收发票后').click()
  await app.top.locator('.van-picker__confirm').click()
  await invoice.getByText('开票条件').first().click()
  await expect(offered).toHaveText(['请选择', '验收后', '乙方接收对账单后', '货物签收后', '合同签订后'])
  await app.top.locator('.van-picker__cancel').click()

  await invoice.getByLabel('开票比例').first().fill('80')
  await invoice.getByLabel('开户行').focus()
  await told(app, '开票比例不能超过100%')
  // With 80 in the first field the shares pass 100 %. The last field gives way and is emptied,
  // while the typed value stays, and the section then counts as unfinished.
  await expect(invoice.getByLabel('开票比例').last()).toHaveValue('')
  await expect(invoice.getByText('开票比例不能超过100%')).toBeVisible()
  await expect(invoice).toContainText('未完成')

  // nothing goes out that a rule has refused
  const price = section(app, 'object').getByLabel('含税价')
  await price.fill('30万')
  await button(app, '确认').click()
  await told(app, '标的物信息输入未完成！')
  await expect(section(app, 'object').getByText('金额为数字且最多只能含有两位小数')).toBeInViewport()
  // The currency sign and the commas are accepted, unlike the 万 above. With the freight of 600 the
  // total becomes 300,600.00.
  await price.fill('￥300,000.00')
  await button(app, '确认').click()
  await expect(section(app, 'object')).toContainText('￥300,600.00')
  // Only the price has changed since the last attempt, so the payment was unfinished then too.
  // Sections are reported one at a time, the items before the payment.
  await told(app, '约定付款信息输入未完成！')
  await expect(pay.getByText('请选择或输入时长')).toBeInViewport()
})

test('an order of which a part is missing is not sent, and what was typed outlives the app and the session', async ({ app }) => {
  await app.login(BUYER)
  // Both calls fail once, which leaves the form without its delivery address until it is loaded
  // again.
  await app.gateway.next({ call: 'todoApi.getSpecialList', outcome: 'refuse', message: '收货地址暂不可用' })
  await app.gateway.next({ call: 'todoApi.needDeliverInfo', outcome: 'refuse', message: '收货地址暂不可用' })
  await openForm(app, '供应商已修改订单')
  const goods = section(app, 'goods')
  await goods.getByLabel('收件人').fill('仓库 & 白班')
  await expect(button(app, '确认')).toBeDisabled()
  await button(app, '重新加载').click()
  // Loading again fills only what was not typed: the recipient stays, and the phone number comes
  // from the gateway.
  await expect(goods.getByLabel('收件人')).toHaveValue('仓库 & 白班')
  await expect(goods.getByLabel('联系电话')).toHaveValue('13800002722')

  // The locator finds the field anew at each use, so it stays valid after the reloads and page
  // changes below.
  const note = section(app, 'other').getByLabel('备注')
  await note.fill('写了很久的备注')
  // the phone has closed the app meanwhile
  await app.page.reload()
  await openForm(app, '供应商已修改订单')
  await expect(note).toHaveValue('写了很久的备注')
  // The session ends at the very moment of sending. The login that follows has to lead back to the
  // form, with the typed text in it.
  await app.gateway.next({ call: 'todoApi.submitOrder', outcome: 'expire', message: '登录已过期' })
  await button(app, '确认').click()
  await app.expectPage('pages/login/index')
  await app.top.getByRole('checkbox').click()
  await app.top.getByText('验证码登录').click()
  await app.top.getByLabel('验证码', { exact: true }).fill('246810')
  // No button is tapped after the code: entering its last digit logs in.
  await app.expectPage(FORM)
  await expect(section(app, 'other').getByLabel('备注')).toHaveValue('写了很久的备注')
  // the inbox closes the form unasked, as a login for another company does
  await openForm(app, '供应商已修改订单')
  await expect(note).toHaveValue('写了很久的备注')

  // a corrected contract has the name of the one before it
  const upload = async (text: string) => {
    const file = { name: '采购合同.pdf', mimeType: 'application/pdf', buffer: Buffer.from(text) }
    await section(app, 'data').locator('input[type=file]').setInputFiles(file)
    await app.settled()
  }
  // Reads the latest call, since each confirmation in this test adds another one.
  const sentContract = async () => (await app.gateway.calls('todoApi.submitOrder')).at(-1)!.body.contractFileInfos as FileInfo[]
  await upload('%PDF first')
  await button(app, '确认').click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')
  const first = await sentContract()
  await button(app, '去修改').click()
  await app.expectPage(FORM)
  await expect(note).toHaveValue('写了很久的备注')
  await upload('%PDF corrected')
  await app.page.reload()
  await openForm(app, '供应商已修改订单')
  await told(app, '已恢复上次未提交的修改，请核对')
  await button(app, '确认').click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')
  const second = await sentContract()
  // One entry, so the corrected contract has taken the place of the first. The different address
  // below shows that it is the new file and not the old one under the same name.
  expect(second.map(({ fileName }) => fileName)).toEqual(['采购合同.pdf'])
  expect(second[0]!.fileUrl).not.toBe(first[0]!.fileUrl)

  // one that has arrived although its answer was lost is no unsaved edit any more
  await button(app, '去修改').click()
  await app.expectPage(FORM)
  await expect(note).toHaveValue('写了很久的备注')
  await upload('%PDF final')
  await loseAnswer(app.page, '**/manageOrder/update/order/details')
  await button(app, '确认').click()
  await told(app, '连接超时')
  await app.page.reload()
  await openForm(app, '供应商已修改订单')
  await expect(note).toHaveValue('写了很久的备注')
  // Leaving without the question is the proof: the typed text is found again because the gateway
  // has it, not because a draft was kept.
  await button(app, '返回').last().click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')
})

test('a contract that has not arrived opens its section, and none is added twice', async ({ app }, info) => {
  // Written to disk and picked by its path, so both picks below are the same file. Another file of
  // the same name replaces the first one, as the test above shows; the same file is refused as
  // already added.
  const contract = info.outputPath('合同 第二版.pdf')
  await writeFile(contract, '%PDF-1.4')
  await app.login(BUYER)
  await openForm(app, '供应商已修改订单')
  const data = section(app, 'data')
  const pick = () => data.locator('input[type=file]').setInputFiles(contract)
  await app.gateway.next({ call: 'upload', outcome: 'refuse', message: '上传失败' })
  await pick()
  const failed = data.getByRole('button', { name: '失败，点击重试' })
  await expect(failed).toBeVisible()
  // Folds the section, so that the failed file is out of sight and the confirmation has to open it
  // again.
  await data.getByRole('button', { name: '商务资料' }).click()
  await expect(failed).toBeHidden()
  await button(app, '确认').click()
  await expect(data.getByText('有文件未上传成功，请重试或删除')).toBeInViewport()

  // The refusal was meant for one upload only, so the retry succeeds and the button disappears.
  await failed.click()
  await expect(failed).toHaveCount(0)
  await pick()
  await told(app, '该文件已添加')

  // a file that is taken out again leaves its section as the fields have it
  const pay = section(app, 'pay')
  await pay.getByRole('button', { name: '选择文件' }).click()
  const file = app.top.getByRole('checkbox', { name: '合同 第二版' })
  // The first click takes the file in, the second takes it out again.
  for (const isChosen of [true, false]) {
    await file.click()
    await expect(file).toBeChecked({ checked: isChosen })
  }
  await expect(pay).toContainText('已完成')
})

test('an order is sent although what is only read beside it can not be loaded; one that nobody touched is left without a question', async ({
  app,
}) => {
  await app.login(BUYER)
  for (const call of ['todoApi.needRejectInfo', 'todoApi.needCustomerInfo', 'homeApi.getRateList']) {
    // Nine refusals each, because the order is opened twice and a single one would let the second
    // visit load normally.
    await app.gateway.next({ call, outcome: 'refuse', message: '暂不可用', times: 9 })
  }
  // Done step by step and not with openForm, which waits for the customer that is refused here.
  await app.openTodo('供应商已修改订单')
  await button(app, '去修改').click()
  await app.expectPage(FORM)
  await expect(section(app, 'goods').getByLabel('收件人')).not.toHaveValue('')
  // Checked after everything has come to rest, since fields that are filled late could be mistaken
  // for edits of the user and bring up the question.
  await app.settled()
  await button(app, '返回').last().click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')

  await button(app, '去修改').click()
  await expect(section(app, 'goods').getByLabel('收件人')).not.toHaveValue('')
  await app.settled()
  await button(app, '确认').click()
  await app.expectPage('pages/needDefault/orderDefault/needDefault60')
  expect(await app.gateway.calls('todoApi.submitOrder')).toHaveLength(1)
})

test('nothing goes out that a colleague has changed unseen, and nobody is told of their own changes', async ({ app, page }) => {
  const change = app.page.getByText('订单有变更，还未提交，请先核对')
  const sent = () => app.gateway.bodies('todoApi.submitOrder')
  await app.login(BUYER)
  await openForm(app, '供应商已修改订单')
  const price = section(app, 'object').getByLabel('含税价')
  const note = section(app, 'other').getByLabel('备注')

  await test.step('the answer to what has arrived is lost', async () => {
    // the gateway writes these as 2000.8, -20.5 and 0
    await price.fill('2000.80')
    await section(app, 'object').getByLabel('运费').fill('-20.50')
    await section(app, 'object').getByLabel('质保期').fill('')
    await note.fill('我的备注')
    await loseAnswer(page, '**/update/order/details')
    await button(app, '确认').click()
    // The order has arrived, but the form doesn't know. On the next tap it finds its own values in
    // the gateway's spelling, 2000.8 for 2000.80, and must not take them for a colleague's change.
    await expect(page.getByText('连接超时')).toBeVisible()
    await button(app, '确认').click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault60')
    expect(await sent()).toHaveLength(2)
  })

  // The first body that was sent serves as the template for everything the colleague does below.
  const [mine] = await sent()
  /** A colleague sends the whole form with other items. */
  const resell = (prices: Record<string, number>, projectCode = mine!.projectCode) => {
    // A deep copy, because the template is used again for each further change and its freight is
    // needed for the expected totals.
    const body = structuredClone(mine) as any // eslint-disable-line @typescript-eslint/no-explicit-any -- as the form has sent it
    const [main] = body.addressInfoSaveVoList
    // The first entry is the item that new ones are modelled on; the rest are materials and are
    // kept behind the new items.
    const [item, ...materials] = main.substituteDeliverablesDtoList
    const items = Object.entries(prices).map(([deliverablesName, totalPrice]) => ({ ...item, deliverablesName, totalPrice }))
    main.substituteDeliverablesDtoList = [...items, ...materials]
    // The freight belongs to the total. It is -20.5 here, so a price of 3000 makes 2979.5.
    const totalPrice = Object.values(prices).reduce((sum, price) => sum + price, Number(body.freight))
    return app.gateway.ask('todoApi.submitOrder', { body: { ...body, projectCode, totalPrice, note: '同事的备注' } })
  }
  const reprice = (price: number, projectCode?: unknown) => resell({ [itemsOf(mine!)[0]!.deliverablesName]: price }, projectCode)

  await test.step('the form takes the new price, and keeps what was typed', async () => {
    await button(app, '去修改').click()
    await note.fill('写到一半')
    const name = section(app, 'object').getByLabel('标的物统称1')
    await name.fill('我的统称')
    await reprice(3000)
    await button(app, '确认').click()
    await expect(change).toBeVisible()
    await expect(price).toHaveValue('3000')
    // items that a colleague has changed are theirs as a whole
    const theirs = itemsOf(mine!)[0]!.deliverablesName
    await expect(name).toHaveValue(theirs)
    // Both sides have changed the note, and what was typed here wins. The items above go the other
    // way: the whole item becomes the colleague's, the typed name included.
    await expect(note).toHaveValue('写到一半')
    // Two of the user's own and one of the colleague's make three; the confirmation that was held
    // back has added none.
    expect(await sent()).toHaveLength(3)
    // The price stays the same and only the project code changes. Every further change holds the
    // form back once more, and the count grows by the colleague's call alone.
    for (const [index, code] of ['XM-2', 'XM-3'].entries()) {
      await reprice(3000, code)
      await button(app, '确认').click()
      await expect(section(app, 'other').getByLabel('项目编号')).toHaveValue(code)
      expect(await sent()).toHaveLength(4 + index)
    }
    // Nothing has changed since the last look, so this confirmation goes through.
    await button(app, '确认').click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault60')
    const last = (await sent()).at(-1)!
    expect(last).toMatchObject({ totalPrice: 3000 + Number(mine!.freight), note: '写到一半' })
    expect(itemsOf(last)[0]).toMatchObject({ deliverablesName: theirs, totalPrice: 3000 })
  })

  await test.step('no item takes the price of another one', async () => {
    await resell({ 水泵: 1000, 电机: 2000 })
    await button(app, '去修改').click()
    const object = section(app, 'object')
    await expect(price).toHaveCount(2)
    // One item is removed and another added, so both sides again have two. Joining the lists by
    // position would give an item the price of a different one.
    await object.getByRole('button', { name: '删除此条' }).click()
    await object.getByRole('button', { name: '增加一条' }).click()
    await object.getByLabel('标的物统称1').fill('新轴承')
    await price.first().fill('10')
    await resell({ 水泵: 9000, 电机: 2000 })
    await button(app, '确认').click()
    await expect(change).toBeVisible()
    await expect(object.getByLabel('标的物统称1')).toHaveValue('水泵')
    await button(app, '确认').click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault60')
    const last = (await sent()).at(-1)!
    // 9000 and 2000 make the 11,000; the typed price of 10 has left no trace in the total.
    expect(last.totalPrice).toBe(11_000 + Number(mine!.freight))
    expect(itemsOf(last).slice(0, 2)).toMatchObject([
      { deliverablesName: '水泵', totalPrice: 9000 },
      { deliverablesName: '电机', totalPrice: 2000 },
    ])
    // Back to a single item, which is what the steps below start from.
    await reprice(3000)
  })

  await test.step('what was typed before the app was closed joins what a colleague has changed since', async () => {
    await button(app, '去修改').click()
    await note.fill('写了很久的备注')
    await page.reload()
    // Happens while the form is closed, so the draft and the changed order meet only when it is
    // opened again.
    await reprice(3500)
    await openForm(app, '供应商已修改订单')
    await expect(change).toBeVisible()
    await expect(price).toHaveValue('3500')
    await expect(note).toHaveValue('写了很久的备注')
    await button(app, '确认').click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault60')
    await button(app, '去修改').click()
    await expect(note).toHaveValue('写了很久的备注')
    await app.settled()
    // Leaves without a question: the draft was used up when the order was sent.
    await button(app, '返回').last().click()
    await app.expectPage('pages/needDefault/orderDefault/needDefault60')
  })

  await test.step('the order is placed at the price that stands there', async () => {
    // Builds the amount as the page prints it. For 3500 and a freight of -20.5 that is ￥3,479.50,
    // with two decimals even where the second is a zero.
    const total = (amount: number) =>
      app.top.getByText(`￥${(amount + Number(mine!.freight)).toLocaleString('zh-CN', { minimumFractionDigits: 2 })}`)
    const placed = () => app.gateway.calls('todoApi.needConfirmOrderFive')
    await expect(total(3500)).toBeVisible()
    await reprice(4000)
    // Stands for the return of the app to the foreground, which makes the page read the order
    // again.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await expect(total(4000)).toBeVisible()

    await reprice(5000)
    // The order can't be compared with its current state, so the first tap places nothing. The
    // second tap finds the new price and shows it, and only the third goes on.
    await app.gateway.next({ call: 'todoApi.needDetails', outcome: 'refuse', message: '待办暂不可用' })
    await button(app, '下订单').click()
    await expect(page.getByText('待办暂不可用')).toBeVisible()
    await button(app, '下订单').click()
    await expect(change).toBeVisible()
    await expect(total(5000)).toBeVisible()
    expect(await placed()).toHaveLength(0)
    await button(app, '下订单').click()
    await app.expectPage('pages/needDefault/orderDefault/payConfirm')
    await expect(total(5000).first()).toBeVisible()
    await button(app, '确定').dblclick()
    await expect(app.top.getByRole('heading', { name: '下单成功' })).toBeVisible()
    // The double tap on the button has placed one order and not two.
    expect(await placed()).toHaveLength(1)
  })
})

test('without a signal no order is described', async ({ app, page }) => {
  await app.login(BUYER)
  await app.openTodo('供应商已修改订单')
  await app.settled()
  await page.route('**/qvra-*/**', (route) => route.abort())
  await button(app, '去修改').click()
  await app.expectPage(FORM)
  await expect(button(app, '重新加载')).toBeVisible()
  // Checked once the offer to load again is there. Defaults such as a product class, a finished
  // section or an amount of zero would describe an order that nobody has read.
  await expect(app.top.getByText(/标准件类|已完成|￥/)).toHaveCount(0)
  await page.unrouteAll()
  await button(app, '重新加载').click()
  await expect(app.top.getByText('定向产品: 项目类')).toBeVisible()
  await expect(section(app, 'object')).toContainText('已完成')
})
