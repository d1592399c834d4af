import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../tokens'

interface ThumbnailCardProps {
  style?: StyleProp<ViewStyle>
  thumbnailStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  /**
   * Draws the picture. Without it the space for the picture stays empty; `null` removes the space.
   */
  renderThumbnail?: (() => ReactNode) | null
  renderContent?: () => ReactNode
}

const nothing = () => null

/** The layout of a row: a square picture on the left, and its content on the right. */
export function ThumbnailCard({
  style,
  thumbnailStyle,
  contentStyle,
  renderThumbnail = nothing,
  renderContent = nothing,
}: ThumbnailCardProps) {
  return (
    <View style={style}>
      <View style={styles.row}>
        {renderThumbnail && (
          <View style={[styles.thumbnail, thumbnailStyle]}>{renderThumbnail()}</View>
        )}
        <View style={[styles.content, contentStyle]}>{renderContent()}</View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  thumbnail: { width: 80, height: 80, margin: spacing[4] },
  content: { flex: 1, marginTop: spacing[4] },
})
