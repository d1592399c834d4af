import { isProductNotSelling, needsAlcoholNotice } from './selling'
import type { Sku } from './sku'

const household = { privateUser: false, isEndUser: true }
const privateHousehold = { privateUser: true, isEndUser: true }
const restaurant = { privateUser: true, isEndUser: false }

const open: Sku = { sellingPrice: { price: 42, type: 'PUBLIC' } }
const businessOnly: Sku = { ...open, visibilityScope: 'B2B_ONLY' }
const lowerCase = { ...open, visibilityScope: 'b2b_only' } as unknown as Sku

it.each([
  ['a household is sold an open product', household, open, false],
  ['nobody is sold a product without a price', restaurant, {}, true],
  [
    'nobody is sold what is only shown',
    restaurant,
    { ...open, labels: [{ name: 'Not_Buyable' }] },
    true,
  ],
  ['a household is not sold what is for businesses', household, businessOnly, true],
  ['letter case does not matter for that', household, lowerCase, true],
  ['a restaurant is sold what is for businesses', restaurant, businessOnly, false],
  ['a household with private prices is not sold at the public one', privateHousehold, open, true],
  ['a restaurant with private prices is', restaurant, open, false],
])('%s', (_, customer, sku, isWithheld) => {
  expect(isProductNotSelling({ sku, ...customer })).toBe(isWithheld)
})

it('asks only businesses to accept the alcohol notice', () => {
  const beer: Sku = { ...open, labels: [{ name: 'alcohol' }] }
  expect(needsAlcoholNotice(beer, false)).toBe(true)
  expect(needsAlcoholNotice(beer, true)).toBe(false)
  expect(needsAlcoholNotice(open, false)).toBe(false)
})
