import type { ReactElement } from 'react'
import { FlatList, useWindowDimensions, type FlatListProps } from 'react-native'

import { isTablet } from '../../../platform/device'

export interface ShortListProps<Item> extends Omit<
  FlatListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent'
> {
  items: readonly Item[]
  renderItem: (item: Item) => ReactElement
  /** Stands before the first piece. */
  header?: ReactElement
  /** The width of a piece. If given, a tablet draws all pieces in view at once, without a gap. */
  pieceWidth?: number
}

/** A short list that scrolls sideways, or down. */
export function ShortList<Item extends object>({
  items,
  renderItem,
  header,
  pieceWidth,
  initialNumToRender = 3,
  ...list
}: ShortListProps<Item>) {
  const { width } = useWindowDimensions()
  const inView = pieceWidth && isTablet() ? Math.ceil(width / pieceWidth) : 0
  return (
    <FlatList
      horizontal
      keyboardShouldPersistTaps="handled"
      initialNumToRender={Math.max(initialNumToRender, inView)}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={100}
      {...list}
      data={items}
      renderItem={({ item }) => renderItem(item)}
      keyExtractor={(item, index) => String(('guid' in item && item.guid) || index)}
      ListHeaderComponent={header}
    />
  )
}
