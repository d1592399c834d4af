import { useState } from 'react'
import { Platform, StyleSheet, TextInput, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { digitsIn } from '../../../core/digits'
import { isTablet } from '../../../platform/device'

export const CODE_LENGTH = 4

interface OneTimeCodeInputProps {
  value: string
  onChangeText: (code: string) => void
  /** The next digit replaces the whole code, for example after a refused code. */
  beginsAnew?: boolean
  accessibilityLabel: string
  style?: StyleProp<ViewStyle>
}

/** Four cells for a code that was sent by text message or e-mail. */
export function OneTimeCodeInput({
  value,
  onChangeText,
  beginsAnew = false,
  accessibilityLabel,
  style,
}: OneTimeCodeInputProps) {
  const [isFocused, setIsFocused] = useState(false)
  const next = Math.min(value.length, CODE_LENGTH - 1)

  function enter(text: string) {
    const typed = digitsIn(text)
    const isAdded = typed.length > value.length
    onChangeText((beginsAnew && isAdded ? addedTo(value, typed) : typed).slice(0, CODE_LENGTH))
  }

  return (
    <View style={[styles.cells, isTablet() && styles.wide, style]}>
      {Array.from({ length: CODE_LENGTH }, (_, index) => (
        <View key={index} style={[styles.cell, isFocused && index === next && styles.focused]}>
          <Typography aria-hidden style={styles.digit}>
            {value[index]}
          </Typography>
        </View>
      ))}
      {/* One text field covers all cells, so that a whole code can be pasted or filled in from a
          message. */}
      <TextInput
        accessibilityLabel={accessibilityLabel}
        autoFocus
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        keyboardType="number-pad"
        caretHidden
        value={value}
        onChangeText={enter}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={styles.field}
      />
    </View>
  )
}

/**
 * The digits that were added, wherever the caret was: a press on the cells can put it between two
 * digits.
 */
function addedTo(value: string, typed: string) {
  const different = [...value].findIndex((digit, index) => digit !== typed[index])
  const start = different < 0 ? value.length : different
  return typed.slice(start, start + typed.length - value.length)
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[2], width: '100%' },
  wide: { width: 400, alignSelf: 'center' },
  cell: {
    flexShrink: 1,
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  focused: { borderColor: palette.primary, boxShadow: `inset 0 0 0 1px ${palette.primary}` },
  digit: { fontFamily: fonts.bold, fontSize: 28, color: palette.gray[800] },
  // Phones ignore a fully transparent field, both for presses and for screen readers.
  field: { ...StyleSheet.absoluteFill, opacity: Platform.select({ web: 0, default: 0.02 }) },
})
