import { filterFirst, get, getPlain, optionsMiddle, post, postEmpty, postUnread } from './define'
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
  PageResult,
  PlatformEntry,
  ScanResult,
  SortOrder,
  TransactionFilter,
  TransactionProject,
  TransactionProjectDetail,
} from './records'

export const homeApi = {
  // Home
  guideData: getPlain('/qvra-finance-center/web/indexCarousel/mobile/all').answers<{ imageUrl: string }[]>(),
  swiperData: get('/qvra-project-server/web/mainIndex/select/mobile/index?appId&path').answers<{ imageUrl: string }[]>(),
  platformData: get('/qvra-user/web/mobile/select?type').answers<PlatformEntry[]>(),
  platformDataApp: get('/qvra-user/web/mobile/select/tools?type').answers<{ img: string }[]>(),
  introductionData: get('/qvra-user/web/mobile/query/operation/introduction/carouse?appId&path').answers<{ operationName: string; operationDes: string }[]>(),
  /** The request layer knows this path: it shows no loading indicator. */
  captionsRoll: get('/qvra-user/mobile/main/index/L1/query/captionsRoll?lastId&querySize').answers<{ id: Id; content: string }[]>(),
  informationData: filterFirst<{ informationTitle: string }>('/qvra-user/mobile/main/index/L1/query/article/page?pageSize&pageNum').answers<PageResult<Article>>(),
  informationDetails: get('/qvra-user/mobile/main/index/L1/query/article/detail?id').answers<Article>(),
  noticeWarn: getPlain('/qvra-user/mobile/announcement/query/urgencyAnnouncement').answers<Partial<AnnouncementRecord> | null>(),
  knowNotice: get('/qvra-user/mobile/announcement/close/announcement?id'),

  // Messages and notices
  noMessageNum: post<{ isRead: false; isDelete: false; companyId: Id; userId: Id }>('/qvra-user/mobile/message/query/notRead/message/count').answers<number>(),
  noNoticeNum: getPlain('/qvra-user/mobile/announcement/query/count').answers<number>(),
  /** 1: the company belongs to the Tarvex group. */
  companyNature: get('/qvra-user/mobile/message/select/companyId/nature?companyId').answers<number>(),
  messagePageData: filterFirst<MessageFilter>('/qvra-user/mobile/message/query/message/by/page?pageSize&pageNum').answers<PageResult<MessageRecord>>(),
  announcementData: filterFirst<{ status: 1; isDelete: false }>('/qvra-user/mobile/announcement/query/announcement/page/list?pageSize&pageNum').answers<PageResult<AnnouncementRecord>>(),
  /** Also marks the message as read. */
  messageIsRead: get('/qvra-user/mobile/message/query/message/details?id').answers<MessageRecord>(),
  announcementDetails: get('/qvra-user/mobile/announcement/select/announcement/query?id').answers<AnnouncementRecord>(),
  messageSetRead: postEmpty('/qvra-user/mobile/message/update/read/all/message'),
  noticeSetRead: getPlain('/qvra-user/mobile/announcement/sign/has/read'),
  messageDataIsRead: post<Id[]>('/qvra-user/mobile/message/update/have/read'),
  messageDataNotRead: post<Id[]>('/qvra-user/mobile/message/update/have/notRead'),
  messageDataDelete: post<Id[]>('/qvra-user/mobile/message/delete/message/by/ids'),

  // Business cards
  getVCard: get('/qvra-user/mobile/card/select/userByMessageId?messageId').answers<BusinessCard>(),
  /** 0 customer, 1 supplier, 2 payee, 3 all of them */
  userRole: getPlain('/qvra-project-server/mobile/mainIndex/select/roleByUserId').answers<number[]>(),
  cardAdd: post<{ msgId: Id; identificationList: number[]; companyId: Id }>('/qvra-user/mobile/message/save/ContactInformation'),

  // Order of the todo cards
  getSequence: get('/qvra-user/mobile/user/get/user/todo/show/sequence?userId&companyId').answers<CardSequence[]>(),
  setSequence: post<{ userId: Id; companyId: Id; jsonStr: string }>('/qvra-user/mobile/user/chage/user/todo/show/sequence'),

  // Bidding information
  /** Visitors read it too: their calls pass empty options. */
  projectData: optionsMiddle<TransactionFilter>('/qvra-project-server/mobile/transaction/select/page/info?pageSize&pageNum').answers<PageResult<TransactionProject>>(),
  projectDetails: get('/qvra-project-server/mobile/transaction/select/detail?id').answers<TransactionProjectDetail>(),
  industryData: getPlain('/qvra-project-server/mobile/transaction/select/label').answers<{ id: Id; name: string }[]>(),

  // Help
  helpClassification: getPlain('/qvra-user/web/help/classification/mobile/select/helpClassification/tree/list').answers<HelpCategory[]>(),
  helpCenterData: post<{ classificationId: Id; numOrderby: SortOrder; updateTimeOrderby: SortOrder }>('/qvra-user/web/help/center/mobile/select/helpCenter/list').answers<HelpArticle[]>(),
  helpCenterDetails: get('/qvra-user/mobile/help/center/select/helpCenter/query?id').answers<HelpArticle>(),

  // Login to the web console by its QR code
  getInfoByUuid: post<{ uuid: string }>('/qvra-user/web/scan/code/scanQrCodeImg').answers<ScanResult>(),
  confirmOrCancelLogin: post<{ uuid: string; operationType: 1 }>('/qvra-user/web/scan/code/confirmLogin').answers<ScanResult>(),

  // Others
  getRateList: getPlain('/qvra-work-server/mobile/order/rate/query/rate/list').answers<{ rate: Amount }[]>(),
  messageData: postUnread('/qvra-user/mobile/message/query/message/by/company'),
}
