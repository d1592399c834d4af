import * as Notifications from 'expo-notifications'

import type { RemoteMessage } from './messaging'

/** A kind of notification that customers can silence separately. Only Android has these. */
export interface NotificationChannel {
  channelId: string
  name: string
  description: string
  /** As Android numbers it, 2: low to 5: highest. */
  importance: 2 | 3 | 4 | 5
  enableLights: boolean
  enableVibration: boolean
  showBadge: boolean
  /** In ms: wait, vibrate, wait and so on. */
  vibrationPattern?: number[]
}

/** `expo-notifications` has its own numbers for Android's importances. */
const importances = {
  2: Notifications.AndroidImportance.LOW,
  3: Notifications.AndroidImportance.DEFAULT,
  4: Notifications.AndroidImportance.HIGH,
  5: Notifications.AndroidImportance.MAX,
}

/** `sound` is left out, so the channel has the system's sound. Null would mean silence. */
export async function createChannel(channel: NotificationChannel) {
  const { channelId, importance, enableVibration, ...settings } = channel
  await Notifications.setNotificationChannelAsync(channelId, {
    ...settings,
    importance: importances[importance],
    enableVibrate: enableVibration,
  })
}

export interface LocalNotification {
  title: string
  body: string
  userInfo?: Record<string, unknown>
}

export async function postNotification({ title, body, userInfo }: LocalNotification) {
  await Notifications.scheduleNotificationAsync({
    content: { title, body, data: userInfo },
    trigger: null,
  })
}

/** Takes all notifications of this app off the phone's list. */
export const dismissNotifications = () => Notifications.dismissAllNotificationsAsync()

/**
 * Turns a notification into a message as Firebase reports it. Both have the same `messageId` for
 * the same push.
 */
function messageOf({ request }: Notifications.Notification): Partial<RemoteMessage> {
  const { identifier, content, trigger } = request
  const { title, body } = content
  const notification = { title: title ?? undefined, body: body ?? undefined }
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined
  return {
    messageId: String(payload?.['gcm.message_id'] ?? identifier),
    data: (payload ?? content.data) as RemoteMessage['data'],
    notification,
  }
}

/** The notification that started the app, if one did. */
export async function getInitialNotification(): Promise<Partial<RemoteMessage> | null> {
  const response = Notifications.getLastNotificationResponse()
  return response && messageOf(response.notification)
}

/**
 * Calls the listener with each notification that the customer taps while the app runs. It also gets
 * those that do not come through Firebase, such as the chat's on iPhones. Returns a function that
 * stops it.
 */
export function onNotificationOpened(listener: (message: Partial<RemoteMessage>) => void) {
  const subscription = Notifications.addNotificationResponseReceivedListener(({ notification }) =>
    listener(messageOf(notification)),
  )
  return () => subscription.remove()
}

/**
 * Calls the listener with each notification that comes while the app is in front. It resolves with
 * true when the app tells the customer itself. All others are shown by the system.
 */
export function onNotificationReceived(
  listener: (message: Partial<RemoteMessage>) => Promise<boolean>,
) {
  Notifications.setNotificationHandler({
    async handleNotification(notification) {
      const isForSystem = !(await listener(messageOf(notification)))
      return {
        shouldShowBanner: isForSystem,
        shouldShowList: isForSystem,
        shouldPlaySound: isForSystem,
        shouldSetBadge: false,
      }
    },
  })
}
