import type { Amount, FileInfo, Id } from './basics'

// What has been agreed for an order and how far it has come. "Quick" names a field of quick orders, "other" one of the
// other kinds.

/** A payment: to make for the buyer, to collect for the seller. */
export interface PayPlanNode {
  id: Id
  /** quick */
  payName?: string
  /** other */
  nodeName?: string
  /** 1 and 2 open, 3 paid */
  status: number
  statusName: string
  /** 1 electronic transfer, 2 bank acceptance */
  paymentType?: number
  paymentAgreementName?: string
  /** Planned, tax included. */
  payPmtmoney: Amount
  payProportion: Amount
  /** Paid so far. */
  payYemoney?: Amount
  /** Paid share: quick. */
  payYeproportion?: Amount
  /** Paid share: other. */
  realProportion?: Amount
  unPayedTotalMoney?: Amount
  unPayedTotalProportion?: Amount
  payTime?: string
  payCondition?: string
  /** Planned time or condition, as one text. */
  sourcePayTimeOrCondition?: string
  /** When the buyer paid; in lists of quick orders. */
  paymenttime?: string
  /** When the money arrived; of a single node. */
  paymentTime?: string
  payExpectTime?: string
  /** The seller has sent a reminder. */
  isRemind?: boolean
  /** When the money is expected, as the reminder says. */
  receivedStartTime?: string
  receivedEndTime?: string
  clientName?: string
  clientAcc?: string
}

export interface PayPlan {
  payProportionList: PayPlanNode[]
  /** One list for each change of the order. */
  changeAfterList?: PayPlanNode[][]
}

/** A payment as the done item shows it. */
export interface ProportionRecord {
  id: Id
  payCode?: string
  projectName?: string
  directionalCompanyName?: string
  payName?: string
  payPmtmoney?: Amount
  payProportion?: Amount
  originalPayTime?: string
  timeText?: string
  payExpectTime?: string
}

export interface InvoicePlanNode {
  id: Id
  /** quick */
  invoiceName?: string
  /** other */
  nodeName?: string
  /** See `invoiceStatus` in utils/enumeration. */
  status: number
  statusName?: string
  /** Planned, tax included. */
  invoicePmtmoney: Amount
  invoiceProportion: Amount
  invoiceTaxRate?: Amount
  invoiceTypeName?: string
  invoiceTime?: string
  invoiceCondition?: string
  applyInvoicePmtmoney?: Amount
  applyInvoiceProportion?: Amount
  /** When it was applied for: quick. */
  applyCreateTime?: string
  /** When it was applied for: other. */
  createTime?: string
  /** 1 offline, 2 subcontract, 3 tender */
  orderType?: number
}

export interface InvoicePlan {
  invoiceList: InvoicePlanNode[]
  /** Invoiced and open: quick. */
  yesTotalMoney?: Amount
  noTotalMoney?: Amount
  /** Invoiced and open: other. */
  invoicedMoney?: Amount
  unInvoicedMoney?: Amount
  /** One list for each change of the order. */
  changeAfterList?: InvoicePlanNode[][]
}

export interface AcceptanceRecord {
  id: Id
  /** 1 waits for the buyer, 2 accepted, 3 refused */
  status: number
  statusName: string
  applyCompanyName: string
  applyUserFullName: string
  applyUserMobile: string
  applyDateTime: string
  inspectedUserFullName?: string
  inspectedTime?: string
}

export interface AcceptanceRequest {
  inspectedUserFullName: string
  inspectedTime: string
  attachmentList: FileInfo[]
  /** Only a refusal has it. */
  refuseNote?: string
  inspectedId: Id
}

export interface OrderChangeRecord {
  id?: Id
  /** 1 and 2 pending, 3 and 4 failed, 5 done */
  status: number
  statusName: string
  changeReason?: string
  changeDescription?: string
  pactMoney?: Amount
  projectDeltime?: string
  projectEtime?: string
  createUserFullName?: string
}

interface Shipment {
  id: Id
  /** Received is 2 for quick orders and 4 for others. */
  status: number
  statusName: string
  deliverEndTime?: string
  // quick
  commodityRemark?: string
  deliverUserName?: string
  consigneeUserName?: string
  deliverStartTime?: string
  // other
  deliverablesName?: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesNum?: Amount
  sendGoodsFileList?: FileInfo[]
  receiveGoodsList?: FileInfo[]
  deliverNoteList?: FileInfo[]
}

/** A parcel. */
export interface LogisticsRecord extends Shipment {
  /** Waybill. */
  logisticsCode: string
  logisticsCompanyCode: string
  logisticsCompanyName: string
}

/** A chartered truck. */
export interface CarRecord extends Shipment {
  vehicleNo: string
  vehicleModel?: string
  vehicleStructure?: string
}

/** A parcel or a truck, in full. */
export interface ShipmentDetails {
  commodityRemark?: string
  deliverUserName: string
  deliverUserRegion?: string
  deliverUserAddress?: string
  // quick
  consigneeUserName?: string
  consigneeUserRegion?: string
  consigneeUserAddress?: string
  parcelCount?: Amount
  // other
  consigneeName?: string
  consigneeRegion?: string
  addressDetails?: string
  deliverablesNum?: Amount
  deliverStartTime?: string
  deliverEndTime?: string
  /** 1 by a carrier, 2 chartered truck */
  transportType: number
  logisticsCode?: string
  logisticsCompanyName?: string
  vehicleModel?: string
  vehicleStructure?: string
  vehicleNo?: string
  vehicleLicenseList?: FileInfo[]
  receiveGoodsList?: FileInfo[]
  sendGoodsFileList?: FileInfo[]
}

export interface Tracking {
  /** Empty: `data` is no tracking. */
  message?: string
  data?: TrackEntry[]
}

export interface TrackEntry {
  time: string
  context: string
}

export interface GoodsRecord {
  id?: Id
  /** 1 and 2 pending, 3 done */
  status?: number
  statusName?: string
  deliverablesName: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesNum: Amount
  deliverablesUnit?: string
}

export interface DeliverablesRecord {
  id?: Id
  deliverablesName: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesNum: Amount
  createTime?: string
}

export interface DeliverablesVersions {
  changeBeforeList: DeliverablesRecord[]
  /** One list for each change of the order. */
  changeAfterList?: DeliverablesRecord[][]
}

export interface WarrantyRecord {
  id?: Id
  /** 1 pending, 2 done */
  status: number
  statusName: string
  warrantyCode: string
  /** Cause of the fault. */
  faultRemark?: string
  payMoney?: Amount
  directorName?: string
  /** How it was handled. */
  methodRemark?: string
  warrantyNote?: string
  faultTime?: string
  faultDay?: Amount
}

/** Reminds the customer to pay. */
export interface RemindMoneyRequest {
  receivedStartTime: string
  receivedEndTime: string
  id: Id
}
