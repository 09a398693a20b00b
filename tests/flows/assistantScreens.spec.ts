/*
 * Checks the assistant's forms and details: how many files a list takes, and which parts of a page
 * appear for a given choice or query.
 */
import { BUYER, button, choose, expect, field, fieldRow, fileOf, test, told } from '../support/app'

const AREA = 'pages/enterpriseAssistant'

test('a tender order takes up to ten files a list, and gives the room of a deleted one back', async ({ app }) => {
  await app.login(BUYER)
  await app.open(`${AREA}/uploadOrderInfo`)
  await choose(app, '所属项目')
  await expect(field(app, '所属项目')).not.toHaveValue('')

  const contract = fieldRow(app, '合同附件').last()
  const pick = (...names: string[]) => contract.locator('input[type=file]').first().setInputFiles(names.map(fileOf))
  const files = contract.locator('.file')
  // Nine files leave room for exactly one more, so both sides of the limit can be tried from here.
  await pick(...Array.from({ length: 9 }, (_, index) => `合同${index + 1}.pdf`))
  await expect(contract.getByRole('button', { name: /^删除/ })).toHaveCount(9)

  // 9 + 2 would be 11, above the limit of ten. The whole pick is turned down, and not even the
  // first of the two is added.
  await pick('补充1.pdf', '补充2.pdf')
  await told(app, '最多上传十个文件')
  await expect(files).toHaveCount(9)

  // 9 + 1 reaches ten and hides the button; deleting one brings it back.
  await pick('补充1.pdf')
  await expect(contract.getByRole('button', { name: '选择文件' })).toBeHidden()
  await contract.getByRole('button', { name: '删除合同3.pdf' }).click()
  await expect(contract.getByRole('button', { name: '选择文件' })).toBeVisible()
  await expect(files).toHaveCount(9)
  // The files went to one list and must not show up in another.
  await expect(fieldRow(app, '技术协议').last().locator('.file')).toHaveCount(0)
})

test('the way to a contract decides which business files are asked for', async ({ app }) => {
  await app.login(BUYER)
  await app.open(`${AREA}/uploadBusinessFiles`)
  await expect(app.top.getByText('双方开票资料')).toBeVisible()
  await app.top.getByRole('radio', { name: '上传已签章的合同' }).click()
  await expect(app.top.getByText('资料(合同)附件')).toBeVisible()
  await expect(app.top.getByText('双方开票资料')).toBeHidden()

  await app.top.getByLabel('项目名称').fill('旧名')
  // Choosing a project replaces the name typed by hand.
  await choose(app, button(app, '选择项目'))
  await expect(field(app, '项目名称')).toHaveValue('项目1')
})

// One test for each row: the page, its query, the texts that must be there and those that must
// not. The row with an empty query covers a details page opened without a type.
for (const [path, query, shown, hidden] of [
  ['addOrder', { orderType: 1 }, ['上传快采订单商务信息', '定向公司负责人'], ['技术协议']],
  ['addOrder', { orderType: 3 }, ['上传业务订单商务信息', '技术协议'], ['定向公司负责人']],
  ['enterpriseAssistantDetails', { type: 1 }, ['提交平台审查', '生效条件', '审核状态'], ['订单状态']],
  ['enterpriseAssistantDetails', { type: 2 }, ['如需编辑，请至PC端', '订单状态'], ['上传已签章的附件合同', '生效条件']],
  ['enterpriseAssistantDetails', {}, ['订单状态'], ['提交平台审查', '如需编辑，请至PC端']],
] as const) {
  test(`${path} shows what belongs to ${JSON.stringify(query)}`, async ({ app }) => {
    await app.login(BUYER)
    await app.open(`${AREA}/${path}`, query)
    // The expected texts come first, so the page has been drawn by the time the others are found
    // missing. On a page still empty, they would be hidden anyway.
    for (const text of shown) await expect(app.top.getByText(text, { exact: true })).toBeVisible()
    for (const text of hidden) await expect(app.top.getByText(text, { exact: true })).toBeHidden()
  })
}
