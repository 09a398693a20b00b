import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'
import type { Route } from '@/platform/route'

/** The files of pages, by their path in the source. */
let files: Readonly<Record<string, () => Promise<unknown>>> = {}

export function addScreens(more: typeof files): void {
  files = more
}

const screens = new Map<string, Component>()

/** The screen of a page: its row's view, or the file with the page's path. */
export function screenOf(route: Route): Component {
  const known = screens.get(route.path)
  if (known) return known
  const screen = defineAsyncComponent(loaderOf(route))
  screens.set(route.path, screen)
  return screen
}

/** Loads a screen before its page opens, so that the page is drawn at once. */
export async function prepareScreen(route: Route): Promise<void> {
  try {
    const screen = await loaderOf(route)()
    screens.set(route.path, 'default' in screen ? screen.default : screen)
  } catch (error) {
    // the page asks for it again when it opens
    console.warn(`could not load ${route.path}`, error)
  }
}

const loaderOf = (route: Route) => (route.view ?? files[`/src/${route.path}.vue`]) as AsyncComponentLoader
