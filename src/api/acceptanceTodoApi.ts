import { get, getUnread, post } from './define'

export const acceptanceTodoApi = {
  // Acceptance material
  getFiels: get('/qvra-work-server/mobile/common/query/contract/business/info?orderId'),
  getAcceptFile: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance?orderId&acceptanceType'),
  projectRecord: get('/qvra-work-server/mobile/acceptance/todo/query/project/acceptance/record?orderId'),
  levalAccceptRecord: get('/qvra-work-server/mobile/acceptance/todo/check/standard/record/feedBack/select?todoId'),
  upInformation: post('/qvra-work-server/mobile/acceptance/todo/upload/acceptance/information'),
  supplyInformation: post('/qvra-work-server/mobile/acceptance/todo/replenish/acceptance/information'),
  purchaseAccept: post('/qvra-work-server/mobile/acceptance/todo/send/acceptance/information'),

  // Accepted quantities
  searchMaterialInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/material/list?todoId'),
  confirmAccept: post('/qvra-work-server/mobile/acceptance/todo/confirm/acceptance'),
  searchFeedbackInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/feedback/by/id?id'),
  dealtAcceptAbnormal: post('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/abnormal'),
  acceptanceAbnormal: post('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/abnormal'),

  // Abnormal acceptance
  searchAbnormalInfo: get('/qvra-work-server/mobile/acceptance/todo/query/acceptance/abnormal?todoId'),
  acceptSupply: post('/qvra-work-server/mobile/acceptance/todo/acceptance/anomalies/reissue'),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company'),
  upVoucher: post('/qvra-work-server/mobile/acceptance/todo/upload/dispose/voucher'),
  confirmDealtWay: post('/qvra-work-server/mobile/acceptance/todo/confirm/other/abnormal/dispose/manner'),
  successPage: get('/qvra-work-server/mobile/acceptance/todo/query/jump/need/info?todoId'),
  aupplyAcceptInfo: post('/qvra-work-server/mobile/acceptance/todo/supplement/acceptance/material'),
  searchMat90: get('/qvra-work-server/mobile/acceptance/todo/query/complaint/material/list?todoId'),
  upAppealAccept: post('/qvra-work-server/mobile/acceptance/todo/dispose/acceptance/complaint'),

  // Joining a company, and the service contract
  confirmCompany: post('/qvra-user/mobile/companyUser/audit/todo'),
  getUnsignFile: get('/qvra-work-server/mobile/tmp/contract/downloadPdf/unSigned?tmpCttInfoId'),
  companySeal: get('/qvra-work-server/mobile/tmp/contract/todo/select/seal/byCompanyId?companyId'),
  signSeal: get('/qvra-work-server/mobile/tmp/contract/todo/todo/sign/consumer?businessId&sealId'),
  getSignRecode: get('/qvra-work-server/mobile/tmp/contract/selectSentByCompanyId?companyId'),
}
