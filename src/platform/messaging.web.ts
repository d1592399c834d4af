import { backEndAddress } from './backEnd'
import { readDevice } from './device'
import type * as phone from './messaging'
import { record } from './recorder'

const recorded =
  (call: string) =>
  async (...args: unknown[]) =>
    record('messaging', call, ...args)

const GRANTED = 1

export const hasPermission: typeof phone.hasPermission = async () => GRANTED
export const requestPermission: typeof phone.requestPermission = async () => GRANTED

let renewedToken: string | undefined
const ownToken = () => renewedToken ?? `push-${readDevice().uniqueID}`
export const getToken: typeof phone.getToken = async () => ownToken()
export const getAPNSToken: typeof phone.getAPNSToken = async () => null
export const deleteToken: typeof phone.deleteToken = recorded('deleteToken')

let isRegistered = false
export const registerDeviceForRemoteMessages: typeof phone.registerDeviceForRemoteMessages =
  async () => void (isRegistered = true)
export const unregisterDeviceForRemoteMessages: typeof phone.unregisterDeviceForRemoteMessages =
  async () => void (isRegistered = false)
export const isDeviceRegisteredForRemoteMessages = () => isRegistered

/** The address of this page at the local back end, which stands in for the push service. */
const ownPlace = () => `${backEndAddress}/push-service/${encodeURIComponent(ownToken())}`

const tellOfTopic = (method: 'POST' | 'DELETE') => async (topic: string) => {
  await fetch(`${ownPlace()}/topics/${encodeURIComponent(topic)}`, { method })
}
export const subscribeToTopic: typeof phone.subscribeToTopic = tellOfTopic('POST')
export const unsubscribeFromTopic: typeof phone.unsubscribeFromTopic = tellOfTopic('DELETE')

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
let inBackground: Parameters<typeof phone.setBackgroundMessageHandler>[0] = async () => {}
export const setBackgroundMessageHandler: typeof phone.setBackgroundMessageHandler = (handler) => {
  inBackground = handler
}

/**
 * Does what the push service would do. Call it in tests or in the browser's console:
 * `pushService.arrive(…)`.
 */
export const pushService = {
  arrive: arrived.tell,
  arriveInBackground: (message: phone.RemoteMessage) => inBackground(message),
  open: opened.tell,
  renewToken(renewed: string) {
    renewedToken = renewed
    newToken.tell(renewed)
  },
}
Object.assign(globalThis, { pushService })

type Delivery =
  | { found: 'closed'; push: phone.RemoteMessage | null }
  | { found: 'front' | 'background'; push: phone.RemoteMessage }

async function deliver({ found, push }: Exclude<Delivery, { found: 'closed' }>) {
  if (found === 'front') return pushService.arrive(push)
  await pushService.arriveInBackground(push)
  pushService.open(push)
}

/**
 * Connects to the local back end, which from then on also sends all later pushes. In tests there is
 * no page to send them to.
 */
export const getInitialNotification: typeof phone.getInitialNotification = async () => {
  if (!globalThis.location) return null
  const service = new WebSocket(ownPlace().replace(/^http/, 'ws'))
  return new Promise((resolve) => {
    service.onclose = () => resolve(null)
    service.onmessage = ({ data }) => {
      const delivery: Delivery = JSON.parse(data)
      if (delivery.found === 'closed') resolve(delivery.push)
      else void deliver(delivery)
    }
  })
}
