import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { useScrollDepthTracking } from '../../../../engagement/scrollDepth'
import { isTablet } from '../../../../platform/device'
import {
  HorizontalProductCardList,
  ITEM_HEIGHT,
  ITEM_WIDTH,
} from '../../../catalogue/HorizontalProductCardList'
import { PostFrame, type PostListProps, type PostRendererProps } from './PostFrame'
import { RowSkeleton } from './RowSkeleton'
import { useReportedSkus } from './useReportedSkus'

/** A row of products for each item. */
export function PostNormal({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items) => items.map((item) => <PostNormalList key={item.url} {...list} {...item} />)}
    </PostFrame>
  )
}

export function PostNormalList(props: PostListProps) {
  const { post, onItemPress, onSwiped, EventTrackingProps } = props
  const { skus, modelName, isLoading } = useReportedSkus(props)
  const { handleScrollEnd } = useScrollDepthTracking({ eventName: 'select_slide', post })

  if (isLoading) return <ProductRowSkeleton />
  if (skus.length === 0) return null
  return (
    <HorizontalProductCardList
      items={skus}
      modelName={modelName}
      onItemPress={onItemPress}
      onSwiped={(isForward) => onSwiped(isForward, modelName)}
      onScrollEndDrag={handleScrollEnd}
      initialNumToRender={isTablet() ? 3 : 2}
      AddToCartProps={{ eventTracking: { modelName, ...EventTrackingProps } }}
      contentContainerStyle={styles.row}
    />
  )
}

/** Shown while a row of product cards loads. */
export const ProductRowSkeleton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <RowSkeleton piece={styles.placeholder} style={style} />
)

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing[4] },
  // As high as a product card with its texts and the add button.
  placeholder: { width: ITEM_WIDTH, height: ITEM_HEIGHT + 20 },
})
