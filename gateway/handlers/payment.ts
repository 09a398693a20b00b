/*
 * Shows and changes how an order is paid, and handles the agreement by which another company pays
 * for the buyer. What has been agreed lies in the world's delegations under the order's id; the
 * reading handlers look there, while changes go through the payment flows. The amounts offered
 * come from what a source company owes the buyer.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { changePayments, delegate, owed, refuseDelegation } from '../flows/payment'
import { refuse } from '../refuse'
import { accountsOf, type PayAccount } from '../world/delegations'
import { sampleFile } from '../world/files'

/** The terms on which an order is paid, and the platform's payment on the buyer's behalf. */
export default {
  todoApi: {
    // An order without a delegation and one whose delegation is not agreed both give 0.
    getSupplyChain: (call) => ({ isHasSupplyChain: Number(!!call.world.delegations[find(call).id]?.agreed) }),
    // The shape changes with the state: one file once agreed, a list of two before that.
    getPayAgreement(call) {
      const agreement = sampleFile('agreement.pdf')
      // the letter goes with an agreement that is still to be made
      return call.world.delegations[find(call).id]?.agreed ? agreement : [agreement, sampleFile('letter.pdf')]
    },
    needPayInfoEdit(call) {
      changePayments(call.world, find(call), call.body.substituteVos)
      return null
    },

    autoPayDetails(call) {
      const { world } = call
      const order = find(call)
      const { sourceType = '', sourceCompanyId = '', bookAccount = '' } = world.delegations[order.id] ?? {}
      const source = world.companies.find(({ id }) => id === sourceCompanyId)
      const accounts = accountsOf(order.buyerId).map((account) => toPayAccount(call, account))
      // Without a delegation, source and buying account come back as null. The seller's first
      // account is used, so a seller needs at least one. Due days leave out payments with status
      // 3.
      return {
        sourceType,
        sourceCompany: source
          ? { id: source.id, companyName: source.name, creditCode: source.creditCode, sourcePrice: owed(world, source.id, order.buyerId) }
          : null,
        purchaseCompanyDto: accounts.find((account) => account.bookAccount === bookAccount) ?? null,
        saleCompany: toPayAccount(call, accountsOf(order.sellerId)[0]!),
        payDateList: order.payments.filter(({ status }) => status !== 3).map(({ dueDay }) => dueDay),
        selectPayAccountList: accounts,
      }
    },
    // Offers other companies with authStatus 3; a missing or blank name matches all of these.
    companySelect: ({ world, company, query }) =>
      world.companies
        .filter(({ id, name, authStatus }) => id !== company?.id && authStatus === 3 && name.includes((query.name ?? '').trim()))
        .map(({ id, name, creditCode }) => ({ id, name, creditCode })),
    getFromMoney({ world, company, query }) {
      // The account must belong to the caller's company, but the amount depends on the two
      // companies alone, not on which account is picked.
      if (!accountsOf(company?.id ?? '').some(({ bookAccount }) => bookAccount === query.bookAccount)) throw refuse('付款账号不存在')
      return { money: owed(world, byId(world.companies, query.sourceCompanyId, '公司').id, company!.id) }
    },

    payAgree(call) {
      delegate(call.world, find(call), call.body)
      return null
    },
    payReject(call) {
      refuseDelegation(call.world, find(call))
      return null
    },
  },
} satisfies Handlers

/**
 * Requests carry the order's id in the query or the body; a bare id in the body is the last
 * resort.
 */
const find = ({ world, query, body }: Call) => byId(world.orders, query.orderId ?? body.orderId ?? body.id, '订单')

function toPayAccount({ world }: Call, { companyId, ...account }: PayAccount) {
  const { name, creditCode } = byId(world.companies, companyId, '公司')
  return { ...account, companyName: name, creditCode }
}
