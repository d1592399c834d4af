import type { StyleProp, ViewStyle } from 'react-native'

import { Input, type InputProps } from './Input'

interface FormTextInputProps extends Omit<InputProps, 'isWrong' | 'boxStyle' | 'style'> {
  isError?: boolean
  style?: StyleProp<ViewStyle>
}

/** The text field of the forms about the account, whose label turns red with an error. */
export function FormTextInput({ isError = false, style, ...input }: FormTextInputProps) {
  return <Input marksLabel {...input} isWrong={isError} boxStyle={style} />
}
