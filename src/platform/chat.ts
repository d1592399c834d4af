import {
  ConversationOptions,
  Freshchat,
  FreshchatConfig,
  FreshchatNotificationConfig,
  FreshchatUser,
} from 'react-native-freshchat-sdk'

type ChatSettings = {
  appId: string
  appKey: string
  domain: string
  /** The app's own texts for the chat screens. */
  stringsBundle: string | null
}

type ChatUser = {
  firstName: string | null
  lastName: string
  email: string
  phoneCountryCode: string
  phone: string | null
}

type ReportFailure = (error: unknown) => void

// False in a build without keys for the chat: there the SDK throws.
let isStarted = false

const FORGET_LIMIT_MS = 5000

/**
 * Resolves when the SDK has forgotten the former customer, which takes a while on iPhones. A
 * customer who is set before that would be forgotten, too.
 */
let forgetting: Promise<void> = Promise.resolve()

/** Calls the SDK once the former customer is forgotten. */
const inTurn = (call: () => void) =>
  forgetting.then(() => {
    if (isStarted) call()
  })

export function startChat({ appId, appKey, domain, stringsBundle }: ChatSettings) {
  if (!appId || !appKey) {
    console.info('The customer chat is off: this build has no keys for it.')
    return
  }
  Freshchat.init(
    Object.assign(new FreshchatConfig(appId, appKey), {
      // With null, the SDK takes its default server. An empty text would be no server at all.
      domain: domain || null,
      stringsBundle,
      teamMemberInfoVisible: true,
      cameraCaptureEnabled: true,
      gallerySelectionEnabled: true,
      responseExpectationEnabled: true,
      showNotificationBanner: true,
      notificationSoundEnabled: true,
    }),
  )
  Freshchat.setNotificationConfig(
    Object.assign(new FreshchatNotificationConfig(), {
      smallIcon: 'notification_icon',
      priority: FreshchatNotificationConfig.NotificationPriority.PRIORITY_HIGH,
      // Android 8 and later use `importance` and ignore `priority`.
      importance: FreshchatNotificationConfig.NotificationImportance.HIGH,
      notificationSoundEnabled: false,
    }),
  )
  isStarted = true
}

export function setChatUser(user: ChatUser, onFailure: ReportFailure) {
  inTurn(() => Freshchat.setUser(Object.assign(new FreshchatUser(), user), onFailure)).catch(
    onFailure,
  )
}

export function setChatUserProperties(
  properties: Record<string, string>,
  onFailure: ReportFailure,
) {
  inTurn(() => Freshchat.setUserProperties(properties, onFailure)).catch(onFailure)
}

export function identifyChatUser(
  externalId: string,
  restoreId: string | null,
  onFailure: ReportFailure,
) {
  inTurn(() => Freshchat.identifyUser(externalId, restoreId, onFailure)).catch(onFailure)
}

export const getChatUser = () =>
  new Promise<{ externalId?: string; restoreId?: string }>((resolve) =>
    isStarted ? Freshchat.getUser(resolve) : resolve({}),
  )

/** Resolves when the SDK has forgotten the customer, or after `FORGET_LIMIT_MS`. */
export async function resetChatUser() {
  if (!isStarted) return
  const limit = new Promise<void>((resolve) => setTimeout(resolve, FORGET_LIMIT_MS))
  forgetting = Promise.race([Freshchat.resetUser(), limit])
  await forgetting
}

/** The number of unread messages, or null when the service cannot tell. */
export const getUnreadCount = () =>
  new Promise<number | null>((resolve) =>
    isStarted
      ? Freshchat.getUnreadCountAsync(({ count, status }) => resolve(status ? count : null))
      : resolve(0),
  )

export const showConversations = (tags?: string[]) =>
  inTurn(() =>
    Freshchat.showConversations(tags && Object.assign(new ConversationOptions(), { tags })),
  )

export const isChatPush = (data: object) =>
  new Promise<boolean>((resolve) =>
    isStarted
      ? Freshchat.isFreshchatNotification(data, (isChat) => resolve(Boolean(isChat)))
      : resolve(false),
  )

export function showChatPush(data: object) {
  if (isStarted) Freshchat.handlePushNotification(data)
}

/** On iPhones, the SDK forgets the token together with the customer. */
export const setChatPushToken = (token: string) =>
  inTurn(() => Freshchat.setPushRegistrationToken(token))

/** The listeners to each event. The SDK could only remove all of them at once. */
const listeners = new Map<string, Set<() => void>>()

function listen(event: string, listener: () => void) {
  if (!isStarted) return () => {}
  const group = listeners.get(event) ?? new Set()
  listeners.set(event, group.add(listener))
  if (group.size === 1) Freshchat.addEventListener(event, () => group.forEach((hear) => hear()))
  return () => {
    group.delete(listener)
    if (group.size === 0) Freshchat.removeEventListeners(event)
  }
}

export const onUnreadCountChanged = (listener: () => void) =>
  listen(Freshchat.EVENT_UNREAD_MESSAGE_COUNT_CHANGED, listener)

export const onRestoreIdGenerated = (listener: () => void) =>
  listen(Freshchat.EVENT_USER_RESTORE_ID_GENERATED, listener)
