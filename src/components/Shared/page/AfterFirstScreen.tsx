import { useDeferredValue, useEffect, useState, type ReactNode } from 'react'

import { inOwnFrame } from '../lists/frameQueue'

interface AfterFirstScreenProps {
  /** Somebody was quicker, and looks at it already. */
  isSeen?: boolean
  children: () => ReactNode
}

/**
 * What nobody sees or presses at once waits until the first screen is drawn, and then for a pause of
 * its own: all at once, it would hold up whoever scrolls by then. It is given as a function, so that
 * its code waits too.
 */
export function AfterFirstScreen({ isSeen = false, children }: AfterFirstScreenProps) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  const [isDue, setIsDue] = useState(false)
  useEffect(() => {
    if (isFirstScreenDrawn) inOwnFrame(() => setIsDue(true), true)
  }, [isFirstScreenDrawn])

  return (isSeen || isDue) && children()
}
