import { useState } from 'react'

import { listOf } from '../../../core/lists'
import { useReading } from '../../../core/requests'
import { read } from '../../../state/operation'
import { getPromoCodesAction, getPromoCodeTransAction } from '../../../state/promotions'
import { useLanguage } from '../../../state/strings'

/** The customer's coupons from the base API, both unused and used, and the tab that is open. */
export function useOlderCoupons() {
  const language = useLanguage()
  const coupons = useReading(['older-coupons', language], () => read(getPromoCodesAction({})))
  const used = useReading(['used-older-coupons', language], () => read(getPromoCodeTransAction({})))
  const [isUsedTab, setIsUsedTab] = useState(false)

  function status() {
    if (coupons.isLoading || used.isLoading) return 'loading'
    return coupons.error || used.error ? 'failed' : 'ready'
  }
  return {
    coupons: listOf(coupons.data?.data),
    used: listOf(used.data?.data),
    isUsedTab,
    setIsUsedTab,
    status: status(),
    tryAgain() {
      void coupons.revalidate()
      void used.revalidate()
    },
  }
}
