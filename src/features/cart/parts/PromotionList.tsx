import { useEffect, useRef, useState } from 'react'
import { FlatList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import type { PromotionRecord } from '../../product/promotions'
import { PromotionItem } from '../PromotionItem'

interface PromotionListProps {
  promotionList?: PromotionRecord[]
  onPromotionPress?: (promotion: PromotionRecord) => void
  /** Called for every promotion in view whenever the visible ones change. */
  onViewPromotion?: (promotion: PromotionRecord) => void
  style?: StyleProp<ViewStyle>
}

const viewability = { viewAreaCoveragePercentThreshold: 50 }

export function PromotionList({
  promotionList = [],
  onPromotionPress,
  onViewPromotion,
  style,
}: PromotionListProps) {
  // FlatList does not allow `onViewableItemsChanged` to change, so one handler calls the latest
  // `onViewPromotion`.
  const view = useRef(onViewPromotion)
  useEffect(() => {
    view.current = onViewPromotion
  })
  const [reportViews] = useState(
    () =>
      ({ viewableItems }: { viewableItems: { item: PromotionRecord }[] }) =>
        viewableItems.forEach(({ item }) => view.current?.(item)),
  )
  return (
    <FlatList
      testID="cart-list"
      keyboardShouldPersistTaps="handled"
      data={promotionList}
      keyExtractor={({ guid }, index) => guid ?? String(index)}
      renderItem={({ item }) => (
        <PromotionItem
          promotion={item}
          onPromotionPress={onPromotionPress && (() => onPromotionPress(item))}
        />
      )}
      ItemSeparatorComponent={Gap}
      viewabilityConfig={viewability}
      onViewableItemsChanged={reportViews}
      style={style}
    />
  )
}

const Gap = () => <View style={styles.gap} />

const styles = StyleSheet.create({ gap: { height: spacing[2] } })
