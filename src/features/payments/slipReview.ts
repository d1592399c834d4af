import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'

import { during } from '../../core/pressedCalls'
import { RealtimeDatabaseService } from '../../core/realtimeDatabase'
import { pause } from '../../core/timers'
import { store, useAppSelector } from '../../state/store'
import { userAuthAction } from '../../state/users'
import { SETTLED_MS } from './lateOrder'
import { usePaymentStore } from './paymentStore'

const UNDER_REVIEW = 1
const REVIEWED = [2, 3]

/**
 * For every screen that shows a transfer slip under review: once it has been accepted or refused,
 * runs `look` to load again what is due. Returns true until that is known. It stays false when
 * `isShown` is false: after a return to the app, the screen may already show the end of the review.
 */
export function useSlipReview(look: () => unknown, isShown = true) {
  const isInFront = useIsFocused()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const [isEnding, setIsEnding] = useState(false)

  const end = useEffectEvent(() => {
    usePaymentStore.getState().setHaveUpdate(true)
    void during(
      (isUnderWay) => setIsEnding(isUnderWay && isShown),
      async () => {
        await look()
        // The server may update what is due a little later.
        await pause(SETTLED_MS)
        // Perhaps the customer may order again, or has more credit.
        store.dispatch(userAuthAction())
        await look()
      },
    )
  })

  useEffect(() => {
    if (!isInFront || !userId) return
    let last: number | undefined
    RealtimeDatabaseService.setUserId(userId)
    return RealtimeDatabaseService.loadSlip((status) => {
      if (last === UNDER_REVIEW && REVIEWED.includes(status)) end()
      last = status
    })
  }, [isInFront, userId])

  return isEnding
}
