import { Capacitor } from '@capacitor/core'
import '@/styles/controls.css'
import { addPages } from '@/platform/navigation'
import { routes } from '@/routes'
import { addScreens, prepareScreen } from './screens'

// What all pages but the first one need: their screens, the route table, and the controls of forms. Pages are the
// lower-case files; a capital first letter is a component.
addScreens(import.meta.glob(['/src/pages/**/[a-z]*.vue', '/src/pages/needDefault/OperationSuccess.vue']))
addPages(routes, true)

/**
 * Loads pages before they are opened, one after another while the app is idle. On a phone their files are part of the
 * app, so all of them are loaded; in a browser only the tab pages, which every user opens.
 */
export async function prepareScreens(): Promise<void> {
  const soon = Capacitor.isNativePlatform() ? routes : routes.filter((route) => 'tab' in route)
  for (const route of soon) {
    await idle()
    await prepareScreen(route)
  }
}

// iOS has no `requestIdleCallback`
const idle = () =>
  new Promise<unknown>((resolve) => ('requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 50)))
