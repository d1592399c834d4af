import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Pressable } from 'react-native-gesture-handler'

import { palette, radii, typographyTokens } from '../../../components/Shared/tokens'
import { Typography } from '../../../components/Shared/Typography'

interface SheetButtonProps {
  label?: string
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  isDisable?: boolean
  variant?: 'primary' | 'white'
  onPress?: () => void
  /** Draws something else in place of the label; the label is still what screen readers say. */
  renderContent?: () => ReactNode
}

/** A button inside a sheet. Android's sheet takes the touches that an ordinary one waits for. */
export function SheetButton({
  label = '',
  labelStyle,
  style,
  isDisable = false,
  variant = 'primary',
  onPress,
  renderContent,
}: SheetButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isDisable}
      onPress={() => onPress?.()}
      style={({ pressed }) => [
        styles.button,
        grounds[variant],
        style,
        isDisable && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      {renderContent?.() ?? (
        <Typography align="center" style={[styles.label, labelColors[variant], labelStyle]}>
          {label}
        </Typography>
      )}
    </Pressable>
  )
}

const grounds = StyleSheet.create({
  primary: { backgroundColor: palette.primary },
  white: { backgroundColor: palette.white },
})
const labelColors = StyleSheet.create({
  primary: { color: palette.white },
  white: { color: palette.primary },
})

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    borderRadius: radii.md,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: {
    fontSize: typographyTokens.fontSizes.md,
    fontWeight: typographyTokens.fontWeights.medium,
  },
  disabled: { backgroundColor: palette.gray[200] },
  pressed: { opacity: 0.6 },
})
