import type { Call, Handlers } from '../call'
import { keepFile, readUpload } from '../files'
import { pictureInPdf } from '../pdf'
import { refuse } from '../refuse'
import { companyName, contractHead, ordersOf, type Side } from '../views/orders'
import { stageOf, type Stage } from '../world/contracts'
import { accountsOf } from '../world/delegations'
import { isBinding } from '../world/orders'

/** Contracts that wait for the company's approval, have passed it or have not, as the client numbers them. */
const STAGES: Record<number, Stage[]> = { 1: ['draft', 'review', 'seal'], 3: ['signed'], 4: ['refused', 'revoked'] }

/** The approval centre. Its orders come from the same lists as everywhere, what is decided about them lies with the orders under way. */
export default {
  orderApi: {
    approvePurchaseInvoiceList: (call) => contracts(call, 'buyer'),
    approveInvoiceList: (call) => contracts(call, 'seller'),

    imgToPdf({ query }) {
      const picture = readUpload(query.url ?? '')
      if (!picture) throw refuse('没有找到该图片')
      return keepFile(new Uint8Array(Buffer.from(pictureInPdf(Buffer.from(picture)), 'latin1')), 'pdf')
    },
  },
} satisfies Handlers

function contracts({ world, company, me, body, page }: Call, side: Side) {
  const found = ordersOf(world, company?.id, side)
    .filter((order) => !isBinding(order) || order.contractFiles.length)
    .filter((order) => STAGES[body.type]?.includes(stageOf(world, order)))
  const { records, ...rest } = page(found)
  return {
    ...rest,
    records: records.map((order) => {
      const [payer, payee] = [accountsOf(order.buyerId)[0], accountsOf(order.sellerId)[0]]
      return {
        contractId: order.id,
        isInitiate: order.buyerPersonId === me.id,
        contractCode: contractHead(order).contractCode,
        companyName: companyName(world, order.buyerId),
        payBankCard: payer?.bankCard,
        collectionName: companyName(world, order.sellerId),
        collectionBankCard: payee?.bankCard,
        companyBank: payee?.branch,
        companyType: '对公账户',
        sumPrice: order.totalPrice,
      }
    }),
  }
}
