import { isSuspended } from '../../core/customer'
import { dateTime } from '../../core/dates'
import { listOf } from '../../core/lists'
import { useReturnToApp } from '../../core/useReturn'
import { useAppSelector } from '../../state/store'
import { useLanguage } from '../../state/strings'
import { useAddressChanges } from '../address/addressChanges'
import { isDeliveryPossible } from '../address/deliveryAddresses'
import { freeDate, freeSlots, hasFullDelivery, type CheckoutState } from './checkoutFlow'
import {
  useGetCustomMessage,
  useGetDeliveryAddressList,
  useGetDeliveryDates,
  useGetDeliveryTimeSlots,
  useGetPrivatePriceValidate,
  useGetUserAuth,
  useValidateShoppingCart,
} from './checkoutServices'

/**
 * When the customer returns to the app, prices and delivery times older than this are loaded again.
 */
const OFFER_MS = 10 * 60_000

/**
 * Loads everything that depends on the server: the customer, their addresses, the delivery dates
 * and slots, and the validated cart.
 */
export function useOffer(chosen: CheckoutState) {
  const signedIn = useAppSelector(({ auths }) => auths.authModel.data)
  const userReply = useGetUserAuth()
  // Use the customer's record from the sign-in until a new one is loaded, or when that fails.
  const user = (userReply.error ? undefined : userReply.data?.data) ?? signedIn

  const addresses = useGetDeliveryAddressList(true, { language: useLanguage() })
  const isCustomerLoading = userReply.isLoading || addresses.isLoading
  const isCustomerKnown = !isCustomerLoading && !addresses.error

  const dates = useGetDeliveryDates()
  const date = freeDate(chosen.date, dates.data)
  const timeSlots = useGetDeliveryTimeSlots(Boolean(date), { deliveryDate: date?.date })
  const slots = freeSlots(chosen.slots, timeSlots.data)
  const choices = {
    promoCode: chosen.promoCode,
    deliveryTimeslot: slots.normal,
    coldChainDeliveryTimeslot: slots.coldChain,
    language: useLanguage(),
    boxType: chosen.box.type,
  }
  const isDeliveryChosen = Boolean((slots.normal || slots.coldChain) && chosen.box.type)
  const request = useValidateShoppingCart(isDeliveryChosen, choices)
  const message = useGetCustomMessage().data
  const privatePrice = useGetPrivatePriceValidate({
    buyerId: user.user_id,
    deliveryDate: date?.date,
  })

  const validateAgain = () => void request.mutate()

  /**
   * Loads dates and slots together: if the chosen date has passed, it has no slots, and only the
   * dates show that.
   */
  function loadTimes() {
    void dates.mutate()
    void timeSlots.mutate()
  }

  /** Loads everything again, because what the screen shows may be out of date. */
  function askAgain() {
    void userReply.revalidate()
    void addresses.revalidate()
    validateAgain()
    loadTimes()
  }

  /** Loads again what could not be loaded, and without which nobody can order. */
  function askForMissing() {
    if (addresses.error) void addresses.revalidate()
    if (request.error) validateAgain()
  }

  useAddressChanges(askAgain)
  useReturnToApp(() => {
    askForMissing()
    if (dateTime().diff(dates.data?.updated) > OFFER_MS) askAgain()
  })

  return {
    user,
    isUserFresh: !userReply.isLoading,
    addresses,
    defaultAddress: listOf(addresses.data?.data?.address).find(({ is_default }) => is_default),
    isCustomerLoading,
    /**
     * We cannot deliver to this customer. The cart checks the same before the checkout, but this
     * may have changed since then.
     */
    isDeliveryRefused: isCustomerKnown && (user.is_not_in_area === true || isSuspended(user)),
    /** The default address has no place on the map yet. */
    isPinMissing: isCustomerKnown && !isDeliveryPossible(addresses.data?.data ?? {}),
    dates,
    date,
    timeSlots,
    slots,
    choices,
    validation: {
      result: request.data,
      isLoading: request.isLoading,
      isFailed: request.error !== undefined,
    },
    boxNotes: message && !('code' in message) ? message.cardbox : [],
    isDateFull: !timeSlots.isLoading && hasFullDelivery(timeSlots.data),
    isPrivatePriceEnding: privatePrice.data?.isPVPWarning === true,
    validateAgain,
    loadTimes,
    askAgain,
    askForMissing,
  }
}

export type Offer = ReturnType<typeof useOffer>
