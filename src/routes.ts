/** Loads a screen; the annotation keeps page types out of the type of the table. */
export type View = () => Promise<unknown>

/** One page of the app: where it is, what its window looks like, and which screen draws it. */
export interface Route {
  /**
   * Key of the page, without a slash in front. Upper and lower case count:
   * `pages/worktable/underway` and `pages/underWay/viewContract` spell the word differently. On a
   * row without `view` it also names the screen's file, so such a path can't be renamed without
   * moving the file. The compiler does not catch a path that is entered twice, because equal
   * literals merge into one member of `PagePath`.
   */
  path: string
  /**
   * Required, so a page without a fixed title has to say so with an empty string. The five tab
   * pages do, and so do some pages that have a title bar, such as
   * `pages/transaction/relatedIssues` with its button. Titles are not unique: '待办详情' stands on
   * dozens of rows, so a page can be told only by its path.
   */
  title: string
  /** Position in the tab bar; only the five tab pages have one, and they have no title bar. */
  tab?: number
  /** The page reloads when it is pulled down. */
  pullDown?: boolean
  /** Light grey title bar in place of the white one. */
  grey?: boolean
  /** The one button of the title bar: its text, or the filter icon. */
  button?: string
  /**
   * Goes with `button`: the four rows that set it all have one. Blue marks three of them, red the
   * '删除' of `pages/my/editAddress`. The type does not tie the two fields together, so a tone on a
   * row without a button would compile as well.
   */
  tone?: 'blue' | 'red'
  /** The screen, where it is not the file named as the path. */
  view?: View
  /** What a screen that serves several paths is told about this one. */
  props?: Record<string, unknown>
}

/** Title-bar button drawn as an icon. */
export const FILTER_ICON = 'icon:filter'

/** All todo pages, see pages/needDefault/todo.ts. */
const todoPage: View = () => import('@/pages/needDefault/TodoPage.vue')

/** An approval flow that a todo has asked for. */
const flowSetting: View = () => import('@/pages/needDefault/FlowSetting.vue')

/**
 * Serves `needDefault73toApply` and, with `again: true`, `needDefault73toApply96Or97`.
 * `pages/purchaseCenter/applyInvoice` is another page with a screen of its own, in spite of the
 * name. Like the other views here, this is a function around `import()`: the screen is fetched
 * when the function is first called, not when the table loads, and later calls get the same
 * module.
 */
const applyInvoice: View = () => import('@/pages/needDefault/invoiceDefault/ApplyInvoice.vue')
/**
 * Two paths that are easily confused lead here: `needDefault73DingAndPlatApprove` passes
 * `dingTalk: true`, while `needDefault73DingOrPlantApprove` passes no props at all. The screen
 * therefore has to take a missing `dingTalk` as the second case.
 */
const applicationProgress: View = () => import('@/pages/needDefault/invoiceDefault/ApplicationProgress.vue')
/**
 * Serves `needDefault74toWrite` and, with `again: true`, `needDefault74toWrite95Or98`. Both rows
 * bear the same title, unlike the two of `applyInvoice`, so only the path and the prop tell a
 * first entry from a repeated one.
 */
const writeInvoice: View = () => import('@/pages/needDefault/invoiceDefault/WriteInvoice.vue')
/**
 * Serves `needDefault76toConfirm` and `needDefault77toConfirm`. Each row repeats the number from
 * its path as the prop `code`, so that the screen need not take the path apart; when a row is
 * copied, both have to change together. The prop is a number, whereas the `code` of a
 * `DefaultInfo` may also be a string, which matters for a strict comparison of the two.
 */
const reviewInvoice: View = () => import('@/pages/needDefault/invoiceDefault/ReviewInvoice.vue')
/**
 * Counterpart of `reviewInvoice` for the two `toMark` paths, with the same codes 76 and 77. Other
 * paths that end in `toMark`, such as `needDefault66toMark` and `needDefault87toMark`, have no
 * `view` and so use files of their own; a change here does not reach them.
 */
const reportInvoice: View = () => import('@/pages/needDefault/invoiceDefault/ReportInvoice.vue')

/**
 * Serves two rows in different folders: `pages/worktable/underway` with `stage: 'underway'` and
 * `pages/underWay/underwayHistory` with `stage: 'history'`. The button of the first bears the
 * title of the second, '完成历史', so the two texts should change together.
 */
