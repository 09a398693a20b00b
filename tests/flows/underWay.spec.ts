/*
 * Follows orders under way through their detail pages, from the seller's side and the buyer's,
 * against a gateway that can be told to refuse. Many tests open the list first and the order on
 * top of it, so that the way back and the list below can be checked too. Decisions change the
 * world that the gateway keeps during a test: what one company confirms is looked for afterwards
 * in the list or in the inbox of the other. Locators hang on the page on top, so the same one
 * serves before and after a change of page.
 */
import { BUYER, SELLER, expect, test, told } from '../support/app'

/** Orders of the sample world. */
const WAITS_FOR_SELLER = '3001'
/** Its buyer has placed it already. */
const PLACED = '3060'
const SHIPPED = '3019'
const CHANGED_TWICE = '3041'
const REMINDED = '3043'

test('the seller passes an order: a refused try can be repeated, a double tap sends once, and the list below shows it', async ({ app }) => {
  // this company sells, too
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  await app.top.getByRole('tab', { name: '业务中心' }).click()
  const cards = app.top.getByRole('link')
  // The number to compare with: the passed order has to make it four further down.
  await expect(cards).toHaveCount(3)

  await app.open('pages/underWay/orderDetailsBusiness', { id: PLACED, type: 'quick' })
  await expect(app.top.getByText('待确认')).toBeVisible()
  await app.gateway.next({ call: 'orderApi.approvePassBin', outcome: 'refuse', message: '系统繁忙，请稍后再试' })
  await app.top.getByRole('button', { name: '通过' }).click()
  await told(app, '系统繁忙，请稍后再试')

  // Both clicks come before the gateway has answered, so the first one has to lock the button.
  await app.top.getByRole('button', { name: '通过' }).dblclick()
  await told(app, '确认成功')
  await app.expectPage('pages/worktable/underway')
  await expect(cards).toHaveCount(4)
  // One refused call and one from the double tap. Had each of its clicks sent, there would be
  // three.
  expect(await app.gateway.calls('orderApi.approvePassBin')).toHaveLength(2)
})

const ORDER = 'pages/underWay/orderDetailsBusiness'
for (const { type, id, pages, state, todo } of [
  { type: 'quick', id: WAITS_FOR_SELLER, pages: [ORDER], state: '待客户公司审核', todo: '供应商已上传合同，请核对后下订单。' },
  // the seller reviews orders of projects before it confirms them
  {
    type: 'subcontract',
    id: '3038',
    pages: ['pages/worktable/approveDetailsSale', ORDER],
    state: '待客户下单',
    todo: '供应商已重新上传合同，请核对后下订单。',
  },
]) {
  test(`the seller’s yes places no order (${type}): the buyer still has to`, async ({ app }) => {
    await app.login(SELLER)
    for (const path of pages) {
      // The list is opened first, because the page of the order is expected to lead back to it
      // after the yes.
      await app.open('pages/worktable/underway')
      await app.open(path, { id, type })
      await app.top.getByRole('button', { name: '通过' }).click()
      await app.expectPage('pages/worktable/underway')
    }
    await app.open(ORDER, { id, type })
    await expect(app.top.getByText(state)).toBeVisible()
    await expect(app.top.getByRole('button', { name: '通过' })).toBeHidden()
    await app.login(BUYER)
    await app.openTodo(todo)
  })
}

test('who goes back before a decision has been read loses no further page', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/worktable/underway')
  await app.open('pages/underWay/orderDetailsBusiness', { id: WAITS_FOR_SELLER, type: 'quick' })
  await app.top.getByRole('button', { name: '驳回' }).click()
  await page.getByPlaceholder('请输入拒绝原因').fill('单价 & 数量 #1 不符')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await told(app, '驳回成功')
  // Goes back by hand while the message has only just appeared, before the page could do so by
  // itself.
  await app.top.getByLabel('返回').click()
  await app.expectPage('pages/worktable/underway')
  await app.settled()
  // Moves the clock of the page on by 2.2 s. A step back that still waited for a timer would go
  // off now and leave the list as well.
  await page.clock.runFor(2200)
  await app.expectPage('pages/worktable/underway')

  await app.open('pages/underWay/orderDetailsBusiness', { id: WAITS_FOR_SELLER, type: 'quick' })
  await expect(app.top.getByText('单价 & 数量 #1 不符')).toBeVisible()
  // The refusal is final for the seller: the reason is there and the order can't be passed any
  // more.
  await expect(app.top.getByRole('button', { name: '通过' })).toBeHidden()
})

