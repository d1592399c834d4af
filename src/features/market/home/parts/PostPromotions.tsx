import { FirebaseAnalytics } from '../../../../engagement/analytics'
import type { ContentRecordList } from '../../posts'
import { usePostSkuList } from '../../postSkus'
import { PostType } from '../../postTypes'
import {
  PromotionImageList,
  promotionShape,
  type PromotionImageRecord,
} from '../PromotionImageList'
import { PostFrame, type PostItemProps, type PostRendererProps } from './PostFrame'
import { RowSkeleton } from './RowSkeleton'
import { useItemReports } from './useItemReports'

/** A row of promotion cards for each item. */
export function PostPromotions({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items) =>
        items.map((item) => (
          <PostPromotionList
            key={item.url}
            {...list}
            {...item}
            onPromotionItemPress={list.onLinkPress}
          />
        ))
      }
    </PostFrame>
  )
}

interface PostPromotionListProps
  extends
    PostItemProps,
    Pick<PostRendererProps, 'isViewVisible' | 'onSwiped' | 'onViewedItemList'> {
  onPromotionItemPress: (promotion: PromotionImageRecord) => void
}

type PromotionReply = ContentRecordList<PromotionImageRecord> & { modelName?: string }

export function PostPromotionList(props: PostPromotionListProps) {
  const { post, url } = props
  const { data, isLoading, isFailed } = usePostSkuList<PromotionReply>({ url })
  const { records = [], modelName } = data ?? {}

  useItemReports(props, {
    isLoading,
    isEmpty: records.length === 0,
    isFailed,
    modelName,
    seen: data?.records,
    onSeen: () => props.onViewedItemList([], modelName),
  })

  if (isLoading) return <RowSkeleton piece={promotionShape} />
  if (records.length === 0) return null

  function press(promotion: PromotionImageRecord) {
    FirebaseAnalytics.logSelectPromotionBanner({
      post_guid: promotion.guid,
      post_name: promotion.title,
      post_type: PostType.POST_PROMOTIONS,
    })
    props.onPromotionItemPress(promotion)
  }
  return (
    <PromotionImageList
      promotions={records}
      post={post}
      onItemPress={press}
      onSwiped={(isForward) => props.onSwiped(isForward, modelName)}
    />
  )
}
