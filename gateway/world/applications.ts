/*
 * Provides the catalogue of worktable entries and remembers which of them somebody has chosen. The
 * catalogue is built once at load, each icon being drawn into a coloured tile and kept as a data
 * URL. A choice is stored as a list of ids per person and company, and gridOf turns it back into
 * entries or falls back to the head of the catalogue.
 */
import addressBook from '@tabler/icons/outline/address-book.svg?raw'
import bell from '@tabler/icons/outline/bell.svg?raw'
import factory from '@tabler/icons/outline/building-factory-2.svg?raw'
import checklist from '@tabler/icons/outline/checklist.svg?raw'
import clipboard from '@tabler/icons/outline/clipboard-check.svg?raw'
import yuan from '@tabler/icons/outline/coin-yuan.svg?raw'
import approvals from '@tabler/icons/outline/file-check.svg?raw'
import invoice from '@tabler/icons/outline/file-invoice.svg?raw'
import gavel from '@tabler/icons/outline/gavel.svg?raw'
import pin from '@tabler/icons/outline/map-pin.svg?raw'
import progress from '@tabler/icons/outline/progress-check.svg?raw'
import late from '@tabler/icons/outline/clock-exclamation.svg?raw'
import receipt from '@tabler/icons/outline/receipt.svg?raw'
import stamp from '@tabler/icons/outline/rubber-stamp.svg?raw'
import cart from '@tabler/icons/outline/shopping-cart.svg?raw'
import speaker from '@tabler/icons/outline/speakerphone.svg?raw'
import signature from '@tabler/icons/outline/signature.svg?raw'
import truck from '@tabler/icons/outline/truck-delivery.svg?raw'
import users from '@tabler/icons/outline/users.svg?raw'
import type { Company } from './companies'
import type { Person } from './people'

/** An entry that people may put on their worktable. */
export interface Application {
  id: string
  applicationName: string
  applicationType: number
  imgUrl: string
  redirectUrl: string
}

/**
 * In each pair the first colour draws the lines of the icon and the second fills the ground behind
 * it.
 */
const BLUE = ['#1a69e2', '#edf4ff']
const GOODS = ['#08737a', '#e4f6f6']
const MONEY = ['#6d52c9', '#f1eefc']
const GREY = ['#50545b', '#eef1f5']

/**
 * The order matters twice: ids are counted from it, and the first eleven rows are what a new
 * worktable shows. New entries belong at the end, or saved ids would point to other applications.
 */
const rows: [name: string, colours: string[], icon: string, address: string][] = [
  ['待办事项', BLUE, checklist, '/pages/enterpriseAssistant/index?isActive=needDefault'],
  ['待审批', BLUE, clipboard, '/pages/enterpriseAssistant/index?isActive=needApproval'],
  ['进行中的', BLUE, progress, '/pages/worktable/underway'],
  ['采购订单', BLUE, cart, '/pages/purchaseCenter/orderList?tabsCurrent_order=0'],
  ['发货管理', GOODS, truck, '/pages/worktable/deliveryManagement?type=edit'],
  ['收货地址', GOODS, pin, '/pages/my/address'],
  ['发票中心', MONEY, receipt, '/pages/purchaseCenter/invoiceCenter'],
  ['资金管理', MONEY, yuan, '/pages/businessCenter/moneyManagement'],
  ['客户信息', GREY, addressBook, '/pages/businessCenter/customerInformation'],
  ['供应商信息', GREY, factory, '/pages/purchaseCenter/supplierInfo'],
  ['用户管理', GREY, users, '/pages/worktable/userManagement'],
  ['销项发票', MONEY, invoice, '/pages/businessCenter/invoiceCenter'],
  ['审批设置', BLUE, stamp, '/pages/worktable/approvalSetting?tabsCurrent=0'],
  ['招投标信息', BLUE, gavel, '/pages/transaction/biddingInformation'],
  ['电子签章', BLUE, signature, '/pages/worktable/electronicSeal'],
  ['审批中心', BLUE, approvals, '/pages/worktable/approveIndex'],
  ['我的招标', BLUE, speaker, '/pages/underWay/myBidDetails'],
  ['待办提醒', BLUE, bell, '/pages/worktable/done/doneAll?type=companyAllDone'],
  ['逾期待办', MONEY, late, '/pages/worktable/done/doneOverdue?overdueType=overdue_all'],
]

export const APPLICATIONS: readonly Application[] = rows.map(([applicationName, colours, icon, redirectUrl], index) => ({
  id: String(801 + index),
  applicationName,
  applicationType: 1,
  imgUrl: tile(icon, colours),
  redirectUrl,
}))

/** The icon on its ground, as one picture. */
function tile(icon: string, [color, ground]: string[]): string {
  // Strips whatever precedes the drawing, including the opening svg tag, and then the closing tag.
  // The g flag is needed for both to go. What is left takes its stroke and fill from the group
  // around it.
  const lines = icon.replace(/^[\s\S]*?<svg[^>]*>|<\/svg>\s*$/g, '')
  // Icons are drawn on a 24 by 24 grid, so moving them by 12 centres them in 48: 12 + 24 + 12.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${ground}"/><g transform="translate(12 12)" fill="none" stroke="${color}" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round">${lines}</g></svg>`
  // Encoding is necessary because the # of a colour would otherwise end the data and begin a
  // fragment.
  return `data:image/svg+xml,${encodeURIComponent(picture)}`
}

/** How many stand on a worktable before anybody has chosen. */
const FIRST = 11

/** The applications that people have chosen, in their order, by person and company. */
export type Grids = Record<string, string[]>

/**
 * Person 1001 in company 201 has the key 1001/201, and without a company 1001/, so each membership
 * has a grid of its own.
 */
const key = (person: Person, company: Company | undefined) => `${person.id}/${company?.id ?? ''}`

/**
 * A saved empty list stays empty, as the default steps in only where nothing was saved. Ids that
 * the catalogue does not know are left out silently.
 */
export const gridOf = (grids: Grids, person: Person, company: Company | undefined): Application[] =>
  (grids[key(person, company)] ?? APPLICATIONS.slice(0, FIRST).map(({ id }) => id)).flatMap(
    (id) => APPLICATIONS.find((application) => application.id === id) ?? [],
  )

/**
 * Replaces the former choice as a whole and keeps the given array itself, so callers should not
 * change it afterwards.
 */
export function saveGrid(grids: Grids, person: Person, company: Company | undefined, ids: string[]): void {
  grids[key(person, company)] = ids
}
