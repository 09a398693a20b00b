/*
 * Runs the seller's business centre, and for suppliers the buyer's purchase centre, through their
 * forms and lists: customer records with invoice titles and contacts, receivables, invoice
 * vouchers and sales orders. Most tests log in, open a page, work on it by its labels and then
 * compare the request that `app.gateway` recorded. Colleagues are played by `gateway.ask`, which
 * changes a record behind the open page, and failures by `gateway.next` or `loseAnswer`, both set
 * up before the tap they are meant for. The record numbers at the top tie the tests to the sample
 * data.
 */
import { BUYER, SELLER, attach, button, choose, expect, field, loseAnswer, test, told, type App } from '../support/app'

/** Records of the sample world. */
const REGISTERED = '913302040000006017'
/**
 * Has the 18 characters of a proper tax number, so it passes the format check, but the lookup
 * finds no company for it. That is what opens the way to typing the data by hand.
 */
const UNKNOWN = '913302999999999999'
const CUSTOMER = '4505'
const PROJECT_INVOICE = '304181'
const QUICK_INVOICE = '300881'

const card = (app: App, text: string) => app.top.locator('.record', { hasText: text })

/**
 * Fills the fields one after another in the order of the object, each key being the label of a
 * field. It takes the field that `field` finds for the label; where a label occurs twice, callers
 * pick one themselves with `last` or `nth`.
 */
async function fill(app: App, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values)) await field(app, label).fill(value)
}

/**
 * Switches to the contacts tab, opens the entry form, fills it and confirms, but does not wait for
 * the result. Callers check that themselves, since the outcome differs: the edit form keeps the
 * entry until it is saved, while the detail page sends it at once.
 */
async function addContact(app: App) {
  await app.top.getByRole('tab', { name: '常用联系人' }).click()
  await button(app, '添加联系人').click()
  await fill(app, { 姓名: '江一帆', 手机号: '13800006017', 有效邮箱: 'jiang@example.com' })
  // The company's own form has a field with this label as well; `last` takes the one in the
  // contact form, which stands further down.
  await field(app, '联系地址').last().fill('洪塘中路 101 号')
  await button(app, '确定添加').click()
}

// Registers the same test twice, once for a seller's customers and once for a buyer's suppliers.
// The entries hold what differs: the pages, and the names under which the company and its bank are
// sent. The form's path goes into the title and keeps the two titles apart.
for (const side of [
  {
    who: SELLER,
    form: 'pages/businessCenter/addCustomer',
    list: 'pages/businessCenter/customerInformation',
    name: 'companyName',
    bank: 'companyBank',
  },
  {
    who: BUYER,
    form: 'pages/purchaseCenter/addSupplier',
    list: 'pages/purchaseCenter/supplierInfo',
    name: 'supplierName',
    bank: 'supplierBank',
  },
]) {
  const isCustomer = side.who === SELLER
  const call = isCustomer ? 'orderApi.customerAddSub' : 'orderApi.supplierAddSub'

  test(`${side.form}: a registered company is taken over as it is, and then stands in the list`, async ({ app }) => {
    await app.login(side.who)
    await app.open(side.form)
    await expect(button(app, '保存')).toBeDisabled()
    // 16 characters instead of 18, so the format message appears and no company is taken over.
    await field(app, '税号').fill('9133020400000060')
    await button(app, '查询税号').click()
    await expect(app.top.getByText('税号格式不正确')).toBeVisible()

    await field(app, '税号').fill(REGISTERED)
    await button(app, '查询税号').click()
    await expect(app.top.getByText('宁波甬江线缆有限公司').first()).toBeVisible()
    await button(app, '保存').click()
    // first of all: it is gone after two seconds
    await told(app, '添加成功')
    await app.expectPage(side.list)
    await expect(card(app, '宁波甬江线缆有限公司')).toContainText('平台企业用户')
    // A company that is itself on the platform offers no editing in the list. The card was found
    // by the line before, so the button is really absent and not just late.
    await expect(card(app, '宁波甬江线缆有限公司').getByRole('button', { name: '编辑' })).toBeHidden()
    const [sent] = await app.gateway.calls(call)
    // The keys are computed from the side: the seller's request has `companyBank` and
    // `companyBankPartName`, the buyer's `supplierBank` and `supplierBankPartName`. The bank
    // itself goes out as a code, its branch as a name.
    expect(sent!.body).toMatchObject({
      [side.name]: '宁波甬江线缆有限公司',
      [side.bank]: '105100000017',
      [`${side.bank}PartName`]: '中国建设银行宁波江北支行',
    })
  })
}

