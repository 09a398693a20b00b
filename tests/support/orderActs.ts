import { shareOf } from '@/pages/needDefault/orderDefault/shares'
import { byId } from '../../gateway/find'
import { courseOf } from '../../gateway/flows/levels'
import { offerAgain } from '../../gateway/flows/orders'
import { dueAt } from '../../gateway/flows/todos'
import type { World } from '../../gateway/world'
import { uncheckedOf } from '../../gateway/world/acceptance'
import { now } from '../../gateway/world/dates'
import { sampleFile } from '../../gateway/world/files'
import { findRecord, invoicesOf, openOf as toInvoice, sum, unwrittenOf } from '../../gateway/world/invoicing'
import { awaitsReceipt, isBinding, type Order, type Side } from '../../gateway/world/orders'
import { isAgreed, termsOf } from '../../gateway/world/orderTerms'
import { findNote, leftOf, openOf, pendingOf } from '../../gateway/world/shipmentNotes'
import { STEPS, TODO } from '../../gateway/world/todoSteps'
import type { Todo } from '../../gateway/world/todos'

/** Something that can be done about an order, in the words of the app. */
export interface Act {
  name: string
  personId: string
  companyId: string
  /** The todo that it answers. */
  todo?: Todo
  call?: Call
  body?: object
  /**
   * Set only by some acts of `actsOfPages`, whose calls take the id from the address and not from
   * the body.
   */
  query?: Record<string, string>
}

/** A function does what takes a whole form; nothing is called where a computer does the rest. */
type Call = string | ((world: World, order: Order) => void)

/**
 * These share the answers for placing and refusing an order. A code may stand in further rows of
 * the table too, as `checkCorrectionAndPlace` does for changing the order; its answers then come
 * in the order of the rows.
 */
const TO_PLACE = [
  TODO.checkContractAndPlace,
  TODO.checkNewContractAndPlace,
  TODO.checkQuotationAndPlace,
  TODO.checkNewQuotationAndPlace,
  TODO.checkCorrectionAndPlace,
]
/**
 * The first and the repeated question have the same answers. `choiceOf` lists both codes as well,
 * so a further one would have to be added there too, or nothing could be chosen at it.
 */
const RECEIPT_FAULT = [TODO.answerReceiptFault, TODO.answerReceiptFaultAgain]
const ACCEPTANCE_FAULT = [TODO.answerAcceptanceFault, TODO.answerAcceptanceFaultAgain]

type Answer = readonly [
  codes: number | readonly number[],
  name: string,
  call?: Call,
  body?: object | ((todo: Todo, world: World) => object),
]

