import { FlatList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import type { ScrollHandler } from '../../../../platform/dragEvents'
import { useSwipeReport } from '../../useSwipePostList'
import type { PreSearchCategory } from '../preSearch'
import { CategoryCard } from './CategoryCard'

interface HorizontalCategoryCardListProps {
  items?: PreSearchCategory[]
  onItemPress?: (category: PreSearchCategory) => void
  initialNumToRender?: number
  maxToRenderPerBatch?: number
  windowSize?: number
  /** Called at the first swipe; `isForward` is true when it was towards later categories. */
  onSwiped?: (isForward: boolean) => void
  onScrollEndDrag?: ScrollHandler
  contentContainerStyle?: StyleProp<ViewStyle>
}

/** A row of category tiles that scrolls sideways. */
export function HorizontalCategoryCardList({
  items = [],
  onItemPress,
  initialNumToRender = 3,
  maxToRenderPerBatch = 6,
  windowSize = 9,
  onSwiped,
  onScrollEndDrag,
  contentContainerStyle,
}: HorizontalCategoryCardListProps) {
  const dragEvents = useSwipeReport({
    onSwiped: (isForward) => onSwiped?.(isForward),
    onScrollEndDrag,
  })
  return (
    <FlatList
      horizontal
      data={items}
      keyExtractor={({ guid }, index) => guid || String(index)}
      renderItem={({ item }) => <CategoryCard category={item} onCategoryCardPress={onItemPress} />}
      ItemSeparatorComponent={Gap}
      initialNumToRender={initialNumToRender}
      maxToRenderPerBatch={maxToRenderPerBatch}
      windowSize={windowSize}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentContainerStyle}
      {...dragEvents}
    />
  )
}

const Gap = () => <View style={styles.gap} />

const styles = StyleSheet.create({ gap: { width: spacing[2] } })