test('an unknown customer is typed; nothing typed is lost by a refusal, and a branch goes with its bank', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/addCustomer')
  await field(app, '税号').fill(UNKNOWN)
  await field(app, '税号').press('Enter')
  await told(app, '无对应数据')
  // Quotes, an ampersand and angle brackets are in the name on purpose: the list has to show them
  // as typed once the customer is saved.
  await fill(app, {
    公司名称: '镇海 "澜海" 泵业 & <阀门>',
    开户行账号: '622202020000415555',
    注册地址: '镇海区炼化路 1 号',
    联系地址: '镇海区炼化路 1 号',
    联系人: '贺澜',
    联系人电话: '13800005555',
    联系人邮箱: 'he@example.com',
  })
  await field(app, '开户行支行').click()
  await told(app, '请先选择开户行')
  // Leaves what the tap on the branch has opened. The form underneath goes on being used with the
  // values typed so far.
  await app.page.goBack()
  await choose(app, '开户行')
  await choose(app, '开户行支行')
  await expect(field(app, '开户行支行')).toHaveValue('中国工商银行宁波鄞州支行')
  // Another bank must empty the branch, or the record would pair one bank with a branch of the
  // other. The branch chosen afterwards is the one expected in the request at the end.
  await choose(app, '开户行', '中国建设银行')
  await expect(field(app, '开户行支行')).toHaveValue('')
  await choose(app, '开户行支行')

  // neither another search nor a slip in the number loses anything
  await button(app, '查询税号').click()
  await told(app, '无对应数据')
  await expect(field(app, '联系人')).toHaveValue('贺澜')
  // One digit short, 17 characters: the form shows empty fields for a number it cannot use. Typing
  // the full number again brings the values back without another lookup.
  await field(app, '税号').fill(UNKNOWN.slice(1))
  await expect(field(app, '联系人')).toHaveValue('')
  await field(app, '税号').fill(UNKNOWN)
  await expect(field(app, '联系人')).toHaveValue('贺澜')

  await button(app, '保存').click()
  await told(app, '请添加开票信息和联系人信息')
  await button(app, '添加开票信息').click()
  // Saving is blocked while an entry is still being typed. The entry starts out with the account
  // number of the company, so only the phone number is missing.
  await expect(button(app, '保存')).toBeDisabled()
  await expect(field(app, '开户行账户')).toHaveValue('622202020000415555')
  await fill(app, { 联系电话: '13800005555' })
  await button(app, '确定添加').click()
  await expect(button(app, '添加开票信息')).toBeDisabled()
  await addContact(app)

  await app.gateway.next({ call: 'orderApi.customerDetailsByRate', outcome: 'refuse', message: '查询过于频繁' })
  await button(app, '查询税号').click()
  await told(app, '查询过于频繁')
  await app.gateway.next({ call: 'orderApi.customerAddSub', outcome: 'refuse', message: '系统繁忙，请稍后再试' })
  await button(app, '保存').click()
  await told(app, '系统繁忙，请稍后再试')
  await button(app, '保存').click()
  await app.expectPage('pages/businessCenter/customerInformation')
  await expect(card(app, '镇海 "澜海" 泵业 & <阀门>')).toContainText('非平台企业用户')
  // Takes the latest save, the one that was accepted after the refusal.
  const sent = (await app.gateway.calls('orderApi.customerAddSub')).at(-1)!
  // The invoice title carries the company's tax number although nobody typed it there. Its fields
  // begin with `supplier` even for a customer, so the names must not be adapted to the side.
  expect(sent.body).toMatchObject({
    companyRate: UNKNOWN,
    companyBankName: '中国建设银行',
    companyBankPartName: '中国建设银行宁波江北支行',
    companyInvoiceSaveVoList: [{ supplierRate: UNKNOWN, supplierLinkPhone: '13800005555' }],
    companyContactsSaveVoList: [{ userLinkName: '江一帆', userLinkPhone: '13800006017' }],
  })
})

