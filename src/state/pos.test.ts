import { posReducer, resetGetPoAction, resetPoesAction, pos } from './pos'

const orders = (...ids: number[]) => ids.map((po_id) => ({ po_id }))
const reply = (fields: object) => ({ is_success: true, messages: [], ...fields })
const held = { getPoesModel: reply({ data: { items: orders(1, 2) } }) }
const received = (state: Parameters<typeof posReducer>[0], dataRes?: object | null) =>
  posReducer(state, pos.success.getPoes(dataRes)).getPoesModel

it.each([
  ['a further page', { data: { items: orders(3) }, loadMore: true }, [1, 2, 3]],
  ['a new list', { data: { items: orders(3) } }, [3]],
  ['a refused further page', { loadMore: true }, [1, 2]],
  ['the mark of a reset', { reset: 1 }, []],
])('continues or replaces the orders it holds with %s', (_, fields, ids) => {
  expect(received(held, reply(fields))?.data?.items).toEqual(orders(...ids))
})

it('empties the list when its request failed', () => {
  expect(received(held, undefined)).toEqual({ data: { items: [] } })
  expect(received({}, null)).toBeNull()
})

it('resets the list to an empty one and the single order to null', () => {
  expect(posReducer(held, resetPoesAction()).getPoesModel).toEqual([])
  expect(posReducer(held, resetGetPoAction()).getPoModel).toBeNull()
})
