/*
 * Plays the people who pass, reject, filter and download orders, and checks that a decision is
 * sent once and rests on what the screen shows. Trouble is arranged in three ways: answers queued
 * at the gateway for a named call, requests held or altered on their way in the browser, and
 * answers lost after the gateway has acted. These have to be in place before the tap that sets off
 * the request. Where the screen cannot tell what was sent, the gateway's record of calls does.
 */
import { button, APPROVER, BUYER, DIRECTOR, SELLER, expect, loseAnswer, test, told } from '../support/app'

/** Orders of the sample world. */
const WAITING = '3006'
const CHANGED_TWICE = '3041'
const WAITING_AT_AGENT = '3033'
const PLACED = '3060'
const WAITING_FOR_SELLER = '3038'

test('an order is passed level by level: with the last one it moves to the passed ones, and cannot be decided again', async ({
  app,
  page,
}) => {
  await app.login(APPROVER)
  await app.open('pages/worktable/approveIndex')
  const cards = app.top.getByRole('link')
  await expect(cards).toHaveCount(4)
  // The heading holds the kind of order and its code. Without the kind, the code can be found
  // again on the details page and in the lists of both approvers.
  const code = (await cards.first().locator('h3').textContent())!.replace('快捷采购', '')
  await cards.first().click()
  await expect(app.top.getByText(code)).toBeVisible()

  // The first pass gets no answer at all and ends in the timeout message, after which the button
  // has to work again.
  await app.gateway.next({ call: 'orderApi.approvePass', outcome: 'silence' })
  await app.top.getByRole('button', { name: '通过' }).click()
  await told(app, '连接超时')
  await app.top.getByRole('button', { name: '通过' }).dblclick()
  await told(app, '确认成功')
  await app.expectPage('pages/worktable/approveIndex')
  // One call for the try without an answer and one for the double tap make 2. A third would mean
  // that both taps of the double one were sent.
  expect(await app.gateway.calls('orderApi.approvePass')).toHaveLength(2)

  // the next level has still to decide
  await expect(cards).toHaveCount(4)
  await app.login(DIRECTOR)
  await app.open('pages/worktable/approveIndex')
  await expect(cards).toHaveCount(4)
  await cards.first().click()
  await app.top.getByRole('button', { name: '通过' }).click()
  await app.expectPage('pages/worktable/approveIndex')
  // The director decides last, so the order leaves the waiting list now: 4 cards become 3. After
  // the first approver there were still 4.
  await expect(cards).toHaveCount(3)
  await expect(app.top.getByText(code)).toBeHidden()
  await app.top.getByRole('tab', { name: '已通过' }).click()
  const passed = cards.filter({ hasText: code })
  await expect(passed).toContainText('已通过')
  await passed.click()
  // A slow answer keeps the request running long enough to see which button is busy.
  await app.gateway.next({ call: 'orderApi.approvePass', outcome: 'slow' })
  await app.top.getByRole('button', { name: '驳回' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  // the button that was pressed is the busy one
  await expect(app.top.locator('.action-bar .van-button--loading')).toHaveClass(/van-button--danger/)
  await told(app, '该订单已处理')
  await expect(app.top.getByText(code)).toBeVisible()
})

test('nobody approves an order that could not be read, until it has been read again', async ({ app }) => {
  await app.login(APPROVER)
  // Expects a details page whose reading has just been refused; the caller queues that refusal
  // before opening it. Passing stays shut until a reload has brought the order.
  const decidesOnceRead = async () => {
    const pass = app.top.getByRole('button', { name: '通过' })
    await expect(pass).toBeDisabled()
    await app.top.getByRole('button', { name: '重新加载' }).click()
    await expect(pass).toBeEnabled()
  }
  await app.gateway.next({ call: 'todoApi.needDetails', outcome: 'refuse' })
  await app.openTodo('采购订单待审批', { approval: true })
  await decidesOnceRead()
  await app.gateway.next({ call: 'orderApi.quickPurchaseDetails', outcome: 'refuse' })
  await app.open('pages/worktable/approveDetailsQuick', { id: WAITING })
  await decidesOnceRead()
})

// The same test runs on four pages, with the person who decides there. The last field names the
// call by which that page reads its order, so that the refusal below hits the right one.
for (const { person, path, order, read } of [
  { person: APPROVER, path: 'pages/worktable/approveDetailsQuick', order: { id: WAITING }, read: 'quickPurchaseDetails' },
  { person: APPROVER, path: 'pages/underWay/orderDetailsReplace', order: { id: WAITING_AT_AGENT }, read: 'getReplaceDetails' },
  { person: BUYER, path: 'pages/underWay/orderDetailsBusiness', order: { id: PLACED, type: 'quick' }, read: 'quickBusinessDetails' },
  { person: SELLER, path: 'pages/worktable/approveDetailsSale', order: { id: WAITING_FOR_SELLER }, read: 'otherBusinessDetails' },
]) {
  test(`nobody passes an order on its own page that a colleague has changed unseen (${path})`, async ({ app, page }) => {
    await app.login(person)
    await app.open('pages/worktable/underway')
    await app.open(path, order)
    const pass = app.top.getByRole('button', { name: '通过' })
    await expect(pass).toBeEnabled()
    // The requests of the opening must be over. Otherwise one of them could use up the refusal
    // that is meant for the reading set off by the tap.
    await app.settled()

    // Passing reads the order again first. If that fails, the message is shown and the order stays
    // undecided.
    await app.gateway.next({ call: `orderApi.${read}`, outcome: 'refuse', message: '请稍后再试' })
    await pass.click()
    await told(app, '请稍后再试')
    // From here on the order comes back with another amount: "totalPrice":1250.5 would turn into
    // "totalPrice":30600. The key is captured and put back unchanged, and without a global flag
    // only the first match in the answer is replaced.
    await page.route(/\/(details?|procurement\/info)\?/, async (route) => {
      const answer = await (await route.fetch()).text()
      await route.fulfill({
        contentType: 'application/json',
        body: answer.replace(/("(?:totalPrice|pactMoney)":)[\d.]+/, (_, key) => `${key}30600`),
      })
    })
    // This tap finds an amount that differs from the one on the screen, so it shows the new one
    // instead of deciding. The next tap reads the same 30600 again, finds no difference and goes
    // through.
    await pass.click()
    await told(app, '订单有变更，还未提交，请先核对')
    await expect(app.top.getByText('￥30,600.00').first()).toBeVisible()
    await pass.click()
    await told(app, '确认成功')
  })
}

test('a level that has been decided meanwhile shows so after a try', async ({ app }) => {
  await app.login(APPROVER)
  await app.openTodo('采购订单待审批', { approval: true })
  const own = app.top.getByRole('listitem').filter({ hasText: '周予安' })
  await expect(own).toContainText('审批中')
  // Takes a value from the query of the first recorded call of that name. The page must have made
  // the call already, or there is no first entry to read.
  const idOf = async (call: string, key: string) => (await app.gateway.calls(call))[0]!.query[key]
  const body = { id: await idOf('todoApi.needDetails', 'id'), businessId: await idOf('todoApi.orderFlow', 'businessId'), type: 1 }
  // The decision is sent past the page, with the ids the page itself had used. The screen knows
  // nothing of it and still shows the level as undecided until the tap below.
  await app.gateway.ask('todoApi.orderAprPass', { body })
  await button(app, '通过').click()
  await expect(own).toContainText('已通过')
})

test('a rejection that has not arrived is not lost by going back; an order that has been decided is read anew', async ({ app, page }) => {
  await app.login(APPROVER)
  await app.open('pages/worktable/approveIndex')
  await app.open('pages/worktable/approveDetailsQuick', { id: WAITING })
  const reason = app.top.getByPlaceholder('请输入拒绝原因')
  // Fills in the reason, confirms and waits for the timeout message. It fits only where the answer
  // has been made to fail beforehand; a rejection that is answered would leave this waiting in
  // vain.
  const reject = async () => {
    await app.top.getByRole('button', { name: '驳回' }).click()
    await reason.fill('单价高于上月合同')
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
    await told(app, '连接超时')
  }
  // A rejection goes out through the same call as a pass, so the silence is set on that one.
  await app.gateway.next({ call: 'orderApi.approvePass', outcome: 'silence' })
  await reject()
  // Nobody knows yet whether the rejection has arrived, so going back has to ask. Cancelling keeps
  // the page, and the rejection can be tried again.
  await app.top.getByLabel('返回').click()
  await page.getByRole('dialog').filter({ hasText: '可能已经成功。确认离开吗' }).getByRole('button', { name: '取消' }).click()

  // the same words are told anew only once they have gone
  await expect(page.getByText('连接超时')).toBeHidden()
  // the gateway rejects the order, and only its answer is lost
  await loseAnswer(page, '**/order/audit/pass')
  await reject()
  // The order has been rejected by now, so passing it is refused. The page then reads it anew,
  // which brings the reason onto the screen.
  await app.top.getByRole('button', { name: '通过' }).click()
  await told(app, '该订单已处理')
  await expect(app.top.locator('dd', { hasText: '单价高于上月合同' })).toBeVisible()
  // The outcome is known now, and going back leads to the list without a question.
  await app.top.getByLabel('返回').click()
  await app.expectPage('pages/worktable/approveIndex')
})

test('an order is decided also where the gateway has nothing to tell of it', async ({ app, page }) => {
  // Collects errors that no code of the page has caught. Listening starts before the pages are
  // opened, so that errors while drawing them count too.
  const faults: string[] = []
  page.on('pageerror', ({ message }) => faults.push(message))
  await app.login(APPROVER)
  // Set after the login, which still gets its usual answer. The star stands for whichever call
  // comes next, so the setting holds across the pages opened in the loop.
  await app.gateway.next({ call: '*', outcome: 'nothing', times: 50 })
  for (const path of ['approveDetailsQuick', 'approveDetailsReplace', 'approveDetailsSale', 'approveDetailsPurchaseOther'] as const) {
    await app.open(`pages/worktable/${path}`, { id: WAITING })
    await app.top.getByRole('button', { name: /^发票/ }).last().click()
    await expect(app.top.getByText('备注')).toBeVisible()
  }
  // Decides on the page the loop opened last; the ones before it are only read and unfolded.
  await app.top.getByRole('button', { name: '通过' }).click()
  await told(app, '确认成功')
  expect(faults).toEqual([])
})

test('the filter chooses the kind of orders and of contracts; a reset empties what it hides, too', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/approveIndex')
  const cards = app.top.getByRole('link')
  await expect(cards.first()).toContainText('快捷采购')
  await app.top.getByLabel('筛选').click()
  const texts = app.top.getByPlaceholder('请输入')
  await expect(texts).toHaveCount(1)
  await app.top.getByRole('radio', { name: '业务-分包订单' }).click()
  // The index counts from 0, so this is the second text field. There was one before the kind was
  // chosen, and the choice has to bring at least one more.
  await texts.nth(1).fill('没有这个项目')
  await app.top.getByRole('button', { name: '查询' }).click()
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await expect(app.top.getByLabel('筛选')).toHaveText('业务-分包订单 已筛选')

  await app.top.getByRole('button', { name: '合同', exact: true }).click()
  await expect(cards.first()).toContainText('付款人信息')
  await app.top.getByLabel('筛选').click()
  // The filter of the orders is out of sight while contracts are shown. The reset must empty it
  // all the same: the quick orders come back, and the latest request no longer carries the project
  // typed above.
  await app.top.getByRole('button', { name: '重置' }).click()
  await app.top.getByRole('button', { name: '订单', exact: true }).click()
  await expect(cards.first()).toContainText('快捷采购')
  expect((await app.gateway.calls('orderApi.approveQuickList')).at(-1)!.body).toMatchObject({ status: 4, projectName: '' })
})

test('an order is kept as a PDF once it has been read; a failed try says so and can be repeated', async ({ app, page }) => {
  await app.login(APPROVER)
  await app.gateway.next({ call: 'orderApi.quickPurchaseDetails', outcome: 'refuse' })
  await app.open('pages/worktable/approveDetailsQuick', { id: WAITING })
  await expect(app.top.getByText('合同内容审核人')).toBeVisible()
  await app.gateway.next({ call: 'upload', outcome: 'refuse' })
  await app.top.getByRole('button', { name: '下载' }).click()
  await told(app, '生成失败')
  // The reading refused on opening has been made up for by the download, as the order's code is
  // there although the upload failed.
  await expect(app.top.locator('dd').first()).toHaveText(/^KC/)

  // the picture is drawn from a copy of the page, which reads the styles anew; on phones that takes its time
  await page.route('**/*.css', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 2000))
    await route.continue()
  })
  // Waiting starts before the tap, so that a quick download cannot slip by unnoticed.
  const download = page.waitForEvent('download')
  await app.top.getByRole('button', { name: '下载' }).click()
  const file = await (await download).createReadStream()
  // The first piece of the file is enough, since both the signature and the size of the page are
  // looked for in it. Reading it as latin1 gives one character for each byte, whatever the binary
  // parts contain.
  const start = await new Promise<Buffer>((resolve) => file.once('data', resolve))
  expect(start.toString('latin1', 0, 5)).toBe('%PDF-')
  // all of the page, not only what is on the screen
  const [, width, height] = /MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/.exec(start.toString('latin1'))!
  // Comparing height to width makes the scale irrelevant. A picture of the screen alone would come
  // to 844 / 390, about 2.16, and a longer page must exceed that.
  expect(Number(height) / Number(width)).toBeGreaterThan(844 / 390)
  await told(app, /^文件已保存：KC.*\.pdf$/)

  // it shows white cards on the ground of the page
  const [sent] = await app.gateway.calls('orderApi.imgToPdf')
  // Runs in the browser, on the picture that was handed over to be made into the PDF, and returns
  // two of its pixels.
  const [gap, card] = await app.top.locator('.paper').evaluate(async (paper, address) => {
    const picture = await createImageBitmap(await (await fetch(address)).blob())
    const { top, height } = paper.getBoundingClientRect()
    // The second card is taken because there is a gap between it and the card above.
    const second = paper.querySelectorAll('.van-collapse-item')[1]!.getBoundingClientRect()
    const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
    context.drawImage(picture, 0, 0)
    return [-6, 6].map((below) => {
      // Turns a place on the page into a row of the picture. With a paper 1000 high, a card
      // starting 300 below its top and a picture 2000 high, -6 gives row 588 in the gap and 6
      // gives row 612 on the card.
      const line = Math.round(((second.top + below - top) / height) * picture.height)
      return [...context.getImageData(picture.width / 2, line, 1, 1).data]
    })
  }, sent!.query.url!)
  // Red, green, blue and opacity. The last value matters too: a ground left out of the drawing
  // would come out transparent, not 0xff.
  expect(gap).toEqual([0xf5, 0xf7, 0xfa, 0xff])
  expect(card).toEqual([0xff, 0xff, 0xff, 0xff])
})