test('of a changed order every version can be read, and the last one acted on', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/underWay/orderDetailsPurchase', { id: CHANGED_TWICE, type: 'subcontract' })
  const basics = app.top.locator('section').first()
  await basics.getByRole('tab', { name: '变更2' }).click()
  // Without exact, any text that contains the sign would be counted along with the four marks.
  await expect(basics.getByText('新', { exact: true })).toHaveCount(4)

  await app.top.getByRole('button', { name: /^付款/ }).click()
  const payments = app.top.locator('.van-collapse-item', { hasText: '付款' }).first()
  const apply = payments.getByRole('button', { name: '申请支付' })
  // The amount tells which version is shown: 13,720 before the change and 14,720 in 变更2. It is
  // awaited first, since the button would also be hidden in a panel not yet loaded.
  await expect(payments.getByText('￥13,720.00')).toBeVisible()
  await expect(apply).toBeHidden()
  await payments.getByRole('tab', { name: '变更2' }).click()
  await expect(payments.getByText('￥14,720.00')).toBeVisible()
  // the button leads to its own page, not to that of the card as well
  await apply.click()
  await app.expectPage('pages/underWay/applyPayment')
  await app.top.getByLabel('返回').click()
  await app.expectPage('pages/underWay/orderDetailsPurchase')
  // The button stands only with the last version, so seeing it again shows that the panel is still
  // open and that 变更2 is still chosen.
  await expect(apply).toBeVisible()
})

test('what could not be read of an order is offered again, and never said to be none', async ({ app }) => {
  await app.login(SELLER)
  // The plan of payments and the versions of the order are refused separately; the tap on 重新加载 in
  // the panel has to bring back the plan.
  await app.gateway.next({ call: 'orderApi.payInfoNotFastBin', outcome: 'refuse' })
  await app.gateway.next({ call: 'orderApi.changeOrderInfoBin', outcome: 'refuse' })
  await app.open('pages/underWay/orderDetailsBusiness', { id: CHANGED_TWICE, type: 'subcontract' })
  await app.top.getByRole('button', { name: /^收款/ }).click()
  const collections = app.top.locator('.van-collapse-item', { hasText: '收款' }).first()
  const again = collections.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  // A refused answer must not look like an empty one, or the seller would believe that nothing is
  // to be collected.
  await expect(collections).not.toContainText('暂无')
  await again.click()
  // the newest plan can be reached, though the versions of the order are still unknown
  await collections.getByRole('tab', { name: '变更2' }).click()
  await expect(collections.getByText('￥14,720.00')).toBeVisible()
  await expect(collections.getByRole('button', { name: '提醒收款' })).toBeVisible()
})

test('a right that could not be read is asked for again, and not denied', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'orderApi.getIsAuth', outcome: 'refuse' })
  await app.open('pages/underWay/orderDetailsPurchase', { id: SHIPPED, type: 'quick' })
  await app.top.getByRole('button', { name: '货物流转记录' }).click()
  const confirm = app.top.getByRole('button', { name: '确认收货' })
  // While the right is unknown the button is shown but locked. Its being there at all is what
  // tells this case from a denied right.
  await expect(confirm).toBeDisabled()
  await app.top.getByRole('button', { name: '重新加载' }).click()
  await expect(confirm).toBeEnabled()
  await expect(app.top.getByRole('button', { name: '重新加载' })).toBeHidden()
})

test('an order that was refused is read again with all that depends on it', async ({ app }) => {
  await app.login(BUYER)
  await app.gateway.next({ call: 'orderApi.quickBusinessDetails', outcome: 'refuse' })
  await app.open('pages/underWay/orderDetailsPurchase', { id: SHIPPED, type: 'quick' })
  const basics = app.top.locator('section').first()
  await expect(basics.locator('dd').first()).toHaveText('/')
  // Neither may a missing amount appear as a price, such as one of zero.
  await expect(basics).not.toContainText('￥')
  await app.top.getByRole('button', { name: '定向公司信息' }).click()
  const supplier = app.top.locator('.van-collapse-item').first()
  await expect(supplier).toContainText('未能加载')

  // A single tap in the panel has to renew the section above as well, which the checks on 负责人, ￥
  // and the count of zero show together.
  await app.top.getByRole('button', { name: '重新加载' }).last().click()
  await expect(supplier).toContainText('负责人')
  await expect(basics).toContainText('￥')
  await expect(app.top.getByText('未能加载')).toHaveCount(0)
})

test('of an order that an agent fills the lines of an invoice open it, its heading does not', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  await app.top.getByRole('link').filter({ hasText: 'DC' }).first().click()
  await app.expectPage('pages/underWay/orderDetailsReplace')
  await app.top.getByRole('button', { name: /^发票/ }).last().click()
  const invoice = app.top.getByRole('link').filter({ hasText: '原定开票条件' }).first()
  // The heading lies within the link of the invoice, so its click must be kept from following that
  // link. The line tapped after it shows that the link does work.
  await invoice.getByRole('heading').click()
  await app.expectPage('pages/underWay/orderDetailsReplace')
  await invoice.getByText('原定开票条件').click()
  await app.expectPage('pages/purchaseCenter/invoiceDetails')
})

