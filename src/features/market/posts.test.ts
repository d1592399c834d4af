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
