import type { Amount, Flag, Id } from './basics'

/** A person who may approve, or does. The flows give the phone number under either name. */
export interface ApprovalSignatory {
  userId: Id
  fullName: string
  id?: Id | null
  mobile?: string
  mobilePhone?: string
  companyId?: Id
  roleName?: string
  /** Cannot be exchanged when a contract is handed in. */
  isLock?: boolean
}

/** One level of an approval flow. Each flow has its own name for the members, and for the switch of the automatic approval. */
export interface ApprovalNode {
  /** From 1. */
  sequence?: number
  /** The largest amount that this level may approve. */
  appMoney?: Amount | null
  /** No upper limit. */
  isMaximum?: boolean
  /** Members, in the flows of orders and of finance. */
  users?: ApprovalSignatory[]
  /** Members, in the flows of seals and of contracts. */
  userInfo?: ApprovalSignatory[]
  /** Members, in the flow of invoices. */
  userInfoDtoList?: ApprovalSignatory[]
  isPass?: Flag
  isAutoAudit?: boolean
}

export interface ApprovalSeal {
  id?: Id | null
  sealId: Id
  imageUrl?: string
  /** Chosen for the flow. */
  checkStatus?: Flag
}

/** The last level holds the final approver. */
export interface SealApproval {
  data: ApprovalNode[]
  ids: ApprovalSeal[]
  isPass?: Flag
}

export interface SealApprovalBody extends SealApproval {
  approvalSetType?: 3
  /** 1 purchase, 2 sales, 3 other contracts */
  sealAuditType?: number
}

export interface ContractApproval {
  auditorUsers: ApprovalNode[]
  /** Who gets a copy. */
  copyUsers?: ApprovalSignatory[] | null
}

/** A person in the course of an approval. */
export interface ApprovalStepUser {
  fullName: string
  /** 1 waits, 2 passed, 3 refused */
  passType?: number
  createTime?: string
}

export interface ApprovalInitiator {
  fullName: string
  roleName?: string
  createTime?: string
}

export interface InvoiceApproval {
  initiator: ApprovalInitiator
  approvelList: { passType: number; appMoney?: Amount | null; isMaximum?: boolean; userInfo: ApprovalStepUser[] }[]
}

/** The course of an order's approval. */
export interface OrderFlow {
  placeUserName: string
  placeOrderTime: string
  roleName: string
  directionalCompanyName: string
  mingOrderCode: string
  orderApprovalUserDtos: {
    /** 1 passed, 2 in approval, else waiting */
    isPass: number
    isMaximum?: boolean
    appMoney?: Amount | null
    /** `isApproval` false with a time: passed by itself. */
    subAuditUserDtos: { approvalUserName: string; approvalTime?: string; isApproval?: boolean }[]
  }[]
}

/** The course of a seal application. */
export interface SealFlow {
  /** The contract. */
  id: Id
  /** 1 purchase, 2 sales, 3 other */
  contractType: number
  initiator: ApprovalInitiator
  sealApprove: {
    /** 2 passed, 3 in approval, else waiting */
    passType: number
    sequence: number
    appMoney?: Amount | null
    isMaximum?: boolean
    /** `userAuditStatus` 1 passed, 2 passed by itself */
    userInfo: { fullName: string; auditDate?: string; userAuditStatus?: number }[]
  }[]
}

/** One setting for each kind of contract that is to be saved. */
export interface SealApprovalSaveBody {
  purchase?: SealApprovalBody
  /** Sales. */
  market?: SealApprovalBody
  other?: SealApprovalBody
  /** The todo that asked for it. */
  agentId?: Id
}

export interface ContractApprovalSaveBody {
  /** 1 purchase, 2 sales, 3 other contracts */
  contractApprovalType: number | string
  data: ContractApproval & { confirmOrder: null }
}
