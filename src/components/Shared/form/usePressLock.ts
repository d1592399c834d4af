import { useEffect, useRef } from 'react'

import { timerAction } from '../../../core/timers'

/** Lets one press through, and the next only a while later: by then what it opens is there. */
export function usePressLock(lockMs = 1000) {
  const unlock = useRef<() => void>(undefined)
  useEffect(() => () => unlock.current?.(), [])

  return (press: () => void) => {
    if (unlock.current) return
    unlock.current = timerAction(() => (unlock.current = undefined), lockMs)
    press()
  }
}
