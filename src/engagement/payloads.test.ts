import {
  convertUTCToPlus7,
  generateDeepLinkPost,
  generateDeepLinkScreen,
  getAddToCartPayload,
  getCheckOutPayload,
  getSelectItemPayload,
  transformNestedToFlatCategory,
} from './payloads'

const kale = {
  name: 'Kale',
  sellerSkuID: 1204,
  sellingPrice: { price: 42, originalPrice: 50 },
  promotion: { guid: 'promo-1', title: 'Greens' },
  category: { slug: 'leaves', parent: { slug: 'vegetables' } },
}
const post = { guid: 'post-1', name: 'Fresh today', type: 'POST_NORMAL' }

it('reports a product put into the cart with its post and its source', () => {
  const dimensions = { main_sku_id: 7, is_substitute_sku: true, source_page: 'ignored' }
  expect(getAddToCartPayload(kale, 2, post, 3, 'ProductCategory', dimensions)).toEqual({
    currency: 'THB',
    value: 42,
    items: [
      {
        item_name: 'Kale',
        item_id: '1204',
        price: 42,
        discount: 8,
        quantity: 2,
        promotion_id: 'promo-1',
        promotion_name: 'Greens',
        item_category: 'vegetables',
        item_category2: 'leaves',
        is_replacing: 'false',
        is_substitute_sku: 'true',
        main_sku_id: 7,
        source_page: 'Categories',
        item_list_name: 'Fresh today',
        item_list_id: 'post-1',
      },
    ],
    post_guid: 'post-1',
    post_name: 'Fresh today',
    post_type: 'POST_NORMAL',
    source_page: 'Categories',
    screen_name: 'Categories',
  })
})

it('leaves out fields without a value', () => {
  const bare = getAddToCartPayload({ name: 'Kale' }, 1, { guid: '', name: 'Draft' }, 0, 'Cart')
  expect(bare).not.toHaveProperty('value')
  expect(bare).not.toHaveProperty('post_name')
  expect(bare.items[0]).toMatchObject({ price: 0, discount: 0, item_list_id: '' })

  expect(getSelectItemPayload(kale, 'PostDetail')).toEqual({
    items: [
      expect.objectContaining({
        source_page: 'Post',
        is_replacing: 'false',
        is_substitute_sku: 'false',
      }),
    ],
  })
})

it('reports a checkout with the prices of the order lines', () => {
  const line = { ...kale, sellingPrice: {}, price: '40', originalPrice: '42', quantity: 3 }
  const checkout = getCheckOutPayload({
    poId: 'PO-1',
    totalValue: 120,
    coupon: '',
    note: '',
    items: [line],
    deliveryTimeSlot: { end: '2024-05-01T14:05:09' },
  })
  expect(checkout).toMatchObject({ transaction_id: 'PO-1', value: 120 })
  expect(checkout.items[0]).toMatchObject({ price: '40', discount: 2, quantity: 3 })
  expect(checkout.delivery_time_slot_end).toBe('2024-05-01T14:05:09Z')
  for (const field of ['coupon', 'note', 'delivery_time_slot_start']) {
    expect(checkout).not.toHaveProperty(field)
  }
})

it('keeps the three category levels nearest the root', () => {
  const chain = ['d', 'c', 'b', 'a'].reduceRight<{ slug: string; parent?: object } | undefined>(
    (parent, slug) => ({ slug, parent }),
    undefined,
  )
  expect(transformNestedToFlatCategory(chain)).toEqual({
    item_category: 'a',
    item_category2: 'b',
    item_category3: 'c',
  })
  expect(transformNestedToFlatCategory(null)).toEqual({})
})

it('makes no link or time from a missing or invalid value', () => {
  expect(generateDeepLinkPost('a/b')).toBe('morvella://post/a%2Fb')
  expect(generateDeepLinkPost('')).toBeUndefined()
  expect(generateDeepLinkScreen('')).toBe('')
  expect(convertUTCToPlus7('soon')).toBeUndefined()
  expect(convertUTCToPlus7(undefined)).toBeUndefined()
})
