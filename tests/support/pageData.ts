import { sampleFile as fileOf, type SampleFile } from '../../gateway/world/files'
import { createWorld } from '../../gateway/seeds'
import { termsOf } from '../../gateway/world/orderTerms'
import { toDefaultInfo } from '../../gateway/world/todos'
import { routes, type PagePath } from '../../src/routes'
import { APPLICANT, BUYER, NOT_CERTIFIED, SELLER } from './app'

type Query = Record<string, unknown>

/** A page as somebody meets it who has something to see there. */
export interface PageData {
  path: PagePath
  /** Who has logged in. */
  phone: string
  query: Query
  /** It takes its record from the page before, where this is tapped. */
  tap?: string
}

// the same seeds as those of the gateway that answers
const world = createWorld()
const { materials } = termsOf(
  world,
  world.orders.find(({ id }) => id === '3019')!,
)
const file = (name: SampleFile) => ({ ...fileOf(name), fileUrl: `/qvra-files/${name}` })

const QUICK = { id: '3019', type: 'quick' }
const REMINDED = { id: '3019', type: 'substituteOrder' }
const SHIPMENT = { id: '301991', type: 'confirm', type2: 'quick', no: 'YL70330018', campNo: 'yunling', campNa: '云岭速运' }
const PAYMENT = { id: '301972', type: 'quick', applyInvAndPayStatus: true }
const RECEIVABLE = { id: '304171', type: 'other' }
const BILL = { type: 1, class: 1 }
const COMPANY = { companyId: '201', companyName: '澜舟精工有限公司' }
const application = world.invoicing.applications.find(({ records }) => records.length)!
const abnormal = todo(67).queryInfo.abnormalMaterialIdList as string[]
const INVOICE_KINDS = {
  invoicetypeList: [
    { label: 1, text: '纸质', check: false },
    { label: 2, text: '电子', check: true },
  ],
  invoicetype: [1],
}
const CHOSEN = [{ id: materials[0]!.id, num: 2 }]

type Name = PagePath extends `pages/${infer Rest}` ? Rest : never
type Told = [query: Query, phone?: string, tap?: string]

