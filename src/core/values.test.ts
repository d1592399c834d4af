import { getData, isEmptyArray, isEmptyObject, sortBy } from './values'

it('reads a value by its path', () => {
  const reply = { data: { items: [{ price: 0 }, { price: null }] } }
  expect(getData(reply, 'data.items[0].price', 5)).toBe(0)
  expect(getData(reply, 'data.items[1].price', 5)).toBe(5)
  expect(getData(reply, 'data.total.sum', 5)).toBe(5)
  expect(getData(null, 'data', 5)).toBe(5)
})

it('tells whether a list or a record is empty', () => {
  expect([null, [], '', 7].map(isEmptyArray)).toEqual([true, true, true, true])
  expect([[0], 'text'].map(isEmptyArray)).toEqual([false, false])
  expect([undefined, {}, [], 7].map(isEmptyObject)).toEqual([true, true, true, true])
  expect([{ a: 1 }, 'text'].map(isEmptyObject)).toEqual([false, false])
})

it('sorts by a key, in a stable way and with missing values last', () => {
  const list = [{ id: 'a' }, { id: 'b', at: 2 }, { id: 'c', at: 10 }, { id: 'd', at: 2 }]
  expect(sortBy(list, 'at').map(({ id }) => id)).toEqual(['b', 'd', 'c', 'a'])
})
