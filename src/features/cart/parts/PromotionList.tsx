import { useEffect, useRef, useState } from 'react'
import { FlatList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import type { PromotionRecord } from '../../product/promotions'
import { PromotionItem } from '../PromotionItem'

interface PromotionListProps {
  promotionList?: PromotionRecord[]
  onPromotionPress?: (promotion: PromotionRecord) => void
  /** Told of all promotions in view whenever these change. */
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
  // The list takes one handler for good.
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
