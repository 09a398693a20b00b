import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'
import type { Route } from '@/routes'
import UnbuiltPage from './UnbuiltPage.vue'

/** Pages are the lower-case files; a capital first letter is a component. */
const files = import.meta.glob(['/src/pages/**/[a-z]*.vue', '/src/pages/needDefault/OperationSuccess.vue'])

const screens = new Map<string, Component>()

/** The screen of a page: the one that its row names, else the file named as its path. */
export function screenOf(route: Route): Component {
  const known = screens.get(route.path)
  if (known) return known
  const load = route.view ?? files[`/src/${route.path}.vue`]
  const screen = load ? defineAsyncComponent(load as AsyncComponentLoader) : UnbuiltPage
  screens.set(route.path, screen)
  return screen
}
