import { useEffect } from 'react'

import { isSameId } from '../../core/serverValues'
import type { Sku } from '../product/sku'
import { useCartStore } from './cartStore'

/** Listed prices for which the cart was already fetched again. */
const fetchedFor = new WeakSet<object>()
let isAsking = false

/**
 * Called when a listed price differs from the cart's. Either may be out of date, so the cart is
 * fetched again.
 */
async function fetchCartOnceFor(listed: object) {
  if (fetchedFor.has(listed)) return
  fetchedFor.add(listed)
  if (isAsking) return
  isAsking = true
  await useCartStore.getState().fetchCart()
  isAsking = false
}

/** A listed product, at the cart's price while it is in the cart. */
export function useCartPrice<Product extends Sku>(product: Product): Product {
  const { guid, sellingPrice: listed } = product
  const line = (skus: Sku[]) => skus.find((each) => isSameId(each.guid, guid))
  const charged = useCartStore(({ localCart }) => line(localCart.skus)?.sellingPrice)
  const weight = useCartStore(({ localCart }) => line(localCart.skus)?.universalUnit)
  const isOther = Boolean(charged?.price) && Number(charged?.price) !== Number(listed?.price)

  useEffect(() => {
    if (isOther && listed) void fetchCartOnceFor(listed)
  }, [isOther, listed])

  if (!isOther) return product
  return { ...product, sellingPrice: charged, universalUnit: weight ?? product.universalUnit }
}
