import type * as phone from './messaging'
import { record } from './recorder'

const recorded =
  (call: string) =>
  async (...args: unknown[]) =>
    record('messaging', call, ...args)

const GRANTED = 1

export const hasPermission: typeof phone.hasPermission = async () => GRANTED
export const requestPermission: typeof phone.requestPermission = async () => GRANTED

let token = 'browser-push-token'
export const getToken: typeof phone.getToken = async () => token
export const getAPNSToken: typeof phone.getAPNSToken = async () => null
export const deleteToken: typeof phone.deleteToken = recorded('deleteToken')

let isRegistered = false
export const registerDeviceForRemoteMessages: typeof phone.registerDeviceForRemoteMessages =
  async () => void (isRegistered = true)
export const unregisterDeviceForRemoteMessages: typeof phone.unregisterDeviceForRemoteMessages =
  async () => void (isRegistered = false)
export const isDeviceRegisteredForRemoteMessages = () => isRegistered

export const subscribeToTopic: typeof phone.subscribeToTopic = recorded('subscribeToTopic')
export const unsubscribeFromTopic: typeof phone.unsubscribeFromTopic =
  recorded('unsubscribeFromTopic')

function listeners<Value>() {
  const hearing = new Set<(value: Value) => void>()
  return {
    add(listener: (value: Value) => void) {
      hearing.add(listener)
      return () => void hearing.delete(listener)
    },
    tell: (value: Value) => hearing.forEach((listener) => listener(value)),
  }
}

const arrived = listeners<phone.RemoteMessage>()
const opened = listeners<phone.RemoteMessage>()
const newToken = listeners<string>()

export const onForegroundMessage: typeof phone.onForegroundMessage = arrived.add
export const onNotificationOpenedApp: typeof phone.onNotificationOpenedApp = opened.add
export const onTokenRefresh: typeof phone.onTokenRefresh = newToken.add
export const getInitialNotification: typeof phone.getInitialNotification = async () => null

let inBackground: Parameters<typeof phone.setBackgroundMessageHandler>[0] = async () => {}
export const setBackgroundMessageHandler: typeof phone.setBackgroundMessageHandler = (handler) => {
  inBackground = handler
}

/** What the push service would do; a person types `pushService.arrive(…)` into the console. */
export const pushService = {
  arrive: arrived.tell,
  arriveInBackground: (message: phone.RemoteMessage) => inBackground(message),
  open: opened.tell,
  renewToken(renewed: string) {
    token = renewed
    newToken.tell(renewed)
  },
}
Object.assign(globalThis, { pushService })
