import type { NotificationMessage } from '../../core/NotificationMessageService'
import { getTotalAndMessages } from './inbox'

it('lists the messages for a customer and for everybody, newest first and ten on a page', () => {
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

it('also sorts dates that are texts, and puts messages without a date last', () => {
  const dates = {
    undated: null,
    first: Date.UTC(2026, 11, 1),
    third: '2026-12-03T00:00:00Z',
    second: String(Date.UTC(2026, 11, 2)),
  }
  const inbox = Object.fromEntries(
    Object.entries(dates).map(([id, created_date]) => [
      id,
      { notification_group_id: 1, created_date } as NotificationMessage,
    ]),
  )
  const { messages } = getTotalAndMessages(inbox, 12, 1)
  expect(messages.map(({ _id }) => _id)).toEqual(['third', 'second', 'first', 'undated'])
})
