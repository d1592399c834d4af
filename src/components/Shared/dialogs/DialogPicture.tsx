import type { ReactNode } from 'react'

import { useIsLowWindow } from '../page/useIsLowWindow'

/** On a phone that lies on its side, a dialog's picture gives way to its words and its button. */
export const DialogPicture = ({ children }: { children: ReactNode }) =>
  useIsLowWindow() ? null : children
