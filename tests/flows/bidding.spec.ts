/*
 * Drives the public board, the detail page of a business, the user's own bids and the messages
 * through the interface, finding things by their Chinese labels. What a step did is read twice: on
 * screen, and in the bodies that `app.gateway` has recorded for a call. Answers that go wrong are
 * ordered beforehand with `gateway.next`, so that line has to come before the tap it concerns. A
 * second login inside a test goes on with what the first user has changed. The numbers and names
 * belong to the sample data.
 */
import { BUYER, SELLER, button, choose, expect, test, told } from '../support/app'

const BOARD = 'pages/transaction/biddingInformation'
const DETAILS = 'pages/worktable/invitationDetails'

test('guests read the public board, but not who has published', async ({ app, page }) => {
  await app.open(BOARD, { tabsCurrent: 0 })
  const projects = app.top.locator('.project')
  await expect(projects).toHaveCount(10)
  // Reaching the end of the list is what loads the rest: 10 projects stand there at first, and 13
  // once the last one has been scrolled into view.
  await projects.last().scrollIntoViewIfNeeded()
  await expect(projects).toHaveCount(13)

  await app.top.getByRole('tab', { name: '业务' }).click()
  await expect(projects).toHaveCount(4)
  const first = projects.filter({ hasText: '机器人焊接工作站整线配套' })
  await expect(first.locator('.facts')).toContainText('63')
  await first.click()
  // Has to come before the two checks for hidden things: `toBeHidden` also passes while the page
  // is still empty.
  await expect(app.top.getByText('发布人信息')).toBeVisible()
  await expect(app.top.getByText('李婉清')).toBeHidden()
  await expect(app.top.getByRole('button', { name: '我要对接' })).toBeHidden()
  // the list has counted the look without being loaded again
  await page.goBack()
  await expect(first.locator('.facts')).toContainText('64')
})

test('what narrows the board stays in force on its further pages, until it is taken back', async ({ app }) => {
  await app.login(BUYER)
  await app.open(BOARD, { tabsCurrent: 0 })
  // Gives the body of the latest request only. It is polled below, because the request may go out
  // some time after the tap that causes it.
  const asked = async () => (await app.gateway.bodies('homeApi.projectData')).at(-1)
  await choose(app, button(app, '地区'), '浙江省')
  await expect(app.top.getByText('没有更多了')).toBeVisible()
  await expect.poll(asked).toEqual({ publishType: 1, industryList: [], regionList: ['浙江省'] })
  // what stands in the bar needs no mark
  await expect(app.top.getByLabel('筛选')).toHaveText('')

  await app.top.getByLabel('筛选').click()
  await app.top.getByPlaceholder('请输入关键字搜索').fill('工位')
  await app.top.getByRole('button', { name: '确定' }).click()
  const projects = app.top.locator('.project')
  await app.top.locator('.project').last().scrollIntoViewIfNeeded()
  // The scroll asks for a further page, and that request must still carry the keyword and the
  // region. `toEqual` also rules out an empty `industryList`, which the bar sends but the panel
  // does not.
  await expect.poll(asked).toEqual({ publishType: 1, searchInfo: '工位', regionList: ['浙江省'] })
  await expect(app.top.getByLabel('筛选')).toHaveText('已筛选')

  await app.top.getByRole('button', { name: '浙江省', exact: true }).click()
  await app.top.getByRole('button', { name: '重置' }).click()
  await expect(app.top.getByRole('button', { name: '地区', exact: true })).toBeVisible()
  await expect(projects).toHaveCount(10)
  // The reset was tapped in the choice of regions, yet the keyword from the panel is gone from the
  // request too.
  await expect.poll(asked).toEqual({ publishType: 1, industryList: [], regionList: [] })
})