test('a reminder to pay is withdrawn after a question', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/underWay/orderDetailsBusiness', { id: REMINDED, type: 'subcontract' })
  await app.top.getByRole('button', { name: /^收款/ }).click()
  await app.top.getByRole('button', { name: '取消提醒' }).click()
  // Looked up within the dialog, as 取消 is also part of the name of the button 取消提醒 behind it.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  expect(await app.gateway.calls('orderApi.remindMoneyCancel')).toEqual([])

  await app.top.getByRole('button', { name: '取消提醒' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByRole('button', { name: '提醒收款' }).first()).toBeVisible()
  // Button and note must both go, or the reminder would still seem to stand.
  await expect(app.top.getByRole('button', { name: '取消提醒' })).toBeHidden()
  await expect(app.top.getByText('已提醒')).toBeHidden()
})

test('goods that are all there end a quick order, and move it to the finished ones', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  const bought = app.top.getByRole('tab', { name: '采购中心' })
  // The count before the receipt, awaited here so that the 21 further down can be told from a
  // number never renewed.
  await expect(bought).toContainText('22')
  await app.open('pages/underWay/orderDetailsPurchase', { id: SHIPPED, type: 'quick' })
  // a closed panel says what waits in it
  await app.top.getByRole('button', { name: '货物流转记录 待收货' }).click()
  await app.top.getByRole('button', { name: '已全部完成收货' }).click()
  const question = page.getByRole('dialog').filter({ hasText: '确认已全部完成收货吗？' })
  await question.getByRole('button', { name: '取消' }).click()
  await expect(question).toBeHidden()
  // The dialog has closed by now, and saying no to it must have sent nothing.
  expect(await app.gateway.calls('orderApi.allReceive')).toEqual([])
  await app.top.getByRole('button', { name: '已全部完成收货' }).click()
  await question.getByRole('button', { name: '确定' }).click()
  await told(app, '操作成功')
  await expect(app.top.getByText('已签收')).toBeVisible()
  await expect(app.top.getByRole('button', { name: '已全部完成收货' })).toBeDisabled()

  await app.top.getByLabel('返回').click()
  // 22 - 1 = 21: the list below has to read its number again after the order has ended.
  await expect(bought).toContainText('21')
  await app.top.getByRole('button', { name: '完成历史' }).click()
  await app.expectPage('pages/underWay/underwayHistory')
  // The history has a number of its own at the same tab, and the finished order is counted in it.
  await expect(bought).toContainText('17')
})

test('the chosen kind outlasts a look at the contracts; an amount is shown on demand only', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/underway')
  await app.top.getByLabel('筛选').click()
  await app.top.getByRole('radio', { name: '采购-分包订单' }).click()
  await app.top.getByRole('button', { name: '查询' }).click()
  const cards = app.top.getByRole('link')
  await expect(cards.first()).toContainText('采购/分包订单')

  // The eye lies inside the link of the card. The next lines still find the cards, so the tap
  // didn't open the order.
  await cards.first().getByLabel('显示金额').click()
  await expect(cards.first()).toContainText('￥14,720.00')
  await expect(cards.nth(1)).toContainText('****')

  await app.top.getByRole('button', { name: '合同', exact: true }).click()
  await expect(cards.first()).toContainText('采购合同')
  await expect(app.top.getByLabel('筛选')).toBeHidden()
  await app.top.getByRole('button', { name: '订单', exact: true }).click()
  await expect(cards.first()).toContainText('采购/分包订单')
  // The chosen kind is kept over the change to the contracts and back, but the amount shown before
  // is covered again.
  await expect(cards.first()).toContainText('****')

  await cards.first().click()
  await app.expectPage('pages/underWay/orderDetailsPurchase')
})

test('the number at the tab goes with the contracts that are read, also after a refusal', async ({ app }) => {
  await app.login(BUYER)
  // there are as many contracts as orders, so the orders must not have given their number
  await app.gateway.next({ call: 'orderApi.approveSubpackageOrderData', outcome: 'refuse' })
  await app.open('pages/worktable/underway')
  await app.settled()
  const bought = app.top.getByRole('tab', { name: '采购中心' })
  // toHaveText with a string compares the whole text, so this means that no number stands there,
  // not even a zero.
  await expect(bought).toHaveText('采购中心')
  await app.gateway.next({ call: 'orderApi.purchaseInvoiceList', outcome: 'refuse', times: 2 })
  await app.top.getByRole('button', { name: '合同', exact: true }).click()
  // to scroll to the button would ask again by itself
  await app.top.getByRole('button', { name: '重新加载' }).dispatchEvent('click')
  await expect(app.top.getByRole('link').first()).toContainText('采购合同')
  // Any digit at the end will do: the tab held its bare name before, so the number can only have
  // come with the contracts.
  await expect(bought).toHaveText(/\d$/)
})
