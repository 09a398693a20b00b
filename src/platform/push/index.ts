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
  /** There when the system has already shown the message. */
  aps?: unknown
}

/** What a push service tells. */
export interface PushEvents {
  /** Where the gateway reaches this installation. */
  clientId(id: string): void
  /** A message arrived while the app runs. */
  received(message: PushMessage): void
  /** The user tapped a notification. */
  tapped(payload: unknown): void
}

/** One way to be reached. A vendor's service for phones without Google's gets a file of its own. */
export interface PushService {
  connect(events: PushEvents): Promise<void>
  /** Puts a message among the notifications of the phone. */
  notify(message: PushMessage): Promise<void>
}

/** Listens for push messages for the life of the app. */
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
  // without its configuration in the native project, asking for a client id ends the app
  return import.meta.env.VITE_PUSH === 'true' ? (await import('./phone')).phonePush : undefined
}
