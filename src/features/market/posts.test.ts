import { isInView } from './home/parts/sightings'
import { itemAddress } from './posts'

it.each([
  ['posts/{postId}/items/0', 'a', 'posts/a/items/0?language=th'],
  ['posts/{postId}/items?kind=new', 'a', 'posts/a/items?kind=new&language=th'],
  ['posts/{postId}/of/{pageId}/items', 'a', 'posts/a/items?language=th'],
  ['posts/{postId}', 'summer/50% $& more', 'posts/summer%2F50%25%20%24%26%20more?language=th'],
  ['categories', 'a', 'categories?language=th'],
  [undefined, 'a', '?language=th'],
])('finds the data of an item with the path %s', (path, guid, address) => {
  expect(itemAddress({ dataEndpoint: { path } }, guid, 'th')).toBe(address)
})

it.each([
  ['whole', 100, 200, true],
  ['cut off by a little', 500, 200, false],
  ['higher than the frame and filling most of it', -300, 2000, true],
  ['higher than the frame and just coming in', 400, 2000, false],
  ['without any height', 100, 0, false],
])('a post that is %s counts as seen: %s, %s, %s', (_, top, height, isSeen) => {
  expect(isInView(top, height, 600)).toBe(isSeen)
})
