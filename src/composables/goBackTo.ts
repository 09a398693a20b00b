import type { QueryInput } from '@/platform/address'
import type { LivePage } from '@/platform/livePage'
import { back, currentPage, livePages, placeOf, replace } from '@/platform/navigation'
import type { StackPath } from '@/routes'

/**
 * Ends an act by closing the pages that stand on this one, usually a list, or puts it in place of the page of the act where
 * it is not below. A user who has gone on meanwhile stays where they are.
 */
export function goBackTo(page: LivePage, path: StackPath, query?: QueryInput): void {
  if (currentPage.value !== page) return
  const { depth } = placeOf(page)
  const below = livePages.filter((one) => one.route.path === path && placeOf(one).depth < depth).at(-1)
  if (below) back(depth - placeOf(below).depth)
  else replace(path, query)
}
