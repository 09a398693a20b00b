import { voucherRecord } from '../flows/invoices'
import { rowsFor } from '../flows/invoiceApplications'
import type { World } from '../world'
import { BUYER } from '../world/companies'
import { daysAgo, daysSince } from '../world/dates'
import { sampleFile } from '../world/files'
import { isFulfilled, type InvoiceNode, type Order } from '../world/orders'

const FIRST_ID = 3001

/** Quick orders whose goods are all there, and whose invoices are still on their way: the todos about invoices need them. */
export const isBeingInvoiced = (order: Order) => order.kind === 'quick' && isFulfilled(order) && order.buyerId === BUYER

/** What has been asked for and written of the orders that run or have run. */
export function seedInvoices(world: World): void {
  for (const order of world.orders.filter(({ signDay }) => signDay)) {
    if (!isBeingInvoiced(order)) for (const [place, node] of order.invoices.entries()) bookNode(world, order, node, place)
  }
}

function bookNode(world: World, order: Order, node: InvoiceNode, place: number): void {
  // Order 3001 has index 0; ids have to be numeric for this.
  const index = Number(order.id) - FIRST_ID
  // State 1 books nothing, 2 an application alone, 3 an application with its invoice. While an
  // order runs, only its first node can pass 1: orders 3001, 3002 and 3003 get 1, 2 and 3.
  const state = isFulfilled(order) ? 3 : place ? 1 : 1 + (index % 3)
  if (state === 1) return
  // For an order made 40 days ago, node 0 falls 30 days back and node 1 25 days back. The floor of
  // 0 keeps young orders out of the future.
  const time = daysAgo(Math.max(0, daysSince(order.createTime) - 10 - place * 5), '14:20:00')
  const rows = rowsFor(world, order, node.amount)
  const id = `${node.id}1`
  const application = {
    id,
    code: `KP${time.slice(0, 10).replaceAll('-', '')}${id.slice(-4)}`,
    orderId: order.id,
    nodeId: node.id,
    time,
    rows,
  }
  const records = []
  if (state === 3) {
    // Index 2 and place 1 give 24330121. Each order has ten numbers, so places 0 to 9 do not
    // collide.
    const code = String(24_330_100 + index * 10 + place)
    const record = voucherRecord(world, order, rows, {
      lines: [{ invoiceCode: code, amountIncludingTax: node.amount, taxRate: node.taxRate }],
      files: [sampleFile('invoice1.jpg')],
      ...(index % 4 === 3
        ? { note: '随第二批货物送达，已交仓库签收。', attachments: [sampleFile('receipt.jpg')] }
        : { parcel: { carrier: '云岭速运', carrierId: '4713', code: `YL${90_210_000 + index}` } }),
    })
    for (const invoice of record.invoices) invoice.clientStatus = 2
    records.push({ ...record, time, sentTime: time, isSigned: true, isConfirmed: true })
  }
  world.invoicing.applications.push({ ...application, personId: '1002', status: 20, decisions: [], records })
}
