import { hasChatAndInbox } from '../platform/backEnd'
import { showConversations } from '../platform/chat'
import { LINE_LINK } from './config'
import { logError } from './log'
import { handleOpenUrl } from './openUrl'

/**
 * Opens the chat with customer service: the conversations for this kind of customer, or all of them
 * while the kind is not known. Where there is no chat, our LINE contact opens. A failure is only
 * logged.
 */
export function openChat(isEndUser?: boolean) {
  if (!hasChatAndInbox) return void handleOpenUrl(LINE_LINK)
  const isKindKnown = typeof isEndUser === 'boolean'
  showConversations(isKindKnown ? [isEndUser ? 'end-user' : 'restaurant'] : undefined).catch(
    (error) => logError('showConversations', error),
  )
}
