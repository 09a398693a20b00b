import { get, getUnread, post } from './define'

export const deliverTodoApi = {
  // Shipping
  getSendInfo65: get('/qvra-work-server/mobile/deliver/todo/query/deliverInfoById?todoId'),
  getMaterialTable: get('/qvra-work-server/mobile/deliver/todo/select/supplier/detail?todoId&deliverId&condition'),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company'),
  sendGoods: post('/qvra-work-server/mobile/deliver/todo/complete/stock'),

  // Address and receipt
  confirmAdress: post('/qvra-work-server/mobile/deliver/todo/confirm/or/modify/address'),
  reseriveTable: get('/qvra-work-server/mobile/deliver/todo/query/confirm/receipt?asnId'),
  confirmGoods: post('/qvra-work-server/mobile/deliver/todo/confirm/receipt'),

  // Appeals
  abnormalMat: get('/qvra-work-server/mobile/deliver/todo/query/supplement/deliverables?todoId'),
  abnormalDone: post('/qvra-work-server/mobile/deliver/todo/appeal'),
  appealDoneTable: get('/qvra-work-server/mobile/deliver/todo/query/handling/appeals?todoId'),
  appealMove: post('/qvra-work-server/mobile/deliver/todo/undo/exception'),
  appealRefuse: post('/qvra-work-server/mobile/deliver/todo/reject/appeal'),

  // Vouchers and records
  upServeInfo: post('/qvra-work-server/mobile/deliver/todo/upload/receipt/voucher'),
  getAsnRecord: get('/qvra-work-server/mobile/deliver/todo/query/send/record/detail?id'),
  getErrInfo: get('/qvra-work-server/mobile/deliver/todo/queryDeliverErrInfo?id'),
  getMaterial: get('/qvra-work-server/mobile/deliver/todo/query/deliverables/details?orderId'),
  getOrder: get('/qvra-work-server/mobile/deliver/todo/query/order/info/by/asnId?asnId'),
}
