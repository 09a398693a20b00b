import type { Amount, FileInfo, Id } from './basics'

/** A material on its way. Which quantities come along, and what `sendNum` counts, depends on the call. */
export interface DeliverRow {
  id: Id
  projectCode?: string
  deliverablesCode?: string
  deliverablesUnifyName?: string
  deliverablesName: string
  deliverablesBrand?: string
  deliverablesModel?: string
  deliverablesUnit?: string
  deliveryDate?: string
  note?: string
  /** Remark of the shipment. */
  deliverNote?: string
  /** Ordered. */
  deliverablesNum?: Amount | null
  /** Shipped so far for the order, or with this note; for a receipt: waits to be confirmed. */
  sendNum?: Amount | null
  /** Prepared, not yet shipped. */
  hasBackNum?: Amount | null
  /** Confirmed as received. */
  putNum?: Amount | null
  /** Abnormal. */
  errNum?: Amount | null
  /** Appealed. */
  appealNum?: Amount | null
  /** Sent again. */
  replenishedNum?: Amount | null
}

/** A chosen material, with its quantity as typed. */
export interface IdAndNum {
  id: Id
  num: Amount
  abnormalMaterialId?: Id
}

/** One parcel, or one vehicle. All fields are sent, whatever the method. */
export interface SendData {
  logisticsCompany: Id
  logisticsCompanyName: string
  /** Waybill. */
  logisticsCode: string
  /** Number plate. */
  vehicleNo: string
  driverMobile: string
  annexList: FileInfo[]
  /** 10: signed for. */
  logisticsStatus?: number
}

export interface DeliverTypeInfo {
  /** 1 by a logistics company, 2 chartered vehicle, 3 brought by the seller */
  sendType?: number
  sendDataList: SendData[]
}

export interface LogCompany {
  id: Id
  name: string
}

/** The shipment that a todo is about. */
export interface SendInfo {
  asnId: Id
  deliverId: Id
  orderCode: string
  contractCode: string
  /** The customer. */
  companyName: string
  consigneeUserName: string
  consigneeUserPhone: string
  consigneeUserAddress: string
  /** What a prepared shipment holds. */
  idAndNumList?: IdAndNum[]
  deliverTypeInfo?: DeliverTypeInfo
}

export interface SendGoodsBody {
  deliverId: Id
  deliverTypeInfoVo: DeliverTypeInfo
  idAndNumVoList: IdAndNum[]
  /** The receiver confirms the address first. */
  isCheck: boolean
  asnId?: Id
  asnOrderId?: Id
  /** Sent again after something went wrong. */
  isAbnormal?: true
}

export interface SendGoodsResult {
  asnId: Id
  asnCode: string
  /** 1 and 2: prepared, 3: shipped */
  resultCode: number
}

export interface ConfirmAddressBody {
  asnId: Id
  isEdit: boolean
  consigneeUserName: string
  consigneeUserPhone: string
  consigneeUserAddress: string
  isSaveToClient?: boolean
}

export interface ReceiptRows {
  substituteDeliverablesDtoList: DeliverRow[]
  // of the whole order
  sendNum?: Amount
  receiveNum?: Amount
  errNum?: Amount
}

export interface ConfirmGoodsBody {
  asnId: Id
  idAndNumVoList: IdAndNum[]
  /** 1 confirms, 2 marks as abnormal */
  operateType: 1 | 2
  isCheck?: boolean
  errType?: number | string
  errNode?: string
  uploadFileSaveVo?: FileInfo[]
}

export interface AbnormalRows {
  asnId?: Id
  deliverId?: Id
  /** The note of an appeal. */
  asnOrderId?: Id
  abnormalMaterialIdList: Id[]
  substituteDeliverablesDtoList: DeliverRow[]
}

export interface AppealBody {
  asnId: Id
  idAndNumVoList: IdAndNum[]
  appealType: number | string
  appealNode: string
  uploadFileSaveVo: FileInfo[]
  abnormalMaterialIdList: Id[]
}

/** Answers an appeal: with `undoExceptionNode` it is accepted, with `rejectAppealNote` refused. */
export interface AppealAnswerBody {
  asnId: Id
  abnormalMaterialIdList: Id[]
  idAndNumVoList: IdAndNum[]
  uploadFileSaveVo: FileInfo[]
  undoExceptionNode?: string
  rejectAppealNote?: string
}

export interface AsnCompany {
  companyName: string
  fullName: string
  mobile: string
  address: string
}

/** A shipment note. */
export interface AsnRecord {
  orderCode: string
  contractCode: string
  asnCode: string
  /** 1 address to be confirmed, 2 prepared, 3 on its way, 4 signed for, 5 received, 6 abnormal */
  status: number
  sendType?: number
  sendAllNum: Amount
  putAllNum?: Amount
  sendTime?: string
  signTime?: string
  purchaseDeliverCompanyInfo: AsnCompany
  saleDeliverCompanyInfo: AsnCompany
  deliverTypeInfoJsonDtoList: SendData[]
  substituteDeliverablesDtoList: DeliverRow[]
}

