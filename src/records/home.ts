import type { Amount, FileInfo, Id } from './basics'
import type { InvoiceTitleDto } from './trade'

export interface MessageRecord {
  id: Id
  messageContent: string
  createTime: string
  /** 0: unread. */
  isRead: boolean
  /** 1: it brings a business card. */
  isCard: boolean
}

export interface MessageFilter {
  /** Number of a workbench, or empty for all. */
  clientId: string
  companyId: Id
  userId: Id
  isDelete: false
  isRead?: boolean
}

export interface AnnouncementRecord {
  id: Id
  announcementTitle: string
  announcementContent: string
  /** 1: urgent. */
  announcementType: number
  isRead?: boolean
  createTime: string
}

/** A piece of news. */
export interface Article {
  id: Id
  informationTitle: string
  /** HTML */
  informationContent: string
  coverUrl?: string
  createTime: string
}

export interface BusinessCard {
  fullName: string
  mobile: string
  roleName?: string
  expertsEmail?: string
  userAddress?: string
  companyName?: string
  invoiceTitleDto?: Partial<InvoiceTitleDto>
}

export interface HelpCategory {
  id?: Id
  name: string
  children?: { id: Id; name: string }[]
}

export interface HelpArticle {
  id: Id
  titleName: string
  /** HTML */
  contentPhone: string
  /** How often it has been read. */
  num?: Amount
  updateTime?: string
}

/** Where the todo card (type 1) and the approval card (type 2) stand: 1 left, 2 right. */
export interface CardSequence {
  type: number
  sequence: number
}

export interface ScanResult {
  /** 20000: the code waits for its login; 30000: logged in. */
  statusCode: number
  /** Why the code is not accepted. */
  statusCodeName?: string
}

/** A tender notice or a business opportunity in the public list. */
export interface TransactionProject {
  id: Id
  title: string
  /** Deadline. */
  endTime: string
  status: number
  statusName?: string
  browseNum: Amount
  contactNum: Amount
  region: string
  baseSummary: string
}

export interface TransactionFilter {
  /** 1 tender notices, 2 business opportunities */
  publishType: number
  industryList?: Id[]
  regionList?: string[]
  searchInfo?: string
  statusList?: number[]
  createStartDate?: string
  createEndDate?: string
}

export interface TransactionProjectDetail extends TransactionProject {
  codeNumber?: string
  companyId: Id
  publishType: number
  industryName?: string
  relatedPictureList?: FileInfo[]
  /** The user may see how to reach the publisher. */
  isShowContracts?: boolean
  /** The user has asked to be put in touch. */
  isShowPublisher?: boolean
  publishContacts?: string
  publishPhone?: string
  publishCompanyName?: string
  publishCompanyAddress?: string
  customerName?: string
  contacts?: string
  phone?: string
  budget?: Amount
  technologicalInfo?: { technologicalProcess: string }[]
  attachmentList?: FileInfo[]
}

/** A bid on the user's tender. */
export interface BidRecord {
  id: Id
  companyName: string
  createTime: string
  /** 2: has won. */
  publishCompanyStatus: number
  /** Only with the tender of an order; elsewhere they are asked for one by one. */
  tenderFileList?: FileInfo[]
  publishMoney?: Amount
  /** Delivery time, only with the tender of an order. */
  publishDate?: string
  tenderUserName?: string
  tenderUserPhone?: string
}

/** A person who would like to take part in the user's published business. */
export interface DockingParticipant {
  id: Id
  publishCompanyUser: string
  regionName: string
  mobile: string
  belongCompany: string
  createTime: string
  /** 2: is the contact. */
  publishCompanyStatus: number
}

/** What the platform offers (type 6), or what it helps against (type 1). */
export interface PlatformEntry {
  name: string
  iconImg?: string
  des?: string
  content?: string
}

export type SortOrder = 'asc' | 'desc' | ''

/** A tender or a business of the user, or one that they take part in. */
export interface MyBiddingItem {
  id: Id
  title: string
  createTime: string
  /** 1 waits for its review, 2 refused, 3 under way, 4 finished, 5 expired */
  status: number
  industryName?: string
  region?: string
  endTime?: string
  /** Until when one may apply. */
  endClientTime?: string
  /** The publisher. */
  companyName?: string
  customerName?: string
  budget?: Amount
}
