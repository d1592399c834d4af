import { useRef, type Dispatch } from 'react'

import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import { answered, isFailure } from '../../core/requests'
import type { ScreenNavigation } from '../../core/routes'
import { timerAction, withinLimit } from '../../core/timers'
import { isSameId } from '../../core/values'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import { getCheckOutPayload } from '../../engagement/payloads'
import { Alert } from '../../platform/alert'
import { signedInId } from '../../state/store'
import { useStrings } from '../../state/strings'
import { useCartStore } from '../cart/cartStore'
import { getLatestOrderService } from '../payments/orders/orders'
import { usePaymentStore } from '../payments/paymentStore'
import {
  checkTaxInvoice,
  hasNewTotal,
  hasTaxInvoiceErrors,
  type CheckoutAction,
  type CheckoutState,
} from './checkoutFlow'
import type { CreatedOrder, CreateOrderRequest } from './checkoutRecords'
import {
  LAST_LOOK_MS,
  usePostCreateOrder,
  useSaveTaxInvoice,
  validateShoppingCart,
} from './checkoutServices'
import { TAX_INVOICE_FIELDS } from './constants'
import { placeOrder, type CartFate } from './placeOrder'
import type { Offer } from './useOffer'

const HISTORY_RELOAD_MS = 3000
const HAND_OVER_MS = 6000

/** True when the server's cart came and holds nothing. */
async function isServerCartEmpty(language: string) {
  const customerId = signedInId()
  await useCartStore.getState().fetchCart(language)
  const { isFetchFailed, localCart } = useCartStore.getState()
  // The cart of a customer whose session has ended is empty too, and says nothing.
  return signedInId() === customerId && !isFetchFailed && localCart.skus.length === 0
}

/**
 * The newest order, or null before the first one; nothing when nobody can tell. Nobody waits long for
 * it, and what comes later may name the very order that is being placed.
 */
async function newestOrder() {
  const reply = answered(await withinLimit(getLatestOrderService(), LAST_LOOK_MS))
  return Array.isArray(reply?.records) ? (reply.records.at(0)?.guid ?? null) : undefined
}

function reportOrders(orders: CreatedOrder[]) {
  for (const { guid, summary, skus = [], deliveryTimeSlot, boxType, buyerRemark } of orders) {
    FirebaseAnalytics.logBeginCheckout(
      getCheckOutPayload({
        poId: guid,
        totalValue: summary?.grandTotal,
        vat: summary?.vatTotal,
        shippingCost: summary?.shippingCost,
        coupon: summary?.promoCode,
        items: skus,
        deliveryTimeSlot,
        boxType,
        note: buyerRemark,
        serviceFee: summary?.serviceFee?.totalExVat,
      }),
    )
  }
  MoEngageEventTracker.checkoutCompleted({ orders })
}

interface OrderParts {
  taxInvoice: CheckoutState['taxInvoice']
  dispatch: Dispatch<CheckoutAction>
  offer: Offer
  isOrderInDoubt: boolean
  canConfirm: boolean
  body: CreateOrderRequest
  navigation: ScreenNavigation<'ConfirmOrder'>
}

/** Places the order, once, and leads on from it. */
export function useOrder({
  taxInvoice,
  dispatch,
  offer: { user, choices, validation },
  isOrderInDoubt,
  canConfirm,
  body,
  navigation,
}: OrderParts) {
  const strings = useStrings()
  const { language } = choices
  const wantsTaxInvoice = Boolean(user.is_show_company && taxInvoice.isChecked)
  const taxFields = useFocusOrder(TAX_INVOICE_FIELDS)
  const taxInvoiceSave = useSaveTaxInvoice(wantsTaxInvoice, taxInvoice)
  const creation = usePostCreateOrder({ ...body, language })
  const isOrdering = useRef(false)
  /** The newest order from before the first press that is still open. */
  const formerOrder = useRef<string | null>(undefined)

  function openOrderHistory() {
    usePaymentStore.getState().setHaveUpdate(true)
    navigation.navigate('OrderHistory')
  }

  /** True for an order that the customer has not had before; nothing when nobody can tell. */
  async function hasNewOrder() {
    const newest = await newestOrder()
    return newest === undefined ? undefined : newest !== null && newest !== formerOrder.current
  }

  /** Somebody else may have emptied the cart, so the orders themselves are looked at, too. */
  async function seeCart(): Promise<CartFate> {
    if (!(await isServerCartEmpty(language))) return undefined
    const isOrdered = await hasNewOrder()
    return isOrdered === undefined ? undefined : isOrdered ? 'ordered' : 'emptied'
  }

  /** Marks what is wrong with the tax details, and leads there. */
  function isTaxInvoiceComplete() {
    const checked = checkTaxInvoice(taxInvoice, strings)
    dispatch({ type: 'taxInvoiceChanged', taxInvoice: checked })
    if (!hasTaxInvoiceErrors(checked)) return true

    const { nameError: name, addressError: address, idError: id } = checked
    // The alert gives the focus back to the button first.
    const mend = () => void setTimeout(() => taxFields.focusFirst({ name, address, id }))
    Alert.alert('', strings.taxInvoiceIncomplete, [{ text: 'OK', onPress: mend }])
    return false
  }

  async function confirm() {
    if (!canConfirm || isOrdering.current) return
    if (wantsTaxInvoice && !isTaxInvoiceComplete()) return

    isOrdering.current = true
    const customerId = signedInId()
    dispatch({ type: 'orderRequested' })
    const outcome = await placeOrder({
      saveTaxInvoice: wantsTaxInvoice ? taxInvoiceSave.mutate : undefined,
      async hasNewTotal() {
        const [now, newest] = await Promise.all([validateShoppingCart(choices), newestOrder()])
        if (!isOrderInDoubt) formerOrder.current = newest
        // Whoever has signed in meanwhile must not get this order.
        if (!isSameId(signedInId(), customerId)) return true
        return !isFailure(now) && hasNewTotal(validation.result, now)
      },
      createOrder: async () => (await creation.refetch()).data,
      seeCart,
    })
    dispatch({ type: 'orderEnded', outcome })
    // Whoever is signed in by now has ordered nothing.
    if (!isSameId(signedInId(), customerId)) return
    if (outcome.kind === 'created') {
      // A failed fetch keeps the lines that are there, and these have been ordered.
      useCartStore.getState().clearCart()
      void useCartStore.getState().fetchCart(language)
      reportOrders(outcome.orders)
      // Also when the customer has left the checkout by then.
      timerAction(() => usePaymentStore.getState().setHaveUpdate(true), HISTORY_RELOAD_MS)
    } else if (outcome.kind === 'found') {
      openOrderHistory()
    } else {
      isOrdering.current = false
    }
  }

  return {
    taxFields,
    isTaxInvoiceSaving: taxInvoiceSave.isLoading,
    confirm: () => void confirm(),
    /** There is nothing left to order. */
    async leave() {
      if (isOrderInDoubt && (await hasNewOrder()) !== false) openOrderHistory()
      else navigation.navigate('Cart')
    },
    /** From the placed order to its payment, or to the list of orders. */
    handOver(isPrePaid: boolean) {
      dispatch({ type: 'dialogClosed' })
      void useCartStore.getState().fetchCart(language)
      timerAction(() => navigation.navigate(isPrePaid ? 'Payment' : 'OrderHistory'), HAND_OVER_MS)
    },
  }
}
