import { useRef, useState, type Dispatch } from 'react'

import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import type { ScreenNavigation } from '../../core/routes'
import { rememberCustomer } from '../../core/signedInCustomer'
import { timerAction } from '../../core/timers'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import { getCheckOutPayload } from '../../engagement/payloads'
import { Alert } from '../../platform/alert'
import { useStrings } from '../../state/strings'
import { useCartStore } from '../cart/cartStore'
import { knowPlacedOrders } from '../payments/knownOrders'
import { usePaymentStore } from '../payments/paymentStore'
import {
  checkTaxInvoice,
  hasTaxInvoiceErrors,
  type CheckoutAction,
  type CheckoutState,
} from './checkoutFlow'
import type { CreatedOrder, CreateOrderRequest } from './checkoutRecords'
import { usePostCreateOrder, useSaveTaxInvoice } from './checkoutServices'
import { findChange } from './lastLook'
import { placeOrder } from './placeOrder'
import { TAX_INVOICE_FIELDS } from './taxInvoiceForm'
import { useLostOrder } from './useLostOrder'
import type { Offer } from './useOffer'

const HISTORY_RELOAD_MS = 3000
const HAND_OVER_MS = 6000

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
  const [isStillHere] = useState(rememberCustomer)
  const { seeCart, leave, openOrderHistory } = useLostOrder({
    isOrderInDoubt,
    isStillHere,
    language,
    navigation,
  })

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
    dispatch({ type: 'orderRequested' })
    const outcome = await placeOrder({
      saveTaxInvoice: wantsTaxInvoice ? taxInvoiceSave.mutate : undefined,
      async lookAgain() {
        const dialog = await findChange(offer)
        return dialog || !isStillHere() ? { kind: 'withheld', dialog } : undefined
      },
      createOrder: async () => (await creation.refetch()).data,
      seeCart,
    })
    dispatch({ type: 'orderEnded', outcome })
    // Another customer has signed in meanwhile, who did not place this order.
    if (!isStillHere()) return
    if (outcome.kind === 'created') {
      // Clear the cart here, since a failed fetch would keep the lines that were just ordered.
      useCartStore.getState().clearCart()
      void useCartStore.getState().fetchCart(language)
      knowPlacedOrders(outcome.orders)
      reportOrders(outcome.orders)
      // Runs even if the customer has left the checkout by then.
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
    leave,
    /** Opens the payment of the placed order, or the list of orders. */
    handOver(isPrePaid: boolean) {
      dispatch({ type: 'dialogClosed' })
      void useCartStore.getState().fetchCart(language)
      timerAction(() => navigation.navigate(isPrePaid ? 'Payment' : 'OrderHistory'), HAND_OVER_MS)
    },
  }
}
