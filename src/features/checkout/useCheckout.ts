import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useReducer, useRef } from 'react'

import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import { REFUND_POLICY_URI } from '../../core/config'
import { dateTime } from '../../core/dates'
import { listOf } from '../../core/lists'
import { handleOpenUrl } from '../../core/openUrl'
import { isFailure } from '../../core/requests'
import type { ScreenProps } from '../../core/routes'
import { timerAction } from '../../core/timers'
import { useReturn, useReturnToApp } from '../../core/useReturn'
import { isSameId } from '../../core/values'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { FirebaseAnalyticsEventTypes } from '../../engagement/events'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import { getCheckOutPayload } from '../../engagement/payloads'
import { Alert } from '../../platform/alert'
import { useHardwareBack } from '../../platform/hardwareBack'
import { signedInId, useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import { hasSameLines } from '../cart/cartModel'
import { useCartStore } from '../cart/cartStore'
import { usePaymentStore } from '../payments/paymentStore'
import {
  checkoutReducer,
  checkTaxInvoice,
  deriveCheckout,
  freeDate,
  freeSlots,
  hasFullDelivery,
  hasNewTotal,
  hasTaxInvoiceErrors,
  initialCheckout,
  neededSlots,
} from './checkoutFlow'
import {
  useGetCustomMessage,
  useGetDeliveryAddressList,
  useGetDeliveryDates,
  useGetDeliveryTimeSlots,
  useGetPrivatePriceValidate,
  useGetUserAuth,
  usePostCreateOrder,
  useSaveTaxInvoice,
  useValidateShoppingCart,
  validateShoppingCart,
} from './checkoutServices'
import {
  TAX_INVOICE_FIELDS,
  type ChosenBox,
  type ChosenSlots,
  type TaxInvoiceForm,
} from './constants'
import { placeOrder } from './placeOrder'
import type { CreatedOrder, DeliveryDate, DeliveryTimeSlot } from './records'

const HISTORY_RELOAD_MS = 3000
const HAND_OVER_MS = 6000
/** So long a customer may be away and find prices and delivery times as they were. */
const OFFER_MS = 10 * 60_000

const log = (name: keyof typeof FirebaseAnalyticsEventTypes) =>
  FirebaseAnalytics.logActivityByAction(FirebaseAnalyticsEventTypes[name])

/** True when the server's cart came and holds nothing. */
async function isServerCartEmpty(language: string) {
  const customerId = signedInId()
  await useCartStore.getState().fetchCart(language)
  const { isFetchFailed, localCart } = useCartStore.getState()
  // The cart of a customer whose session has ended is empty too, and says nothing.
  return signedInId() === customerId && !isFetchFailed && localCart.skus.length === 0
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

/** The checkout of one visit: the choices, the server's answers to them, and what can be done. */
export function useCheckout({ navigation, route }: ScreenProps<'ConfirmOrder'>) {
  const strings = useStrings()
  const language = useLanguage()
  const isFocused = useIsFocused()
  const { promoCode: handedCode } = route.params
  const [state, dispatch] = useReducer(checkoutReducer, initialCheckout)
  const { box, taxInvoice } = state

  const signedIn = useAppSelector(({ auths }) => auths.authModel.data)
  const userReply = useGetUserAuth()
  // Until there is a fresh record, and without one, that of the sign-in is good enough.
  const user = userReply.data?.data ?? signedIn

  const addresses = useGetDeliveryAddressList(true, { language })
  const dates = useGetDeliveryDates()
  const date = freeDate(state.date, dates.data)
  const timeSlots = useGetDeliveryTimeSlots(Boolean(date), { deliveryDate: date?.date })
  const slots = freeSlots(state.slots, timeSlots.data)
  const choices = {
    promoCode: state.promoCode,
    deliveryTimeslot: slots.normal,
    coldChainDeliveryTimeslot: slots.coldChain,
    language,
    boxType: box.type,
  }
  const isDeliveryChosen = Boolean((slots.normal || slots.coldChain) && box.type)
  const request = useValidateShoppingCart(isDeliveryChosen, choices)
  const validation = {
    result: request.data,
    isLoading: request.isLoading,
    isFailed: request.error !== undefined,
  }
  const message = useGetCustomMessage().data
  const privatePrice = useGetPrivatePriceValidate({
    buyerId: user.user_id,
    deliveryDate: date?.date,
  })

  const cartSkus = useCartStore((cart) => cart.localCart.skus)
  const isCartKnown = useCartStore((cart) => cart.isInitial)
  const isCartChanging = useCartStore(
    (cart) =>
      cart.isCartLoading || cart.isRequestDeleteItemFromCheckOut || cart.shouldReValidateOnCheckout,
  )
  const shouldValidateAgain = useCartStore((cart) => cart.shouldReValidateOnCheckout)

  const derived = deriveCheckout(
    { ...state, date, slots },
    { timeSlots: timeSlots.data, validation, isCartChanging },
  )

  const wantsTaxInvoice = Boolean(user.is_show_company && taxInvoice.isChecked)
  const taxFields = useFocusOrder(TAX_INVOICE_FIELDS)
  const taxInvoiceSave = useSaveTaxInvoice(wantsTaxInvoice, taxInvoice)
  const creation = usePostCreateOrder({ ...derived.body, language })
  const isOrdering = useRef(false)

  const validateAgain = () => void request.mutate()

  /** Of a day that has passed there are no times, so both are asked for. */
  function loadTimes() {
    void dates.mutate()
    void timeSlots.mutate()
  }

  /** What the screen shows is no longer what can be ordered. */
  function askAgain() {
    validateAgain()
    loadTimes()
  }

  useReturnToApp(() => {
    if (dateTime().diff(dates.data?.updated) > OFFER_MS) askAgain()
  })

  function openOrderHistory() {
    usePaymentStore.getState().setHaveUpdate(true)
    navigation.navigate('OrderHistory')
  }

  /** There is nothing left to order. */
  function leave() {
    if (state.isOrderInDoubt) openOrderHistory()
    else navigation.navigate('Cart')
  }

  const removePromoCode = () => dispatch({ type: 'promoCodeRemoved' })

  /** Closes a dialog and does what its button promises. */
  function closeDialog() {
    const { dialog } = state
    const then = dialog?.kind === 'notice' ? dialog.then : undefined
    dispatch({ type: 'dialogClosed' })
    if (then === 'removePromoCode') removePromoCode()
    if (then === 'askAgain' || dialog?.kind === 'outOfStock') askAgain()
  }

  function refuseTaxInvoice({ nameError, addressError, idError }: TaxInvoiceForm) {
    const errors = { name: nameError, address: addressError, id: idError }
    // The alert gives the focus back to the button first.
    const mend = () => void setTimeout(() => taxFields.focusFirst(errors))
    Alert.alert('', strings.taxInvoiceIncomplete, [{ text: 'OK', onPress: mend }])
  }

  async function confirm() {
    if (!derived.canConfirm || isOrdering.current) return
    if (wantsTaxInvoice) {
      const checked = checkTaxInvoice(taxInvoice, strings)
      dispatch({ type: 'taxInvoiceChanged', taxInvoice: checked })
      if (hasTaxInvoiceErrors(checked)) return refuseTaxInvoice(checked)
    }

    isOrdering.current = true
    const customerId = signedInId()
    dispatch({ type: 'orderRequested' })
    const outcome = await placeOrder({
      saveTaxInvoice: wantsTaxInvoice ? taxInvoiceSave.mutate : undefined,
      async hasNewTotal() {
        const now = await validateShoppingCart(choices)
        // Whoever has signed in meanwhile must not get this order.
        if (!isSameId(signedInId(), customerId)) return true
        return !isFailure(now) && hasNewTotal(validation.result, now)
      },
      createOrder: async () => (await creation.refetch()).data,
      isCartEmpty: () => isServerCartEmpty(language),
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

  /** From the placed order to its payment, or to the list of orders. */
  function handOver(isPrePaid: boolean) {
    dispatch({ type: 'dialogClosed' })
    void useCartStore.getState().fetchCart(language)
    timerAction(() => navigation.navigate(isPrePaid ? 'Payment' : 'OrderHistory'), HAND_OVER_MS)
  }

  const reportCheckout = useEffectEvent(() =>
    MoEngageEventTracker.beingCheckout(useCartStore.getState().localCart),
  )
  useEffect(() => reportCheckout(), [])

  const isUserFresh = !userReply.isLoading
  const usesBasket = user.use_basket
  useEffect(() => {
    if (isUserFresh) dispatch({ type: 'customerKnown', usesBasket })
  }, [isUserFresh, usesBasket])

  // Taken once: one that was removed since must not come back with the next return to the screen.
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
  }, [request.data, request.error, request.isLoading, state.promoReport])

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
      leave()
    }
  })
  useEffect(() => {
    if (isFocused) followCart()
  }, [isFocused, shouldValidateAgain, isCartEmpty, hasNoDelivery])

  const isAddressChanging = useRef(false)
  const linesHere = useRef(cartSkus)
  useReturn(() => {
    const isAddressOther = isAddressChanging.current
    isAddressChanging.current = false
    if (isAddressOther) void addresses.revalidate()
    // Whom a link has led here first gets to the cart from here, and back again.
    if (isAddressOther || !hasSameLines(linesHere.current, cartSkus)) askAgain()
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
    ...derived,
    date,
    slots,
    strings,
    user,
    dates,
    timeSlots,
    validation,
    address: {
      isLoading: addresses.isLoading,
      default: listOf(addresses.data?.data?.address).find(({ is_default }) => is_default),
    },
    boxNotes: message && !('code' in message) ? message.cardbox : [],
    isDateFull: !timeSlots.isLoading && hasFullDelivery(timeSlots.data),
    isPrivatePriceEnding: privatePrice.data?.isPVPWarning === true,
    isZoneS: String(user.info?.area_code).toUpperCase() === 'S',
    isTaxInvoiceSaving: taxInvoiceSave.isLoading,

    chooseDate(chosen: DeliveryDate) {
      log('select_delivery_date')
      if (chosen.date === date?.date && timeSlots.error) loadTimes()
      dispatch({ type: 'dateChosen', date: chosen })
    },
    loadTimes,
    chooseSlot(kind: keyof ChosenSlots, slot: DeliveryTimeSlot) {
      log('select_delivery_time')
      if (slot.start === slots[kind]?.start && validation.isFailed) validateAgain()
      dispatch({ type: 'slotChosen', kind, slot })
    },
    chooseBox(chosen: ChosenBox) {
      log('select_packaging_type')
      dispatch({ type: 'boxChosen', box: chosen })
    },
    editRemark() {
      log('input_form_order_remark')
      dispatch({ type: 'dialogOpened', dialog: { kind: 'remark' } })
    },
    saveRemark: (remark: string) => dispatch({ type: 'remarkSaved', remark }),
    taxFields,
    changeTaxInvoice: (changes: Partial<TaxInvoiceForm>) =>
      dispatch({ type: 'taxInvoiceChanged', taxInvoice: changes }),
    changeAddress() {
      isAddressChanging.current = true
      navigation.navigate('AccountAddress', { isFromConfirmOrder: true })
    },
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
    confirm: () => void confirm(),
    handOver,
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
