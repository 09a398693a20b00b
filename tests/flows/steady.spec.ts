import type { PagePath } from '../../src/routes'
import { expect, test } from '../support/app'
import { pageData } from '../support/pageData'

/** A form, buttons or panels stand below a record there, whose values take more room than their labels. */
const PAGES: readonly PagePath[] = [
  'pages/my/editAddress',
  'pages/purchaseCenter/addOrEditInvoice',
  'pages/purchaseCenter/detailsSupplier',
  'pages/worktable/createCompanyDetail',
  'pages/worktable/done/doneConfirmReceipt',
  'pages/underWay/orderDetailsPurchase',
  'pages/needDefault/orderDefault/orderDetails',
  'pages/needDefault/orderDefault/orderContractEdit',
  'pages/businessCenter/editCustomer',
  'pages/businessCenter/uploadInvoice',
  'pages/worktable/done/doneInvoiceVoucher',
  'pages/needDefault/receiptAndShipmentDefault/needDefault65toSend',
  'pages/needDefault/receiptAndShipmentDefault/needDefault68',
]

/** Notes down what a browser calls a shift: something that it has drawn, and draws elsewhere. */
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    const moved: string[] = Object.assign(window, { moved: [] }).moved
    const TAPPED = 'button, input, textarea, [role]'
    new PerformanceObserver((list) => {
      // the types of the browser don't know these entries yet
      const shifts = list.getEntries() as unknown as { sources: { node?: Node; previousRect: DOMRect; currentRect: DOMRect }[] }[]
      for (const { node, previousRect, currentRect } of shifts.flatMap(({ sources }) => sources)) {
        const element = node instanceof HTMLElement ? node : node?.parentElement
        if (!element?.closest('.page:not([inert]) .scroller') || Math.abs(currentRect.y - previousRect.y) < 3) continue
        if (element.matches(TAPPED) || element.querySelector(TAPPED)) moved.push(element.innerText.slice(0, 40))
      }
    }).observe({ type: 'layout-shift', buffered: true })
  }),
)

for (const phone of new Set(pageData.filter(({ path }) => PAGES.includes(path)).map((row) => row.phone))) {
  test(`what can be tapped stays where it was drawn, while the page is being read: ${phone}`, async ({ app }) => {
    await app.login(phone)
    await app.gateway.next({ call: '*', outcome: 'slow', delay: 300, times: 999 })
    const takeMoved = () => app.page.evaluate(() => (window as unknown as { moved: string[] }).moved.splice(0))
    // the first page is not asked about
    await takeMoved()
    const found: Record<string, string[]> = {}
    for (const { path, query } of pageData.filter((row) => row.phone === phone && PAGES.includes(row.path))) {
      await app.open(path, query)
      await app.settled()
      const moved = await takeMoved()
      if (moved.length) found[path] = moved
    }
    expect(found).toEqual({})
  })
}
