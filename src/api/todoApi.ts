import { filterFirst, get, getPlain, getUnread, post, postWithParams } from './define'

export const todoApi = {
  // Todos
  getNeedDefault: filterFirst('/qvra-user/mobile/main/index/L1/query/todo/company/page?pageSize&pageNum'),
  getNeedAndApproveNum: post('/qvra-user/mobile/main/index/L1/query/todo/count'),
  needDetails: get('/qvra-user/mobile/back/log/deatail?id&type'),
  needCountAdd: get('/qvra-user/mobile/back/log/add/open/count?id'),
  applyPayInfo: get('/qvra-user/mobile/main/index/L1/query/back/log/detail?id'),

  // Pictures and companies behind a todo
  needContractFileInfo: get('/qvra-work-server/mobile/common/query/contract/business/info?orderId={id}'),
  getCardPicture: get('/qvra-user/mobile/register/idcard/url?consumerId'),
  getTradePicture: get('/qvra-user/mobile/company/select/company/imageUrl?companyId'),
  getTradePictureByOrder: get('/qvra-user/mobile/company/select/business/license?orderId'),
  getNeedCompId: get('/qvra-user/mobile/company/select/company?id'),

  // Approval settings
  agentPurchasD: get('/qvra-work-server/mobile/proxy/audit/stream/select/detail?companyId={businessId}'),
  companyPeople: getPlain('/qvra-work-server/mobile/proxy/audit/stream/select/user/list'),
  confirmContract: post('/qvra-work-server/mobile/proxy/audit/stream/backlog/save'),
  saveApproveAdmin: post('/qvra-user/mobile/role/add/purchasing/supervisor'),
  approvalProcess: getPlain('/qvra-finance-center/mobile/financial/audit/detail'),
  confirmappPro: post('/qvra-finance-center/mobile/financial/audit/save'),
  contractStatus: getUnread('/qvra-project-server/mobile/seal/todo/open/function/status'),
  isSetManager: get('/qvra-user/mobile/role/select/be/charge?companyId&type'),

  // An order, section by section
  needOtherInfo: get('/qvra-work-server/mobile/todo/order/select/order/other/info?id'),
  needSupplierInfo: get('/qvra-work-server/mobile/todo/order/select/supplier/detail?orderId={id}'),
  needCustomerInfo: get('/qvra-work-server/mobile/todo/order/select/customer/detail?orderId={id}'),
  needContractInfo: get('/qvra-work-server/mobile/todo/order/select/contract/info?id'),
  needPayInfo: get('/qvra-work-server/mobile/todo/order/select/order/pay/info?id'),
  needInvoiceInfo: get('/qvra-work-server/mobile/todo/order/select/invoice/list?orderId={id}&pageSize&pageNum'),
  needDeliverInfo: get('/qvra-work-server/mobile/todo/order/select/deliver/info?orderId={id}'),
  needObjectInfo: get('/qvra-work-server/mobile/todo/order/select/target/list?orderId={id}&pageSize&pageNum'),
  needAcceptInfo: get('/qvra-work-server/mobile/todo/order/select/acceptance/detail?orderId={id}'),
  needRejectInfo: get('/qvra-work-server/mobile/todo/order/select/refuse/list?id&pageSize&pageNum'),
  getAllMaterial: get('/qvra-work-server/mobile/todo/order/select/subject/matter/list?orderId={id}'),
  getSpecialList: get('/qvra-work-server/mobile/todo/order/search/other/deliver?orderId={id}'),
  getFileList: get('/qvra-work-server/mobile/todo/order/search/publish/business?orderId={id}'),

  // Flows and state of an order
  needOrderStatus: get('/qvra-work-server/mobile/todo/order/select/order/status?id'),
  orderFlow: get('/qvra-work-server/mobile/proxy/audit/stream/select/approval?businessId'),
  sealFlow: get('/qvra-work-server/mobile/contract/detail?id'),
  isLast: get('/qvra-work-server/mobile/contract/get/last?contractId&sequence'),

  // Supply-chain payment
  getSupplyChain: get('/qvra-work-server/mobile/delegated/payment/query/is/has/supply/chain?orderId={id}'),
  getPayAgreement: get('/qvra-work-server/mobile/delegated/payment/query/confirm/pay/info?orderId={id}'),
  autoPayDetails: get('/qvra-work-server/mobile/delegated/payment/query/submit/auto/pay?orderId={id}'),
  companySelect: get('/qvra-work-server/mobile/delegated/payment/select/company/by/name?name'),
  getFromMoney: get('/qvra-work-server/mobile/delegated/payment/query/max/source/price?sourceCompanyId&bookAccount'),

  // Decisions
  orderAprPass: post('/qvra-work-server/mobile/proxy/audit/stream/update/approval/status'),
  needRejectOrder: post('/qvra-work-server/mobile/todo/order/purchaseOrder/refuse'),
  needRejectOrder56: post('/qvra-work-server/mobile/todo/order/audit/contract'),
  confirmContract56: post('/qvra-work-server/mobile/todo/order/audit/contract/todo'),
  needConfirmOrder: postWithParams('/qvra-work-server/mobile/todo/order/todo/update/order/confirm'),
  needConfirmOrderTwo: postWithParams('/qvra-work-server/mobile/todo/order/update/order/confirm'),
  needConfirmOrderThree: post('/qvra-work-server/mobile/todo/order/update/confirm'),
  needConfirmOrderFour: post('/qvra-work-server/mobile/todo/order/todo/update/confirm'),
  needConfirmOrderFive: post('/qvra-work-server/mobile/todo/order/update/new/confirm'),
  sealConfirm: post('/qvra-work-server/mobile/contract/submit'),

  // Payment
  needPayInfoEdit: post('/qvra-work-server/mobile/todo/order/update/pay/info'),
  saveScmSet: post('/qvra-work-server/mobile/delegated/payment/submit/auto/pay'),
  payAgree: post('/qvra-work-server/mobile/delegated/payment/submit/auto/pay'),
  payReject: post('/qvra-work-server/mobile/delegated/payment/submit/auto/pay/refuse'),
  applyPay45: post('/qvra-work-server/mobile/purchase/track/pay/apply/pay'),
  confirmReceive: post('/qvra-work-server/mobile/purchase/track/pay/confirm/pay'),

  // Saving the order form
  editOrder: post('/qvra-work-server/mobile/todo/order/update/order/Info'),
  submitOrder: post('/qvra-work-server/mobile/manageOrder/update/order/details'),
}
