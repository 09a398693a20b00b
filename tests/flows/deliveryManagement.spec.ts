/*
 * Drives the delivery pages as a seller: writing down parcels for sales orders and quick orders,
 * looking at what has gone out, and taking addresses from the book. The two helpers fill in forms,
 * while the tests check what the screen shows and, where sending matters, which calls the gateway
 * has recorded. A failing answer has to be ordered with `app.gateway.next` or `loseAnswer` before
 * the click that asks for it.
 */
import { SELLER, attach, button, choose, expect, field, fileOf, loseAnswer, test, told, type App } from '../support/app'

const LIST = 'pages/worktable/deliveryManagement'
const DETAILS = 'pages/worktable/deliveryManagementDetails'
const CARRIER = '中通快递'

/**
 * Goes to the address book and back. An empty address field is a textbox in these tests and a
 * filled one a button, so finding the button with the person in it shows that the choice has
 * arrived. It also waits for the form to be in front again before the caller goes on.
 */
async function takeAddress(app: App, label: string, person: string) {
  await app.top.getByText(label, { exact: true }).click()
  await app.expectPage('pages/my/address')
  await app.top.getByText(person).click()
  await expect(app.top.getByRole('button', { name: label })).toContainText(person)
}

/** Fills in the whole form for the first of the goods. */
async function describeParcel(app: App) {
  await choose(app, '所属节点', '发货')
  await app.top.getByText('交付物', { exact: true }).click()
  await app.top.locator('.van-popup').getByRole('checkbox').first().click()
  await button(app, '确定').click()
  // `&` and `#` have a meaning in URLs, so a text with them would be cut short wherever it was put
  // into one unescaped.
  await app.top.getByLabel('货物简述').fill('第二批 & 备件 #2')
  await takeAddress(app, '发货人', '沈知远')
  await takeAddress(app, '收货人', '沈知远')
  await choose(app, '物流公司', CARRIER)
  await app.top.getByLabel('物流单号').fill('ZT7788')
  await attach(app, 'parcel.png')
}

test('a parcel of a sales order is written down, and stands among its shipments', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open(LIST, { type: 'edit' })
  await button(app, '编辑物流信息').first().click()
  await app.expectPage(DETAILS)
  const shipments = app.top.locator('.shipment')
  await expect(shipments.first()).toBeVisible()
  // `count()` doesn't wait, so the first shipment has to be visible before; a count taken while
  // the list loads would make `before + 1` wrong.
  const before = await shipments.count()
  await button(app, '新增发货').click()
  await app.expectPage('pages/worktable/addDelivery')

  await button(app, '保存').click()
  await expect(app.top.getByText('请输入货物简述')).toBeVisible()
  expect(await app.gateway.calls('orderApi.addDeliverySave')).toEqual([])

  await describeParcel(app)

  // Only the next save is refused. The form has to survive that, since the second save goes out
  // without anything being filled in again.
  await app.gateway.next({ call: 'orderApi.addDeliverySave', outcome: 'refuse', message: '系统繁忙' })
  await button(app, '保存').click()
  await told(app, '系统繁忙')
  await expect(page.getByRole('status')).toBeHidden()
  await expect(app.top.getByLabel('物流单号')).toHaveValue('ZT7788')
  await button(app, '保存').click()
  await app.expectPage(DETAILS)
  await expect(shipments).toHaveCount(before + 1)
  await expect(app.top.getByText('ZT7788')).toBeVisible()
})

