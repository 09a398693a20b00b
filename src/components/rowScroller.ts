import type { RowScroller } from '@/composables/usePagedList'

/** Scrolls a list within its page, below the heads that stay there. */
export function rowScroller(list: Element): RowScroller {
  const scroller = list.closest('.scroller')
  const topOf = (element: Element) => element.getBoundingClientRect().top
  /** How far an element stands below the upper edge of what can be read. */
  const depth = (element: Element) =>
    scroller ? topOf(element) - topOf(scroller) - (scroller.querySelector('.page-head')?.getBoundingClientRect().height ?? 0) : 0
  const scrollBy = (distance: number) => scroller && (scroller.scrollTop += distance)

  return {
    position() {
      const rows = [...list.children]
      const index = rows.findIndex((element) => depth(element) + element.getBoundingClientRect().height > 0)
      return index < 0 ? undefined : { index, offset: depth(rows[index]!) }
    },
    scrollTo(position) {
      const row = position && list.children[position.index]
      if (!row) return void scrollBy(Math.min(0, depth(list.closest('.lists') ?? list)))
      // rows that come into sight only now take their real height, and push the others on
      const settle = (frames: number) => {
        scrollBy(depth(row) - position.offset)
        if (frames > 0) requestAnimationFrame(() => settle(frames - 1))
      }
      settle(3)
    },
  }
}