/** What can be answered to each todo. The first answer brings the order forward. */
const ANSWERS: readonly Answer[] = [
  [TO_PLACE, '下订单', 'todoApi.needConfirmOrder'],
  [TO_PLACE, '驳回', 'todoApi.needRejectOrder'],
  [[TODO.uploadContractAndPlace, TODO.uploadSealedContract], '下订单', 'todoApi.needConfirmOrderThree', { isSign: false }],
  [TODO.correctOrder, '修改订单', offerAgain],
  [TODO.approveOrder, '通过', 'todoApi.orderAprPass', { type: 1 }],
  [TODO.approveOrder, '拒绝', 'todoApi.orderAprPass', { type: 2 }],
  [[TODO.applyForSeal, TODO.checkOrderAndSeal, TODO.sealConfirmedContract], '用印'],
  [TODO.checkOrderAndSeal, '驳回', 'todoApi.needRejectOrder'],
  [[TODO.checkCorrectionAndPlace, TODO.checkOrderAndSeal, TODO.sealConfirmedContract], '修改订单', 'todoApi.submitOrder', changedForm],
  [TODO.approveContractSeal, '通过', 'todoApi.sealConfirm', (todo, world) => ({ type: isLastLevel(world, todo) ? 6 : 4 })],
  [TODO.approveContractSeal, '拒绝', 'todoApi.sealConfirm', { type: 3 }],

  [TODO.applyForPayment, '申请付款', 'todoApi.applyPay45'],
  [TODO.makeOutPayment, '付款制单'],
  [TODO.confirmPayment, '确认收款', 'todoApi.confirmReceive', ({ businessId }) => ({ id: businessId })],

  [TODO.ship, '去发货', 'deliverTodoApi.sendGoods', { asnId: '' }],
  [TODO.ship, '先确认地址', 'deliverTodoApi.sendGoods', { asnId: '', isCheck: true }],
  [TODO.ship, '稍后填写物流', 'deliverTodoApi.sendGoods', { asnId: '', deliverTypeInfoVo: { sendDataList: [] } }],
  [TODO.confirmAddress, '地址正确', 'deliverTodoApi.confirmAdress'],
  [TODO.enterLogistics, '填写物流信息', 'deliverTodoApi.sendGoods'],
  [TODO.receive, '确认收货', 'deliverTodoApi.confirmGoods', { operateType: 1 }],
  [TODO.receive, '确认收货，无需验收', 'deliverTodoApi.confirmGoods', { operateType: 1, isCheck: true }],
  [TODO.receive, '标记异常', 'deliverTodoApi.confirmGoods', { operateType: 2, errType: 1 }],
  [TODO.uploadDeliveryReceipt, '上传签收凭证', 'deliverTodoApi.upServeInfo'],
  [RECEIPT_FAULT, '同意补发', 'deliverTodoApi.sendGoods', { asnId: '', isAbnormal: true }],
  [RECEIPT_FAULT, '申诉', 'deliverTodoApi.abnormalDone'],
  [TODO.answerReceiptAppeal, '撤销异常', 'deliverTodoApi.appealMove'],
  [TODO.answerReceiptAppeal, '驳回', 'deliverTodoApi.appealRefuse'],

  [TODO.handInAcceptancePapers, '提交材料', 'acceptanceTodoApi.upInformation'],
  [TODO.judgeAcceptancePapers, '通过', 'acceptanceTodoApi.purchaseAccept', { isPassAcceptance: true }],
  [TODO.judgeAcceptancePapers, '不通过', 'acceptanceTodoApi.purchaseAccept', { isPassAcceptance: false }],
  [TODO.addAcceptancePapers, '补充材料', 'acceptanceTodoApi.supplyInformation'],
  [TODO.answerForAcceptancePapers, '补充材料', 'acceptanceTodoApi.aupplyAcceptInfo', ({ id }) => ({ id, operateType: 1 })],
  [TODO.answerForAcceptancePapers, '申诉', 'acceptanceTodoApi.aupplyAcceptInfo', ({ id }) => ({ id, operateType: 2 })],
  [TODO.acceptGoods, '确认验收', 'acceptanceTodoApi.confirmAccept', { isPass: true }],
  [TODO.acceptGoods, '异常，要求补发', 'acceptanceTodoApi.confirmAccept', { isPass: false, errType: 1 }],
  [TODO.acceptGoods, '异常，让步接收', 'acceptanceTodoApi.confirmAccept', { isPass: false, errType: 2 }],
  [TODO.acceptGoods, '异常，其他处理', 'acceptanceTodoApi.confirmAccept', { isPass: false, errType: 4 }],
  [ACCEPTANCE_FAULT, '同意补发', 'acceptanceTodoApi.acceptSupply'],
  [[...ACCEPTANCE_FAULT, TODO.proveSettlement], '上传处理凭证', 'acceptanceTodoApi.upVoucher'],
  [ACCEPTANCE_FAULT, '申诉', 'acceptanceTodoApi.acceptanceAbnormal', ({ id }) => ({ id, operateType: 3 })],
  [TODO.answerAcceptanceAppeal, '撤销申诉', 'acceptanceTodoApi.upAppealAccept', ({ id }) => ({ id, operateType: 1 })],
  [TODO.answerAcceptanceAppeal, '驳回', 'acceptanceTodoApi.upAppealAccept', ({ id }) => ({ id, operateType: 2 })],
  [TODO.confirmSettlement, '确认', 'acceptanceTodoApi.confirmDealtWay', ({ id }) => ({ id, isPass: true })],
  [TODO.confirmSettlement, '驳回', 'acceptanceTodoApi.confirmDealtWay', ({ id }) => ({ id, isPass: false })],

  [TODO.applyForInvoice, '申请开票', 'invoiceTodoApi.todoApplyInvoice'],
  [TODO.reapplyForRefusedInvoice, '重新申请', 'invoiceTodoApi.recordReApplySave'],
  [TODO.approveInvoiceApplication, '通过', 'invoiceTodoApi.applyInvoicePass', { isPass: true }],
  [TODO.approveInvoiceApplication, '拒绝', 'invoiceTodoApi.applyInvoicePass', { isPass: false }],
  [[TODO.writeInvoice, TODO.rewriteFaultyInvoice], '填写发票', 'invoiceTodoApi.invoiceTodoNewSave'],
  [TODO.sendInvoice, '寄送发票', 'invoiceTodoApi.todoSendInvoice', { sendType: 3, sendDataList: [] }],
  [TODO.reviewInvoice, '审核发票', 'invoiceTodoApi.invoiceSignConfirm', { roleType: 2, isPass: true }],
  [TODO.reviewInvoice, '发票异常', 'invoiceTodoApi.invoiceSignConfirm', { roleType: 2, isPass: false }],
  [TODO.confirmInvoice, '确认发票', 'invoiceTodoApi.invoiceSignConfirm', { roleType: 1, isPass: true }],
  [TODO.confirmInvoice, '发票异常', 'invoiceTodoApi.invoiceSignConfirm', { roleType: 1, isPass: false }],
  [TODO.uploadInvoiceReceipt, '上传收票凭证', 'invoiceTodoApi.uploadCollectVoucher'],
]

