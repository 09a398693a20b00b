import { showToast } from 'vant'
import { computed } from 'vue'
import { NOT_NEGATIVE, useMaterials } from '@/pages/needDefault/components/goods/useMaterials'
import type { Amount, Id } from '@/records'
import { readAmount } from '@/utils/common'

/** A sum of yuan, rounded to cents; what is no amount counts nothing. */
export const sumOf = (amounts: readonly (Amount | null | undefined)[]) =>
  Math.round(amounts.reduce<number>((sum, amount) => sum + (readAmount(amount) ?? 0) * 100, 0)) / 100

interface Amounts<Row> {
  label: string
  /** How much of a row can be invoiced yet. */
  open: (row: Row) => number
  /** What stands in the field at first, where that is not all of it. */
  start?: (row: Row) => Amount | undefined
  /** Said of a typed zero, where that is no amount. */
  zero?: string
  /** Something is invoiced once more, and the amounts are called quantities. */
  again: boolean
}

const FIRST = {
  wrong: '申请开票金额是数字，且最多保留两位小数，请重新输入！',
  tooMuch: '申请开票金额不能大于未开票金额,未开票金额为',
}
const AGAIN = {
  wrong: '申请开票数量是数字，且最多保留两位小数，请重新输入！',
  tooMuch: '申请开票数量不能大于未开票数量,未开票金额为',
}

/** Rows out of which the user chooses what to invoice, with an amount for each; `<AmountChoice>` draws them. */
export function useAmounts<Row extends { id: Id }>({ label, open, start = open, zero, again }: Amounts<Row>) {
  const { wrong, tooMuch } = again ? AGAIN : FIRST
  const materials = useMaterials<Row, 'amount'>({
    amount: {
      label,
      required: true,
      most: open,
      // what has been invoiced in full offers nothing
      start: (row) => start(row) || '',
      pattern: NOT_NEGATIVE,
      wrong,
      zero,
      tooMuch: (row) => `${tooMuch}${open(row)}`,
      // said by the form, together with what else is missing
      none: '',
      tell: showToast,
    },
  })
  const chosen = computed(() =>
    materials.entries
      .filter(({ row }) => materials.chosen.includes(row.id))
      .map(({ row, numbers }) => ({ row, amount: numbers.amount ?? '' })),
  )
  return { materials, chosen, total: computed(() => sumOf(chosen.value.map(({ amount }) => amount))) }
}
