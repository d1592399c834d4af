import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'

import { Shimmer } from '../../components/Shared/page/Shimmer'
import { radii, spacing } from '../../components/Shared/tokens'

interface PostSkeletonProps {
  numberOfSkeleton?: number
  isHorizontal?: boolean
  style?: StyleProp<ViewStyle>
  placeholderStyle?: StyleProp<ViewStyle>
}

/** Grey blocks in the place of posts that are still loading. */
export function PostSkeleton({
  numberOfSkeleton = 1,
  isHorizontal = false,
  style,
  placeholderStyle,
}: PostSkeletonProps) {
  const window = useWindowDimensions()
  const { width } = StyleSheet.flatten([styles.block, placeholderStyle])
  // The row does not scroll, so only as many blocks are drawn as fit on the screen.
  const fitting =
    isHorizontal && typeof width === 'number' ? Math.ceil(window.width / width) : Infinity
  const blocks = Array.from({ length: Math.min(numberOfSkeleton, fitting) }, (_, index) => (
    <Shimmer key={index} style={[styles.block, placeholderStyle]} />
  ))
  return <View style={[styles.row, isHorizontal && styles.strip, style]}>{blocks}</View>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: spacing[2] },
  strip: { justifyContent: 'flex-start', overflow: 'hidden' },
  block: { width: '100%', height: 150, alignSelf: 'flex-start', borderRadius: radii.xl },
})
