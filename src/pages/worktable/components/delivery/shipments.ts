/*
 * Hides the differences between sales orders and quick orders from the shipping pages. The order's
 * type picks the endpoint, and the small readers below then take a value from whichever key the
 * record has.
 */
import { orderApi } from '@/api/orderApi'
import type { FieldRow } from '@/components/display'
import { files, text } from '@/components/fields'
import type { Deliverable, DeliverInfo, NodeDetail } from '@/records'
import type { Option } from '@/utils/options'

/**
 * Forms compare their chosen way with this number, and a sales order sends it as it is.
 */
export const CARRIER = 1
export const TRUCK = 2
export const SHIPMENT_WAYS: readonly Option<number>[] = [
  { label: '物流', value: CARRIER },
  { label: '包车', value: TRUCK },
]

/**
 * Every other type, a missing one included, is handled as a quick order.
 */
export const isSaleOrder = (orderType: string | undefined) => orderType === 'saleOrder'

/** Reads the shipments of an order. Sales orders and quick orders have some different keys. */
export const shipmentsOf = (orderType: string | undefined, orderId: string) =>
  isSaleOrder(orderType) ? orderApi.deliverInfoData({ orderId }) : orderApi.quickdeliverData({ orderId })
/**
 * Takes the id of one shipment, where `shipmentsOf` takes the order's.
 */
export const shipmentOf = (orderType: string | undefined, id: string) =>
  isSaleOrder(orderType) ? orderApi.deliverInfoDetails({ id }) : orderApi.quickDeliverInfoDetails({ id })

/**
 * Falls through only on null or undefined: an empty list under the first key is kept.
 */
export const photosOf = (shipment: Partial<DeliverInfo>) => shipment.uploadFileReturnDtoList ?? shipment.deliverGoods
export const licenceOf = (shipment: Partial<DeliverInfo>) => shipment.driverLicenseFileList ?? shipment.vehicleLicenseList
export const remarkOf = (shipment: Partial<DeliverInfo>) => shipment.commodityRemark ?? shipment.productName

/** "伺服电机-QS-750W-澄禾-12" */
export const goodsText = ({ deliverablesName, deliverablesModel, deliverablesBrand, deliverablesNum }: Partial<Deliverable>) =>
  [deliverablesName, deliverablesModel, deliverablesBrand, deliverablesNum].filter((part) => part || part === 0).join('-')

/**
 * Two rows bear the label 差值, one after the start times and one after the end times, so labels
 * can't serve as unique keys.
 */
export const nodeRows = (node: Partial<NodeDetail>): FieldRow[] => [
  text('前序触发条件', node.preambleCondition),
  text('后序触发条件', node.followCondition),
  text('计划开始时间', node.planStime),
  text('实际开始时间', node.actualStime),
  text('差值', node.planDifference),
  text('计划结束时间', node.planEtime),
  text('实际结束时间', node.actualEtime),
  text('差值', node.actualDifference),
  text('周期', node.period),
  files('阶段资料', node.attachmentList),
]
