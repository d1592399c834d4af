import { say } from '../../platform/say'
import { store } from '../../state/store'
import { stringsOf } from '../../state/strings'
import { fillText } from '../../strings/texts'
import { nameWithPack, type Sku } from '../product/sku'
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
  const before = quantityIn(localCart.skus, guid)
  const quantity = changedQuantity(before, change)
  setSku({ ...sku, guid, quantity })
  setBatchUpdateSkus({ guid, action: change.action, quantity: change.quantity })
  // A quantity field that is only left reports its quantity, too.
  if (quantity !== before) sayQuantity(sku, quantity)
}

function sayQuantity(sku: Sku, quantity: number) {
  const strings = stringsOf(store.getState())
  const products = nameWithPack(sku)
  say(
    quantity > 0
      ? `${products}, ${strings.quantity} ${quantity}`
      : fillText(strings.notInCart, { products }),
  )
}
