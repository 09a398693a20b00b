import { showToast } from 'vant'
import type { LivePage } from '@/platform/livePage'
import { currentPage } from '@/platform/navigation'

/** For an act whose own page shows that it is done: users who have left that page are told. */
export function tellIfLeft(page: LivePage): void {
  if (currentPage.value !== page) showToast('操作成功')
}
