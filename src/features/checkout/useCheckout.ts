import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useReducer, useRef } from 'react'

import { REFUND_POLICY_URI } from '../../core/config'
import { handleOpenUrl } from '../../core/openUrl'
import type { ScreenProps } from '../../core/routes'
import { useReturn } from '../../core/useReturn'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { FirebaseAnalyticsEventTypes } from '../../engagement/events'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import { useHardwareBack } from '../../platform/hardwareBack'
import { useStrings } from '../../state/strings'
import { hasSameLines } from '../cart/cartModel'
import { useCartStore } from '../cart/cartStore'
import {
  checkoutReducer,
  deriveCheckout,
  initialCheckout,
  neededSlots,
  type CheckoutAction,
} from './checkoutFlow'
import type { DeliveryDate, DeliveryTimeSlot } from './checkoutRecords'
import type { ChosenBox, ChosenSlots } from './deliveryChoices'
import type { TaxInvoiceForm } from './taxInvoiceForm'
import { useOffer } from './useOffer'
import { useOrder } from './useOrder'
import { useWithdrawnChoices } from './useWithdrawnChoices'

const log = (name: keyof typeof FirebaseAnalyticsEventTypes) =>
  FirebaseAnalytics.logActivityByAction(FirebaseAnalyticsEventTypes[name])

/**
 * The state and actions of the checkout: the customer's choices, the server's replies to them, and
 * the order.
 */
