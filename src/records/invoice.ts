import type { Amount, FileInfo, Flag, Id } from './basics'
import type { SendData } from './delivery'

// Invoices as the todos handle them.

/** A material that can be invoiced. */
export interface InvoiceApplyRow {
  id: Id
  deliverablesName: string
  deliverablesNum: Amount
  totalPrice: Amount
  /** Applied for so far. */
  applyInvoicedAmount?: Amount | null
  /** Still open. */
  unapplyInvoicedAmount?: Amount | null
  /** Applied for last time, and its tax rate. */
  applyMoney?: Amount
  rete?: Amount
}

export interface ApplyAmount {
  id: Id
  applyAmount: Amount
  taxRate: Amount
}

export interface InvoiceApplication {
  applyId: Id
  invoiceNo: string
  applyAmountTotal: Amount
  /** 1 passed, 2 waits for an approval */
  approveStatus: number
  waitApproveUserName?: string
  /** 1: an approval runs in DingTalk too. */
  isHasDingTalkApprove?: boolean
}

export interface InvoiceRow {
  id: Id
  projectCode?: string
  deliverablesName: string
  deliverablesNum: Amount
  totalPrice: Amount
  applyAmount: Amount
  invoicedAmount?: Amount | null
  unapplyInvoicedAmount?: Amount | null
  invoiceAmount?: Amount
  taxRate?: Amount
  note?: string
}

/** An invoicing record. */
export interface MakeOutRecord {
  mingOrderCode: string
  contractCode?: string
  invoiceNo?: string
  totalPrice: Amount
  invoicedAmount?: Amount
  notInvoicedAmount?: Amount
  companyName: string
  creditCode?: string
  bank?: string
  bankCode?: string
  directionalUserName?: string
  directionalUserMobileName?: string
  unitAddress?: string
  /** 10 in approval, 20 passed, 30 refused */
  approveStatus: number
  finStatus?: number
  deliverStatus?: number
  clientStatus?: number
  invoiceType?: number
  /** 1 paper, 2 electronic, 3 both; spelt so by the gateway */
  incoiceApplication?: number
  paperInvoiceCount?: Amount
  eleInvoiceCount?: Amount
  paperInvoiceAmount?: Amount
  eleInvoiceAmount?: Amount
  applyName?: string
  applyTime?: string
  substituteDeliverablesDtoList: InvoiceRow[]
}

/** One kind of invoice, as it is written and read back. */
export interface InvoiceInfo {
  id?: Id
  isMaster?: Flag
  /** 1 paper, 2 electronic */
  invoiceApplication: 1 | 2
  amountIncludingTax: Amount
  invoiceCount: Amount
  /** Numbers, joined by ",". */
  invoiceCodeList: string
  // paper
  /** 1 by a logistics company, 3 brought by the seller */
  sendType?: number
  deliverTypeInfoJsonDtoList?: SendData[]
  collectUserId?: Id
  collectUserName?: string
  collectUserMobile?: string
  collectAddress?: string
  isSaveReceiver?: boolean | ''
  // electronic
  fileList?: FileInfo[]
}

export interface InvoiceInit {
  substituteInvoiceListDto: {
    /** The order. */
    id: Id
    invoiceId: Id
    substituteDeliverablesDtoList: InvoiceRow[]
  }
  invoiceInfoDtoList?: InvoiceInfo[]
}

export interface InvoiceSaveBody {
  applyId: Id
  invoiceId: Id
  type: 0
  idAndInvoiceAmountVoList: { id: Id; invoiceAmount: Amount; applyAmount: Amount; materialName: string; taxRate?: Amount }[]
  invoiceInfoDtoList: InvoiceInfo[]
}

export interface SendInvoiceBody {
  recordId: Id
  collectUserName: string
  collectUserId?: Id
  collectAddress: string
  collectUserMobile: string
  sendType?: number
  isSaveReceiver: boolean | ''
  sendDataList: SendData[]
}

/** An invoice as its receiver reviews it. */
export interface InvoiceAuditRecord {
  orderCode: string
  contractCode?: string
  createTime: string
  invoiceMoney: Amount
  invoiceNum: Amount
  /** In words. */
  type: string
  sendTypeNameList?: string | string[]
  sendType?: number
  sendDataList?: SendData[]
  /** 10: signed for. */
  electronSignStatus?: number
  sendTime?: string
  /** All invoice numbers as one text. */
  invoiceNumStr?: string
  invoiceFileList?: FileInfo[]
  invoiceFileZIP?: FileInfo
  companyName: string
  creditCode?: string
  bankCode?: string
  unitAddress?: string
  /** 1 paper, 2 electronic, 3 both */
  invoiceApplication: number
  recordPaperId?: Id
  recordElectronId?: Id
  /** 2, 3 and 4: dealt with. */
  paperClientStatus?: number
  electronClientStatus?: number
}

export interface InvoiceSignConfirmBody {
  recordIdList: Id[]
  roleType: 1 | 2
  isPass: boolean
  abnormalNote?: string
  abnormalType?: number | string
  fileSaveVoList?: FileInfo[]
}

