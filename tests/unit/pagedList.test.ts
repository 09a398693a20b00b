// @vitest-environment jsdom
import { createApp, defineComponent, nextTick, ref } from 'vue'
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { PageParams } from '@/records'
import { createPage, run, type LivePage } from '@/platform/livePage'
import { livePageKey } from '@/platform/page'
import { loadingHolds } from '@/platform/loading'
import { currentPage, relaunch } from '@/platform/navigation'
import { Refusal } from '@/request/refusal'
import { usePagedList, type PagedList } from '@/composables/usePagedList'

const TOTAL = 25
const served = Array.from({ length: TOTAL }, (_, index) => index + 1)
const answer = ({ pageNum, pageSize }: PageParams) => ({
  records: served.slice((pageNum - 1) * pageSize, pageNum * pageSize),
  total: TOTAL,
  pages: Math.ceil(TOTAL / pageSize),
})

let unmount = () => {}
afterEach(() => unmount())

const mount = (...asked: Parameters<typeof usePagedList<number>>) =>
  mountOn(createPage({ path: 'pages/my/historyFeedback', title: '' }, {}, false), ...asked)

function mountOn<Row>(page: LivePage, ...asked: Parameters<typeof usePagedList<Row>>): { list: PagedList<Row>; page: LivePage } {
  let list!: PagedList<Row>
  const app = createApp(defineComponent({ setup: () => ((list = usePagedList(...asked)), () => null) })).provide(livePageKey, page)
  app.mount(document.createElement('div'))
  unmount = () => app.unmount()
  return { list, page }
}

describe('a list that grows page by page', () => {
  it('asks for more at the bottom until all rows are here', async () => {
    const load = vi.fn(async (asked: PageParams) => answer(asked))
    const { list, page } = mount(load)
    await list.reload()
    for (let times = 0; times < 4; times++) await run(page, 'reachBottom')
    expect(list.rows).toEqual(served)
    expect(list.state).toBe('end')
    expect(load).toHaveBeenCalledTimes(3)
  })

  it('asks again for a refused page, and keeps the rows meanwhile', async () => {
    let refuse = false
    const { list } = mount(async (asked) => (refuse ? new Refusal('refused') : answer(asked)))
    await list.reload()
    refuse = true
    await list.more()
    expect([list.state, list.rows.length]).toEqual(['refused', 10])
    refuse = false
    await list.more()
    expect(list.rows).toEqual(served.slice(0, 20))
  })

  it('is whole and has no row twice when rows have come or gone meanwhile', async () => {
    const rows = [...served]
    const { list } = mount(async ({ pageNum, pageSize }) => ({
      records: rows.slice((pageNum - 1) * pageSize, pageNum * pageSize),
      total: rows.length,
    }))
    await list.reload()
    rows.splice(2, 3)
    await list.more()
    expect(list.rows).toEqual(rows.slice(0, 20))
    rows.unshift(100)
    while (list.state === 'more') await list.more()
    expect(list.rows).toEqual(rows)
  })

  it('goes on saying that it is empty while it is read anew', async () => {
    const { list } = mount(async () => ({ records: [], total: 0 }))
    expect(list.isEmpty).toBe(false)
    await list.reload()
    void list.refresh()
    expect([list.state, list.isEmpty]).toEqual(['loading', true])
  })

  it('a refused new start is started again, not continued', async () => {
    let refuse = false
    let filtered = false
    const { list } = mount(async (asked) =>
      refuse ? new Refusal('unreachable') : filtered ? { records: [7], total: 1, pages: 1 } : answer(asked),
    )
    await list.reload()
    await list.more()
    refuse = filtered = true
    await list.reload()
    refuse = false
    await list.more()
    expect(list.rows).toEqual([7])
  })

  it('drops an answer that a newer question has overtaken', async () => {
    const waiting: (() => void)[] = []
    let filter = 'old'
    const { list } = mount((_) => {
      const records = [filter === 'old' ? 1 : 2]
      return new Promise((resolve) => waiting.push(() => resolve({ records, total: 1, pages: 1 })))
    })
    const first = list.reload()
    filter = 'new'
    const second = list.reload()
    waiting.reverse().forEach((arrive) => arrive())
    await Promise.all([first, second])
    expect(list.rows).toEqual([2])
  })

  it('reads as many rows anew as were on show, and goes on from there', async () => {
    const { list } = mount(async (asked) => answer(asked))
    await list.reload()
    await list.more()
    await list.refresh()
    expect([list.rows.length, list.state]).toEqual([20, 'more'])
    await list.more()
    expect([list.rows.length, list.state]).toEqual([TOTAL, 'end'])
  })
})

