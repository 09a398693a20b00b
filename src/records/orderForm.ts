import type { Amount, FileInfo, Flag, Id } from './basics'

// An order as the todos read and change it, section by section.

export interface OrderOtherInfo {
  id: Id
  /** 1: an order for a project; else for standard parts. */
  isPurchase: boolean
  mingOrderCode: string
  createTime: string
  /** 1: the files are business data; else a contract. */
  contractType: number
  businessDataType: number
  /** Total of the contract. */
  sumMoney: Amount
  totalPrice: Amount
  freight?: Amount
  /** Days. */
  warrantyPeriod?: Amount
  bank?: string
  bankCode?: string
  creditCode?: string
  unitAddress?: string
  projectCode?: string
  note?: string
  technicalTerms?: string
  acceptanceClause?: string
  acceptanceNodeTime?: number
  dayNum?: Amount
}

/** The other side of an order; customers come under the same names as suppliers. */
export interface OrderParty {
  supplierName: string
  /** Tax number. */
  supplierRate: string
  userLinkName: string
  userLinkPhone: string
}

export interface OrderContract {
  contractCode: string
  /** The user's own number. */
  customContractCode?: string
  /** It bears its seal. */
  isSign: Flag
}

export interface OrderPayInfo {
  id: Id
  /** 1 at once, 2 in batches */
  paymentType: number
  payInfoDisposableDto?: PayAtOnce | null
  payInfoBatchDtoList?: PayBatch[] | null
}

export interface PayAtOnce {
  payType: number | string
  dayNum?: Amount
}

export interface PayBatch {
  payProportion: Amount
  payMoney: Amount
  /** What the payment waits for, see `optionsPayType` in utils/options. */
  payNodeTime: number | string
  dayNum: Amount
}

export interface PayInfoEditBody {
  id: Id
  substituteVos: {
    id: Id
    paymentType: number
    payInfoBatchDtos: PayBatch[] | null
    payInfoDisposableDto: PayAtOnce | null
  }
}

export interface OrderInvoiceTerm {
  invoiceType: number | string
  invoiceTaxRate: Amount
  invoiceProportion: Amount
  invoicePmtmoney: Amount
  /** What the invoice waits for, see `optionsInvoiceType` in utils/options. */
  invoiceConditionType: number
  dayNum?: Amount
  /** The payment that it follows, for condition 6. */
  batch?: Amount
}

export interface OrderDeliver {
  consigneeUserName: string
  consigneeUserPhone: string
  consigneeUserAddress: string
}

/** A line of the imported list of materials. */
export interface MaterialRow {
  id?: Id
  item?: Amount
  /** Name in the catalogue. */
  deliverablesUnifyName?: string
  deliverablesName: string
  deliverablesCode?: string
  deliverablesModel?: string
  deliverablesBrand?: string
  deliverablesUnit?: string
  deliverablesNum: Amount
  unitPrice?: Amount
  totalPrice?: Amount
  untaxedUnitPrice?: Amount
  untaxedPrice?: Amount
  taxRate?: Amount
  /** Days. */
  warrantyPeriod?: Amount
  /** A delivery address other than the order's. */
  deliveryAddressType?: string
  deliveryDate?: string
  projectCode?: string
  projectName?: string
  note?: string
  isUploadFile?: boolean
}

/** What an order is about: a line of the material list, or (`isUploadFile` false) an item that was entered by hand. */
export interface OrderTarget extends MaterialRow {
  /** When it is due, see `deliveryType` in utils/options. */
  nodeTime?: number
  dayNum?: Amount
}

export interface OrderAcceptance {
  id: Id
  acceptanceClause: string
  acceptanceNodeTime: number | string
  dayNum: Amount
}

export interface OrderRefusal {
  createTime: string
  rejectionReason: string
}

export interface SpecialDelivery {
  deliverInfoDto: {
    consigneeName: string
    consigneeUserPhone: string
    consigneeUserAddress: string
    substituteDeliverables: MaterialRow[]
  }
}

/** Takes some of the materials in place of the main address, as the order form sends it. */
export interface SpecialAddress {
  fullName: string
  mobile: string
  addressDetail: string
  substituteDeliverablesDtoList: MaterialRow[]
}

/** Files of an order, each list attached to one section. */
export interface OrderFiles {
  businessDataList?: OrderFile[]
  contractFileInfo?: OrderFile[]
  payDataList?: OrderFile[]
  invoiceDataList?: OrderFile[]
  deliveryDataList?: OrderFile[]
  acceptanceDataList?: OrderFile[]
  technologyDataList?: OrderFile[]
}

export type OrderFile = FileInfo & { id?: Id }

// Payment by a supply chain

export interface PayAccount {
  id: Id
  companyName: string
  creditCode: string
  branch: string
  bankCard: string
  bookAccount: string
}

export interface AutoPayDetail {
  /** 2: a funding company is named, 1: none is. Empty until it has been chosen. */
  sourceType?: number | string
  sourceCompany?: { id: Id; companyName: string; creditCode: string; sourcePrice: Amount } | null
  purchaseCompanyDto?: PayAccount | null
  saleCompany?: PayAccount | null
  payDateList?: string[] | null
  selectPayAccountList?: PayAccount[] | null
}

export interface PayAgreeBody {
  orderId: Id
  supplyChainStatus: boolean
  /** 1: no funding company, 2: one is named. */
  source?: number
  sourceCompanyId?: Id
  authorizationAgreement?: FileInfo | FileInfo[]
  bookAccount?: string
}

export interface ApplyPayBody {
  payProportionId: Id
  applyMoney: string
  payDate: string
  subjectMatter: string
  specialSituationDescription: string
  batch: Amount
  orderId: Id
  fileList: FileInfo[]
}

/** An order placed together with its contract. */
export interface ConfirmContractBody {
  orderId?: Id
  id?: Id
  contractInfo: FileInfo[]
  isSign: Flag
  createContractId?: Id
  agentId38?: Id
}