test('goods that have gone are not sent once more, although the answer was lost', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open(LIST, { type: 'edit' })
  await button(app, '编辑物流信息').first().click()
  await button(app, '新增发货').click()
  await describeParcel(app)
  // The request still reaches the gateway and only its answer is lost, which is why one recorded
  // call is expected at the end although the user reads of a timeout.
  await loseAnswer(page, '**/business/cargo/create')
  await button(app, '保存').click()
  await told(app, '连接超时')
  await button(app, '保存').click()
  // Agreeing to submit again still sends nothing: the app first finds that the goods have changed.
  // The save after that stops at the form, because no goods are chosen any more.
  await page.getByRole('dialog').filter({ hasText: '确定再次提交吗' }).getByRole('button', { name: '确定' }).click()
  await told(app, '交付物有变更，还未提交，请先核对')
  await button(app, '保存').click()
  await expect(app.top.getByText('请选择交付物')).toBeVisible()
  expect(await app.gateway.calls('orderApi.addDeliverySave')).toHaveLength(1)
})

test('what has gone out can be looked at, but not added to', async ({ app }) => {
  await app.login(SELLER)
  await app.open(LIST, { type: 'edit' })
  await button(app, '已发货记录').click()
  await button(app, '查看物流信息').first().click()
  await app.expectPage(DETAILS)
  // This is the same details page that offers the button when it is reached from the orders still
  // to be sent.
  await expect(button(app, '新增发货')).toBeHidden()
  await app.top.locator('.shipment').first().click()
  await app.expectPage('pages/worktable/viewDeliveryInfo')
  await expect(app.top.getByText('物流单号')).toBeVisible()
})

test('a parcel of a quick order can be all there is to send; a removed one is not sent, and a refusal keeps the other', async ({
  app,
  page,
}) => {
  await app.login(SELLER)
  await app.open(LIST, { type: 'edit' })
  await app.top.getByRole('tab', { name: '快采订单' }).click()
  await expect(app.top.locator('.record').first()).toContainText('KC')
  await button(app, '编辑物流信息').first().click()
  await app.expectPage(DETAILS)
  await button(app, '新增发货').click()
  await app.expectPage('pages/worktable/addDeliveryQuick')

  await app.top.getByLabel('货物简述').fill('尾批')
  await takeAddress(app, '发货人', '沈知远')
  await takeAddress(app, '收货人', '沈知远')
  await button(app, '添加').click()
  const waybills = app.top.getByLabel('物流单号')
  await waybills.nth(1).fill('ZT9')
  await app.top.getByLabel('包裹个数').nth(1).fill('2')
  // The first parcel is empty and the second holds ZT9 with 2 pieces. Removing the first must
  // leave the second with its own values. `waybills` is looked up anew at each use, so it matches
  // two fields before and one after.
  await button(app, '删除此条').first().click()
  await expect(waybills).toHaveCount(1)
  await expect(waybills).toHaveValue('ZT9')
  // nothing can't be sent
  await expect(button(app, '删除此条')).toBeHidden()
  await choose(app, '物流公司', CARRIER)

  const dialog = page.getByRole('dialog')
  // Leaves the outcome to the caller, because the same steps end in a missing picture, a refusal
  // or a success.
  const sendAll = async (remark: string) => {
    await button(app, '完成全部发货').click()
    await dialog.getByPlaceholder('请输入').fill(remark)
    await dialog.getByRole('button', { name: '确认' }).click()
  }
  await sendAll('请签收')
  await told(app, '你有发货图片未上传')
  await attach(app, 'last.png')
  await app.gateway.next({ call: 'orderApi.quickAddDeliverySave', outcome: 'refuse', message: '系统繁忙' })
  await sendAll('请签收 & 核对')
  await told(app, '系统繁忙')
  // Not done with `sendAll`, which would fill in the remark again and so hide that the refused one
  // had been lost.
  await button(app, '完成全部发货').click()
  await expect(dialog.getByPlaceholder('请输入')).toHaveValue('请签收 & 核对')
  await dialog.getByRole('button', { name: '确认' }).click()
  await app.expectPage(DETAILS)
  await expect(app.top.getByText('ZT9')).toBeVisible()
  await expect(app.top.getByText('待对方收货')).toBeVisible()

  // The skipped first call is the refused one. The try without a picture must not have reached the
  // gateway, or `more` would hold a third call.
  const [, sent, ...more] = await app.gateway.calls('orderApi.quickAddDeliverySave')
  expect(more).toEqual([])
  // `toMatchObject` ignores further properties but compares the length of arrays, so a single
  // entry in `deliverInfoList` also proves that the removed parcel was not sent.
  expect(sent!.body).toMatchObject({
    transportType: '1',
    sendType: 2,
    sendRemark: '请签收 & 核对',
    deliverInfoList: [{ logisticsCompanyName: CARRIER, logisticsCode: 'ZT9', parcelCount: '2', deliverGoods: [{ fileType: 'png' }] }],
  })
})

