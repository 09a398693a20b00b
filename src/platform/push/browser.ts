import { closeNotify, showNotify } from 'vant'
import type { PushMessage, PushService } from '.'
import { storage } from '@/platform/storage'

declare global {
  interface WindowEventMap {
    push: CustomEvent<{ type?: 'click'; data: PushMessage }>
  }
}

/**
 * Stands in for a push service in a browser. Messages come from the console or from a test: `dispatchEvent(new
 * CustomEvent('push', { detail: { data: { title: '…', content: '…', payload: { code: 25 } } } }))`, with `type: 'click'`
 * in the detail as if the user had tapped it among the phone's notifications.
 */
export const browserPush: PushService = {
  async connect(events) {
    events.clientId(storage.get('pushClientId') || `browser-${Math.random().toString(36).slice(2)}`)
    tapped = events.tapped
    addEventListener('push', ({ detail: { type, data } }) => {
      if (type === 'click') events.tapped(data.payload)
      else events.received(data)
    })
  },

  async notify({ title, content, payload }) {
    showNotify({
      message: [title, content].filter(Boolean).join('\n'),
      type: 'primary',
      duration: 6000,
      onClick: () => {
        closeNotify()
        tapped(payload)
      },
    })
  },
}

let tapped = (_payload: unknown) => {}
