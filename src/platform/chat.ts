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

// The SDK throws when it is used without its keys.
let isStarted = false

export function startChat({ appId, appKey, domain, stringsBundle }: ChatSettings) {
  if (!appId || !appKey) {
    console.info('The customer chat is off: this build has no keys for it.')
    return
  }
  Freshchat.init(
    Object.assign(new FreshchatConfig(appId, appKey), {
      domain,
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
      notificationSoundEnabled: false,
    }),
  )
  isStarted = true
}

export function setChatUser(user: ChatUser, onFailure: ReportFailure) {
  if (isStarted) Freshchat.setUser(Object.assign(new FreshchatUser(), user), onFailure)
}

export function setChatUserProperties(
  properties: Record<string, string>,
  onFailure: ReportFailure,
) {
  if (isStarted) Freshchat.setUserProperties(properties, onFailure)
}

export function identifyChatUser(
  externalId: string,
  restoreId: string | null,
  onFailure: ReportFailure,
) {
  if (isStarted) Freshchat.identifyUser(externalId, restoreId, onFailure)
}

export const getChatUser = () =>
  new Promise<{ externalId?: string; restoreId?: string }>((resolve) =>
    isStarted ? Freshchat.getUser(resolve) : resolve({}),
  )

export function resetChatUser() {
  if (isStarted) Freshchat.resetUser()
}

/** The number of unread messages, or null when the service cannot tell. */
export const getUnreadCount = () =>
  new Promise<number | null>((resolve) =>
    isStarted
      ? Freshchat.getUnreadCountAsync(({ count, status }) => resolve(status ? count : null))
      : resolve(0),
  )

export function showConversations(tags?: string[]) {
  if (!isStarted) return
  if (tags) Freshchat.showConversations(Object.assign(new ConversationOptions(), { tags }))
  else Freshchat.showConversations()
}

export const isChatPush = (data: object) =>
  new Promise<boolean>((resolve) =>
    isStarted
      ? Freshchat.isFreshchatNotification(data, (isChat) => resolve(Boolean(isChat)))
      : resolve(false),
  )

export function showChatPush(data: object) {
  if (isStarted) Freshchat.handlePushNotification(data)
}

export function setChatPushToken(token: string) {
  if (isStarted) Freshchat.setPushRegistrationToken(token)
}

function listen(event: string, listener: () => void) {
  if (!isStarted) return () => {}
  Freshchat.addEventListener(event, listener)
  return () => Freshchat.removeEventListeners(event)
}

export const onUnreadCountChanged = (listener: () => void) =>
  listen(Freshchat.EVENT_UNREAD_MESSAGE_COUNT_CHANGED, listener)

export const onRestoreIdGenerated = (listener: () => void) =>
  listen(Freshchat.EVENT_USER_RESTORE_ID_GENERATED, listener)
