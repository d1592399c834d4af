import { useEffect } from 'react'

import { isSameId } from '../../core/serverValues'
import type { Sku } from '../product/sku'
import type { ShoppingCart } from './cartModel'
import { useCartStore } from './cartStore'

type Priced = Pick<Sku, 'sellingPrice' | 'universalUnit'>

/**
 * What the cart charges for products whose listed price is out of date, by that listed price. The
 * list is not loaded again when the product leaves the cart.
 */
const newerPrices = new WeakMap<object, Priced>()
let isAsking = false

/** Either price may be out of date, so the cart is fetched again. */
async function fetchCart() {
  if (isAsking) return
  isAsking = true
  await useCartStore.getState().fetchCart()
  isAsking = false
}

/** A listed product, at the cart's price once it has been in the cart. */
export function useCartPrice<Product extends Sku>(product: Product): Product {
  const { guid, sellingPrice: listed } = product
  const known = ({ skus }: ShoppingCart): Priced | undefined =>
    skus.find((each) => isSameId(each.guid, guid)) ?? (listed && newerPrices.get(listed))
  const charged = useCartStore(({ localCart }) => known(localCart)?.sellingPrice)
  const weight = useCartStore(({ localCart }) => known(localCart)?.universalUnit)
  const isOther = Boolean(charged?.price) && Number(charged?.price) !== Number(listed?.price)

  useEffect(() => {
    if (!listed) return
    if (!isOther) return void newerPrices.delete(listed)
    if (!newerPrices.has(listed)) void fetchCart()
    newerPrices.set(listed, { sellingPrice: charged, universalUnit: weight })
  }, [charged, isOther, listed, weight])

  if (!isOther) return product
  return { ...product, sellingPrice: charged, universalUnit: weight ?? product.universalUnit }
}
