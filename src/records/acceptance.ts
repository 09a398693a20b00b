import type { Amount, FileInfo, Id } from './basics'
import type { DeliverTypeInfo, IdAndNum, SendData } from './delivery'

/** A material under acceptance, with the quantities that the step knows. */
export interface AcceptRow {
  id: Id
  asnCode?: string
  projectCode?: string
  deliverablesCode?: string
  deliverablesUnifyName?: string
  deliverablesName: string
  deliverablesBrand?: string
  deliverablesModel?: string
  deliverablesUnit?: string
  receiveNum?: Amount | null
  /** Accepted as good. */
  checkNum?: Amount | null
  checkAbnormalNum?: Amount | null
  /** Received, in the lists of what went wrong. */
  confirmReceiptNum?: Amount | null
  errNum?: Amount | null
  appealsNum?: Amount | null
  replenishedNum?: Amount | null
  confirmReceiptTime?: string
  acceptErrTime?: string
  deliverNote?: string
  note?: string
}

/** 1 acceptance, 2 pre-acceptance */
export type AcceptanceType = 1 | 2

/** Papers for an acceptance, or the buyer's judgement of them. */
export interface AcceptanceMaterialBody {
  acceptanceType: AcceptanceType
  acceptanceMessage: string
  acceptanceFileList: FileInfo[]
}

/** A list of groups: the acceptance, the pre-acceptance. */
export interface AcceptanceGroup {
  acceptanceType: AcceptanceType
  acceptanceRecordInfo: {
    /** 1 the buyer's side, 2 the seller's */
    uploadType: number
    principal: string
    feedbackMessage: string
    /** 1 passed, 2 refused, 3 papers handed in, 4 papers added */
    feedbackResult: number
    feedbackTime: string
    feedbackFileList?: FileInfo[]
  }[]
}

export interface LevelRecord {
  deliverablesList: AcceptRow[]
  checkFeedbackDetailDtoList: {
    /** 1 buyer, 2 seller */
    feedBackRole: number
    createTime: string
    createName: string
    /** How it is handled. */
    acceptanceStatus: number
    note?: string
    deliverTypeInfoJsonDtos?: (SendData & { sendType?: number })[]
    asnStatus?: number
    fileList?: FileInfo[]
  }[]
}

export interface ConfirmAcceptBody {
  id: Id
  idAndNumVoList: IdAndNum[]
  isPass: boolean
  errType?: number | string
  errNote?: string
  fileList?: FileInfo[]
}

export interface ConfirmAcceptResult {
  /** 1 all accepted, 2 some, 3 some marked as abnormal, 4 feedback sent */
  resultType: number
  num: Amount
  unit: string
  otherNum: Amount
}

export interface AcceptFeedback {
  /** 1 make up the quantity, 2 concession, 3 cancel the order, 4 other */
  errType: number
  procurementCompanyName: string
}

export interface AcceptAppealBody {
  id: Id
  operateType: 3
  operateNumList: IdAndNum[]
  longText?: string
  fileList: FileInfo[]
}

export interface AcceptSupplyBody {
  todoId: Id
  idAndNumVoList: IdAndNum[]
  deliverTypeInfoVo: DeliverTypeInfo
  isCheck: boolean
}

export interface AcceptSupplyResult {
  asnId: Id
  asnCode: string
  /** 1 sent again, 2 prepared */
  sendStatus: number
}