test('a changed customer stays the same record, also with the data of a registered company', async ({ app }) => {
  await app.login(SELLER)
  // The first reading of the record fails. Until it has been read the fields stay disabled, so
  // nobody can type over a record they have not seen.
  await app.gateway.next({ call: 'orderApi.customerDetails', outcome: 'refuse' })
  await app.open('pages/businessCenter/editCustomer', { id: CUSTOMER })
  await expect(field(app, '开户行')).toBeDisabled()
  await button(app, '重新加载').click()
  await expect(field(app, '公司名称')).toHaveValue(/湖&山/)
  await button(app, '查询税号').click()
  await told(app, '无对应数据')
  await expect(field(app, '公司名称')).toHaveValue(/湖&山/)
  await field(app, '税号').fill(REGISTERED)
  await expect(field(app, '公司名称')).toHaveValue('')
  await button(app, '查询税号').click()
  await expect(field(app, '公司名称')).toHaveValue('宁波甬江线缆有限公司')
  await button(app, '保存').click()
  await app.expectPage('pages/businessCenter/customerInformation')
  const [sent] = await app.gateway.calls('orderApi.customerEditSub')
  // The `id` is what makes this a change of the old record: name and tax number are now those of
  // another company.
  expect(sent!.body).toMatchObject({ id: CUSTOMER, companyName: '宁波甬江线缆有限公司', companyRate: REGISTERED })
})

test('an invoice title follows its company, but keeps a name of its own, which a colleague may just have given it', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/editCustomer', { id: CUSTOMER })
  await field(app, '注册地址').fill('三墩镇 1 号')
  // Plays the colleague. The record is read with lists ending in `DtoList` but written with lists
  // ending in `SaveVoList`, so both are renamed before they go back. `companyName` stands after
  // the spread of `known`, otherwise the old name would win.
  const known = await app.gateway.ask('orderApi.customerDetails', { query: { id: CUSTOMER } })
  const companyInvoiceSaveVoList = [{ ...known.companyInvoiceDtoList[0], supplierName: '湖山' }]
  const lists = { companyInvoiceSaveVoList, companyContactsSaveVoList: known.companyContactsDtoList }
  await app.gateway.ask('orderApi.customerEditSub', { body: { ...known, ...lists, companyName: '湖山宁波分公司' } })
  await button(app, '保存').click()
  // The page notices that the record has changed since it was read, sends nothing and shows the
  // merged data for checking. The company name is now 湖山宁波分公司, with the title 湖山.
  await told(app, '资料有变更，还未提交，请先核对')

  const name = field(app, '公司名称')
  await name.press('End')
  // on its way it reads like the title
  for (let letter = 0; letter < 5; letter++) await name.press('Backspace')
  // Five deletions turn 湖山宁波分公司 into 湖山, which equals the title for a moment, and typing goes on
  // from there. A title that followed whenever both names are equal would now be dragged along to
  // 湖山杭州分公司. The address, which had no value of its own, does follow to 三墩镇 1 号.
  await name.pressSequentially('杭州分公司')
  await expect(name).toHaveValue('湖山杭州分公司')
  await expect(app.top.locator('.entry').getByRole('definition')).toContainText(['湖山', '三墩镇 1 号'])
  await expect(app.top.locator('.entry')).not.toContainText('分公司')
})

test('after a slip in the tax number the form comes back, but not with the data of another company', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/editCustomer', { id: CUSTOMER })
  await field(app, '联系人').fill('贺澜')
  // The registered number brings the contact of that company. The unknown one then has to bring
  // back 贺澜, typed before the first change, and not the 江一帆 just looked up.
  for (const [number, contact] of [
    [REGISTERED, '江一帆'],
    [UNKNOWN, '贺澜'],
  ] as const) {
    await field(app, '税号').fill(number)
    await expect(field(app, '联系人')).toHaveValue('')
    await button(app, '查询税号').click()
    await expect(field(app, '联系人')).toHaveValue(contact)
    // The invoice title follows the number in both rounds, also where the other fields come from
    // what was typed.
    await expect(app.top.locator('.entry')).toContainText(number)
  }
})

