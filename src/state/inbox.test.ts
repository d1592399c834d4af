import type { NotificationMessage } from '../core/NotificationMessageService'
import { getTotalAndMessages } from './inbox'

it('lists the messages for a customer and for everybody, newest first and ten a page', () => {
  const message = (fields: object) =>
    ({ notification_group_id: 1, user_id: 12, ...fields }) as NotificationMessage
  const inbox = Object.fromEntries(
    Array.from({ length: 21 }, (_, day) => [`m${day}`, message({ created_date: day })]),
  )
  Object.assign(inbox, {
    everybody: message({ user_id: 0, created_date: 100 }),
    guest: message({ user_id: null, created_date: 101 }),
    other: message({ user_id: 34 }),
    offer: message({ notification_group_id: 2 }),
  })

  const pages = [1, 2, 3].map((page) => getTotalAndMessages(inbox, 12, 1, page))
  expect(pages.map(({ total }) => total)).toEqual([23, 23, 23])
  expect(pages.map(({ messages }) => messages.length)).toEqual([10, 20, 23])
  expect(pages[0]?.messages.slice(0, 3).map(({ _id }) => _id)).toEqual([
    'guest',
    'everybody',
    'm20',
  ])
})
