import { sortBy } from './lists'

it('sorts by a key, in a stable way and with missing values last', () => {
  const list = [{ id: 'a' }, { id: 'b', at: 2 }, { id: 'c', at: 10 }, { id: 'd', at: 2 }]
  expect(sortBy(list, 'at').map(({ id }) => id)).toEqual(['b', 'd', 'c', 'a'])
})
