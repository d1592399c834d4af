/** A list of any length that draws only what is near, and reuses it. */
export { FlashList as LongList } from '@shopify/flash-list'
