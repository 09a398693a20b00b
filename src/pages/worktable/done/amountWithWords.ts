import type { Amount } from '@/api/records'
import type { FieldRow } from '@/components/display'
import { amount } from '@/components/fields'
import { digitUppercase } from '@/utils/common'

/** An amount, and below it the same in words, as on a cheque. */
export const amountWithWords = (label: string, value: Amount | null | undefined): FieldRow[] => [
  amount(label, value),
  ...(Number(value) ? [{ label: '', value: digitUppercase(value) }] : []),
]
