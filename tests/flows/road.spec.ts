import { createWorld } from '../../gateway/seeds'
import type { Order } from '../../gateway/world/orders'
import { APPROVER, BUYER, SELLER, attach, button, choose, expect, field, test, title, type App } from '../support/app'

// An order from the buyer's first todo to its end. Everybody opens what waits for them, and what the phone leaves to a computer
// is done there in a moment.

const yuan = (amount: number) => `￥${amount.toLocaleString('zh-CN', { minimumFractionDigits: 2 })}`

/** The todo of this person that reads like this, about this order. */
async function openTodo(app: App, person: string, text: string, { code }: Order, approval = false) {
  await app.login(person)
  await app.openTodo(`${text}订单 ${code}`, { approval })
}

/** All goods on the page, as soon as they are there; they may have been chosen already. */
async function chooseAll(app: App) {
  const all = button(app, '全选')
  // The press and the check are repeated together, with short limits, until the page has loaded. A
  // missing 全选 is no failure by itself; what counts is a number that doesn't start with 0: 已选3 and
  // 已选择12 pass, 已选0 doesn't.
  await expect(async () => {
    if (await all.isVisible()) await all.click({ timeout: 1000 })
    await expect(app.top.getByText(/^已选择?[1-9]/)).toBeVisible({ timeout: 500 })
  }).toPass({ timeout: 15_000 })
}

/** How the gateway calls the lists, the details and the plans of one kind of orders. */
interface Calls {
  /**
   * The names stand without `orderApi.`, which `expectFacts` puts in front. `bought` is asked as
   * the buyer and `sold` as the seller.
   */
  bought: [list: string, details: string]
  sold: [list: string, details: string]
  /** Of the plan of one order, and of what the company has been invoiced. */
  invoices: [plan: string, key: string, total: string]
}
const QUICK: Calls = {
  bought: ['approveQuickList', 'quickPurchaseDetails'],
  sold: ['binQuickOrderData', 'quickBusinessDetails'],
  invoices: ['invoiceInfo', 'orderId', 'queckInvoiceTotal'],
}
/**
 * The plan of these orders is asked for by `id`, that of quick orders by `orderId`; that is why
 * the key is kept in the table.
 */
const SUBCONTRACT: Calls = {
  bought: ['approveSubpackageOrderData', 'subcontractPurchaseDetails'],
  sold: ['professionalOrderData', 'otherBusinessDetails'],
  invoices: ['subcontractInvoiceInfo', 'id', 'otherInvoiceTotal'],
}

/**
 * The status is compared each time, the other two only where a caller gives them.
 */
interface Facts {
  status: string
  /** What the newest message says. */
  told?: string
  /**
   * Zero is a claim of its own, that nothing has been invoiced yet, and differs from leaving this
   * out.
   */
  invoiced?: number
}

/** The list, the order's own page, the messages and the figures of whoever is logged in say the same. */
async function expectFacts(
  app: App,
  { id, code }: Order,
  calls: Calls,
  { status, told, invoiced }: Facts,
  side: 'bought' | 'sold' = 'bought',
) {
  const [list, details] = calls[side]
  // The code goes under two names, and the paging below into both query and body, so that one
  // request suits each of the lists.
  const filter = { mingOrderCode: code, orderCode: code, orderType: 2 }
  const paged = { pageNum: 1, pageSize: 10 }
  const { records } = await app.gateway.ask(`orderApi.${list}`, { query: paged, body: { ...filter, ...paged } })
  const detail = await app.gateway.ask(`orderApi.${details}`, { query: { id } })
  // The calls name the status differently; whichever field is filled counts.
  const statusOf = (order: Record<string, unknown>) => order.statusName ?? order.orderStatusName
  // The code must find exactly one order, and the list and the details must agree on its status.
  // Comparing all three at once shows them together when one differs.
  expect([records.length, statusOf(records[0]), statusOf(detail)]).toEqual([1, status, status])
  if (told) {
    const messages = await app.gateway.ask('homeApi.messagePageData', { query: paged, body: { isDelete: false, ...paged } })
    // Only the newest message is looked at. It must contain the order's code as well, so the same
    // words about another order don't count.
    expect(messages.records[0].messageContent).toContain(told)
    expect(messages.records[0].messageContent).toContain(code)
  }
  // A test for `undefined`, since 0 has to be compared as well.
  if (invoiced === undefined) return
  const [plan, key, total] = calls.invoices
  const { yesTotalMoney } = await app.gateway.ask(`orderApi.${plan}`, { query: { [key]: id } })
  const centre = await app.gateway.ask(`orderApi.${total}`, { body: { orderCode: code, status: ['3'] } })
  // The order's plan and the total of the invoice centre, narrowed to this code, have to name the
  // same sum.
  expect([yesTotalMoney, centre]).toEqual([invoiced, invoiced])
}

