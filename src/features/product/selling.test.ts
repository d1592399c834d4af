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
    'nobody is sold a product labelled as not buyable',
    restaurant,
    { ...open, labels: [{ name: 'Not_Buyable' }] },
    true,
  ],
  ['a household is not sold a product for businesses', household, businessOnly, true],
  ['a household is not sold one marked "b2b_only" in lower case', household, lowerCase, true],
  ['a restaurant is sold a product for businesses', restaurant, businessOnly, false],
  ['a household with private prices cannot buy at a public price', privateHousehold, open, true],
  ['a restaurant with private prices can buy at a public price', restaurant, open, false],
])('%s', (_, customer, sku, isWithheld) => {
  expect(isProductNotSelling({ sku, ...customer })).toBe(isWithheld)
})

it('asks only businesses to accept the alcohol notice', () => {
  const beer: Sku = { ...open, labels: [{ name: 'alcohol' }] }
  expect(needsAlcoholNotice(beer, false)).toBe(true)
  expect(needsAlcoholNotice(beer, true)).toBe(false)
  expect(needsAlcoholNotice(open, false)).toBe(false)
})
