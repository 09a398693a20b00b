import { showToast } from 'vant'
import { computed } from 'vue'
import { NOT_NEGATIVE, useMaterials } from '@/pages/needDefault/components/goods/useMaterials'
import type { Amount, Id } from '@/records'
import { readAmount } from '@/utils/common'

/** A sum of yuan, rounded to cents. Texts that are no amount count as 0. */
export const sumOf = (amounts: readonly (Amount | null | undefined)[]) =>
  Math.round(amounts.reduce<number>((sum, amount) => sum + (readAmount(amount) ?? 0) * 100, 0)) / 100

interface Amounts<Row> {
  label: string
  /** The amount of a row that can still be invoiced. */
  open: (row: Row) => number
  /** The value at first, where it is not all of that. */
  start?: (row: Row) => Amount | undefined
  /** The message for a typed zero, where zero is not allowed. */
  zero?: string
  /** In corrections the messages speak of quantities. */
  isCorrection: boolean
}

const FIRST = {
  wrong: '申请开票金额是数字，且最多保留两位小数，请重新输入！',
  tooMuch: '申请开票金额不能大于未开票金额,未开票金额为',
}
const CORRECTION = {
  wrong: '申请开票数量是数字，且最多保留两位小数，请重新输入！',
  tooMuch: '申请开票数量不能大于未开票数量,未开票金额为',
}

/** Rows to invoice, with an amount for each, as `<AmountChoice>` draws them. */
export function useAmounts<Row extends { id: Id }>({ label, open, start = open, zero, isCorrection }: Amounts<Row>) {
  const { wrong, tooMuch } = isCorrection ? CORRECTION : FIRST
  const materials = useMaterials<Row, 'amount'>({
    amount: {
      label,
      required: true,
      most: open,
      // a row that has been invoiced in full starts with an empty field
      start: (row) => start(row) || '',
      pattern: NOT_NEGATIVE,
      wrong,
      zero,
      tooMuch: (row) => `${tooMuch}${open(row)}`,
      // that nothing is chosen, the form says together with what else is missing
      none: '',
      tell: showToast,
    },
  })
  const chosen = computed(() => {
    const ids = new Set(materials.chosen)
    return materials.entries
      .filter(({ row }) => ids.has(row.id))
      .map((entry) => ({ row: entry.row, amount: entry.numbers.amount ?? '', fault: materials.faultOf('amount', entry) }))
  })
  return { materials, chosen, total: computed(() => sumOf(chosen.value.map(({ amount }) => amount))) }
}
