import type { NotificationMessage } from '../core/NotificationMessageService'
import { compareValues, isSameId, type Sortable } from '../core/values'

type Inbox = Readonly<Record<string, NotificationMessage>> | null

const messagesOf = (inbox?: Inbox) =>
  Object.entries(inbox ?? {}).map(([_id, message]) => ({ ...message, _id }))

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
    .sort((a, b) => compareNewestFirst(a.created_date, b.created_date))
    .map((message, index) => ({ ...message, index }))
  return { total: messages.length, messages: messages.slice(0, MESSAGES_PER_PAGE * page) }
}

function compareNewestFirst(a: Sortable, b: Sortable) {
  if (a === null || a === undefined || b === null || b === undefined) return 0
  const lower = (value: number | string) =>
    typeof value === 'string' ? value.toLowerCase() : value
  return compareValues(lower(b), lower(a))
}

export function getMessage(inbox: Inbox | undefined, fbId: string) {
  return messagesOf(inbox).findLast(({ fb_id }) => fb_id === fbId) ?? null
}
