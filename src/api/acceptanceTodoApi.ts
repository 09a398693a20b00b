/*
 * Describes the gateway calls behind acceptance to-dos: handing in papers, confirming quantities,
 * settling abnormal deliveries, and joining a company or signing its service contract. An entry is
 * a declaration built once, when the module loads, from a method, a path and the types of its body
 * and result; the helpers of define turn that into something a page can call. The table keeps no
 * state and enforces no order between calls, so the page has to carry the order, to-do or record
 * id from one step to the next. The types vanish at run time, so a wrong one here shows up only in
 * the page that reads the answer.
 */
import type {
  AcceptanceGroup,
  AcceptanceMaterialBody,
  AcceptAppealBody,
  AcceptFeedback,
  AcceptRow,
  AcceptSupplyBody,
  AcceptSupplyResult,
  CompanySeal,
  ConfirmAcceptBody,
  ConfirmAcceptResult,
  FileInfo,
  Id,
  IdAndNum,
  LevelRecord,
  LogCompany,
  SentContract,
} from '@/records'
import { get, getUnread, post } from './define'

/**
 * A get path ends in the bare names of its query parameters: "?orderId&acceptanceType" stands for
 * two values that are given with the call, so renaming one there changes the request. A post names
 * its body as a type instead. The ending tells the shape of the answer, list for rows and record
 * for a single object; where neither stands, as in upVoucher, no result type is declared. numbers
 * names body fields and is set per entry, not per path: dealtAcceptAbnormal and acceptanceAbnormal
 * share one address, yet only the second has it for id. signSeal changes something although it is
 * a get, so it must not be repeated or fetched ahead like a query.
 */
export const acceptanceTodoApi = {
  // Papers for an acceptance
  getFiels: get('/qvra-work-server/mobile/common/query/contract/business/info?orderId').list<FileInfo>(),
  getAcceptFile: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance?orderId&acceptanceType').list<FileInfo>(),
  projectRecord: get('/qvra-work-server/mobile/acceptance/todo/query/project/acceptance/record?orderId').list<AcceptanceGroup>(),
  levalAccceptRecord: get('/qvra-work-server/mobile/acceptance/todo/check/standard/record/feedBack/select?todoId').record<LevelRecord>(),
  upInformation: post<AcceptanceMaterialBody & { orderId: Id }>('/qvra-work-server/mobile/acceptance/todo/upload/acceptance/information'),
  supplyInformation: post<AcceptanceMaterialBody & { backLogId: Id }>('/qvra-work-server/mobile/acceptance/todo/replenish/acceptance/information'),
  purchaseAccept: post<AcceptanceMaterialBody & { orderId: Id; isPassAcceptance: boolean }>('/qvra-work-server/mobile/acceptance/todo/send/acceptance/information'),

  // Accepted quantities
  searchMaterialInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/material/list?todoId').list<AcceptRow>(),
  confirmAccept: post<ConfirmAcceptBody>('/qvra-work-server/mobile/acceptance/todo/confirm/acceptance').numbers('id').record<ConfirmAcceptResult>(),
  searchFeedbackInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/feedback/by/id?id').record<AcceptFeedback>(),
  dealtAcceptAbnormal: post<{ id: Id; operateType: 1 | 2 | ''; longText: string }>('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/abnormal'),
  acceptanceAbnormal: post<AcceptAppealBody>('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/abnormal').numbers('id'),

  // Abnormal acceptance
  searchAbnormalInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/abnormal?todoId').list<AcceptRow>(),
  acceptSupply: post<AcceptSupplyBody>('/qvra-work-server/mobile/acceptance/todo/acceptance/anomalies/reissue').numbers('todoId').record<AcceptSupplyResult>(),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company').list<LogCompany>(),
  upVoucher: post<{ todoId: Id; longText?: string; fileList: FileInfo[] }>('/qvra-work-server/mobile/acceptance/todo/upload/dispose/voucher').numbers('todoId'),
  confirmDealtWay: post<{ id: Id; isPass: boolean; overruleReason?: string; fileList?: FileInfo[] }>('/qvra-work-server/mobile/acceptance/todo/confirm/other/abnormal/dispose/manner').numbers('id'),
  successPage: get('/qvra-work-server/mobile/acceptance/todo/query/jump/need/info?todoId').record<{ companyName: string }>(),
  aupplyAcceptInfo: post<{ id: Id; operateType: 1 | 2; longText?: string; fileList: FileInfo[] }>('/qvra-work-server/mobile/acceptance/todo/supplement/acceptance/material').numbers('id'),
  searchMat90: get('/qvra-work-server/mobile/acceptance/todo/query/complaint/material/list?todoId').list<AcceptRow>(),
  upAppealAccept: post<{ id: Id; operateType: 1 | 2; numList: IdAndNum[]; longText: string; fileList: FileInfo[] }>('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/complaint').numbers(
    'id',
  ),

  // Joining a company, and the service contract
  confirmCompany: post<{ id: Id; isConfirm: boolean; refuseReason: string }>('/qvra-user/mobile/companyUser/audit/todo').record<{ fullName: string; mobile: string }>(),
  getUnsignFile: get('/qvra-work-server/mobile/tmp/contract/downloadPdf/unSigned?tmpCttInfoId').record<FileInfo>(),
  companySeal: get('/qvra-work-server/mobile/tmp/contract/todo/select/seal/byCompanyId?companyId').list<CompanySeal>(),
  /** Signs the contract. */
  signSeal: get('/qvra-work-server/mobile/tmp/contract/todo/todo/sign/consumer?businessId&sealId'),
  getSignRecode: get('/qvra-work-server/mobile/tmp/contract/selectSentByCompanyId?companyId').list<SentContract>(),
}
