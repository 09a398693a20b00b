import type { IdAndNum } from '@/records'
import { refuse } from '../refuse'

/** The goods that the client has chosen with a quantity for each, if all of it can be. */
export function chosenGoods(
  chosen: IdAndNum[] | undefined,
  most: (goodsId: string) => number,
  what: string,
): [goodsId: string, num: number][] {
  if (!chosen?.length) throw refuse('请选择物料')
  return chosen.map(({ id, num }) => {
    if (!(Number(num) > 0)) throw refuse(`请填写${what}`)
    if (Number(num) > most(String(id))) throw refuse(`${what}超出可处理的数量，请刷新后重试`)
    return [String(id), Number(num)]
  })
}
