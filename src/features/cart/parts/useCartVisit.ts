import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { toast } from '../../../components/Shared/dialogs/toastStore'
import { during, usePressedCall } from '../../../core/pressedCalls'
import { hasExpired } from '../../../core/requests'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { getViewCartPayload } from '../../../engagement/payloads'
import { useIsSignedIn } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { isDeliveryPossible } from '../../address/deliveryAddresses'
import {
  useGetCartRecommendation,
  useGetStatusAccountDeletion,
  useGetUserAuthentication,
  useUsersGetDeliveryAddress,
} from '../cartQueries'
import { useCartStore } from '../cartStore'

/** The customer's data that the cart screen needs, loaded again each time the screen gets focus. */
export function useCartVisit() {
  const language = useLanguage()
  const hasLines = useCartStore(({ localCart }) => localCart.skus.length > 0)
  const isSignedIn = useIsSignedIn()

  const customer = useGetUserAuthentication()
  const addresses = useUsersGetDeliveryAddress()
  const deletion = useGetStatusAccountDeletion({ isEnabled: isSignedIn })
  const recommendation = useGetCartRecommendation({ isEnabled: isSignedIn && hasLines, language })

  const { isFetching: isRefreshing, send: loadAgain } = usePressedCall(load)
  const { isFocusLoading, isReady, isSettled } = useLoading({
    isFetching: customer.isLoading || addresses.isLoading || deletion.isLoading,
    load,
  })
  const isCartOld = useCartStore((state) => state.isFetchFailed)
  useViewCartReport(isSettled)

  /**
   * Sends all requests at once, so that the customer can order as soon as the slowest has been
   * answered.
   */
  async function load() {
    // These services refuse requests of guests.
    if (isSignedIn) void recommendation.revalidate()

    const { postCart, fetchCart } = useCartStore.getState()
    postCart(language)
    await Promise.all([
      fetchCart(language),
      addresses.revalidate(),
      customer.revalidate(),
      isSignedIn && deletion.revalidate(),
    ])
  }

  function refresh() {
    if (!isRefreshing && !useCartStore.getState().isCartLoading) void loadAgain()
  }

  // After a failed reload the old addresses do not count: they may have changed in the meantime.
  const known = addresses.error ? undefined : addresses.data
  const canOrder = known?.is_success ? isDeliveryPossible(known.data ?? {}) : undefined
  const isExpired = addresses.error !== undefined && hasExpired(addresses.error)
  const isAddressMissing = isSettled && !isRefreshing && canOrder === undefined && !isExpired
  useFailureToast(hasLines && !isFocusLoading && !isRefreshing && (isCartOld || isAddressMissing))
  return {
    user: customer.data?.data,
    recommendation: recommendation.data,
    isDeletionInProgress: deletion.data?.accountStatus === 'IN_PROGRESS',
    isFocusLoading,
    isRefreshing,
    refresh,
    /** The customer, their addresses and the cart are loaded, so the amounts are up to date. */
    isSettled: isSettled && !isRefreshing && canOrder !== undefined,
    /** Loading the addresses has failed. The customer cannot order before trying again. */
    isAddressMissing,
    /** Everything was loaded at least once. */
    isReady,
    /** The address is good enough for an order; if not, the customer first marks it on the map. */
    canOrder: canOrder === true,
  }
}

interface Loading {
  isFetching: boolean
  load: () => Promise<void>
}

function useLoading({ isFetching, load }: Loading) {
  const isFocused = useIsFocused()
  const [wasFocused, setWasFocused] = useState(false)
  const [isFocusLoading, setIsFocusLoading] = useState(false)
  const [isReady, setIsReady] = useState(false)
  const visits = useRef(0)

  if (isFocused !== wasFocused) {
    setWasFocused(isFocused)
    if (isFocused) setIsFocusLoading(true)
  }
  const visit = useEffectEvent(async () => {
    visits.current += 1
    const own = visits.current
    await during((isUnderWay) => own === visits.current && setIsFocusLoading(isUnderWay), load)
  })
  useEffect(() => {
    if (isFocused) void visit()
  }, [isFocused])

  const isSettled = !isFetching && !isFocusLoading
  if (isSettled && !isReady) setIsReady(true)
  return { isFocusLoading, isReady, isSettled }
}

/** Reports `view_cart` once, as soon as the cart is loaded and has lines. */
function useViewCartReport(isSettled: boolean) {
  const isReported = useRef(false)
  const report = useEffectEvent(() => {
    const { localCart } = useCartStore.getState()
    if (isReported.current || localCart.skus.length === 0) return
    isReported.current = true
    const payload = getViewCartPayload(localCart.skus, localCart.summary.itemTotal ?? 0)
    FirebaseAnalytics.logViewCart(payload)
    MoEngageEventTracker.viewCart(localCart)
  })
  useEffect(() => {
    if (isSettled) report()
  }, [isSettled])
}

/**
 * Shows an error when the customer cannot order, or when the cart on the screen may be out of date.
 */
function useFailureToast(isFailed: boolean) {
  const { error } = useStrings()
  const isFocused = useIsFocused()
  const tell = useEffectEvent(() => toast.tell(error, 'error'))
  const isTold = isFocused && isFailed
  useEffect(() => {
    if (isTold) tell()
  }, [isTold])
}
