import { browserStorage } from './browserStorage'
import type * as phone from './notificationPermission'
import { record } from './recorder'

/**
 * A browser shows no push of this app, so it has no answer, unless a person or a test sets one:
 * `localStorage.notificationPermission = 'denied'`.
 */
const KEY = 'notificationPermission'

export const getNotificationPermission: typeof phone.getNotificationPermission = async () => {
  const answer = browserStorage.getItem(KEY)
  return answer === 'granted' || answer === 'limited' || answer === 'denied' ? answer : undefined
}

export const openAppSettings: typeof phone.openAppSettings = async () =>
  record('device', 'openAppSettings')
