import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'

interface LongListProps<Item> extends FlashListProps<Item> {
  ref?: Ref<FlashListRef<Item>>
}

/** A list of any length that draws only what is near, and reuses it. */
export function LongList<Item>({ renderItem, ...list }: LongListProps<Item>) {
  return (
    <FlashList
      {...list}
      // Where React puts off a longer list for something urgent, rows of it are asked for too early.
      renderItem={(cell) => (cell.item === undefined ? null : (renderItem?.(cell) ?? null))}
    />
  )
}
