import { getData, isEmptyArray, isEmptyObject } from './serverValues'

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
