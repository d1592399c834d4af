import { createContext, useContext, useState, type ReactNode } from 'react'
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
import { useOneByOne } from './useOneByOne'

/** What every renderer of a post receives. */
export interface PostRendererProps extends PostHandlers {
  post: PostRecord
  /** Has the customer seen the post? */
  isViewVisible: boolean
  /** How wide the post is, in points. */
  width: number
}

/** What each item of a post is given. */
export interface PostItemProps {
  item: PostItem
  /** Where the item's data lies. */
  url: string
  post: PostTrackingContext
  onEmpty: (url: string) => void
  onUpdateModelName: (modelName?: string) => void
}

/** What the list of one item is given in most posts. */
export type PostListProps = PostItemProps & Omit<PostRendererProps, 'post' | 'onBrowseAllPress'>

interface PostFrameProps {
  post: PostRecord
  onBrowseAllPress: (record: ActionRecord, modelName?: string) => void
  /** For posts whose items have headers of their own. */
  hideTitle?: boolean
  style?: StyleProp<ViewStyle>
  /** Draws what the post has to show. */
  children: (items: PostItemProps[], onArrowPress: () => void) => ReactNode
}

/** Is the post below what the customer sees? */
export const AheadContext = createContext(false)

/** A post's title with its arrow, and its items. Without anything to show it is not there at all. */
export function PostFrame({
  post,
  onBrowseAllPress,
  hideTitle = false,
  style,
  children,
}: PostFrameProps) {
  const { items, reportEmpty } = useShownItems(post)
  /** As the last list told it. */
  const [modelName, setModelName] = useState<string>()
  // A post that is built while the customer scrolls comes in pieces: first its title.
  const drawn = useOneByOne(items.length, useContext(AheadContext) ? 0 : items.length, true)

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
        items.slice(0, drawn).map(({ item, url }) => ({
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
