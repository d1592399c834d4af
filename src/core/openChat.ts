import { showConversations } from '../platform/chat'
import { logError } from './log'

/**
 * Opens the chat with customer service: the conversations for this kind of customer, or all of them
 * while the kind is not known. A failure is only logged.
 */
export function openChat(isEndUser?: boolean) {
  const isKindKnown = typeof isEndUser === 'boolean'
  showConversations(isKindKnown ? [isEndUser ? 'end-user' : 'restaurant'] : undefined).catch(
    (error) => logError('showConversations', error),
  )
}
