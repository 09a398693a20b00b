import { showToast } from 'vant'
import { useAnswer } from '@/composables/useAnswer'
import type { Id, IdAndNum } from '@/records'
import { asUnsent, Refusal, refused } from '@/request/refusal'

/**
 * For a page that asks about goods chosen on the page before, and doesn't show their numbers. What this gives is called before
 * they are sent, and refuses if by now another number of them is left than when the page opened: a part would go out twice.
 * It compares nothing else, since going back costs the user what they have written here.
 */
export function useChosenGoods<Row extends { id: Id }>(
  chosen: readonly IdAndNum[],
  read: () => Promise<readonly Row[] | Refusal>,
  /** The most that the page before allows for a row. */
  most: (row: Row) => number,
) {
  const leftOf = (rows: readonly Row[]) =>
    JSON.stringify(
      chosen.map(({ id }) => {
        const row = rows.find((row) => row.id === id)
        return row && most(row)
      }),
    )
  const atFirst = useAnswer(read, { quiet: true, aside: true })

  return async function lookAgain(): Promise<Refusal | undefined> {
    if (!atFirst.value) return undefined
    const now = await read()
    if (refused(now)) return asUnsent(now)
    if (leftOf(now) === leftOf(atFirst.value)) return undefined
    showToast('物料有变更，还未提交，请返回核对')
    return new Refusal('unsent')
  }
}
