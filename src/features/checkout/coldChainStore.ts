import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { persistStorage } from '../../platform/keyValueStore'
import { onCustomerChange } from '../../state/customerChange'

interface ColdChain {
  /** The notice about the second delivery was acknowledged. */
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

/** Who goes over to another account of theirs has read it. */
onCustomerChange((customerId) => {
  if (!customerId) useColdChainStore.getState().resetUseColdChainStore()
})
