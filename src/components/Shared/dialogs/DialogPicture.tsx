import type { ReactNode } from 'react'

import { useIsLowWindow } from '../page/useIsLowWindow'

/**
 * The picture of a dialog. It is hidden on a phone in landscape, where text and button need the
 * height.
 */
export const DialogPicture = ({ children }: { children: ReactNode }) =>
  useIsLowWindow() ? null : children
