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

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  connectApp(app)
  const data = { ...restaurant.record, token: world.sessions.open(restaurant) }
  store.dispatch(resetAuthAction({ is_success: true, data, messages: [] }))
  world.disturbances.length = 0
  world.carts.set(restaurant.record.user_id, [
    { guid: kale.guid, quantity: 2 },
    { guid: pakChoi.guid, quantity: 1 },
  ])
})
afterEach(() => jest.restoreAllMocks())

const held = () => cartOf(world, restaurant).map(({ guid, quantity }) => [guid, quantity])

it('finds the guids of products that come without one, in the order of the list', async () => {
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

it('removes one line, and none when it does not know which', async () => {
  await removeItemFromShoppingCartByGuid({})
  await removeItemFromShoppingCartByItemId({ itemId: 'unknown' })
  expect(held()).toHaveLength(2)
  await removeItemFromShoppingCartByItemId({ itemId: kale.sellerSkuID })
  expect(held()).toEqual([[pakChoi.guid, 1]])
  expect((await removeItemFromShoppingCartByGuid({ skuGuid: pakChoi.guid }))?.skus).toEqual([])
})

it('answers a failure with a cart without lines; only sending changes fails', async () => {
  world.disturbances.push({ path: '/api/*', effect: 'fail' })
  expect(await getShoppingCart()).toEqual({ skus: [] })
  expect(await putShoppingCart({ skus: [{ item_id: 1, quantity: 1 }] })).toEqual({})
  expect(await removeItemFromShoppingCartByGuid({ skuGuid: kale.guid })).toEqual({ skus: [] })
  await expect(postShoppingCart({ skus: [] })).rejects.toThrow()
})

it.each([{}, { data: {} }, { skus: null }, { data: { skus: {} } }, null, [], 'Bad gateway'])(
  'takes %j for a failure, not for an empty cart or a saved change',
  async (body) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(body))
    expect(await getShoppingCart()).toEqual({ skus: [] })
    await expect(postShoppingCart({ skus: [] })).rejects.toThrow()
  },
)
