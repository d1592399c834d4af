import { useEffect, useRef } from 'react'

import { toast, ToastTypes } from '../../../components/Shared/dialogs/toastStore'
import { NavigationService } from '../../../core/NavigationService'
import { timerAction } from '../../../core/timers'
import { isSameId } from '../../../core/values'
import { store } from '../../../state/store'
import type { Sku } from '../../product/sku'
import { useCartStore } from '../cartStore'
import type { PromotionToastData } from '../PromotionToast'
import { trackPromotionPress } from '../promotionTracking'

const PAUSE_MS = 1000

/**
 * After changes of a product's quantity: how the customer stands with its promotion, once they have
 * paused and the server has answered.
 */
export function usePromotionToast(fromPage?: string) {
  const stopWaiting = useRef<() => void>(undefined)
  const lastToast = useRef('')
  useEffect(() => () => stopWaiting.current?.(), [])

  function tell(sku: Sku, answeredBefore: string) {
    const { temporarySkus, promotion: cart, updated } = useCartStore.getState().localCart
    const promotion = temporarySkus.find(({ guid }) => isSameId(guid, sku.guid))?.promotion
    const latest = cart.promotions?.at(-1)
    if (updated === answeredBefore || !promotion || promotion.guid !== latest?.guid) return

    const data: PromotionToastData = {
      promotion,
      fromPage,
      onToastPress(postId, statusMessage) {
        const page = store.getState().nav.routeName ?? ''
        trackPromotionPress({ promotion, statusMessage, place: 'promotion toast', page }, sku)
        NavigationService.navigate('PostDetail', { postId })
      },
    }
    lastToast.current = toast.show('', {
      type: ToastTypes.PROMOTION,
      placement: 'bottom',
      duration: 8000,
      animationDuration: toast.isOpen(lastToast.current) ? 0 : 150,
      dismissAllPreviousToast: true,
      data,
    })
  }

  return (sku: Sku) => {
    // The promotion's own page says it all the time.
    if (fromPage === 'PostDetailPromotion') return
    const answeredBefore = useCartStore.getState().localCart.updated
    stopWaiting.current?.()
    stopWaiting.current = timerAction(() => {
      stopWaiting.current = onceSaved(() => tell(sku, answeredBefore))
    }, PAUSE_MS)
  }
}

/** Runs the action as soon as no change of the cart is being saved. Call the result to cancel it. */
function onceSaved(action: () => void) {
  const stop = useCartStore.subscribe(({ isCartLoading }) => {
    if (isCartLoading) return
    stop()
    action()
  })
  if (!useCartStore.getState().isCartLoading) {
    stop()
    action()
  }
  return stop
}
