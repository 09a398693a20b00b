/** Loads a screen; the annotation keeps page types out of the type of the table. */
export type View = () => Promise<unknown>

/** One page of the app: where it is, what its window looks like, and which screen draws it. */
export interface Route {
  path: string
  title: string
  /** Position in the tab bar; only the five tab pages have one, and they have no title bar. */
  tab?: number
  /** The page reloads when it is pulled down. */
  pullDown?: boolean
  /** Light grey title bar in place of the white one. */
  grey?: boolean
  /** The page ends something: no arrow leads back into it. */
  isEnd?: boolean
  /** The one button of the title bar: its text, or the filter icon. */
  button?: string
  tone?: 'blue' | 'red'
  /** People who are not logged in may see it, too; from every other page they are led to the login. */
  guests?: true
  /** The screen, where it is not the file named as the path. */
  view?: View
  /** What a screen that serves several paths is told about this one. */
  props?: Record<string, unknown>
}

/** Title-bar button drawn as an icon. */
export const FILTER_ICON = 'icon:filter'
