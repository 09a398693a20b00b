import { expect, it } from 'vitest'
import {
  addMaterial,
  answerFaultAppeal,
  appealFault,
  decideAcceptance,
  judgeMaterial,
  PAPERS,
  provideMaterial,
  refuseGoods,
  settleFault,
} from '../../gateway/flows/acceptance'
import { confirmAddress, send } from '../../gateway/flows/delivery'
import { judgeInvoices } from '../../gateway/flows/invoices'
import { approveOrder, begin, needsApproval, placeOrder, refuseOrder } from '../../gateway/flows/orders'
import { answerAppeal, appeal, markAbnormal } from '../../gateway/flows/receipt'
import { giveStep } from '../../gateway/flows/todos'
import { byId } from '../../gateway/find'
import { sandbox } from '../../gateway/sandbox'
import { createWorld } from '../../gateway/seeds'
import { shipmentsOf } from '../../gateway/views/fulfilment'
import { orderHead } from '../../gateway/views/orders'
import { visitor } from '../../gateway/visitor'
import { uncheckedOf } from '../../gateway/world/acceptance'
import { day } from '../../gateway/world/dates'
import { sampleFile } from '../../gateway/world/files'
import { findRecord, sum } from '../../gateway/world/invoicing'
import { isBinding, isQuick, PROJECT_STATUS } from '../../gateway/world/orders'
import { keepAgreed } from '../../gateway/world/orderTerms'
import { isToShip, pendingOf } from '../../gateway/world/shipmentNotes'
import { money, TODO } from '../../gateway/world/todoSteps'
import { finishTodos, isToPlace, toDefaultInfo, waitingTodo } from '../../gateway/world/todos'
import { actsOfTodos } from '../support/orderActs'

const inbox = async (one: ReturnType<typeof visitor>, type: 1 | 2) => {
  const filter = { query: { pageNum: 1, pageSize: 100 }, body: { type, appId: '', todoStatus: 1 } }
  const { result } = await one.ask('todoApi.getNeedDefault', filter)
  return result.records as { id: string; code: number; businessId: string; detailContent: string }[]
}

it('an order above the free amount goes to the buyer’s approver, once', async () => {
  const buyer = visitor()
  const approver = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await approver.login('13800000002')
  const { id, businessId } = (await inbox(buyer, 1)).find(({ code }) => code === 32)!
  const waits = async () => (await inbox(approver, 2)).filter((todo) => todo.code === 57 && todo.businessId === businessId).length
  expect(await waits()).toBe(0)
  const place = () =>
    buyer.ask('todoApi.needConfirmOrder', { query: { id: businessId, agentId32: id }, body: { id: businessId, agentId32: id } })
  expect(await place()).toMatchObject({ isSuccess: true })
  expect(await place()).toMatchObject({ isSuccess: false, message: '该订单已处理' })
  expect(await waits()).toBe(1)
  expect((await inbox(buyer, 1)).some((todo) => todo.id === id)).toBe(false)
})

