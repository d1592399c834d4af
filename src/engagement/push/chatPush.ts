import { isChatPush, showChatPush } from '../../platform/chat'
import { isFirstTime, type PushMessage } from './pushMessage'

/**
 * The record in which the chat service takes a push from an app that runs. On iPhones it shows a banner
 * when that is active, and opens the conversation otherwise.
 */
const chatRecord = ({ data, notification }: PushMessage) => ({
  aps: { alert: { body: notification?.body } },
  ...data,
})

/**
 * Every push that may be a chat message comes through here, whichever way it reached the app: the
 * chat service is handed each message once. Answers whether the push was one.
 */
export async function receiveChatPush(message: PushMessage, isInFront = false): Promise<boolean> {
  const { data } = message
  if (!data || !(await isChatPush(data))) return false
  if (isFirstTime('receive chat', message)) {
    showChatPush(isInFront ? { ...chatRecord(message), isActive: 1 } : data)
  }
  return true
}

/** For a chat message that the customer has tapped. Answers whether the push was one. */
export async function openChatPush(message: PushMessage): Promise<boolean> {
  if (!message.data || !(await isChatPush(message.data))) return false
  showChatPush({ ...chatRecord(message), isActive: 0 })
  return true
}