/** Users decide on this payment, not on the price of the order: its amount is the strong one. */
async function expectAmount(app: App, name: string, amount: number) {
  await expect(app.top.getByRole('row', { name: `本次款项 ${name}` })).toBeVisible()
  // Amounts are compared as they are shown: 1234.5 becomes ￥1,234.50. The locator has to find a
  // single strong amount, or the check fails.
  await expect(app.top.locator('.strong')).toHaveText(yuan(amount))
}

/** The purchaser applies, the money is sent from a computer, and the seller finds it. */
async function pay(app: App, order: Order, place: number) {
  // `place` counts from 0 in the order's payments. Callers make sure that the second and third
  // exist.
  const { name, amount } = order.payments[place]!
  await openTodo(app, BUYER, '请提交付款申请。', order)
  await expectAmount(app, name, amount)
  await app.top.getByLabel('申请付款金额').fill(String(amount))
  await choose(app, '付款日期')
  await app.top.getByLabel('事由').fill('按合同付款')
  await app.top.getByLabel('特殊情况说明').fill('无')
  await button(app, '申请付款').click()
  await title(app, '申请成功')

  await openTodo(app, APPROVER, '付款申请已通过，请制单。', order)
  await expectAmount(app, name, amount)
  await app.gateway.moment()

  await openTodo(app, SELLER, '客户已付款，请核对到账金额。', order)
  await button(app, '确认收款').click()
  await app.top.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await title(app, '收款成功')
}

async function ship(app: App, order: Order) {
  await openTodo(app, SELLER, '客户已下单，请安排发货。', order)
  await button(app, '去发货').click()
  // The fields stand in the sequence of the goods, so the place in the list finds the field. Each
  // is shipped in full, which lets one delivery finish the order.
  for (const [place, { ordered }] of order.goods.entries()) await app.top.getByLabel('本次发货数量').nth(place).fill(String(ordered))
  await chooseAll(app)
  await choose(app, '发货形式', '自送')
  await app.top.getByLabel('驾驶员手机号').fill('13800009530')
  await button(app, '确定').click()
  await title(app, '发货完成')
}

async function receive(app: App, order: Order) {
  await openTodo(app, BUYER, '货物已送达，请核对数量后确认收货。', order)
  await button(app, '确认收货').click()
  await chooseAll(app)
  await button(app, '确认收货').click()
  await title(app, '确认收货成功')
  await openTodo(app, BUYER, '货物已签收，请按数量验收。', order)
  await button(app, '去处理').click()
  await chooseAll(app)
  await button(app, '确认验收').click()
  await title(app, '确认验收成功')
}

async function acceptPapers(app: App, order: Order) {
  await openTodo(app, SELLER, '请上传验收材料。', order)
  await attach(app, '验收报告.png')
  await button(app, '确认').click()
  await title(app, '上传成功')
  await openTodo(app, BUYER, '供应商已提交验收材料，请确认。', order)
  // This is the option to accept, matched exactly; the button 确认 and the one in the dialog then
  // confirm it.
  await app.top.getByText('确认验收', { exact: true }).click()
  await button(app, '确认').click()
  await app.top.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await title(app, '验收成功')
}

/** The seller invoices all of it, and two people of the buyer look at that. */
async function invoice(app: App, order: Order) {
  await openTodo(app, SELLER, '订单已达到开票条件，请申请开票。', order)
  await button(app, '申请开票').click()
  const amounts = app.top.getByLabel('本次申请开票金额')
  // All rows have to be there before they are filled by their place.
  await expect(amounts).toHaveCount(order.goods.length)
  for (const [place, { price, ordered }] of order.goods.entries()) {
    // The freight is put on the first of the goods, so that the rows add up to the price of the
    // order. With 3 at 100 and a freight of 20, the first row gets 320.00; a second one with 2 at
    // 50 gets 100.00. `toFixed` also cuts off binary remainders: 0.1 × 3 becomes 0.30.
    await amounts.nth(place).fill((price * ordered + (place ? 0 : order.freight)).toFixed(2))
    await choose(app, field(app, '税率').nth(place))
  }
  await chooseAll(app)
  await button(app, '提交').click()
  await title(app, '提交成功')

  await openTodo(app, SELLER, '开票申请已提交，请您审批。', order, true)
  await button(app, '通过').click()
  await app.top.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await title(app, '审批通过成功')

  await openTodo(app, SELLER, '开票申请已通过，请填写发票信息。', order)
  await button(app, '填写发票信息').click()
  await chooseAll(app)
  await button(app, '电子发票').click()
  // One invoice covers the whole price, which is what the last `expectFacts` of the road compares.
  await app.top.getByLabel('开票金额', { exact: true }).fill(String(order.totalPrice))
  await app.top.getByLabel('发票张数').fill('1')
  await app.top.getByLabel('发票号码').fill('24330998')
  await attach(app, '发票.png')
  await button(app, '提交').click()
  await title(app, '提交成功')

  for (const [person, text] of [
    [BUYER, '收到供应商开具的发票，请核对。'],
    [APPROVER, '供应商开具的发票已送达，请核对。'],
  ] as const) {
    await openTodo(app, person, text, order)
    // The purchaser signs for the invoice and confirms it with one button; the approver's button
    // only confirms.
    await button(app, person === BUYER ? '签收并确认发票' : '确认发票').click()
    await button(app, '确认').click()
    await button(app, '提交').click()
    await title(app, '确认发票成功')
  }
}

