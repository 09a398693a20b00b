/*
 * Plays a buyer and a seller who set up approval flows, and checks what the settings pages keep,
 * refuse and send. The tests act on the page on top of the app, while the gateway is told
 * beforehand how to answer a named call, so a fault has to be arranged before the tap or the
 * opening that triggers it. Locators look up their element at the moment of use, which lets one
 * constant serve after a reload or on another page.
 */
import { BUYER, SELLER, expect, loseAnswer, test, told } from '../support/app'

const SETTINGS = 'pages/worktable/approvalSetting'
const RESULT = 'pages/needDefault/OperationSuccess'

test('the todo for the order flow: a refused save loses nothing, an accepted one ends the todo', async ({ app }) => {
  await app.login(SELLER)
  await app.openTodo('贵司尚未设置定向产品订单的审批流')
  await app.top.getByRole('button', { name: '现在去设置' }).click()
  await app.expectPage('pages/needDefault/authDefault/targetOrderSetting')

  const person = (name: string) => app.top.getByRole('checkbox', { name })
  const first = app.top.getByRole('region', { name: '第1级' })
  await first.getByText('选择人员').click()
  await person('秦舒然').click()
  await app.top.getByRole('button', { name: '确定' }).click()
  await expect(first.getByText('秦舒然')).toBeVisible()
  await first.getByText('单笔最大审批金额').click()
  await first.getByRole('textbox', { name: '单笔最大审批金额' }).fill('800000')
  await app.top.getByRole('button', { name: '添加一级审批' }).click()
  const second = app.top.getByRole('region', { name: '第2级' })
  await second.getByText('无上限').click()
  const save = app.top.getByRole('button', { name: '保存设置' })
  // The second level has its limit chosen but nobody to decide yet, so this save is turned down by
  // the message about empty entries.
  await save.click()
  await told(app, '审批流有空项，请填写完整再提交')

  await second.getByRole('button', { name: '添加或签人0/9' }).click()
  // who decides on another level has no place here
  await expect(person('秦舒然')).toHaveAttribute('aria-disabled', 'true')
  await person('郑柏年').click()
  await person('白露').click()
  await app.top.getByRole('button', { name: '确定' }).click()

  // The refusal is used up by the first save. The second tap on the same button gets the usual
  // answer and reaches the result page, with nothing entered again in between.
  await app.gateway.next({ call: 'todoApi.confirmContract', outcome: 'refuse', message: '审批流正在使用' })
  await save.click()
  await told(app, '审批流正在使用')
  await expect(second.getByText('白露')).toBeVisible()
  await save.click()
  await app.expectPage(RESULT)
  await expect(app.top.getByText('您已设置“定向产品订单审批”成功')).toBeVisible()
  await app.top.getByRole('button', { name: '返回' }).last().click()
  await app.expectPage('pages/enterpriseAssistant/index')
  await expect(app.top.locator('.todo').first()).toBeVisible()
  await expect(app.top.getByText('贵司尚未设置定向产品订单的审批流')).toHaveCount(0)

  await app.open(SETTINGS, { tabsCurrent: 1 })
  await expect(first.getByPlaceholder('请输入')).toHaveValue('800000')
  await expect(second.getByText('白露')).toBeVisible()
})

test('what is not saved outlives a new supervisor, and is given up only on purpose', async ({ app, page }) => {
  await app.login(BUYER)
  await app.open(SETTINGS, { tabsCurrent: 1 })
  const automatic = app.top.getByRole('checkbox', { name: '自动审批' })
  await automatic.click()
  const supervisor = app.top.getByRole('region', { name: '第1级' })
  // Replaces the supervisor by way of the chooser: the old name opens it and is tapped off, the
  // new one is tapped on. The old name has to be the one shown now, so the calls form a chain in
  // which each starts from the name the last one set. The unsaved tick must survive each change.
  const appoint = async (old: string, next: string) => {
    await supervisor.getByText(old).click()
    await app.top.getByRole('checkbox', { name: old }).click()
    await app.top.getByRole('checkbox', { name: next }).click()
    const done = app.top.getByRole('button', { name: '确定' })
    await done.click()
    // a tap on the sheet that still slides out chooses nobody
    await expect(done).toBeHidden()
    await expect(supervisor.getByText(next)).toBeVisible()
    await expect(automatic).toBeChecked()
  }
  await appoint('周予安', '林疏桐')
  // Only the answer to the next appointment gets lost. The new name is still expected to show, and
  // the appointment after it starts from that name.
  await loseAnswer(page, '**/add/purchasing/supervisor')
  await appoint('林疏桐', '周予安')
  await appoint('周予安', '林疏桐')

  const question = app.page.getByRole('dialog', { name: '' }).filter({ hasText: '编辑的内容还未保存' })
  // Another tab and the way back both have to ask first, and cancelling must leave the tick as it
  // was.
  for (const away of [app.top.getByRole('tab', { name: '财务审批' }), app.top.getByRole('button', { name: '返回' })]) {
    await away.click()
    await question.getByRole('button', { name: '取消' }).click()
    await expect(automatic).toBeChecked()
  }
  await app.top.getByRole('tab', { name: '财务审批' }).click()
  await question.getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByText('出纳主管')).toBeVisible()
  // nothing has been changed here
  await app.top.getByRole('tab', { name: '定向订单审批' }).click()
  // The supervisor was stored when appointed, so the last name of the chain is back. The tick
  // existed in the form alone and went with the confirmed question.
  await expect(supervisor.getByText('林疏桐')).toBeVisible()
  await expect(automatic).not.toBeChecked()
})

