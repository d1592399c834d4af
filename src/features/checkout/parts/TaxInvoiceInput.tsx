import { StyleSheet, TextInput, View, type TextInputProps } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'

interface TaxInvoiceInputProps extends TextInputProps {
  title?: string
  error?: string
  isDisable?: boolean
}

/** A field of the tax invoice, with what is wrong with it below. */
export function TaxInvoiceInput({
  title = '',
  placeholder,
  error = '',
  isDisable = false,
  ...field
}: TaxInvoiceInputProps) {
  return (
    <View>
      <Typography variant="h6" style={styles.title}>
        {title}
      </Typography>
      <TextInput
        accessibilityLabel={title}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        editable={!isDisable}
        placeholder={isDisable ? '' : placeholder}
        placeholderTextColor={palette.gray[400]}
        {...field}
        style={[styles.field, isDisable && styles.disabled, error !== '' && styles.wrong]}
      />
      <Typography variant="body1" accessibilityLiveRegion="polite" style={styles.error}>
        {error}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { marginBottom: spacing[1], color: palette.gray[700] },
  field: {
    minHeight: 48,
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[700],
  },
  disabled: { backgroundColor: palette.gray[200], color: palette.gray[400] },
  wrong: { borderColor: palette.danger },
  error: { color: palette.danger },
})
