/*
 * Turns the gateway's rows about goods, their transport and what follows delivery into records for
 * the panels. Parcels and trucks take the same path: a common status mark, fields chosen by
 * family, then links and a receipt button. Since the family also decides which status means
 * received, the mark and the button have to be given the same one. The other records are plain
 * mappings, except that the buyer's acceptance adds buttons to the general one.
 */
import type { Status } from '@/components/display'
import { amount, date, inFull, text } from '@/components/fields'
import { open } from '@/platform/navigation'
import type {
  AcceptanceRecord,
  CarRecord,
  DeliverablesRecord,
  GoodsRecord,
  Id,
  LogisticsRecord,
  OrderChangeRecord,
  WarrantyRecord,
} from '@/records'
import { mark, PAID, title, type Family, type OrderRecord, type RecordButton } from './record'

/** The status under which a shipment has arrived. */
const RECEIVED = { quick: 2, other: 4 }

function shipmentMark(family: Family, { status, statusName }: LogisticsRecord | CarRecord): Status {
  // Status 2 depends on the family: a quick shipment has then arrived and is marked done, while
  // another one is still pending and is done only at 4. What fits neither case, such as 3 or a
  // missing status, is marked refused.
  const waits = status === 1 || (family === 'other' && status === 2)
  return { kind: waits ? 'pending' : status === RECEIVED[family] ? 'done' : 'refused', text: statusName }
}

/** Uncut, since the page of a shipment doesn't name its goods. */
export const pieces = (row: LogisticsRecord | CarRecord) =>
  inFull(
    text(
      '交付物',
      row.deliverablesName &&
        [row.deliverablesName, row.deliverablesModel, row.deliverablesBrand, row.deliverablesNum].filter(Boolean).join('-'),
    ),
  )

/** Where a tap on a parcel leads. `canReceive`: whether this user may confirm receipts. */
export function parcelActions(family: Family, row: LogisticsRecord, canReceive: boolean): Pick<OrderRecord, 'open' | 'buttons'> {
  // The outer call only fixes the type; the page opens when the inner function runs on a tap. With
  // a single arrow, each parcel would open its page while the list is being drawn.
  const openAs = (type: string) => () =>
    open('pages/underWay/logisticsDetails', {
      id: row.id,
      type,
      type2: family,
      no: row.logisticsCode,
      campNo: row.logisticsCompanyCode,
      campNa: row.logisticsCompanyName,
    })
  // Details, tracking and receipt lead to the same page and differ only in the type. A quick
  // parcel of status 2 keeps just the tracking button, while another one of status 2 can still be
  // confirmed and has both.
  return {
    open: openAs('details'),
    buttons: [{ text: '查看物流', open: openAs('logist') }, ...receipt(family, row, canReceive, openAs('confirm'))],
  }
}

/**
 * The right to receive affects only the receipt button; fields and links are the same for
 * everybody. Photo lists that are missing become empty ones, so the field always holds a list.
 */
export function parcel(family: Family, row: LogisticsRecord, canReceive: boolean): OrderRecord {
  return {
    title: title(row.logisticsCode),
    status: shipmentMark(family, row),
    fields:
      family === 'quick'
        ? [
            text('货物简述', row.commodityRemark),
            text('发货人', row.deliverUserName),
            text('物流公司', row.logisticsCompanyName),
            text('物流单号', row.logisticsCode),
            text('收货人', row.consigneeUserName),
            date('发货时间', row.deliverStartTime),
            date('收货时间', row.deliverEndTime),
          ]
        : [
            pieces(row),
            { label: '发货图片', photos: row.sendGoodsFileList ?? [] },
            text('物流公司', row.logisticsCompanyName),
            { label: '到货图片', photos: row.receiveGoodsList ?? [] },
            { label: '送货单图片', photos: row.deliverNoteList ?? [] },
            date('收货时间', row.deliverEndTime),
          ],
    ...parcelActions(family, row, canReceive),
  }
}

export function truckActions(family: Family, row: CarRecord, canReceive: boolean): Pick<OrderRecord, 'open' | 'buttons'> {
  const openAs = (type: string) => () => open('pages/underWay/carDetails', { id: row.id, type, type2: family })
  // Trucks have no tracking button, so the list is empty once the truck has been received.
  return { open: openAs('details'), buttons: receipt(family, row, canReceive, openAs('confirm')) }
}

