import type { QueryInput } from '@/platform/address'
import type { LivePage } from '@/platform/livePage'
import { back, currentPage, pagesUnder, replace } from '@/platform/navigation'
import type { StackPath } from '@/routes'

/**
 * Ends an act by going back to a page under that of the act, usually a list. Where there is none, it opens instead of the
 * page of the act. Users who have gone on meanwhile stay where they are.
 */
export function goBackTo(page: LivePage, path: StackPath, query?: QueryInput): void {
  if (currentPage.value !== page) return
  const index = pagesUnder(page).findIndex(({ route }) => route.path === path)
  if (index >= 0) back(index + 1)
  else replace(page, path, query)
}
