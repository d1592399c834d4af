import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { Circle } from '../../../components/Shared/page/Skeleton'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

interface BottomActionPanelProps {
  isLoading?: boolean
  renderBody: () => ReactNode
  renderBottomActionButton: () => ReactNode
}

/** What the customer does with the map above it. */
export function BottomActionPanel({
  isLoading = false,
  renderBody,
  renderBottomActionButton,
}: BottomActionPanelProps) {
  if (isLoading) {
    return (
      <View style={styles.loader} testID="panel-loading">
        <Circle active />
      </View>
    )
  }
  return (
    <View style={styles.panel}>
      <View style={styles.column}>
        {renderBody()}
        {renderBottomActionButton()}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  loader: { height: 100, backgroundColor: palette.white },
  panel: {
    padding: spacing[4],
    borderTopLeftRadius: radii.lg,
    borderTopRightRadius: radii.lg,
    backgroundColor: palette.white,
  },
  column: { ...column, gap: spacing[4] },
})
