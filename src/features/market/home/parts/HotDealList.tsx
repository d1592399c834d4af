import { useState, type ReactNode } from 'react'
import {
  Animated,
  Image,
  ScrollView,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ScrollViewProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import type { ScrollHandler } from '../../../../platform/dragEvents'
import { useLanguage, useStrings } from '../../../../state/strings'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'
import { PriceLabel, priceProperties } from '../../../product/PriceLabel'
import { productMedia } from '../../../product/ProductPicture'
import type { Sku } from '../../../product/sku'
import { ProductCardTitle, TouchableVerticalCard } from '../../../product/VerticalCards'
import type { PostTrackingContext } from '../../posts'
import { PostType } from '../../postTypes'
import { useOneByOne } from './useOneByOne'
import { useReportedSkus } from './useReportedSkus'
import { useTrackedRow } from './useTrackedRow'

interface PostHotDealHeaderProps {
  title?: string
  IconTitle?: ImageSourcePropType
  showRightIcon?: boolean
  /** Stands before the arrow. */
  buttonTitle?: string
  onArrowPress?: () => void
  style?: StyleProp<ViewStyle>
  styleButton?: StyleProp<ViewStyle>
  styleTitle?: StyleProp<TextStyle>
}

export function PostHotDealHeader({
  title = '',
  IconTitle,
  showRightIcon = false,
  buttonTitle = '',
  onArrowPress,
  style,
  styleButton,
  styleTitle,
}: PostHotDealHeaderProps) {
  const strings = useStrings()
  return (
    <View style={[styles.header, style]}>
      {IconTitle && (
        <Image
          source={IconTitle}
          resizeMode="contain"
          accessible={false}
          style={styles.headerIcon}
        />
      )}
      <Typography
        variant="h6"
        numberOfLines={1}
        accessibilityRole="header"
        style={[styles.title, styleTitle]}
      >
        {title}
      </Typography>
      {showRightIcon && (
        <Touchable
          accessibilityLabel={`${strings.seeAll} ${title}`}
          hitSlop={6}
          onPress={onArrowPress}
          style={[styles.headerButton, styleButton]}
        >
          {buttonTitle !== '' && (
            <Typography variant="body2" style={styles.buttonTitle}>
              {buttonTitle}
            </Typography>
          )}
          <Icon
            name="chevron-right"
            size={24}
            color={IconTitle ? palette.white : palette.deepSea}
          />
        </Touchable>
      )}
    </View>
  )
}

interface PostHotDealSkeletonProps {
  /** How many rows stand one below the other. */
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
  /** Box of the picture. */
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
            {...priceProperties(product)}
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

interface PostHotDealVerticalScrollProps {
  children: ReactNode
  /** Widths of the indicator's track and thumb. */
  indicatorBackgroundStyle?: ViewStyle & { width?: number }
  indicatorStyle?: ViewStyle & { width?: number }
  indicatorBoxStyle?: StyleProp<ViewStyle>
  indicatorBgPadding?: number
  /** Lets the thumb leave the track when the list is drawn over its end. */
  alwaysIndicatorBounce?: boolean
  viewBoxStyle?: StyleProp<ViewStyle>
  scrollViewBoxStyle?: StyleProp<ViewStyle>
  scrollViewStyle?: StyleProp<ViewStyle>
  animatedScrollViewParams?: ScrollViewProps
  onScrollBeginDrag?: ScrollHandler
  onScrollEndDrag?: ScrollHandler
  onScrollListener?: ScrollHandler
}

/** Scrolls sideways, with an indicator below that shows how far. */
export function PostHotDealVerticalScroll({
  children,
  indicatorBackgroundStyle,
  indicatorStyle,
  indicatorBoxStyle,
  indicatorBgPadding = 0,
  alwaysIndicatorBounce = false,
  viewBoxStyle,
  scrollViewBoxStyle,
  scrollViewStyle,
  animatedScrollViewParams,
  onScrollBeginDrag,
  onScrollEndDrag,
  onScrollListener,
}: PostHotDealVerticalScrollProps) {
  const track = indicatorBackgroundStyle?.width ?? 140
  const thumb = indicatorStyle?.width ?? 20
  const [shift] = useState(() => new Animated.Value(-track / 2))

  const moveThumb: ScrollHandler = (event) => {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent
    const distance = Math.max(1, contentSize.width - layoutMeasurement.width)
    const place = (contentOffset.x * track) / distance - track / 2
    shift.setValue(alwaysIndicatorBounce ? place : Math.min(track / 2, Math.max(-track / 2, place)))
    onScrollListener?.(event)
  }

  return (
    <View style={viewBoxStyle}>
      <View style={[{ width: track }, scrollViewBoxStyle]}>
        <ScrollView
          horizontal
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={1}
          {...animatedScrollViewParams}
          style={scrollViewStyle}
          onScroll={moveThumb}
          onScrollBeginDrag={onScrollBeginDrag}
          onScrollEndDrag={onScrollEndDrag}
        >
          {children}
        </ScrollView>
      </View>
      <View
        style={[styles.indicator, { width: track + thumb + indicatorBgPadding }, indicatorBoxStyle]}
      >
        <View style={[styles.track, indicatorBackgroundStyle, styles.wholeTrack]} />
        <Animated.View
          style={[
            styles.thumb,
            { width: thumb },
            indicatorStyle,
            { transform: [{ translateX: shift }] },
          ]}
        />
      </View>
    </View>
  )
}

interface PostHotDealListProps {
  url?: string
  /** How many rows stand one below the other. */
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
 * Rows of small product cards that scroll sideways together. It must not be a `memo`: React 19.2
 * hands the effect events of such a component the values of its first drawing for ever.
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
  const [boxWidth, setBoxWidth] = useState(0)
  const stacks = Math.ceil(skus.length / numColumns)
  const drawn = useOneByOne(stacks, 2)

  if (isLoading) return <PostHotDealSkeleton numColumns={numColumns} />
  if (skus.length === 0) return null

  const isHotDeal = type === PostType.POST_HOT_DEAL
  const isWider = stacks * (CARD_WIDTH + GAP) - GAP + 2 * SIDE > boxWidth && boxWidth > 0
  const hasIndicator = isWider && !hiddenScrollBar
  return (
    <View onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}>
      <PostHotDealVerticalScroll
        scrollViewBoxStyle={styles.fullWidth}
        indicatorBoxStyle={!hasIndicator && styles.hidden}
        indicatorBackgroundStyle={isHotDeal ? styles.lightTrack : styles.greyTrack}
        indicatorStyle={styles.greenThumb}
        animatedScrollViewParams={{ contentContainerStyle: styles.grid }}
        onScrollListener={dragEvents.onScroll}
        onScrollBeginDrag={dragEvents.onScrollBeginDrag}
        onScrollEndDrag={dragEvents.onScrollEndDrag}
      >
        {Array.from({ length: drawn }, (_, column) => (
          <View key={column} style={styles.stack}>
            {skus
              .filter((_sku, index) => index % stacks === column)
              .map((sku) => (
                <PostHotDealItem
                  key={sku.guid}
                  product={sku}
                  type={type}
                  onProductCardPress={(product) => onItemPress(product, modelName)}
                  style={[styles.card, isHotDeal && styles.roundedCard]}
                />
              ))}
          </View>
        ))}
      </PostHotDealVerticalScroll>
    </View>
  )
}

const CARD_WIDTH = 128
const GAP = spacing[2]
const SIDE = spacing[3]

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  headerIcon: { width: 26, height: 26 },
  title: { flex: 1, color: palette.gray[800] },
  headerButton: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.alizarinCrimson,
  },
  buttonTitle: { color: palette.lochinvar },
  skeleton: { gap: GAP, paddingLeft: SIDE, paddingBottom: 29 },
  placeholder: { width: CARD_WIDTH, height: 176, borderRadius: radii.lg },
  words: { padding: spacing[1], paddingBottom: spacing[2] },
  name: { fontSize: 12, textAlign: 'center' },
  size: { fontSize: 10, textAlign: 'center' },
  price: { alignItems: 'center' },
  indicator: {
    height: 8,
    marginTop: 10,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  track: { position: 'absolute', height: 8, backgroundColor: '#ccc' },
  wholeTrack: { width: '100%' },
  thumb: { height: 4, backgroundColor: '#333' },
  hidden: { opacity: 0 },
  lightTrack: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.white },
  greyTrack: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.lightGray },
  greenThumb: { width: 45, height: 7, borderRadius: radii.xl, backgroundColor: palette.deepSea },
  fullWidth: { width: '100%' },
  grid: { gap: GAP, paddingHorizontal: SIDE },
  stack: { gap: GAP },
  card: { flex: 1, width: CARD_WIDTH, minHeight: 148, backgroundColor: palette.white },
  roundedCard: { borderRadius: radii.lg, overflow: 'hidden' },
})
