import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { SectionTitle } from '../../../../components/Shared/text/SectionTitle'
import { spacing } from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import type { ActionRecord, PostHandlers } from '../../postHandlers'
import {
  trackingContext,
  type PostItem,
  type PostRecord,
  type PostTrackingContext,
} from '../../posts'
import { useShownItems } from './emptyItems'

/** The props of every component that draws a post. */
export interface PostRendererProps extends PostHandlers {
  post: PostRecord
  /** True once the customer has seen the post. */
  isViewVisible: boolean
  /** How wide the post is, in points. */
  width: number
}

/** The props for one item of a post. */
export interface PostItemProps {
  item: PostItem
  /** The address of the item's data. */
  url: string
  post: PostTrackingContext
  onEmpty: (url: string) => void
  onUpdateModelName: (modelName?: string) => void
}

/** The props of the list that draws one item, in most kinds of posts. */
export type PostListProps = PostItemProps & Omit<PostRendererProps, 'post' | 'onBrowseAllPress'>

interface PostFrameProps {
  post: PostRecord
  onBrowseAllPress: (record: ActionRecord, modelName?: string) => void
  /** For posts whose items have headers of their own. */
  hideTitle?: boolean
  style?: StyleProp<ViewStyle>
  /** Draws the items that have something to show. */
  children: (items: PostItemProps[], onArrowPress: () => void) => ReactNode
}

/** The title of a post with its arrow, and its items. Not drawn when there is nothing to show. */
export function PostFrame({
  post,
  onBrowseAllPress,
  hideTitle = false,
  style,
  children,
}: PostFrameProps) {
  const { items, reportEmpty } = useShownItems(post)
  /** The name that was reported last by an item. */
  const [modelName, setModelName] = useState<string>()

  if (items.length === 0) return null
  const onArrowPress = () => onBrowseAllPress(post, modelName)
  const hasWayOn = !isEmptyObject(post.action)
  const hasTitle = Boolean(post.name || hasWayOn) && !hideTitle
  return (
    <View style={[styles.post, style]}>
      {hasTitle && (
        <SectionTitle
          title={post.name}
          showRightIcon={hasWayOn}
          onRightIconPress={onArrowPress}
          style={styles.title}
        />
      )}
      {children(
        items.map(({ item, url }) => ({
          item,
          url,
          post: trackingContext(post),
          onEmpty: reportEmpty,
          onUpdateModelName: setModelName,
        })),
        onArrowPress,
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  post: { gap: spacing[2] },
  title: { marginHorizontal: spacing[4] },
})
