import { StyleSheet } from 'react-native'

import { Input, unassisted, type InputProps } from '../../../components/Shared/form/Input'
import { palette } from '../../../components/Shared/tokens'

interface TaxInvoiceInputProps extends Omit<InputProps, 'label'> {
  title?: string
}

/** A field of the tax invoice. A read-only field shows no placeholder. */
export function TaxInvoiceInput({ title, placeholder, ...input }: TaxInvoiceInputProps) {
  return (
    <Input
      {...unassisted}
      {...input}
      label={title}
      placeholder={input.isDisable ? '' : placeholder}
      labelStyle={styles.title}
      inputStyle={input.isDisable ? styles.disabled : styles.text}
    />
  )
}

const styles = StyleSheet.create({
  title: { fontSize: 16 },
  text: { color: palette.gray[700] },
  disabled: { color: palette.gray[400] },
})
