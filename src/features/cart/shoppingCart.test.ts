import { cartOf } from '../../../backend/cart'
import { createBackEnd } from '../../../backend/server'
import { connectApp } from '../../../backend/testing'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import {
  convertLocalCartToShoppingCart,
  convertShoppingCartToLocalCart,
  getShoppingCart,
  postShoppingCart,
  putShoppingCart,
  removeItemFromShoppingCartByGuid,
  removeItemFromShoppingCartByItemId,
} from './shoppingCart'

const { app, world } = createBackEnd()
const [restaurant] = world.customers
const [kale, , pakChoi] = world.products

function signIn() {
  const data = { ...restaurant.record, token: world.sessions.open(restaurant) }
  store.dispatch(resetAuthAction({ is_success: true, data, messages: [] }))
}

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  connectApp(app)
  signIn()
  world.disturbances.length = 0
  world.carts.set(restaurant.record.user_id, [
    { guid: kale.guid, quantity: 2 },
    { guid: pakChoi.guid, quantity: 1 },
  ])
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

const held = () => cartOf(world, restaurant).map(({ guid, quantity }) => [guid, quantity])

it('looks up missing guids, and keeps the order of the list', async () => {
  const skus = [
    { item_id: pakChoi.sellerSkuID, quantity: 2 },
    { guid: kale.guid, quantity: 1 },
  ]
  const reply = await putShoppingCart({ skus })
  expect(reply.skus).toHaveLength(2)
  expect(held()).toEqual([
    [pakChoi.guid, 2],
    [kale.guid, 1],
  ])
  const localCarts = [{ item: { item_id: kale.sellerSkuID }, quantity: 4 }]
  expect(await convertLocalCartToShoppingCart({ localCarts })).toEqual([
    { guid: kale.guid, quantity: 4 },
  ])
  const [line] = await convertShoppingCartToLocalCart({
    shoppingCarts: [{ sellerSkuID: kale.sellerSkuID }],
  })
  expect(line).toMatchObject({ item: { item_id: Number(kale.sellerSkuID) }, quantity: 1 })
})

it('removes one line, and none without a known id', async () => {
  await removeItemFromShoppingCartByGuid({})
  await removeItemFromShoppingCartByItemId({ itemId: 'unknown' })
  expect(held()).toHaveLength(2)
  await removeItemFromShoppingCartByItemId({ itemId: kale.sellerSkuID })
  expect(held()).toEqual([[pakChoi.guid, 1]])
  expect((await removeItemFromShoppingCartByGuid({ skuGuid: pakChoi.guid }))?.skus).toEqual([])
})

it('returns a cart without lines when a request fails; only `postShoppingCart` rejects', async () => {
  world.disturbances.push({ path: '/api/*', effect: 'fail' })
  expect(await getShoppingCart()).toEqual({ skus: [] })
  expect(await putShoppingCart({ skus: [{ item_id: 1, quantity: 1 }] })).toEqual({})
  expect(await removeItemFromShoppingCartByGuid({ skuGuid: kale.guid })).toEqual({ skus: [] })
  await expect(postShoppingCart({ skus: [] })).rejects.toThrow()
})

it.each([{}, { data: {} }, { skus: null }, { data: { skus: {} } }, null, [], 'Bad gateway'])(
  'treats %j as a failure, not as an empty cart or a saved change',
  async (body) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(body))
    expect(await getShoppingCart()).toEqual({ skus: [] })
    await expect(postShoppingCart({ skus: [] })).rejects.toThrow()
  },
)

it('turns quantities into numbers, and leaves out null fields', async () => {
  const body = { skus: [null, { guid: 'kale', quantity: '2' }], summary: null, promotion: null }
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(body))
  const { updated, langId, ...cart } = (await getShoppingCart()) ?? {}
  expect(cart).toEqual({ skus: [{ guid: 'kale', quantity: 2 }] })
})

it('treats a refused old token as a failure, not as the end of the session', async () => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    signIn()
    return Response.json({}, { status: 401 })
  })
  expect(await getShoppingCart()).toEqual({ skus: [] })
  await expect(postShoppingCart({ skus: [] })).rejects.toThrow()
})

it('gives up a fetch after 15 seconds, but waits longer for the reply to changes', async () => {
  jest.useFakeTimers()
  const onRead = jest.fn()
  const onSent = jest.fn()
  jest.spyOn(globalThis, 'fetch').mockImplementation(
    (request) =>
      new Promise((_resolve, reject) => {
        const { signal } = request as Request
        signal.addEventListener('abort', () => reject(signal.reason))
      }),
  )
  void getShoppingCart().then(onRead)
  void postShoppingCart({ skus: [] }).catch(onSent)
  await jest.advanceTimersByTimeAsync(15_000)
  expect(onRead).toHaveBeenCalledWith({ skus: [] })
  expect(onSent).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(15_000)
  expect(onSent).toHaveBeenCalled()
})