describe('a list with tabs and a filter', () => {
  function mountTabs() {
    const tab = ref(0)
    const filter = ref('')
    const load = vi.fn(async (asked: PageParams) => ({
      ...answer(asked),
      records: answer(asked).records.map((row) => row + tab.value * 100),
    }))
    return { tab, filter, load, ...mount(load, { tab: () => tab.value, filter: () => filter.value }) }
  }

  it('follows them with one request, and has the rows of a tab ready for the way back', async () => {
    const { tab, filter, load, list } = mountTabs()
    await list.reload()
    await list.more()
    load.mockClear()
    tab.value = 1
    await vi.waitFor(() => expect(list.rows[0]).toBe(101))
    expect(load).toHaveBeenCalledOnce()
    tab.value = 0
    await nextTick()
    expect(list.rows).toHaveLength(20)
    filter.value = 'KC'
    await nextTick()
    expect(list.rows).toEqual([])
    await vi.waitFor(() => expect(list.rows).toHaveLength(10))
  })

  it('does not ask twice when the page asks too', async () => {
    const { filter, load, list } = mountTabs()
    await list.reload()
    load.mockClear()
    filter.value = 'KC'
    await list.reload()
    await nextTick()
    expect(load).toHaveBeenCalledOnce()
  })

  it('reads the rows anew when the same filter is chosen once more', async () => {
    const filter = ref({ code: 'KC' })
    const load = vi.fn(async (asked: PageParams) => answer(asked))
    const { list } = mount(load, { filter: () => filter.value })
    await list.reload()
    load.mockClear()
    filter.value = { code: 'KC' }
    await nextTick()
    expect(list.rows).toHaveLength(10)
    expect(load).toHaveBeenCalledOnce()
  })

  it('reads itself whenever it comes into sight, and asks nothing while another list is there', async () => {
    const tab = ref(0)
    const shown = ref(false)
    const load = vi.fn(async (asked: PageParams) => answer(asked))
    const { page } = mount(load, { tab: () => tab.value, canLoad: () => shown.value })
    await run(page, 'show')
    tab.value = 1
    await nextTick()
    expect(load).not.toHaveBeenCalled()
    shown.value = true
    tab.value = 2
    await nextTick()
    expect(load).toHaveBeenCalledOnce()
    await run(page, 'show')
    expect(load).toHaveBeenCalledTimes(2)
  })

  it('always asks for ten rows, also when it reads many anew', async () => {
    const { load, list } = mountTabs()
    await list.reload()
    await list.more()
    load.mockClear()
    await list.refresh()
    expect(load.mock.calls).toEqual([[{ pageNum: 1, pageSize: 10 }], [{ pageNum: 2, pageSize: 10 }]])
  })
})

it.each([
  ['another row stands in the place of one that was seen', [{ id: 2 }, { id: 3 }], true],
  ['rows have new values, and others follow', [{ id: 1, name: 'new' }, { id: 2 }, { id: 3 }], false],
  ['the last one has gone', [{ id: 1 }], false],
])('taps rest for a moment when %s', async (_, renewed, rests) => {
  let records: object[] = [{ id: 1 }, { id: 2 }]
  relaunch('pages/my/historyFeedback')
  const { list } = mountOn(currentPage.value, async () => ({ records, total: records.length, pages: 1 }))
  await list.reload()
  records = renewed
  loadingHolds.value = false
  await list.refresh()
  expect(loadingHolds.value).toBe(rests)
})
