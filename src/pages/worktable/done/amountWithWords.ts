import type { Amount } from '@/api/records'
import type { FieldRow } from '@/components/display'
import { amount } from '@/components/fields'
import { digitUppercase, readAmount } from '@/utils/common'

/** An amount, and below it the same in words, as on a cheque. */
export const amountWithWords = (label: string, value: Amount | undefined): FieldRow[] => [
  amount(label, value),
  ...(readAmount(value) ? [{ label: '', value: digitUppercase(value) }] : []),
]
