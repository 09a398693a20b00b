import { createApp, watch, type Component } from 'vue'
import { currentPage } from './navigation'
import { enter } from './popups'

/**
 * Lays a full-screen step over the open page and waits for what it ends with. Nothing comes back when the user
 * closes it, or when the page below goes. The view gets `onEnd`; `data-close` marks its button for leaving.
 */
export function openOverlay<T>(view: Component, props: Record<string, unknown> = {}): Promise<T | undefined> {
  return new Promise((resolve) => {
    const host = document.createElement('div')
    const end = (result?: T) => {
      stopWatching()
      step.unmount()
      host.remove()
      leave()
      resolve(result)
    }
    const step = createApp(view, { ...props, onEnd: end })
    const stopWatching = watch(currentPage, () => end())
    ;(document.querySelector('.phone') ?? document.body).append(host)
    step.mount(host)
    const leave = enter({ close: () => end() }, () => host.querySelector('[data-close]'))
  })
}
