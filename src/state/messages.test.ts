import { NotificationMessageService } from '../core/NotificationMessageService'
import { deleteMessage, getMessageList, markAsRead, markAsReadAll } from './messages'
import { store } from './store'

it('passes read and deleted messages on to the inbox of the device', () => {
  const inbox = { messages: { a: { _id: 'a' }, b: { _id: 'b' } } }
  const read = jest.spyOn(NotificationMessageService, 'markAsRead').mockImplementation()
  const remove = jest.spyOn(NotificationMessageService, 'deleteMessage').mockImplementation()

  store.dispatch(getMessageList(inbox))
  store.dispatch(markAsRead(inbox.messages.a))
  store.dispatch(markAsReadAll([inbox.messages.b]))
  store.dispatch(markAsReadAll())
  store.dispatch(deleteMessage(inbox.messages.a))

  expect(read.mock.calls.map(([message]) => message._id)).toEqual(['a', 'b'])
  expect(remove.mock.calls).toEqual([[inbox.messages.a]])
  expect(store.getState().messages.messageListModel).toBe(inbox)
  store.dispatch(getMessageList(null))
  expect(store.getState().messages.messageListModel).toBeNull()
})