export function useCheckout({ navigation, route }: ScreenProps<'ConfirmOrder'>) {
  const strings = useStrings()
  const isFocused = useIsFocused()
  const { promoCode: handedCode } = route.params
  const [state, dispatch] = useReducer(checkoutReducer, initialCheckout)
  const offer = useOffer(state)
  const { user, date, slots, timeSlots, validation } = offer
  const { addresses, isCustomerLoading, isDeliveryRefused, isPinMissing } = offer
  const { validateAgain, loadTimes, askAgain, askForMissing } = offer

  const cartSkus = useCartStore((cart) => cart.localCart.skus)
  const isCartKnown = useCartStore((cart) => cart.isInitial)
  const isCartChanging = useCartStore(
    (cart) =>
      cart.isCartLoading || cart.isRequestDeleteItemFromCheckOut || cart.shouldReValidateOnCheckout,
  )
  const shouldValidateAgain = useCartStore((cart) => cart.shouldReValidateOnCheckout)

  const derived = deriveCheckout(
    { ...state, date, slots },
    {
      timeSlots: timeSlots.data,
      validation,
      address: addresses.error ? 'addressMissing' : isPinMissing ? 'pinMissing' : undefined,
      isSettling: isCartChanging || isCustomerLoading,
    },
  )
  const ordering = useOrder({
    ...derived,
    taxInvoice: state.taxInvoice,
    isOrderInDoubt: state.isOrderInDoubt,
    offer,
    dispatch,
    navigation,
  })

  useWithdrawnChoices(state, offer)

  /** Takes a choice. What is missing is asked for again, so that the customer finds it when they order. */
  function choose(choice: CheckoutAction) {
    dispatch(choice)
    askForMissing()
  }

  const removePromoCode = () => dispatch({ type: 'promoCodeRemoved' })

  /** Closes a dialog and runs the action of its button. */
  function closeDialog() {
    const { dialog } = state
    const then = dialog?.kind === 'notice' ? dialog.then : undefined
    dispatch({ type: 'dialogClosed' })
    if (then === 'removePromoCode') removePromoCode()
    if (then === 'askAgain' || dialog?.kind === 'outOfStock') askAgain()
  }

  const reportCheckout = useEffectEvent(() =>
    MoEngageEventTracker.beingCheckout(useCartStore.getState().localCart),
  )
  useEffect(() => reportCheckout(), [])

  const { isUserFresh } = offer
  const usesBasket = user.use_basket
  useEffect(() => {
    if (isUserFresh) dispatch({ type: 'customerKnown', usesBasket })
  }, [isUserFresh, usesBasket])

  // Clears the route's param after reading it. Otherwise a removed promo code would come back the
  // next time the screen gets focus.
  const takePromoCode = useEffectEvent((promoCode: string) => {
    dispatch({ type: 'promoCodeSubmitted', promoCode })
    if (promoCode === state.promoCode) validateAgain()
    navigation.setParams({ promoCode: '' })
  })
  useEffect(() => {
    if (isFocused && handedCode) takePromoCode(handedCode)
  }, [isFocused, handedCode])

  const takeValidation = useEffectEvent(() => {
    const isSettled = !validation.isLoading && !validation.isFailed
    const isSlotDropped = isSettled && neededSlots(slots, validation.result) !== slots
    dispatch({ type: 'validationChanged', validation })
    if (isSlotDropped) void timeSlots.mutate()
  })
  useEffect(() => {
    takeValidation()
  }, [validation.result, validation.isFailed, validation.isLoading, state.promoReport])

  const offered = timeSlots.isLoading ? undefined : timeSlots.data
  const hasNoDelivery =
    offered !== undefined &&
    offered !== null &&
    !offered.timeSlots?.length &&
    !offered.coldChainTimeSlots?.length
  const isCartEmpty = isCartKnown && cartSkus.length === 0
  const followCart = useEffectEvent(() => {
    if (shouldValidateAgain) {
      validateAgain()
      useCartStore.getState().setShouldReValidateOnCheckout(false)
    } else if (state.order === 'open' && (isCartEmpty || hasNoDelivery)) {
      void ordering.leave()
    } else if (state.order === 'open' && isDeliveryRefused) {
      // The cart tells why the customer cannot order, and what to do.
      navigation.navigate('Cart')
    }
  })
  useEffect(() => {
    if (isFocused) followCart()
  }, [isFocused, shouldValidateAgain, isCartEmpty, hasNoDelivery, isDeliveryRefused, state.order])

  const linesHere = useRef(cartSkus)
  const isAtAddresses = useRef(false)
  useReturn(() => {
    // The customer may have changed the cart on another screen while this one stayed open, and
    // another device the address.
    if (isAtAddresses.current || !hasSameLines(linesHere.current, cartSkus)) askAgain()
    else askForMissing()
    isAtAddresses.current = false
  })
  useEffect(() => {
    if (isFocused) linesHere.current = cartSkus
  }, [isFocused, cartSkus])

  useHardwareBack(() => {
    if (state.order === 'open') navigation.navigate('Cart')
    return true
  }, isFocused)

  return {
    ...state,
    ...offer,
    ...derived,
    ...ordering,
    strings,
    address: {
      isLoading: addresses.isLoading,
      onTryAgain: addresses.error && askForMissing,
    },
    isZoneS: String(user.info?.area_code).toUpperCase() === 'S',

    chooseDate(chosen: DeliveryDate) {
      log('select_delivery_date')
      if (chosen.date === date?.date && timeSlots.error) loadTimes()
      choose({ type: 'dateChosen', date: chosen })
    },
    chooseSlot(kind: keyof ChosenSlots, slot: DeliveryTimeSlot) {
      log('select_delivery_time')
      choose({ type: 'slotChosen', kind, slot })
    },
    chooseBox(chosen: ChosenBox) {
      log('select_packaging_type')
      choose({ type: 'boxChosen', box: chosen })
    },
    editRemark() {
      log('input_form_order_remark')
      dispatch({ type: 'dialogOpened', dialog: { kind: 'remark' } })
    },
    saveRemark: (remark: string) => choose({ type: 'remarkSaved', remark }),
    changeTaxInvoice: (changes: Partial<TaxInvoiceForm>) =>
      dispatch({ type: 'taxInvoiceChanged', taxInvoice: changes }),
    changeAddress() {
      isAtAddresses.current = true
      navigation.navigate('AccountAddress', { isFromConfirmOrder: true })
    },
    openMap: () => navigation.navigate('PinLocation'),
    openRefundPolicy() {
      log('select_link_return_and_refund_policy')
      void handleOpenUrl(REFUND_POLICY_URI)
    },
    openPromoCodes() {
      log('input_form_promo_code')
      dispatch({ type: 'promoNoticeClosed' })
      navigation.navigate('PromoCode')
    },
    removePromoCode,
    closePromoNotice: () => dispatch({ type: 'promoNoticeClosed' }),
    closeDialog,
    reviewCart() {
      dispatch({ type: 'dialogClosed' })
      navigation.navigate('Cart')
    },
    verifyAccount() {
      dispatch({ type: 'dialogClosed' })
      navigation.navigate('AccountVerification')
    },
    reloadCart() {
      dispatch({ type: 'dialogClosed' })
      navigation.goBack()
    },
  }
}

export type Checkout = ReturnType<typeof useCheckout>
