import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { listOf } from '../../../core/lists'
import { useLanguage } from '../../../state/strings'
import { useGetPromoCodeTransactions, useGetPromoCodeWallet } from '../promoCodes'

/** Both lists of the wallet. They are asked for together, at each visit. */
export function useWallet() {
  const language = { langId: useLanguage() }
  const wallet = useGetPromoCodeWallet(true, language)
  const transactions = useGetPromoCodeTransactions(true, language)
  const [isRefreshing, setIsRefreshing] = useState(false)

  const reload = async () => {
    await Promise.all([wallet.revalidate(), transactions.revalidate()])
  }
  useReturn(() => void reload())

  async function refresh() {
    setIsRefreshing(true)
    await reload()
    setIsRefreshing(false)
  }

  return {
    /** Missing, as `used`, when the list has never come. */
    usable: wallet.data ? listOf(wallet.data.promoCodes) : undefined,
    used: transactions.data ? listOf(transactions.data) : undefined,
    isLoading: !isRefreshing && (wallet.isLoading || transactions.isLoading),
    reload: () => void reload(),
    isRefreshing,
    refresh: () => void refresh(),
  }
}

/** Runs when the customer comes back to a screen that has stayed open. */
function useReturn(action: () => void) {
  const isFocused = useIsFocused()
  const wasAway = useRef(false)
  const comeBack = useEffectEvent(action)
  useEffect(() => {
    if (isFocused && wasAway.current) comeBack()
    wasAway.current = !isFocused
  }, [isFocused])
}
