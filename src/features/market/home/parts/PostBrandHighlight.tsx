import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { ShortList } from '../../../../components/Shared/lists/ShortList'
import { gradient } from '../../../../components/Shared/pictures/gradient'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import type { AddToCartProps } from '../../../catalogue/ProductCard'
import { highlighted } from '../../../catalogue/productGrid'
import type { Sku } from '../../../product/sku'
import type { ActionRecord } from '../../postHandlers'
import type { ContentRecordList, PostTrackingContext } from '../../posts'
import { usePostSkuList } from '../../postSkus'
import { BrandLogo } from '../BrandLogo'
import { PremiumProductCard } from '../PremiumProductCard'
import { PostFrame, type PostListProps, type PostRendererProps } from './PostFrame'
import { RowSkeleton } from './RowSkeleton'
import { useItemReports } from './useItemReports'
import { useTrackedRow } from './useTrackedRow'

interface BrandHighlightRecord extends ActionRecord {
  description?: string
  /** The brand's logo. */
  thumbnail?: string
  highlightSku?: Sku
}

/** A card with brands for each item. Each brand has its highlighted product below it. */
export function PostBrandHighlight({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame hideTitle post={post} onBrowseAllPress={onBrowseAllPress} style={styles.post}>
      {(items, onArrowPress) =>
        items.map((item) => (
          <View key={item.url} style={styles.panel}>
            <PostBrandHighlightHeader title={post.name} onArrowPress={onArrowPress} />
            <PostBrandHighlightList {...list} {...item} onBrandPress={onBrowseAllPress} />
          </View>
        ))
      }
    </PostFrame>
  )
}

interface PostBrandHighlightHeaderProps {
  title?: string
  onArrowPress: () => void
  style?: StyleProp<ViewStyle>
}

export function PostBrandHighlightHeader({
  title,
  onArrowPress,
  style,
}: PostBrandHighlightHeaderProps) {
  const strings = useStrings()
  return (
    <View style={[styles.header, style]}>
      <Typography variant="h6" numberOfLines={1} accessibilityRole="header" style={styles.title}>
        {title}
      </Typography>
      <Touchable
        accessibilityLabel={[strings.seeAll, title].join(' ')}
        hitSlop={{ top: 10, bottom: 10, left: 10, right: 10 }}
        onPress={onArrowPress}
      >
        <Icon name="chevron-right" size={24} color={palette.sideCar} />
      </Touchable>
    </View>
  )
}

interface PostBrandHighlightListProps extends PostListProps {
  onBrandPress: (brand: BrandHighlightRecord) => void
}

type HighlightReply = ContentRecordList<BrandHighlightRecord> & { modelName?: string }

export function PostBrandHighlightList(props: PostBrandHighlightListProps) {
  const { post, url, onItemPress, onSwiped, EventTrackingProps } = props
  const { data, isLoading, isFailed } = usePostSkuList<HighlightReply>({ url })
  const { records = [], modelName } = data ?? {}

  useItemReports(props, {
    isLoading,
    isEmpty: records.length === 0,
    isFailed,
    modelName,
    seen: records.length > 0 && data,
    onSeen: () =>
      props.onViewedItemList(
        records.flatMap(({ highlightSku }) => highlightSku ?? []),
        modelName,
      ),
  })

  if (isLoading) return <RowSkeleton piece={styles.placeholder} style={styles.row} />
  if (records.length === 0) return null
  return (
    <BrandHighlightList
      post={post}
      brandHighlightList={records}
      onBrandPress={props.onBrandPress}
      onItemPress={(sku) => onItemPress(sku, modelName)}
      onSwiped={(isForward) => onSwiped(isForward, modelName)}
      AddToCartProps={{ eventTracking: { modelName, ...EventTrackingProps } }}
    />
  )
}

