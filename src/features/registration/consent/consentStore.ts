import type { ImageSourcePropType } from 'react-native'
import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { persistStorage } from '../../../platform/keyValueStore'

export interface BenefitEntry {
  label: string
  imgSrc: ImageSourcePropType
}

interface UserConsent {
  /**
   * When `currentUserEmail` was last asked. A string after it was stored, empty if nobody was
   * asked.
   */
  lastShowDate: Date | string
  currentUserEmail: string
  /** What customers get for their consent, in the order in which it is listed. */
  benefitList: BenefitEntry[]
}

interface UserConsentStore extends UserConsent {
  resetUserConsentStore: () => void
  setBenefitList: (benefitList: BenefitEntry[]) => void
  setCurrentUserEmail: (currentUserEmail: string) => void
  setLastShowDate: (lastShowDate: Date) => void
}

const initial: UserConsent = { lastShowDate: '', currentUserEmail: '', benefitList: [] }

/**
 * The customer whom this device last asked for marketing consent, so that an expired session does
 * not lead to the same question again. `logOut` deletes it. The next customer asked replaces it.
 */
export const useUserConsentStore = create<UserConsentStore>()(
  persist(
    (set) => ({
      ...initial,
      resetUserConsentStore: () => set(initial),
      setBenefitList: (benefitList) => set({ benefitList }),
      setCurrentUserEmail: (currentUserEmail) => set({ currentUserEmail }),
      setLastShowDate: (lastShowDate) => set({ lastShowDate }),
    }),
    {
      name: 'user-consent-storage',
      storage: createJSONStorage(() => persistStorage),
      partialize: ({ lastShowDate, currentUserEmail, benefitList }): UserConsent => ({
        lastShowDate,
        currentUserEmail,
        benefitList,
      }),
    },
  ),
)