const ordersUnderWay: View = () => import('@/pages/underWay/OrdersUnderWay.vue')
/**
 * Both rows write the prop out, `accepts: true` for `confirmAcceptance` and `accepts: false` for
 * `rejectAcceptance`, instead of leaving out the false one as rows with `again` or `history` do.
 * Since `View` gives a `Promise<unknown>` and `props` is a record of unknown values, the compiler
 * does not compare these names with what the screen declares: a misspelt prop would go unnoticed
 * here.
 */
const acceptanceDecision: View = () => import('@/pages/underWay/AcceptanceDecision.vue')
/**
 * One screen for both ways of shipping: `logisticsDetails` passes `by: 'carrier'` and `carDetails`
 * passes `by: 'truck'`. The value is a plain word that screen and table have to spell alike.
 */
const shipmentDetails: View = () => import('@/pages/underWay/ShipmentDetails.vue')
/**
 * Serves `pages/underWay/viewContract` and `pages/worktable/viewContract`, whose title and button
 * are the same. Only the second passes `approves: true`, so a link to the wrong one of them looks
 * right in the title bar but opens the screen in its other role.
 */
const contractViewer: View = () => import('@/pages/underWay/ContractViewer.vue')

/**
 * Three of the four `approveDetails` pages share this screen. The `kind` does not simply follow
 * the path: `approveDetailsQuick` gives 'quick', `approveDetailsSale` gives 'sold' and
 * `approveDetailsPurchaseOther` gives 'subcontract'. The fourth, `approveDetailsReplace`, has no
 * `view` and is drawn by its own file.
 */
const orderToApprove: View = () => import('@/pages/worktable/OrderToApprove.vue')

/**
 * Serves `pages/my/editAddress`, which has the red '删除' button, and
 * `pages/purchaseCenter/addAddress`, which has no button. Neither row passes props, so the table
 * does not tell the screen which of the two it is drawing, or whether an address is being added or
 * edited.
 */
const addressForm: View = () => import('@/pages/my/AddressForm.vue')

// the books of customers and of suppliers
const counterpartyList: View = () => import('@/components/counterparty/CounterpartyList.vue')
/**
 * Four rows use this form: adding and editing, for each of the two books. The `side` comes from
 * `customers` or `suppliers`, and the editing rows spread that object and add a flag: `{
 * ...suppliers, edits: true }` becomes `{ side: 'suppliers', edits: true }`. The adding rows leave
 * `edits` out, so its absence means a new entry.
 */
const counterpartyForm: View = () => import('@/components/counterparty/CounterpartyForm.vue')
/**
 * Serves `pages/businessCenter/customerDetails` and `pages/purchaseCenter/detailsSupplier`. The
 * two names put their words in a different order, so a search for one pattern finds only one of
 * the pages.
 */
const counterpartyDetails: View = () => import('@/components/counterparty/CounterpartyDetails.vue')
/**
 * The list, the adding form and the details of customers all point at this one object, so changing
 * it while the app runs would change the props of all three; the editing row has a copy of its own
 * through the spread. `routes` reads it while the module loads, so it has to be declared above the
 * table. The table's `as const` does not reach into it: `side` has the type string, and its
 * spelling is not checked.
 */
const customers = { side: 'customers' }
/**
 * Same arrangement for the rows under `pages/purchaseCenter`. This object and `customers` have the
 * same type, so the compiler accepts either on any row; mixing them up would show only at run
 * time, as a supplier page that works on the customers' side.
 */
const suppliers = { side: 'suppliers' }

/**
 * Serves `moneyManagement` and, with `history: true`, `moneyManagerHistory`; note that the second
 * path does not simply extend the first. The pages for a single receivable, `moneyWaitDetails` and
 * `moneyRemindWaitDetails`, have screens of their own.
 */
const receivables: View = () => import('@/pages/businessCenter/Receivables.vue')
/**
 * Serves `invoiceCenter` and, with `history: true`, `invoiceHistory`, but only those under
 * `pages/businessCenter`. The pages of the same names under `pages/purchaseCenter` have no `view`
 * and load their own files, so the folder decides which screen a change affects.
 */
const invoiceNodes: View = () => import('@/pages/businessCenter/InvoiceNodes.vue')

