import { beforeEach, expect, it } from 'vitest'
import { catchUp } from '../../gateway/flows/later'
import { sandbox } from '../../gateway/sandbox'
import { visitor } from '../../gateway/visitor'

// What one page tells of the orders, the others tell, too.

const [BUYER, SELLER] = ['13800000001', '13800000003']
/** Of the sample world: nobody has applied for it yet. */
const PAYMENT = '301673'
const ALL = { pageNum: 1, pageSize: 200 }

let sampleWorld: string
beforeEach(() => void ({ sampleWorld } = visitor()))

async function session(mobile: string) {
  const one = visitor(sampleWorld)
  await one.login(mobile)
  const ask = async (call: string, request?: object) => (await one.ask(call, request)).result
  const rows = async (calls: readonly string[], body: object = {}) =>
    (await Promise.all(calls.map((call) => ask(`orderApi.${call}`, { query: ALL, body })))).flatMap(({ records }) => records)
  /** Those of the worktable and those of the analysis. */
  const figures = async (call: 'statisticsData' | 'substituteData') => ({
    ...(await ask(`orderApi.${call}`, { body: {} }))[0],
    ...(await ask(`statisticsApi.${call}`, { body: {} })),
  })
  return { ask, rows, figures }
}

const cents = (amounts: number[]) => amounts.reduce((sum, amount) => sum + Math.round(amount * 100), 0)

it.each([
  ['buys', BUYER, 'substituteData', ['queckInvoiceList', 'otherInvoiceList'], 'billReceiptAmount'],
  ['sells', SELLER, 'statisticsData', ['invoiceQuickList', 'invoiceOrderList'], 'invoicePayment'],
] as const)(
  'what a company %s and has still to be invoiced is the same in its figures and its lists',
  async (_, who, call, lists, figure) => {
    const { rows, figures } = await session(who)
    const open = (await rows(lists, { status: [1, 2, 3] })).map(({ taxMoney, payYemoney }) => taxMoney - payYemoney)
    const { [figure]: onWorktable, amountToBeInvoiced } = await figures(call)
    expect([cents([onWorktable]), cents([amountToBeInvoiced])]).toEqual([cents(open), cents(open)])
  },
)

it('every contract of a buyer belongs to an order that it has in its lists', async () => {
  const { rows } = await session(BUYER)
  const orders = (await rows(['fastAcqOrderData', 'approveSubpackageOrderData', 'bidOrderData'])).map(({ id }) => id)
  const contracts = (await rows(['purchaseInvoiceList'], { type: ['0', '1', '2', '3'] })).map(({ id }) => id)
  expect(contracts.length).toBeGreaterThan(10)
  expect(contracts.filter((id) => !orders.includes(id))).toEqual([])
})

it('what has been paid of an instalment is owed no more', async () => {
  const [buyer, seller] = [await session(BUYER), await session(SELLER)]
  const owed = async () => [
    (await seller.figures('statisticsData')).amountToBeCollected,
    await seller.ask('orderApi.remindBillQuickTotal', { body: {} }),
  ]
  const before = await owed()
  const { world } = sandbox(sampleWorld)
  const known = [...world.messages]
  await buyer.ask('todoApi.applyPay45', { body: { payProportionId: PAYMENT, applyMoney: 100, payDate: '2030-01-01' } })
  catchUp(world, Infinity)
  await seller.ask('todoApi.confirmReceive', { body: { id: PAYMENT } })
  const after = await owed()
  expect(before.map((amount, place) => cents([amount, -after[place]]))).toEqual([10_000, 10_000])
  const news = world.messages.filter((message) => !known.includes(message)).map(({ messageContent }) => messageContent)
  expect(news.length).toBeGreaterThan(3)
  expect(news.filter((text) => !text.includes('￥100.00'))).toEqual([])
})
