/*
 * Works through the purchase centre on the screen and compares the requests that reach the
 * gateway: applications for invoices, the addresses they go to, invoice titles and suppliers.
 * `choosePurchases` switches the list by its filter, and `openAddresses` builds on it to reach the
 * sheet of addresses. Refusals and delays are queued with `gateway.next` ahead of the press that
 * meets them, and `gateway.calls` is read afterwards, so a press that should send nothing shows up
 * as one request too many. `gateway.ask` goes past the screen to prepare data.
 */
import type { Page } from '@playwright/test'
import { BUYER, SELLER, button, choose, expect, field, test, told, type App } from '../support/app'

/**
 * `cards` and `total` are functions because each test gets its own `app`; what they return is
 * resolved only when used.
 */
const cards = (app: App) => app.top.locator('.record')
const total = (app: App) => app.top.locator('.total')

/**
 * The filter is opened from the top page, but its options are looked for in the whole of `page`.
 * The list reloads afterwards, so callers that read a value at once have to wait for `settled`
 * first.
 */
async function choosePurchases(app: App, page: Page, word: string) {
  await button(app, '筛选').click()
  await page.getByRole('radio', { name: word }).click()
  await page.getByRole('button', { name: '查询' }).click()
}

test('an invoice is applied for with an address; the application moves to the other list, and the sums with it', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceCenter')
  await app.top.getByRole('tab', { name: '待申请开票(快采)' }).click()
  await choosePurchases(app, page, '其他采购')
  await expect(app.top.getByRole('tab', { name: '待申请开票(其他)' })).toHaveAttribute('aria-selected', 'true')
  await app.settled()
  // `textContent` takes what is there at that moment, so the list must have settled. The sum is
  // only compared for being different after the application, not for a certain amount.
  const before = await total(app).textContent()

  await cards(app).first().getByRole('button', { name: '申请开票' }).click()
  await app.expectPage('pages/purchaseCenter/applyInvoice')
  await expect(app.top.getByText('91330203MA2QVR201X')).toBeVisible()
  // Without an address the page itself objects. No request may leave: of the three presses of 确认
  // only the two below are counted in `sent`.
  await button(app, '确认').click()
  await expect(app.top.getByText('请选择地址')).toBeVisible()
  await app.top.getByText('寄送地址').click()
  await expect(page.getByRole('radio', { name: /潘火街道/ })).toBeChecked()
  // The sheet opens with 潘火街道 ticked. Taking the other address makes the comparison of the request
  // fail if the preset one were sent instead.
  await page.getByText(/新碶街道/).click()
  await page.getByRole('button', { name: '确定', exact: true }).click()
  await expect(app.top.getByText('请选择地址')).toBeHidden()

  const call = 'orderApi.applyInvoiceOtherSub'
  // The refusal applies to one call. Its message has to reach the user, and the form has to stay
  // usable, since the next press sends it again without any new input.
  await app.gateway.next({ call, outcome: 'refuse', message: '供应商已停用' })
  await button(app, '确认').click()
  await told(app, '供应商已停用')
  await button(app, '确认').click()
  await told(app, '申请成功')
  await app.expectPage('pages/purchaseCenter/invoiceCenter')
  await expect(total(app)).not.toHaveText(before!)

  const sent = await app.gateway.calls(call)
  expect(sent).toHaveLength(2)
  // The second request is the accepted one. `toEqual` wants the whole body, so a further field
  // with a value would fail; `expect.any(String)` stands for fields that have to be there,
  // whatever they say.
  expect(sent[1]!.body).toEqual({
    invoiceProportionId: expect.any(String),
    bankName: expect.any(String),
    taxNo: '91330203MA2QVR201X',
    bankNo: expect.any(String),
    invoicePhone: '0574-87650201',
    invoiceAddress: expect.any(String),
    consigneeName: '顾明川',
    zipCode: '315800',
    addressDetails: '新碶街道明州路 301 号',
    consigneePhone: '13800002716',
    projectNodeName: expect.any(String),
  })
  // The id sent with the application also opens its details, for the buyer with type 1 and for the
  // seller with type 0. The seller has to find the consignee whom the buyer picked.
  const id = sent[1]!.body.invoiceProportionId
  await app.open('pages/purchaseCenter/invoiceDetails', { id, type: 1 })
  await expect(app.top.getByText('开票中')).toBeVisible()

  await app.login(SELLER)
  await app.open('pages/businessCenter/uploadInvoice', { id, type: 0 })
  await expect(app.top.getByText('顾明川')).toBeVisible()
})

