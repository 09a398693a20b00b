/*
 * Builds one object that maps call names to backend endpoints for users, orders, contracts,
 * invoices, payments and shipments. An entry starts with a builder from `./define`, which takes
 * the path and, for some calls, a body type; many entries then chain `page`, `list`, `record`,
 * `text`, `number` or `yes` to state the form of the result. The record types are imported with
 * `import type`, so they vanish at compile time: they guide callers, but nothing here checks a
 * response against them. The entries share no state in this file; ids returned by one call are
 * passed to another by the caller.
 */
import type {
  AcceptanceRecord,
  AcceptanceRequest,
  ActualDetails,
  ApplicationItem,
  ApplyInvoiceBody,
  ApplyInvoiceDetail,
  ApplyInvoiceItem,
  ApprovalNode,
  ApprovalSeal,
  ApprovalSignatory,
  Bank,
  BankBranch,
  BelongTo,
  BidRecord,
  BillDetail,
  BusinessFigures,
  CarRecord,
  Carrier,
  CatalogueItem,
  CentreOrderFilter,
  CentreOrderItem,
  CertifyId,
  CompanyBankInfo,
  CompanyFaceResult,
  Consignee,
  ConsigneeAddress,
  ContractApproval,
  ContractApprovalItem,
  ContractApprovalSaveBody,
  ContractComment,
  ContractDetails,
  ContractListRecord,
  ContractRecord,
  ControlFigures,
  CounterpartyInvoiceDto,
  Customer,
  CustomerBody,
  CustomerContact,
  CustomerFilter,
  CustomerItem,
  DeliverablesRecord,
  DeliverablesVersions,
  DeliverInfo,
  DeliveryOrder,
  DeliverySaveBody,
  DirectionalCompany,
  DoneItem,
  FileInfo,
  GoodsRecord,
  Id,
  InvitationRecord,
  InvoiceCenterBody,
  InvoiceCommentBody,
  InvoiceFilterBody,
  InvoicePlan,
  InvoiceTitleDto,
  InvoiceUploadVo,
  InvoiceVoucher,
  JoinUserRecord,
  LoginResult,
  LogisticsRecord,
  MemberCertification,
  MemberDetails,
  MetaInfo,
  MoneyMentItem,
  NodeDetail,
  OrderAmountRow,
  OrderChangeRecord,
  OrderChangeVersion,
  OrderFlowNode,
  OrderListRecord,
  OrderNumberRow,
  OverdueGroup,
  PageParams,
  PayPlan,
  PayPlanNode,
  ProjectOrderDetails,
  ProportionRecord,
  PurchaseFigures,
  QuickDeliverySaveBody,
  QuickOrderDetails,
  ReceiveStatus,
  ReminderDetail,
  RemindMoneyRequest,
  ReplaceDetails,
  RoleRecord,
  SaleOrderInfo,
  SealApproval,
  SealApprovalSaveBody,
  ShipmentDetails,
  Supplier,
  SupplierBody,
  SupplierContact,
  SupplierFilter,
  SupplierItem,
  TenderPublication,
  Tracking,
  UserRecord,
  WarrantyRecord,
} from '@/records'
import { get, getPlain, getUnread, optionsMiddle, pageFirst, pageOnly, post, postEmpty } from './define'

/**
 * Several entries share a path, so a path change must reach all of them: `applicationconfigData`
 * and `applicationData` differ in `indexFlag` (true or false) and row type, `payInfoNotFastPur`
 * and `subcontractPayInfo` are identical. Near twins are not interchangeable: a refusal's text
 * goes in `refuseReason` for `approvePass`, `refusedReason` for `approvePassBin`,
 * `orderStatusRemark` for `purTenderApprovePass` and `rejected` for `binSubcontractApprovePass`.
 * Parameter names vary too, as in `?id` against `?orderId={id}`. A `get` may change data, as
 * `companyChange`, `allReceive` and `deleteInvoiceInfo` do, so don't prefetch or repeat calls
 * merely because they use `get`.
 */