test('a company applies for a business, and its publisher settles who deals with the customer', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open(DETAILS, { id: '6604', detailsType: 2 })
  const apply = app.top.getByRole('button', { name: '我要对接' })
  // One refusal is ordered, so the first tap fails and reveals no contact, while the second tap on
  // the same button goes through.
  await app.gateway.next({ call: 'myApi.applyforConnection', outcome: 'refuse', message: '请稍后再试' })
  await apply.click()
  await told(app, '请稍后再试')
  await expect(app.top.getByText('沈知远')).toBeHidden()
  await apply.click()
  await expect(app.top.getByText('沈知远')).toBeVisible()
  await expect(apply).toBeDisabled()
  // Applying shows the publisher's contact but not yet the customer. That line appears for the
  // buyer at the end, after the seller has made the appointment.
  await expect(app.top.getByText('客户名称：')).toBeHidden()

  await app.login(SELLER)
  await app.open('pages/my/myIssue')
  await app.top.getByText('电机测试台架外协制造').click()
  await expect(app.top.getByText('客户名称：')).toBeVisible()
  const appoint = button(app, '设置为对接人')
  await appoint.click()
  await page.getByRole('dialog').filter({ hasText: '李婉清' }).getByRole('button', { name: '确定' }).click()
  await told(app, '设置成功')
  await expect(appoint).toBeDisabled()

  await app.login(BUYER)
  await app.open('pages/my/myParticipation')
  await app.top.getByRole('tab', { name: '业务' }).click()
  await choose(app, button(app, '对接结果'), '已中标')
  await app.top.getByText('电机测试台架外协制造').click()
  await expect(app.top.getByText('客户名称：')).toBeVisible()
})

test('a tender is awarded once', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open('pages/my/myBid')
  const tender = app.top.getByRole('link').filter({ hasText: '二期装配线自动化改造' })
  await tender.getByLabel('显示金额').click()
  await expect(tender).toContainText('￥1,350,000.00')
  await tender.click()
  const award = app.top.getByRole('button', { name: '确定中标' })
  await expect(award).toHaveCount(3)
  await app.top.getByRole('button', { name: '详情', exact: true }).first().click()
  const dialog = page.getByRole('dialog').filter({ hasText: '标书' })
  await expect(dialog).toContainText('装配图纸')
  // the papers of a bid only show
  await expect(dialog.getByRole('button')).toHaveText(['取消', '确定中标'])
  await dialog.getByRole('button', { name: '确定中标' }).click()
  const question = page.getByRole('dialog').filter({ hasText: '确定该公司中标吗?' })
  await expect(question).toContainText('苏州澄禾机电&自动化（#2 厂）有限公司')
  await question.getByRole('button', { name: '确定' }).click()
  await told(app, '操作成功')
  await expect(award).toHaveCount(0)
  // A list of exactly one body: opening the papers and being asked for confirmation must send
  // nothing by themselves.
  expect(await app.gateway.bodies('myApi.confirmTheBid')).toEqual([{ publishId: '6501', publishListId: '65011' }])
})

test('the bar and the panel name the result of a bid differently', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/my/myParticipation')
  await expect(app.top.locator('.bidding')).toHaveCount(1)
  await choose(app, button(app, '投标结果'), '已中标')
  await expect(app.top.getByText('暂无数据')).toBeVisible()
  await app.top.getByLabel('筛选').click()
  await app.top.getByPlaceholder('请输入发布人所在公司').fill('澄禾')
  await app.top.getByRole('button', { name: '确定' }).click()
  await expect(app.top.locator('.van-popup')).toBeHidden()
  await choose(app, button(app, '已中标'), '全部')
  await expect(app.top.locator('.bidding')).toHaveCount(1)
  // Four requests in order: the opening, the bar, the panel, the bar again. The choice 2 made in
  // the bar goes out as `publishListStatus`, and the panel passes it on as `publishCompanyStatus`.
  // The last body has no `companyName`, so choosing in the bar drops what the panel had added.
  expect(await app.gateway.bodies('myApi.participationBidData')).toEqual([
    {},
    { region: [], status: [], publishListStatus: 2 },
    { companyName: '澄禾', publishCompanyStatus: 2 },
    { region: [], status: [], publishListStatus: '' },
  ])
})

test('a business card goes into the books that were ticked', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/transaction/message', { type: 0 })
  await app.top.locator('.note', { hasText: '电子名片' }).first().click()
  await expect(app.top.getByText('91320505MA1QVR202U')).toBeVisible()
  const confirm = app.top.getByRole('button', { name: '确定' })
  await confirm.click()
  await told(app, '请先选择需要添加名片消息到何处')
  await app.top.getByText('添加到我的供应商信息').click()
  await app.gateway.next({ call: 'homeApi.cardAdd', outcome: 'silence' })
  await confirm.click()
  await told(app, '连接超时')
  await confirm.click()
  await told(app, '操作成功')
  await app.expectPage('pages/transaction/message')
  await expect(app.top.locator('.note', { hasText: '电子名片' }).first().getByLabel('已读')).toBeVisible()
  const card = { msgId: '100102', identificationList: [1], companyId: '201' }
  // Two equal bodies for three taps: the tap without a tick sent nothing, the one that timed out
  // was recorded, and the repeat sent the same card again.
  expect(await app.gateway.bodies('homeApi.cardAdd')).toEqual([card, card])
})
