import { StyleSheet } from 'react-native'
import { Pressable } from 'react-native-gesture-handler'

import type { ButtonProps } from '../../../../components/Shared/form/Button'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, typographyTokens } from '../../../../components/Shared/tokens'

interface SheetButtonProps extends Pick<
  ButtonProps,
  'label' | 'labelStyle' | 'style' | 'isDisable' | 'onPress' | 'renderContent'
> {
  variant?: 'primary' | 'white'
}

/** The button of the documents sheet on Android. */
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
