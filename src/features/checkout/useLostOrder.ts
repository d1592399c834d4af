import { useEffect, useEffectEvent, useRef } from 'react'

import { answered } from '../../core/requests'
import type { ScreenNavigation } from '../../core/routes'
import { pause, withinLimit } from '../../core/timers'
import { store } from '../../state/store'
import { useCartStore } from '../cart/cartStore'
import { getLatestOrderService, HISTORY_DELAY_MS } from '../payments/orders/orders'
import { usePaymentStore } from '../payments/paymentStore'
import type { CartFate } from './placeOrder'

const NEWEST_ORDER_MS = 10_000

/**
 * The guid of the newest order, null before the first order, or undefined when it is unknown. Has a
 * short time limit, since a late reply could already contain the order that is being placed.
 */
async function newestOrder() {
  const reply = answered(await withinLimit(getLatestOrderService(), NEWEST_ORDER_MS))
  return Array.isArray(reply?.records) ? (reply.records.at(0)?.guid ?? null) : undefined
}

interface LostOrderParts {
  /** An order may have been placed although its reply has none. */
  isOrderInDoubt: boolean
  /** True while the customer of this checkout is signed in. */
  isStillHere: () => boolean
  language: string
  navigation: ScreenNavigation<'ConfirmOrder'>
}

/** Finds out whether an empty cart has become an order, and leads the customer to that order. */
export function useLostOrder({
  isOrderInDoubt,
  isStillHere,
  language,
  navigation,
}: LostOrderParts) {
  /** The newest order when the checkout opened. A newer one may be from another device. */
  const formerOrder = useRef<string | null>(undefined)
  useEffect(() => {
    void newestOrder().then((guid) => (formerOrder.current = guid))
  }, [])

  /** True once the customer has been led to the order. Then nobody looks for it any more. */
  const isOrderShown = useRef(false)
  function openOrderHistory() {
    isOrderShown.current = true
    usePaymentStore.getState().setHaveUpdate(true)
    navigation.navigate('OrderHistory')
  }

  /**
   * Tells whether an empty cart has become an order. Another device may also have emptied it: then
   * there is no order newer than `formerOrder`. When this is unknown, the list of orders will tell.
   */
  async function isOrdered() {
    const look = async () => {
      const newest = await newestOrder()
      return newest !== null && (newest === undefined || newest !== formerOrder.current)
    }
    if (await look()) return true
    await pause(HISTORY_DELAY_MS)
    return look()
  }

  async function seeCart(): Promise<CartFate> {
    await useCartStore.getState().fetchCart(language)
    const { isFetchFailed, localCart } = useCartStore.getState()
    // The cart also becomes empty when the session ends.
    if (isFetchFailed || !isStillHere()) return undefined
    if (localCart.skus.length > 0) return 'kept'
    return (await isOrdered()) ? 'ordered' : 'emptied'
  }

  /**
   * Leaves the checkout when there is nothing to order: to the list of orders if the cart may have
   * become an order, else to the cart.
   */
  async function leave() {
    const isFound = isOrderInDoubt && (await isOrdered())
    if (!isStillHere() || isOrderShown.current) return
    if (isFound) openOrderHistory()
    // The customer may have gone on to another screen meanwhile.
    else if (navigation.isFocused()) navigation.navigate('Cart')
  }

  // A lost order is looked for also after the customer has gone back: the cart would only say that
  // it is empty.
  const seekLostOrder = useEffectEvent(() => {
    if (!isOrderInDoubt || isOrderShown.current) return
    const stop = useCartStore.subscribe(({ isFetchFailed, localCart }) => {
      if (isFetchFailed) return
      stop()
      const isAtCart = store.getState().nav.routeName === 'Cart'
      if (isAtCart && isStillHere() && localCart.skus.length === 0) void leave()
    })
  })
  useEffect(() => () => seekLostOrder(), [])

  return { seeCart, leave, openOrderHistory }
}
