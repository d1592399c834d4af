import type { ReactNode } from 'react'
import { ScrollView, useWindowDimensions, type ScrollViewProps, type ViewStyle } from 'react-native'

import { isTablet } from '../../../platform/device'
import { Shimmer } from '../page/Shimmer'
import { useNearbyRows } from './useNearbyRows'

export interface GrowingRowProps<Item> extends Omit<ScrollViewProps, 'children'> {
  items: readonly Item[]
  renderItem: (item: Item) => ReactNode
  /** Stands before the first piece. */
  header?: ReactNode
  /** How many pieces to draw at once; the others follow as the customer comes near. */
  initialNumToRender?: number
  /** The shape of one piece. A tablet shows it in place of the pieces that are not drawn yet. */
  placeholder?: ViewStyle & { width: number }
}

/** A short list that scrolls sideways, or down, and is drawn piece by piece. */
export function GrowingRow<Item extends object>({
  items,
  renderItem,
  header,
  initialNumToRender = 3,
  placeholder,
  horizontal = true,
  onScroll,
  ...scrollView
}: GrowingRowProps<Item>) {
  const window = useWindowDimensions()
  const inView =
    placeholder && isTablet()
      ? Math.min(items.length, Math.ceil(window.width / placeholder.width))
      : 0
  const [count, move] = useNearbyRows(items.length, {
    first: initialNumToRender,
    atLeast: inView,
  })
  return (
    <ScrollView
      horizontal={horizontal}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={100}
      {...scrollView}
      onLayout={({ nativeEvent: { layout } }) =>
        move({ frame: horizontal ? layout.width : layout.height })
      }
      onContentSizeChange={(width, height) => move({ content: horizontal ? width : height })}
      onScroll={(event) => {
        const { x, y } = event.nativeEvent.contentOffset
        move({ offset: horizontal ? x : y })
        onScroll?.(event)
      }}
    >
      {header}
      {items.slice(0, count).map((item, index) => (
        <Piece
          key={('guid' in item && String(item.guid)) || index}
          item={item}
          renderItem={renderItem}
        />
      ))}
      {Array.from({ length: Math.max(0, inView - count) }, (_, index) => (
        <Shimmer key={`placeholder-${index}`} style={placeholder} />
      ))}
    </ScrollView>
  )
}

type PieceProps<Item> = Pick<GrowingRowProps<Item>, 'renderItem'> & { item: Item }

/** A component of its own, so that a new piece does not make React draw this one again. */
function Piece<Item>({ item, renderItem }: PieceProps<Item>) {
  return <>{renderItem(item)}</>
}
