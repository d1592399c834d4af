import { useEffect, useState } from 'react'

const APPEAR_MS = 500

/** True half a second after a dialog may be seen, if it still may; false at once when not. */
export function useAfterMoment(isVisible: boolean) {
  const [isDue, setIsDue] = useState(false)

  useEffect(() => {
    if (!isVisible) return
    const timer = setTimeout(() => setIsDue(true), APPEAR_MS)
    return () => {
      clearTimeout(timer)
      setIsDue(false)
    }
  }, [isVisible])

  return isVisible && isDue
}
