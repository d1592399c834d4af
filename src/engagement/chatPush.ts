import { isChatPush, showChatPush } from '../platform/chat'

export type PushMessage = { messageId?: string; data?: { [name: string]: unknown } }

const seen = new Set<string>()

/**
 * Every push that may be a chat message comes through here, whichever way it reached the app: the
 * chat service is handed each message once. Answers whether the push was one.
 */
export async function receiveChatPush({ messageId, data }: PushMessage): Promise<boolean> {
  if (!data || !(await isChatPush(data))) return false
  const identity = messageId ?? JSON.stringify(data)
  if (!seen.has(identity)) {
    seen.add(identity)
    showChatPush(data)
  }
  return true
}
