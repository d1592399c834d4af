import { isChatPush, showChatPush } from '../../platform/chat'
import { isFirstTime, type PushMessage } from './pushMessage'

/** The record in which the chat service takes a push from an app that runs. */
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
    showChatPush(isInFront ? { ...chatRecord(message), isActive: 0 } : data)
  }
  return true
}

/** For a chat message that the customer has tapped. Answers whether the push was one. */
export async function openChatPush(message: PushMessage, isColdStart: boolean): Promise<boolean> {
  if (!message.data || !(await isChatPush(message.data))) return false
  showChatPush({ ...chatRecord(message), ...(isColdStart && { isActive: 0 }) })
  return true
}
