import { isChatPush, showChatPush } from '../../platform/chat'
import { isFirstTime, type PushMessage } from './pushMessage'

/**
 * A push in the form that the chat service takes from a running app. On iPhones the service shows a
 * banner if `isActive` is 1, and otherwise opens the conversation.
 */
const chatRecord = ({ data, notification }: PushMessage) => ({
  aps: { alert: { body: notification?.body } },
  ...data,
})

/**
 * Passes a push on to the chat service if it is a chat message. Each message is passed on once,
 * even if it reaches the app in several ways. Returns whether the push is a chat message.
 */
export async function receiveChatPush(message: PushMessage, isInFront = false): Promise<boolean> {
  const { data } = message
  if (!data || !(await isChatPush(data))) return false
  if (isFirstTime('receive chat', message)) {
    showChatPush(isInFront ? { ...chatRecord(message), isActive: 1 } : data)
  }
  return true
}

/**
 * Opens the conversation of a chat message that the customer has tapped. Returns whether the push
 * is a chat message.
 */
export async function openChatPush(message: PushMessage): Promise<boolean> {
  if (!message.data || !(await isChatPush(message.data))) return false
  showChatPush({ ...chatRecord(message), isActive: 0 })
  return true
}
