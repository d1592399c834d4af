import { useDeferredValue, type ReactNode } from 'react'

/**
 * What nobody sees or presses at once waits until the first screen is drawn. It is given as a
 * function, so that its code waits too.
 */
export function AfterFirstScreen({ children }: { children: () => ReactNode }) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  return isFirstScreenDrawn && children()
}
