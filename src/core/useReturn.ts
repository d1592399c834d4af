import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'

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
