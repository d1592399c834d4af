import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { isTablet } from '../../../../platform/device'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'

interface RowSkeletonProps {
  /** Size and corners of one placeholder. */
  piece: StyleProp<ViewStyle>
  /** The number of placeholders on a tablet. */
  onTablet?: number
  style?: StyleProp<ViewStyle>
}

/** Placeholders for a row that is loading. */
export function RowSkeleton({ piece, onTablet = 10, style }: RowSkeletonProps) {
  return (
    <PostSkeleton
      isHorizontal
      numberOfSkeleton={isTablet() ? onTablet : 4}
      style={[styles.row, style]}
      placeholderStyle={piece}
    />
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing[4], gap: spacing[3] },
})