test('contacts that two people add to a customer at once all stay, unless they are removed', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/editCustomer', { id: CUSTOMER })
  await addContact(app)
  const theirs = { userLinkName: '许同事', userLinkPhone: '13800004199' }
  // Goes straight to the gateway after the page has read the record, so the page does not know of
  // this contact until it tries to save.
  await app.gateway.ask('orderApi.custDetailAddLink', { body: { companyId: CUSTOMER, ...theirs } })
  await button(app, '保存').click()
  await told(app, '资料有变更，还未提交，请先核对')
  await expect(app.top.locator('.entry', { hasText: '许同事' })).toBeVisible()
  await expect(app.top.locator('.entry', { hasText: '江一帆' })).toBeVisible()
  // what the user has sent themselves is no change, nor does it come back once they have thought better of it
  await loseAnswer(page, '**/customer/update/info')
  await button(app, '保存').click()
  await told(app, '连接超时')
  // The save before this has reached the server with 江一帆 in it, although the page only saw a
  // timeout. Removing the entry now must therefore undo something that is already stored.
  await app.top.locator('.entry', { hasText: '江一帆' }).getByRole('button', { name: '删除此条' }).click()
  await button(app, '保存').click()
  await page.getByRole('dialog').filter({ hasText: '确定再次提交吗' }).getByRole('button', { name: '确定' }).click()
  await app.expectPage('pages/businessCenter/customerInformation')
  const { companyContactsDtoList: contacts } = await app.gateway.ask('orderApi.customerDetails', { query: { id: CUSTOMER } })
  const names = contacts.map(({ userLinkName }: { userLinkName: string }) => userLinkName)
  // Reads the stored record, not the screen, and keeps just the two names in question, so other
  // contacts in the sample data do not matter. A doubled 许同事 would fail as well.
  expect(names.filter((name: string) => ['许同事', '江一帆'].includes(name))).toEqual(['许同事'])
})

test('invoice titles and contacts of a customer are changed on its page at once', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/customerDetails', { id: CUSTOMER })
  // A customer has room for one invoice title: with one present the button is disabled, and the
  // title has to be deleted before another can be added.
  await expect(button(app, '添加开票信息')).toBeDisabled()
  await button(app, '删除此条').click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()

  await button(app, '添加开票信息').click()
  await fill(app, { 联系电话: '138' })
  await button(app, '确定添加').click()
  await expect(app.top.getByText('手机号码不正确')).toBeVisible()
  await fill(app, { 联系电话: '13800004121' })
  // The refusal must leave the entry form open with its values, so that the second tap sends the
  // same data without typing it again.
  await app.gateway.next({ call: 'orderApi.custDetailAddInvoice', outcome: 'refuse', message: '税号已停用' })
  await button(app, '确定添加').click()
  await told(app, '税号已停用')
  await expect(field(app, '联系电话')).toHaveValue('13800004121')
  await button(app, '确定添加').click()
  await expect(app.top.locator('.entry')).toContainText('13800004121')

  await addContact(app)
  await expect(app.top.locator('.entry')).toHaveCount(2)
  const [sent] = await app.gateway.calls('orderApi.custDetailAddLink')
  // Unlike the edit form, which sends the whole record with its lists, this page sends the single
  // contact together with the `companyId` it belongs to.
  expect(sent!.body).toMatchObject({ companyId: CUSTOMER, userLinkName: '江一帆', userAddressLink: '洪塘中路 101 号' })

  // ids come with the record: without it a new entry is looked up before it is removed
  await app.settled()
  await button(app, '删除此条').last().click()
  await expect(app.top.locator('.entry')).toHaveCount(1)
  await app.gateway.next({ call: 'orderApi.customerDetails', outcome: 'silence' })
  await addContact(app)
  await told(app, '连接超时')
  await button(app, '删除此条').last().click()
  await expect(app.top.locator('.entry')).toHaveCount(1)

  // it has been removed, and only the answer is lost
  await loseAnswer(page, '**/customer/remove/contacts/*')
  await button(app, '删除此条').click()
  await told(app, '连接超时')
  // The entry still stands on the page because the answer was lost. The second attempt is told
  // that it no longer exists, and that too has to take it off the list.
  await button(app, '删除此条').click()
  await told(app, '该条信息已删除')
  await expect(app.top.locator('.entry')).toHaveCount(0)
})

