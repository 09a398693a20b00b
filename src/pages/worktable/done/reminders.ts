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
  const queue: DoneItem[] = storage.get('doneList') ?? []
  const index = indexOfOpen(queue) + 1
  const next = queue[index]
  if (next) openPage(next, next.targetCompanyId, index)
  else showToast('没有下一条了')
}

/** A page that was opened by its address, and not from the list, is found by its query. The first place is that of all others. */
function indexOfOpen(queue: readonly DoneItem[]): number {
  const { queueIndex, id = '', title = '' } = currentPage.value?.query ?? {}
  if (queueIndex !== undefined) return Number(queueIndex)
  return Math.max(0, queue.map((reminder) => `${reminder.id} ${reminder.title}`).lastIndexOf(`${id} ${title}`))
}

/** Hands the reminder's index in the queue to its page. */
function openPage(reminder: DoneItem, companyId: Id, index: number): boolean {
  const address = doneTypeCode(reminder, companyId)
  if (address) return openAddress(`${address}${address.includes('?') ? '&' : '?'}queueIndex=${index}`)
  showToast('请至电脑端进行操作')
  return false
}
