import type {
  Amount,
  AnnouncementRecord,
  Article,
  BusinessCard,
  CardSequence,
  HelpArticle,
  HelpCategory,
  Id,
  MessageFilter,
  MessageRecord,
  PlatformEntry,
  ScanResult,
  SortOrder,
  TransactionFilter,
  TransactionProject,
  TransactionProjectDetail,
} from '@/records'
import { filterFirst, get, getPlain, optionsMiddle, post, postEmpty, postUnread } from './define'

export const homeApi = {
  // Home
  guideData: getPlain('/qvra-finance-center/web/indexCarousel/mobile/all').list<{ imageUrl: string }>(),
  swiperData: get('/qvra-project-server/web/mainIndex/select/mobile/index?appId&path').list<{ imageUrl: string }>(),
  platformData: get('/qvra-user/web/mobile/select?type').list<PlatformEntry>(),
  platformDataApp: get('/qvra-user/web/mobile/select/tools?type').list<{ img: string }>(),
  introductionData: get('/qvra-user/web/mobile/query/operation/introduction/carouse?appId&path').list<{ operationName: string; operationDes: string }>(),
  /** The request layer knows this path: it shows no loading indicator. */
  captionsRoll: get('/qvra-user/mobile/main/index/L1/query/captionsRoll?lastId&querySize').list<{ id: Id; content: string }>(),
  informationData: filterFirst<{ informationTitle: string }>('/qvra-user/mobile/main/index/L1/query/article/page?pageSize&pageNum').page<Article>(),
  informationDetails: get('/qvra-user/mobile/main/index/L1/query/article/detail?id').record<Article>(),
  noticeWarn: getPlain('/qvra-user/mobile/announcement/query/urgencyAnnouncement').record<AnnouncementRecord>(),
  knowNotice: get('/qvra-user/mobile/announcement/close/announcement?id'),

  // Messages and notices
  noMessageNum: post<{ isRead: false; isDelete: false; companyId: Id; userId: Id }>('/qvra-user/mobile/message/query/notRead/message/count').number(),
  noNoticeNum: getPlain('/qvra-user/mobile/announcement/query/count').number(),
  /** 1: the company belongs to the Tarvex group. */
  companyNature: get('/qvra-user/mobile/message/select/companyId/nature?companyId').number(),
  messagePageData: filterFirst<MessageFilter>('/qvra-user/mobile/message/query/message/by/page?pageSize&pageNum').page<MessageRecord>(),
  announcementData: filterFirst<{ status: 1; isDelete: false }>('/qvra-user/mobile/announcement/query/announcement/page/list?pageSize&pageNum').page<AnnouncementRecord>(),
  /** Also marks the message as read. */
  messageIsRead: get('/qvra-user/mobile/message/query/message/details?id').record<MessageRecord>(),
  announcementDetails: get('/qvra-user/mobile/announcement/select/announcement/query?id').record<AnnouncementRecord>(),
  messageSetRead: postEmpty('/qvra-user/mobile/message/update/read/all/message'),
  noticeSetRead: getPlain('/qvra-user/mobile/announcement/sign/has/read'),
  messageDataIsRead: post<Id[]>('/qvra-user/mobile/message/update/have/read'),
  messageDataNotRead: post<Id[]>('/qvra-user/mobile/message/update/have/notRead'),
  messageDataDelete: post<Id[]>('/qvra-user/mobile/message/delete/message/by/ids'),

  // Business cards
  getVCard: get('/qvra-user/mobile/card/select/userByMessageId?messageId').record<BusinessCard>(),
  /** 0 customer, 1 supplier, 2 payee, 3 all of them */
  userRole: getPlain('/qvra-project-server/mobile/mainIndex/select/roleByUserId').list<number>(),
  cardAdd: post<{ msgId: Id; identificationList: number[]; companyId: Id }>('/qvra-user/mobile/message/save/ContactInformation'),

  // Order of the todo cards
  getSequence: get('/qvra-user/mobile/user/get/user/todo/show/sequence?userId&companyId').list<CardSequence>(),
  setSequence: post<{ userId: Id; companyId: Id; jsonStr: string }>('/qvra-user/mobile/user/chage/user/todo/show/sequence'),

  // Bidding information
  /** Visitors read it too: their calls pass empty options. */
  projectData: optionsMiddle<TransactionFilter>('/qvra-project-server/mobile/transaction/select/page/info?pageSize&pageNum').page<TransactionProject>(),
  projectDetails: get('/qvra-project-server/mobile/transaction/select/detail?id').record<TransactionProjectDetail>(),
  industryData: getPlain('/qvra-project-server/mobile/transaction/select/label').list<{ id: Id; name: string }>(),

  // Help
  helpClassification: getPlain('/qvra-user/web/help/classification/mobile/select/helpClassification/tree/list').list<HelpCategory>(),
  helpCenterData: post<{ classificationId: Id; numOrderby: SortOrder; updateTimeOrderby: SortOrder }>('/qvra-user/web/help/center/mobile/select/helpCenter/list').list<HelpArticle>(),
  helpCenterDetails: get('/qvra-user/mobile/help/center/select/helpCenter/query?id').record<HelpArticle>(),

  // Login to the web console by its QR code
  getInfoByUuid: post<{ uuid: string }>('/qvra-user/web/scan/code/scanQrCodeImg').record<ScanResult>(),
  confirmOrCancelLogin: post<{ uuid: string; operationType: 1 }>('/qvra-user/web/scan/code/confirmLogin').record<ScanResult>(),

  // Others
  getRateList: getPlain('/qvra-work-server/mobile/order/rate/query/rate/list').list<{ rate: Amount }>(),
  messageData: postUnread('/qvra-user/mobile/message/query/message/by/company'),
}
