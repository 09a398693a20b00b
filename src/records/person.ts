import type { Amount, FileInfo, Flag, Id } from './basics'

/** The person who is logged in, as the gateway describes them; an empty record for a guest. */
export interface UserDto {
  id?: string
  consumerId?: string
  userName?: string
  /** Name as certified. */
  fullName?: string
  mobile?: string
  companyId?: string
  companyName?: string
  /** Certification of the person, see `authStatus` in utils/enumeration. */
  authStatus?: number
  address?: string
  /** Others name it when they join on this person's word. */
  invitationCode?: string
  roleIdList?: string[]
  /** A personal account, which stands for no real company. */
  isVirtual?: boolean
  [field: string]: unknown
}

/** 1 login, 2 registration, 3 change of the mobile number, 17 cancellation of the account */
export type SmsType = 1 | 2 | 3 | 17

/** The code that the user has typed, and the number that it was sent to. */
export interface SendSmsVo {
  phone: string
  type: SmsType
  code: string
}

/** What a phone tells about itself when it logs in. */
export interface LoginDevice {
  appId: 'qvra-mall'
  imei: string
  pushClientId: string
}

/** Opens a session; see `loginOrOutSaveData`. */
export interface LoginResult {
  token_type: string
  access_token: string
  userDto: UserDto
  /** The number that the session belongs to, after a registration. */
  mobile?: string
}

export interface Agreement {
  /** Rich text. */
  content: string
  title?: string
}

/** What the phone's face check says about the device: a record on Android, its JSON text on iOS. */
export type MetaInfo = string | object

/** Names one face check, from its start to its outcome. */
export type CertifyId = string

export interface FaceVerifyResult {
  /** 200 and 210: the faces match. */
  subCode: number
  /** The person as they are after the check. */
  userDto?: UserDto
  /** Failed comparisons so far: from 3 on people decide. */
  isFailFaceNum?: number
}

/** The same for the people who stand for a company. */
export interface CompanyFaceResult {
  subCode: number
  isFaceAuthFailNum?: number
}

/** Read off an ID card: name and number stand on the side with the portrait, the dates on that with the emblem. */
export interface IdCardText {
  fullName?: string
  expertsIdentityCard?: string
  startDate?: string
  endDate?: string
}

/** Certification of a person. */
export interface UserAuth {
  /** See `authStatus` in utils/enumeration. */
  authStatus: number
  fullName?: string
  /** Number of the ID card. */
  expertsIdentityCard?: string
  expertsEmail?: string
  /** The card never expires. */
  isLongTime?: boolean
  startDate?: string
  endDate?: string
  /** The side with the emblem. */
  identityPicture?: FileInfo
  /** The side with the portrait. */
  backIdentityPicture?: FileInfo
  authTime?: string
  rejectReasons?: string
}

/** Drafts leave out the pictures that are missing. */
export interface PersonAuthBody {
  isApp: true
  consumerId: Id
  backIdentityPicture?: FileInfo
  identityPicture?: FileInfo
  fullName: string
  expertsEmail: string
  expertsIdentityCard: string
  isLongTime: 0 | 1
  startDate: string
  endDate: string
}

/** The person in the company they act for. */
export interface UserDetails {
  /** "个人" for a user who belongs to no company. */
  companyName: string
  /** 3: the company is certified. */
  companyAuthStatus?: number
  /** See `roleTypeEnum` in utils/options. */
  roleTypes: number[]
  /** Names of the roles; holds "超级管理员" for the super administrator. */
  roleInfo: string
  belongCompanyList: MemberCompany[]
}

export interface MemberCompany {
  id: Id
  name: string
  /** Todos that wait there. */
  backCount?: Amount
  approvalCount?: Amount
}

export interface Invitation {
  fullName?: string
  mobile: string
  invitationCode: string
}

export interface CancelCheck {
  userList: { companyName?: string; roleInfo: string }[]
  /** Todos not handled yet. */
  wait: number
}

export interface ConsigneeAddress {
  id: Id
  consigneeName: string
  consigneePhone: string
  /** Province, city and area, joined by "/". */
  consigneeRegion: string
  firstAreaCode: string
  secondAreaCode: string
  thirdAreaCode: string
  areaCodeList?: string[]
  /** Street and number. */
  addressDetails: string
  isDefault: Flag
  zipCode?: string
}

export interface FeedbackRecord {
  id: Id
  /** Name of the account, for authors without a certified name. */
  createName: string
  createFullName?: string
  createTime: string
  questionTitle: string
  questionDescribe: string
  feedbackReplyList?: { id: Id; replyUserName: string; createTime: string; replyContent: string }[]
}

export interface RegisterBody {
  /** Empty without an invitation. */
  invitationCode: string
  sendSmsVo: SendSmsVo
  companyName: string
  appId: 'qvra-mall'
}
