import { dateTime } from '../../core/dates'
import type { NotificationMessage } from '../../core/NotificationMessageService'
import { isSameId } from '../../core/serverValues'
import type { Language } from '../../state/strings'

type Inbox = Readonly<Record<string, NotificationMessage>> | null

const messagesOf = (inbox?: Inbox) =>
  Object.entries(inbox ?? {}).map(([_id, message]) => ({
    ...message,
    _id,
    created_date: momentOf(message),
  }))

/**
 * The date of a message in milliseconds; NaN when it is unknown. Some messages have a date as text,
 * or milliseconds as text.
 */
const momentOf = ({ created_date }: NotificationMessage) =>
  Number(created_date ?? NaN) || dateTime(created_date ?? null).valueOf()

const MESSAGES_PER_PAGE = 10

/**
 * The messages of a group (1 alerts, 2 promotions) for this customer and for everybody on the
 * device, newest first. Each further page makes the list ten longer.
 */
export function getTotalAndMessages(
  inbox: Inbox | undefined,
  userId: number | string | undefined,
  group: number,
  page = 1,
) {
  const messages = messagesOf(inbox)
    .filter(
      ({ notification_group_id, user_id }) =>
        isSameId(notification_group_id, group) &&
        (!user_id || isSameId(user_id, 0) || isSameId(user_id, userId)),
    )
    .sort((a, b) => (b.created_date || 0) - (a.created_date || 0))
    .map((message, index) => ({ ...message, index }))
  return { total: messages.length, messages: messages.slice(0, MESSAGES_PER_PAGE * page) }
}

/**
 * The text in the given language or, if the back office wrote it in one language only, in the
 * other.
 */
export const messageText = (
  message: NotificationMessage,
  part: 'title' | 'body',
  language: Language,
) => message[`${part}_${language}`] || message[`${part}_th`] || message[`${part}_en`] || ''

export function getMessage(inbox: Inbox | undefined, fbId: string) {
  return messagesOf(inbox).findLast(({ fb_id }) => fb_id === fbId) ?? null
}
