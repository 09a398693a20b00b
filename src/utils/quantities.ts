import type { Amount } from '@/records'

/** What is left of a quantity. Parts that are missing count as nothing. */
export function left(total: Amount | null | undefined, ...taken: (Amount | null | undefined)[]): number {
  const rest = taken.reduce<number>((sum, part) => sum - Number(part || 0), Number(total || 0))
  // 0.3 - 0.1 is 0.19999999999999998 for the computer
  return Math.max(0, Math.round(rest * 1e6) / 1e6)
}

/** A typed "0" is a quantity, or a mistake; the number 0 says that there is nothing. */
export const isBlank = (number: Amount | undefined) => number === undefined || number === null || number === '' || number === 0
