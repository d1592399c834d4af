import { isSuspended } from '../../core/customer'
import { dateTime } from '../../core/dates'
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

/** So long a customer may be away and find prices and delivery times as they were. */
const OFFER_MS = 10 * 60_000

/** The server's answers to the choices: who orders, the days and times, and what it comes to. */
export function useOffer(chosen: CheckoutState) {
  const signedIn = useAppSelector(({ auths }) => auths.authModel.data)
  const userReply = useGetUserAuth()
  // Until there is a fresh record, and without one, that of the sign-in is good enough.
  const user = (userReply.error ? undefined : userReply.data?.data) ?? signedIn

  const addresses = useGetDeliveryAddressList(true, { language: useLanguage() })
  const isCustomerKnown = !userReply.isLoading && !addresses.isLoading && !addresses.error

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

  useAddressChanges(() => {
    void userReply.revalidate()
    void addresses.revalidate()
    askAgain()
  })
  useReturnToApp(() => {
    if (dateTime().diff(dates.data?.updated) > OFFER_MS) askAgain()
  })

  return {
    user,
    isUserFresh: !userReply.isLoading,
    addresses,
    /** Who orders, and where it goes. */
    isCustomerKnown,
    /** The cart lets nobody through to whom nothing can be brought, and that may have changed since. */
    isDeliveryRefused:
      isCustomerKnown &&
      (user.is_not_in_area === true ||
        isSuspended(user) ||
        !isDeliveryPossible(addresses.data?.data ?? {})),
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
  }
}

export type Offer = ReturnType<typeof useOffer>
