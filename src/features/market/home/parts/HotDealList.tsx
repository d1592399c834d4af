import { useState } from 'react'
import { Dimensions, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useLanguage } from '../../../../state/strings'
import { useCartPrice } from '../../../cart/cartPrice'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'
import { PriceLabel, priceProperties } from '../../../product/PriceLabel'
import { productMedia } from '../../../product/ProductPicture'
import type { Sku } from '../../../product/sku'
import { ProductCardTitle, TouchableVerticalCard } from '../../../product/VerticalCards'
import type { PostTrackingContext } from '../../posts'
import { PostType } from '../../postTypes'
import { PostHotDealVerticalScroll } from './PostHotDealVerticalScroll'
import { useReportedSkus } from './useReportedSkus'
import { useTrackedRow } from './useTrackedRow'

interface PostHotDealSkeletonProps {
  /** The number of rows, despite the name. */
  numColumns?: number
  style?: StyleProp<ViewStyle>
}

export function PostHotDealSkeleton({ numColumns = 2, style }: PostHotDealSkeletonProps) {
  return (
    <View style={[styles.skeleton, style]}>
      {Array.from({ length: numColumns }, (_, row) => (
        <PostSkeleton
          key={row}
          isHorizontal
          numberOfSkeleton={10}
          placeholderStyle={styles.placeholder}
        />
      ))}
    </View>
  )
}

interface PostHotDealItemProps {
  product: Sku
  /** The size of the picture. */
  mediaStyle?: { width: number; height: number }
  onProductCardPress?: (product: Sku) => void
  type?: string
  isDisabled?: boolean
  style?: StyleProp<ViewStyle>
}

const PICTURE = { width: 92, height: 92 }
const roundedTop = { borderTopLeftRadius: radii.lg, borderTopRightRadius: radii.lg }

/** A small product card without an add button. */
export function PostHotDealItem({
  product,
  mediaStyle = PICTURE,
  onProductCardPress,
  type,
  isDisabled = false,
  style,
}: PostHotDealItemProps) {
  const language = useLanguage()
  const priced = useCartPrice(product)
  const badgeStyle = type === PostType.POST_HOT_DEAL ? roundedTop : undefined
  return (
    <TouchableVerticalCard
      {...productMedia(product, mediaStyle.width, language, badgeStyle)}
      mediaStyle={mediaStyle}
      isDisabled={isDisabled}
      onCardPress={() => onProductCardPress?.(product)}
      style={style}
      renderContent={() => (
        <View style={styles.words}>
          <ProductCardTitle
            title={product.name}
            subtitle={product.sellingSize}
            numberOfLinesTitle={1}
            numberOfLinesSubTitle={1}
            titleStyle={styles.name}
            subtitleStyle={styles.size}
          />
          <PriceLabel
            {...priceProperties(priced)}
            isShowPriceByWeight={false}
            size="tiny"
            priceHighLight
            disableGutterOriginalPrice
            style={styles.price}
          />
        </View>
      )}
    />
  )
}

interface PostHotDealListProps {
  url?: string
  /** The number of rows, despite the name. */
  numColumns?: number
  type?: string
  post?: PostTrackingContext
  isViewVisible?: boolean
  hiddenScrollBar?: boolean
  onItemPress?: (product: Sku, modelName?: string) => void
  onEmpty?: (url: string) => void
  onUpdateModelName?: (modelName?: string) => void
  onSwiped?: (isForward: boolean, modelName?: string) => void
  onViewedItemList?: (products: readonly Sku[], modelName?: string) => void
}

const ignore = () => {}

/**
 * Rows of small product cards that scroll sideways together. It must not be a `memo` as long as we
 * use React 19.2, which gives effect events in such a component the values of its first render for
 * ever.
 */
