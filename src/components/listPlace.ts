import type { ListPlace } from '@/composables/usePagedList'

/** The place of a list's rows in the scroll area of its page, below the heads that stay there. */
export function listPlace(list: Element): ListPlace {
  const scroller = list.closest('.scroller')
  const topOf = (element: Element) => element.getBoundingClientRect().top
  /** How far an element stands below the upper edge of what can be read. */
  const depth = (element: Element) =>
    scroller ? topOf(element) - topOf(scroller) - (scroller.querySelector('.page-head')?.getBoundingClientRect().height ?? 0) : 0
  const scrollBy = (distance: number) => scroller && (scroller.scrollTop += distance)

  return {
    tell() {
      const rows = [...list.children]
      const row = rows.findIndex((element) => depth(element) + element.getBoundingClientRect().height > 0)
      return row < 0 ? undefined : { row, offset: depth(rows[row]!) }
    },
    show(place) {
      const row = place && list.children[place.row]
      if (!row) return void scrollBy(Math.min(0, depth(list.closest('.lists') ?? list)))
      // rows that come into sight only now take their real height, and push the others on
      const settle = (frames: number) => {
        scrollBy(depth(row) - place.offset)
        if (frames > 0) requestAnimationFrame(() => settle(frames - 1))
      }
      settle(3)
    },
  }
}
