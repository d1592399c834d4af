import { useEffect, useEffectEvent, useRef } from 'react'

import { answered } from '../../core/requests'
import type { ScreenNavigation } from '../../core/routes'
import { isSameId } from '../../core/serverValues'
import { pause, withinLimit } from '../../core/timers'
import { signedInId, store } from '../../state/store'
import { useCartStore } from '../cart/cartStore'
import { getLatestOrderService } from '../payments/orders/orders'
import { usePaymentStore } from '../payments/paymentStore'
import { LAST_LOOK_MS } from './checkoutServices'
import type { CartFate } from './placeOrder'

/** The list of orders may be behind by this much. */
const HISTORY_DELAY_MS = 3000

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

interface LostOrderParts {
  /** The reply to an order was lost. */
  isOrderInDoubt: boolean
  language: string
  navigation: ScreenNavigation<'ConfirmOrder'>
}

/** Finds out whether an empty cart has become an order, and leads the customer to that order. */
export function useLostOrder({ isOrderInDoubt, language, navigation }: LostOrderParts) {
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
    await pause(HISTORY_DELAY_MS)
    return look()
  }

  /**
   * Checks whether the cart has become an order. Another device may also have emptied it: then there
   * is no new order. When this is unknown, the list of orders will tell.
   */
  async function seeCart(): Promise<CartFate> {
    if (!(await isServerCartEmpty(language))) return undefined
    return (await hasNewOrder()) === false ? 'emptied' : 'ordered'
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

  return { seeCart, leave, openOrderHistory }
}
