import type {
  Amount,
  ApplyPayBody,
  ApprovalNode,
  ApprovalSignatory,
  AutoPayDetail,
  ConfirmContractBody,
  DefaultInfo,
  FileInfo,
  Id,
  MaterialRow,
  OrderAcceptance,
  OrderContract,
  OrderDeliver,
  OrderFiles,
  OrderFlow,
  OrderInfo,
  OrderInvoiceTerm,
  OrderOtherInfo,
  OrderParty,
  OrderPayInfo,
  OrderRefusal,
  OrderTarget,
  PayAgreeBody,
  PayInfoEditBody,
  SealFlow,
  SpecialDelivery,
  TodoFilter,
} from '@/records'
import { filterFirst, get, getPlain, getUnread, post, postWithParams } from './define'

/**
 * Entries with similar names are not interchangeable. `needConfirmOrderThree` and
 * `needConfirmOrderFour` take the same body but post to different paths, whereas `saveScmSet` and
 * `payAgree` share both body and path, so a change to one belongs in the other too. Literal types
 * in the bodies fix the decision that a call stands for: `confirmContract56` sends `operationType`
 * 0, and `needRejectOrder56` sends 1 with a reason, each to its own path. `editOrder` and
 * `submitOrder` name no body type here, unlike the other posts, so this table doesn't tell which
 * fields they carry.
 */
