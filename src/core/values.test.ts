import type { NotificationMessage } from './NotificationMessageService'
import {
  getData,
  getPaymentBankPayload,
  getTotalAndMessages,
  isEmptyArray,
  isEmptyObject,
  isRegionValid,
  sortBy,
} from './values'

it('reads a value by its path', () => {
  const reply = { data: { items: [{ price: 0 }, { price: null }] } }
  expect(getData(reply, 'data.items[0].price', 5)).toBe(0)
  expect(getData(reply, 'data.items[1].price', 5)).toBe(5)
  expect(getData(reply, 'data.total.sum', 5)).toBe(5)
  expect(getData(null, 'data', 5)).toBe(5)
})

it('tells what is empty', () => {
  expect([null, [], '', 7].map(isEmptyArray)).toEqual([true, true, true, true])
  expect([[0], 'text'].map(isEmptyArray)).toEqual([false, false])
  expect([undefined, {}, [], 7].map(isEmptyObject)).toEqual([true, true, true, true])
  expect([{ a: 1 }, 'text'].map(isEmptyObject)).toEqual([false, false])
})

it('sorts by a key, in a stable way and with missing values last', () => {
  const list = [{ id: 'a' }, { id: 'b', at: 2 }, { id: 'c', at: 10 }, { id: 'd', at: 2 }]
  expect(sortBy(list, 'at').map(({ id }) => id)).toEqual(['b', 'd', 'c', 'a'])
})

it('pays the invoices that are due', () => {
  const items = [{ id: 7, grand_total: 120.5 }]
  const slice = { getPaymentsModel: { data: { payments: { items, summary: { total: 120.5 } } } } }
  expect(getPaymentBankPayload(slice, 'slip.png')).toEqual({
    slip_url: 'slip.png',
    total: 120.5,
    remark: '',
    invoices: [{ inv_id: 7, amount: 120.5 }],
  })
  expect(getPaymentBankPayload({}, 'slip.png')).toMatchObject({ total: 0, invoices: [] })
})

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

it('knows a place on the map from a map that has found none yet', () => {
  const region = { latitude: 13.7, longitude: 100.5, latitudeDelta: 0.01, longitudeDelta: 0.01 }
  expect(isRegionValid(region)).toBe(true)
  expect(isRegionValid({ ...region, latitude: 6.361109013662547e-15 })).toBe(false)
  expect(isRegionValid({ ...region, longitude: 0 })).toBe(false)
  expect(isRegionValid({})).toBe(false)
})