/**
 * Reads `decides` from the last entry of the course for this order, and the answer above sends
 * type 6 where it holds and 4 where not. The course must have at least one entry, or this throws.
 */
const isLastLevel = (world: World, { businessId }: Todo) =>
  courseOf(world, TODO.approveContractSeal, byId(world.orders, businessId)).at(-1)!.decides

/** The order form: other goods are meant, at another time and, as long as the order has not been agreed, for less. */
function changedForm({ businessId }: Todo, world: World) {
  const order = byId(world.orders, businessId)
  const { freight, payments, invoices, consignee } = order
  const { account, attached, materials, customContractCode } = termsOf(world, order)
  // The price is without freight. Multiplying by 77 and dividing the rounded result by 100 takes
  // 77 percent and rounds to two decimals in one step: a total of 1100 with a freight of 100 gives
  // 1000, then 77000, then 770. Once agreed, the price stays at 1000.
  const price = isAgreed(world, order) ? sum([order.totalPrice, -freight]) : Math.round((order.totalPrice - freight) * 77) / 100
  // Freight is added back in full, so the example comes to 870. The shares of payments and
  // invoices below are taken from this total and not from the old one.
  const total = sum([price, freight])
  // One item stands for the whole price, and the materials of the order follow it in the list. The
  // added character makes the name differ from that of the order even where the price may not
  // change.
  const subject = { deliverablesName: `${order.productName}等`, totalPrice: price, nodeDelivery: [2, 30], isUploadFile: false }
  // `account` is spread first, so the fields named below win over its own. Both ways of paying are
  // filled in, and `paymentType` tells which one counts; the order therefore needs at least one
  // payment in either case.
  return {
    ...account,
    totalPrice: total,
    freight,
    warrantyPeriod: order.warrantyDays,
    contractCode: customContractCode,
    contractFileInfos: order.contractFiles,
    substituteVos: {
      id: order.id,
      paymentType: order.paidAtOnce ? 1 : 2,
      payInfoDisposableDto: { payType: payments[0]!.term.node, dayNum: payments[0]!.term.days },
      payInfoBatchDtos: payments.map(({ share, term }) => ({
        payProportion: String(share),
        payNodeTime: term.node,
        dayNum: term.days,
        payMoney: shareOf(total, String(share)),
      })),
    },
    substituteInvoiceProportionSaveVos: invoices.map(({ invoiceType, taxRate, share, term, batch }) => ({
      invoiceType,
      invoiceTaxRate: taxRate,
      invoicePmtmoney: shareOf(total, String(share)),
      invoiceProportion: String(share),
      invoiceConditionType: term.node,
      dayNum: term.days,
      batch,
    })),
    addressInfoSaveVoList: [
      {
        fullName: consignee.name,
        mobile: consignee.phone,
        addressDetail: consignee.address,
        isDefault: true,
        substituteDeliverablesDtoList: [subject, ...materials],
      },
    ],
    payDataList: attached.pay,
    projectCode: order.projectCode,
    note: order.note,
  }
}

const under = (names: string, value: unknown) => Object.fromEntries(names.split(' ').map((name) => [name, value]))

/** What people say and hand in. Each call has its own names for that, and gets them all. */
const SAID = {
  ...under('reason rejectionReason rejectionReasons refuseDesc overruleReason longText abnormalNote errNode errNote', '与约定不符'),
  ...under('appealNode undoExceptionNode rejectAppealNote', '与约定不符'),
  ...under('uploadFileSaveVo acceptanceFileList fileList fileSaveVoList contractInfo invoicePhotoList', [sampleFile('drawing.pdf')]),
  ...under('consigneeUserName consigneeUserPhone consigneeUserAddress collectAddress', '春晓街道 3 号'),
  ...under('abnormalType appealType acceptanceType', 1),
  deliverTypeInfoVo: { sendType: 2, sendDataList: [{ vehicleNo: '浙B 12345', driverMobile: '13800009530', annexList: [] }] },
}

