import { showConversations } from '../platform/chat'
import { logError } from './log'

/**
 * Opens the customer's conversations with us: those of their kind, or all while it is not known. A
 * chat that cannot be opened is only written down.
 */
export function openChat(isEndUser?: boolean) {
  const isKindKnown = typeof isEndUser === 'boolean'
  showConversations(isKindKnown ? [isEndUser ? 'end-user' : 'restaurant'] : undefined).catch(
    (error) => logError('showConversations', error),
  )
}
