import type { CardField, Status } from '@/components/display'
import { date, text } from '@/components/fields'
import { parcelActions, truckActions } from '@/components/order/goodsRecords'
import { title, type Family, type OrderRecord } from '@/components/order/record'
import type { CarRecord, LogisticsRecord } from '@/records'

// Parcels and trucks in the reminder of their receipt, which shows those of all orders alike.

const pictures = (label: string, photos: CardField['photos'] = []): CardField => ({ label, photos })

/** A shipment without a state is drawn as waiting, and only one that is on its way says so. */
const mark = ({ status, statusName }: LogisticsRecord | CarRecord): Status => ({
  kind: [1, 0, ''].includes(status as number | '') ? 'pending' : 'done',
  tone: status === 1 ? 'pending' : 'done',
  text: statusName,
  color: [0, ''].includes(status as number | '') ? 'var(--q-pending)' : undefined,
})

export const parcelToReceive = (family: Family, row: LogisticsRecord): OrderRecord => ({
  title: title(row.logisticsCode),
  status: mark(row),
  ...parcelActions(family, row, true),
  fields: [
    text('交付物', row.deliverablesName),
    pictures('发货图片', row.sendGoodsFileList),
    text('物流公司', row.logisticsCompanyName),
    pictures('到货图片', row.receiveGoodsList),
    pictures('送货单图片', row.deliverNoteList),
    date('收货时间', row.deliverEndTime),
  ],
})

export const truckToReceive = (family: Family, row: CarRecord): OrderRecord => ({
  title: title(row.vehicleNo),
  status: mark(row),
  ...truckActions(family, row, true),
  fields: [
    text('交付物', row.deliverablesName),
    pictures('发货图片', row.sendGoodsFileList),
    text('货车类型(吨位)', row.vehicleModel),
    text('车厢结构', row.vehicleStructure),
    pictures('到货图片', row.receiveGoodsList),
    pictures('送货单图片', row.deliverNoteList),
  ],
})
