import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { Shimmer } from '../../components/Shared/page/Shimmer'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'

interface SummaryRowProps {
  leftLabel?: string
  leftLabelStyle?: StyleProp<TextStyle>
  rightLabel?: string
  rightLabelStyle?: StyleProp<TextStyle>
  rightLabelLoading?: boolean
  /** Drawn instead of the right label. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A name and its amount. */
export function SummaryRow({
  leftLabel = '',
  leftLabelStyle,
  rightLabel = '',
  rightLabelStyle,
  rightLabelLoading = false,
  children,
  style,
}: SummaryRowProps) {
  const value = rightLabelLoading ? (
    <View style={styles.loading}>
      <SummaryRowSkeleton />
    </View>
  ) : (
    <Typography variant="body2" align="right" style={[styles.text, rightLabelStyle]}>
      {rightLabel}
    </Typography>
  )
  return (
    <View style={[styles.row, style]}>
      <Typography variant="body2" style={[styles.left, styles.text, leftLabelStyle]}>
        {leftLabel}
      </Typography>
      {children ?? value}
    </View>
  )
}

export const SummaryRowSkeleton = () => <Shimmer style={styles.rowSkeleton} />
export const CartSummaryTotalSkeleton = () => <Shimmer style={styles.cartTotalSkeleton} />
export const SummaryTotalSkeleton = () => <Shimmer style={styles.totalSkeleton} />

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing[2],
    // The height of the loading placeholder, so that the row does not jump when the amount appears.
    minHeight: 22,
  },
  left: { flexGrow: 1, flexShrink: 1 },
  text: { color: palette.gray[700] },
  loading: { width: 120 },
  rowSkeleton: { width: '100%', height: 22, borderRadius: 3 },
  cartTotalSkeleton: { width: 110, height: 31, borderRadius: 3 },
  totalSkeleton: { width: 100, height: 20, borderRadius: 3 },
})