it.each([
  [32, 'needConfirmOrder', 'agentId32'],
  // the client sends 33 under the key of 32
  [33, 'needConfirmOrder', 'agentId32'],
  [40, 'needConfirmOrder', 'agentId40'],
  [34, 'needConfirmOrderThree', 'createContractId'],
  [36, 'needConfirmOrderFour', 'createContractId'],
  [60, 'needConfirmOrderFive', 'agentId60'],
  [60, 'needRejectOrder', 'agentId60'],
  [61, 'needRejectOrder', 'agentId61'],
  [56, 'confirmContract56', 'agentId56'],
  [56, 'needRejectOrder56', 'agentId56'],
  [90, 'upAppealAccept', 'id'],
  [91, 'confirmDealtWay', 'id'],
])('todo %i takes no answer once it is finished, though the same waits in a newer one (%s)', async (code, call, key) => {
  const one = visitor()
  await one.login('13800000001')
  const { world } = sandbox(one.sampleWorld)
  const old = world.todos.find((todo) => todo.code === code && !todo.doneTime)!
  const { businessId } = old
  finishTodos(world, businessId, code)
  const newer = giveStep(world, code, byId(world.orders, old.queryInfo.orderId), { businessId })
  const isJudging = key === 'id'
  const said = { reason: '与约定不符', rejectionReason: '与约定不符', longText: '与约定不符', isPass: true, operateType: 1 }
  const numList = world.acceptanceFaults
    .find(({ id }) => id === businessId)
    ?.rows.map(({ goodsId, appealed }) => ({ id: goodsId, num: appealed }))
  const answer = (id: string) =>
    one.ask(`${isJudging ? 'acceptanceTodoApi' : 'todoApi'}.${call}`, {
      body: { id: businessId, orderId: businessId, contractInfo: [sampleFile('drawing.pdf')], numList, ...said, [key]: id },
    })
  expect(await answer(old.id)).toMatchObject({ isSuccess: false, message: isJudging ? '该待办已处理' : '该订单已处理' })
  expect(newer.doneTime).toBe('')
  expect(await answer(newer.id)).toMatchObject({ isSuccess: true })
  expect(newer.doneTime).not.toBe('')
})

it('an order that an approver refuses comes back to be placed again, with the reason, and whoever placed it hears of it', async () => {
  const buyer = visitor()
  const approver = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await approver.login('13800000002')
  const { businessId } = (await inbox(approver, 2)).find(({ code }) => code === 57)!
  const decide = (body: object) => approver.ask('todoApi.orderAprPass', { body: { businessId, type: 2, ...body } })
  expect(await decide({ reason: ' ' })).toMatchObject({ isSuccess: false, message: '请输入理由' })
  expect(await decide({ reason: '单价 > 预算' })).toMatchObject({ isSuccess: true })
  const again = (await inbox(buyer, 1)).find((todo) => todo.businessId === businessId)
  expect(again?.detailContent).toContain('单价 > 预算')
  const paged = { pageNum: 1, pageSize: 1 }
  const { result } = await buyer.ask('homeApi.messagePageData', { query: paged, body: { isDelete: false, ...paged } })
  expect(result.records[0].messageContent).toContain('未通过审批：单价 > 预算')

  // that was for the buyer's own people
  const seller = visitor(buyer.sampleWorld)
  await seller.login('13800000003')
  const reasonFor = async (one: typeof buyer) =>
    (await one.ask('orderApi.quickBusinessDetails', { query: { id: businessId } })).result.refuseReason
  expect([await reasonFor(buyer), await reasonFor(seller)]).toEqual(['单价 > 预算', ''])
})

it('an order that its buyer has sent back waits for no approval of the seller', () => {
  const world = createWorld()
  const order = world.orders.find(({ id, kind, reviews }) => kind === 'subcontract' && reviews.seller === 1 && isToPlace(world, id))!
  refuseOrder(world, order, '交货期太晚')
  expect(orderHead(world, order, 'seller')).toMatchObject({ saasStatus: 0, orderStatusRemark: '交货期太晚' })
})

