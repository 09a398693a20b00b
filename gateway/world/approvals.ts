import type { ApprovalNode, ContractApproval } from '@/records'
import { BUYER, SELLER } from './companies'
import type { World } from './index'
import type { Person } from './people'

/** Who approves what in a company, level by level. */
export interface ApprovalFlows {
  /** Orders for directed goods. */
  order: ApprovalNode[]
  /** Seals under purchase, sales and other contracts. */
  seal: Record<1 | 2 | 3, ApprovalNode[]>
  /** Which seals these are, once somebody has chosen them. */
  sealIds: Partial<Record<1 | 2 | 3, string[]>>
  /** The text of purchase, sales and other contracts. */
  contract: Record<1 | 2 | 3, ContractApproval>
  /** Transfers and withdrawals. */
  finance: ApprovalNode[]
  /** Invoices that the company issues. */
  invoice: ApprovalNode[]
}

/** A company that has set nothing yet. */
export const noApprovals = (): ApprovalFlows => ({
  order: [],
  seal: { 1: [], 2: [], 3: [] },
  sealIds: {},
  contract: { 1: { auditorUsers: [] }, 2: { auditorUsers: [] }, 3: { auditorUsers: [] } },
  finance: [],
  invoice: [],
})

/** What a company has set; one that is new here begins with nothing. */
export const approvalsOf = ({ approvals }: World, companyId: string): ApprovalFlows => (approvals[companyId] ??= noApprovals())

/** Whoever has another number now has it in all flows. */
export function renumber(flows: object, { id, mobile }: Pick<Person, 'id' | 'mobile'>): void {
  for (const [key, part] of Object.entries(flows)) {
    if (part?.userId === id) Object.assign(flows, { [key]: { ...part, mobile, mobilePhone: mobile } })
    else if (typeof part === 'object' && part) renumber(part, { id, mobile })
  }
}

/** Those who decide on an amount: the first level that may approve so much is the last one. */
export function levelsFor(levels: readonly ApprovalNode[], amount: number): readonly ApprovalNode[] {
  const last = levels.findIndex(({ appMoney, isMaximum }) => isMaximum || Number(appMoney) >= amount)
  return last < 0 ? levels : levels.slice(0, last + 1)
}

/** Who has passed the levels of an approval so far, by the code of its todos and the order. */
export type Passes = Record<string, { personId: string; time: string }[]>

const approver = (userId: string, fullName: string, mobile: string) => ({ userId, fullName, mobile, mobilePhone: mobile })

const PURCHASER = approver('1001', '李婉清', '13800000001')
const MANAGER = approver('1002', '周予安', '13800000002')
const DIRECTOR = approver('1007', '顾明川', '13800002716')
const SALES = approver('1003', '沈知远', '13800000003')

export const seedApprovals = (): Record<string, ApprovalFlows> => ({
  [BUYER]: {
    ...noApprovals(),
    order: [
      { sequence: 1, appMoney: 500_000, isMaximum: false, isPass: false, users: [MANAGER] },
      { sequence: 2, appMoney: null, isMaximum: true, isPass: false, users: [DIRECTOR] },
    ],
    seal: {
      1: [
        { sequence: 1, appMoney: 20_000, isMaximum: false, userInfo: [{ ...PURCHASER, isLock: false }] },
        { sequence: 2, appMoney: null, isMaximum: true, userInfo: [{ ...DIRECTOR, isLock: true }] },
      ],
      2: [{ sequence: 1, userInfo: [{ ...MANAGER, isLock: true }] }],
      3: [{ sequence: 1, userInfo: [{ ...PURCHASER, isLock: true }] }],
    },
    contract: {
      ...noApprovals().contract,
      1: {
        auditorUsers: [
          { sequence: 1, userInfo: [{ ...MANAGER, isLock: false }] },
          { sequence: 2, userInfo: [{ ...DIRECTOR, isLock: false }] },
        ],
      },
    },
    finance: [
      { sequence: 1, appMoney: 100_000, isMaximum: false, users: [{ ...MANAGER, roleName: '出纳主管' }] },
      { sequence: 2, appMoney: null, isMaximum: true, users: [DIRECTOR] },
    ],
  },
  [SELLER]: {
    ...noApprovals(),
    seal: { 1: [], 2: [{ sequence: 1, userInfo: [{ ...SALES, isLock: true }] }], 3: [] },
    invoice: [{ sequence: 1, appMoney: null, isMaximum: true, isAutoAudit: false, userInfoDtoList: [{ ...SALES, roleName: '销售主管' }] }],
  },
})
