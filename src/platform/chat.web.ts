import { Alert } from './alert'
import type * as phone from './chat'
import { record } from './recorder'

const recorded =
  (call: string) =>
  (...args: unknown[]) =>
    record('chat', call, ...args.filter((argument) => typeof argument !== 'function'))

export const startChat: typeof phone.startChat = recorded('startChat')
export const setChatUser: typeof phone.setChatUser = recorded('setChatUser')
export const setChatUserProperties: typeof phone.setChatUserProperties =
  recorded('setChatUserProperties')
export const identifyChatUser: typeof phone.identifyChatUser = recorded('identifyChatUser')
export const resetChatUser: typeof phone.resetChatUser = async () => record('chat', 'resetChatUser')
export const showChatPush: typeof phone.showChatPush = recorded('showChatPush')
export const setChatPushToken: typeof phone.setChatPushToken = async (token) =>
  record('chat', 'setChatPushToken', token)

/** The screens of the chat exist only on phones. Browsers show an alert instead. */
export const showConversations: typeof phone.showConversations = async (tags) => {
  record('chat', 'showConversations', tags)
  Alert.alert('Customer chat', tags ? `Opens the conversations of "${tags}".` : 'Opens here.')
}

/** Pushes of the chat have this `source`. On phones the SDK checks it. */
export const isChatPush: typeof phone.isChatPush = async (data) =>
  'source' in data && data.source === 'freshchat_user'

let user: Awaited<ReturnType<typeof phone.getChatUser>> = {}
let unreadCount: number | null = 0
const listeners = { unread: new Set<() => void>(), restoreId: new Set<() => void>() }

export const getChatUser: typeof phone.getChatUser = async () => user
export const getUnreadCount: typeof phone.getUnreadCount = async () => unreadCount

const listenTo = (group: Set<() => void>) => (listener: () => void) => {
  group.add(listener)
  return () => void group.delete(listener)
}

export const onUnreadCountChanged: typeof phone.onUnreadCountChanged = listenTo(listeners.unread)
export const onRestoreIdGenerated: typeof phone.onRestoreIdGenerated = listenTo(listeners.restoreId)

/** Does what customer service would do, for tests. */
export const chatService = {
  sendMessages(count: number | null) {
    unreadCount = count
    listeners.unread.forEach((listener) => listener())
  },
  generateRestoreId(generated: typeof user) {
    user = generated
    listeners.restoreId.forEach((listener) => listener())
  },
}