it('the form changes the price of an order until it runs, and the seller hears of it; then only what binds nobody', async () => {
  const buyer = visitor()
  await buyer.login('13800000001')
  const { world } = sandbox(buyer.sampleWorld)
  const heard = () => world.messages.filter(({ messageContent }) => messageContent.includes('的总价由'))
  const changeOf = (code: number) => {
    const order = world.orders.find(({ id }) => waitingTodo(world, id, code))!
    const { body } = actsOfTodos(world, order).aside.find(({ name }) => name.endsWith('修改订单') && name.startsWith(`${code}`))!
    return { order, body, submit: (other = {}) => buyer.ask('todoApi.submitOrder', { body: { ...body, ...other } }) }
  }

  const offered = changeOf(TODO.checkCorrectionAndPlace)
  const before = offered.order.totalPrice
  expect(await offered.submit()).toMatchObject({ isSuccess: true })
  expect(heard()[0]?.messageContent).toContain(`由 ￥${money(before)} 改为 ￥${money(offered.order.totalPrice)}`)
  expect(heard()[0]?.companyId).toBe(offered.order.sellerId)

  // a slip of the finger that is put right leaves no other prices behind
  const { totalPrice: right } = offered.order
  const priced = structuredClone(offered.order.goods)
  for (const totalPrice of [right / 1000, right]) await changeOf(TODO.checkCorrectionAndPlace).submit({ totalPrice })
  expect(offered.order.goods).toEqual(priced)

  const known = heard().length

  const { order, body, submit } = changeOf(TODO.sealConfirmedContract)
  const agreed = structuredClone(order)
  const { addressInfoSaveVoList: addresses, substituteInvoiceProportionSaveVos: invoices } = body as Record<string, object[]>
  const asked = [
    [{ totalPrice: 10_000 }, '价格'],
    [{ addressInfoSaveVoList: [{ ...addresses![0], substituteDeliverablesDtoList: [] }] }, '物料'],
    [
      {
        substituteInvoiceProportionSaveVos: [
          { ...invoices![0], invoiceProportion: 99 },
          { ...invoices![0], invoiceProportion: 1 },
        ],
      },
      '开票比例',
    ],
    [
      { substituteVos: { id: order.id, paymentType: 2, payInfoBatchDtos: [1, 99].map((payProportion) => ({ payProportion })) } },
      '付款比例',
    ],
  ] as const
  for (const [other, what] of asked) {
    expect(await submit(other)).toMatchObject({ isSuccess: false, message: `订单已审批或已生效，不能修改${what}` })
    expect(order).toEqual(agreed)
  }
  expect(await submit({ note: '请走 2 号门' })).toMatchObject({ isSuccess: true })
  const { totalPrice, goods, payments, invoices: plan } = agreed
  expect(order).toMatchObject({ note: '请走 2 号门', deliveryDay: '合同签订后30天', totalPrice, goods, payments, invoices: plan })
  expect(heard()).toHaveLength(known)
})

it('what has been shipped and paid stays agreed when the buyer sends the order back, and is not shipped again', () => {
  const world = createWorld()
  const order = world.orders.find(({ id }) => waitingTodo(world, id, TODO.checkOrderAndSeal))!
  refuseOrder(world, order, '交货期太晚')
  expect(() => keepAgreed(world, order, '物料', 'A', 'B')).toThrow('不能修改物料')
  finishTodos(world, order.id, TODO.ship)
  for (const goods of order.goods) goods.shipped = goods.ordered
  begin(world, order)
  expect(waitingTodo(world, order.id, TODO.ship)).toBeUndefined()
})

it('a contract waits for its seal, also if the order was refused within the company and placed again', () => {
  const world = createWorld()
  const order = world.orders.find((one) => needsApproval(world, one) && waitingTodo(world, one.id, TODO.uploadContractAndPlace))!
  order.needsSeal = true
  placeOrder(world, order, order.buyerPersonId)
  approveOrder(world, order, '1002', { passed: false, reason: '单价 > 预算' })
  placeOrder(world, order, order.buyerPersonId)
  while (waitingTodo(world, order.id, TODO.approveOrder)) approveOrder(world, order, '1002', { passed: true })
  expect(waitingTodo(world, order.id, TODO.applyForSeal)).toBeDefined()
})

