import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import { ITEM_HEIGHT, ITEM_WIDTH } from '../../../catalogue/HorizontalProductCardList'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'
import { ProductCard } from '../../../catalogue/ProductCard'
import { highlighted } from '../../../catalogue/productGrid'
import { useOmsServiceGet } from '../../../catalogue/useOmsServiceGet'
import type { SizedImage } from '../../deviceImages'
import type { PageAction } from '../../pageActions'
import { ItemType, trackingContext } from '../../posts'
import { CoverImageCard } from './CoverImageCard'
import { PostFrame, type PostListProps, type PostRendererProps } from './PostFrame'
import { ProductRowSkeleton } from './PostNormal'
import { useItemReports } from './useItemReports'
import { useReportedSkus } from './useReportedSkus'
import { useTrackedRow } from './useTrackedRow'

/** A cover and products side by side in one strip. */
export function PostSpecial({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  const modelName = useRef<string>(undefined)
  const dragEvents = useTrackedRow(trackingContext(post), (isForward) =>
    list.onSwiped(isForward, modelName.current),
  )
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items, onArrowPress) => (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.strip}
          {...dragEvents}
        >
          {items.map((item) => (
            <PostSpecialItem
              key={item.url}
              {...list}
              {...item}
              onUpdateModelName={(name) => {
                modelName.current = name
                item.onUpdateModelName(name)
              }}
              onCoverPress={onArrowPress}
            />
          ))}
        </ScrollView>
      )}
    </PostFrame>
  )
}

interface PostSpecialItemProps extends PostListProps {
  onCoverPress: () => void
}

function PostSpecialItem({ onCoverPress, ...list }: PostSpecialItemProps) {
  switch (list.item.type) {
    case ItemType.CoverImage:
      return (
        <PostImageCover url={list.url} onEmpty={list.onEmpty} onImageCoverPress={onCoverPress} />
      )
    case ItemType.Sku:
      return <PostSpecialSkuList {...list} />
    default:
      return null
  }
}

function PostSpecialSkuList(props: PostListProps) {
  const { onItemPress, EventTrackingProps } = props
  const { skus, modelName, isLoading } = useReportedSkus(props)

  if (isLoading) return <ProductRowSkeleton style={styles.skeleton} />
  const cart = { eventTracking: { modelName, ...EventTrackingProps } }
  const pressCard = (sku: (typeof skus)[number]) => onItemPress(sku, modelName)
  return skus.map((sku) => (
    <ProductCard
      key={sku.guid}
      product={sku}
      onProductCardPress={pressCard}
      AddToCartProps={cart}
      PriceLabelProps={highlighted}
      style={styles.card}
    />
  ))
}

interface CoverImageData {
  name?: string
  banner?: { sizes?: SizedImage[] }
  action?: PageAction | null
  totalRecord?: number
}

interface PostImageCoverProps {
  url: string
  onEmpty: (url: string) => void
  onImageCoverPress: (record: { guid?: string }) => void
}

function PostImageCover({ url, onEmpty, onImageCoverPress }: PostImageCoverProps) {
  const { data, isLoading, error } = useOmsServiceGet<CoverImageData>(url !== '', { url })
  const { name, banner, action } = data ?? {}
  const isEmpty = isEmptyObject(banner)
  useItemReports({ url, onEmpty }, { isLoading, isEmpty, isFailed: error !== undefined })

  if (isLoading) return <PostSkeleton placeholderStyle={styles.cover} />
  if (isEmpty) return null
  return (
    <View style={styles.coverPlace}>
      <CoverImageCard
        title={name}
        imageUri={banner?.sizes?.[0]?.url ?? ''}
        resizeMode="cover"
        showActionButton={!isEmptyObject(action)}
        onButtonPress={() => onImageCoverPress({ guid: action?.target?.data?.id })}
        style={styles.filled}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { paddingHorizontal: spacing[4], gap: spacing[3] },
  // `strip` already has the padding at the sides.
  skeleton: { paddingHorizontal: 0 },
  card: { width: ITEM_WIDTH, minHeight: ITEM_HEIGHT },
  cover: { width: 300, height: ITEM_HEIGHT },
  coverPlace: { minHeight: ITEM_HEIGHT },
  filled: { flexGrow: 1, minHeight: ITEM_HEIGHT },
})
