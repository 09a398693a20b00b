import type { QueryInput } from '@/platform/address'
import type { LivePage } from '@/platform/livePage'
import { back, close, currentPage, pagesUnder, replace } from '@/platform/navigation'
import type { StackPath } from '@/routes'

/**
 * Ends an act by going back to a page under that of the act, usually a list. Where there is none, it opens instead of the
 * page of the act. Users who have gone on meanwhile stay where they are: only the pages that are done with close below them.
 */
export function goBackTo(page: LivePage, path: StackPath, query?: QueryInput): void {
  const under = pagesUnder(page)
  const index = under.findIndex(({ route }) => route.path === path)
  if (index < 0) replace(page, path, query)
  else if (currentPage.value === page) back(index + 1)
  else [page, ...under.slice(0, index)].forEach(close)
}
