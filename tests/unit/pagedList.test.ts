import { createApp, defineComponent } from 'vue'
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { PageParams } from '@/api/records'
import { createPage, run, type LivePage } from '@/platform/livePage'
import { livePageKey } from '@/platform/page'
import { Refusal } from '@/request/refusal'
import { usePagedList, type PagedList } from '@/utils/usePagedList'

const TOTAL = 25
const served = Array.from({ length: TOTAL }, (_, index) => index + 1)
const answer = ({ pageNum, pageSize }: PageParams) => ({
  records: served.slice((pageNum - 1) * pageSize, pageNum * pageSize),
  total: TOTAL,
  pages: Math.ceil(TOTAL / pageSize),
})

let unmount = () => {}
afterEach(() => unmount())

function mount(load: Parameters<typeof usePagedList<number>>[0]): { list: PagedList<number>; page: LivePage } {
  const page = createPage({ path: 'pages/my/historyFeedback', title: '' }, {}, false)
  let list!: PagedList<number>
  const app = createApp(defineComponent({ setup: () => ((list = usePagedList(load)), () => null) })).provide(livePageKey, page)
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

  it('a refused new start is started again, not continued', async () => {
    let refuse = false
    let filtered = false
    const { list } = mount(async (asked) => (refuse ? new Refusal('unreachable') : filtered ? { records: [7], pages: 1 } : answer(asked)))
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
      return new Promise((resolve) => waiting.push(() => resolve({ records, pages: 1 })))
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
