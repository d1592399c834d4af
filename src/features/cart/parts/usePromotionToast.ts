import { useEffect, useRef, type RefObject } from 'react'
import { Dimensions, type View } from 'react-native'

import { isDialogOpen } from '../../../components/Shared/dialogs/Layer'
import { toast, ToastTypes } from '../../../components/Shared/dialogs/toastStore'
import { NavigationService } from '../../../core/NavigationService'
import { isSameId } from '../../../core/serverValues'
import { timerAction } from '../../../core/timers'
import { store } from '../../../state/store'
import { stringsOf } from '../../../state/strings'
import { promotionStatusMessage } from '../../product/promotions'
import type { Sku } from '../../product/sku'
import { useCartStore } from '../cartStore'
import type { PromotionToastData } from '../PromotionToast'
import { trackPromotionPress, trackPromotionView } from '../promotionTracking'

const PAUSE_MS = 1000

/** The area that a toast at the bottom covers, measured from the lower edge of the window. */
const BOTTOM_PLACE = { from: 96, to: 220 }

/**
 * Places the toast at the top when it would otherwise cover the button that the customer presses.
 */
function freePlacement(top: number, height: number) {
  const fromBelow = Dimensions.get('window').height - top
  const isInTheWay = fromBelow > BOTTOM_PLACE.from && fromBelow - height < BOTTOM_PLACE.to
  return isInTheWay ? 'top' : 'bottom'
}

/**
 * The height to leave free at the top: for a page's header, or for a dialog's close button, which
 * is lower.
 */
const headHeight = () => (isDialogOpen() ? 104 : 56)

/**
 * Shows a toast with the status of a product's promotion after its quantity has changed: once the
 * customer has paused and the server has replied. The toast does not cover `control`, the buttons
 * that changed the quantity.
 */
export function usePromotionToast(control: RefObject<View | null>, fromPage?: string) {
  const stopWaiting = useRef<() => void>(undefined)
  const placement = useRef<'top' | 'bottom'>('bottom')
  const lastToast = useRef('')
  useEffect(() => () => stopWaiting.current?.(), [])

  function tell(sku: Sku, answeredBefore: string) {
    const { temporarySkus, promotion: cart, updated } = useCartStore.getState().localCart
    const promotion = temporarySkus.find(({ guid }) => isSameId(guid, sku.guid))?.promotion
    const latest = cart.promotions?.at(-1)
    if (updated === answeredBefore || !promotion || promotion.guid !== latest?.guid) return

    const state = store.getState()
    const page = state.nav.routeName ?? ''
    const message = promotionStatusMessage(promotion, promotion.rewards, stringsOf(state))
    const sight = { promotion, statusMessage: message, place: 'promotion toast', page } as const
    const data: PromotionToastData = {
      promotion,
      message,
      shownOn: page,
      fromPage,
      fromTop: placement.current === 'top' ? headHeight() : undefined,
      onToastPress(postId) {
        trackPromotionPress(sight, sku)
        NavigationService.navigate('PostDetail', { postId })
      },
    }
    lastToast.current = toast.show('', {
      type: ToastTypes.PROMOTION,
      placement: placement.current,
      duration: 8000,
      animationDuration: toast.isOpen(lastToast.current) ? 0 : 150,
      dismissAllPreviousToast: true,
      data,
    })
    trackPromotionView(sight)
  }

  return (sku: Sku) => {
    // The promotion's own page always shows its status, so it needs no toast.
    if (fromPage === 'PostDetailPromotion') return
    control.current?.measureInWindow((_left, top, _width, height) => {
      placement.current = freePlacement(top, height)
    })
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
