import { ref, shallowReactive, type Ref } from 'vue'
import type { Query } from './address'
import type { Route } from './route'

type Hook = () => unknown

/** The moments of its life that a page may act on. */
const moments = ['show', 'hide', 'pullDown', 'reachBottom', 'button', 'back'] as const
export type Moment = (typeof moments)[number]

export interface Unread {
  /** Asks once more. */
  load: () => unknown
  /** The page can do without it. If nothing else is missing, the frame offers nothing. */
  quiet: boolean
  /** Buttons that send don't wait for it. */
  aside: boolean
  /** The page itself offers to read all of it again, in place of the frame. */
  offers?: true
}

/** One opened page. The same path may be open several times, each with its own query and scroll position. */
export interface LivePage {
  readonly key: number
  readonly route: Route
  readonly query: Query
  /** What the title bar shows; starts as the route table says and lasts until the page closes. `filtered` tells whether a list is narrowed. */
  readonly window: { title: string; button: string; filtered: string }
  /** Opened on top of another page, so it slides in. */
  readonly slides: boolean
  readonly hooks: Readonly<Record<Moment, Set<Hook>>>
  /** What the page has asked for and could not read. Its frame offers to read all of it again. */
  readonly unread: Set<Unread>
  /** What the user fills in here. */
  readonly forms: Set<{ changed: () => boolean; keep: () => void }>
  /** What the user came for has been done, and the page closes as soon as they have read that. */
  readonly isDone: Ref<boolean>
  /** The title-bar button was tapped while the page's code was still on its way. */
  tappedEarly: boolean
}

let opened = 0

export function createPage(route: Route, query: Query, slides: boolean): LivePage {
  const hooks = Object.fromEntries(moments.map((moment) => [moment, new Set<Hook>()])) as Record<Moment, Set<Hook>>
  // the frame lets users pull down what can be read anew
  if (route.pullDown) hooks.pullDown = shallowReactive(hooks.pullDown)
  return {
    key: ++opened,
    route,
    query,
    window: shallowReactive({ title: route.title, button: route.button ?? '', filtered: '' }),
    slides,
    hooks,
    unread: shallowReactive(new Set()),
    forms: new Set(),
    isDone: ref(false),
    tappedEarly: false,
  }
}

/** Whether something stands on a page that the user has typed and not sent. */
export const holdsTyped = ({ forms }: LivePage) => [...forms].some((form) => form.changed())

/** Runs what a page does at a moment, and waits for it. */
export async function run(page: LivePage | undefined, moment: Moment): Promise<unknown[]> {
  if (page && moment === 'button') page.tappedEarly = page.hooks.button.size === 0
  return page ? Promise.all([...page.hooks[moment]].map((hook) => hook())) : []
}
