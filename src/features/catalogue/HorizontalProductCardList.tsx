import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { ShortList } from '../../components/Shared/lists/ShortList'
import { Shimmer } from '../../components/Shared/page/Shimmer'
import { radii, spacing } from '../../components/Shared/tokens'
import type { ScrollHandler } from '../../platform/dragEvents'
import type { Sku } from '../product/sku'
import { PostSkeleton } from './PostSkeleton'
import { ProductCard, type AddToCartProps } from './ProductCard'
import { highlighted } from './productGrid'
import { useSwipeReport } from './useSwipePostList'

export const ITEM_WIDTH = 168
export const ITEM_HEIGHT = 340
export const ITEM_HEIGHT_NO_ADD_TO_CART_BUTTON = 248

interface HorizontalProductCardListProps {
  items?: Sku[]
  /** The recommendation model that chose the products. */
  modelName?: string
  showAddToCartButton?: boolean
  onItemPress?: (product: Sku, modelName: string) => void
  AddToCartProps?: AddToCartProps
  initialNumToRender?: number
  /** Called at the first swipe; `isForward` is true when it was towards later products. */
  onSwiped?: (isForward: boolean) => void
  onScrollEndDrag?: ScrollHandler
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
}

/** A row of product tiles that scrolls sideways. */
export function HorizontalProductCardList({
  items = [],
  modelName = '',
  showAddToCartButton = true,
  onItemPress,
  AddToCartProps,
  initialNumToRender = 3,
  onSwiped,
  onScrollEndDrag,
  style,
  contentContainerStyle,
}: HorizontalProductCardListProps) {
  const dragEvents = useSwipeReport({
    onSwiped: (isForward) => onSwiped?.(isForward),
    onScrollEndDrag,
  })
  const pressCard = (product: Sku) => onItemPress?.(product, modelName)

  if (items.length === 0) return <HorizontalProductCardListSkeleton style={style} />
  return (
    <ShortList
      items={items}
      renderItem={(item) => (
        <ProductCard
          product={item}
          onProductCardPress={pressCard}
          showAddToCartButton={showAddToCartButton}
          AddToCartProps={AddToCartProps}
          PriceLabelProps={highlighted}
          style={showAddToCartButton ? styles.tile : styles.lowTile}
        />
      )}
      initialNumToRender={initialNumToRender}
      pieceWidth={ITEM_WIDTH}
      style={style}
      contentContainerStyle={[styles.row, contentContainerStyle]}
      {...dragEvents}
    />
  )
}

interface HorizontalProductCardListSkeletonProps {
  numberOfSkeleton?: number
  style?: StyleProp<ViewStyle>
  skeletonPlaceholderStyle?: StyleProp<ViewStyle>
}

export function HorizontalProductCardListSkeleton({
  numberOfSkeleton = 4,
  style,
  skeletonPlaceholderStyle,
}: HorizontalProductCardListSkeletonProps) {
  return (
    <View style={[styles.skeleton, style]}>
      {Array.from({ length: numberOfSkeleton }, (_, index) => (
        <Shimmer key={index} style={[styles.placeholder, skeletonPlaceholderStyle]} />
      ))}
    </View>
  )
}

interface PostSimilarItemListProps {
  style?: StyleProp<ViewStyle>
  isLoading?: boolean
  items?: Sku[]
  onPostPress?: (product: Sku) => void
  /** Called when there are no recommendations. */
  onEmpty?: () => void
  onSwiped?: (isForward: boolean) => void
  AddToCartProps?: AddToCartProps
}

/** The recommendations of the cart and of the product detail. */
export function PostSimilarItemList({
  style,
  isLoading = false,
  items = [],
  onPostPress,
  onEmpty,
  onSwiped,
  AddToCartProps,
}: PostSimilarItemListProps) {
  const isEmpty = !isLoading && items.length === 0
  const reportEmpty = useEffectEvent(() => onEmpty?.())

  useEffect(() => {
    if (isEmpty) reportEmpty()
  }, [isEmpty])

  if (isLoading) {
    return (
      <PostSkeleton
        isHorizontal
        numberOfSkeleton={6}
        style={[styles.similarSkeleton, style]}
        placeholderStyle={styles.placeholder}
      />
    )
  }
  if (isEmpty) return null
  return (
    <HorizontalProductCardList
      items={items}
      AddToCartProps={AddToCartProps}
      onItemPress={onPostPress}
      onSwiped={onSwiped}
      initialNumToRender={4}
      style={style}
      contentContainerStyle={styles.similarContent}
    />
  )
}

const styles = StyleSheet.create({
  tile: { width: ITEM_WIDTH, minHeight: ITEM_HEIGHT, flexGrow: 1 },
  lowTile: { width: ITEM_WIDTH, minHeight: ITEM_HEIGHT_NO_ADD_TO_CART_BUTTON, flexGrow: 1 },
  row: { gap: spacing[3] },
  skeleton: { flexDirection: 'row', gap: spacing[3], overflow: 'hidden' },
  placeholder: { width: ITEM_WIDTH, height: ITEM_HEIGHT, borderRadius: radii.md },
  similarContent: { paddingHorizontal: spacing[4] },
  similarSkeleton: { paddingLeft: spacing[4], maxHeight: ITEM_HEIGHT },
})