/** What can be chosen at a todo: the goods, or the money for them, with how much is left of each. */
function choiceOf(world: World, order: Order, { code, businessId, queryInfo }: Todo): { id: string; num: number }[] {
  // Takes the id of the row, or the id of its goods where it has none, and drops what has nothing
  // left: counts of 2, 0 and 5 leave two rows.
  const rows = <Row extends { id: string } | { goodsId: string }>(all: readonly Row[], count: (row: Row) => number) =>
    all.map((row) => ({ id: 'id' in row ? row.id : row.goodsId, num: count(row) })).filter(({ num }) => num > 0)
  // Looked up for all codes, though `businessId` often means something else than a note. So these
  // three may find nothing, and only the cases below that need one of them insist on it.
  const note = findNote(world, businessId)
  // The note goes first; a fault found at acceptance is looked for only where there is no note
  // with this id.
  const faulty = (note ?? world.acceptanceFaults.find(({ id }) => id === businessId))?.rows ?? []
  const application = world.invoicing.applications.find(({ id }) => id === queryInfo.applyId)
  switch (code) {
    case TODO.applyForPayment:
      return rows(order.payments, ({ id, amount, paidAmount }) => (id === businessId ? sum([amount, -paidAmount]) : 0))
    case TODO.ship:
      return rows(order.goods, (goods) => leftOf(world, order, goods))
    case TODO.receive:
      return rows(note!.rows, pendingOf)
    case TODO.answerReceiptFault:
    case TODO.answerReceiptFaultAgain:
      // The call wants to know the fault besides the goods, so each row also names the first fault
      // of the note.
      return rows(faulty, openOf).map((row) => ({ ...row, abnormalMaterialId: note!.faults[0]!.id }))
    case TODO.answerAcceptanceFault:
    case TODO.answerAcceptanceFaultAgain:
      return rows(faulty, openOf)
    case TODO.answerReceiptAppeal:
    case TODO.answerAcceptanceAppeal:
      return rows(faulty, ({ appealed }) => appealed)
    case TODO.acceptGoods:
      return rows(order.goods, (goods) => uncheckedOf(world, order, goods))
    case TODO.applyForInvoice:
      return rows(order.goods, (goods) => toInvoice(world, order, goods))
    case TODO.reapplyForRefusedInvoice:
      // No more than was applied for, and no more than is still open: 300 applied for with 200
      // open gives 200.
      return rows(application!.rows, ({ goodsId, amount }) => Math.min(amount, toInvoice(world, order, byId(order.goods, goodsId))))
    case TODO.writeInvoice:
      return rows(unwrittenOf(application!), ({ amount }) => amount)
    case TODO.rewriteFaultyInvoice:
      return rows(findRecord(world, queryInfo.recordId).record.rows, ({ amount }) => amount)
    default:
      // Without a choice the lists in the body are empty, and `actsOf` makes no partial act.
      return []
  }
}

/** The same choice under all names that the calls have for it. */
const chosen = (rows: ReturnType<typeof choiceOf>) => ({
  ...under('idAndNumVoList operateNumList numList', rows),
  applyMoney: sum(rows.map(({ num }) => num)),
  idAndApplyAmountVoList: rows.map(({ id, num }) => ({ id, applyAmount: num, taxRate: 13 })),
  idAndInvoiceAmountVoList: rows.map(({ id, num }) => ({ id, invoiceAmount: num })),
  invoiceInfoDtoList: [{ invoiceApplication: 1, invoiceCount: 1, amountIncludingTax: sum(rows.map(({ num }) => num)) }],
})

