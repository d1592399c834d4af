import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'

import { timerAction } from '../../../../core/timers'

/** Nobody aims at what has only just appeared. */
const SETTLING_MS = 300

/**
 * For what comes by itself and stands above things to press. It appears and leaves only while the
 * customer looks elsewhere or the screen has just opened, so that nothing slips away under a thumb.
 * What is there may change at any time.
 */
export function useSteady<Value>(value: Value | undefined): Value | undefined {
  const isFocused = useIsFocused()
  const [shown, setShown] = useState(value)
  const [isSettled, setIsSettled] = useState(false)

  useEffect(() => {
    if (!isFocused) return
    const cancel = timerAction(() => setIsSettled(true), SETTLING_MS)
    return () => {
      cancel()
      setIsSettled(false)
    }
  }, [isFocused])

  const isSwap = shown !== undefined && value !== undefined
  if (shown !== value && (isSwap || !isSettled)) setShown(value)
  return shown
}
