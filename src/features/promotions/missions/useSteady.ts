import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

import { useDelayed } from '../../../core/useDelayed'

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
  const isSettled = useDelayed(isFocused, SETTLING_MS)

  const isSwap = shown !== undefined && value !== undefined
  if (shown !== value && (isSwap || !isSettled)) setShown(value)
  return shown
}
