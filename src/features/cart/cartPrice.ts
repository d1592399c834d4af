import { useEffect } from 'react'

import { isSameId } from '../../core/serverValues'
import type { Sku } from '../product/sku'
import type { ShoppingCart } from './cartModel'
import { useCartStore } from './cartStore'

type Priced = Pick<Sku, 'sellingPrice' | 'universalUnit'>

/** What the cart charged when a listed price was first shown, by that listed price. */
const formerPrices = new WeakMap<object, object | undefined>()

/**
 * What the cart has charged since then, where that differs. The list is not loaded again when the
 * product leaves the cart.
 */
const newerPrices = new WeakMap<object, Priced>()
let isAsking = false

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
    if (!isOther) newerPrices.delete(listed)
    if (!formerPrices.has(listed)) {
      formerPrices.set(listed, charged)
      // Either price may be out of date.
      if (isOther) void fetchCart()
    } else if (isOther && charged !== formerPrices.get(listed)) {
      newerPrices.set(listed, { sellingPrice: charged, universalUnit: weight })
    }
  }, [charged, isOther, listed, weight])

  if (!isOther) return product
  return { ...product, sellingPrice: charged, universalUnit: weight ?? product.universalUnit }
}
