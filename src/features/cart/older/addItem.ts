import { toast } from '../../../components/Shared/dialogs/toastStore'
import { isSameId } from '../../../core/serverValues'
import { logEventWithParam } from '../../../engagement/socialEvents'
import { addToCartDirect } from '../../../state/carts'
import type { ProductItem } from '../../../state/productItem'
import { store } from '../../../state/store'
import { stringsOf } from '../../../state/strings'
import { buyerOf, isProductNotSelling } from '../../product/selling'
import { stockState, type Sku } from '../../product/sku'
import { getSkuBySellerSkuId } from '../../product/substitutes'
import { quantityIn } from '../cartModel'
import { useCartStore } from '../cartStore'
import { changeCartLine } from '../changeCartLine'

const signedIn = () => store.getState().auths.authModel.data

/**
 * Adds one unit of a base API product to both carts: the older cart, which the older lists and
 * badges show, and the shopping cart, which the customer can order.
 */
export async function addItem(item: ProductItem) {
  const customer = signedIn()
  store.dispatch(addToCartDirect({ item, quantity: 1 }))
  logEventWithParam('Add to cart', { item_id: String(item.item_id) })
  if (customer.is_not_in_area) return

  const sku = await getSkuBySellerSkuId({
    sellerSkuId: item.item_id,
    lang: store.getState().settings.langId,
  })
  if (!isSameId(signedIn().user_id, customer.user_id)) return
  const refusal = whyNotSold(sku)
  if (sku && !refusal) changeCartLine(sku, { action: 'ADD', quantity: 1 })

  if (refusal) toast.tell(refusal, 'error')
  else toast.tell(stringsOf(store.getState()).substitute.toast.added)
}

function whyNotSold(sku?: Sku) {
  const strings = stringsOf(store.getState())
  if (!sku || isProductNotSelling({ sku, ...buyerOf(signedIn()) })) return strings.error
  const { isOutOfStock, isAtLimit } = stockState(
    sku,
    quantityIn(useCartStore.getState().localCart.skus, sku.guid),
  )
  return isOutOfStock || isAtLimit ? strings.out_of_stock : undefined
}
