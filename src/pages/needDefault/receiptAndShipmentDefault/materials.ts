import { NAMES, type Line } from '@/pages/needDefault/components/goods/materialLines'
import type { DeliverRow } from '@/records'
import { left } from '@/utils/quantities'

/** Goods of a shipment of which the buyer has said nothing yet. */
export const toReceive = ({ sendNum }: DeliverRow) => Number(sendNum || 0)

/** Goods that were marked as faulty, and are neither appealed nor sent again. */
export const openNumber = ({ errNum, appealNum, replenishedNum }: DeliverRow) => left(errNum, appealNum, replenishedNum)

/** A material that arrived with a fault. */
export const ABNORMAL: readonly Line[] = [
  ...NAMES,
  ['品牌', 'deliverablesBrand'],
  ['发货数量', 'sendNum'],
  ['异常数量', 'errNum'],
  ['单位', 'deliverablesUnit'],
  ['交货日期', 'deliveryDate'],
  ['已补发数量', 'replenishedNum', '0'],
  ['已申诉数量', 'appealNum', '0'],
]

/** Kinds of faults, by number. An appeal has an answer for each. */
export const FAULTS = ['物料数量不符', '物料与实物不符', '物料破损/损坏', '其他'] as const
export const APPEALS = ['物料数量准确', '物料与实物相符', '物料未破损/损坏', '其他'] as const
