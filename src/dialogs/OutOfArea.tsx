import { useEffect, useState } from 'react'
import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { OutOfAreaModal } from '../components/Shared/dialogs/OutOfAreaModal'
import { dateTime } from '../core/dates'
import { timerAction } from '../core/timers'
import { persistStorage } from '../platform/keyValueStore'
import { useAppSelector } from '../state/store'
import { useStrings } from '../state/strings'

const APPEAR_MS = 300

interface UserStore {
  /** The day of the last reminder, and whom it was for. */
  lastShowDate: string
  currentUserEmail: string
  setLastShowDate: (lastShowDate: string) => void
  setCurrentUserEmail: (currentUserEmail: string) => void
  resetUserStore: () => void
}

const initial = { lastShowDate: '', currentUserEmail: '' }

export const useUserStore = create<UserStore>()(
  persist(
    (set) => ({
      ...initial,
      setLastShowDate: (lastShowDate) => set({ lastShowDate }),
      setCurrentUserEmail: (currentUserEmail) => set({ currentUserEmail }),
      resetUserStore: () => set(initial),
    }),
    { name: 'user-storage', storage: createJSONStorage(() => persistStorage) },
  ),
)

/** Tells customers outside the delivery area once a day that we cannot deliver to them yet. */
export function OutOfArea() {
  const strings = useStrings()
  const { email, is_not_in_area } = useAppSelector((state) => state.auths.authModel.data)
  const [isVisible, setIsVisible] = useState(false)

  useEffect(() => {
    if (!email || !is_not_in_area) return
    return timerAction(() => {
      const today = dateTime().format('YYYY-MM-DD')
      const last = useUserStore.getState()
      if (last.lastShowDate === today && last.currentUserEmail === email) return
      last.setLastShowDate(today)
      last.setCurrentUserEmail(email)
      setIsVisible(true)
    }, APPEAR_MS)
  }, [email, is_not_in_area])

  return (
    <OutOfAreaModal
      isVisible={isVisible}
      strings={strings}
      onAcceptPress={() => setIsVisible(false)}
    />
  )
}
