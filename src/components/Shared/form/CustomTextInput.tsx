import { Input, type InputProps } from './Input'

interface CustomTextInputProps extends Omit<InputProps, 'label' | 'boxStyle'> {
  title?: string
  onInputBlur?: () => void
}

/** The taller text field of the card form and of the referral code. */
export function CustomTextInput({ title, onInputBlur, onBlur, ...input }: CustomTextInputProps) {
  return (
    <Input
      {...input}
      label={title}
      boxStyle={{ minHeight: 52 }}
      onBlur={(event) => {
        onBlur?.(event)
        onInputBlur?.()
      }}
    />
  )
}
