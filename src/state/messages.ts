import {
  NotificationMessageService,
  type NotificationInbox,
  type NotificationMessage,
} from '../core/NotificationMessageService'
import { LocalActionTypes } from './actionTypes'
import { initialState } from './initialState'

/** The device's inbox as the realtime database delivers it. */
interface MessageList extends NotificationInbox {
  count?: number | null
}

export function getMessageList(inbox: MessageList | null) {
  return { type: LocalActionTypes.GET_MESSAGE_LIST_SUCCESS, dataRes: inbox }
}

export function markAsRead(message: NotificationMessage) {
  return { type: LocalActionTypes.MARK_AS_READ_SUCCESS, dataRes: message }
}

export function markAsReadAll(messages?: NotificationMessage[]) {
  return { type: LocalActionTypes.MARK_AS_READ_ALL_SUCCESS, dataRes: messages }
}

export function deleteMessage(message: NotificationMessage) {
  return { type: LocalActionTypes.DELETE_MESSAGE_SUCCESS, dataRes: message }
}

interface MessagesState {
  messageListModel: MessageList | null
  markAsReadMessageModel: Partial<NotificationMessage>
  markReadAllMessageModel: NotificationMessage[] | object | undefined
  deleteMessageModel: Partial<NotificationMessage>
}

type MessagesAction = ReturnType<
  typeof getMessageList | typeof markAsRead | typeof markAsReadAll | typeof deleteMessage
>

/**
 * Passes read and deleted messages on to the realtime database, which then delivers the changed
 * inbox.
 */
export function messagesReducer(
  state: MessagesState = initialState.messages,
  action: MessagesAction,
): MessagesState {
  switch (action.type) {
    case LocalActionTypes.MARK_AS_READ_SUCCESS:
      NotificationMessageService.markAsRead(action.dataRes)
      return { ...state, markAsReadMessageModel: action.dataRes }
    case LocalActionTypes.MARK_AS_READ_ALL_SUCCESS:
      NotificationMessageService.markAsReadAll(action.dataRes)
      return { ...state, markReadAllMessageModel: action.dataRes }
    case LocalActionTypes.DELETE_MESSAGE_SUCCESS:
      NotificationMessageService.deleteMessage(action.dataRes)
      return { ...state, deleteMessageModel: action.dataRes }
    case LocalActionTypes.GET_MESSAGE_LIST_SUCCESS:
      return { ...state, messageListModel: action.dataRes }
    default:
      return state
  }
}