export const orderApi = {
  // Members, join applications and invitations
  userManagementData: optionsMiddle('/qvra-user/mobile/user/management/select/user/page?pageSize&pageNum').page<UserRecord>(),
  joinData: optionsMiddle('/qvra-user/mobile/user/management/select/join/user/page?pageSize&pageNum').page<JoinUserRecord>(),
  inviteJoinData: optionsMiddle('/qvra-user/mobile/user/management/select/invitation/record/page?pageSize&pageNum').page<InvitationRecord>(),
  joinCount: getUnread('/qvra-user/mobile/user/management/select/join/company/count').number(),
  applyJoin: post<{ id: Id; isConfirm: boolean; refuseReason?: string }>('/qvra-user/mobile/user/management/audit'),
  userManagementDetails: get('/qvra-user/mobile/user/management/select/join/company/details?consumerId&id').record<MemberDetails>(),
  authInformation: get('/qvra-user/mobile/user/management/select/consumer/certification?consumerId').record<MemberCertification>(),
  /** 1 enables, 0 disables */
  editUserStatus: get('/qvra-user/mobile/user/management/change/user/status?userId={id}&status'),
  enterpriseInvite: get('/qvra-user/mobile/user/management/get/company/invite/info?companyId&consumerId').record<{ companyName: string; fullName: string; mobile: string }>(),
  saveInvite: post<{ invitedPersonVoList: { mobile: string; fullName: string }[] }>('/qvra-user/mobile/user/management/save/company/invite/person'),
  /** Whether the number is registered. */
  mobileCheckExit: get('/qvra-user/mobile/login/mobileCheckExit?phone').yes(),

  // Roles
  roleList: optionsMiddle('/qvra-user/mobile/companyRole/select/page/list?pageSize&pageNum').page<RoleRecord>(),
  permissionSpecification: get('/qvra-user/mobile/companyRole/select/bind/template?roleId').record<{ noteInfo: string }>(),
  currentRoleUser: get('/qvra-user/mobile/companyRole/select/selected/user?roleId').list<{ fullName: string; mobile: string }>(),
  currentUser: get('/qvra-user/mobile/companyRole/select/current/user?roleId&roleUserType'),

  // Applications and the current company
  applicationconfigData: post<{ indexFlag: true }>('/qvra-user/mobile/application/query/application/list').list<ApplicationItem>(),
  applicationData: post<{ indexFlag: false }>('/qvra-user/mobile/application/query/application/list').list<CatalogueItem>(),
  saveAppList: post<Pick<ApplicationItem, 'applicationId' | 'applicationType' | 'sort'>[]>('/qvra-user/mobile/application/saveBatch'),
  /** Workbenches of the user in the current company. */
  permissionData: getUnread('/qvra-user/mobile/permission/select/user/app/info').list<{ appId: string; appName: string }>(),
  /** Begins a new session, for that company. */
  companyChange: get('/qvra-user/mobile/user/change/company?companyId').record<LoginResult>(),

  // Certification of a company
  initFaceLegalVerify: post<{ metaInfo: MetaInfo; companyId: Id }>('/qvra-user/mobile/myAuthentication/legal/initFaceVerify').text(),
  initFaceVerify: post<{ metaInfo: MetaInfo; companyId: Id }>('/qvra-user/mobile/myAuthentication/client/initFaceVerify').text(),
  describeFaceLegalVerify: post<{ certifyId: CertifyId; companyId: Id; consumerId: Id }>('/qvra-user/mobile/myAuthentication/company/userFaceVerify').record<CompanyFaceResult>(),
  describeFaceVerify: post<{ certifyId: CertifyId; companyId: Id }>('/qvra-user/mobile/myAuthentication/upload/company/assignor/face').record<CompanyFaceResult>(),
  corporateEstablishment: post('/qvra-user/mobile/myAuthentication/save/basic/company/step/info'),
  principalEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/info'),
  agentEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/agentInfo'),
  editCompany: post('/qvra-user/mobile/myAuthentication/continue/basic/company/info'),

  // Banks and reminders
  bankList: post('/qvra-user/mobile/company/blank/getBankList').list<Bank>(),
  bankBranchList: post<{ payLnSuperiorlineNum: string }>('/qvra-user/mobile/company/blank/branch/getBranchListByBank').list<BankBranch>(),
  allDoneList: post<{ overdueType: number }>('/qvra-user/mobile/message/get/all/reminder/groupby/company').list<OverdueGroup>(),
  overdueCompanyPage: post<PageParams & { companyId: Id; overdueType: number; clientIdValue: string }>('/qvra-user/mobile/message/get/all/reminder/by/curr/user/page').page<DoneItem>(),

  // Orders under way and finished
  approveQuickList: pageFirst('/qvra-project-server/app/project/order/select/page/info?pageNum&pageSize').page<OrderListRecord>(),
  approveSubpackageOrderData: pageFirst('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum').page<OrderListRecord>(),
  bidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info/bid?pageSize&pageNum').page<OrderListRecord>(),
  binQuickOrderData: pageFirst('/qvra-project-server/mobile/project/order/bench/substitute/select/page/info?pageSize&pageNum').page<OrderListRecord>(),
  approveProfessionalOrderData: pageFirst('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum').page<OrderListRecord>(),
  purchaseInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page/purchase?pageNum&pageSize').page<ContractListRecord>(),
  businessInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page?pageNum&pageSize').page<ContractListRecord>(),
  myBidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info?pageSize&pageNum').page<OrderListRecord>(),
  underWayOrderCount: postEmpty('/qvra-project-server/app/substitute/order/select/count').number(),

  // Orders of the business and the purchase centre
  quickOrderData: post<PageParams & CentreOrderFilter>('/qvra-project-server/mobile/project/order/substitute/select/page/info?pageSize&pageNum').page<CentreOrderItem>(),
  professionalOrderData: optionsMiddle<CentreOrderFilter>('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum').page<CentreOrderItem>(),
  fastAcqOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/substitute/page/info?pageSize&pageNum').page<CentreOrderItem>(),
  subpackageOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum').page<CentreOrderItem>(),
  bidsOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/purchase/page/info?pageSize&pageNum').page<CentreOrderItem>(),

  // Counts and charts
  controlData: post('/qvra-project-server/mobile/statistics/control/select/order/count').list<ControlFigures>(),
  statisticsData: post('/qvra-project-server/mobile/statistics/business/select/order/count').list<BusinessFigures>(),
  substituteData: post('/qvra-project-server/mobile/statistics/substitute/select/order/count').list<PurchaseFigures>(),
  weekOrderNum: post('/qvra-project-server/mobile/statistics/business/select/week/order/num').list<OrderNumberRow>(),
  weekOrderMoney: post('/qvra-project-server/mobile/statistics/business/select/week/order/amount').list<OrderAmountRow>(),
  weekPurchaseNum: post<{ companyId: Id } | void>('/qvra-project-server/mobile/statistics/substitute/select/week/order/num').list<OrderNumberRow>(),
  weekPurchaseMoney: post<{ companyId: Id } | void>('/qvra-project-server/mobile/statistics/substitute/select/week/order/amount').list<OrderAmountRow>(),
  yearPurchaseNum: post<{ year: number; companyId?: Id }>('/qvra-project-server/mobile/statistics/substitute/select/month/order/num').list<OrderNumberRow>(),
  yearPurchaseMoney: post<{ year: number; companyId?: Id }>('/qvra-project-server/mobile/statistics/substitute/select/month/order/amount').list<OrderAmountRow>(),

  // Details of an order
  quickBusinessDetails: get('/qvra-project-server/mobile/project/order/substitute/select/info/detail?id').record<QuickOrderDetails>(),
  otherBusinessDetails: get('/qvra-project-server/mobile/project/order/sale/select/details?id').record<ProjectOrderDetails>(),
  subcontractPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/detail?id').record<ProjectOrderDetails>(),
  tenderPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/purchase/detail?id').record<ProjectOrderDetails>(),
  quickPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/substitute/info/detail?id').record<QuickOrderDetails>(),
  getReplaceDetails: get('/qvra-project-server/app/project/order/detail/select/reference/procurement/info?orderId={id}').record<ReplaceDetails>(),
  getActualDetails: get('/qvra-project-server/app/project/order/select/detail/actual/info?orderId={id}').record<ActualDetails>(),
  directionalCompanyPur: get('/qvra-project-server/app/project/order/select/directionalCompany?id').record<DirectionalCompany>(),
  consigneeInfo: get('/qvra-project-server/app/project/order/detail/select/consignee/info?id').record<Consignee>(),
  directionalCompany: get('/qvra-project-server/app/project/order/select/directionalCompany/info?id').record<DirectionalCompany>(),
  companyInfoBin: get('/qvra-project-server/app/project/order/get/contractCompany/info?id').record<{ companyName: string; userName: string; userPhone: string }>(),

  // Flows and rights of an order
  /** 2: submitters, contents and seal; 3: contents only */
  contractType: get('/qvra-project-server/app/project/order/select/order/is/onlineContract?orderId={id}').record<{ contractType: number }>(),
  submitPerson: get('/qvra-project-server/app/project/order/select/UseSeal/submit/user?orderId={id}').list<OrderFlowNode>(),
  approvalFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order?orderId={id}').list<OrderFlowNode>(),
  sealFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order/UseSeal?orderId={id}').list<OrderFlowNode>(),
  /** Whether the user may pass or refuse the order. */
  getAppjurisdiction: get('/qvra-project-server/app/fastPurchase/select/user/can/audit?orderId={id}').yes(),
  /** 0: the user may not confirm receipts. */
  getIsAuth: get('/qvra-project-server/app/fastPurchase/select/operation/permissions?orderId={id}').yes(),

  // Decisions on an order
  approvePass: post<{ orderId: Id; isPass: boolean; refuseReason?: string }>('/qvra-project-server/app/project/order/audit/pass'),
  approvePassBin: post<{ id: Id; isPass: boolean; refusedReason?: string }>('/qvra-project-server/app/project/order/operation'),
  purTenderApprovePass: post<{ id: Id; operationType: 1 | 2; orderStatusRemark?: string }>('/qvra-project-server/app/project/order/confirm'),
  binSubcontractApprovePass: post<{ id: Id; isConfirm: boolean; rejected?: string }>('/qvra-project-server/app/substitute/order/directionalOrder/confirm'),

  // Tenders
  myBidDetails: get('/qvra-project-server/mobile/Bidding/select/detail?id').record<TenderPublication>(),
  myBidTenderDetails: get('/qvra-project-server/mobile/Bidding/select/tender/info?id&pageNum=1&pageSize=999999999').page<BidRecord>(),
  submitTenderCompany: post<{ publishId: Id; projectName: string; publishListId: Id }>('/qvra-project-server/app/Bidding/confirm'),

  // Payment plan. In these names, Pur is the buyer and Bin the seller, Fast a quick order
  /** `type`: 1 for a supplier on the platform, 2 for what an agent has bought there, 3 else */
  payInfoFastPur: get('/qvra-project-server/app/substitute/order/select/proportion/info/fast?orderId={id}&type').list<PayPlanNode>(),
  payInfoNotFastPur: get('/qvra-project-server/app/substitute/order/select/pay/detail?id').record<PayPlan>(),
  subcontractPayInfo: get('/qvra-project-server/app/substitute/order/select/pay/detail?id').record<PayPlan>(),
  payInfoFastBin: get('/qvra-project-server/app/substitute/order/select/proportion/info?orderId={id}').list<PayPlanNode>(),
  payInfoNotFastBin: get('/qvra-project-server/app/substitute/order/order/select/collectMoney/detail?id').record<PayPlan>(),

  // Invoicing plan
  /** `type` as for payments. */
  invoiceInfo: get('/qvra-project-server/app/project/order/select/invoice/info?orderId={id}&type').record<InvoicePlan>(),
  invoiceInfoBin: get('/qvra-project-server/app/substitute/order/select/invoice/info/business?orderId={id}').record<InvoicePlan>(),
  subcontractInvoiceInfo: get('/qvra-project-server/app/substitute/order/select/invoice/info?id').record<InvoicePlan>(),
  subcontractInvoiceInfoBin: get('/qvra-project-server/app/substitute/order/order/select/invoice/info?id').record<InvoicePlan>(),

  // Acceptance, changes, deliverables and warranty
  subcontractAcceptInfo: get('/qvra-project-server/app/substitute/order/select/inspected/info?id').list<AcceptanceRecord>(),
  subcontractAcceptInfoBin: get('/qvra-project-server/app/substitute/order/order/inspected/select/inspectedInfo?orderId={id}').list<AcceptanceRecord>(),
  changeRecord: get('/qvra-project-server/app/substitute/order/select/change/info?id').list<OrderChangeRecord>(),
  subcontractChangeInfo: get('/qvra-project-server/app/substitute/order/select/change/info?id').list<OrderChangeRecord>(),
  changeOrderInfoRecord: get('/qvra-project-server/app/substitute/order/order/changeOrder/select/changeOrderInfo?id').list<OrderChangeRecord>(),
  changeOrderInfoPur: get('/qvra-project-server/app/substitute/order/select/change/order?id').list<OrderChangeVersion>(),
  changeOrderInfoBin: get('/qvra-project-server/app/substitute/order/order/select/change?id').list<OrderChangeVersion>(),
  subcontractDeliverablesInfo: get('/qvra-project-server/app/substitute/order/select/need/change/deliverables?orderId={id}').list<DeliverablesRecord>(),
  subcontractDeliverablesInfoBin: get('/qvra-project-server/app/substitute/order/order/select/deliverables/info?orderId={id}').record<DeliverablesVersions>(),
  goodsInfo: get('/qvra-project-server/app/project/order/select/deliverables?orderId={id}').list<GoodsRecord>(),
  orderGoodsById: get('/qvra-project-server/app/substitute/order/select/deliverables?orderId={id}').list<GoodsRecord>(),
  subcontractWarrantyInfo: get('/qvra-project-server/app/substitute/order/order/warranty/select/warrantyInfo?orderId={id}').list<WarrantyRecord>(),
  subcontractWarrantyInfoPur: get('/qvra-project-server/app/substitute/order/select/warranty/info?id').list<WarrantyRecord>(),

  // Shipments of an order
  logisticsInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics?orderId={id}').list<LogisticsRecord>(),
  carInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered?orderId={id}').list<CarRecord>(),
  logisticsInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/fast?id').list<LogisticsRecord>(),
  carInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered/fast?id').list<CarRecord>(),
  logisticsData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/logistics?orderId').list<LogisticsRecord>(),
  charteredBusData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/chartered?orderId').list<CarRecord>(),

  // Acts on payments
  payDetailsById: get('/qvra-project-server/app/substitute/order/select/proportion/detail?id').record<PayPlanNode>(),
  payDetailsOtherById: get('/qvra-project-server/app/substitute/order/select/proportion/detail/dic?id').record<PayPlanNode>(),
  quickOrderApplyPayment: post<{ id: Id; payExpectTime: string; status?: 1 }>('/qvra-project-server/app/fastPurchase/apply/pay'),
  /** Applies for the payment. */
  businessOrderApplyPayment: get('/qvra-project-server/app/substitute/order/request/pay?id'),
  remindMoney: post<RemindMoneyRequest>('/qvra-project-server/app/substitute/order/order/remind'),
  remindMoneyCancel: get('/qvra-project-server/app/substitute/order/order/cancelRemindMoney?id'),
  proportionInfoQuick: get('/qvra-project-server/app/fastPurchase/select/proportion/info?orderId&type').list<ProportionRecord>(),
  proportionInfo: get('/qvra-project-server/app/directionalOrder/select/pay/detail?id&type').list<ProportionRecord>(),

  // Acts on acceptances
  acceptDetails: get('/qvra-project-server/app/substitute/order/order/inspected/select/details?id').record<AcceptanceRecord>(),
  conOrRejAccept: post<AcceptanceRequest>('/qvra-project-server/app/substitute/order/confirm/inspected'),

  // Acts on shipments
  logistQuickById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail/fast?id').record<ShipmentDetails>(),
  logistOtherById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail?id').record<ShipmentDetails>(),
  logistQuickByCode: get('/qvra-project-server/app/substitute/order/select/logistics/fast?logisticsCode&companyCode').record<Tracking>(),
  logistOtherByCode: get('/qvra-project-server/app/substitute/order/select/goods/logistics?logisticsCode&companyCode').record<Tracking>(),
  /** Confirms the receipt of a shipment. */
  submitReceiveQuickGoods: get('/qvra-project-server/app/substitute/order/confirm/goods?id'),
  /** The same for orders of the other kinds. */
  submitReceiveGoods: get('/qvra-project-server/app/substitute/order/confirm/deliver?deliverId={id}'),
  receiveButtonShow: get('/qvra-project-server/app/fastPurchase/is/show/receive/icon?orderId').record<ReceiveStatus>(),
  /** Ends the receipt of the whole order. */
  allReceive: get('/qvra-project-server/app/fastPurchase/total/receive?orderId'),
  /** The same, with part of the goods. */
  portionReceive: get('/qvra-project-server/app/fastPurchase/part/receive?orderId'),

  // Invoices behind a done item
  invoiceInfoQuick: get('/qvra-project-server/app/fastPurchase/select/invoice/info?orderId&type').record<InvoicePlan>(),
  invoiceInfoBusiness: get('/qvra-project-server/app/directionalOrder/select/invoice/info?orderId&type').record<InvoicePlan>(),

  // Contracts
  approvePurchaseInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page/purchase?pageNum&pageSize').page<ContractApprovalItem>(),
  approveInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page?pageNum&pageSize').page<ContractApprovalItem>(),
  approveInvoiceDetails: get('/qvra-project-server/app/substitute/order/detail?id').record<ContractRecord>(),
  approveInvoiceSetDetails: get('/qvra-project-server/app/contract/business/select/detail?id').record<ContractDetails>(),
  commentInvoiceDetails: get('/qvra-project-server/app/contract/business/get/comment?contractId={id}').list<ContractComment>(),
  invoiceComment: post<InvoiceCommentBody>('/qvra-project-server/app/contract/business/comment'),
  invoiceAddFile: post<{ contractId: Id; fileInfo: (FileInfo & { sequence: number })[] }>('/qvra-project-server/app/contract/business/add'),
  /** The acts that the user may do now: 1 keep, 2 save and send, 3 refuse, 4 pass, 5 pass and apply for the seal, 6 sign, 7 revoke */
  approvalInvoiceStep: get('/qvra-project-server/app/contract/business/get/step?contractId={id}').list<number>(),
  /** `type` is one of these acts. */
  invoiceSubmit: post<{ contractId: Id; type: number; refuseDesc: string }>('/qvra-project-server/app/contract/business/submit'),
  approvalInvoiceDetails: get('/qvra-project-server/app/contract/business/select/approval/detail?contractId={id}'),
  /** Gives the address of the PDF. */
  imgToPdf: get('/qvra-project-server/app/substitute/order/pic/to/pdf?url').text(),

  // Approval settings
  doneQuickDetatils: get('/qvra-work-server/mobile/proxy/audit/stream/select/detail?companyId').list<ApprovalNode>(),
  approverData: getUnread('/qvra-work-server/mobile/proxy/audit/stream/select/user/list').list<ApprovalSignatory>(),
  quickApprovalSave: post<ApprovalNode[]>('/qvra-work-server/mobile/proxy/audit/stream/save'),
  contractApprovalDetails: get('/qvra-work-server/mobile/contractApprovalDetail/approval/details?type').record<{ data: ContractApproval }>(),
  contractApprovalSave: post<ContractApprovalSaveBody>('/qvra-work-server/mobile/contractApprovalDetail/approval/save'),
  contractApprovalData: getUnread('/qvra-project-server/mobile/contractApprovalDetail/get/people').list<ApprovalSignatory>(),
  contractSendData: getUnread('/qvra-work-server/mobile/contractApprovalDetail/get/send/people').list<ApprovalSignatory>(),
  sealApprovalDetails: get('/qvra-work-server/mobile/seal/get/approve?type').record<SealApproval>(),
  sealApprovalSave: post<SealApprovalSaveBody>('/qvra-work-server/mobile/seal/approve/save'),
  /** The seals of the company. */
  getApproveIds: getUnread('/qvra-work-server/mobile/seal/get/approveIds?companyId=').list<ApprovalSeal>(),

  // Customers
  customerList: pageFirst<CustomerFilter>('/qvra-project-server/mobile/business/customer/select/page/info?pageNum&pageSize').page<CustomerItem>(),
  customerDetails: get('/qvra-project-server/mobile/business/customer/select/detail?id').record<Customer>(),
  customerDetailsByRate: get('/qvra-project-server/mobile/business/customer/takeEffect/getCompanyBankInfo?rate').record<Customer>(),
  customerAddSub: post<CustomerBody>('/qvra-project-server/mobile/business/customer/save/info'),
  customerEditSub: post<CustomerBody>('/qvra-project-server/mobile/business/customer/update/info'),
  custDetailAddInvoice: post<CounterpartyInvoiceDto & { companyId: Id }>('/qvra-project-server/mobile/business/customer/save/invoice/info'),
  custDetailDelInvoice: get('/qvra-project-server/app/business/customer/remove/invoice/info?id'),
  custDetailAddLink: post<CustomerContact & { companyId: Id }>('/qvra-project-server/app/business/customer/save/contacts/info'),
  custDetailDelLink: get('/qvra-project-server/app/business/customer/remove/contacts/info?id'),

  // Money manager
  otherBillList: pageFirst('/qvra-project-server/app/business/moneyManager/reconcile/select/page/info?pageNum&pageSize').page<MoneyMentItem>(),
  querkBillList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/select/page/info?pageNum&pageSize').page<MoneyMentItem>(),
  reminderList: pageFirst('/qvra-project-server/app/business/moneyManager/receive/select/page/info?pageNum&pageSize').page<MoneyMentItem>(),
  reminderQuickList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/receive/select/page/info?pageNum&pageSize').page<MoneyMentItem>(),
  otherBillTotal: post('/qvra-project-server/app/business/moneyManager/reconcile/getTotalPayPmtMoney').number(),
  queckBillTotal: post('/qvra-project-server/app/business/moneyManager/fast/totalPayPmtMoney').number(),
  remindBillTotal: post('/qvra-project-server/app/business/moneyManager/receive/totalPayPmtMoney').number(),
  remindBillQuickTotal: post('/qvra-project-server/app/business/moneyManager/fast/receive/select/totalPayPmtMoney').number(),
  otherBillDetails: get('/qvra-project-server/app/business/moneyManager/reconcile/details?id').record<BillDetail>(),
  queckBillDetails: get('/qvra-project-server/app/business/moneyManager/fast/select/info/detail?id').record<BillDetail>(),
  reminderDetails: get('/qvra-project-server/app/business/moneyManager/receive/details?id').record<ReminderDetail>(),
  reminderQuickDetails: get('/qvra-project-server/app/business/moneyManager/fast/receive/details?id').record<ReminderDetail>(),
  reminderSubmit: post<RemindMoneyRequest>('/qvra-project-server/app/business/moneyManager/remindMoney'),
  reminderQuickSubmit: post<RemindMoneyRequest>('/qvra-project-server/app/business/moneyManager/fast/remindMoney'),
  reminderCancel: get('/qvra-project-server/app/business/moneyManager/cancelRemindMoney?id'),
  reminderQuickCancel: get('/qvra-project-server/app/business/moneyManager/fast/cancelRemindMoney?id'),

  // Invoice manager
  invoiceOrderList: pageFirst<InvoiceCenterBody>('/qvra-project-server/app/business/invoiceManager/select/page/info?pageNum&pageSize').page<ApplyInvoiceItem>(),
  invoiceQuickList: pageFirst<InvoiceCenterBody>('/qvra-project-server/app/business/invoiceManager/fast/select/page/info?pageNum&pageSize').page<ApplyInvoiceItem>(),
  invoiceOrderDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/detail?invoiceProportionId={id}').record<ApplyInvoiceDetail>(),
  invoiceOrderDetailsQuick: get('/qvra-project-server/app/business/invoiceManager/fast/select/invoice/detail?invoiceProportionId={id}').record<ApplyInvoiceDetail>(),
  getReceiptInfo: get('/qvra-project-server/app/substitute/order/order/select/consigneeByInvoiceId?invoiceProportionId={id}').record<Consignee>(),
  getUploadInvoiceDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/upload?invoiceProportionId={id}').record<InvoiceVoucher>(),
  getUploadInvoiceQuickDetails: get('/qvra-project-server/app/business/invoiceManager/fast/invoice/upload?id').record<InvoiceVoucher>(),
  invoiceUploadSub: post<Partial<InvoiceUploadVo>>('/qvra-project-server/app/business/invoiceManager/order/invoiceList/upload/uploadYeInvoiceRecord'),
  invoiceUploadQuickSub: post<Partial<InvoiceUploadVo>>('/qvra-project-server/app/business/invoiceManager/upload/invoice'),

  // Suppliers
  supplierList: pageFirst<SupplierFilter>('/qvra-project-server/mobile/supplier/select/page/info?pageNum&pageSize').page<SupplierItem>(),
  supplierDetails: get('/qvra-project-server/mobile/supplier/select/supplier/info?id').record<Supplier>(),
  supplierDetailsByRate: post<{ rate: string }>('/qvra-project-server/mobile/supplier/takeEffect/getCompanyBankInfo').list<CompanyBankInfo>(),
  supplierAddSub: post<SupplierBody>('/qvra-project-server/mobile/supplier/save/info'),
  supplierEditSub: post<SupplierBody>('/qvra-project-server/mobile/supplier/update/info'),
  suppDetailAddInvoice: post<CounterpartyInvoiceDto & BelongTo>('/qvra-project-server/mobile/supplier/save/invoice/info'),
  suppDetailDelInvoice: get('/qvra-project-server/mobile/supplier/remove/invoice/info?id'),
  suppDetailAddLink: post<SupplierContact & BelongTo>('/qvra-project-server/mobile/fastPurchase/add/supplier/responsible/user'),
  suppDetailDelLink: get('/qvra-project-server/mobile/fastPurchase/delete/supplier/subtargetcompany/byid?id'),

  // Invoices of the buyer
  queckInvoiceList: pageFirst<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/fast/select/page/info?pageNum&pageSize').page<ApplyInvoiceItem>(),
  queckInvoiceTotal: post<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/fast/getTotalInvoicePmtMoney').number(),
  otherInvoiceList: pageFirst<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/select/page/info?pageNum&pageSize').page<ApplyInvoiceItem>(),
  otherInvoiceTotal: post<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/select/totalInvoicePmtMoney').number(),
  projectList: getUnread('/qvra-project-server/mobile/invoice/select/project/list').list<{ id: Id; projectCode: string; projectName: string }>(),
  invoiceDetailQuerk: get('/qvra-project-server/mobile/invoice/fast/select/invoice/detail?id').record<ApplyInvoiceDetail>(),
  invoiceDetailOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/detail?invoiceProportionId={id}').record<ApplyInvoiceDetail>(),
  applyInvoiceQuerkSub: post<{ invoiceProportionId: Id }>('/qvra-project-server/mobile/invoice/fast/apply/invoice'),
  applyInvoiceOtherSub: post<ApplyInvoiceBody>('/qvra-project-server/mobile/invoice/request/invoice'),
  logisticsInfoQueck: get('/qvra-project-server/mobile/invoice/fast/select/invoice/upload?id').record<InvoiceVoucher>(),
  logisticsInfoOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/upload?invoiceProportionId={id}').record<InvoiceVoucher>(),

  // Invoice titles of the company
  invoiceInfoList: getPlain('/qvra-project-server/mobile/invoice/select/invoice/title/list').list<InvoiceTitleDto>(),
  invoiceInfoDetailById: get('/qvra-project-server/app/invoice/select/invoice/title/detail?invoiceTitleId={id}').record<InvoiceTitleDto>(),
  invoiceInfoDetailDefault: getPlain('/qvra-project-server/app/invoice/select/invoice/title/detail').record<InvoiceTitleDto>(),
  /** `id` is the name on the invoice. */
  invoiceInfoDetail: get('/qvra-project-server/mobile/invoice/get/invoice/by/name?invoiceTitle={id}').record<InvoiceTitleDto>(),
  addInvoiceInfo: post<InvoiceTitleDto>('/qvra-project-server/mobile/invoice/add/invoice/title'),
  editInvoiceInfo: post<InvoiceTitleDto>('/qvra-project-server/mobile/invoice/update/invoice/title'),
  deleteInvoiceInfo: get('/qvra-project-server/mobile/invoice/delete/invoice/title?id'),

  // Shipping sales orders
  businessData: optionsMiddle('/qvra-project-server/mobile/business/cargo/select/page/info?pageSize&pageNum').page<DeliveryOrder>(),
  basicInfoData: get('/qvra-project-server/mobile/business/cargo/select/saleOrderInfo?orderId').record<SaleOrderInfo>(),
  nodeListData: get('/qvra-project-server/mobile/business/cargo/select/nodeList?id').list<{ id: Id; nodeName: string }>(),
  nodeDetailData: get('/qvra-project-server/mobile/business/cargo/select/nodeDetail?id').record<NodeDetail>(),
  deliverablesData: get('/qvra-project-server/mobile/business/cargo/select/deliverables/list?id').list<{ id: Id; deliverablesName: string }>(),
  consigneeData: getUnread('/qvra-project-server/mobile/business/cargo/select/consigneeList/all').list<ConsigneeAddress>(),
  deliverInfoData: get('/qvra-project-server/mobile/business/cargo/getSaleOrder/deliverInfoList?orderId').list<DeliverInfo>(),
  deliverInfoDetails: get('/qvra-project-server/mobile/business/cargo/selectSaleOrder/getdeliverInfo?id').record<DeliverInfo>(),
  addDeliverySave: post<DeliverySaveBody>('/qvra-project-server/mobile/business/cargo/create'),

  // Shipping quick orders
  quickData: optionsMiddle('/qvra-project-server/mobile/fastPurchaseDeliver/select/page/info?pageSize&pageNum').page<DeliveryOrder>(),
  quickInfoData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/info/detail?id').record<QuickOrderDetails>(),
  quickClientCompanyData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/company/info?id').record<DirectionalCompany>(),
  quickconsigneeyData: get('/qvra-project-server/app/fastPurchaseDeliver/detail/select/consignee/info?id').record<Consignee>(),
  quickdeliverData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/info?orderId').list<DeliverInfo>(),
  quickDeliverInfoDetails: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/getbyid?id').record<DeliverInfo>(),
  /** Whether the seller may say that a shipment completes the order. */
  allowedSend: get('/qvra-project-server/mobile/fastPurchaseDeliver/is/allowed/send?orderId').yes(),
  quickAddDeliverySave: post<QuickDeliverySaveBody>('/qvra-project-server/mobile/fastPurchaseDeliver/seller/save/deliver'),

  // Carriers
  logisticsCompany: getUnread('/qvra-mall/app/logistics/trace/select/logistics/company').list<Carrier>(),
}
