import { StyleSheet } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'
import type { SizedImage } from '../../deviceImages'
import type { ActionRecord } from '../../postHandlers'
import { PostType } from '../../postTypes'
import { BannerSlide } from '../BannerSlide'
import { useContentRecords } from '../contentPage'
import { PostFrame, type PostItemProps, type PostRendererProps } from './PostFrame'
import { useItemReports } from './useItemReports'

interface BannerRecord extends ActionRecord {
  sizes?: SizedImage[]
}

export const useBannerPostList = useContentRecords<BannerRecord>

/** Banners. Our editors choose what each one opens. */
export function PostBanner({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items) =>
        items.map((item) => (
          <PostBannerList key={item.url} {...list} {...item} onPostPress={onBrowseAllPress} />
        ))
      }
    </PostFrame>
  )
}

interface PostBannerListProps
  extends PostItemProps, Pick<PostRendererProps, 'width' | 'isViewVisible' | 'onViewedItemList'> {
  onPostPress: (banner: BannerRecord) => void
}

const ASPECT_RATIO = 2.6
const GAP = spacing[4]

/** A wide screen shows more banners instead of larger ones. */
function bannersIn(width: number) {
  const count = Math.max(1, Math.floor(width / 320))
  return { count, bannerWidth: (width - (count - 1) * GAP) / count }
}

export function PostBannerList({ url, width, onPostPress, ...reporter }: PostBannerListProps) {
  const { data: banners = [], isLoading, error, response } = useBannerPostList(url !== '', { url })
  const sliderWidth = width - 2 * spacing[4]
  const { count, bannerWidth } = bannersIn(sliderWidth)

  useItemReports(
    { url, ...reporter },
    {
      isLoading,
      isEmpty: banners.length === 0,
      isFailed: error !== undefined,
      seen: response,
      onSeen: () => reporter.onViewedItemList(),
    },
  )

  if (isLoading) {
    return (
      <PostSkeleton
        numberOfSkeleton={count}
        style={styles.banners}
        placeholderStyle={{ width: bannerWidth, height: bannerWidth / ASPECT_RATIO }}
      />
    )
  }
  if (banners.length === 0) return null

  const told = ({ guid, name }: BannerRecord) => ({
    post_guid: guid,
    post_name: name,
    post_type: PostType.POST_BANNER,
  })
  return (
    <BannerSlide
      items={banners}
      sliderWidth={sliderWidth}
      itemWidth={bannerWidth}
      gap={GAP}
      onItemPress={(banner) => {
        FirebaseAnalytics.logSelectPost(told(banner))
        onPostPress(banner)
      }}
      onScrollEndDrag={(index) => FirebaseAnalytics.logScrollViewBanner(told(banners[index]))}
      style={styles.banners}
    />
  )
}

const styles = StyleSheet.create({
  banners: { marginHorizontal: spacing[4], gap: GAP },
})
