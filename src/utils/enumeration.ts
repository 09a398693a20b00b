import { parseDate } from './dates'

type Texts = Readonly<Record<number, string>>

export const UNCERTIFIED = 1
export const UNDER_REVIEW = 2
export const CERTIFIED = 3
export const DOCUMENTS_MISSING = 6

/** Certification of a person or a company. */
export const authStatus: Texts = {
  0: '未注册',
  1: '未认证',
  2: '待审核',
  3: '已认证',
  4: '已拒绝',
  5: '已撤销',
  6: '缺少资料',
  7: '待变更',
}

/** What the other side of an order has shipped. */
export const shipmentStatus: Texts = { 0: '未发货', 2: '部分发货', 3: '全部发货' }

/** What one's own side of an order has received. */
export const receiveStatus: Texts = { 0: '未收货', 2: '部分收货', 3: '全部收货' }

export const invoiceStatus: Texts = { 1: '待申请', 2: '开票中', 3: '已开票' }

/** The platform's workspaces by their service. */
export const userLabel: Readonly<Record<string, string>> = {
  'qvra-my': '我的',
  'qvra-company-server': '控制台',
  'qvra-financial-center': '财务中心',
  'qvra-purchase-center': '采购中心',
  'qvra-business-center': '业务中心',
  'qvra-surplus-admin': '我的财务',
  'qvra-user-server': '个人中心',
  'qvra-project-center': '项目中心',
}

/** An item of the done list, as old messages hold it too. */
interface Reminder {
  code?: number | string | null
  id?: number | string | null
  type?: number | string | null
  title?: string | null
}

/** The address of the page that handles a reminder, or an empty text for one that is handled on a computer. */
export function doneTypeCode(item: Reminder, companyId: number | string | null | undefined): string {
  const [id, type, title, company] = [item.id, item.type, item.title, companyId].map(escapeValue)
  switch (Number(item.code)) {
    case 1:
      return `/pages/worktable/done/doneQuickApproval?companyId=${company}`
    case 2:
      return `/pages/worktable/done/doneContractApproval?companyId=${company}&approvalType=${type}`
    case 4:
      return `/pages/worktable/done/doneSealApproval?companyId=${company}&approvalType=${type}`
    case 5:
      return '/pages/login/personalCertification'
    case 6:
      return `/pages/worktable/createCompany?companyId=${company}`
    case 9:
      return `/pages/worktable/done/doneApplyPayment?id=${id}&type=applyPayment&orderType=${type}`
    case 11:
      return `/pages/worktable/done/doneConfirmReceipt?id=${id}&type=${type}&title=${title}`
    case 14:
      return `/pages/worktable/done/doneInvoiceVoucher?id=${id}&type=${type}`
    case 15:
      return `/pages/worktable/deliveryManagementDetails?id=${id}&type=edit&orderType=${type}&orderForm=done`
    case 16:
      return `/pages/businessCenter/moneyWaitDetails?id=${id}&type=1&class=1`
    case 27:
      return '/pages/businessCenter/orderList?tabsCurrent_order=0'
    default:
      return ''
  }
}

/** Escapes only what would cut an address, so that Chinese text stays readable in it. */
function escapeValue(value: unknown): string {
  return String(value ?? '').replace(/[%&#+=]/g, (mark) => encodeURIComponent(mark))
}

/** Whole days from today to a date; 0 for a text that is no date. */
export function getNumberOfDays(date: string | null | undefined): number {
  const day = parseDate(date)
  // the day on which the clocks change is an hour shorter or longer
  return day ? Math.round((day.getTime() - new Date().setHours(0, 0, 0, 0)) / 86_400_000) : 0
}