interface Road {
  kind: string
  id: string
  todo: string
  calls: Calls
  /** The platform pays on the buyer's behalf, who reads the terms first. */
  confirmsPayment?: boolean
  isProject?: boolean
}

const roads: readonly Road[] = [
  { kind: 'a quick order', id: '3001', todo: '供应商已上传合同，请核对后下订单。', calls: QUICK },
  { kind: 'an order of a project', id: '3038', todo: '供应商已重新上传合同，请核对后下订单。', calls: SUBCONTRACT, isProject: true },
  {
    kind: 'an order through an agent',
    id: '3032',
    todo: '供应商已提供报价单与相关资料，请核对后下订单。',
    calls: QUICK,
    confirmsPayment: true,
  },
]

test.use({ actionTimeout: 15_000 })

for (const { kind, id, todo, calls, confirmsPayment, isProject } of roads) {
  test(`${kind} is placed, paid, shipped, accepted and invoiced by the people due, and then ends`, async ({ app }) => {
    test.setTimeout(180_000)
    // This order supplies the figures as they were at the start. Its status doesn't follow the
    // steps below, so states are asked of the gateway.
    const order = createWorld().orders.find((one) => one.id === id)!
    const { code, totalPrice, payments } = order
    // An order of a project doesn't change its state when the goods are shipped, so 进行中 stands
    // there twice.
    const states = isProject ? ['进行中', '进行中', '已验收', '已结束'] : ['进行中', '待收货', '已签收', '已结束']
    const [running, shipped, accepted, ended] = states as [string, string, string, string]

    await test.step('the order is placed', async () => {
      await openTodo(app, BUYER, todo, order)
      await button(app, '下订单').click()
      if (confirmsPayment) await button(app, '确定').click()
      await title(app, '下单成功')
      // From 10,000 on an approver has to agree: 9,999.99 runs at once, while 10,000.00 waits
      // first.
      if (totalPrice >= 10_000) {
        await expectFacts(app, order, calls, { status: isProject ? '待确认' : '待审核' })
        await openTodo(app, APPROVER, '采购订单已提交，请您审批。', order, true)
        await button(app, '通过').click()
        await title(app, '审批通过')
        await expect(app.top.getByText('可以直接下订单给供应商')).toBeVisible()
        // The approver was the last to log in, and the message about the approval is looked for
        // among the purchaser's.
        await app.login(BUYER)
        await expectFacts(app, order, calls, { status: running, told: '已通过审批' })
      }
      await app.login(SELLER)
      await expectFacts(app, order, calls, { status: running, told: '请安排发货' }, 'sold')
    })

    // what is due with the contract, with the goods, and with the invoice
    await test.step('the first payment', () => pay(app, order, 0))
    await test.step('the goods are shipped', async () => {
      await ship(app, order)
      await app.login(BUYER)
      await expectFacts(app, order, calls, { status: shipped, told: '发货' })
    })
    await test.step('they are received and accepted', async () => {
      await receive(app, order)
      if (isProject) await acceptPapers(app, order)
      await app.login(SELLER)
      await expectFacts(app, order, calls, { status: accepted, told: isProject ? '验收已通过' : '已确认收货' }, 'sold')
    })
    if (payments[1]) await test.step('the second payment', () => pay(app, order, 1))
    await test.step('they are invoiced', async () => {
      await app.login(BUYER)
      // `pay` or the check before it has left the seller logged in, hence the login. The zero is
      // the starting point for the full price at the end.
      await expectFacts(app, order, calls, { status: accepted, invoiced: 0 })
      await invoice(app, order)
    })
    if (payments[2]) await test.step('the last payment', () => pay(app, order, 2))

    await test.step('the order has ended for both', async () => {
      for (const [person, side] of [
        [BUYER, 'bought'],
        [SELLER, 'sold'],
      ] as const) {
        await app.login(person)
        await expectFacts(app, order, calls, { status: ended, told: '已结束' }, side)
        // nothing about it waits any more, but the paper that was signed at the delivery
        const { records } = await app.gateway.ask('todoApi.getNeedDefault', {
          query: { pageNum: 1, pageSize: 200 },
          body: { type: 1, appId: '', todoStatus: 1 },
        })
        const waiting = records
          .filter(({ content }: { content: string }) => content.includes(code))
          .map((one: { code: number }) => one.code)
        expect(waiting).toEqual(person === SELLER ? [70] : [])
      }
      await app.login(BUYER)
      await expectFacts(app, order, calls, { status: ended, invoiced: totalPrice })
    })
  })
}