test('a customer who owes money is reminded, and the reminder taken back', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/moneyManagement')
  await expect(app.top.locator('.total')).toContainText('￥77,688.95柒万柒仟陆佰捌拾捌元玖角伍分')
  await app.top.getByRole('tab', { name: '待提醒收款(快捷采购)' }).click()
  const owed = app.top.locator('.record').first()
  await expect(owed).toContainText('待提醒')
  // The sum is remembered on the next line and later expected to differ. `textContent` takes
  // whatever stands there, so a sum read before the list has loaded would make that comparison
  // meaningless.
  await app.settled()
  const total = await app.top.locator('.total strong').textContent()
  await owed.getByRole('button', { name: '提醒收款' }).click()
  await button(app, '提醒收款').click()
  await expect(app.top.getByText('请选择到款开始时间')).toBeVisible()
  await choose(app, '期望到款开始时间')
  await choose(app, '期望到款结束时间')
  await button(app, '提醒收款').click()
  await told(app, '操作成功')
  await app.expectPage('pages/businessCenter/moneyManagement')
  await expect(app.top.locator('.total strong')).not.toHaveText(total!)

  await app.top.getByText('历史记录').click()
  await app.expectPage('pages/businessCenter/moneyManagerHistory')
  await app.top.getByRole('tab', { name: '已提醒收款(快捷采购)' }).click()
  // In the history this button just leads to the detail page; the one of the same name there takes
  // the reminder back.
  await app.top.getByRole('button', { name: '取消提醒' }).click()
  await app.expectPage('pages/businessCenter/moneyRemindWaitDetails')
  await button(app, '取消提醒').click()
  await app.expectPage('pages/businessCenter/moneyManagerHistory')
  await expect(app.top.locator('.record')).toHaveCount(0)
})

test('each list of receivables is narrowed by the fields that it has, under its own names', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/moneyManagement')
  const filter = app.top.getByLabel('筛选')
  await filter.click()
  await choose(app, page.getByPlaceholder('开始时间'))
  await page.getByRole('button', { name: '查询' }).click()
  await expect(filter).toHaveText('已筛选')
  await app.top.getByRole('tab', { name: '待提醒收款(快捷采购)' }).click()
  // The date chosen on the first tab means nothing to this list, which has no such field, so no
  // filter is marked here. It is kept all the same and comes back on the third tab.
  await expect(filter).toHaveText('')
  await filter.click()
  await page.getByPlaceholder('请输入').first().fill('预付款')
  await page.getByRole('button', { name: '查询' }).click()
  await expect(filter).toHaveText('已筛选')
  await app.settled()
  await app.top.getByRole('tab', { name: '待对账(其他采购)' }).click()
  await app.settled()
  const asked = async (call: string) => (await app.gateway.bodies(call)).at(-1)
  // The full body, so a date slipping in would fail. The text typed as `nodeName` here is what the
  // other list is asked for as `payName`.
  expect(await asked('orderApi.reminderQuickList')).toEqual({
    nodeName: '预付款',
    projectName: '',
    projectCode: '',
    companyName: '',
    mingOrderCode: '',
    isRemind: false,
  })
  expect(await asked('orderApi.otherBillList')).toMatchObject({ payName: '预付款', payTimeStart: expect.stringMatching(/^\d/) })
})

