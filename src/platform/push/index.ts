import { Capacitor } from '@capacitor/core'
import { device } from '@/platform/device'
import { openAddress } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { messagePush } from './codes'

/** A message as the gateway sends it. */
export interface PushMessage {
  title?: string
  content?: string
  /** Leads to a page, see `messagePush`; some push services deliver it as JSON text. */
  payload?: unknown
  /** Set if the system has shown the message already. */
  aps?: unknown
}

/** The events of a push service. */
export interface PushEvents {
  /** The id by which the gateway reaches this installation. */
  clientId(id: string): void
  /** A message arrived while the app runs. */
  received(message: PushMessage): void
  /** The user tapped a notification. */
  tapped(payload: unknown): void
}

/** One push service. Phones without Google's need their vendor's, in a file of its own. */
export interface PushService {
  connect(events: PushEvents): Promise<void>
  /** Shows a message among the phone's notifications. */
  notify(message: PushMessage): Promise<void>
}

/** Listens for push messages as long as the app runs. */
export async function connectPush(): Promise<void> {
  const service = await findService()
  if (!service) return
  await service.connect({
    clientId: (id) => storage.set('pushClientId', id),
    received(message) {
      if (needsNotification(message, device.platform)) void service.notify(message)
    },
    tapped(payload) {
      const address = messagePush(payload)
      if (address) openAddress(address)
    },
  })
}

export function needsNotification({ aps, payload }: PushMessage, platform: string): boolean {
  return !aps && (platform !== 'ios' || !!payload)
}

async function findService(): Promise<PushService | undefined> {
  if (!Capacitor.isNativePlatform()) return (await import('./browser')).browserPush
  // without its configuration in the native project, asking for a client id crashes the app
  return import.meta.env.VITE_PUSH === 'true' ? (await import('./phone')).phonePush : undefined
}