it('a contract that the order form brings waits for its seal, unless that says that it has one', async () => {
  for (const isSign of [0, 1]) {
    const buyer = visitor()
    await buyer.login('13800000001')
    const { world } = sandbox(buyer.sampleWorld)
    const order = world.orders.find(({ id }) => waitingTodo(world, id, TODO.checkCorrectionAndPlace))!
    const { body } = actsOfTodos(world, order).aside.find(({ name }) => name.endsWith('修改订单'))!
    const contractFileInfos = [{ ...sampleFile('drawing.pdf'), fileUrl: 'new.pdf' }]
    await buyer.ask('todoApi.submitOrder', { body: { ...body, contractFileInfos, isSign } })
    finishTodos(world, order.id, TODO.checkCorrectionAndPlace)
    begin(world, order)
    expect(!!waitingTodo(world, order.id, TODO.applyForSeal)).toBe(!isSign)
  }
})

it('an order without a list of materials is shipped as what was entered by hand', async () => {
  const buyer = visitor()
  await buyer.login('13800000001')
  const { world } = sandbox(buyer.sampleWorld)
  const order = world.orders.find(({ id }) => waitingTodo(world, id, TODO.checkCorrectionAndPlace))!
  const { body } = actsOfTodos(world, order).aside.find(({ name }) => name.endsWith('修改订单'))!
  const {
    addressInfoSaveVoList: [address],
  } = body as { addressInfoSaveVoList: { substituteDeliverablesDtoList: object[] }[] }
  const [byHand] = address!.substituteDeliverablesDtoList
  await buyer.ask('todoApi.submitOrder', {
    body: { ...body, addressInfoSaveVoList: [{ ...address, substituteDeliverablesDtoList: [byHand] }] },
  })
  await buyer.ask('todoApi.needConfirmOrderFive', { body: { orderId: order.id } })
  expect(order.goods).toEqual([expect.objectContaining({ ordered: 1, received: 0, price: sum([order.totalPrice, -order.freight]) })])
})

it('each link to an application for an invoice opens it', async () => {
  const one = visitor()
  await one.login('13800000003')
  const links = sandbox(one.sampleWorld).world.todos.flatMap(({ detailContent }) => [
    ...detailContent.matchAll(/invoiceDetailClickHtml\('(\w*)', '(\w*)'\)/g),
  ])
  expect(links.length).toBeGreaterThan(10)
  for (const [, applyId = '', invoiceId = ''] of links)
    expect(await one.ask('invoiceTodoApi.makeOutRecordDetail', { query: { applyId, invoiceId } })).toMatchObject({ isSuccess: true })
})

it('the order form lists each time that its order was sent back, the newest first', async () => {
  const buyer = visitor()
  await buyer.login('13800000001')
  const { businessId: id } = (await inbox(buyer, 1)).find(({ code }) => code === 60)!
  const refusals = async () => (await buyer.ask('todoApi.needRejectInfo', { query: { id, pageSize: 100, pageNum: 1 } })).result.records
  const [first] = await refusals()
  expect(first.rejectionReason).not.toBe('')
  await buyer.ask('todoApi.needRejectOrder', { body: { orderId: id, rejectionReason: '交货期太晚' } })
  expect(await refusals()).toEqual([expect.objectContaining({ rejectionReason: '交货期太晚' }), first])
})

it('the approval of an invoice names whoever has applied last, and whoever of a level has decided', async () => {
  const [colleague, mobile] = ['1019', '13800003301']
  const one = visitor()
  await one.login(mobile)
  const { world } = sandbox(one.sampleWorld)
  world.approvals['202']!.invoice[0]!.userInfoDtoList!.push({ userId: colleague, fullName: '秦舒然' })
  const order = world.orders.find(({ id }) =>
    world.todos.some(({ code, doneTime, queryInfo }) => code === TODO.reapplyForRefusedInvoice && !doneTime && queryInfo.orderId === id),
  )!
  const answer = async (name: string) => {
    const { forward, aside } = actsOfTodos(world, order)
    const { call, body } = [...forward, ...aside].find((act) => act.name.endsWith(name))!
    expect(await one.ask(call as string, { body })).toMatchObject({ isSuccess: true })
    return (await one.ask('invoiceTodoApi.approveList', { query: { applyId: (body as { applyId: string }).applyId } })).result
  }
  const { initiator, approvelList: asked } = await answer('重新申请')
  expect([initiator.fullName, asked[0].userInfo[0].fullName]).toEqual(['秦舒然', '沈知远'])
  for (const [decision, passType] of [
    ['拒绝', 3],
    ['通过', 2],
  ] as const) {
    const [level] = (await answer(decision)).approvelList
    expect(level).toMatchObject({ passType, userInfo: [{ fullName: '秦舒然', createTime: expect.any(String) }, { fullName: '沈知远' }] })
    expect(level.userInfo[1].createTime).toBeUndefined()
    if (decision === '拒绝') await answer('重新申请')
  }
})