test('a panel that is given up does not hold the next one', async ({ app }) => {
  await app.login(BUYER)
  await app.open(SETTINGS, { tabsCurrent: 0 })
  await app.top.getByText('适用于采购合同用印审批设置').click()
  await app.top.getByRole('checkbox', { name: '自动审批' }).click()
  await app.top.getByText('适用于销售合同用印审批设置').click()
  // Opening the second panel with an unsaved tick in the first one raises the question. Confirming
  // it drops the tick, so the later change of tab goes through without being asked again.
  await app.page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByText('周予安')).toBeVisible()
  await expect(app.top.getByRole('checkbox', { name: '自动审批' })).not.toBeChecked()
  await app.top.getByRole('tab', { name: '开票审批' }).click()
  await expect(app.top.getByText('开票审批设置')).toBeVisible()
})

test('a flow that could not be read is not replaced by an empty one', async ({ app }) => {
  await app.login(BUYER)
  // Queued before the page is opened, because opening it is what reads the flow.
  await app.gateway.next({ call: 'todoApi.approvalProcess', outcome: 'refuse', message: '请稍后再试' })
  await app.open(SETTINGS, { tabsCurrent: 2 })
  await told(app, '请稍后再试')
  const save = app.top.getByRole('button', { name: '保存设置' })
  // As long as the flow is unread the form has nothing of it, and a save would put that emptiness
  // in place of the stored levels.
  await expect(save).toBeDisabled()
  await app.top.getByRole('button', { name: '重新加载' }).click()
  await expect(app.top.getByText('周予安')).toBeVisible()
  await expect(save).toBeEnabled()
})

test('a wrong amount is emptied when it is left, and when another level is to follow it', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/needDefault/authDefault/sealApprovalSetting', { tabsCurrent: 0 })
  await app.top.getByText('适用于采购合同用印审批设置').click()
  const amount = app.top.getByPlaceholder('请输入')
  await amount.fill('12.5')
  // the tap leaves the field first, and must not save the flow without its amount
  await app.top.getByRole('button', { name: '保存设置' }).click()
  await told(app, '金额必须为正整数且只能有两位小数')
  await expect(amount).toHaveValue('')
  // Leaving the field and pressing the button are one tap here. The empty list of calls shows that
  // the tap stopped at the message.
  expect(await app.gateway.calls('orderApi.sealApprovalSave')).toHaveLength(0)

  await app.open(SETTINGS, { tabsCurrent: 2 })
  const second = app.top.getByRole('region', { name: '第2级' })
  await second.getByText('单笔最大审批金额').click()
  await second.getByPlaceholder('请输入').fill('1.234')
  // This time adding a level is what takes the focus from the field: 1.234 is emptied, and no
  // third level appears.
  await app.top.getByRole('button', { name: '添加一级审批' }).click()
  await expect(app.page.getByText('金额必须为正整数且只能有两位小数')).toBeVisible()
  await expect(second.getByPlaceholder('请输入')).toHaveValue('')
  await expect(app.top.getByRole('region', { name: '第3级' })).toBeHidden()
})

test('the todo for the seals: each kind of contract has its own flow', async ({ app }) => {
  await app.login(BUYER)
  await app.open('pages/needDefault/authDefault/sealApprovalSetting', { tabsCurrent: 0 })
  await app.top.getByText('适用于采购合同用印审批设置').click()
  await expect(app.top.getByPlaceholder('请输入')).toHaveValue('20000')
  await app.top.getByText('适用于销售合同用印审批设置').click()
  await app.top.getByRole('button', { name: '添加一级审批' }).click()
  // The added level goes in front of the one that was there. 第1级 is therefore empty and takes 林疏桐,
  // while 周予安 moves on to sequence 2 and keeps the level without a limit.
  const first = app.top.getByRole('region', { name: '第1级' })
  await first.getByRole('button', { name: '添加审批人0/9' }).click()
  await app.top.getByRole('checkbox', { name: '林疏桐' }).click()
  await app.top.getByRole('button', { name: '确定' }).click()
  await first.getByRole('button', { name: '锁定' }).click()
  await app.top.getByRole('dialog').filter({ hasText: '确认锁定此审批人吗' }).getByRole('button', { name: '确定' }).click()
  await app.top.getByRole('button', { name: '保存设置' }).click()

  await app.expectPage(RESULT)
  await expect(app.top.getByText('您已经完成了采购合同用印审批设置')).toBeVisible()
  const [sent, ...others] = await app.gateway.calls('orderApi.sealApprovalSave')
  expect(others).toEqual([])
  // The purchase flow was opened as well but not changed, and must not be sent along with the
  // sales flow.
  expect(Object.keys(sent!.body)).toEqual(['market'])
  // Further fields are tolerated inside the objects, but the arrays must have exactly the given
  // length. The bare {} accepts whatever the second entry holds.
  expect(sent!.body).toMatchObject({
    market: {
      sealAuditType: 2,
      ids: [{ checkStatus: 1, id: null }, {}],
      data: [
        { sequence: 1, isMaximum: false, userInfo: [{ fullName: '林疏桐', isLock: true }] },
        { sequence: 2, isMaximum: true, userInfo: [{ fullName: '周予安' }] },
      ],
    },
  })
})
