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

/** A message with words for the system has been shown by it, also while the app runs; one of data only has not. */
function read({ title, body, data }: PushNotificationSchema): PushMessage {
  return { title: data?.title, content: data?.content, payload: data?.payload, aps: data?.aps ?? title ?? body }
}

/** Another number for each, so that none takes the place of an earlier one; Android counts in 32 bits. */
const newId = () => Math.floor(Math.random() * 2 ** 31)
