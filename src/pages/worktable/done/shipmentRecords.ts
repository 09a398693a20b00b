import type { CarRecord, LogisticsRecord } from '@/api/records'
import type { CardField } from '@/components/display'
import { date, text } from '@/components/fields'
import { parcel, truck } from '@/components/order/goodsRecords'
import type { Family, OrderRecord } from '@/components/order/record'

// Parcels and trucks as the reminder of their receipt shows them: in the same way for every kind of order.

const pictures = (label: string, photos: CardField['photos'] = []): CardField => ({ label, photos })

export const parcelToReceive = (family: Family, row: LogisticsRecord): OrderRecord => ({
  ...parcel(family, row, true),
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
  ...truck(family, row, true),
  fields: [
    text('交付物', row.deliverablesName),
    pictures('发货图片', row.sendGoodsFileList),
    text('货车类型(吨位)', row.vehicleModel),
    text('车厢结构', row.vehicleStructure),
    pictures('到货图片', row.receiveGoodsList),
    pictures('送货单图片', row.deliverNoteList),
  ],
})
