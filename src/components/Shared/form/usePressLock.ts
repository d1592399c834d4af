import { useEffect, useRef } from 'react'

import { timerAction } from '../../../core/timers'

/**
 * Lets one press through and ignores others for `lockMs`, so that a double press does not open a
 * screen twice.
 */
export function usePressLock(lockMs = 1000) {
  const unlock = useRef<() => void>(undefined)
  useEffect(() => () => unlock.current?.(), [])

  return (press: () => void) => {
    if (unlock.current) return
    unlock.current = timerAction(() => (unlock.current = undefined), lockMs)
    press()
  }
}
