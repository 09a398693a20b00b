import { nextTick, shallowReactive, shallowRef, watch } from 'vue'
import { loadAnew, loadAside } from '@/platform/loading'
import { usePage } from '@/platform/page'
import type { PageParams, PageResult } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import { restIfMoved } from './restIfMoved'
import { useQuestion } from './useQuestion'

const PAGE_SIZE = 10

export interface PagedList<Row> {
  readonly rows: readonly Row[]
  readonly total: number
  /** Whether it has been read, and holds nothing. */
  readonly isEmpty: boolean
  /**
   * idle: nothing has been asked yet; loading: the list is being read from its beginning, growing: further rows are on
   * their way; more: they can be asked for; end: all rows are here.
   */
  readonly state: 'idle' | 'loading' | 'growing' | 'more' | 'end' | 'refused'
  /** Starts again from the first page. The rows shown stay until the answer is here. */
  reload: () => Promise<void>
  /** Reads the rows on show anew, as many as there are. */
  refresh: () => Promise<void>
  /** Forgets all rows before it asks, for instance those of another company. */
  restart: () => Promise<void>
  more: () => Promise<void>
  /** Changes a row that is shown. Where one has gone, `refresh` is right: the next page would skip a row. */
  update: (match: (row: Row) => boolean, change: (row: Row) => Row) => void
  /** Tells the list where its rows are drawn, until the function that this gives is called. */
  drawnIn: (scroller: RowScroller) => () => void
}

/** The row at the top of the screen, and how far it stands below the edge. */
export interface ScrollPosition {
  index: number
  offset: number
}

export interface RowScroller {
  position: () => ScrollPosition | undefined
  /** Without a position: to the list's beginning, unless that is in sight. */
  scrollTo: (position?: ScrollPosition) => void
}

interface Options {
  /** What the rows belong to. The list follows a change by itself, and keeps the rows and their scroll position for the way back. */
  tab?: () => unknown
  /** What narrows the rows. Another filter begins a new list; the same one, chosen once more, reads the rows anew. */
  filter?: () => unknown
  /** False while another list is on the screen, or while it is not known yet what to ask for. */
  canLoad?: () => boolean
}

/**
 * A list that grows page by page. It alone knows the page number: that rises only with an accepted answer, so a refused
 * page is asked for again; an answer that a newer question has overtaken is dropped.
 * It reads itself whenever its page comes to the front, asks for more when the page's bottom is reached, and starts again
 * when the page is pulled down.
 */
export function usePagedList<Row>(
  load: (page: PageParams) => Promise<PageResult<Row> | Refusal>,
  { tab = () => '', filter = () => '', canLoad = () => true }: Options = {},
): PagedList<Row> {
  const page = usePage()
  const rows = shallowRef<readonly Row[]>([])
  /** `reached` is the number of the last page that has arrived. */
  const list = shallowReactive({ total: 0, reached: 0, state: 'idle' as PagedList<Row>['state'] })
  /** Asks once more for what was refused. */
  let again = () => ask(1)
  let scroller: RowScroller | undefined

  const conditions = () => ({ tab: JSON.stringify(tab()), filter: JSON.stringify(filter()) })
  let shown = conditions()
  const question = useQuestion({ isShown: canLoad, tab: () => shown })
  /** The user has chosen a tab or a filter since the last question. */
  let isChosenAnew = false

  interface KeptTab {
    filter: string
    rows: readonly Row[]
    total: number
    reached: number
    position?: ScrollPosition
  }
  const keptTabs = new Map<string, KeptTab>()

  /** Puts away the rows of another tab or filter, and takes out those of the present one. */
  function turn() {
    isChosenAnew = false
    const now = conditions()
    if (now.tab === shown.tab && now.filter === shown.filter) return
    if (now.tab !== shown.tab) {
      keptTabs.set(shown.tab, {
        filter: shown.filter,
        rows: rows.value,
        total: list.total,
        reached: list.reached,
        position: scroller?.position(),
      })
    }
    // what has become of the last question says nothing about these rows
    list.state = 'idle'
    const kept = now.tab === shown.tab ? undefined : keptTabs.get(now.tab)
    const known = kept?.filter === now.filter ? kept : undefined
    shown = now
    rows.value = known?.rows ?? []
    list.total = known?.total ?? 0
    list.reached = known?.reached ?? 0
    void nextTick(() => scroller?.scrollTo(known?.position))
  }

  /** Asks for pages that follow each other, side by side, and joins them. */
  async function ask(first: number, last = first): Promise<void> {
    const grows = first > 1
    const isDue = !list.reached || list.state === 'refused'
    list.state = grows ? 'growing' : 'loading'
    const pages = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    const read = () => Promise.all(pages.map((pageNum) => load({ pageNum, pageSize: PAGE_SIZE })))
    const asked = () => question.ask(isDue, read)
    const { answering, counts, isSeen } = grows ? loadAside(asked) : asked()
    const answers = await answering
    if (!counts()) return
    const accepted = answers.filter((answer): answer is PageResult<Row> => !refused(answer))
    if (accepted.length < answers.length) {
      again = () => ask(first, last)
      list.state = 'refused'
      return
    }
    const newest = accepted[accepted.length - 1]
    // rows have come or gone meanwhile: the next page would leave some out, or show them twice
    if (grows && newest?.total !== undefined && newest.total !== list.total) return loadAside(() => ask(1, last))
    const records = accepted.flatMap((answer) => answer.records)
    if (!grows && isSeen()) restIfMoved(page.live, rows.value, records)
    rows.value = grows ? [...rows.value, ...records] : records
    list.reached = last
    list.total = newest?.total ?? rows.value.length
    // some calls tell the number of pages, the others end with an empty page
    const ended = !newest?.records.length || (newest.pages !== undefined && last >= newest.pages)
    list.state = ended ? 'end' : 'more'
  }

  function reload() {
    turn()
    return ask(1)
  }

  const renew = () => ask(1, Math.max(1, list.reached))

  function refresh() {
    turn()
    return renew()
  }

  async function restart() {
    keptTabs.clear()
    rows.value = []
    list.reached = 0
    void nextTick(() => scroller?.scrollTo())
    if (canLoad()) await reload()
  }

  watch([tab, filter], () => (isChosenAnew = true), { flush: 'sync' })
  watch([canLoad, tab, filter], ([can], [could]) => {
    if (!can || (could && (!isChosenAnew || list.state === 'idle'))) return
    turn()
    // whoever turns back to a list that has been read can go on at once
    void loadAnew(renew)
  })
  page.onShow(() => canLoad() && refresh())
  page.onReachBottom(() => canLoad() && paged.more())
  page.onPullDown(() => canLoad() && reload())

  const paged: PagedList<Row> = {
    get rows() {
      return rows.value
    },
    get total() {
      return list.total
    },
    get isEmpty() {
      return list.reached > 0 && rows.value.length === 0
    },
    get state() {
      return list.state
    },
    reload,
    refresh,
    restart,
    async more() {
      if (list.state === 'more') await ask(list.reached + 1)
      else if (list.state === 'refused') await again()
    },
    update(match, change) {
      rows.value = rows.value.map((row) => (match(row) ? change(row) : row))
    },
    drawnIn(area) {
      scroller = area
      return () => {
        if (scroller === area) scroller = undefined
      }
    },
  }
  return paged
}
