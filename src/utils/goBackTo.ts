import type { QueryInput } from '@/platform/address'
import { back, currentPage, livePages, placeOf, replace } from '@/platform/navigation'
import type { StackPath } from '@/routes'
import { pageOfAct } from './useSubmit'

/**
 * Ends an act by closing the pages that stand on this one, usually a list, or puts it in place of the current page where
 * it is not below. A user who has gone on meanwhile stays where they are.
 */
export function goBackTo(path: StackPath, query?: QueryInput): void {
  const page = currentPage.value!
  if ((pageOfAct ?? page) !== page) return
  const { depth } = placeOf(page)
  const below = livePages.filter((one) => one.route.path === path && placeOf(one).depth < depth).at(-1)
  if (below) back(depth - placeOf(below).depth)
  else replace(path, query)
}