test('an address that is corrected in the book is corrected in the form, and a removed one has to be chosen anew', async ({ app }) => {
  await app.login(SELLER)
  await app.open('pages/worktable/addDelivery', { id: '3041' })
  for (const label of ['发货人', '收货人']) await takeAddress(app, label, '沈知远')
  const [shipper, consignee] = ['发货人', '收货人'].map((name) => app.top.getByRole('button', { name }))

  // a book that can't be read empties nothing
  await app.gateway.next({ call: 'myApi.consigneeList', outcome: 'refuse' })
  await shipper!.click()
  await expect(button(app, '重新加载')).toBeVisible()
  await button(app, '返回').click()
  await expect(shipper!).toContainText('沈知远')

  // Goes in by the consignee only, though both fields hold the same address. The shipper therefore
  // has to follow a change that was not made through it.
  const editFromForm = async () => {
    await app.top.getByText('收货人', { exact: true }).click()
    await app.top.locator('.address', { hasText: '沈知远' }).getByRole('button', { name: '编辑地址' }).click()
    await app.expectPage('pages/my/editAddress')
  }
  await editFromForm()
  await field(app, '详细地址').fill('望海路 9 号')
  await button(app, '保存').click()
  await app.expectPage('pages/my/address')
  await button(app, '返回').click()
  await expect(shipper!).toContainText('望海路 9 号')
  await expect(consignee!).toContainText('望海路 9 号')

  await editFromForm()
  await button(app, '删除').click()
  await button(app, '确定').click()
  await app.expectPage('pages/my/address')
  await button(app, '返回').click()
  // Emptied fields are textboxes again, so the button locators from above would no longer find
  // them.
  for (const label of ['发货人', '收货人']) await expect(app.top.getByRole('textbox', { name: label })).toHaveValue('')
})

test('a way that was left comes back as it was; an address goes only to the form that asked', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/worktable/addDelivery', { id: '3041' })
  await app.open('pages/worktable/addDeliveryQuick', { id: '3010' })
  await app.top.getByLabel('物流单号').fill('ZT5')
  // The delay leaves time to switch to the other way and back while the picture is still
  // uploading. Its preview must then return, and lose its mask once the upload is through.
  await app.gateway.next({ call: 'upload', outcome: 'slow', delay: 1000 })
  await app.top.locator('input[type=file]').first().setInputFiles(fileOf('a.png'))
  const photo = app.top.locator('.van-uploader__preview')
  await expect(photo).toHaveCount(1)
  await app.top.getByRole('radio', { name: '包车' }).click()
  await expect(app.top.getByLabel('车牌号')).toBeVisible()
  await expect(photo).toBeHidden()
  await app.top.getByRole('radio', { name: '物流' }).click()
  await expect(app.top.getByLabel('物流单号')).toHaveValue('ZT5')
  // it was on its way meanwhile
  await expect(photo).toBeVisible()
  await expect(photo.locator('.van-uploader__mask')).toHaveCount(0)

  // Both open forms have a shipper. The address is taken for the upper one, and the one beneath,
  // reached by leaving the upper, must still be empty.
  await takeAddress(app, '发货人', '沈知远')
  await button(app, '返回').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await app.expectPage('pages/worktable/addDelivery')
  await expect(app.top.getByRole('textbox', { name: '发货人' })).toHaveValue('')
})
