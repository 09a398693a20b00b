import { routes } from '../../src/routes'
import { expect, test } from '../support/app'

const AREAS = [
  'login',
  'transaction',
  'customer',
  'worktable',
  'enterpriseAssistant',
  'dataAnalysis',
  'my',
  'businessCenter',
  'purchaseCenter',
  'underWay',
  'needDefault',
]

for (const area of AREAS) {
  const pages = routes.filter(({ path }) => path.startsWith(`pages/${area}/`))

  test(`every ${area} page opens with its title, also when it is told nothing`, async ({ app, page }) => {
    test.setTimeout(120_000)
    const errors: string[] = []
    let path = ''
    page.on('pageerror', (error) => errors.push(`${path}: ${error.message}`))
    await app.login('13800000001')
    for (const route of pages) {
      path = route.path
      await page.evaluate((hash) => void (location.hash = hash), `/${path}`)
      const opened = page.locator(`.page[data-path="${path}"]`).last()
      await expect(opened).toBeAttached()
      if (route.title.trim()) await expect.soft(opened.locator('.van-nav-bar__title'), path).toHaveText(route.title.trim())
      // what the page asked for has arrived, and has been drawn
      await page.waitForLoadState('networkidle')
    }
    expect(errors).toEqual([])
  })
}

test('the areas are all there', () => {
  expect(AREAS.flatMap((area) => routes.filter(({ path }) => path.startsWith(`pages/${area}/`)))).toHaveLength(routes.length)
})

/** Pages that read a record named by their query. */
const RECORDS: [path: string, query: Record<string, unknown>][] = [
  ['purchaseCenter/editSupplier', { id: 7 }],
  ['purchaseCenter/detailsSupplier', { id: 7 }],
  ['purchaseCenter/invoiceDetails', { id: 7, type: 0 }],
  ['purchaseCenter/applyInvoice', { id: 7, type: 2 }],
  ['purchaseCenter/addOrEditInvoice', { id: 7 }],
  ['businessCenter/editCustomer', { id: 7 }],
  ['businessCenter/invoiceDetails', { id: 7, type: 1 }],
  ['worktable/done/doneAll', { type: 'companyAllDone', companyId: 7, companyName: '澜舟精工有限公司' }],
  ['worktable/done/doneConfirmReceipt', { id: 7, type: 'substituteOrder' }],
  ['worktable/done/doneConfirmReceipt', { id: 7, type: 'saleOrder' }],
  ['worktable/done/doneApplyPayment', { id: 7, type: 'applyPayment', orderType: 'saleOrder' }],
  ['worktable/done/doneInvoiceVoucher', { id: 7, type: 'saleOrder' }],
  ['worktable/done/doneInviteUser', {}],
  ['my/editAddress', { id: 7 }],
  ['my/feedbackDetails', { fid: 7 }],
  ['transaction/components/newsDetails', { id: 7 }],
  ['transaction/relatedIssuesDetails', { id: 7 }],
  ['enterpriseAssistant/uploadOrderInfo', {}],
  ['dataAnalysis/index', {}],
]

test('pages stand when the gateway has nothing to say of their record', async ({ app, page }) => {
  test.setTimeout(120_000)
  const errors: string[] = []
  let path = ''
  page.on('pageerror', (error) => errors.push(`${path}: ${error.message}`))
  await app.login('13800000001')
  await page.waitForLoadState('networkidle')
  await app.gateway.next({ call: '*', outcome: 'nothing', times: 10_000 })
  for (const [name, query] of RECORDS) {
    path = `pages/${name}`
    await app.open(path, query)
    await page.waitForLoadState('networkidle')
  }
  expect(errors).toEqual([])
})
