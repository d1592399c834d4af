import { StyleSheet, View } from 'react-native'

import { Touchable } from '../form/Touchable'
import { Typography } from '../text/Typography'
import { fonts, palette, radii, spacing } from '../tokens'
import { ModalCard } from './ModalCard'

interface AlertAction {
  label: string
  onPress: () => void
  isDestructive?: boolean
}

interface AlertSurfaceProps {
  isVisible: boolean
  title?: string
  message?: string
  actions: AlertAction[]
  onDismiss?: () => void
}

/** A plain alert that looks like the system's own: a text, with the buttons at the lower right. */
export function AlertSurface({ isVisible, title, message, actions, onDismiss }: AlertSurfaceProps) {
  return (
    <ModalCard isVisible={isVisible} onRequestClose={onDismiss} style={styles.card}>
      {Boolean(title) && (
        <Typography variant="title2" accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
      )}
      {Boolean(message) && (
        <Typography variant="body3" style={styles.message}>
          {message}
        </Typography>
      )}
      <View style={[styles.actions, actions.length > 2 && styles.stacked]}>
        {actions.map(({ label, onPress, isDestructive }, index) => (
          <Touchable key={`${index}-${label}`} onPress={onPress} style={styles.action}>
            <Typography style={[styles.actionLabel, isDestructive && styles.destructive]}>
              {label}
            </Typography>
          </Touchable>
        ))}
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'flex-start',
    gap: spacing[2],
    paddingTop: spacing[6],
    paddingHorizontal: spacing[6],
    paddingBottom: spacing[3],
    borderRadius: radii['2xl'],
  },
  title: { color: palette.gray[800] },
  message: { color: palette.gray[500] },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'flex-end',
    justifyContent: 'flex-end',
    gap: spacing[2],
    marginTop: spacing[3],
    marginRight: -spacing[3],
  },
  stacked: { flexDirection: 'column', alignItems: 'flex-end' },
  action: { minWidth: 44, minHeight: 44, paddingHorizontal: spacing[3], justifyContent: 'center' },
  actionLabel: {
    fontFamily: fonts.bold,
    fontSize: 16,
    color: palette.primary,
    textAlign: 'center',
  },
  destructive: { color: palette.danger },
})
