import type { Ref } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import type { TextInputProps } from 'react-native'

import { fonts, palette, radii, spacing } from '../tokens'

interface FormTextInputProps extends TextInputProps {
  isError?: boolean
  ref?: Ref<TextInput>
}

/** The plain text field of the forms about the account. */
export function FormTextInput({ isError = false, style, ...field }: FormTextInputProps) {
  return (
    <TextInput
      placeholderTextColor={palette.placeholder}
      selectionColor={palette.primary}
      aria-invalid={isError}
      {...field}
      style={[styles.field, isError && styles.wrong, style]}
    />
  )
}

const styles = StyleSheet.create({
  field: {
    minHeight: 48,
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[800],
  },
  wrong: { borderColor: palette.danger },
})
