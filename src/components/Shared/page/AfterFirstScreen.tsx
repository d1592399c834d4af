import { useDeferredValue, type ReactNode } from 'react'

interface AfterFirstScreenProps {
  /** True once the customer has opened the content, such as the drawer: draw it now. */
  isSeen?: boolean
  children: () => ReactNode
}

/**
 * Draws its children after the first screen, because they are not needed at once. `children` is a
 * function, so that its code also runs later.
 */
export function AfterFirstScreen({ isSeen = false, children }: AfterFirstScreenProps) {
  const isFirstScreenDrawn = useDeferredValue(true, false)
  return (isSeen || isFirstScreenDrawn) && children()
}
