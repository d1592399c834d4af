import { sortBy, withSoundLists } from './lists'

it('sorts by a key, in a stable way and with missing values last', () => {
  const list = [{ id: 'a' }, { id: 'b', at: 2 }, { id: 'c', at: 10 }, { id: 'd', at: 2 }]
  expect(sortBy(list, 'at').map(({ id }) => id)).toEqual(['b', 'd', 'c', 'a'])
})

it('says which field it removes from a reply, but nothing of what was in it', () => {
  const log = jest.spyOn(console, 'warn').mockImplementation()
  const reply = { shop: 'Krua Thai', cards: '4242', files: null, images: [null, 'a.webp'] }
  expect(withSoundLists(reply)).toEqual({ shop: 'Krua Thai', images: ['a.webp'] })
  expect(log.mock.calls).toEqual([['Removed "cards" from a reply: it is no list']])
})
