import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { persistStorage } from '../../platform/keyValueStore'
import { onCustomerChange } from '../../state/customerChange'

interface ColdChain {
  /** The customer has confirmed the notice about the second delivery. */
  isAlreadyShow: boolean
  isDontShowAgain: boolean
  setIsAlreadyShow: (isAlreadyShow: boolean) => void
  setIsDontShowAgain: (isDontShowAgain: boolean) => void
  resetUseColdChainStore: () => void
}

export const useColdChainStore = create<ColdChain>()(
  persist(
    (set) => ({
      isAlreadyShow: false,
      isDontShowAgain: false,
      setIsAlreadyShow: (isAlreadyShow) => set({ isAlreadyShow }),
      setIsDontShowAgain: (isDontShowAgain) => set({ isDontShowAgain }),
      resetUseColdChainStore: () => set({ isAlreadyShow: false, isDontShowAgain: false }),
    }),
    { name: 'cold-chain-storage', storage: createJSONStorage(() => persistStorage) },
  ),
)

/** Reset only at sign-out: a customer who switches between accounts has already read the notice. */
onCustomerChange((customerId) => {
  if (!customerId) useColdChainStore.getState().resetUseColdChainStore()
})
