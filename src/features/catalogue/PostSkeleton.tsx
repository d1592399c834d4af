import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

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
  const blocks = Array.from({ length: numberOfSkeleton }, (_, index) => (
    <Shimmer key={index} style={[styles.block, placeholderStyle]} />
  ))
  if (!isHorizontal) return <View style={[styles.row, style]}>{blocks}</View>
  return (
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.row, style]}
    >
      {blocks}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: spacing[2] },
  block: { width: '100%', height: 150, alignSelf: 'flex-start', borderRadius: radii.xl },
})
