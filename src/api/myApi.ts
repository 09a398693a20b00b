import { PUBLIC, get, getPlain, optionsMiddle, pageOnly, post, postEmpty } from './define'

export const myApi = {
  // The person
  authStatusByPhone: get('/qvra-user/web/mobile/select/consumer/status?mobile', PUBLIC),
  userInfo: getPlain('/qvra-user/mobile/user/get/current/userInfo'),
  userInfoData: postEmpty('/qvra-user/mobile/user/select/user/details'),

  // Companies
  companyDetail: get('/qvra-user/mobile/myAuthentication/select/company/auth/detail?companyId'),
  companyAuthList: get('/qvra-user/mobile/myAuthentication/select/company/auth/list?pageSize&pageNum'),
  useAuthCompanyInfo: get('/qvra-user/mobile/myAuthentication/select/company/auth/info?consumerId'),
  remindNum: get('/qvra-user/mobile/auth/select/remind/num?companyId'),
  companyList: get('/qvra-user/mobile/company/select/belongcompany/list?pageSize&pageNum'),
  setDefaultCompany: get('/qvra-user/mobile/company/set/company/default?id'),
  joinCompanySelectList: post('/qvra-user/mobile/company/select/all'),
  joinCompany: post('/qvra-user/mobile/company/apply/join/company'),

  // Addresses
  consigneeList: getPlain('/qvra-user/mobile/consignee/select/consigneeList/all'),
  addressDetail: get('/qvra-user/mobile/consignee/select/consigneeInfo?id'),
  addAddress: post('/qvra-user/mobile/consignee/save/info'),
  updateAddress: post('/qvra-user/mobile/consignee/update/info'),
  removeAddress: post('/qvra-user/mobile/consignee/remove/info'),

  // Console and invitation
  consoleInfo: get('/qvra-user/mobile/user/template/relation/select/user/app/info?userId'),
  invitationData: getPlain('/qvra-user/mobile/user/get/current/invitation/message'),

  // Feedback
  addFeedback: post('/qvra-user/mobile/feedback/create'),
  getFeedbackList: pageOnly('/qvra-user/mobile/feedback/select/page/list/by/curr/user?pageSize&pageNum'),
  getFeedbackDetails: get('/qvra-user/mobile/feedback/details?id={}'),

  // Cancelling the account
  applyCancelAccount: getPlain('/qvra-user/mobile/user/logout/apply'),
  applyCancelSendSms: post('/qvra-user/send'),
  applyCancelSubmit: post('/qvra-user/mobile/user/logout/commit'),

  // Bids and tenders
  roleInfoData: post('/qvra-user/mobile/companyRole/select/role/list/by/condition/fillAdmin'),
  bidsData: pageOnly('/qvra-project-server/mobile/myBidding/select/page/info?pageSize&pageNum'),
  issuelData: optionsMiddle('/qvra-project-server/mobile/myBidding/select/page/list?pageSize&pageNum'),
  participationBidData: optionsMiddle('/qvra-project-server/mobile/myBidding/publishList/select/page/info?pageSize&pageNum'),
  participationProfessionalData: optionsMiddle(
    '/qvra-project-server/mobile/myBidding/otherExceptionHandlerserviceList/select/page/info?pageSize&pageNum',
  ),
  tenderData: get('/qvra-project-server/mobile/myBidding/select/tender/info?pageSize&pageNum&id'),
  tenderInfo: get('/qvra-project-server/mobile/myBidding/select/bids?id'),
  onAccessData: get('/qvra-project-server/mobile/myBidding/onAccess/select/info/list?id'),
  contactPerson: get('/qvra-project-server/mobile/myBidding/edit/onAccess?id'),
  confirmTheBid: post('/qvra-project-server/mobile/Bidding/confirm'),
  applyforConnection: get('/qvra-project-server/mobile/myBidding/apply/docking?id'),

  // Others
  companyDetailById: get('/qvra-user/mobile/company/select/company/details?id={companyId}'),
  userInfoById: get('/qvra-user/admin/user/details?id'),
  myBiddingScreen: getPlain('/qvra-project-server/mobile/myBidding/queryLike'),
}
