import type { CancelToken } from 'axios'

import { SELLER_ID } from '../../core/config'
import { API_ENDPOINTS } from '../../core/endpoints'
import type { ResponseEnvelope } from '../../core/http'
import { logError } from '../../core/log'
import { inPath } from '../../core/requestAddresses'
import { hasExpired, isFailure, type ServiceFailure } from '../../core/requests'
import { base, oms } from '../../core/services'
import type { ProductItem } from '../../state/productItem'
import type { Sku } from '../product/sku'
import { ANSWER_WAIT_MS, type CartSku, type CartSkuChange, type ShoppingCart } from './cartModel'

/** A cart as the server sends it, with the time and the language of the reply. */
export type ServerCart = Partial<Omit<ShoppingCart, 'temporarySkus'>>

/** A product to put into the cart; without a guid it is looked up by the seller's id. */
interface CartEntry {
  guid?: string
  item_id?: ProductItem['item_id']
  quantity: number
}

const CART = 'order/shopping-cart'
const limit = { timeout: ANSWER_WAIT_MS }

/**
 * The reply, or null once the session or this version of the app has ended. Throws on any other
 * failure, since most functions below make several requests, and one failure ends them all.
 */
function replyOrThrow<Reply extends object>(reply: Reply | ServiceFailure): Reply | null {
  if (!isFailure(reply)) return reply
  if (hasExpired(reply.error)) return null
  throw new Error(reply.error.message)
}

/** Runs `ask`. When it throws, logs the error and returns `onFailure`. */
async function attempt<Reply>(name: string, ask: () => Promise<Reply>, onFailure: Reply) {
  try {
    return await ask()
  } catch (error) {
    logError(name, error)
    return onFailure
  }
}

/**
 * Cleans up a cart from the server: leaves out null fields and turns quantities into numbers.
 * Throws when the reply is not a cart, which would otherwise look like an empty one.
 */
function asCart(cart: ServerCart): ServerCart {
  if (!Array.isArray(cart?.skus)) throw new Error('The reply holds no cart')
  const known = Object.entries(cart).filter(([, value]) => value !== null)
  const skus = cart.skus
    .filter(Boolean)
    .map((sku) => ({ ...sku, quantity: Number(sku.quantity) || 0 }))
  return { ...Object.fromEntries(known), skus }
}

/** Converts the entries one after the other, in the order of the list. */
async function inTurn<Entry, Result>(
  entries: readonly Entry[],
  convert: (entry: Entry) => Promise<Result>,
) {
  const results: Result[] = []
  for (const entry of entries) results.push(await convert(entry))
  return results
}

async function guidOf(sellerSkuId?: number | string, language = 'th') {
  const query = { sellerId: SELLER_ID, sellerSkuId, language }
  const reply = replyOrThrow(await oms.get<{ records: Sku[] }>('product/skus', query, limit))
  if (!reply) throw new Error('No reply to the product lookup')
  return reply.records[0]?.guid
}

/**
 * Null once the session or this version of the app has ended. After any other failure, a cart
 * without `updated`.
 */
export const getShoppingCart = ({ langId: language = 'th' }: { langId?: string } = {}) =>
  attempt<ServerCart | null>(
    'getShoppingCart',
    async () => {
      const cart = replyOrThrow(await oms.get<ServerCart>(CART, { language }, limit))
      return cart && asCart(cart)
    },
    { skus: [] },
  )

/**
 * Sends changes and returns the changed cart, or an empty record once the session or this version
 * of the app has ended. Unlike the other functions, it rejects when the request fails or the reply
 * is not a cart. It does not stop after `ANSWER_WAIT_MS`: a late reply still tells that the changes
 * have arrived.
 */
export async function postShoppingCart({
  skus = [],
  langId: language = 'th',
}: {
  skus?: CartSkuChange[]
  langId?: string
}): Promise<ServerCart> {
  const reply = replyOrThrow(
    await oms.post<{ data: ServerCart; langId: string; updated: string }>(
      CART,
      { skus },
      { query: { language } },
    ),
  )
  if (!reply) return {}
  const { data, langId, updated } = reply
  return { ...asCart(data), langId, updated }
}

interface WholeCart {
  skus: readonly CartEntry[]
  langId?: string
  cancelToken?: CancelToken
}

