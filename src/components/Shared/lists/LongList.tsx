/**
 * A list of any length that draws only the rows near the screen, and reuses them. Do not give it
 * deferred data: when React draws a longer and a shorter list in turn, it loses count of its rows
 * and fails.
 */
export { FlashList as LongList } from '../../../platform/flashList'
