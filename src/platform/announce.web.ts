import type * as phone from './announce'

/** Browsers have live regions, which screen readers announce without this. */
export const announce: typeof phone.announce = () => {}
