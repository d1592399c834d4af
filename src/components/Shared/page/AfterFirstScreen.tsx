import { useDeferredValue, useEffect, useState, type ReactNode } from 'react'

import { inOwnFrame } from '../lists/frameQueue'

interface AfterFirstScreenProps {
  /** True once the customer has opened the content, such as the drawer: draw it now. */
  isSeen?: boolean
  children: () => ReactNode
}

/**
 * Draws its children after the first screen, because they are not needed at once. Each use waits
 * for an idle moment of its own: drawn all together, they would interrupt scrolling. `children` is
 * a function, so that its code also runs later.
 */
export function AfterFirstScreen({ isSeen = false, children }: AfterFirstScreenProps) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  const [isDue, setIsDue] = useState(false)
  useEffect(() => {
    if (isFirstScreenDrawn) inOwnFrame(() => setIsDue(true), true)
  }, [isFirstScreenDrawn])

  return (isSeen || isDue) && children()
}