it('invoices may be handed over in parts, and never for more than was asked for', async () => {
  const seller = visitor()
  await seller.login('13800000003')
  const { result } = await seller.ask('orderApi.allDoneList', { body: { overdueType: 1 } })
  const reminders = result.flatMap(
    (group: { messagePageDtoList: { code: number; type: string; id: string }[] }) => group.messagePageDtoList,
  )
  const { id } = reminders.find(({ code, type }: { code: number; type: string }) => code === 14 && type === 'saleOrder')
  const plan = async () => (await seller.ask('orderApi.invoiceInfoBusiness', { query: { orderId: id, type: 1 } })).result.invoiceList[0]
  const { invoicePmtmoney: asked } = await plan()
  const handOver = (amountIncludingTax: number) =>
    seller.ask('orderApi.invoiceUploadSub', {
      body: {
        id,
        logisticsType: 1,
        uploadFileSaveVos: [{ fileName: '发票', fileType: 'png', fileUrl: 'invoice.png' }],
        invoiceRecordSaveVoList: [{ invoiceCode: '24330001', amountIncludingTax, taxRate: 13 }],
      },
    })
  expect(await handOver(asked + 0.01)).toMatchObject({ isSuccess: false })
  expect(await handOver(100)).toMatchObject({ isSuccess: true })
  expect(await handOver(asked)).toMatchObject({ isSuccess: false })
  expect((await plan()).status).toBe(2)
  expect(await handOver(asked - 100)).toMatchObject({ isSuccess: true })
  expect((await plan()).status).toBe(3)
})

it('every invoice that a customer has asked for can be handed over, for the amount that the client wants', async () => {
  const seller = visitor()
  await seller.login('13800000003')
  const query = { pageNum: 1, pageSize: 100 }
  const { result } = await seller.ask('orderApi.invoiceQuickList', { query, body: { status: [2] } })
  expect(result.records).not.toHaveLength(0)
  for (const { id, orderCode } of result.records) {
    const { result: application } = await seller.ask('orderApi.invoiceOrderDetailsQuick', { query: { invoiceProportionId: id } })
    const answer = await seller.ask('orderApi.invoiceUploadQuickSub', {
      body: {
        id,
        logisticsType: 1,
        invoicePhotoList: [{ fileName: '发票', fileType: 'png', fileUrl: 'invoice.png' }],
        invoiceInfoList: [{ invoiceCode: '24330001', amountIncludingTax: application.invoicePmtmoney, taxRate: 13 }],
      },
    })
    // the seller's own people may have to approve it first, or to send what they have written
    if (!['开票申请尚未通过审批', '发票已填写，请先寄送', '请先重新填写被退回的发票'].includes(answer.message))
      expect(answer, orderCode).toMatchObject({ isSuccess: true })
  }
})

