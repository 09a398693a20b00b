import { get, getPlain, getUnread, optionsMiddle, pageFirst, pageOnly, post, postEmpty } from './define'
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
  Flag,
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
  PageResult,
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
} from './records'

export const orderApi = {
  // Members, join applications and invitations
  userManagementData: optionsMiddle('/qvra-user/mobile/user/management/select/user/page?pageSize&pageNum').answers<PageResult<UserRecord>>(),
  joinData: optionsMiddle('/qvra-user/mobile/user/management/select/join/user/page?pageSize&pageNum').answers<PageResult<JoinUserRecord>>(),
  inviteJoinData: optionsMiddle('/qvra-user/mobile/user/management/select/invitation/record/page?pageSize&pageNum').answers<PageResult<InvitationRecord>>(),
  joinCount: getUnread('/qvra-user/mobile/user/management/select/join/company/count').answers<number>(),
  applyJoin: post<{ id: Id; isConfirm: boolean; refuseReason?: string }>('/qvra-user/mobile/user/management/audit'),
  userManagementDetails: get('/qvra-user/mobile/user/management/select/join/company/details?consumerId&id').answers<MemberDetails>(),
  authInformation: get('/qvra-user/mobile/user/management/select/consumer/certification?consumerId').answers<MemberCertification>(),
  /** 1 enables, 0 disables */
  editUserStatus: get('/qvra-user/mobile/user/management/change/user/status?userId={id}&status'),
  enterpriseInvite: get('/qvra-user/mobile/user/management/get/company/invite/info?companyId&consumerId').answers<{ companyName: string; fullName: string; mobile: string }>(),
  saveInvite: post<{ invitedPersonVoList: { mobile: string; fullName: string }[] }>('/qvra-user/mobile/user/management/save/company/invite/person'),
  /** Whether the number is registered. */
  mobileCheckExit: get('/qvra-user/mobile/login/mobileCheckExit?phone').answers<Flag>(),

  // Roles
  roleList: optionsMiddle('/qvra-user/mobile/companyRole/select/page/list?pageSize&pageNum').answers<PageResult<RoleRecord>>(),
  permissionSpecification: get('/qvra-user/mobile/companyRole/select/bind/template?roleId').answers<{ noteInfo: string }>(),
  currentRoleUser: get('/qvra-user/mobile/companyRole/select/selected/user?roleId').answers<{ fullName: string; mobile: string }[]>(),
  currentUser: get('/qvra-user/mobile/companyRole/select/current/user?roleId&roleUserType'),

  // Applications and the current company
  applicationconfigData: post<{ indexFlag: true }>('/qvra-user/mobile/application/query/application/list').answers<ApplicationItem[]>(),
  applicationData: post<{ indexFlag: false }>('/qvra-user/mobile/application/query/application/list').answers<CatalogueItem[]>(),
  saveAppList: post<Pick<ApplicationItem, 'applicationId' | 'applicationType' | 'sort'>[]>('/qvra-user/mobile/application/saveBatch'),
  /** Workbenches of the user in the current company. */
  permissionData: getUnread('/qvra-user/mobile/permission/select/user/app/info').answers<{ appId: string; appName: string }[]>(),
  /** Begins a new session, for that company. */
  companyChange: get('/qvra-user/mobile/user/change/company?companyId').answers<LoginResult>(),

  // Certification of a company
  initFaceLegalVerify: post<{ metaInfo: MetaInfo; companyId: Id }>('/qvra-user/mobile/myAuthentication/legal/initFaceVerify').answers<CertifyId>(),
  initFaceVerify: post<{ metaInfo: MetaInfo; companyId: Id }>('/qvra-user/mobile/myAuthentication/client/initFaceVerify').answers<CertifyId>(),
  describeFaceLegalVerify: post<{ certifyId: CertifyId; companyId: Id; consumerId: Id }>('/qvra-user/mobile/myAuthentication/company/userFaceVerify').answers<CompanyFaceResult>(),
  describeFaceVerify: post<{ certifyId: CertifyId; companyId: Id }>('/qvra-user/mobile/myAuthentication/upload/company/assignor/face').answers<CompanyFaceResult>(),
  corporateEstablishment: post('/qvra-user/mobile/myAuthentication/save/basic/company/step/info'),
  principalEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/info'),
  agentEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/agentInfo'),
  editCompany: post('/qvra-user/mobile/myAuthentication/continue/basic/company/info'),

  // Banks and reminders
  bankList: post('/qvra-user/mobile/company/blank/getBankList').answers<Bank[]>(),
  bankBranchList: post<{ payLnSuperiorlineNum: string }>('/qvra-user/mobile/company/blank/branch/getBranchListByBank').answers<BankBranch[]>(),
  allDoneList: post<{ overdueType: number }>('/qvra-user/mobile/message/get/all/reminder/groupby/company').answers<OverdueGroup[]>(),
  overdueCompanyPage: post<PageParams & { companyId: Id; overdueType: number; clientIdValue: string }>('/qvra-user/mobile/message/get/all/reminder/by/curr/user/page').answers<PageResult<DoneItem>>(),

  // Orders under way and finished
  approveQuickList: pageFirst('/qvra-project-server/app/project/order/select/page/info?pageNum&pageSize').answers<PageResult<OrderListRecord>>(),
  approveSubpackageOrderData: pageFirst('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum').answers<PageResult<OrderListRecord>>(),
  bidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info/bid?pageSize&pageNum').answers<PageResult<OrderListRecord>>(),
  binQuickOrderData: pageFirst('/qvra-project-server/mobile/project/order/bench/substitute/select/page/info?pageSize&pageNum').answers<PageResult<OrderListRecord>>(),
  approveProfessionalOrderData: pageFirst('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum').answers<PageResult<OrderListRecord>>(),
  purchaseInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page/purchase?pageNum&pageSize').answers<PageResult<ContractListRecord>>(),
  businessInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page?pageNum&pageSize').answers<PageResult<ContractListRecord>>(),
  myBidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info?pageSize&pageNum').answers<PageResult<OrderListRecord>>(),
  underWayOrderCount: postEmpty('/qvra-project-server/app/substitute/order/select/count').answers<number>(),

  // Orders of the business and the purchase centre
  quickOrderData: post<PageParams & CentreOrderFilter>('/qvra-project-server/mobile/project/order/substitute/select/page/info?pageSize&pageNum').answers<PageResult<CentreOrderItem>>(),
  professionalOrderData: optionsMiddle<CentreOrderFilter>('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum').answers<PageResult<CentreOrderItem>>(),
  fastAcqOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/substitute/page/info?pageSize&pageNum').answers<PageResult<CentreOrderItem>>(),
  subpackageOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum').answers<PageResult<CentreOrderItem>>(),
  bidsOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/purchase/page/info?pageSize&pageNum').answers<PageResult<CentreOrderItem>>(),

  // Counts and charts
  controlData: post('/qvra-project-server/mobile/statistics/control/select/order/count').answers<ControlFigures[]>(),
  statisticsData: post('/qvra-project-server/mobile/statistics/business/select/order/count').answers<BusinessFigures[]>(),
  substituteData: post('/qvra-project-server/mobile/statistics/substitute/select/order/count').answers<PurchaseFigures[]>(),
  weekOrderNum: post('/qvra-project-server/mobile/statistics/business/select/week/order/num').answers<OrderNumberRow[]>(),
  weekOrderMoney: post('/qvra-project-server/mobile/statistics/business/select/week/order/amount').answers<OrderAmountRow[]>(),
  weekPurchaseNum: post<{ companyId: Id } | void>('/qvra-project-server/mobile/statistics/substitute/select/week/order/num').answers<OrderNumberRow[]>(),
  weekPurchaseMoney: post<{ companyId: Id } | void>('/qvra-project-server/mobile/statistics/substitute/select/week/order/amount').answers<OrderAmountRow[]>(),
  yearPurchaseNum: post<{ year: number; companyId?: Id }>('/qvra-project-server/mobile/statistics/substitute/select/month/order/num').answers<OrderNumberRow[]>(),
  yearPurchaseMoney: post<{ year: number; companyId?: Id }>('/qvra-project-server/mobile/statistics/substitute/select/month/order/amount').answers<OrderAmountRow[]>(),

  // Details of an order
  quickBusinessDetails: get('/qvra-project-server/mobile/project/order/substitute/select/info/detail?id').answers<QuickOrderDetails>(),
  otherBusinessDetails: get('/qvra-project-server/mobile/project/order/sale/select/details?id').answers<ProjectOrderDetails>(),
  subcontractPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/detail?id').answers<ProjectOrderDetails>(),
  tenderPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/purchase/detail?id').answers<ProjectOrderDetails>(),
  quickPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/substitute/info/detail?id').answers<QuickOrderDetails>(),
  getReplaceDetails: get('/qvra-project-server/app/project/order/detail/select/reference/procurement/info?orderId={id}').answers<ReplaceDetails>(),
  getActualDetails: get('/qvra-project-server/app/project/order/select/detail/actual/info?orderId={id}').answers<ActualDetails>(),
  directionalCompanyPur: get('/qvra-project-server/app/project/order/select/directionalCompany?id').answers<DirectionalCompany>(),
  consigneeInfo: get('/qvra-project-server/app/project/order/detail/select/consignee/info?id').answers<Consignee>(),
  directionalCompany: get('/qvra-project-server/app/project/order/select/directionalCompany/info?id').answers<DirectionalCompany>(),
  companyInfoBin: get('/qvra-project-server/app/project/order/get/contractCompany/info?id').answers<{ companyName: string; userName: string; userPhone: string }>(),

  // Flows and rights of an order
  /** 2: submitters, contents and seal; 3: contents only */
  contractType: get('/qvra-project-server/app/project/order/select/order/is/onlineContract?orderId={id}').answers<{ contractType: number }>(),
  submitPerson: get('/qvra-project-server/app/project/order/select/UseSeal/submit/user?orderId={id}').answers<OrderFlowNode[]>(),
  approvalFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order?orderId={id}').answers<OrderFlowNode[]>(),
  sealFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order/UseSeal?orderId={id}').answers<OrderFlowNode[]>(),
  /** Whether the user may pass or refuse the order. */
  getAppjurisdiction: get('/qvra-project-server/app/fastPurchase/select/user/can/audit?orderId={id}').answers<Flag>(),
  /** 0: the user may not confirm receipts. */
  getIsAuth: get('/qvra-project-server/app/fastPurchase/select/operation/permissions?orderId={id}').answers<Flag>(),

  // Decisions on an order
  approvePass: post<{ orderId: Id; isPass: boolean; refuseReason?: string }>('/qvra-project-server/app/project/order/audit/pass'),
  approvePassBin: post<{ id: Id; isPass: boolean; refusedReason?: string }>('/qvra-project-server/app/project/order/operation'),
  purTenderApprovePass: post<{ id: Id; operationType: 1 | 2; orderStatusRemark?: string }>('/qvra-project-server/app/project/order/confirm'),
  binSubcontractApprovePass: post<{ id: Id; isConfirm: boolean; rejected?: string }>('/qvra-project-server/app/substitute/order/directionalOrder/confirm'),

  // Tenders
  myBidDetails: get('/qvra-project-server/mobile/Bidding/select/detail?id').answers<TenderPublication>(),
  myBidTenderDetails: get('/qvra-project-server/mobile/Bidding/select/tender/info?id&pageNum=1&pageSize=999999999').answers<PageResult<BidRecord>>(),
  submitTenderCompany: post<{ publishId: Id; projectName: string; publishListId: Id }>('/qvra-project-server/app/Bidding/confirm'),

  // Payment plan. In these names, Pur is the buyer and Bin the seller, Fast a quick order
  /** `type`: 1 for a supplier on the platform, 2 for what an agent has bought there, 3 else */
  payInfoFastPur: get('/qvra-project-server/app/substitute/order/select/proportion/info/fast?orderId={id}&type').answers<PayPlanNode[]>(),
  payInfoNotFastPur: get('/qvra-project-server/app/substitute/order/select/pay/detail?id').answers<PayPlan>(),
  subcontractPayInfo: get('/qvra-project-server/app/substitute/order/select/pay/detail?id').answers<PayPlan>(),
  payInfoFastBin: get('/qvra-project-server/app/substitute/order/select/proportion/info?orderId={id}').answers<PayPlanNode[]>(),
  payInfoNotFastBin: get('/qvra-project-server/app/substitute/order/order/select/collectMoney/detail?id').answers<PayPlan>(),

  // Invoicing plan
  /** `type` as for payments. */
  invoiceInfo: get('/qvra-project-server/app/project/order/select/invoice/info?orderId={id}&type').answers<InvoicePlan>(),
  invoiceInfoBin: get('/qvra-project-server/app/substitute/order/select/invoice/info/business?orderId={id}').answers<InvoicePlan>(),
  subcontractInvoiceInfo: get('/qvra-project-server/app/substitute/order/select/invoice/info?id').answers<InvoicePlan>(),
  subcontractInvoiceInfoBin: get('/qvra-project-server/app/substitute/order/order/select/invoice/info?id').answers<InvoicePlan>(),

  // Acceptance, changes, deliverables and warranty
  subcontractAcceptInfo: get('/qvra-project-server/app/substitute/order/select/inspected/info?id').answers<AcceptanceRecord[]>(),
  subcontractAcceptInfoBin: get('/qvra-project-server/app/substitute/order/order/inspected/select/inspectedInfo?orderId={id}').answers<AcceptanceRecord[]>(),
  changeRecord: get('/qvra-project-server/app/substitute/order/select/change/info?id').answers<OrderChangeRecord[]>(),
  subcontractChangeInfo: get('/qvra-project-server/app/substitute/order/select/change/info?id').answers<OrderChangeRecord[]>(),
  changeOrderInfoRecord: get('/qvra-project-server/app/substitute/order/order/changeOrder/select/changeOrderInfo?id').answers<OrderChangeRecord[]>(),
  changeOrderInfoPur: get('/qvra-project-server/app/substitute/order/select/change/order?id').answers<OrderChangeVersion[]>(),
  changeOrderInfoBin: get('/qvra-project-server/app/substitute/order/order/select/change?id').answers<OrderChangeVersion[]>(),
  subcontractDeliverablesInfo: get('/qvra-project-server/app/substitute/order/select/need/change/deliverables?orderId={id}').answers<DeliverablesRecord[]>(),
  subcontractDeliverablesInfoBin: get('/qvra-project-server/app/substitute/order/order/select/deliverables/info?orderId={id}').answers<DeliverablesVersions>(),
  goodsInfo: get('/qvra-project-server/app/project/order/select/deliverables?orderId={id}').answers<GoodsRecord[]>(),
  orderGoodsById: get('/qvra-project-server/app/substitute/order/select/deliverables?orderId={id}').answers<GoodsRecord[]>(),
  subcontractWarrantyInfo: get('/qvra-project-server/app/substitute/order/order/warranty/select/warrantyInfo?orderId={id}').answers<WarrantyRecord[]>(),
  subcontractWarrantyInfoPur: get('/qvra-project-server/app/substitute/order/select/warranty/info?id').answers<WarrantyRecord[]>(),

  // Shipments of an order
  logisticsInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics?orderId={id}').answers<LogisticsRecord[]>(),
  carInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered?orderId={id}').answers<CarRecord[]>(),
  logisticsInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/fast?id').answers<LogisticsRecord[]>(),
  carInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered/fast?id').answers<CarRecord[]>(),
  logisticsData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/logistics?orderId').answers<LogisticsRecord[]>(),
  charteredBusData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/chartered?orderId').answers<CarRecord[]>(),

  // Acts on payments
  payDetailsById: get('/qvra-project-server/app/substitute/order/select/proportion/detail?id').answers<PayPlanNode>(),
  payDetailsOtherById: get('/qvra-project-server/app/substitute/order/select/proportion/detail/dic?id').answers<PayPlanNode>(),
  quickOrderApplyPayment: post<{ id: Id; payExpectTime: string; status?: 1 }>('/qvra-project-server/app/fastPurchase/apply/pay'),
  /** Applies for the payment. */
  businessOrderApplyPayment: get('/qvra-project-server/app/substitute/order/request/pay?id'),
  remindMoney: post<RemindMoneyRequest>('/qvra-project-server/app/substitute/order/order/remind'),
  remindMoneyCancel: get('/qvra-project-server/app/substitute/order/order/cancelRemindMoney?id'),
  proportionInfoQuick: get('/qvra-project-server/app/fastPurchase/select/proportion/info?orderId&type').answers<ProportionRecord[]>(),
  proportionInfo: get('/qvra-project-server/app/directionalOrder/select/pay/detail?id&type').answers<ProportionRecord[]>(),

  // Acts on acceptances
  acceptDetails: get('/qvra-project-server/app/substitute/order/order/inspected/select/details?id').answers<AcceptanceRecord>(),
  conOrRejAccept: post<AcceptanceRequest>('/qvra-project-server/app/substitute/order/confirm/inspected'),

  // Acts on shipments
  logistQuickById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail/fast?id').answers<ShipmentDetails>(),
  logistOtherById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail?id').answers<ShipmentDetails>(),
  logistQuickByCode: get('/qvra-project-server/app/substitute/order/select/logistics/fast?logisticsCode&companyCode').answers<Tracking>(),
  logistOtherByCode: get('/qvra-project-server/app/substitute/order/select/goods/logistics?logisticsCode&companyCode').answers<Tracking>(),
  /** Confirms the receipt of a shipment. */
  submitReceiveQuickGoods: get('/qvra-project-server/app/substitute/order/confirm/goods?id'),
  /** The same for orders of the other kinds. */
  submitReceiveGoods: get('/qvra-project-server/app/substitute/order/confirm/deliver?deliverId={id}'),
  receiveButtonShow: get('/qvra-project-server/app/fastPurchase/is/show/receive/icon?orderId').answers<ReceiveStatus>(),
  /** Ends the receipt of the whole order. */
  allReceive: get('/qvra-project-server/app/fastPurchase/total/receive?orderId'),
  /** The same, with part of the goods. */
  portionReceive: get('/qvra-project-server/app/fastPurchase/part/receive?orderId'),

  // Invoices behind a done item
  invoiceInfoQuick: get('/qvra-project-server/app/fastPurchase/select/invoice/info?orderId&type').answers<InvoicePlan>(),
  invoiceInfoBusiness: get('/qvra-project-server/app/directionalOrder/select/invoice/info?orderId&type').answers<InvoicePlan>(),

  // Contracts
  approvePurchaseInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page/purchase?pageNum&pageSize').answers<PageResult<ContractApprovalItem>>(),
  approveInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page?pageNum&pageSize').answers<PageResult<ContractApprovalItem>>(),
  approveInvoiceDetails: get('/qvra-project-server/app/substitute/order/detail?id').answers<ContractRecord>(),
  approveInvoiceSetDetails: get('/qvra-project-server/app/contract/business/select/detail?id').answers<ContractDetails>(),
  commentInvoiceDetails: get('/qvra-project-server/app/contract/business/get/comment?contractId={id}').answers<ContractComment[]>(),
  invoiceComment: post<InvoiceCommentBody>('/qvra-project-server/app/contract/business/comment'),
  invoiceAddFile: post<{ contractId: Id; fileInfo: (FileInfo & { sequence: number })[] }>('/qvra-project-server/app/contract/business/add'),
  /** The acts that the user may do now: 1 keep, 2 save and send, 3 refuse, 4 pass, 5 pass and apply for the seal, 6 sign, 7 revoke */
  approvalInvoiceStep: get('/qvra-project-server/app/contract/business/get/step?contractId={id}').answers<number[]>(),
  /** `type` is one of these acts. */
  invoiceSubmit: post<{ contractId: Id; type: number; refuseDesc: string }>('/qvra-project-server/app/contract/business/submit'),
  approvalInvoiceDetails: get('/qvra-project-server/app/contract/business/select/approval/detail?contractId={id}'),
  /** Gives the address of the PDF. */
  imgToPdf: get('/qvra-project-server/app/substitute/order/pic/to/pdf?url').answers<string>(),

  // Approval settings
  doneQuickDetatils: get('/qvra-work-server/mobile/proxy/audit/stream/select/detail?companyId').answers<ApprovalNode[]>(),
  approverData: getUnread('/qvra-work-server/mobile/proxy/audit/stream/select/user/list').answers<ApprovalSignatory[]>(),
  quickApprovalSave: post<ApprovalNode[]>('/qvra-work-server/mobile/proxy/audit/stream/save'),
  contractApprovalDetails: get('/qvra-work-server/mobile/contractApprovalDetail/approval/details?type').answers<{ data: ContractApproval }>(),
  contractApprovalSave: post<ContractApprovalSaveBody>('/qvra-work-server/mobile/contractApprovalDetail/approval/save'),
  contractApprovalData: getUnread('/qvra-project-server/mobile/contractApprovalDetail/get/people').answers<ApprovalSignatory[]>(),
  contractSendData: getUnread('/qvra-work-server/mobile/contractApprovalDetail/get/send/people').answers<ApprovalSignatory[]>(),
  sealApprovalDetails: get('/qvra-work-server/mobile/seal/get/approve?type').answers<SealApproval>(),
  sealApprovalSave: post<SealApprovalSaveBody>('/qvra-work-server/mobile/seal/approve/save'),
  /** The seals of the company. */
  getApproveIds: getUnread('/qvra-work-server/mobile/seal/get/approveIds?companyId=').answers<ApprovalSeal[]>(),

  // Customers
  customerList: pageFirst<CustomerFilter>('/qvra-project-server/mobile/business/customer/select/page/info?pageNum&pageSize').answers<PageResult<CustomerItem>>(),
  customerDetails: get('/qvra-project-server/mobile/business/customer/select/detail?id').answers<Customer>(),
  customerDetailsByRate: get('/qvra-project-server/mobile/business/customer/takeEffect/getCompanyBankInfo?rate').answers<Partial<Customer>>(),
  customerAddSub: post<CustomerBody>('/qvra-project-server/mobile/business/customer/save/info'),
  customerEditSub: post<CustomerBody>('/qvra-project-server/mobile/business/customer/update/info'),
  custDetailAddInvoice: post<CounterpartyInvoiceDto & { companyId: Id }>('/qvra-project-server/mobile/business/customer/save/invoice/info'),
  custDetailDelInvoice: get('/qvra-project-server/app/business/customer/remove/invoice/info?id'),
  custDetailAddLink: post<CustomerContact & { companyId: Id }>('/qvra-project-server/app/business/customer/save/contacts/info'),
  custDetailDelLink: get('/qvra-project-server/app/business/customer/remove/contacts/info?id'),

  // Money manager
  otherBillList: pageFirst('/qvra-project-server/app/business/moneyManager/reconcile/select/page/info?pageNum&pageSize').answers<PageResult<MoneyMentItem>>(),
  querkBillList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/select/page/info?pageNum&pageSize').answers<PageResult<MoneyMentItem>>(),
  reminderList: pageFirst('/qvra-project-server/app/business/moneyManager/receive/select/page/info?pageNum&pageSize').answers<PageResult<MoneyMentItem>>(),
  reminderQuickList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/receive/select/page/info?pageNum&pageSize').answers<PageResult<MoneyMentItem>>(),
  otherBillTotal: post('/qvra-project-server/app/business/moneyManager/reconcile/getTotalPayPmtMoney').answers<number>(),
  queckBillTotal: post('/qvra-project-server/app/business/moneyManager/fast/totalPayPmtMoney').answers<number>(),
  remindBillTotal: post('/qvra-project-server/app/business/moneyManager/receive/totalPayPmtMoney').answers<number>(),
  remindBillQuickTotal: post('/qvra-project-server/app/business/moneyManager/fast/receive/select/totalPayPmtMoney').answers<number>(),
  otherBillDetails: get('/qvra-project-server/app/business/moneyManager/reconcile/details?id').answers<BillDetail>(),
  queckBillDetails: get('/qvra-project-server/app/business/moneyManager/fast/select/info/detail?id').answers<BillDetail>(),
  reminderDetails: get('/qvra-project-server/app/business/moneyManager/receive/details?id').answers<ReminderDetail>(),
  reminderQuickDetails: get('/qvra-project-server/app/business/moneyManager/fast/receive/details?id').answers<ReminderDetail>(),
  reminderSubmit: post<RemindMoneyRequest>('/qvra-project-server/app/business/moneyManager/remindMoney'),
  reminderQuickSubmit: post<RemindMoneyRequest>('/qvra-project-server/app/business/moneyManager/fast/remindMoney'),
  reminderCancel: get('/qvra-project-server/app/business/moneyManager/cancelRemindMoney?id'),
  reminderQuickCancel: get('/qvra-project-server/app/business/moneyManager/fast/cancelRemindMoney?id'),

  // Invoice manager
  invoiceOrderList: pageFirst<InvoiceCenterBody>('/qvra-project-server/app/business/invoiceManager/select/page/info?pageNum&pageSize').answers<PageResult<ApplyInvoiceItem>>(),
  invoiceQuickList: pageFirst<InvoiceCenterBody>('/qvra-project-server/app/business/invoiceManager/fast/select/page/info?pageNum&pageSize').answers<PageResult<ApplyInvoiceItem>>(),
  invoiceOrderDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/detail?invoiceProportionId={id}').answers<ApplyInvoiceDetail>(),
  invoiceOrderDetailsQuick: get('/qvra-project-server/app/business/invoiceManager/fast/select/invoice/detail?invoiceProportionId={id}').answers<ApplyInvoiceDetail>(),
  getReceiptInfo: get('/qvra-project-server/app/substitute/order/order/select/consigneeByInvoiceId?invoiceProportionId={id}').answers<Consignee>(),
  getUploadInvoiceDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/upload?invoiceProportionId={id}').answers<InvoiceVoucher>(),
  getUploadInvoiceQuickDetails: get('/qvra-project-server/app/business/invoiceManager/fast/invoice/upload?id').answers<InvoiceVoucher>(),
  invoiceUploadSub: post<InvoiceUploadVo>('/qvra-project-server/app/business/invoiceManager/order/invoiceList/upload/uploadYeInvoiceRecord'),
  invoiceUploadQuickSub: post<InvoiceUploadVo>('/qvra-project-server/app/business/invoiceManager/upload/invoice'),

  // Suppliers
  supplierList: pageFirst<SupplierFilter>('/qvra-project-server/mobile/supplier/select/page/info?pageNum&pageSize').answers<PageResult<SupplierItem>>(),
  supplierDetails: get('/qvra-project-server/mobile/supplier/select/supplier/info?id').answers<Supplier>(),
  supplierDetailsByRate: post<{ rate: string }>('/qvra-project-server/mobile/supplier/takeEffect/getCompanyBankInfo').answers<CompanyBankInfo[]>(),
  supplierAddSub: post<SupplierBody>('/qvra-project-server/mobile/supplier/save/info'),
  supplierEditSub: post<SupplierBody>('/qvra-project-server/mobile/supplier/update/info'),
  suppDetailAddInvoice: post<CounterpartyInvoiceDto & BelongTo>('/qvra-project-server/mobile/supplier/save/invoice/info'),
  suppDetailDelInvoice: get('/qvra-project-server/mobile/supplier/remove/invoice/info?id'),
  suppDetailAddLink: post<SupplierContact & BelongTo>('/qvra-project-server/mobile/fastPurchase/add/supplier/responsible/user'),
  suppDetailDelLink: get('/qvra-project-server/mobile/fastPurchase/delete/supplier/subtargetcompany/byid?id'),

  // Invoices of the buyer
  queckInvoiceList: pageFirst<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/fast/select/page/info?pageNum&pageSize').answers<PageResult<ApplyInvoiceItem>>(),
  queckInvoiceTotal: post<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/fast/getTotalInvoicePmtMoney').answers<number>(),
  otherInvoiceList: pageFirst<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/select/page/info?pageNum&pageSize').answers<PageResult<ApplyInvoiceItem>>(),
  otherInvoiceTotal: post<InvoiceFilterBody>('/qvra-project-server/mobile/invoice/select/totalInvoicePmtMoney').answers<number>(),
  projectList: getUnread('/qvra-project-server/mobile/invoice/select/project/list').answers<{ id: Id; projectCode: string; projectName: string }[]>(),
  invoiceDetailQuerk: get('/qvra-project-server/mobile/invoice/fast/select/invoice/detail?id').answers<ApplyInvoiceDetail>(),
  invoiceDetailOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/detail?invoiceProportionId={id}').answers<ApplyInvoiceDetail>(),
  applyInvoiceQuerkSub: post<{ invoiceProportionId: Id }>('/qvra-project-server/mobile/invoice/fast/apply/invoice'),
  applyInvoiceOtherSub: post<ApplyInvoiceBody>('/qvra-project-server/mobile/invoice/request/invoice'),
  logisticsInfoQueck: get('/qvra-project-server/mobile/invoice/fast/select/invoice/upload?id').answers<InvoiceVoucher>(),
  logisticsInfoOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/upload?invoiceProportionId={id}').answers<InvoiceVoucher>(),

  // Invoice titles of the company
  invoiceInfoList: getPlain('/qvra-project-server/mobile/invoice/select/invoice/title/list').answers<InvoiceTitleDto[]>(),
  invoiceInfoDetailById: get('/qvra-project-server/app/invoice/select/invoice/title/detail?invoiceTitleId={id}').answers<InvoiceTitleDto>(),
  invoiceInfoDetailDefault: getPlain('/qvra-project-server/app/invoice/select/invoice/title/detail').answers<InvoiceTitleDto>(),
  /** `id` is the name on the invoice. */
  invoiceInfoDetail: get('/qvra-project-server/mobile/invoice/get/invoice/by/name?invoiceTitle={id}').answers<InvoiceTitleDto>(),
  addInvoiceInfo: post<InvoiceTitleDto>('/qvra-project-server/mobile/invoice/add/invoice/title'),
  editInvoiceInfo: post<InvoiceTitleDto>('/qvra-project-server/mobile/invoice/update/invoice/title'),
  deleteInvoiceInfo: get('/qvra-project-server/mobile/invoice/delete/invoice/title?id'),

  // Shipping sales orders
  businessData: optionsMiddle('/qvra-project-server/mobile/business/cargo/select/page/info?pageSize&pageNum').answers<PageResult<DeliveryOrder>>(),
  basicInfoData: get('/qvra-project-server/mobile/business/cargo/select/saleOrderInfo?orderId').answers<SaleOrderInfo>(),
  nodeListData: get('/qvra-project-server/mobile/business/cargo/select/nodeList?id').answers<{ id: Id; nodeName: string }[]>(),
  nodeDetailData: get('/qvra-project-server/mobile/business/cargo/select/nodeDetail?id').answers<NodeDetail>(),
  deliverablesData: get('/qvra-project-server/mobile/business/cargo/select/deliverables/list?id').answers<{ id: Id; deliverablesName: string }[]>(),
  consigneeData: getUnread('/qvra-project-server/mobile/business/cargo/select/consigneeList/all').answers<ConsigneeAddress[]>(),
  deliverInfoData: get('/qvra-project-server/mobile/business/cargo/getSaleOrder/deliverInfoList?orderId').answers<DeliverInfo[]>(),
  deliverInfoDetails: get('/qvra-project-server/mobile/business/cargo/selectSaleOrder/getdeliverInfo?id').answers<DeliverInfo>(),
  addDeliverySave: post<DeliverySaveBody>('/qvra-project-server/mobile/business/cargo/create'),

  // Shipping quick orders
  quickData: optionsMiddle('/qvra-project-server/mobile/fastPurchaseDeliver/select/page/info?pageSize&pageNum').answers<PageResult<DeliveryOrder>>(),
  quickInfoData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/info/detail?id').answers<QuickOrderDetails>(),
  quickClientCompanyData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/company/info?id').answers<DirectionalCompany>(),
  quickconsigneeyData: get('/qvra-project-server/app/fastPurchaseDeliver/detail/select/consignee/info?id').answers<Consignee>(),
  quickdeliverData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/info?orderId').answers<DeliverInfo[]>(),
  quickDeliverInfoDetails: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/getbyid?id').answers<DeliverInfo>(),
  /** Whether the seller may say that a shipment completes the order. */
  allowedSend: get('/qvra-project-server/mobile/fastPurchaseDeliver/is/allowed/send?orderId').answers<Flag>(),
  quickAddDeliverySave: post<QuickDeliverySaveBody>('/qvra-project-server/mobile/fastPurchaseDeliver/seller/save/deliver'),

  // Carriers
  logisticsCompany: getUnread('/qvra-mall/app/logistics/trace/select/logistics/company').answers<Carrier[]>(),
}
