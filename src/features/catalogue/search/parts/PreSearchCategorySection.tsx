import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { SectionTitle } from '../../../../components/Shared/text/SectionTitle'
import { spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { useScrollDepthTracking } from '../../../../engagement/scrollDepth'
import type { PreSearchCategory, PreSearchSectionType, ShownPreSearchSection } from '../preSearch'
import { HorizontalCategoryCardList } from './HorizontalCategoryCardList'

interface PreSearchCategorySectionProps {
  data: ShownPreSearchSection
  isAlreadySeenSection: boolean
  onItemPress: (category: PreSearchCategory, section: ShownPreSearchSection) => void
  onLayout: (sectionType: PreSearchSectionType, height: number) => void
}

export function PreSearchCategorySection({
  data,
  isAlreadySeenSection,
  onItemPress,
  onLayout,
}: PreSearchCategorySectionProps) {
  const { post, categories = [], sectionType, title } = data

  useEffect(() => {
    if (isAlreadySeenSection) FirebaseAnalytics.logActivityByAction('view_categories')
  }, [isAlreadySeenSection])

  return (
    <View
      style={styles.section}
      onLayout={({ nativeEvent }) => onLayout(sectionType, nativeEvent.layout.height)}
    >
      <SectionTitle title={title} titleVariant="title3" style={styles.title} />
      <PreSearchCategoryList
        post={post}
        items={categories}
        onItemPress={(category) => onItemPress(category, data)}
      />
    </View>
  )
}

interface PreSearchCategoryListProps {
  post: ShownPreSearchSection['post']
  items: PreSearchCategory[]
  onItemPress: (category: PreSearchCategory) => void
}

function PreSearchCategoryList({ post, items, onItemPress }: PreSearchCategoryListProps) {
  const { handleScrollEnd } = useScrollDepthTracking({
    eventName: 'select_slide',
    post: { post_name: post.name, post_type: post.type },
  })
  return (
    <HorizontalCategoryCardList
      items={items}
      onItemPress={onItemPress}
      onScrollEndDrag={handleScrollEnd}
      initialNumToRender={4}
      maxToRenderPerBatch={5}
      windowSize={5}
      contentContainerStyle={styles.row}
    />
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: spacing[4] },
  title: { marginHorizontal: spacing[4], marginBottom: spacing[2] },
  row: { paddingHorizontal: spacing[4] },
})
