/*
 * Turns the feedback on a faulty acceptance into rows for display, and the code of a shipment into
 * a status. `feedbackOf` settles the side first, since it decides the title and the labels; only
 * the seller's answer gets the rows of `travel`. Rows with a `slot` and no value leave their
 * content to whoever renders them.
 */
import type { FieldRow, Status } from '@/components/display'
import { methodName } from '@/pages/needDefault/components/goods/deliveryRows'
import type { LevelRecord } from '@/records'
import { NOTE_STATES } from '../receiptAndShipmentDefault/noteStates'

type Feedback = LevelRecord['checkFeedbackDetailDtoList'][number]

/**
 * Indexed by `acceptanceStatus` minus one: 1 gives the first text and 7 gives 让步接受. The repeated
 * text holds the place of status 3, so removing it would shift all that follow. A status outside 1
 * to 7 shows "/".
 */
const WAYS = ['补足异常数量', '其他', '补足异常数量', '不同意补足异常数量', '同意买方诉求', '不同意买方诉求', '让步接受']

/** The answer of one side to a fault. Undefined where the record doesn't tell the side. */
export function feedbackOf(card: Feedback): { title: string; rows: FieldRow[] } | undefined {
  // Side 1 is the buyer and side 2 the seller.
  const side = card.feedBackRole
  if (side !== 1 && side !== 2) return undefined
  const isBuyer = side === 1
  return {
    title: isBuyer ? '买方反馈问题' : '卖方反馈问题',
    rows: [
      { label: '反馈时间', value: card.createTime },
      { label: '反馈人', value: card.createName },
      { label: isBuyer ? '处理意见' : '处理方式', value: WAYS[card.acceptanceStatus - 1] ?? '/' },
      { label: isBuyer ? '驳回理由' : '理由', value: card.note },
      ...(isBuyer ? [] : travel(card)),
      { label: '材料文件', slot: 'files' },
    ],
  }
}

/** How replacements travel: the first parcel or vehicle tells the method, each one has its own number. */
function travel({ deliverTypeInfoJsonDtos }: Feedback): FieldRow[] {
  // A missing list and an empty one both end in no rows, which is also why the later use of the
  // list needs no check.
  const [first] = deliverTypeInfoJsonDtos ?? []
  if (!first) return []
  const method = first.sendType
  return [
    ...(method === 1 ? [{ label: '物流公司', value: first.logisticsCompanyName }] : []),
    ...(method === 2 || method === 3
      ? [
          { label: '寄送方式', value: methodName(method) },
          { label: '签收状态', slot: 'state' },
        ]
      : []),
    ...deliverTypeInfoJsonDtos!.flatMap(({ sendType, logisticsCode, logisticsStatus, vehicleNo, driverMobile }) => {
      const plate = { label: '车牌号', value: vehicleNo }
      const driver = { label: '驾驶员手机号', value: driverMobile }
      const parcel = [
        { label: '物流单号', value: logisticsCode },
        { label: '物流状态', value: logisticsStatus === 1 ? '运输中' : '已签收' },
      ]
      // Each entry is shown by its own `sendType`: 1 gives the parcel, 2 plate and driver, 3 the
      // driver alone. A missing type looks up 0 and, like any unknown one, adds nothing.
      return { 1: parcel, 2: [plate, driver], 3: [driver] }[sendType ?? 0] ?? []
    }),
  ]
}

/** A shipment that has not left yet shows no state. */
export function shipmentState(status = 0): Status {
  // Codes below 3 and codes that `NOTE_STATES` lacks end up as "/". For 3 a copy gets another kind
  // and colour, so the shared entry stays as it is.
  const state = status >= 3 ? NOTE_STATES[status] : undefined
  if (!state) return { text: '/' }
  return status === 3 ? { ...state, kind: 'pending', color: '#fc9e21' } : state
}
