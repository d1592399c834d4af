import type { ReactNode } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

import { useNearbyRows } from './useNearbyRows'

export interface GrowingRowProps<Item> extends Omit<ScrollViewProps, 'children'> {
  items: readonly Item[]
  renderItem: (item: Item) => ReactNode
  /** Stands before the first piece. */
  header?: ReactNode
  /** How many pieces to draw at once; the others follow as the customer comes near. */
  initialNumToRender?: number
}

/** A short list that scrolls sideways, or down, and is drawn piece by piece. */
export function GrowingRow<Item extends object>({
  items,
  renderItem,
  header,
  initialNumToRender = 3,
  horizontal = true,
  onScroll,
  ...scrollView
}: GrowingRowProps<Item>) {
  const [count, move] = useNearbyRows(items.length, { first: initialNumToRender })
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
    </ScrollView>
  )
}

type PieceProps<Item> = Pick<GrowingRowProps<Item>, 'renderItem'> & { item: Item }

/** A component of its own, so that the next piece does not draw this one anew. */
function Piece<Item>({ item, renderItem }: PieceProps<Item>) {
  return <>{renderItem(item)}</>
}