function actsOf(world: World, order: Order, todo: Todo): Act[] {
  const { id, code, businessId, companyId, personIds, queryInfo } = todo
  const { applyId, recordId } = queryInfo
  // The same few ids under the names that different calls use. An answer may override them:
  // confirming a payment puts the `businessId` where the order's id stands here.
  const about = {
    ...under('id orderId deliverId', order.id),
    ...under('businessId asnId payProportionId', businessId),
    ...under('todoId backLogId', id),
    contractId: `${code}${order.id}`,
    applyId,
    recordId,
    invoiceId: recordId,
    recordIdList: recordId && findRecord(world, recordId).record.invoices.map((invoice) => invoice.id),
  }
  const all = choiceOf(world, order, todo)
  // One unit of the first row alone: with 5 and 3 left, the part is 1 of the first. If the first
  // row has just 1 left there is no part, even if other rows follow. The spread keeps the fault's
  // id where there is one.
  const part = all[0] && all[0].num > 1 ? [{ ...all[0], num: 1 }] : undefined
  // the buyer has said what is to be done about a fault
  const wish = world.acceptanceFaults.find((fault) => fault.id === businessId)?.wish ?? 0
  // The answer that contradicts the wish is left out before the first one is picked. With wish 4
  // the resupply goes, so uploading proof becomes the answer that leads forward; with wish 1 the
  // proof goes and the resupply stays first.
  const unwanted = { 0: '', 1: 'acceptanceTodoApi.upVoucher', 4: 'acceptanceTodoApi.acceptSupply' }[wish]
  return ANSWERS.filter(([codes, , call]) => [codes].flat().includes(code) && call !== unwanted).flatMap(([, answer, call, more]) => {
    const name = `${code} ${STEPS[code]!.title}：${answer}`
    const act = { name, companyId, personId: personIds[0]!, todo, call }
    // Later parts win: general texts, then ids, then what the answer itself demands. The chosen
    // rows are added last, as they differ between the whole and the part.
    const body = { ...SAID, ...about, ...(typeof more === 'function' ? more(todo, world) : more) }
    const whole = { ...act, body: { ...body, ...chosen(all) } }
    return part ? [whole, { ...act, name: `${name}（一部分）`, body: { ...body, ...chosen(part) } }] : [whole]
  })
}

/** What the todos of an order ask for now: what brings it forward, and what else can be answered to them. */
export function actsOfTodos(world: World, order: Order): { forward: Act[]; aside: Act[] } {
  const waiting = world.todos.filter(({ doneTime, queryInfo }) => !doneTime && queryInfo.orderId === order.id)
  const acts = waiting.map((todo) => actsOf(world, order, todo))
  return { forward: acts.flatMap(([first]) => first ?? []), aside: acts.flatMap(([, ...others]) => others) }
}

/** What the order's page and the invoice centres offer besides. */
export function actsOfPages(world: World, order: Order): Act[] {
  if (!isBinding(order)) return []
  const by = (side: Side, name: string, call: string, body: object, query?: Act['query']): Act => ({
    name,
    companyId: side === 'buyer' ? order.buyerId : order.sellerId,
    personId: dueAt(world, order, side)[0]!,
    call,
    body: { ...SAID, ...body },
    query,
  })
  // Each of these gives two acts, to accept and to refuse. The time is that of building the list,
  // not of doing the act.
  const papers = order.acceptances.filter(({ status }) => status === 1).map(({ id }) => ({ inspectedId: id, inspectedTime: now() }))
  const plan = invoicesOf(world, order)
  // nobody has to ask for the invoices of an order made offline
  const isOffline = order.kind === 'offline'
  const toAsk = plan.filter(({ status }) => status === 1 && !isOffline)
  // With statuses 1, 1 and 2, an ordinary order has two invoices to ask for and one to write,
  // while an offline order has none to ask for and three to write. No invoice lands in both lists.
  const toWrite = plan.filter(({ status }) => status === 2 || (status === 1 && isOffline))
  return [
    ...order.shipments
      .filter(({ received }) => !received)
      .map(({ id }) => by('buyer', '订单详情：确认收货', 'orderApi.submitReceiveQuickGoods', {}, { id })),
    ...(awaitsReceipt(order) ? [by('buyer', '订单详情：全部收货', 'orderApi.allReceive', {}, { orderId: order.id })] : []),
    ...papers.map((paper) => by('buyer', '订单详情：确认验收', 'orderApi.conOrRejAccept', paper)),
    ...papers.map((paper) => by('buyer', '订单详情：拒绝验收', 'orderApi.conOrRejAccept', { ...paper, refuseNote: '与约定不符' })),
    ...order.payments
      .filter(({ status }) => status === 1)
      .map(({ id }) => by('buyer', '订单详情：申请付款', 'orderApi.quickOrderApplyPayment', { id })),
    ...toAsk.map(({ id }) => by('buyer', '发票中心：申请开票', 'orderApi.applyInvoiceQuerkSub', { invoiceProportionId: id })),
    ...toWrite.map(({ id }) => by('seller', '发票中心：上传发票凭证', 'orderApi.invoiceUploadQuickSub', { id, logisticsType: 2 })),
  ]
}
