import { StyleSheet, type ViewStyle } from 'react-native'

import { InfiniteVerticalList } from '../../../../components/Shared/lists/InfiniteVerticalList'
import { spacing } from '../../../../components/Shared/tokens'
import type { OrderHistoryRecord } from '../orders'
import { OrderHistoryItem } from './OrderHistoryItem'

interface OrderHistoryListProps {
  style?: ViewStyle
  data?: OrderHistoryRecord[]
  isLoadMore?: boolean
  totalItems?: number
  onItemPress?: (order: OrderHistoryRecord) => void
  onReachEnd?: () => void
  loadAgain?: () => void
  /** Starts the list again. It is empty meanwhile, so the list itself shows no refresh sign. */
  onRefresh?: () => void
}

/** The orders as one white card, which loads more rows when the customer scrolls to its end. */
export function OrderHistoryList({
  style,
  data = [],
  isLoadMore = false,
  totalItems = 0,
  onItemPress,
  onReachEnd,
  loadAgain,
  onRefresh,
}: OrderHistoryListProps) {
  return (
    <InfiniteVerticalList
      style={style}
      items={data}
      keyExtractor={({ guid }) => guid}
      renderItem={({ item, index }) => (
        <OrderHistoryItem
          item={item}
          isFirstItem={index === 0}
          isLastItem={index === totalItems - 1}
          onItemPress={onItemPress}
        />
      )}
      disableHeaderComponent
      endReachedThreshold={0.01}
      onReachLastestItem={onReachEnd}
      loadAgain={loadAgain}
      isLoading={isLoadMore}
      enablePullRefresh
      onRefresh={onRefresh}
      contentContainerStyle={styles.list}
    />
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: spacing[4] },
})
