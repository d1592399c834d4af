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
  /** Empties the list, so that it never stands here refreshing. */
  onRefresh?: () => void
}

/** The orders as one white card that grows while it is scrolled. */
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
