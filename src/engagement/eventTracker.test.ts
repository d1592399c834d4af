import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { MoEngageEventTracker, mapSkuToMoengageItem } from './eventTracker'

const kale = {
  sellerSkuID: 12,
  sellingPrice: { price: 42, originalPrice: 50 },
  quantity: 3,
  category: { slug: 'leaves', parent: { slug: 'vegetables' } },
}
const rice = { sellerSkuID: '7', category: { slug: 'dry' } }

it('writes products as parallel lists and as texts', () => {
  expect(mapSkuToMoengageItem([kale, { ...rice, quantity: 0 }])).toMatchObject({
    item_id: ['12', '7'],
    price: [42, undefined],
    quantity: [3, 1],
    discount: [8, 0],
    tmp_item_id: '12,7',
    tmp_price: '42,',
    tmp_item_category: 'vegetables,dry',
    tmp_item_category2: 'leaves,',
  })
  expect(mapSkuToMoengageItem(undefined)).toMatchObject({ item_id: [], tmp_item_id: '' })
})

it('sends one event for each order of a checkout', () => {
  forgetRecordedCalls()
  MoEngageEventTracker.checkoutCompleted({
    orders: [
      { guid: 'order-1', summary: { grandTotal: 126 }, skus: [kale] },
      { guid: 'order-2', summary: { grandTotal: 90 }, skus: [rice] },
    ],
  })
  expect(recordedCalls('engagement')).toMatchObject([
    { args: ['checkout_completed', { attributes: { order_guid: 'order-1', item_id: ['12'] } }] },
    { args: ['checkout_completed', { attributes: { order_guid: 'order-2', value: 90 } }] },
  ])
})
