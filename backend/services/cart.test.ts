/** @jest-environment node */
import type { ShoppingCart } from '../../src/features/cart/cartModel'
import { cartOf, turnCartInto } from '../cart'
import { createBackEnd } from '../server'

const { app, world } = createBackEnd()
const [restaurant] = world.customers
const headers = { Authorization: `Bearer ${world.sessions.open(restaurant)}` }
const address = '/api/order/shopping-cart?language=en'

const send = (...changes: [action: string, guid: string, quantity: number][]) => {
  const skus = changes.map(([action, guid, quantity]) => ({ action, guid, quantity }))
  return app.request(address, { method: 'POST', headers, body: JSON.stringify({ skus }) })
}
const put = async (...lines: [guid: string, quantity: number][]): Promise<ShoppingCart> => {
  const skus = lines.map(([guid, quantity]) => ({ guid, quantity }))
  const reply = await app.request(address, {
    method: 'PUT',
    headers,
    body: JSON.stringify({ skus }),
  })
  return reply.json()
}
const held = () => cartOf(world, restaurant).map(({ guid, quantity }) => [guid, quantity])

const tins = 'peeled-tomatoes-in-juice-tin-2.5-kg'
const chicken = 'chicken-breast-skinless-pack-1-kg'
const garlic = 'garlic-large-bulbs-bag-1-kg'

it('takes changes in their order, any whole number of units, also above the stock', async () => {
  world.carts.clear()
  await send(['ADD', garlic, 3], ['ADD', tins, 99_999], ['REMOVE', garlic, 2], ['ADD', 'gone', 1])
  expect(held()).toEqual([
    [garlic, 1],
    [tins, 99_999],
  ])
  await send(['REMOVE', garlic, 5], ['REPLACE', tins, 2])
  expect(held()).toEqual([[tins, 2]])
  for (const quantity of [1.5, -1, Number.NaN]) {
    expect((await send(['ADD', garlic, 1], ['ADD', tins, quantity])).status).toBe(400)
  }
  expect(held()).toEqual([[tins, 2]])
  expect((await app.request(address)).status).toBe(403)
})

it('adds up prices, discounts, delivery and VAT to the satang', async () => {
  // A tin costs 165 baht, which is 154.21 before 7 % VAT. Six tins save 60, and there is VAT on the
  // delivery, too.
  const { summary } = await put([tins, 6])
  expect(summary).toMatchObject({
    itemTotal: 925.26,
    promotionDiscount: 60,
    shippingCost: 60,
    shippingCostNote: 'Buy ฿635 more for free delivery',
  })
  const { vatTotal = NaN, total } = summary
  expect(vatTotal).toBeCloseTo((925.26 - 60 + 60) * 0.07, 1)
  expect(total).toBeCloseTo(925.26 - 60 + 60 + vatTotal, 5)

  expect((await put([tins, 11])).summary).toMatchObject({ shippingCost: 0 })
  expect((await put()).summary).toMatchObject({ total: 0, shippingCost: 0, itemTotal: 0 })
})

it('says how far the cart has come with each promotion', async () => {
  const started = await put([chicken, 1], [garlic, 4])
  expect(started.promotion).toMatchObject({
    status: 'INCOMPLETE',
    completedCount: 1,
    incompleteCount: 1,
    freeSkus: [],
  })
  expect(started.skus[0].promotion).toMatchObject({
    status: 'INCOMPLETE',
    upsellMessage: { reward: 'Light soy sauce', condition: 'when you buy 2 more' },
  })

  const { promotion } = await put([chicken, 3])
  expect(promotion).toMatchObject({
    status: 'COMPLETED',
    freeSkus: [{ guid: 'light-soy-sauce-bottle-700-ml', quantity: 1 }],
  })

  const offer = world.promotions.find(({ guid }) => guid === 'promotion-chicken')!
  offer.isFull = true
  expect((await put([chicken, 3])).promotion).toMatchObject({ status: 'FULL', freeSkus: [] })
  offer.isFull = false

  // The app tells the customer about the last promotion of the list.
  await put([chicken, 1], [garlic, 1])
  const { data } = await (await send(['ADD', chicken, 1])).json()
  expect(data.promotion.promotions.at(-1).guid).toBe('promotion-chicken')
})

it('empties the cart with the order, and only then', async () => {
  await put([garlic, 2])
  const refuse = () => {
    throw new Error('No slot')
  }
  expect(() => turnCartInto(world, restaurant, refuse)).toThrow('No slot')
  expect(held()).toHaveLength(1)
  expect(turnCartInto(world, restaurant, (lines) => lines)).toEqual([{ guid: garlic, quantity: 2 }])
  expect(held()).toEqual([])
})