export interface AbnormalRecord {
  /** 1 the receiver's mark, 2 the sender's appeal */
  processType: number
  consigneeUserName?: string
  sendUserName?: string
  consigneeUserPhone: string
  abnormalType: number
  createTime: string
  abnormalDescription: string
  fileReturnDtoList?: FileInfo[]
}

export interface ErrInfo {
  substituteDeliverablesDtos: DeliverRow[]
  abnormalMaterialRecordDtos?: AbnormalRecord[] | null
}

// Shipping from the business centre

export interface DeliveryOrder {
  id: Id
  orderCode: string
  createTime: string
  projectName?: string
  projectStime?: string
  projectCode?: string
  pactMoney?: Amount
  clientName?: string
  /** The customer of a quick order. */
  suppliverName?: string
  totalPrice?: Amount
  productName?: string
  canEdit?: boolean
}

/** A sales order, as its shipping page shows it. */
export interface SaleOrderInfo {
  orderCode: string
  projectTitle?: string
  projectDeltime?: string
  projectEtime?: string
  warrantyPeriod?: Amount
  saleUserName?: string
  /** Technical agreement. */
  uploadFileReturnDtoList?: FileInfo[]
  note?: string
  effectiveCondition?: string
  projectName?: string
  projectCode?: string
  projectStime?: string
  projectUserName?: string
  clientName?: string
  clientUserName?: string
  clientPhone?: string
  seIndustry?: string
  regionName?: string
}

export interface NodeDetail {
  nodeName: string
  /** What starts the node, and what ends it. */
  preambleCondition?: string
  followCondition?: string
  planStime?: string
  actualStime?: string
  planDifference?: Amount
  planEtime?: string
  actualEtime?: string
  actualDifference?: Amount
  period?: Amount
  attachmentList?: FileInfo[]
}

/** A shipment from the business centre. Sales orders and quick orders name a few things differently. */
export interface DeliverInfo {
  id: Id
  /** 1 by a carrier, 2 chartered truck */
  transportType: number
  transportTypeName: string
  logisticsCompanyName?: string
  logisticsCode?: string
  vehicleModel?: string
  vehicleStructure?: string
  vehicleNo?: string
  deliverStartTime: string
  deliverUserName: string
  deliverUserPhone: string
  nodeId?: Id
  nodeName?: string
  consigneeName?: string
  consigneeUserName?: string
  commodityRemark?: string
  productName?: string
  deliverablesDtoList?: Deliverable[]
  deliverablesName?: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesNum?: Amount
  /** Photos of the goods: of sales orders, of quick orders. */
  uploadFileReturnDtoList?: FileInfo[]
  deliverGoods?: FileInfo[]
  /** Photos of the vehicle licence: of sales orders, of quick orders. */
  driverLicenseFileList?: FileInfo[]
  vehicleLicenseList?: FileInfo[]
}

export interface Deliverable {
  deliverablesName: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesNum?: Amount
}

export interface Carrier {
  id: Id
  name: string
  code: string
}

export interface DeliverySaveBody {
  orderId: Id
  nodeId: Id
  deliverRecordSaveVoList: Id[]
  commodityRemark: string
  deliverUserName: string
  deliverUserPhone: string
  deliverUserRegion: string
  deliverUserAddress: string
  consigneeName: string
  consigneePhone: string
  consigneeRegion: string
  addressDetails: string
  transportType: number
  logisticsCompanyName?: string
  /** Both hold the carrier's id. */
  logisticsCompanyCode?: Id
  logisticsCompany?: Id
  logisticsCode?: string
  uploadFileSaveVoList: FileInfo[]
  vehicleModel?: string
  vehicleStructure?: string
  vehicleNo?: string
  driverLicenseSaveVoList?: FileInfo[]
}

export interface QuickDeliverySaveBody {
  orderId: Id
  productName: string
  /** Addresses of the shipper and of the consignee. */
  deliverId: Id
  consigneeId: Id
  transportType: '1' | '2'
  /** 1 this shipment is complete, 2 all are, 3 neither is said */
  sendType: 1 | 2 | 3
  sendRemark: string
  deliverInfoList?: {
    logisticsCompany: Id
    logisticsCompanyName: string
    logisticsCode: string
    parcelCount: string
    deliverGoods: FileInfo[]
  }[]
  charteredBusInfo?: {
    vehicleModel: string
    vehicleStructure: string
    vehicleNo: string
    parcelCount: string
    deliverGoods: FileInfo[]
    vehicleLicenseList: FileInfo[]
  }[]
}

export interface Consignee {
  consigneeName: string
  consigneePhone: string
  consigneeRegion?: string
  addressDetails: string
}
