import { useController, type Control, type FieldPath } from 'react-hook-form'
import type { TextInputProps } from 'react-native'

import { FormTextInput } from '../../../../components/Shared/form/FormTextInput'
import { useStrings } from '../../../../state/strings'
import type { ShippingAddressFormValues } from '../shippingAddressValues'

type TextName = Exclude<FieldPath<ShippingAddressFormValues>, 'tax' | 'tax.requested' | 'tax.type'>

interface RuledFieldProps extends Pick<TextInputProps, 'keyboardType' | 'multiline'> {
  control: Control<ShippingAddressFormValues>
  name: TextName
  label: string
  /** The error when the field is empty. Without it, the field is optional. */
  required?: string
  /** Longer texts can be typed, but show an error. */
  maxLength: number
  minLength?: number
  /** Removes characters that the field does not allow. */
  clean?: (text: string) => string
  onEndEditing?: (text: string) => void
}

export function RuledField({
  control,
  name,
  label,
  required,
  maxLength,
  minLength,
  clean = (text) => text,
  onEndEditing,
  ...input
}: RuledFieldProps) {
  const { errors } = useStrings()
  const {
    field: { ref, value, onChange, onBlur },
    fieldState,
  } = useController({
    control,
    name,
    rules: { required: required !== undefined, maxLength, minLength },
  })
  const messages: Record<string, string | undefined> = {
    required,
    maxLength: errors.maxLength,
    minLength: errors.minLength,
  }
  const error = fieldState.error && messages[fieldState.error.type]
  return (
    <FormTextInput
      {...input}
      label={label}
      isRequired={required !== undefined}
      error={error}
      isError={fieldState.invalid}
      ref={ref}
      value={value}
      onChangeText={(text) => onChange(clean(text))}
      onBlur={() => {
        onBlur()
        onEndEditing?.(value)
      }}
    />
  )
}