export function truck(family: Family, row: CarRecord, canReceive: boolean): OrderRecord {
  // Both families show these two rows, but in different places: after the sender in a quick order,
  // after the pictures of the sent goods in the others.
  const vehicle = [text('货车类型', row.vehicleModel), text('车厢结构', row.vehicleStructure)]
  return {
    title: title(row.vehicleNo),
    status: shipmentMark(family, row),
    fields:
      family === 'quick'
        ? [
            text('货物简述', row.commodityRemark),
            text('发货人', row.deliverUserName),
            ...vehicle,
            text('收货人', row.consigneeUserName),
            date('发货时间', row.deliverStartTime),
            date('收货时间', row.deliverEndTime),
          ]
        : [
            pieces(row),
            { label: '发货图片', photos: row.sendGoodsFileList ?? [] },
            ...vehicle,
            { label: '到货图片', photos: row.receiveGoodsList ?? [] },
            { label: '送货单图片', photos: row.deliverNoteList ?? [] },
            date('收货时间', row.deliverEndTime),
          ],
    ...truckActions(family, row, canReceive),
  }
}

/**
 * Asks only whether the shipment has been received; with any other status the button stays. Users
 * without the right see it disabled instead of not at all. For the family 'other', status 2 gives
 * the button and status 4 an empty list. It can stand below its callers because they run only
 * after the module has been loaded.
 */
const receipt = (family: Family, { status }: LogisticsRecord | CarRecord, canReceive: boolean, confirm: () => unknown): RecordButton[] =>
  status === RECEIVED[family] ? [] : [{ text: '确认收货', disabled: !canReceive, open: confirm }]

// Goods and what becomes of them

export const goods = (row: GoodsRecord): OrderRecord => ({
  title: title(row.deliverablesName),
  status: mark(PAID, row.status, row.statusName),
  fields: [
    text('规格&型号', row.deliverablesModel),
    text('品牌', row.deliverablesBrand),
    text('数量', row.deliverablesNum),
    text('单位', row.deliverablesUnit),
  ],
  twoColumns: true,
})

export const deliverable = (row: DeliverablesRecord): OrderRecord => ({
  title: title(row.deliverablesName),
  fields: [
    text('型号', row.deliverablesModel),
    text('品牌', row.deliverablesBrand),
    text('数量', row.deliverablesNum),
    date('创建时间', row.createTime),
  ],
  twoColumns: true,
})

export const acceptance = (row: AcceptanceRecord): OrderRecord => ({
  title: title(row.applyCompanyName),
  status: mark(['pending', 'done', 'refused'], row.status, row.statusName),
  fields: [
    text('申请人公司', row.applyCompanyName),
    text('申请人', row.applyUserFullName),
    text('申请人联系方式', row.applyUserMobile),
    date('申请时间', row.applyDateTime),
    text('验收人', row.inspectedUserFullName),
    date('验收时间', row.inspectedTime),
  ],
})

/** As the buyer sees it, who decides on it. */
export const boughtAcceptance = (row: AcceptanceRecord): OrderRecord => ({
  ...acceptance(row),
  buttons: row.status === 1 ? acceptanceButtons(row.id) : [],
})

/**
 * Neither button sends a decision from the list; each opens a page with the id of the acceptance.
 * boughtAcceptance adds them only at status 1.
 */
const acceptanceButtons = (id: Id): RecordButton[] => [
  { text: '拒绝验收', refuses: true, open: () => open('pages/underWay/rejectAcceptance', { id }) },
  { text: '确认验收', open: () => open('pages/underWay/confirmAcceptance', { id }) },
]

/**
 * The fault serves as the title and is repeated among the fields. The last two rows are built by
 * text and then widened, so `wide` has to follow the spread.
 */
export const warranty = (row: WarrantyRecord): OrderRecord => ({
  title: title(row.faultRemark),
  status: mark(['pending', 'done'], row.status, row.statusName),
  fields: [
    text('质保编号', row.warrantyCode),
    text('故障原因', row.faultRemark),
    amount('花费金额', row.payMoney),
    text('负责人', row.directorName),
    text('处理方法', row.methodRemark),
    text('备注', row.warrantyNote),
    { ...text('处理时间', row.faultTime), wide: true },
    { ...text('质保期', row.faultDay), wide: true },
  ],
})

/**
 * Needs the place in the list as well as the row, counted from 0: index 0 gives 变更1 and index 2
 * gives 变更3. The number isn't stored with the change, so it shifts if the rows come in another
 * order.
 */
export const change = (row: OrderChangeRecord, index: number): OrderRecord => ({
  title: `变更${index + 1}`,
  status: mark(['pending', 'pending', 'refused', 'refused', 'done'], row.status, row.statusName),
  fields: [
    { ...text('变更事由', row.changeReason), wide: true },
    { ...text('变更描述', row.changeDescription), wide: true },
    amount('总金额', row.pactMoney),
    date('发货时间', row.projectDeltime),
    date('最终交付时间', row.projectEtime),
    text('创建人', row.createUserFullName),
  ],
})
