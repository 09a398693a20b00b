import { Capacitor } from '@capacitor/core'
import '@/styles/controls.css'
import { addPages } from '@/platform/navigation'
import { routes } from '@/routes'
import { addScreens, prepareScreen } from './screens'

// What every page but the first one needs: where its screen is, its row in the route table, and the controls of forms.
// Pages are the lower-case files; a capital first letter is a component.
addScreens(import.meta.glob(['/src/pages/**/[a-z]*.vue', '/src/pages/needDefault/OperationSuccess.vue']))
addPages(routes, true)

/**
 * Loads pages before they are opened, one after another while nothing else happens. On a phone they lie beside the app, so
 * all of them are; elsewhere only the tabs, which everybody opens.
 */
export async function prepareScreens(): Promise<void> {
  const soon = Capacitor.isNativePlatform() ? routes : routes.filter((route) => 'tab' in route)
  for (const route of soon) {
    await idle()
    await prepareScreen(route)
  }
}

// iOS has no word for idle time
const idle = () =>
  new Promise<unknown>((resolve) => ('requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 50)))
