import type { FileInfo, Flag, Id } from './basics'

/** Certification of a company. */
export interface CompanyData {
  id: Id
  name: string
  creditCode?: string
  address?: string
  /** See `authStatus` in utils/enumeration. */
  authStatus: number
  authStatusName?: string
  companyAuthTime?: string
  /** Why it was refused. */
  reason?: string
  /** 3: the user may make this company their default one. */
  authUserStatus?: number
  isDefault?: Flag
  /** 1 others, 2 held by the Tarvex group, 3 held by Quvera */
  companyNature?: number
  /** Business licence. */
  imageUrlType?: FileInfo
  /** Power-of-attorney letter. */
  legalAuthorization?: FileInfo
  auxiliaryData?: FileInfo[]
}

/** Drafts leave out the files that are missing. */
export interface CompanyAuthBody {
  isApp: true
  phoneNumber: string
  companyId: Id
  consumerId: Id
  name: string
  companyNature: number | ''
  /** Business licence. */
  creditFile?: FileInfo
  /** Power-of-attorney letter. */
  legalAuthorization?: FileInfo
  auxiliaryData?: FileInfo[]
  /** The further documents again, when the gateway has asked for them. */
  otherFiles?: FileInfo[]
}

/** One step in the history of a company's certification. */
export interface CompanyAuthRecord {
  companyName: string
  status: number
  statusName: string
  creditCode: string
  companyNatureName: string
  createTime: string
  companyAuthTime?: string
}

/** The people of a power-of-attorney letter: "supertube" is the super administrator, "authority" grants the rights. */
export interface AuthBookInfo {
  companyName: string
  supertubeName?: string
  supertubePhone?: string
  supertubeIdentityCard?: string
  authorityName?: string
  authorityPhone?: string
  authorityIdentityCard?: string
}

export interface AuthBookBody {
  companyName: string
  supName: string
  superPhone: string
  supIdCard: string
  authName: string
  authIdCard: string
  authPhone: string
  companyId: Id
  isApp: true
}

export interface BelongCompanyItem {
  companyId: Id
  companyName: string
  isDefault: Flag
  /** See `authStatus` in utils/enumeration. */
  status: number
  statusName: string
}

export interface UserRecord {
  /** The member's id in the company. */
  id: Id
  consumerId: Id
  fullName: string
  mobile: string
  /** Names of the roles. */
  roleInfo?: string
  userDuties?: string
  referralCode?: string
  invitationCode?: string
  authStatus: number
  authStatusName: string
  createName?: string
  createTime: string
}

export interface JoinUserRecord {
  id: Id
  fullName: string
  mobile: string
  referralCode?: string
  invitationCode?: string
  joinReason?: string
  /** 1 waits for the company, 2 accepted, 3 refused */
  joinStatus: number
  createName?: string
  createTime: string
}

export interface InvitationRecord {
  fullName: string
  phone: string
  referralCode?: string
  invitationCode?: string
  joinStatus: '待加入' | '已加入' | '已失效'
  createName?: string
  createTime: string
}

export interface MemberDetails {
  userName: string
  fullName?: string
  mobile: string
  roleName?: string
  companyName: string
  createTime: string
  createName?: string
  /** 0: disabled. */
  status: number
  authStatus: number
  authStatusName: string
}

export interface MemberCertification {
  fullName?: string
  expertsIdentityCard?: string
  mobile: string
  isUploadIdentity?: boolean
  identityCardStartDate?: string
  identityCardEndDate?: string
  authStatus: number
  authStatusName: string
  authTime?: string
  isAuthFace?: boolean
}

export interface RoleRecord {
  id: Id
  roleName: string
  roleUserType?: number
  createTime?: string
}

/** An application on the user's worktable. */
export interface ApplicationItem {
  applicationId: Id
  applicationName: string
  applicationType: number | string
  imgUrl: string
  /** Address of a page, with its query. */
  redirectUrl: string
  sort: number
}

/** An application that can be put there. */
export type CatalogueItem = Omit<ApplicationItem, 'applicationId'> & { id: Id }

/** The company's approval of a seal, and the seals for the service contract. */
export interface CompanySeal {
  id: Id
  sealName: string
  sealImgUrl: string
}

/** A contract between the platform and the company. */
export interface SentContract {
  tmpCttInfoId: Id
  tmpCttName: string
  /** 1 being signed, 2 signed, 3 needs no signature */
  signStatus: number
  signName?: string
  signTime?: string
}
