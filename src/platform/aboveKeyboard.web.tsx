import type * as phone from './aboveKeyboard'

/** Browsers bring the field into view by themselves. */
export const AboveKeyboard: typeof phone.AboveKeyboard = ({ children }) => <>{children}</>