/** The sheet with the addresses to which an invoice can be sent. */
async function openAddresses(app: App, page: Page) {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceCenter')
  // The pattern fits the tab whichever kind of purchases it names, 快采 or 其他.
  await app.top.getByRole('tab', { name: /待申请开票/ }).click()
  await choosePurchases(app, page, '其他采购')
  await cards(app).first().getByRole('button', { name: '申请开票' }).click()
  await app.top.getByText('寄送地址').click()
  // the sheet has stopped moving
  await app.settled()
}

test('addresses are put in order while one is chosen; one that has been removed is not sent', async ({ app, page }) => {
  await openAddresses(app, page)
  await page.getByRole('button', { name: '管理' }).click()
  await page.getByRole('radio', { name: '设为默认' }).nth(1).click()
  await page.getByRole('button', { name: '完成' }).click()
  await told(app, '设置成功')
  await expect(page.locator('.address', { hasText: '顾明川' })).toContainText('默认')
  // The default and the choice are separate: 顾明川's address gets the label, while the tick stays on
  // 潘火街道.
  await expect(page.getByRole('radio', { name: /潘火街道/ })).toBeChecked()

  await page.getByRole('button', { name: '确定', exact: true }).click()
  const address = app.top.getByRole('textbox', { name: '寄送地址' })
  await expect(address).toHaveValue(/潘火街道/)
  await address.click()
  await page.locator('.address', { hasText: '潘火街道' }).getByRole('button', { name: '编辑地址' }).click()
  await field(app, '详细地址').fill('潘火街道 9 号')
  await button(app, '保存').click()
  await app.expectPage('pages/purchaseCenter/applyInvoice')
  // The field follows the edited address without its being chosen again. It has to, because the
  // text in the field was taken before the edit.
  await expect(address).toHaveValue(/潘火街道 9 号/)

  // the list still shows the old address when it becomes the default
  await page.getByRole('button', { name: '管理' }).click()
  await page.locator('.address', { hasText: '潘火街道' }).getByText('设为默认').click()
  await page.locator('.address', { hasText: '潘火街道' }).getByRole('button', { name: '编辑地址' }).click()
  await field(app, '详细地址').fill('潘火街道 10 号')
  // Up to two loads of the list are refused, so the sheet can't learn the new number from there.
  // The field must still end with 10 号 and not fall back to 9 号 when 完成 saves the default.
  await app.gateway.next({ call: 'myApi.consigneeList', outcome: 'refuse', message: '地址暂不可用', times: 2 })
  await button(app, '保存').click()
  await told(app, '地址暂不可用')
  await page.getByRole('button', { name: '完成' }).click()
  await told(app, '设置成功')
  await expect(address).toHaveValue(/潘火街道 10 号/)

  await page.getByRole('button', { name: '管理' }).click()
  await page.locator('.address', { hasText: '潘火街道' }).getByRole('button', { name: '删除' }).click()
  // Other buttons in a dialog may match 确定 too; the last one belongs to the question about the
  // removal.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).last().click()
  await told(app, '删除成功')
  await expect(page.locator('.address', { hasText: '潘火街道' })).toBeHidden()
  // The removed address was the chosen one. The field empties, and confirming the sheet doesn't
  // bring the address back: the page asks for one again.
  await expect(address).toHaveValue('')
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByRole('button', { name: '确定', exact: true }).click()
  await expect(app.top.getByText('请选择地址')).toBeVisible()
})

