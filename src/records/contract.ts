import type { Amount, FileInfo, Id } from './basics'

/** A row of the contracts under way and finished. */
export interface ContractListRecord {
  id: Id
  contractName: string
  contractCode: string
  signTory: string
  createTypeName?: string
  principalName?: string
  createTime: string
}

/** A row of the contracts that wait for an approval, or had one. */
export interface ContractApprovalItem {
  contractId: Id
  isInitiate?: boolean
  contractCode: string
  companyName?: string
  payBankCard?: string
  collectionName?: string
  collectionBankCard?: string
  companyBank?: string
  companyType?: string
  sumPrice?: Amount
}

export interface ContractMember {
  userId?: Id
  fullName: string
  mobilePhone?: string
  /** Number of the member's level. */
  sequence?: number
  /** 0 passed, 1 waits */
  passType?: number
}

export interface ContractRecord {
  id?: Id
  contractName: string
  contractCode: string
  createTime: string
  pageViewNumbers: Amount
  /** A picture of each page; sort by `sequence`. */
  contractFile: (FileInfo & { sequence: number })[]
  initiator?: ContractMember
  companyId: Id
  /** 1: the approval can be revoked, unless a seal status is 3. */
  platformAuditStatus?: number
  sealApplyStatus?: number
  nailSealApplyStatus?: number
  /** Own side: review of the contents, then of the seal. */
  contractApprove?: { userInfo: ContractMember[] }[]
  sealApprove?: { userInfo: ContractMember[] }[]
  /** Both sides; `signatoryType` 2 is the other one. A step that has not begun has no `passType`. */
  approvalInfo?: { signatoryType: number; passType?: number }[]
}

export interface ContractDetails {
  contractCode: string
  /** 1 quick, 2 project */
  orderType?: number
  /** 1 purchase, 2 sales, 3 other */
  contractType?: number
  companyName?: string
  creditCode?: string
  collectionName?: string
  collectionCreditCode?: string
}

export interface ContractComment {
  id: Id
  userId: Id
  fullName: string
  commentTime: string
  commentDetails: string
  commentInfoDto?: {
    userId: Id
    fullName: string
    /** Who is answered. */
    replyUserName: string
    commentTime: string
    commentDetails: string
  }[]
}

export interface InvoiceCommentBody {
  contractId: Id
  /** 1 a comment, 2 a reply */
  commentType: 1 | 2
  commentDetails: string
  contractCommentId: Id
  replyUserId: Id
}
