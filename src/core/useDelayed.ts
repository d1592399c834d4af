import { useEffect, useState } from 'react'

import { timerAction } from './timers'

/**
 * True once something has been wanted for so long, and false at once when it no longer is: a wish that
 * is taken back within the delay never comes true.
 */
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