test('the default address is the one that the user has set last, whichever way', async ({ app, page }) => {
  await openAddresses(app, page)
  const address = (street: string) => page.locator('.address', { hasText: street })
  await page.getByRole('button', { name: '管理' }).click()
  await address('新碶街道').getByRole('button', { name: '编辑地址' }).click()
  await app.top.getByRole('switch', { name: '设为默认' }).click()
  await button(app, '保存').click()
  await app.expectPage('pages/purchaseCenter/applyInvoice')
  await expect(address('新碶街道').getByRole('radio')).toBeChecked()
  // The default was set in the form of the address, not in the sheet. If 完成 saved the default that
  // the sheet had on entering this mode, the newer one would be lost.
  await page.getByRole('button', { name: '完成' }).click()
  await app.settled()
  await expect(address('新碶街道')).toContainText('默认')

  await page.getByRole('button', { name: '管理' }).click()
  await address('潘火街道').getByText('设为默认').click()
  // This is the other way round: the default is marked in the sheet, and the address that held it
  // until then is removed before 完成. The mark must survive the removal.
  await address('新碶街道').getByRole('button', { name: '删除' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).last().click()
  await expect(address('新碶街道')).toBeHidden()
  await page.getByRole('button', { name: '完成' }).click()
  await expect(address('潘火街道')).toContainText('默认')
})

test('a company without an invoice title is asked to add one, which a failure does not say', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceCenter')
  await app.top.getByRole('tab', { name: /待申请开票/ }).click()
  await choosePurchases(app, page, '其他采购')
  // A refusal and an empty answer look different to the user: after the refusal there is only
  // 重新加载, and after the titles have been deleted there is only 添加开票信息.
  await app.gateway.next({ call: 'orderApi.invoiceInfoDetailDefault', outcome: 'refuse' })
  await cards(app).first().getByRole('button', { name: '申请开票' }).click()
  await expect(button(app, '重新加载')).toBeVisible()
  await expect(button(app, '添加开票信息')).toHaveCount(0)
  await expect(button(app, '确认')).toBeDisabled()
  await button(app, '重新加载').click()
  // The complaint is now about the address, which shows that the title has been read and no longer
  // holds 确认 back.
  await button(app, '确认').click()
  await expect(app.top.getByText('请选择地址')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).click()

  // Every title is deleted straight through the gateway, so the next application finds a company
  // that has none. The page is opened anew for it, as the earlier one has already read a title.
  for (const { id } of await app.gateway.ask('orderApi.invoiceInfoList'))
    await app.gateway.ask('orderApi.deleteInvoiceInfo', { query: { id } })
  await cards(app).first().getByRole('button', { name: '申请开票' }).click()
  await expect(button(app, '添加开票信息')).toBeVisible()
  await expect(button(app, '重新加载')).toHaveCount(0)
})

test('a quick purchase needs no address; a reset of the filter leaves the kind of purchases', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceCenter')
  await app.top.getByRole('tab', { name: '待申请开票(快采)' }).click()
  await app.gateway.next({ call: 'orderApi.invoiceDetailQuerk', outcome: 'refuse' })
  await cards(app).first().getByRole('button', { name: '申请开票' }).click()
  await expect(app.top.getByText('定向公司名')).toBeVisible()
  // nothing is applied for that could not be read
  await expect(button(app, '确认')).toBeDisabled()
  await button(app, '重新加载').click()
  await button(app, '确认').click()
  await app.expectPage('pages/purchaseCenter/invoiceCenter')
  // The id is all that is sent. An address field with a value would fail `toEqual`.
  const [sent] = await app.gateway.calls('orderApi.applyInvoiceQuerkSub')
  expect(sent!.body).toEqual({ invoiceProportionId: expect.any(String) })

  await choosePurchases(app, page, '其他采购')
  await button(app, '筛选').click()
  // Text is put into the filter so that the reset has something to clear; without it the empty
  // fields below would prove little.
  await page.getByPlaceholder('请输入').first().fill('第一次')
  await page.getByRole('button', { name: '重置' }).click()
  await expect(app.top.getByRole('tab', { name: '待申请开票(其他)' })).toBeVisible()
  await app.settled()
  // The filter has asked for totals before, so the newest call is taken. Its `orderType` is still
  // 其他采购, while the names, lists and dates are empty again.
  const asked = (await app.gateway.calls('orderApi.otherInvoiceTotal')).at(-1)!
  expect(asked.body).toEqual({
    orderType: '其他采购',
    nodeName: '',
    projectIdList: [],
    orderCode: '',
    clientName: '',
    invoiceTypeList: [],
    startDate: '',
    endDate: '',
    status: ['1'],
  })
})

