import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { AppState, type AppStateStatus } from 'react-native'

/** Runs each time the customer comes back to a screen that has stayed open. */
export function useReturn(action: () => unknown) {
  const isFocused = useIsFocused()
  const wasShown = useRef(false)
  const comeBack = useEffectEvent(() => void action())

  useEffect(() => {
    if (!isFocused) return
    if (wasShown.current) comeBack()
    wasShown.current = true
  }, [isFocused])
}

/** Runs each time the customer comes back from another app and finds the screen in front. */
export function useReturnToApp(action: () => unknown) {
  const isFocused = useIsFocused()
  const comeBack = useEffectEvent(() => void action())

  useEffect(() => {
    if (!isFocused) return
    let last: AppStateStatus | undefined
    const app = AppState.addEventListener('change', (state) => {
      // On iPhones, the app is "inactive" while a question of the system or the list of
      // notifications covers it. The customer has not left the app then.
      if (state === 'active' && last !== 'inactive') comeBack()
      last = state
    })
    return () => app.remove()
  }, [isFocused])
}

/** Waits until the app is in front again. A phone may close it before. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    if (AppState.currentState !== 'background') return resolve()
    const app = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return
      app.remove()
      resolve()
    })
  })
