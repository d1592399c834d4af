import { useEffect, useState } from 'react'

import { timerAction } from './timers'

/** True once `isWanted` has been true for `delayMs`. False as soon as `isWanted` is false. */
export function useDelayed(isWanted: boolean, delayMs: number) {
  const [isDue, setIsDue] = useState(false)
  useEffect(() => {
    if (!isWanted || delayMs === 0) return
    const cancel = timerAction(() => setIsDue(true), delayMs)
    return () => {
      cancel()
      setIsDue(false)
    }
  }, [isWanted, delayMs])
  return isWanted && (delayMs === 0 || isDue)
}
