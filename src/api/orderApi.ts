import { get, getPlain, getUnread, optionsMiddle, pageFirst, pageOnly, post, postEmpty } from './define'

export const orderApi = {
  // Members, join applications and invitations
  userManagementData: optionsMiddle('/qvra-user/mobile/user/management/select/user/page?pageSize&pageNum'),
  joinData: optionsMiddle('/qvra-user/mobile/user/management/select/join/user/page?pageSize&pageNum'),
  inviteJoinData: optionsMiddle('/qvra-user/mobile/user/management/select/invitation/record/page?pageSize&pageNum'),
  joinCount: getUnread('/qvra-user/mobile/user/management/select/join/company/count'),
  applyJoin: post('/qvra-user/mobile/user/management/audit'),
  userManagementDetails: get('/qvra-user/mobile/user/management/select/join/company/details?consumerId&id'),
  authInformation: get('/qvra-user/mobile/user/management/select/consumer/certification?consumerId'),
  editUserStatus: get('/qvra-user/mobile/user/management/change/user/status?userId={id}&status'),
  enterpriseInvite: get('/qvra-user/mobile/user/management/get/company/invite/info?companyId&consumerId'),
  saveInvite: post('/qvra-user/mobile/user/management/save/company/invite/person'),
  mobileCheckExit: get('/qvra-user/mobile/login/mobileCheckExit?phone'),

  // Roles
  roleList: optionsMiddle('/qvra-user/mobile/companyRole/select/page/list?pageSize&pageNum'),
  permissionSpecification: get('/qvra-user/mobile/companyRole/select/bind/template?roleId'),
  currentRoleUser: get('/qvra-user/mobile/companyRole/select/selected/user?roleId'),
  currentUser: get('/qvra-user/mobile/companyRole/select/current/user?roleId&roleUserType'),

  // Applications and the current company
  applicationconfigData: post('/qvra-user/mobile/application/query/application/list'),
  applicationData: post('/qvra-user/mobile/application/query/application/list'),
  saveAppList: post('/qvra-user/mobile/application/saveBatch'),
  permissionData: getUnread('/qvra-user/mobile/permission/select/user/app/info'),
  companyChange: get('/qvra-user/mobile/user/change/company?companyId'),

  // Certification of a company
  initFaceLegalVerify: post('/qvra-user/mobile/myAuthentication/legal/initFaceVerify'),
  initFaceVerify: post('/qvra-user/mobile/myAuthentication/client/initFaceVerify'),
  describeFaceLegalVerify: post('/qvra-user/mobile/myAuthentication/company/userFaceVerify'),
  describeFaceVerify: post('/qvra-user/mobile/myAuthentication/upload/company/assignor/face'),
  corporateEstablishment: post('/qvra-user/mobile/myAuthentication/save/basic/company/step/info'),
  principalEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/info'),
  agentEstablishment: post('/qvra-user/mobile/myAuthentication/client/save/company/agentInfo'),
  editCompany: post('/qvra-user/mobile/myAuthentication/continue/basic/company/info'),

  // Banks and reminders
  bankList: post('/qvra-user/mobile/company/blank/getBankList'),
  bankBranchList: post('/qvra-user/mobile/company/blank/branch/getBranchListByBank'),
  allDoneList: post('/qvra-user/mobile/message/get/all/reminder/groupby/company'),
  overdueCompanyPage: post('/qvra-user/mobile/message/get/all/reminder/by/curr/user/page'),

  // Orders under way and finished
  approveQuickList: pageFirst('/qvra-project-server/app/project/order/select/page/info?pageNum&pageSize'),
  approveSubpackageOrderData: pageFirst('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum'),
  bidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info/bid?pageSize&pageNum'),
  binQuickOrderData: pageFirst('/qvra-project-server/mobile/project/order/bench/substitute/select/page/info?pageSize&pageNum'),
  approveProfessionalOrderData: pageFirst('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum'),
  purchaseInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page/purchase?pageNum&pageSize'),
  businessInvoiceList: pageFirst('/qvra-project-server/app/substitute/order/select/page?pageNum&pageSize'),
  myBidOrderData: pageFirst('/qvra-project-server/mobile/Bidding/select/page/info?pageSize&pageNum'),
  underWayOrderCount: postEmpty('/qvra-project-server/app/substitute/order/select/count'),

  // Orders of the business and the purchase centre
  quickOrderData: post('/qvra-project-server/mobile/project/order/substitute/select/page/info?pageSize&pageNum'),
  professionalOrderData: optionsMiddle('/qvra-project-server/mobile/project/order/sale/select/page/info?pageSize&pageNum'),
  fastAcqOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/substitute/page/info?pageSize&pageNum'),
  subpackageOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/page/info?pageSize&pageNum'),
  bidsOrderData: pageOnly('/qvra-project-server/mobile/substitute/order/select/purchase/page/info?pageSize&pageNum'),

  // Counts and charts
  controlData: post('/qvra-project-server/mobile/statistics/control/select/order/count'),
  statisticsData: post('/qvra-project-server/mobile/statistics/business/select/order/count'),
  substituteData: post('/qvra-project-server/mobile/statistics/substitute/select/order/count'),
  weekOrderNum: post('/qvra-project-server/mobile/statistics/business/select/week/order/num'),
  weekOrderMoney: post('/qvra-project-server/mobile/statistics/business/select/week/order/amount'),
  weekPurchaseNum: post('/qvra-project-server/mobile/statistics/substitute/select/week/order/num'),
  weekPurchaseMoney: post('/qvra-project-server/mobile/statistics/substitute/select/week/order/amount'),
  yearPurchaseNum: post('/qvra-project-server/mobile/statistics/substitute/select/month/order/num'),
  yearPurchaseMoney: post('/qvra-project-server/mobile/statistics/substitute/select/month/order/amount'),

  // Details of an order
  quickBusinessDetails: get('/qvra-project-server/mobile/project/order/substitute/select/info/detail?id'),
  otherBusinessDetails: get('/qvra-project-server/mobile/project/order/sale/select/details?id'),
  subcontractPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/detail?id'),
  tenderPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/purchase/detail?id'),
  quickPurchaseDetails: get('/qvra-project-server/mobile/substitute/order/select/substitute/info/detail?id'),
  getReplaceDetails: get('/qvra-project-server/app/project/order/detail/select/reference/procurement/info?orderId={id}'),
  getActualDetails: get('/qvra-project-server/app/project/order/select/detail/actual/info?orderId={id}'),
  directionalCompanyPur: get('/qvra-project-server/app/project/order/select/directionalCompany?id'),
  consigneeInfo: get('/qvra-project-server/app/project/order/detail/select/consignee/info?id'),
  directionalCompany: get('/qvra-project-server/app/project/order/select/directionalCompany/info?id'),
  companyInfoBin: get('/qvra-project-server/app/project/order/get/contractCompany/info?id'),

  // Flows and rights of an order
  contractType: get('/qvra-project-server/app/project/order/select/order/is/onlineContract?orderId={id}'),
  submitPerson: get('/qvra-project-server/app/project/order/select/UseSeal/submit/user?orderId={id}'),
  approvalFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order?orderId={id}'),
  sealFlow: get('/qvra-project-server/app/project/order/select/audit/stream/by/order/UseSeal?orderId={id}'),
  getAppjurisdiction: get('/qvra-project-server/app/fastPurchase/select/user/can/audit?orderId={id}'),
  getIsAuth: get('/qvra-project-server/app/fastPurchase/select/operation/permissions?orderId={id}'),

  // Decisions on an order
  approvePass: post('/qvra-project-server/app/project/order/audit/pass'),
  approvePassBin: post('/qvra-project-server/app/project/order/operation'),
  purTenderApprovePass: post('/qvra-project-server/app/project/order/confirm'),
  binSubcontractApprovePass: post('/qvra-project-server/app/substitute/order/directionalOrder/confirm'),

  // Tenders
  myBidDetails: get('/qvra-project-server/mobile/Bidding/select/detail?id'),
  myBidTenderDetails: get('/qvra-project-server/mobile/Bidding/select/tender/info?id&pageNum=1&pageSize=999999999'),
  submitTenderCompany: post('/qvra-project-server/app/Bidding/confirm'),

  // Payment plan. In these names, Pur is the buyer and Bin the seller, Fast a quick order
  payInfoFastPur: get('/qvra-project-server/app/substitute/order/select/proportion/info/fast?orderId={id}&type'),
  payInfoNotFastPur: get('/qvra-project-server/app/substitute/order/select/pay/detail?id'),
  subcontractPayInfo: get('/qvra-project-server/app/substitute/order/select/pay/detail?id'),
  payInfoFastBin: get('/qvra-project-server/app/substitute/order/select/proportion/info?orderId={id}'),
  payInfoNotFastBin: get('/qvra-project-server/app/substitute/order/order/select/collectMoney/detail?id'),

  // Invoicing plan
  invoiceInfo: get('/qvra-project-server/app/project/order/select/invoice/info?orderId={id}&type'),
  invoiceInfoBin: get('/qvra-project-server/app/substitute/order/select/invoice/info/business?orderId={id}'),
  subcontractInvoiceInfo: get('/qvra-project-server/app/substitute/order/select/invoice/info?id'),
  subcontractInvoiceInfoBin: get('/qvra-project-server/app/substitute/order/order/select/invoice/info?id'),

  // Acceptance, changes, deliverables and warranty
  subcontractAcceptInfo: get('/qvra-project-server/app/substitute/order/select/inspected/info?id'),
  subcontractAcceptInfoBin: get('/qvra-project-server/app/substitute/order/order/inspected/select/inspectedInfo?orderId={id}'),
  changeRecord: get('/qvra-project-server/app/substitute/order/select/change/info?id'),
  subcontractChangeInfo: get('/qvra-project-server/app/substitute/order/select/change/info?id'),
  changeOrderInfoRecord: get('/qvra-project-server/app/substitute/order/order/changeOrder/select/changeOrderInfo?id'),
  changeOrderInfoPur: get('/qvra-project-server/app/substitute/order/select/change/order?id'),
  changeOrderInfoBin: get('/qvra-project-server/app/substitute/order/order/select/change?id'),
  subcontractDeliverablesInfo: get('/qvra-project-server/app/substitute/order/select/need/change/deliverables?orderId={id}'),
  subcontractDeliverablesInfoBin: get('/qvra-project-server/app/substitute/order/order/select/deliverables/info?orderId={id}'),
  goodsInfo: get('/qvra-project-server/app/project/order/select/deliverables?orderId={id}'),
  orderGoodsById: get('/qvra-project-server/app/substitute/order/select/deliverables?orderId={id}'),
  subcontractWarrantyInfo: get('/qvra-project-server/app/substitute/order/order/warranty/select/warrantyInfo?orderId={id}'),
  subcontractWarrantyInfoPur: get('/qvra-project-server/app/substitute/order/select/warranty/info?id'),

  // Shipments of an order
  logisticsInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics?orderId={id}'),
  carInfo: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered?orderId={id}'),
  logisticsInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/fast?id'),
  carInfoFast: get('/qvra-project-server/app/substitute/order/select/deliver/record/chartered/fast?id'),
  logisticsData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/logistics?orderId'),
  charteredBusData: get('/qvra-project-server/mobile/substitute/order/select/deliver/record/chartered?orderId'),

  // Acts on payments
  payDetailsById: get('/qvra-project-server/app/substitute/order/select/proportion/detail?id'),
  payDetailsOtherById: get('/qvra-project-server/app/substitute/order/select/proportion/detail/dic?id'),
  quickOrderApplyPayment: post('/qvra-project-server/app/fastPurchase/apply/pay'),
  businessOrderApplyPayment: get('/qvra-project-server/app/substitute/order/request/pay?id'),
  remindMoney: post('/qvra-project-server/app/substitute/order/order/remind'),
  remindMoneyCancel: get('/qvra-project-server/app/substitute/order/order/cancelRemindMoney?id'),
  proportionInfoQuick: get('/qvra-project-server/app/fastPurchase/select/proportion/info?orderId&type'),
  proportionInfo: get('/qvra-project-server/app/directionalOrder/select/pay/detail?id&type'),

  // Acts on acceptances
  acceptDetails: get('/qvra-project-server/app/substitute/order/order/inspected/select/details?id'),
  conOrRejAccept: post('/qvra-project-server/app/substitute/order/confirm/inspected'),

  // Acts on shipments
  logistQuickById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail/fast?id'),
  logistOtherById: get('/qvra-project-server/app/substitute/order/select/deliver/record/logistics/detail?id'),
  logistQuickByCode: get('/qvra-project-server/app/substitute/order/select/logistics/fast?logisticsCode&companyCode'),
  logistOtherByCode: get('/qvra-project-server/app/substitute/order/select/goods/logistics?logisticsCode&companyCode'),
  submitReceiveQuickGoods: get('/qvra-project-server/app/substitute/order/confirm/goods?id'),
  submitReceiveGoods: get('/qvra-project-server/app/substitute/order/confirm/deliver?deliverId={id}'),
  receiveButtonShow: get('/qvra-project-server/app/fastPurchase/is/show/receive/icon?orderId'),
  allReceive: get('/qvra-project-server/app/fastPurchase/total/receive?orderId'),
  portionReceive: get('/qvra-project-server/app/fastPurchase/part/receive?orderId'),

  // Invoices behind a done item
  invoiceInfoQuick: get('/qvra-project-server/app/fastPurchase/select/invoice/info?orderId&type'),
  invoiceInfoBusiness: get('/qvra-project-server/app/directionalOrder/select/invoice/info?orderId&type'),

  // Contracts
  approvePurchaseInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page/purchase?pageNum&pageSize'),
  approveInvoiceList: pageFirst('/qvra-project-server/app/contract/business/select/page?pageNum&pageSize'),
  approveInvoiceDetails: get('/qvra-project-server/app/substitute/order/detail?id'),
  approveInvoiceSetDetails: get('/qvra-project-server/app/contract/business/select/detail?id'),
  commentInvoiceDetails: get('/qvra-project-server/app/contract/business/get/comment?contractId={id}'),
  invoiceComment: post('/qvra-project-server/app/contract/business/comment'),
  invoiceAddFile: post('/qvra-project-server/app/contract/business/add'),
  approvalInvoiceStep: get('/qvra-project-server/app/contract/business/get/step?contractId={id}'),
  invoiceSubmit: post('/qvra-project-server/app/contract/business/submit'),
  approvalInvoiceDetails: get('/qvra-project-server/app/contract/business/select/approval/detail?contractId={id}'),
  imgToPdf: get('/qvra-project-server/app/substitute/order/pic/to/pdf?url'),

  // Approval settings
  doneQuickDetatils: get('/qvra-work-server/mobile/proxy/audit/stream/select/detail?companyId'),
  approverData: getUnread('/qvra-work-server/mobile/proxy/audit/stream/select/user/list'),
  quickApprovalSave: post('/qvra-work-server/mobile/proxy/audit/stream/save'),
  contractApprovalDetails: get('/qvra-work-server/mobile/contractApprovalDetail/approval/details?type'),
  contractApprovalSave: post('/qvra-work-server/mobile/contractApprovalDetail/approval/save'),
  contractApprovalData: getUnread('/qvra-project-server/mobile/contractApprovalDetail/get/people'),
  contractSendData: getUnread('/qvra-work-server/mobile/contractApprovalDetail/get/send/people'),
  sealApprovalDetails: get('/qvra-work-server/mobile/seal/get/approve?type'),
  sealApprovalSave: post('/qvra-work-server/mobile/seal/approve/save'),
  getApproveIds: getUnread('/qvra-work-server/mobile/seal/get/approveIds?companyId='),

  // Customers
  customerList: pageFirst('/qvra-project-server/mobile/business/customer/select/page/info?pageNum&pageSize'),
  customerDetails: get('/qvra-project-server/mobile/business/customer/select/detail?id'),
  customerDetailsByRate: get('/qvra-project-server/mobile/business/customer/takeEffect/getCompanyBankInfo?rate'),
  customerAddSub: post('/qvra-project-server/mobile/business/customer/save/info'),
  customerEditSub: post('/qvra-project-server/mobile/business/customer/update/info'),
  custDetailAddInvoice: post('/qvra-project-server/mobile/business/customer/save/invoice/info'),
  custDetailDelInvoice: get('/qvra-project-server/app/business/customer/remove/invoice/info?id'),
  custDetailAddLink: post('/qvra-project-server/app/business/customer/save/contacts/info'),
  custDetailDelLink: get('/qvra-project-server/app/business/customer/remove/contacts/info?id'),

  // Money manager
  otherBillList: pageFirst('/qvra-project-server/app/business/moneyManager/reconcile/select/page/info?pageNum&pageSize'),
  querkBillList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/select/page/info?pageNum&pageSize'),
  reminderList: pageFirst('/qvra-project-server/app/business/moneyManager/receive/select/page/info?pageNum&pageSize'),
  reminderQuickList: pageFirst('/qvra-project-server/app/business/moneyManager/fast/receive/select/page/info?pageNum&pageSize'),
  otherBillTotal: post('/qvra-project-server/app/business/moneyManager/reconcile/getTotalPayPmtMoney'),
  queckBillTotal: post('/qvra-project-server/app/business/moneyManager/fast/totalPayPmtMoney'),
  remindBillTotal: post('/qvra-project-server/app/business/moneyManager/receive/totalPayPmtMoney'),
  remindBillQuickTotal: post('/qvra-project-server/app/business/moneyManager/fast/receive/select/totalPayPmtMoney'),
  otherBillDetails: get('/qvra-project-server/app/business/moneyManager/reconcile/details?id'),
  queckBillDetails: get('/qvra-project-server/app/business/moneyManager/fast/select/info/detail?id'),
  reminderDetails: get('/qvra-project-server/app/business/moneyManager/receive/details?id'),
  reminderQuickDetails: get('/qvra-project-server/app/business/moneyManager/fast/receive/details?id'),
  reminderSubmit: post('/qvra-project-server/app/business/moneyManager/remindMoney'),
  reminderQuickSubmit: post('/qvra-project-server/app/business/moneyManager/fast/remindMoney'),
  reminderCancel: get('/qvra-project-server/app/business/moneyManager/cancelRemindMoney?id'),
  reminderQuickCancel: get('/qvra-project-server/app/business/moneyManager/fast/cancelRemindMoney?id'),

  // Invoice manager
  invoiceOrderList: pageFirst('/qvra-project-server/app/business/invoiceManager/select/page/info?pageNum&pageSize'),
  invoiceQuickList: pageFirst('/qvra-project-server/app/business/invoiceManager/fast/select/page/info?pageNum&pageSize'),
  invoiceOrderDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/detail?invoiceProportionId={id}'),
  invoiceOrderDetailsQuick: get('/qvra-project-server/app/business/invoiceManager/fast/select/invoice/detail?invoiceProportionId={id}'),
  getReceiptInfo: get('/qvra-project-server/app/substitute/order/order/select/consigneeByInvoiceId?invoiceProportionId={id}'),
  getUploadInvoiceDetails: get('/qvra-project-server/app/business/invoiceManager/order/select/invoice/upload?invoiceProportionId={id}'),
  getUploadInvoiceQuickDetails: get('/qvra-project-server/app/business/invoiceManager/fast/invoice/upload?id'),
  invoiceUploadSub: post('/qvra-project-server/app/business/invoiceManager/order/invoiceList/upload/uploadYeInvoiceRecord'),
  invoiceUploadQuickSub: post('/qvra-project-server/app/business/invoiceManager/upload/invoice'),

  // Suppliers
  supplierList: pageFirst('/qvra-project-server/mobile/supplier/select/page/info?pageNum&pageSize'),
  supplierDetails: get('/qvra-project-server/mobile/supplier/select/supplier/info?id'),
  supplierDetailsByRate: post('/qvra-project-server/mobile/supplier/takeEffect/getCompanyBankInfo'),
  supplierAddSub: post('/qvra-project-server/mobile/supplier/save/info'),
  supplierEditSub: post('/qvra-project-server/mobile/supplier/update/info'),
  suppDetailAddInvoice: post('/qvra-project-server/mobile/supplier/save/invoice/info'),
  suppDetailDelInvoice: get('/qvra-project-server/mobile/supplier/remove/invoice/info?id'),
  suppDetailAddLink: post('/qvra-project-server/mobile/fastPurchase/add/supplier/responsible/user'),
  suppDetailDelLink: get('/qvra-project-server/mobile/fastPurchase/delete/supplier/subtargetcompany/byid?id'),

  // Invoices of the buyer
  queckInvoiceList: pageFirst('/qvra-project-server/mobile/invoice/fast/select/page/info?pageNum&pageSize'),
  queckInvoiceTotal: post('/qvra-project-server/mobile/invoice/fast/getTotalInvoicePmtMoney'),
  otherInvoiceList: pageFirst('/qvra-project-server/mobile/invoice/select/page/info?pageNum&pageSize'),
  otherInvoiceTotal: post('/qvra-project-server/mobile/invoice/select/totalInvoicePmtMoney'),
  projectList: getUnread('/qvra-project-server/mobile/invoice/select/project/list'),
  invoiceDetailQuerk: get('/qvra-project-server/mobile/invoice/fast/select/invoice/detail?id'),
  invoiceDetailOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/detail?invoiceProportionId={id}'),
  applyInvoiceQuerkSub: post('/qvra-project-server/mobile/invoice/fast/apply/invoice'),
  applyInvoiceOtherSub: post('/qvra-project-server/mobile/invoice/request/invoice'),
  logisticsInfoQueck: get('/qvra-project-server/mobile/invoice/fast/select/invoice/upload?id'),
  logisticsInfoOther: get('/qvra-project-server/mobile/invoice/other/select/invoice/upload?invoiceProportionId={id}'),

  // Invoice titles of the company
  invoiceInfoList: getPlain('/qvra-project-server/mobile/invoice/select/invoice/title/list'),
  invoiceInfoDetailById: get('/qvra-project-server/app/invoice/select/invoice/title/detail?invoiceTitleId={id}'),
  invoiceInfoDetailDefault: getPlain('/qvra-project-server/app/invoice/select/invoice/title/detail'),
  invoiceInfoDetail: get('/qvra-project-server/mobile/invoice/get/invoice/by/name?invoiceTitle={id}'),
  addInvoiceInfo: post('/qvra-project-server/mobile/invoice/add/invoice/title'),
  editInvoiceInfo: post('/qvra-project-server/mobile/invoice/update/invoice/title'),
  deleteInvoiceInfo: get('/qvra-project-server/mobile/invoice/delete/invoice/title?id'),

  // Shipping sales orders
  businessData: optionsMiddle('/qvra-project-server/mobile/business/cargo/select/page/info?pageSize&pageNum'),
  basicInfoData: get('/qvra-project-server/mobile/business/cargo/select/saleOrderInfo?orderId'),
  nodeListData: get('/qvra-project-server/mobile/business/cargo/select/nodeList?id'),
  nodeDetailData: get('/qvra-project-server/mobile/business/cargo/select/nodeDetail?id'),
  deliverablesData: get('/qvra-project-server/mobile/business/cargo/select/deliverables/list?id'),
  consigneeData: getUnread('/qvra-project-server/mobile/business/cargo/select/consigneeList/all'),
  deliverInfoData: get('/qvra-project-server/mobile/business/cargo/getSaleOrder/deliverInfoList?orderId'),
  deliverInfoDetails: get('/qvra-project-server/mobile/business/cargo/selectSaleOrder/getdeliverInfo?id'),
  addDeliverySave: post('/qvra-project-server/mobile/business/cargo/create'),

  // Shipping quick orders
  quickData: optionsMiddle('/qvra-project-server/mobile/fastPurchaseDeliver/select/page/info?pageSize&pageNum'),
  quickInfoData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/info/detail?id'),
  quickClientCompanyData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/company/info?id'),
  quickconsigneeyData: get('/qvra-project-server/app/fastPurchaseDeliver/detail/select/consignee/info?id'),
  quickdeliverData: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/info?orderId'),
  quickDeliverInfoDetails: get('/qvra-project-server/mobile/fastPurchaseDeliver/select/deliver/getbyid?id'),
  allowedSend: get('/qvra-project-server/mobile/fastPurchaseDeliver/is/allowed/send?orderId'),
  quickAddDeliverySave: post('/qvra-project-server/mobile/fastPurchaseDeliver/seller/save/deliver'),

  // Carriers
  logisticsCompany: getUnread('/qvra-mall/app/logistics/trace/select/logistics/company'),
}