interface BrandHighlightListProps {
  post: PostTrackingContext
  brandHighlightList: readonly BrandHighlightRecord[]
  onBrandPress: (brand: BrandHighlightRecord) => void
  onItemPress: (sku: Sku) => void
  onSwiped: (isForward: boolean) => void
  AddToCartProps?: AddToCartProps
  style?: StyleProp<ViewStyle>
}

export function BrandHighlightList({
  post,
  brandHighlightList,
  onBrandPress,
  onItemPress,
  onSwiped,
  AddToCartProps,
  style,
}: BrandHighlightListProps) {
  const dragEvents = useTrackedRow(post, onSwiped)
  return (
    <ShortList
      items={brandHighlightList}
      renderItem={(item) => (
        <BrandHighlightItem
          brandHighlight={item}
          onBrandPress={onBrandPress}
          onProductPress={onItemPress}
          AddToCartProps={AddToCartProps}
          style={styles.card}
        />
      )}
      initialNumToRender={1}
      pieceWidth={styles.placeholder.width}
      style={style}
      contentContainerStyle={styles.row}
      {...dragEvents}
    />
  )
}

interface BrandHighlightItemProps {
  brandHighlight: BrandHighlightRecord
  onBrandPress: (brand: BrandHighlightRecord) => void
  onProductPress: (sku: Sku) => void
  AddToCartProps?: AddToCartProps
  style?: StyleProp<ViewStyle>
}

export function BrandHighlightItem({
  brandHighlight,
  onBrandPress,
  onProductPress,
  AddToCartProps,
  style,
}: BrandHighlightItemProps) {
  const { title, description, thumbnail, highlightSku } = brandHighlight
  return (
    <View style={style}>
      <BrandHighlighHeaderItem
        title={title}
        description={description}
        imageSrc={thumbnail}
        onPress={() => onBrandPress(brandHighlight)}
      />
      {highlightSku && (
        <PremiumProductCard
          product={highlightSku}
          onProductCardPress={onProductPress}
          mediaStyle={fullWidthPicture}
          AddToCartProps={AddToCartProps}
          PriceLabelProps={highlighted}
        />
      )}
    </View>
  )
}

const fullWidthPicture = { width: '100%', height: 260 } as const

interface BrandHighlighHeaderItemProps {
  title?: string
  description?: string
  imageSrc?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

export function BrandHighlighHeaderItem({
  title,
  description,
  imageSrc,
  onPress,
  style,
}: BrandHighlighHeaderItemProps) {
  const strings = useStrings()
  return (
    <View style={[styles.brand, style]}>
      <BrandLogo uri={imageSrc} width={48} />
      <View style={styles.brandWords}>
        <Typography variant="title3" numberOfLines={2} style={styles.brandName}>
          {title}
        </Typography>
        {Boolean(description) && (
          <Typography variant="body1" numberOfLines={1} style={styles.description}>
            {description}
          </Typography>
        )}
      </View>
      <Touchable
        accessibilityLabel={[strings.seeAll, title].join(' ')}
        hitSlop={{ top: 10, bottom: 10, left: 20, right: 10 }}
        onPress={onPress}
      >
        <Icon name="chevron-right" size={24} color={palette.primary} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  post: { paddingHorizontal: spacing[4], gap: spacing[4] },
  panel: { borderRadius: radii.lg, backgroundColor: palette.white, ...shadows[3] },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    paddingHorizontal: spacing[3],
    borderTopLeftRadius: radii.lg,
    borderTopRightRadius: radii.lg,
    ...gradient(`linear-gradient(135deg, ${palette.bush}, ${palette.fadedJade})`),
  },
  title: { flex: 1, color: palette.sideCar },
  row: { paddingHorizontal: spacing[3], paddingVertical: spacing[3], gap: spacing[3] },
  placeholder: { width: 200, height: 454, borderRadius: radii.md },
  card: { width: 200, minHeight: 260 },
  brand: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    marginBottom: spacing[2],
  },
  brandWords: { flex: 1, minHeight: 44, justifyContent: 'center' },
  brandName: { color: palette.gray[800] },
  description: { color: palette.gray[500] },
})
