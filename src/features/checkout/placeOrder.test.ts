import { placeOrder } from './placeOrder'

it.each([
  ['has become an order', 'ordered', 'found'],
  ['is still there', undefined, 'refused'],
] as const)('checks the cart when the reply has no order: it %s', async (_, fate, kind) => {
  const outcome = await placeOrder({
    lookAgain: async () => undefined,
    createOrder: async () => ({ orders: [] }),
    seeCart: async () => fate,
  })
  expect(outcome.kind).toBe(kind)
})
