import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'

interface SteadyRowProps {
  /** What it says is being worked out anew. */
  isBlank: boolean
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Keeps its room while it is blank: nothing may move under a thumb that presses "+" again. */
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
