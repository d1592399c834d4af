import { useEffect } from 'react'

import { isSameId } from '../../core/values'
import type { Sku } from '../product/sku'
import { useCartStore } from './cartStore'

/** The prices of lists that the cart has been compared with. */
const compared = new WeakSet<object>()
let isAsking = false

/** One of the two is old, and nobody here knows which: the cart is asked once, and then it is right. */
async function compare(listed: object) {
  if (compared.has(listed)) return
  compared.add(listed)
  if (isAsking) return
  isAsking = true
  await useCartStore.getState().fetchCart()
  isAsking = false
}

/** A product of a list, at the price that the cart charges while the product is in there. */
export function useCartPrice<Product extends Sku>(product: Product): Product {
  const { guid, sellingPrice: listed } = product
  const line = (skus: Sku[]) => skus.find((each) => isSameId(each.guid, guid))
  const charged = useCartStore(({ localCart }) => line(localCart.skus)?.sellingPrice)
  const weight = useCartStore(({ localCart }) => line(localCart.skus)?.universalUnit)
  const isOther = Boolean(charged?.price) && Number(charged?.price) !== Number(listed?.price)

  useEffect(() => {
    if (isOther && listed) void compare(listed)
  }, [isOther, listed])

  if (!isOther) return product
  return { ...product, sellingPrice: charged, universalUnit: weight ?? product.universalUnit }
}
