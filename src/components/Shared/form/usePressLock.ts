import { useEffect, useRef } from 'react'

import { timerAction } from '../../../core/timers'

/** Lets one press through, and the next only a second later: by then what it opens is there. */
export function usePressLock() {
  const unlock = useRef<() => void>(undefined)
  useEffect(() => () => unlock.current?.(), [])

  return (press: () => void) => {
    if (unlock.current) return
    unlock.current = timerAction(() => (unlock.current = undefined))
    press()
  }
}
