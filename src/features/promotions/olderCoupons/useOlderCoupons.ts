import { useEffect, useState } from 'react'

import { listOf } from '../../../core/lists'
import { ask } from '../../../state/operation'
import { getPromoCodesAction, getPromoCodeTransAction } from '../../../state/promotions'
import { useAppSelector } from '../../../state/store'

/** The customer's coupons as the base API knows them, and which of the two lists is open. */
export function useOlderCoupons() {
  const coupons = useAppSelector(({ promotions }) => promotions.getPromoCodesModel?.data)
  const used = useAppSelector(({ promotions }) => promotions.getPromoCodeTransModel?.data)
  const [isUsedTab, setIsUsedTab] = useState(false)
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading')

  const request = () =>
    Promise.all([ask(getPromoCodesAction({})), ask(getPromoCodeTransAction({}))]).then((replies) =>
      setStatus(replies.every((reply) => reply?.is_success) ? 'ready' : 'failed'),
    )

  useEffect(() => {
    void request()
  }, [])

  function tryAgain() {
    setStatus('loading')
    void request()
  }
  return { coupons: listOf(coupons), used: listOf(used), isUsedTab, setIsUsedTab, status, tryAgain }
}
