import type {
  Amount,
  ApplyAmount,
  ApprovalInitiator,
  ApprovalNode,
  ApprovalSignatory,
  ApprovalStepUser,
  FileInfo,
  Id,
  InvoiceApplication,
  InvoiceApplyRow,
  InvoiceApproval,
  InvoiceAuditRecord,
  InvoiceInit,
  InvoiceSaveBody,
  InvoiceSignConfirmBody,
  LogCompany,
  MakeOutRecord,
  MaterialRow,
  SendInvoiceBody,
} from '@/records'
import { get, getUnread, post } from './define'

export const invoiceTodoApi = {
  // Applying for an invoice
  invoiceMaterialQuery: get('/qvra-work-server/mobile/invoice/todo/apply/invoice/material/query?orderId').list<InvoiceApplyRow>(),
  invoiceMakeOutRecord: get('/qvra-work-server/mobile/invoice/todo/invoice/makeOut/record?applyId={orderId}').list<InvoiceApplyRow>(),
  makeOutRecordDetail: get('/qvra-work-server/mobile/invoice/todo/invoice/makeOut/record/detail?applyId&invoiceId={invoiceId?}').record<MakeOutRecord>(),
  queryRateList: getUnread('/qvra-work-server/mobile/order/rate/query/rate/list').list<{ rate: Amount }>(),
  todoApplyInvoice: post<{ orderId: Id; todoId: Id; idAndApplyAmountVoList: ApplyAmount[] }>('/qvra-work-server/mobile/invoice/todo/apply/invoice').record<InvoiceApplication>(),
  recordReApplySave: post<{ applyId: Id; idAndApplyAmountVoList: ApplyAmount[] }>('/qvra-work-server/mobile/invoice/todo/record/reApply/save').record<InvoiceApplication>(),

  // Approval of an application
  /** 10 in approval, 20 passed, 30 refused */
  approveStatus: get('/qvra-work-server/mobile/invoice/todo/query/approve/status?applyId').number(),
  approveList: get('/qvra-work-server/mobile/invoice/todo/query/approve/list?applyId').record<InvoiceApproval>(),
  queryApproveList: get('/qvra-work-server/mobile/invoice/todo/query/approve/list?approvalRecordId').record<InvoiceApproval>(),
  approveTaskList: get('/qvra-work-server/mobile/invoice/todo/query/approval/taskList?applyId').record<{ initiator: ApprovalInitiator; dingTaskDtoList: { userInfo: ApprovalStepUser[] }[] }>(),
  applyInvoicePass: post<{ businessId: Id; isPass: boolean; rejectionReasons: string }>('/qvra-work-server/mobile/invoice/todo/apply/invoice/pass').numbers('businessId'),

  // Writing and sending an invoice
  invoiceInit: get('/qvra-work-server/mobile/invoice/todo/new/init?applyId&recordId').record<InvoiceInit>(),
  invoiceUser: get('/qvra-work-server/mobile/invoice/todo/select/collect/invoice/user?orderId').list<{ fullName: string; mobile: string; address: string }>(),
  getLogCompany: getUnread('/qvra-project-server/admin/business/order/select/logistics/company').list<LogCompany>(),
  /** `deliverStatus` 30: the paper invoice still waits for its address. */
  invoiceTodoNewSave: post<InvoiceSaveBody>('/qvra-work-server/mobile/invoice/todo/new/save').record<{ invoiceId: Id; deliverStatus: number }>(),
  todoSendInvoice: post<SendInvoiceBody>('/qvra-work-server/mobile/invoice/todo/send/invoice').record<{ invoiceId: Id }>(),
  queryInvoiceFile: get('/qvra-work-server/mobile/invoice/todo/query/invoice/file?recordId').list<FileInfo>(),
  getMaterialList: get('/qvra-work-server/mobile/invoice/todo/query/invoice/material/list?orderId').list<MaterialRow>(),

  // Receiving an invoice
  invoiceAuditDetail: get('/qvra-work-server/mobile/invoice/todo/query/invoice/audit/detail?recordId').record<InvoiceAuditRecord>(),
  /** 1: not signed for yet. */
  electronSignStatus: get('/qvra-work-server/mobile/invoice/todo/query/Electron/Sign/Status?id').number(),
  /** Signs for the invoice. */
  invoiceSignInvoice: get('/qvra-work-server/mobile/invoice/todo/sign/invoice?id'),
  invoiceSignConfirm: post<InvoiceSignConfirmBody>('/qvra-work-server/mobile/invoice/todo/invoice/confirm'),
  uploadCollectVoucher: post<{ businessId: Id; fileSaveVoList: FileInfo[] }>('/qvra-work-server/mobile/invoice/todo/upload/collect/voucher'),

  // Approval settings
  invoiceApprovalDetail: getUnread('/qvra-work-server/mobile/invoice/approval/detail').list<ApprovalNode>(),
  approvalGetAllPeople: getUnread('/qvra-work-server/mobile/invoice/approval/get/all/people').list<ApprovalSignatory>(),
  invoiceApprovalSave: post<ApprovalNode[]>('/qvra-work-server/mobile/invoice/approval/save'),
  addSaleSupervisor: post<{ userId: Id; companyId: Id }>('/qvra-user/mobile/role/add/sale/supervisor'),
  /** Whether the sales supervisor must first be set, on the web console. */
  salesSupervisor: getUnread('/qvra-work-server/mobile/invoice/approval/query/sales/supervisor?companyId=').yes(),

  // Further names
  invoiceTodoSendInvoice: post<SendInvoiceBody>('/qvra-work-server/mobile/invoice/todo/send/invoice').record<{ invoiceId: Id }>(),
  addOpenCount: get('/qvra-user/mobile/back/log/add/open/count?id'),
  companyIdRemind: get('/qvra-user/mobile/company/select/companyId/remind?id'),
}
