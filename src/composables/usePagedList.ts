import { nextTick, onScopeDispose, shallowReactive, shallowRef, watch } from 'vue'
import { usePage } from '@/platform/page'
import type { PageParams, PageResult } from '@/records'
import { refused, type Refusal } from '@/request/refusal'

const PAGE_SIZE = 10

export interface PagedList<Row> {
  readonly rows: readonly Row[]
  readonly total: number
  /** idle: nothing has been asked yet; more: further rows can be asked for; end: all rows are here. */
  readonly state: 'idle' | 'loading' | 'more' | 'end' | 'refused'
  /** Starts again from the first page. The rows shown stay until the answer is here. */
  reload: () => Promise<void>
  /** Reads the rows on show anew, as many as there are: for a page that comes to the front again. */
  refresh: () => Promise<void>
  /** Forgets all rows before it asks, for instance those of another company. */
  restart: () => Promise<void>
  more: () => Promise<void>
  /** Changes one row that is shown, or takes it out when `change` gives nothing. */
  update: (match: (row: Row) => boolean, change: (row: Row) => Row | undefined) => void
  /** Where the rows are drawn. */
  view?: ListPlace
}

/** Tells and sets which row stands at the top of the screen. */
export interface ListPlace {
  tell: () => { row: number; offset: number } | undefined
  /** Without a row: the list's beginning, unless that is in sight. */
  show: (place?: { row: number; offset: number }) => void
}

interface Options {
  /** What the rows belong to. The list follows a change by itself, and keeps rows and place for the way back. */
  tab?: () => unknown
  /** What they are narrowed by. Every other filter begins a new list. */
  filter?: () => unknown
  /** Whether the list is on the screen, where several share a page. One that is not asks nothing until the page refreshes it. */
  whenShown?: () => boolean
}

/**
 * A list that grows page by page. It alone knows the page number: that rises only with an accepted answer, so a refused
 * page is asked for again; an answer that a newer question has overtaken is dropped.
 * It asks for more when the page's bottom is reached, and starts again when the page is pulled down.
 */
export function usePagedList<Row>(
  load: (page: PageParams) => Promise<PageResult<Row> | Refusal>,
  { tab = () => '', filter = () => '', whenShown = () => true }: Options = {},
): PagedList<Row> {
  const page = usePage()
  const rows = shallowRef<readonly Row[]>([])
  const list = shallowReactive({ total: 0, state: 'idle' as PagedList<Row>['state'] })
  /** The last page that has arrived. */
  let reached = 0
  let question = 0
  /** Asks once more for what was refused. */
  let again = () => ask(1)

  const about = () => ({ tab: JSON.stringify(tab()), filter: JSON.stringify(filter()) })
  let shown = about()
  interface Left {
    filter: string
    rows: readonly Row[]
    total: number
    reached: number
    place: ReturnType<ListPlace['tell']>
  }
  const left = new Map<string, Left>()

  /** Puts away the rows of another tab or filter, and takes out those of the present one. */
  function turn(): boolean {
    const now = about()
    if (now.tab === shown.tab && now.filter === shown.filter) return false
    if (now.tab !== shown.tab) {
      left.set(shown.tab, { filter: shown.filter, rows: rows.value, total: list.total, reached, place: paged.view?.tell() })
    }
    const known = now.tab === shown.tab ? undefined : left.get(now.tab)
    const back = known?.filter === now.filter ? known : undefined
    shown = now
    rows.value = back?.rows ?? []
    list.total = back?.total ?? 0
    reached = back?.reached ?? 0
    void nextTick(() => paged.view?.show(back?.place))
    return true
  }

  /** Asks for pages that follow each other, side by side, and joins them. */
  async function ask(first: number, last = first): Promise<void> {
    turn()
    const mine = ++question
    list.state = 'loading'
    const pages = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    const answers = await Promise.all(pages.map((pageNum) => load({ pageNum, pageSize: PAGE_SIZE })))
    if (mine !== question) return
    const accepted = answers.filter((answer): answer is PageResult<Row> => !refused(answer))
    if (accepted.length < answers.length) {
      again = () => ask(first, last)
      list.state = 'refused'
      return
    }
    const records = accepted.flatMap((answer) => answer.records)
    rows.value = first === 1 ? records : [...rows.value, ...records]
    reached = last
    const newest = accepted.at(-1)
    list.total = newest?.total ?? rows.value.length
    // some calls tell the number of pages, the others end with an empty page
    const ended = !newest?.records.length || (newest.pages !== undefined && last >= newest.pages)
    list.state = ended ? 'end' : 'more'
  }

  const reload = () => ask(1)
  const refresh = () => {
    turn()
    return ask(1, Math.max(1, reached))
  }

  watch([() => about().tab, () => about().filter], () => {
    if (list.state !== 'idle' && whenShown() && turn()) void refresh()
  })
  page.onReachBottom(() => whenShown() && paged.more())
  page.onPullDown(() => whenShown() && reload())
  // an answer that comes after the list has gone changes nothing
  onScopeDispose(() => question++)

  const paged: PagedList<Row> = {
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
    restart() {
      left.clear()
      rows.value = []
      reached = 0
      void nextTick(() => paged.view?.show())
      return reload()
    },
    async more() {
      if (list.state === 'more') await ask(reached + 1)
      else if (list.state === 'refused') await again()
    },
    update(match, change) {
      rows.value = rows.value.flatMap((row) => (match(row) ? (change(row) ?? []) : row))
    },
  }
  return paged
}
