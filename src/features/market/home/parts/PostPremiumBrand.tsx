import { StyleSheet } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getNameStringByDeviceType, type SizedImage } from '../../deviceImages'
import { getPageItemSize, TargetType } from '../../pageActions'
import type { ActionRecord } from '../../postHandlers'
import { PostType } from '../../postTypes'
import { useContentRecords } from '../contentPage'
import { PostFrame, type PostItemProps, type PostRendererProps } from './PostFrame'
import { RadioList } from './RadioList'
import { RowSkeleton } from './RowSkeleton'
import { useItemReports } from './useItemReports'
import { useTrackedRow } from './useTrackedRow'

interface PremiumBrandRecord extends ActionRecord {
  sizes?: SizedImage[]
}

export const usePostPremiumBrandList = useContentRecords<PremiumBrandRecord>

/** A strip of brands for each item. */
export function PostPremiumBrand({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items) =>
        items.map((item) => (
          <PostPremiumBrandList key={item.url} {...list} {...item} onItemPress={list.onLinkPress} />
        ))
      }
    </PostFrame>
  )
}

interface PostPremiumBrandListProps
  extends
    PostItemProps,
    Pick<PostRendererProps, 'isViewVisible' | 'onSwiped' | 'onViewedItemList'> {
  onItemPress: (brand: PremiumBrandRecord) => void
}

/**
 * The index of this device's image size. All brands list their sizes in the same order, so it is
 * enough to look at the first one.
 */
function placeOfSize([first]: PremiumBrandRecord[]) {
  const wanted = getNameStringByDeviceType()
  return Math.max(0, first?.sizes?.findIndex(({ name }) => name === wanted) ?? 0)
}

export function PostPremiumBrandList(props: PostPremiumBrandListProps) {
  const { post, url } = props
  const {
    data: brands = [],
    isLoading,
    error,
    response,
  } = usePostPremiumBrandList(url !== '', { url })
  const dragEvents = useTrackedRow(post, (isForward) => props.onSwiped(isForward))

  useItemReports(props, {
    isLoading,
    isEmpty: brands.length === 0,
    isFailed: error !== undefined,
    // Reports the strip as seen when it comes into view, and again when its brands have loaded.
    seen: response ?? 'on its way',
    onSeen: () => props.onViewedItemList(),
  })

  if (isLoading) return <RowSkeleton onTablet={8} piece={styles.placeholder} />
  if (brands.length === 0) return null

  function press(brand: PremiumBrandRecord) {
    FirebaseAnalytics.logSelectBrand({
      post_guid: brand.guid,
      post_name: brand.name,
      post_type: PostType.POST_PREMIUM_BRAND,
    })
    props.onItemPress(brand)
  }
  return (
    <RadioList
      horizontalMode
      isColumnMode
      isButtonMode
      disableItemGutter
      items={brands}
      itemLabelKey="name"
      itemImageSrcKey={`sizes.${placeOfSize(brands)}.url`}
      onSelect={press}
      RadioListItemProps={{ fontVariant: 'normal' }}
      pieceWidth={styles.placeholder.width}
      imageStyle={styles.picture}
      itemContainerStyle={styles.tile}
      contentContainerStyle={styles.strip}
      style={styles.roomForShadow}
      {...dragEvents}
    />
  )
}

const tileSize = getPageItemSize(TargetType.PremiumBrand)

const styles = StyleSheet.create({
  strip: { paddingHorizontal: spacing[4], gap: spacing[3] },
  picture: { width: 100, height: 100 },
  placeholder: { width: 138, height: 161 },
  tile: {
    ...tileSize,
    justifyContent: 'center',
    padding: spacing[3],
    borderRadius: radii.sm,
    backgroundColor: palette.white,
  },
  roomForShadow: { marginVertical: -spacing[1], paddingVertical: spacing[1] },
})