/** Every page that can be opened. The first one is the entry page. */
export const routes = [
  { path: 'pages/transaction/index', title: '', tab: 0, pullDown: true },
  { path: 'pages/transaction/information', title: '行业资讯', pullDown: true, grey: true },
  { path: 'pages/transaction/informationDetails', title: '资讯详情', grey: true },
  { path: 'pages/transaction/message', title: '消息', pullDown: true, button: '批量操作' },
  { path: 'pages/transaction/components/newsDetails', title: '消息详情' },
  { path: 'pages/transaction/components/noticeDetails', title: '公告详情' },
  { path: 'pages/transaction/helpCenter', title: '帮助手册', grey: true, button: '返回工作台' },
  { path: 'pages/transaction/relatedIssues', title: '', grey: true, button: '返回工作台' },
  { path: 'pages/transaction/relatedIssuesDetails', title: '帮助详情', grey: true },
  { path: 'pages/transaction/biddingInformation', title: '招投标信息', pullDown: true, grey: true },
  { path: 'pages/worktable/index', title: '', tab: 1, pullDown: true },
  { path: 'pages/worktable/applicationCenter', title: '应用中心', button: '管理' },
  { path: 'pages/worktable/userManagement', title: '用户管理', button: '角色列表' },
  { path: 'pages/worktable/roleList', title: '角色列表', pullDown: true, grey: true },
  { path: 'pages/worktable/roleDetails', title: '查看成员', grey: true },
  { path: 'pages/worktable/inviteUser', title: '', grey: true },
  { path: 'pages/worktable/inviteSuccess', title: '邀请成功', grey: true },
  { path: 'pages/worktable/userManagementDetails', title: '详情', grey: true },
  {
    path: 'pages/worktable/underway',
    title: '进行中的',
    button: '完成历史',
    tone: 'blue',
    view: ordersUnderWay,
    props: { stage: 'underway' },
  },
  { path: 'pages/worktable/invitationDetails', title: '详情', grey: true },
  { path: 'pages/worktable/deliveryManagement', title: '发货管理', pullDown: true, grey: true, button: '已发货记录' },
  { path: 'pages/worktable/addDelivery', title: '新增发货', grey: true },
  { path: 'pages/worktable/addDeliveryQuick', title: '新增发货', grey: true },
  { path: 'pages/worktable/deliveryManagementDetails', title: '编辑物流信息', grey: true, button: '新增发货', tone: 'blue' },
  { path: 'pages/worktable/viewDeliveryInfo', title: '查看发货信息', grey: true },
  { path: 'pages/worktable/done/doneQuickApproval', title: '快采审批设置', grey: true },
  { path: 'pages/worktable/done/doneContractApproval', title: '合同审批设置', grey: true },
  { path: 'pages/worktable/done/doneSealApproval', title: '用印审批设置', grey: true },
  { path: 'pages/needDefault/authDefault/sealApprovalSetting', title: '用印审批设置', grey: true },
  { path: 'pages/worktable/done/doneApplyPayment', title: '', grey: true },
  { path: 'pages/worktable/done/doneReconciliation', title: '待对账详情', grey: true },
  { path: 'pages/worktable/done/doneApplyInvoice', title: '申请开票', grey: true },
  { path: 'pages/worktable/done/doneInvoiceVoucher', title: '上传发票凭证', grey: true },
  { path: 'pages/worktable/done/doneConfirmReceipt', title: '确认收货', grey: true },
  { path: 'pages/worktable/done/doneAcceptance', title: '', grey: true },
  { path: 'pages/worktable/done/doneEditInvoiceInfo', title: '编辑开票信息', grey: true },
  { path: 'pages/worktable/done/doneEditInvoiceInfoTwo', title: '', grey: true },
  { path: 'pages/worktable/done/doneInviteUser', title: '邀请用户加入企业', grey: true },
  { path: 'pages/worktable/done/doneAll', title: '', pullDown: true },
  { path: 'pages/worktable/done/doneOverdue', title: '', pullDown: true },
  { path: 'pages/worktable/done/doneEnterpriseAssistant', title: '详情', button: '补充已签章的附件合同', tone: 'blue' },
  { path: 'pages/worktable/approvalSetting', title: '审批设置', grey: true },
  { path: 'pages/worktable/electronicSeal', title: '开通电子签章', grey: true },
  { path: 'pages/enterpriseAssistant/index', title: '', tab: 2, pullDown: true },
  { path: 'pages/enterpriseAssistant/uploadBusinessFiles', title: '上传商务资料', grey: true },
  { path: 'pages/enterpriseAssistant/enterpriseAssistantDetails', title: '详情', grey: true },
  { path: 'pages/enterpriseAssistant/enterpriseAssistantDetailsTwo', title: '详情', grey: true },
  { path: 'pages/enterpriseAssistant/addOrder', title: '' },
  { path: 'pages/enterpriseAssistant/orderDetails', title: '详情', grey: true, button: '查看流程' },
  { path: 'pages/dataAnalysis/index', title: '', tab: 3, pullDown: true },
  { path: 'pages/my/index', title: '', tab: 4, pullDown: true },
  { path: 'pages/my/myBid', title: '我的招标', pullDown: true, grey: true },
  { path: 'pages/my/myParticipation', title: '我参与的', pullDown: true },
  { path: 'pages/my/myIssue', title: '我发布的业务', pullDown: true, button: '所有业务' },
  { path: 'pages/my/inviteFriends', title: '邀请', grey: true },
  { path: 'pages/login/index', title: '登录' },
  { path: 'pages/login/test', title: '' },
  { path: 'pages/login/code', title: '' },
  { path: 'pages/login/toFace', title: '' },
  { path: 'pages/login/personalCertification', title: '个人认证' },
  { path: 'pages/my/info', title: '个人信息', button: '客服' },
  { path: 'pages/my/applyToJoinTheCompany', title: '申请加入企业', button: '客服' },
  { path: 'pages/my/editPhone', title: '手机号' },
  { path: 'pages/my/address', title: '我的地址', pullDown: true, button: '客服' },
  { path: 'pages/my/applySuccess', title: '提交成功' },
  { path: 'pages/my/editAddress', title: '添加/编辑我的地址', button: '删除', tone: 'red', view: addressForm },
  { path: 'pages/my/auth', title: '我的认证', button: '客服' },
  { path: 'pages/my/company', title: '所属公司', button: '客服' },
  { path: 'pages/my/companyDetail', title: '公司详情', button: '客服' },
  { path: 'pages/my/about', title: '关于我们', button: '客服' },
  { path: 'pages/worktable/createCompany', title: '创建企业' },
  { path: 'pages/worktable/createCompanyDetail', title: '认证企业' },
  { path: 'pages/my/feedbackSuggestion', title: '反馈建议', button: '历史反馈' },
  { path: 'pages/my/historyFeedback', title: '历史反馈', pullDown: true },
  { path: 'pages/my/feedbackDetails', title: '详情' },
  { path: 'pages/businessCenter/orderList', title: '订单列表' },
  {
    path: 'pages/businessCenter/customerInformation',
    title: '客户信息维护',
    pullDown: true,
    button: FILTER_ICON,
    view: counterpartyList,
    props: customers,
  },
  { path: 'pages/businessCenter/addCustomer', title: '新增客户', view: counterpartyForm, props: customers },
  { path: 'pages/businessCenter/customerDetails', title: '客户详情', view: counterpartyDetails, props: customers },
  { path: 'pages/purchaseCenter/orderList', title: '订单列表' },
  {
    path: 'pages/purchaseCenter/supplierInfo',
    title: '供应商信息维护',
    pullDown: true,
    button: FILTER_ICON,
    view: counterpartyList,
    props: suppliers,
  },
  { path: 'pages/worktable/successAuth', title: '认证成功' },
  { path: 'pages/worktable/successCommit', title: '提交成功' },
  { path: 'pages/worktable/faceAuth', title: '人脸识别' },
  { path: 'pages/login/faceAuth', title: '人脸识别' },
  { path: 'pages/purchaseCenter/addSupplier', title: '新增供应商', view: counterpartyForm, props: suppliers },
  { path: 'pages/purchaseCenter/editSupplier', title: '修改供应商', view: counterpartyForm, props: { ...suppliers, edits: true } },
  { path: 'pages/purchaseCenter/detailsSupplier', title: '供应商详情', view: counterpartyDetails, props: suppliers },
  { path: 'pages/businessCenter/editCustomer', title: '修改客户', view: counterpartyForm, props: { ...customers, edits: true } },
  { path: 'pages/businessCenter/moneyManagement', title: '资金管理', button: '历史记录', view: receivables },
  { path: 'pages/businessCenter/moneyManagerHistory', title: '历史记录', view: receivables, props: { history: true } },
  { path: 'pages/businessCenter/moneyWaitDetails', title: '待收款详情' },
  { path: 'pages/businessCenter/moneyRemindWaitDetails', title: '待提醒收款详情' },
  { path: 'pages/underWay/viewContract', title: '查看合同', button: '查看流程', view: contractViewer },
  { path: 'pages/underWay/myBidDetails', title: '详情' },
  { path: 'pages/underWay/underwayHistory', title: '完成历史', view: ordersUnderWay, props: { stage: 'history' } },
  { path: 'pages/underWay/orderDetailsPurchase', title: '详情', button: '查看流程' },
  { path: 'pages/underWay/applyPayment', title: '申请支付' },
  { path: 'pages/underWay/confirmAcceptance', title: '确认验收', view: acceptanceDecision, props: { accepts: true } },
  { path: 'pages/underWay/rejectAcceptance', title: '拒绝验收', view: acceptanceDecision, props: { accepts: false } },
  { path: 'pages/underWay/logisticsDetails', title: ' 物流详情', view: shipmentDetails, props: { by: 'carrier' } },
  { path: 'pages/underWay/carDetails', title: '包车详情', view: shipmentDetails, props: { by: 'truck' } },
  { path: 'pages/underWay/payDetails', title: '支付详情' },
  { path: 'pages/underWay/orderDetailsBusiness', title: '详情' },
  { path: 'pages/underWay/collectMoneyDetails', title: ' 收款详情' },
  { path: 'pages/underWay/remindMoney', title: '提醒收款' },
  { path: 'pages/businessCenter/invoiceCenter', title: '发票中心', button: '已上传记录', view: invoiceNodes },
  { path: 'pages/businessCenter/invoiceDetails', title: '开票详情' },
  { path: 'pages/businessCenter/uploadInvoice', title: '上传发票凭证' },
  { path: 'pages/purchaseCenter/invoiceCenter', title: '发票中心', button: '已开票历史' },
  { path: 'pages/purchaseCenter/applyInvoice', title: '申请开票' },
  { path: 'pages/purchaseCenter/addAddress', title: '添加地址', view: addressForm },
  { path: 'pages/purchaseCenter/invoiceHistory', title: '已开票历史' },
  { path: 'pages/purchaseCenter/invoiceDetails', title: '开票详情' },
  { path: 'pages/purchaseCenter/invoiceInfo', title: '发票信息', button: '新增' },
  { path: 'pages/purchaseCenter/addOrEditInvoice', title: '新增/编辑' },
  { path: 'pages/enterpriseAssistant/choiceOrder', title: '选择招投标订单', button: FILTER_ICON },
  { path: 'pages/enterpriseAssistant/viewLogistics', title: '查看物流' },
  { path: 'pages/enterpriseAssistant/uploadOrderInfo', title: '上传招投标订单商务信息' },
  { path: 'pages/customer/customer', title: '客服' },
  { path: 'pages/worktable/approveIndex', title: '审批' },
  { path: 'pages/businessCenter/invoiceHistory', title: '已上传记录', view: invoiceNodes, props: { history: true } },
  { path: 'pages/worktable/viewContract', title: '查看合同', button: '查看流程', view: contractViewer, props: { approves: true } },
  { path: 'pages/worktable/approveDetailsReplace', title: '详情' },
  { path: 'pages/worktable/approveDetailsQuick', title: '详情', view: orderToApprove, props: { kind: 'quick' } },
  { path: 'pages/worktable/approveDetailsSale', title: '详情', view: orderToApprove, props: { kind: 'sold' } },
  { path: 'pages/worktable/approveDetailsPurchaseOther', title: '详情', view: orderToApprove, props: { kind: 'subcontract' } },
  { path: 'pages/underWay/orderDetailsReplace', title: '详情', button: '查看流程' },
  { path: 'pages/underWay/viewProcess', title: '查看流程' },
  { path: 'pages/my/switchAccount', title: '切换账号', button: '管理' },
  { path: 'pages/my/manageAccount', title: '管理账号', button: '完成' },
  { path: 'pages/transaction/agreement', title: '隐私协议' },
  { path: 'pages/my/privacy', title: '隐私管理' },
  { path: 'pages/my/accountCancel', title: '注销账号' },
  { path: 'pages/my/cancelCode', title: '' },
  { path: 'pages/needDefault/orderDefault/needDefault31', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault32', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault33', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault34', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault36', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault37', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault39', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault40', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault42', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault45', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault46', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault47', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault56', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault57', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault58', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault60', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault61', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault62', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault63', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault64', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/orderDefault/needDefault99', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault1', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault3', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault4', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault5', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault55', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault6', title: '待办详情', view: todoPage },
  { path: 'pages/transaction/vCard', title: '电子名片' },
  { path: 'pages/needDefault/moreFilesView', title: '文件预览' },
  { path: 'pages/needDefault/OperationSuccess', title: '操作成功' },
  { path: 'pages/needDefault/orderDefault/orderDetails', title: '订单信息' },
  { path: 'pages/needDefault/orderDefault/reject', title: '驳回' },
  { path: 'pages/needDefault/materialInfo', title: '物料详情' },
  { path: 'pages/needDefault/authDefault/targetOrderSetting', title: '定向产品审批设置', view: flowSetting, props: { name: 'order' } },
  { path: 'pages/needDefault/authDefault/financeSetting', title: '财务审批设置', view: flowSetting, props: { name: 'finance' } },
  { path: 'pages/needDefault/orderDefault/orderEdit', title: '修改订单' },
  { path: 'pages/needDefault/acceptDefault/needDefault81And82', title: '提供材料' },
  { path: 'pages/needDefault/acceptDefault/needDefault83And84', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault87', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault87toAppeal', title: '去处理' },
  { path: 'pages/needDefault/acceptDefault/needDefault87toMark', title: '标记异常' },
  { path: 'pages/needDefault/acceptDefault/needDefault88And92', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault88And92toOther', title: '同意处理方式' },
  { path: 'pages/needDefault/acceptDefault/needDefault88And92toAppeal', title: '申诉' },
  { path: 'pages/needDefault/acceptDefault/needDefault88And92toSend', title: '同意处理方式' },
  { path: 'pages/needDefault/orderDefault/addSpecial', title: '增加特殊物料收货地址' },
  { path: 'pages/needDefault/acceptDefault/needDefault89', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault90', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault90toReturn', title: '驳回' },
  { path: 'pages/needDefault/acceptDefault/needDefault90toAppeal', title: '撤销异常' },
  { path: 'pages/needDefault/acceptDefault/needDefault91', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault91toReturn', title: '驳回' },
  { path: 'pages/needDefault/acceptDefault/needDefault93', title: '待办详情' },
  { path: 'pages/needDefault/acceptDefault/needDefault93toAppeal', title: '再次申诉' },
  { path: 'pages/needDefault/acceptDefault/needDefault93toInfomation', title: '补充验收材料' },
  { path: 'pages/needDefault/invoiceDefault/needDefault73', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault73toApply', title: '填写发票信息', view: applyInvoice },
  {
    path: 'pages/needDefault/invoiceDefault/needDefault73toApply96Or97',
    title: '重新申请开票',
    view: applyInvoice,
    props: { again: true },
  },
  {
    path: 'pages/needDefault/invoiceDefault/needDefault74toWrite95Or98',
    title: '填写发票信息',
    view: writeInvoice,
    props: { again: true },
  },
  { path: 'pages/needDefault/invoiceDefault/needDefault73inforDet', title: '开票信息' },
  {
    path: 'pages/needDefault/invoiceDefault/needDefault73DingAndPlatApprove',
    title: '审批',
    view: applicationProgress,
    props: { dingTalk: true },
  },
  { path: 'pages/needDefault/invoiceDefault/needDefault73DingOrPlantApprove', title: '审批', view: applicationProgress },
  { path: 'pages/needDefault/acceptDefault/acceptLevelRecord', title: '验收记录' },
  { path: 'pages/needDefault/acceptDefault/acceptProjectRecord', title: '验收记录' },
  { path: 'pages/needDefault/invoiceDefault/needDefault75', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault74', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault74toWrite', title: '填写发票信息', view: writeInvoice },
  { path: 'pages/needDefault/invoiceDefault/needDefault75toSend', title: '填写发票寄送方式' },
  { path: 'pages/needDefault/invoiceDefault/needDefault76', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault76toConfirm', title: '确认发票消息', view: reviewInvoice, props: { code: 76 } },
  { path: 'pages/needDefault/invoiceDefault/needDefault76toMark', title: '反馈异常', view: reportInvoice, props: { code: 76 } },
  { path: 'pages/needDefault/invoiceDefault/needDefault77', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault77toConfirm', title: '确认发票消息', view: reviewInvoice, props: { code: 77 } },
  { path: 'pages/needDefault/invoiceDefault/needDefault77toMark', title: '反馈异常', view: reportInvoice, props: { code: 77 } },
  { path: 'pages/needDefault/invoiceDefault/needDefault79', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault80', title: '开票审批', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/targetInvoiceSetting', title: '开票审批', view: flowSetting, props: { name: 'invoice' } },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault65', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault65toSend', title: '去发货' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault66', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault66toReceive', title: '确认收货' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault66toMark', title: '标记异常' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault67', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault67toSend', title: '补发' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault67toAppeal', title: '申诉' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault68', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault69', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault69toDo', title: '待办详情' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault70', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault71', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault71toModify', title: '修改地址' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/needDefault72', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault78', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/invoiceDefault/needDefault78Reject', title: '拒绝' },
  { path: 'pages/needDefault/authDefault/needDefault94', title: '待办详情', view: todoPage },
  { path: 'pages/needDefault/authDefault/needDefault94toReturn', title: '驳回申请' },
  { path: 'pages/needDefault/invoiceDefault/needDefault74toSetGenter', title: '连续号码快速填写' },
  { path: 'pages/needDefault/invoiceDefault/invoiceMaterial', title: '开票物料详情' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/receiptMaterial', title: '发货详情' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/asnDetail', title: '发运单详情' },
  { path: 'pages/needDefault/receiptAndShipmentDefault/abnormalRecord', title: '收发货异常信息' },
  { path: 'pages/needDefault/orderDefault/payConfirm', title: '下订单' },
  { path: 'pages/needDefault/acceptDefault/needDefault85And86', title: '待办详情' },
  { path: 'pages/needDefault/needDefaultDetails', title: '待办详情', view: todoPage },
  { path: 'pages/login/register', title: '注册' },
  { path: 'pages/login/registerAuthentication', title: '认证' },
  { path: 'pages/login/addAuthLetter', title: '补充授权书信息' },
  { path: 'pages/needDefault/components/billMaterialAll', title: '完整物料清单' },
  { path: 'pages/needDefault/otherDefault/needDefault100', title: '待办详情', view: todoPage },
  { path: 'pages/my/components/agreementDetail', title: '企业签署协议' },
  { path: 'pages/needDefault/orderDefault/orderContractView', title: '待办详情' },
  { path: 'pages/needDefault/orderDefault/orderContractEdit', title: '待办详情' },
  { path: 'pages/needDefault/otherDefault/needDefault100toChoose', title: '待办详情' },
] as const satisfies readonly Route[]

/**
 * Union of the exact types of all rows. It depends on `as const satisfies`: the first part keeps
 * each path as a literal and the second checks the rows against `Route` without widening them.
 * Were the table annotated as `readonly Route[]` instead, every path would be a plain string and
 * the types below would lose their meaning.
 */
type Row = (typeof routes)[number]
/**
 * Follows the table by itself: adding a row allows its path, and removing one makes the compiler
 * report each place that still uses the path under this type. It exists only at compile time, so a
 * path that arrives as text, for instance in a link, still has to be looked up in `routes`.
 */
export type PagePath = Row['path']
/**
 * `Extract` keeps the rows whose type has a `tab` that is a number. Position 0 counts too, since
 * the test is on the type and not on truthiness: `pages/transaction/index` with `tab: 0` is in,
 * `pages/my/info` without a `tab` is out. Giving a row a `tab` thus moves its path from
 * `StackPath` to this type with no further edit. With widened rows nothing would match, because an
 * optional `tab` does not satisfy a required one, and the type would become `never`.
 */
export type TabPath = Extract<Row, { tab: number }>['path']
/** Pages that open on top of another one. */
export type StackPath = Exclude<PagePath, TabPath>
