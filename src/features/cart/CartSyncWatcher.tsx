import { useEffect } from 'react'
import { AppState } from 'react-native'

import { dateTime } from '../../core/dates'
import { onNetworkChange } from '../../platform/network'
import { useAppSelector } from '../../state/store'
import { useCartStore } from './cartStore'

/**
 * When the customer returns to the app, a cart older than this is fetched again: it may have
 * changed on another device.
 */
const AWAY_MS = 60_000

/**
 * Fetches the cart of the signed-in customer, and sends waiting changes when the app goes to the
 * background.
 */
export function CartSyncWatcher() {
  const userId = useAppSelector((state) => state.auths.authModel.data.user_id)
  const langId = useAppSelector((state) => state.settings.langId)
  const isClearCart = useCartStore((state) => state.isClearCart)

  useEffect(() => {
    if (userId) void useCartStore.getState().fetchCart(langId)
  }, [userId, langId])

  useEffect(() => {
    if (!isClearCart) return
    const { clearCart, setIsClearCart } = useCartStore.getState()
    clearCart()
    setIsClearCart(false)
  }, [isClearCart])

  useEffect(() => {
    const appState = AppState.addEventListener('change', (state) => {
      const { localCart, postCart, fetchCart } = useCartStore.getState()
      if (state !== 'active') postCart()
      else if (dateTime().diff(localCart.updated) > AWAY_MS) void fetchCart()
    })
    return () => appState.remove()
  }, [])

  useEffect(
    () =>
      // Back online, fetch at once: the next retry may be a minute away, and the customer cannot
      // order until then.
      onNetworkChange(({ isConnected }) => {
        const { isFetchFailed, fetchCart } = useCartStore.getState()
        if (isConnected && isFetchFailed) void fetchCart()
      }),
    [],
  )

  return null
}
