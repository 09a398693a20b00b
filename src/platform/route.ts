/** Loads a screen. The annotation keeps the types of pages out of the type of the table. */
export type View = () => Promise<unknown>

/** One page of the app: its path, its window, and its screen. */
export interface Route {
  path: string
  title: string
  /** Index in the tab bar. Only the five tab pages have one, and they have no title bar. */
  tab?: number
  /** The page reloads when it is pulled down. */
  pullDown?: boolean
  /** The title bar is light grey, not white. */
  grey?: boolean
  /** The page ends something, so it has no arrow back. */
  isEnd?: boolean
  /** The one button of the title bar: its text, or the filter icon. */
  button?: string
  tone?: 'blue' | 'red'
  /** Guests can open the page. From all others they are sent to the login. */
  guests?: true
  /** The screen, where it is not the file with the page's path. */
  view?: View
  /** Props for a screen that serves several paths. */
  props?: Record<string, unknown>
}

/** Title-bar button drawn as an icon. */
export const FILTER_ICON = 'icon:filter'
