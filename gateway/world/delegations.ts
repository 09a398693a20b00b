import { BUYER, SELLER } from './companies'
import type { World } from './index'
import { TODO } from './todoSteps'

/** How the platform pays an order on its buyer's behalf. */
export interface Delegation {
  /** Part of the order from the start: its buyer only confirms it. Otherwise the buyer says where the money comes from. */
  agreed: boolean
  /** 2 a company is named whose money it is, 1 none is */
  sourceType: 1 | 2 | ''
  sourceCompanyId: string
  /** The buyer's account that pays. */
  bookAccount: string
}

export interface PayAccount {
  id: string
  companyId: string
  branch: string
  bankCard: string
  bookAccount: string
}

export const PAY_ACCOUNTS: readonly PayAccount[] = [
  { id: '7001', companyId: BUYER, branch: '甬潮银行宁波鄞州潘火支行', bankCard: '6217 0033 2019 4402 015', bookAccount: '3302010001' },
  { id: '7002', companyId: BUYER, branch: '甬潮银行宁波鄞州支行营业部', bankCard: '6217 0033 2019 4402 767', bookAccount: '3302010002' },
  {
    id: '7003',
    companyId: SELLER,
    branch: '锦溪银行苏州高新技术产业开发区科技城支行',
    bankCard: '6230 5805 0202 1188 300',
    bookAccount: '3205020001',
  },
]

export const accountsOf = (company: string) => PAY_ACCOUNTS.filter(({ companyId }) => companyId === company)

/** Orders that are placed with such a payment, and those whose buyer has still to sign for it. */
export function seedDelegations(world: World): void {
  const orders = (...codes: number[]) =>
    world.todos.filter(({ code, doneTime }) => codes.includes(code) && !doneTime).map((todo) => todo.businessId)
  const [confirmed, open] = orders(TODO.signPaymentAgreement)
  const delegation = { agreed: true, sourceType: 1 as const, sourceCompanyId: '', bookAccount: PAY_ACCOUNTS[0]!.bookAccount }
  for (const id of [...orders(TODO.checkQuotationAndPlace, TODO.uploadSealedContract, TODO.checkCorrectionAndPlace), confirmed!])
    world.delegations[id] = { ...delegation }
  world.delegations[open!] = { ...delegation, agreed: false, sourceType: '' }
}