test('invoices that came by a carrier and those that were brought stand apart, each with its voucher', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceHistory')
  // Each tab is paired with a label that its first invoice has to show in the details: a tracking
  // number for the carrier, a remark for those brought by hand. Going back returns to the list,
  // where the next tab is pressed.
  for (const [tab, shown] of [
    ['快递(快采)', '物流单号'],
    ['自送(快采)', '备注'],
  ] as const) {
    await app.top.getByRole('tab', { name: tab }).click()
    await cards(app).first().click()
    await app.expectPage('pages/purchaseCenter/invoiceDetails')
    await expect(app.top.getByText(shown)).toBeVisible()
    await app.page.goBack()
    await app.expectPage('pages/purchaseCenter/invoiceHistory')
  }
})

test('an own invoice title takes its data from the name; what is unknown empties them', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/purchaseCenter/invoiceInfo')
  await expect(app.top.locator('.card')).toHaveCount(2)
  await app.top.getByText('新增', { exact: true }).click()
  await app.expectPage('pages/purchaseCenter/addOrEditInvoice')
  const name = app.top.getByPlaceholder('请输入').first()
  // Characters such as & and # would cut a query string short if they were put in unescaped, so a
  // name with both has to find its company all the same.
  await name.fill('苏州澄禾机电&自动化（#2 厂）有限公司')
  await app.top.getByRole('button', { name: '查询' }).click()
  await expect(app.top.locator('input').last()).toHaveValue('0512-66880202')
  // The name is changed while the answer for 澜舟精工 is on its way. That answer belongs to a name no
  // longer in the field, so the phone number of the first company has to stay.
  await app.gateway.next({ call: 'orderApi.invoiceInfoDetail', outcome: 'slow', delay: 300 })
  await name.fill('澜舟精工有限公司')
  await app.top.getByRole('button', { name: '查询' }).click()
  await name.fill('没有这家公司')
  await app.settled()
  await expect(app.top.locator('input').last()).toHaveValue('0512-66880202')
  await app.top.getByRole('button', { name: '查询' }).click()
  await told(app, '不存在此公司抬头')
  // What was filled in for another company is emptied, so it can't be saved under the unknown
  // name. A number typed by hand is then accepted.
  await expect(app.top.locator('input').last()).toHaveValue('')
  await app.top.locator('input').last().fill('13800000001')
  await button(app, '确定').click()
  await app.expectPage('pages/purchaseCenter/invoiceInfo')
  await expect(app.top.locator('.card', { hasText: '没有这家公司' })).toBeVisible()
})

test('a changed supplier stays the same record with the bank of a registered company; a contact goes to it at once', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'orderApi.supplierDetails', outcome: 'refuse' })
  await app.open('pages/purchaseCenter/editSupplier', { id: '4543' })
  // another bank would be joined with the branch of the record
  await expect(field(app, '开户行')).toBeDisabled()
  await button(app, '重新加载').click()
  await expect(field(app, '供应商名称')).toHaveValue('宁波宁桥金属制品有限公司')
  await field(app, '税号').fill('913302040000006017')
  await button(app, '查询税号').click()
  await expect(field(app, '开户行支行')).toHaveValue('中国建设银行宁波江北支行')
  await button(app, '保存').click()
  await app.expectPage('pages/purchaseCenter/supplierInfo')
  const [saved] = await app.gateway.calls('orderApi.supplierEditSub')
  // The `id` shows that the record was changed and not added anew. In `toMatchObject` an empty
  // array matches only an empty array, so no invoice entry may be sent along.
  expect(saved!.body).toMatchObject({ id: '4543', supplierBank: '105100000017', supplierInvoiceDtoList: [] })

  await app.open('pages/purchaseCenter/detailsSupplier', { id: '4541' })
  await app.top.getByRole('tab', { name: '常用联系人' }).click()
  await expect(app.top.locator('.entry')).toHaveCount(1)
  await button(app, '添加联系人').click()
  // The keys are the labels of the fields, which lets the loop below fill them by name.
  const contact = { 姓名: '江一帆', 手机号: '13800006017', 有效邮箱: 'jiang@example.com', 联系地址: '洪塘中路 101 号' }
  for (const [label, value] of Object.entries(contact)) await field(app, label).fill(value)
  await button(app, '确定添加').click()
  await expect(app.top.locator('.entry')).toHaveCount(2)
  // The supplier isn't saved here: 确定添加 alone makes this request.
  const [added] = await app.gateway.calls('orderApi.suppDetailAddLink')
  expect(added!.body).toMatchObject({ fullName: '江一帆', mobile: '13800006017', companyId: '202', belongCompanyId: expect.any(String) })
})

