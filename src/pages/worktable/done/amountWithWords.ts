import { fieldText, type FieldRow } from '@/components/display'
import { amount } from '@/components/fields'
import type { Amount } from '@/records'
import { digitUppercase, readAmount } from '@/utils/common'

/** An amount, and below it the same in words, as on a cheque. */
export function amountWithWords(label: string, value: Amount | undefined): FieldRow {
  const field = amount(label, value)
  return readAmount(value) ? { label, value: `${fieldText(field)}\n${digitUppercase(value)}` } : field
}
