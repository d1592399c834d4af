import {
  createChannel,
  postNotification,
  type LocalNotification,
  type NotificationChannel,
} from '../../platform/localNotifications'
import * as pushKit from '../../platform/messaging'

const channel = (
  channelId: string,
  name: string,
  importance: NotificationChannel['importance'],
): NotificationChannel => ({
  channelId,
  name,
  description: name,
  importance,
  enableLights: importance > 2,
  enableVibration: false,
  showBadge: true,
})

/** The Android channels for notifications. Each push names the channel in which it is shown. */
export const notificationChannels: NotificationChannel[] = [
  channel('mvl_02', 'Low', 2),
  channel('mvl_03', 'Medium', 3),
  channel('mvl_04', 'High', 4),
  {
    ...channel('mvl_05', 'Urgent', 5),
    enableVibration: true,
    vibrationPattern: [200, 1000, 500, 1000, 500],
  },
]

/** All calls to the push service and to the app's own notifications go through this object. */
export const MessagingService = {
  hasPermission: pushKit.hasPermission,
  requestPermission: pushKit.requestPermission,
  getToken: pushKit.getToken,
  getAPNSToken: pushKit.getAPNSToken,
  deleteToken: pushKit.deleteToken,
  onTokenRefresh: pushKit.onTokenRefresh,

  /** As it was when the app started. */
  isDeviceRegisteredForRemoteMessages: pushKit.isDeviceRegisteredForRemoteMessages(),
  registerDeviceForRemoteMessages: pushKit.registerDeviceForRemoteMessages,
  unregisterDeviceForRemoteMessages: pushKit.unregisterDeviceForRemoteMessages,

  subscribeToTopic: pushKit.subscribeToTopic,
  unsubscribeFromTopic: pushKit.unsubscribeFromTopic,

  foregroundStateMessage: pushKit.onForegroundMessage,
  onNotificationOpenedApp: pushKit.onNotificationOpenedApp,
  setBackgroundMessageHandler: pushKit.setBackgroundMessageHandler,

  async setNotificationChannel() {
    await Promise.all(notificationChannels.map(createChannel))
  },

  createLocalNotification: ({ title, body, userInfo }: LocalNotification) =>
    postNotification({ title, body, userInfo: { ...userInfo, isForeground: true } }),
}
