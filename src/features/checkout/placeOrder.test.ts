import { placeOrder } from './placeOrder'

it.each([
  ['has become an order', true, 'found'],
  ['is still there', false, 'doubtful'],
])('asks the cart about a reply that names no order: it %s', async (_, isEmpty, kind) => {
  const outcome = await placeOrder({
    hasNewTotal: async () => false,
    createOrder: async () => ({ orders: [] }),
    isCartEmpty: async () => isEmpty,
  })
  expect(outcome.kind).toBe(kind)
})
