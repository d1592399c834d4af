import { useDeferredValue, type ReactNode } from 'react'

/** What nobody sees or presses at once waits until the first screen is drawn. */
export function AfterFirstScreen({ children }: { children: ReactNode }) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  return isFirstScreenDrawn && children
}
