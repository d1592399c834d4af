import { database, isNodeKey } from './database'
import { getDeviceInfo } from './device'
import { logError } from './log'

/** One message of the inbox that the back end keeps for this device. */
export interface NotificationMessage {
  /** Its key in the inbox, added when the app lists the messages. */
  _id?: string
  /** Its place in that list. */
  index?: number
  /** Its key as the back end knows it; pushes refer to the message by it. */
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

/** The device's whole inbox; nothing while it is empty. */
export interface NotificationInbox {
  messages?: Record<string, NotificationMessage> | null
}

function inboxNode() {
  const { uniqueID } = getDeviceInfo()
  return isNodeKey(uniqueID) ? `notifications/${uniqueID}` : undefined
}

/** Nothing when the message cannot be named: an empty key would mean all messages. */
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
  /** Hears the whole inbox now and after every change, in place of an earlier listener. */
  getNotificationMessages(listener: (inbox: NotificationInbox | null) => void) {
    const node = inboxNode()
    if (!node) return
    stopInbox()
    stopInbox = database.listen(node, listener)
  },

  /** Hears the newest part of the inbox when it is added or changes. */
  subscribeNotificationMessages(listener: (newest: unknown) => void) {
    const node = inboxNode()
    if (!node) return
    stopInbox()
    stopNewest()
    stopNewest = database.listenToChild(node, 'last', listener)
  },

  markAsRead: (message: NotificationMessage) => markRead(message._id),

  /** For a message as a push carries it. */
  markAsReadRemote: (message: NotificationMessage) => markRead(message.fb_id),

  markAsReadAll(messages?: readonly NotificationMessage[] | null) {
    messages?.forEach(NotificationMessageService.markAsRead)
  },

  deleteMessage(message: NotificationMessage) {
    const node = messageNode(message._id)
    if (node) database.remove(node).catch(logFailure)
  },
}
