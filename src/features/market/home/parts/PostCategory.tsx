import { StyleSheet } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { trayColor } from '../../../product/tray'
import type { CategoryRecord } from '../../postHandlers'
import { PostType } from '../../postTypes'
import { useContentRecords } from '../contentPage'
import { PostFrame, type PostItemProps, type PostRendererProps } from './PostFrame'
import { RadioList } from './RadioList'
import { RowSkeleton } from './RowSkeleton'
import { useItemReports } from './useItemReports'
import { useTrackedRow } from './useTrackedRow'

const FIRST_HUNDRED = '&limit=100&maxChildrenLevel=1&page=1&sort=seqNo%3Aasc'

export const usePostCategoryList = (enabled = true, { url = '' }: { url?: string } = {}) =>
  useContentRecords<CategoryRecord>(enabled, { url: url + FIRST_HUNDRED })

/** A strip of categories for each item. */
export function PostCategory({ post, onBrowseAllPress, ...list }: PostRendererProps) {
  return (
    <PostFrame post={post} onBrowseAllPress={onBrowseAllPress}>
      {(items) =>
        items.map((item) => (
          <PostCategoryList key={item.url} {...list} {...item} onPostPress={list.onCategoryPress} />
        ))
      }
    </PostFrame>
  )
}

interface PostCategoryListProps
  extends
    PostItemProps,
    Pick<PostRendererProps, 'isViewVisible' | 'onSwiped' | 'onViewedItemList'> {
  onPostPress: (category: CategoryRecord) => void
}

export function PostCategoryList(props: PostCategoryListProps) {
  const { post, url } = props
  const {
    data: categories = [],
    isLoading,
    error,
    response,
  } = usePostCategoryList(url !== '', { url })
  const dragEvents = useTrackedRow(post, (isForward) => props.onSwiped(isForward))

  useItemReports(props, {
    isLoading,
    isEmpty: categories.length === 0,
    isFailed: error !== undefined,
    seen: response,
    onSeen: () => props.onViewedItemList(),
  })

  if (isLoading) return <RowSkeleton piece={styles.placeholder} />
  if (categories.length === 0) return null

  function press(category: CategoryRecord) {
    FirebaseAnalytics.logSelectCategory({
      post_guid: category.guid,
      post_name: category.name,
      post_type: PostType.POST_CATEGORY,
    })
    props.onPostPress(category)
  }
  return (
    <RadioList
      horizontalMode
      disableItemGutter
      items={categories}
      itemLabelKey="name"
      itemImageSrcKey="imageSquareSrc"
      imageGround={trayColor}
      imageStyle={styles.picture}
      onSelect={press}
      initialNumToRender={4}
      pieceWidth={styles.placeholder.width}
      itemContainerStyle={styles.chip}
      contentContainerStyle={styles.strip}
      style={styles.roomForShadow}
      {...dragEvents}
    />
  )
}

const styles = StyleSheet.create({
  strip: { paddingHorizontal: spacing[4], gap: spacing[3] },
  placeholder: { width: 149, height: 56, borderRadius: radii.sm },
  picture: { borderRadius: radii.md },
  chip: {
    minHeight: 56,
    padding: spacing[2],
    paddingRight: spacing[3],
    borderRadius: radii.sm,
    backgroundColor: palette.white,
  },
  roomForShadow: { marginVertical: -spacing[1], paddingVertical: spacing[1] },
})
