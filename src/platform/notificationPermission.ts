import * as Notifications from 'expo-notifications'
import { Linking } from 'react-native'

/** Undefined while the device does not say. */
type NotificationPermission = 'granted' | 'limited' | 'denied' | undefined

export async function getNotificationPermission(): Promise<NotificationPermission> {
  const { granted, ios } = await Notifications.getPermissionsAsync()
  if (granted) return 'granted'
  const isLimited =
    ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL ||
    ios?.status === Notifications.IosAuthorizationStatus.EPHEMERAL
  return isLimited ? 'limited' : 'denied'
}

/** Opens the app's own page in the system settings. */
export const openAppSettings = () => Linking.openSettings()
