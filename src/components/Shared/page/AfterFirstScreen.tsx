import { useDeferredValue, type ReactNode } from 'react'

interface AfterFirstScreenProps {
  /** Somebody was quicker, and looks at it already. */
  isSeen?: boolean
  children: () => ReactNode
}

/**
 * What nobody sees or presses at once waits until the first screen is drawn. It is given as a
 * function, so that its code waits too.
 */
export function AfterFirstScreen({ isSeen = false, children }: AfterFirstScreenProps) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  return (isSeen || isFirstScreenDrawn) && children()
}
