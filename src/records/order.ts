import type { Amount, FileInfo, Id } from './basics'

/**
 * A row of the lists of orders: under way, finished, awaiting approval.
 * Quick orders name some things differently from the other kinds (subcontract, tender, offline).
 */
export interface OrderListRecord {
  id: Id
  /** Quick orders: 2 is bought through an agent. Other kinds of the seller: 1 offline, 2 subcontract, 3 tender. */
  orderType?: number
  // quick orders
  mingOrderCode?: string
  productName?: string
  delivery?: string
  isSignContractText?: string
  directionalCompanyName?: string
  /** That company is on the platform. */
  isPlatform?: boolean
  /** Bought through an agent. */
  isProxyMing?: boolean
  totalPrice?: Amount
  // the other kinds
  orderCode?: string
  clientName?: string
  seIndustry?: string
  projectTitle?: string
  regionName?: string
  pactMoney?: Amount
  saleUserName?: string
  orderStatusName?: string
  purchaseUserFullName?: string
  // tenders
  title?: string
  budget?: Amount
  // all
  projectName?: string
  projectCode?: string
  purchaseUserName?: string
}

/** A row of the order lists of the two centres, quick orders and projects alike. */
export interface CentreOrderItem extends OrderListRecord {
  createTime?: string
  createName?: string
  /** State of a quick order; `auditStatus` tells whose review a 4 waits for. */
  status?: number
  auditStatus?: number
  /** State of another order, and its review by the platform. */
  orderStatus?: number
  saasStatus?: number
  platformStatusName?: string
  saasStatusName?: string
  companyStatusName?: string
  companyName?: string
  createFullName?: string
  deliveryDay?: string
  /** 0 no choice, 1 pay first, 2 goods first */
  isDeliverType?: number
}

export interface OrderConsignee {
  consigneeUserName?: string
  consigneeUserPhone?: string
  consigneeUserRegion?: string
  /** Spelt so here, and with a capital A where the order itself holds it. */
  consigneeUseraddress?: string
}

export interface QuickOrderDetails {
  id?: Id
  mingOrderCode: string
  /** 1 an ordinary order, 2 bought through an agent */
  orderType?: number
  productName?: string
  totalPrice: Amount
  projectName?: string
  projectCode?: string
  delivery?: string
  clientName?: string
  createName?: string
  createTime?: string
  /** Days. */
  warrantyPeriod?: Amount
  /** 3: payments and invoices can be applied for. */
  companyStatus?: number
  companyStatusName?: string
  refuseReason?: string
  purchaseList?: FileInfo[]
  materialPriceList?: FileInfo[]
  priceSheetList?: FileInfo[]
  note?: string
  status: number
  auditStatus?: number
  statusName: string
  /** The company that the order is directed to is on the platform. */
  isPlatform?: boolean
  directionalCompanyName?: string
  directionalUserName?: string
  directionalUserMobileName?: string
  consigneeInfo?: OrderConsignee
  consigneeUserName?: string
  consigneeUserPhone?: string
  consigneeUserRegion?: string
  consigneeUserAddress?: string
}

/** What the buyer asked an agent to buy. */
export interface ReplaceDetails extends QuickOrderDetails {
  priceSheetFileList?: FileInfo[]
  contractFileList?: FileInfo[]
  materialPriceFileList?: FileInfo[]
}

/** What the agent bought. */
export interface ActualDetails {
  proxyProcureCompanyName: string
  proxyCompanyPeriod?: string
  proxyTotalPrice?: Amount
  untaxAmount?: Amount
  taxAmount?: Amount
  projectStatusStatementFileList?: FileInfo[]
  projectSalesContractFileList?: FileInfo[]
  supplierInformationFileList?: FileInfo[]
  securityInformationFileList?: FileInfo[]
  proxyProcureUser?: string
  proxyProcureUserPhone?: string
}

/** A subcontract, tender or offline order. */
export interface ProjectOrderDetails {
  id?: Id
  orderCode: string
  /** 1 offline, 2 subcontract, 3 tender */
  orderType?: number
  belongProjectName?: string
  seIndustry?: string
  projectName?: string
  projectCode?: string
  projectTitle?: string
  clientName?: string
  /** Days. */
  warrantyPeriod?: Amount
  regionName?: string
  pactMoney: Amount
  /** Shipping, final delivery and signing. */
  projectDeltime?: string
  projectEtime?: string
  projectStime?: string
  /** Review by the platform: 1 waits, 2 passed, 3 refused */
  saasStatus?: number
  saasStatusName?: string
  orderStatus: number
  orderStatusName: string
  /** Why it was refused. */
  orderStatusRemark?: string
  technologyFileList?: FileInfo[]
  contractFileList?: FileInfo[]
  effectiveCondition?: string
  note?: string
}

/** A project order after one change. */
export type OrderChangeVersion = Pick<ProjectOrderDetails, 'projectDeltime' | 'projectEtime' | 'technologyFileList' | 'contractFileList'>

export interface DirectionalCompany {
  supplierName: string
  isPlatform?: boolean
  userLinkName?: string
  userLinkPhone?: string
}

/** One level of an order's approval; of the people who handed it in only the names are given. */
export interface OrderFlowNode {
  sequence?: number
  /** 1 in progress, 2 passed, 3 expired */
  appStatus?: number
  users: { fullName: string; mobile: string; appStatus?: number }[]
}

/** How far the goods of a quick order have come. */
export interface ReceiveStatus {
  /** See `shipmentStatus` and `receiveStatus` in utils/enumeration. */
  deliveryStatus: number
  receivingStatus: number
  /** The receipt may be confirmed. */
  totalReceiveIcon: boolean
  /** When it is confirmed by itself. */
  timingEndTime?: string
}

export interface TenderPublication {
  id: Id
  status: number
  /** 1 a tender, else a business offer */
  publishType: number
  projectTitle: string
  region?: string
  industryName?: string
  baseSummary?: string
  browseNum?: Amount
  relatedPictureList?: FileInfo[]
  publishContacts?: string
  publishPhone?: string
  publishCompanyName?: string
  budget?: Amount
  endTime?: string
  technologicalInfo?: { technologicalProcess: string }[]
  attachmentList?: FileInfo[]
}

export interface CentreOrderFilter {
  /** Projects: 1 offline, 2 subcontract, 3 tender */
  orderType?: number
  orderCode?: string
  clientName?: string
  companyName?: string
  productName?: string
  projectName?: string
  regionName?: string[]
  saasStatus?: (number | string)[]
  statusList?: (number | string)[]
  createTimeStart?: string
  createTimeEnd?: string
}
