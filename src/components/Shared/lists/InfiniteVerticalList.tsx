import type {
  FlashListProps,
  FlashListRef,
  ListRenderItemInfo,
  ViewToken,
} from '@shopify/flash-list'
import { useRef, type ReactElement, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { useDragEvents } from '../../../platform/dragEvents'
import { keyboardDismissMode } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import { Button } from '../form/Button'
import { ContentLoading } from '../page/ContentLoading'
import { BaseText } from '../text/BaseText'
import { ResultCount } from '../text/ResultCount'
import { palette, spacing } from '../tokens'
import { useListRows, useRowsInTurn, type ColumnsOf, type ListRow } from './listRows'
import { LongList } from './LongList'
import { RefreshControl } from './RefreshControl'
import { useHideToastsWhileDragging } from './useHideToastsWhileDragging'

/** Settings for lists that draw row by row. This list reuses its cells and ignores them. */
interface WindowingFigures {
  amountOfItemsToRender?: number
  totalItemsToRender?: number
  isLoadAllList?: boolean
  isDumpOutOfViewItems?: boolean
  listKey?: (item: unknown, index: number) => string
}

type PlatformListProps<Item> = Omit<
  FlashListProps<ListRow<Item>>,
  | 'data'
  | 'renderItem'
  | 'numColumns'
  | 'onRefresh'
  | 'refreshing'
  | 'keyExtractor'
  | 'getItemType'
  | 'onViewableItemsChanged'
>

interface ViewChange<Item> {
  viewableItems: ViewToken<Item>[]
  changed: ViewToken<Item>[]
}

export interface InfiniteVerticalListProps<Item> extends PlatformListProps<Item>, WindowingFigures {
  items?: readonly Item[]
  /** How many items the server has. */
  totalItems?: number
  numberOfColumns?: number
  columnsOf?: ColumnsOf<Item>
  /** Keeps toasts on the screen while the customer drags the list. */
  keepsToasts?: boolean
  keyExtractor?: (item: Item, index: number) => string
  getItemType?: (item: Item) => string
  onViewableItemsChanged?: (change: ViewChange<Item>) => void
  /** Distance from the end, in visible lengths, that counts as the end. */
  endReachedThreshold?: number
  onReachLastestItem?: () => void
  /**
   * Given when more items could not be loaded: the list then ends with a button that tries again.
   */
  loadAgain?: () => void
  /** `columnShare` is one column's part of the width, for the `flex` of a cell. */
  renderItem: (cell: ListRenderItemInfo<Item>, columnShare: number) => ReactElement | null
  renderHeaderComponent?: () => ReactElement | null | undefined
  renderFooterComponent?: () => ReactElement | null | undefined
  disableHeaderComponent?: boolean
  isLoading?: boolean
  enablePullRefresh?: boolean
  onRefresh?: () => void
  isRefreshing?: boolean
  refreshColor?: string[]
  ref?: Ref<FlashListRef<ListRow<Item>>>
  scrollEnable?: boolean
  disableScrollbar?: boolean
}

const refreshColors = [palette.primary]
const keyOfPlace = (_item: unknown, index: number) => `vertical-list-${index}`

/** The long vertical list or grid of the app, with a count above and more items at its end. */
export function InfiniteVerticalList<Item>({
  items,
  totalItems = 0,
  numberOfColumns = 1,
  columnsOf,
  keepsToasts = false,
  getItemType,
  onViewableItemsChanged,
  endReachedThreshold = 0.1,
  onReachLastestItem,
  loadAgain,
  renderItem,
  renderHeaderComponent,
  renderFooterComponent,
  disableHeaderComponent = false,
  isLoading = false,
  enablePullRefresh = false,
  onRefresh,
  isRefreshing = false,
  refreshColor = refreshColors,
  scrollEnable = true,
  disableScrollbar = false,
  keyExtractor = keyOfPlace,
  onScroll,
  onScrollBeginDrag,
  onScrollEndDrag,
  onTouchMove,
  ...list
}: InfiniteVerticalListProps<Item>) {
  const hideToastsSoon = useHideToastsWhileDragging()
  const isTouched = useRef(false)
  const isEndWaiting = useRef(false)

  // A short list ends on the first screen: it asks for more only once the customer moves it.
  const reachEnd = () => {
    if (isTouched.current) onReachLastestItem?.()
    else isEndWaiting.current = true
  }
  const touch = () => {
    isTouched.current = true
    if (!isEndWaiting.current) return
    isEndWaiting.current = false
    onReachLastestItem?.()
  }

  const allRows = useListRows(items ?? [], numberOfColumns, columnsOf)
  const rows = useRowsInTurn(allRows)
  const dragEvents = useDragEvents({
    onScroll: (event) => {
      // A mouse wheel moves the list without a touch.
      if (event.nativeEvent.contentOffset.y > 0) touch()
      onScroll?.(event)
    },
    onScrollBeginDrag: (event) => {
      if (!keepsToasts) hideToastsSoon()
      onScrollBeginDrag?.(event)
    },
    onScrollEndDrag: (event) => onScrollEndDrag?.(event),
  })

  if (!items) return null

  const count = totalItems || items.length
  return (
    <LongList
      // Rows of our own, until the grid of `FlashList` no longer lets rows overlap when items are
      // inserted.
      data={rows}
      renderItem={(cell) => <Row {...cell} renderItem={renderItem} />}
      keyExtractor={uniqueKeys(items, keyExtractor)}
      getItemType={getItemType && (({ items: [first] }) => getItemType(first))}
      onViewableItemsChanged={
        onViewableItemsChanged &&
        (({ viewableItems, changed }) =>
          onViewableItemsChanged({
            viewableItems: viewableItems.flatMap(itemTokens),
            changed: changed.flatMap(itemTokens),
          }))
      }
      ListHeaderComponent={
        disableHeaderComponent
          ? undefined
          : (renderHeaderComponent?.() ?? <CountAbove count={count} />)
      }
      ListFooterComponent={
        loadAgain ? (
          <LoadAgain onPress={loadAgain} />
        ) : (
          (renderFooterComponent?.() ?? (isLoading ? <ContentLoading /> : undefined))
        )
      }
      onEndReached={rows.length === allRows.length ? reachEnd : undefined}
      onEndReachedThreshold={endReachedThreshold}
      refreshControl={
        enablePullRefresh ? (
          <RefreshControl refreshing={isRefreshing} onRefresh={onRefresh} colors={refreshColor} />
        ) : undefined
      }
      scrollEnabled={scrollEnable}
      showsVerticalScrollIndicator={!disableScrollbar}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={keyboardDismissMode}
      {...list}
      {...dragEvents}
      onTouchMove={(event) => {
        touch()
        onTouchMove?.(event)
      }}
    />
  )
}

interface RowProps<Item> extends ListRenderItemInfo<ListRow<Item>> {
  renderItem: InfiniteVerticalListProps<Item>['renderItem']
}

function Row<Item>({ item: row, renderItem, ...cell }: RowProps<Item>) {
  const columnShare = 1 / row.columns
  return (
    <View style={styles.row}>
      {row.items.map((item, column) => (
        <View key={column} style={{ width: `${100 * columnShare}%` }}>
          {renderItem({ ...cell, item, index: row.start + column }, columnShare)}
        </View>
      ))}
    </View>
  )
}

/** Gives each row its own key, because the same item can be in a list twice. */
function uniqueKeys<Item>(
  items: readonly Item[],
  keyExtractor: (item: Item, index: number) => string,
) {
  const seen = new Map<string, number>()
  const keys = items.map((item, index) => {
    const key = keyExtractor(item, index)
    const count = seen.get(key) ?? 0
    seen.set(key, count + 1)
    return count === 0 ? key : `${key}#${count}`
  })
  return ({ start }: ListRow<Item>) => keys[start]
}

/**
 * All items of a row come into view and leave it together. A row that has been removed is
 * `undefined`.
 */
const itemTokens = <Item,>({ item: row, ...token }: ViewToken<ListRow<Item> | undefined>) =>
  row?.items.map((item, column) => ({ ...token, item, index: row.start + column })) ?? []

function LoadAgain({ onPress }: { onPress: () => void }) {
  const { loadMore } = useStrings()
  return <Button variant="white" label={loadMore} onPress={onPress} style={styles.more} />
}

function CountAbove({ count }: { count: number }) {
  const { productNotFound } = useStrings()
  if (count > 0) return <ResultCount count={count} style={styles.count} />
  return <BaseText style={styles.count}>{productNotFound}</BaseText>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  more: { alignSelf: 'center', width: 240, marginVertical: spacing[4] },
  count: { fontSize: 14, color: palette.gray[500], paddingVertical: spacing[2] },
})
