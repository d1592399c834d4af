import {
  getItemsSelectedFromCarts,
  getSameCartItems,
  getUniqueCartItems,
  removeItemFromCartByItemId,
  toggleSelectItemInCarts,
  transformServerCartsToClientCarts,
  type OlderLine,
} from './olderCart'

const line = (item_id: number | string, quantity: number, product_type?: string): OlderLine => ({
  item: { item_id, product_type },
  quantity,
})

it('deselects a line and selects it again, without changing the given list', () => {
  const carts = [line(1, 3), line(2, 1)]
  const without = toggleSelectItemInCarts({ carts, itemId: '1' })
  expect(without.map(({ quantity }) => quantity)).toEqual([0, 1])
  const back = toggleSelectItemInCarts({ carts: without, itemId: 1, nextQty: 4 })
  expect(back.map(({ quantity }) => quantity)).toEqual([4, 1])
  expect(carts[0].quantity).toBe(3)

  expect(removeItemFromCartByItemId(carts, '1')).toBe(carts)
  expect(carts).toEqual([line(2, 1)])
})

it('returns the selected lines of a product type, which is "Normal" unless given', () => {
  const lines = [line(1, 1), line(2, 0), line(3, 1, 'normal'), line(4, 1, 'Box')]
  const ids = (type?: string) =>
    getItemsSelectedFromCarts(lines, type).map(({ item }) => item.item_id)
  expect([ids(), ids('BOX')]).toEqual([[1, 3], [4]])
})

it('compares lists by id, and never matches missing ids', () => {
  const items = [{ item_id: 1 }, { item_id: 2 }, {}]
  const others = [{ item_id: '2' }, {}]
  expect(getUniqueCartItems(items, others)).toEqual([{ item_id: 1 }, {}])
  expect(getSameCartItems(items, others)).toEqual([{ item_id: 2 }])
  const known = transformServerCartsToClientCarts(
    [line(1, 1), line(2, 1)],
    [{ item_id: '2', qty: 7 }],
  )
  expect(known).toEqual([{ item: { item_id: '2', qty: 7, product_type: undefined } }])
})