/** What pages are told that need to be told something; in the second place who comes to them, where it is not the one of the area. */
const rows: { [Path in Name]?: Told } = {
  'transaction/informationDetails': [{ id: '8301' }],
  'transaction/components/newsDetails': [{ id: '100103' }],
  'transaction/components/noticeDetails': [{ id: '8101' }],
  'transaction/vCard': [{ cardId: '100102' }],
  'transaction/relatedIssues': [{ classificationId: '8511', name: '登录与验证码' }],
  'transaction/relatedIssuesDetails': [{ id: '8601' }],
  'transaction/agreement': [{ code: 'qvra-code-02' }],

  'login/personalCertification': [{}, NOT_CERTIFIED],
  'login/faceAuth': [{ consumerId: '5005' }, NOT_CERTIFIED],
  'login/registerAuthentication': [
    { query: { companyName: '嘉兴禾木传动科技有限公司', type: true, info: { companyId: '204', consumerId: '5004', mobile: APPLICANT } } },
    APPLICANT,
  ],
  'login/addAuthLetter': [{ id: '204', query: {} }, APPLICANT],

  'worktable/roleDetails': [{ id: '606', roleName: '管理员', createTime: '2026-01-05 10:00:00' }],
  'worktable/inviteSuccess': [COMPANY],
  'worktable/userManagementDetails': [{ consumerId: '5002', id: '7003' }],
  'worktable/invitationDetails': [{ id: '6504', detailsType: 1 }],
  'worktable/deliveryManagement': [{ type: 'edit' }, SELLER],
  'worktable/deliveryManagementDetails': [{ id: '3010', type: 'edit', orderType: 'substituteOrder' }, SELLER],
  'worktable/addDelivery': [{ id: '3041' }, SELLER],
  'worktable/addDeliveryQuick': [{ id: '3010' }, SELLER],
  'worktable/viewDeliveryInfo': [{ id: '301991', transportType: 1, orderType: 'substituteOrder' }, SELLER],
  'worktable/createCompanyDetail': [{ id: '204', companyName: '嘉兴禾木传动科技有限公司', authStatus: 6 }, APPLICANT],
  'worktable/faceAuth': [{ type: 'legal', companyId: '204' }, APPLICANT],
  'worktable/successAuth': [{ type: 'legal', campanyId: '204' }, APPLICANT],
  'worktable/successCommit': [{ type: 'legal', campanyId: '204' }, APPLICANT],
  'worktable/viewContract': [{ id: '3031' }],
  'worktable/approveDetailsQuick': [{ id: '3006' }],
  'worktable/approveDetailsReplace': [{ id: '3033' }],
  'worktable/approveDetailsSale': [{ id: '3041' }, SELLER],
  'worktable/approveDetailsPurchaseOther': [{ id: '3041' }],

  'worktable/done/doneQuickApproval': [COMPANY],
  'worktable/done/doneContractApproval': [{ ...COMPANY, approvalType: '采购' }],
  'worktable/done/doneSealApproval': [{ ...COMPANY, approvalType: '采购' }],
  'worktable/done/doneApplyPayment': [{ id: '3019', type: 'applyPayment', orderType: 'substituteOrder' }],
  'worktable/done/doneApplyInvoice': [{ id: '301981', type: 'substituteOrder' }],
  'worktable/done/doneConfirmReceipt': [REMINDED],
  'worktable/done/doneInvoiceVoucher': [{ id: '300881', type: 'substituteOrder' }, SELLER],
  'worktable/done/doneEditInvoiceInfoTwo': [{ id: '7503' }],
  'worktable/done/doneAll': [{ type: 'companyAllDone' }],
  'worktable/done/doneOverdue': [{ overdueType: 'overdue_all' }],

  'enterpriseAssistant/enterpriseAssistantDetails': [{ type: 1 }],
  'enterpriseAssistant/addOrder': [{ orderType: 1 }],

  'my/companyDetail': [{}, BUYER, '澜舟精工有限公司'],
  'my/applySuccess': [{ msg: '可至消息中心查看企业管理员审核结果' }],
  'my/editAddress': [{ id: '7401' }],
  'my/auth': [{ index: 1 }],
  'my/feedbackDetails': [{ fid: '7503' }],
  'my/components/agreementDetail': [COMPANY],

  'businessCenter/customerDetails': [{ id: '4505' }],
  'businessCenter/editCustomer': [{ id: '4505' }],
  'businessCenter/moneyWaitDetails': [{ id: '301871', ...BILL }],
  'businessCenter/moneyRemindWaitDetails': [{ id: '301972', ...BILL }],
  'businessCenter/invoiceDetails': [{ id: '300881', type: 1 }],
  'businessCenter/uploadInvoice': [{ id: '300881', type: 1 }],
  'purchaseCenter/detailsSupplier': [{ id: '4541' }],
  'purchaseCenter/editSupplier': [{ id: '4541' }],
  'purchaseCenter/invoiceDetails': [{ id: '300881', type: 0 }],
  'purchaseCenter/applyInvoice': [{ id: '304181', type: 2 }],
  'purchaseCenter/addOrEditInvoice': [{ id: '7503' }],

  'underWay/viewContract': [{ id: '3019', status: 'underway' }],
  'underWay/myBidDetails': [{ id: '6501' }],
  'underWay/orderDetailsPurchase': [QUICK],
  'underWay/orderDetailsReplace': [{ id: '3034' }],
  'underWay/orderDetailsBusiness': [{ id: '3041', type: 'subcontract' }, SELLER],
  'underWay/applyPayment': [PAYMENT],
  'underWay/payDetails': [PAYMENT],
  'underWay/collectMoneyDetails': [RECEIVABLE, SELLER],
  'underWay/remindMoney': [RECEIVABLE, SELLER],
  'underWay/confirmAcceptance': [{ id: '304161' }],
  'underWay/rejectAcceptance': [{ id: '304161' }],
  'underWay/logisticsDetails': [SHIPMENT],
  'underWay/carDetails': [{ ...SHIPMENT, id: '301992' }],
  'underWay/viewProcess': [QUICK],

  'needDefault/needDefaultDetails': [{ item: toDefaultInfo(world.todos.find(({ code, doneTime }) => code === 31 && doneTime)!) }],
  'needDefault/moreFilesView': [{ fileList: [file('contract1.jpg'), file('contract.pdf')] }],
  'needDefault/OperationSuccess': [
    { code: 31, status: 1, successTitle: '下单成功', orderInfo: { status: 2, isApprove: 0, directionalCompanyName: '苏州澄禾机电' } },
  ],
  'needDefault/materialInfo': [{ id: '3019' }],
  'needDefault/components/billMaterialAll': [{ materialList: materials }],
  'needDefault/authDefault/targetOrderSetting': [todoQuery(1)],
  'needDefault/authDefault/financeSetting': [todoQuery(3)],
  'needDefault/authDefault/sealApprovalSetting': [{ ...todoQuery(4), tabsCurrent: 0 }],
  'needDefault/orderDefault/orderDetails': [{ id: '3019', orderType: 1 }],
  'needDefault/orderDefault/orderEdit': [{ ...todoQuery(60), id: '3039' }],
  'needDefault/orderDefault/reject': [{ ...todoQuery(31), id: '3001' }],
  'needDefault/orderDefault/addSpecial': [{ materials }],
  'needDefault/orderDefault/payConfirm': [{ ...todoQuery(31), id: '3001' }],
  'needDefault/orderDefault/orderContractView': [{ ...todoQuery(99), id: '3008' }],
  'needDefault/orderDefault/orderContractEdit': [{ ...todoQuery(99), id: '3015' }],

  'needDefault/acceptDefault/acceptLevelRecord': [{ todoId: todo(90).id }],
  'needDefault/acceptDefault/acceptProjectRecord': [{ orderId: '3051' }],
  'needDefault/acceptDefault/needDefault87toMark': [{ checkAry: CHOSEN }],
  'needDefault/receiptAndShipmentDefault/receiptMaterial': [{ orderId: '3019' }],
  'needDefault/receiptAndShipmentDefault/asnDetail': [{ id: todo(66).businessId }],
  'needDefault/receiptAndShipmentDefault/abnormalRecord': [{ id: todo(69).businessId }],
  'needDefault/receiptAndShipmentDefault/needDefault66toMark': [{ checkAry: CHOSEN }],
  'needDefault/receiptAndShipmentDefault/needDefault67toSend': [{ abnormalMaterialId: abnormal[0] }],
  'needDefault/receiptAndShipmentDefault/needDefault69toDo': [{ toType: 2 }],
  'needDefault/receiptAndShipmentDefault/needDefault71toModify': [
    { sendInfo: { consigneeUserName: '李婉清', consigneeUserPhone: BUYER, consigneeUserAddress: '浙江省宁波市鄞州区金谷中路 88 号' } },
  ],
  'needDefault/invoiceDefault/targetInvoiceSetting': [todoQuery(80), SELLER],
  'needDefault/invoiceDefault/invoiceMaterial': [{ orderId: '3019' }],
  'needDefault/invoiceDefault/needDefault73inforDet': [{ applyId: application.id, invoiceId: application.records[0]!.id }],
  'needDefault/invoiceDefault/needDefault73DingAndPlatApprove': [{ talkApprove: { applyId: application.id } }],
  'needDefault/invoiceDefault/needDefault73DingOrPlantApprove': [{ talkApprove: { applyId: application.id } }],
  'needDefault/invoiceDefault/needDefault73toApply96Or97': [todoQuery(96)],
  'needDefault/invoiceDefault/needDefault74toWrite95Or98': [todoQuery(95)],
  'needDefault/invoiceDefault/needDefault74toSetGenter': [{ infoNum: 1 }],
  'needDefault/invoiceDefault/needDefault76toMark': [INVOICE_KINDS],
  'needDefault/invoiceDefault/needDefault77toMark': [INVOICE_KINDS],
  'needDefault/invoiceDefault/needDefault78Reject': [{ userName: '沈知远' }],
  'needDefault/otherDefault/needDefault100toChoose': [
    { fileAry: [{ id: '8401', sealName: '合同专用章', sealImgUrl: file('seal1.png').fileUrl }] },
  ],
}

