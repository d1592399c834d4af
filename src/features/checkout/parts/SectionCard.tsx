import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../components/Shared/tokens'

interface SectionCardTitleProps {
  title?: string
  /** Drawn on the same line after the title. */
  subtitle?: string
  /** Drawn at the right end of the line. */
  description?: string
  actionLabel?: string
  onPressAction?: () => void
}

interface SectionCardProps {
  SectionTitleProps?: SectionCardTitleProps
  /** Marks a section in which the customer still has to choose something. */
  isHighlighted?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The white frame of a section of the checkout. */
export function SectionCard({
  SectionTitleProps: titleProps,
  isHighlighted = false,
  style,
  children,
}: SectionCardProps) {
  return (
    <View style={[styles.card, isHighlighted && styles.highlighted, style]}>
      <SectionCardTitle {...titleProps} />
      {children}
    </View>
  )
}

export function SectionCardTitle({
  title = '',
  subtitle = '',
  description = '',
  actionLabel = '',
  onPressAction,
}: SectionCardTitleProps) {
  return (
    <View style={styles.row}>
      <Typography variant="h6" accessibilityRole="header" style={styles.title}>
        {title}
        {subtitle !== '' && (
          <Typography variant="body1" style={styles.subtitle}>
            {subtitle}
          </Typography>
        )}
      </Typography>
      {description !== '' && (
        <Typography variant="body2" style={styles.description}>
          {description}
        </Typography>
      )}
      {actionLabel !== '' && (
        <Touchable hitSlop={spacing[1.5]} onPress={onPressAction} style={styles.action}>
          <Typography variant="title3" color="primary">
            {actionLabel}
          </Typography>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: spacing[4], gap: spacing[3], backgroundColor: palette.white },
  highlighted: {
    borderWidth: 1,
    borderColor: palette.persianGreen,
    borderBottomLeftRadius: radii.xl,
    borderBottomRightRadius: radii.xl,
    ...shadows[3],
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing[4] },
  title: { flex: 1, color: palette.gray[700] },
  subtitle: { color: palette.gray[500] },
  description: { marginLeft: spacing[2], color: palette.blackTertiary },
  action: {
    marginLeft: spacing[2],
    paddingVertical: spacing[1.5],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[50],
  },
})