// Invoices in the business and the purchase centre.

/** A node of an order that is to be invoiced. */
export interface ApplyInvoiceItem {
  id: Id
  nodeName?: string
  orderCode?: string
  projectName?: string
  projectCode?: string
  /** The other side: the supplier for a buyer, the customer for a seller. */
  clientName?: string
  /** Planned, tax included. */
  taxMoney?: Amount
  applyInvoiceMoney?: Amount
  /** Invoiced. */
  payYemoney?: Amount
  taxRate?: Amount
  invoiceTypeName?: string
  applyInvoiceTime?: string
  applyUserFullName?: string
  logisticsTypeName?: string
  invoiceTime?: string
  /** See `invoiceStatus` in utils/enumeration. */
  status: number
  statusName: string
}

export interface InvoiceFilterBody {
  projectIdList: Id[]
  orderCode: string
  /** The label itself. */
  orderType: string
  nodeName: string
  clientName: string
  invoiceTypeList: string[]
  startDate: string
  endDate: string
  invoiceTimeStart?: string
  invoiceTimeEnd?: string
  status: string[]
  /** 1 express, 2 brought by the seller */
  logisticsType?: number
}

export interface InvoiceCenterBody {
  orderCode?: string
  clientName?: string
  projectName?: string
  status: number[]
}

/** An invoice application. Quick orders and the other kinds name many things differently. */
export interface ApplyInvoiceDetail {
  id: Id
  orderCode: string
  projectName?: string
  /** Project of the other kinds. */
  belongProjectName?: string
  belongProjectCode?: string
  projectCode?: string
  nodeName?: string
  /** Name of the node of a quick order. */
  invoiceName?: string
  directionalCompanyName?: string
  /** The other side of a quick order, and that of the other kinds. */
  companyName?: string
  clientName?: string
  region?: string
  regionName?: string
  address?: string
  invoiceTypeName?: string
  invoiceTaxRate?: Amount
  createTime?: string
  invoicePmtmoney?: Amount
  invoiceProportion?: Amount
  applyInvoicePmtmoney?: Amount
  applyInvoiceProportion?: Amount
  /** Who has applied: for quick orders, and for the other kinds. */
  applyInvoiceUserName?: string
  applyUserFullName?: string
  invoiceUserMobile?: string
  applyInvoiceUserMobile?: string
  applyUserMobile?: string
  /** Their account. */
  applyUserName?: string
  attachmentList?: FileInfo[]
  invoicedUserFullName?: string
  invoicedCompanyName?: string
  invoicedUserMobile?: string
  uploadInvoiceTime?: string
  logisticsTypeName?: string
  invoiceListId?: Id
  /** See `invoiceStatus` in utils/enumeration. */
  status: number
  statusName: string
}

export interface InvoiceRecordItem {
  invoiceCode: string
  amountIncludingTax: Amount
  taxRate?: Amount
}

interface InvoiceParcel {
  logisticsCompany?: string
  logisticsNo?: string
  recordDtoList?: InvoiceRecordItem[]
}

interface InvoicePapers {
  attachmentList?: (FileInfo & { id?: Id })[]
  /** Remark. */
  invoiceRecordNode?: string
  invoiceList?: { invoiceRecordNode?: string }[]
}

/** How an invoice was sent. Four calls give it in four shapes: each item lies in one of these fields. */
export interface InvoiceVoucher {
  /** 1 express, 2 brought by the seller */
  logisticsType?: number
  /** Pictures of the invoices. */
  uploadFileReturnDtoList?: FileInfo[]
  invoicePhotoList?: FileInfo[]
  logisticsList?: InvoiceParcel | InvoiceParcel[]
  invoiceInfoList?: InvoiceRecordItem[]
  logisticsCompany?: string
  logisticsNo?: string
  attachmentList?: (FileInfo & { id?: Id })[]
  invoiceRecord?: InvoicePapers
  invoiceRecordDto?: InvoicePapers
  note?: string
}

/** The seller's form for a voucher. Its lists travel to the two calls under different names. */
export interface InvoiceUploadVo {
  logisticsType: number
  logisticsCompanyId: Id
  logisticsCompanyCode: string
  logisticsCompany: string
  logisticsNo: string
  invoiceRecordNode?: string
  note?: string
  // orders of the other kinds
  uploadFileSaveVos?: FileInfo[]
  invoiceRecordSaveVoList?: InvoiceRecordItem[]
  accessoryList?: FileInfo[]
  invoiceProportionId?: Id
  invoiceListId?: Id
  // quick orders
  id?: Id
  invoicePhotoList?: FileInfo[]
  invoiceInfoList?: InvoiceRecordItem[]
  attachmentList?: FileInfo[]
}

export interface ApplyInvoiceBody {
  invoiceProportionId: Id
  bankName?: string
  taxNo?: string
  bankNo?: string
  invoicePhone?: string
  invoiceAddress?: string
  consigneeName?: string
  zipCode?: string
  addressDetails?: string
  consigneePhone?: string
  projectNodeName?: string
}
