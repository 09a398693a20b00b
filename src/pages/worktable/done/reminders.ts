import { showToast } from 'vant'
import type { DoneItem, Id } from '@/api/records'
import { parseAddress, type Query } from '@/platform/address'
import { currentPage, openAddress } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { doneTypeCode } from '@/utils/enumeration'

/** What one can go through one after another. 25 is among them, though it has no page. */
const QUEUED = [1, 2, 4, 5, 6, 9, 11, 14, 15, 16, 25, 27]

/** Opens the page of a reminder. `loaded` is the list that it stands in: "下一条" goes on in that. */
export function openReminder(reminder: DoneItem, companyId: Id, loaded?: readonly DoneItem[]): void {
  const address = doneTypeCode(reminder, companyId)
  if (!address) return void showToast('请至电脑端进行操作')
  if (loaded) {
    storage.set(
      'doneList',
      loaded.filter(({ code }) => QUEUED.includes(Number(code))),
    )
  }
  openAddress(address)
}

/** Opens what follows the reminder of the open page. */
export function openNext(): void {
  const queue = storage.get('doneList') ?? []
  const { route, query } = currentPage.value!
  const place = queue.map((reminder) => isOf(reminder, route.path, query)).lastIndexOf(true)
  const next = queue[Math.max(0, place) + 1]
  if (next) openReminder(next, next.targetCompanyId)
  else showToast('没有下一条了')
}

/** Whether a page is about this reminder: its query names it, or it is the page that the reminder opens. */
function isOf(reminder: DoneItem, path: string, query: Query): boolean {
  if (reminder.id === query.id && reminder.title === query.title) return true
  const page = parseAddress(doneTypeCode(reminder, reminder.targetCompanyId))
  return page.path === path && Object.entries(page.query).every(([key, value]) => query[key] === value)
}