it('no money moves, and none is asked for, as long as an order does not bind both companies', async () => {
  const buyer = visitor()
  const seller = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await seller.login('13800000003')
  const pay = (id: string) => buyer.ask('orderApi.quickOrderApplyPayment', { body: { id } })
  const window = { receivedStartTime: '2030-01-01', receivedEndTime: '2030-01-02' }
  // refused, offered, and one that runs
  expect(await pay('300371')).toMatchObject({ isSuccess: false, message: '该订单尚未生效，不能申请付款' })
  expect(await seller.ask('orderApi.remindMoney', { body: { id: '303871', ...window } })).toMatchObject({ isSuccess: false })
  expect(await pay('301672')).toMatchObject({ isSuccess: false, message: '该笔款项已申请支付' })
  expect(await pay('301673')).toMatchObject({ isSuccess: true })
})

it('a parcel is on its way for the buyer, too, with its remark, when the shipping desk has not told what it holds', async () => {
  const buyer = visitor()
  const seller = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await seller.login('13800000003')
  await buyer.ask('todoApi.needConfirmOrder', { query: { id: '3001', agentId32: '1' }, body: { id: '3001' } })
  const state = async () => (await buyer.ask('orderApi.receiveButtonShow', { query: { orderId: '3001' } })).result.deliveryStatus
  expect(await state()).toBe(0)
  const parcel = { logisticsCode: 'ZT1', logisticsCompany: '4712', deliverGoods: [{ fileName: '装车', fileType: 'png', fileUrl: 'a.png' }] }
  const send = (sendType: number) => seller.ask('orderApi.quickAddDeliverySave', { body: { ...body, sendType } })
  const body = {
    orderId: '3001',
    transportType: '1',
    sendRemark: '外箱易碎',
    deliverId: '7404',
    consigneeId: '7404',
    deliverInfoList: [parcel],
  }
  expect(await send(1)).toMatchObject({ isSuccess: true })
  expect(await state()).toBe(2)
  const { result } = await buyer.ask('homeApi.messagePageData', { query: { pageNum: 1, pageSize: 10 }, body: { isDelete: false } })
  expect(result.records[0].messageContent).toContain('外箱易碎')
  // one more can follow when all goods are out
  expect(await send(2)).toMatchObject({ isSuccess: true })
  expect(await send(2)).toMatchObject({ isSuccess: false })
  expect(await send(3)).toMatchObject({ isSuccess: true })
  expect(await state()).toBe(3)
})

it('goods go to whom the buyer has named when asked, and the page of the order says so', () => {
  const world = createWorld()
  const note = world.shipmentNotes.find(({ status }) => status === 1)!
  const order = world.orders.find(({ id }) => id === note.orderId)!
  confirmAddress(world, order, note, { name: '陆知远', phone: '13800004415', address: '春晓街道 3 号工地' })
  send(world, order, note, { delivery: { sendType: 1, sendDataList: [] }, checksAddress: false })
  expect(shipmentsOf(order, 'carrier').at(-1)!.consigneeUserName).toBe('陆知远')
})

it('a payment is about to fall due until its day has passed', () => {
  const world = createWorld()
  const order = world.orders.find(isBinding)!
  const textOn = (dueDay: string) => {
    const payment = { ...order.payments[0]!, status: 1 as const, dueDay }
    order.payments = [payment]
    return giveStep(world, TODO.applyForPayment, order, { payment })
  }
  for (const [dueDay, words] of [
    [day(), '货款即将到期'],
    [day(-1), '货款已逾期'],
  ] as const)
    expect(textOn(dueDay)).toMatchObject({ content: expect.stringContaining(words), detailContent: expect.stringContaining(words) })
})

it('papers of both stages that have failed twice are both asked for once more', () => {
  const world = createWorld()
  const order = world.orders.find(({ kind, status }) => kind === 'tender' && status === PROJECT_STATUS.running)!
  const said = { personId: order.sellerPersonId, text: '缺少空载试运行记录', files: [sampleFile('acceptance.pdf')] }
  for (const stage of [2, 1] as const) {
    giveStep(world, PAPERS[stage].handIn, order)
    provideMaterial(world, order, stage, said)
    judgeMaterial(world, order, stage, false, said)
    addMaterial(world, waitingTodo(world, order.id, PAPERS[stage].add)!, said)
    judgeMaterial(world, order, stage, false, said)
  }
  const asked = world.todos.filter(({ code, businessId }) => code === TODO.answerForAcceptancePapers && businessId === order.id)
  expect(asked.map(({ queryInfo }) => queryInfo.stage).sort()).toEqual([1, 2])
})

