import { persistStorage } from '../../../platform/keyValueStore'
import { useItemCartStore } from './itemCart'

const cart = () => useItemCartStore.getState()
const entry = (guid: string, quantity: number) => ({
  item: { guid, sellerSkuID: `id-${guid}` },
  quantity,
})
const held = () => cart().carts.map(({ item, quantity }) => [item.guid, quantity])

it('adds, changes and removes products, and keeps them on the device', () => {
  cart().addToCart(entry('kale', 0))
  expect(cart()).toMatchObject({ carts: [], cartItemCount: 0 })
  cart().addToCart(entry('kale', 2))
  cart().addToCart(entry('pork', 1))
  cart().addToCart(entry('kale', 5))
  cart().updateQuantityBySellerSkuID({ sellerSkuID: 'id-pork', quantity: 3 })
  cart().updateQuantityBySellerSkuID({ sellerSkuID: 'id-beef', quantity: 3 })
  expect(held()).toEqual([
    ['kale', 5],
    ['pork', 3],
  ])
  expect(cart().getCartItemBySellerSkuID('id-kale')).toBe(cart().getCartItemByGUID('kale'))

  cart().removeFromCartBySellerSkuID('id-kale')
  expect(cart()).toMatchObject({ cartItemCount: 1, lastItemUpdated: entry('kale', 0) })

  expect(JSON.parse(String(persistStorage.getItem('cartsStorage')))).toMatchObject({
    state: { carts: [entry('pork', 3)], cartItemCount: 1 },
    version: 0,
  })

  cart().addToCart(entry('pork', 0))
  expect(held()).toEqual([])
})
