import type { ApprovalNode } from '@/api/records'
import { BUYER, SELLER } from './companies'

/** Who approves what in a company, level by level. */
export interface ApprovalFlows {
  /** Orders for directed goods. */
  order: ApprovalNode[]
  /** Seals under purchase, sales and other contracts. */
  seal: Record<1 | 2 | 3, ApprovalNode[]>
}

const MANAGER = { userId: '1002', fullName: '周予安', mobile: '13800000002' }
const DIRECTOR = { userId: '1007', fullName: '顾明川', mobile: '13800002716' }
const SALES = { userId: '1003', fullName: '沈知远', mobile: '13800000003' }

export const seedApprovals = (): Record<string, ApprovalFlows> => ({
  [BUYER]: {
    order: [
      { sequence: 1, appMoney: 500_000, isMaximum: false, isPass: false, users: [MANAGER] },
      { sequence: 2, appMoney: null, isMaximum: true, isPass: false, users: [DIRECTOR] },
    ],
    seal: {
      1: [
        { sequence: 1, appMoney: 200_000, isMaximum: false, userInfo: [{ ...MANAGER, isLock: false }] },
        { sequence: 2, appMoney: null, isMaximum: true, userInfo: [{ ...DIRECTOR, isLock: true }] },
      ],
      2: [{ sequence: 1, userInfo: [{ ...MANAGER, isLock: true }] }],
      3: [],
    },
  },
  [SELLER]: { order: [], seal: { 1: [], 2: [{ sequence: 1, userInfo: [{ ...SALES, isLock: true }] }], 3: [] } },
})
