import type { CancelToken } from 'axios'

import { SELLER_ID } from '../../core/config'
import { API_ENDPOINTS } from '../../core/endpoints'
import { apiService, type ResponseEnvelope } from '../../core/http'
import { logError } from '../../core/log'
import { omsAddress } from '../../core/requests'
import type { ProductItem } from '../../state/productItem'
import type { Sku } from '../product/sku'
import type { CartSku, CartSkuChange, ShoppingCart } from './cartModel'

/** A cart as the server answers it, with the time and the language of the answer. */
export type ServerCart = Partial<Omit<ShoppingCart, 'temporarySkus'>>

/** A product to put into the cart; without a guid it is looked up by the seller's id. */
interface CartEntry {
  guid?: string
  item_id?: ProductItem['item_id']
  quantity: number
}

const cartAddress = (path: string, langId = 'th') =>
  omsAddress(`order/shopping-cart${path}`, { language: langId })

/** Asks the server, or gives what stands for a reply when that fails. */
async function attempt<Reply>(name: string, ask: () => Promise<Reply>, onFailure: Reply) {
  try {
    return await ask()
  } catch (error) {
    logError(name, error)
    return onFailure
  }
}

/** Lets a cart pass; a record of anything else would read as an empty one. */
function asCart(cart: ServerCart | null) {
  if (!Array.isArray(cart?.skus)) throw new Error('The reply holds no cart')
  return cart
}

/** One after the other, in the order of the list. */
async function inTurn<Entry, Result>(
  entries: readonly Entry[],
  convert: (entry: Entry) => Promise<Result>,
) {
  const results: Result[] = []
  for (const entry of entries) results.push(await convert(entry))
  return results
}

async function guidOf(sellerSkuId?: number | string, langId = 'th') {
  const { data } = await apiService<{ records: Sku[] }>({
    replaceUrl: true,
    url: omsAddress('product/skus', { sellerId: SELLER_ID, sellerSkuId, language: langId }),
  })
  if (!data) throw new Error('No reply to the product lookup')
  return data.records[0]?.guid
}

/** Null once the session or this version of the app has ended; without a date when it failed. */
export const getShoppingCart = ({ langId }: { langId?: string } = {}) =>
  attempt<ServerCart | null>(
    'getShoppingCart',
    async () => {
      const reply = await apiService<ServerCart>({
        replaceUrl: true,
        url: cartAddress('', langId),
      })
      return 'code' in reply ? null : asCart(reply.data)
    },
    { skus: [] },
  )

/**
 * Sends changes and gives the cart that they made, or a record without one once the session or this
 * version of the app has ended. Unlike the others it fails when the request does, or when the reply
 * does not tell what has become of the cart.
 */
export async function postShoppingCart({
  skus = [],
  langId,
}: {
  skus?: CartSkuChange[]
  langId?: string
}): Promise<ServerCart> {
  const reply = await apiService<{ data: ServerCart; langId: string; updated: string }>({
    replaceUrl: true,
    method: 'POST',
    url: cartAddress('', langId),
    params: { skus },
  })
  if ('code' in reply) return {}
  const { data, langId: repliedIn, updated } = reply.data
  return { ...asCart(data), langId: repliedIn, updated }
}

interface WholeCart {
  skus: readonly CartEntry[]
  langId?: string
  cancelToken?: CancelToken
}

/** Replaces the server's cart. */
export const putShoppingCart = ({ skus, langId, cancelToken }: WholeCart) =>
  attempt<ServerCart>(
    'putShoppingCart',
    async () => {
      const lines = await inTurn(skus, async ({ guid, item_id, quantity }) => ({
        guid: guid ?? (await guidOf(item_id, langId)),
        quantity,
      }))
      const { data } = await apiService<ServerCart>({
        replaceUrl: true,
        method: 'PUT',
        url: cartAddress('', langId),
        params: { skus: lines },
        config: { cancelToken },
      })
      return data ?? {}
    },
    {},
  )

export const getShoppingCartValidate = ({ langId }: { langId?: string } = {}) =>
  attempt<Record<string, unknown> | null>(
    'getShoppingCartValidate',
    async () =>
      (
        await apiService<Record<string, unknown>>({
          replaceUrl: true,
          url: cartAddress('/validate', langId),
        })
      ).data,
    {},
  )

const removeLine = async (guid: string, langId?: string) =>
  (
    await apiService<ServerCart>({
      replaceUrl: true,
      method: 'DELETE',
      url: cartAddress(`/skus/${encodeURIComponent(guid)}`, langId),
    })
  ).data

/** Without a guid nothing is sent: the address would mean every line. */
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

/** The cart in the older form, each product asked for anew. */
export const convertShoppingCartToLocalCart = ({
  shoppingCarts,
}: {
  shoppingCarts: readonly Partial<CartSku>[]
}) =>
  attempt<ItemLine<ProductItem | undefined>[]>(
    'convertShoppingCartToLocalCart',
    () =>
      inTurn(shoppingCarts, async ({ sellerSkuID, quantity }) => {
        const { data: reply } = await apiService<ResponseEnvelope<{ items: ProductItem[] }>>({
          method: 'POST',
          url: API_ENDPOINTS.BASEAPI_PRODUCTS_PRODUCTDETAIL,
          params: { item_id: sellerSkuID },
        })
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

/** The lines alone, as they are compared and sent. */
export const cartSkuReducer = (cart?: Partial<Pick<ShoppingCart, 'skus'>>) =>
  cart?.skus?.map(({ guid, quantity }) => ({ guid, quantity }))