export const todoApi = {
  // Todos
  getNeedDefault: filterFirst<TodoFilter>('/qvra-user/mobile/main/index/L1/query/todo/company/page?pageSize&pageNum').page<DefaultInfo>(),
  getNeedAndApproveNum: post<{ userId: Id; companyId: Id }>('/qvra-user/mobile/main/index/L1/query/todo/count').record<{ todoCount: number; reviewCount: number }>(),
  needDetails: get('/qvra-user/mobile/back/log/deatail?id&type').record<DefaultInfo>(),
  needCountAdd: get('/qvra-user/mobile/back/log/add/open/count?id'),
  applyPayInfo: get('/qvra-user/mobile/main/index/L1/query/back/log/detail?id').record<{ queryInfo: string }>(),

  // Pictures and companies behind a todo
  needContractFileInfo: get('/qvra-work-server/mobile/common/query/contract/business/info?orderId={id}').list<FileInfo>(),
  getCardPicture: get('/qvra-user/mobile/register/idcard/url?consumerId').list<FileInfo>(),
  getTradePicture: get('/qvra-user/mobile/company/select/company/imageUrl?companyId').list<FileInfo>(),
  getTradePictureByOrder: get('/qvra-user/mobile/company/select/business/license?orderId').list<FileInfo>(),
  getNeedCompId: get('/qvra-user/mobile/company/select/company?id').record<{ companyId: Id; companyName: string }>(),

  // Approval settings
  agentPurchasD: get('/qvra-work-server/mobile/proxy/audit/stream/select/detail?companyId={businessId}').list<ApprovalNode>(),
  companyPeople: getPlain('/qvra-work-server/mobile/proxy/audit/stream/select/user/list').list<ApprovalSignatory>(),
  confirmContract: post<{ businessId: Id; id: Id; subAuditVoList: ApprovalNode[] }>('/qvra-work-server/mobile/proxy/audit/stream/backlog/save'),
  saveApproveAdmin: post<{ userId: Id; companyId: Id }>('/qvra-user/mobile/role/add/purchasing/supervisor'),
  approvalProcess: getPlain('/qvra-finance-center/mobile/financial/audit/detail').list<ApprovalNode>(),
  confirmappPro: post<{ businessId: Id; id: Id; financialAuditVos: ApprovalNode[] }>('/qvra-finance-center/mobile/financial/audit/save'),
  /** Whether the kinds of contract must first be set for the seals, on the web console. */
  contractStatus: getUnread('/qvra-project-server/mobile/seal/todo/open/function/status').yes(),
  isSetManager: get('/qvra-user/mobile/role/select/be/charge?companyId&type'),

  // An order, section by section
  needOtherInfo: get('/qvra-work-server/mobile/todo/order/select/order/other/info?id').record<OrderOtherInfo>(),
  needSupplierInfo: get('/qvra-work-server/mobile/todo/order/select/supplier/detail?orderId={id}').record<OrderParty>(),
  needCustomerInfo: get('/qvra-work-server/mobile/todo/order/select/customer/detail?orderId={id}').record<OrderParty>(),
  needContractInfo: get('/qvra-work-server/mobile/todo/order/select/contract/info?id').record<OrderContract>(),
  needPayInfo: get('/qvra-work-server/mobile/todo/order/select/order/pay/info?id').record<OrderPayInfo>(),
  needInvoiceInfo: get('/qvra-work-server/mobile/todo/order/select/invoice/list?orderId={id}&pageSize&pageNum').page<OrderInvoiceTerm>(),
  needDeliverInfo: get('/qvra-work-server/mobile/todo/order/select/deliver/info?orderId={id}').record<OrderDeliver>(),
  needObjectInfo: get('/qvra-work-server/mobile/todo/order/select/target/list?orderId={id}&pageSize&pageNum').page<OrderTarget>(),
  needAcceptInfo: get('/qvra-work-server/mobile/todo/order/select/acceptance/detail?orderId={id}').record<OrderAcceptance>(),
  needRejectInfo: get('/qvra-work-server/mobile/todo/order/select/refuse/list?id&pageSize&pageNum').page<OrderRefusal>(),
  getAllMaterial: get('/qvra-work-server/mobile/todo/order/select/subject/matter/list?orderId={id}').list<MaterialRow>(),
  getSpecialList: get('/qvra-work-server/mobile/todo/order/search/other/deliver?orderId={id}').list<SpecialDelivery>(),
  getFileList: get('/qvra-work-server/mobile/todo/order/search/publish/business?orderId={id}').record<OrderFiles>(),

  // Flows and state of an order
  needOrderStatus: get('/qvra-work-server/mobile/todo/order/select/order/status?id').record<OrderInfo>(),
  orderFlow: get('/qvra-work-server/mobile/proxy/audit/stream/select/approval?businessId').record<OrderFlow>(),
  sealFlow: get('/qvra-work-server/mobile/contract/detail?id').record<SealFlow>(),
  /** Whether the flow ends with this level. */
  isLast: get('/qvra-work-server/mobile/contract/get/last?contractId&sequence').yes(),

  // Supply-chain payment
  /** Whether the order is paid through a supply chain. */
  getSupplyChain: get('/qvra-work-server/mobile/delegated/payment/query/is/has/supply/chain?orderId={id}').record<{ isHasSupplyChain: boolean }>(),
  getPayAgreement: get('/qvra-work-server/mobile/delegated/payment/query/confirm/pay/info?orderId={id}').list<FileInfo>(),
  autoPayDetails: get('/qvra-work-server/mobile/delegated/payment/query/submit/auto/pay?orderId={id}').record<AutoPayDetail>(),
  companySelect: get('/qvra-work-server/mobile/delegated/payment/select/company/by/name?name').list<{ id: Id; name: string; creditCode: string }>(),
  getFromMoney: get('/qvra-work-server/mobile/delegated/payment/query/max/source/price?sourceCompanyId&bookAccount').record<{ money: Amount }>(),

  // Decisions
  orderAprPass: post<{ businessId: Id; type: 1 | 2; reason: string; id: Id }>('/qvra-work-server/mobile/proxy/audit/stream/update/approval/status'),
  needRejectOrder: post<{ orderId: Id; rejectionReason: string; agentId60?: Id; agentId61?: Id }>('/qvra-work-server/mobile/todo/order/purchaseOrder/refuse'),
  needRejectOrder56: post<{ orderId: Id; reason: string; operationType: 1; agentId56: Id }>('/qvra-work-server/mobile/todo/order/audit/contract'),
  confirmContract56: post<{ orderId: Id; operationType: 0; agentId56: Id }>('/qvra-work-server/mobile/todo/order/audit/contract/todo'),
  needConfirmOrder: postWithParams<{ id: Id; agentId32?: Id; agentId40?: Id }>('/qvra-work-server/mobile/todo/order/todo/update/order/confirm'),
  needConfirmOrderTwo: postWithParams<{ id: Id }>('/qvra-work-server/mobile/todo/order/update/order/confirm'),
  needConfirmOrderThree: post<ConfirmContractBody>('/qvra-work-server/mobile/todo/order/update/confirm'),
  needConfirmOrderFour: post<ConfirmContractBody>('/qvra-work-server/mobile/todo/order/todo/update/confirm'),
  needConfirmOrderFive: post<{ orderId: Id; agentId60: Id }>('/qvra-work-server/mobile/todo/order/update/new/confirm'),
  sealConfirm: post<{ contractId: Id; type: 3 | 4 | 6; agentId: Id; refuseDesc?: string }>('/qvra-work-server/mobile/contract/submit'),

  // Payment
  needPayInfoEdit: post<PayInfoEditBody>('/qvra-work-server/mobile/todo/order/update/pay/info'),
  saveScmSet: post<PayAgreeBody>('/qvra-work-server/mobile/delegated/payment/submit/auto/pay'),
  payAgree: post<PayAgreeBody>('/qvra-work-server/mobile/delegated/payment/submit/auto/pay'),
  payReject: post<{ orderId: Id }>('/qvra-work-server/mobile/delegated/payment/submit/auto/pay/refuse'),
  applyPay45: post<ApplyPayBody>('/qvra-work-server/mobile/purchase/track/pay/apply/pay').record<{ supplierName: string; payDate: string }>(),
  confirmReceive: post<{ id: Id; isPass: true }>('/qvra-work-server/mobile/purchase/track/pay/confirm/pay').record<{ companyName: string }>(),

  // Saving the order form
  editOrder: post('/qvra-work-server/mobile/todo/order/update/order/Info'),
  submitOrder: post('/qvra-work-server/mobile/manageOrder/update/order/details'),
}
