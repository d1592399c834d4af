import type { ReactNode } from 'react'
import {
  StyleSheet,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native'

import { TouchableOpacity } from '../../../platform/touchable'
import { Typography } from '../text/Typography'
import { fonts, palette, radii, spacing, typographyTokens } from '../tokens'

export interface ButtonProps extends Omit<TouchableOpacityProps, 'children' | 'disabled'> {
  label?: string
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  isDisable?: boolean
  /** The main button of a footer or dialog has a larger, bold label. */
  isMain?: boolean
  /** "primary" is for the one step forward on a screen. */
  variant?: 'primary' | 'white' | 'gray'
  onPress?: () => void
  /** Drawn in place of the label. Screen readers still read out the label. */
  renderContent?: () => ReactNode
}

export function Button({
  label = '',
  labelStyle,
  style,
  isDisable = false,
  isMain = false,
  variant = 'primary',
  onPress,
  renderContent,
  ...touchable
}: ButtonProps) {
  const caption = label.trim() !== '' && (
    <Typography
      align="center"
      fullWidth
      style={[styles.caption, captionColors[variant], isMain && styles.mainCaption, labelStyle]}
    >
      {label}
    </Typography>
  )
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label || undefined}
      accessibilityState={{ disabled: isDisable }}
      activeOpacity={0.6}
      {...touchable}
      disabled={isDisable}
      onPress={() => onPress?.()}
      style={[styles.button, grounds[variant], style, isDisable && styles.disabled]}
    >
      {renderContent ? renderContent() : caption}
    </TouchableOpacity>
  )
}

const grounds = StyleSheet.create({
  primary: { backgroundColor: palette.primary },
  white: { backgroundColor: palette.white, borderWidth: 1, borderColor: palette.primary },
  gray: { backgroundColor: palette.gray[100] },
})

const captionColors = StyleSheet.create({
  primary: { color: palette.white },
  white: { color: palette.primary },
  gray: { color: palette.primary },
})

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    borderRadius: radii.md,
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: {
    fontSize: typographyTokens.fontSizes.sm,
    fontWeight: typographyTokens.fontWeights.normal,
    textAlignVertical: 'center',
    marginVertical: spacing[2.5],
  },
  mainCaption: { fontFamily: fonts.bold, fontSize: typographyTokens.fontSizes.md },
  disabled: { backgroundColor: palette.gray[200] },
})
