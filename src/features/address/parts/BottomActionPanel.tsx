import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { Circle } from '../../../components/Shared/page/Skeleton'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

interface BottomActionPanelProps {
  isLoading?: boolean
  renderBody: () => ReactNode
  renderBottomActionButton: () => ReactNode
}

/** The panel below a map, with its fields and buttons. */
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
    // It scrolls because a phone in landscape is lower than the panel.
    <ScrollView
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
      style={styles.panel}
      contentContainerStyle={styles.content}
    >
      {renderBody()}
      {renderBottomActionButton()}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  loader: { height: 100, backgroundColor: palette.white },
  panel: {
    flexGrow: 0,
    borderTopLeftRadius: radii.lg,
    borderTopRightRadius: radii.lg,
    backgroundColor: palette.white,
  },
  content: { ...column, gap: spacing[4], padding: spacing[4] },
})