it('a project that was accepted before all its goods are out can still ship the rest', () => {
  const world = createWorld()
  const order = world.orders.find((one) => !isQuick(one) && isToShip(world, one))!
  const verdict = { personId: order.buyerPersonId, inspectorName: '', inspectedTime: order.signDay, files: [] }
  decideAcceptance(
    world,
    order,
    order.acceptances.find(({ status }) => status === 1)!,
    verdict,
  )
  expect([order.status, isToShip(world, order)]).toEqual([PROJECT_STATUS.accepted, true])
})

it('what is wrong with one invoice reaches the seller, also when the other kind is confirmed afterwards', () => {
  const world = createWorld()
  const { businessId } = world.todos.find(({ code, doneTime }) => code === TODO.confirmInvoice && !doneTime)!
  const [paper, electronic] = findRecord(world, businessId).record.invoices
  judgeInvoices(world, [paper!.id], 1, '税号有误')
  judgeInvoices(world, [electronic!.id], 1)
  expect(waitingTodo(world, businessId, TODO.rewriteFaultyInvoice)?.detailContent).toContain('税号有误')
})

it('faulty goods wait in one todo at a time, the newest, which names all that is open of them', () => {
  const world = createWorld()
  const note = world.shipmentNotes.find((one) => one.rows.some((row) => pendingOf(row) > 5))!
  const order = byId(world.orders, note.orderId)
  const { goodsId } = note.rows.find((row) => pendingOf(row) > 5)!
  const fault = { kind: 1, text: '外箱破损', photos: [], personId: order.buyerPersonId }
  const some = (num: number) => [{ id: goodsId, num }]
  const waiting = () =>
    world.todos
      .filter(({ doneTime, businessId, code }) => !doneTime && businessId === note.id && [67, 72].includes(code))
      .map((todo) => [todo.code, /待处理 \d+/.exec(toDefaultInfo(todo).content)?.[0]])

  markAbnormal(world, order, note, some(3), fault)
  appeal(world, order, note, some(1), fault)
  expect(waiting()).toEqual([[TODO.answerReceiptFault, '待处理 2']])
  answerAppeal(world, order, note, some(1), false)
  expect(waiting()).toEqual([[TODO.answerReceiptFaultAgain, '待处理 3']])
  markAbnormal(world, order, note, some(2), fault)
  expect(waiting()).toEqual([[TODO.answerReceiptFault, '待处理 5']])
})

it('what the seller has settled stays settled while an appeal for the rest is turned down', () => {
  const world = createWorld()
  const { businessId } = world.todos.find(({ code, doneTime }) => code === TODO.acceptGoods && !doneTime)!
  const order = byId(world.orders, businessId)
  const { id } = order.goods.find((goods) => uncheckedOf(world, order, goods) >= 3)!
  const said = { personId: order.sellerPersonId, text: '与约定不符', files: [sampleFile('acceptance.pdf')] }
  refuseGoods(world, order, [{ id, num: 3 }], 4, said)
  const fault = world.acceptanceFaults.at(-1)!
  appealFault(world, order, fault, [{ id, num: 1 }], said)
  settleFault(world, order, fault, said)
  answerFaultAppeal(world, order, fault, [{ id, num: 1 }], false, said)
  const told = world.todos
    .filter(({ doneTime, queryInfo, code }) => !doneTime && queryInfo.orderId === order.id && code !== TODO.acceptGoods)
    .map((todo) => toDefaultInfo(todo).content)
  expect(told).toEqual([expect.stringContaining('待处理 1 '), expect.stringContaining('待确认 2 ')])
})
