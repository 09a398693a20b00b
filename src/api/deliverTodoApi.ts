import type {
  AbnormalRows,
  AppealAnswerBody,
  AppealBody,
  AsnRecord,
  ConfirmAddressBody,
  ConfirmGoodsBody,
  DeliverRow,
  ErrInfo,
  FileInfo,
  Id,
  LogCompany,
  ReceiptRows,
  SendGoodsBody,
  SendGoodsResult,
  SendInfo,
} from '@/records'
import { get, getUnread, post } from './define'

export const deliverTodoApi = {
  // Shipping
  getSendInfo65: get('/qvra-work-server/mobile/deliver/todo/query/deliverInfoById?todoId').record<SendInfo>(),
  getMaterialTable: get('/qvra-work-server/mobile/deliver/todo/select/supplier/detail?todoId&deliverId&condition').list<DeliverRow>(),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company').list<LogCompany>(),
  sendGoods: post<SendGoodsBody>('/qvra-work-server/mobile/deliver/todo/complete/stock').record<SendGoodsResult>(),

  // Address and receipt
  confirmAdress: post<ConfirmAddressBody>('/qvra-work-server/mobile/deliver/todo/confirm/or/modify/address').record<{ companyName: string }>(),
  reseriveTable: get('/qvra-work-server/mobile/deliver/todo/query/confirm/receipt?asnId').record<ReceiptRows>(),
  confirmGoods: post<ConfirmGoodsBody>('/qvra-work-server/mobile/deliver/todo/confirm/receipt'),

  // Appeals
  abnormalMat: get('/qvra-work-server/mobile/deliver/todo/query/supplement/deliverables?todoId').record<AbnormalRows>(),
  abnormalDone: post<AppealBody>('/qvra-work-server/mobile/deliver/todo/appeal').record<{ asnId: Id; asnCode: string }>(),
  appealDoneTable: get('/qvra-work-server/mobile/deliver/todo/query/handling/appeals?todoId').record<AbnormalRows>(),
  appealMove: post<AppealAnswerBody>('/qvra-work-server/mobile/deliver/todo/undo/exception'),
  appealRefuse: post<AppealAnswerBody>('/qvra-work-server/mobile/deliver/todo/reject/appeal'),

  // Vouchers and records
  upServeInfo: post<{ asnId: Id; uploadFileSaveVo: FileInfo[] }>('/qvra-work-server/mobile/deliver/todo/upload/receipt/voucher'),
  getAsnRecord: get('/qvra-work-server/mobile/deliver/todo/query/send/record/detail?id').record<AsnRecord>(),
  getErrInfo: get('/qvra-work-server/mobile/deliver/todo/queryDeliverErrInfo?id').record<ErrInfo>(),
  getMaterial: get('/qvra-work-server/mobile/deliver/todo/query/deliverables/details?orderId').list<DeliverRow>(),
  getOrder: get('/qvra-work-server/mobile/deliver/todo/query/order/info/by/asnId?asnId'),
}
