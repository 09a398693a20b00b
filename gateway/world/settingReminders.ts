import { BUYER, SELLER } from './companies'
import { daysAgo } from './dates'
import type { World } from './index'

/** An approval flow that a company is asked to look at; gone once it has been saved. */
export interface SettingReminder {
  companyId: string
  /** 1 orders, 2 contracts, 4 seals */
  code: 1 | 2 | 4
  /** The kind of contract. */
  type: string
  createTime: string
}

/** The kinds of contracts, from 1. */
export const CONTRACTS = ['采购', '销售', '其他']

export const seedReminders = (): SettingReminder[] =>
  [BUYER, SELLER].flatMap((companyId) => [
    { companyId, code: 1 as const, type: '', createTime: daysAgo(3) },
    ...CONTRACTS.flatMap((type, index) => [
      { companyId, code: 2 as const, type, createTime: daysAgo(5 + index) },
      { companyId, code: 4 as const, type, createTime: daysAgo(20 + index) },
    ]),
  ])

/** `kind`: the place among `CONTRACTS`, from 1. */
export function endReminder(world: World, companyId: string, code: number, kind?: number): void {
  const type = kind ? CONTRACTS[kind - 1] : ''
  world.reminders = world.reminders.filter((one) => one.companyId !== companyId || one.code !== code || one.type !== type)
}
