import { EN_GENERAL_TOPIC, TH_GENERAL_TOPIC } from '../../core/config'
import { logError } from '../../core/log'
import { setChatPushToken } from '../../platform/chat'
import { deviceOs } from '../../platform/device'
import { plainStore } from '../../platform/keyValueStore'
import { getAccountIds } from '../../state/accounts'
import { fcmAction } from '../../state/auths'
import { setFcmState } from '../../state/fcm'
import { registerAction } from '../../state/notification'
import { ask } from '../../state/operation'
import { store } from '../../state/store'
import { MoEngageService } from '../MoEngageService'
import { MessagingService } from './MessagingService'
import { keepPushToken } from './pushToken'

const AUTHORIZED = 1
const PROVISIONAL = 2

/** Asks for permission to show notifications. Without it, this device gets no push token. */
export async function requestUserPermission() {
  const status = await MessagingService.requestPermission()
  if (status !== AUTHORIZED && status !== PROVISIONAL) return
  // Only after the customer has agreed: the engagement service asks by itself as well, and would do
  // so right after a refusal.
  MoEngageService.requestPushPermissionAndroid()
  const token = await MessagingService.getToken()
  if (token) await takeToken(token)
}

export async function registerDeviceForRemoteMessages() {
  await MessagingService.registerDeviceForRemoteMessages()
  MoEngageService.registerForPush()
  MoEngageService.setupNotificationChannelsAndroid()
  await MessagingService.setNotificationChannel()
}

/** Passes the push token on to every service that sends pushes. */
export async function takeToken(token: string) {
  store.dispatch(setFcmState({ fcm: token }))
  registerFcmToken(token)
  handleSubscriptionTopic(store.getState().settings.langId)
  MoEngageService.setFCMToken(token)
  await Promise.all([keepPushToken(token), registerForChat(token)])
}

/**
 * On iPhones the chat uses Apple's own push service, whose token is there before that of Firebase.
 */
async function registerForChat(token: string) {
  if (deviceOs() === 'android') return setChatPushToken(token)
  const apnsToken = await MessagingService.getAPNSToken()
  if (!apnsToken) return
  await setChatPushToken(apnsToken)
  await plainStore.setItem('anpsToken', apnsToken)
}

export async function registerForNextCustomer() {
  const token = await MessagingService.getToken()
  if (!token) return
  registerFcmToken(token)
  // These lose their token when the former customer signs out: on Android the marketing service, on
  // iPhones the chat.
  MoEngageService.setFCMToken(token)
  await Promise.all([keepPushToken(token), registerForChat(token)])
}

let formerRegistration: Promise<unknown> = Promise.resolve()

/**
 * Tells the back end which customers this device serves. Registrations are sent one after the
 * other, each with the customers of that moment: a late one would bring private notices to a phone
 * whose owner has signed out.
 */
function registerFcmToken(token: string) {
  formerRegistration = formerRegistration.then(() => {
    const { auths, accountList } = store.getState()
    const registration = {
      users: getAccountIds(accountList),
      user_id: auths.authModel.data.user_id ?? null,
      token,
      create_date: new Date(),
    }
    const registered = ask(registerAction(registration))
    store.dispatch(fcmAction(registration))
    return registered
  })
}

/**
 * Subscribes to the general news in the given language, and unsubscribes from those in the other.
 */
export function handleSubscriptionTopic(language?: string) {
  const [topic, other] =
    language === 'en' ? [EN_GENERAL_TOPIC, TH_GENERAL_TOPIC] : [TH_GENERAL_TOPIC, EN_GENERAL_TOPIC]
  const logFailure = (error: unknown) => logError('handleSubscriptionTopic', error)
  MessagingService.subscribeToTopic(topic).catch(logFailure)
  MessagingService.unsubscribeFromTopic(other).catch(logFailure)
}