export function PostHotDealList({
  url = '',
  numColumns = 2,
  type = 'POST_TYPE',
  post,
  isViewVisible = false,
  hiddenScrollBar = false,
  onItemPress = ignore,
  onEmpty = ignore,
  onUpdateModelName = ignore,
  onSwiped = ignore,
  onViewedItemList = ignore,
}: PostHotDealListProps) {
  const { skus, modelName, isLoading } = useReportedSkus({
    url,
    isViewVisible,
    onEmpty,
    onUpdateModelName,
    onViewedItemList,
  })
  const dragEvents = useTrackedRow(post, (isForward) => onSwiped(isForward, modelName))
  const [boxWidth, setBoxWidth] = useState(() => Dimensions.get('window').width)
  const stacks = Math.ceil(skus.length / numColumns)
  const gridWidth = stacks * (CARD_WIDTH + GAP) - GAP + 2 * SIDE
  const pressCard = (product: Sku) => onItemPress(product, modelName)

  if (isLoading) return <PostHotDealSkeleton numColumns={numColumns} />
  if (skus.length === 0) return null

  const isHotDeal = type === PostType.POST_HOT_DEAL
  const hasIndicator = gridWidth > boxWidth && !hiddenScrollBar
  return (
    <View onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}>
      <PostHotDealVerticalScroll
        scrollViewBoxStyle={styles.fullWidth}
        indicatorBoxStyle={!hasIndicator && styles.hidden}
        indicatorBackgroundStyle={isHotDeal ? styles.lightTrack : styles.greyTrack}
        indicatorStyle={styles.greenThumb}
        animatedScrollViewParams={{
          contentContainerStyle: [styles.grid, { minWidth: gridWidth }],
        }}
        onScrollListener={dragEvents.onScroll}
        onScrollBeginDrag={dragEvents.onScrollBeginDrag}
        onScrollEndDrag={dragEvents.onScrollEndDrag}
      >
        {Array.from({ length: stacks }, (_, column) => (
          <Stack
            key={column}
            skus={skus}
            place={column}
            stacks={stacks}
            type={type}
            onProductCardPress={pressCard}
          />
        ))}
      </PostHotDealVerticalScroll>
    </View>
  )
}

interface StackProps extends Pick<PostHotDealItemProps, 'type' | 'onProductCardPress'> {
  skus: readonly Sku[]
  /** The index of this stack, and the number of stacks. */
  place: number
  stacks: number
}

/** Product cards one below the other. */
function Stack({ skus, place, stacks, type, onProductCardPress }: StackProps) {
  const own = skus.filter((_sku, index) => index % stacks === place)
  const isShort = own.length < Math.ceil(skus.length / stacks)
  return (
    <View style={styles.stack}>
      {own.map((sku) => (
        <PostHotDealItem
          key={sku.guid}
          product={sku}
          type={type}
          onProductCardPress={onProductCardPress}
          style={[styles.card, type === PostType.POST_HOT_DEAL && styles.roundedCard]}
        />
      ))}
      {isShort && <View style={styles.noCard} />}
    </View>
  )
}

const CARD_WIDTH = 128
const GAP = spacing[2]
const SIDE = spacing[3]

const styles = StyleSheet.create({
  skeleton: { gap: GAP, paddingLeft: SIDE, paddingBottom: 29 },
  placeholder: { width: CARD_WIDTH, height: 176, borderRadius: radii.lg },
  words: { padding: spacing[1], paddingBottom: spacing[2] },
  name: { fontSize: 12, textAlign: 'center' },
  size: { fontSize: 10, textAlign: 'center' },
  price: { alignItems: 'center' },
  hidden: { opacity: 0 },
  lightTrack: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.white },
  greyTrack: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.gray[50] },
  greenThumb: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.deepSea },
  fullWidth: { width: '100%' },
  grid: { gap: GAP, paddingHorizontal: SIDE },
  stack: { gap: GAP },
  card: { flex: 1, width: CARD_WIDTH, minHeight: 148, backgroundColor: palette.white },
  noCard: { flex: 1 },
  roundedCard: { borderRadius: radii.lg, overflow: 'hidden' },
})