/** The waiting todo of this code. */
function todo(code: number) {
  const waiting = world.todos.find((todo) => todo.code === code && !todo.doneTime)
  if (!waiting) throw new Error(`No todo ${code} waits for anybody: add its code to gateway/seeds/todos.ts (gateway/README.md, "A flow")`)
  return waiting
}

/** What the inbox hands to the page of a todo, and that page to those that follow it. */
function todoQuery(code: number): Query {
  const { id, businessId } = todo(code)
  const item = toDefaultInfo(todo(code))
  return { item, defaultInfo: item, code, needCode: code, needId: id, businessId, asnId: businessId }
}

/** Pages that show records of several kinds, with the other ones. */
const otherRows: readonly [Name, ...Told][] = [
  ['transaction/message', { type: 1 }],
  ['my/auth', { index: 0 }],
  ['worktable/invitationDetails', { id: '6604', detailsType: 2 }],
  ['worktable/invitationDetails', { id: '6501', detailsType: 3 }],
  ['worktable/deliveryManagementDetails', { id: '3041', type: 'edit', orderType: 'saleOrder' }, SELLER],
  ['worktable/viewDeliveryInfo', { id: '304491', transportType: 2, orderType: 'saleOrder' }, SELLER],
  ['worktable/done/doneApplyPayment', { id: '3041', type: 'applyPayment', orderType: 'saleOrder' }],
  ['worktable/done/doneApplyPayment', { id: '304171', type: 'reminderCollection' }, SELLER],
  ['worktable/done/doneApplyInvoice', { id: '304181', type: 'saleOrder' }],
  ['worktable/done/doneConfirmReceipt', { id: '3044', type: 'saleOrder' }],
  ['worktable/done/doneInvoiceVoucher', { id: '304181', type: 'saleOrder' }, SELLER],
  ['worktable/done/doneOverdue', { overdueType: 'overdue_company', ...COMPANY }],
  ['businessCenter/moneyWaitDetails', { id: '304171', type: 1, class: 0 }],
  ['businessCenter/moneyRemindWaitDetails', { id: '304171', type: 1, class: 0 }],
  ['businessCenter/invoiceDetails', { id: '304181', type: 0 }],
  ['businessCenter/uploadInvoice', { id: '304181', type: 0 }],
  ['purchaseCenter/invoiceDetails', { id: '304281', type: 1 }],
  ['purchaseCenter/applyInvoice', { id: '301981', type: 1 }],
  ['underWay/payDetails', { id: '304171', type: 'other' }],
  ['underWay/logisticsDetails', { ...SHIPMENT, type: 'logist' }],
  ['underWay/orderDetailsPurchase', { id: '3041', type: 'subcontract' }],
  ['underWay/orderDetailsPurchase', { id: '3050', type: 'tender' }],
  ['underWay/orderDetailsBusiness', { id: '3008', type: 'quick' }, SELLER],
  ['underWay/orderDetailsBusiness', { id: '3055', type: 'offline' }, SELLER],
]

