import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../tokens'

interface ThumbnailCardProps {
  style?: StyleProp<ViewStyle>
  thumbnailStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  /** Without one the place of the picture stays empty; `null` takes the place away. */
  renderThumbnail?: (() => ReactNode) | null
  renderContent?: () => ReactNode
}

const nothing = () => null

/** The frame of a row: a square picture on the left, and what is said about it. */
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
