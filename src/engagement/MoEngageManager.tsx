import { useEffect } from 'react'
import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { ConsentType } from '../core/customer'
import { persistStorage } from '../platform/keyValueStore'
import { useAppSelector } from '../state/store'
import { MoEngageService } from './MoEngageService'

interface MoEngageState {
  currentUserEmail: string
  setCurrentUserEmail: (email: string) => void
  resetMoEngageStore: () => void
}

export const useMoEngageStore = create<MoEngageState>()(
  persist(
    (set) => ({
      currentUserEmail: '',
      setCurrentUserEmail: (currentUserEmail) => set({ currentUserEmail }),
      resetMoEngageStore: () => set({ currentUserEmail: '' }),
    }),
    { name: 'moEngage-manager-storage', storage: createJSONStorage(() => persistStorage) },
  ),
)

/**
 * Tells the engagement service whether the customer has agreed to marketing, and shows its
 * messages.
 */
export function MoEngageManager() {
  const { consent_policy_status: consent, email } = useAppSelector(
    (state) => state.auths.authModel.data,
  )

  useEffect(() => {
    if (consent === ConsentType.ACCEPT) MoEngageService.enableAdIdTracking()
    if (consent === ConsentType.OPT_OUT) MoEngageService.disableAdIdTracking()
  }, [consent])

  useEffect(() => {
    if (email) MoEngageService.showInApp()
  }, [email])

  return null
}
