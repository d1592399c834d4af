/**
 * A list of any length that draws only what is near, and reuses it. Its data must not be deferred: it
 * loses count of its rows, and fails, when React draws a longer list and a shorter one by turns.
 */
export { FlashList as LongList } from '../../../platform/flashList'