test('a supplier that is not on the platform is typed, saved once, and stands in the list', async ({ app, page }) => {
  await app.login(BUYER)
  const fill = async (values: Record<string, string>) => {
    for (const [label, value] of Object.entries(values)) await field(app, label).fill(value)
  }
  await app.open('pages/purchaseCenter/supplierInfo')
  await button(app, '新增').click()
  await app.expectPage('pages/purchaseCenter/addSupplier')
  await field(app, '税号').fill('913302040000009999')
  await button(app, '查询税号').click()
  await told(app, '无对应数据')

  // Quotes, &, % and # each have a meaning in markup or addresses. The name has to come back
  // unchanged, both in the request and in the list.
  const name = '宁波 "A&B" 100% 五金#3 厂'
  await fill({ 供应商名称: name, 开户行账号: '6222000000001', 注册地址: '江北区 1 号', 联系地址: '江北区 2 号' })
  await fill({ 联系人: '江一帆', 联系人电话: '13800006017', 联系人邮箱: 'jiang@example.com' })
  await choose(app, '开户行')
  await choose(app, '开户行支行')
  await button(app, '保存').click()
  // The supplier's own fields are complete, but it has neither an invoice entry nor a contact.
  // This press must send nothing, as `sent` below holds a single request.
  await told(app, '请添加开票信息和联系人信息')

  await button(app, '添加开票信息').click()
  // The last field is the phone number, which returns as `supplierLinkPhone` in the request.
  await app.top.getByPlaceholder('请输入').last().fill('13800006017')
  await button(app, '确定添加').click()
  await app.top.getByRole('tab', { name: '常用联系人' }).click()
  await button(app, '添加联系人').click()
  await fill({ 姓名: '江一帆', 手机号: '13800006017', 有效邮箱: 'jiang@example.com' })
  await app.top.getByPlaceholder('请输入').last().fill('江北区 2 号')
  await button(app, '确定添加').click()
  await expect(app.top.locator('.entry')).toHaveCount(1)

  const call = 'orderApi.supplierAddSub'
  // The delay keeps the first save on its way while the second click of the double click arrives;
  // only one request may result.
  await app.gateway.next({ call, outcome: 'slow', delay: 500 })
  await button(app, '保存').dblclick()
  await app.expectPage('pages/purchaseCenter/supplierInfo')
  await expect(cards(app).filter({ hasText: name })).toBeVisible()
  const sent = await app.gateway.calls(call)
  expect(sent).toHaveLength(1)
  // Both lists must have exactly one entry. The invoice entry carries the supplier's name,
  // although only a phone number was typed for it.
  expect(sent[0]!.body).toMatchObject({
    supplierName: name,
    supplierRate: '913302040000009999',
    supplierInvoiceSaveVoList: [{ supplierName: name, supplierLinkPhone: '13800006017' }],
    subTargetCompanyUserVoList: [{ fullName: '江一帆', mobile: '13800006017' }],
  })
  // the form is not left below, where it could be sent once more
  await page.goBack()
  // Saving has to return to the list that was already open. One step back from there leaves both
  // pages, whereas a second list laid on top would uncover the form or the first list.
  await expect(app.top).not.toHaveAttribute('data-path', 'pages/purchaseCenter/supplierInfo')
  await expect(app.top).not.toHaveAttribute('data-path', 'pages/purchaseCenter/addSupplier')
})
