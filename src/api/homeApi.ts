import { filterFirst, get, getPlain, optionsMiddle, post, postEmpty, postUnread } from './define'

export const homeApi = {
  // Home
  guideData: getPlain('/qvra-finance-center/web/indexCarousel/mobile/all'),
  swiperData: get('/qvra-project-server/web/mainIndex/select/mobile/index?appId&path'),
  platformData: get('/qvra-user/web/mobile/select?type'),
  platformDataApp: get('/qvra-user/web/mobile/select/tools?type'),
  introductionData: get('/qvra-user/web/mobile/query/operation/introduction/carouse?appId&path'),
  captionsRoll: get('/qvra-user/mobile/main/index/L1/query/captionsRoll?lastId&querySize'),
  informationData: filterFirst('/qvra-user/mobile/main/index/L1/query/article/page?pageSize&pageNum'),
  informationDetails: get('/qvra-user/mobile/main/index/L1/query/article/detail?id'),
  noticeWarn: getPlain('/qvra-user/mobile/announcement/query/urgencyAnnouncement'),
  knowNotice: get('/qvra-user/mobile/announcement/close/announcement?id'),

  // Messages and notices
  noMessageNum: post('/qvra-user/mobile/message/query/notRead/message/count'),
  noNoticeNum: getPlain('/qvra-user/mobile/announcement/query/count'),
  companyNature: get('/qvra-user/mobile/message/select/companyId/nature?companyId'),
  messagePageData: filterFirst('/qvra-user/mobile/message/query/message/by/page?pageSize&pageNum'),
  announcementData: filterFirst('/qvra-user/mobile/announcement/query/announcement/page/list?pageSize&pageNum'),
  messageIsRead: get('/qvra-user/mobile/message/query/message/details?id'),
  announcementDetails: get('/qvra-user/mobile/announcement/select/announcement/query?id'),
  messageSetRead: postEmpty('/qvra-user/mobile/message/update/read/all/message'),
  noticeSetRead: getPlain('/qvra-user/mobile/announcement/sign/has/read'),
  messageDataIsRead: post('/qvra-user/mobile/message/update/have/read'),
  messageDataNotRead: post('/qvra-user/mobile/message/update/have/notRead'),
  messageDataDelete: post('/qvra-user/mobile/message/delete/message/by/ids'),

  // Business cards
  getVCard: get('/qvra-user/mobile/card/select/userByMessageId?messageId'),
  userRole: getPlain('/qvra-project-server/mobile/mainIndex/select/roleByUserId'),
  cardAdd: post('/qvra-user/mobile/message/save/ContactInformation'),

  // Order of the todo cards
  getSequence: get('/qvra-user/mobile/user/get/user/todo/show/sequence?userId&companyId'),
  setSequence: post('/qvra-user/mobile/user/chage/user/todo/show/sequence'),

  // Bidding information
  projectData: optionsMiddle('/qvra-project-server/mobile/transaction/select/page/info?pageSize&pageNum'),
  projectDetails: get('/qvra-project-server/mobile/transaction/select/detail?id'),
  industryData: getPlain('/qvra-project-server/mobile/transaction/select/label'),

  // Help
  helpClassification: getPlain('/qvra-user/web/help/classification/mobile/select/helpClassification/tree/list'),
  helpCenterData: post('/qvra-user/web/help/center/mobile/select/helpCenter/list'),
  helpCenterDetails: get('/qvra-user/mobile/help/center/select/helpCenter/query?id'),

  // Login to the web console by its QR code
  getInfoByUuid: post('/qvra-user/web/scan/code/scanQrCodeImg'),
  confirmOrCancelLogin: post('/qvra-user/web/scan/code/confirmLogin'),

  // Others
  getRateList: getPlain('/qvra-work-server/mobile/order/rate/query/rate/list'),
  messageData: postUnread('/qvra-user/mobile/message/query/message/by/company'),
}
