import {
  inject,
  onActivated,
  onDeactivated,
  onMounted,
  onScopeDispose,
  ref,
  watch,
  type InjectionKey,
  type Ref,
  type ShallowRef,
} from 'vue'
import type { StackPath } from '@/routes'
import { readList, readRecord, type Query, type QueryInput } from './address'
import { run, type LivePage, type Moment } from './livePage'
import { loadAnew } from './loading'
import { currentPage, leadOn } from './navigation'

/** Set by the frame that draws the page. */
export const livePageKey: InjectionKey<LivePage> = Symbol('page')

/** The element below the page's scroll area, which holds its bars. */
export const pageFootKey: InjectionKey<Readonly<ShallowRef<HTMLElement | null>>> = Symbol('foot')

/** What a page, or a component on it, knows of its window. */
export interface Page {
  /** The page itself, for what has to know it: `tellAndGoBack(page.live, …)`. */
  readonly live: LivePage
  readonly query: Query
  /** A record from the query; a broken or missing one reads as empty. */
  record<T extends object>(key: string): Partial<T>
  /** A list from the query; a broken or missing one reads as empty. */
  list<T>(key: string): T[]
  title: string
  /** Text of the title-bar button; an empty text hides it. */
  button: string
  /** Beside the filter in the title bar: what the list is narrowed by. */
  filtered: string
  /** Whether the user looks at this page, and not at another one that they have opened or gone back to. */
  readonly isInFront: boolean
  /** Whether something could not be read for which taps wait. Buttons that send are disabled then: nobody shall send what they have not seen. */
  readonly isUnread: boolean
  /** Opens the page that follows once an answer has come. Users who have left meanwhile stay where they are. */
  leadTo(path: StackPath, query?: QueryInput): boolean
  /**
   * Once when the page has opened, and each time it comes to the front again, also with the whole app, or when an act on a
   * closed page has changed what it shows. What is only read anew holds nobody back.
   */
  onShow(act: () => unknown): void
  onHide(act: () => unknown): void
  /** The refresh indicator stays until the act is done. */
  onPullDown(act: () => unknown): void
  onReachBottom(act: () => unknown): void
  onButton(act: () => unknown): void
  /** Asked before the user goes back; an answer of false keeps the page open. */
  onBack(act: () => boolean | void | Promise<boolean | void>): void
}

/** False while the calling component is kept for later (`KeepAlive`), and another one has its place. */
export function useInPlace(): Readonly<Ref<boolean>> {
  const inPlace = ref(true)
  onActivated(() => (inPlace.value = true))
  onDeactivated(() => (inPlace.value = false))
  return inPlace
}

/** The page that the calling component stands on. Its acts end with the component, and rest while that is kept for later. */
export function usePage(): Page {
  const page = inject(livePageKey)
  if (!page) throw new Error('usePage works in a component on a page only')
  const inPlace = useInPlace()
  const at = (moment: Moment) => (act: () => unknown) => {
    const hook = () => (inPlace.value ? act() : undefined)
    page.hooks[moment].add(hook)
    if (moment === 'button' && page.tappedEarly) onMounted(() => void run(page, moment))
    onScopeDispose(() => page.hooks[moment].delete(hook))
  }
  const onShowAgain = at('show')
  const isInFront = () => page === currentPage.value
  return {
    live: page,
    query: page.query,
    record: <T extends object>(key: string) => readRecord<T>(page.query[key]),
    list: <T>(key: string) => readList<T>(page.query[key]),
    get isInFront() {
      return isInFront()
    },
    get isUnread() {
      return [...page.unread].some(({ quiet, aside }) => !quiet && !aside)
    },
    leadTo: (path, query) => leadOn(page, path, query),
    get title() {
      return page.window.title
    },
    set title(text) {
      page.window.title = text
    },
    get button() {
      return page.window.button
    },
    set button(text) {
      page.window.button = text
    },
    get filtered() {
      return page.window.filtered
    },
    set filtered(text) {
      page.window.filtered = text
    },
    onShow(act) {
      let isAgain = false
      const show = () => {
        const isFirst = !isAgain
        isAgain = true
        return isFirst ? act() : loadAnew(act)
      }
      onMounted(() => {
        if (isInFront()) show()
        onShowAgain(show)
      })
      watch(inPlace, (isBack) => isBack && isInFront() && show())
    },
    onHide: at('hide'),
    onPullDown: at('pullDown'),
    onReachBottom: at('reachBottom'),
    onButton: at('button'),
    onBack: at('back'),
  }
}
