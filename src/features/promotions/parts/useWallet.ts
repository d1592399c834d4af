import { listOf } from '../../../core/lists'
import { usePressedCall } from '../../../core/pressedCalls'
import { useReturn } from '../../../core/useReturn'
import { useLanguage } from '../../../state/strings'
import { useGetPromoCodeTransactions, useGetPromoCodeWallet } from '../promoCodes'

/** The usable and the used promo codes of the wallet. Each visit loads both lists again. */
export function useWallet() {
  const language = { langId: useLanguage() }
  const wallet = useGetPromoCodeWallet(true, language)
  const transactions = useGetPromoCodeTransactions(true, language)
  const reload = () => Promise.all([wallet.revalidate(), transactions.revalidate()])
  const { isFetching: isRefreshing, send: refresh } = usePressedCall(reload)
  useReturn(reload)

  return {
    /** `usable` and `used` are undefined until their list has loaded. */
    usable: wallet.data ? listOf(wallet.data.promoCodes) : undefined,
    used: transactions.data ? listOf(transactions.data) : undefined,
    isLoading: !isRefreshing && (wallet.isLoading || transactions.isLoading),
    reload: () => void reload(),
    isRefreshing,
    refresh: () => void refresh(),
  }
}
