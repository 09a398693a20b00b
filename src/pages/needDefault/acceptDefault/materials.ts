import type { Line } from '@/pages/needDefault/components/goods/materialLines'
import type { AcceptRow, ConfirmAcceptResult } from '@/records'
import { left } from '@/utils/quantities'

/** A material under acceptance; its name and model stand above. */
export const MATERIAL: readonly Line[] = [
  ['项目编号', 'projectCode'],
  ['物料编码', 'deliverablesCode'],
  ['品牌', 'deliverablesBrand'],
  ['单位', 'deliverablesUnit'],
]

/** The same, with what the buyer has found wrong. */
export const FAULTY: readonly Line[] = [...MATERIAL, ['确认收货数量', 'confirmReceiptNum'], ['本次验收异常数量', 'errNum']]

export const APPEALED: Line = ['已申诉数量', 'appealsNum', '0']
export const SENT_AGAIN: Line = ['已补发数量', 'replenishedNum', '0']

/** Goods that have arrived, and have not been judged yet. */
export const toJudge = ({ receiveNum, checkNum, checkAbnormalNum }: AcceptRow) => left(receiveNum, checkNum, checkAbnormalNum)

/** Goods that were found faulty, and are neither appealed nor sent again. */
export const openNumber = ({ errNum, appealsNum, replenishedNum }: AcceptRow) => left(errNum, appealsNum, replenishedNum)

/** What the result page needs once the buyer has judged some of the goods. */
export const judged = ({ resultType: status, num, unit, otherNum }: Partial<ConfirmAcceptResult>) => ({
  status,
  asnInfo: { num, unit, otherNum },
})
