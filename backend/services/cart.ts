import type { CartSkuChange } from '../../src/features/cart/cartModel'
import { languageOf, serviceFault, signedIn, type BackEndApp, type BackEndContext } from '../app'
import { cartOf, changeCart, priceCart } from '../cart'
import { productByGuid, skuRecord } from '../catalogue'
import type { World } from '../world'

/** The cart changes in a request's body. One invalid change refuses them all. */
async function changesOf(c: BackEndContext): Promise<CartSkuChange[]> {
  const body: unknown = await c.req.json().catch(() => undefined)
  const skus = typeof body === 'object' && body !== null && 'skus' in body ? body.skus : undefined
  if (Array.isArray(skus) && skus.every(isChange)) return skus
  throw serviceFault(400, 'INVALID_CART_CHANGE', 'These changes cannot be made')
}

function isChange(change: Partial<CartSkuChange> | null): change is CartSkuChange {
  return (
    typeof change?.guid === 'string' &&
    Number.isSafeInteger(change.quantity) &&
    Number(change.quantity) >= 0 &&
    ['ADD', 'REMOVE', 'REPLACE'].includes(change.action ?? '')
  )
}

/** The shopping cart of each customer. Its validation belongs to the checkout. */
export function cartRoutes(app: BackEndApp, world: World) {
  const address = '/api/order/shopping-cart'
  const pricedCart = (c: BackEndContext) => priceCart(c, world, cartOf(world, signedIn(c)))

  app.get(address, (c) => c.json(pricedCart(c)))

  app.post(address, async (c) => {
    const customer = signedIn(c)
    const changes = await changesOf(c)
    changeCart(world, customer, changes)
    const cart = pricedCart(c)
    // The app shows the last promotion of the list, so the one of the product just changed goes
    // last.
    const touched = productByGuid(world, changes.at(-1)?.guid ?? '')?.promotion
    cart.promotion.promotions?.sort(
      (a, b) => Number(a.guid === touched) - Number(b.guid === touched),
    )
    return c.json({ code: 'SUCCESS', data: cart })
  })

  /** Replaces the whole cart. */
  app.put(address, async (c) => {
    const customer = signedIn(c)
    const { skus = [] } = await c.req.json<{ skus?: Omit<CartSkuChange, 'action'>[] }>()
    const lines = skus.map((line) => ({ ...line, action: 'REPLACE' as const }))
    if (!lines.every(isChange)) {
      throw serviceFault(400, 'INVALID_CART', 'These products cannot be put into a cart')
    }
    world.carts.delete(customer.record.user_id)
    changeCart(world, customer, lines)
    return c.json(pricedCart(c))
  })

  app.delete(`${address}/skus/:guid`, (c) => {
    changeCart(world, signedIn(c), [{ action: 'REPLACE', guid: c.req.param('guid'), quantity: 0 }])
    return c.json(pricedCart(c))
  })

  /** Without a product's guid, this removes all products. */
  app.delete(`${address}/skus/`, (c) => {
    world.carts.delete(signedIn(c).record.user_id)
    return c.json(pricedCart(c))
  })

  /** Recommends more products from the categories that the cart has products of. */
  app.get(`${address}/recommendations`, (c) => {
    const held = cartOf(world, signedIn(c)).flatMap(({ guid }) => productByGuid(world, guid) ?? [])
    const shelves = new Set(held.map(({ category }) => category.parent ?? category))
    const records = world.products
      .filter(({ category, stock }) => shelves.has(category.parent ?? category) && stock !== 0)
      .filter(({ name }) => !held.some((product) => product.name.en === name.en))
      .filter(
        (product, index, all) => all.findIndex(({ name }) => name.en === product.name.en) === index,
      )
      .slice(0, 12)
      .map((product) => skuRecord(c, world, product))
    return c.json({
      guid: 'cart-recommendation',
      name: languageOf(c) === 'th' ? 'สินค้าที่คุณอาจสนใจ' : 'You may also like',
      modelName: 'goes-with-cart',
      sku: { records, totalRecord: records.length },
    })
  })
}
