import * as sdk from '@react-native-firebase/messaging'
import { requestPermissionsAsync } from 'expo-notifications'

import { deviceOs } from './device'

export type RemoteMessage = sdk.RemoteMessage

type Listener<Value> = (value: Value) => void
/** Stops the listener. */
type Stop = () => void

/** -1: not asked yet, 0: denied, 1: granted, 2: provisional, 3: for a while. */
export const hasPermission = (): Promise<number> => sdk.hasPermission(sdk.getMessaging())

/** Firebase asks the customer only on iPhones. On Android `expo-notifications` asks. */
export async function requestPermission(): Promise<number> {
  if (deviceOs() === 'ios') return sdk.requestPermission(sdk.getMessaging())
  await requestPermissionsAsync()
  return hasPermission()
}

export const getToken = (): Promise<string> => sdk.getToken(sdk.getMessaging())
export const deleteToken = (): Promise<void> => sdk.deleteToken(sdk.getMessaging())
export const onTokenRefresh = (listener: Listener<string>): Stop =>
  sdk.onTokenRefresh(sdk.getMessaging(), listener)
/** The token of Apple's own push service; null on Android and while the system has none. */
export const getAPNSToken = (): Promise<string | null> => sdk.getAPNSToken(sdk.getMessaging())

export const registerDeviceForRemoteMessages = (): Promise<void> =>
  sdk.registerDeviceForRemoteMessages(sdk.getMessaging())
export const unregisterDeviceForRemoteMessages = (): Promise<void> =>
  sdk.unregisterDeviceForRemoteMessages(sdk.getMessaging())
export const isDeviceRegisteredForRemoteMessages = (): boolean =>
  sdk.isDeviceRegisteredForRemoteMessages(sdk.getMessaging())

export const subscribeToTopic = (topic: string): Promise<void> =>
  sdk.subscribeToTopic(sdk.getMessaging(), topic)
export const unsubscribeFromTopic = (topic: string): Promise<void> =>
  sdk.unsubscribeFromTopic(sdk.getMessaging(), topic)

/** Pushes that arrive while the app is in front. */
export const onForegroundMessage = (listener: Listener<RemoteMessage>): Stop =>
  sdk.onMessage(sdk.getMessaging(), listener)
/** Pushes that the customer opened while the app was in the background. */
export const onNotificationOpenedApp = (listener: Listener<RemoteMessage>): Stop =>
  sdk.onNotificationOpenedApp(sdk.getMessaging(), listener)
/** The push that started the app, if one did. */
export const getInitialNotification = (): Promise<RemoteMessage | null> =>
  sdk.getInitialNotification(sdk.getMessaging())
export const setBackgroundMessageHandler = (
  handler: (message: RemoteMessage) => Promise<void>,
): void => sdk.setBackgroundMessageHandler(sdk.getMessaging(), handler)
