import { LocalNotifications } from '@capacitor/local-notifications'
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications'
import type { PushMessage, PushService } from '.'

/** The push services of Google and Apple. */
export const phonePush: PushService = {
  async connect(events) {
    await PushNotifications.addListener('registration', ({ value }) => events.clientId(value))
    await PushNotifications.addListener('registrationError', ({ error }) => console.warn('no push client id', error))
    await PushNotifications.addListener('pushNotificationReceived', (notification) => events.received(read(notification)))
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => events.tapped(read(notification).payload))
    await LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) =>
      events.tapped(notification.extra?.payload),
    )
    await PushNotifications.requestPermissions()
    await PushNotifications.register()
  },

  async notify({ title = '', content = '', payload }) {
    await LocalNotifications.schedule({ notifications: [{ id: newId(), title, body: content, extra: { payload } }] })
  },
}

/** The system has shown every message with a title or text, also while the app runs, but none with data only. */
function read({ title, body, data }: PushNotificationSchema): PushMessage {
  return { title: data?.title, content: data?.content, payload: data?.payload, aps: data?.aps ?? title ?? body }
}

/** A new number for each notification, because an equal one would replace it. Android needs 32 bits. */
const newId = () => Math.floor(Math.random() * 2 ** 31)
