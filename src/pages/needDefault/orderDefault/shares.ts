import type { FieldRule } from 'vant'
import type { Amount } from '@/records'
import { readAmount } from '@/utils/common'
import { matches, required } from '@/utils/rules'

// Payments and invoices both split the price of an order: each row takes a share of it, in whole percent.

export interface ShareRow {
  /** As the user typed it. */
  share: string
}

export const blankShare = (): ShareRow => ({ share: '' })

/** Of an answer, which may have 30 % as "30.00". */
export const readShare = (share: Amount | undefined) => String(readAmount(share) ?? '')

const SHARE = /^([1-9]\d?|100)$/

export const SHARE_RULE = matches(SHARE, '请输入数字类型,且处于1-100之间')
/** `name` is the word for a share: "付款比例". */
export const shareRules = (name: string): FieldRule[] => [required(`请输入${name}`), SHARE_RULE]

/** The amount of a share in yuan, rounded to cents. */
export function shareOf(total: Amount, share: string): number {
  const cents = Math.round(Number(total) * 100) || 0
  return SHARE.test(share) ? Math.round((cents * Number(share)) / 100) / 100 : 0
}

/** The sum of all shares, or 0 if one of them is no number. */
export function sumOfShares(rows: readonly ShareRow[]): number {
  const filled = rows.map(({ share }) => share).filter(Boolean)
  return filled.every((share) => SHARE.test(share)) ? filled.reduce((sum, share) => sum + Number(share), 0) : 0
}

/** The first row at which the shares, added up from the top, exceed 100 %. */
export function findExcess<Row extends ShareRow>(rows: readonly Row[]): Row | undefined {
  return rows.find((_, index) => sumOfShares(rows.slice(0, index + 1)) > 100)
}
