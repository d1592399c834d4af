import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Typography } from '../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../components/Shared/tokens'

interface PanelProps {
  title: string
  /** Lets the pieces reach the panel's edges. */
  isWide?: boolean
  children: ReactNode
}

export function Panel({ title, isWide = false, children }: PanelProps) {
  return (
    <View style={styles.panel}>
      <Typography variant="title3" style={styles.title}>
        {title}
      </Typography>
      <View style={[styles.pieces, isWide && styles.wide]}>{children}</View>
    </View>
  )
}

/** A component in one of its states, below the name of the state. */
export function State({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.state}>
      <Typography variant="body1" style={styles.name}>
        {name}
      </Typography>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  title: { marginBottom: spacing[3], color: palette.gray[500] },
  pieces: { gap: spacing[3] },
  wide: { marginHorizontal: -spacing[4] },
  state: { gap: spacing[1] },
  name: { color: palette.gray[500] },
})