/** The approval centre has this order in this tab, and in no other. */
async function expectAmong(app: App, tab: string, list: string, { code }: Order) {
  await app.open('pages/worktable/approveIndex')
  await app.top.getByLabel('筛选').click()
  await app.top.getByRole('radio', { name: list }).click()
  await button(app, '查询').click()
  for (const name of ['待审批', '已通过', '未通过']) {
    await app.top.getByRole('tab', { name }).click()
    // The count of 0 would pass at once on a list that is still loading, so each tab has to settle
    // first.
    await app.settled()
    await expect(app.top.getByRole('link', { name: code })).toHaveCount(name === tab ? 1 : 0)
  }
}

/**
 * Each pair gives the state as the buyer sees it, then as the seller does. For the quick order the
 * two can differ: once it is sent back, the buyer reads 待对方确认 and the seller 对方已驳回.
 */
const decided = [
  {
    kind: 'a quick order',
    id: '3006',
    page: 'approveDetailsQuick',
    list: '采购-快采订单',
    calls: QUICK,
    refused: ['未通过', '未通过'],
    sentBack: ['待对方确认', '对方已驳回'],
    offered: ['未生效', '待审核'],
  },
  {
    kind: 'an order of a project',
    id: '3071',
    page: 'approveDetailsPurchaseOther',
    list: '采购-分包订单',
    calls: SUBCONTRACT,
    refused: ['待确认', '待确认'],
    sentBack: ['已驳回', '已驳回'],
    offered: ['待确认', '待确认'],
  },
] as const

for (const { kind, id, page, list, calls, refused, sentBack, offered } of decided) {
  test(`${kind} keeps what is decided about it, for both companies, until it runs`, async ({ app }) => {
    test.setTimeout(120_000)
    const order = createWorld().orders.find((one) => one.id === id)!
    // The buyer is checked last and stays logged in, so a step that needs somebody else has to log
    // in again.
    const expectBoth = async ([bought, sold]: readonly [string, string]) => {
      await app.login(SELLER)
      await expectFacts(app, order, calls, { status: sold }, 'sold')
      await app.login(BUYER)
      await expectFacts(app, order, calls, { status: bought })
    }

    await test.step('an approver turns it down', async () => {
      await app.login(APPROVER)
      // The order has to be among the waiting ones first; otherwise finding it under 未通过 later
      // wouldn't show that it has moved.
      await expectAmong(app, '待审批', list, order)
      await app.open(`pages/worktable/${page}`, { id })
      await button(app, '驳回').click()
      await app.page.getByPlaceholder('请输入拒绝原因').fill('超出预算')
      await app.page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
      await app.expectPage('pages/worktable/approveIndex')
      await expectAmong(app, '未通过', list, order)
      await expectBoth(refused)
    })

    await test.step('the purchaser sends it back to the seller, who corrects it', async () => {
      await openTodo(app, BUYER, '供应商已上传合同，请核对后下订单。', order)
      await button(app, '驳回').click()
      await app.top.getByPlaceholder('请输入').fill('请重新报价')
      await button(app, '提交').click()
      await app.expectPage('pages/needDefault/OperationSuccess')
      await expectBoth(sentBack)
      await openTodo(app, SELLER, '客户已驳回订单，请按理由修改后重新提交。', order)
      await button(app, '去修改').click()
      await expect(app.top.locator('#reject')).toContainText('请重新报价')
      // The order has to be read completely before it is confirmed, as the seller sends it back
      // without changing a field.
      await app.settled()
      await button(app, '确认').click()
      await title(app, '修改成功')
      // a correction sends the first page of the contract only
      expect(await app.gateway.ask('todoApi.needContractFileInfo', { query: { orderId: id } })).toHaveLength(3)
      await expectBoth(offered)
    })

    await test.step('it is placed and passed', async () => {
      await openTodo(app, BUYER, '供应商已修改订单，请确认后下订单。', order)
      await button(app, '下订单').click()
      await title(app, '下单成功')
      await app.login(APPROVER)
      // The list is opened first so that it lies below the details, as `expectAmong` has left it
      // in the first step; passing the order is expected to end there.
      await app.open('pages/worktable/approveIndex')
      await app.open(`pages/worktable/${page}`, { id })
      await button(app, '通过').click()
      await app.expectPage('pages/worktable/approveIndex')
      await expectAmong(app, '已通过', list, order)
      await expectBoth(['进行中', '进行中'])
    })
  })
}