test('the voucher of an invoice has to come to the planned amount; then it is read back', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/invoiceCenter')
  await expect(button(app, '待上传(11)')).toBeVisible()
  await app.top.getByRole('button', { name: '上传发票凭证' }).first().click()
  await app.expectPage('pages/businessCenter/uploadInvoice')
  // Waits until the application with its amount has been read, because the sum of the invoices is
  // compared with it.
  await expect(app.top.getByText('￥').first()).toBeVisible()
  await button(app, '确定').click()
  for (const message of ['请上传发票图片', '请输入发票号', '请输入正确的含税金额', '请选择公司', '请输入物流单号']) {
    await expect(app.top.getByText(message)).toBeVisible()
  }

  await attach(app, 'invoice.png')
  await expect(app.top.locator('.van-uploader__preview')).toHaveCount(1)
  await fill(app, { 发票号: '24330001', 物流单号: 'YL & 1' })
  await choose(app, '物流公司', '云岭速运')
  await button(app, '添加').click()
  await field(app, '发票号').nth(1).fill('24330002')
  const amounts = field(app, '含税金额')
  // Shows how an amount is cleaned: the comma goes and the third decimal is rounded, so 8,000.105
  // becomes 8000.11. With 200 the sum is 8200.11 and is rejected; with 231.89 it is 8232.00, the
  // amount applied for.
  await amounts.nth(0).fill('8,000.105')
  await amounts.nth(1).fill('200')
  await button(app, '确定').click()
  await told(app, '填写的发票总金额必须与申请开票金额一致!')
  await expect(amounts.nth(0)).toHaveValue('8000.11')
  await amounts.nth(1).fill('231.89')
  await button(app, '确定').click()
  await told(app, '上传成功')
  await app.expectPage('pages/businessCenter/invoiceCenter')
  await expect(button(app, '待上传(10)')).toBeVisible()
  const sent = await app.gateway.calls('orderApi.invoiceUploadSub')
  // One request: neither the empty form nor the wrong sum was sent.
  expect(sent).toHaveLength(1)
  // The carrier is chosen by name but sent as a code, and the amount goes out as a number. The tax
  // rate of 13 was not touched in the form.
  expect(sent[0]!.body).toMatchObject({
    invoiceProportionId: PROJECT_INVOICE,
    logisticsCompanyCode: 'yunling',
    logisticsNo: 'YL & 1',
    invoiceRecordSaveVoList: [{ invoiceCode: '24330001', amountIncludingTax: 8000.11, taxRate: 13 }, { invoiceCode: '24330002' }],
  })

  await app.open('pages/businessCenter/invoiceDetails', { id: PROJECT_INVOICE, type: 0 })
  await expect(app.top.getByText('合计张数2')).toBeVisible()
  await expect(app.top.getByText('YL & 1')).toBeVisible()
})

test('invoices of a quick order that the seller brings need neither numbers nor a carrier; an unread application is read again', async ({
  app,
}) => {
  await app.login(SELLER)
  await app.gateway.next({ call: 'orderApi.invoiceOrderDetailsQuick', outcome: 'refuse' })
  await app.open('pages/businessCenter/uploadInvoice', { id: QUICK_INVOICE, type: 1 })
  await app.top.getByRole('radio', { name: '自送' }).click()
  await attach(app, 'invoice.png')
  await fill(app, { 备注: '交仓库' })
  // Photo and remark can be entered while the application is unread, but not sent. After the
  // reload they must still be there, since nothing is entered again before confirming.
  await expect(button(app, '确定')).toBeDisabled()
  await button(app, '重新加载').click()
  await button(app, '确定').click()
  await told(app, '上传成功')
  const [sent] = await app.gateway.calls('orderApi.invoiceUploadQuickSub')
  expect(sent!.body).toMatchObject({ id: QUICK_INVOICE, logisticsType: 2, invoicePhotoList: [{ fileType: expect.any(String) }] })
  await app.open('pages/businessCenter/invoiceDetails', { id: QUICK_INVOICE, type: 1 })
  await expect(app.top.getByText('交仓库')).toBeVisible()
})

test('sales orders are narrowed on their tab; another tab starts without the filter', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/orderList', { tabsCurrent_order: 2 })
  await button(app, '筛选').click()
  const state = page.getByPlaceholder('请选择审核状态')
  await choose(app, state, '审核通过')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(app.top.locator('.record').first()).toContainText('XX')
  // what is chosen without a search narrows nothing
  const filter = button(app, '筛选：已筛选')
  // Has its own locator because the button's name changes once a filter is in force. Closing
  // without a search must bring back 审核通过 when the panel is opened the next time.
  await filter.click()
  await choose(app, state, '审核拒绝')
  await button(app, '关闭').click()
  await filter.click()
  await expect(state).toHaveValue('审核通过')
  await button(app, '关闭').click()
  await app.top.getByRole('tab', { name: '快采订单' }).click()
  await expect(app.top.locator('.record').first()).toContainText('KC')
  // Skips the first request, made on opening the tab without a filter. The second carries the
  // chosen state, and the quick orders are asked for with nothing but their paging.
  const [, narrowed] = await app.gateway.calls('orderApi.professionalOrderData')
  expect(narrowed!.body).toEqual({ orderType: 1, saasStatus: [2] })
  const [quick] = await app.gateway.calls('orderApi.quickOrderData')
  expect(quick!.body).toEqual({ pageNum: 1, pageSize: 10 })
  await app.top.locator('.record').first().click()
  await app.expectPage('pages/underWay/orderDetailsBusiness')
})
