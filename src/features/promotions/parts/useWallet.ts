import { listOf } from '../../../core/lists'
import { usePressedCall } from '../../../core/pressedCalls'
import { useReturn } from '../../../core/useReturn'
import { useLanguage } from '../../../state/strings'
import { useGetPromoCodeTransactions, useGetPromoCodeWallet } from '../promoCodes'

/** Both lists of the wallet. They are asked for together, at each visit. */
export function useWallet() {
  const language = { langId: useLanguage() }
  const wallet = useGetPromoCodeWallet(true, language)
  const transactions = useGetPromoCodeTransactions(true, language)
  const reload = () => Promise.all([wallet.revalidate(), transactions.revalidate()])
  const { isFetching: isRefreshing, send: refresh } = usePressedCall(reload)
  useReturn(reload)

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
