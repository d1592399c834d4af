import type * as phone from './focus'

export const moveFocus: typeof phone.moveFocus = (view) => view?.focus()
