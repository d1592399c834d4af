import { database, isNodeKey } from './database'
import { getDeviceInfo } from './device'
import { logError } from './log'

/** One message of the inbox that the back end keeps for this device. */
export interface NotificationMessage {
  /** The message's key in the inbox, added when the app lists the messages. */
  _id?: string
  /** The message's place in the app's list. */
  index?: number
  /** The message's key as the back end knows it. Push messages carry this one. */
  fb_id?: string
  /** 1: alert, 2: offer. */
  notification_group_id?: number
  /** 4: about a payment. */
  notification_type_id?: number
  /** 0 or null: for everybody who uses the device. */
  user_id?: number | null
  created_date?: number | string
  is_read?: boolean
  title_th?: string
  title_en?: string
  body_th?: string
  body_en?: string
}

/** The device's whole inbox. `messages` is missing while it is empty. */
export interface NotificationInbox {
  messages?: Record<string, NotificationMessage> | null
}

function inboxNode() {
  const { uniqueID } = getDeviceInfo()
  return isNodeKey(uniqueID) ? `notifications/${uniqueID}` : undefined
}

/** Undefined without a valid key: an empty one would address all messages. */
function messageNode(key: string | undefined) {
  const inbox = inboxNode()
  return inbox && isNodeKey(key) ? `${inbox}/messages/${key}` : undefined
}

function markRead(key: string | undefined) {
  const node = messageNode(key)
  if (node) database.update(node, { is_read: true }).catch(logFailure)
}

const logFailure = (error: unknown) => logError('NotificationMessageService', error)

let stopInbox = () => {}
let stopNewest = () => {}

export const NotificationMessageService = {
  /**
   * Calls the listener with the whole inbox, now and after every change. It replaces the earlier
   * listener.
   */
  getNotificationMessages(listener: (inbox: NotificationInbox | null) => void) {
    const node = inboxNode()
    if (!node) return
    stopInbox()
    stopInbox = database.listen(node, listener)
  },

  /**
   * Calls the listener with the last child of the inbox node, now and after every change. It
   * replaces both earlier listeners.
   */
  subscribeNotificationMessages(listener: (newest: unknown) => void) {
    const node = inboxNode()
    if (!node) return
    stopInbox()
    stopNewest()
    stopNewest = database.listenToChild(node, 'last', listener)
  },

  markAsRead: (message: NotificationMessage) => markRead(message._id),

  /** Like `markAsRead`, for a message that came with a push. */
  markAsReadRemote: (message: NotificationMessage) => markRead(message.fb_id),

  markAsReadAll(messages?: readonly NotificationMessage[] | null) {
    messages?.forEach(NotificationMessageService.markAsRead)
  },

  deleteMessage(message: NotificationMessage) {
    const node = messageNode(message._id)
    if (node) database.remove(node).catch(logFailure)
  },
}
