import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'

interface SteadyRowProps {
  /** Hides the children while they are out of date. */
  isBlank: boolean
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/**
 * A row that keeps its height while it is blank, so that nothing moves while the customer presses
 * "+" again.
 */
export function SteadyRow({ isBlank, children, style }: SteadyRowProps) {
  return (
    <View aria-hidden={isBlank} style={[styles.row, isBlank && styles.blank, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  blank: { opacity: 0, pointerEvents: 'none' },
})
