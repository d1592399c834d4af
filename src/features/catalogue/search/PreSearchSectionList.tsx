import { useState, type Ref } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import { RouteName, type ScreenNavigation } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getSelectItemPayload } from '../../../engagement/payloads'
import type { ScrollHandler } from '../../../platform/dragEvents'
import { PreSearchType } from '../../market/postTypes'
import type { Sku } from '../../product/sku'
import { PreSearchCategorySection } from './parts/PreSearchCategorySection'
import { PreSearchLoading } from './parts/PreSearchLoading'
import { PreSearchProductSection } from './parts/PreSearchProductSection'
import {
  seenSections,
  shownPreSearchSections,
  type PreSearchCategory,
  type PreSearchSection,
  type PreSearchSectionType,
  type SectionHeights,
  type ShownPreSearchSection,
} from './preSearch'

interface PreSearchSectionListProps {
  preSearchData?: readonly PreSearchSection[]
  isPreSearchLoading?: boolean
  navigation: Pick<ScreenNavigation, 'navigate'>
  onClose?: () => void
  onScroll?: ScrollHandler
  ref?: Ref<ScrollView>
}

/** Products and categories that the shop suggests to this customer before a search. */
export function PreSearchSectionList({
  preSearchData = [],
  isPreSearchLoading = false,
  navigation,
  onClose,
  onScroll,
  ref,
}: PreSearchSectionListProps) {
  const [heights, setHeights] = useState<SectionHeights>({})
  const [lowestPointSeen, setLowestPointSeen] = useState(0)

  if (isPreSearchLoading) return <PreSearchLoading />
  if (preSearchData.length === 0) return null

  const sections = shownPreSearchSections(preSearchData)
  const isMeasured = sections.every(({ sectionType }) => heights[sectionType] !== undefined)
  const seen = isMeasured && lowestPointSeen > 0 ? seenSections(heights, lowestPointSeen) : []

  const lookDownTo = (point: number) =>
    setLowestPointSeen((lowest) => Math.max(lowest, Math.round(point)))
  const recordHeight = (sectionType: PreSearchSectionType, height: number) =>
    setHeights((known) => (known[sectionType] ? known : { ...known, [sectionType]: height }))

  function openProduct(sku: Sku, section: ShownPreSearchSection) {
    navigation.navigate('ProductDetail', {
      fromPost: section,
      item_id: sku.sellerSkuID,
      item: sku,
    })
    onClose?.()
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.SEARCH, section.post))
  }

  function openCategory(category: PreSearchCategory, section: ShownPreSearchSection) {
    const parentSlug = category.parent?.slug
    if (category.slug && parentSlug) {
      navigation.navigate('ProductCategory', {
        name: parentSlug,
        category: parentSlug,
        subCategory: category.slug,
        fromPost: section,
      })
      onClose?.()
    }
    FirebaseAnalytics.logSelectCategory({
      post_guid: category.guid,
      post_name: category.name,
      post_type: PreSearchType.CROSS_SELL_BY_CATE,
    })
  }

  return (
    <ScrollView
      ref={ref}
      testID="pre-search-list"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => lookDownTo(nativeEvent.layout.height)}
      onScroll={(event) => {
        onScroll?.(event)
        const { layoutMeasurement, contentOffset } = event.nativeEvent
        lookDownTo(layoutMeasurement.height + contentOffset.y)
      }}
      contentContainerStyle={styles.content}
    >
      {sections.map((section, index) => {
        const shared = {
          data: section,
          isAlreadySeenSection: seen.includes(section.sectionType),
          onLayout: recordHeight,
        }
        return section.name === PreSearchType.CROSS_SELL_BY_CATE ? (
          <PreSearchCategorySection key={index} {...shared} onItemPress={openCategory} />
        ) : (
          <PreSearchProductSection
            key={index}
            {...shared}
            isShowBadgeLabel={Boolean(section.badges?.length)}
            onItemPress={openProduct}
          />
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ content: { paddingBottom: spacing[4] } })
