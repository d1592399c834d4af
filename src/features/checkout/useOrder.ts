import { useEffect, useEffectEvent, useRef, type Dispatch } from 'react'

import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import { answered } from '../../core/requests'
import type { ScreenNavigation } from '../../core/routes'
import { isSameId } from '../../core/serverValues'
import { pause, timerAction, withinLimit } from '../../core/timers'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import { getCheckOutPayload } from '../../engagement/payloads'
import { Alert } from '../../platform/alert'
import { signedInId, store } from '../../state/store'
import { useStrings } from '../../state/strings'
import { useCartStore } from '../cart/cartStore'
import { getLatestOrderService } from '../payments/orders/orders'
import { usePaymentStore } from '../payments/paymentStore'
import {
  checkTaxInvoice,
  hasTaxInvoiceErrors,
  type CheckoutAction,
  type CheckoutState,
} from './checkoutFlow'
import type { CreatedOrder, CreateOrderRequest } from './checkoutRecords'
import { LAST_LOOK_MS, usePostCreateOrder, useSaveTaxInvoice } from './checkoutServices'
import { findChange } from './lastLook'
import { placeOrder, type CartFate } from './placeOrder'
import { TAX_INVOICE_FIELDS } from './taxInvoiceForm'
import type { Offer } from './useOffer'

const HISTORY_RELOAD_MS = 3000
const HAND_OVER_MS = 6000

/** True when the server's cart was fetched and is empty. */
async function isServerCartEmpty(language: string) {
  const customerId = signedInId()
  await useCartStore.getState().fetchCart(language)
  const { isFetchFailed, localCart } = useCartStore.getState()
  // The cart also becomes empty when the session ends, so check that the same customer is signed
  // in.
  return signedInId() === customerId && !isFetchFailed && localCart.skus.length === 0
}

/**
 * The guid of the newest order, null before the first order, or undefined when it is unknown. Has a
 * short time limit, since a late reply could already contain the order that is being placed.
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

/** Places the order, only once, and then opens the next screen. */
export function useOrder({
  taxInvoice,
  dispatch,
  offer,
  isOrderInDoubt,
  canConfirm,
  body,
  navigation,
}: OrderParts) {
  const strings = useStrings()
  const { user } = offer
  const { language } = offer.choices
  const wantsTaxInvoice = Boolean(user.is_show_company && taxInvoice.isChecked)
  const taxFields = useFocusOrder(TAX_INVOICE_FIELDS)
  const taxInvoiceSave = useSaveTaxInvoice(wantsTaxInvoice, taxInvoice)
  const creation = usePostCreateOrder({ ...body, language })
  const isOrdering = useRef(false)
  /** The newest order when the checkout opened. A newer one may be from another device. */
  const formerOrder = useRef<string | null>(undefined)
  useEffect(() => {
    void newestOrder().then((guid) => (formerOrder.current = guid))
  }, [])

  function openOrderHistory() {
    usePaymentStore.getState().setHaveUpdate(true)
    navigation.navigate('OrderHistory')
  }

  /**
   * True when there is an order that is newer than `formerOrder`, or undefined when this is
   * unknown.
   */
  async function hasNewOrder() {
    const look = async () => {
      const newest = await newestOrder()
      return newest === undefined ? undefined : newest !== null && newest !== formerOrder.current
    }
    const isNew = await look()
    if (isNew !== false) return isNew
    // The list of orders may be a moment behind.
    await pause(HISTORY_RELOAD_MS)
    return look()
  }

  /**
   * Checks whether the cart has become an order. An empty cart is not enough, since another device
   * may have emptied it: there must be a new order, too.
   */
  async function seeCart(): Promise<CartFate> {
    if (!(await isServerCartEmpty(language))) return undefined
    const isOrdered = await hasNewOrder()
    return isOrdered === undefined ? undefined : isOrdered ? 'ordered' : 'emptied'
  }

  /** Checks the tax details. Marks wrong fields and moves the focus to the first of them. */
  function isTaxInvoiceComplete() {
    const checked = checkTaxInvoice(taxInvoice, strings)
    dispatch({ type: 'taxInvoiceChanged', taxInvoice: checked })
    if (!hasTaxInvoiceErrors(checked)) return true

    const { nameError: name, addressError: address, idError: id } = checked
    // The timeout lets the alert first return the focus to the button.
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
      async lookAgain() {
        const dialog = await findChange(offer)
        // Another customer may have signed in meanwhile.
        const isSameCustomer = isSameId(signedInId(), customerId)
        return dialog || !isSameCustomer ? { kind: 'withheld', dialog } : undefined
      },
      createOrder: async () => (await creation.refetch()).data,
      seeCart,
    })
    dispatch({ type: 'orderEnded', outcome })
    // Another customer has signed in meanwhile, who did not place this order.
    if (!isSameId(signedInId(), customerId)) return
    if (outcome.kind === 'created') {
      // Clear the cart here, since a failed fetch would keep the lines that were just ordered.
      useCartStore.getState().clearCart()
      void useCartStore.getState().fetchCart(language)
      reportOrders(outcome.orders)
      // Runs even if the customer has left the checkout by then.
      timerAction(() => usePaymentStore.getState().setHaveUpdate(true), HISTORY_RELOAD_MS)
    } else if (outcome.kind === 'found') {
      openOrderHistory()
    } else {
      isOrdering.current = false
    }
  }

  /**
   * Leaves the checkout when there is nothing to order: to the list of orders if the cart may have
   * become an order, else to the cart.
   */
  async function leave() {
    const customerId = signedInId()
    const isPerhapsOrdered = isOrderInDoubt && (await hasNewOrder()) !== false
    if (!isSameId(signedInId(), customerId)) return
    if (isPerhapsOrdered) openOrderHistory()
    // The customer may have gone on to another screen meanwhile.
    else if (navigation.isFocused()) navigation.navigate('Cart')
  }

  // A lost order is looked for also after the customer has gone back: the cart would only say that
  // it is empty.
  const seekLostOrder = useEffectEvent(() => {
    if (!isOrderInDoubt) return
    const customerId = signedInId()
    const stop = useCartStore.subscribe(({ isFetchFailed, localCart }) => {
      if (isFetchFailed) return
      stop()
      const isAtCart = store.getState().nav.routeName === 'Cart'
      const isSameCustomer = isSameId(signedInId(), customerId)
      if (isAtCart && isSameCustomer && localCart.skus.length === 0) void leave()
    })
  })
  useEffect(() => () => seekLostOrder(), [])

  return {
    taxFields,
    isTaxInvoiceSaving: taxInvoiceSave.isLoading,
    confirm: () => void confirm(),
    leave,
    /** Opens the payment of the placed order, or the list of orders. */
    handOver(isPrePaid: boolean) {
      dispatch({ type: 'dialogClosed' })
      void useCartStore.getState().fetchCart(language)
      timerAction(() => navigation.navigate(isPrePaid ? 'Payment' : 'OrderHistory'), HAND_OVER_MS)
    },
  }
}
