import { useEffect, useState } from 'react'

import { listOf } from '../../../core/lists'
import { getPromoCodesAction, getPromoCodeTransAction } from '../../../state/promotions'
import { useAppDispatch, useAppSelector } from '../../../state/store'

/** The customer's coupons as the base API knows them, and which of the two lists is open. */
export function useOlderCoupons() {
  const dispatch = useAppDispatch()
  const coupons = useAppSelector(({ promotions }) => promotions.getPromoCodesModel?.data)
  const used = useAppSelector(({ promotions }) => promotions.getPromoCodeTransModel?.data)
  const [isUsedTab, setIsUsedTab] = useState(false)

  useEffect(() => {
    dispatch(getPromoCodesAction({}))
    dispatch(getPromoCodeTransAction({}))
  }, [dispatch])

  return { coupons: listOf(coupons), used: listOf(used), isUsedTab, setIsUsedTab }
}
