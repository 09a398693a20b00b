import type { InvoiceInfo, InvoiceSaveBody } from '@/records'
import { judgeInvoices, writeInvoices } from '../flows/invoices'
import { applyForInvoice, book, decideApplication } from '../flows/invoiceApplications'
import { giveStep } from '../flows/todos'
import type { World } from '../world'
import { sampleFile } from '../world/files'
import { openOf, sum, type InvoiceApplication } from '../world/invoicing'
import { QUICK_STATUS, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { waitingTodo, type Todo } from '../world/todos'

/** No act gives these two todos: they are made of those that come after a refusal. */
const LIKE: Readonly<Record<number, number>> = {
  [TODO.reapplyForFaultyInvoice]: TODO.reapplyForRefusedInvoice,
  [TODO.rewriteReturnedInvoice]: TODO.rewriteFaultyInvoice,
}

/** Brings an order so far that this step waits, and gives the todo. */
export function bringInvoiceTo(world: World, code: number, order: Order): Todo {
  // An order that has ended goes back to received while its invoices are still under way.
  if (order.status === QUICK_STATUS.ended) order.status = QUICK_STATUS.received
  // half of what is open yet: several steps may have to share an order
  const rows = order.goods.map((goods) => ({ goodsId: goods.id, amount: sum([openOf(world, order, goods) / 2]), taxRate: goods.taxRate }))
  // Only the first row is booked, so the other goods of the order remain to be applied for.
  if (code === TODO.applyForInvoice) {
    book(world, order, { personId: order.sellerPersonId, rows: rows.slice(0, 1), status: 20 })
    return giveStep(world, code, order)
  }
  if (LIKE[code]) return Object.assign(bringInvoiceTo(world, LIKE[code], order), { code })

  const chosen = rows.map(({ goodsId, amount, taxRate }) => ({ id: goodsId, applyAmount: String(amount), taxRate }))
  const application = applyForInvoice(world, order, order.sellerPersonId, chosen)
  // The approver has to be read before the decision, while the approval still waits.
  const approver = waitingTodo(world, application.id, TODO.approveInvoiceApplication)!.personIds[0]!
  // A reason makes the decision a refusal. With undefined the application passes and can be
  // written.
  if (code !== TODO.approveInvoiceApplication)
    decideApplication(world, application, approver, code === TODO.reapplyForRefusedInvoice ? '税率与合同不一致' : undefined)
  // Steps that hang on the application, such as its approval or its refusal, end here, before any
  // invoice is written.
  const waiting = waitingTodo(world, application.id, code)
  if (waiting) return waiting

  const record = writeInvoices(world, application, sampleInvoices(order, application, code))
  const ids = record.invoices.map(({ id }) => id)
  if (code === TODO.rewriteFaultyInvoice) judgeInvoices(world, ids, 2, '发票金额与合同不一致')
  // uploadInvoiceReceipt lies beyond confirmInvoice: it goes through the same judgement and then
  // through one more.
  if (code === TODO.confirmInvoice || code === TODO.uploadInvoiceReceipt) judgeInvoices(world, ids, 2)
  if (code === TODO.uploadInvoiceReceipt) judgeInvoices(world, ids, 1)
  return waitingTodo(world, record.id, code)!
}

/**
 * Holds no list of attachments, because one here would be shared by all invoices made from it;
 * annexList is added new each time.
 */
const CARRIER = { logisticsCompany: '4713', logisticsCompanyName: '云岭速运', logisticsCode: 'YL90210047', vehicleNo: '', driverMobile: '' }

/** The one to send and the one to review are on paper, the others have an electronic invoice besides. */
function sampleInvoices({ consignee }: Order, { id: applyId, rows }: InvoiceApplication, code: number): InvoiceSaveBody {
  const total = sum(rows.map(({ amount }) => amount))
  // When half equals the total there is no electronic invoice. Otherwise a total of 1000 is split
  // into 500 on paper and 500 electronic.
  const half = code === TODO.reviewInvoice || code === TODO.sendInvoice ? total : sum([total / 2])
  const { name, phone, region, address } = consignee
  const paper: InvoiceInfo = {
    invoiceApplication: 1,
    isMaster: 1,
    amountIncludingTax: half,
    invoiceCount: 2,
    invoiceCodeList: '24330601,24330602',
    ...(code !== TODO.sendInvoice && {
      sendType: 1,
      deliverTypeInfoJsonDtoList: [{ ...CARRIER, annexList: [] }],
      collectUserName: name,
      collectUserMobile: phone,
      collectAddress: region.replaceAll('/', '') + address,
    }),
  }
  // Takes the total minus the paper part instead of halving again, so that both add up to the
  // total even if the half is not exact.
  const electronic: InvoiceInfo = {
    invoiceApplication: 2,
    isMaster: 0,
    amountIncludingTax: sum([total, -half]),
    invoiceCount: 1,
    invoiceCodeList: '24330603',
    fileList: [sampleFile('invoice.pdf')],
  }
  return {
    applyId,
    invoiceId: '',
    type: 0,
    idAndInvoiceAmountVoList: rows.map(({ goodsId: id, amount }) => ({ id, invoiceAmount: amount, applyAmount: amount, materialName: '' })),
    invoiceInfoDtoList: half === total ? [paper] : [paper, electronic],
  }
}
