import type { CancelToken } from 'axios'
import { create } from 'zustand'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { deviceOs } from '../../platform/device'
import { onCustomerChange } from '../../state/customerChange'
import { signedInId, store } from '../../state/store'
import { stringsOf } from '../../state/strings'
import { fillText } from '../../strings/texts'
import { nameWithPack } from '../product/sku'
import { getSubstituteSkusBySellerSkuIds } from '../product/substitutes'
import {
  emptyCart,
  hasSameLines,
  withChange,
  withLine,
  type CartChanges,
  type CartSku,
  type CartSkuChange,
  type ShoppingCart,
} from './cartModel'
import { createCartSync, type CartServer, type ResetLine } from './cartSync'
import { getShoppingCart, postShoppingCart, putShoppingCart } from './shoppingCart'

export interface CartState {
  localCart: ShoppingCart
  /** Changes that wait to be sent. */
  batchSkus: CartChanges
  /** Changes are sent once the customer has made no other for this time, in ms. */
  debounceTime: number
  /** Changes are being saved, or are about to be. */
  isCartLoading: boolean
  /** The cart was fetched at least once, with or without success. */
  isInitial: boolean
  /** The last fetch of the cart failed. It is retried automatically. */
  isFetchFailed: boolean
  /** It is unknown whether the last changes were saved, so the amounts may not match the lines. */
  isInDoubt: boolean
  /** A request to empty the cart on this device, which `CartSyncWatcher` carries out. */
  isClearCart: boolean
  /** The checkout has removed a line and waits for the server. */
  isRequestDeleteItemFromCheckOut: boolean
  /**
   * The server has answered the checkout's removal, so the checkout must validate the cart again.
   */
  shouldReValidateOnCheckout: boolean
}

export interface CartStore extends CartState {
  /** Adds a change to the waiting ones. `changeCartLine` calls this together with `setSku`. */
  setBatchUpdateSkus: (change: CartSkuChange) => void
  clearBatchUpdateSkus: () => void
  /** Sends the waiting changes now. */
  postCart: (langId?: string) => void
  /** Fetches the server's cart. Resolves after success and failure alike; never rejects. */
  fetchCart: (langId?: string) => Promise<void>
  /** Replaces the server's cart with this one. */
  putCart: (
    cart: CartLines,
    langId?: string,
    cancelToken?: CancelToken,
  ) => ReturnType<typeof putShoppingCart>
  /**
   * True when both hold the same products in the same quantities. A missing cart counts as empty.
   */
  isCartsEqual: (a?: CartLines, b?: CartLines) => boolean
  setIsCartLoading: (isCartLoading: boolean) => void
  setIsClearCart: (isClearCart: boolean) => void
  setCart: (cart: ShoppingCart) => void
  clearCart: () => void
  setSkus: (skus: CartSku[]) => void
  /** Shows a line at its new quantity; 0 removes it. */
  setSku: (sku: CartSku) => void
  setRequestDeleteItemFromCheckOut: (isRequested: boolean) => void
  setShouldReValidateOnCheckout: (shouldReValidate: boolean) => void
  /** Sets the cart's owner and drops everything of the former customer. */
  setCustomer: (customerId?: number | string) => void
}

type CartLines = Pick<ShoppingCart, 'skus'>

export const createCartStore = (server: CartServer, onChangesLost: (lines: ResetLine[]) => void) =>
  create<CartStore>((set, get, cart) => {
    const sync = createCartSync({ cart, server, onChangesLost })

    return {
      localCart: emptyCart(),
      batchSkus: new Map(),
      debounceTime: deviceOs() === 'android' ? 500 : 800,
      isCartLoading: false,
      isInitial: false,
      isFetchFailed: false,
      isInDoubt: false,
      isClearCart: false,
      isRequestDeleteItemFromCheckOut: false,
      shouldReValidateOnCheckout: false,

      setBatchUpdateSkus: (change) => {
        set(({ batchSkus }) => ({ batchSkus: withChange(batchSkus, change) }))
        sync.sendSoon()
      },
      clearBatchUpdateSkus: () => set({ batchSkus: new Map() }),
      postCart: sync.sendNow,
      fetchCart: sync.fetch,
      putCart: async ({ skus }, langId, cancelToken) => {
        const unique = new Map([...skus].reverse().map((sku) => [String(sku.guid), sku]))
        const reply = await putShoppingCart({
          skus: [...unique.values()].reverse(),
          langId,
          cancelToken,
        })
        if (get().isRequestDeleteItemFromCheckOut) {
          set({ shouldReValidateOnCheckout: true, isRequestDeleteItemFromCheckOut: false })
        }
        return reply
      },
      isCartsEqual: (a, b) => hasSameLines(a?.skus ?? [], b?.skus ?? []),
      setIsCartLoading: (isCartLoading) => set({ isCartLoading }),
      setIsClearCart: (isClearCart) => set({ isClearCart }),
      setCart: (localCart) => set({ localCart }),
      clearCart: () => set({ localCart: emptyCart() }),
      setSkus: (skus) => set(({ localCart }) => ({ localCart: { ...localCart, skus } })),
      setSku: (sku) =>
        set(({ localCart }) => ({
          localCart: { ...localCart, skus: withLine(localCart.skus, sku) },
        })),
      setRequestDeleteItemFromCheckOut: (isRequestDeleteItemFromCheckOut) =>
        set({ isRequestDeleteItemFromCheckOut }),
      setShouldReValidateOnCheckout: (shouldReValidateOnCheckout) =>
        set({ shouldReValidateOnCheckout }),
      setCustomer: sync.serve,
    }
  })

const MOST_NAMES = 3
const READING_MS = 5000

function tellResetLines(lines: ResetLine[]) {
  const { notInCart, checkCartQuantity } = stringsOf(store.getState())
  const say = (text: string, named: ResetLine[]) => {
    const names = named.slice(0, MOST_NAMES).map(nameWithPack)
    const more = named.length > MOST_NAMES ? ' …' : ''
    return named.length > 0 ? [fillText(text, { products: names.join(', ') + more })] : []
  }
  const messages = [
    ...say(
      notInCart,
      lines.filter(({ quantity }) => quantity === 0),
    ),
    ...say(
      checkCartQuantity,
      lines.filter(({ quantity }) => quantity > 0),
    ),
  ]
  toast.tell(messages.join('\n'), 'warning', READING_MS)
}

/** The customer's cart on this device. Its changes are sent to the server automatically. */
export const useCartStore = createCartStore(
  { getShoppingCart, postShoppingCart, getSubstituteSkusBySellerSkuIds },
  tellResetLines,
)

onCustomerChange((customerId) => useCartStore.getState().setCustomer(customerId))
// Browsers may load this code only after the customer has signed in.
useCartStore.getState().setCustomer(signedInId())
