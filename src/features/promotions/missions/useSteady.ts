import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

import { useDelayed } from '../../../core/useDelayed'

/**
 * For this long after a screen opens, its content may still move: nobody has aimed at a button yet.
 */
const SETTLING_MS = 300

/**
 * For content that loads late and stands above buttons. It appears or disappears only while another
 * screen is open or this one has just opened. Otherwise the buttons would move just when the
 * customer presses them. A new value can replace the shown one at any time.
 */
export function useSteady<Value>(value: Value | undefined): Value | undefined {
  const isFocused = useIsFocused()
  const [shown, setShown] = useState(value)
  const isSettled = useDelayed(isFocused, SETTLING_MS)

  const isSwap = shown !== undefined && value !== undefined
  if (shown !== value && (isSwap || !isSettled)) setShown(value)
  return shown
}
