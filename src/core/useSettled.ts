import { useEffect, useState } from 'react'

import { timerAction } from './timers'

const SECOND_PRESS_MS = 500

/**
 * True a moment after a screen has opened. Until then, a press at the place of the button that opened
 * it may be the second of a double one, and meant for the screen before.
 */
export function useSettled(afterMs = SECOND_PRESS_MS) {
  const [isSettled, setIsSettled] = useState(false)
  useEffect(() => timerAction(() => setIsSettled(true), afterMs), [afterMs])
  return isSettled
}
