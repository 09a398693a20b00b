import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'
import type { Route } from '@/platform/route'

/** The files of pages, by their place in the source. */
let files: Readonly<Record<string, () => Promise<unknown>>> = {}

export function addScreens(more: typeof files): void {
  files = more
}

const screens = new Map<string, Component>()

/** The screen of a page: the one that its row names, else the file named as its path. */
export function screenOf(route: Route): Component {
  const known = screens.get(route.path)
  if (known) return known
  const screen = defineAsyncComponent(loaderOf(route))
  screens.set(route.path, screen)
  return screen
}

/** Loads a screen before its page opens: the page is then drawn at once. */
export async function prepareScreen(route: Route): Promise<void> {
  try {
    const screen = await loaderOf(route)()
    screens.set(route.path, 'default' in screen ? screen.default : screen)
  } catch (error) {
    // it is asked for again when the page opens
    console.warn(`could not load ${route.path}`, error)
  }
}

const loaderOf = (route: Route) => (route.view ?? files[`/src/${route.path}.vue`]) as AsyncComponentLoader
