import { showToast } from 'vant'
import { currentPage, openAddress } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import type { DoneItem, Id } from '@/records'
import { doneTypeCode } from '@/utils/enumeration'

/** Codes of the reminders that "下一条" goes through. 25 is among them, though it has no page. */
const QUEUED = [1, 2, 4, 5, 6, 9, 11, 14, 15, 16, 25, 27]

/** Opens a reminder of a list, from which "下一条" goes on. */
export function openReminder(reminder: DoneItem, companyId: Id, list: readonly DoneItem[]): void {
  const queue = list.filter(({ code }) => QUEUED.includes(Number(code)))
  if (openPage(reminder, companyId, queue.indexOf(reminder))) storage.set('doneList', queue)
}

/** Opens the reminder after the open one. */
export function openNext(): void {
  const index = Number(currentPage.value?.query.queueIndex ?? 0) + 1
  const next = storage.get('doneList')?.[index]
  if (next) openPage(next, next.targetCompanyId, index)
  else showToast('没有下一条了')
}

/** Hands the reminder's index in the queue to its page. */
function openPage(reminder: DoneItem, companyId: Id, index: number): boolean {
  const address = doneTypeCode(reminder, companyId)
  if (address) return openAddress(`${address}${address.includes('?') ? '&' : '?'}queueIndex=${index}`)
  showToast('请至电脑端进行操作')
  return false
}