test('an order is drawn with all its goods, near the screen or not; whoever leaves meanwhile is told nothing', async ({ app, page }) => {
  const result = Array.from({ length: 60 }, (_, index) => ({ deliverablesName: `轴承 ${index}` }))
  await page.route('**/order/select/deliverables?*', (route) =>
    route.fulfill({ json: { isSuccess: true, code: 200, message: '', result } }),
  )
  // the picture is not finished before the page is left
  let draw = () => {}
  // Hands the resolver to the outside, so that the test decides when the drawing library may load.
  // Until draw is called the export cannot finish.
  const left = new Promise<void>((resolve) => (draw = resolve))
  await page.route(/html2canvas/, (route) => left.then(() => route.continue()))
  await app.login(APPROVER)
  await app.open('pages/worktable/approveIndex')
  await app.open('pages/worktable/approveDetailsQuick', { id: WAITING })
  await expect(app.top.getByText('合同内容审核人')).toBeVisible()
  await app.top.getByRole('button', { name: '货物信息' }).click()
  const last = app.top.getByText('轴承 59')
  // Exact, because 轴承 1 is also the beginning of 轴承 10 to 轴承 19.
  await expect(app.top.getByText('轴承 1', { exact: true })).toBeVisible()
  // A count of 0 means the last item is not in the document at all, not merely out of view. The
  // export has to put it there, or it would be missing from the picture.
  await expect(last).toHaveCount(0)
  await app.top.getByRole('button', { name: '下载' }).click()
  await expect(last).toHaveCount(1)
  await expect(page.getByText('正在导出')).toBeVisible()
  await page.goBack()
  await app.expectPage('pages/worktable/approveIndex')
  // The library arrives after the page has been left. The export must then end without a message
  // and without an upload.
  draw()
  await expect(page.getByText('正在导出')).toBeHidden()
  await expect(page.getByText('生成失败')).toBeHidden()
  expect(await app.gateway.calls('upload')).toEqual([])
})

test('a changed order is read as it is now; its photos open without its shipment', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/worktable/approveDetailsPurchaseOther', { id: CHANGED_TWICE })
  await app.top.getByRole('button', { name: /^付款/ }).click()
  const payments = app.top.locator('.van-collapse-item', { hasText: '全款' })
  await expect(payments.getByText('￥14,720.00')).toBeVisible()
  await expect(payments.getByRole('button', { name: '申请支付' })).toBeHidden()

  await app.top.getByRole('button', { name: '货物流转记录' }).click()
  await app.top.getByRole('button', { name: '查看图片' }).click()
  await expect(page.locator('.van-image-preview')).toBeVisible()
  // Looking at the photos must not open the shipment they belong to. The tap on the shipment
  // itself, further down, does lead there.
  await app.expectPage('pages/worktable/approveDetailsPurchaseOther')
  await page.locator('.van-image-preview__close-icon').click()
  await app.top.getByRole('link').filter({ hasText: '云岭速运' }).click()
  await app.expectPage('pages/underWay/logisticsDetails')
})