function pageOf(name: Name, [query, phone, tap]: Told = [{}]): PageData {
  const code = Number(/needDefault(\d+)[^/]*$/.exec(name)?.[1])
  const owner = code
    ? world.people.find(({ id }) => id === todo(code).personIds[0])!.mobile
    : name.startsWith('businessCenter/')
      ? SELLER
      : BUYER
  return { path: `pages/${name}` as PagePath, phone: phone ?? owner, query: code ? { ...todoQuery(code), ...query } : query, tap }
}

/** All pages, in the order of the route table. */
export const pageData: readonly PageData[] = routes.map(({ path }) => {
  const name = path.slice('pages/'.length) as Name
  return pageOf(name, rows[name])
})

/** Some of them once more, with other kinds of records. */
export const otherKinds: readonly PageData[] = otherRows.map(([name, ...told]) => pageOf(name, told))

/** So many pages are opened on top of each other: more make each of them slower, fewer start the app more often. */
const TOGETHER = 25

export interface PageGroup {
  name: string
  phone: string
  pages: PageData[]
}

/** These pages as one person after another opens them. */
export function inGroups(pages: readonly PageData[]): PageGroup[] {
  const groups: PageGroup[] = []
  // opening a tab closes what stands above the tabs
  const isTab = ({ path }: PageData) => routes.some((route) => route.path === path && 'tab' in route)
  const sorted = [...pages.filter(isTab), ...pages.filter((page) => !isTab(page))]
  for (const phone of new Set(pages.map((page) => page.phone))) {
    const own = sorted.filter((page) => page.phone === phone)
    for (let first = 0; first < own.length; first += TOGETHER) {
      groups.push({ name: `${phone}, from ${own[first]!.path}`, phone, pages: own.slice(first, first + TOGETHER) })
    }
  }
  return groups
}
