import { onScopeDispose, shallowReactive, shallowRef } from 'vue'
import type { PageParams } from '@/api/records'
import { usePage } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'

/** An answer of a list call; some calls answer null in place of an empty list. */
interface Answer<Row> {
  records?: Row[] | null
  total?: number
  pages?: number
}

export interface PagedList<Row> {
  readonly rows: readonly Row[]
  readonly total: number
  /** idle: nothing has been asked yet; more: further rows can be asked for; end: all rows are here. */
  readonly state: 'idle' | 'loading' | 'more' | 'end' | 'refused'
  /** Starts again from the first page, for instance with another filter. The rows shown stay until the answer is here. */
  reload: () => Promise<void>
  /** Reads the rows on show anew, as many as there are: for a page that comes to the front again. */
  refresh: () => Promise<void>
  /** Empties the list before it asks, when the old rows would be wrong under the new heading. */
  restart: () => Promise<void>
  more: () => Promise<void>
  /** Changes one row that is shown, or takes it out when `change` gives nothing. */
  update: (match: (row: Row) => boolean, change: (row: Row) => Row | undefined) => void
}

/**
 * A list that grows page by page. It alone knows the page number: that rises only with an accepted answer, so a refused
 * page is asked for again; an answer that a newer question has overtaken is dropped.
 * It asks for more when the page's bottom is reached, and starts again when the page is pulled down.
 */
export function usePagedList<Row>(
  load: (page: PageParams) => Promise<Answer<Row> | null | Refusal>,
  { pageSize = 10, whenShown = () => true }: { pageSize?: number; whenShown?: () => boolean } = {},
): PagedList<Row> {
  const page = usePage()
  const rows = shallowRef<Row[]>([])
  const list = shallowReactive({ total: 0, state: 'idle' as PagedList<Row>['state'] })
  /** The last page that has arrived. */
  let reached = 0
  let question = 0
  /** Asks once more for what was refused. */
  let again = () => ask(1)

  /** Asks for a page, or for the first ones together. */
  async function ask(pageNum: number, pagesAtOnce = 1): Promise<void> {
    const mine = ++question
    list.state = 'loading'
    const answer = await load({ pageNum, pageSize: pageSize * pagesAtOnce })
    if (mine !== question) return
    if (refused(answer)) {
      again = () => ask(pageNum, pagesAtOnce)
      list.state = 'refused'
      return
    }
    const records = answer?.records ?? []
    rows.value = pageNum === 1 ? records : [...rows.value, ...records]
    reached = pageNum === 1 ? pagesAtOnce : pageNum
    list.total = answer?.total ?? rows.value.length
    // some calls tell the number of pages, the others end with an empty page
    const ended = records.length === 0 || (answer?.pages !== undefined && pageNum >= answer.pages)
    list.state = ended ? 'end' : 'more'
  }

  const reload = () => ask(1)
  const more = async () => {
    if (list.state === 'more') await ask(reached + 1)
    else if (list.state === 'refused') await again()
  }
  const refresh = () => ask(1, Math.max(1, reached))
  const restart = () => {
    rows.value = []
    reached = 0
    return reload()
  }

  page.onReachBottom(() => whenShown() && more())
  page.onPullDown(() => whenShown() && reload())
  // an answer that comes after the list has gone changes nothing
  onScopeDispose(() => question++)

  return {
    get rows() {
      return rows.value
    },
    get total() {
      return list.total
    },
    get state() {
      return list.state
    },
    reload,
    refresh,
    restart,
    more,
    update(match, change) {
      rows.value = rows.value.flatMap((row) => (match(row) ? (change(row) ?? []) : row))
    },
  }
}
