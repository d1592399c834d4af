import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon } from '../../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../../components/Shared/text/BaseText'
import { SectionTitle } from '../../../../components/Shared/text/SectionTitle'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { RouteName } from '../../../../core/routes'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getViewItemListPayload } from '../../../../engagement/payloads'
import { useScrollDepthTracking } from '../../../../engagement/scrollDepth'
import type { Sku } from '../../../product/sku'
import { HorizontalProductCardList } from '../../HorizontalProductCardList'
import type { PreSearchSectionType, ShownPreSearchSection } from '../preSearch'

interface PreSearchProductSectionProps {
  data: ShownPreSearchSection
  isAlreadySeenSection: boolean
  isShowBadgeLabel: boolean
  onItemPress: (sku: Sku, section: ShownPreSearchSection) => void
  onLayout: (sectionType: PreSearchSectionType, height: number) => void
}

export function PreSearchProductSection({
  data,
  isAlreadySeenSection,
  isShowBadgeLabel,
  onItemPress,
  onLayout,
}: PreSearchProductSectionProps) {
  const { post, skus = [], sectionType, title, badges } = data
  const badge = isShowBadgeLabel ? badges?.[0]?.name : ''

  const reportView = useEffectEvent(() =>
    FirebaseAnalytics.logViewItemList(
      getViewItemListPayload({ post, skus, screenName: RouteName.SEARCH }),
    ),
  )
  useEffect(() => {
    if (isAlreadySeenSection) reportView()
  }, [isAlreadySeenSection])

  return (
    <View
      style={styles.section}
      onLayout={({ nativeEvent }) => onLayout(sectionType, nativeEvent.layout.height)}
    >
      {Boolean(badge) && (
        <View style={styles.badge}>
          <Icon name="arrow-down" size={14} color={palette.primary} />
          <BaseText numberOfLines={1} style={styles.badgeText}>
            {badge}
          </BaseText>
        </View>
      )}
      <SectionTitle title={title} titleVariant="title3" style={styles.title} />
      <PreSearchProductList
        post={post}
        items={skus}
        onItemPress={(sku) => onItemPress(sku, data)}
      />
    </View>
  )
}

interface PreSearchProductListProps {
  post: ShownPreSearchSection['post']
  items: Sku[]
  onItemPress: (sku: Sku) => void
}

function PreSearchProductList({ post, items, onItemPress }: PreSearchProductListProps) {
  const { handleScrollEnd } = useScrollDepthTracking({
    eventName: 'select_slide',
    post: { post_name: post.name, post_type: post.type },
  })
  return (
    <HorizontalProductCardList
      items={items}
      showAddToCartButton={false}
      onItemPress={onItemPress}
      onScrollEndDrag={handleScrollEnd}
      initialNumToRender={4}
      contentContainerStyle={styles.row}
    />
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: spacing[4] },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing[1],
    marginHorizontal: spacing[4],
    marginBottom: spacing[1],
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[0.5],
    borderRadius: radii.sm,
    backgroundColor: palette.primaryBackground,
  },
  badgeText: { flexShrink: 1, fontFamily: fonts.bold, fontSize: 12, color: palette.primary },
  title: { marginHorizontal: spacing[4], marginBottom: spacing[2] },
  row: { paddingHorizontal: spacing[4] },
})
