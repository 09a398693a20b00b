import { get, getUnread, post } from './define'

export const invoiceTodoApi = {
  // Applying for an invoice
  invoiceMaterialQuery: get('/qvra-work-server/mobile/invoice/todo/apply/invoice/material/query?orderId'),
  invoiceMakeOutRecord: get('/qvra-work-server/mobile/invoice/todo/invoice/makeOut/record?applyId={orderId}'),
  makeOutRecordDetail: get('/qvra-work-server/mobile/invoice/todo/invoice/makeOut/record/detail?applyId&invoiceId={invoiceId?}'),
  queryRateList: getUnread('/qvra-work-server/mobile/order/rate/query/rate/list'),
  todoApplyInvoice: post('/qvra-work-server/mobile/invoice/todo/apply/invoice'),
  recordReApplySave: post('/qvra-work-server/mobile/invoice/todo/record/reApply/save'),

  // Approval of an application
  approveStatus: get('/qvra-work-server/mobile/invoice/todo/query/approve/status?applyId'),
  approveList: get('/qvra-work-server/mobile/invoice/todo/query/approve/list?applyId'),
  queryApproveList: get('/qvra-work-server/mobile/invoice/todo/query/approve/list?approvalRecordId'),
  approveTaskList: get('/qvra-work-server/mobile/invoice/todo/query/approval/taskList?applyId'),
  applyInvoicePass: post('/qvra-work-server/mobile/invoice/todo/apply/invoice/pass'),

  // Writing and sending an invoice
  invoiceInit: get('/qvra-work-server/mobile/invoice/todo/new/init?applyId&recordId'),
  invoiceUser: get('/qvra-work-server/mobile/invoice/todo/select/collect/invoice/user?orderId'),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company'),
  invoiceTodoNewSave: post('/qvra-work-server/mobile/invoice/todo/new/save'),
  todoSendInvoice: post('/qvra-work-server/mobile/invoice/todo/send/invoice'),
  queryInvoiceFile: get('/qvra-work-server/mobile/invoice/todo/query/invoice/file?recordId'),
  getMaterialList: get('/qvra-work-server/mobile/invoice/todo/query/invoice/material/list?orderId'),

  // Receiving an invoice
  invoiceAuditDetail: get('/qvra-work-server/mobile/invoice/todo/query/invoice/audit/detail?recordId'),
  electronSignStatus: get('/qvra-work-server/mobile/invoice/todo/query/Electron/Sign/Status?id'),
  invoiceSignInvoice: get('/qvra-work-server/mobile/invoice/todo/sign/invoice?id'),
  invoiceSignConfirm: post('/qvra-work-server/mobile/invoice/todo/invoice/confirm'),
  uploadCollectVoucher: post('/qvra-work-server/mobile/invoice/todo/upload/collect/voucher'),

  // Approval settings
  invoiceApprovalDetail: getUnread('/qvra-work-server/mobile/invoice/approval/detail'),
  approvalGetAllPeople: getUnread('/qvra-work-server/mobile/invoice/approval/get/all/people'),
  invoiceApprovalSave: post('/qvra-work-server/mobile/invoice/approval/save'),
  addSaleSupervisor: post('/qvra-user/mobile/role/add/sale/supervisor'),
  salesSupervisor: getUnread('/qvra-work-server/mobile/invoice/approval/query/sales/supervisor?companyId='),

  // Further names
  invoiceTodoSendInvoice: post('/qvra-work-server/mobile/invoice/todo/send/invoice'),
  addOpenCount: get('/qvra-user/mobile/back/log/add/open/count?id'),
  companyIdRemind: get('/qvra-user/mobile/company/select/companyId/remind?id'),
}
