import { say } from '../../platform/say'
import type { Sku } from '../product/sku'
import { changedQuantity, quantityIn, type CartSkuChange } from './cartModel'
import { useCartStore } from './cartStore'

/**
 * Changes how much of a product is in the cart: at once for the customer, and on the server as soon
 * as they pause.
 */
export function changeCartLine(sku: Sku, change: Pick<CartSkuChange, 'action' | 'quantity'>) {
  const { guid } = sku
  if (!guid) return
  const { localCart, setSku, setBatchUpdateSkus } = useCartStore.getState()
  const quantity = changedQuantity(quantityIn(localCart.skus, guid), change)
  setSku({ ...sku, guid, quantity })
  setBatchUpdateSkus({ guid, action: change.action, quantity: change.quantity })
  say([sku.name, sku.sellingSize, quantity].join(', '))
}
