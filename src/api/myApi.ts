import type {
  BelongCompanyItem,
  BidRecord,
  CancelCheck,
  CompanyAuthRecord,
  CompanyData,
  ConsigneeAddress,
  DockingParticipant,
  FeedbackRecord,
  FileInfo,
  Id,
  Invitation,
  MyBiddingItem,
  SmsType,
  UserDetails,
  UserDto,
} from '@/records'
import { PUBLIC, get, getPlain, optionsMiddle, pageOnly, post, postEmpty } from './define'

export const myApi = {
  // The person
  /** 1 not registered, 2 not certified, 3 certified */
  authStatusByPhone: get('/qvra-user/web/mobile/select/consumer/status?mobile', PUBLIC).number(),
  userInfo: getPlain('/qvra-user/mobile/user/get/current/userInfo').record<UserDto>(),
  userInfoData: postEmpty('/qvra-user/mobile/user/select/user/details').record<UserDetails>(),

  // Companies
  companyDetail: get('/qvra-user/mobile/myAuthentication/select/company/auth/detail?companyId').record<CompanyData>(),
  companyAuthList: get('/qvra-user/mobile/myAuthentication/select/company/auth/list?pageSize&pageNum').page<CompanyAuthRecord>(),
  useAuthCompanyInfo: get('/qvra-user/mobile/myAuthentication/select/company/auth/info?consumerId').record<{ companyInfoDtoList?: { id: Id; name: string }[] }>(),
  /** How many further documents the company is asked for. */
  remindNum: get('/qvra-user/mobile/auth/select/remind/num?companyId').number(),
  companyList: get('/qvra-user/mobile/company/select/belongcompany/list?pageSize&pageNum').page<BelongCompanyItem>(),
  setDefaultCompany: get('/qvra-user/mobile/company/set/company/default?id'),
  joinCompanySelectList: post<{ companyName: string }>('/qvra-user/mobile/company/select/all').list<{ id: Id; name: string }>(),
  joinCompany: post<{ companyId: Id; companyName: string; joinReason: string }>('/qvra-user/mobile/company/apply/join/company'),

  // Addresses
  consigneeList: getPlain('/qvra-user/mobile/consignee/select/consigneeList/all').list<ConsigneeAddress>(),
  addressDetail: get('/qvra-user/mobile/consignee/select/consigneeInfo?id').record<ConsigneeAddress>(),
  addAddress: post<Omit<ConsigneeAddress, 'id'>>('/qvra-user/mobile/consignee/save/info'),
  updateAddress: post<ConsigneeAddress>('/qvra-user/mobile/consignee/update/info'),
  removeAddress: post<{ idList: Id[] }>('/qvra-user/mobile/consignee/remove/info'),

  // Console and invitation
  /** Keys of the workbenches that the user may enter. */
  consoleInfo: get('/qvra-user/mobile/user/template/relation/select/user/app/info?userId').list<string>(),
  invitationData: getPlain('/qvra-user/mobile/user/get/current/invitation/message').record<Invitation>(),

  // Feedback
  addFeedback: post<{ questionTitle: string; questionDescribe: string; questionType: 1; isPublic: false }>('/qvra-user/mobile/feedback/create'),
  getFeedbackList: pageOnly('/qvra-user/mobile/feedback/select/page/list/by/curr/user?pageSize&pageNum').page<FeedbackRecord>(),
  getFeedbackDetails: get('/qvra-user/mobile/feedback/details?id={}').record<FeedbackRecord>(),

  // Cancelling the account
  /** Only tells what stands in the way. */
  applyCancelAccount: getPlain('/qvra-user/mobile/user/logout/apply').record<CancelCheck>(),
  applyCancelSendSms: post<{ phone: string; type: SmsType }>('/qvra-user/send'),
  applyCancelSubmit: post<{ phone: string; code: string; type: SmsType }>('/qvra-user/mobile/user/logout/commit'),

  // Bids and tenders
  /** Not empty: the user has one of these roles. */
  roleInfoData: post<{ companyId: Id; idList: Id[]; roleTypeList: number[] }>('/qvra-user/mobile/companyRole/select/role/list/by/condition/fillAdmin').list<unknown>(),
  bidsData: pageOnly('/qvra-project-server/mobile/myBidding/select/page/info?pageSize&pageNum').page<MyBiddingItem>(),
  issuelData: optionsMiddle('/qvra-project-server/mobile/myBidding/select/page/list?pageSize&pageNum').page<MyBiddingItem>(),
  participationBidData: optionsMiddle('/qvra-project-server/mobile/myBidding/publishList/select/page/info?pageSize&pageNum').page<MyBiddingItem>(),
  participationProfessionalData: optionsMiddle('/qvra-project-server/mobile/myBidding/otherExceptionHandlerserviceList/select/page/info?pageSize&pageNum').page<MyBiddingItem>(),
  tenderData: get('/qvra-project-server/mobile/myBidding/select/tender/info?pageSize&pageNum&id').page<BidRecord>(),
  tenderInfo: get('/qvra-project-server/mobile/myBidding/select/bids?id').list<FileInfo>(),
  onAccessData: get('/qvra-project-server/mobile/myBidding/onAccess/select/info/list?id').list<DockingParticipant>(),
  /** Makes the participant the contact. */
  contactPerson: get('/qvra-project-server/mobile/myBidding/edit/onAccess?id'),
  confirmTheBid: post<{ publishId: Id; publishListId: Id }>('/qvra-project-server/mobile/Bidding/confirm'),
  /** Asks to be put in touch. */
  applyforConnection: get('/qvra-project-server/mobile/myBidding/apply/docking?id'),

  // Others
  companyDetailById: get('/qvra-user/mobile/company/select/company/details?id={companyId}'),
  userInfoById: get('/qvra-user/admin/user/details?id'),
  myBiddingScreen: getPlain('/qvra-project-server/mobile/myBidding/queryLike'),
}