/** Replaces the server's cart. */
export const putShoppingCart = ({ skus, langId: language = 'th', cancelToken }: WholeCart) =>
  attempt<ServerCart>(
    'putShoppingCart',
    async () => {
      const lines = await inTurn(skus, async ({ guid, item_id, quantity }) => ({
        guid: guid ?? (await guidOf(item_id, language)),
        quantity,
      }))
      const options = { query: { language }, cancelToken, ...limit }
      return replyOrThrow(await oms.put<ServerCart>(CART, { skus: lines }, options)) ?? {}
    },
    {},
  )

export const getShoppingCartValidate = ({ langId: language = 'th' }: { langId?: string } = {}) =>
  attempt<Record<string, unknown> | null>(
    'getShoppingCartValidate',
    async () =>
      replyOrThrow(await oms.get<Record<string, unknown>>(`${CART}/validate`, { language }, limit)),
    {},
  )

const removeLine = async (guid: string, language = 'th') =>
  replyOrThrow(await oms.delete<ServerCart>(`${CART}/skus/${inPath(guid)}`, { language }, limit))

/** Sends nothing without a guid, because the address would then delete every line. */
export const removeItemFromShoppingCartByGuid = ({
  skuGuid = '',
  langId,
}: {
  skuGuid?: string
  langId?: string
}) =>
  attempt<ServerCart | null>(
    'removeItemFromShoppingCartByGuid',
    async () => (skuGuid ? removeLine(skuGuid, langId) : { skus: [] }),
    { skus: [] },
  )

export const removeItemFromShoppingCartByItemId = ({
  itemId,
  langId,
}: {
  itemId: ProductItem['item_id']
  langId?: string
}) =>
  attempt<ServerCart | null>(
    'removeItemFromShoppingCartByItemId',
    async () => {
      const guid = await guidOf(itemId, langId)
      return guid ? removeLine(guid, langId) : { skus: [] }
    },
    { skus: [] },
  )

interface ItemLine<Item> {
  item: Item
  quantity: number
}

/** The cart in the form of the older cart. Each product is fetched again from the base API. */
export const convertShoppingCartToLocalCart = ({
  shoppingCarts,
}: {
  shoppingCarts: readonly Partial<CartSku>[]
}) =>
  attempt<ItemLine<ProductItem | undefined>[]>(
    'convertShoppingCartToLocalCart',
    () =>
      inTurn(shoppingCarts, async ({ sellerSkuID, quantity }) => {
        const reply = replyOrThrow(
          await base.post<ResponseEnvelope<{ items: ProductItem[] }>>(
            API_ENDPOINTS.BASEAPI_PRODUCTS_PRODUCTDETAIL,
            { item_id: sellerSkuID },
            limit,
          ),
        )
        if (!reply) throw new Error('No reply to the product detail')
        return { item: reply.data.items[0], quantity: quantity || 1 }
      }),
    [],
  )

export const convertLocalCartToShoppingCart = ({
  localCarts,
  langId,
}: {
  localCarts: readonly ItemLine<Pick<ProductItem, 'item_id'>>[]
  langId?: string
}) =>
  attempt<{ guid?: string; quantity: number }[]>(
    'convertLocalCartToShoppingCart',
    () =>
      inTurn(localCarts, async ({ item, quantity }) => ({
        guid: await guidOf(item.item_id, langId),
        quantity,
      })),
    [],
  )

export const shoppingCartToLocalCart = <Line extends Partial<CartSku>>({
  shoppingCarts,
}: {
  shoppingCarts: readonly Line[]
}) =>
  attempt<ItemLine<Line>[]>(
    'shoppingCartToLocalCart',
    async () => shoppingCarts.map((item) => ({ item, quantity: item.quantity || 1 })),
    [],
  )

export const localCartToShoppingCart = <Item extends object>({
  localCarts,
}: {
  localCarts: readonly ItemLine<Item>[]
}) =>
  attempt<(Item & { quantity: number })[]>(
    'localCartToShoppingCart',
    async () => localCarts.map(({ item, quantity }) => ({ ...item, quantity })),
    [],
  )

/** Only the guid and quantity of each line, for comparing and sending carts. */
export const cartSkuReducer = (cart?: Partial<Pick<ShoppingCart, 'skus'>>) =>
  cart?.skus?.map(({ guid, quantity }) => ({ guid, quantity }))
