import { showToast } from 'vant'
import { currentPage, openAddress } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import type { DoneItem, Id } from '@/records'
import { doneTypeCode } from '@/utils/enumeration'

/** What one can go through one after another. 25 is among them, though it has no page. */
const QUEUED = [1, 2, 4, 5, 6, 9, 11, 14, 15, 16, 25, 27]

/** Opens the page of a reminder in a list, in which "下一条" goes on from there. */
export function openReminder(reminder: DoneItem, companyId: Id, list: readonly DoneItem[]): void {
  const queue = list.filter(({ code }) => QUEUED.includes(Number(code)))
  if (openPage(reminder, companyId, queue.indexOf(reminder))) storage.set('doneList', queue)
}

/** Opens what follows the reminder of the open page. */
export function openNext(): void {
  const place = Number(currentPage.value?.query.place ?? 0) + 1
  const next = storage.get('doneList')?.[place]
  if (next) openPage(next, next.targetCompanyId, place)
  else showToast('没有下一条了')
}

/** The page is told the reminder's place in the queue. */
function openPage(reminder: DoneItem, companyId: Id, place: number): boolean {
  const address = doneTypeCode(reminder, companyId)
  if (address) return openAddress(`${address}${address.includes('?') ? '&' : '?'}place=${place}`)
  showToast('请至电脑端进行操作')
  return false
}
