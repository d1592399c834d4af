import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { isTablet } from '../../../../platform/device'
import type { ContentColumn, PostRecord } from '../../posts'
import { PostsSection } from './PostsSection'
import { useSighting } from './sightings'

interface PostColumnListProps {
  columns?: readonly ContentColumn[]
  /** The position of the section on the page. */
  seq?: number
  style?: StyleProp<ViewStyle>
}

/** The posts of a section: one below the other on phones, side by side on tablets. */
export function PostColumnList({ columns = [], seq = 0, style }: PostColumnListProps) {
  const window = useWindowDimensions()
  const beside = isTablet() ? columns.length : 1
  // Posts have their own side margins, so that their rows can reach the edge of the screen. Two
  // columns share the margin between them.
  const width = (window.width + (beside - 1) * INSET) / beside
  return (
    <View style={[isTablet() ? styles.row : styles.column, style]}>
      {columns.map(({ post }, index) => (
        <PostColumn
          key={post.guid}
          post={post}
          seq={seq}
          width={width}
          style={isTablet() && index > 0 && styles.next}
        />
      ))}
    </View>
  )
}

interface PostColumnProps {
  post: PostRecord
  seq: number
  width: number
  style?: StyleProp<ViewStyle>
}

function PostColumn({ post, seq, width, style }: PostColumnProps) {
  const [place, isSeen] = useSighting()
  return (
    <View ref={place} style={[{ width }, style]}>
      <PostsSection post={post} seq={seq} isViewVisible={isSeen} width={width} />
    </View>
  )
}

const INSET = spacing[4]

const styles = StyleSheet.create({
  column: { gap: spacing[4] },
  row: { flexDirection: 'row' },
  next: { marginLeft: -INSET },
})
