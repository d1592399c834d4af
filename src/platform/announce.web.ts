import type * as phone from './announce'

/** Live regions speak for themselves. */
export const announce: typeof phone.announce = () => {}
